// The strip camera's zoom: the player's steps, kept in the settings. The renderer eases towards the camera record.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { clamp } from '../shared/maths';

export const zoomSteps = (): readonly number[] => CONFIG.ZOOM.steps;

/** The step nearest to a zoom; the earlier one when two are equally near. */
function nearest(zoom: number): number {
  const steps = zoomSteps();
  let best = 0;
  for (let i = 1; i < steps.length; i++) if (Math.abs(steps[i] - zoom) < Math.abs(steps[best] - zoom)) best = i;
  return best;
}

export function camZoom(zoom: number, follow?: string): number {
  const { cam } = R;
  const step = zoomSteps()[nearest(zoom)];
  if (follow) cam.follow = follow;
  if (step === 1) cam.x = null;
  if (step !== cam.zoom) sfx('ui');
  cam.zoom = step;
  if (state.settings.zoom !== step) {
    state.settings.zoom = step;
    save();
  }
  return step;
}

export function camStep(d: number, wrap = false): number {
  const steps = zoomSteps();
  const i = nearest(R.cam.zoom) + d;
  return camZoom(steps[wrap ? (i + steps.length) % steps.length : clamp(i, 0, steps.length - 1)], 'robot');
}
