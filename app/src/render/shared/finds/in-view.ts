// What of the world the camera shows, in the game's own places: there the game puts a find, so that the player can see it.
import { mode } from '../../page/fit';
import { CAM } from '../../traces';
import { unmapX, WIDE } from '../metrics';

const TALL = [8, 172];

/** Left and right, and in the strip the left bound for what flies: the status line runs along the top there. */
export function f22Vis(): number[] {
  if (mode !== 'wide' || !CAM.ready) return [...TALL];
  const k = Math.max(0.01, CAM.k);
  const [left, width] = [CAM.ox / k, WIDE.bw / k];
  // The interface's buttons and its status line cover the edges.
  const margin = Math.max(14, 0.1 * width);
  return [left + margin, left + width - margin, left + 0.34 * width].map(unmapX);
}
