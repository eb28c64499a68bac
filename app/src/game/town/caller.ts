// Somebody who wants a word with the robot in a town's street: a villager who greets him there, the postman who has run after him. He waits for him
// or comes up to him, and walks off when it is done.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { PersonLook } from '../../core/records/look';
import type { Activity } from '../../core/records/state';
import type { CallerView } from '../../core/records/view';
import { R, state } from '../records';
import { ui } from '../shared/calls';
import { faceX, xStep } from '../station/depth';

/** Where whoever greets him waits: a few steps into the street, and where there is room for his words past the notice board. */
const [AHEAD, PAST_BOARD] = [44, 52];
const waitsAt = () => (ui('isWide') && !ui('isSmall') ? PAST_BOARD : AHEAD);
/** How close he comes. The strip draws a town's street larger. */
const BESIDE = { tall: 18, wide: 8 };
const Z = 0.4;
const RUNS = 34;
const WALKS = 14;
/** Beyond these places nobody is seen any more. */
const [LEFT_END, RIGHT_END] = [-20, 200];
/** Seconds in the street after which nobody waits any longer. */
const PATIENCE = 40;

interface Caller extends CallerView {
  stay: Activity;
  phase: 'waits' | 'comes' | 'there' | 'leaves';
  /** Seconds until he leaves. */
  left: number;
  /** The end of his own words, by which they are known. */
  words: number | null;
}
let caller: Caller | null = null;
onNewGame(() => {
  caller = null;
});

function appear(key: string, look: PersonLook, x: number, phase: Caller['phase']): Caller {
  const dir = x < R.robot.x ? 1 : -1;
  const stay = state.act!;
  caller = { key, look, x, z: Z, dir, anim: 'idle', speaks: false, stay, phase, left: PATIENCE, words: null };
  return caller;
}

/** Stands in the street before the robot walks into it. */
export function callerWaits(key: string, look: PersonLook): void {
  appear(key, look, waitsAt(), 'waits');
}

/** Does what he came for, for so many seconds. */
function stays(one: Caller, anim: string, seconds: number): void {
  one.phase = 'there';
  one.anim = anim;
  one.left = seconds;
}

/** The words that have just been put over the robot are those of whoever waited for him. */
export function callerSpeaks(): void {
  if (!caller) return;
  stays(caller, 'talk', 0);
  caller.words = R.talkTill ?? null;
}

/** Comes running from the nearer end of the street to hand something over; asked in every frame, it is true once he is there. */
export function callerBrings(key: string, look: PersonLook, dt: number): boolean {
  if (caller && caller.phase !== 'comes') return false;
  const right = R.robot.x > 90;
  const beside = BESIDE[QM.Render?.getMode() === 'tall' ? 'tall' : 'wide'];
  const one = caller ?? appear(key, look, right ? RIGHT_END : LEFT_END, 'comes');
  one.anim = 'walk';
  one.left = PATIENCE;
  if (!xStep(one, R.robot.x + (right ? beside : -beside), RUNS * dt, 2)) return false;
  stays(one, 'give', 4);
  return true;
}

function walksOff(one: Caller, dt: number): void {
  if (one.phase !== 'leaves') {
    one.phase = 'leaves';
    one.anim = 'walk';
    one.dir = one.x < R.robot.x ? -1 : 1;
  }
  if (xStep(one, one.dir < 0 ? LEFT_END : RIGHT_END, WALKS * dt, 1)) caller = null;
}

/** Every frame. */
export function callerUpdate(dt: number): void {
  const one = caller;
  if (!one) return;
  if (state.act !== one.stay && !R.exit) caller = null;
  if (!caller || R.scene !== 'town') return;
  one.speaks = !!R.robot.talk && one.words !== null && one.words === R.talkTill;
  one.left -= dt;
  if (one.phase === 'leaves' || R.exit || (one.left <= 0 && !one.speaks)) walksOff(one, dt);
  else if (one.phase !== 'comes') faceX(one, R.robot.x, 2);
}

/** Who is seen in the street. */
export const callerView = (): CallerView | null => caller;
