/**
 * Makes the generated projects for phones this game's own: icons, version, ids, and its own plug-in. The command line
 * runs it after each of its syncs, so all of it may be there already.
 */
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import sharp from 'sharp';
import { paint } from '../art/workshop/picture';
import config, { hasAdverts } from '../capacitor.config';
import { BUILD } from '../src/device/AppVersion';
import reasons from './reasons.json';

const { env } = process;
const hasFacebook = config.plugins.SocialLogin.providers.facebook;

const ANDROID = 'android/app/src/main';
const IOS = 'ios/App';
const RIGHTS = `${IOS}/App/App.entitlements`;
const PRIVACY = 'PrivacyInfo.xcprivacy';
const TEXTS = 'InfoPlist.xcstrings';

/** The oldest that reads the code as Vite writes it. On others the page would stay white. */
const OLDEST_IOS = '16.4';

/** Between two of these stands what is the game's, and written anew each time. All that was added elsewhere stays. */
const MARK = '<!-- game -->';

/** With these the network shows test adverts; without any its part of the app would not even start. */
const TEST_APPS = {
  android: 'ca-app-pub-3940256099942544~3347511713',
  ios: 'ca-app-pub-3940256099942544~1458002511',
};

/**
 * Without its ids the sign-in would end the app when a player comes back from it and the phone has put the game away
 * meanwhile; without the last two it would report every player to its network, also those who never sign in.
 */
const ANDROID_ENTRIES = {
  'com.google.android.gms.ads.APPLICATION_ID': '@string/admob_app_id',
  'com.facebook.sdk.ApplicationId': '@string/facebook_app_id',
  'com.facebook.sdk.ClientToken': '@string/facebook_client_token',
  'com.facebook.sdk.AutoLogAppEventsEnabled': 'false',
  'com.facebook.sdk.AdvertiserIDCollectionEnabled': 'false',
};

/**
 * Reads those ids as soon as the app wakes. Where the phone had ended it meanwhile, the sign-in's own page comes first, and
 * can't do without them. "replace", as the plug-in wants this to be removed.
 */
const FACEBOOK_START = `
        <provider
            android:name="com.facebook.internal.FacebookInitProvider"
            android:authorities="\${applicationId}.FacebookInitProvider"
            android:exported="false"
            tools:node="replace" />`;

/** The plug-in for reminders wants this right, and the store would ask what for: the game's may come a little late. */
const EXACT_ALARMS = 'android.permission.SCHEDULE_EXACT_ALARM';

/** The packages for adverts and sign-in bring them along. The store takes no game with them that has no adverts. */
const ADVERT_RIGHTS = ['com.google.android.gms.permission.AD_ID', 'android.permission.ACCESS_ADSERVICES_AD_ID'];

/** Each is drawn once. */
const drawings = new Map<string, Promise<Buffer>>();

if (!/^https:\/\/.+\/api\/$/.test(env.VITE_API_URL ?? '')) {
  console.error(
    'The app would find no server: set VITE_API_URL to its https address, ending in "/api/", and build anew.',
  );
  process.exit(1);
}
if (env.CAPACITOR_PLATFORM_NAME === 'android') await prepareAndroid();
if (env.CAPACITOR_PLATFORM_NAME === 'ios') await prepareIos();

async function prepareAndroid() {
  await paintIcons(`${ANDROID}/res`);
  await save(`${ANDROID}/res/drawable-xxxhdpi/notification_icon.png`, await draw('phone/reminder.svg'));
  await save(`${ANDROID}/res/drawable-xxxhdpi/ic_launcher.png`, await icon(256));
  await save(`${ANDROID}/res/values/game.xml`, `<resources>${androidIds().join('')}</resources>\n`);
  await edit(`${ANDROID}/AndroidManifest.xml`, text => {
    // Tablets and unfolded phones turn everything but games as they like.
    const manifest = text
      .replace(/<application(?![^>]*appCategory)/, '$&\n        android:appCategory="game"')
      .replace(/<activity(?![^>]*screenOrientation)/, '$&\n            android:screenOrientation="sensorLandscape"')
      .replace(/<manifest(?![^>]*xmlns:tools)/, '$& xmlns:tools="http://schemas.android.com/tools"')
      .replace(/\s*<provider\s[^>]*FacebookInitProvider[^>]*>/, '')
      .replace(/\s*<\/application>/, end => (hasFacebook ? FACEBOOK_START + end : end));
    return endWith(renounced(), '</manifest>', Object.entries(ANDROID_ENTRIES).reduce(addEntry, manifest));
  });
  await edit('android/app/build.gradle', text =>
    text
      .replace(/applicationId .*/, `applicationId "${config.appId}"`)
      .replace(/versionCode .*/, `versionCode ${BUILD.build}`)
      .replace(/versionName .*/, `versionName "${BUILD.version}"`),
  );
  await edit(`${ANDROID}/res/values/strings.xml`, text =>
    text.replace(/(?<="(?:package_name|custom_url_scheme)">)[^<]*/g, config.appId),
  );
  await addPluginToAndroid();
}

