import type Phaser from 'phaser';

/** False for a flower whose files didn't come: it waits for a visit at which they do. */
export const hasFigure = ({ textures, cache }: Phaser.Scene, key: string) =>
  textures.exists(key) && cache.binary.has(key);
