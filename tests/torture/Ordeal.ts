import { appendFile, writeFile } from 'node:fs/promises';
import type { Browser, BrowserContext, Page } from 'playwright';
import { Player } from '../player';
import { signInAsAnna } from '../signInAsAnna';
import type { Books } from './Books';
import * as inPage from './inPage';
import { keepBooks } from './keepBooks';
import type { View } from './look';
import { RandomPlayer } from './RandomPlayer';
import type { Road } from './Road';
import { Watchdog } from './Watchdog';
import { listFiles, weigh } from './weigh';

interface Plan {
  name: string;
  folder: string;
  address: string;
  road: Road;
  save: object;
  /** Of all devices on which the player is signed in. */
  books: Books;
  /** After so many minutes at most, the device is put away or its page ends. Without it, one page plays on. */
  patience?: number;
}

const MINUTE = 60_000;
const BETWEEN_WEIGHINGS = 5 * MINUTE;
const wait = (time: number) => new Promise(done => setTimeout(done, time));
const clock = () => new Date().toISOString().slice(11, 19);
const fileClock = () => clock().replaceAll(':', '.');

/** A random player's time with the game on one device, and a record of all that was wrong with it. */
export class Ordeal {
  readonly counts = { actions: 0, won: 0, lost: 0, 'put away': 0, killed: 0, reloaded: 0, 'save lost': 0, faults: 0 };
  /** How often each screen was seen. */
  readonly screens: Record<string, number> = {};
  private device!: BrowserContext;
  private page!: Page;
  private player!: Player;
  private fingers!: RandomPlayer;
  private readonly watchdog = new Watchdog();
  private readonly console: string[] = [];
  private readonly errors = new Set<string>();
  private levelCompleted?: boolean;
  private isArriving = true;
  private endsAt = 0;
  private weighsAt = 0;
  private firstFiles?: readonly string[];
  private tellsAt = 0;
  private backup?: string;

  constructor(
    private readonly browser: Browser,
    readonly plan: Plan,
  ) {}

  async run(isOver: () => boolean) {
    this.device = await this.buyDevice();
    await this.open().catch(error => this.recover(error));
    while (!isOver())
      try {
        await this.turn();
      } catch (error) {
        await this.recover(error);
      }
    await this.picture('end');
  }

  /** The player opens the game anew, with a server that stays, and finds whatever is left of the garden. */
  async comeHome() {
    this.plan.road.isGood = true;
    await this.reload();
    const end = Date.now() + 5 * MINUTE;
    let view = await this.glance();
    while (!view.isOnline || !view.scenes.includes('mainMenu')) {
      if (Date.now() > end) return this.complain('LOST on the way home', view);
      if (view.further) await this.fingers.act(view);
      await wait(200);
      view = await this.glance();
    }
    await this.page.evaluate(inPage.putAway); // it saves
    await wait(2000);
    await this.glance();
  }

  // ---- the page begins ----

  private async buyDevice() {
    const { address, patience } = this.plan;
    const device = await this.browser.newContext({ viewport: { width: 640, height: 360 }, hasTouch: true });
    device.setDefaultTimeout(2 * MINUTE);
    await device.route(
      ({ href }) => href.startsWith('http') && !href.startsWith(address),
      route => route.abort(),
    );
    await device.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
    await device.addInitScript(keepBooks);
    await device.addInitScript(inPage.drawOnlyWhenWatched);
    if (!patience) return device;
    for (const script of [inPage.rememberAnna, signInAsAnna]) await device.addInitScript(script);
    return device;
  }

  private async open() {
    this.page = await this.device.newPage();
    this.page.on('console', message => this.onConsole(`${message.type()} ${message.text()}`));
    this.page.on('pageerror', error => void this.onError(error));
    this.page.on('popup', page => void page.close());
    this.player = new Player(this.page, this.plan.address);
    this.fingers = new RandomPlayer(this.player);
    await this.player.open({ save: this.plan.save });
    await this.begin();
  }

  private async begin() {
    this.isArriving = true;
    this.takeUp();
    await this.page.evaluate(inPage.watchServer);
    if (!this.plan.patience) await this.page.evaluate(inPage.forbidReloads);
    await this.player.start();
  }

  private takeUp() {
    this.endsAt = Date.now() + (0.2 + Math.random() * (this.plan.patience ?? 0)) * MINUTE;
    this.watchdog.reset();
  }

  private onConsole(line: string) {
    this.console.push(`${clock()} ${line.slice(0, 300)}`);
    if (this.console.length > 400) this.console.shift();
  }

  /** Without a stack it is only a request that found no server. */
  private async onError({ stack }: Error) {
    if (!stack || this.errors.has(stack)) return;
    this.errors.add(stack);
    await this.complain(`ERROR ${stack.slice(0, 1000)}`);
  }

  // ---- the game goes on ----

  private async turn() {
    const view = await this.glance();
    if (this.watchdog.isFrozen(view)) {
      await this.complain(`FROZEN at ${view.place} in ${view.scenes}`, view);
      await this.reload();
      return;
    }
    if (view.isHome) await this.useQuietMoment(view);
    await this.tellProgress(view);
    await this.fingers.act(view);
    const hasEarned = this.plan.books.hasEarned && Math.random() < 0.15; // a good moment to lose something
    if (this.plan.patience && (hasEarned || Date.now() > this.endsAt)) await this.cutOff(view);
    else await wait(Math.random() * 200);
  }

  private async glance() {
    const view = await this.fingers.look();
    this.count(view);
    await this.audit(view);
    if (view.isAsking && (await this.page.evaluate(inPage.noteChoice))) await this.picture(`${fileClock()} question`);
    return view;
  }