function androidIds() {
  const ids = {
    admob_app_id: env.ADMOB_ANDROID_APP_ID || TEST_APPS.android,
    facebook_app_id: env.VITE_FACEBOOK_APP_ID ?? '',
    facebook_client_token: env.VITE_FACEBOOK_CLIENT_TOKEN ?? '',
  };
  return Object.entries(ids).map(([name, id]) => `<string name="${name}">${id}</string>`);
}

function addEntry(manifest: string, [name, value]: [string, string]) {
  if (manifest.includes(name)) return manifest;
  const entry = `<meta-data android:name="${name}" android:value="${value}" />`;
  return manifest.replace(/<application[^>]*>/, `$&\n        ${entry}`);
}

function renounced() {
  const rights = [EXACT_ALARMS, ...(hasAdverts('ANDROID') ? [] : ADVERT_RIGHTS)];
  return rights.map(name => `\n    <uses-permission android:name="${name}" tools:node="remove" />`).join('');
}

async function addPluginToAndroid() {
  const code = await readdir(`${ANDROID}/java`, { recursive: true });
  const activity = join(ANDROID, 'java', code.find(file => basename(file) === 'MainActivity.java')!);
  const ours = await readFile('phone/MainActivity.java', 'utf8');
  await edit(activity, text => ours.replace('PACKAGE', /package (.*);/.exec(text)![1]!));
}

async function prepareIos() {
  await paintIcons(`${IOS}/App/Assets.xcassets`);
  const scene = await readFile('phone/SceneDelegate.swift', 'utf8');
  await save(`${IOS}/App/SceneDelegate.swift`, scene.replaceAll('#if FACEBOOK', `#if ${hasFacebook}`));
  await save(`${IOS}/App/${PRIVACY}`, await readFile(`phone/${PRIVACY}`));
  await save(`${IOS}/App/${TEXTS}`, JSON.stringify(translations(), null, 2));
  if (!existsSync(RIGHTS)) await allowAppleSignIn();
  await edit(`${IOS}/App.xcodeproj/project.pbxproj`, text =>
    addFile(TEXTS, 'capacitor.config.json', addFile(PRIVACY, 'config.xml', text))
      .replace(/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${BUILD.version};`)
      .replace(/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${BUILD.build};`)
      .replace(/IPHONEOS_DEPLOYMENT_TARGET = .*;/g, `IPHONEOS_DEPLOYMENT_TARGET = ${OLDEST_IOS};`)
      .replace(/PRODUCT_BUNDLE_IDENTIFIER = .*;/g, `PRODUCT_BUNDLE_IDENTIFIER = ${config.appId};`),
  );
  await edit(`${IOS}/App/Info.plist`, text =>
    endWith(
      iosEntries(),
      '</dict>\n</plist>',
      text.replace(/\s*<string>UIInterfaceOrientationPortrait(UpsideDown)?<\/string>/g, ''),
    ),
  );
}

/** The project names each file in four places: wherever it has a similar one, it gets the new one as well. */
function addFile(file: string, similar: string, project: string) {
  if (project.includes(file)) return project;
  const ownIds = (line: string) => line.replace(/\b[\dA-F]{4}(?=[\dA-F]{20}\b)/g, 'FACE');
  return project.replace(new RegExp(`.* ${similar} .*\\n`, 'g'), line => {
    const added = ownIds(line).replaceAll(similar, file);
    return line + added.replace('= text.json;', '= text.json.xcstrings;');
  });
}

