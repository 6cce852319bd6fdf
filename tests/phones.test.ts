import { once } from 'node:events';
import { expect } from 'vitest';
import { test } from './journey';
import { Phone } from './phone';
import type { Screens, Thing } from './screens';

const LATE = { current_chapter: 9, current_level: 1, global_level: 39 };
const walkthrough = [{ id: 0, name: 'menuWalkthrough', isDone: true }];

test.for(['android', 'ios'] as const)(
  'on %s the app plays its song, keeps a fetched chapter beyond its end, and takes taps after a web page left by its icon',
  async (system, { phone: context }) => {
    const phone = new Phone(context, system);
    await phone.install();
    const first = await phone.start({ ...LATE, walkthrough });
    expect(await first.page.evaluate(songIsThere), 'the song is there').toBe(true);
    await first.start();
    await first.page.waitForFunction(() => globalThis.game.music.sounds.some(({ isPlaying }) => isPlaying));
    await first.bigButtonSays('PLAY');
    await phone.end();

    await context.route('**/api/**', route => route.abort());
    const player = await phone.start();
    await player.start();
    await player.bigButtonSays('PLAY');
    await player.tap(({ display }) => display?.settings);
    await Promise.all([once(phone, 'Browser.open'), player.tap(findPrivacyPolicy)]);
    await phone.comeBackByIcon();
    expect(await player.page.evaluate(takesTaps), 'the game takes taps').toBe(true);
    await player.cancel();
    await player.play();
    await player.levelIsOpen();
    expect([...first.errors, ...player.errors]).toEqual([]);
  },
);

const findPrivacyPolicy = ({ things }: Screens) =>
  things.flatMap(({ panel }) => (panel?.list ?? []) as Thing[]).find(({ label }) => label === 'Privacy Policy');

const songIsThere = () => globalThis.game.music.bring('mainTitle_magicInTheAir');

/** Or not within a hundred frames: whether a busy machine draws them soon or late, the game is then seconds older. */
async function takesTaps() {
  const { input } = globalThis.game;
  for (let frame = 0; frame < 100 && !input.enabled; frame++) await new Promise(requestAnimationFrame);
  return input.enabled;
}
