// What a trip has brought is told once he has got off his train: the leg ends before the picture shows the station.
import { onNewGame } from '../../core/new-game';
import { R } from '../records';
import { live } from '../shared/calls';

const told: (() => void)[] = [];

/** His train has come home, and he is still in it or just climbing out. */
export function stillAboard(): boolean {
  const train = R.scene === 'station' ? R.train : null;
  return train?.kind === 'own' && train.mode === 'arrive' && (!!train.boarded || R.robot.entOut);
}

/** Shows something when he stands on his own platform again; unseen, it is left out. */
export function onceHome(show: () => void): void {
  if (live()) told.push(show);
}

/** Every frame. */
export function homeMoments(): void {
  if (told.length && !stillAboard()) told.shift()!();
}

onNewGame(() => {
  told.length = 0;
});
