// Takes the robot's photographs: right after a frame was drawn, the game may ask for its picture. A request lives for one frame;
// a photo that got none is drawn later from what it is of.
import { QM } from '../../core/qm';
import { game } from '../kit/game';
import { keep } from './pictures';

function picture(sky = false): HTMLCanvasElement | null {
  const { view } = game().R;
  return (view && QM.Render?.photo(view, sky)) ?? null;
}

/** A photograph of the robot's own. */
export function photoCapture(): void {
  const { R } = game();
  const id = R.photoCap;
  if (!id) return;
  R.photoCap = 0;
  const { walk, scene } = R.view ?? {};
  if (!walk || (scene !== 'town' && scene !== 'ride')) return;
  const canvas = picture();
  if (canvas) keep(id, canvas);
}

/** The station before and after a change, or one rare moment, as the game asks for it: `R.cap21`. */
export function cap21(): void {
  const { R } = game();
  const request = R.cap21;
  if (!request) return;
  R.cap21 = null;
  const { view } = R;
  if (request.part === 'a') {
    if (view) QM.Render?.rememberBefore(view);
    return;
  }
  const pair = request.pair && view ? QM.Render?.beforeAndAfter(view) : null;
  const taken = pair ?? picture(request.sky);
  if (taken && request.id) keep(request.id, taken);
}
