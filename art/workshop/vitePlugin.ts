import { type ChildProcess, fork } from 'node:child_process';
import { relative } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import type { Answer, Question } from './serve';

/**
 * Lets the game ask for any file of `assets/` before it is built: the workshop builds it at once. While a person
 * plays, it also builds the rest in the background, and a changed drawing shows in the running game.
 */
export function workshop(): Plugin {
  const inTest = Boolean(process.env.VITEST); // tests build only what they load
  let bench: Bench | undefined;
  return {
    name: 'workshop',
    apply: 'serve',
    config: () => ({ server: { watch: { ignored: ['**/assets/**'] } } }),
    configureServer(server) {
      const here = new Bench(server, inTest ? [] : ['--patient']);
      bench = here;
      server.middlewares.use(async (request, response, next) => {
        const file = readFileName(request.url);
        const reason = file && (await here.need(file));
        if (!reason) return next();
        response.statusCode = 500;
        response.end(reason);
      });
      if (inTest) return;
      server.httpServer?.once('listening', () => here.open());
      server.watcher.on('all', (_event, file) => here.changed(relative(server.config.root, file)));
    },
    closeBundle: () => bench?.close(),
    transformIndexHtml: () =>
      inTest ? [] : [{ tag: 'script', attrs: { type: 'module', src: '/art/workshop/renew.ts' }, injectTo: 'head' }],
  };
}

/** Nothing for an address that belongs to no file, which any page in this browser may have asked for. */
function readFileName(address = '') {
  const [, file = ''] = /^\/assets\/([^?]+)/.exec(address) ?? [];
  try {
    return decodeURIComponent(file);
  } catch {
    return '';
  }
}

/** The workshop's process as the dev server sees it: opened when there is something to do. */
class Bench {
  private process?: ChildProcess;
  private reopening?: NodeJS.Timeout;
  private readonly waiting = new Map<string, ((reason?: string) => void)[]>();

  constructor(
    private readonly server: ViteDevServer,
    private readonly options: string[],
  ) {}

  /** Waits until the file is there; gives the reason when it cannot be. */
  need(file: string): Promise<string | undefined> {
    return new Promise(resolve => {
      const others = this.waiting.get(file);
      this.waiting.set(file, [...(others ?? []), resolve]);
      if (!others) this.ask({ need: file });
    });
  }

  changed(file: string): void {
    if (!/^art[\\/]/.test(file) || file.endsWith('.test.ts') || !this.process) return;
    if (file.endsWith('.ts')) this.reopenSoon();
    else this.ask({ changed: file.replaceAll('\\', '/') });
  }

  open(): ChildProcess {
    if (this.process) return this.process;
    const child = fork('art/workshop/serve.ts', this.options, { execArgv: ['--import', 'tsx'] });
    child.on('message', (answer: Answer) => this.hear(answer));
    child.on('exit', () => child === this.process && this.lost());
    this.process = child;
    return child;
  }

  close(): void {
    clearTimeout(this.reopening);
    this.process?.kill();
    this.process = undefined;
  }

  private ask(question: Question): void {
    this.open().send(question);
  }

  private hear(answer: Answer): void {
    if ('ready' in answer) {
      this.settle(answer.ready, answer.reason);
      return;
    }
    const news = answer.made.filter(file => !this.waiting.has(file)); // who waits for a file gets it anyway
    if (news.length) this.server.environments.client.hot.send('assets:made', news);
  }

  private settle(file: string, reason?: string): void {
    const waiting = this.waiting.get(file) ?? [];
    this.waiting.delete(file);
    for (const resolve of waiting) resolve(reason);
  }

  /** The workshop's own code has changed: the next process has the new one. */
  private reopenSoon(): void {
    clearTimeout(this.reopening);
    this.reopening = setTimeout(() => {
      this.close();
      this.open();
      for (const file of this.waiting.keys()) this.ask({ need: file });
    }, 300);
  }

  private lost(): void {
    this.process = undefined;
    for (const file of this.waiting.keys()) this.settle(file, 'the workshop has ended, see the console');
  }
}
