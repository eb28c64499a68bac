// The festival of the day on which the station is saved: the whole platform is dressed from its first hour to its last.
import { clamp } from '../../../../art/kit';
import { glow, line } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { addDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { VR } from '../../../traces';
import type { StationRows } from '../../station/layout';
import { lanternAt, V7S } from '../festival/lanterns';
import { crowd } from './crowd';
import { type Dress, dressFor } from './dress';
import { d100On } from './today';

/** What of the frame's set shines: column, row …; `on` from the set's drawing until its glow has been laid. */
const D100 = { glow: [] as number[], on: false };
const ROOM = 8;

function lanterns(ctx: Ctx, { hooks }: Dress, t: number): void {
  for (let i = 0; i < hooks.length; i += 2) {
    if (VR.on && (hooks[i] < VR.x - ROOM || hooks[i] > VR.x + VR.w + ROOM)) continue;
    lanternAt(ctx, hooks[i], hooks[i + 1], i / 2, t);
    D100.glow.push(hooks[i] + 1, hooks[i + 1] + 4);
  }
}

/** Two beats a second. */
function drumstick(ctx: Ctx, { tower: [x, top] }: Dress, t: number): void {
  const beats = (2 * t) % 1 < 0.15;
  line(ctx, x + 5, top + (beats ? 4 : 1), x + 3, top + 4, '#5a3e28');
}

/** The dressed platform with its crowd. */
export function wDay100(ctx: Ctx, view: View, t: number, rows: StationRows, night: boolean): void {
  if (!d100On(view)) return;
  const dress = dressFor(rows);
  const others = V7S.glow.length;
  D100.glow.length = 0;
  ctx.drawImage(dress.strings, dress.left, dress.top);
  lanterns(ctx, dress, t);
  // In the yokai night nobody lays the glow of the season's lanterns, or empties their list.
  if (night) V7S.glow.length = others;
  ctx.drawImage(dress.ground, dress.left, dress.groundTop);
  for (const light of dress.lights) D100.glow.push(light);
  drumstick(ctx, dress, t);
  crowd(ctx, dress.from, dress.to, t, rows);
  D100.on = true;
}

const RADIUS = 6;

/** Its lanterns' glow, over the lit picture. */
export function wDay100Glow(t: number): void {
  if (!D100.on) return;
  D100.on = false;
  const strength = 0.25 + 0.6 * clamp(env.dark, 0, 1);
  const picture = glow(RADIUS, '#ffb050', 3);
  const points = D100.glow;
  for (let i = 0; i < points.length; i += 2)
    addDots(picture, points[i] - RADIUS, points[i + 1] - RADIUS, strength * (0.85 + 0.15 * Math.sin(5 * t + i)));
}
