// Takes the robot's photographs: right after a frame was drawn, the game may ask for its picture. A request lives for one frame;
// a photo that got none is drawn later from what it is of.
import { QM } from '../../core/qm';
import { game } from '../kit/game';
import { blank, keep } from './pictures';

let before: HTMLCanvasElement | null = null;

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

/** The middle of both pictures, side by side. */
function sideBySide(ctx: CanvasRenderingContext2D, left: HTMLCanvasElement, right: HTMLCanvasElement): void {
  ctx.drawImage(left, 66, 12, 107, 132, 12, 12, 107, 132);
  ctx.drawImage(right, 66, 12, 107, 132, 121, 12, 107, 132);
  ctx.fillStyle = '#f8f6f0';
  ctx.fillRect(119, 12, 2, 132);
}

/** The station before and after a change, or one rare moment, as the game asks for it: `R.cap21`. */
export function cap21(): void {
  const { R } = game();
  const request = R.cap21;
  if (!request) return;
  R.cap21 = null;
  const taken = picture(request.sky);
  if (!taken) return;
  const [canvas, ctx] = blank();
  ctx.drawImage(taken, 0, 0);
  if (request.part === 'a') {
    before = canvas;
    return;
  }
  // Another moment's picture may come in between the two.
  if (request.pair) {
    if (before) sideBySide(ctx, before, taken);
    before = null;
  }
  if (request.id) keep(request.id, canvas);
}
