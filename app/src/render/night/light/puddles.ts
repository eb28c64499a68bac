// After rain the night lies in the puddles: dark water, the sheen of the sky, and the moon that trembles in it.
import { css, mix, mix3, mk } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { laySeen, newSpot, noteLaidSpot, type Spot } from '../../light/seen';
import { moonPos } from '../../sky/bodies';
import { VR, WSTB } from '../../traces';
import { WXS } from '../../weather/state';
import { itRains, round } from '../watch/places';

type Puddle = readonly [x: number, y: number, r: number];
const TALL_PUDDLES: readonly Puddle[] = [
  [44, 171, 9],
  [112, 168, 7],
  [156, 172, 6],
];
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

/** A puddle's water, painted anew in each frame, and which of it nobody stands in. */
interface Water {
  spot: Spot;
  picture: Surface;
}
const waters: Water[] = [];

const full = () => min(1, 2 * WXS.puddles);
const shown = (wide: boolean): readonly Puddle[] =>
  WXS.puddles <= 0.12 || itRains() ? NONE : wide ? WSTB.puddles : TALL_PUDDLES;
const NONE: readonly Puddle[] = [];

/** Before anybody is drawn: whoever comes after this hides a part of them. */
export function notePuddles(wide: boolean): void {
  const list = shown(wide);
  for (let i = 0; i < list.length; i++) {
    const [X, Y, r] = list[i];
    const w = 2 * r + 1;
    if (waters[i]?.picture.width !== w) waters[i] = { spot: waters[i]?.spot ?? newSpot(), picture: mk(w, 3) };
    noteLaidSpot(waters[i].spot, X - r, Y - 1, w, 3, everywhere);
  }
}
const everywhere = () => true;

function moon(x: Ctx, X: number, strength: number): void {
  x.globalAlpha = 0.85 * strength;
  R(x, X - 1, 1, 2, 1, '#fff8e4');
  x.globalAlpha = 0.4 * strength;
  P(x, X + 1, 1, '#a8c0f0');
  P(x, X - 2, 1, '#a8c0f0');
}

export function puddles(t: number, wide: boolean, night: number): void {
  const list = shown(wide);
  if (!list.length) return;
  const { water, sheen } = mixShades();
  const moonlit = !!moonPos(env.hour) && WXS.kind !== 'fog' && WXS.kind !== 'snow';
  for (let i = 0; i < list.length; i++) {
    const [X, , r] = list[i];
    if (!waters[i]?.spot.live || (VR.on && (X + r < VR.x || X - r > VR.x + VR.w))) continue;
    const { spot, picture } = waters[i];
    const x = picture.getContext();
    x.clearRect(0, 0, picture.width, 3);
    x.globalAlpha = 0.45 * full();
    ell(x, r, 1, r, 1, water);
    x.globalAlpha = 0.4 * full();
    R(x, 2, 1, max(2, r - 3), 1, sheen);
    if (moonlit) moon(x, r + round(sin(1.1 * t + 2.3 * i)), night * full());
    laySeen(spot, picture, 1, false);
  }
}
