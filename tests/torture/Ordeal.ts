import { appendFile, writeFile } from 'node:fs/promises';
import type { Browser, BrowserContext, Page } from 'playwright';
import { Player } from '../player';
import { signInAsAnna } from '../signInAsAnna';
import { Auditor, keepBooks } from './books';
import * as inPage from './inPage';
import type { View } from './look';
import { RandomPlayer } from './RandomPlayer';
import { Watchdog } from './Watchdog';
import { listFiles, weigh } from './weigh';

interface Plan {
  name: string;
  folder: string;
  address: string;
  save: object;
  /** Two devices take turns, and the page may end at any moment. Without it, one page plays on. */
  isCutOff: boolean;
}

interface Device {
  context: BrowserContext;
  auditor: Auditor;
}

const MINUTE = 60_000;
const BETWEEN_WEIGHINGS = 5 * MINUTE;
const wait = (time: number) => new Promise(done => setTimeout(done, time));
const clock = () => new Date().toISOString().slice(11, 19);

/** One random player's time with the game, and a record of all that was wrong with it. */
export class Ordeal {
  readonly counts = { actions: 0, won: 0, lost: 0, ends: 0, faults: 0 };
  /** How often each screen was seen. */
  readonly screens: Record<string, number> = {};
  private devices: Device[] = [];
  private device!: Device;
  private page!: Page;
  private player!: Player;
  private fingers!: RandomPlayer;
  private readonly watchdog = new Watchdog();
  private readonly console: string[] = [];
  private readonly errors = new Set<string>();
  private levelCompleted?: boolean;
  /** The furthest level of which the server has said that it is safe. */
  private safeLevel = 0;
  private isArriving = true;
  private endsAt = 0;
  private weighsAt = 0;
  private firstFiles?: readonly string[];
  private tellsAt = 0;

  constructor(
    private readonly browser: Browser,
    readonly plan: Plan,
  ) {}

  /** What was earned and spent, with its traces in the save, and how often. */
  get books() {
    return this.devices.map(({ auditor }) => auditor.changes);
  }

  async run(isOver: () => boolean) {
    this.devices = await Promise.all([this.buyDevice(), this.buyDevice()]);
    this.device = this.devices[0]!;
    await this.open().catch(error => this.recover(error));
    while (!isOver())
      try {
        await this.turn();
      } catch (error) {
        await this.recover(error);
      }
    await this.picture('end');
  }

  // ---- the page begins ----

  private async buyDevice(): Promise<Device> {
    const { address, isCutOff } = this.plan;
    const context = await this.browser.newContext({ viewport: { width: 640, height: 360 }, hasTouch: true });
    context.setDefaultTimeout(2 * MINUTE);
    await context.route(
      ({ href }) => href.startsWith('http') && !href.startsWith(address),
      route => route.abort(),
    );
    await context.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
    await context.addInitScript(keepBooks);
    await context.addInitScript(inPage.drawOnlyWhenWatched);
    if (isCutOff) for (const script of [inPage.rememberAnna, signInAsAnna]) await context.addInitScript(script);
    return { context, auditor: new Auditor() };
  }

  private async open() {
    this.page = await this.device.context.newPage();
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
    this.endsAt = Date.now() + 0.3 * MINUTE + Math.random() * 1.5 * MINUTE;
    this.watchdog.reset();
    await this.page.evaluate(inPage.watchServer);
    if (!this.plan.isCutOff) await this.page.evaluate(inPage.forbidReloads);
    await this.player.start();
  }

  private onConsole(line: string) {
    const [, level] = /SAFE (\d+)/.exec(line) ?? [];
    if (level) this.safeLevel = Math.max(this.safeLevel, Number(level));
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
    const view = await this.fingers.look();
    this.count(view);
    await this.audit(view);
    if (this.watchdog.isFrozen(view)) {
      await this.complain(`FROZEN at ${view.place} in ${view.scenes}`, view);
      await this.reload();
      return;
    }
    if (view.isHome) await this.useQuietMoment(view);
    await this.tellProgress(view);
    await this.fingers.act(view);
    const hasEarned = this.device.auditor.hasEarned && Math.random() < 0.15; // a good moment to lose something
    if (this.plan.isCutOff && (hasEarned || Date.now() > this.endsAt)) await this.cutOff(view);
    else await wait(Math.random() * 200);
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
    const faults = this.device.auditor.read(JSON.parse(view.books ?? '[]'));
    if (!view.isSaved) faults.push('more is shown than saved, or less');
    if (this.isArriving && view.scenes.includes('mainMenu')) {
      this.isArriving = false;
      const { userId, isOnline, globalLevel } = view;
      await this.log(`arrived with level ${globalLevel} ${isOnline ? `as user ${userId}` : 'without the server'}`);
      if (view.isOnline && view.globalLevel < this.safeLevel)
        faults.push(`the game goes on with level ${view.globalLevel}, though ${this.safeLevel} was safe`);
    }
    for (const fault of faults) await this.complain(`BOOKS ${fault}; at ${view.place} in ${view.scenes}`, view);
  }

  private async useQuietMoment({ owned }: View) {
    if (owned.suns! < 100) await this.page.evaluate(inPage.giveSuns);
    await this.page.evaluate(inPage.keepFlowersComing);
    if (this.plan.isCutOff || Date.now() < this.weighsAt) return;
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

  // ---- the page ends ----

  private async cutOff({ place, scenes }: View) {
    this.counts.ends++;
    await wait(Math.random() * 1500);
    const isKilled = Math.random() < 0.7;
    await this.log(
      `${isKilled ? 'killed' : 'reloaded'} at ${place} in ${scenes}, after ${this.fingers.actions.at(-1)}`,
    );
    await (isKilled ? this.kill() : this.reload());
  }

  private async reload() {
    await this.page.reload();
    await this.player.firstScreen();
    await this.begin();
  }

  /** Nothing in the page hears of it. The player may go on with the other device. */
  private async kill() {
    const { page, device } = this;
    const isDead = new Promise(done => page.once('crash', done));
    const session = await device.context.newCDPSession(page);
    void session.send('Page.crash').catch(() => {});
    await Promise.race([isDead, wait(10_000)]);
    await page.close().catch(() => {});
    if (this.plan.isCutOff) this.device = this.devices[Math.floor(Math.random() * 2)]!;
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
    const name = `${clock().replaceAll(':', '.')} ${what.split(' ')[0]}`;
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
