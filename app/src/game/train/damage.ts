// Scratches and dents that the train takes on its way. Working them out is in bodywork.ts.
import { state } from '../records';
import { clamp } from '../shared/maths';

export function scratch(scratches: number, dents = 0): void {
  const { train } = state;
  train.scratches = clamp(train.scratches + scratches, 0, 1);
  train.dents = clamp(train.dents + dents, 0, 1);
}
