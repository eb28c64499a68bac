// Sunlight that falls in parallel shafts through the air while the sun is low, with dust drifting in it: for every scene of both
// layouts, each with its own edges from which the light comes. Shafts are painted a few times a second and added to the frame.
import { BAYER, css, hash, mix3, round, type Triple } from '../../art/kit';
import { P } from '../../art/pixels';
import { type Ctx, Surface } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { ShaftEmitter } from '../../core/config/light';
import { brighten, shownPart } from '../layers/onto-frame';
import { buf, H, W } from '../surface';
import { frame, SUN } from '../traces';
import { env } from './env';

const { step, alpha: LEVELS, core, breathe, wDef, warm, mixK, mote, em: EMITTERS } = CONFIG.SHAFTS;
const fraction = (v: number) => v - Math.floor(v);

interface Mote {
  x: number;
  y: number;
  length: number;
  width: number;
}
/** The shafts as they were last painted. */
export const cast = {
  picture: new Surface(1, 1),
  /** First pixel and end of each run that the shafts touch, so that adding them costs their area and not the frame's. */
  runs: [] as number[],
  motes: [] as Mote[],
  dx: 0,
  dy: 1,
  madeFor: [] as (string | number)[],
};

/** The set of a name, or of its part before the first underscore: every town without light of its own has that of `town`. */
function emittersOf(name: string): readonly ShaftEmitter[] | undefined {
  const sets: Readonly<Record<string, readonly ShaftEmitter[] | undefined>> = EMITTERS;
  const own = (key: string) => (Object.hasOwn(sets, key) ? sets[key] : undefined);
  return own(name) ?? own(name.split('_')[0]) ?? own('def');
}

interface Shaft {
  x: number;
  y: number;
  length: number;
  width: number;
  strength: number;
}
/** Pixels by which a shaft is wider at its foot. */
const GROW = 2;
/** Part of a shaft over which it fades in at the edge, and out toward the ground. */
const FADE_IN = 0.5;
const FADE_OUT = 0.35;

/** Strength across a shaft, 0 on its axis and 1 at its rim: three steps with dithered seams and a brighter core. */
function across(off: number, threshold: number): number {
  const at = off * LEVELS.length + (threshold - 7.5) / 24;
  if (at >= LEVELS.length) return 0;
  return LEVELS[Math.max(0, Math.floor(at))] + (off < 0.2 ? core : 0);
}

/** The light's pixel for each strength. */
const tones = new Uint32Array(256);

function mixTones([red, green, blue]: Triple): void {
  for (let value = 0; value < 256; value++) {
    const k = value / 255;
    tones[value] = (value << 24) | (round(blue * k) << 16) | (round(green * k) << 8) | round(red * k);
  }
}

/** Lighter pixels win where shafts cross, so that crossings don't burn out. */
function paintShaft({ x, y, length, width, strength }: Shaft): void {
  const { picture, runs, dx, dy } = cast;
  const { px, width: w, height: h } = picture;
  const drop = length * dy;
  for (let row = 0; row < drop; row++) {
    const u = row / drop;
    const along = Math.min(1, u / FADE_IN, (1 - u) / FADE_OUT);
    const half = (width + GROW * u) / 2 / Math.max(0.2, dy);
    const middle = x + (dx / dy) * row;
    const py = y + row;
    if (py < 0 || py >= h) continue;
    const last = Math.min(w - 1, middle + half);
    for (let col = Math.max(0, Math.ceil(middle - half)); col <= last; col++) {
      const threshold = BAYER[(col & 3) + 4 * (py & 3)];
      const level = across(Math.abs(col - middle) / half, threshold);
      if (level === 0) continue;
      // The ends thin out in steps as well.
      const a = level * strength * (Math.floor(4 * along + threshold / 16) / 4);
      const value = round(255 * Math.min(1, a));
      const i = py * w + col;
      if (value <= px[i] >>> 24) continue;
      if (px[i] === 0) {
        if (col > 0 && runs[runs.length - 1] === i) runs[runs.length - 1]++;
        else runs.push(i, i + 1);
      }
      px[i] = tones[value];
    }
  }
}

const rowOf = (share: number) => (share <= 1.5 ? round(share * H) : share);

/** Columns in which shafts may start so that they end in the picture. */
function startRange(run: number): [number, number] {
  const [from, to] = SUN.dir > 0 ? [0, W - run] : [run, W];
  if (to - from >= 8) return [from, to];
  return SUN.dir > 0 ? [-run / 2, W / 2] : [W / 2, W + run / 2];
}

