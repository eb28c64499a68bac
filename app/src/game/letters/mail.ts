// The post box: one letter at a time goes into it and raises its flag. When the robot is free he fetches it; where he stays away in a town for
// long, the postman brings it to him.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { FindsState, PostedLetter } from '../../core/records/state';
import { POST } from '../../data/letters';
import { hour } from '../clock/time';
import { f22Act, f22Log, f22R, f22S } from '../finds/record';
import { railsFree } from '../moments/gate';
import { R, state } from '../records';
import { actScene } from '../robot/activity/current';
import { awakeInView } from '../robot/body/presence';
import { live, sfx, ui } from '../shared/calls';
import { callerBrings } from '../town/caller';
import { tyNow } from '../weather/now';
import { f22LetterGot } from './opening';
import { f22Letter } from './pool';

const { mail } = CONFIG.FINDS22;
const { feetY } = CONFIG.LAYOUT;
/** Seconds until the postman knows where he is. */
const POSTMAN = 12;
const [EARLY, LATE] = [6, 21.3];

/** What he doesn't leave for a letter. */
const F22_BUSY = new Set([
  'sleep',
  'night',
  'vigil',
  'matsuri',
  'secure',
  'cleanup',
  'findTrain',
  'repairTrain',
  'nightRun',
  'homeStorm',
  'depot',
  'bodywork',
]);
const OFF_THE_GROUND = new Set(['climb', 'bench']);

/** Nobody and nothing else holds him. */
const handsFree = () =>
  !(R.night || R.nightAuto || R.dialog || R.look || R.gz21 || R.carMode || R.exit || R.rev21 || R.cut || R.cold) &&
  !R.robot.job &&
  !R.robot.talk &&
  !OFF_THE_GROUND.has(R.life?.id ?? '');

/** He is at the station, with time to walk to the box. */
export function f22FetchOk(): boolean {
  const { act } = state;
  const h = hour();
  return (
    R.scene === 'station' &&
    awakeInView() &&
    handsFree() &&
    !!act &&
    actScene(act) === 'station' &&
    !F22_BUSY.has(act.id) &&
    Math.abs(R.robot.y - feetY) <= 3 &&
    !R.passengers.length &&
    !R.d20?.cur &&
    railsFree() &&
    h >= EARLY &&
    h < LATE &&
    !tyNow()
  );
}

function post(v: FindsState): void {
  const now = f22Act();
  if (v.box || !v.mq.length || !live() || (v.lt !== undefined && now - v.lt < mail.gap)) return;
  const due = v.mq.findIndex((letter) => letter.day < state.day || now >= letter.due);
  if (due < 0) return;
  const [{ s }] = v.mq.splice(due, 1);
  const letter = f22Letter(s, v);
  if (!letter) return;
  v.box = { id: letter.id, s, d: state.day, w: 0, tw: 0 };
  v.lt = now;
  v.n.mail++;
  f22Log('mail', letter.id);
}

const longInTown = (v: FindsState) =>
  R.scene === 'town' &&
  state.act?.id === 'town' &&
  !state.act.walk &&
  state.robot.awake &&
  !(R.dialog || R.carMode || R.cut) &&
  f22Act() - (v.lt ?? 0) >= mail.townAfter;

function fetch(box: PostedLetter, dt: number): void {
  box.w += dt;
  if (box.w < mail.wait) return;
  box.w = 0;
  f22R().m = { ph: 'go', t: 0, act: state.act!.t0 };
  f22Log('fetch', box.id);
}

/** Every frame. */
export function f22MailUpdate(dt: number, v: FindsState): void {
  post(v);
  const { box } = v;
  if (!box || R.f22?.m || !live()) return;
  if (longInTown(v)) {
    box.tw += dt;
    if (box.tw < POSTMAN || !callerBrings('postman', POST.MAN, dt)) return;
    f22Log('fetchTown', box.id);
    f22LetterGot(true);
  } else if (f22FetchOk()) fetch(box, dt);
}

/** With a letter in the box a tap sends him there at once; else it opens the letters that have come. */
export function f22BoxTap(): boolean {
  const { box } = f22S();
  sfx('ui');
  if (!box) {
    if (QM.F22UI) QM.F22UI.tab = 'letters';
    ui('openPanel', 'coll22');
  } else if (!R.f22?.m) box.w = mail.wait;
  return true;
}
