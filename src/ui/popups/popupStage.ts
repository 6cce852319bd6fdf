import Phaser from 'phaser';
import { vi } from 'vitest';
import texts from '../../../art/boot/json/localization/en.json';
import { hubOf } from '../../core/hubOf';
import type { HubWishes } from '../../core/testHub';
import { registerParticleFactories } from '../../engine/particleFactories';
import { stage, tap, texture } from '../../engine/stage';
import type { Placed } from '../layout/ScreenQuadrant';
import { SpritesheetKey } from '../SpritesheetKey';
import { TooltipManager } from '../tooltips/TooltipManager';
import { PopUpManager } from './PopUpManager';

/**
 * These become frames of one shared sheet, while the pictures below each get a texture of their
 * own.
 */
const frames = [
  'panel_nineslice',
  'panel_top_decor',
  'panel_side_decor',
  'button_nineslice',
  'buttonShine_nineslice',
  'buttonStroke_nineslice',
  'buttonFrame_nineslice',
];
const pictures = [
  'transp',
  'btn_cancel',
  'coin',
  'star',
  'sun',
  'clouded_sun',
  'capsule_nineslice_bright',
  'hook_pointer',
  'glow_light',
];

/** For tests that make the game complain: its log stays silent, and counts from zero. */
export function silenceLog() {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
}

/** For tests: a scene on which popups can open, with plain pictures and a hub that queues them. */
export async function popupStage<T extends Phaser.Scene = Phaser.Scene>(hub: HubWishes = {}, Type?: new () => T) {
  // The tooltip manager needs the finished hub, which exists only once the scene does, so its
  // place is held by undefined until then.
  const queues = { popUpManager: new PopUpManager(), tooltipManager: undefined as unknown };
  // The wishes of the test are spread last and replace the defaults, the popup queue included.
  const scene = await stage(Type ?? Phaser.Scene, { localization: texts, ...queues, ...hub });
  const game = hubOf(scene);
  Object.assign(game, { tooltipManager: new TooltipManager(game) });
  texture(SpritesheetKey.POPUPS_AND_BUTTONS, 160, 160, frames);
  for (const key of pictures) texture(key, 100, 100);
  registerParticleFactories();
  return { scene: scene as T, game };
}

export function tapOn(object: Placed | undefined) {
  // Undefined is accepted only to spare callers a check: a missing object throws here and fails
  // the test on the spot.
  const { x, y } = object!.getWorldPoint();
  tap(x, y);
}
