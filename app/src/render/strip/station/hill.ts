// The village hill behind the track: its crest under woods and cedar groves, the terraces with their walls, steps, lanterns,
// tea rows and paddies. What stands on the terraces is in village.ts.
import { clamp, hash, hash2, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { VINE } from '../../../art/station/palettes';
import { type Ctx, Surface } from '../../../art/surface';
import { oval, wCedar } from '../../scenery';
import { type Ground, noteLights } from '../../shared/station/ground';
import { SLAY, slvHalf } from '../../shared/station/layout';

/** Turf of the hill in shade and in light; masonry: face, lit, joint. */
export const hillTones = ({ pal, snow }: Ground) =>
  snow ? ['#d8e2ec', '#c4d0dc'] : [mix(pal.grassD, '#2a4a2a', 0.35), mix(pal.grassD, '#2a4a2a', 0.15)];
export const stones = (snow: boolean) => (snow ? ['#c8ccd4', '#dfe3ea', '#a8aeb8'] : ['#8a867c', '#a09a8e', '#6e6a62']);

/** The hill's crest: it rises by whole terraces towards the middle, in a soft wave. */
function hillTop(x: number): number {
  const { BG, nLv, ter, hc, hw } = SLAY;
  const d = Math.abs(x - hc) / hw;
  const lift = nLv ? clamp((nLv + 1.2) * (1 - d) + 0.55, 0, nLv + 1.05) : 0;
  return Math.round(BG - 10 - 6 * Math.sin(0.013 * x + 1) - 4 * Math.sin(0.041 * x) - lift * ter);
}

/** Groves of two to six cedars along the crest, the tallest in their middle. */
function groves(x: Ctx, { ww, pal, snow }: Ground): void {
  for (let gx = 4 + Math.floor(20 * hash(0.13 * ww)); gx < ww; ) {
    const n = 2 + Math.floor(5 * hash(0.37 * gx));
    const tall = 18 + Math.floor(12 * hash(2.1 * gx));
    for (let i = 0; i < n; i++) {
      const middle = 1 - Math.abs(i - (n - 1) / 2) / Math.max(1, n / 2);
      const down = hash(1.7 * gx + i) < 0.3 ? 4 + Math.floor(8 * hash(0.9 * gx)) : 0;
      const h = Math.round(tall * (0.62 + 0.38 * middle)) - (down >> 1) + Math.floor(5 * hash(3.1 * gx)) - 2;
      wCedar(x, gx, hillTop(gx) + 4 + down - Math.floor(4 * hash(1.3 * gx)), Math.max(12, h), pal, snow ? 0.8 : 1);
      gx += 5 + Math.floor(5 * hash(0.61 * gx + i));
    }
    gx += 16 + Math.floor(38 * hash(0.29 * gx));
  }
}

/** Body, lit top and foot of a crown. */
type Crown = readonly [body: string, light: string, shade: string];

const crownOf = (colour: string): Crown => [colour, mix(colour, '#ffffff', 0.13), mix(colour, '#1e3a4a', 0.16)];

/** What stands out of the woods in whole groves: their share, and their colours. */
const GROVES: Readonly<Record<string, readonly [share: number, ...colours: string[]] | undefined>> = {
  spring: [0.3, '#f0bccc', '#e8a8bc'],
  autumn: [0.62, '#cc6a3c', '#d89848', '#b8503c'],
};

/** Broad crowns in rows, the farther before the nearer: from the platform the hill is one quiet mass. */
function* crowns(x: Ctx, { ww, pal, season, snow }: Ground): Generator<void> {
  const { BG } = SLAY;
  const plain = crownOf(snow ? '#ccd8e4' : mix(pal.grassD, '#2e5a46', 0.35));
  const [share, ...colours] = GROVES[season] ?? [0];
  const special = colours.map((colour) => crownOf(mix(colour, plain[0], 0.2)));
  for (let down = 1; down < 120; down += 4) {
    for (let X = -3 + ((down * 3) % 7); X < ww + 6; X += 8 + Math.floor(4 * hash(X + down))) {
      const y = hillTop(X) + down + Math.floor(5 * hash2(X, down)) - (down > 4 ? 2 : 0);
      if (y > BG) continue;
      const grove = hash2(Math.floor((X + 2 * down) / 34), Math.floor(down / 13));
      const [body, light, shade] = grove < share ? special[Math.floor((grove / share) * special.length)] : plain;
      const r = 4 + Math.floor(5 * hash(1.7 * X + down));
      oval(x, X, y + 2, r, 4, shade);
      oval(x, X, y + 1, r, 3, body);
      oval(x, X - 1, y - 1, r - 3, 1, light);
    }
    yield;
  }
}

/** The air between makes the whole hill paler, and only the hill. */
function hazed(x: Ctx, layer: Surface, snow: boolean): void {
  const hill = layer.getContext();
  hill.globalCompositeOperation = 'source-atop';
  hill.globalAlpha = snow ? 0.2 : 0.22;
  R(hill, 0, 0, layer.width, layer.height, '#b2c8d8');
  x.drawImage(layer, 0, 0);
}

/** Answers the colours of its slope: by night the moon lies on that, and the cedars on the crest are dark. */
export function* woodedHill(x: Ctx, g: Ground): Generator<void, ReadonlySet<number>> {
  const { ww, hh, snow } = g;
  const [slope, crest] = [new Surface(ww, hh), new Surface(ww, hh)];
  const hill = slope.getContext();
  const [turf] = hillTones(g);
  for (let X = 0; X < ww; X++) R(hill, X, hillTop(X), 1, SLAY.BG + 2 - hillTop(X), turf);
  yield* crowns(hill, g);
  groves(crest.getContext(), g);
  yield;
  hazed(x, slope, snow);
  hazed(x, crest, snow);
  return new Set(snow ? [] : slope.px);
}

const PADDY: Readonly<Record<string, string | undefined>> = {
  spring: '#9ab8d0',
  rainy: '#9ab8d0',
  summer: '#5a9a3a',
  autumn: '#c8a858',
  winter: '#eef2f8',
};

function teaRows(x: Ctx, left: number, top: number, w: number, bottom: number): void {
  for (let y = top, row = 0; y + 2 < bottom; y += 4, row++) {
    R(x, left, y + 2, w, 1, '#5a4a34');
    for (let X = left + 2 * (row % 2); X + 4 <= left + w; X += 5) {
      R(x, X, y + 1, 4, 2, '#3a6a36');
      R(x, X + 1, y, 2, 1, '#3a6a36');
      R(x, X + 1, y + 1, 2, 1, '#5a8e4a');
      P(x, X + 1, y, '#6ea458');
    }
  }
}

function paddy(x: Ctx, g: Ground, left: number, top: number, w: number, bottom: number): void {
  const colour = PADDY[g.season] ?? PADDY.autumn!;
  R(x, left, top, w, bottom - top, colour);
  R(x, left, top, w, 1, g.snow ? '#ffffff' : mix(colour, '#ffffff', 0.3));
  if (g.season === 'spring' || g.season === 'rainy') {
    for (let y = top + 2; y < bottom; y += 2)
      for (let X = left + 1 + (y % 4 ? 1 : 0); X < left + w; X += 3) P(x, X, y, '#6aa050');
  } else if (!g.snow) {
    // Rows of rice, seen from the valley.
    const shade = mix(colour, '#3a3a1a', 0.2);
    for (let y = top + 2; y < bottom; y += 2) for (let X = left + (y % 3); X < left + w; X += 3) P(x, X, y, shade);
  }
  R(x, left - 1, bottom, w + 2, 1, hillTones(g)[0]);
}

function plots(x: Ctx, g: Ground, level: number, s0: number, s1: number, top: number, G: number): void {
  const [from, to] = [top + 2, G - 3];
  if (to - from < 4) return;
  for (let X = s0 + 8; X < s1 - 8; X += 46) {
    const u = hash(7.1 * level + 0.13 * X);
    const w = Math.min(30 + Math.floor(10 * u), s1 - 8 - X);
    if (u < 0.4 && !g.snow) teaRows(x, X, from, w, to);
    else if (u < 0.65) paddy(x, g, X, from, w, to);
  }
}

function wall(x: Ctx, { pal, snow }: Ground, level: number, s0: number, s1: number, G: number): void {
  const stone = stones(snow);
  for (let course = 0; course < 6; course++) {
    const out = course >> 1;
    const [left, w] = [s0 + 3 - out, s1 - s0 - 6 + 2 * out];
    const y = G + 1 + course;
    R(x, left, y, w, 1, stone[(course + 1) % 2]);
    for (let X = left + (course % 2 ? 3 : 0); X < left + w; X += 6) P(x, X, y, stone[2]);
  }
  R(x, s0 + 3, G + 1, s1 - s0 - 6, 1, snow ? '#ffffff' : pal.grass);
  if (snow) return;
  for (let X = s0 + 4; X < s1 - 4; X += 3) {
    if (hash(0.71 * X + level) >= 0.18) continue;
    const long = 1 + Math.floor(4 * hash(1.3 * X));
    for (let y = 0; y < long; y++) P(x, X, G + 2 + y, VINE[(X + y) % VINE.length]);
  }
}

/** A small red paper lantern on its hook. */
export function chLantern(x: Ctx, X: number, Y: number): void {
  P(x, X + 1, Y - 1, '#2a2420');
  R(x, X + 1, Y, 3, 1, '#2a2420');
  R(x, X, Y + 1, 5, 4, '#d8402a');
  R(x, X + 1, Y + 1, 1, 4, '#f07a5a');
  R(x, X + 1, Y + 5, 3, 1, '#2a2420');
}

function steps(x: Ctx, { snow }: Ground, level: number, G: number): void {
  const { hc, ter } = SLAY;
  const stone = stones(snow);
  const left = level % 2 === 1;
  const sx = Math.round(hc + (left ? -0.55 : 0.5) * slvHalf(level));
  for (let s = 0; s <= ter - 2; s += 2) {
    const X = sx + Math.round((left ? -0.35 : 0.35) * s);
    R(x, X, G + s, 5, 2, stone[(s / 2) % 2]);
  }
  R(x, sx - 1, G - 1, 7, 1, stone[2]);
  if (hash(3.7 * level) >= 0.7) return;
  R(x, sx + 6, G - 8, 1, 8, '#6a4a30');
  chLantern(x, sx + 5, G - 13);
  noteLights(x, { lights: [[sx + 7, G - 10, 6, '#ffb860']] }, 0, 0, '');
}

/** One terrace with its ground on row `G`: surface, plots, retaining wall and the flight of steps down. */
export function terrace(x: Ctx, g: Ground, level: number, G: number): void {
  const { BG, hc, nLv, ter } = SLAY;
  const half = slvHalf(level);
  const [s0, s1] = [Math.round(hc - half), Math.round(hc + half)];
  const top = level === nLv ? G - 9 : BG - (level + 1) * ter + 7;
  const [dark, light] = hillTones(g);
  for (let X = s0; X < s1; X++) {
    const e = Math.min(X - s0, s1 - 1 - X);
    const from = top + (e < 6 ? 6 - e : 0);
    R(x, X, from, 1, G + 1 - from, light);
    // Tufts in rows, as on mown grass.
    if (X % 7 === 0) for (let y = from + 1; y < G; y += 4) R(x, X + 2 * Math.floor(3 * hash2(X, y)), y, 1, 2, dark);
  }
  plots(x, g, level, s0, s1, top, G);
  wall(x, g, level, s0, s1, G);
  steps(x, g, level, G);
}
