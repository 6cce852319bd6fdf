import { bindSigns } from './bindSigns';
import { isRecord } from './isRecord';
import { tablesFor } from './languages';
import type { PlayerData } from './save/PlayerData';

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
  /** For what content and code bring along in English, such as the names of flowers. English needs none. */
  readonly words: Partial<Record<string, string>>;
  private data: LanguageTable;

  constructor(scene: LanguageSource) {
    const { game, cache } = scene;
    const save = game.playerData.getGlobal();
    this.playerLanguage = save.localization;
    this.subLocalization = save.subLocalization;
    this.fullLocale = `${this.playerLanguage}-${this.subLocalization}`;

    this.data = inEnglishWhereMissing(scene, this.playerLanguage);
    this.tryToSetFullLocalization(scene);
    const table = cache.json.get(this.fullLocale) ?? cache.json.get(this.playerLanguage);
    const words = isRecord(table) && isRecord(table.words) ? table.words : {};
    this.words = overlay(words as Record<string, string>, words);
    const isLoaded = [this.playerLanguage, this.fullLocale].some(code => cache.json.get(code));
    if (isLoaded || tablesFor(save).length) return; // a table that failed to load may come the next time
    save.localization = 'en';
    game.playerData.save();
  }

  /** The table of the region wins over that of the language. */
  tryToSetFullLocalization(scene: LanguageSource): void {
    if (scene.cache.json.get(this.fullLocale)) this.data = inEnglishWhereMissing(scene, this.fullLocale);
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

  get collections(): LanguageTable['collections'] {
    return this.data.collections;
  }

  get visualExplanations(): LanguageTable['visualExplanations'] {
    return this.data.visualExplanations;
  }

  get walkthroughs(): LanguageTable['walkthroughs'] {
    return this.data.walkthroughs;
  }
}

const inEnglishWhereMissing = ({ cache: { json } }: LanguageSource, code: string) =>
  overlay(json.get('en') as LanguageTable, json.get(code));

/** A copy of the base with every text that the translation has in its place. */
function overlay<Texts extends object>(base: Texts, translation: unknown): Texts {
  const translated = isRecord(translation) ? translation : {};
  const texts = Object.entries(base).map(([key, text]) => {
    if (isRecord(text)) return [key, overlay(text, translated[key])];
    return [key, typeof translated[key] === 'string' ? bindSigns(translated[key]) : text];
  });
  return Object.fromEntries(texts) as Texts;
}
