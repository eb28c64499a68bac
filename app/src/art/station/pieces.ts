// The small things in front of houses: curtains, lanterns, pots, signs, bicycles, washing, trees, stone lanterns, crates.
import { hash, mix } from '../kit';
import { ell, line, map, P, R } from '../pixels';
import type { SeasonPalette } from '../sky';
import type { Ctx } from '../surface';
import { DARK, WD } from './palettes';
import { round } from './walls';

/**
 * Each mark is three columns wide, and that width is what lets noren centre it with `w / 2 - 1`.
 * The number of rows may differ, since noren reads it from the list.
 */
const NOREN_MARK: ReadonlyMap<string, readonly string[]> = new Map([
  ['tea', ['.X.', 'XXX', '.X.', 'X.X']],
  ['yu', ['XX.', '.XX', 'X.X', '.X.']],
  ['ramen', ['XXX', 'X.X', 'XXX', 'X.X']],
  ['circle', ['.X.', 'X.X', '.X.']],
  ['shop', ['X.X', '.X.', 'X.X']],
]);

/** A split shop curtain under its rod on row `Y` − 1. */
export function noren(x: Ctx, X: number, Y: number, w: number, h: number, col: string, mark?: string | null): void {
  // There are at least two panels, about one for every 4 columns. A width of 12 gives n = 3 and
  // wide = 3, so panels start at X, X + 4 and X + 8 with a slit between them. Every second panel
  // ends one row higher.
  const n = Math.max(2, round(w / 4));
  R(x, X - 1, Y - 1, w + 2, 1, WD.d);
  const wide = round(w / n) - 1;
  const fold = mix(col, '#000000', 0.25);
  for (let i = 0; i < n; i++) {
    const left = round(X + (i * w) / n);
    R(x, left, Y, wide, h - (i % 2), col);
    R(x, left, Y, wide, 1, fold);
  }
  // A missing or unlisted mark leaves the curtain plain. With h = 5, a mark of four rows starts on
  // row Y + 1 and ends on Y + 4, the last row of the longer panels.
  const rows = mark ? NOREN_MARK.get(mark) : undefined;
  // On a short curtain the mark moves up, so that none of it hangs in the air.
  if (rows) map(x, rows, { X: '#f4ecdc' }, round(X + w / 2 - 1), Y + Math.max(0, Math.min(2, h - rows.length)));
}

export function lantern(x: Ctx, X: number, Y: number, col = '#d8402a'): void {
  P(x, X + 1, Y - 1, DARK);
  R(x, X, Y, 3, 1, DARK);
  R(x, X - 1, Y + 1, 5, 3, col);
  R(x, X, Y + 1, 1, 3, mix(col, '#ffffff', 0.25));
  R(x, X - 1, Y + 2, 5, 1, mix(col, '#000000', 0.25));
  R(x, X, Y + 4, 3, 1, DARK);
}

/** Leaves and blooms of the three plants, and of any plant under snow. */
function plant(sn: SeasonPalette, k: number): readonly [string, string] {
  // Snow overrides `k`, so all plants look alike then. Without snow the remainder of `k` chooses,
  // and a palette with no flowers falls back to red.
  if (sn.snow) return ['#5e7a5a', '#e8eef6'];
  if (k % 3 === 0) return ['#3e7a34', sn.flower[0] ?? '#e8323a'];
  return k % 3 === 1 ? ['#4e8a3a', '#6aaa48'] : ['#2e6a3a', '#f0d040'];
}

/**
 * `Y` is the row just below the pot, so a caller with ground row g passes g + 1. The leaves go
 * first because the pot must cover their lower edge.
 */
export function pot(x: Ctx, X: number, Y: number, sn: SeasonPalette, k = 0): void {
  const [leaf, bloom] = plant(sn, k);
  ell(x, X + 2, Y - 5, 2, 2, leaf);
  P(x, X + 1, Y - 6, bloom);
  P(x, X + 3, Y - 5, bloom);
  R(x, X, Y - 3, 4, 3, '#b8603a');
  R(x, X - 1, Y - 3, 6, 1, '#c87048');
  R(x, X, Y - 1, 4, 1, '#8e4a2e');
}

/** A framed board with strokes that read as writing from afar. */
export function sign(x: Ctx, X: number, Y: number, w: number, h: number, bg = '#f0e6cc', ink = '#2a2420'): void {
  R(x, X - 1, Y - 1, w + 2, h + 2, WD.d);
  R(x, X, Y, w, h, bg);
  // Tall boards get strokes in rows, wide and square ones in columns. The step of 3 flips the
  // parity each time, so every second stroke gets a dot: with X = 0, Y = 0 and h = 12, strokes
  // fall on rows 1, 4, 7 and 10, dots on 2 and 8.
  if (h > w) {
    for (let r = Y + 1; r < Y + h - 1; r += 3) {
      R(x, X + 1, r, w - 2, 1, ink);
      if ((r + X) & 1) P(x, X + (w >> 1), r + 1, ink);
    }
    return;
  }
  for (let c = X + 1; c < X + w - 1; c += 3) {
    R(x, c, Y + 1, 1, h - 2, ink);
    if ((c + Y) & 1) P(x, c + 1, Y + (h >> 1), ink);
  }
}

