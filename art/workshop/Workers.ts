import { type ChildProcess, fork } from 'node:child_process';
import { existsSync, readdirSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Job } from './Job';
import { benches } from './stamps';
import type { Outcome } from './worker';

interface Task {
  job: Job;
  isNeeded(): boolean;
  finish(outcome: Outcome): void;
  leave(): void;
}

/** A build that was stopped leaves its benches behind. */
function clearOldBenches(): void {
  if (!existsSync(benches)) return;
  const anHourAgo = Date.now() - 3_600_000;
  for (const bench of readdirSync(benches).map(name => join(benches, name))) {
    const changed = statSync(bench, { throwIfNoEntry: false })?.mtimeMs ?? Date.now();
    if (changed < anHourAgo) rmSync(bench, { recursive: true, force: true });
  }
}

/** Hands of the workshop: processes that draw and sound, each started when it's first needed. */
export class Workers {
  private readonly waiting: Task[] = [];
  private readonly busy = new Map<ChildProcess, Task>();
  private readonly idle = new Set<ChildProcess>();

  /** @param arePatient they let everybody else go first; a process can't take that back */
  constructor(
    private readonly most: number,
    private readonly arePatient = false,
  ) {
    clearOldBenches();
  }

  /** Makes a job when its turn comes, if it's still needed then; gives the files written. */
  make(job: Job, isNeeded: () => boolean): Promise<string[] | undefined> {
    return new Promise((resolve, reject) => {
      const finish = (outcome: Outcome) =>
        'files' in outcome ? resolve(outcome.files) : reject(new Error(outcome.reason));
      const leave = () => resolve(undefined);
      this.waiting.push({ job, isNeeded, finish, leave });
      this.handOut();
    });
  }

  /** Takes over a job that others haven't begun yet: here it's next. */
  takeOver(job: Job, others: Workers): void {
    const place = others.waiting.findIndex(task => task.job.gives[0] === job.gives[0]);
    if (place < 0) return;
    this.waiting.unshift(...others.waiting.splice(place, 1));
    this.handOut();
  }

  close(): void {
    this.waiting.length = 0;
    for (const worker of [...this.idle, ...this.busy.keys()]) worker.kill();
  }

  private handOut(): void {
    while (this.waiting.length && (this.idle.size || this.busy.size < this.most)) {
      const task = this.waiting.shift()!;
      if (!task.isNeeded()) {
        task.leave();
        continue;
      }
      const [worker = this.hire()] = this.idle;
      this.idle.delete(worker);
      this.busy.set(worker, task);
      worker.send(task.job);
    }
  }

  private hire(): ChildProcess {
    const file = fileURLToPath(new URL('worker.ts', import.meta.url));
    const worker = fork(file, this.arePatient ? ['--patient'] : [], { execArgv: ['--import', 'tsx'] });
    worker.on('message', (outcome: Outcome) => {
      this.done(worker, outcome);
      this.idle.add(worker);
      this.handOut();
    });
    worker.on('exit', code => {
      this.done(worker, { reason: `the drawing process ended with ${code}` });
      this.idle.delete(worker);
      this.handOut();
    });
    return worker;
  }

  private done(worker: ChildProcess, outcome: Outcome): void {
    const task = this.busy.get(worker);
    this.busy.delete(worker);
    task?.finish(outcome);
  }
}
