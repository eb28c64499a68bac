// The station's own light after dark, laid over the finished picture: windows that go out one by one as the night grows late, the
// lamps that the robot has lit, and the cool front of the vending machine. Where they are, the build of the still layers has noted.
import { clamp, get, hash } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light';
import { type LightPoint, type Rect, VR, WSTB } from '../../traces';
import { WM } from '../metrics';

const PANES = ['#c88a3a', '#d89a48', '#b87838'];
const SPILL = '#c88a3a';
const DRINKS = ['#c86a5a', '#6ab0c8', '#d8c070', '#7ac08a'];

/** How far the night has come to the hours in which people sleep: 0 before 23:00. */
function lateness(hour: number): number {
  if (hour >= 23) return (hour - 23) / 3;
  return hour < 5 ? (hour + 1) / 3 : 0;
}

const hidden = (x: number, reach: number) => VR.on && (x + reach < VR.x || x - reach > VR.x + VR.w);

function pane(x: Ctx, [X, Y, w, h]: Rect, strength: number, dark: number): void {
  const v = hash(0.37 * X + 1.3 * Y);
  if (v < 0.35 * dark) return;
  x.globalAlpha = strength * (0.62 + 0.25 * v);
  R(x, X, Y, w, h, PANES[Math.floor(31 * v) % 3]);
  x.globalAlpha *= 0.5;
  R(x, X, Y, Math.min(2, w), Math.min(3, h), v > 0.8 ? '#ffd090' : '#ffe0a0');
  x.globalAlpha = 0.16 * strength;
  R(x, X - 1, Y + h, w + 2, 1, SPILL);
  x.globalAlpha = 0.08 * strength;
  R(x, X - 2, Y + h + 1, w + 4, 2, SPILL);
}

/** The light of a lamp on the paving. */
const pool = () =>
  get('lamp-pool', 44, 14, (x) => {
    x.drawImage(glow(16, '#ff9a40', 4), 0, 0, 44, 14);
  });

function lampLight(x: Ctx, [X, Y, r, colour]: LightPoint, strength: number): void {
  x.globalAlpha = 0.5 * strength;
  x.drawImage(glow(r, colour, 4), X - r, Y - r);
  x.globalAlpha = 0.25 * strength;
  x.drawImage(pool(), X - 22, WM.f0 - 6);
}

function points(x: Ctx, t: number, others: number, lamps: number): void {
  for (let i = 0; i < WSTB.lights.length; i++) {
    const point = WSTB.lights[i];
    const [X, Y, r, colour, kind] = point;
    if (hidden(X, 24)) continue;
    if (kind === 'lamp') {
      if (lamps > 0) lampLight(x, point, lamps * (0.92 + 0.08 * Math.sin(9 * t + i) * Math.sin(3.3 * t)));
    } else if (others > 0 && hash(0.71 * X + 2.3 * Y) <= 0.28) {
      x.globalAlpha = 0.22 * others * (0.9 + 0.1 * Math.sin(2 * t + i));
      x.drawImage(glow(r, colour, 4), X - r, Y - r);
    }
  }
}

function vending(x: Ctx, [X, Y, w, h]: Rect, strength: number): void {
  x.globalAlpha = 0.45 * strength;
  R(x, X, Y, w, h, '#3a6688');
  x.globalAlpha = 0.55 * strength;
  for (let y = Y + 1; y < Y + h - 1; y += 3) {
    for (let at = X + 1; at < X + w - 1; at += 2) P(x, at, y, DRINKS[Math.floor((7 * at + 3 * y) / 2) & 3]);
  }
  x.globalAlpha = 0.18 * strength;
  x.drawImage(glow(10, '#6aa8e0', 4), X + (w >> 1) - 10, Y + h - 6);
}

/** Light of the windows, and of the lamp row: the robot must have lit it. */
function strengths(view: View): [windows: number, lamps: number] {
  const windows = clamp((env.dark - 0.25) * 1.6, 0, 1);
  if (!view.station) return [windows, windows];
  return [windows, view.station.lit ? Math.max(0.55, windows) : 0];
}

export function wStationLights(x: Ctx, view: View, t: number): void {
  const [windows, lamps] = strengths(view);
  x.globalCompositeOperation = 'lighter';
  if (windows > 0) {
    const late = Math.min(1, lateness(env.hour ?? 21));
    for (const win of WSTB.wins) if (!hidden(win[0], 12)) pane(x, win, windows, late);
  }
  if (windows > 0 || lamps > 0) points(x, t, windows, lamps);
  const front = 0.8 * env.dark;
  if (WSTB.vend && front > 0.03) vending(x, WSTB.vend, front);
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
}
