/**
 * Makes the generated projects for phones this game's own: icons, version, ids, and its own plug-in. The command line
 * runs it after each of its syncs, so all of it may be there already.
 */
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import sharp from 'sharp';
import { paint } from '../art/workshop/picture';
import { BUILD } from '../src/device/AppVersion';

if (existsSync('.env.local')) process.loadEnvFile('.env.local');
const { env } = process;

const ANDROID = 'android/app/src/main';
const IOS = 'ios/App';
const RIGHTS = `${IOS}/App/App.entitlements`;
const PRIVACY = 'PrivacyInfo.xcprivacy';

/** With these the network shows test adverts; without any its part of the app would not even start. */
const TEST_APPS = {
  android: 'ca-app-pub-3940256099942544~3347511713',
  ios: 'ca-app-pub-3940256099942544~1458002511',
};

/** Without the last two the sign-in would report every player to its network, also those who never sign in. */
const ANDROID_ENTRIES = {
  'com.google.android.gms.ads.APPLICATION_ID': '@string/admob_app_id',
  'com.facebook.sdk.AutoLogAppEventsEnabled': 'false',
  'com.facebook.sdk.AdvertiserIDCollectionEnabled': 'false',
};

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
  const id = env.ADMOB_ANDROID_APP_ID || TEST_APPS.android;
  await save(`${ANDROID}/res/values/game.xml`, `<resources><string name="admob_app_id">${id}</string></resources>\n`);
  await edit(`${ANDROID}/AndroidManifest.xml`, text => {
    const turned = '$&\n            android:screenOrientation="sensorLandscape"';
    const manifest = text.replace(/<activity(?![^>]*screenOrientation)/, turned);
    return Object.entries(ANDROID_ENTRIES).reduce(addEntry, renounceExactAlarms(manifest));
  });
  await edit('android/app/build.gradle', text =>
    text
      .replace(/versionCode .*/, `versionCode ${BUILD.build}`)
      .replace(/versionName .*/, `versionName "${BUILD.version}"`),
  );
  await addPluginToAndroid();
}

function addEntry(manifest: string, [name, value]: [string, string]) {
  if (manifest.includes(name)) return manifest;
  const entry = `<meta-data android:name="${name}" android:value="${value}" />`;
  return manifest.replace(/<application[^>]*>/, `$&\n        ${entry}`);
}

/** The plug-in for reminders wants this right, and the store would ask what for: the game's may come a little late. */
function renounceExactAlarms(manifest: string) {
  const name = 'android.permission.SCHEDULE_EXACT_ALARM';
  if (manifest.includes(name)) return manifest;
  return manifest
    .replace(/<manifest(?![^>]*xmlns:tools)/, '$& xmlns:tools="http://schemas.android.com/tools"')
    .replace('</manifest>', `    <uses-permission android:name="${name}" tools:node="remove" />\n$&`);
}

async function addPluginToAndroid() {
  const code = await readdir(`${ANDROID}/java`, { recursive: true });
  const activity = join(ANDROID, 'java', code.find(file => basename(file) === 'MainActivity.java')!);
  const name = /package (.*);/.exec(await readFile(activity, 'utf8'))![1]!;
  const plugin = await readFile('phone/ScreenEdges.java', 'utf8');
  await save(join(dirname(activity), 'ScreenEdges.java'), plugin.replace('PACKAGE', name));
  await edit(activity, text =>
    text.replace(/(?<!ScreenEdges\.class\);\s*)super\.onCreate/, 'registerPlugin(ScreenEdges.class);\n        $&'),
  );
}

async function prepareIos() {
  await paintIcons(`${IOS}/App/Assets.xcassets`);
  await save(`${IOS}/App/CapacitorView.swift`, await readFile('phone/CapacitorView.swift'));
  await save(`${IOS}/App/${PRIVACY}`, await readFile(`phone/${PRIVACY}`));
  if (!existsSync(RIGHTS)) await allowAppleSignIn();
  await edit(`${IOS}/App.xcodeproj/project.pbxproj`, text =>
    addPrivacyTo(text)
      .replace(/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${BUILD.version};`)
      .replace(/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${BUILD.build};`),
  );
  await edit(`${IOS}/App/Info.plist`, text =>
    text
      .replace(/\s*<string>UIInterfaceOrientationPortrait(UpsideDown)?<\/string>/g, '')
      .replace(
        /(\s*<!-- game -->[\s\S]*)?\s*<\/dict>\s*<\/plist>/,
        `\n<!-- game -->${iosEntries()}\n</dict>\n</plist>`,
      ),
  );
}

/** The project names each file in four places: wherever it has this one of the same kind, it gets the other as well. */
function addPrivacyTo(project: string) {
  if (project.includes(PRIVACY)) return project;
  const ownIds = (line: string) => line.replace(/\b[\dA-F]{4}(?=[\dA-F]{20}\b)/g, 'FACE');
  return project.replace(/.*\bconfig\.xml .*\n/g, line => line + ownIds(line).replaceAll('config.xml', PRIVACY));
}

/** Once: Xcode adds further rights to the same file. */
async function allowAppleSignIn() {
  const right = '<key>com.apple.developer.applesignin</key><array><string>Default</string></array>';
  await save(RIGHTS, `<?xml version="1.0" encoding="UTF-8"?>\n<plist version="1.0"><dict>${right}</dict></plist>\n`);
  await edit(`${IOS}/App.xcodeproj/project.pbxproj`, text =>
    text.replace(/^([\t ]*)CODE_SIGN_STYLE = /gm, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&'),
  );
}

function iosEntries() {
  const { VITE_FACEBOOK_APP_ID: app, VITE_FACEBOOK_CLIENT_TOKEN: token } = env;
  const always = `
	<key>UIRequiresFullScreen</key><true/>
	<key>GADApplicationIdentifier</key><string>${env.ADMOB_IOS_APP_ID || TEST_APPS.ios}</string>
	<key>SKAdNetworkItems</key>
	<array><dict><key>SKAdNetworkIdentifier</key><string>cstr6suwn9.skadnetwork</string></dict></array>
	<key>NSUserTrackingUsageDescription</key><string>So that the ads you see suit you better.</string>`;
  if (!app) return always;
  return `${always}
	<key>FacebookAppID</key><string>${app}</string>
	<key>FacebookClientToken</key><string>${token}</string>
	<key>FacebookDisplayName</key><string>Verdalune</string>
	<key>FacebookAutoLogAppEventsEnabled</key><false/>
	<key>FacebookAdvertiserIDCollectionEnabled</key><false/>
	<key>CFBundleURLTypes</key>
	<array><dict><key>CFBundleURLSchemes</key><array><string>fb${app}</string></array></dict></array>
	<key>LSApplicationQueriesSchemes</key><array><string>fbapi</string><string>fbauth2</string></array>`;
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

async function edit(file: string, change: (text: string) => string) {
  await writeFile(file, change(await readFile(file, 'utf8')));
}
