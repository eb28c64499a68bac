// The strip camera's zoom: the player's steps, kept in the settings. The renderer eases towards the camera record.
import { CONFIG } from '../../core/config';
import { zoomStep } from '../../core/zoom';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { clamp } from '../shared/maths';

export const zoomSteps = (): readonly number[] => CONFIG.ZOOM.steps;

export function camZoom(zoom: number, follow?: string): number {
  const { cam } = R;
  const step = zoomStep(zoom);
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
  const i = steps.indexOf(R.cam.zoom) + d;
  return camZoom(steps[wrap ? (i + steps.length) % steps.length : clamp(i, 0, steps.length - 1)], 'robot');
}
