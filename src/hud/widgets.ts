import Phaser from 'phaser';
import { CollectionsButton } from '../collections/CollectionsButton';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SoundEffects } from '../core/sound/SoundEffects';
import { ComboBar } from '../ui/bars/ComboBar';
import { ObjectiveProgressBar } from '../ui/bars/ObjectiveProgressBar';
import { Button } from '../ui/buttons/Button';
import { ButtonLight } from '../ui/buttons/ButtonLight';
import { findPicture } from '../ui/findPicture';
import { narrowScreenScale } from '../ui/layout/narrowScreenScale';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { FontFamily } from '../ui/texts/FontFamily';
import { CoinsCounter } from './CoinsCounter';
import { ContactUsPopup } from './ContactUsPopup';
import type { GuiWidget } from './DisplayVisibility';
import { FlowerpediaButton } from './FlowerpediaButton';
import type { WidgetRecords } from './GuiConfig';
import type { GuiScene } from './GuiScene';
import { HintButton } from './HintButton';
import { PlayButton } from './PlayButton';
import { SeeGardenButton } from './SeeGardenButton';
import { StarsCounter } from './StarsCounter';
import { SunsCounter } from './SunsCounter';
import { TimerComponent } from './TimerComponent';
import { WaterCounter } from './WaterCounter';

type Builders = {
  [Key in keyof WidgetRecords]: (gui: GuiScene, record: WidgetRecords[Key]) => GuiWidget | undefined;
};

const HURRY_UP_AT = 30;
const HINT_SCALE = 1.2;

const counterOf = (gui: GuiScene, name: string, { x = 1405, y = 77 }: { x?: number; y?: number }) => ({
  scene: gui,
  emitter: gui.emitter,
  value: gui.resourceManager.getResource(name)?.value ?? 0,
  x,
  y,
});

/** How each record becomes a widget, from the lowest to the topmost. The widget is then the display's member. */
export const widgets: Builders = {
  comboBarConfig(gui, { create }) {
    if (create) gui.comboBar = new ComboBar({ scene: gui, emitter: gui.emitter });
    return gui.comboBar;
  },

  spotTheDifferenceFrame(gui, { x, y, texture }) {
    const [key, frame] = findPicture(gui, texture);
    const bar = gui.add.nineslice(x, y, key, frame, 1080, 0, 40, 40).setAngle(-90);
    return Object.assign(bar, { shouldBeExcludedFromFading: true }); // there is nothing behind it
  },

  pause(gui, record) {
    gui.pause = new Button({ x: 1820, y: 90, ...record, scene: gui, buttonCallback: () => gui.createPausePanel() });
    return gui.pause;
  },

  timer(gui, record) {
    const { emitter } = gui;
    emitter.once(HiddenSceneEvents.SCENE_TIMER_HURRY_UP, () => SoundEffects.clock(gui));
    gui.timer = new TimerComponent({
      x: 768,
      y: 90,
      texture: 'timer_pad',
      ...record,
      scene: gui,
      emitter,
      notifyOnSeconds: HURRY_UP_AT,
    });
    gui.timer.setScale(narrowScreenScale(gui.scale));
    if (gui.shouldAnimateTimer()) gui.timer.setAlpha(0);
    return gui.timer;
  },

  autoHint(gui, record) {
    gui.auto_hint = new HintButton(gui, record).setScale(HINT_SCALE).setVisible(false);
    return gui.auto_hint;
  },

  hint(gui, record) {
    gui.hint = new HintButton(gui, record).setScale(HINT_SCALE);
    return gui.hint;
  },

  flashHint(gui, record) {
    gui.flash_hint = new HintButton(gui, record).setScale(HINT_SCALE);
    return gui.flash_hint;
  },

  coins(gui, record) {
    gui.coins = new CoinsCounter({
      backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'coin_bar'],
      ...record,
      ...counterOf(gui, 'coins', record),
      icon_texture: 'coin',
    });
    return gui.coins;
  },

  stars(gui, record) {
    gui.stars = new StarsCounter({
      backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'suns_bar'],
      ...record,
      ...counterOf(gui, 'stars', record),
      icon_texture: [SpritesheetKey.MAIN_MENU_GUI, 'star'],
    });
    return gui.stars;
  },

  water(gui, record) {
    gui.water = new WaterCounter({
      icon: [SpritesheetKey.MAIN_MENU_GUI, 'water'],
      ...record,
      ...counterOf(gui, 'water', record),
      icon_texture: 'water',
      x: (record.x ?? gui.scale.width / 2) * gui.scalingContainer.scaleFactorWidth,
    });
    return gui.water;
  },

  suns(gui, record) {
    gui.suns = new SunsCounter({
      backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'suns_bar'],
      ...record,
      ...counterOf(gui, 'suns', record),
      icon_texture: 'sun',
    });
    return gui.suns;
  },

  watch_ad(gui, record) {
    gui.watch_ad = new Button({ label: gui.game.localization.system.watchAd, ...record, scene: gui });
    return gui.watch_ad;
  },

  help(gui, record) {
    gui.help = new Button({ ...record, scene: gui });
    return gui.help;
  },

  flowerpedia(gui, record) {
    gui.flowerpedia = new FlowerpediaButton({ ...record, scene: gui });
    return gui.flowerpedia;
  },

  settings(gui, record) {
    const buttonCallback = () => gui.createSettingsPanel();
    gui.settings = new Button({ ...record, scene: gui, lightColor: 0x633c73, buttonCallback });
    return gui.settings;
  },

  playButton(gui, record) {
    const light = { light: ButtonLight.UNDER.SMALL, lightColor: 0x00ff00 };
    gui.playButton = new PlayButton({ ...record, ...light, scene: gui });
    return gui.playButton;
  },

  feedbackConfig(gui, record) {
    const characterKey = PopupAbstract.Character.JASMINE;
    const buttonCallback = () => gui.getPermissionToEnter() && new ContactUsPopup({ scene: gui, characterKey });
    gui.btn_feedback = new Button({ x: 1820, y: 90, ...record, scene: gui, buttonCallback });
    return gui.btn_feedback;
  },

  levelText(gui, { x, y, text }) {
    return gui.add
      .text(x, y, text, {
        fontFamily: FontFamily.DEFAULT,
        fontSize: '45px',
        color: '#fee6ca',
        stroke: '#57303c',
        strokeThickness: 6,
      })
      .setOrigin(0.5)
      .setShadow(0, 5, '#1a223c', 5);
  },

  objectivesButton(gui, record) {
    const button = new Button({ ...record, scene: gui });
    button.on(Phaser.Input.Events.POINTER_UP, () => button.removeExclamationMark());
    gui.objectivesButton = button;
    gui.showObjectivesExclamationMark();
    return button;
  },

  collectionsButton(gui, record) {
    const { constant, playerData } = gui.game;
    if (playerData.getGlobal().global_level <= constant.collections_unlock_level) return undefined;
    gui.collectionsButton = new CollectionsButton({ ...record, scene: gui });
    return gui.collectionsButton;
  },

  levelList(gui) {
    const buttonCallback = () => void gui.openLevelList();
    gui.levelList = new Button({ scene: gui, x: 100, y: 100, texture: '', buttonCallback });
    return gui.levelList;
  },

  itemProgress(gui, record) {
    gui.itemProgress = new ObjectiveProgressBar({ ...record, scene: gui });
    return gui.itemProgress;
  },

  seeGarden(gui, record) {
    gui.seeGarden = new SeeGardenButton({ ...record, scene: gui, emitter: gui.emitter });
    return gui.seeGarden;
  },
};
