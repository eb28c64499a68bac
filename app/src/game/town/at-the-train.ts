// How the robot leaves his train in a town and gets back into it before the player's eyes. The strip's street begins with the platform and
// his train; in the full window they lie beyond the street's left end. It rolls in with him, and stands there until the ride begins.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { RobotBody } from '../../core/records/view';
import { rate } from '../clock/pace';
import { R, state } from '../records';
import { streetTown } from '../robot/activity/current';
import { ask, sfx, unseenYet } from '../shared/calls';
import { clamp } from '../shared/maths';
import { toward } from '../station/depth';
import { ownLen } from '../station/own-train';
import { kind21, placeOf } from '../trips/places';

/** Out of the full window's picture, and right at its edge. */
export const BEYOND = -16;
const STREET_END = -8;
/** Real seconds for which his train has only just come in. */
const JUST_IN = 30;
/** Seconds until the dark of the changing picture is over. */
const DARK = 0.6;

/** Columns that a train has still to roll in; a long one, so many more than it has itself. */
const COMES_FROM = 190;
const OUT_OF_SIGHT = 20;

/** Seconds for which the town has been seen while he is still aboard; null once he is in the street. */
let seen: number | null = null;
const train = {
  /** How far left of its place at the platform it still is. */
  away: 0,
  /** For how many seconds it has waited for the town's picture. */
  waited: 0,
  /** Somebody is still getting in. */
  held: false,
};
const stands = { ...train };
onNewGame(() => {
  seen = null;
  Object.assign(train, stands);
});

export const trainAway = () => train.away;
export const holdTrain = (held: boolean): void => {
  train.held = held;
};
/** The picture shows the town, and he is in his train: still, or again. */
export const aboardInTown = () => R.scene === 'town' && (seen !== null || R.robot.ent >= 1);

/** He has just come, and still sits in his cab. */
export const drives = () => aboardInTown() && (train.away > 0 || (R.robot.entOut && R.robot.ent === 1));

const inStrip = () => QM.Render?.getMode() === 'wide';
/** In the full window the towns near home show it, behind their street. */
const seesTrain = () => inStrip() || (!!QM.Render && kind21(placeOf(streetTown())) === 'loc');
const door = () => ask('the door of his train', () => QM.Render?.townDoor());
/** Where passengers get off and on: null where the picture has no such door, and they come from the street's left end like him. */
export const carriageDoor = (): number | null => ask('a door of his train', () => QM.Render?.townDoor(true)) ?? null;
/** Its doors are open. */
export const doorsOpen = () => !train.away && R.robot.ent < 1;
/** Where he goes to leave the town. */
export const trainColumn = (): number => door() ?? BEYOND;

/** The town comes into the picture. Whoever looks in later finds him in the street. */
export function comesToTown(): void {
  const { act, gt } = state;
  const justIn = !!act && gt - act.t0 < JUST_IN * rate();
  seen = justIn ? 0 : null;
  const away = justIn && seesTrain() ? Math.max(COMES_FROM, ownLen() + OUT_OF_SIGHT) : 0;
  Object.assign(train, stands, { away });
  R.robot.x = justIn ? BEYOND : STREET_END;
}

function climb(r: RobotBody, ent: number, out: boolean): void {
  r.ent = clamp(ent, 0, 1);
  r.entOut = out && r.ent > 0;
}

/** True while he is not yet in the street. */
export function getsOff(r: RobotBody, dt: number): boolean {
  if (seen === null) return false;
  const before = seen;
  if (unseenYet(train.waited)) train.waited += dt;
  else if (train.away) train.away = toward(train.away, 0, Math.max(5, 1.4 * train.away) * dt);
  else seen += dt;
  const at = door();
  r.x = at ?? BEYOND;
  r.dir = 1;
  r.anim = 'walk';
  r.holding = r.target = null;
  // Before its first picture nobody knows the strip's street.
  const known = at !== null || (seen < DARK && inStrip());
  climb(r, known ? 1 - (seen - DARK) / CONFIG.BOARDING.boardSec : 0, true);
  if (at !== null && before <= DARK && seen > DARK) sfx('doorOpen');
  if (seen < DARK || r.ent > 0) return true;
  seen = null;
  return false;
}

/** He stands at his train; true once he is in it, and whoever rides with him. */
export function getsIn(r: RobotBody, dt: number): boolean {
  if (r.ent >= 1) return !train.held;
  if (door() === null) return true;
  if (!r.ent) sfx('carEnter');
  climb(r, r.ent + dt / CONFIG.BOARDING.boardSec, false);
  return false;
}
