/** What a life can be played on, in points. The insets are what the phone keeps free for its notch and its home bar. */
export const shapes = {
  phone: { viewport: { width: 800, height: 360 }, device: 'android', insets: {} },
  tablet: { viewport: { width: 1024, height: 768 }, device: 'android', insets: {} },
  notch: { viewport: { width: 844, height: 390 }, device: 'ios', insets: { left: 47, right: 47, bottom: 21 } },
} as const;

export type Shape = keyof typeof shapes;

export const isShape = (name: string): name is Shape => name in shapes;
