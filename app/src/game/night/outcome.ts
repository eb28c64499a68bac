// How a night ends for the station: the barrier turns the yokai away, they stay as quiet guests, or they are up to mischief.
// What an outcome does is in station-night.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { WeatherId } from '../../core/records/state';
import { V8 } from '../../data/wards';
import type { NightRank } from '../../night/api';
import { R, state } from '../records';
import { clamp } from '../shared/maths';
import { barrier } from './barrier';
import type { NightOutcome } from './types';

const { vary } = CONFIG.NIGHT_VISITS;
const LAMPS_OUT = new Set<WeatherId>(['storm', 'typhoon', 'heavy_rain', 'fog']);
const [WEAK, STRONG] = V8.repel;

const good = (rank: NightRank | undefined) => rank === 'S' || rank === 'A';

/** Behind a whole barrier a night now and then is different: the wind blows the lanterns out, or a friend drops by. */
function nightVary(b: number, manual: boolean, away: boolean): NightOutcome | null {
  const v8 = state.v8;
  const { day, today } = state;
  if (manual || away || day < vary.from || b < STRONG) return null;
  const dark = LAMPS_OUT.has(today?.weather ?? 'clear');
  if (dark && day - v8.lastMis >= vary.misCool && rnd() < vary.misP) {
    v8.vary = 'lamps';
    return 'mischief';
  }
  if (day - (v8.visitDay ?? -99) < vary.visitCool || rnd() >= vary.visitP) return null;
  v8.vary = 'visit';
  v8.visitDay = day;
  return 'calm';
}

/** A brave robot keeps watch, a kind one makes friends; good play leaves no reason for tricks. */
function mischiefChance(b: number, rank: NightRank | undefined, manual: boolean, away: boolean): number {
  const { brave, kind } = state.robot;
  let p = V8.mischief.p * (1 - b) ** 1.5;
  if (!away) p *= 1 - 0.35 * Math.max(0, brave / 100) - 0.25 * Math.max(0, kind / 100);
  if (manual) return rank === 'C' ? p : 0;
  return good(rank) ? p / 2 : p;
}

/** `manual`: the player played it; `away`: the robot is out on the night run. */
export function stationOutcome(rank: NightRank | undefined, manual: boolean, away: boolean): NightOutcome {
  if (!state.station) return 'calm';
  const v8 = state.v8;
  // What an earlier answer of this night planned is void.
  v8.vary = null;
  if (R.v8f?.outcome) return R.v8f.outcome;
  const b = barrier();
  const sure = manual && good(rank) && b >= WEAK;
  const repels = sure ? 1 : clamp((b - WEAK) / (STRONG - WEAK), 0, 1);
  if (rnd() < repels) return nightVary(b, manual, away) ?? 'repelled';
  const { cool, firstNights } = V8.mischief;
  if (state.day - v8.lastMis < cool || state.stats.nights < firstNights) return 'calm';
  return rnd() < mischiefChance(b, rank, manual, away) ? 'mischief' : 'calm';
}
