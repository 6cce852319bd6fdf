const MINUTE = 60_000;
const told = new Map<string, number>();

/** A line for the operator, who must not look for it among thousands: what befalls many players at once is told once a minute. */
export function tellTrouble({ message, stack = '' }: Error) {
  const now = Date.now();
  if (now < (told.get(message) ?? 0) + MINUTE) return;
  told.set(message, now);
  console.error('[Server] -', message, /server\/[\w/]+\.ts:\d+/.exec(stack)?.[0] ?? '');
}
