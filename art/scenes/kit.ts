// Interim: place + library + seed -> pictures.
// @ts-nocheck
import sharp from 'sharp';
import { randomFrom as rng, styled } from '../workshop/style';
import { loadProps, dressed as skin } from './props';

export { loadProps };
/**
 * The light must be a key of LIGHT. Layers may be nested, as they are flattened before use; each
 * entry is read as a drawing (art), a fixed prop, or a surface (on) to be filled.
 */
export interface Place {
  name: string;
  light: string;
  layers: unknown[];
}
// Both settings hold for the whole process, so they also affect other code that uses sharp.
sharp.concurrency(1);
sharp.cache(false);
/**
 * The buffers below are indexed with this size and the light recipes have their coordinates in it,
 * so it can't be changed alone.
 */
export const W = 2048,
  H = 1152;
/**
 * The svg element stays open: the caller appends its content and the closing tag.
 */
export const head = (w, h, vb = `0 0 ${w} ${h}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${vb}"><defs id="style"/><defs><filter id="soft"><feGaussianBlur stdDeviation="2.5"/></filter><filter id="near" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB"><feColorMatrix values=".84 0 0 0 .02 0 .82 0 0 .02 0 0 .86 0 .06 0 0 0 1 0"/><feGaussianBlur stdDeviation="3.5"/></filter></defs>`;
export const png = svg => sharp(Buffer.from(styled(svg)), { unlimited: true });
// ---- sprites: one prop with the shadow that suits its stand, drawn once and kept ----
const cache = new Map(),
  M = 34;
export async function sprite(p, { a, b, s = 1, flip = 0, rot = 0, on = 'shelf', blur = 0 } = {}) {
  // The key has to name everything that changes the drawing, or a wrong sprite would be handed
  // out. Scales that agree to two decimals share one.
  const key = [p.id, a, b, s.toFixed(2), flip, rot, on, blur].join();
  if (cache.has(key)) return cache.get(key);
  // The margin on every side gives shadows room: a prop of 100 by 50 at scale 1 becomes a sprite
  // of 168 by 118.
  const w = Math.ceil(p.width * s + 2 * M),
    h = Math.ceil(p.height * s + 2 * M),
    hang = on === 'hang',
    wall = on === 'wall' || on === 'shelf' || hang;
  // Transforms apply from right to left: mirror within the prop's own width, turn about the foot,
  // or about the top if it hangs, then scale and move in by the margin.
  const body = `<g transform="translate(${M} ${M}) scale(${s}) rotate(${rot} ${p.width / 2} ${hang ? 0 : p.height}) ${flip ? `translate(${p.width} 0) scale(-1 1)` : ''}">${skin(p, a, b)}${on === 'wall' && p.nail ? `<circle cx="${p.nail[0]}" cy="${p.nail[1]}" r="5" fill="#5A5F78"/><circle cx="${p.nail[0] - 1.5}" cy="${p.nail[1] - 1.5}" r="1.8" fill="#E6F0F0"/>` : ''}</g>`;
  // The contact shadow grows with the prop but its vertical radius stops at 12: a width of 100
  // gives 47 by 9.
  const foot =
    hang || on === 'wall'
      ? ''
      : `<ellipse cx="${w / 2 + 6}" cy="${h - M - 1}" rx="${p.width * s * 0.47}" ry="${Math.min(12, 4 + p.width * s * 0.05)}" fill="#3B2340" opacity=".5" filter="url(#f3)"/>`;
  // The shadow needs only the body's alpha, which the cast filter shifts and blurs, so the filters
  // inside the copy are dropped.
  const cast = wall ? `<g filter="url(#cast)">${body.replace(/ filter="[^"]*"/g, '')}</g>` : '';
  const svg =
    head(w, h) +
    `<defs><filter id="f3" x="-40%" y="-90%" width="180%" height="280%"><feGaussianBlur stdDeviation="5 3"/></filter><filter id="cast" x="-30%" y="-30%" width="160%" height="160%"><feOffset in="SourceAlpha" dx="11" dy="5"/><feGaussianBlur stdDeviation="6"/><feColorMatrix values="0 0 0 0 .23  0 0 0 0 .13  0 0 0 0 .27  0 0 0 .3 0"/></filter></defs>${cast}${foot}${blur ? `<g filter="url(#soft)">${body}</g>` : body}</svg>`;
  const { data } = await png(svg).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  // ax and ay are the point that lands on the layout's x and y: the middle of the foot, or of the
  // top for hanging things.
  const sp = { w, h, data, ax: w / 2, ay: hang ? M : h - M };
  cache.set(key, sp);
  return sp;
}
// ---- painting on plain buffers ----
const over = (dst, sp, X, Y, { mix = 0, haze = [0, 0, 0], dark = 0 } = {}) => {
  // A dark of 0 leaves colours alone and 1 gives the full tint; 0.5 gives factors of 0.78, 0.71
  // and 0.81.
  const k = [0.56, 0.42, 0.62].map(v => 1 - dark * (1 - v)); // things at the back stand in plum shade
  // Clips the sprite to the picture: with X at -10 its columns start at 10. Otherwise pixels would
  // spill into neighbouring rows.
  const { w, h, data } = sp,
    x0 = Math.max(0, -X),
    x1 = Math.min(w, W - X),
    y0 = Math.max(0, -Y),
    y1 = Math.min(h, H - Y);
  for (let y = y0; y < y1; y++)
    for (let x = x0, i = (y * w + x0) * 4, o = ((Y + y) * W + X + x0) * 3; x < x1; x++, i += 4, o += 3) {
      const a = data[i + 3] / 255;
      if (!a) continue;
      for (let c = 0; c < 3; c++) {
        const v = data[i + c] * k[c] * (1 - mix) + haze[c] * mix;
        dst[o + c] += (v - dst[o + c]) * a;
      }
    }
};
/**
 * Backdrop b and layer s both run from 0 to 1. In soft-light an s of 0.5 changes nothing.
 */
const blend = {
  multiply: (b, s) => b * s,
  screen: (b, s) => b + s - b * s,
  'soft-light': (b, s) =>
    s < 0.5
      ? b - (1 - 2 * s) * b * (1 - b)
      : b + (2 * s - 1) * ((b < 0.25 ? ((16 * b - 12) * b + 4) * b : Math.sqrt(b)) - b),
};
/**
 * The layer must be as large as the picture, since both buffers are walked in step, four bytes
 * against three. Alpha sets how far the blend counts: multiplying 0.5 by 0.4 at alpha 0.5 gives
 * 0.35.
 */
function wash(dst, { data: lay }, mode) {
  const f = blend[mode];
  for (let i = 0, o = 0; i < lay.length; i += 4, o += 3) {
    const a = lay[i + 3] / 255;
    if (a)
      for (let c = 0; c < 3; c++) {
        const b = dst[o + c] / 255;
        dst[o + c] = 255 * (b + (f(b, lay[i + c] / 255) - b) * a);
      }
  }
}
// ---- light recipes: [blend, svg] laid over everything, in this order ----
const full = f => `<rect width="${W}" height="${H}" fill="${f}"/>`,
  g = (id, a, ...st) =>
    `<radialGradient id="${id}" ${a} gradientUnits="userSpaceOnUse">${st.map(([o, c, p]) => `<stop offset="${o}" stop-color="${c}" stop-opacity="${p}"/>`).join('')}</radialGradient>`;
/**
 * Each recipe is rendered as an SVG of its own, so the gradient ids a and b can be used again.
 */
export const LIGHT = {
  morning: [
    ['multiply', g('a', 'cx="980" cy="440" r="1300"', [0.3, '#fff', 0], [1, '#7A5A9E', 0.8]) + full('url(#a)')],
    ['soft-light', g('b', 'cx="900" cy="330" r="1000"', [0, '#FFF2B8', 0.5], [1, '#FFD890', 0]) + full('url(#b)')],
    [
      'screen',
      '<g filter="url(#blur40)" fill="#FFE7A0" opacity=".22"><path d="M640 60H860L420 1152H0ZM960 60H1120L860 1152H560ZM1330 60H1420L1190 1152H1040Z"/></g>',
    ],
  ],
  evening: [
    [
      'multiply',
      full('#FFE9D4') +
        g('a', 'cx="1024" cy="520" r="1350"', [0.35, '#fff', 0], [1, '#7A5496', 0.66]) +
        full('url(#a)'),
    ],
    ['soft-light', g('b', 'cx="1300" cy="380" r="1000"', [0, '#FFC46A', 0.9], [1, '#FF9A5A', 0]) + full('url(#b)')],
  ],
  night: [
    [
      'multiply',
      full('#A3AAE8') + g('a', 'cx="1024" cy="560" r="1350"', [0.3, '#fff', 0], [1, '#3A3A78', 0.62]) + full('url(#a)'),
    ],
    ['screen', g('b', 'cx="1024" cy="480" r="760"', [0, '#FFB95E', 0.24], [1, '#FF9A4A', 0]) + full('url(#b)')],
  ],
};
// ---- 1 layout: what stands where, back to front ----
async function layout(place, P, { seed, items, count }, bans) {
  // All chance comes from this one generator. The same input gives the same layout, and one more
  // or one fewer call to r shifts every choice after it.
  const r = rng(seed * 7919 + 13),
    pick = a => a[Math.floor(r() * a.length)],
    used = new Map(),
    things = [...P.values()],
    all = place.layers.flat(9),
    surfs = all.filter(l => l.on && !l.noItems);
  // Given ids keep their order; otherwise all named props are shuffled by sorting on a random
  // number.
  const pool = items
      ? items.map(i => P.get(i))
      : things
          .filter(p => p.name)
          .map(p => [r(), p])
          .sort((a, b) => a[0] - b[0])
          .map(q => q[1]),
    spots = [];
  for (const p of pool) {
    // items first: spread over the picture, each on a surface that suits it
    if (spots.length >= count) break;
    let best,
      score = -1e9;
    for (let k = 0; k < 200; k++) {
      const s = pick(surfs);
      // The prop must suit the surface, may be at most 6 too tall and needs 1.3 times its width.
      if (!p.on.includes(s.on) || p.height * s.scale > s.h + 6 || s.w < p.width * 1.3) continue;
      // Leaves 0.6 of the prop's width at both ends: on a surface 400 wide, a prop of 100 lands
      // between 60 and 340 from its start.
      const x = s.x + p.width * 0.6 + r() * (s.w - p.width * 1.2),
        y =
          s.on === 'wall'
            ? s.y + p.height + r() * Math.max(0, s.y2 - s.y - p.height)
            : s.on === 'hang'
              ? s.y
              : s.y + (s.y2 - s.y) * (0.3 + r() * 0.4),
        cy = s.on === 'hang' ? y + p.height / 2 : y - p.height / 2;
      // The item's centre must keep off the picture's edges and lie at least 90 from every spot
      // banned by an earlier try.
      if (cy < 165 || cy > 1080 || x < 80 || x > W - 80 || bans.some(b => Math.hypot(b[0] - x, b[1] - cy) < 90))
        continue;
      // Distance to the nearest item, with height counted 1.5 times and a cap of 700, which is
      // also the value for the first item. Items already on the same surface cost 110 each: 300
      // away with one neighbour there scores 190 plus up to 120 by chance.
      const near = Math.min(700, ...spots.map(q => Math.hypot(q.x - x, (q.cy - cy) * 1.5))),
        sc =
          near +
          r() * 120 -
          spots.filter(q => q.s === s).length * 110 -
          (s.on === 'floor' || s.on === 'ground' ? 60 : 0);
      if (near > 150 && sc > score) {
        score = sc;
        best = { p, s, x, y, cy, item: true, flip: r() < 0.4 ? 1 : 0, sc: s.scale };
      }
    }
    // An item with no fitting place in 200 tries is left out, so there may be fewer than count.
    if (best) spots.push(best);
  }
  const taken = new Set(spots.map(q => q.p.id));
  // Props set by hand count as used twice, so fillers seldom or never repeat them.
  for (const l of all) if (l.prop) used.set(l.prop, 2);
  const choose = (s, maxW, maxH, small) => {
    // never an item's double; rarely the same thing twice
    const ok = more =>
      things.filter(
        p =>
          !p.name &&
          !taken.has(p.id) &&
          (used.get(p.id) || 0) < (p.max > 1 ? p.max + more : 1) &&
          p.on.includes(s.on) &&
          p.width * s.scale <= maxW &&
          p.height * s.scale <= maxH &&
          (!s.tags || p.tags.some(t => s.tags.includes(t))) &&
          (!small || p.height < 115),
      );
    // The limit on repeats is loosened only when nothing else fits: a prop with max 2 may appear
    // 2, then 3, then 5 times.
    const c = [0, 1, 3].map(ok).find(c => c.length);
    if (!c) return;
    // An unused prop weighs 1, one used once 1/6. Small front things and those that fill over half
    // the height weigh 1.6 times as much.
    const w = c.map(p => (1 / (1 + 5 * (used.get(p.id) || 0) ** 1.5)) * (small || p.height > maxH * 0.5 ? 1.6 : 1));
    let t = r() * w.reduce((a, b) => a + b, 0),
      i = 0;
    // Walks along the weights until the draw is spent: with weights 1 and 0.5 a draw of 1.2 leaves
    // 0.2 after the first, so the second is taken.
    while ((t -= w[i]) > 0) i++;
    used.set(c[i].id, (used.get(c[i].id) || 0) + 1);
    return c[i];
  };
  let last = [];
  const hue = a => {
    // The last two colours are avoided; if that leaves none, the whole list is open again.
    const c = a.filter(m => !last.includes(m));
    return pick(c.length ? c : a);
  }; // neighbours differ in colour
  const dress = p => {
    const a = p.a.length ? hue(p.a) : undefined,
      b = p.b.length ? pick(p.b) : undefined;
    last = [a, ...last].slice(0, 2);
    return { a, b, flip: r() < 0.35 ? 1 : 0 };
  };
  const row = (s, y, dens, small, dark, mine, tight) => {
    // Blocks are the stretches held by items. A tight of 0.5 keeps the item's full width free;
    // 0.15 lets things stand behind it.
    const out = [],
      blocks = mine.map(q => [q.x - q.p.width * tight * s.scale, q.x + q.p.width * tight * s.scale]);
    let x = s.x + r() * 20;
    for (let guard = 0; guard < 80 && x < s.x + s.w - 40; guard++) {
      // The next block still ahead limits the room, though a thing may reach 14 into it. When
      // nothing fits, x jumps to 3 before the block's end; the + 4 here then counts that block as
      // passed, so the walk goes on.
      const wall = blocks.filter(b => b[1] > x + 4).sort((a, b) => a[0] - b[0])[0],
        end = wall ? wall[0] + 14 : s.x + s.w + 8,
        p = end - x > 46 && choose(s, end - x, small ? s.h * 0.62 : s.h, small);
      if (!p) {
        if (!wall) break;
        x = wall[1] - 3;
        continue;
      }
      const w = p.width * s.scale;
      out.push({ p, s, x: x + w / 2, y, sc: s.scale, dark, ...dress(p) });
      // Neighbours overlap a little, as x moves on by 0.84 to 0.98 of the width. The lower dens
      // is, the more often a gap of 30 to 160 follows.
      x += w * (0.84 + r() * 0.14) + (r() > dens ? 30 + r() * 130 : 0);
    }
    return out;
  };
  // The paint list, back to front: its order decides what covers what, in the masks as well as in
  // the picture.
  const D = [];
  for (const l of all) {
    if (l.art) {
      D.push({ art: l.art });
      continue;
    }
    if (l.prop) {
      D.push({
        p: P.get(l.prop),
        s: { on: l.on2 || 'floor' },
        x: l.x,
        y: l.y,
        sc: l.s || 1,
        a: l.a,
        b: l.b,
        flip: l.flip,
        rot: l.rot,
        hero: 1,
      });
      continue;
    }
    // Items belong to a layer by identity, so the layer objects must not be copied between
    // choosing spots and here.
    const mine = spots.filter(q => q.s === l),
      Q = [];
    if (l.on === 'wall') {
      // pictures, clocks: loose rows with air
      for (let y = l.y; y < l.y2 - 60; y += 170)
        for (let x = l.x; x < l.x + l.w - 60; x += 190) {
          // Each cell of 190 by 170 gets at most one filler, shifted a little at random and
          // dropped if an item is near.
          const xx = x + 95 + (r() - 0.5) * 50,
            yy = y + 150 + (r() - 0.5) * 30,
            p =
              r() < l.fill &&
              !mine.some(q => Math.abs(q.x - xx) < 130 && Math.abs(q.y - yy) < 150) &&
              choose(l, 180, 170);
          if (p) Q.push({ p, s: l, x: xx, y: yy, sc: 1, ...dress(p) });
        }
      Q.push(...mine);
    } else if (l.on === 'hang') {
      for (let x = l.x + r() * 60; x < l.x + l.w - 60; ) {
        const p = choose(l, 300, l.h);
        if (!p) break;
        const xx = x + p.width / 2;
        if (!mine.some(q => Math.abs(q.x - xx) < (q.p.width + p.width) * 0.5))
          Q.push({ p, s: l, x: xx, y: l.y, sc: l.scale, ...dress(p) });
        // The gap shrinks as fill grows: at 0.7 it is 73 to 199, at 1 only 10.
        x += p.width + (1 - l.fill) * 420 * (0.5 + r()) + 10;
      }
      Q.push(...mine);
    } else {
      // tall things behind, small ones in front, some of them over the edge of an item
      Q.push(...row(l, l.y, l.fill, false, l.under ? 0.75 : 0.28, mine, l.rows > 1 ? 0.15 : 0.5), ...mine);
      if (l.rows > 1) {
        Q.push(...row(l, l.y2, l.fill * 0.5, true, l.under ? 0.35 : 0, mine, 0.42));
        for (const q of mine)
          if (r() < 0.85) {
            // This small thing stands beside the item with its inner edge 0.2 to 0.4 of the item's
            // width from the middle, so at scale 1 it hides 0.1 to 0.3 of that width, unless the
            // surface's end pushes it back.
            const p = choose(l, 150, q.p.height * 1.05, true);
            if (p)
              Q.push({
                p,
                s: l,
                x: Math.max(
                  l.x + p.width / 2,
                  Math.min(
                    l.x + l.w - p.width / 2,
                    q.x + (r() < 0.5 ? -1 : 1) * (q.p.width * (0.2 + r() * 0.2) + p.width * 0.5),
                  ),
                ),
                y: l.y2 + 1,
                sc: l.scale,
                ...dress(p),
              });
          }
      }
      // A larger y is nearer to the viewer and is painted later; equal ones keep their order.
      Q.sort((a, b) => a.y - b.y);
    }
    D.push(...Q);
  }
  for (const d of D) {
    const sp = (d.sp = d.art
      ? await artSprite(d.art)
      : await sprite(d.p, { a: d.a, b: d.b, s: d.sc, flip: d.flip, rot: d.rot, on: d.s.on }));
    // Turns the anchor point into the sprite's upper left corner. Art already knows its place in
    // the picture.
    d.X = d.art ? sp.x : Math.round(d.x - sp.ax);
    d.Y = d.art ? sp.y : Math.round(d.y - sp.ay);
  }
  return D;
}
const artCache = new Map();
let noise, lastPlace; // brush marks for walls and furniture, made once
const brush = async () =>
  (noise ??= await sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${W}" height="${H}"><filter id="n" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feTurbulence type="fractalNoise" baseFrequency=".011 .034" numOctaves="5" seed="4"/><feColorMatrix values="1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 0 0 0 0 1"/></filter><rect width="${W}" height="${H}" filter="url(#n)"/></svg>`,
    ),
  )
    .extractChannel(0)
    .raw()
    .toBuffer());
