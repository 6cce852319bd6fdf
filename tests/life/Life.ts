import { appendFile, writeFile } from 'node:fs/promises';
import type { Player } from '../player';
import { type MiniGame, playMiniGame } from '../playMiniGame';
import { look, type Offer, type Sight } from './look';

const HOUR = 3_600_000;

/** About a minute. */
const PATIENCE = 300;

// What this player presses, most welcome first.
const REWARDS = [
  'Start',
  'Claim',
  'Collect',
  'Hit It!',
  'signboard_wheel_spin_btn_circle',
  'GROW',
  'PICK',
  'No Thanks',
];
const WISHES = ['PLAY', 'Continue'];
const WAYS_HOME = ['To Valley ✿', 'btn_home_day', 'btn_home_night', 'Continue'];
const ANSWERS = ['No, thanks', 'Continue', 'btn_cancel', 'anywhere'];

/** Goes through the game as it comes, and keeps a picture of each screen and a diary. */
export class Life {
  private readonly seen = new Set<string>();
  private readonly born = performance.now();
  private readonly players: Player[] = [];

  constructor(
    private readonly turnOn: (memory: string) => Promise<Player>,
    private readonly folder: string,
    /** How many there are. */
    private pictures: number,
  ) {}

  async begin(memory: string) {
    this.players.push(await this.turnOn(memory));
  }

  /** The other device knows nothing of this life but the time. */
  async changeDevice() {
    const time = await this.page.evaluate(() => JSON.stringify({ ahead: localStorage.getItem('ahead') ?? 0 }));
    await this.page.close();
    await this.begin(time);
  }

  get player(): Player {
    return this.players.at(-1)!;
  }

  get errors(): Error[] {
    return this.players.flatMap(({ errors }) => errors);
  }

  private get page() {
    return this.player.page;
  }

  // ---- pictures and diary ----

  async picture(name: string) {
    const number = String(++this.pictures).padStart(3, '0');
    const file = `${number} ${name}`.replace(/[^\p{L}\d_ ,.-]/gu, '').slice(0, 90);
    await this.page.screenshot({ path: `${this.folder}/${file}.png` });
  }

  private async see({ screen, level, offers, searchIn }: Sight) {
    const what = searchIn ? `${searchIn} ${level}` : `${screen} ${offers.map(({ name }) => name).join(', ')}`;
    if (this.seen.has(what)) return;
    this.seen.add(what);
    await this.page.waitForTimeout(400); // what comes in has come to rest
    await this.picture(`${level} ${what}`);
  }

  private note(text: string) {
    const seconds = ((performance.now() - this.born) / 1000).toFixed(1).padStart(7);
    return appendFile(`${this.folder}/diary.txt`, `${seconds} ${text}\n`);
  }

  // ---- going on ----

  /** Does whatever comes, until the player is at home and a level as high as this is next. Small games may wait. */
  async playTo(goal: number, smallGames: 'Yes' | 'No' = 'Yes') {
    const isThere = (sight: Sight) => sight.level >= goal && isHome(sight);
    const wayOn = (sight: Sight) => choose(sight, sight.level < goal ? WISHES : WAYS_HOME, smallGames);
    while (true) {
      const sight = await this.nextSight(sight => isThere(sight) || wayOn(sight));
      if (isThere(sight)) return;
      if (sight.searchIn) await this.search(sight.searchIn);
      else if (isMiniGame(sight)) await playMiniGame(this.player, sight.screen as MiniGame);
      else await this.tap(wayOn(sight)!);
    }
  }

  private async search(key: string) {
    await this.player.findAll({ key });
    await this.note('all found');
  }

  level() {
    return this.page.evaluate(() => globalThis.game.playerData.getGlobal().global_level);
  }

  /** Hears out whoever speaks, until one of these can be pressed, and presses it. */
  async press(...names: string[]) {
    while (true) {
      const wanted = ({ offers }: Sight) => offers.find(({ name }) => names.includes(name));
      const answer = (sight: Sight) => (sight.isTold || sight.screen === 'boot' ? choose(sight, []) : undefined);
      const sight = await this.nextSight(sight => wanted(sight) ?? answer(sight));
      await this.tap((wanted(sight) ?? answer(sight))!);
      if (wanted(sight) && (await this.isAnswered(sight))) return;
    }
  }

  /** Buttons rest for a second after one was pressed. Whoever was too fast presses again. */
  private async isAnswered(before: Sight) {
    for (let tries = 0; tries < 20; tries++) {
      if (JSON.stringify(await this.page.evaluate(look)) !== JSON.stringify(before)) return true;
      await this.page.waitForTimeout(150);
    }
    return false;
  }

  /** As soon as there is something to do, and nothing moves any more. */
  private async nextSight(hasWayOn: (sight: Sight) => unknown): Promise<Sight> {
    let before = '';
    for (let tries = 0; tries < PATIENCE; tries++) {
      const found = await this.page.waitForFunction(look);
      const sight = (await found.jsonValue()) as Sight;
      const now = JSON.stringify(sight);
      if (now === before) await this.see(sight);
      if (now === before && (sight.searchIn || isMiniGame(sight) || hasWayOn(sight))) return sight;
      before = now;
      await this.page.waitForTimeout(150);
    }
    throw new Error(`The player doesn't know what to do: ${before}`);
  }

  private async tap({ name, x, y }: Offer) {
    await this.note(name);
    await this.player.touch({ x, y });
    await this.page.waitForTimeout(100); // the game takes it in the next frame
  }

  // ---- time ----

  /** The game is closed, and opened again after some hours. */
  async rest(hours: number) {
    await this.page.evaluate(ms => {
      localStorage.setItem('ahead', String(Number(localStorage.getItem('ahead')) + ms));
    }, hours * HOUR);
    await this.page.reload();
    await this.player.firstScreen();
  }

  /** So that the life can go on from here another time. */
  async remember(station: string) {
    const state = await this.page.evaluate(() => JSON.stringify(localStorage));
    await writeFile(`${this.folder}/${station}.json`, state);
  }
}

const isHome = ({ screen, isTold, offers }: Sight) =>
  screen === 'mainMenu' && !isTold && offers.some(({ name }) => name === 'PLAY');

const isMiniGame = ({ screen, isTold }: Sight) => screen.endsWith('MiniGame') && !isTold;

/** Whoever speaks or asks is answered first. */
function choose({ offers, isTold }: Sight, wishes: string[], answer = 'No'): Offer | undefined {
  const names = [...REWARDS, ...(isTold ? [answer, ...ANSWERS] : wishes)];
  const name = names.find(name => offers.some(offer => offer.name === name));
  return offers.find(offer => offer.name === name);
}

/** Runs in the page before all else: its clock goes ahead as far as the player has rested. */
export function setClock() {
  const ahead = Number(localStorage.getItem('ahead'));
  const { Date: RealDate } = globalThis;
  const now = () => RealDate.now() + ahead;
  globalThis.Date = new Proxy(RealDate, {
    construct: (_, given) => Reflect.construct(RealDate, given.length ? given : [now()]),
    get: (_, name) => (name === 'now' ? now : Reflect.get(RealDate, name)),
  });
}
