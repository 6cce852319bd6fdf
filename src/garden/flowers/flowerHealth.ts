export const HEALTHY = 100;
const SICK = 20;

export const isSick = (health: number) => health <= SICK;

/** Whatever is asked for, a flower is between withered and well. */
export const keepInRange = (health: number) => Math.min(HEALTHY, Math.max(0, health));

/** Green when all is well, red when it's high time. */
export function colourOf(health: number, most = HEALTHY): number {
  const share = (health / most) * 255;
  const [red, green] = [255 - share, 1.5 * share].map(value => Math.trunc(Math.min(255, Math.max(0, value))));
  return (red! << 16) | (green! << 8);
}
