import type { Page } from 'playwright';
import { LevelMode } from '../src/core/LevelMode';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import { openScreens, type Screens, type Thing } from './screens';

type Point = { x: number; y: number };

/** What a finger can press. */
export interface Target {
  scene: Phaser.Scene;
  alpha: number;
  getWorldPoint(): Point;
}

interface Opening {
  /** What the game takes the page for. */
  device?: 'android' | 'ios' | 'desktop';
  /** Of the save's global part, where it differs from a new player's. */
  save?: object;
}

/** Plays the game as a person does, finger by finger, for journeys and benches. */
export class Player {
  /** What broke in the page. */
  readonly errors: Error[] = [];

  constructor(
    readonly page: Page,
    private readonly address: string,
  ) {
    page.on('pageerror', error => this.errors.push(error));
  }

  /** Comes back when the first screen runs. */
  async open({ device = 'android', save }: Opening = {}) {
    await this.page.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
    const today = { lastTimeSurpriseCollected: Date.now() }; // else the wheel of prizes opens at home
    if (save) await this.page.addInitScript(keep, { ...today, ...save });
    await this.page.goto(`${this.address}?device=${device}`);
    await this.firstScreen();
    return this;
  }

  firstScreen() {
    return this.page.waitForFunction(() => globalThis.game?.scene.isActive('boot'));
  }

  /** Presses the first screen's button. */
  start() {
    return this.tap(({ first }) => first?.play);
  }

  /** Opens the game, and comes back in the valley. */
  async openValley(save: object) {
    await this.open({ save });
    await this.start();
    await this.isHome();
    return this;
  }

  /** Comes back when the player has arrived in the valley. */
  isHome() {
    return this.page.waitForFunction(
      () => (globalThis.game.scene.getScene('mainMenu') as MainMenuScene | null)?.sceneIsTransitioning === false,
    );
  }

  /** Hears out whatever there is to tell in the valley, until its big button says this and can be pressed. */
  async bigButtonSays(state: 'PLAY' | 'GROW' | 'PICK') {
    while (true) {
      const found = await this.page.waitForFunction(wanted => {
        const { input, inPopUp, scene } = globalThis.game;
        const { gui, sceneIsTransitioning } = (scene.getScene('mainMenu') ?? {}) as Partial<MainMenuScene>;
        if (!gui?.playButton || !input.enabled) return undefined;
        if (inPopUp) return 'talk';
        const { playButton: button } = gui;
        return !sceneIsTransitioning && button.alpha > 0.99 && button.isActiveState(button.states[wanted]) && 'there';
      }, state);
      if ((await found.jsonValue()) === 'there') return;
      await this.goOnReading();
    }
  }

  /** By the popup's button or cross, or else by a tap anywhere. */
  private async goOnReading() {
    const button = await this.page.evaluate(() => {
      type Popup = { panel?: { list: Thing[] }; btn_cancel?: Thing };
      const popups = globalThis.game.scene.getScene('Gui')!.children.list as Popup[];
      const buttons = popups.flatMap(({ panel }) => panel?.list ?? []);
      const button =
        buttons.find(({ label }) => label === 'Continue') ?? popups.find(popup => popup.btn_cancel)?.btn_cancel;
      const { x, y } = button?.getWorldPoint() ?? { x: 400, y: 20 };
      return { x, y };
    });
    await this.touch(button);
  }

  /** Presses the valley's big button, as soon as the player is home. */
  async play() {
    await this.isHome();
    await this.tap(({ valley }) => valley?.gui.playButton);
  }

  /** Into a level of the first chapter, in a mode that the story may bring only much later; any popup over it stays. */
  async toLevel(mode: LevelMode = LevelMode.NORMAL, level = 1) {
    await this.page.evaluate(
      async ([chosen, current_level]) => {
        const { game } = globalThis;
        Object.assign(game.playerData.getGlobal(), { current_chapter: 1, current_level });
        await game.loaderOfLevels(game.scene.getScenes(true)[0]!).loadLevel(1, current_level);
        game.chapterManager.getMode = () => chosen;
        game.changeScene('levelScene');
      },
      [mode, level] as const,
    );
    await this.levelIsOpen(mode.key);
  }

  /** Comes back when the search may begin. Whoever speaks before is heard out. */
  async levelIsOpen(key: string = LevelMode.NORMAL.key) {
    while (await this.somebodySpeaks(key)) await this.page.touchscreen.tap(400, 100);
  }

  private async somebodySpeaks(key: string) {
    const state = await this.page.waitForFunction(name => {
      const { scene, input, inPopUp } = globalThis.game;
      if (!scene.isActive(name) || !input.enabled) return undefined;
      const { hook_manager } = scene.getScene(name) as HiddenObjectScene; // comes with the search
      return hook_manager ? 'search' : inPopUp && 'talk';
    }, key);
    return (await state.jsonValue()) === 'talk';
  }

  /** Finds what the level asks for, until nothing is left or so much is found. */
  async findAll({ key }: Pick<LevelMode, 'key'> = LevelMode.NORMAL, most = Number.POSITIVE_INFINITY) {
    for (let items = await this.wanted(key, most); items.length; items = await this.wanted(key, most)) {
      const item = items.find(({ isInSight }) => isInSight);
      if (await this.page.evaluate(() => globalThis.game.inPopUp))
        await this.goOnReading(); // the picture slid, and the first miss is explained
      else if (item) await this.touch(item);
      else await this.drag({ x: 300, y: 300 }, items[0]!.x < 300 ? 200 : -200);
    }
  }

