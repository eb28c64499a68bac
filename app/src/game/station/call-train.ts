// A visiting train sets out for the station. What it does there is in trains.ts.
import { QM } from '../../core/qm';
import { TRAIN_DUE, VISITOR_LENGTH } from '../../data/station-scene';
import { R } from '../records';
import { ask, sfx, sfxIn } from '../shared/calls';

/** Past the picture's edge nobody sees a train any more; a wide window shows the land beside it, too. */
export const pastEdge = (far: number): number => far + (ask('the window', () => QM.Render?.columnsBeside()) ?? 0);

/** Where the left end of a visiting train is before it comes in. */
export const outOfSight = (): number => -VISITOR_LENGTH - pastEdge(20);

export function callTrain(kind: 'local' | 'yokai', carry: string[] = []): void {
  R.train = {
    kind,
    x: outOfSight(),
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
