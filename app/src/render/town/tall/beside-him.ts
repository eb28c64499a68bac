// Whoever has a word with the robot in the full window's streets stands beside him where he is seen, which isn't always where the game has him, and
// goes there on foot.
import type { View } from '../../../core/records/view';
import { goOnFoot, newTrail, onHisWay } from '../on-foot';

interface Person {
  x: number;
  dir?: number;
  anim?: string;
}

const TRAILS = { caller: newTrail(), arc13: newTrail() };
const COLUMNS_A_SECOND = 24;
/** Within so many columns somebody is with him. */
const WITH_HIM = 60;

/** How far from the game's column he is where it has him stand; meanwhile, and on a walk, they wait. */
let aside = 0;

export function standBesideHim(
  things: readonly (Person & { kind: string })[],
  { robot, walk }: Pick<View, 'robot' | 'walk'>,
  seen: { x: number } | null,
  dt: number,
): void {
  if (robot && seen && !walk && !onHisWay(robot.anim)) aside = seen.x - robot.x;
  const free = (x: number) => (robot && Math.abs(x - robot.x) < WITH_HIM ? x + aside : x);
  for (const [kind, trail] of Object.entries(TRAILS)) {
    const person = things.find((thing) => thing.kind === kind);
    if (person) goOnFoot(person, trail, { to: null, near: 0, pace: COLUMNS_A_SECOND, free }, dt);
    else trail.X = Number.NaN;
  }
}
