// The robot works on his quests as he travels: on arriving, on a walk, at the end of a stay and back at home. They also draw him to the
// places that they lead to.
import { rnd } from '../../core/chance';
import type { Activity, Quest } from '../../core/records/state';
import { wk } from '../diary/week';
import { held } from '../economy/costs';
import { state } from '../records';
import { qDone, qStep } from './ending';
import { qTake } from './taking';
import { HOME } from './words';

const SMALL_WORK = new Set(['help_field', 'find', 'photo', 'repair']);
const IN_PASSING = new Set(['find', 'photo', 'help_field']);

/** A promise that he can keep now and that is due comes before everything, even a place that he has never seen. */
const LAST_DAYS = 1;
const DUE = 400;

const inHand = () => state.v12.q.act;
const takenToday = (quest: Quest) => quest.took === state.day;
const leadsTo = ({ kind, to }: Quest, town: string) => (kind === 'delivery' || kind === 'escort') && to === town;

const hasAll = ({ m = '', n = 0 }: Quest) => held(m) >= n;

/** Brings what was asked for, if he has it all. */
function handOver(quest: Quest): void {
  const { m = '', n = 0 } = quest;
  if (!hasAll(quest)) return;
  state.res[m] = held(m) - n;
  qDone(quest);
}

/** What he promised here on an earlier day. */
function goOn(quest: Quest): void {
  if (quest.kind === 'festival') qStep(quest);
  else if (quest.kind === 'collect') handOver(quest);
  else if (SMALL_WORK.has(quest.kind) && rnd() < 0.85) qDone(quest);
}

/** Quests on arriving in a town: what led here is done, what waits here goes on, and new slips are taken. */
export function v12TownArrive(town: string): void {
  if (!state.tut.done) return;
  for (const quest of inHand()) {
    if (leadsTo(quest, town)) qDone(quest);
    else if (quest.town === town && !takenToday(quest)) goOn(quest);
  }
  qTake(town);
  wk('towns', town);
}

function foundOnWalk({ kind, spot }: Quest, at: string): boolean {
  if (kind === 'find') return rnd() < 0.7;
  if (kind === 'help_field') return at === 'nature';
  return kind === 'photo' && (at === spot || rnd() < 0.4);
}

/** Quests that a walk may settle. */
export function v12Walk(town: string, spot: string): void {
  for (const quest of inHand()) if (quest.town === town && foundOnWalk(quest, spot)) qDone(quest);
}

/** Quests as he leaves a town: the work done during his stay. */
export function v12TownEnd(town: string): void {
  for (const quest of inHand()) {
    if (quest.town !== town || !takenToday(quest)) continue;
    const { kind, vq, step } = quest;
    if (kind === 'repair' || (IN_PASSING.has(kind) && (vq || rnd() < 0.8))) qDone(quest);
    else if (kind === 'collect') handOver(quest);
    else if (kind === 'festival' && !step) qStep(quest);
  }
}

/** Those whom he promised to bring home have arrived. */
export function v12RideHome({ town }: Activity): void {
  for (const quest of inHand()) if (quest.kind === 'escort' && quest.to === HOME && quest.town === town) qDone(quest);
}

/** Whether a trip there would end a quest, as far as he can tell. */
function endsThere(quest: Quest, town: string): boolean {
  if (quest.to) return leadsTo(quest, town);
  return quest.town === town && !takenToday(quest) && (quest.kind !== 'collect' || hasAll(quest));
}

/** How much his quests speak for a trip there, and more so in their last days. */
export function v12TownBonus(town: string): number {
  let bonus = 0;
  for (const quest of state.v12.q.act) {
    if (quest.to === town) bonus += 24;
    if (quest.town === town && quest.kind !== 'escort' && !takenToday(quest)) bonus += 14;
    if (quest.until - state.day <= LAST_DAYS && endsThere(quest, town)) bonus += DUE;
  }
  return bonus;
}
