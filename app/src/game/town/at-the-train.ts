// How the robot leaves his train in a town and gets back into it before the player's eyes. The strip's street begins with the platform and
// his train; in the full window they lie beyond the street's left end. While he is about in the town it is turned for the way home.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { RobotBody } from '../../core/records/view';
import { rate } from '../clock/pace';
import { R, state } from '../records';
import { streetTown } from '../robot/activity/current';
import { ask, sfx, sfxArg } from '../shared/calls';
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

/** Columns that a train has still to roll in, and after how many it has left; how it gathers speed, in columns a second. */
const COMES_FROM = 190;
const GONE = 110;
const GATHERS = 20;
/** So many seconds after everybody has got off it leaves to be turned; how far beyond its place nobody sees it any more, and its top speed. */
const STANDS = 4;
const OUT_OF_SIGHT = 400;
const TOP_SPEED = 110;
/** Real seconds until it is back: he needn't wait for it. */
const BACK_IN = 20;

/** Seconds for which the town has been seen while he is still aboard; null once he is in the street. */
let seen: number | null = null;
const atPlatform = {
  /** How far left of its place at the platform his train is, and how fast it goes. */
  away: 0,
  v: 0,
  /** It goes with him, or waits for somebody who is still getting in. */
  leaves: false,
  held: false,
  /** It faces the way home, as one sees it. */
  turned: false,
  /** Seconds for which it has stood there without anybody getting off. */
  stood: 0,
};
const train = { ...atPlatform };
onNewGame(() => {
  seen = null;
  Object.assign(train, atPlatform);
});

export const trainAway = () => train.away;
export const trainLeaves = () => train.leaves;
/** A ride that begins before it was turned leaves with it as it stands. */
export const trainTurned = () => (state.act?.id === 'town' ? state.train.turned : train.turned);
export const holdTrain = (held: boolean): void => {
  train.held = held;
};
/** The picture shows the town, and he is in his train: still, or again. */
export const aboardInTown = () => R.scene === 'town' && (seen !== null || train.leaves || R.robot.ent >= 1);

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

/** The town comes into the picture. Whoever looks in later finds him in the street, and his train turned. */
export function comesToTown(): void {
  const { act, gt } = state;
  const justIn = !!act && gt - act.t0 < JUST_IN * rate();
  seen = justIn ? 0 : null;
  if (!justIn) state.train.turned = true;
  const { turned } = state.train;
  const away = justIn && seesTrain() ? (turned ? -COMES_FROM : COMES_FROM) : 0;
  Object.assign(train, atPlatform, { away, turned });
  R.robot.x = justIn ? BEYOND : STREET_END;
}

function climb(r: RobotBody, ent: number, out: boolean): void {
  r.ent = clamp(ent, 0, 1);
  r.entOut = out && r.ent > 0;
}

function rollsIn(dt: number, most = Number.POSITIVE_INFINITY): void {
  train.away = toward(train.away, 0, clamp(1.4 * Math.abs(train.away), 5, most) * dt);
}

/** True while he is not yet in the street. */
export function getsOff(r: RobotBody, dt: number): boolean {
  if (seen === null) return false;
  const before = seen;
  if (!ask('the picture of the town', () => QM.Render?.stillElsewhere())) {
    if (train.away) rollsIn(dt);
    else seen += dt;
  }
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

const staysFor = (seconds: number) => !!state.act && state.act.t0 + state.act.dur - state.gt > seconds * rate();

/** While he is about in the town, his empty train goes on out of sight, and comes back with its engine toward home. */
export function turnTrain(dt: number, everybodyOff: boolean): void {
  if (state.act?.id === 'town') train.turned = state.train.turned;
  if (R.carMode || seen !== null || train.leaves) return;
  if (train.turned) {
    rollsIn(dt, TOP_SPEED);
    return;
  }
  train.stood = everybodyOff ? train.stood + dt : 0;
  if (!train.away) {
    if (train.stood < STANDS || !staysFor(BACK_IN)) return;
    if (seesTrain()) sfxArg('departEmpty', state.train.cars.length);
  }
  train.v = Math.min(TOP_SPEED, train.v + GATHERS * dt);
  train.away -= train.v * dt;
  if (train.away > -OUT_OF_SIGHT - ownLen()) return;
  state.train.turned = true;
  Object.assign(train, atPlatform, { away: -OUT_OF_SIGHT, turned: true });
}

/** Home, or on to a place near by, it goes back the way it came. */
function pullsOut(dt: number): boolean {
  if (!train.leaves) sfxArg('depart', state.train.cars.length);
  train.leaves = true;
  train.v += GATHERS * dt;
  train.away += train.v * dt;
  return train.away >= GONE;
}

/** He stands at his train; true once it has left with him. */
export function getsIn(r: RobotBody, dt: number): boolean {
  if (r.ent >= 1) return (!train.held || train.leaves) && pullsOut(dt);
  const at = door();
  if (at === null && !seesTrain()) return true;
  // It is still being turned.
  if (train.away && !train.leaves) return false;
  if (at === null) {
    climb(r, 1, false);
    return pullsOut(dt);
  }
  if (!r.ent) sfx('carEnter');
  climb(r, r.ent + dt / CONFIG.BOARDING.boardSec, false);
  return false;
}
