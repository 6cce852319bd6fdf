import Phaser from 'phaser';

const { FILE_PROGRESS, PROGRESS } = Phaser.Loader.Events;
const PATIENCE = 15;

/**
 * A server may take a request and never answer. When nothing has come for 15 seconds, all that is still under way counts
 * as failed, so that nobody waits for ever. Gives back what ends the watch.
 */
export function endWhenStalled(loader: Phaser.Loader.LoaderPlugin): () => void {
  let seconds = 0;
  const onProgress = () => {
    seconds = 0;
  };
  const watch = setInterval(() => {
    seconds += 1; // a page that hangs itself counts no seconds
    if (seconds >= PATIENCE) giveUp(loader);
  }, 1000);
  loader.on(FILE_PROGRESS, onProgress).on(PROGRESS, onProgress);
  return () => {
    clearInterval(watch);
    loader.off(FILE_PROGRESS, onProgress).off(PROGRESS, onProgress);
  };
}

function giveUp(loader: Phaser.Loader.LoaderPlugin) {
  loader.list.clear();
  for (const file of [...loader.inflight]) {
    const request = file.xhrLoader;
    file.resetXHR();
    request?.abort();
    file.state = Phaser.Loader.FILE_ERRORED;
    loader.nextFile(file, false);
  }
}
