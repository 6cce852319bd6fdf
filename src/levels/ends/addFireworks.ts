import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { EndScene } from './EndScene';

const BURSTS = ['confettiExplosion', 'flowerExplosion', 'sparkExplosion'] as const;

/** They go on until the screen is left. */
export function addFireworks(end: EndScene, maxDelay = 3000) {
  const { scene, background, centerX } = end;
  const sound = SoundEffects.fireworks(scene, { loop: true, volume: 0.3 });
  let next: Phaser.Time.TimerEvent;
  const schedule = () => {
    next = scene.time.delayedCall(Math.random() * maxDelay, () => {
      const burst = Phaser.Utils.Array.GetRandom([...BURSTS]);
      const sky = background ? end.getIndex(background) + 2 : 0; // behind words and buttons
      end.addAt(scene.add[burst](2 * centerX * Math.random(), 1080 * Math.random()), sky);
      schedule();
    });
  };
  schedule();
  end.once(Phaser.GameObjects.Events.DESTROY, () => {
    next.remove();
    sound?.destroy();
  });
}
