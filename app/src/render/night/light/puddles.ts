// After rain the night lies in the puddles: dark water, the sheen of the sky, and the moon that trembles in it.
import { css, mix, mix3 } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light';
import { painters } from '../../painters';
import { rowBeforeTrain } from '../../tall/figures/footing';
import { VR, WSTB } from '../../traces';
import { WXS } from '../../weather';
import { itRains, round } from '../watch/places';

type Puddle = readonly [x: number, y: number, r: number];
const N20PT: readonly Puddle[] = [
  [44, 171, 9],
  [112, 168, 7],
  [156, 172, 6],
];
const TALL_LOWEST = 200;
const { max, min, sin } = Math;

/** Their colours hold as long as the light does. */
const shades = { of: null as unknown, water: '', sheen: '' };
function mixShades(): typeof shades {
  if (shades.of === env) return shades;
  shades.of = env;
  shades.water = css(mix3(env.mid, '#2a3450', 0.5));
  shades.sheen = mix(env.hor, '#ffffff', 0.25);
  return shades;
}

function moon(x: Ctx, X: number, Y: number, strength: number): void {
  x.globalAlpha = 0.85 * strength;
  R(x, X - 1, Y, 2, 1, '#fff8e4');
  x.globalAlpha = 0.4 * strength;
  P(x, X + 1, Y, '#a8c0f0');
  P(x, X - 2, Y, '#a8c0f0');
}

export function puddles(x: Ctx, t: number, wide: boolean, night: number): void {
  if (WXS.puddles <= 0.12 || itRains()) return;
  const full = min(1, 2 * WXS.puddles);
  const { water, sheen } = mixShades();
  const moonlit = !!painters.moonPos?.(env.hour) && WXS.kind !== 'fog' && WXS.kind !== 'snow';
  const list: readonly Puddle[] = wide ? WSTB.puddles : N20PT;
  for (let i = 0; i < list.length; i++) {
    const [X, Y, r] = list[i];
    const hidden = wide
      ? VR.on && (X + r < VR.x || X - r > VR.x + VR.w)
      : Y > TALL_LOWEST || rowBeforeTrain(X, Y) !== Y;
    if (hidden) continue;
    x.globalAlpha = 0.45 * full;
    ell(x, X, Y, r, 1, water);
    x.globalAlpha = 0.4 * full;
    R(x, X - r + 2, Y, max(2, r - 3), 1, sheen);
    if (moonlit) moon(x, X + round(sin(1.1 * t + 2.3 * i)), Y, night * full);
  }
  x.globalAlpha = 1;
}
