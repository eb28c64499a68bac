// Where the station's buildings and props stand, and which of them are there. Whoever works, walks or draws there asks here.
import { STB } from '../../data/buildings';
import type { Id, PropId, StationBuildingId } from '../../data/ids';
import { isKey, own } from '../../data/lookup';
import { PROPS } from '../../data/props';
import { stDone } from '../buildings/buildings';
import { onSite } from '../buildings/site/active';
import { R, state } from '../records';
import { clamp } from '../shared/maths';

export const bX = <K extends string>(id: Id<K, StationBuildingId>) => own(STB, id)?.x ?? 90;
/** Where the sparrows peck while something is built in their place. */
const PAST_SITE = 130;
export function propX<K extends string>(id: Id<K, PropId>): number {
  if (id === 'cat') return R.cat.x;
  const x = own(PROPS, id)?.x ?? 90;
  return id === 'sparrows' && onSite(x) ? PAST_SITE : x;
}

const withState = (st: string) => {
  const b = state.station?.b ?? {};
  return Object.keys(b).filter((id) => b[id].st === st && isKey(STB, id));
};
export const doneBuildings = () => withState('done');
/** Of the late buildings nothing stands until they are built: they leave no ruins. */
export const ruinBuildings = () => withState('ruin').filter((id) => !own(STB, id)?.special);

export function propOn<K extends string>(id: Id<K, PropId>): boolean {
  const prop = own(PROPS, id);
  return !!prop && (!prop.b || stDone(prop.b)) && state.day >= (prop.day ?? 1);
}
export const propState = (id: string) => own(state.station?.props, id);

/** On the robot's side of someone, so that he need not walk round. */
export const beside = (x: number, gap: number) => clamp(x + (R.robot.x < x ? -gap : gap), 8, 172);
