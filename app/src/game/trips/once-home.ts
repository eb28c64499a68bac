// What a trip has brought is told once he has got off his train: the leg ends before the picture shows the station. And what happens at
// the station meanwhile is told there.
import { onNewGame } from '../../core/new-game';
import { R } from '../records';
import { live } from '../shared/calls';

const told: (() => void)[] = [];
const news: (() => void)[] = [];

/** His train has come home, and he is still in it or just climbing out. */
export function stillAboard(): boolean {
  const train = R.scene === 'station' ? R.train : null;
  return train?.kind === 'own' && train.mode === 'arrive' && (!!train.boarded || R.robot.entOut);
}

/** Shows something when he stands on his own platform again, the trip's result first; unseen, it is left out. */
export function onceHome(show: () => void, first = false): void {
  if (live()) told[first ? 'unshift' : 'push'](show);
}

/** News of the station: at once while the picture shows it and he isn't just coming home, else afterwards, if it is `stillSo` by then. */
export function toldAtStation(tell: () => void, stillSo = () => true): void {
  if (R.scene === 'station' && !stillAboard()) tell();
  else if (live())
    news.push(() => {
      if (stillSo()) tell();
    });
}

/** Every frame. */
export function homeMoments(): void {
  if (stillAboard()) return;
  if (told.length) told.shift()!();
  else if (news.length && R.scene === 'station') news.shift()!();
}

onNewGame(() => {
  told.length = news.length = 0;
});
