// What moves and shines in the cut engine's cab, and where the driver's hands and eyes are. He drives by the same signals as on the desk
// of the full window, but the handles leap to their places.
import { clamp } from '../../../art/kit';
import { glow, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { winU } from '../../shared/trains/cab';
import { RIDE } from '../../traces';
import { signalAt, yellowAt } from '../desk/driving';
import { newDesk } from '../desk/hands';
import { on19, tun19 } from '../desk/places';
import { CAB15 } from './cab';
import { round } from './kit';

const { sin, cos, PI, max, floor } = Math;

const hF: [number, number] = [7, -15];
const hN: [number, number] = [8, -14];
/** In pixels from his feet. */
export const CUT19 = newDesk(hN, hF, 2.2);

function put(hand: [number, number], x: number, y: number): void {
  hand[0] = x - (CAB15.c0 - 2);
  hand[1] = y - CAB15.y1;
}

function handles(x: Ctx, notch: number, b: number, presses: boolean): void {
  const { c0, cy } = CAB15;
  R(x, c0 + 1, cy - 1, 6, 2, '#22262c');
  P(x, c0 + 1, cy - 1, '#5a6066');
  line(x, c0 + 4, cy - 1, c0 + 2 + notch, cy - 3, '#9aa0a8');
  R(x, c0 + 1 + notch, cy - 5, 2, 2, '#1a1a20');
  const [bx, by] = [c0 + 8 + round(3 * b), cy - 2 + round(b)];
  R(x, c0 + 9, cy, 3, 2, '#22262c');
  line(x, c0 + 10, cy, bx, by, '#c8343e');
  R(x, bx - 1, by - 1, 2, 2, '#1a1a20');
  put(hF, c0 + 2 + notch, cy - 4);
  if (presses) put(hN, c0 + 14, cy + 1);
  else put(hN, bx, by + 1);
}

function pilotLamps(x: Ctx, t: number, moving: boolean, warned: boolean, presses: boolean): void {
  const { c0, cy } = CAB15;
  const blinks = warned && !presses && floor(4 * t) % 2 === 1;
  P(x, c0 + 14, cy + 2, presses ? '#fff2a0' : blinks ? '#ffffff' : '#e8c040');
  P(x, c0 + 20, cy + 8, moving ? '#ffb43a' : '#4a3a20');
  P(x, c0 + 32, cy + 8, env.dark > 0.45 || tun19() ? '#5ab4ff' : '#203040');
}

function driveBySignals(x: Ctx, t: number, moving: boolean, speed: number): void {
  const s = signalAt(RIDE.d);
  const warned = moving && yellowAt(RIDE.d) && s > 0.28 && s < 0.42;
  const presses = warned && s > 0.36;
  const brakes = !moving && speed > 4;
  const notch = !moving ? 0 : speed / 56 < 0.8 ? 4 : 2;
  handles(x, notch, moving ? 0 : brakes ? 1 : 0.5, presses);
  pilotLamps(x, t, moving, warned, presses);
  const calls = moving ? max(winU(s, 0.52, 0.74, 0.04), winU(t % 19, 9, 10.6, 0.2)) : 0;
  CUT19.gN = presses ? 0 : 1;
  CUT19.pt = presses ? 0 : calls;
  CUT19.call = calls > 0.6;
  CUT19.lx = calls > 0.3 || warned ? 1 : 0;
  CUT19.ly = calls > 0.3 ? -1 : moving ? 0 : 1;
  CUT19.lean = brakes ? 1 : 0;
}

/** Without the desk: two plain levers, and a wiper in the rain. */
function olderLevers(x: Ctx, t: number, v: number, rains: boolean): void {
  const { c0, cy, fx, ws } = CAB15;
  const notch = round(4 * v);
  R(x, c0 + 2, cy - 1, 6, 1, '#2a2a30');
  line(x, c0 + 4, cy, c0 + 3 + notch, cy - 7, '#9aa0a8');
  R(x, c0 + 2 + notch, cy - 9, 3, 2, '#c8a050');
  const br = v > 0.05 ? 0 : 3;
  line(x, fx - 7, cy + 1, fx - 12 + br, cy - 6 + br, '#c8343e');
  R(x, fx - 13 + br, cy - 8 + br, 3, 2, '#2a2a30');
  if (!rains) return;
  const ph = sin(2.6 * t);
  const [px, py] = [ws[0] + (ws[2] >> 1), ws[1] + ws[3]];
  line(x, px, py, round(px + ph * 0.55 * ws[2]), round(py - cos(0.8 * ph) * 0.85 * ws[3]), '#1a1a20');
}

/** Before the robot is drawn: his hands close over the levers. */
export function cabLive15(x: Ctx, t: number, moving: boolean, rains: boolean): void {
  const { dials } = CAB15;
  const v = clamp(RIDE.v / 56, 0, 1);
  dials.forEach(([cx, cy], i) => {
    const a = i === 1 ? PI * (0.85 + 1.2 * v) : PI * (1.35 + 0.08 * i + 0.04 * sin((1.1 + i) * t));
    line(x, cx, cy, round(cx + 1.6 * cos(a)), round(cy + 1.6 * sin(a)), i === 1 ? '#d8343e' : '#2a2a30');
  });
  if (on19()) driveBySignals(x, t, moving, RIDE.v);
  else olderLevers(x, t, v, rains);
}

/** The context adds. */
export function cabGlow15(x: Ctx, bump: number): void {
  const { dials, c0, cy } = CAB15;
  if (env.dark < 0.3) return;
  const k = clamp(1.6 * (env.dark - 0.3), 0, 1);
  x.globalAlpha = 0.35 * k;
  for (const [cx, dy] of dials) x.drawImage(glow(5, '#9affc8', 3), cx - 5, dy - 5 + bump);
  x.globalAlpha = 0.25 * k;
  x.drawImage(glow(10, '#ffd890', 4), c0 + 6, cy - 8 + bump);
}
