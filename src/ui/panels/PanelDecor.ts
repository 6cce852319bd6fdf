/*
 * Turns a decor into a list of pictures with places, measured from the middle of the panel with y
 * growing downwards. arrangeDecor finds the matching function in a map and gives it the panel's
 * shape; combined decors join the lists of simpler ones. Nothing is drawn here: the panel makes
 * one image for each piece.
 */
import type { Picture } from '../findPicture';
import { SpritesheetKey } from '../SpritesheetKey';

const popupFrame = (frame: string) => [SpritesheetKey.POPUPS_AND_BUTTONS, frame] as const;
/**
 * One shared tuple serves both as decor key and as picture. The map compares arrays by identity,
 * so another tuple with the same content would not be found.
 */
const SIDE_FLOWERS = popupFrame('panel_side_decor');
const CORNER_VINES = popupFrame('panel_corner_vines');

/** What grows round a panel. */
export const PanelDecor = {
  NONE: undefined,
  TOP_FLOWER: popupFrame('panel_top_decor'),
  SIDE_FLOWERS,
  CORNER_VINES,
  TEXT_CAPSULE_DECORATED: popupFrame('text_capsule_decorated'),
  TEXT_CAPSULE_UNDECORATED: popupFrame('text_capsule_undecorated'),
  CORNER_VINES_AND_TOP_FLOWER: 'top-and-corner',
  LEVEL_LIST_DECOR_PRESET: 'level-list-decor-preset',
  FEEDBACK: 'panelDecor_feedback',
  GNOME: 'panelDecor_gnome',
  MATCH_3: 'panelDecor_match3',
  CROSSWORD: 'panelDecor_crossword',
  MEMORY: 'panelDecor_memory',
  PINATA: 'panelDecor_pinata',
} as const;

/**
 * Wider than the names above: any picture fits the type, so an unknown decor shows itself only
 * when arrangeDecor throws.
 */
export type PanelDecor = Picture | undefined;

/** The panel as far as its decor needs to know it. */
interface PanelShape {
  width: number;
  height: number;
  innerHeight: number;
  voidOffset: number;
}

export type DecorPlace =
  | 'topCenterDecor'
  | 'leftSideDecor'
  | 'rightSideDecor'
  | 'upperLeftVine'
  | 'upperRightVine'
  | 'lowerLeftVine'
  | 'lowerRightVine';

export interface DecorPiece {
  /**
   * Also the name of the panel's field for the image, so an arrangement that used a place twice
   * would lose hold of the first one.
   */
  place: DecorPlace;
  picture: Picture;
  x: number;
  y: number;
  flipX?: boolean;
  flipY?: boolean;
}

type Arrangement = (panel: PanelShape) => DecorPiece[];

/**
 * Reckoned from the outer size, without the void offset: 875 by 485 gives x -350.5 and 350.5, y
 * -173.5.
 */
const sideFlowers: Arrangement = ({ width, height }) => {
  const x = width / 2 - 87;
  const y = 69 - height / 2;
  return [
    { place: 'leftSideDecor', picture: SIDE_FLOWERS, x: -x, y, flipX: true },
    { place: 'rightSideDecor', picture: SIDE_FLOWERS, x, y },
  ];
};

const cornerVines: Arrangement = ({ width, height, voidOffset }) => {
  const x = width / 2 - 50 - voidOffset;
  const y = height / 2 - 95 - voidOffset;
  return [
    { place: 'upperLeftVine', picture: CORNER_VINES, x: -x, y: -y },
    { place: 'upperRightVine', picture: CORNER_VINES, x, y: -y, flipX: true },
    { place: 'lowerLeftVine', picture: CORNER_VINES, x: -x, y, flipY: true },
    { place: 'lowerRightVine', picture: CORNER_VINES, x, y, flipX: true, flipY: true },
  ];
};

/** On the middle of the drawn panel's upper edge. */
const onTop =
  (picture: Picture): Arrangement =>
  ({ innerHeight }) => [{ place: 'topCenterDecor', picture, x: 0, y: -innerHeight / 2 }];

/** A figure that looks over the panel's upper edge, between the flowers. */
const figure =
  (picture: Picture, sink: number): Arrangement =>
  panel => [{ place: 'topCenterDecor', picture, x: 0, y: sink - panel.height / 2 }, ...sideFlowers(panel)];

/**
 * Pieces are added in list order and later ones lie on top: the top flower goes under the vines,
 * the level list's capsule over them.
 */
const arrangements = new Map<PanelDecor, Arrangement>([
  [PanelDecor.NONE, () => []],
  [PanelDecor.TOP_FLOWER, onTop(PanelDecor.TOP_FLOWER)],
  [PanelDecor.SIDE_FLOWERS, sideFlowers],
  [PanelDecor.CORNER_VINES, cornerVines],
  [PanelDecor.CORNER_VINES_AND_TOP_FLOWER, panel => [...onTop(PanelDecor.TOP_FLOWER)(panel), ...cornerVines(panel)]],
  [
    PanelDecor.LEVEL_LIST_DECOR_PRESET,
    panel => [...cornerVines(panel), ...onTop(PanelDecor.TEXT_CAPSULE_DECORATED)(panel)],
  ],
  [PanelDecor.FEEDBACK, figure(PanelDecor.FEEDBACK, 42)],
  [PanelDecor.GNOME, figure(PanelDecor.GNOME, 12)],
  [PanelDecor.MATCH_3, figure(PanelDecor.MATCH_3, 32)],
  [PanelDecor.CROSSWORD, figure(PanelDecor.CROSSWORD, 48)],
  [PanelDecor.MEMORY, figure(PanelDecor.MEMORY, 49)],
  [PanelDecor.PINATA, figure(PanelDecor.PINATA, 49)],
]);

/** The pieces of a decor, placed round the middle of the panel. */
export function arrangeDecor(decor: PanelDecor, panel: PanelShape): DecorPiece[] {
  // NONE is undefined and has an entry of its own, so an omitted decor gives an empty list, not
  // the error.
  const arrange = arrangements.get(decor);
  if (arrange) return arrange(panel);
  throw new Error(
    'Please specify or add hardoced decors in popupAbstract under #createPanelFlowerDecor, or specify the decor as PanelDecor.NONE and add custom decor. Thanks!',
  );
}
