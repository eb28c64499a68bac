// The robot's stamp book: every station gives its stamp on the first visit, and later, with luck, the rare one of the season.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import { se4 } from '../clock/season';
import { state } from '../records';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { townKey } from '../trips/places';

type StampGiven = 'base' | 'season' | null;

export function stampGive(id: string, quiet = false): StampGiven {
  const { v11, day } = state;
  const season = se4();
  const stamp = own(v11.stamps, id);
  if (stamp && (stamp.s[season] !== undefined || rnd() >= CONFIG.V11.stampSeason)) return null;
  if (stamp) stamp.s[season] = day;
  else v11.stamps[id] = { d: day, s: {} };
  if (quiet) return stamp ? 'season' : 'base';
  const st = K(townKey(id));
  if (stamp) journal('j11.stampSe', { st, se: K(`season.${season}`) }, '🌸', 'stamp11', { id, se: season });
  else journal('j11.stamp', { st }, '🔴', 'stamp11', { id, se: null });
  return stamp ? 'season' : 'base';
}
