import type { CollectionsLayout } from '../src/collections/screens/CollectionsLayout';
import type { SectionCard } from '../src/collections/screens/SectionCard';
import type { BootScene } from '../src/content/BootScene';
import type { GardenScene } from '../src/garden/GardenScene';
import type { GuiScene } from '../src/hud/GuiScene';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import type { ObjectivesLayout } from '../src/objectives/screen/ObjectivesLayout';
import type { Button } from '../src/ui/buttons/Button';
import type { ClaimRewardPopup } from '../src/ui/popups/ClaimRewardPopup';
import type { PopUpConfirm } from '../src/ui/popups/PopUpConfirm';

type Parts = Pick<Button, 'label'> &
  Pick<PopUpConfirm, 'panel' | 'btn_confirm' | 'btn_cancel'> &
  Pick<ClaimRewardPopup, 'btn_claim'>;

/** What stands on a screen, with what it has if it's a button or a popup. */
export type Thing = Phaser.GameObjects.Container & Partial<Parts> & { config?: { texture?: unknown } };

/** The screens that are open now. */
export type Screens = ReturnType<typeof openScreens>;

/** Runs in the page. */
export function openScreens() {
  const { scene } = globalThis.game;
  const find = <Screen>(key: string) =>
    scene.isActive(key) || scene.isPaused(key) ? (scene.getScene(key) as Screen) : undefined;
  const things = scene.getScenes(true).flatMap(({ children }) => children.list as Thing[]);
  const album = things.find(thing => 'section_slider' in thing) as CollectionsLayout | undefined;
  return {
    first: find<BootScene>('boot'),
    valley: find<MainMenuScene>('mainMenu'),
    garden: find<GardenScene>('gardenScene'),
    level: find<HiddenObjectScene>('levelScene'),
    /** Of the valley, the garden or the level. */
    display: find<GuiScene>('Gui'),
    // Over them.
    goals: things.find(thing => 'slides' in thing) as ObjectivesLayout | undefined,
    album,
    /** In the album; its cards lie open in their `screen`. */
    sets: album?.section_slider?.cards as SectionCard[] | undefined,
    /** All that stands on them, the topmost last. */
    things,
  };
}
