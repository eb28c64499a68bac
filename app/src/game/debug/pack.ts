// Console operations on the pack and the stall: things come in from any source, the pack grows, and the robot is put to work.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { keys } from '../../data/lookup';
import { type PackSource, V14 } from '../../data/pack';
import { TOWNS } from '../../data/towns';
import { invAdd, invCap } from '../pack/contents';
import { v14S } from '../pack/record';
import { inv14Day, inv14Garden, inv14Gather, inv14Ride, willPayInKind } from '../pack/sources';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { actScene } from '../robot/activity/current';
import { lifeSpeed } from '../robot/body/walk';
import { clamp, pick } from '../shared/maths';
import { addChanges, addTools, stage } from './console';

/** The day's limit doesn't count here; the pack's room does. */
function inv14(n = 5, source?: PackSource): number {
  stage();
  const { day } = v14S();
  let added = 0;
  for (let i = 0; i < n; i++) {
    // Cleared before each thing, and once more after the loop, so that what the console adds
    // doesn't use up the robot's own day.
    day.n = 0;
    const id = pick(keys(V14.ITEMS))!;
    const local = 'meib' in V14.ITEMS[id];
    const home = local ? pick(Object.keys(TOWNS))! : null;
    // Without a source, a thing that has 'meib' counts as a fare in kind and comes from a random
    // town; others count as found. Only what was really taken in is counted.
    if (invAdd(id, source ?? (local ? 'fare_in_kind' : 'found'), home)) added++;
  }
  day.n = 0;
  return added;
}

function rideEnd(): number {
  const town = state.lastTown ?? 'market';
  const pax = Array.from({ length: 8 }, () => 'granny');
  // The activity holds nothing but its town, so inv14Ride has to manage with that.
  return inv14Ride({ pax, inKind: willPayInKind(pax) }, { town } as Activity);
}

const SOURCES = { left: rideEnd, garden: inv14Garden, gather: inv14Gather, day: inv14Day };

function act14(id: string, minutes = 600): string {
  stage();
  R.carMode = false;
  R.life = null;
  state.act = null;
  const scene = actScene(setAct(id, minutes));
  // A scene already showing is not set again.
  if (scene !== R.scene) setScene(scene);
  return id;
}

addChanges({
  inv14,
  // An unknown source gives undefined instead of an error.
  invSrc: (source: keyof typeof SOURCES) => SOURCES[source]?.(),
  packLv(level: number) {
    // Levels count from 0, so the last one is the length less one: four entries allow 0 to 3.
    v14S().pack.lv = clamp(level, 0, CONFIG.V14.pack.length - 1);
    return invCap();
  },
  act14,
});
addTools({
  stall() {
    const s = R.st14;
    return s ? { phase: s.phase, x: s.x, z: s.z, items: [...s.shown], customer: !!s.cust } : null;
  },
  vmax: () => lifeSpeed() * CONFIG.V14.runK,
});
