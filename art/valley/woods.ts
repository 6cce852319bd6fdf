import type { Point } from '../scenes/space';
import { randomFrom } from '../workshop/style';

/** Points of the picture, told as "x y, x y". */
export const points = (told: string): Point[] => told.split(', ').map(point => point.split(' ').map(Number) as Point);

/** Height of a soft line through the given points. */
export function along(line: Point[], x: number): number {
  const i = Math.max(
    1,
    line.findIndex(([next]) => next >= x),
  );
  const [[x1, y1], [x2, y2]] = [line[i - 1]!, line[i]!];
  const t = Math.min(1, Math.max(0, (x - x1) / (x2 - x1)));
  return y1 + (y2 - y1) * t * t * (3 - 2 * t);
}

/** Ground below a soft line. */
export function ground(line: Point[], bottom: number): string {
  const curves = line.slice(1).map(([x2, y2], i) => {
    const [x1, y1] = line[i]!;
    const middle = (x1 + x2) / 2;
    return `C${middle} ${y1} ${middle} ${y2} ${x2} ${y2}`;
  });
  return `M${line[0]!.join(' ')}${curves.join('')}V${bottom}H${line[0]![0]}Z`;
}

/** Woods seen from afar: round crowns and firs along a line, all in one colour. */
export function woods(line: Point[], fill: string, size: number, seed = 3): string {
  const random = randomFrom(seed);
  const crowns: string[] = [];
  for (let x = line[0]![0]; x < line.at(-1)![0]; x += size * (0.8 + random() * 0.7)) {
    const y = along(line, x);
    const [wide, high] = [size * (0.7 + random() * 0.5), size * (1 + random() * 1.3)];
    if (random() < 0.45)
      crowns.push(
        `M${x - wide * 0.7} ${y + 8}Q${x - wide * 0.2} ${y - high} ${x} ${y - high * 1.5}Q${x + wide * 0.2} ${y - high} ${x + wide * 0.7} ${y + 8}Z`,
      );
    else
      crowns.push(
        `M${x - wide} ${y + 8}C${x - wide * 1.2} ${y - high} ${x + wide * 1.2} ${y - high} ${x + wide} ${y + 8}Z`,
      );
  }
  return `<path fill="${fill}" d="${ground(line, 1300)}"/><path fill="${fill}" d="${crowns.join('').replace(/\.(\d)\d+/g, '.$1')}"/>`;
}
