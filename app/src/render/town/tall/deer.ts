// A town's own deer in the full window. They go by the clock; when the game has a deer bow to the robot, the nearest of them stops and does.
import type { AnimalView, View } from '../../../core/records/view';
import { onHisWay } from '../on-foot';
import { DEER, type Deer, deerAt } from '../pieces';

export type TownDeer = Deer & { kind: 'deer' };
const HERD = DEER.map((deer): TownDeer => Object.assign(deer, { kind: 'deer' as const }));

/** Seconds by which each is behind the clock because it has stopped to bow. */
const late = DEER.map(() => 0);
/** Who bows now. */
let bows: Deer | null = null;

/** From his own stall's middle to where it leaves a deer room. */
const STALL = 32;

const bowsToHim = ({ id, anim }: AnimalView) => id === 'deer' && anim === 'bow';

export function townDeer(
  { animals }: View,
  { deer: n, band }: { deer: number; band: readonly [number, number] },
  things: readonly { kind: string; x: number }[],
  him: { x: number; y: number; anim?: string } | null,
  t: number,
  dt: number,
): readonly TownDeer[] {
  const stall = things.find(({ kind }) => kind === 'st14');
  const told = n > 0 && him && animals.some(bowsToHim);
  let nearest = DEER[0];
  for (let i = 0; i < Math.min(n, DEER.length); i++) {
    const deer = DEER[i];
    deerAt(deer, band, t - late[i], him, !!him && !onHisWay(him.anim), stall ? stall.x + STALL : 0);
    if (told && Math.abs(deer.x - him.x) < Math.abs(nearest.x - him.x)) nearest = deer;
  }
  bows = told ? (bows ?? nearest) : null;
  if (bows && told) {
    late[bows.i] += dt;
    bows.pose = 'bow';
    bows.dir = him.x < bows.x ? -1 : 1;
  }
  return HERD.slice(0, n);
}
