// The one way a night ends, whoever met the yokai and wherever: it is counted, paid, told and remembered exactly once, for the
// day on which it began.
import { CONFIG } from '../../core/config';
import type { Cost, NightCard } from '../../core/records/state';
import { isKey } from '../../data/lookup';
import { yokai } from '../../data/yokai';
import { fact } from '../diary/facts';
import { wk } from '../diary/week';
import { held, resText } from '../economy/costs';
import { wear } from '../economy/selling';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { addTrust } from '../robot/memories';
import { robotName } from '../robot/name';
import { save } from '../saved-game/save';
import { notify, sfx, toast, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { tenths } from '../shared/maths';
import { K } from '../shared/texts';
import { scratch } from '../train/damage';
import { yk16Catch } from '../yokai/catching';
import { stationOutcome } from './outcome';
import { nightMult, playedGain, robotsGain } from './rewards';
import { autoNightResult } from './robots-night';
import { spiritMaybe } from './spirits';
import { stationNightFx } from './station-night';
import type { NightOutcome, NightPlace, NightResult } from './types';

const { BAL, TRAIN, XP } = CONFIG;

/** A night as it is being settled. */
interface Ended {
  res: NightResult;
  played: boolean;
  place: NightPlace;
  day: number;
  gain: Cost;
  text: string;
  /** What is shown, and what became of the station; on the night run these are two things. */
  outcome: NightOutcome;
  station: NightOutcome;
}

/** Tonight is over; false when it already was. */
function close(auto: boolean): { day: number; played: boolean } | null {
  const { night } = R;
  if (night ? night.done : !auto || state.today?.nightDone) return null;
  const day = night?.day ?? state.day;
  if (night) night.done = true;
  R.night = null;
  R.nightWait = 0;
  R.nightAuto = null;
  // Who plays on past five in the morning ends yesterday's night; today's is still to come.
  if (state.today && day === state.day) state.today.nightDone = true;
  if (R.train?.kind === 'yokai') R.train.state = 'close';
  return { day, played: !!night && !auto };
}

function robotsStory(): string {
  const { brave, kind } = state.robot;
  return `night.auto.${brave > 20 ? 'brave' : kind > 20 ? 'kind' : 'calm'}`;
}

function playedEffects(res: NightResult): void {
  const { robot } = state;
  addTrust(4);
  if (robot.rust > BAL.rustMin) robot.rust = Math.max(BAL.rustMin, robot.rust - BAL.rustPerNight);
  if (res.noisy) wear(0, Math.min(0.1, TRAIN.noisyDirt * res.noisy));
  ui('flashFade');
  spiritMaybe(res);
}

function stationsNight(res: NightResult, played: boolean, away: boolean): NightOutcome {
  if (away) return stationOutcome('B', false, true);
  return (!played && res.outcome) || stationOutcome(res.rank, played, false);
}

function meet(id: string): void {
  const { bestiary } = state;
  bestiary[id] = (Object.hasOwn(bestiary, id) ? bestiary[id] : 0) + 1;
  if (bestiary[id] > 1 || !isKey(yokai, id)) return;
  journal('j.bestiary', { yokai: K(`yokai.${id}.name`) }, '📖', 'yokai', { id });
  notify('yokai', 'yokai', { yokai: K(`yokai.${id}.name`) });
  firstTime('first_yokai');
}

/** Whom he has met, and what it has done to him and his train. */
function remember({ res, played }: Ended): void {
  for (const id of res.yokai) meet(id);
  if (res.gold) {
    state.goldSeen = (state.goldSeen ?? 0) + 1;
    if (!played) notify('yokai', 'gold');
  }
  if (res.rank !== 'C') {
    kick(0.1);
    return;
  }
  wear(CONFIG.TRAIN.badNightWear / 2, 0.03);
  kick(-0.06);
  scratch(0.02, 0.03);
}

function pay(gain: Cost): void {
  for (const [id, n] of Object.entries(gain))
    if (id === 'coin') state.coins += n;
    else state.res[id] = held(id) + n;
}

function nightCard({ res, place, day, gain, text, outcome, station }: Ended): NightCard {
  const mult = tenths(nightMult(res.rank));
  const card: NightCard = { type: 'night', auto: false, day, res, gain, mult, text, place, outcome, station };
  if (res.noisy) card.noisy = res.noisy;
  return card;
}

/** After two bad nights in a row the game offers, once, to be easier. */
function offerAssist({ rank }: NightResult): void {
  state.cStreak = rank === 'C' ? state.cStreak + 1 : 0;
  if (state.cStreak < 2 || state.settings.assist || state.flags.assistOffered) return;
  state.flags.assistOffered = state.day;
  state.pending.push({ type: 'assist' });
}

function tell({ res, played, place, gain, text, outcome, station }: Ended): void {
  const { rank = null, yokai: met, gold = 0 } = res;
  const vars = { rank: rank ?? '-', gain: resText(gain), yokai: met.length };
  const extra = { rank, auto: !played, yokai: met.slice(0, 6), text, gain, gold, place, outcome, station };
  journal(played ? 'j.night2' : 'j.nightAuto2', vars, '🌙', 'night', extra);
  if (!played) toast('toast.nightAuto', { name: robotName(), rank: vars.rank }, '🌙');
  sfx(!played ? 'close' : rank === 'C' ? 'nightLose' : 'nightWin');
}

/** `auto`: the robot met them, with the result given or a new one. */
export function endNight(result: NightResult | null, auto: boolean): void {
  const closed = close(auto);
  if (!closed) return;
  const { day, played } = closed;
  fact('night');
  wk('nights');
  const away = R.v8place === 'train';
  const res: NightResult = auto ? (result?.auto ? result : autoNightResult()) : { yokai: [], ...result };
  const gain = played ? playedGain(res) : robotsGain(res);
  if (played) playedEffects(res);
  else addTrust(1);

  const station = stationsNight(res, played, away);
  const outcome = (away && res.outcome) || station;
  const text = played ? 'night.done' : robotsStory();
  const ended: Ended = { res, played, place: away ? 'train' : 'station', day, gain, text, outcome, station };
  res.station = station;
  if (state.station) stationNightFx(station, away);
  remember(ended);
  const friend = yk16Catch(res, !played);
  pay(gain);
  const first = !state.stats.nights;
  state.stats.nights++;
  addXp(played ? XP.nightManual : XP.night);
  if (played) {
    const card = nightCard(ended);
    if (friend) card.yk16 = { key: friend.key, id: friend.id, name: friend.name, why: friend.why };
    // Its end is told before the day that has begun meanwhile.
    state.pending.unshift(card);
    if (result) offerAssist(res);
  }
  if (first && !state.phrase && !R.catching) state.pending.push({ type: 'phrase' });
  tell(ended);
  if (played) R.lastPhase = R.lastMusic = null;
  save();
}
