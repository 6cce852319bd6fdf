import { ChapterConversationEmitter } from '../guidance/conversations/ChapterConversationEmitter';
import { ChapterEventConverter } from '../guidance/conversations/ChapterEventConverter';
import { ChapterEventSource } from '../guidance/conversations/ChapterEventSource';
import { ConversationEmitterConfig } from '../guidance/conversations/ConversationEmitterConfig';
import { TriggerName } from '../guidance/conversations/ConversationFile';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** Another try runs on the same scene, and nobody wants to hear it all again. */
const greeted = new WeakSet<HiddenObjectScene>();

/** Who opens a chapter or comes to its last level is greeted. Ends when play may begin, whatever went wrong. */
export async function holdConversation(scene: HiddenObjectScene): Promise<void> {
  const trigger = greeted.has(scene) ? undefined : triggerOf(scene);
  greeted.add(scene);
  const { game, gui, chapter } = scene;
  if (!trigger || !chapter) return;
  const source = new ChapterEventSource(game, chapter);
  const files = source.getConversationConfigurations();
  const messages = new ChapterEventConverter(source.getTriggerEvents(), files, game.localization).getQueue(trigger);
  if (!messages?.length) return;
  void gui.hideAllElements();
  await new ChapterConversationEmitter(new ConversationEmitterConfig(gui, messages)).start();
  void gui.showAllElements();
}

function triggerOf({ fromDaily, level, game }: HiddenObjectScene): TriggerName | undefined {
  if (fromDaily) return undefined;
  if (level === 1) return TriggerName.CHAPTER_START;
  return level === game.chapterManager.currentChapterLevels ? TriggerName.CHAPTER_END : undefined;
}
