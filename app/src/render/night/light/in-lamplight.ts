// Moths that circle every light on a mild, dry night, and flakes that are seen only in the light while it snows.
import { clamp, hash } from '../../../art/kit';
import { P } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { W } from '../../surface';
import { VR, WSTB } from '../../traces';
import { WXS } from '../../weather/state';
import { itRains, round } from '../watch/places';
import { N20R, n20Src, PLATFORM_LAMP, type Source } from '../watch/record';

const { abs, cos, floor, sin } = Math;
const MOST = 9;

/** The station's own lamps, once the robot has lit them. */
export function platformLamps({ station }: View): void {
  if (!station?.lit) return;
  for (let i = 0; i < WSTB.lights.length && N20R.sn < MOST; i++) {
    const [x, y, , , kind] = WSTB.lights[i];
    if (kind === 'lamp' && x > 0 && x < W) n20Src(x, y, PLATFORM_LAMP);
  }
}

function flakes(c: Ctx, [sx, sy]: Source, i: number, t: number, night: number): void {
  for (let k = 0; k < 6; k++) {
    const h1 = hash(5.1 * i + 3.3 * k);
    const h2 = hash(2.7 * i + 9.1 * k + 4);
    const x = sx + round(20 * (h1 - 0.5) + 2 * sin(0.9 * t + 1.7 * k));
    const y = sy - 9 + round((5 * t * (0.6 + h2) + 22 * h1) % 22);
    const near = clamp(1 - (abs(x - sx) + 0.8 * abs(y - sy)) / 13, 0, 1);
    if (near <= 0) continue;
    c.globalAlpha = near * 0.9 * night;
    P(c, x, y, '#f4f8ff');
  }
}

function moths(c: Ctx, [sx, sy, kind]: Source, i: number, t: number, night: number): void {
  for (let k = 0; k < 2; k++) {
    const h = hash(3.9 * i + 7.7 * k + kind);
    const angle = t * (1.9 + 0.9 * h) * (k ? -1 : 1) + 6.28 * h;
    const x = sx + round(cos(angle) * (4 + 3 * h) + 2 * sin(0.37 * angle));
    const y = sy - 1 + round(3 * sin(1.7 * angle + h));
    c.globalAlpha = clamp((0.55 + 0.35 * sin(23 * t + 2 * k)) * night, 0, 1);
    P(c, x, y, '#f0e8c8');
    if (floor(14 * t + 3 * k) % 2) P(c, x + (k ? 1 : -1), y - 1, '#f0e8c8');
  }
}

const REACH = 16;
export function inLamplight(c: Ctx, { season }: View, t: number, night: number): void {
  const snows = WXS.kind === 'snow' || WXS.snowRate > 0.02;
  if (!snows && (itRains() || season === 'winter')) return;
  for (let i = 0; i < N20R.sn; i++) {
    const source = N20R.src[i];
    if (VR.on && (source[0] < VR.x - REACH || source[0] > VR.x + VR.w + REACH)) continue;
    (snows ? flakes : moths)(c, source, i, t, night);
  }
  c.globalAlpha = 1;
}
