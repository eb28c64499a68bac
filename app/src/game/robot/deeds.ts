// Small things that the robot does on his own now and then. The player's thumb, up or down, is what shapes his character.
// When a deed begins and how it looks is his body's and his life's matter.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { DEEDS } from '../../data/robot-lines';
import type { BurstId } from '../../render/api';
import { rateEntry } from '../passengers/ratings';
import { R, state } from '../records';
import type { Deed } from '../runtime';
import { fx, toast, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { trainBusy } from '../station/own-train';
import { propOn } from '../station/things';
import { wet } from '../weather/now';
import { goTo } from './body/presence';
import { bagNext, say } from './speech';

export function deedsOn(): boolean {
  const id = state.act?.id;
  return state.tut.done && !R.dialog && !R.garden.mode && !trainBusy() && (id === 'station' || id === 'gather');
}

/** A deed that fits the place, the weather and the company. */
export function chooseDeed(): Deed | null {
  const waiting = R.passengers.some((p) => p.state === 'wait');
  const fits = DEEDS.filter(({ id, scene, need }) => {
    if ((scene && scene !== R.scene) || (need === 'passenger' && !waiting)) return false;
    // There is no cat yet.
    if (id === 'cat' && !propOn('cat')) return false;
    // On a dry day there is little to hide from.
    return (id !== 'hide' || wet() || rnd() >= 0.6) && R.deedCur?.id !== id;
  });
  const deed = pick(fits);
  return deed ? { id: deed.id, axis: deed.axis, sign: deed.sign } : null;
}

/** In the fields he walks somewhere and thinks. */
export function startDeed(): void {
  R.deedCur = chooseDeed();
  if (R.deedCur) goTo(rint(30, 150), 'deed');
}

/** The lines that suit him: a deed against his nature is told shyly, one after his heart with pride. */
const LINES = [
  [0, 1],
  [0, 1, 2],
  [1, 2],
];
const tierOf = (value: number) => (value < -30 ? 0 : value > 30 ? 2 : 1);

function nextLine({ id, axis, sign }: Deed) {
  const home = tierOf(state.robot[axis] * sign);
  const line = LINES[home][bagNext(`deed:${id}:${home}`, LINES[home].length)];
  return `deed.${id}.${line}` as const;
}

const BURST = new Map<string, [kind: BurstId, up: number]>([
  ['sweep', ['dust', 0]],
  ['cat', ['gift', 16]],
  ['share', ['gift', 16]],
  ['crow', ['leaf', 10]],
]);

function explainRating(): void {
  if (state.flags.firstDeed) return;
  state.flags.firstDeed = state.day;
  if (ui('isMini')) journal('toast.firstDeed', null, '🤖');
  else toast('toast.firstDeed', null, '🤖', () => !!R.deedAsk);
}

/** He tells what he has done, and for a moment the player may say what he thinks of it. */
export function finishDeedWork(): void {
  const deed = R.deedCur;
  if (!deed) return;
  const { id, axis, sign } = deed;
  const line = nextLine(deed);
  say(line, null, 4.2);
  const entry = journal('j.deed', { text: K(line) }, '🤖', 'deed', { axis, sign, rate: null });
  R.deedAsk = { id, axis, sign, t: R.t, jid: entry.id };
  const burst = BURST.get(id);
  if (burst) fx(burst[0], R.robot.x, R.robot.y - burst[1]);
  explainRating();
}

/** The quick rating, by button. */
export function rateDeed(good: boolean): void {
  const ask = R.deedAsk;
  if (!ask) return;
  R.deedAsk = null;
  rateEntry(ask.jid, good);
  fx(good ? 'coin' : 'dust', R.robot.x, R.robot.y - 18);
  R.deedT = rint(...CONFIG.BAL.deedEvery);
}
