import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndScene } from './EndScene';
import { animateAlpha } from './motions';

const PLACE = { x: 1420, y: 980 };
const NOTE_TIME = 2000;

/** A short note in the corner; ends when it begins to fade. */
export async function showNotification(end: EndScene, text: string) {
  const { scene } = end;
  const note = scene.add.container(PLACE.x / end.hub.aspectRatioModifier, PLACE.y, [
    scene.add.image(0, 0, 'hook_dialog_box_small').setScale(1.45),
    scene.add.text(0, 0, text, TextStyles.POPUP.HOOK_NARROW).setOrigin(0.5),
  ]);
  end.add(note);
  void animateAlpha(note);
  await end.waitForMilliseconds(NOTE_TIME);
  void animateAlpha(note, false).then(() => note.destroy());
}
