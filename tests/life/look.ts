import type { HiddenObjectScene } from '../../src/levels/HiddenObjectScene';
import type { MainMenuScene } from '../../src/menu/MainMenuScene';

/** Something to press, by its label or its picture. */
export interface Offer {
  name: string;
  x: number;
  y: number;
}

export interface Sight {
  /** Key of the scene that fills the screen. */
  screen: string;
  /** Levels are counted over all chapters. */
  level: number;
  /** Somebody speaks or asks: all else has to wait. */
  isTold: boolean;
  /** Key of the level in which something is to be found now. */
  searchIn?: string;
  offers: Offer[];
}

type Thing = Phaser.GameObjects.Container & {
  // Of a button.
  button_body?: object;
  buttonCallback?: object;
  isActive?: boolean;
  label?: string;
  active_state?: string;
  config?: { texture?: string | string[]; mustConfirm?: boolean };
  // Of a popup.
  panel?: { alpha: number };
};

/** Runs in the page: what the player sees and could do now; nothing while the game takes no taps. */
export function look(): Sight | undefined {
  const { game } = globalThis;
  if (!game?.input?.enabled) return undefined;
  const scenes = game.scene.getScenes(true).filter(({ input }) => input?.enabled);
  const home = scenes.find(({ sys }) => sys.settings.key === 'mainMenu') as MainMenuScene | undefined;
  const things = scenes.flatMap(({ children }) => (children?.list ?? []) as Thing[]);
  const popup = things.findLast(({ panel, scene }) => panel && scene);
  if (home?.sceneIsTransitioning && !game.inPopUp) return undefined;

  const buttonsIn = (list: Thing[]): Thing[] =>
    list
      .filter(({ visible, alpha }) => visible && alpha > 0.99)
      .flatMap(thing => (thing.button_body ? [thing] : buttonsIn((thing.list ?? []) as Thing[])));
  const nameOf = ({ label, active_state, config }: Thing) =>
    (active_state ?? label)?.trim() || [config?.texture ?? ''].flat().at(-1)!;
  const placeOf = (thing: Thing) => {
    const { x, y } = thing.getWorldPoint();
    const { worldView, zoom } = thing.scene.cameras.main;
    return { x: (x - worldView.x) * zoom, y: (y - worldView.y) * zoom };
  };
  const offers = buttonsIn(popup ? [popup] : things)
    .filter(({ buttonCallback, isActive, input }) => buttonCallback && isActive && input?.enabled)
    .map(button => ({ name: nameOf(button), ...placeOf(button) }));
  const canTapAway = game.inPopUp && !popup?.config?.mustConfirm && (popup?.panel?.alpha ?? 1) > 0.99;
  if (canTapAway && !offers.length) offers.push({ name: 'anywhere', x: 400, y: 20 });

  const level = scenes.find(scene => 'hiddenService' in scene) as HiddenObjectScene | undefined;
  return {
    screen: scenes[0]!.sys.settings.key,
    level: game.playerData?.getGlobal().global_level ?? 0,
    isTold: game.inPopUp,
    // The hints come with the search.
    searchIn: level?.hook_manager && !game.inPopUp ? level.sys.settings.key : undefined,
    offers,
  };
}
