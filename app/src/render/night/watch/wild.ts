// Wild yokai that now and then peek over a roof of the strip's station. The clock alone says who comes when. Those who keep the robot
// company on the platform are in guests.ts.
import { clamp, hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox } from '../../../art/yokai';
import type { WatchView } from '../../../core/records/view';
import { n20Roof } from '../../shared/station/living-props';
import { inWide, W } from '../../surface';
import { VR } from '../../traces';
import { WILD } from './guests';
import { itStorms, round } from './places';
import { n20G } from './record';

const PERIOD = 70;
const SHOWN = 0.62;
const { floor, min, PI, sin } = Math;

export function wildYokai(ctx: Ctx, { seed }: WatchView, t: number, night: number): void {
  if (!inWide || itStorms()) return;
  const q = (t + 13 * seed) / PERIOD;
  const cycle = floor(q);
  if (q - cycle > SHOWN) return;
  const u = (q - cycle) / SHOWN;
  const h1 = hash(7.31 * cycle + seed);
  const h2 = hash(1.93 * cycle + 5);
  const roof = n20Roof(60 + ((3 * h2) % 1) * (W - 120));
  if (!roof) return;
  const id = WILD[floor(WILD.length * h1)];
  const { w, cx, fy } = yokaiBox(id);
  const rows = round(0.6 * fy * clamp(1.8 * sin(PI * u), 0, 1));
  const X = roof[0] + round(16 * (h1 - 0.5));
  const top = roof[1] - rows;
  // The picture's edge would cut it off.
  if (rows < 2 || top < (VR.on ? VR.y : 0) + 2) return;
  ctx.globalAlpha = min(1, 3 * night);
  ctx.drawImage(yokai(id, 0), 0, 0, w, rows, X - cx, top, w, rows);
  ctx.globalAlpha = 1;
  n20G(X, top + 6, 9, YOKAI_GLOW[id] ?? '#7affe0', 0.22 * min(1, rows / 8));
}
