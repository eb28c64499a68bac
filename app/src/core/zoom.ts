// The steps of the strip's camera: the game keeps to them, and the renderer whatever it is given.
import { CONFIG } from './config';

/** The step nearest to a zoom; the earlier one when two are equally near. */
export const zoomStep = (zoom: number): number =>
  CONFIG.ZOOM.steps.reduce((best, step) => (Math.abs(step - zoom) < Math.abs(best - zoom) ? step : best));
