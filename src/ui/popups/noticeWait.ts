import { PopUpLoading } from './PopUpLoading';

const PATIENCE = 700;

/** Hands on what comes of some work. Whoever has to wait for it sees that. */
export async function noticeWait<Result>(scene: Phaser.Scene, work: Promise<Result>): Promise<Result> {
  let notice: PopUpLoading | undefined;
  const timer = scene.time.delayedCall(PATIENCE, () => {
    notice = new PopUpLoading(scene, false);
  });
  try {
    return await work;
  } finally {
    timer.remove();
    notice?.destroy();
  }
}
