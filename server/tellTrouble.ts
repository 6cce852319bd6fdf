const MINUTE = 60_000;
const told = new Map<string, number>();

/** A line for the operator. What befalls many players at once is told once a minute, or it would hide all else. */
export function tellTrouble({ message, code, stack = '' }: Error & { code?: string }) {
  const cause = message || String(code); // of several addresses that don't answer only the code is told
  const now = Date.now();
  if (now < (told.get(cause) ?? 0) + MINUTE) return;
  told.set(cause, now);
  console.error('[Server] -', cause, /server\/[\w/]+\.ts:\d+/.exec(stack)?.[0] ?? '');
}
