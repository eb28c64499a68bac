// Tells the sound module how the robot's train runs, whenever something that can be heard has changed. It plays the running
// sound, bridges, tunnels and crossings from that.
import { onNewGame } from '../../core/new-game';
import { R, state } from '../records';
import { audio } from '../shared/calls';
import { tenths } from '../shared/maths';
import { rideVisScn } from './structures';

/** What was last told, as coarse as one can hear it: a change of any number or word is worth a report. */
const told: (number | string | null)[] = [];
onNewGame(() => {
  told.length = 0;
});

function changed(at: number, value: number | string | null): boolean {
  if (told[at] === value) return false;
  told[at] = value;
  return true;
}

function heardScenery(riding: boolean, crossing: string | null): string | null {
  if (!riding) return null;
  if (crossing === 'closed' || crossing === 'passing') return 'crossing';
  const passed = rideVisScn();
  // The picture has crossings of its own: then the fixed layout's is none.
  return passed === 'crossing' && !R.xingOwn ? '' : passed;
}

export function trainSound(kmh: number, riding: boolean): void {
  const tier = state.train.tier;
  const { scratches } = state.train;
  const crossing = (riding && R.xing?.state) || null;
  const scenery = heardScenery(riding, crossing);
  const near = crossing === 'approach' || crossing === 'closed';
  const eta = near && R.xingEta != null ? tenths(R.xingEta) : null;
  const progress = riding ? R.rv.progress : null;

  let news = changed(0, tier);
  news = changed(1, kmh < 1 ? -1 : Math.round(kmh / 4)) || news;
  news = changed(2, R.carMode ? 1 : 0) || news;
  news = changed(3, Math.round(scratches * 10)) || news;
  news = changed(4, scenery) || news;
  news = changed(5, crossing) || news;
  news = changed(6, eta === null ? null : Math.round(eta / 1.5)) || news;
  news = changed(7, progress === null ? null : Math.round(progress * 50)) || news;
  if (!news) return;
  audio('train', {
    tier,
    speed: kmh,
    inside: R.carMode,
    scratches,
    scenery,
    crossing,
    progress,
    ...(eta === null ? null : { crossingEta: eta }),
  });
}
