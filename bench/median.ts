export const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]!;

const WARM_UP = 30;
const ROUNDS = 25;

/** What it takes as a rule, once the browser has made the script quick. */
export async function usual(measure: () => Promise<number>) {
  const rounds = [];
  for (let round = 0; round < WARM_UP + ROUNDS; round++) rounds.push(await measure());
  return median(rounds.slice(WARM_UP));
}
