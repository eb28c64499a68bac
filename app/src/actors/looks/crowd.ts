// The crowd of every place and season: who the k-th passer-by, shopkeeper or cyclist is. The same id gives the same
// person for ever, whoever was met before, and no two people of one crowd look alike.
import type { Look } from '../look';
import { hash, pickAt, strSeed } from '../tones';
import { dress } from './archetypes';
import { type Archetype, archAt, wearsYukata } from './places';

const CYCLISTS: Archetype[] = ['student', 'local', 'farmer', 'cyclist', 'office', 'local', 'cyclist'];
const CITY_CYCLISTS: Archetype[] = ['office', 'local', 'cyclist', 'local', 'student'];

/** The k-th person of a place. `salt` throws the dice again for clothes, hair and things. */
export function placeLook(place: string, season: string, k: number, role: string, salt = 0): Look {
  const seed = strSeed(`${place}|${k}`);
  const h = (n: number) => hash(seed * 1.37 + n * 7.11 + k * 0.31 + (n > 1 ? salt * 3.71 : 0));
  const pick = <T>(list: readonly T[], n: number) => pickAt(list, h(n));
  const inCity = place === 'tokyo' || place === 'osaka';
  let arch = archAt(place, k);
  if (role === 'tr') arch = 'merchant';
  if (role === 'cy') arch = inCity ? pick(CITY_CYCLISTS, 2) : pick(CYCLISTS, 1);
  const { body, hair, outfit, color, acc } = dress(arch, { h, pick, season, yukata: wearsYukata(place) });
  // A person's seeded colours hang on the order in which these members are set.
  const look: Look = { body, hair, outfit, color, acc: acc.join('+') };
  if (season === 'rainy' && arch !== 'monk') look.umbrella = pick(['clear', 'navy', 'red', 'clear', 'yellow'], 11);
  look.arch = arch;
  return look;
}

const CROWD_ID = /^(tf|tr|cy)\|([a-z_]+)(?:\|(spring|summer|autumn|winter|rainy))?\|(-?\d+)$/;
/** People of one role who are told apart; the game's crowds are no larger. */
const CROWD_SIZE = 100;
const THROWS = 8;
/** Small things that tell two people apart whose clothes leave no choice, like those in uniform. */
const MARKS = ['glasses', 'mask', 'bag', 'backpack', 'camera'];
const WORKERS_MARKS = ['glasses', 'towel', 'bag', 'mask', 'basket'];
const WORKERS = ['farmer', 'fisher', 'merchant'];

/** What the eye tells people apart by. The old are told apart by their shape, not by a colour. */
const signature = ({ body, hair, outfit, acc, color }: Look) =>
  [body, hair, outfit, acc, body === 'elder' ? '' : color].join('|');

function withMarks(look: Look, set: number): Look {
  if (!set) return look;
  const things = String(look.acc).split('+').filter(Boolean);
  const all = WORKERS.includes(look.arch!) ? WORKERS_MARKS : MARKS;
  const marks = all.filter((mark, i) => (set >> i) & 1 && !things.includes(mark));
  return { ...look, acc: [...things, ...marks].join('+') };
}

/** The first look that nobody in the crowd has yet. */
function unlike(seen: Set<string>, throwDice: (salt: number) => Look): Look {
  const thrown: Look[] = [];
  for (let set = 0; set < 1 << MARKS.length; set++) {
    for (let salt = 0; salt < THROWS; salt++) {
      thrown[salt] ??= throwDice(salt);
      const look = withMarks(thrown[salt], set);
      const mark = signature(look);
      if (seen.has(mark)) continue;
      seen.add(mark);
      return look;
    }
  }
  return thrown[0];
}

function* gather(place: string, season: string): Generator<readonly [string, Look], void> {
  const seen = new Set<string>();
  for (const role of ['tf', 'tr', 'cy']) {
    for (let k = 0; k < CROWD_SIZE; k++) {
      yield [`${role}|${k}`, unlike(seen, (salt) => placeLook(place, season, k, role, salt))];
    }
  }
}

interface Crowd {
  known: Map<string, Look>;
  /** Brings the next person. */
  rest: Generator<readonly [string, Look], void>;
}
const crowds = new Map<string, Crowd>();

/** A crowd always gathers in the same order, so nobody's looks hang on who was asked for first. */
function member(place: string, season: string, who: string): Look {
  const key = `${place}|${season}`;
  let crowd = crowds.get(key);
  if (!crowd) {
    crowd = { known: new Map(), rest: gather(place, season) };
    crowds.set(key, crowd);
  }
  while (!crowd.known.has(who)) {
    const [next, look] = crowd.rest.next().value!;
    crowd.known.set(next, look);
  }
  return crowd.known.get(who)!;
}

/** The look of a crowd id, or null when the id is none. */
export function crowdLook(id: string): Look | null {
  const found = CROWD_ID.exec(id);
  if (!found) return null;
  const [, role, place, season = 'autumn', digits] = found;
  const k = Number(digits);
  return k >= 0 && k < CROWD_SIZE ? member(place, season, `${role}|${k}`) : placeLook(place, season, k, role);
}
