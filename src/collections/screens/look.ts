import type { Picture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import type { TextStyle } from '../../ui/texts/TextStyles';

const frame = (name: string): Picture => [SpritesheetKey.COLLECTIONS_LAYOUT, name];
const style = (color: string, size: number, stroke?: string, strokeThickness?: number): TextStyle => ({
  fontFamily: FontFamily.DEFAULT,
  fontSize: `${size}px`,
  color,
  ...(stroke && { stroke, strokeThickness }),
});

const NEW = 'NEW!';
const BLANK = { EMPTY: frame('card_empty'), LOCKED: frame('lock') } as const;
const STICKER = 'sticker_red';

export const CollectionsText = {
  TITLE: 'COLLECTIONS',
  HELP_MSG: 'These are your collections! \nYou can open and view the unlocked sets and cards by clicking on them.',
} as const;

export const SectionCardText = {
  TITLE: 'Collect all cards to win rewards!',
  TITLE_COLLECTED_ALL: "You've successfully collected the entire card set!",
  LOCKED_MSG: 'This set is Locked!',
  ON_ITS_WAY: 'This set is on its way!',
  INFOBAR: 'Unlocked at lvl #',
  CRAD_NEW: NEW,
} as const;

export const ItemCardText = {
  ITEM_INFO_NOT_COLLECTED: "You still haven't found this item!",
  ITEM_INFO_COLLECTED: 'Collected on',
  NEW,
} as const;

const BROWN = '#54342e';
const CREAM = '#f5dcbe';

export const CollectionTextStyle = {
  HEADER_TITLE: style(BROWN, 36),
  SET_NAME: style(BROWN, 36),
  SCREEN_TITLE: style(BROWN, 52),
  ITEM_NAME: style(CREAM, 42),
  /** On a frame without its picture, which is as light as the usual letters. */
  ITEM_NAME_DARK: style(BROWN, 42),
  ITEM_INFO: style(CREAM, 18),
  LARGE: style(CREAM, 64),
  STICKER_TEXT: style('#fff', 38, '#ae0035', 4),
  INFO_BAR: style('#fff', 32, '#167a00', 6),
};

export const CollectionTexture = {
  GUI: { TITLE: 'score_box_centered', HELP: 'help', CANCEL: 'btn_cancel' },
  SECTION: BLANK,
  SECTION_CARD: { ...BLANK, BG: frame('card_bg'), DONE: frame('done'), STICKER },
  ITEM_CARD: { ...BLANK, STICKER },
  RENDERED: { PROGRESS_BAR: 'rendered_progress_bar_texture', FILL_BAR: 'rendered_fill_bar_texture' },
} as const;

export const CollectionProgressBarColor = {
  STROKE_COLOR: '#eecc71',
  FILL_COLOR: '#57272c',
  BAR_COLOR: '#41fe15',
  LINE_WIDTH: 5,
} as const;

/** Every card is shown in this size, however large its picture is painted. */
export const CARD = { width: 364, height: 289 } as const;

/** On the card of a set, from its middle. */
export const SectionCardLayout = {
  ITEM: { x: 0, y: 27 },
  LOCK: { x: 0, y: 19, SCALE: 0.86 },
  NAME: { x: 0, y: -140 },
  INFOBAR_TEXT: { x: 0, y: 200 },
  PROGRESS_BAR: { x: -40, y: 200, RADIUS: 12, HEIGHT: 28, WIDTH: 200 },
  REWARD_ICON: { x: 70, y: 200, HEIGHT: 60 },
  REWARD_TEXT: { x: 110, y: 200 },
  CLAIM: { x: 0, y: 215, WIDTH: 320 },
  DONE: { x: 0, y: 170 },
  EXCLAMATION_MARK: { x: 170, y: -100 },
  STICKER: { x: 150, y: -100 },
} as const;

/** On the open set, from the middle of the screen. */
export const SectionScreenLayout = {
  PANEL: { x: 0, y: 70, WIDTH: 1650, HEIGHT: 730 },
  NAME: { x: 0, y: -325 },
  CARDS: { x: 0, y: 70, MARGIN: 30 },
} as const;

export const ItemCardLayout = {
  NAME: { x: 0, y: 90 },
  /** Between the lower edges of the card and of the panel. */
  INFO: { x: 0, y: 153 },
  STICKER: { x: 150, y: -110 },
} as const;

/** Told by a set's card to its slider, when the set closes and opens: the buttons above the sets come and go. */
export const SectionGuiEvent = { SHOW: 'show_section_gui', HIDE: 'hide_section_gui' } as const;
/** Told by a card to its set's screen, when it is put back and held close: the buttons above the cards come and go. */
export const CollectionGuiEvent = { SHOW: 'show_collection_gui', HIDE: 'hide_collection_gui' } as const;
/** Told by a set's screen when it closes. */
export const CollectionLayoutEvent = { HIDE: 'hide_collection_layout' } as const;
