import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SoundEffects } from '../core/sound/SoundEffects';
import { ComboBar } from '../ui/bars/ComboBar';
import { ObjectiveProgressBar } from '../ui/bars/ObjectiveProgressBar';
import { Button } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { narrowScreenScale } from '../ui/layout/narrowScreenScale';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { FontFamily } from '../ui/texts/FontFamily';
import { CoinsCounter } from './CoinsCounter';
import type { GuiWidget } from './DisplayVisibility';
import type { WidgetRecords } from './GuiConfig';
import type { GuiScene } from './GuiScene';
import { TimerComponent } from './TimerComponent';

type Builders = {
  [Key in keyof WidgetRecords]: (gui: GuiScene, record: WidgetRecords[Key]) => GuiWidget | undefined;
};

const HURRY_UP_AT = 30;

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

  coins(gui, record) {
    const { value = 0, iconKey } = gui.resourceManager.getResource('coins') ?? {};
    gui.coins = new CoinsCounter({
      x: 1405,
      y: 77,
      backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'coin_bar'],
      icon_texture: iconKey ?? 'coin',
      ...record,
      scene: gui,
      emitter: gui.emitter,
      value,
    });
    return gui.coins;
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

  itemProgress(gui, record) {
    gui.itemProgress = new ObjectiveProgressBar({ ...record, scene: gui });
    return gui.itemProgress;
  },
};
