/** One piece of work: some sources, a module that knows how, and the files that come of it. */
export interface Job {
  /** What it is called in messages: a file or folder under `art/`. */
  source: string;
  /** The module whose function `make(order, assets)` writes the files into the folder `assets`. */
  module: string;
  order: object;
  /** The files that the result depends on, besides the module's own code. */
  from: string[];
  /** What it writes, as paths below `assets/`; one that ends in "/" stands for a whole folder. */
  gives: string[];
}

/** Every release holds all of `assets/`. What games fetch later has a folder of its own beside it. */
export const placeOf = (file: string) => (file.startsWith('content/') ? file : `assets/${file}`);

/** Handed out by a server, and drawn after all of the game's own files. */
export const waitsForServer = ({ gives: [file = ''] }: Job) => file.startsWith('content/');

/** The chapter, flower pack or set of cards that it belongs to, as a server hands it out. */
export const pieceOf = ({ gives: [file = ''] }: Job) => /^content\/(\w+\/\w+)\//.exec(file)?.[1];

/** What stands in the way of the game's files, and where. */
export interface Problem {
  source: string;
  reason: string;
}

export const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
