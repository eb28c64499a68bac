// Whoever goes for a walk with the robot isn't suddenly beside him, nor gone as it ends: she joins him and takes her leave little by little.
import type { View } from '../../core/records/view';
import { type Coming, coming } from '../shared/coming';
import { frame } from '../traces';

const company: Coming = { k: 0, t: Number.NaN };
const SECONDS = 0.8;

let atLandmark = false;
/** The full window cuts to a landmark and back: there she is at once, or no longer. */
export function companyAt(landmark: boolean): void {
  if (landmark !== atLandmark) company.t = Number.NaN;
  atLandmark = landmark;
}

/** How much is seen of her. Asked in every frame of a street, with or without a walk. */
export function companySeen({ walk, t }: View): number {
  const there = !!walk?.passenger;
  return frame.stateless ? Number(there) : coming(company, there, t, SECONDS);
}
