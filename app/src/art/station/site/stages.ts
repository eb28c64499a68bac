// A building site from the delivery of the first timber to the finished building, one picture for every visible step.
import { clamp, hash, mk } from '../../kit';
import { line, P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import { round } from '../walls';
import { keep, W } from './kit';
import type { SiteRef } from './reference';
import { beam, frameAll, lot, OX, OY, post, posts, scaffold, sign, stake, stoneAt, truss } from './timber';

export interface SiteStage {
  c: Surface;
  ax: number;
  /** Height of the scaffold's upper deck above the ground. */
  deck: number;
}

/**
 * A row of the finished picture, without the margin `OY`: the first below the eave, or the very
 * top where there is no roof.
 */
const frameTop = (ref: SiteRef, roof: boolean) => (roof ? ref.eave + 1 : ref.y0);
/**
 * Without a roof the walls stop below the upper three tenths, which are left for the roof phase.
 * With `y0` 4 and `y1` 34 they reach up to row 13.
 */
const wallTop = (ref: SiteRef, roof: boolean) => (roof ? ref.eave + 1 : ref.y0 + round(0.3 * (ref.y1 - ref.y0)));
/**
 * Both ends count: a roof from row 4 to its eave at 13 has ten rows.
 */
const roofRows = (ref: SiteRef, roof: boolean) => (roof ? ref.eave : wallTop(ref, false)) - ref.y0 + 1;

/**
 * A picture 40 high with its eave at 13 has 25 rows between ground and frame, which gives a deck
 * at 24. Very low pictures still get 8.
 */
export const deck = (ref: SiteRef, roof: boolean) => Math.max(8, round(0.95 * (ref.h - 1 - frameTop(ref, roof))));

type Steps = (ref: SiteRef, roof: boolean) => number;
/** How many steps a phase shows; a phase that is not listed has one picture. */
const STEPS: ReadonlyMap<string, Steps> = new Map<string, Steps>([
  ['layout', () => 20],
  ['cut', () => 12],
  ['frame', () => 24],
  ['walls', (ref, roof) => Math.max(6, ref.h - 3 - frameTop(ref, roof))],
  ['roof', (ref, roof) => Math.max(4, roofRows(ref, roof))],
  ['paint', () => 16],
]);

/** Everything that a phase needs to paint its step `n` of `N`. */
interface Site {
  x: Ctx;
  ref: SiteRef;
  roof: boolean;
  n: number;
  N: number;
  /** The ground row and the body's outer columns. */
  G: number;
  /**
   * Like `G` these belong to the stage's canvas and include the margin `OX`, while everything in
   * `ref` counts from the finished picture's own corner.
   */
  a: number;
  b: number;
}

/** Copies rows of the finished or the unpainted picture into their place. */
function rows({ x, ref }: Site, from: Surface, ya: number, yb: number): void {
  const [top, end] = [Math.max(0, ya), Math.min(ref.h - 1, yb)];
  // An empty range is normal: a phase that has not yet raised a row asks for one that ends before
  // it starts.
  if (end < top) return;
  x.drawImage(from, 0, top, ref.w, end - top + 1, OX, OY + top, ref.w, end - top + 1);
}

/** A wash of colour along a row of the body. */
function edgeRow({ x, ref }: Site, y: number, colour: string, opacity: number): void {
  // Written as a negation so that a row outside the picture, where the value is undefined, is
  // skipped like an empty one.
  if (!(ref.rowL[y] >= 0)) return;
  x.globalAlpha = opacity;
  R(x, OX + ref.rowL[y], OY + y, ref.rowR[y] - ref.rowL[y] + 1, 1, colour);
  // The context is shared by the whole stage, so whatever is painted next would turn out pale
  // without this.
  x.globalAlpha = 1;
}

function scaffolding({ x, ref, roof, G }: Site, share: number): void {
  scaffold(x, ref, G, deck(ref, roof), share);
}

const SHEET = { cloth: '#a6bcc2', fold: '#93abb3', hem: '#e4ece6', shade: '#7f98a2' };

/** Behind the bare frame of a house hangs a sheet of old sailcloth, or all that lies beyond would show between its posts. */
function sheet({ x, ref, roof, G, a, b }: Site, share: number): void {
  if (!roof || share <= 0) return;
  const top = OY + frameTop(ref, true);
  // The full sheet runs from `a + 2` to `b - 2`, inside the outer columns.
  const w = round((b - a - 3) * share);
  const high = G - 3 - top;
  for (let c = 0; c < w; c++) {
    // Tied to the plate every few hands, it sags between.
    const sag = round(1.4 * Math.sin((Math.PI * (c % 9)) / 9));
    // The sag is taken off the height again, so the lower edge stays level, just above the sill.
    R(x, a + 2 + c, top + sag, 1, high - sag, c % 9 === 0 ? SHEET.fold : SHEET.cloth);
    P(x, a + 2 + c, top + sag, SHEET.hem);
    P(x, a + 2 + c, top + high - 1, SHEET.shade);
  }
}

function layout(site: Site): void {
  const { x, ref, n, G, a, b } = site;
  const k = n / 20;
  // A new stake for every 0.12 of progress: steps 1, 3, 5 and 8 of 20 bring the first to the
  // fourth. The strings are drawn before the stakes, so that the stakes cover their ends.
  const stakes = k ? Math.min(4, Math.ceil(k / 0.12)) : 0;
  const string = (x0: number, y0: number, x1: number, y1: number) => line(x, x0, G - y0, x1, G - y1, W.string);
  if (stakes >= 2) string(a, 4, b, 4);
  if (stakes >= 3) string(a, 4, a + 3, 7);
  if (stakes === 4) {
    string(a + 3, 7, b - 3, 7);
    string(b, 4, b - 3, 7);
  }
  const places = [
    [a, 1],
    [b, 1],
    [a + 3, 4],
    [b - 3, 4],
  ];
  for (const [c, up] of places.slice(0, stakes)) stake(x, c, G - up);
  // The chalk line runs between the shares 0.2 and 0.55, and the stones take over from there to
  // the end.
  const chalked = a + round((b - a) * clamp((k - 0.2) / 0.35, 0, 1));
  for (let c = a + 1; c < chalked; c += 2) P(x, c, G - 1, W.chalk);
  const at = posts(ref);
  for (const c of at.slice(0, round(clamp((k - 0.55) / 0.45, 0, 1) * at.length))) stoneAt(x, c, G);
}

function cut({ x, ref, n, G, a, b }: Site): void {
  const at = posts(ref);
  const [first, last] = [at[0], at[at.length - 1]];
  // The sill juts out one column beyond the outer posts. With posts at 10 and 40 it starts at 9
  // and ends at 25 after six steps. `posts` must give at least one column.
  if (n > 0) beam(x, first - 1, round(first - 1 + ((last + 2 - first) * n) / 12), G - 3, 2);
  R(x, b + 1, G, 3, 1, W.rawL);
  P(x, a - 2, G, W.rawL);
}

function frame(site: Site): void {
  const { x, ref, roof, n, G } = site;
  // The order is from back to front: sheet, frame, scaffold. Sheet and scaffold are complete after
  // 10 of the 24 steps, while the frame takes them all.
  sheet(site, Math.min(1, n / 10));
  frameAll(x, ref, G, OY + frameTop(ref, roof), n / 24, roof);
  scaffolding(site, Math.min(1, n / 10));
}

function walls(site: Site): void {
  const { x, ref, roof, n, N, G } = site;
  const T = wallTop(ref, roof);
  // The walls grow from the ground up. For a height of 40, `T` 14 and 23 steps, the upper edge is
  // at row 39 at first, at 28 after ten steps and at 14 in the end.
  const reached = ref.h - 1 - round(((ref.h - 1 - T) * n) / N);
  sheet(site, 1);
  frameAll(x, ref, G, OY + T, 1, roof);
  rows(site, ref.raw, reached, ref.h - 1);
  if (n < N) {
    edgeRow(site, reached, '#fff4dc', 0.6);
    // The posts are painted once more above the finished part, down to its edge but not through
    // the sill.
    for (const c of posts(ref)) post(x, c, OY + T, Math.min(G - 3, OY + reached));
  }
  scaffolding(site, 1);
}

function tiling(site: Site): void {
  const { x, ref, n, N } = site;
  truss(x, ref, OY + ref.eave + 1, 1);
  const done = round((n * roofRows(ref, true)) / N);
  // Tiles are laid from the eave upwards. With the eave at 13, three finished rows cover 11 to 13;
  // the battens are painted only above them.
  const tiled = ref.eave - done + 1;
  for (let y = ref.y0 + 1; y < tiled; y += 2) {
    if (ref.rowL[y] >= 0) R(x, OX + ref.rowL[y] + 1, OY + y, ref.rowR[y] - ref.rowL[y] - 1, 1, W.rawD);
  }
  // With nothing laid yet, `tiled` is the row below the eave, and the light edge would fall on the
  // wall.
  if (!done) return;
  rows(site, ref.c, tiled, ref.eave);
  edgeRow(site, tiled, '#ffffff', 0.35);
}

function topCourse(site: Site): void {
  const { x, ref, n, N, a } = site;
  const T = wallTop(ref, false);
  const done = round((n * roofRows(ref, false)) / N);
  // Continues the bare wall upwards from where the wall phase ended; the last step reaches `y0`.
  rows(site, ref.raw, T - done + 1, T);
  if (n > 0) beam(x, a, round(a + ((ref.x1 - ref.x0) * n) / N), OY + ref.y0 - 2, 2);
}

function roofing(site: Site): void {
  const { ref, roof } = site;
  rows(site, ref.raw, wallTop(ref, roof), ref.h - 1);
  // The finished walls are already in place, so either way only the part above them changes.
  (roof ? tiling : topCourse)(site);
  scaffolding(site, 1);
}

/** The edge of the fresh colour, and three drips below it. */
function wetPaint({ x, ref }: Site, F: number, p: number): void {
  x.globalAlpha = 0.5;
  for (let y = F; y <= ref.h - 3; y++) {
    // The edge is painted only where the body covers the column just coloured, or it would hang in
    // the air beside narrow rows.
    if (ref.rowL[y] < 0 || ref.rowL[y] > p - 1 || ref.rowR[y] < p - 1) continue;
    P(x, OX + p - 1, OY + y, y % 2 ? '#ffffff' : '#fff4dc');
  }
  x.globalAlpha = 0.35;
  for (let d = 0; d < 3; d++) {
    const c = ref.x0 + Math.trunc(hash(7.1 * d) * Math.max(1, p - ref.x0));
    const y = F + 2 + Math.trunc(hash(3.7 * d) * (ref.h - F - 6));
    if (ref.rowL[y] >= 0 && ref.rowL[y] <= c && c <= ref.rowR[y]) P(x, OX + c, OY + y + 1, '#ffffff');
  }
  x.globalAlpha = 1;
}

function painting(site: Site): void {
  const { x, ref, roof, n } = site;
  const F = frameTop(ref, roof);
  rows(site, ref.raw, F, ref.h - 1);
  // The roof was finished in an earlier phase and keeps its colours. It ends at the eave, and the
  // bare part starts one row below it.
  if (roof) rows(site, ref.c, ref.y0, ref.eave);
  // The first column still unpainted. For a body from 4 to 35 it is 20 after eight steps and 36 at
  // the end, so that the last column is coloured too.
  const p = round(ref.x0 + ((ref.x1 - ref.x0 + 1) * n) / 16);
  const below = ref.h - F;
  if (n > 0) x.drawImage(ref.c, 0, F, p, below, OX, OY + F, p, below);
  if (n < 16) wetPaint(site, F, p);
  // The scaffold stays whole up to step 12 and then loses a quarter with each step, until none is
  // left at 16.
  scaffolding(site, n < 12 ? 1 : (16 - n) / 4);
}

const PHASES: ReadonlyMap<string, (site: Site) => void> = new Map([
  ['layout', layout],
  ['cut', cut],
  ['frame', frame],
  ['walls', walls],
  ['roof', roofing],
  ['paint', painting],
]);

function paintStage(ref: SiteRef, phase: string, n: number, N: number, roof: boolean): Surface {
  const c = mk(ref.w + 2 * OX, ref.h + OY);
  const x = c.getContext('2d');
  const site: Site = { x, ref, roof, n, N, G: c.height - 1, a: OX + ref.x0, b: OX + ref.x1 };
  // The finished building returns before the lot is painted, so no trace of the site remains.
  if (phase === 'open') {
    x.drawImage(ref.c, OX, OY);
    return c;
  }
  lot(x, site.a, site.b, site.G);
  const work = PHASES.get(phase);
  if (!work) sign(x, site.a - 1, site.G);
  else {
    // Every phase after the layout stands on the full set of stones. The layout sets them one by
    // one and must not find them there already.
    if (phase !== 'layout') for (const at of posts(ref)) stoneAt(x, at, site.G);
    work(site);
  }
  return c;
}

/** Tells finished pictures of one size apart, also after the cache was emptied. */
const numbers = new WeakMap<Surface, number>();
let lastNumber = 0;
/**
 * A number is not given out twice, and the first is 1, so 0 never has to be told from a missing
 * one. The weak map does not keep a picture alive.
 */
function numberOf(c: Surface): number {
  let n = numbers.get(c);
  if (!n) {
    n = ++lastNumber;
    numbers.set(c, n);
  }
  return n;
}

/** A site's picture in a phase; `q` is the progress inside it. */
export function stage(ref: SiteRef | null | undefined, phase: string, q = 0, roof = true): SiteStage | null {
  if (!ref) return null;
  // A phase without steps has `N` 0, so its step is 0 whatever the progress.
  const N = STEPS.get(phase)?.(ref, roof) ?? 0;
  // NaN counts as 0. Rounding to whole steps lets close values share one picture: of 20 steps,
  // 0.26 and 0.25 both show the fifth.
  const n = round(clamp(q || 0, 0, 1) * N);
  const key = `st|${ref.w}x${ref.h}|${numberOf(ref.c)}|${phase}|${n}|${roof ? 1 : 0}`;
  return keep(key, () => ({ c: paintStage(ref, phase, n, N, roof), ax: OX + ref.ax, deck: deck(ref, roof) }));
}
