import type { Game } from '../../Game';

/** Numbers of what is to be fetched. */
export interface DownloadQueues {
  chapterVersionsQueue: number[];
  packVersionsQueue: number[];
  collectionVersionsQueue: number[];
}

type Choose = (number: number, kind: keyof DownloadQueues) => boolean;

const KINDS = ['chapterVersionsQueue', 'packVersionsQueue', 'collectionVersionsQueue'] as const;
export const unique = (numbers: number[]) => [...new Set(numbers)];

export const noQueues = (): DownloadQueues => ({
  chapterVersionsQueue: [],
  packVersionsQueue: [],
  collectionVersionsQueue: [],
});

export const countQueued = (queues: DownloadQueues) => KINDS.reduce((sum, kind) => sum + queues[kind].length, 0);

function filterQueued(queues: DownloadQueues, isWanted: Choose): DownloadQueues {
  const rest = noQueues();
  for (const kind of KINDS) rest[kind] = queues[kind].filter(number => isWanted(number, kind));
  return rest;
}

export const withoutQueued = (queues: DownloadQueues, others: DownloadQueues) =>
  filterQueued(queues, (number, kind) => !others[kind].includes(number));

/** What the game itself knows to be needed soon, without asking the server. A desktop fetches nothing. */
export function findMissing(game: Game): DownloadQueues {
  const { chapterManager, dailyChallengeManager, flowerPackManager, collection, deviceType } = game;
  if (deviceType.isDesktop()) return noQueues();
  const chapters = unique([...chapterManager.getChaptersQueue(), ...dailyChallengeManager.getQueue()]);
  return withoutFailed(game, {
    chapterVersionsQueue: chapters.filter(chapter => chapterManager.isOffered(chapter)),
    packVersionsQueue: flowerPackManager.getPacksQueue(),
    collectionVersionsQueue: collection.registry.getSegmentIdsForDownload(),
  });
}

/** What has failed to come would fail again on every way. Only the story's own chapter is always worth a try. */
export function withoutFailed({ chapterManager, failedDownloads }: Game, queues: DownloadQueues): DownloadQueues {
  const { currentChapter: chapter } = chapterManager;
  const needed = chapterManager.isChapterOnDevice(chapter) ? undefined : chapter;
  return filterQueued(
    queues,
    (number, kind) => !failedDownloads[kind].includes(number) || (kind === 'chapterVersionsQueue' && number === needed),
  );
}

/** Until the next start only a press that needs it asks for it again. */
export function noteFailed({ failedDownloads }: Game, queues: DownloadQueues) {
  for (const kind of KINDS) failedDownloads[kind] = unique([...failedDownloads[kind], ...queues[kind]]);
}
