// What a tap on something does: the renderer names what lies under the pointer, and here it answers.
// Taps on places rather than things are in taps.ts.
import type { SfxId } from '../../audio/api';
import { rnd } from '../../core/chance';
import type { BurstId } from '../../render/api';
import { f22Tap } from '../finds/finds';
import { wakeRobot } from '../intro/tutorial';
import { f22BoxTap } from '../letters/mail';
import { rideNightBattle } from '../night/run-stop';
import { meetTrain } from '../night/station';
import { paxName } from '../passengers/platform';
import { famousOf } from '../rare-events/famous';
import { R, state } from '../records';
import { petRobot } from '../robot/body/petting';
import { robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { reply, vk } from '../robot/speech';
import { fx, sfx, ui } from '../shared/calls';
import { T } from '../shared/texts';
import type { Hit } from '../shared/things';
import { collect } from '../station/pickups';
import { isPasserBy } from '../town/walkers';
import { setCarMode } from './car-view';

function tapRobot(hit: Hit): boolean {
  const { found, awake } = state.robot;
  if (!found) return false;
  if (!awake) wakeRobot();
  else if (robotHere()) petRobot();
  else {
    sfx('happy');
    sparkle('gift', hit);
    kick(0.05);
  }
  return true;
}

function tapPickup({ id }: Hit): boolean {
  for (const scene of ['station', 'fields'] as const) {
    const p = R.pickups[scene].find((one) => String(one.id) === String(id));
    if (!p) continue;
    collect(p, scene);
    return true;
  }
  return false;
}

/** An effect where the pointer was, if the scene's picture can tell. */
function sparkle(kind: BurstId, { x, y }: Hit): void {
  if (x !== undefined && y !== undefined) fx(kind, x, y);
}

/** Of somebody famous he says with the name what they do. Most who ride in a long train are strangers, whose names he can't say. */
function introduce(id: string): void {
  if (isPasserBy(id)) return;
  const famous = famousOf(id);
  const vars = { pname: famous ? T(`famous.${famous.id}`) : paxName(id) };
  reply(famous ? 'robot.paxTap.0' : vk('robot.paxTap'), vars, 3);
}

function tapPassenger(hit: Hit): boolean {
  const p = R.passengers.find((one) => one.id === hit.id && one.state !== 'leave');
  if (p) p.waveT = 1.2;
  sfx('passenger');
  sparkle('gift', hit);
  if (robotHere() && state.robot.awake && rnd() < 0.5) introduce(String(hit.id));
  return true;
}

/** A rhythm night is played in the full window. */
function playNight(start: () => void): true {
  if (ui('isMini')) ui('nightPlay');
  else start();
  return true;
}

function tapTrain(): boolean {
  if (R.v8r && R.v8r.wait > 0 && !R.night) return playNight(rideNightBattle);
  if (R.train?.kind === 'yokai' && !state.today?.nightDone) return playNight(meetTrain);
  const rides = R.scene === 'station' || R.scene === 'ride' || R.carMode;
  if (!ui('isMini') || !state.tut.done || R.night || !rides) return false;
  setCarMode(!R.carMode);
  return true;
}

function tapStation({ id }: Hit): boolean {
  if (id !== 'branch') return false;
  sfx('ui');
  ui('openPanel', 'station');
  return true;
}

function chime(sound: SfxId, hit?: Hit): true {
  sfx(sound);
  if (hit) sparkle('spark', hit);
  return true;
}

const ANSWERS = new Map<string, (hit: Hit) => boolean>([
  ['robot', tapRobot],
  ['pickup', tapPickup],
  ['passenger', tapPassenger],
  ['train', tapTrain],
  ['station', tapStation],
  ['f22', ({ id }) => f22Tap(id == null ? undefined : String(id))],
  ['f22box', () => f22BoxTap() !== undefined],
  ['decor', (hit) => chime('furin', hit)],
  ['stall', () => chime('market')],
]);

/** True when the tap was meant for the thing and is done with. */
export const tapHit = (hit: Hit): boolean => ANSWERS.get(hit.kind)?.(hit) ?? false;
