// @ts-nocheck
import { art, beam, board, bricks, floor, near, on, pane, planks, prop, rack, table, vine, W } from '../rooms';
export default {
  name: 'Old greenhouse',
  light: 'morning',
  layers: [
    art(planks(0, 640, 'sage', 82)),
    art(bricks(640, 220)),
    art(floor(850, 'tiles', 'clay')),
    art(pane(580, 100, 880, 480, { cols: 4, rows: 2, t: 22 })),
    art(
      vine(
        [
          [556, 700],
          [548, 420],
          [562, 200],
          [600, 78],
          [820, 70],
        ],
        'leaf',
        0.8,
        4,
      ),
      vine(
        [
          [1490, 640],
          [1498, 360],
          [1484, 160],
          [1400, 74],
          [1230, 70],
        ],
        'pine',
        0.8,
        5,
      ),
    ),
    rack(40, 236, 470, 900, 4, { tags: ['garden'] }),
    board(600, 600, 840, { mat: 'cream', tags: ['garden', 'kitchen'], h: 190, fill: 0.85 }),
    rack(1546, 330, 460, 905, 3, { tags: ['garden', 'home'], mat: 'teal' }),
    beam(16, 'oak', { tags: ['garden'], fill: 0.72 }),
    prop('spade', 1510, 905, { rot: 6, on2: 'lean' }),
    prop('lemon-tree', 520, 940, { s: 1.08, a: 'clay' }),
    table(610, 700, 880, 985, { tags: ['garden', 'kitchen'], shelf: 935, fill: 0.95 }),
    prop('monstera', 1580, 1010, { a: 'cream' }),
    on('floor', 20, 980, 600, { y2: 1030, h: 210, rows: 2, fill: 0.8, tags: ['garden'] }),
    on('floor', 1480, 1000, 540, { y2: 1050, h: 210, rows: 2, fill: 0.8, tags: ['garden'] }),
    prop('wheelbarrow', 330, 1120, { a: 'coral' }),
    on('floor', 560, 1070, 1400, { y2: 1120, h: 170, rows: 2, fill: 0.7, tags: ['garden'], scale: 1.05 }),
    near('leaf', 'blossom-rose'),
  ],
};
