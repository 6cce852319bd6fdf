import { expect, onTestFinished, test, vi } from 'vitest';
import { SocialSharing } from './SocialSharing';

const PICTURE = `data:image/png;base64,${btoa('a picture')}`;

function browserThat(canShare: boolean) {
  const share = vi.fn((_: ShareData) => Promise.resolve());
  Object.assign(navigator, { canShare: () => canShare, share });
  onTestFinished(() => {
    for (const name of ['canShare', 'share']) Reflect.deleteProperty(navigator, name);
  });
  return share;
}

test('a browser gets the picture as a file', async () => {
  const share = browserThat(true);
  await new SocialSharing().share(undefined, 'verdalune', [PICTURE], 'https://game.example');
  const { title, url, files } = share.mock.calls[0]![0];
  expect([title, url, files![0]!.type, await files![0]!.text()]).toEqual([
    ...['verdalune', 'https://game.example'],
    ...['image/png', 'a picture'],
  ]);
});

test('a browser that can share no files says so, and refuses', async () => {
  browserThat(true);
  expect(new SocialSharing().canSharePictures).toBe(true);
  browserThat(false);
  expect(new SocialSharing().canSharePictures).toBe(false);
  await expect(new SocialSharing().share(undefined, 'verdalune', [PICTURE])).rejects.toThrow('cannot share');
});
