import { type TextStyle, TextStyles } from '../../ui/texts/TextStyles';

/** Places are those of the 1920 × 1080 design. What a step doesn't name it doesn't show. */
export interface WalkthroughStepConfig {
  /** The spot to tap. A radius of 0 leaves it out. */
  point?: { x: number; y: number; radius: number };
  arrow?: { x: number; y: number; texture: string; direction: ArrowDirection };
  /** In a text style, or in a font of pictures. Without a width it may take the whole screen. */
  message?: { x: number; y: number; width?: number; text: string; style?: TextStyle } & Partial<BitmapFont>;
  /** Its frames run on for ever, when it has an animation; the duration is that of one run. */
  image?: { x: number; y: number; texture: string; hasAnimation?: boolean; duration?: number };
  /** Any tap ends the step. */
  tapToContinue?: boolean;
}

export interface BitmapFont {
  bitmapFontFamily: string;
  bitmapFontSize: number;
  bitmapShadowX: number;
  bitmapShadowY: number;
  bitmapShadowColor: number;
  bitmapShadowAlpha: number;
}

/** To which side of its spot an arrow stands and swings. */
export type ArrowDirection = 'right' | 'left' | 'up' | 'down';

export interface WalkthroughRecord {
  /** By which the save knows it. */
  id: number;
  name: string;
  steps: WalkthroughStepConfig[];
}

const style = TextStyles.WALKTHROUGH.DEFAULT;
const texture = 'walkthrough_arrow';

const step = (
  [x, y, radius]: [x: number, y: number, radius: number],
  arrow: [x: number, y: number, direction: ArrowDirection] | undefined,
  [messageX, messageY, width]: [x: number, y: number, width?: number],
  text: string,
): WalkthroughStepConfig[] => [
  {
    point: { x, y, radius },
    ...(arrow && { arrow: { x: arrow[0], y: arrow[1], texture, direction: arrow[2] } }),
    message: { x: messageX, y: messageY, width, text, style },
    tapToContinue: true,
  },
];

/** Every lesson of the game, by its name. Players read the text of their language table. */
export const WalkthroughConfigs = {
  /** Between pinata and windmill. */
  menuWalkthrough: {
    id: 0,
    steps: step([963.5, 927.5, 220], [1300, 928, 'left'], [960, 450, 740], 'Tap the play button to get started'),
  },
  /** The level says where: at one of its items. */
  levelWalkthroughOne: {
    id: 1,
    steps: step([0, 0, 300], [0, 0, 'up'], [0, 0], 'Find the hidden items on the screen'),
  },
  levelWalkthroughTwo: {
    id: 2,
    steps: step([0, 0, 0], undefined, [960, 980], 'Hold and move left or right, to move the scene in that direction'),
  },
  menuGardenWalkthrough: {
    id: 5,
    steps: step([1740, 930, 150], [1440, 930, 'right'], [960, 560], 'You can now visit the garden'),
  },
  gardenWalkthrough: {
    id: 6,
    steps: step([960, 980, 150], [960, 840, 'up'], [960, 560], 'Suns are generated here'),
  },
  /** Above the counter. */
  spotTheDifferenceScrollWalkthrough: {
    id: 8,
    steps: step([0, 0, 0], undefined, [960, 845], 'Hold and move left or right, to move both scenes in that direction'),
  },
};
