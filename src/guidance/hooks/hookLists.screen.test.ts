import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { play, texture } from '../../engine/stage';
import { Button } from '../../ui/buttons/Button';
import { popupStage, silenceLog, tapOn } from '../../ui/popups/popupStage';
import { GardenHookList } from './GardenHookList';
import { HookItem } from './HookItem';
import type { HookedScene, HookList } from './HookList';
import { HookManager } from './HookManager';
import { InstantHook } from './InstantHook';
import { LevelHookList } from './LevelHookList';
import { MainMenuHookList } from './MainMenuHookList';

const TAPS = 16;
const worthPressing = {
  config: { value: 0 },
  freeToPlay: true,
  isCollectible: true,
  canCollect: true,
  pad: {},
  exclamationMark: {},
};
const parts = ['icon', 'button', 'pinata', 'background', 'hint_btn', 'timer_background'];
const valley = [
  ...['coins', 'minigames', 'challenge', 'pinata', 'wheelComponent'],
  ...['seeGarden', 'collectionsButton', 'objectivesButton', 'playButton'],
];

class Screen extends Phaser.Scene {
  readonly emitter = new Phaser.Events.EventEmitter();
  /** It is its own display. */
  readonly gui = this;
}

test.each<[string, new (scene: HookedScene & Screen) => HookList, string[]]>([
  ['valley', MainMenuHookList, valley],
  ['level', LevelHookList, ['coins', 'objectivesButton', 'hint', 'flash_hint', 'auto_hint', 'timer']],
  ['garden', GardenHookList, ['suns', 'btn_gardenShop']],
])(
  'in the %s every tap counts, whatever shines, and who leaves in the middle finds all as it was',
  async (name, List, widgets) => {
    silenceLog();
    const hub = { walkthroughManager: {}, dailyChallengeManager: { isLocked: () => false } };
    const { scene } = await popupStage(hub, Screen);
    texture('zoomHandCreature', 100, 100);
    const buttonCallback = vi.fn();
    const buttons = widgets.map((label, i) => {
      const place = { x: 200 + 300 * (i % 4), y: 200 + 200 * Math.floor(i / 4) };
      const button = new Button({ scene, ...place, label, buttonCallback });
      Object.assign(scene, { [label]: button });
      return Object.assign(button, worthPressing, Object.fromEntries(parts.map(part => [part, button])));
    });
    const look = () => inventory(scene.children.list);
    const before = look();

    const hooked = scene as unknown as HookedScene & Screen;
    const manager = new HookManager(hooked, 100, new List(hooked));
    const random = new Phaser.Math.RandomDataGenerator([name]);
    for (let taps = 1; taps <= TAPS; taps++) {
      await play(random.between(20, 2000));
      tapOn(random.pick(buttons));
      expect(buttonCallback).toHaveBeenCalledTimes(taps);
    }
    manager.destroy();

    const list = new List(hooked);
    const news = Object.values(InstantHook).flatMap(feature => list.createInstantHook(feature) ?? []);
    const hooks = [...list.createList(), ...news];
    expect(hooks.length).toBeGreaterThanOrEqual(widgets.length);
    for (const config of hooks) {
      const hook = new HookItem(config);
      void hook.startAnimation();
      await play(random.between(100, 1000));
      expect(look()).not.toEqual(before);
      hook.hide();
      await play(5000); // what is said keeps its time
      expect(look()).toEqual(before);
    }
  },
);

/** Everything that is shown, as it stands. */
function inventory(objects: Phaser.GameObjects.GameObject[]): string[] {
  return objects.flatMap(object => {
    const { type, x, y, scaleX, scaleY, angle, alpha } = object as Phaser.GameObjects.Image;
    const numbers = [x, y, scaleX, scaleY, angle, alpha].map(value => value.toFixed(2));
    return [
      [type, ...numbers].join(' '),
      ...(object instanceof Phaser.GameObjects.Container ? inventory(object.list) : []),
    ];
  });
}
