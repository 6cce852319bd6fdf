export const audioFormats = ['mp3', 'ogg'] as const;
export type AudioFormat = (typeof audioFormats)[number];
