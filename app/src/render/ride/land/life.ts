// What lives and moves on the land: people and animals, boats and gulls, surf, waterfalls and the smoke of chimneys.
import { get, hash, round } from '../../../art/kit';
import { type LandLife, type LifeKind, standsIn } from '../../../art/land';
import { map, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { air } from '../../fx/air';
import { smokeCloud } from '../../fx/shapes';
import { env } from '../../light/env';
import { acAnimal } from '../../shared/figures/people';
import { W } from '../../surface';
import { RIDE } from '../../traces';
import { WXS } from '../../weather/state';
import { clearOf, type Free } from '../line/events';
import { type Lie, lie as newLie } from './chunks';
import { LG, shownRows } from './geometry';
import { countryman, sizeIn } from './people';
import { type Band, PASSES } from './segments';

const MARGIN = 24;

const [BOAT_W, BOAT_H] = [14, 8];
/** Rows of open water between a boat and the fields before it. */
const AFLOAT = 7;
const boatSpr = (variant: number) =>
  get(`lboat|${variant}`, BOAT_W, BOAT_H, (x) => {
    const [hull, deep] = variant ? ['#f0f0ec', '#b8bcc4'] : ['#3a6aa0', '#28486e'];
    R(x, 0, 5, 14, 1, hull);
    R(x, 1, 6, 12, 1, hull);
    R(x, 2, 7, 10, 1, deep);
    R(x, 3, 2, 5, 3, '#f4f2ec');
    R(x, 3, 2, 5, 1, '#ffffff');
    R(x, 4, 3, 3, 1, '#4a6a86');
    R(x, 10, 0, 1, 5, '#6a5a4a');
    if (variant) R(x, 11, 0, 2, 2, '#d8402a');
  });

const GULL = [
  ['w.....w', '.w...w.', '..www..', '...g...'],
  ['.......', '..www..', 'ww.g.ww', '.......'],
];
const gullSpr = (frame: number) =>
  get(`lgull|${frame & 1}`, 7, 4, (x) => map(x, GULL[frame & 1], { w: '#f4f8fc', g: '#a8b0bc' }));

interface Moment {
  t: number;
  band: Band;
  lie: Lie;
}
type Draw = (ctx: Ctx, x: number, y: number, a: number, m: Moment, entry: LandLife) => void;

const afloat = new Surface(BOAT_W, BOAT_H);

/** What is seen of a boat: shores, capes and all that stands on them lie before it. */
function beyondLand(boat: Surface, x: number, y: number, { chunks, xs, y: top }: Lie): Surface {
  const seen = afloat.getContext();
  seen.globalCompositeOperation = 'copy';
  seen.drawImage(boat, 0, 0);
  seen.globalCompositeOperation = 'destination-out';
  for (let i = 0; i < chunks.length; i++) {
    if (xs[i] < x + BOAT_W && xs[i] + chunks[i].w > x) seen.drawImage(chunks[i].c, xs[i] - x, top - y);
  }
  return afloat;
}

const person =
  (kind: 'farmer' | 'fisher' | 'walker'): Draw =>
  (ctx, x, y, a, { t, band }) =>
    countryman(ctx, kind, x, y, a, t, band);

const DRAWS: Partial<Record<LifeKind, Draw>> = {
  // It stands in the picture already.
  scarecrow() {},
  farmer: person('farmer'),
  fisher: person('fisher'),
  walker: person('walker'),
  foam(ctx, x, y, a, { t }, entry) {
    const u = wrap(0.5 * t + 0.1 * a + 0.07 * entry[1], 1);
    ctx.globalAlpha = 0.9 * Math.sin(Math.PI * u);
    R(ctx, round(x) + round(3 * u), y - round(2 * u), 4, 1, '#f4fbff');
    ctx.globalAlpha = 1;
  },
  fall(ctx, x, y, a, { t }) {
    // By night and in rain it is a dim thread: bright drops would be a chain of lamps.
    ctx.globalAlpha = 0.8 * (1 - 0.8 * Math.max(env.dark, 0.8 * WXS.rainK));
    for (let f = 0; f < 4; f++) R(ctx, x, y + Math.floor((30 * t + (f * a) / 4) % a), 2, 2, '#ffffff');
    ctx.globalAlpha = 1;
  },
  boat(ctx, x, y, a, { t, band, lie }) {
    const left = x + round(6 * Math.sin(0.05 * t + 20 * a));
    // Beyond the fields its hull is seen, or it would sail over their trees.
    const row = band === 'near' ? y : Math.min(y, LG.nearY + standsIn(LG.nearH).edge - AFLOAT);
    const top = row - 7 + round(Math.sin(1.4 * t + 9 * a));
    // Far out it is seen through the air that lies before the hills, and not as if it sailed among the trees.
    if (band !== 'near') ctx.globalAlpha = 0.55;
    ctx.drawImage(beyondLand(boatSpr(a > 0.5 ? 1 : 0), left, top, lie), left, top);
    ctx.globalAlpha = 1;
  },
  gull(ctx, x, y, a, { t }) {
    const sway = [round(18 * Math.sin(0.3 * t + 7 * a)), round(3 * Math.sin(0.9 * t + 3 * a))];
    ctx.drawImage(gullSpr(Math.floor(4 * t + 5 * a)), x + sway[0], y + sway[1]);
  },
};

type Habit = readonly (readonly [until: number, anim: string])[];
const WADER: Habit = [
  [0.45, 'eat'],
  [0.6, 'idle'],
  [0.72, 'look'],
  [0.8, 'groom'],
  [1, 'walk'],
];
const HABITS: Partial<Record<LifeKind, Habit>> = {
  heron: WADER,
  crane: WADER,
  monkey: [
    [0.5, 'eat'],
    [0.8, 'sit'],
    [1, 'look'],
  ],
  deer: [
    [0.6, 'eat'],
    [1, 'look'],
  ],
  cat: [
    [0.5, 'sleep'],
    [0.8, 'sit'],
    [1, 'idle'],
  ],
};
const OTHERS: Habit = [
  [0.45, 'eat'],
  [0.7, 'look'],
  [1, 'idle'],
];

const beast = { anim: 'idle', t: 0, dir: 1, id: '', shadow: true, scale: 1 };
/** A little larger than people are drawn, or small animals could not be told apart. */
const LARGER = 1.3;

function animal(ctx: Ctx, kind: LifeKind, x: number, y: number, a: number, { t, band }: Moment): void {
  const cycle = (0.13 * t + 7 * a) % 1;
  const habit = HABITS[kind] ?? OTHERS;
  beast.anim = (habit.find(([until]) => cycle < until) ?? habit[0])[1];
  beast.t = t + 17 * a;
  beast.scale = LARGER * sizeIn(band);
  beast.dir = a > 0.5 ? -1 : 1;
  beast.id = `land|${kind}|${round(997 * a)}`;
  const wades = habit === WADER ? round(5 * Math.sin(0.09 * t + 11 * a)) : 0;
  acAnimal(ctx, x + wades, y, kind, beast);
}

/** Each chunk has a phase of its own: the same stretch of land never shows two animals in one pose. */
const phaseOf = (ox: number) => hash((3.31 * ox) / 256 + 0.7);

/** The chimneys of a band: column, row, and a number of its own for each. */
const chimneys: number[] = [];
/** Seconds from one puff to the next, and those that one lasts. */
const [PUFF_EVERY, PUFF_LASTS] = [0.5, 1.6];
/** How fast a puff slows down. */
const DRAG = 0.45;

/** Where in the list the chimney of the n-th puff stands; it was in the picture when the puff left it, `passed` columns ago. */
function smokingOne(n: number, passed: number): number {
  let [found, best] = [-1, 0];
  for (let i = 0; i < chimneys.length; i += 3) {
    const left = chimneys[i] + passed;
    const own = hash(chimneys[i + 2] + 1.7 * n);
    if (left >= 0 && left < W && own > best) [found, best] = [i, own];
  }
  return found;
}

/** One chimney at a time gives a puff, which the land leaves behind. */
function smoke(ctx: Ctx, t: number): void {
  const drift = -0.35 * RIDE.v + 0.5 * air.wind;
  for (let n = Math.floor(t / PUFF_EVERY); t - PUFF_EVERY * n < PUFF_LASTS; n--) {
    const age = t - PUFF_EVERY * n;
    const passed = PASSES.near * RIDE.v * age;
    const i = smokingOne(n, passed);
    if (i < 0) continue;
    const way = (1 - Math.exp(-DRAG * age)) / DRAG;
    const x = chimneys[i] + passed + drift * way;
    const y = chimneys[i + 1] - (6 + 3 * hash(3.1 * n)) * way;
    smokeCloud(ctx, round(x), round(y), 2, 1 - age / PUFF_LASTS, '#e8e8ec');
  }
  ctx.globalAlpha = 1;
}

const moment: Moment = { t: 0, band: 'near', lie: newLie('near') };

const NOWHERE: Free = [];

/** Draws a band's life in daylight colours, in the way out's columns; whoever comes to where there is no land fades. */
export function landLife(ctx: Ctx, lie: Lie, t: number, noLand = NOWHERE): void {
  const { band, chunks, xs, y: top } = lie;
  moment.t = t;
  moment.band = band;
  moment.lie = lie;
  const bottom = shownRows();
  const smokes = band === 'near' && env.dark < 0.92 && WXS.rainK < 0.5;
  chimneys.length = 0;
  for (let i = 0; i < chunks.length; i++) {
    const { dyn, w, ox } = chunks[i];
    for (let j = 0; j < dyn.length; j++) {
      const entry = dyn[j];
      const [kind, cx, cy, a] = entry;
      // The neighbour has it too.
      if (cx < 0 || cx >= w) continue;
      const x = xs[i] + cx;
      const y = top + cy;
      if (kind === 'smoke') {
        if (smokes) chimneys.push(x, y, ox + cx);
        continue;
      }
      if (x < -MARGIN || x > W + MARGIN || y > bottom) continue;
      const seen = clearOf(x, noLand, 4);
      if (!seen) continue;
      ctx.globalAlpha = seen;
      const draw = DRAWS[kind];
      if (draw) draw(ctx, x, y, a, moment, entry);
      else animal(ctx, kind, x, y, (a + 0.618 * phaseOf(ox) + 0.37 * j) % 1, moment);
      ctx.globalAlpha = 1;
    }
  }
  smoke(ctx, t);
}
