import type Phaser from 'phaser';
import { expect, test } from 'vitest';
import { SoundEffects } from '../../../src/core/sound/SoundEffects';
import { asPlayed, type Playing } from './asPlayed';
import { momentLoudness } from './loudness';
import { play } from './sounding';

const sfx = 'art/static/sounds/sfx';
const sources: Record<string, string> = {
  positive_endScene: `${sfx}/endOfScene/positive_endScene.song`,
  collection_acquired: `${sfx}/endOfScene/collection_acquired.song`,
  item_found: `${sfx}/hidden_scene/item_found.ts`,
  tile_getaway: 'art/boot/sounds/sfx/tile_getaway.ts',
  button_press: 'art/boot/sounds/sfx/button_press.ts',
};

/** The loudness of all that the game plays at a moment. */
async function loudnessOf(moment: (scene: Phaser.Scene) => void): Promise<number> {
  const asked: [string, Playing][] = [];
  const SFX = { play: (key: string, config: Playing = {}) => void asked.push([key, config]) };
  moment({ game: { SFX } } as unknown as Phaser.Scene);
  const voices = asked.map(async ([key, config]) => [(await play(sources[key]!)).sound, config] as const);
  return momentLoudness(asPlayed(await Promise.all(voices)));
}

test('what matters most is loudest, as the game plays it', async () => {
  const inOrder = [
    SoundEffects.reward,
    SoundEffects.collectionAcquired,
    (scene: Phaser.Scene) => SoundEffects.itemFound(scene, 1),
    SoundEffects.playGetawaySurroundClick, // a popup closes
    SoundEffects.buttonPress,
  ];
  const loudness = await Promise.all(inOrder.map(loudnessOf));
  const steps = loudness.slice(1).map((level, i) => loudness[i]! - level);
  expect(Math.min(...steps)).toBeGreaterThan(1);
});
