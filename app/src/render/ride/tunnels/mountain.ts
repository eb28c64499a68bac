// The picture of a tunnel: its hill with a portal at either end and the bore between them cut open, in two layers, behind the train and
// before it. A long one takes longer than a frame, so they are painted while they still lie beyond the screen's edge.
import { clamp, hash, mix, round } from '../../../art/kit';
import { pal } from '../../../art/land';
import { type LightAt, type PortalOptions, portal, slopeGrid } from '../../../art/land/portals';
import { P, R } from '../../../art/pixels';
import { season as seasonOf } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import { ahead } from '../../layers/ahead';
import { canopySlices } from '../../scenery';
import type { Span, TunnelPicture, TunnelSpec } from '../structures';
import { BORE_H, tunBore } from './bore/bore';
import { tunGallery } from './bore/gallery';
import { tunProfile } from './hill/crest';
import { foot } from './hill/foot';
import { tunGroves } from './hill/groves';
import { CUT, CUT_DARK, cutting, outcrops, rockPalette, tunRockBody } from './hill/rock';
import { crestTrees, slopeConifers } from './hill/trees';
import { isKind, TT16, TUN_IN, TUN_M, TUN_MO } from './kinds';

/** Room above the highest crest for its trees, and before the hill for the shrine's steps. */
const TREETOPS = 20;
const STEPS = 12;

/** A hill's height over a rail row, without its trees. */
export function tunH(rail: number, kind: string): number {
  const h = clamp(round(0.55 * rail + 36), 72, 128);
  return kind === 'coastal_rock' ? Math.max(76, round(0.9 * h)) : h;
}

interface Wish {
  season: string;
  spec: TunnelSpec;
  h: number;
  home: boolean;
}

/** One hill being painted. Columns are those of the hill, rows end with the rails' on `base`. */
interface Hill {
  back: Ctx;
  season: string;
  terr: string;
  len: number;
  h: number;
  /** The width that its shape was made for. */
  w: number;
  base: number;
  top: number[];
  snow: boolean;
  seed: number;
}

/** Beside the shrine's entry the ground rises to the ledge with its gate. */
function shoulder(hill: Hill): void {
  const { back, top, base, snow } = hill;
  const risen = (X: number) => base - round(8 + 54 * clamp((X + 6) / 30, 0, 1)) - (hash(X) < 0.5 ? 0 : 1);
  for (let X = 0; X < TUN_M; X++) top[X] = Math.min(top[X], risen(X));
  for (let X = -STEPS; X < 0; X++) {
    const Y = X < -6 ? base - 8 - round(1.6 * (X + 6)) : risen(X);
    R(back, X, Y, 1, base + 1 - Y, bodyOf(hill));
    P(back, X, Y, snow ? '#ffffff' : mix(bodyOf(hill), '#ffffff', 0.15));
  }
}

function bodyOf({ season, snow }: Hill): string {
  const { f, g } = pal(season);
  return snow ? '#b8c4d2' : mix(f[0] ?? g, '#1a2418', 0.35);
}

function* barren(hill: Hill, terr: 'rock' | 'coast'): Generator<void> {
  const { back, season, len, h, base, top, snow, seed } = hill;
  const w = top.length;
  for (let X = 0; X < w; X += 200) {
    tunRockBody(back, top, X, Math.min(w, X + 200), base, snow, rockPalette(terr, snow), seed);
    yield;
  }
  // Woods only on the upper slopes.
  const edge = base - round(h * (terr === 'coast' ? 0.8 : 0.66));
  for (let from = 0; from < w; from++) {
    if (top[from] >= edge - 6) continue;
    let to = from;
    while (to < w && top[to] < edge - 6) to++;
    const crest = (X: number) => top[clamp(X, 0, w - 1)];
    yield* canopySlices(back, from, to, crest, edge, seasonOf(season), season, seed + 3);
    from = to;
  }
  crestTrees(back, top, len, base, terr === 'coast', snow, seed);
}

function* wooded(hill: Hill): Generator<void> {
  const { back, season, terr, len, base, top, snow, seed } = hill;
  const kinds = yield* tunGroves(back, top, base, seasonOf(season), season, seed, snow);
  if (terr !== 'slope') outcrops(back, top, hill);
  yield;
  slopeConifers(back, top, kinds, len, base, snow, seed);
  if (terr !== 'urban') return;
  // Behind a portal's wall no beam rises over it.
  const wall = TUN_MO + 11;
  const behind = (X: number) => Math.min(Math.abs(X - TUN_M), Math.abs(X - TUN_M - len)) <= wall;
  const crest = (X: number) => Math.max(top[X] ?? base, base - (behind(X) ? 60 : 76));
  for (const a of [TUN_M - 70, TUN_M + len + 20]) slopeGrid(back, a, a + 50, crest, base - 4, snow);
}

