import type Phaser from 'phaser';

const DOT_TIME = 333;

/** Lets dots come and go behind a line of text; as many blanks before it keep the words in the middle. */
export function moveDots({ time }: Phaser.Scene, line: { setText(text: string): unknown }, words: () => string) {
  let tick = 0;
  const callback = () => {
    const dots = ++tick % 4;
    if (words()) line.setText(' '.repeat(dots) + words() + '.'.repeat(dots));
  };
  return time.addEvent({ delay: DOT_TIME, loop: true, callback });
}
