// A visiting train sets out for the station. What it does there is in trains.ts.
import { TRAIN_DUE, VISITOR_LENGTH } from '../../data/station-scene';
import { R } from '../records';
import { sfx, sfxIn } from '../shared/calls';

/** Where the left end of a train is before it comes in. */
export const OUT_OF_SIGHT = -VISITOR_LENGTH - 20;

export function callTrain(kind: 'local' | 'yokai', carry: string[] = []): void {
  R.train = {
    kind,
    x: OUT_OF_SIGHT,
    doors: 0,
    state: 'in',
    timer: 0,
    carry: kind === 'local' ? [...carry] : [],
    spawned: 0,
    bellT: null,
  };
  sfx('bell');
  sfxIn(1000 * TRAIN_DUE, kind === 'yokai' ? 'yokaiAppear' : 'trainArrive');
}
