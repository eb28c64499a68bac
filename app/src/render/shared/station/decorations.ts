// What the player has bought to celebrate the seasons, and the lanterns and flags of a festival evening. They stand before
// everybody, at the foot of the platform; where a low strip doesn't show that, on its edge. What moves of them moves with time alone.
import { clamp, hex, mix, round, type Triple } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { shineRect } from '../../light/shine';
import { buf, H, inWide } from '../../surface';
import { type Coming, comesIn, coming } from '../coming';
import { mapX } from '../metrics';
import { besideCab, SLAY, type StationRows } from './layout';

/** The bulbs and lanterns of this frame; after dark they shine. */
interface Lit {
  x: number;
  y: number;
  w: number;
  h: number;
  colour: Triple;
  strength: number;
}
const lit: Lit[] = [];
let litCount = 0;

const triples = new Map<string, Triple>();
function note(x: number, y: number, w: number, h: number, colour: string, strength: number): void {
  let triple = triples.get(colour);
  if (!triple) {
    triple = hex(colour);
    triples.set(colour, triple);
  }
  lit[litCount] ??= {} as Lit;
  Object.assign(lit[litCount++], { x, y, w, h, colour: triple, strength });
}

const sway = (v: number) => round(Math.sin(v));

/** Paints a decoration in the middle of column X on the ground row G. */
type Decoration = (x: Ctx, X: number, G: number, t: number) => void;

const CARP = [
  [16, '#2a3a6a'],
  [14, '#d8402a'],
  [12, '#3e8a4a'],
] as const;

const koinobori: Decoration = (x, X, G, t) => {
  R(x, X, G - 45, 1, 46, '#c8c4bc');
  R(x, X - 1, G - 48, 3, 3, '#e8c040');
  P(x, X - 1, G - 48, '#fff0a0');
  // In the strip the departure board stands to their right.
  const way = inWide ? -1 : 1;
  CARP.forEach(([long, colour], j) => {
    const top = G - 42 + 8 * j;
    const stripe = mix(colour, '#ffffff', 0.35);
    for (let k = 0; k < long; k++) {
      const y = top + round((1.2 * Math.sin(4 * t + 0.5 * k + j) * k) / long);
      const tail = k >= long - 3;
      R(x, X + way * (2 + k), y + (tail ? 1 : 0), 1, tail ? 3 : 5, k > 3 && k % 4 === 0 ? stripe : colour);
    }
    P(x, X + way, top + 2, '#c8c4bc');
    for (const k of [3, 4]) R(x, X + way * k, top + 1, 1, 2, '#ffffff');
    P(x, X + way * 4, top + 1, '#1e1a22');
  });
};

const ROBES = ['#2a3a6a', '#e8a8c0', '#d8b040'];

const hina: Decoration = (x, X, G) => {
  [26, 19, 12].forEach((w, tier) => {
    const [left, top] = [X - (w >> 1), G - 5 - 6 * tier];
    R(x, left, top, w, 6, '#c8343e');
    R(x, left, top, w, 1, '#e86060');
  });
  [26, 19, 12].forEach((w, tier) => {
    const n = 3 - tier;
    for (let i = 0; i < n; i++) {
      const dx = round(X - w / 2 + ((i + 0.5) * w) / n) - 1;
      const feet = G - 6 - 6 * tier;
      R(x, dx, feet - 1, 3, 2, ROBES[(i + tier) % 3]);
      P(x, dx + 1, feet - 2, '#f8e4d0');
      R(x, dx, feet - 3, 3, 1, '#1e1a22');
      P(x, dx, feet - 2, '#1e1a22');
      P(x, dx + 2, feet - 2, '#1e1a22');
    }
  });
};

const SLIPS = ['#e8402a', '#f4d040', '#3a8ad8', '#e888c0', '#f4f0e6', '#5ab848'];