/** Once: Xcode adds further rights to the same file. */
async function allowAppleSignIn() {
  const right = '<key>com.apple.developer.applesignin</key><array><string>Default</string></array>';
  await save(RIGHTS, `<?xml version="1.0" encoding="UTF-8"?>\n<plist version="1.0"><dict>${right}</dict></plist>\n`);
  await edit(`${IOS}/App.xcodeproj/project.pbxproj`, text =>
    text.replace(/^([\t ]*)CODE_SIGN_STYLE = /gm, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&'),
  );
}

/** Why the game asks a player for something. Without adverts it doesn't ask about tracking, and must not name it either. */
function givenReasons() {
  return Object.entries(reasons).filter(([name]) => hasAdverts('IOS') || name !== 'NSUserTrackingUsageDescription');
}

/** In the form that Xcode reads. */
function translations() {
  const translate = (texts: object) =>
    Object.entries(texts).map(([language, value]) => [language, { stringUnit: { state: 'translated', value } }]);
  const strings = givenReasons().map(([name, texts]) => [
    name,
    { extractionState: 'manual', localizations: Object.fromEntries(translate(texts)) },
  ]);
  return { sourceLanguage: 'en', strings: Object.fromEntries(strings), version: '1.0' };
}

function iosEntries() {
  const { VITE_FACEBOOK_APP_ID: app, VITE_FACEBOOK_CLIENT_TOKEN: token } = env;
  const languages = Object.keys(reasons.NSPhotoLibraryAddUsageDescription).map(code => `<string>${code}</string>`);
  const english = givenReasons().map(([name, { en }]) => `\n\t<key>${name}</key><string>${en}</string>`);
  const always = `
	<key>UIRequiresFullScreen</key><true/>
	<key>ITSAppUsesNonExemptEncryption</key><false/>
	<key>CFBundleLocalizations</key><array>${languages.join('')}</array>${english.join('')}`;
  const adverts = `
	<key>GADApplicationIdentifier</key><string>${env.ADMOB_IOS_APP_ID || TEST_APPS.ios}</string>
	<key>SKAdNetworkItems</key>
	<array><dict><key>SKAdNetworkIdentifier</key><string>cstr6suwn9.skadnetwork</string></dict></array>`;
  const facebook = `
	<key>FacebookAppID</key><string>${app}</string>
	<key>FacebookClientToken</key><string>${token}</string>
	<key>FacebookDisplayName</key><string>Verdalune</string>
	<key>FacebookAutoLogAppEventsEnabled</key><false/>
	<key>FacebookAdvertiserIDCollectionEnabled</key><false/>
	<key>CFBundleURLTypes</key>
	<array><dict><key>CFBundleURLSchemes</key><array><string>fb${app}</string></array></dict></array>
	<key>LSApplicationQueriesSchemes</key><array><string>fbapi</string><string>fbauth2</string></array>`;
  return always + (hasAdverts('IOS') ? adverts : '') + (hasFacebook ? facebook : '');
}

// ---- pictures ----

/** Each keeps the size that the project has given it. */
async function paintIcons(folder: string) {
  for (const file of await readdir(folder, { recursive: true })) {
    const name = basename(file);
    if (!/^(ic_launcher|AppIcon|splash).*\.png$/.test(name)) continue;
    const picture = await readFile(join(folder, file));
    const { width, height } = await sharp(picture).metadata();
    const isWhole = name.includes('foreground'); // the launcher cuts it itself
    await save(join(folder, file), name.startsWith('splash') ? await title(width, height) : await icon(width, isWhole));
  }
}

async function icon(size: number, isWhole = false) {
  const whole = sharp(await draw('phone/icon.svg')).flatten();
  return (isWhole ? whole : whole.extract({ left: 180, top: 180, width: 720, height: 720 }))
    .resize(size)
    .png()
    .toBuffer();
}

/** On white, from which the first screen fades in. */
async function title(width: number, height: number) {
  const input = await sharp(await draw('art/splash/logo/verdaluneSplash.svg'))
    .resize(Math.round(0.55 * Math.min(width, 1.8 * height)))
    .toBuffer();
  const paper = sharp({ create: { width, height, channels: 3, background: '#FFFFFF' } });
  return paper.composite([{ input }]).png().toBuffer();
}

function draw(file: string): Promise<Buffer> {
  const drawing = drawings.get(file) ?? readFile(file, 'utf8').then(async svg => (await paint(svg)).png().toBuffer());
  drawings.set(file, drawing);
  return drawing;
}

// ---- files ----

async function save(file: string, content: string | Buffer) {
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, content);
}

function endWith(entries: string, end: string, text: string) {
  const parts = text.includes(MARK) ? text.split(MARK) : [text.slice(0, text.lastIndexOf(end))];
  const [before, , after = `\n${end}\n`] = parts;
  return [before, `${entries}\n`, after].join(MARK);
}

async function edit(file: string, change: (text: string) => string) {
  await writeFile(file, change(await readFile(file, 'utf8')));
}
