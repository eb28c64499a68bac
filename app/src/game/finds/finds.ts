// The find on screen: something small and quiet at the edge of the eye. It waits for a click for about a minute, the robot may notice it too,
// and a missed one comes again another time.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Gaze, RobotBody } from '../../core/records/view';
import { NOTES } from '../../data/finds';
import type { FindId } from '../../data/ids';
import { own } from '../../data/lookup';
import { checkAch } from '../achievements/achievements';
import { se4 } from '../clock/season';
import { hour } from '../clock/time';
import { f22CollCheck } from '../long-collections/sets';
import { busy, doesOrdinary, nothingOpen } from '../moments/gate';
import { R, state } from '../records';
import { gaze21 } from '../revival/held-look';
import { everyday } from '../robot/activity/current';
import { awakeInView, robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { reply } from '../robot/speech';
import { save } from '../saved-game/save';
import { live, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { between, rint, tenths } from '../shared/maths';
import { K, T } from '../shared/texts';
import { f22Ctx, f22Pick, f22Pl } from './fitting';
import { f22Bx, spanFor } from './place';
import { type Find, f22Log, f22R, f22S } from './record';

const { again, every, feedK, first, noticeAt, noticeP, noticeSec, retry, stay } = CONFIG.FINDS22;
const { feetY } = CONFIG.LAYOUT;
const RECENT = 3;
const FADES = 1.6;

const NEVER = new Set(['matsuri', 'secure', 'cleanup']);

/** At any hour: some finds come while he keeps his watch, or sleeps. */
export const f22FindOk = (): boolean =>
  R.scene !== 'fields' && state.robot.found && !busy() && doesOrdinary(NEVER) && nothingOpen();

const placeKey = () => `${R.scene}:${R.scene === 'town' ? (state.act?.town ?? '') : ''}`;

/** Somewhere in view, and not right beside the robot. */
function column(air: boolean): number {
  const [from, to] = spanFor(air);
  let x = 0;
  for (let tries = 0; tries < 10; tries++) {
    x = from + rnd() * (to - from);
    if (!robotHere() || Math.abs(x - R.robot.x) > 16) break;
  }
  return x;
}

/** Puts a find into the picture. */
export function f22Spawn(id: FindId): Find {
  const about = NOTES.FIND[id];
  const pl = f22Pl(about, R.scene) ?? about.pl;
  const onBox = R.scene === 'station' && (pl === 'box' || pl === 'perch');
  const saved = f22S();
  const live = f22R();
  const find: Find = {
    id,
    cat: about.cat,
    act: about.act ?? null,
    ov: about.ov ?? null,
    mv: about.mv,
    pl,
    x: Math.round(onBox ? f22Bx().x : column(pl === 'air')),
    z: Math.round(100 * between([0.12, 0.72])) / 100,
    air: rint(20, 46),
    dir: rnd() < 0.5 ? -1 : 1,
    t0: R.t,
    until: R.t + between(stay),
    st: 'on',
    gt: 0,
    key: placeKey(),
    seed: rint(1, 997),
    nt: R.t + between(noticeAt),
    note: rnd() < noticeP,
    isNew: !own(saved.seen, id),
  };
  live.cur = find;
  live.last = id;
  live.rec.push(id);
  if (live.rec.length > RECENT) live.rec.shift();
  saved.n.shown++;
  f22Log('show', id);
  return find;
}

function atLeisure(): boolean {
  if (R.scene === 'station') return everyday();
  return R.scene === 'town' && state.act?.id === 'town' && !state.act.walk;
}

/** He stops and looks that way: the only hint. */
export function f22Notice({ id, x }: Find): void {
  if (!awakeInView() || R.gz21 || R.dialog || R.robot.talk || R.passengers.length || f22R().m) return;
  if (!atLeisure() || Math.abs(x - R.robot.x) < 6) return;
  gaze21(noticeSec, 'think', null, x > R.robot.x ? 1 : -1);
  f22Log('notice', id);
}

function leave(cur: Find, st: 'got' | 'gone'): void {
  cur.st = st;
  cur.gt = R.t;
}

/** It stays where it showed up, and nights and films are none of its business. */
const lost = ({ key }: Find) => key !== placeKey() || !!(R.night || R.carMode || R.cold || R.cut);

function goOn(cur: Find): void {
  const live = f22R();
  const saved = f22S();
  if (cur.st !== 'on') {
    if (R.t - cur.gt > FADES) live.cur = null;
  } else if (lost(cur)) {
    live.cur = null;
    saved.t = Math.min(saved.t ?? Number.POSITIVE_INFINITY, between(again));
    f22Log('cut', cur.id);
  } else if (R.t >= cur.until) {
    leave(cur, 'gone');
    saved.n.miss++;
    f22Log('miss', cur.id);
  } else if (cur.note && R.t >= cur.nt) {
    cur.note = false;
    f22Notice(cur);
  }
}

function showNext(): void {
  const saved = f22S();
  const live = f22R();
  const id = f22Pick(f22Ctx());
  if (id) {
    f22Spawn(id);
    const fed = saved.shop.feed > 0;
    saved.t = between(every) * (fed ? feedK : 1);
    if (fed) saved.shop.feed--;
  } else saved.t = live.skip ? 1.5 * between(again) : retry;
  live.skip = false;
}

/** Every frame. The clock of the next one stands still while one shows, and while none may. */
export function findsUpdate(dt: number): void {
  const { cur } = f22R();
  if (cur) {
    goOn(cur);
    return;
  }
  if (!live() || !f22FindOk()) return;
  const saved = f22S();
  saved.t = (saved.t ?? between(first)) - dt;
  if (saved.t <= 0) showNext();
}

const gaze: Gaze = { kind: 'find', x: 0, y: null };
const ABOVE: Record<string, (air: number) => number | null> = { air: (air) => 30 + air, perch: () => 16 };

/** From time to time his eyes wander over to it. */
export function f22Look(r: RobotBody): Gaze | null {
  const cur = R.f22?.cur;
  if (cur?.st !== 'on' || (R.t - cur.t0) % 13 >= 4.5 || Math.abs(cur.x - r.x) > 130) return null;
  const above = own(ABOVE, cur.pl)?.(cur.air);
  gaze.x = cur.x;
  gaze.y = above ? feetY - above : null;
  return gaze;
}

/** The town where he is or to which he rides; on the way home there is none. */
function townNow(): string | null {
  const { act } = state;
  const there = R.scene === 'town' || (R.scene === 'ride' && act?.data.to !== 'station');
  return (there && act?.town) || null;
}

function writeNote({ id, cat }: Find): void {
  const name = `f22.${id}` as const;
  const town = townNow();
  const h = tenths(hour());
  f22S().seen[id] = { d: state.day, n: 1, sc: R.scene, town, se: se4(), h, wx: state.today?.weather ?? 'clear' };
  journal('j22.find', { name: robotName(), what: K(name) }, own(NOTES.CAT_ICON, cat) ?? '🔭', 'find22', { id });
  if (awakeInView() && !R.robot.talk && !R.dialog) reply(`f22.say.${rint(0, 3)}`, { what: T(name) });
  f22CollCheck();
  checkAch();
  save();
}

/** The player has clicked it. */
export function f22Tap(id?: string): boolean {
  const cur = R.f22?.cur;
  if (cur?.st !== 'on' || (id && id !== cur.id)) return false;
  leave(cur, 'got');
  const saved = f22S();
  const note = own(saved.seen, cur.id);
  saved.n.got++;
  sfx(note ? 'ui' : 'pickup');
  kick(note ? 0.01 : 0.04);
  f22Log(note ? 'got' : 'new', cur.id);
  if (note) note.n++;
  else writeNote(cur);
  return true;
}
