import { ChapterEventSource } from '../guidance/conversations/ChapterEventSource';
import { ConversationDialogLayer } from '../guidance/conversations/ConversationDialogLayer';
import { TriggerName } from '../guidance/conversations/ConversationFile';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** Another try runs on the same scene, and nobody wants to hear it all again. */
const greeted = new WeakSet<HiddenObjectScene>();

/** Who opens a chapter or comes to its last level is greeted. Ends when play may begin, whatever went wrong. */
export async function holdConversation(scene: HiddenObjectScene): Promise<void> {
  const trigger = greeted.has(scene) ? undefined : triggerOf(scene);
  greeted.add(scene);
  const { game, gui, chapter } = scene;
  const messages = trigger && chapter ? new ChapterEventSource(game, chapter).getQueue(trigger) : [];
  if (!messages.length) return;
  void gui.hideAllElements();
  let layer: ConversationDialogLayer | undefined;
  try {
    layer = new ConversationDialogLayer(gui);
    await layer.play(messages);
  } catch (error) {
    console.error('[Hidden Object Scene] -', 'a conversation broke off:', error);
    layer?.destroy();
  }
  void gui.showAllElements();
}

function triggerOf({ fromDaily, level, game }: HiddenObjectScene): TriggerName | undefined {
  if (fromDaily) return undefined;
  if (level === 1) return TriggerName.CHAPTER_START;
  return level === game.chapterManager.currentChapterLevels ? TriggerName.CHAPTER_END : undefined;
}
