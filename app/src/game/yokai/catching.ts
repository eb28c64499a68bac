// After a night a yokai may follow the robot home and become a guest in the paper lantern: one that the player kept the beat
// with, a golden one, or now and then one that asks by itself.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { YokaiFriend } from '../../core/records/state';
import { own } from '../../data/lookup';
import type { NightResult } from '../night/types';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { ask, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { mayBefriend, skillOf, ykLamp, ykList, ykName } from './friends';
import { yk16S } from './record';

const { V16Y } = CONFIG;

interface Caught {
  id: string;
  why: YokaiFriend['why'];
}

/** Who liked the player's rhythm: a kind met in gold, else the one with the longest run of perfect hits. */
function charmed({ catch16, difficulty }: NightResult): Caught | null {
  const gold = catch16?.gold.find(mayBefriend);
  if (gold) return { id: gold, why: 'gold' };
  let best: string | null = null;
  let most = (own(V16Y.run, difficulty) ?? 6) - 1;
  for (const [id, run] of Object.entries(catch16?.run ?? {})) {
    if (run <= most || !mayBefriend(id)) continue;
    best = id;
    most = run;
  }
  return best ? { id: best, why: 'run' } : null;
}

function fromPlay(res: NightResult): Caught | null {
  if (state.stats.nights < V16Y.manualFrom) return null;
  const found = charmed(res);
  if (!found) return null;
  const usual = own(V16Y.p, res.rank) ?? 0;
  const first = V16Y.firstSure && !yk16S().n && !!res.rank && res.rank !== 'C';
  const p = first ? 1 : found.why === 'gold' ? Math.min(0.9, usual * V16Y.goldK) : usual;
  return rnd() < p ? found : null;
}

function asking({ rank, yokai }: NightResult): Caught | null {
  const { autoDay } = yk16S();
  if (rank === 'C' || state.stats.nights < V16Y.autoFrom || state.day - autoDay < V16Y.autoGap) return null;
  const id = yokai.find((kind) => V16Y.autoKinds.includes(kind));
  return id && rnd() < V16Y.autoP ? { id, why: 'ask' } : null;
}

/** The developer tools may name who comes. */
function forced(id: string, res: NightResult, auto: boolean): Caught {
  return auto ? { id, why: 'ask' } : { id, why: charmed(res)?.why ?? 'run' };
}

function guest({ id, why }: Caught): YokaiFriend {
  const { fx, tame } = skillOf(id)!;
  const saved = yk16S();
  saved.uid++;
  saved.n++;
  const { day, gt } = state;
  const born = { key: `y${saved.uid}`, id, name: ykName(id), bond: 0, home: 'lantern' as const, skill: fx, day, gt };
  return { ...born, tame: 0, need: tame, out: null, dec: 0, decT: day, why };
}

/** The station's panel of tame yokai is there from the first guest on. */
const showPanel = () => void ask('panel of tame yokai', () => QM.UIStation?.yk16Panel?.());

/** `auto`: the robot met them alone. Returns the new guest. */
export function yk16Catch(res: NightResult | null, auto: boolean): YokaiFriend | null {
  const force = R.yk16f;
  if (!res || !state.station || (!force && ykLamp().length >= V16Y.lampMax)) return null;
  const found = force ? forced(force, res, auto) : auto ? asking(res) : fromPlay(res);
  if (!found) return null;
  if (auto) yk16S().autoDay = state.day;
  const { id, why } = found;
  const vars = { yokai: K(`yokai.${id}.name`), name: robotName() };
  if (ykList().length >= V16Y.max) {
    journal('y16.j.full', vars, '🏮', 'yokai', { y16: 'full', yk: id });
    return null;
  }
  const friend = guest(found);
  const { key } = friend;
  ykList().push(friend);
  journal(`y16.j.catch.${why}`, { ...vars, who: friend.name }, '🏮', 'yokai', { y16: 'catch', yk: id, key, why });
  if (auto && !R.catching) state.pending.push({ type: 'yk16', kind: 'catch', key, id, why });
  sfx('kodamaGarden');
  showPanel();
  return friend;
}
