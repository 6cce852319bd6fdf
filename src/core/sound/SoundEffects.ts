import type Phaser from 'phaser';
import type { Game } from '../../Game';
import type { SoundConfig } from './CustomSoundManager';

type Scene = Phaser.Scene;

/** Random from 0 to 1, fresh for each use: no two clicks sound the same. */
const chance = Math.random;

function play(scene: Scene | undefined, key: string, config?: SoundConfig) {
  return (scene?.game as Game | undefined)?.SFX.play(key, config);
}

function playAll(scene: Scene | undefined, key: string, configs: SoundConfig[]) {
  for (const config of configs) play(scene, key, config);
}

/** A recipe of one sound that is always the same. */
const one = (key: string, config?: SoundConfig) => (scene?: Scene) => void play(scene, key, config);

/** A recipe of a tune: the song makes way for it. */
const tune = (key: string, config?: SoundConfig) => (scene?: Scene) => {
  const sound = play(scene, key, config);
  const { SFX, music } = (scene?.game ?? {}) as Partial<Game>;
  if (sound && SFX?.volume) void music?.makeWayFor(sound);
};

const silent = (_scene?: Scene) => {};

/** The same sample five times, wandering from side to side. */
const around = (volumes: number[], rates: number[], delay: number, detune: number): SoundConfig[] =>
  [0, -0.8, 0.7, -0.6, 0.5].map((pan, i) => ({
    pan,
    volume: volumes[i],
    rate: rates[i],
    delay: delay + i * 0.05,
    detune,
  }));

/** One in the middle, then a fainter one on either side. */
const spread = (): SoundConfig[] => [
  { rate: 0.6 + chance() / 10, volume: 1 },
  { rate: 0.4 + chance() / 4, volume: 0.2, pan: chance(), delay: chance() / 20 },
  { rate: 0.4 + chance() / 4, volume: 0.5, pan: -chance(), delay: chance() / 20 },
];

const slide = () => 0.35 + chance() / 10;

// Finds climb a scale: major, but minor on the day before Halloween.
const MAJOR = [-200, 0, 200, 300, 500, 700, 900, 1000, 1200, 1400, 1500, 1700, 1900, 2100, 2200];
const MINOR = [-400, -200, -100, 100, 300, 400, 600, 800, 1000, 1100, 1300, 1500, 1600, 1800, 2000];

function findScale() {
  const today = new Date();
  return today.getMonth() === 9 && today.getDate() === 30 ? MINOR : MAJOR;
}

