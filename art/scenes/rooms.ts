// Builders for places. Each returns layers: { art: svg text } or { on: surface to fill }. Order = back to front.
// @ts-nocheck
import { materials as PAL, randomFrom as rng } from '../workshop/style';
export const W = 2048,
  H = 1152;
const u = m => `url(#${m})`;
export const art = (...s) => ({ art: s.join('') });
// ---- surfaces: x..x+w is the span, y back edge, y2 front edge of the standing area, h free height above ----
export const on = (kind, x, y, w, o = {}) => ({
  on: kind,
  x,
  y,
  w,
  y2: o.y2 ?? y,
  h: 200,
  rows: 1,
  fill: 1,
  scale: 1,
  ...o,
});
// a prop placed by hand (the big ones that make the place)
export const prop = (id, x, y, o = {}) => ({ prop: id, x, y, ...o });
// vine along a line of points; leaves out of focus in the near corners
export function vine(pts, tone = 'leaf', size = 0.8, seed = 2) {
  const r = rng(seed);
  let s = `<path d="M${pts.map(p => p.join(' ')).join('L')}" fill="none" stroke="${PAL[tone][2]}" stroke-width="6" stroke-linejoin="round"/>`;
  for (let i = 0; i + 1 < pts.length; i++) {
    const [a, b] = [pts[i], pts[i + 1]],
      n = Math.hypot(b[0] - a[0], b[1] - a[1]) / 17 / size;
    for (let k = 0; k < n; k++) {
      const t = k / n;
      s += `<path d="M0-4C-6 3-20 0-19-13C-18-24-6-28 0-38C6-28 18-24 19-13C20 0 6 3 0-4Z" fill="${PAL[tone][(r() * 3) | 0]}" stroke="${PAL[tone][2]}" transform="translate(${(a[0] + (b[0] - a[0]) * t) | 0} ${(a[1] + (b[1] - a[1]) * t) | 0}) rotate(${(r() * 360) | 0}) scale(${(size * (0.7 + r() * 0.5)).toFixed(2)})"/>`;
    }
  }
  return `<g filter="url(#room)">${s}</g>`;
}
export const near = (tone = 'leaf', bloom = 'blossom-rose') => {
  // leaves and blossoms out of focus in the near corners
  const c = (x, f) =>
    `<g transform="translate(${x} ${H + 14}) scale(${f}1.5 1.4)"><use href="#crown-${tone}"/>${[
      [-70, -60],
      [-24, -84],
      [30, -74],
      [70, -38],
      [4, -40],
    ]
      .map(([a, b]) => `<use href="#${bloom}" transform="translate(${a} ${b}) scale(1.2)"/>`)
      .join('')}</g>`;
  return art(`<g filter="url(#near)">${c(24, '')}${c(W - 16, '-')}</g>`);
};
// ---- walls and floors ----
export const rect = (x, y, w, h, f, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${f}" ${more}/>`;
export function bricks(y, h, mat = 'brick', x = 0, w = W) {
  const [l, b, d] = PAL[mat],
    r = rng(7);
  let s = rect(x - 40, y, w + 80, h, '#E8CDB4');
  for (let j = 0, yy = y; yy < y + h; yy += 34, j++)
    for (let xx = x - 88 - (j % 2) * 44; xx < x + w + 44; xx += 88) {
      const k = r();
      s += `<rect x="${xx + 2}" y="${yy + 2}" width="84" height="30" rx="5" fill="${k < 0.2 ? l : k < 0.75 ? b : d}" opacity="${0.75 + r() * 0.25}"/>`;
    }
  return s;
}
export function planks(y, h, mat = 'teal', step = 74, x = 0, w = W) {
  const d = PAL[mat][2];
  let s = rect(x - 40, y - 40, w + 80, h + 40, u(mat));
  for (let xx = x + step; xx < x + w; xx += step)
    s += `<path d="M${xx} ${y}V${y + h}" stroke="${d}" stroke-width="5" opacity=".55"/><path d="M${xx + 5} ${y}V${y + h}" stroke="#fff" stroke-width="3" opacity=".22"/>`;
  return s;
}
export function paper(y, h, base, motif, step = 120) {
  let s = rect(0, y, W, h, base),
    j = 0;
  for (let yy = y + 40; yy < y + h; yy += step * 0.6, j++)
    for (let xx = ((j % 2) * step) / 2; xx < W + step; xx += step)
      s += `<use href="#${motif}" transform="translate(${xx} ${yy}) scale(.7)" opacity=".33"/>`;
  return s;
}
export function floor(y, kind = 'tiles', mat = 'clay') {
  if (kind === 'grass') {
    const r = rng(4);
    let s = rect(-40, y, W + 80, H - y + 40, u('leaf'));
    for (let i = 0; i < 260; i++) {
      const yy = y + (i / 260) ** 1.3 * (H - y);
      s += `<path d="M0 0Q-4-14-12-20Q-2-16 2 0Q6-14 14-18Q8-8 6 0Z" fill="${PAL.leaf[i % 3 ? 2 : 0]}" opacity=".6" transform="translate(${(r() * W) | 0} ${yy | 0}) scale(${(0.7 + (yy - y) / 260).toFixed(2)})"/>`;
    }
    return s;
  }
  const [l, b, d] = PAL[mat],
    r = rng(3),
    vx = 1024,
    vy = y - 620,
    X = (x, yy) => vx + ((x - vx) * (yy - vy)) / (H - vy);
  let s = rect(-40, y, W + 80, H - y + 40, b);
  const n = { boards: 1, tiles: 5, cobble: 9 }[kind],
    rows = Array.from({ length: n + 1 }, (_, i) => y + (i / n) ** 1.35 * (H - y)),
    step = { boards: 150, tiles: 210, cobble: 120 }[kind];
  for (let j = 0; j + 1 < rows.length; j++)
    for (let x = -1800 - (kind === 'cobble' ? (j % 2) * 60 : 0); x < W + 1800; x += step) {
      const k = r(),
        p = (xx, yy) => `${X(xx, yy).toFixed(0)} ${yy.toFixed(0)}`;
      s += `<path d="M${p(x + 4, rows[j] + 1.5)}L${p(x + step - 4, rows[j] + 1.5)}L${p(x + step - 4, rows[j + 1] - 1.5)}L${p(x + 4, rows[j + 1] - 1.5)}Z" fill="${k < 0.3 ? l : k < 0.72 ? b : d}" opacity="${0.35 + r() * 0.4}" stroke="${d}" stroke-width="3" stroke-linejoin="round"/>`;
    }
  return `${s}<path d="M0 ${y}H${W}V${y + 70}H0Z" fill="#51335C" opacity=".28" filter="url(#blur12)"/>`;
}
// ---- what is seen through windows and behind gardens ----
export function view(kind, x, y, w, h) {
  const day = kind !== 'night',
    dusk = kind === 'dusk',
    hill = (dy, a, c) =>
      `<path d="M${x} ${y + h * dy}C${x + w * 0.2} ${y + h * (dy - a)} ${x + w * 0.35} ${y + h * (dy - a)} ${x + w * 0.5} ${y + h * dy}S${x + w * 0.8} ${y + h * (dy - a * 0.8)} ${x + w} ${y + h * (dy - a * 0.2)}V${y + h}H${x}Z" fill="${c}"/>`;
  const r = rng(w),
    c = dusk
      ? ['#93B4F4', '#FFD6B8', '#D9B4C0', '#B79CA8', '#98988E']
      : day
        ? ['#A9DFEC', '#FBF3D4', '#9CCFBE', '#86BE84', '#68A65E']
        : ['#27346B', '#7A6BA8', '#3F5788', '#33507A', '#28436A'];
  let s =
    `<linearGradient id="sky${x}" x2="0" y2="1"><stop stop-color="${c[0]}"/>${dusk ? '<stop offset=".3" stop-color="#F6C0D4"/>' : ''}<stop offset=".7" stop-color="${c[1]}"/></linearGradient>` +
    rect(x, y, w, h, `url(#sky${x})`);
  s += day
    ? `<g fill="#fff" opacity=".8" filter="url(#blur4)"><ellipse cx="${x + w * 0.25}" cy="${y + h * 0.22}" rx="${w * 0.08}" ry="14"/><ellipse cx="${x + w * 0.3}" cy="${y + h * 0.18}" rx="${w * 0.05}" ry="18"/><ellipse cx="${x + w * 0.7}" cy="${y + h * 0.3}" rx="${w * 0.07}" ry="12"/></g>`
    : `<circle cx="${x + w * 0.68}" cy="${y + h * 0.26}" r="${h * 0.1}" fill="#FFF6D0"/>` +
      Array.from(
        { length: 24 },
        () => `<circle cx="${x + r() * w}" cy="${y + r() * h * 0.5}" r="${1.5 + r() * 2}" fill="#FFF6D0"/>`,
      ).join('');
  s += hill(0.62, 0.14, c[2]) + hill(0.75, 0.1, c[3]) + hill(0.88, 0.1, c[4]);
  for (let i = 0; i < w / 90; i++) {
    const xx = x + r() * w,
      yy = y + h * (0.74 + r() * 0.16),
      q = 16 + r() * 24;
    s += `<ellipse cx="${xx}" cy="${yy}" rx="${q}" ry="${q * 1.1}" fill="${day ? ['#6FAE62', '#8CC070', '#5C9C66'][i % 3] : '#223860'}"/>`;
  }
  return w >= W
    ? s
    : `<svg x="${x}" y="${y}" width="${w}" height="${h}" viewBox="${x} ${y} ${w} ${h}"><g filter="url(#soft)">${s}</g></svg>`;
}
export function pane(x, y, w, h, { cols = 2, rows = 2, mat = 'cream', sees = 'day', t = 16 } = {}) {
  let f = '';
  for (let i = 1; i < cols; i++) f += `M${x + (w * i) / cols - t / 3} ${y}h${t / 1.5}v${h}h${-t / 1.5}Z`;
  for (let j = 1; j < rows; j++) f += `M${x} ${y + (h * j) / rows - t / 3}h${w}v${t / 1.5}h${-w}Z`;
  return (
    view(sees, x, y, w, h) +
    `<path d="M${x + w * 0.1} ${y + h}L${x + w * 0.45} ${y}H${x + w * 0.6}L${x + w * 0.25} ${y + h}ZM${x + w * 0.34} ${y + h}L${x + w * 0.69} ${y}H${x + w * 0.73}L${x + w * 0.38} ${y + h}Z" fill="#fff" opacity="${sees === 'night' ? 0.06 : 0.2}"/>` +
    `<g filter="url(#room)"><path fill="${u(mat)}" d="${f}"/></g><g filter="url(#room)"><path fill="${u(mat)}" fill-rule="evenodd" d="M${x - t} ${y - t}h${w + 2 * t}v${h + 2 * t}h${-w - 2 * t}ZM${x} ${y}v${h}h${w}v${-h}Z"/></g>`
  );
}
// a street of houses; base = the line they stand on
export function houses(base, seed = 1, { lit = 0, x = -40, w = W + 80 } = {}) {
  const r = rng(seed),
    C = ['cream', 'rose', 'sky', 'mustard', 'sage', 'clay'],
    R = ['brick', 'dusk', 'clay', 'plum'];
  let s = '',
    k = seed;
  for (let xx = x; xx < x + w; ) {
    const hw = 230 + r() * 120,
      h = 330 + r() * 150,
      t = base - h,
      c = C[k++ % 6],
      roof = R[k % 4],
      g = 90 + r() * 60,
      cx = xx + hw / 2;
    let q = '';
    for (let f = 0; f < 2; f++)
      for (let i = 0; i < 2; i++) {
        const wx = xx + hw * (0.16 + i * 0.44),
          wy = t + 50 + f * 140;
        q +=
          `<rect x="${wx}" y="${wy}" width="56" height="80" rx="4" fill="${lit ? '#FFD77A' : '#7FA9B8'}" stroke="#FFFCF0" stroke-width="8"/><path d="M${wx + 28} ${wy}v80M${wx} ${wy + 36}h56" stroke="#FFFCF0" stroke-width="5"/><g fill="${u(R[(k + 1) % 4])}"><rect x="${wx - 26}" y="${wy - 4}" width="20" height="88" rx="3"/><rect x="${wx + 62}" y="${wy - 4}" width="20" height="88" rx="3"/></g>` +
          (f
            ? ''
            : `<use href="#herb-leaf" transform="translate(${wx + 28} ${wy + 90}) scale(1.1 .5)"/><circle cx="${wx + 8}" cy="${wy + 84}" r="7" fill="#F47C62"/><circle cx="${wx + 30}" cy="${wy + 80}" r="7" fill="#F9A5B6"/><circle cx="${wx + 50}" cy="${wy + 85}" r="7" fill="#F47C62"/>`);
      }
    s += `<g filter="url(#room)"><rect x="${xx}" y="${t}" width="${hw}" height="${h + 20}" fill="${u(c)}"/></g><g filter="url(#room)"><path fill="${u(roof)}" d="M${xx - 16} ${t + 14}L${cx} ${t - g}L${xx + hw + 16} ${t + 14}Z"/></g><circle cx="${cx}" cy="${t - g * 0.32}" r="15" fill="${lit ? '#FFD77A' : '#7FA9B8'}" stroke="#FFFCF0" stroke-width="6"/>${q}`;
    xx += hw - 2;
  }
  return s;
}
export function flags(x, y, w, sag = 60, n = 11) {
  const C = ['coral', 'gold', 'teal', 'cream', 'violet'],
    P = t => [x + w * t, y + 4 * sag * t * (1 - t)];
  let s = '';
  for (let i = 0; i < n; i++) {
    const [a, b] = P((i + 0.15) / n),
      [c, d] = P((i + 0.85) / n);
    s += `<path fill="${u(C[i % 5])}" d="M${a | 0} ${b | 0}L${c | 0} ${d | 0}L${((a + c) / 2 - (d - b) * 0.6) | 0} ${((b + d) / 2 + 56) | 0}Z"/>`;
  }
  return `<g filter="url(#room)">${s}</g><path d="M${x} ${y}Q${x + w / 2} ${y + sag * 2} ${x + w} ${y}" fill="none" stroke="#7A4238" stroke-width="5"/>`;
}
// ---- furniture: art and its surfaces together ----
export function rack(x, y, w, base, n, { mat = 'wood', dark = 'oak', tags, back = 1, ...o } = {}) {
  const gap = (base - 26 - y) / n,
    L = [],
    legs = `M${x} ${y - 20}h24V${base}h-24ZM${x + w - 24} ${y - 20}h24V${base}h-24Z`;
  const bk = Array.from(
    { length: Math.ceil((w - 24) / 62) },
    (_, i) => `M${x + 12 + i * 62} ${y - 10}V${base - 10}`,
  ).join('');
  if (back)
    L.push(
      art(
        `<path d="M${x + 12} ${y - 10}h${w - 24}V${base - 10}h${24 - w}Z" fill="${PAL[dark][1]}"/><path d="M${x + 12} ${y - 10}h${w - 24}V${base - 10}h${24 - w}Z" fill="#3B2340" opacity=".35"/><path d="${bk}" stroke="#3B2340" stroke-width="5" opacity=".5"/>`,
      ),
    );
  for (let i = 1; i <= n; i++) {
    const yy = Math.round(y + gap * i);
    L.push(
      art(
        `<path d="M${x + 14} ${yy - 16}H${x + w - 14}L${x + w - 2} ${yy + 2}H${x + 2}Z" fill="${PAL[mat][0]}"/><g filter="url(#room)"><rect x="${x}" y="${yy}" width="${w}" height="22" rx="4" fill="${u(mat)}"/></g><path d="M${x + 14} ${yy + 24}h${w - 28}v26h${28 - w}Z" fill="#3B2340" opacity=".3" filter="url(#blur4)"/>`,
      ),
    );
    L.push(on('shelf', x + 26, yy - 9, w - 52, { y2: yy, h: gap - 34, tags, rows: 2, ...o }));
  }
  L.splice(1, 0, art(`<g filter="url(#room)"><path fill="${u(mat)}" d="${legs}"/></g>`));
  return L;
}
export function board(x, y, w, { mat = 'wood', tags, h = 170, ...o } = {}) {
  // a shelf on the wall
  return [
    art(
      `<path d="M${x + 10} ${y + 20}h${w}v34h${-w}Z" fill="#3B2340" opacity=".28" filter="url(#blur12)"/><g filter="url(#room)" fill="${u(mat)}"><path d="M${x + 40} ${y + 16}h16v20q0 24-16 34ZM${x + w - 56} ${y + 16}h16v54q-16-10-16-34Z"/></g><path d="M${x + 12} ${y - 14}H${x + w - 12}L${x + w} ${y + 2}H${x}Z" fill="${PAL[mat][0]}"/><g filter="url(#room)"><rect x="${x}" y="${y}" width="${w}" height="20" rx="4" fill="${u(mat)}"/></g>`,
    ),
    on('shelf', x + 12, y - 8, w - 24, { y2: y, h, tags, rows: 2, ...o }),
  ];
}
export function table(x, y, w, base, { mat = 'wood', depth = 66, tags, apron = 54, shelf = 0, cloth, ...o } = {}) {
  const f = y + depth,
    L = [
      art(
        `<ellipse cx="${x + w / 2 + 20}" cy="${base}" rx="${w * 0.54}" ry="34" fill="#3B2340" opacity=".4" filter="url(#blur12)"/><path d="M${x + 50} ${f}H${x + w - 50}V${base - 20}H${x + 50}Z" fill="#3B2340" opacity=".62" filter="url(#blur12)"/>`,
      ),
    ];
  const leg = xx => `M${xx} ${f + 20}h40L${xx + 34} ${base}h-28Z`;
  if (shelf)
    L.push(
      art(
        `<g filter="url(#room)" fill="${u(mat)}"><path d="M${x + 46} ${shelf - 30}H${x + w - 46}L${x + w - 22} ${shelf}H${x + 22}Z"/><path d="M${x + 22} ${shelf}H${x + w - 22}v22H${x + 22}Z"/></g>`,
      ),
      on('shelf', x + 70, shelf - 18, w - 140, { y2: shelf - 4, h: shelf - f - apron - 10, tags, rows: 2, under: 1 }),
    );
  L.push(
    art(
      `<g filter="url(#room)" fill="${u(mat)}"><path d="${leg(x + 18)}${leg(x + w - 58)}"/></g><g filter="url(#room)"><path fill="${u(mat)}" d="M${x + 20} ${f + 14}H${x + w - 20}v${apron}H${x + 20}Z"/></g><path d="M${x + 20} ${f + 22}H${x + w - 20}v16H${x + 20}Z" fill="#3B2340" opacity=".35"/>` +
        `<g filter="url(#room)"><path fill="${PAL[mat][0]}" d="M${x + 34} ${y}H${x + w - 34}L${x + w} ${f}H${x}Z"/></g><path d="M${x + 24} ${y + depth * 0.3}H${x + w - 24}M${x + 12} ${y + depth * 0.64}H${x + w - 12}" stroke="${PAL[mat][2]}" stroke-width="3" opacity=".4"/><g filter="url(#room)"><path fill="${u(mat)}" d="M${x - 2} ${f}H${x + w + 2}v20H${x - 2}Z"/></g>` +
        (cloth || ''),
    ),
  );
  L.push(on('table', x + 30, y + 12, w - 60, { y2: f - 6, h: 260, tags, rows: 2, ...o }));
  return L;
}
export const beam = (y, mat = 'oak', o = {}) => [
  art(
    `<path d="M0 ${y + 30}H${W}v40H0Z" fill="#3B2340" opacity=".25" filter="url(#blur12)"/><g filter="url(#room)">${rect(-60, y, W + 120, 44, u(mat))}</g>`,
  ),
  on('hang', 60, y + 40, W - 120, { h: 260, fill: 0.6, ...o }),
];
export function stall(
  x,
  w,
  top,
  counter,
  base,
  { a = 'coral', b = 'cream', tags = ['market'], mat = 'wood', ...o } = {},
) {
  const n = Math.round(w / 76),
    s = (w + 60) / n;
  let aw = '';
  for (let i = 0; i < n; i++) {
    const l = x + 10 + (i * (w - 20)) / n,
      r = x + 10 + ((i + 1) * (w - 20)) / n,
      L = x - 30 + i * s,
      R = L + s;
    aw += `<path fill="${u(i % 2 ? b : a)}" d="M${l} ${top}H${r}L${R} ${top + 110}Q${R} ${top + 146} ${(L + R) / 2} ${top + 146}Q${L} ${top + 146} ${L} ${top + 110}Z"/>`;
  }
  return [
    art(
      `<path d="M${x + 20} ${top + 60}H${x + w - 20}V${counter + 40}H${x + 20}Z" fill="#3B2340" opacity=".5"/><g filter="url(#room)" fill="${u(mat)}"><path d="M${x + 14} ${top + 40}h22V${base}h-22ZM${x + w - 36} ${top + 40}h22V${base}h-22Z"/></g>`,
    ),
    board(x + 40, counter - 150, w - 80, { mat, tags, h: 150, rows: 2 }),
    table(x, counter, w, base, { mat, tags, depth: 74, apron: 90, ...o }),
    art(
      `<path d="M${x} ${top + 120}H${x + w}v70H${x}Z" fill="#3B2340" opacity=".34" filter="url(#blur12)"/><g filter="url(#room)">${aw}</g>`,
    ),
    on('hang', x + 30, top + 128, w - 60, { h: 190, fill: 0.35, tags }),
  ];
}
