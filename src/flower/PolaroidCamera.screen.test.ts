import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { play, tap, texture } from '../engine/stage';
import { popupStage, silenceLog, tapOn } from '../ui/popups/popupStage';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { Photograph } from './Photograph';
import { PolaroidCamera } from './PolaroidCamera';

test('a photo is shared once at a time, and after a refusal both buttons work again', async () => {
  silenceLog();
  const increment = vi.fn();
  let refuse = (_: Error) => {};
  const share = vi.fn((..._: unknown[]) => new Promise<void>((_resolve, reject) => (refuse = reject)));
  const { scene, game } = await popupStage({
    ...{ flowerPackManager: { currentFlowerData: { name: 'Iris' } }, tracker: { menu: { increment } } },
    socialsharing: { share, canSharePictures: true },
  });
  texture(SpritesheetKey.MAIN_MENU, 100, 100, ['marketing_photo']);
  texture(Photograph.KEY, 300, 720);
  const pressed = vi.fn();
  const valley = game.scene.add('valley', Phaser.Scene, true)!;
  valley.add.zone(100, 100, 80, 80).setInteractive().on('pointerdown', pressed);
  game.scene.sendToBack('valley');
  const camera = new PolaroidCamera(scene);
  const goOn = vi.fn();
  camera.onContinue(goOn);
  void camera.takePhoto();
  await play(1700);
  tap(100, 100);
  expect(pressed).not.toHaveBeenCalled(); // else the windmill behind the photo would open
  camera.createButtons();
  await play(600);
  for (let i = 0; i < 2; i++) tapOn(camera.shareButton);
  await vi.waitFor(() => expect(share).toHaveBeenCalled(), { timeout: 60_000 }); // the engine reads the picture back in its own time
  tapOn(camera.continueButton);
  expect([share.mock.calls.length, goOn.mock.calls.length, game.input.enabled]).toEqual([1, 0, false]);
  expect(share.mock.calls[0]![2]).toEqual([expect.stringMatching(/^data:image\/png;base64,.{100}/)]);
  refuse(new Error('cancelled'));
  await play(600);
  tapOn(camera.continueButton);
  expect([goOn.mock.calls.length, increment.mock.calls]).toEqual([1, [['sharedPhoto']]]);
  void camera.closePhotograph();
  await play(1700);
  expect([camera.photograph, scene.children.list.some(one => one instanceof Phaser.GameObjects.Image)]).toEqual([
    undefined,
    false,
  ]);
});
