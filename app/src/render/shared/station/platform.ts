// The platform as far as it is laid: paving with its yellow guide strip, the face towards the valley, and its unfinished end.
// What time has done to an abandoned one is in platform-ruin.ts.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { crate } from '../../../art/station/pieces';
import type { Ctx } from '../../../art/surface';
import { WST, WSTB } from '../../traces';
import { type Ground, stateOf } from './ground';
import { SLAY } from './layout';
import { abandoned } from './platform-ruin';

/**
 * Works out how much of the platform is paved and paints it in layers. `pavedOf` turns the
 * building's state and progress into a span, and `platform` uses that span for the slabs, the
 * strip, the drains, the face and, by state, the raw end or the ruin's wear. Later painters cover
 * parts of earlier ones, so their order matters. Last, `platform` notes its rectangle in the
 * shared `WSTB` and `WST`.
 */
export interface Paved {
  /** The whole platform, and as far as it is paved. */
  p0: number;
  p1: number;
  /**
   * First column past the paving; equal to `p1` unless the state is `build`.
   */
  pEnd: number;
  state: 'ruin' | 'build' | 'done';
}

export function pavedOf(g: Ground): Paved {
  const { state, p } = stateOf(g, 'platform');
  const [p0, p1] = [SLAY.pc0 - 92, SLAY.pc1 + 2];
  // At least three tenths are laid, and unknown progress counts as half: with 300 columns and p =
  // 0.1 the paving is 90 wide.
  const laid = state === 'build' ? Math.max(0.3, p ?? 0.5) : 1;
  return { p0, p1, pEnd: state === 'build' ? Math.round(p0 + (p1 - p0) * laid) : p1, state };
}

type Stone = readonly [normal: string, light: string, dark: string];
const STONES: Readonly<Record<'ruin' | 'snow' | 'plain', Stone>> = {
  plain: ['#c9c1ae', '#d8d0bc', '#b0a894'],
  snow: ['#e8ecf2', '#f6f8fc', '#ccd4de'],
  ruin: ['#aaa292', '#bab2a2', '#8e8676'],
};

/** Slabs seven rows deep, eighteen long, shifted by half from row to row; some lighter or darker than the rest. */
function slabs(x: Ctx, { p0, pEnd }: Paved, plat: number, front: number, [normal, light, dark]: Stone): void {
  const w = pEnd - p0;
  for (let i = 0; i < Math.floor(w / 18) * 3; i++) {
    const row = Math.floor(3 * hash(2.3 * i + 0.7));
    // The same half shift as the joints below, so that a tint fills one slab and doesn't straddle
    // two.
    const X = p0 + 1 + 18 * Math.floor((w / 18) * hash(1.7 * i + 0.2)) + (row % 2 ? 9 : 0);
    const y = plat + 7 * (row + 1);
    R(
      x,
      X,
      y,
      Math.min(16, pEnd - X),
      Math.min(5, front - 1 - y),
      hash(3.9 * i) < 0.5 ? light : mix(normal, dark, 0.5),
    );
  }
  for (let y = plat + 12; y < front - 1; y += 7) R(x, p0, y, w, 1, dark);
  // The first course begins right under the guide strip and its step is 6, the later ones 7.
  // Upright joints thus start at plat + 7, 13 and 20 and meet the cross joints at plat + 12, 19
  // and 26.
  for (let y = plat + 7, row = 0; y < front - 1; y += row ? 7 : 6, row++) {
    for (let X = p0 + (row % 2 ? 9 : 0); X < pEnd; X += 18) R(x, X, y, 1, Math.min(6, front - 1 - y), dark);
  }
  for (let i = 0; i < (w * (front - plat)) / 40; i++) {
    const X = p0 + Math.floor(w * hash(1.31 * i + 5));
    P(x, X, plat + 7 + Math.floor((front - plat - 8) * hash(2.77 * i + 1)), hash(0.9 * i) < 0.5 ? light : dark);
  }
}

/** The yellow strip with its dots that the blind feel under their feet. */
function guideStrip(x: Ctx, { p0, pEnd }: Paved, plat: number, dark: string): void {
  const w = pEnd - p0;
  R(x, p0, plat + 3, w, 3, '#ecc43e');
  R(x, p0, plat + 3, w, 1, '#f6d65a');
  for (let X = p0, i = 0; X < pEnd; X += 2, i++) {
    P(x, X, plat + 4, '#c8a028');
    if (i % 4 < 2) P(x, X, plat + 5, '#d0aa30');
  }
  // Drawn after the dots, because every eighth column is a joint that must cover them.
  for (let X = p0; X < pEnd; X += 8) R(x, X, plat + 3, 1, 3, '#b8961e');
  R(x, p0, plat + 6, w, 1, dark);
}

