// Console operations on the wider world: settlements, story arcs, holidays, radio waves, liveries and late cars.
import { CONFIG } from '../../core/config';
import { ARC_IDS, ARCS } from '../../data/arcs';
import { CARS } from '../../data/cars';
import { FEST, FEST_IDS } from '../../data/holidays';
import type { CarKind, LiveryId } from '../../data/ids';
import { LIVERY, LIVERY_IDS } from '../../data/liveries';
import { isKey, own } from '../../data/lookup';
import { VIL, VIL_IDS } from '../../data/settlements';
import { v20S } from '../clock/play-hours';
import { refitBuy } from '../economy/purchase';
import { maxCars } from '../economy/shop';
import { festCheck } from '../holidays/celebration';
import { radioAll, radioOn, radioUnlock } from '../radio-waves/waves';
import { R, state } from '../records';
import { xpAt } from '../robot/level/curve';
import { pick } from '../shared/maths';
import { arcAt, arcS } from '../story-arcs/arcs';
import { arcPlay } from '../story-arcs/episodes';
import { livSync, refitFrom } from '../train/liveries';
import { townOpen, v20Unlock, vilOpen } from '../trips/open-places';
import { placeOf } from '../trips/places';
import { v13Info } from '../view/world-panel';
import { addChanges, addTools, settled } from './console';
import { atStation } from './homecoming';
import { teleport } from './places';

/** All that a city asks for before a train goes there. */
function openCity(id: string): void {
  // Each value is only ever raised, so a train or robot that is already further on loses nothing.
  // A city with no tier counts as the missing case of `rep` and `lvl` do not: those two fall back
  // to 0.
  const { train, robot } = state;
  const place = placeOf(id);
  // Unknown ids and open cities end here, so the opening day noted for a city is not overwritten
  // by a later call.
  if (!place || townOpen(id)) return;
  train.tier = Math.max(train.tier, place.tier);
  state.rep = Math.max(state.rep, place.rep ?? 0);
  robot.lvl = Math.max(robot.lvl, place.lvl ?? 0);
  // Runs after the level has been raised, so that the experience is at least what `xpAt` gives for
  // the new level.
  robot.xp = Math.max(robot.xp, xpAt(robot.lvl));
  v20S().open[id] = state.day;
}

/**
 * Makes a settlement reachable by meeting what is asked of its parent city: an old enough stamp,
 * enough renown there and the city itself open. An unknown id answers false before anything
 * changes. With `go` false the player stays where he is, as `vilAll` needs.
 */
function vil(id = 'uji', go = true) {
  if (!isKey(VIL, id)) return false;
  settled();
  const { stamps, townRep, day, v11 } = state;
  const { parent, rep, eki } = VIL[id];
  // The stamp is only moved back in time, never forward or before day 1. On day 10 a missing stamp
  // counts as day 8; were `vilAfter` 3, the result would be the smaller of 8 and 7, so 7.
  stamps[parent] = Math.min(stamps[parent] ?? Math.max(1, day - 2), Math.max(1, day - CONFIG.V13.vilAfter));
  townRep[parent] = Math.max(townRep[parent] ?? 0, rep);
  openCity(parent);
  v20Unlock(id);
  if (go) teleport(id);
  return {
    open: vilOpen(id),
    town: state.act?.town,
    stamp: !!own(v11.stamps, id),
    eki: own(v11.ekiben, eki.id) === undefined ? [] : [eki.id],
  };
}

/**
 * Without a known id it takes the first arc that is not done, and `aoi` when all are. A finished
 * arc is set back to its beginning; one under way keeps its episode.
 */
function arc(wanted?: string, place?: string) {
  settled();
  const id = isKey(ARCS, wanted) ? wanted : (ARC_IDS.find((one) => arcS(one).st !== 'done') ?? 'aoi');
  const story = arcS(id);
  if (story.st === 'done') Object.assign(story, { ep: 0, st: 'off', picks: [], done: 0 });
  const { town } = ARCS[id].start;
  // An older stamp of the starting town stays as it is; only a missing one gets today's date.
  if (town) state.stamps[town] ??= state.day;
  story.next = state.day;
  state.v13.arcN = 0;
  return arcPlay(id, place ?? arcAt(id) ?? 'station');
}

/**
 * Holds a holiday today, a random one if the id is unknown. The marks of today and of this holiday
 * are removed before `festCheck` runs, and `debugFest` names the holiday just for that call. The
 * answer is whatever the check left in `fest13`.
 */
function fest(wanted?: string) {
  settled();
  atStation();
  const id = isKey(FEST, wanted) ? wanted : pick(FEST_IDS)!;
  const today = state.today!;
  delete today.fest13;
  delete state.v13.fest[id];
  state.debugFest = id;
  festCheck();
  state.debugFest = null;
  return today.fest13;
}

/**
 * Without a trigger the counter goes up and gives a new name at each call: `dbg1`, then `dbg2`. A
 * given trigger leaves the counter alone. `on` is read after the unlocking, so it already shows
 * the result.
 */
function radio(trigger?: string) {
  R.v13dbg = (R.v13dbg ?? 0) + (trigger ? 0 : 1);
  const next = radioAll().find((id) => !radioOn().includes(id));
  return { id: next && radioUnlock(trigger ?? `dbg${R.v13dbg}`, next), on: [...radioOn()] };
}

function liv(wanted?: string) {
  const id: LiveryId = isKey(LIVERY, wanted) ? wanted : LIVERY_IDS[0];
  const worn = state.v13.liv;
  if (!worn.own.includes(id)) worn.own.push(id);
  // A town's livery is noted before `livSync`, a season's is put on after it, so that the sync
  // cannot replace the season's livery that was asked for.
  if (LIVERY[id].town) worn.last = id;
  livSync();
  if (LIVERY[id].season) worn.cur = id;
  return worn.cur;
}

function car13(wanted?: string): string[] {
  const { train } = state;
  const car: CarKind = isKey(CARS, wanted) ? wanted : 'library';
  if (train.cars.includes(car)) return train.cars;
  // A train at its full length is refitted if `refitFrom` offers something. Otherwise the car is
  // appended, together with its own empty decor list, so that both lists grow by one.
  if (train.cars.length >= maxCars() && refitFrom()) refitBuy({ car });
  else {
    train.cars.push(car);
    train.decor.push([]);
  }
  return train.cars;
}

addChanges({
  vil,
  vilAll() {
    // Passes `go` as false, so that the loop does not teleport once per settlement.
    for (const id of VIL_IDS) vil(id, false);
    return VIL_IDS.filter(vilOpen);
  },
  arc,
  fest,
  radio,
  liv,
  car13,
});
addTools({
  v13: v13Info,
});
