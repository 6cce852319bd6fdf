/*
 * Builds the shared style records from two small helpers, so that an entry names only what sets it
 * apart. VerdaText reads font, colour, alignment, wrapping width and shadow from a record and
 * leaves the stroke alone. It also writes wordWrapWidth back onto the record it was given, so the
 * records must not be frozen.
 */
import type Phaser from 'phaser';
import { FontFamily } from './FontFamily';

/** How a text looks, be it the engine's ordinary one or a `VerdaText`. Records are shared by all their users. */
export type TextStyle = Phaser.Types.GameObjects.Text.TextStyle & { color?: string; wordWrapWidth?: number };

/**
 * Undefined leaves the colour out of the record; a VerdaText then stays untinted and shows its
 * sheet's own colours.
 */
type Colour = string | undefined;

/**
 * One object for several styles: a change to it at run time would show in all of them. VerdaText
 * takes only the offsets and the colour from it.
 */
const shadow = { offsetX: 0, offsetY: 3, color: '#1a223c', stroke: true, fill: true };

/**
 * SystemFontText repeats this value and CREAM for the coloured sheets, so a change here does not
 * reach it.
 */
const BROWN = '#402925';
const CREAM = '#fee6ca';
const NIGHT = '#232339';

/**
 * The extras are spread last and win, which is how INFO_DARK replaces the default family. Nested
 * records such as wordWrap are replaced whole, not merged.
 */
const text = (fontSize: string, color: Colour, more: TextStyle = {}): TextStyle => ({
  fontFamily: FontFamily.DEFAULT,
  fontSize,
  ...(color && { color }),
  ...more,
});

/**
 * Without a width there is no wordWrap at all, and lines break only where the text says so.
 */
const centred = (fontSize: string, color: Colour, width?: number, more: TextStyle = {}): TextStyle =>
  text(fontSize, color, { align: 'center', ...(width && { wordWrap: { width } }), ...more });

/** Every text style of the game by its group and name. */
export const TextStyles = {
  WALKTHROUGH: {
    DEFAULT: centred('62px', '#fff', undefined, { stroke: '#1a223c', strokeThickness: 5, shadow }),
  },
  AUTOHINT: centred('64px', CREAM, undefined, { stroke: NIGHT, strokeThickness: 10 }),
  SETTINGS: {
    LABEL: text('50px', BROWN),
  },
  FB_LOGIN_FOR_REWARD: {
    COST: text('45px', '#fff'),
  },
  CONVERSATION: {
    TEXT: text('45px', BROWN, { align: 'left', wordWrap: { width: 1150 } }),
    INTRO_TEXT: centred('64px', '#ffffff', 1400),
  },
  POPUP: {
    HEADLINE: text('64px', BROWN),
    HEADLINE_SMALL: text('48px', BROWN),
    INFO: centred('60px', BROWN, 700),
    INFO_DARK: centred('60px', '#fff', 700, { fontFamily: FontFamily.DARK }),
    INFO_TEAL: centred('60px', '#fff', 700, { fontFamily: FontFamily.TEAL }),
    INFO_LONG: centred('50px', BROWN, 650),
    FOOTER: centred('34px', BROWN),
    FOOTER_BRIGHT: centred('34px', CREAM),
    HOOK: centred('60px', CREAM, 850, { stroke: '#b596e1', shadow }),
    HOOK_NARROW: centred('36px', BROWN, 300),
    loader_bar: centred('40px', '#fff', undefined, {
      stroke: '005500',
      strokeThickness: 2,
      shadow: { offsetX: 3, offsetY: 3, color: '#00AA00', stroke: false, blur: 5, fill: true },
    }),
    MARKER: centred('55px', BROWN, 650),
    LEVEL_LIST: centred('52px', BROWN),
    EXPLAIN: centred('50px', undefined, 800, { fontFamily: FontFamily.DARK }),
    REQUIRED_STARS_COUNT: centred('64px', '#8b564c', 800),
  },
  SCORE_BOX: text('20px', '#fff'),
  VERSION: text('34px', '#fff', { wordWrap: { width: 1000 }, shadow }),
  SCENES: {
    HIDDEN: text('48px', CREAM, { stroke: NIGHT, strokeThickness: 2, shadow }),
    HIDDEN_SMALL: text('35px', CREAM, { stroke: NIGHT, strokeThickness: 2, shadow }),
  },
  MARKETING: {
    DEFAULT: centred('80px', '#ffffff', undefined, { stroke: '#000000', strokeThickness: 5, shadow }),
    LARGE: centred('100px', '#ffffff', undefined, { stroke: '#000000', strokeThickness: 5, shadow }),
  },
};