const tanabata: Decoration = (x, X, G, t) => {
  R(x, X, G - 43, 1, 44, '#6a9a3a');
  for (let i = 0; i < 5; i++) {
    const y = G - 6 - 8 * i;
    P(x, X, y, '#a8c868');
    const out = i % 2 ? -1 : 1;
    for (let k = 1; k < 6; k++) P(x, X + out * k, y - 2 - (k >> 1), '#5a8a32');
    R(x, X + (out > 0 ? 4 : -6), y - 5, 3, 1, '#7ab048');
    R(x, X + (out > 0 ? 6 : -8), y - 3, 3, 1, '#6a9a3a');
  }
  for (let j = 0; j < 9; j++) {
    const side = j % 2 ? -1 : 1;
    const y = G - 40 + 4 * j;
    const at = X + side * (3 + (j % 3)) + sway(2 * t + j);
    P(x, X + side * (3 + (j % 3)), y - 1, '#8a8478');
    R(x, at, y, 2, 5, SLIPS[j % SLIPS.length]);
  }
};

const GLASS = ['#bfe0f0', '#f8d0e0', '#d8f0c8', '#f4e8a8'];

const furinRack: Decoration = (x, X, G, t) => {
  const left = X - 11;
  for (const post of [0, 22]) R(x, left + post, G - 21, 1, 22, '#5a4030');
  R(x, left - 1, G - 22, 25, 2, '#6a4a34');
  R(x, left - 1, G - 22, 25, 1, '#8a6448');
  GLASS.forEach((colour, j) => {
    const at = left + 4 + 5 * j;
    const to = round(1.2 * Math.sin(3 * t + 1.3 * j));
    P(x, at, G - 20, '#8a8478');
    R(x, at - 1, G - 19, 3, 1, colour);
    R(x, at - 1, G - 18, 3, 2, colour);
    P(x, at - 1, G - 18, '#ffffff');
    P(x, at, G - 16, '#d8402a');
    R(x, at + to, G - 15, 1, 5, j % 2 ? '#e8402a' : '#f4f0e6');
  });
};

const teruBozu: Decoration = (x, X, G, t) => {
  const left = X - 20;
  for (const post of [0, 40]) R(x, left + post, G - 25, 1, 26, '#6a4a34');
  const string = (c: number) => G - 24 + round((12 * c * (40 - c)) / 1600);
  for (let c = 1; c < 40; c++) P(x, left + c, string(c), '#8a8478');
  for (let j = 0; j < 3; j++) {
    const c = 10 * (j + 1);
    const [hang, at] = [string(c), left + c + sway(2.4 * t + j)];
    P(x, left + c, hang + 1, '#8a8478');
    R(x, at - 1, hang + 2, 3, 3, '#ffffff');
    R(x, at - 1, hang + 5, 3, 1, '#d8402a');
    R(x, at - 2, hang + 6, 5, 3, '#f0f0f4');
    P(x, at - 2, hang + 8, '#ccd0d8');
    P(x, at + 2, hang + 8, '#ccd0d8');
    P(x, at - 1, hang + 3, '#2a2430');
    P(x, at + 1, hang + 3, '#2a2430');
  }
};

const tsukimi: Decoration = (x, X, G) => {
  R(x, X - 7, G - 5, 14, 1, '#d8b888');
  R(x, X - 7, G - 4, 14, 1, '#a8845a');
  for (const leg of [-6, 4]) R(x, X + leg, G - 3, 2, 4, '#a8845a');
  for (let row = 0; row < 3; row++) {
    for (let i = 0; i < 3 - row; i++) {
      const at = X - 5 + row * 2 + 3 * i + (row ? -row + 1 : 0);
      R(x, at, G - 8 - 2 * row, 3, 2, '#f8f4ec');
      P(x, at + 2, G - 7 - 2 * row, '#d8d0c4');
    }
  }
  R(x, X + 11, G - 5, 4, 6, '#5a6a7a');
  R(x, X + 10, G - 4, 6, 3, '#5a6a7a');
  P(x, X + 11, G - 4, '#8a9aaa');
  for (let j = 0; j < 4; j++) {
    const top = G - 15 - 2 * (j % 2);
    const at = X + 9 + 3 * j;
    for (let y = top; y < G - 5; y++) P(x, round(X + 12.5 + ((at - X - 12.5) * (G - 5 - y)) / 12), y, '#a89a68');
    R(x, at, top - 2, 2, 4, '#c8b888');
    P(x, at + (j % 2), top - 3, '#e8dcb4');
  }
};

