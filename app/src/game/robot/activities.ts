// The robot's current activity: exactly one at a time, measured in game minutes. Here it begins; its minutes are in
// activity-minutes.ts, its end and outcome in activity-end.ts, the choice of the next one in day-plan.ts.
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import { journal } from '../clock/journal';
import { hour } from '../clock/time';
import { hook, provide } from '../hooks';
import { R, state } from '../records';
import type { Runtime } from '../runtime';
import { clamp, rint } from '../shared/maths';
import { K, T } from '../shared/texts';

export function actProgress(a: Activity | null | undefined = state.act): number {
  return a ? clamp((state.gt - a.t0) / a.dur, 0, 1) : 0;
}

export function actScene(a?: Activity | null): Runtime['scene'] {
  const id = a?.id;
  return id === 'gather' ? 'fields' : id === 'ride' || id === 'town' ? id : 'station';
}

export function robotHome(): boolean {
  const scene = actScene(state.act);
  return scene === 'station' || scene === 'fields';
}

/** Each passenger has his parts of the day; whoever has not come by the evening comes then. */
export function comesIn(id: string, phase: string): boolean {
  const phases: readonly string[] | undefined = own(QM.DATA.passengers, id)?.phases;
  return phase === 'evening' || !phases || phases.includes(phase);
}
/** Someone of today's queue may come in this part of the day. */
export const waitingFor = (phase: string) => !!state.today?.queue.some((id) => comesIn(id, phase));

/** The hour as his remarks at the station know it. */
function stationHour(): string {
  const h = hour();
  if (h < 6) return 'late';
  if (h < 10) return 'morning';
  if (h < 16) return 'day';
  return h < 19.5 && state.today?.queue.length ? 'evening' : 'late';
}

function remark(a: Activity): void {
  if (!hook.robotHere?.() || !state.robot.awake || R.dialog || hook.talkQuiet?.() || rnd() >= 0.6) return;
  const topic = a.id === 'station' ? `rsay.st.${stationHour()}` : `rsay.${a.id}`;
  const key = a.id === 'station' ? (hook.vk?.(topic) ?? topic) : topic;
  if (!Object.hasOwn(QM.TEXTS?.en ?? {}, key) || hook.saidLately?.(key)) return;
  hook.say?.(key, { town: a.town ? T(`town.${a.town}`) : '' }, 3);
}

export function actStart(a: Activity): void {
  const today = state.today;
  if (a.id === 'town') hook.stayStart?.(a);
  else if (a.id === 'depot') journal('j.depotGo', { tier: K(`tier.${state.train.tier + 1}`) }, '🏗️', 'fix');
  else if (a.id === 'station') a.data.trainAt = today?.queue.length ? state.gt + rint(3, 10) : 0;
  else if (a.id === 'gather') a.data.acc = {};
  else if (a.id === 'night') hook.startNightAct?.(a);
  else if (a.id === 'rest' && today) today.rested++;
  else if (a.id === 'findTrain') {
    const x = QM.DATA.STB.depot.x;
    hook.firstTime?.('first_train', { x, y: 150 });
  }
  remark(a);
}

/** The only way an activity begins. */
export function setAct(id: string, dur: number, extra: Partial<Activity> = {}): Activity {
  const a: Activity = { id, t0: state.gt, dur: Math.max(1, dur), data: {}, ...extra };
  state.act = a;
  actStart(a);
  return a;
}

provide({ setAct, actProgress, actScene, actStart, robotHome, waitingFor });