/** A city bicycle with a basket, 13 long, facing right. */
export function bicycle(x: Ctx, X: number, Y: number): void {
  // The smaller light disc over the dark one leaves a ring as the tyre. Frame lines come after the
  // wheels so that they cross them.
  for (const hub of [X + 2, X + 10]) {
    ell(x, hub, Y - 3, 2, 2, '#2a2a30');
    ell(x, hub, Y - 3, 1, 1, '#c8ccd4');
  }
  line(x, X + 2, Y - 3, X + 5, Y - 7, '#3a6a8a');
  line(x, X + 5, Y - 4, X + 10, Y - 3, '#3a6a8a');
  line(x, X + 5, Y - 4, X + 8, Y - 8, '#3a6a8a');
  R(x, X + 4, Y - 8, 3, 1, DARK);
  R(x, X + 8, Y - 9, 2, 1, '#8a8e96');
  R(x, X + 10, Y - 8, 3, 3, '#a8acb4');
  R(x, X + 10, Y - 8, 3, 1, '#c8ccd4');
}

const CLOTHES = ['#f4f0e6', '#7aa2d8', '#e88a8a', '#f4f0e6', '#f0d070', '#8ac08a'];

/** A washing pole; sway 1 and 2 lift every second piece in the wind. */
export function laundry(x: Ctx, X: number, Y: number, w: number, sw = 0): void {
  for (const post of [X - 1, X + w]) R(x, post, Y - 1, 1, 9, '#6a5e52');
  R(x, X, Y, w, 1, '#8a8e96');
  // For X = 1 and w = 22, `at` runs 2, 6, 11, 15 and stops at 20, which makes four pieces.
  for (let i = 0, at = X + 1; at < X + w - 3; i++) {
    const wide = 3 + (i % 2);
    // The sway moves a piece one column right without touching `at`, so the others keep their
    // places and the shifted piece just fills its gap.
    const left = at + ((sw === 1 && i % 2 === 1) || (sw === 2 && i % 2 === 0) ? 1 : 0);
    R(x, left, Y + 1, wide, 4 + ((7 * i) % 3), CLOTHES[i % CLOTHES.length]);
    P(x, left, Y + 1, DARK);
    at += wide + 1;
  }
}

const SNOWY_CROWN = ['#e8eef6', '#c8d4e0', '#ffffff'];

export function tree(x: Ctx, cx: number, by: number, r: number, sn: SeasonPalette, seed: number): void {
  R(x, cx - 1, by - r - 2, 2, r + 2, '#5a4030');
  const leaves = sn.snow ? SNOWY_CROWN : sn.tree;
  for (let i = 0; i < 7; i++) {
    // 6.283 is about a full turn, so seven clumps stand evenly in a ring around the trunk's top.
    // The seed turns the ring and also varies the clump sizes.
    const a = (i / 7) * 6.283 + seed;
    const s = r * (0.55 + 0.3 * hash(seed + i));
    // The lower bound of 1 keeps the clumps of a very small tree visible.
    ell(
      x,
      cx + Math.cos(a) * r * 0.55,
      by - r - 3 + Math.sin(a) * r * 0.45,
      Math.max(1, s * 0.7),
      Math.max(1, s * 0.55),
      leaves[i % leaves.length],
    );
  }
}

export function stoneLantern(x: Ctx, cx: number, by: number, h: number): void {
  R(x, cx - 3, by - 2, 7, 2, '#8a867c');
  // The shaft takes what the other parts leave: with h = 14 it is 6 rows, from by - 8 to by - 3,
  // right on top of the base. So h has to be above 8.
  R(x, cx - 1, by - h + 6, 3, h - 8, '#aaa69c');
  R(x, cx - 3, by - h + 3, 7, 3, '#aaa69c');
  R(x, cx - 1, by - h + 4, 3, 2, DARK);
  R(x, cx - 4, by - h + 1, 9, 2, '#8a867c');
  R(x, cx - 2, by - h, 5, 1, '#8a867c');
  P(x, cx, by - h - 1, '#aaa69c');
}

export function crate(x: Ctx, X: number, Y: number, w: number, h: number): void {
  // `Y` is the row below the crate, as with pot. The dark sides are painted after the light top
  // edge and take its two corners.
  const top = Y - h;
  R(x, X, top, w, h, '#a87c4c');
  R(x, X, top, w, 1, '#c89c66');
  R(x, X, Y - 1, w, 1, '#7a5638');
  R(x, X, top, 1, h, '#7a5638');
  R(x, X + w - 1, top, 1, h, '#7a5638');
  line(x, X, top, X + w - 1, Y - 1, '#7a5638');
}
