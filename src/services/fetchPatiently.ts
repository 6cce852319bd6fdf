/** So a proxy answers whoever asks too much at once, and a start has several questions. */
const TOO_MUCH = [429, 503];
/** Milliseconds. */
const PAUSES = [250, 500, 1000];

/** Like `fetch`, but whoever is asked to come back later does. */
export async function fetchPatiently(address: string, options: RequestInit): Promise<Response> {
  for (const pause of PAUSES) {
    const response = await fetch(address, options);
    if (!TOO_MUCH.includes(response.status)) return response;
    await new Promise(done => setTimeout(done, pause * (1 + Math.random()))); // who came together doesn't come together again
  }
  return fetch(address, options);
}