function drains(x: Ctx, { p0, pEnd }: Paved, front: number): void {
  for (let at = p0 + 40; at < pEnd - 10; at += 140) {
    // Beside the flower beds, not under them.
    const bed = SLAY.beds.find((left) => at + 9 > left - 6 && at < left + 34);
    const X = bed === undefined ? at : bed + 42;
    if (X > pEnd - 10) continue;
    R(x, X, front - 4, 9, 3, '#6a6a70');
    for (let c = 0; c < 9; c += 2) R(x, X + c, front - 4, 1, 3, '#3a3a40');
  }
}

/** Petals gather along the coping, where no wind comes. */
function petals(x: Ctx, { p0, pEnd }: Paved, plat: number, front: number): void {
  const w = pEnd - p0;
  for (let i = 0; i < w / 3; i++) {
    const X = p0 + Math.floor(w * hash(1.93 * i + 2));
    // Squaring pulls the row towards the back edge: a hash of 0.5 lands a quarter of the way down,
    // not half.
    const y = plat + 1 + Math.floor((front - plat - 2) * hash(3.71 * i) ** 2);
    P(x, X, y, hash(i) < 0.6 ? '#f8c8d8' : '#fde6ee');
    if (hash(5.3 * i) < 0.15) P(x, X + 1, y, '#f0a8c0');
  }
}

/** The wall under the platform's front edge. */
function face(x: Ctx, { hh, lay, snow }: Ground, { p0, pEnd }: Paved): void {
  const w = pEnd - p0;
  const top = lay.front + 1;
  // Five rows where there is room, else what is left down to `hh`. With `hh` 4 below `front`, h is
  // 3, and the dark outlets, which use rows top + 2 and top + 3, are left out.
  const h = hh - lay.front > 8 ? 5 : hh - top;
  R(x, p0, lay.front, w, 1, '#e8e0ce');
  R(x, p0, top, w, h, '#8e887c');
  R(x, p0, top, w, 1, '#a49e90');
  R(x, p0, top + h - 1, w, 1, '#6e685e');
  for (let X = p0 + 12; X < pEnd; X += 13) R(x, X, top + 1, 1, h - 2, '#7a746a');
  if (h > 3) {
    for (let X = p0 + 6; X < pEnd - 2; X += 26) {
      R(x, X, top + 2, 2, 1, '#3a3632');
      if (!snow) P(x, X, top + 3, '#5e7a42');
    }
  }
  if (snow) return;
  for (let X = p0; X < pEnd; X++)
    if (hash(0.61 * X) < 0.16) P(x, X, top + h - 1, hash(X) < 0.5 ? '#5e7a42' : '#4e6a38');
}

function unfinishedEnd(x: Ctx, { lay }: Ground, { p1, pEnd }: Paved): void {
  for (let X = pEnd; X < p1; X += 9) {
    R(x, X, lay.plat + 3, 7, 2, '#a8a294');
    R(x, X, lay.plat + 8, 6, 2, '#a8a294');
  }
  R(x, pEnd - 1, lay.plat, 2, lay.front + 5 - lay.plat, '#c89c66');
  crate(x, pEnd + 4, lay.front + 1, 6, 4);
}

export function platform(x: Ctx, g: Ground, paved: Paved): void {
  const { plat, front } = g.lay;
  const { p0, pEnd, state } = paved;
  const w = pEnd - p0;
  const ruined = state === 'ruin';
  // Ruin outranks snow here, since `abandoned` lays its own drifts over the old stone.
  const stone = STONES[ruined ? 'ruin' : g.snow ? 'snow' : 'plain'];
  R(x, p0, plat, w, front - plat, stone[0]);
  slabs(x, paved, plat, front, stone);
  R(x, p0, plat, w, 1, ruined ? '#c8c0b0' : '#f4f1e8');
  R(x, p0, plat + 1, w, 1, ruined ? '#9a9284' : '#b4ac9a');
  if (!ruined) {
    guideStrip(x, paved, plat, stone[2]);
    drains(x, paved, front);
  }
  if (g.season === 'spring') petals(x, paved, plat, front);
  face(x, g, paved);
  if (state === 'build') unfinishedEnd(x, g, paved);
  if (ruined) abandoned(x, g, paved);
  else if (g.snow) {
    for (let X = p0; X < pEnd; X += 5) if (hash(3.3 * X) > 0.4) R(x, X, plat + 3 + (X % 3), 3, 1, '#ffffff');
  }
  // The noted area starts three rows down and ends with the paving, so the unlaid part doesn't
  // count.
  WSTB.plat = [p0, plat + 3, w, front - plat - 3];
  WST.hh.push(['building', 'platform', p0, plat, w, front - plat]);
}
