// Now and then the robot shows a watching player a small thing that he has found at the station.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { type SmallFindId, V11 } from '../../data/album';
import { own } from '../../data/lookup';
import { hour } from '../clock/time';
import { v11On } from '../intro/settled';
import { R, state } from '../records';
import { awakeInView, react } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K, T } from '../shared/texts';

/** Seconds of watching before he may find something, and how long it then takes on average. */
const WATCHED = 90;
const SOON = 60;
const [FROM, TILL] = [8, 18];
const AT_LEISURE = new Set(['idle', 'chores', 'gather', 'rest']);

/** While he shows it, he has it in his hands. */
let shows = false;

function present(id: SmallFindId): void {
  const item = T(`find.${id}`);
  say('v11.find.say', { item }, 4.5);
  react(true);
  shows = true;
  ui('sideCard', {
    kind: 'v11',
    ic: V11.FIND_ICON[id],
    t: () => T('v11.find.t', { name: robotName() }),
    s: () => T('ui.remark', { a: T(`find.${id}`), b: T(`find.${id}.d`) }),
    sec: 9,
    open: 'album',
  });
}

/** He finds something new while there is something new to find. */
export function v11Find(): SmallFindId {
  const { v11, day } = state;
  const unseen = V11.FINDS.filter((find) => !own(v11.finds, find));
  const id = pick(unseen.length ? unseen : V11.FINDS)!;
  v11.finds[id] ??= day;
  v11.findDay = day;
  R.v11fT = 0;
  journal('j11.find', { name: robotName(), item: K(`find.${id}`) }, V11.FIND_ICON[id], 'find11', { id });
  if (live()) present(id);
  return id;
}

function hold(): void {
  shows = R.robot.mode === 'react';
  if (shows) R.robot.holding = 'feed';
}

function mayFind(): boolean {
  if (state.day - state.v11.findDay < CONFIG.V11.findEvery || R.v11meet || !live()) return false;
  if (R.scene !== 'station' || R.carMode || R.night || R.cold || R.robot.talk || !v11On()) return false;
  const h = hour();
  if (h < FROM || h > TILL || (state.act && !AT_LEISURE.has(state.act.id))) return false;
  return awakeInView();
}

/** Every frame. */
export function v11Live(dt: number): void {
  if (shows) hold();
  if (!mayFind()) return;
  R.v11fT = (R.v11fT ?? 0) + dt;
  if (R.v11fT > WATCHED && rnd() < dt / SOON) v11Find();
}

onNewGame(() => {
  shows = false;
});
