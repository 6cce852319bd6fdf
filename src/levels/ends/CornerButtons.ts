import { CollectionsButton } from '../../collections/CollectionsButton';
import { CollectionsLayout } from '../../collections/screens/CollectionsLayout';
import { SceneKey } from '../../core/SceneKey';
import type { GuiScene } from '../../hud/GuiScene';
import { SeeGardenButton } from '../../hud/SeeGardenButton';
import { ObjectivesOpener } from '../../objectives/screen/ObjectivesOpener';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { untilClosing } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { EndScene } from './EndScene';
import { animateIncoming } from './motions';

const { MAIN_MENU_GUI, GARDEN } = SpritesheetKey;

/** Equally far from their edges. */
const LEFT = 110;
const RIGHT = 1810;

/** The place next to a corner button: on every screen they stand equally close. */
const beside = (x: number, { scalingContainer: space }: GuiScene) =>
  x + (x < 960 ? 145 : -145) * (space.scaleFactorWidth / space.scaleFactorHeight);

/** Buttons in the corners of a level's end, which come and go with the counters. */
export class CornerButtons {
  constructor(private readonly end: EndScene) {}

  private addToGui(x: number, y: number, config: Omit<ButtonConfig, 'scene'>): Promise<Button> {
    return this.landOnGui(new Button({ scene: this.end.gui, x, y, ...config }));
  }

  private async landOnGui(button: Button): Promise<Button> {
    this.end.gui.addWidget(button);
    await animateIncoming({ element: button, alphaToSet: 1 });
    return button;
  }

  /** All of them, after a won level. */
  createAll() {
    const { gui, hub } = this.end;
    void this.createCancelButton();
    void this.createObjectivesButton();
    const hasFlowers = hub.flowerPackManager.getFlowers().length > 0;
    if (hasFlowers) void this.createSeeGardenButton();
    void this.createLevelListButton(hasFlowers ? beside(RIGHT, gui) : RIGHT, 981);
    this.createCollectionsButton();
  }

  /** The way home. */
  async createCancelButton(
    buttonCallback: () => unknown = () => this.end.exits.changeToMainMenuScene(),
    look: Pick<ButtonConfig, 'texture' | 'scale'> = {
      scale: 1.2,
      texture: [GARDEN, this.end.hub.isNight ? 'btn_home_night' : 'btn_home_day'],
    },
  ) {
    await this.addToGui(LEFT, 969, { ...look, buttonCallback });
  }

  private async createLevelListButton(x: number, y: number) {
    const buttonCallback = () => void this.end.makeRoomFor(this.end.gui.openLevelList());
    await this.addToGui(x, y, { texture: 'level-list-button', buttonCallback });
  }

  private createCollectionsButton() {
    const { globalLevel, hub, gui: scene } = this.end;
    if (globalLevel < hub.constant.collections_unlock_level) return;
    const buttonCallback = () => void this.openCollections();
    const texture = [MAIN_MENU_GUI, 'btn_collections'] as const;
    void this.landOnGui(new CollectionsButton({ scene, x: 109, y: 92, texture, buttonCallback }));
  }

  /** Ends when the album is closed. */
  async openCollections() {
    await untilClosing(new CollectionsLayout(this.end.gui, this.end.background?.texture.key));
  }

  private async createObjectivesButton() {
    const { gui } = this.end;
    const texture = [MAIN_MENU_GUI, 'btn_objectives'] as const;
    const landing = this.addToGui(beside(LEFT, gui), 971, { texture, buttonCallback: () => this.openObjectives() });
    gui.objectivesButton = await landing;
    gui.showObjectivesExclamationMark();
  }

  openObjectives() {
    const { scene, gui } = this.end;
    gui.objectivesButton?.removeExclamationMark();
    void new ObjectivesOpener().open(scene, true, gui);
  }

  async createSeeGardenButton() {
    const { gui: scene, emitter, exits } = this.end;
    const texture = [MAIN_MENU_GUI, 'seeGarden_small'] as const;
    const look = { x: RIGHT, y: 971, scale: 1.2, texture, isSmall: true };
    const buttonCallback = () => exits.changeToScene(SceneKey.GARDEN_SCENE);
    await this.landOnGui(new SeeGardenButton({ scene, emitter, ...look, buttonCallback }));
  }
}
