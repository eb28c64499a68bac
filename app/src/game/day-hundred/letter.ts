// The robot's letter after a hundred days: what it sums up, and what begins when the player has read it.
import { v11Board } from '../board/board';
import { state } from '../records';
import { robotName } from '../robot/name';
import { save } from '../saved-game/save';
import { ch2Open } from './branch-line';

const FRIEND = 5;

/** What the letter sums up. */
export interface Letter100 {
  name: string;
  days: number;
  met: number;
  friends: number;
  residents: number;
  trips: number;
  nights: number;
  /** The place that he went to most, and how often. */
  fav: string | null;
  favN: number;
  phrase: string;
  photo: number | null;
  yokai: number;
}

function favourite(): Pick<Letter100, 'fav' | 'favN'> {
  let fav: string | null = null;
  let favN = 0;
  for (const [id, n] of Object.entries(state.v11.towns)) if (n > favN) [fav, favN] = [id, n];
  return { fav: fav ?? Object.keys(state.visits)[0] ?? null, favN };
}

function bestPhoto(): number | null {
  const { photos } = state;
  const best = photos.find(({ star }) => star) ?? photos.find(({ spot }) => spot === 'landmark') ?? photos[0];
  return best?.id ?? null;
}

/** The letter with its figures, as the game stands now. */
export function letter100(): Letter100 {
  const { v11, day, met, friends, station, stats, phrase, bestiary } = state;
  return {
    name: robotName(),
    days: v11.d100?.day ?? day,
    met: Object.keys(met).length,
    friends: Object.values(friends).filter((friendship) => friendship >= FRIEND).length,
    residents: station?.residents.length ?? 0,
    trips: stats.trips,
    nights: stats.nights,
    ...favourite(),
    phrase: phrase || '',
    photo: bestPhoto(),
    yokai: Object.keys(bestiary).length,
  };
}

/** The player has read it: the second chapter begins. */
export function letterDone(): void {
  const day100 = state.v11.d100;
  if (!day100 || day100.st === 'done') return;
  day100.st = 'done';
  state.pending = state.pending.filter(({ type }) => type !== 'letter100');
  ch2Open();
  v11Board();
  save();
}
