/*
 * Puts localized words on certain pictures by painting picture and words together into a canvas
 * texture. `signboard` looks the picture up, finds its lines in `boards` by frame name and hands
 * both to `paint`, which needs to run just once per frame name because the result stays in the
 * scene's texture manager. Callers get back a texture and frame pair either way, so they can use a
 * painted board like any other picture.
 */
import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import type { Localization } from '../../core/Localization';
import { findPicture, type Picture } from '../findPicture';
import { type Lettering, paintWords } from './paintWords';

interface Line extends Lettering {
  says: (texts: Localization) => string;
}

/**
 * Serves as `arc` for the lines on buttons; the curved lines use values from 788 to 1300.
 */
const STRAIGHT = 1e6;
const PINE = '#2f5f46';
const WINE = '#8e2c48';
const PLUM = '#5b3358';

type Look = Pick<Lettering, 'edges' | 'face' | 'highest'>;

/** Thick letters with a cream edge on a dark one. */
const large = (dark: string, line: string, ...face: Lettering['face']): Look => ({
  edges: [
    [dark, 34, 6],
    ['#fff6dc', 18, 1],
    [line, 4, 0],
  ],
  face,
  highest: 1,
});
const golden = (dark: string) => large(dark, '#9a5a2e', '#ffeb94', '#fdc544', '#ec9430');
const coral = large(PLUM, '#8e3a3e', '#ffbc9e', '#f47c62', '#ce4c5c');
const onRibbon: Look = { edges: [[WINE, 11, 3]], face: ['#fffcf0', '#fef3d8', '#f2ddb8'], highest: 0.8 };
/**
 * The third number of the edge follows from its width: `onButton(20)` gives 20 and 5,
 * `onButton(7)` gives 7 and 1.75.
 */
const onButton = (edge: number): Look => ({
  edges: [[PINE, edge, edge / 4]],
  face: ['#fff', '#fff', '#f1eaf4'],
  highest: 0.8,
});

/** What stands on which picture, and where. */
const boards: Partial<Record<string, Line[]>> = {
  level_clear: [
    { ...golden(PINE), x: 460, y: 150, size: 140, room: 700, arc: 1050, says: texts => texts.levelScene.levelClear },
  ],
  chapter_clear: [
    { ...onRibbon, x: 450, y: 73, size: 62, room: 330, arc: 881, says: texts => texts.levelScene.chapter },
    {
      ...golden(PINE),
      x: 450,
      y: 218,
      size: 160,
      room: 500,
      highest: 0.8, // between the ribbon and the chapter's number
      arc: 1300,
      // A function, not a string, because this table is built when the module loads, before a
      // scene and its localization are at hand.
      says: texts => texts.levelScene.chapterClear,
    },
  ],
  time_ran_out: [
    { ...coral, x: 450, y: 152, size: 112, room: 640, arc: 1050, says: texts => texts.levelScene.timeRanOut },
  ],
  surprise_curved: [
    {
      ...golden(WINE),
      x: 450,
      y: 184,
      size: 150,
      room: 650,
      arc: 900,
      says: texts => texts.mainMenu.pinata.surpriseLabel,
    },
  ],
  reward_curved: [{ ...onRibbon, x: 270, y: 99, size: 82, room: 275, arc: 788, says: texts => texts.system.reward }],
  wheel_spin_btn_circle: [
    { ...onButton(20), x: 150, y: 175, size: 92, room: 190, arc: STRAIGHT, says: texts => texts.mainMenu.wheel.spin },
  ],
  facebook_popup_btn: [
    {
      edges: [['#1f4588', 7, 2]],
      face: ['#fffdf8', '#fffdf8', '#fffdf8'],
      x: 238,
      y: 65,
      size: 54,
      room: 244,
      highest: 0.8,
      arc: STRAIGHT,
      says: ({ system }) => system.signIn,
    },
  ],
  collect: [
    {
      ...onButton(7),
      x: 82.5,
      y: 43,
      size: 36,
      room: 124,
      arc: STRAIGHT,
      says: ({ system }) => system.collect.toUpperCase(),
    },
  ],
};

/** A picture with its words on it, in the player's language. Pictures that say nothing stay as they are. */
export function signboard(scene: Phaser.Scene, picture: Picture): ReturnType<typeof findPicture> {
  const found = findPicture(scene, picture);
  // A picture that is a texture of its own comes without a frame, so the texture's name then
  // serves as the key into `boards`.
  const [texture, frame = texture] = found;
  const lines = boards[frame];
  if (!lines) return found;
  const key = `signboard_${frame}`;
  // The texture manager is the cache: a second request for the same frame finds the key and skips
  // the painting.
  if (!scene.textures.exists(key)) paint(scene, key, found, lines);
  return [key, undefined];
}

function paint(scene: Phaser.Scene, key: string, picture: [string, string | undefined], lines: Line[]) {
  // The real size is that of the untrimmed picture, and x and y say where the trimmed part sits in
  // it. Without them the coordinates in `boards` would be off for a picture trimmed in its atlas.
  const { realWidth, realHeight, x, y } = scene.textures.getFrame(...picture)!;
  const board = scene.textures.createCanvas(key, realWidth, realHeight)!;
  // `false` puts off the update, so that the single `refresh` below covers picture and words
  // together.
  board.drawFrame(...picture, x, y, false);
  for (const line of lines) paintWords(board.context, line.says(hubOf(scene).localization), line);
  board.refresh();
}