const BULBS = ['#ffb040', '#ff7040', '#ffd870'];
const SPAN = 120;

/** A string of bulbs between posts, over the whole platform. */
const momijiLights: Decoration = (x, _X, G, t) => {
  const [from, to] = [round(mapX(10)), round(mapX(170))];
  const cable = (at: number) => {
    const u = ((at - from) % SPAN) / SPAN;
    return G - 29 + round(20 * u * (1 - u));
  };
  for (let at = from; at <= to; at++) P(x, at, cable(at), '#3a2e28');
  for (let at = from; at < to - 20; at += SPAN) R(x, at, G - 29, 1, 30, '#4a3a2e');
  R(x, to, cable(to), 1, G + 1 - cable(to), '#4a3a2e');
  const share = x.globalAlpha;
  for (let at = from + 4, i = 0; at < to; at += 8, i++) {
    const twinkle = 0.6 + 0.4 * Math.abs(Math.sin(1.5 * t + at));
    x.globalAlpha = share * twinkle;
    R(x, at, cable(at) + 1, 2, 2, BULBS[i % 3]);
    note(at, cable(at) + 1, 2, 2, BULBS[i % 3], share * twinkle);
  }
  x.globalAlpha = share;
};

const kadomatsu: Decoration = (x, X, G) => {
  for (const at of [X - 12, X + 12]) {
    for (const [dx, h] of [
      [-3, 15],
      [0, 19],
      [3, 12],
    ]) {
      R(x, at + dx - 1, G - 5 - h + 3, 3, h, '#5a9a42');
      R(x, at + dx - 1, G - 5 - h + 3, 1, h, '#8ac064');
      // Cut at a slant, as the custom wants it.
      R(x, at + dx - 1, G - 5 - h + 2, 2, 1, '#e8ecc0');
      P(x, at + dx - 1, G - 5 - h + 1, '#e8ecc0');
      P(x, at + dx, G - h + 4, '#3e7a34');
    }
    for (let c = -6; c <= 6; c++) R(x, at + c, G - 9 + (c % 2 ? 0 : 1), 1, 3, c % 3 ? '#2e5a32' : '#4a7a42');
    R(x, at - 5, G - 6, 10, 7, '#c8a868');
    for (let c = -5; c < 5; c += 2) R(x, at + c, G - 6, 1, 7, '#a88a50');
    R(x, at - 5, G - 4, 10, 1, '#f4ecd8');
    R(x, at - 5, G - 1, 10, 1, '#f4ecd8');
    P(x, at, G - 7, '#e8402a');
  }
};

/** Each with its tall column and half the width in which it hides who stands behind it. */
const DECORATIONS: ReadonlyMap<string, readonly [at: number, half: number, paint: Decoration]> = new Map([
  ['koinobori', [6, 6, koinobori]],
  ['hina', [150, 13, hina]],
  ['tanabata', [172, 7, tanabata]],
  ['furin_rack', [140, 12, furinRack]],
  ['teru_bozu', [36, 20, teruBozu]],
  ['tsukimi', [60, 12, tsukimi]],
  ['momiji_lights', [0, 0, momijiLights]],
  ['kadomatsu', [96, 17, kadomatsu]],
]);

/** The strip has the carp streamers between its ticket office and the departure board. */
const columnOf = (id: string, at: number) => (inWide && id === 'koinobori' ? SLAY.pc0 : round(besideCab(mapX(at))));

