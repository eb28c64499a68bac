// The robot's night at the station: what he does on the evening watch and at dawn, what he dreams between them, and which
// wild yokai show themselves. When each begins, and when a task is possible, is the game's.
import type { NightTaskId, YokaiId } from './ids';

interface Watch {
  /** Tried in this order before anything else. */
  first: NightTaskId[];
  /** Drawn from after that. */
  pool: NightTaskId[];
}

const EVE: Watch = {
  first: ['round', 'andon'],
  pool: ['tea', 'stars', 'fix', 'cat', 'radio', 'note', 'offer', 'round'],
};
const DAWN: Watch = { first: ['sweep', 'out', 'dawn'], pool: ['sweep', 'tea', 'radio', 'note', 'dawn'] };

type DreamId = 'bridge' | 'city' | 'sea' | 'friend' | 'garden' | 'pax';

/** What fills the robot's night at the station: evening and dawn, dreams, and who roams about. */
export const NIGHT20 = {
  EVE,
  DAWN,
  DREAMS: ['bridge', 'city', 'sea', 'friend', 'garden', 'pax'] as DreamId[],
  WILD: ['kodama', 'karakasa', 'chochin', 'tanuki', 'kitsune', 'kappa'] as YokaiId[],
};
