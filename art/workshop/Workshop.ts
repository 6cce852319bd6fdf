import { mkdirSync, writeFileSync } from 'node:fs';
import { type Job, type Problem, reasonOf } from './Job';
import { listsFor } from './lists';
import { planFor } from './plan';
import { Sources } from './Sources';
import { fingerprint, forgetAllBut, isFresh, remember } from './stamps';
import { Workers } from './Workers';

/** Builds the game's files from `art/` into `assets/`: only what changed, and first what somebody waits for. */
export class Workshop {
  private readonly workers: Workers;
  private readonly inWork = new Map<string, Promise<void>>();
  private sources = new Sources();
  private jobs: Job[] = [];

  /** @param onMade hears of all files as they are made */
  constructor(
    workers: number,
    private readonly onMade?: (files: string[]) => void,
  ) {
    this.workers = new Workers(workers);
  }

  /** Looks at the sources as they are now, writes the lists, and tells what is wrong as a whole. */
  async survey(): Promise<Problem[]> {
    this.sources = new Sources();
    const { jobs, problems, whole } = await planFor(this.sources);
    const { lists, problems: doubles } = listsFor(jobs);
    this.jobs = jobs;
    if (whole) forgetAllBut(jobs);
    mkdirSync('assets', { recursive: true });
    for (const [name, list] of Object.entries(lists)) {
      writeFileSync(`assets/${name}.json`, JSON.stringify(list, null, 1));
    }
    return [...problems, ...doubles];
  }

  /** Makes what changed, of all jobs or of some. Each problem is told at once, and costs only its own files. */
  async build(wanted: (job: Job) => boolean, tell: (problem: Problem) => void): Promise<void> {
    const stale = this.jobs.filter(job => wanted(job) && !isFresh(job, fingerprint(job, this.sources)));
    await Promise.all(
      stale.map(job => this.make(job).catch(error => tell({ source: job.source, reason: reasonOf(error) }))),
    );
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

  close(): void {
    this.workers.close();
  }

  private async makeNext(job: Job): Promise<void> {
    if (isFresh(job, fingerprint(job, this.sources))) return;
    const done = this.make(job);
    this.workers.hurry(job);
    await done;
  }

  /** Starts a job, or joins the one that is already at it. */
  private make(job: Job): Promise<void> {
    const name = `${job.gives[0]} ${fingerprint(job, this.sources)}`;
    const done = this.inWork.get(name) ?? this.workUp(job).finally(() => this.inWork.delete(name));
    this.inWork.set(name, done);
    return done;
  }

  private async workUp(job: Job): Promise<void> {
    let print = '';
    const isNeeded = () => {
      print = fingerprint(job, this.sources); // when its turn comes, the sources may be others
      return !isFresh(job, print);
    };
    const files = await this.workers.make(job, isNeeded);
    if (!files) return;
    remember(job, { fingerprint: print, files });
    this.onMade?.(files);
  }
}
