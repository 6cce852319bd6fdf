import type { GlobalSave } from '../../src/core/save/defaultSave';

export type Amounts = Record<string, number>;

/** What the save said once a change was written. */
export interface Entry {
  number: string;
  /** The entry of which it's the continuation, perhaps another device's; nothing where a game begins. */
  follows?: string;
  /** No page can end between the two. */
  isSameStep: boolean;
  owned: Amounts;
  /** Rewards that wait to be claimed. */
  promised: Amounts;
  /** How often each thing was done that pays. */
  done: Amounts;
  /** Whatever else a player would miss. */
  kept: Amounts;
  /** A number for each section of the save, which tells whether it has changed. */
  sections: Amounts;
}

/** The player has chosen between two gardens. */
export interface Answer {
  /** By the entries with which they stood there. */
  chosen?: string;
  other?: string;
  /** What the cards said, the chosen one's first. */
  cards: string[];
  /** Devices are joined or parted, and their player is always asked. */
  isAlwaysAsked: boolean;
}

/** Null: all is gone. The player has deleted it, or the phone has lost it. */
export type Note = Entry | Answer | null;

declare global {
  var noteInBooks: (note: Note) => void;
}

/**
 * Runs in the page before the game: notes beside the save whatever goes into it, so that no kill can part them. The save
 * carries the number of its entry along, to the server and to other devices: so every garden tells where it comes from.
 */
export function keepBooks() {
  const SAVE = 'qbun-thistlecove-player';
  const BOOKS = 'books';
  const NUMBER = 'last-entry';
  const { setItem: put, clear } = Storage.prototype;
  let isSameStep = false;

  globalThis.noteInBooks = note => {
    const notes: Note[] = JSON.parse(localStorage.getItem(BOOKS) ?? '[]');
    put.call(localStorage, BOOKS, JSON.stringify([...notes, note]));
  };

  Storage.prototype.setItem = function (name: string, text: string) {
    put.call(this, name, text);
    const global: (GlobalSave & { entry?: string }) | undefined = name === SAVE && JSON.parse(text).data?.global;
    if (!global?.resources) return;
    const { entry: follows, ...rest } = global;
    const number = Math.random().toString(36).slice(2, 12);
    globalThis.noteInBooks({ number, follows, isSameStep, ...describe(rest as GlobalSave) });
    put.call(this, NUMBER, number);
    Object.assign(globalThis.game?.playerData.getGlobal() ?? {}, { entry: number });
    if (!isSameStep) setTimeout(() => (isSameStep = false));
    isSameStep = true;
  };

  Storage.prototype.clear = function () {
    const notes = this.getItem(BOOKS) ?? '[]';
    clear.call(this);
    put.call(this, BOOKS, notes);
    globalThis.noteInBooks(null);
  };

  // The last number came only after the text in which it belongs.
  const text = localStorage.getItem(SAVE);
  const number = localStorage.getItem(NUMBER);
  if (text && number) {
    const save = JSON.parse(text);
    save.data.global.entry = number;
    put.call(localStorage, SAVE, JSON.stringify(save));
  }

  function describe(global: GlobalSave) {
    const promised: Amounts = {};
    for (const { type, value } of global.rewardsToClaim.flatMap(({ rewards }) => rewards))
      promised[type] = (promised[type] ?? 0) + value;
    const sections = Object.fromEntries(Object.entries(global).map(([name, value]) => [name, hash(value)]));
    const owned = { ...global.resources };
    return { owned, promised, done: countDone(global), kept: countKept(global), sections };
  }

  function countDone(global: GlobalSave): Amounts {
    const { minigames, wheel, pinataUnlockConfiguration, collection, global_level } = global;
    const isAtTheEnd = global.lastChapterAndLevelCompleted; // its last level counts only when more chapters come
    const objectives = [global.dailyObjectives, global.achievements].flatMap(({ objectives = [] }) => objectives);
    const sets = (collection.segments ?? []).flatMap(({ sections }) => sections);
    return {
      levels: global_level + (isAtTheEnd ? 1 : 0),
      spins: wheel.spins.start,
      pinatas: pinataUnlockConfiguration.openCount,
      'small games': minigames.match3.wins + minigames.memory.wins + minigames.crossword.wins,
      goals: objectives.filter(({ rewardCollected }) => rewardCollected).length,
      'sets of cards': sets.filter(({ rewardCollected }) => rewardCollected).length,
    };
  }

  function countKept({ gardenData, current_flower_pack, current_flower_id, collection }: GlobalSave): Amounts {
    const cards = (collection.segments ?? []).flatMap(({ sections }) => sections.flatMap(({ items }) => items));
    return {
      'planted flowers': gardenData.gardens.reduce((sum, { flowers }) => sum + flowers.length, 0),
      'grown flowers': 10 * current_flower_pack + current_flower_id,
      cards: cards.filter(({ collected }) => collected).length,
    };
  }

  function hash(value: unknown) {
    const text = JSON.stringify(value) ?? '';
    let number = text.length;
    for (let i = 0; i < text.length; i++) number = (number * 31 + text.charCodeAt(i)) | 0;
    return number;
  }
}
