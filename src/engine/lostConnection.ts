import Phaser from 'phaser';

type Loader = Phaser.Loader.LoaderPlugin;
type File = Phaser.Loader.File;

const { FILE_PROGRESS, PROGRESS } = Phaser.Loader.Events;
const { onError, onLoad } = Phaser.Loader.File.prototype;
const { start } = Phaser.Loader.LoaderPlugin.prototype;

/** So many times the engine asks for a file; after three seconds it gives up. */
const USUAL_RETRIES = 5;
/** Seconds without a sign of life. */
const SILENCE = 15;
/** A proxy answers so while the server behind it is away, or to whoever asks too much at once. */
const AWAY = [429, 502, 503, 504];
const watches = new WeakMap<Loader, () => void>();

/** For the loaders of a scene that the game can't do without: they wait for a connection that is lost until it's back. */
export const PATIENT = { maxRetries: Number.POSITIVE_INFINITY };

/** The engine's loader, bent for bad connections. */
Object.assign(Phaser.Loader.File.prototype, {
  onLoad(this: File, request: XMLHttpRequest, event: ProgressEvent) {
    if (AWAY.includes(request.status)) onError.call(this, request, event);
    else onLoad.call(this, request, event);
  },
  onError(this: File, request: XMLHttpRequest, event: ProgressEvent) {
    const { maxRetries } = this.loader;
    onError.call(this, request, event);
    if (maxRetries > USUAL_RETRIES) void chooseRetries(this);
  },
});

/** What can't be had although the server answers is nothing to wait for. */
async function chooseRetries(file: File) {
  const question = fetch('.', { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(5000) });
  const answer = await question.catch(() => undefined);
  const isThere = answer && !AWAY.includes(answer.status);
  file.retryAttempts = isThere ? Math.min(file.retryAttempts, USUAL_RETRIES) : PATIENT.maxRetries;
}

Object.assign(Phaser.Loader.LoaderPlugin.prototype, {
  start(this: Loader) {
    watches.get(this)?.();
    start.call(this);
    if (this.isLoading()) watches.set(this, watch(this));
  },
});

/** A server may also take a request and never answer. Gives back what ends the watch. */
function watch(loader: Loader): () => void {
  let seconds = 0;
  const onProgress = () => {
    seconds = 0;
  };
  const end = () => {
    clearInterval(clock);
    loader.off(FILE_PROGRESS, onProgress).off(PROGRESS, onProgress);
  };
  const clock = setInterval(() => {
    if (!loader.isLoading()) return end();
    seconds += 1; // a page that hangs itself counts no seconds
    if (seconds < SILENCE) return;
    seconds = 0;
    if (loader.maxRetries > USUAL_RETRIES) askAgain(loader);
    else giveUp(loader);
  }, 1000);
  loader.on(FILE_PROGRESS, onProgress).on(PROGRESS, onProgress);
  return end;
}

function askAgain({ inflight }: Loader) {
  for (const file of [...inflight]) {
    const { OPENED, LOADING } = XMLHttpRequest;
    const { readyState = 0 } = file.xhrLoader ?? {};
    if (readyState >= OPENED && readyState <= LOADING) cutOff(file); // the others are about to be asked for again
  }
}

function giveUp({ list, inflight }: Loader) {
  list.clear();
  for (const file of [...inflight]) {
    file.retryAttempts = 0;
    cutOff(file);
  }
}

function cutOff(file: File) {
  const request = file.xhrLoader!;
  request.onabort = null; // it would be the file's end
  request.abort();
  file.state = Phaser.Loader.FILE_ERRORED;
  file.onError(request, new ProgressEvent('timeout'));
}