  /** Says yes to the popup that is open. */
  confirm() {
    return this.tapPopup('btn_confirm');
  }

  /** Closes it by its cross. */
  cancel() {
    return this.tapPopup('btn_cancel');
  }

  /** Comes back with what `look` finds on the open screens, as soon as there is something. It runs in the page. */
  async see<Wanted extends unknown[], Found>(look: (open: Screens, ...wanted: Wanted) => Found, ...wanted: Wanted) {
    const found = await this.page.waitForFunction(inPage(look, wanted));
    return (await found.jsonValue()) as NonNullable<Found>;
  }

  /** Waits until the button that `find` names is there to be pressed and stands still, and taps it. */
  async tap<Wanted extends unknown[]>(
    find: (open: Screens, ...wanted: Wanted) => Target | undefined,
    ...wanted: Wanted
  ): Promise<void> {
    let place: Point | undefined;
    for (let before = ''; !place || JSON.stringify(place) !== before; ) {
      before = JSON.stringify(place);
      const found = await this.page.waitForFunction(`(${placeOf})(${inPage(find, wanted)})`);
      place = (await found.jsonValue()) as Point;
      await this.page.evaluate(threeFrames);
    }
    if (!(await this.isFelt(place))) await this.tap(find, ...wanted);
  }

  /** Touches a place. On a slow machine the game may have stopped listening since it was looked at. */
  private async isFelt(place: Point): Promise<boolean> {
    const isFelt = await this.page.evaluateHandle(() => {
      const answer = { isFelt: false };
      const look = () => {
        answer.isFelt = globalThis.game.input.enabled;
      };
      addEventListener('touchstart', look, { capture: true, once: true });
      return answer;
    });
    await this.touch(place);
    return isFelt.evaluate(answer => answer.isFelt).catch(() => true); // it has led to another page
  }

  /** Takes the reward that is held out. */
  claim() {
    return this.tapPopup('btn_claim');
  }

  /** Presses a button at the end of a level. */
  press(label: string) {
    const findAtEnd = ({ level }: Screens, wanted: string) =>
      (level?.popup_end_of_scene?.list as Thing[] | undefined)?.find(button => button.label === wanted);
    return this.tap(findAtEnd, label);
  }

  /** Pulls a finger over the screen, as fast as a machine can. */
  async swipe(...way: Point[]) {
    const browser = await this.page.context().newCDPSession(this.page);
    const places = await Promise.all(way.map(point => this.onPage(point)));
    const move = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
      browser.send('Input.dispatchTouchEvent', { type, touchPoints });
    await move('touchStart', places[0]!);
    for (const place of places.slice(1)) await move('touchMove', place);
    await move('touchEnd');
    await browser.detach();
  }

  async touch(point: Point) {
    const { x, y } = await this.onPage(point);
    await this.page.touchscreen.tap(x, y);
  }

  /** A place of the game, which the page may show larger or smaller. */
  private async onPage({ x, y }: Point): Promise<Point> {
    const [left, top, scale] = await this.page.evaluate(() => {
      const { canvas, scale } = globalThis.game;
      const box = canvas.getBoundingClientRect();
      return [box.left, box.top, box.width / scale.width] as const;
    });
    return { x: left + x * scale, y: top + y * scale };
  }

  private tapPopup(button: 'btn_confirm' | 'btn_cancel' | 'btn_claim') {
    return this.tap(({ things }, wanted) => things.findLast(popup => popup[wanted])?.[wanted], button);
  }

  /** Where the wanted items are; nothing when all are found, or so many. */
  wanted(key: string, most = Number.POSITIVE_INFINITY) {
    return this.page.evaluate(
      ([name, most]) => {
        const { hiddenService, hiddenScene } = globalThis.game.scene.getScene(name) as HiddenObjectScene;
        if (hiddenService.collected_items.length >= most) return [];
        const items = hiddenService.items.slice(0, hiddenService.max_active_items);
        return items.map(({ id }) => {
          const { x, y } = hiddenScene.itemOnScreen(id)!;
          const { cameraFilter } = hiddenScene.stagedItems.find(({ item_id }) => item_id === id)!;
          const view = hiddenScene.cameras.cameras.find(camera => !(cameraFilter & camera.id))!;
          return { x, y, isInSight: x > view.x + 5 && x < view.x + view.width - 5 };
        });
      },
      [key, most] as const,
    );
  }

  private async drag(from: Point, distance: number) {
    const { mouse } = this.page;
    await mouse.move(from.x, from.y);
    await mouse.down();
    await mouse.move(from.x + distance, from.y, { steps: 4 });
    await mouse.up();
  }
}

/** The call that the page makes. */
const inPage = <Wanted extends unknown[]>(look: (open: Screens, ...wanted: Wanted) => unknown, wanted: Wanted) =>
  `(${look})((${openScreens})(), ...${JSON.stringify(wanted)})`;

/** Runs in the page: where on the screen a finger finds it, once it can be pressed. */
function placeOf(target: Target | undefined) {
  if (!target?.scene || target.alpha <= 0.99 || !globalThis.game.input.enabled) return undefined;
  const { worldView, zoom } = target.scene.cameras.main;
  const { x, y } = target.getWorldPoint();
  return { x: (x - worldView.x) * zoom, y: (y - worldView.y) * zoom };
}

function keep(global: object) {
  const name = 'qbun-thistlecove-player';
  if (!localStorage.getItem(name)) localStorage.setItem(name, JSON.stringify({ data: { global } }));
}

/** On a slow machine, what moves seems to stand still for longer than one would think. */
async function threeFrames() {
  for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
}
