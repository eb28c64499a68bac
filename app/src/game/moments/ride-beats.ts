// A ride lasts many real minutes: every few of them something small happens on board, a scene with a passenger or a moment of the robot's own
// in the cab. A long ride without any stop gets one.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, RideBeat, RideEvent } from '../../core/records/state';
import type { SceneryKind } from '../../data/ids';
import { RIDE_EVENTS } from '../../data/ride-events';
import { rate } from '../clock/pace';
import { rideScene, rsAct, rsKind } from '../passengers/ride-scenes';
import { R, state } from '../records';
import { segAt, stoppingPlace } from '../ride/landscape';
import { rideStops } from '../ride/progress';
import { stopKind } from '../ride/stop-kinds';
import { v12On } from '../robot/character/character';
import { bagNext, vk } from '../robot/speech';
import { v12Push } from '../robot/thoughts/express';
import { between, pick, rint, thousandths } from '../shared/maths';
import type { RideProgress } from '../shared/things';
import { d20Log } from './record';

const { CITY_TRIPS, DIRECTOR } = CONFIG;

/** What he does, and the gesture of the thought that goes with it. His pose is the ride's. */
const BEATS = [
  ['look', 'cloudwatch'],
  ['photo', 'proud'],
  ['wave', 'laugh'],
  ['tea', 'tea'],
  ['stretch', 'stretch'],
] as const;

function addStop(a: Activity, region: string): void {
  const p = stoppingPlace(a.data.segs, between([0.38, 0.62]));
  const seg = segAt(a.data.segs, p);
  const id = (seg?.id ?? 'rice') as SceneryKind;
  const kind = stopKind(id, state.today?.weather ?? 'clear', region, []);
  rideStops(a).push({ p, kind, on: false, dur: 0, seg: seg?.id ?? null });
}

/** A scene that plays like the others, but brings no friendship. */
function passengerScene(a: Activity, at: number, len: number): RideEvent {
  const { rsMin, RS_LINES } = RIDE_EVENTS;
  const pid = pick(a.data.pax!)!;
  const kind = rsKind(pid, a.data);
  const line = vk(`rs.${kind}`, RS_LINES);
  return { kind, pid, at, len: rint(...rsMin) / len, act: rsAct(kind), state: 'wait', line, x20: true };
}

const PARTS = 12;

/** The places between what happens anyway, about one gap apart. */
function placesFor(marks: readonly number[], gap: number): number[] {
  const places: number[] = [];
  for (let i = 0; i + 1 < marks.length; i++) {
    const next = marks[i + 1];
    let p = marks[i];
    for (let n = 0; n < PARTS && next - p > 1.02 * gap; n++) {
      p += gap * between([0.8, 0.96]);
      if (next - p < 0.3 * gap) break;
      places.push(thousandths(p));
    }
  }
  return places;
}

/** As the ride leaves, after its stops and scenes are placed; `len` in game minutes. */
export function d20RidePlan(a: Activity, len: number, region: string): void {
  const beats: RideBeat[] = [];
  a.data.beats20 = beats;
  if (!DIRECTOR.on || !a.data.segs?.length) return;
  const seconds = len / rate();
  const gap = between(DIRECTOR.rideBeat) / seconds;
  if (seconds < 1.3 * DIRECTOR.rideBeat[1]) return;
  const stops = rideStops(a);
  if (!stops.length && seconds >= DIRECTOR.rideStopMin) addStop(a, region);
  a.data.events ??= [];
  const { events } = a.data;
  const riders = !!a.data.pax?.length;
  const marks = [0.03, ...stops.map(({ p }) => p), ...events.map(({ at }) => at), 0.97];
  if (riders) marks.push(CITY_TRIPS.rideTalkAt);
  marks.sort((one, other) => one - other);
  let scene = riders && rnd() < 0.5;
  for (const at of placesFor(marks, gap)) {
    if (scene) events.push(passengerScene(a, at, len));
    else {
      const [kind] = BEATS[bagNext('beat20', BEATS.length)];
      beats.push({ kind, at, len: between(DIRECTOR.rideBeatSec) / seconds, state: 'wait' });
    }
    scene = riders && !scene;
  }
  events.sort((one, other) => one.at - other.at);
}

/** The beat that plays now. */
export function d20Beat(a: Activity): RideBeat | null {
  const beats = a.data.beats20;
  if (beats) for (const beat of beats) if (beat.state === 'on') return beat;
  return null;
}

const LATER = 0.012;
/** A beat that the way has left behind is not made up for. */
const missed = ({ at, len }: RideBeat, p: number) => R.catching || p > at + Math.max(0.05, 4 * len);

function play(beat: RideBeat): void {
  beat.state = 'on';
  const gesture = BEATS.find(([kind]) => kind === beat.kind)?.[1];
  if (v12On()) v12Push('ride', gesture, null, 1);
  d20Log('beat', beat.kind);
}

/** With every slice of the clock. */
export function d20Beats(a: Activity, { p, stop }: RideProgress): void {
  const beats = a.data.beats20;
  if (!beats) return;
  for (const beat of beats) {
    if (beat.state === 'on') {
      if (stop || p >= beat.at + beat.len) beat.state = 'done';
    } else if (beat.state === 'wait' && !stop && p >= beat.at) {
      if (rideScene(a) || d20Beat(a)) beat.at = Math.round((p + LATER) * 1e4) / 1e4;
      else if (missed(beat, p)) beat.state = 'done';
      else play(beat);
    }
  }
}
