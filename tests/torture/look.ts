import type { HiddenObjectScene } from '../../src/levels/HiddenObjectScene';
import type { MainMenuScene } from '../../src/menu/MainMenuScene';
import type { PopUpDecision } from '../../src/ui/popups/PopUpDecision';

/** Something to touch. */
export interface Target {
  name: string;
  x: number;
  y: number;
}

export type View = ReturnType<typeof look>;

type Camera = Phaser.Cameras.Scene2D.Camera;
type Thing = Phaser.GameObjects.Image & {
  list?: Thing[];
  label?: string;
  config?: { texture?: unknown };
  btn_confirm?: Thing;
};

/** Runs in the page: all that can be touched, and how the game stands. */
export function look() {
  const { game } = globalThis;
  const { width, height } = game.scale;
  const scenes = game.scene.getScenes(true);
  const things = scenes.flatMap(({ children }) => (children?.list ?? []) as Thing[]);
  const global = game.playerData.getGlobal();

  const targets: Target[] = [];
  const search = (thing: Thing, camera: Camera, alphaAround = 1) => {
    const alpha = alphaAround * (thing.alpha ?? 1);
    if (!thing.visible || alpha < 0.5) return;
    const place = thing.input?.enabled && findMiddle(thing, camera);
    if (place) targets.push({ ...place, name: `${thing.scene.sys.settings.key}: ${nameOf(thing)}` });
    for (const part of thing.list ?? []) search(part, camera, alpha);
  };
  const findMiddle = (thing: Thing, camera: Camera) => {
    const area = thing.input!.hitArea as Phaser.Geom.Rectangle;
    const [wide, high] = [(area.width ?? 0) / 2, (area.height ?? 0) / 2];
    const [left, top] = [(area.x ?? 0) - thing.displayOriginX, (area.y ?? 0) - thing.displayOriginY];
    const inScene = thing.getWorldTransformMatrix().transformPoint(left + wide, top + high);
    const toScreen = (at: number, size: number) => (at - size / 2) * camera.zoom + size / 2;
    const x = camera.x + toScreen(inScene.x - camera.scrollX * thing.scrollFactorX, camera.width);
    const y = camera.y + toScreen(inScene.y - camera.scrollY * thing.scrollFactorY, camera.height);
    return x > 0 && x < width && y > 0 && y < height ? { x, y } : undefined;
  };
  const nameOf = ({ label, parentContainer, frame, config, type }: Thing) =>
    label || (parentContainer as unknown as Thing | null)?.label || frame?.name || String(config?.texture ?? type);
  for (const { children, cameras, input } of scenes)
    if (input?.enabled && cameras) for (const thing of children.list) search(thing as Thing, cameras.main);

  const question = things.find(thing => 'decisions' in thing) as unknown as PopUpDecision | undefined;
  /** Of two gardens, the player mostly takes the one that is further. */
  const findFurther = (): Target | undefined => {
    if (!question) return undefined;
    const yes = things.find(thing => thing.btn_confirm)?.btn_confirm?.getWorldPoint();
    if (yes) return { x: yes.x, y: yes.y, name: 'yes, that garden' };
    const levels = question.decisions.map(({ info }) => Number(/\d+/.exec(info)?.[0]));
    const wanted = Math.random() < 0.8 ? Math.max(...levels) : Math.min(...levels);
    return targets.filter(({ name }) => name.endsWith('Choose'))[levels.indexOf(wanted)];
  };

  const level = scenes.find(scene => 'hiddenService' in scene) as unknown as HiddenObjectScene | undefined;
  const isSearching = level?.hiddenScene?.sys.isActive() && level.levelCompleted === undefined && !game.inPopUp;
  const menu = game.scene.isActive('mainMenu') ? (game.scene.getScene('mainMenu') as MainMenuScene) : undefined;
  const isHome = menu?.sceneIsTransitioning === false && game.isFree;
  const owned = Object.fromEntries(game.resourceManager.resources.map(({ name, value }) => [name, value]));
  const books = localStorage.getItem('books');
  localStorage.removeItem('books');
  return {
    width,
    height,
    targets,
    isAsking: Boolean(question),
    further: findFurther(),
    scenes: scenes.map(({ sys }) => sys.settings.key),
    place: `${global.current_chapter}/${global.current_level} (${global.global_level})`,
    globalLevel: global.global_level,
    level: level?.sys.settings.key,
    levelCompleted: level?.levelCompleted,
    itemsLeft: (isSearching && level?.hiddenService.items.length) || 0,
    isHome,
    inPopUp: game.inPopUp,
    inMiniGame: game.end_game !== undefined,
    isOnline: game.api?.isReady() ?? false,
    /** As the server knows the player; devices that share their progress have one. */
    userId: game.api?.user_id,
    takesInput: game.input.enabled && !game.transition.transitioning,
    frame: game.loop.frame,
    framesASecond: Math.round(game.loop.actualFps),
    owned,
    /** The page shows what the save holds. */
    isSaved: Object.entries(owned).every(([name, value]) => global.resources[name] === value),
    books,
  };
}
