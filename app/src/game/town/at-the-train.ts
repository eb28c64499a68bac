// How the robot leaves his train in a town and gets back into it before the player's eyes. The strip's street begins with the platform and
// his train; in the full window they lie beyond the street's left end.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { RobotBody } from '../../core/records/view';
import { rate } from '../clock/pace';
import { R, state } from '../records';
import { ask, sfx } from '../shared/calls';
import { clamp } from '../shared/maths';

/** Out of the full window's picture, and right at its edge. */
const BEYOND = -16;
const STREET_END = -8;
/** Real seconds for which his train has only just come in. */
const JUST_IN = 30;
/** Seconds until the dark of the changing picture is over. */
const DARK = 0.6;

/** Seconds for which the town has been seen while he is still aboard; null once he is in the street. */
let seen: number | null = null;
onNewGame(() => {
  seen = null;
});

const door = () => ask('the door of his train', () => QM.Render?.townDoor());
/** Where he goes to leave the town. */
export const trainColumn = (): number => door() ?? BEYOND;

/** The town comes into the picture. Whoever looks in later finds him in the street. */
export function comesToTown(): void {
  const { act, gt } = state;
  const justIn = !!act && gt - act.t0 < JUST_IN * rate();
  seen = justIn ? 0 : null;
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
  if (!ask('the picture of the town', () => QM.Render?.stillElsewhere())) seen += dt;
  const at = door();
  r.x = at ?? BEYOND;
  r.dir = 1;
  r.anim = 'walk';
  r.holding = r.target = null;
  // Before its first picture nobody knows the strip's street.
  const known = at !== null || (seen < DARK && QM.Render?.getMode() === 'wide');
  climb(r, known ? 1 - (seen - DARK) / CONFIG.BOARDING.boardSec : 0, true);
  if (at !== null && before <= DARK && seen > DARK) sfx('doorOpen');
  if (seen < DARK || r.ent > 0) return true;
  seen = null;
  return false;
}

/** He stands at his train; true once he is in it. */
export function getsIn(r: RobotBody, dt: number): boolean {
  if (door() === null) return true;
  if (!r.ent) sfx('carEnter');
  climb(r, r.ent + dt / CONFIG.BOARDING.boardSec, false);
  return r.ent >= 1;
}
