// What rises in the night: steam from the kettle and the bathhouse, notes from the radio.
import { clamp } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { round } from '../watch/places';
import { N20R } from '../watch/record';

const { min, PI, sin } = Math;

function kettleSteam(x: Ctx, [X, Y]: readonly [number, number], t: number, dark: number): void {
  for (let k = 0; k < 4; k++) {
    const age = (0.45 * t + k / 4) % 1;
    x.globalAlpha = 0.4 * (1 - age) * (0.4 + 0.6 * dark);
    R(x, X + round(1.6 * sin(5 * age + 2.1 * k)), Y - 1 - round(10 * age), age > 0.45 ? 2 : 1, 1, '#c8d0e4');
  }
}

function notes(x: Ctx, [X, Y]: readonly [number, number], t: number): void {
  for (let k = 0; k < 2; k++) {
    const age = (0.3 * t + k / 2) % 1;
    const at = X + 4 + round(5 * age + 2 * sin(7 * age + 3 * k));
    const top = Y - round(9 * age);
    x.globalAlpha = clamp(min(5 * age, 2.5 * (1 - age)), 0, 1) * 0.9;
    R(x, at, top, 1, 3, '#a8d4ff');
    R(x, at - 1, top + 2, 1, 1, '#a8d4ff');
    P(x, at + 1, top + k, '#a8d4ff');
  }
}

function bathSteam(x: Ctx, [X, Y]: readonly [number, number], t: number, night: number): void {
  for (let k = 0; k < 5; k++) {
    const age = (0.16 * t + k / 5) % 1;
    x.globalAlpha = 0.22 * sin(PI * age) * night;
    const at = X + round(3 * sin(4 * age + 1.9 * k) + 4 * age);
    R(x, at, Y - round(16 * age), age > 0.4 ? 3 : 2, age > 0.6 ? 2 : 1, '#c0cce8');
  }
}

export function rising(x: Ctx, view: View, t: number, dark: number, night: number): void {
  const { from, what, onsen } = N20R;
  if (from && what === 'kettle') kettleSteam(x, from, t, dark);
  if (from && what === 'radio') notes(x, from, t);
  if (onsen && view.season !== 'summer') bathSteam(x, onsen, t, night);
  x.globalAlpha = 1;
}
