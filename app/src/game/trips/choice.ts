// Where a trip goes: every open place that fits into the day gets a score from trade, his goals, his character, promises,
// routes and variety, and the best one wins.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Cost } from '../../core/records/state';
import { isOneOf, own } from '../../data/lookup';
import { SPECIAL } from '../../data/resources';
import type { ShopRow } from '../../data/shop';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { V8 } from '../../data/wards';
import { building } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { hour } from '../clock/time';
import { shopItem } from '../economy/catalogue';
import { type Amounts, amountsOf, held } from '../economy/costs';
import { chooseGoal } from '../economy/goal';
import { sellables, sellValue } from '../economy/prices';
import { goodsValue } from '../economy/specialities';
import { wardNext } from '../night/wards';
import { fareGuess } from '../passengers/fares';
import { hintIs } from '../player/hint-now';
import { v12TownBonus } from '../quests/on-the-way';
import { state } from '../records';
import { vilScore } from '../settlements/trips';
import { arcBonus } from '../story-arcs/arcs';
import { wet } from '../weather/now';
import { tripFits } from './hours';
import { tripLen0 } from './lengths';
import { townOpen } from './open-places';
import { placeOf, visited } from './places';
import { route21 } from './routes';

const { TRIP_RULES, V20 } = CONFIG;
/** A longer way counts no more than this. */
const FAR = 30;
/** What the best fares weigh at most: those of a grown train would drown all else. */
const FARES = 40;
const FARE_SHARE = 0.35;

/** What is the same for every place: found out once for each choice. */
interface Mind {
  surplus: Cost;
  /** What a coin of fares weighs. */
  fares: number;
  goal: ShopRow | null;
  /** Materials that the next building and the next ward still lack. */
  forBuilding: readonly string[];
  forWard: readonly string[];
  brave: number;
  hint: 'brave' | 'rest' | null;
  wet: boolean;
}

const lacking = (m: Amounts = {}): string[] =>
  amountsOf(m)
    .filter(([id, n]) => held(id) < n)
    .map(([id]) => id);

function nextWard(): Amounts | undefined {
  const id = state.v8.cur ? null : wardNext();
  return own(V8.WARDS, id)?.m;
}

function mindNow(): Mind {
  chooseGoal();
  const item = state.goal && shopItem(state.goal.id);
  const best = Math.max(1, ...Object.keys(TOWNS).filter(townOpen).map(fareGuess));
  return {
    surplus: sellables(),
    fares: Math.min(FARE_SHARE, FARES / best),
    goal: item || null,
    forBuilding: lacking(building(stNext())?.m),
    forWard: lacking(nextWard()),
    brave: state.robot.brave / 100,
    hint: hintIs('brave') ? 'brave' : hintIs('rest') ? 'rest' : null,
    wet: wet(),
  };
}

function trade(id: string, mind: Mind): number {
  const value = sellValue(id, mind.surplus);
  const score = value * 0.5 + goodsValue(id) * 0.4 + fareGuess(id) * mind.fares;
  const { goal } = mind;
  if (!goal || !isOneOf(goal.towns, id)) return score;
  return score + (state.coins + value < goal.price ? 12 : 60);
}

/** The brave like a long way, the tired a place to rest. */
function character(id: string, place: Town, { brave, hint, wet: rain }: Mind): number {
  const { energy } = state.robot;
  const way = Math.min(FAR, tripLen0(id));
  let score = way * (brave * 0.8 + (hint === 'brave' ? 0.6 : 0) - (hint === 'rest' ? 0.4 : 0));
  if (place.rest && (energy < 0.5 || hint === 'rest')) score += 25;
  if (rain && brave < 0) score -= way;
  if (place.big && energy < 0.35) score -= 25;
  if (visited(id)) return score;
  if (place.big) return score + 30 + 20 * Math.max(0, brave);
  return place.vil ? score : score + V20.newBonus;
}

const errandsTo = (id: string) => state.errands.filter((errand) => errand.kind !== 'fix' && errand.to === id).length;

function soldHere(id: string, materials: readonly string[]): number {
  return materials.filter((m) => own(SPECIAL, m)?.towns.some((town) => town === id)).length;
}

function needs(id: string, place: Town, mind: Mind): number {
  const teller = place.big && place.pass?.[0];
  const story = teller ? own(state.stories, teller) : undefined;
  const wards = soldHere(id, mind.forWard) * (18 + 10 * Math.max(0, -mind.brave));
  return soldHere(id, mind.forBuilding) * 26 + wards + (story?.n && !story.done ? 10 : 0);
}

/** null: he was in this city today. */
function variety(id: string, place: Town): number | null {
  const last = own(state.visits, id);
  let score = 0;
  if (last !== undefined) {
    if (place.big && TRIP_RULES.sameDayBig && last === state.day) return null;
    score = Math.min(TRIP_RULES.varietyIdleMax, (state.day - last) * TRIP_RULES.varietyIdle) * (place.big ? 1 : 0.4);
  }
  if (state.lastTown === id) score -= TRIP_RULES.varietyLast;
  const often = state.recent.filter((town) => town === id).length;
  return score - often * TRIP_RULES.recentPen * (place.big ? 1 : 0.5);
}

/** null: not today. */
function scoreOf(id: string, place: Town, mind: Mind): number | null {
  const change = variety(id, place);
  if (change === null) return null;
  let score = trade(id, mind) + character(id, place, mind) + 22 * errandsTo(id) + v12TownBonus(id);
  if (place.vil) {
    const judged = vilScore(id, score);
    if (judged === null) return null;
    score = judged;
  }
  return score + arcBonus(id) + route21(id, place) + needs(id, place, mind) + change + rnd() * 12;
}

/** The best destination for a departure at an hour of today, leaving some places out. */
export function chooseTown(atH = hour(), excl: readonly string[] = []): string {
  const mind = mindNow();
  let best = 'market';
  let most = Number.NEGATIVE_INFINITY;
  for (const id of Object.keys(TOWNS)) {
    if (!townOpen(id) || excl.includes(id) || !tripFits(id, atH)) continue;
    const score = scoreOf(id, placeOf(id)!, mind);
    if (score === null || score <= most) continue;
    most = score;
    best = id;
  }
  return best;
}
