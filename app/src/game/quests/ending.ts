// How quests end: done and paid, dropped at the player's word, or too late.
import type { Quest, QuestGains, QuestHistory } from '../../core/records/state';
import type { EmoteId } from '../../data/soul';
import { fact } from '../diary/facts';
import { wk } from '../diary/week';
import { R, state } from '../records';
import { rideAct } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { robotName, styleOf } from '../robot/name';
import { say, vk } from '../robot/speech';
import { v12Push, withoutPause } from '../robot/thoughts/express';
import { save } from '../saved-game/save';
import { toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { onceInTown } from '../town/once-in-town';
import { onceHome } from '../trips/once-home';
import { changes } from './board';
import { iconOf } from './new-quest';
import { qReward } from './reward';
import { qGotText, qTitleKept } from './words';

const KEPT = 40;

/** Out of his list and into the history. */
function end(quest: Quest, how: QuestHistory['r']): void {
  const { q } = state.v12;
  const { id, kind, town } = quest;
  quest.st = how;
  q.act = q.act.filter((other) => other !== quest);
  q.hist.unshift({ id, kind, town, t: qTitleKept(quest), d: state.day, r: how });
  if (q.hist.length > KEPT) q.hist.length = KEPT;
  q.st[how]++;
  changes.n++;
}

/** He is proud of it where the player sees him; on arriving somewhere, once the street or his platform is shown. */
function celebrate(title: string): void {
  const show = () => {
    v12Push('quest', 'proud', null, 1);
    toastMinor('v12.toast.qDone', { name: robotName(), q: title }, '✅');
  };
  if (robotHere() && rideAct()?.data.to === 'station') onceHome(show);
  else if (robotHere()) show();
  else onceInTown(show);
}

export function qDone(quest: Quest): QuestGains {
  const { st } = state.v12.q;
  const { id, kind, town } = quest;
  quest.dd = state.day;
  end(quest, 'done');
  st.days[state.day] = (st.days[state.day] ?? 0) + 1;
  const got = qReward(quest);
  quest.got = got;
  const text = qGotText(got);
  journal('j12.qDone', { q: qTitleKept(quest), got: text }, '✅', 'quest', { q: id, kind, town, got: text });
  if (got.up) journal('j12.qUp', { up: K(`upg.${got.up}`) }, '🚃', 'train');
  fact('quest', K(`v12.qk.${kind}`));
  wk('quests');
  celebrate(qTitleKept(quest));
  return got;
}

/** One visit to a festival that is being prepared. */
export function qStep(quest: Quest): void {
  quest.step++;
  changes.n++;
  if (quest.step >= quest.need) qDone(quest);
  else journal('j12.qStep', { q: qTitleKept(quest), s: quest.step, n: quest.need }, iconOf(quest.kind), 'quest');
}

const DROP_EMOTE: Partial<Record<string, EmoteId>> = { warm: 'sigh', gruff: 'shrug', bold: 'shrug' };
const DROP_MOOD: Partial<Record<string, number>> = { warm: -0.02, gruff: -0.03 };

/** The player lets go of a quest; the robot has his own opinion. */
export function questDrop(id: string): { em: string; line: string } | null {
  const quest = state.v12.q.act.find((one) => one.id === id);
  if (!quest) return null;
  end(quest, 'drop');
  const style = styleOf();
  const em = DROP_EMOTE[style] ?? 'nod';
  const key = vk(`v12.drop.${style}`);
  const vars = { name: robotName() };
  journal('j12.qDrop', { q: qTitleKept(quest) }, '🗑️', 'quest');
  fact('qdrop');
  if (robotHere()) say(key, vars, 4);
  v12Push('quest', em, null, 3);
  withoutPause();
  R.v12.exT = Math.min(1, R.v12.exT);
  const mood = DROP_MOOD[style];
  if (mood) kick(mood);
  save();
  return { em, line: T(key, vars) };
}

/** Each morning. */
export function v12QDay(): void {
  for (const quest of state.v12.q.act) {
    if (quest.until >= state.day) continue;
    end(quest, 'exp');
    journal('j12.qExp', { q: qTitleKept(quest) }, '⌛', 'quest');
  }
}
