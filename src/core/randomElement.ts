/** One element, each as likely as the others; nothing of an empty list. */
export const randomElement = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];
