import type { CharacterConversation, GardenerTexts } from '../content/ContentTypes';
import { bindSigns } from '../core/bindSigns';
import type { Localization } from '../core/Localization';
import type { Game } from '../Game';
import { GardenManager } from './GardenManager';

type Texts = Record<keyof GardenerTexts, keyof GardenerTexts>;

/** The file's name for each text. */
const texts: Texts = {
  introduction: 'introduction',
  quantityIncreased: 'quantityIncreased',
  completelyPlanted: 'completelyPlanted',
  unplantFlower_variation1: 'unplantFlower_variation1',
  unplantFlower_variation2: 'unplantFlower_variation2',
  unplantFlower_variation3: 'unplantFlower_variation3',
};
const Conversations = { gardenGeneric: texts, homeGardenIdConversations: texts };
const CharacterConversationInterface = { name: '', key: '', homeGardenId: 0, conversations: Conversations };

interface GardenConversationsConfig {
  scene: { game: Pick<Game, 'playerData' | 'cache' | 'flowerPackManager' | 'localization'> };
  characterKey: string;
}

/** What the gardener of this garden says. In the garden where they live they say it more warmly. */
export class GardenConversations {
  static readonly Conversations = Conversations;
  static readonly CharacterConversationInterface = CharacterConversationInterface;

  readonly characterData?: CharacterConversation;
  private readonly localization: Localization;
  private readonly gardenId: number;

  constructor({ scene, characterKey }: GardenConversationsConfig) {
    if (!scene) throw new Error('You must provide scene for the character conversations');
    const { cache, localization } = scene.game;
    const all: CharacterConversation[] = cache.json.get('characterConversations') ?? [];
    this.localization = localization;
    this.gardenId = new GardenManager(scene).getSelectedGardenId();
    this.characterData = all.find(({ key }) => key === characterKey);
  }

  completelyPlanted(): string {
    return this.find(texts.completelyPlanted) || 'The garden is completely planted.';
  }

  /** The flower's name follows. */
  unplantFlower(): string {
    return this.localization.garden.unplantFlower_variation1;
  }

  private find(key: keyof GardenerTexts): string {
    const { characterData, gardenId } = this;
    const spoken = this.inPlayersLanguage();
    if (!spoken) return `MISSING CONVERSATION FOR CHARACTER ${characterData?.name ?? ''}, CHECK JSONS`;
    const atHome = characterData!.homeGardenId === gardenId && spoken.homeGardenIdConversations[key];
    return bindSigns(atHome || spoken.gardenGeneric[key]);
  }

  private inPlayersLanguage() {
    const { characterData, localization } = this;
    if (!characterData) return undefined;
    const { fullLocale, playerLanguage } = localization;
    const spoken = characterData.conversations[fullLocale] ?? characterData.conversations[playerLanguage];
    if (!spoken)
      console.warn(
        'you must provide localized conversations for characterConversations.json for garden specific conversations, localization missing:',
        playerLanguage,
      );
    return spoken ?? characterData.conversations.en;
  }
}
