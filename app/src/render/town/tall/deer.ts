// A town's own deer in the full window. They go by the clock; when the game has a deer bow to the robot, the nearest of them stops and does.
import { clamp } from '../../../art/kit';
import type { AnimalView, View } from '../../../core/records/view';
import { onHisWay } from '../on-foot';
import { DEER, type Deer, deerAt } from '../pieces';
import { things } from './own-stall';

/** Seconds by which each is behind the clock because it has stopped to bow. */
const late = DEER.map(() => 0);
/** Who bows now. */
let bows: Deer | null = null;

/** The rows before his own stall on which those graze meanwhile in whose pastures it is. */
const EVICTED: readonly (number | undefined)[] = [undefined, 271, 273];
const ROWS_A_SECOND = 12;
/** How many rows nearer each is by now. */
const nearer = DEER.map(() => 0);

function makeRoom(deer: Deer, dt: number): void {
  const row = things.some(({ kind }) => kind === 'st14') ? EVICTED[deer.i] : undefined;
  const by = row ? Math.max(0, row - deer.y) : 0;
  const step = ROWS_A_SECOND * dt;
  nearer[deer.i] += clamp(by - nearer[deer.i], -step, step);
  deer.y += Math.round(nearer[deer.i]);
}

const bowsToHim = ({ id, anim }: AnimalView) => id === 'deer' && anim === 'bow';

export function townDeer(
  { animals }: View,
  { deer: n, band }: { deer: number; band: readonly [number, number] },
  t: number,
  dt: number,
  him: { x: number; y: number; anim?: string } | null,
  join: (deer: Deer) => void,
): void {
  const told = n > 0 && him && animals.some(bowsToHim);
  let nearest = DEER[0];
  for (let i = 0; i < Math.min(n, DEER.length); i++) {
    const deer = DEER[i];
    deerAt(deer, band, t - late[i], him, !!him && !onHisWay(him.anim));
    makeRoom(deer, dt);
    if (told && Math.abs(deer.x - him.x) < Math.abs(nearest.x - him.x)) nearest = deer;
  }
  bows = told ? (bows ?? nearest) : null;
  if (bows && told) {
    late[bows.i] += dt;
    bows.pose = 'bow';
    bows.dir = him.x < bows.x ? -1 : 1;
  }
  for (let i = 0; i < Math.min(n, DEER.length); i++) join(DEER[i]);
}
