/** A colouring of drawn buttons: the tint of the body and the CSS colours of the label's shadow and outline. */
export interface ButtonColor {
  button: number;
  shadow: string;
  stroke: string;
}

export const ButtonColor = {
  WHITE: { button: 0xffffff, shadow: '#555555', stroke: '#aaaaaa' },
  BLACK: { button: 0x000000, shadow: '#555555', stroke: '#333333' },
  BRIGHT_TEAL: { button: 0xf5eceb, shadow: '#555555', stroke: '#aaaaaa' },
  PINK: { button: 0xf5bcdc, shadow: '#555555', stroke: '#aa00ff' },
  GREEN: { button: 0x41fe15, shadow: '#555555', stroke: '#167b00' },
  BLUE: { button: 0x15acfb, shadow: '#555555', stroke: '#006ca4' },
  FACEBOOK_BLUE: { button: 0x1877f2, shadow: '#555555', stroke: '#000055' },
  GRAY: { button: 0xb9b3b0, shadow: '#555555', stroke: '#6e6763' },
  RED: { button: 0xff5c4a, shadow: '#555555', stroke: '#a0201a' },
  PURPLE: { button: 0xb87dff, shadow: '#555555', stroke: '#5f2aa0' },
  ORANGE: { button: 0xffa826, shadow: '#555555', stroke: '#a55400' },
} satisfies Record<string, ButtonColor>;