/** What the game sounds like: each recipe takes the scene that asks for it. */
export const SoundEffects = {
  openPopUp(scene?: Scene) {
    SoundEffects.playSurroundToneClick(scene);
    SoundEffects.playSurroundCasketClick(scene);
  },

  playSurroundToneClick(scene?: Scene, key = 'chest_click', delay = 0, detune = 0) {
    playAll(scene, key, around([0.15, 0.13, 0.14, 0.12, 0.11], [0.5, 0.4, 0.5, 0.6, 0.5], delay, detune));
  },

  playSurroundToneSwoosh(scene?: Scene, key = 'tile_getaway', delay = 0, detune = 0) {
    playAll(scene, key, around([0.11, 0.12, 0.14, 0.13, 0.15], [0.5, 0.6, 0.5, 0.4, 0.5], delay, detune));
  },

  playSurroundCasketClick(scene?: Scene) {
    playAll(scene, 'tile_click', [
      { rate: 1.2, pan: -0.4 },
      { rate: 1.2, pan: -0.2, delay: 0.15, volume: 0.1 },
      { rate: 1.2, delay: 0.25, volume: 0.05 },
      { rate: 1.2, pan: 0.2, delay: 0.35, volume: 0.025 },
      { rate: 1.2, pan: 0.4, delay: 0.5, volume: 0.01 },
    ]);
  },

  playGetawaySurroundClick: (scene?: Scene) => playAll(scene, 'tile_getaway', spread()),
  openCasket: (scene?: Scene) => playAll(scene, 'surprise_box_open', spread()),

  buttonPress(scene?: Scene) {
    playAll(scene, 'button_press', [
      { rate: 0.9 + chance() / 10, volume: 1 },
      { rate: 0.8 + chance() / 10, volume: 0.1, pan: -chance() / 2 - 0.5, delay: 0.1 + chance() / 20 },
      { rate: 0.8 + chance() / 10, volume: 0.1, pan: chance() / 2 + 0.5, delay: 0.1 + chance() / 20 },
    ]);
  },

  swoosh: (scene?: Scene) => void play(scene, 'tile_getaway', { rate: slide(), volume: 0.4 }),
  turnPage: (scene?: Scene) => void play(scene, chance() < 0.5 ? 'page_1' : 'page_5', { volume: 1 }),
  locked: (scene?: Scene) => void play(scene, 'locked', { volume: 1, detune: 100 * chance() }),

  /** `finds` counts those of the running combo. */
  itemFound(scene?: Scene, finds = 0) {
    play(scene, 'item_found', { detune: findScale()[finds - 1] ?? 0, volume: 0.5 });
  },
  /** It rings, so it goes by whole tones that the level songs know. */
  hintFired: (scene?: Scene) =>
    void play(scene, 'hint_fired', { volume: 1, detune: 200 * Math.floor(3 * chance()) - 200 }),
  flashHint: (scene?: Scene, volume = 0.5) => void play(scene, 'flash_hint', { volume }),
  miss: one('button_press', { detune: 100, volume: 1 }),
  hook: silent,
  onPlay: silent,

  clock: one('clock_sfx'),
  taskDone: one('task_done_sfx', { volume: 0.7 }),
  taskCollected: one('task_collected_sfx', { volume: 0.7 }),
  onClaim: one('claim_reward', { volume: 0.5, detune: 100 }),
  reward: tune('positive_endScene', { volume: 1, delay: 0.25 }),
  fail: tune('endOfScene_realmOfTheFairy'),
  chapterEnd: tune('chapter_end_sfx', { volume: 0.7 }),
  drumRoll: one('drum_roll', { volume: 1.2 }),
  /** Whoever lets them loop stops them. */
  fireworks: (scene?: Scene, config?: SoundConfig) => play(scene, 'fireworks_sfx', config),
  minigameUnlocked: one('minigame_unlocked'),
  collectionAcquired: tune('collection_acquired', { volume: 0.75 }),
  showMenuElement: one('show_menu_element', { volume: 0.8 }),

  leaves(scene: Scene) {
    if (scene.cache.audio.exists('leaves_sound')) play(scene, 'leaves_sound'); // the first changes of scene come before it
  },

  growFlower: one('grow_flower'),
  seedThrown: one('seed_thrown'),
  bagOfSeedsPressed: one('bag_of_seeds_pressed', { volume: 1.3 }),
  flowerPlaced: one('flower_placed', { volume: 0.6 }),
  wateringCan: one('flower_watering'),
  catterpillarCleaning: one('caterpillar_sfx', { volume: 1.1 }),
  cleanGardenDirt: one('stars_collect_after_sfx'),
  rain: one('rain_sfx'),
  openWaterFaucet(scene?: Scene, full = true) {
    play(scene, full ? 'water_faucet' : 'water_faucet_empty', { volume: 0.5 });
  },
  waterFill: (scene?: Scene, detune = 0) => void play(scene, 'water_fill_sound', { volume: 0.3, detune: detune - 200 }),

  sunGenerated: one('sun_generated', { volume: 0.6 }),
  sunsCollect: one('suns_collect_sfx', { volume: 1.1 }),
  sunsSpent: (scene: Scene) => void scene.time.delayedCall(400, () => play(scene, 'suns_spent', { volume: 0.6 })),
  coinBag: one('coin_bag'),
  coinsCollect(scene: Scene) {
    play(scene, 'coins_collect_sfx');
    scene.time.delayedCall(2000, () => SoundEffects.starsCollectAfter(scene));
  },
  starsCollect(scene: Scene) {
    play(scene, 'stars_collect_sfx');
    scene.time.delayedCall(2000, () => SoundEffects.starsCollectAfter(scene));
  },
  starsCollectAfter: one('stars_collect_after_sfx'),
  particlesGoods: one('particles_goods'),

  pinataOpensFull: tune('la_cucaracha', { delay: 0.25 }),
  pinataOpenAsk: tune('la_cucaracha_ask', { delay: 0.25 }),
  pinataOpenAnswer: tune('la_cucaracha_answer', { delay: 0.25 }),
  pinataOpens: one('pinata_opens'),
  wheelClick(scene?: Scene, angle = 0) {
    play(scene, 'chest_click', { volume: 0.5, detune: (-(angle + 30) / 3) * 10 });
  },

  openCollection(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.2 });
    play(scene, 'minigame_unlocked');
  },
  closeCollection(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.2, delay: 0.3 });
    play(scene, 'minigame_unlocked', { detune: -200, delay: 0.3 });
  },
  openSection(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.15 });
    play(scene, 'minigame_unlocked', { detune: 200, delay: 0.3 });
  },
  closeSection(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.15, delay: 0.4 });
    play(scene, 'minigame_unlocked', { delay: 0.4 });
  },
  openCard(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.15, delay: 0.2 });
    play(scene, 'minigame_unlocked', { detune: 400, delay: 0.2 });
  },
  closeCard(scene?: Scene) {
    play(scene, 'tile_getaway', { rate: slide(), volume: 0.15, delay: 0.2 });
    play(scene, 'minigame_unlocked', { detune: 200, delay: 0.2 });
  },
  collectionTransformBTN(scene?: Scene) {
    SoundEffects.playSurroundToneSwoosh(scene, undefined, 0, 200);
    SoundEffects.playSurroundToneClick(scene, undefined, 0.5, 200);
  },
  collectionCard(scene?: Scene) {
    const detune = () => -Math.floor(chance() * 1001);
    playAll(scene, 'chest_click', [
      { volume: 0.3, detune: detune() },
      { volume: 0.1, delay: 0.02, detune: detune() },
      { volume: 0.1, delay: 0.03, detune: detune() },
      { volume: 0.1, delay: 0.01, detune: detune() },
    ]);
  },
};
