import Phaser from 'phaser';

type Target = Phaser.GameObjects.GameObject & { x: number; y: number; scaleX: number; scaleY: number };

/** Breathes in and out once. */
export function pulse(target: Target, duration: number, factor: number): Promise<void> {
  const { scaleX, scaleY } = target;
  const larger = {
    scaleX: { value: factor * scaleX, ease: 'Back.easeIn' },
    scaleY: { value: factor * scaleY, ease: 'Back.easeInOut' },
  };
  return play(target, [
    { ...larger, duration },
    { scaleX, scaleY, duration: duration / 2 },
  ]);
}

export function moveIn(target: Target, y: number, duration: number): Promise<void> {
  return play(target, [{ y, alpha: 1, duration, ease: 'Back.easeOut' }]);
}

export function moveOut(target: Target, y: number, duration: number): Promise<void> {
  return play(target, [{ y, alpha: 0, duration, ease: 'Back.easeIn' }]);
}

/** Ends with the last tween, or when the target goes. */
function play(target: Target, tweens: object[]): Promise<void> {
  return new Promise(resolve => {
    if (!target.scene) {
      resolve();
      return;
    }
    const chain = target.scene.tweens.chain({ targets: target, tweens, onComplete: () => resolve() });
    target.once(Phaser.GameObjects.Events.DESTROY, () => {
      chain.stop();
      resolve();
    });
  });
}