  private count({ scenes, levelCompleted }: View) {
    const { counts, screens } = this;
    counts.actions++;
    for (const scene of scenes) screens[scene] = (screens[scene] ?? 0) + 1;
    if (levelCompleted === this.levelCompleted) return;
    this.levelCompleted = levelCompleted;
    if (levelCompleted) counts.won++;
    if (levelCompleted === false) counts.lost++;
  }

  private async audit(view: View) {
    const { name, books } = this.plan;
    const faults = books.read(name, JSON.parse(view.books ?? '[]'), view.isOnline);
    if (!view.isSaved) faults.push('more is shown than saved, or less');
    if (this.isArriving && view.scenes.includes('mainMenu')) {
      this.isArriving = false;
      const { userId, isOnline, globalLevel } = view;
      if (isOnline && this.plan.patience) this.plan.road.isGood = false;
      await this.log(`arrived with level ${globalLevel} ${isOnline ? `as user ${userId}` : 'without the server'}`);
    }
    for (const fault of faults) await this.complain(`BOOKS ${fault}; at ${view.place} in ${view.scenes}`, view);
  }

  private async useQuietMoment({ owned }: View) {
    if (owned.suns! < 100) await this.page.evaluate(inPage.giveSuns);
    await this.page.evaluate(inPage.keepFlowersComing);
    if (this.plan.patience || Date.now() < this.weighsAt) return;
    this.weighsAt = Date.now() + BETWEEN_WEIGHINGS;
    await this.log(`WEIGHT ${JSON.stringify(await weigh(this.page))} ${JSON.stringify(this.counts)}`);
    const files = await this.page.evaluate(listFiles);
    const added = files.filter(name => this.firstFiles?.includes(name) === false);
    if (added.length)
      await this.log(`since the first weighing there are also ${added.map(name => name.slice(0, 40)).join(', ')}`);
    this.firstFiles ??= files;
  }

  private async tellProgress({ place, scenes, framesASecond }: View) {
    if (Date.now() < this.tellsAt) return;
    this.tellsAt = Date.now() + 3 * MINUTE;
    await this.log(`at ${place} in ${scenes}, ${framesASecond} frames a second, ${JSON.stringify(this.counts)}`);
  }

  // ---- the player turns to something else ----

  private async cutOff({ place, scenes }: View) {
    await wait(Math.random() * 1500);
    const chance = Math.random();
    const way =
      chance < 0.6 ? 'put away' : chance < 0.8 ? 'killed' : chance < 0.9 || !this.backup ? 'reloaded' : 'save lost';
    this.counts[way]++;
    await this.log(`${way} at ${place} in ${scenes}, after ${this.fingers.actions.at(-1)}`);
    if (way === 'put away') await this.putAway();
    else if (way === 'reloaded') await this.reload();
    else {
      if (way === 'save lost') await this.page.evaluate(inPage.loseSave, Math.random() < 0.7 ? this.backup : undefined);
      await this.kill();
    }
  }

  /** Another device may be taken up meanwhile. The phone may end a game that has been away for long. */
  private async putAway() {
    this.plan.road.isAway = true;
    await this.page.evaluate(inPage.putAway);
    if (!this.backup || Math.random() < 0.2) this.backup = (await this.page.evaluate(inPage.backUp)) ?? this.backup;
    await wait(Math.random() ** 2 * MINUTE);
    this.plan.road.isAway = false;
    if (Math.random() < 0.2) return this.kill();
    await this.page.evaluate(inPage.takeUp);
    this.takeUp();
  }

  private async reload() {
    await this.page.reload();
    await this.player.firstScreen();
    await this.begin();
  }

  /** Nothing in the page hears of it. */
  private async kill() {
    const { page } = this;
    const isDead = new Promise(done => page.once('crash', done));
    const session = await this.device.newCDPSession(page);
    void session.send('Page.crash').catch(() => {});
    await Promise.race([isDead, wait(10_000)]);
    await page.close().catch(() => {});
    await this.open();
  }

  /** The player may have loaded the page anew, by another language or by deleting everything. */
  private async recover(error: unknown) {
    await this.log(`interrupted: ${String(error).slice(0, 300)}`);
    try {
      await this.player.firstScreen();
      await this.begin();
    } catch (reason) {
      await this.complain(`LOST ${String(reason).slice(0, 300)}`);
      await this.kill().catch(() => {});
    }
  }

  // ---- the record ----

  private log(text: string) {
    const line = `${clock()} ${this.plan.name} ${text}`;
    console.log(line);
    return appendFile(`${this.plan.folder}/log.txt`, `${line}\n`);
  }

  /** With a picture, and all that may help to find the cause. */
  async complain(what: string, view?: View) {
    if (what !== 'ASKED') this.counts.faults++;
    const { actions } = this.fingers;
    await this.log(`${what}\n    after ${actions.slice(-4).join(' | ')}`);
    const name = `${fileClock()} ${what.split(' ')[0]}`;
    await this.picture(name);
    const stage = await Promise.race([this.page.evaluate(inPage.describeStage), wait(5000)]).catch(String);
    const text = JSON.stringify({ what, actions, view, stage, console: this.console }, null, 1);
    await writeFile(`${this.plan.folder}/${this.plan.name} ${name}.json`, text);
  }

  private async picture(name: string) {
    const { page } = this;
    const path = `${this.plan.folder}/${this.plan.name} ${name}.png`;
    const isTaken = page.evaluate(inPage.showPicture).then(() => page.screenshot({ path }));
    await Promise.race([isTaken, wait(20_000)]).catch(() => {});
    await Promise.race([page.evaluate(inPage.hidePicture), wait(1000)]).catch(() => {});
  }
}
