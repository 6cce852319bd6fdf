import type { CDPSession } from 'playwright';
import type { MainMenuScene } from '../../src/menu/MainMenuScene';
import type { Player } from '../player';
import { loseGraphics, putAway, takeUp } from './inPage';
import { look, type Target, type View } from './look';

interface Place {
  x: number;
  y: number;
}

const any = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];
const upTo = (most: number) => Math.random() * most;
const wait = (time: number) => new Promise(done => setTimeout(done, time));

/** Plays without a plan, but knows where things are: presses whatever can be pressed, finds and misses, wins and loses. */
export class RandomPlayer {
  /** What was done last. */
  readonly actions: string[] = [];
  private fingers?: CDPSession;
  private itemsLeft = 0;
  private isLosing = false;

  constructor(private readonly player: Player) {}

  private get page() {
    return this.player.page;
  }

  look(): Promise<View> {
    return this.page.evaluate(look);
  }

  act(view: View): Promise<unknown> {
    if (view.further) return this.tap(view.further);
    const chance = Math.random();
    if (chance < 0.005) return this.tell('back button', () => document.dispatchEvent(new Event('backbutton')));
    if (chance < 0.01) return this.putAway();
    if (chance < 0.015) return this.loseGraphics();
    if (chance < 0.03) return this.pinch(view);
    if (chance < 0.06) return this.tap({ ...this.anywhere(view), name: 'anywhere' });
    if (chance < 0.09) return this.drag(this.anywhere(view), upTo(view.width) - view.width / 2, upTo(100) - 50);
    if (view.itemsLeft && chance < 0.95) return this.search(view);
    if (view.isHome && chance < 0.6) return this.play();
    if (view.inMiniGame && chance < 0.12) return this.tell('small game won', () => globalThis.game.end_game?.());
    if (view.inPopUp && chance < 0.5) return wait(upTo(800)); // it is read
    const exit = view.targets.find(({ name }) => name.endsWith('btn_cancel'));
    if (exit && chance < 0.6) return this.tap(exit); // else the cards of an open set would hold the player for minutes
    return this.tap(any(view.targets) ?? { ...this.anywhere(view), name: 'anywhere' });
  }

  private anywhere({ width, height }: View) {
    return { x: upTo(width), y: upTo(height) };
  }

  /** A button that was pressed just before holds back all others for a moment. */
  private async play() {
    await wait(upTo(1500));
    const button = await this.page.evaluate(() => {
      const menu = globalThis.game.scene.getScene('mainMenu') as MainMenuScene | null;
      const { x, y } = menu?.gui?.playButton?.getWorldPoint() ?? { x: 0, y: 0 };
      return { x, y };
    });
    await this.tap({ ...button, name: 'big button' });
    await wait(upTo(1000));
  }

  // ---- in a level ----

  private async search({ level, itemsLeft, width, height }: View) {
    if (itemsLeft > this.itemsLeft) this.isLosing = Math.random() < 0.15; // it has just begun
    this.itemsLeft = itemsLeft;
    if (this.isLosing && itemsLeft < 6) {
      this.itemsLeft = 0; // the next one may begin with as few
      return this.tell('time is up', loseTime);
    }
    const items = await this.player.wanted(level!);
    const item = any(items.filter(({ isInSight, y }) => isInSight && y > 4 && y < height - 4));
    if (item) return this.tap({ ...item, name: 'item' });
    const { x, y } = items[0] ?? { x: 0, y: 0 };
    const [dx, dy] = [x < width / 2 ? 150 : -150, y < 0 ? 60 : y > height ? -60 : 0];
    return this.drag({ x: width * 0.4, y: height / 2 }, dx, dy);
  }

  // ---- fingers ----

  private note(action: string) {
    this.actions.push(`${new Date().toISOString().slice(11, 23)} ${action}`);
    if (this.actions.length > 200) this.actions.shift();
  }

  private async tell(name: string, what: () => unknown) {
    this.note(name);
    await this.page.evaluate(what);
  }

  private async tap({ name, x, y }: Target) {
    this.note(`${name} at ${x.toFixed()}, ${y.toFixed()}`);
    await this.put('touchStart', { x, y });
    await wait(upTo(60));
    await this.put('touchEnd');
  }

  private async drag({ x, y }: Place, dx: number, dy: number) {
    this.note(`drag from ${x.toFixed()}, ${y.toFixed()} by ${dx.toFixed()}, ${dy.toFixed()}`);
    await this.put('touchStart', { x, y });
    for (const part of [0.25, 0.5, 0.75, 1]) await this.put('touchMove', { x: x + dx * part, y: y + dy * part });
    await this.put('touchEnd');
  }

  private async pinch(view: View) {
    const { x, y } = this.anywhere(view);
    this.note(`pinch at ${x.toFixed()}, ${y.toFixed()}`);
    const [from, to] = [20 + upTo(80), 20 + upTo(80)];
    const at = (distance: number) => [-distance, distance].map(side => ({ x: x + side, y }));
    await this.put('touchStart', ...at(from));
    for (const part of [0.25, 0.5, 0.75, 1]) await this.put('touchMove', ...at(from + (to - from) * part));
    await this.put('touchEnd');
  }

  /** Only for a moment. */
  private async putAway() {
    await this.tell('pause', putAway);
    await wait(upTo(1000));
    await this.tell('resume', takeUp);
  }

  private loseGraphics() {
    const time = 50 + upTo(1500);
    this.note(`no graphics for ${time.toFixed()} ms`);
    return this.page.evaluate(loseGraphics, time);
  }

  private async put(type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: Place[]) {
    this.fingers ??= await this.page.context().newCDPSession(this.page);
    const touchPoints = places.map(({ x, y }, id) => ({ x: Math.max(0, x), y: Math.max(0, y), id }));
    await this.fingers.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}

function loseTime() {
  const gui = globalThis.game.scene.getScene('Gui') as { timer?: { updateTime(seconds: number): void } } | null;
  gui?.timer?.updateTime(-1000);
}
