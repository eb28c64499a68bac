// A visiting train sets out for the station. What it does there is in trains.ts.
import { R } from '../records';
import { sfx } from '../shared/calls';

const TRAIN_LEN = 160;

export function callTrain(kind: 'local' | 'yokai', carry: string[] = []): void {
  R.train = {
    kind,
    x: -TRAIN_LEN - 20,
    doors: 0,
    state: 'in',
    timer: 0,
    carry: kind === 'local' ? [...carry] : [],
    spawned: 0,
    bellT: null,
  };
  sfx('bell');
  setTimeout(sfx, 400, kind === 'yokai' ? 'yokaiAppear' : 'trainArrive');
}
