import { type Material, materials, randomFrom } from '../workshop/style';
import { board, table } from './furniture';
import { type Art, type Elements, flat, type Surface, solid, surface } from './place';
import type { Space } from './space';

interface Row {
  /** Where the houses begin and end. */
  from: number;
  to: number;
  /** The line they stand on, and how high the walls are. */
  foot: number;
  height: number;
  seed?: number;
  /** Somebody is at home. */
  lit?: boolean;
}

const plaster: Material[] = ['cream', 'rose', 'sky', 'mustard', 'sage', 'clay'];
const tiled: Material[] = ['brick', 'dusk', 'clay', 'plum'];

/** A row of houses with shutters, flower boxes and pointed roofs. */
export function houses({ from, to, foot, height, seed = 1, lit = false }: Row): Art {
  const random = randomFrom(seed);
  const drawn: string[] = [];
  let k = seed;
  for (let x = from; x < to; k++) {
    const wide = height * (0.55 + random() * 0.3);
    const top = foot - height * (0.85 + random() * 0.35);
    const gable = height * (0.26 + random() * 0.16);
    const [wall, roof, shutter] = [plaster[k % 6]!, tiled[k % 4]!, materials[tiled[(k + 1) % 4]!][1]];
    const pane = lit ? '#FFD77A' : '#7FA9B8';
    const unit = height / 100;
    const windows = [0, 1, 2, 3].map(i => {
      const [left, high] = [x + wide * (0.17 + (i % 2) * 0.42), top + height * (i < 2 ? 0.14 : 0.52)];
      const [w, h] = [wide * 0.2, height * 0.22];
      const box =
        i > 1
          ? ''
          : `<path d="M${left - unit} ${high + h + unit * 2}h${w + unit * 2}v${unit * 4}h${-w - unit * 2}Z" fill="#9C6748"/><path d="M${left} ${high + h + unit * 2}q${w / 4} ${-unit * 8} ${w / 2} 0t${w / 2} 0Z" fill="#4F8F5C"/><circle cx="${left + w * 0.3}" cy="${high + h}" r="${unit * 1.8}" fill="#F47C62"/><circle cx="${left + w * 0.75}" cy="${high + h - unit}" r="${unit * 1.8}" fill="#F9A5B6"/>`;
      return `<rect x="${left}" y="${high}" width="${w}" height="${h}" fill="${pane}" stroke="#FFFCF0" stroke-width="${unit * 1.8}"/><path d="M${left + w / 2} ${high}v${h}M${left} ${high + h * 0.45}h${w}" stroke="#FFFCF0" stroke-width="${unit}"/><path d="M${left - w * 0.45} ${high}h${w * 0.35}v${h}h${-w * 0.35}ZM${left + w * 1.1} ${high}h${w * 0.35}v${h}h${-w * 0.35}Z" fill="${shutter}"/>${box}`;
    });
    drawn.push(
      `<path fill="url(#${wall})" stroke="${materials[wall][2]}" stroke-width="2" d="M${x} ${top}h${wide}V${foot}h${-wide}Z"/>`,
      `<path fill="url(#${roof})" stroke="${materials[roof][2]}" stroke-width="2" d="M${x - unit * 5} ${top + unit * 3}L${x + wide / 2} ${top - gable}L${x + wide + unit * 5} ${top + unit * 3}Z"/>`,
      `<circle cx="${x + wide / 2}" cy="${top - gable * 0.35}" r="${unit * 5}" fill="${pane}" stroke="#FFFCF0" stroke-width="${unit * 1.6}"/>`,
      ...windows,
    );
    x += wide - 2;
  }
  return flat(...drawn);
}

interface Stall extends Partial<Surface> {
  stripe?: Material;
  material?: Material;
  shelf?: boolean;
  /** How much of the view its dim inside hides, from 0 to 1. */
  dim?: number;
}

/** A market stall: counter, board behind it, striped awning with things hanging from it. */
export function stall(
  room: Space,
  [x, z]: [number, number],
  width: number,
  { stripe = 'coral', material = 'wood', shelf = true, dim = 0.5, ...goods }: Stall = {},
): Elements {
  const post = (at: number, deep: number, height = 800) => room.boxDrawing(at, 0, deep, [24, height, 0.02], material);
  const count = Math.round(width / 90);
  const step = (width + 80) / count;
  const awning = Array.from({ length: count }, (_, i) => {
    const left = x - 40 + i * step;
    const cloth = i % 2 ? 'cream' : stripe;
    const [[x1, y1], [x2], [x3, y3], [x4]] = [
      room.at(left, 690, z - 0.08),
      room.at(left + step, 690, z - 0.08),
      room.at(left + step, 860, z + 0.3),
      room.at(left, 860, z + 0.3),
    ];
    const hem = 46 / z;
    return `<path fill="url(#${cloth}-v)" stroke="${materials[cloth][2]}" stroke-width="1.5" d="M${x4} ${y3}H${x3}L${x2} ${y1}V${y1 + hem * 0.7}Q${(x1 + x2) / 2} ${y1 + hem * 1.7} ${x1} ${y1 + hem * 0.7}V${y1}Z"/>`;
  });
  const under = room.face([
    [x - 20, 690, z - 0.05],
    [x + width + 20, 690, z - 0.05],
    [x + width, 520, z + 0.2],
    [x, 520, z + 0.2],
  ]);
  const [left, low] = room.at(x, 660, z);
  return [
    flat(
      `<path fill="#3B2340" opacity="${dim}" d="${room.face([
        [x, 0, z + 0.28],
        [x + width, 0, z + 0.28],
        [x + width, 800, z + 0.28],
        [x, 800, z + 0.28],
      ])}"/>`,
    ),
    solid(post(x + 4, z + 0.26), post(x + width - 28, z + 0.26)),
    shelf ? board(room, [x + 30, 440, z + 0.18], [width - 60, 0.09], { room: 130, ...goods }) : [],
    table(room, [x, z], [width, 290, 0.2], { material, ...goods, room: 170, board: { ...goods } }),
    solid(post(x + 4, z, 710), post(x + width - 28, z, 710)),
    flat(`<path fill="#3B2340" opacity=".34" d="${under}" filter="url(#blur12)"/>`),
    solid(...awning),
    surface('hang', left + 40, low + 30, width / z - 80, {
      room: 170,
      fill: 0.3,
      scale: [room.scale(z), room.scale(z)],
      ...goods,
    }),
  ];
}

/** A line with little flags, or whatever is drawn at every step of it. */
export function garland([x1, y1]: [number, number], [x2, y2]: [number, number], sag: number, count = 11): Art {
  const colours: Material[] = ['coral', 'gold', 'teal', 'cream', 'violet'];
  const at = (t: number) => [x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t)] as const;
  const flags = Array.from({ length: count }, (_, i) => {
    const [[left, high], [right, low]] = [at((i + 0.15) / count), at((i + 0.85) / count)];
    return `<path fill="url(#${colours[i % 5]})" stroke="${materials[colours[i % 5]!][2]}" stroke-width="1.5" d="M${left} ${high}L${right} ${low}L${(left + right) / 2 - (low - high) * 0.6} ${(high + low) / 2 + 50}Z"/>`;
  });
  return solid(
    ...flags,
    `<path d="M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}" fill="none" stroke="#7A4238" stroke-width="5"/>`,
  );
}
