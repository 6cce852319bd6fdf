import type { Picture } from '../../ui/findPicture';
import { FontFamily } from '../../ui/texts/FontFamily';
import type { TextStyle } from '../../ui/texts/TextStyles';

export const ATLAS = 'objectives_layout';
export const frame = (name: string): Picture => [ATLAS, name];

export const CREAM = '#f5dcbe';
export const BROWN = '#8b564c';

export const textStyle = (color: string, size: number): TextStyle => ({
  fontFamily: FontFamily.DEFAULT,
  fontSize: `${size}px`,
  color,
});

/** The part of the panel that shows the list, in the panel's own units. */
export const WINDOW = { x: 0, y: 30.1, width: 609, height: 480 };
