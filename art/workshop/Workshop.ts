import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { pack, shareMissing, unpack } from './archive';
import { type Job, type Problem, pieceOf, reasonOf, waitsForServer } from './Job';
import { listsFor } from './lists';
import { isLongSound } from './orderOfPlay';
import { planFor } from './plan';
import { Sources } from './Sources';
import { fingerprint, forgetAllBut, isFresh, remember } from './stamps';
import type { Workers } from './Workers';

/** What the last release's server was told. It stays true until somebody begins to draw what servers hand out. */
const FORMER_LIST = 'content/whole.json';

/** Builds the game's files from `art/` into `assets/`: only what changed, and first what somebody waits for. */
export class Workshop {
  private readonly inWork = new Map<string, Promise<void>>();
  private sources = new Sources();
  private jobs: Job[] = [];

  /**
   * @param workers make what nobody waits for
   * @param quick make the rest
   * @param onMade hears of all files as they are made
   */
  constructor(
    private readonly workers: Workers,
    private readonly quick: Workers,
    private readonly onMade?: (files: string[]) => void,
  ) {}

  /** Looks at the sources as they are now, writes the lists, and tells what is wrong as a whole. */
  async survey(): Promise<Problem[]> {
    this.sources = new Sources();
    const { jobs, problems, whole } = await planFor(this.sources);
    const { lists, problems: doubles } = listsFor(jobs);
    this.jobs = jobs;
    unpack();
    if (whole) {
      this.listPieces(); // before any of their files goes
      forgetAllBut(jobs);
    }
    mkdirSync('assets', { recursive: true });
    for (const [name, list] of Object.entries(lists)) {
      writeFileSync(`assets/${name}.json`, JSON.stringify(list, null, 1));
    }
    return [...problems, ...doubles];
  }

  /** Makes what changed, of all jobs or of some. Each problem is told at once, and costs only its own files. */
  async build(wanted: (job: Job) => boolean, tell: (problem: Problem) => void): Promise<void> {
    const jobs = this.jobs.filter(wanted);
    if (jobs.some(waitsForServer)) rmSync(FORMER_LIST, { force: true });
    const stale = jobs.filter(job => !isFresh(job, fingerprint(job, this.sources)));
    await Promise.all(
      stale.map(job => this.make(job).catch(error => tell({ source: job.source, reason: reasonOf(error) }))),
    );
  }

  /** Makes what a server hands out: one thing after the other, with two hands, until the sources change. */
  async stock(tell: (problem: Problem) => void): Promise<void> {
    const { jobs } = this;
    const left = jobs.filter(waitsForServer);
    const work = async () => {
      for (let next = left.shift(); next && this.jobs === jobs; next = left.shift()) {
        await this.build(job => job === next, tell);
      }
    };
    await Promise.all([work(), work()]);
  }

  /** Makes sure that a file is there as its source wants it. */
  async need(file: string): Promise<void> {
    const job = this.jobs.find(({ gives }) =>
      gives.some(place => (place.endsWith('/') ? file.startsWith(place) : file === place)),
    );
    if (job) await this.makeNext(job);
  }

  /** Makes what comes of a source. */
  async renew(source: string): Promise<void> {
    await Promise.all(this.jobs.filter(job => job.from.includes(source)).map(job => this.makeNext(job)));
  }

  /** Packs what was made of some jobs: fresh clones begin with it. */
  pack(wanted: (job: Job) => boolean): void {
    pack(this.jobs.filter(wanted));
  }

  /** The share of some jobs that a fresh clone has to make by itself. */
  shareMissing(wanted: (job: Job) => boolean): number {
    return shareMissing(this.jobs.filter(wanted), this.sources);
  }

  close(): void {
    this.workers.close();
    this.quick.close();
  }

  private async makeNext(job: Job): Promise<void> {
    if (isFresh(job, fingerprint(job, this.sources))) return;
    const workers = isLongSound(job) ? this.workers : this.quick;
    const done = this.make(job, workers);
    workers.takeOver(job, this.workers);
    await done;
  }

  /** Starts a job, or joins the one that is already at it. */
  private make(job: Job, workers = this.workers): Promise<void> {
    const name = `${job.gives[0]} ${fingerprint(job, this.sources)}`;
    const done = this.inWork.get(name) ?? this.workUp(job, workers).finally(() => this.inWork.delete(name));
    this.inWork.set(name, done);
    return done;
  }

  private async workUp(job: Job, workers: Workers): Promise<void> {
    let print = '';
    const isNeeded = () => {
      print = fingerprint(job, this.sources); // when its turn comes, the sources may be others
      return !isFresh(job, print);
    };
    const files = await workers.make(job, isNeeded);
    if (!files) return;
    remember(job, { fingerprint: print, files });
    if (pieceOf(job)) this.listPieces();
    this.onMade?.(files);
  }

  /** Tells the server which chapters, flowers and cards there are, and whether they are whole: it packs no others. */
  private listPieces(): void {
    const sources = new Sources(); // an update may have come since the survey: what is made of both is no whole
    const pieces: Record<string, boolean> = {};
    for (const job of this.jobs) {
      const piece = pieceOf(job);
      if (piece) pieces[piece] = pieces[piece] !== false && isMade(job, sources);
    }
    mkdirSync('content', { recursive: true });
    writeFileSync(`content/pieces.json.${process.pid}`, JSON.stringify(pieces));
    renameSync(`content/pieces.json.${process.pid}`, 'content/pieces.json'); // the server may be reading it
  }
}

function isMade(job: Job, sources: Sources): boolean {
  try {
    return isFresh(job, fingerprint(job, sources));
  } catch {
    return false; // whoever builds it hears what is wrong with its sources
  }
}
