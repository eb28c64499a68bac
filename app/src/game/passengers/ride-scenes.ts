// The small scenes with passengers on the way: which, when, and what comes of them.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, ActivityData, AlbumPhoto, RideEvent } from '../../core/records/state';
import type { RideSceneId } from '../../data/ids';
import { own } from '../../data/lookup';
import type { RideSceneAct } from '../../data/ride-events';
import { RIDE_EVENTS } from '../../data/ride-events';
import { hour } from '../clock/time';
import { goodsCount } from '../economy/specialities';
import { putInAlbum, shutter, takePhoto } from '../photos/album';
import { R, state } from '../records';
import { friend } from '../residents/friendship';
import { rideStops } from '../ride/progress';
import { tunnelNear } from '../ride/structures';
import { movingOwnTrain } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { hasSkill } from '../robot/level/skills';
import { vk } from '../robot/speech';
import { rideShows } from '../robot/thoughts/in-view';
import { v12Story } from '../robot/thoughts/inner-life';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint, thousandths, weighted } from '../shared/maths';
import { K } from '../shared/texts';
import type { RideProgress } from '../shared/things';
import { rrKind } from './replies';
import { passengerOf } from './riders';
import { playOnRide, talkCanWait } from './strip-talk';
import type { Chat } from './talk';

const ACT_ICON: Record<RideSceneAct, string> = { talk: '💬', listen: '👂', photo: '📸' };
const APART = 0.1;
const TRIES = 8;
const USUAL: Record<RideSceneId, number> = {
  bento: 1,
  window: 1,
  nap: 0.6,
  story: 0.6,
  photo: 0.5,
  cards: 0.8,
  song: 0.6,
  lost: 0.5,
};

/** What this passenger is likely to do; each kind rarely twice on one ride. */
export function rsKind(pid: string, d: ActivityData): RideSceneId {
  const { care, city } = passengerOf(pid) ?? {};
  const weights = { ...USUAL };
  if (care === 'child') {
    weights.window += 2;
    weights.song += 1;
  }
  if (care === 'elder') weights.story += 2.5;
  if (care === 'tired' || hour() >= 16) weights.nap += 2;
  if (city) weights.photo += 2;
  if (state.train.cars.includes('dining') || goodsCount() > 0) weights.bento += 1;
  d.rsUsed ??= [];
  const used = d.rsUsed;
  const kinds = Object.keys(weights) as RideSceneId[];
  const kind = weighted(kinds, (id) => weights[id] * (used.includes(id) ? 0.15 : 1), rnd);
  used.push(kind);
  return kind;
}

/** The robot's own part in it. */
export function rsAct(kind: string): RideSceneAct {
  const style = rrKind();
  if (kind === 'window' && (style === 'brave' || hasSkill('photo'))) return 'photo';
  if (kind === 'cards' && style === 'calm') return 'listen';
  return own(RIDE_EVENTS.RS, kind)?.act ?? 'talk';
}

function freePlace(taken: readonly number[]): number | null {
  for (let tries = 0; tries < TRIES; tries++) {
    const at = 0.12 + rnd() * 0.72;
    if (taken.every((p) => Math.abs(p - at) >= APART)) return thousandths(at);
  }
  return null;
}

export function sceneGen(a: Activity, len: number): RideEvent[] {
  const aboard = a.data.pax ?? [];
  if (!aboard.length) return [];
  const { rsExtra, rsMin, RS_LINES } = RIDE_EVENTS;
  const count = aboard.length >= 3 && rnd() < rsExtra ? 2 : 1;
  const taken = [CONFIG.CITY_TRIPS.rideTalkAt, ...rideStops(a).map((stop) => stop.p)];
  const events: RideEvent[] = [];
  for (let i = 0; i < count; i++) {
    const at = freePlace(taken);
    if (at === null) continue;
    taken.push(at);
    const pid = pick(aboard)!;
    const kind = rsKind(pid, a.data);
    const line = vk(`rs.${kind}`, RS_LINES);
    events.push({ kind, pid, at, len: rint(...rsMin) / len, act: rsAct(kind), state: 'wait', line });
  }
  return events.sort((one, other) => one.at - other.at);
}

/** The scene that plays now. */
export function rideScene(a: Activity): RideEvent | null {
  const { events } = a.data;
  if (events) for (const event of events) if (event.state === 'on') return event;
  return null;
}

/** A photo on the way never misses. */
function scenePhoto(a: Activity, pid: string | null): AlbumPhoto {
  const photo = takePhoto({ town: a.town!, spot: 'nature', scene: 'ride', region: a.data.region, pid });
  putInAlbum(photo);
  if (R.scene === 'ride') shutter(photo);
  return photo;
}

/** The little that each kind brings. */
function gains(a: Activity, { kind, act, pid }: RideEvent, scene: Chat): void {
  const { robot } = state;
  if (kind === 'bento') robot.energy = Math.min(1, robot.energy + 0.05);
  if (kind === 'lost' && rnd() < 0.5) {
    state.rep++;
    scene.repu = 1;
  }
  if (act === 'photo') scene.ph = scenePhoto(a, pid).id;
}

/** Who points at a heron has one to point at; else it is a path up in the hills. */
const HERON = 'rs.window.0';
const PATH = 'rs.window.1';

function rsStart(a: Activity, event: RideEvent): void {
  const { kind, act, pid, x20 } = event;
  const line = event.line === HERON && !rideShows('heron') ? PATH : event.line;
  if (state.trip) state.trip.scenes++;
  const rr = `rsr.${kind}.${rrKind()}`;
  const scene: Chat = { pid, talk: true, lines: [line], rr, got: {}, trust: 0, repu: 0, rs: kind, act };
  if (!x20) {
    friend(pid, true);
    addXp(2);
    kick(0.04);
  }
  v12Story(pid, false);
  gains(a, event, scene);
  const icon = own(ACT_ICON, act) ?? ACT_ICON.talk;
  playOnRide(journal(`j.rs.${kind}`, { who: K(`p.${pid}.name`) }, icon, 'talk', scene));
}

/** The player still sees the robot go to his train, or the train leave. */
const notYetUnderWay = () => !!R.exit || !!movingOwnTrain();

/** Who shows him something outside waits until there is something to see. */
const LOOKS_OUT = new Set(['window', 'photo']);
const nothingToSee = ({ kind }: RideEvent, p: number) => LOOKS_OUT.has(kind) && p < 0.9 && live() && tunnelNear();

/** Begins and ends the scenes as the ride goes on; none begins while the train stands, or before the player sees it. */
export function scenesMinute(a: Activity, { p, stop }: RideProgress): void {
  const { events } = a.data;
  if (!events) return;
  for (const event of events) {
    if (event.state === 'wait' && !stop && p >= event.at && !rideScene(a)) {
      if (notYetUnderWay() || talkCanWait(p) || nothingToSee(event, p)) {
        event.at = p;
        continue;
      }
      event.state = 'on';
      rsStart(a, event);
    } else if (event.state === 'on' && p >= event.at + event.len) event.state = 'done';
  }
}
