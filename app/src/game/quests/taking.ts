// Which slips the robot takes off a board: those that suit his character, his pockets and what station and train still need.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Quest } from '../../core/records/state';
import { own } from '../../data/lookup';
import { stNeedMat } from '../buildings/choice';
import { held } from '../economy/costs';
import { spendable } from '../economy/purse';
import { state } from '../records';
import { robotName, styleOf } from '../robot/name';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { tierReq } from '../train/tier-needs';
import { placeOf } from '../trips/places';
import { changes, isFree, qBoard } from './board';
import { formOf, iconOf } from './new-quest';
import { willTear } from './slip-walk';
import { HOME, qTitleKept } from './words';

/**
 * Fills the robot's hands from a town's board: qTake asks best for the highest scoring free quest,
 * accept makes it his in the shared state, and willTear queues the slip for the street scene. This
 * repeats until a limit is reached or nothing scores enough. Scores hold a random share and are
 * drawn anew each round, so the same board can give different picks.
 */
const { take, takeLvl, rew } = CONFIG.V12;
const AT_ONCE = 3;
const WORTH_IT = 1.6;
const ENOUGH_FOR_ONE = 0.25;
const FEW_COINS = 80;
const TIRED = 0.35;
const LEAST_DAYS = 4;
const DONE_HERE = new Set(['repair', 'find', 'photo', 'help_field']);

/** How many he may hold. */
export const qCap = (): number => take[(state.robot.lvl || 1) < takeLvl[0] ? 0 : 1];

/** What its pay would mean to him now. */
function payScore(kind: string): number {
  // The kind must have a row in rew. Without a next tier, parts and reputation add nothing.
  const { c, rep, m = {}, part = 0 } = own(rew, kind)!;
  const tier = tierReq(state.train.tier + 1);
  let score = 0;
  if (part && tier && held('part') < tier.parts) score += 1.6;
  for (const id of Object.keys(m)) if (stNeedMat(id) > held(id)) score += 1.4;
  if (c && spendable() < FEW_COINS) score += 1.2;
  if (rep && tier && state.rep < tier.rep) score += 0.8;
  return score;
}

/** How easily it is done. */
function wayScore({ kind, to, m, n = 0 }: Quest): number {
  let score = 0;
  if (state.robot.energy < TIRED && (kind === 'escort' || kind === 'photo')) score += 1;
  const last = kind === 'delivery' ? own(state.visits, to) : undefined;
  // A delivery to a town last visited 3 days ago gains 1.2, from 5 days on the full 2; a town
  // never visited gains nothing.
  if (last !== undefined) score += clamp((state.day - last) * 0.4, 0, 2);
  if (kind === 'collect' && m && held(m) >= n) score += 2;
  if (DONE_HERE.has(kind) || (kind === 'escort' && to === HOME)) score += 1;
  return score;
}

export function qScore(quest: Quest): number {
  const liked = formOf(quest.kind)?.taste.includes(styleOf()) ? 2.5 : 0;
  // A quest with nothing else for it scores between 1 and 2.5, so it needs a draw of at least 0.4
  // to reach WORTH_IT.
  return 1 + 1.5 * rnd() + liked + payScore(quest.kind) + wayScore(quest);
}

function best(town: string): Quest | null {
  let found: Quest | null = null;
  let most = WORTH_IT;
  for (const quest of qBoard(town).list) {
    if (!isFree(quest)) continue;
    const score = qScore(quest);
    // The first find may equal the threshold exactly; after that a tie keeps the slip that stands
    // earlier in the list.
    if (score < most || (found && score === most)) continue;
    found = quest;
    most = score;
  }
  return found;
}

/** The slip is his from now on. */
export function accept(quest: Quest): void {
  const { q } = state.v12;
  const { day } = state;
  quest.st = 'act';
  quest.took = day;
  // Taken on day 10 with an end on day 12, it runs until day 14; a later end stays as it is.
  quest.until = Math.max(quest.until, day + LEAST_DAYS);
  q.act.push(quest);
  q.st.taken++;
  changes.n++;
  const { id, kind, town } = quest;
  journal('j12.qTake', { q: qTitleKept(quest), name: robotName() }, iconOf(kind), 'quest', { q: id, kind, town });
}

/** Takes what he likes; returns how many. */
export function qTake(town: string): number {
  const { q } = state.v12;
  // Slips from earlier visits count towards this limit too; a settlement lets him hold one above
  // the cap.
  const most = qCap() + (placeOf(town)?.vil ? 1 : 0);
  let taken = 0;
  while (taken < AT_ONCE && q.act.length < most) {
    const quest = best(town);
    if (!quest) break;
    accept(quest);
    willTear(quest);
    taken++;
    // One time in four he leaves it at the first slip; after the second no such draw is made.
    if (taken === 1 && rnd() < ENOUGH_FOR_ONE) break;
  }
  return taken;
}