async function artSprite(svg) {
  // a full-size layer, cut to what is on it
  if (artCache.has(svg)) return artCache.get(svg);
  // Drawn with 40 pixels to spare on each side and then cut, so blurs at the rim have something
  // beyond it to work on.
  const b = 40,
    d = await png(head(W + 2 * b, H + 2 * b, `${-b} ${-b} ${W + 2 * b} ${H + 2 * b}`) + svg + '</svg>')
      .extract({ left: b, top: b, width: W, height: H })
      .ensureAlpha()
      .raw()
      .toBuffer();
  // The box starts inside out and shrinks or grows to the pixels with any alpha, so later loops
  // touch only what is drawn.
  let x0 = W,
    x1 = 0,
    y0 = H,
    y1 = 0;
  for (let y = 0; y < H; y++)
    for (let x = 0; x < W; x++)
      if (d[(y * W + x) * 4 + 3]) {
        if (x < x0) x0 = x;
        if (x > x1) x1 = x;
        if (y < y0) y0 = y;
        if (y > y1) y1 = y;
      }
  const w = x1 - x0 + 1,
    h = y1 - y0 + 1,
    data = Buffer.alloc(w * h * 4);
  for (let y = 0; y < h; y++) d.copy(data, y * w * 4, ((y + y0) * W + x0) * 4, ((y + y0) * W + x0 + w) * 4);
  const n = await brush();
  for (let y = 0; y < h; y++)
    for (let x = 0; x < w; x++) {
      // Noise of 128 changes nothing, 0 darkens by 11 per cent. It is read at the picture's
      // position, so the marks run on from one layer to the next.
      const i = (y * w + x) * 4,
        g = 1 + ((n[(y + y0) * W + x + x0] - 128) / 128) * 0.11;
      for (let c = 0; c < 3; c++) data[i + c] = Math.min(255, data[i + c] * g);
    }
  const sp = { x: x0, y: y0, w, h, data };
  artCache.set(svg, sp);
  return sp;
}
// how much of an item stays in sight under all that is painted after it
function mask(f, later) {
  const { sp, X, Y } = f,
    m = new Float32Array(sp.w * sp.h),
    cover = [];
  // Starts as the item's own alpha; each later thing multiplies it by what it lets through.
  for (let i = 0; i < m.length; i++) m[i] = sp.data[i * 4 + 3] / 255;
  // Visibility is averaged only where the item itself is nearly opaque, so its shadow and soft
  // edges don't count.
  const own = m.slice(),
    solid = () => {
      let t = 0,
        v = 0;
      for (let i = 0; i < m.length; i++)
        if (own[i] > 0.9) {
          t++;
          v += m[i];
        }
      return v / t;
    };
  let before = 1;
  for (const d of later) {
    const x0 = Math.max(X, d.X),
      x1 = Math.min(X + sp.w, d.X + d.sp.w),
      y0 = Math.max(Y, d.Y),
      y1 = Math.min(Y + sp.h, d.Y + d.sp.h);
    if (x0 >= x1 || y0 >= y1) continue;
    for (let y = y0; y < y1; y++)
      for (let x = x0; x < x1; x++)
        m[(y - Y) * sp.w + x - X] *= 1 - d.sp.data[((y - d.Y) * d.sp.w + x - d.X) * 4 + 3] / 255;
    const now = solid();
    // Only things that hide more than 2 per cent are noted, with their share, for buildScene to
    // choose from.
    if (now < before - 0.02) cover.push([d, before - now]);
    before = now;
  }
  return { m, seen: before, cover };
}
// ---- 2 paint twice, with and without the items; 3 cut the items out of the finished picture ----
export async function buildScene(place, P, { seed = 1, items, count = 12, minSeen = 0.6 } = {}) {
  const bans = [];
  let D;
  // Art is kept between calls as long as the same place object is passed in.
  if (lastPlace !== place) {
    artCache.clear();
    lastPlace = place;
  }
  // The seed stays the same, so only the growing list of bans makes a new try differ. After twelve
  // tries the last layout is used as it is.
  for (let k = 0; k < 12; k++) {
    D = await layout(place, P, { seed, items, count }, bans);
    let moved = 0;
    for (const f of D.filter(d => d.item))
      for (;;) {
        const { seen, cover } = (f.vis = mask(f, D.slice(D.indexOf(f) + 1)));
        if (seen >= minSeen) break;
        // Only fillers may go, the one that hides most first; then the mask is measured again. If
        // just art, hand-set props or other items are in the way, the spot is banned and a new
        // layout follows.
        const worst = cover.filter(([d]) => !d.art && !d.hero && !d.item).sort((a, b) => b[1] - a[1])[0];
        if (worst) D.splice(D.indexOf(worst[0]), 1);
        else {
          bans.push([f.x, f.cy]);
          moved++;
          break;
        }
      }
    if (!moved) break;
  }
  // B is painted without the items and C with them. Everything else must be done to both alike, or
  // the differences would end up in the cut-out items.
  const B = new Uint8ClampedArray(W * H * 3),
    C = new Uint8ClampedArray(W * H * 3);
  for (const d of D) {
    const o = { dark: d.dark || 0 };
    if (!d.item) {
      over(B, d.sp, d.X, d.Y, o);
      over(C, d.sp, d.X, d.Y, o);
      continue;
    }
    // Averages every fifth pixel of C under the sprite's box, before the item is painted; the item
    // then takes 14 per cent of that colour.
    const m = [0, 0, 0];
    let n = 0; // an item borrows a little of the colour around it
    for (let y = Math.max(0, d.Y); y < Math.min(H, d.Y + d.sp.h); y += 5)
      for (let x = Math.max(0, d.X); x < Math.min(W, d.X + d.sp.w); x += 5, n++)
        for (let c = 0; c < 3; c++) m[c] += C[(y * W + x) * 3 + c];
    over(C, d.sp, d.X, d.Y, { mix: 0.14, haze: m.map(v => v / n) });
  }
  for (const [mode, svg] of [...LIGHT[place.light], ...(place.wash || [])]) {
    const lay = {
      data: await png(head(W, H) + svg + '</svg>')
        .ensureAlpha()
        .raw()
        .toBuffer(),
    };
    wash(B, lay, mode);
    wash(C, lay, mode);
  }
  // Morning has no entry here, so power is undefined and no glow is drawn.
  const lamps = D.filter(d => d.p?.glow && !d.item),
    power = { night: 0.62, evening: 0.3 }[place.light]; // lamps and candles light what is round them
  if (power && lamps.length) {
    const lay = {
      data: await png(
        head(W, H) +
          `<radialGradient id="lamp"><stop stop-color="#FFC56A" stop-opacity="${power}"/><stop offset=".4" stop-color="#FF9F4A" stop-opacity="${power * 0.42}"/><stop offset="1" stop-color="#FF8A3A" stop-opacity="0"/></radialGradient>` +
          lamps
            .map(d => {
              // The glow point is measured from the prop's anchor and mirrored with it: at width
              // 100 an x of 30 becomes 70 when flipped, 20 right of the middle before scaling.
              const [x, y, r] = d.p.glow;
              return `<circle cx="${d.x + ((d.flip ? d.p.width - x : x) - d.p.width / 2) * d.sc}" cy="${d.y + (d.s.on === 'hang' ? y : y - d.p.height) * d.sc}" r="${r}" fill="url(#lamp)"/>`;
            })
            .join('') +
          '</svg>',
      )
        .ensureAlpha()
        .raw()
        .toBuffer(),
    };
    wash(B, lay, 'screen');
    wash(C, lay, 'screen');
  }
  // one grade for all: a little contrast, plum in the darks, butter in the lights
  const lut = [
    [0.012, 1],
    [0, 0.995],
    [0.03, 0.965],
  ].map(([lo, hi]) =>
    Uint8ClampedArray.from({ length: 256 }, (_, i) => {
      // The curve leaves 0, 0.5 and 1 in place and pushes the rest apart: 0.25 falls to about 0.19
      // and 0.75 rises to about 0.81. The pairs above then set each channel's darkest and lightest
      // value.
      const v = i / 255,
        s = v + 0.6 * v * (1 - v) * (2 * v - 1);
      return 255 * (lo + (hi - lo) * s);
    }),
  );
  for (const b of [B, C])
    for (let i = 0; i < b.length; i += 3) {
      b[i] = lut[0][b[i]];
      b[i + 1] = lut[1][b[i + 1]];
      b[i + 2] = lut[2][b[i + 2]];
    }
  const out = D.filter(d => d.item).map(({ p, sp, X, Y, vis: { m, seen } }) => {
    // colour = (with - without * (1 - a)) / a
    let x0 = 1e9,
      y0 = 1e9,
      x1 = 0,
      y1 = 0;
    for (let y = 0; y < sp.h; y++)
      for (let x = 0; x < sp.w; x++)
        if (m[y * sp.w + x] > 0.03 && X + x >= 0 && X + x < W && Y + y >= 0 && Y + y < H) {
          x0 = Math.min(x0, x);
          x1 = Math.max(x1, x);
          y0 = Math.min(y0, y);
          y1 = Math.max(y1, y);
        }
    const w = x1 - x0 + 1,
      h = y1 - y0 + 1,
      px = Buffer.alloc(w * h * 4);
    for (let y = 0; y < h; y++)
      for (let x = 0; x < w; x++) {
        const a = m[(y + y0) * sp.w + x + x0],
          o = ((Y + y + y0) * W + X + x + x0) * 3,
          i = (y * w + x) * 4;
        // Fainter pixels stay transparent, since the buffer starts as zeros and dividing by a tiny
        // alpha would blow up rounding errors.
        if (a > 0.03) {
          // With 100 in B, 160 in C and an alpha of 0.5 the colour is (160 - 50) / 0.5 = 220; laid
          // over B it gives 160 again. Results outside 0 to 255 are clamped.
          for (let c = 0; c < 3; c++)
            px[i + c] = Math.max(0, Math.min(255, Math.round((C[o + c] - B[o + c] * (1 - a)) / a)));
          px[i + 3] = Math.round(a * 255);
        }
      }
    return { id: p.id, name: p.name, x: X + x0, y: Y + y0, width: w, height: h, seen: +seen.toFixed(2), data: px };
  });
  // The count of props includes the items but not the art layers.
  return { background: B, composite: C, items: out, props: D.filter(d => d.p).length };
}
/**
 * Takes the whole memory behind buf, so buf has to span it from the start, as the arrays from
 * buildScene do.
 */
export const jpeg = (buf, q = 86) =>
  sharp(Buffer.from(buf.buffer), { raw: { width: W, height: H, channels: 3 } }).jpeg({ quality: q, mozjpeg: true });
// the item alone for the list: upright, well lit, fitted into 180 x 170
export const icon = async p => {
  // Leaves 8 free on every side and enlarges at most 1.6 times: 400 by 300 is scaled by 0.41 to
  // 164 by 123. It is drawn at double size and then reduced.
  const k = Math.min(164 / p.width, 154 / p.height, 1.6),
    w = p.width * k,
    h = p.height * k;
  return sharp(
    await png(
      head(360, 340, '0 0 180 170') +
        `<g transform="translate(${90 - w / 2} ${85 - h / 2}) scale(${k})">${skin(p)}</g></svg>`,
    )
      .png()
      .toBuffer(),
  )
    .resize(180)
    .png();
};
