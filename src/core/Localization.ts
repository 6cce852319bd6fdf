import { tablesFor } from './languages';
import type { PlayerData } from './save/PlayerData';
import { isRecord } from './save/StorageItem';

/** All texts of one language, by the part of the game that shows them. */
export type LanguageTable = typeof import('../../art/boot/json/localization/en.json');

/** What the choice of language needs of a scene. */
interface LanguageSource {
  game: { playerData: Pick<PlayerData, 'getGlobal' | 'save'> };
  cache: { json: { get(key: string): unknown } };
}

/** The game's texts in the player's language; what a translation lacks appears in English. */
export class Localization {
  readonly playerLanguage: string;
  readonly subLocalization: string | null;
  /** Language and region, such as "pt-br". */
  readonly fullLocale: string;
  private readonly data: LanguageTable;

  constructor({ game, cache }: LanguageSource) {
    const save = game.playerData.getGlobal();
    this.playerLanguage = save.localization;
    this.subLocalization = save.subLocalization;
    this.fullLocale = `${this.playerLanguage}-${this.subLocalization}`;

    const table = cache.json.get(this.fullLocale) ?? cache.json.get(this.playerLanguage);
    if (!table && !tablesFor(save).length) {
      save.localization = 'en';
      game.playerData.save();
    }
    this.data = overlay(cache.json.get('en') as LanguageTable, table);
  }

  get language(): LanguageTable {
    return this.data;
  }

  get notifications(): LanguageTable['notifications'] {
    return this.data.notifications;
  }

  get system(): LanguageTable['system'] {
    return this.data.system;
  }

  get gui(): LanguageTable['gui'] {
    return this.data.gui;
  }

  get levelScene(): LanguageTable['levelScene'] {
    return this.data.levelScene;
  }

  get settings(): LanguageTable['settings'] {
    return this.data.settings;
  }

  get mainMenu(): LanguageTable['mainMenu'] {
    return this.data.mainMenu;
  }

  get minigames(): LanguageTable['minigames'] {
    return this.data.minigames;
  }

  get garden(): LanguageTable['garden'] {
    return this.data.garden;
  }

  get hooks(): LanguageTable['hooks'] {
    return this.data.hooks;
  }

  get visualExplanations(): LanguageTable['visualExplanations'] {
    return this.data.visualExplanations;
  }

  get walkthroughs(): LanguageTable['walkthroughs'] {
    return this.data.walkthroughs;
  }
}

/** A copy of the base with every text that the translation has in its place. */
function overlay<Texts extends object>(base: Texts, translation: unknown): Texts {
  const translated = isRecord(translation) ? translation : {};
  const texts = Object.entries(base).map(([key, text]) => {
    if (isRecord(text)) return [key, overlay(text, translated[key])];
    return [key, typeof translated[key] === 'string' ? translated[key] : text];
  });
  return Object.fromEntries(texts) as Texts;
}
