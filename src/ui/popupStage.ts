import Phaser from 'phaser';
import texts from '../../art/boot/json/localization/en.json';
import { stage, texture } from '../engine/stage';
import type { Game } from '../Game';
import { PopUpManager } from './PopUpManager';
import { SpritesheetKey } from './SpritesheetKey';

const frames = [
  'panel_nineslice',
  'panel_top_decor',
  'panel_side_decor',
  'button_nineslice',
  'buttonShine_nineslice',
  'buttonStroke_nineslice',
  'buttonFrame_nineslice',
];

/** For tests: a scene on which popups can open, with plain pictures and a hub that queues them. */
export async function popupStage(hub: object = {}, Type: new () => Phaser.Scene = Phaser.Scene) {
  const scene = await stage(Type, { localization: texts, popUpManager: new PopUpManager(), ...hub });
  texture(SpritesheetKey.POPUPS_AND_BUTTONS, 160, 160, frames);
  for (const key of ['transp', 'btn_cancel', 'coin', 'star']) texture(key, 100, 100);
  return { scene, game: scene.game as Game };
}
