import { isAlive, type Living } from './isAlive';

/**
 * Hands on what comes of some work; never, when whoever waits for it is gone by then. The work itself goes on to its
 * end: what has to be put away whatever happens belongs there, or into the end of its owner, not behind the waiting.
 */
export const unlessGone = <Result>(one: Living | undefined, work: Result): Promise<Awaited<Result>> =>
  new Promise((resolve, reject) => {
    Promise.resolve(work).then(
      result => isAlive(one) && resolve(result),
      reason => isAlive(one) && reject(reason),
    );
  });