function castFrom(edge: ShaftEmitter, index: number, time: number, strength: number): void {
  const { dx, dy } = cast;
  const y = rowOf(edge.y);
  const drop = rowOf(edge.gy) - y;
  if (drop < 4) return;
  const [from, to] = startRange((drop * Math.abs(dx)) / Math.max(0.05, dy));
  const n = edge.n ?? Math.max(2, round(W / (edge.every ?? 60)));
  const [thin, wide] = edge.w ?? wDef;
  for (let i = 0; i < n; i++) {
    const seed = 7.31 * (edge.seed ?? 1) + 13.7 * i + 41.1 * index;
    const [h1, h2, h3] = [hash(seed), hash(seed + 2.2), hash(seed + 5.9)];
    const start = from + ((to - from) * (i + 0.25 + 0.5 * fraction(0.618 * i + 0.3 * h1))) / n;
    const period = breathe[0] + (breathe[1] - breathe[0]) * h2;
    const breath = round(10 * (0.8 + 0.2 * Math.sin((2 * Math.PI * time) / period + 6.28 * h3))) / 10;
    const width = round(thin + (wide - thin) * h2) + (breath >= 0.95 ? 1 : 0);
    const shaft = { x: round(start), y, length: drop / dy, width, strength: strength * breath * (0.75 + 0.25 * h3) };
    paintShaft(shaft);
    for (let m = 0; m < 2; m++) cast.motes.push(shaft);
  }
}

function forget(): void {
  const { picture, runs } = cast;
  if (picture.width !== W || picture.height !== H) cast.picture = new Surface(W, H);
  else for (let k = 0; k < runs.length; k += 2) picture.px.fill(0, runs[k], runs[k + 1]);
  runs.length = cast.motes.length = 0;
}

function changed(...now: (string | number)[]): boolean {
  const before = cast.madeFor;
  if (before.length && now.every((v, i) => v === before[i])) return false;
  for (let i = 0; i < now.length; i++) before[i] = now[i];
  return true;
}

function addToFrame(): void {
  const { picture, runs } = cast;
  const { left, top, right, bottom } = shownPart();
  const { px } = buf;
  const light = picture.px;
  for (let k = 0; k < runs.length; k += 2) {
    const row = Math.floor(runs[k] / W);
    if (row < top || row >= bottom) continue;
    const end = Math.min(runs[k + 1], row * W + right);
    for (let i = Math.max(runs[k], row * W + left); i < end; i++) px[i] = brighten(px[i], light[i]);
  }
  buf.touch();
}

function dust(ctx: Ctx, t: number, strength: number, colour: string): void {
  const { motes, dx, dy } = cast;
  ctx.globalCompositeOperation = 'lighter';
  for (let m = 0; m < motes.length; m++) {
    const { x, y, length, width } = motes[m];
    const u = fraction(hash(3.7 * m + 0.3) + t * mote * (0.6 + 0.8 * hash(m)));
    const aside = (hash(5.1 * m) - 0.5) * 0.8 * width;
    const s = u * length;
    ctx.globalAlpha = strength * (0.25 + 0.35 * (0.5 + 0.5 * Math.sin(0.9 * t + 2.3 * m))) * (1 - 0.6 * u);
    P(ctx, round(x + dx * s - dy * aside), round(y + dy * s + dx * aside), colour);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

const WEAKEST = 0.03;

/** Shafts of the named set over the finished frame. */
export function godRays(ctx: Ctx, t: number, times = 1, set = 'def'): void {
  const strength = Math.min(1, SUN.ray * times);
  const edges = emittersOf(set);
  if (frame.low || !(strength >= WEAKEST) || !edges) return;
  const tick = Math.floor(t / step);
  // The first light begins at one twelfth, not at two.
  const twelfths = round(12 * Math.sqrt(strength) * Math.min(1, strength / (2 * WEAKEST))) / 12;
  const colour = mix3(env.rim, warm, mixK);
  // The hour's drift waits for the next tick; only a leap of the light doesn't.
  const [r, g, b] = colour.map((channel) => channel >> 4);
  if (changed(tick, set, round(20 * SUN.ang), SUN.dir, twelfths, r, g, b, W, H)) {
    forget();
    cast.dx = Math.cos(SUN.ang) * SUN.dir;
    cast.dy = Math.sin(SUN.ang);
    mixTones(colour);
    edges.forEach((edge, i) => {
      castFrom(edge, i, tick * step, twelfths);
    });
  }
  addToFrame();
  dust(ctx, t, twelfths, css(mix3(colour, '#ffffff', 0.5)));
}
