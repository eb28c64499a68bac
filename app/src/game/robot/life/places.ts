// Where the robot's small tasks take place: buildings, props, people and animals at the station, or nowhere in particular.
// Answers null when a task is impossible now.
import { rnd } from '../../../core/chance';
import { QM } from '../../../core/qm';
import type { Target } from '../../../core/records/view';
import { STB } from '../../../data/buildings';
import type { BuildingId, PropId } from '../../../data/ids';
import { isKey, own } from '../../../data/lookup';
import type { PlaceWord } from '../../../data/station-tasks';
import { LIFE } from '../../../data/station-tasks';
import { anTarget } from '../../animals/with-robot';
import { stDone } from '../../buildings/buildings';
import { v13Where } from '../../holidays/chore';
import { R, state } from '../../records';
import { isHome } from '../../residents/at-home';
import { clamp, pick, rint } from '../../shared/maths';
import { beside, bX, doneBuildings, propOn, propState, propX, ruinBuildings } from '../../station/things';
import { v12Where } from '../chores/planning';

export interface Place {
  x: number;
  tgt: Target | null;
}

/** Some stand at the very edge, where half of him would be out of the picture. */
const [FIRST, LAST] = [10, 170];
const atBuilding = (id: string | null | undefined): Place | null =>
  id ? { x: clamp(bX(id) + rint(-5, 5), FIRST, LAST), tgt: { kind: 'building', id, x: bX(id) } } : null;
/** Where he stands to work at a thing: beside it, not in front of it. */
const STAND = new Map([
  ['bird_feeder', 5],
  ['sparrows', 14],
  ['bucket', -8],
  ['crate', 10],
  ['pots', -8],
  ['bicycle', -12],
  ['feeder', -16],
  ['workbench', 3],
]);
function atProp(id: string): Place {
  const x = propX(id);
  return { x: id === 'cat' ? beside(x, 8) : x + (STAND.get(id) ?? 0), tgt: { kind: 'prop', id, x } };
}
const ifBuilt = (id: string) => (stDone(id) ? atBuilding(id) : null);
const ifThere = (id: string) => (propOn(id) ? atProp(id) : null);

/** Close to the frame's edge he would wave to nobody: he may just have come in. */
const here = (): Place => ({ x: clamp(R.robot.x, 12, 168), tgt: null });

function mostWorn(): string | null {
  let worn = 0.25;
  let found: string | null = null;
  for (const id of doneBuildings()) {
    const w = state.station!.b[id].w ?? 0;
    if (w <= worn) continue;
    worn = w;
    found = id;
  }
  return found;
}

function bench(): Place {
  const { fav } = state.habits;
  if (fav !== null && rnd() < 0.5) return { x: fav, tgt: { kind: 'spot', id: 'fav', x: fav } };
  return ifThere('bench') ?? { x: 80, tgt: null };
}

function resident(): Place | null {
  const w = pick(R.resL.filter(isHome));
  return w ? { x: beside(w.x, 10), tgt: { kind: 'resident', id: w.id, x: w.x } } : null;
}

/** After one tea he stays where he sits for the next. */
function tea(): Place | null {
  const { anim, target, x } = R.robot;
  const place = ifBuilt('tea_house') ?? ifThere('bench');
  return place && anim === 'sit' && target?.id === place.tgt?.id ? { ...place, x } : place;
}

const whole = (id: string) => propOn(id) && propState(id) !== 'broken';
const anyProp = (ids: PropId[]): Place | null => {
  const id = pick(ids.filter(whole));
  return id ? atProp(id) : null;
};
function brokenProp(): Place | null {
  const props = state.station?.props ?? {};
  const id = Object.keys(props).find((prop) => props[prop] === 'broken' && propOn(prop));
  return id ? atProp(id) : null;
}

/** The full window has no canopy: there he climbs the station house, at its free corner. */
const HOUSE = 22;
const HOUSE_ENDS = 52;
const tall = () => QM.Render?.getMode() === 'tall';
const onHouse = (): Place | null => (tall() ? { x: HOUSE, tgt: null } : null);
/** Where he is dry: the full window has no roof that he could stand under. */
export const underRoof = (): Place | null => (!tall() && stDone('roof') ? { x: bX('roof'), tgt: null } : null);
/** In the full window a visiting train hides who lives at the station: he turns to none of them until it has gone. */
const LIVING = new Set<Target['id']>(['cat', 'sparrows']);
export const behindTrain = ({ tgt }: Place): boolean =>
  tall() &&
  !!R.train &&
  R.train.kind !== 'own' &&
  !!tgt &&
  (tgt.kind === 'animal' || tgt.kind === 'resident' || (tgt.kind === 'prop' && LIVING.has(tgt.id)));
/** The picture has a roof there, also once the window has changed. */
export const roofOver = (x: number): boolean => tall() === x < HOUSE_ENDS;

const WORDS: Record<PlaceWord | 'bird_feeder', () => Place | null> = {
  done: () => atBuilding(pick(doneBuildings())) ?? { x: 92 + rint(-20, 20), tgt: null },
  worn: () => atBuilding(mostWorn()),
  cur: () => atBuilding(state.station?.cur),
  garden: () => atBuilding(pick((['garden', 'flower_beds'] satisfies BuildingId[]).filter(stDone))),
  bird_feeder: () => ifThere('bird_feeder') ?? atProp('sparrows'),
  cat: () => ifThere('cat'),
  res: resident,
  bench,
  tea,
  roof: () => onHouse() ?? ifBuilt('roof') ?? atBuilding('depot'),
  ruin: () => atBuilding(pick(ruinBuildings())),
  bucket: () => anyProp(['bucket']),
  prop: () => anyProp(['bucket', 'crate', 'pots', 'bicycle']),
  broken: brokenProp,
  here,
  animal: anTarget,
};

function general(at: string | number): Place | null {
  if (typeof at === 'number') return { x: at, tgt: null };
  const word = own(WORDS, at);
  if (word) return word();
  return isKey(STB, at) ? ifBuilt(at) : ifThere(at);
}

export function lifeWhere(id: string): Place | null {
  const task = own(LIFE, id);
  if (!task) return null;
  if (task.v13) return v13Where(id) ?? null;
  if (task.v12) {
    const place = v12Where(id);
    if (place !== undefined) return place;
  }
  return general(task.at);
}
