// The night's things on the platform, in the light of the hour and below everybody's feet: lanterns, what the robot is busy with, the
// owl, wild yokai.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { SLAY } from '../../shared/station/layout';
import { frame } from '../../traces';
import { notePuddles } from '../light/puddles';
import { lanterns } from './lanterns';
import { owl } from './owl';
import { isNight, n20Nk, round } from './places';
import { bathSteams, forgetLights } from './record';
import { robotThings } from './things';
import { forgetWild, wildYokai } from './wild';

const LEAST = 0.05;

function things(ctx: Ctx, view: View, t: number, before: boolean): void {
  const watch = view.n20!;
  lanterns(ctx, watch, before);
  robotThings(ctx, view, t, before);
  const night = n20Nk(view);
  if (night <= LEAST || frame.low) return;
  if (!before) owl(ctx, t, night);
  wildYokai(ctx, view, t, night, before);
}

function bathhouse(): void {
  const bath = SLAY.items.find(({ id, h }) => id === 'bathhouse' && h > 10);
  if (bath) bathSteams(round(bath.x + 0.65 * bath.w), round(bath.g - bath.h + 2));
}

/** Draws them, except what `n20Before` draws, and notes their lights. */
export function n20Props(ctx: Ctx, view: View, t: number, wide: boolean): void {
  forgetLights();
  forgetWild();
  if (!isNight(view)) return;
  notePuddles(wide);
  things(ctx, view, t, false);
  if (wide && n20Nk(view) > LEAST && !frame.low) bathhouse();
}

/** In the full window after the train what a parked one would hide; in the strip who plays nearer than the platform's beds and benches. */
export function n20Before(ctx: Ctx, view: View, t: number): void {
  if (isNight(view)) things(ctx, view, t, true);
}
