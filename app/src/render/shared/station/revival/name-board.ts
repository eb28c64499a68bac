// The station's old name board at the head of the platform: askew and rusty, straightened, then freshly painted.
import { jpDraw } from '../../../../art/japanese';
import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import { season as palette } from '../../../../art/sky';
import { turnLeaves } from '../../../../art/station/leaves';
import { VINE } from '../../../../art/station/palettes';
import { type Ctx, Surface } from '../../../../art/surface';
import { round } from './stages';

const W = 28;
const H = 13;
const RUST = ['#9a5a2e', '#7a4424'];
const OLD = { frame: '#5a5a5e', field: '#d6cdb8', band: '#7a8a74', foot: '#c4baa4', ink: '#5e5a62' };
const NEW = { frame: '#2a3a5a', field: '#f6f2e8', band: '#2e7a52', foot: '#e8e2d2', ink: '#1a1a24' };

/**
 * The spots come from the index alone, so a board rusts in the same places whenever it is painted.
 */
function rust(x: Ctx, spots: number): void {
  for (let i = 0; i < spots; i++) {
    P(x, Math.floor(W * hash(2.7 * i + 1)), Math.floor(H * hash(4.9 * i + 3)), RUST[i % 2]);
  }
  for (let i = 0; i < 5; i++) R(x, 2 + Math.floor((W - 4) * hash(6.3 * i)), H - 2, 1, 2, '#8a4e28');
}

function board(stage: number, snowy: boolean): Surface {
  const c = new Surface(W, H);
  const x = c.getContext();
  const fresh = stage >= 3;
  const { frame, field, band, foot, ink } = fresh ? NEW : OLD;
  R(x, 0, 0, W, H, frame);
  R(x, 1, 1, W - 2, H - 2, field);
  R(x, 1, 9, W - 2, 2, band);
  R(x, 1, 11, W - 2, 1, foot);
  if (fresh) {
    // A small arrow at either end points along the line.
    for (const [tip, back] of [
      [3, 4],
      [24, 23],
    ]) {
      P(x, tip, 10, field);
      R(x, back, 9, 1, 2, field);
    }
  } else rust(x, stage === 2 ? 14 : 22);
  // Lettered after the rust, so that no spot covers the name.
  jpDraw(x, '山里', 7, 2, ink, 7);
  if (!snowy || stage < 2) return c;
  R(x, 0, 0, W, 1, '#ffffff');
  for (let X = 0; X < W; X += 3) P(x, X, 1, '#f2f6fa');
  return c;
}

/**
 * Three growths: a shoot that sways up the left post, leaves along the board's upper edge, and a
 * strand hanging below it. The leaves fall by 0.2 rows per column like the tilt in `paint`, which
 * keeps them one row above the askew board; change both together.
 */
function overgrown(x: Ctx): void {
  for (let s = 0; s < 12; s++) {
    P(x, 6 + round(Math.sin(0.8 * s)), 26 - s, VINE[s % 2]);
    if (s % 3 === 1) P(x, 8 - (s % 2), 26 - s, VINE[2]);
  }
  for (let i = 0; i < W; i += 2) if (hash(3.3 * i) < 0.5) P(x, 3 + i, round(0.2 * i), VINE[2 + (i % 4 ? 1 : 0)]);
  for (let s = 0; s < 5; s++) P(x, 16 + (s % 2), 15 + s, s % 3 ? VINE[1] : VINE[0]);
}

function paint(stage: number, snowy: boolean): Surface {
  const c = new Surface(34, 28);
  const x = c.getContext();
  const whole = stage >= 2;
  const post = stage >= 3 ? '#4a4e58' : '#6a5a4e';
  R(x, 6, 12, 2, 15, post);
  if (whole) R(x, 25, 12, 2, 15, post);
  else {
    // The broken right post stands upright down to row 21, and its lower part leans away to the
    // right.
    R(x, 25, 15, 2, 7, post);
    line(x, 26, 22, 29, 26, post);
  }
  const name = board(stage, snowy);
  const tilt = whole ? 0 : 0.2;
  // Drawn column by column, which shears the board instead of turning it and keeps its pixels
  // crisp. At a tilt of 0.2 the last column, 27, sits 5 rows lower than the first.
  for (let i = 0; i < W; i++) x.drawImage(name, i, 0, 1, H, 3 + i, 1 + round(i * tilt), 1, H);
  if (stage >= 3 && !snowy) for (const foot of [6, 25]) P(x, foot, 27, '#3a3e48');
  if (stage === 0) overgrown(x);
  return c;
}

const painted = new Map<string, Surface>();

/** 34 × 28 with its posts. */
export function rev21Sign(stage: number, season: string): Surface {
  const snowy = !!palette(season).snow;
  // Stage 0 is kept per season because its leaves take the season's colours. Later stages differ
  // only by snow, and those from 4 on share one picture: stage 7 in summer has the key `4`, in
  // snow `4s`.
  const key = stage === 0 ? season : Math.min(stage, 4) + (snowy ? 's' : '');
  let sign = painted.get(key);
  if (!sign) {
    sign = paint(stage, snowy);
    if (stage === 0) turnLeaves(sign, season);
    painted.set(key, sign);
  }
  // Every caller with the same key gets this same surface, so it must only be drawn from, never
  // painted on.
  return sign;
}