/** Lamps in the bore, from its beginning. */
function lampsOf(len: number, spacing: number): number[] {
  const lamps: number[] = [];
  for (let x = TUN_IN + 12; x < len - TUN_IN - 8; x += spacing) lamps.push(x);
  return lamps;
}

function fixtures(x: Ctx, lamps: readonly number[], base: number, colour: string): void {
  for (const at of lamps) {
    const X = TUN_M + at;
    P(x, X, base - BORE_H, '#14161e');
    R(x, X - 1, base - 51, 4, 1, '#14161e');
    x.globalAlpha = 0.5;
    R(x, X - 1, base - 50, 4, 1, colour);
    x.globalAlpha = 1;
    R(x, X, base - 50, 2, 1, colour);
  }
}

function* paintTunnel({ season, spec, h, home }: Wish): Generator<void, TunnelPicture> {
  const { len, n, type, hill: full = len } = spec;
  const kind = isKind(type) ? type : 'stone_arch';
  const { terr, lamp, lc } = TT16[kind];
  const [w, shown] = [full + 2 * TUN_M, len + 2 * TUN_M];
  const [back, front] = [new Surface(STEPS + shown, TREETOPS + h), new Surface(STEPS + shown, TREETOPS + h)];
  const [x, near] = [back.getContext(), front.getContext()];
  for (const ctx of [x, near]) ctx.translate(STEPS, TREETOPS);
  const { snow } = pal(season);
  const seed = 7.3 * n + 0.01 * full;
  const base = h - 1;
  const top = tunProfile(w, h, full, terr, seed, shown);
  const hill: Hill = { back: x, season, terr, len, h, w, base, top, snow, seed };
  if (kind === 'shrine_portal') shoulder(hill);
  const body = bodyOf(hill);
  for (let X = 0; X < shown; X++) R(x, X, top[X], 1, base + 1 - top[X], body);
  yield;
  if (terr === 'rock' || terr === 'coast') yield* barren(hill, terr);
  else {
    yield* wooded(hill);
    foot(x, top, base, season);
  }
  yield;

  const lights: LightAt[] = [];
  const options: PortalOptions = { num: n, back: home, lights };
  const lamps = lampsOf(len, lamp);
  const end = TUN_M + len;
  let jambs: Span[] = [[0, back.width]];
  if (kind === 'snowshed') tunGallery(x, near, TUN_M, len, base, snow, options, top);
  else {
    cutting(x, top, TUN_M, base);
    cutting(x, top, end, base);
    portal(x, near, kind, 0, TUN_M - TUN_MO, TUN_M + TUN_IN, base, season, options);
    yield;
    portal(x, near, kind, 1, end - TUN_IN, end + TUN_MO, base, season, options);
    const wish = { kind, cut: [CUT, CUT_DARK], snow, lamp, lc } as const;
    yield* tunBore(x, back, [-STEPS, -TREETOPS], TUN_M + TUN_IN, end - TUN_IN, base, wish);
    fixtures(x, lamps, base, lc);
    jambs = [TUN_M, end].map((X): Span => [STEPS + X - 30, STEPS + X + 30]);
  }
  for (const light of lights) {
    light[0] += STEPS;
    light[1] += TREETOPS;
  }
  return { back, front, jambs, lights, lamps, M: TUN_M + STEPS };
}

const pictures = ahead(4, paintTunnel);

const keyOf = ({ season, spec, h, home }: Wish) =>
  `${season}|${spec.type}|${spec.len}|${spec.hill ?? ''}|${h}|${spec.n}|${home ? 1 : 0}`;

/** A tunnel's picture; `home` turns beforehand what can be read on it. */
export function tunnelMtn(season: string, spec: TunnelSpec, h: number, home: boolean): TunnelPicture {
  const wish = { season, spec, h, home };
  return pictures.now(keyOf(wish), wish);
}

/** Begins the picture of a tunnel that will come into view. */
export function expectTunnel(season: string, spec: TunnelSpec, h: number, home: boolean): void {
  const wish = { season, spec, h, home };
  pictures.soon(keyOf(wish), wish);
}

/** What of a tunnel lies before the train, the picture's corner at x and y. */
export function drawFront(ctx: Ctx, { front, jambs }: TunnelPicture, x: number, y: number): void {
  for (const [from, to] of jambs) {
    ctx.drawImage(front, from, 0, to - from, front.height, x + from, y, to - from, front.height);
  }
}