/** The banners of a festival evening, each with its tall column, and half the width of one. */
const BANNERS = [
  [16, '#c8343e'],
  [52, '#2a3a6a'],
  [128, '#e8c040'],
  [164, '#3e7a4a'],
] as const;
const BANNER = 3;

/** Where nobody on the strip's platform wants to stand. */
export function eachCosyColumn({ station }: View, take: (x: number, half: number) => void): void {
  for (const [id, [at, half]] of DECORATIONS) if (half && station?.cosy?.includes(id)) take(columnOf(id, at), half);
  if (station?.fest) for (const [at] of BANNERS) take(round(mapX(at)) + 2, BANNER);
}

/** Seconds in which each is set up and taken away. */
const SETTING_UP = 2;
const standing: Record<string, Coming> = {};
for (const id of DECORATIONS.keys()) standing[id] = { k: 0, t: Number.NaN };

function festival(x: Ctx, rail: number, G: number, t: number): void {
  const [from, to] = [round(mapX(4)), round(mapX(176))];
  const top = rail - Math.min(40, round(0.45 * rail));
  const cable = (at: number) => {
    const u = ((at - from) % 64) / 64;
    return top + round(16 * u * (1 - u));
  };
  for (let at = from; at <= to; at++) P(x, at, cable(at), '#3a2e28');
  for (let at = from + 8, i = 0; at < to - 4; at += 16, i++) {
    const [y, colour] = [cable(at) + 1, i % 2 ? '#e8402a' : '#f4ecd8'];
    R(x, at + 1, y, 3, 1, '#2a2226');
    R(x, at, y + 1, 5, 4, colour);
    R(x, at, y + 3, 5, 1, mix(colour, '#5a2a1a', 0.2));
    R(x, at + 1, y + 5, 3, 1, '#2a2226');
    note(at, y + 1, 5, 4, i % 2 ? '#e8502a' : '#ffc070', 0.7);
  }
  BANNERS.forEach(([tall, colour], j) => {
    const X = round(mapX(tall));
    R(x, X, G - 33, 1, 34, '#8a8e96');
    for (let r = 0; r < 22; r++) {
      const to2 = round((1.2 * Math.sin(3 * t + 0.35 * r + j) * r) / 22);
      R(x, X + 1 + to2, G - 32 + r, 4, 1, r < 4 ? '#f4f0e6' : colour);
      if (r > 6 && r < 18 && r % 4 !== 3) R(x, X + 2 + to2, G - 32 + r, 2, 1, '#f4f0e6');
    }
  });
}

export function cosyDraw(x: Ctx, { station }: View, t: number, rows: StationRows, night: boolean): void {
  litCount = 0;
  if (!station) return;
  const G = H - rows.front > 8 ? rows.front + 6 : rows.front - 1;
  for (const [id, [at, , paint]] of DECORATIONS) {
    const share = coming(standing[id], station.cosy.includes(id), t, SETTING_UP);
    if (!share) continue;
    x.globalAlpha = share;
    paint(x, columnOf(id, at), G, t);
    x.globalAlpha = 1;
  }
  if (!station.fest || night) return;
  x.globalAlpha = comesIn('festival', t);
  festival(x, rows.rail, G, t);
  x.globalAlpha = 1;
}

/** What of them shines, over the finished picture. */
export function cosyGlow(): void {
  const dusk = clamp(1.6 * (env.dark - 0.25), 0, 1);
  if (!dusk || !litCount) return;
  const halo = glow(6, '#ff9a50', 3);
  for (let i = 0; i < litCount; i++) {
    const { x, y, w, h, colour, strength } = lit[i];
    shineRect(x, y, w, h, colour, 0.8 * strength * dusk);
    addDots(halo, x + (w >> 1) - 6, y + (h >> 1) - 6, 0.3 * strength * dusk);
  }
  buf.touch();
}
