// Where the robot's small tasks take place: buildings, props, people and animals at the station, or nowhere in particular.
// Answers null when a task is impossible now.

import { rnd } from '../../../core/chance';
import type { Target } from '../../../core/records/view';
import { STB } from '../../../data/buildings';
import type { BuildingId, PropId } from '../../../data/ids';
import { isKey, own } from '../../../data/lookup';
import { PROPS } from '../../../data/props';
import type { PlaceWord } from '../../../data/station-tasks';
import { LIFE } from '../../../data/station-tasks';
import { v13Where } from '../../holidays/chore';
import { R, state } from '../../records';
import { row } from '../../shared/content';
import { clamp, pick, rint } from '../../shared/maths';
import { up } from '../../upward';

export interface Place {
  x: number;
  tgt: Target | null;
}

export const bX = (id: string) => own(STB, id)?.x ?? 90;
export const propX = (id: string) => (id === 'cat' ? R.cat.x : (own(PROPS, id)?.x ?? 90));

const withState = (st: string) => {
  const b = state.station?.b ?? {};
  return Object.keys(b).filter((id) => b[id].st === st && isKey(STB, id));
};
export const doneBuildings = () => withState('done');
/** Of the late buildings nothing stands until they are built: they leave no ruins. */
export const ruinBuildings = () => withState('ruin').filter((id) => !own(STB, id)?.special);
const built = (id: string) => row(state.station?.b, id)?.st === 'done';

export function propOn(id: string): boolean {
  const prop = own(PROPS, id);
  return !!prop && (!prop.b || built(prop.b)) && state.day >= (prop.day ?? 1);
}
export const propState = (id: string) => row(state.station?.props, id);

/** On the robot's side of someone, so that he need not walk round. */
export const beside = (x: number, gap: number) => clamp(x + (R.robot.x < x ? -gap : gap), 8, 172);

const atBuilding = (id: string | null | undefined): Place | null =>
  id ? { x: bX(id) + rint(-5, 5), tgt: { kind: 'building', id, x: bX(id) } } : null;
/** Where he stands to work at a thing: beside it, not in front of it. */
const STAND = new Map([
  ['bird_feeder', 5],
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
const ifBuilt = (id: string) => (built(id) ? atBuilding(id) : null);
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
  const w = pick(R.resL);
  return w ? { x: beside(w.x, 10), tgt: { kind: 'resident', id: w.id, x: w.x } } : null;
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

const WORDS: Record<PlaceWord | 'bird_feeder', () => Place | null> = {
  done: () => atBuilding(pick(doneBuildings())) ?? { x: 92 + rint(-20, 20), tgt: null },
  worn: () => atBuilding(mostWorn()),
  cur: () => atBuilding(state.station?.cur),
  garden: () => atBuilding(pick((['garden', 'flower_beds'] satisfies BuildingId[]).filter(built))),
  bird_feeder: () => ifThere('bird_feeder') ?? atProp('sparrows'),
  cat: () => ifThere('cat'),
  res: resident,
  bench,
  tea: () => ifBuilt('tea_house') ?? ifThere('bench'),
  roof: () => ifBuilt('roof') ?? atBuilding('depot'),
  ruin: () => atBuilding(pick(ruinBuildings())),
  bucket: () => anyProp(['bucket']),
  prop: () => anyProp(['bucket', 'crate', 'pots', 'bicycle']),
  broken: brokenProp,
  here,
  animal: () => up.anTarget(),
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
    const place = up.v12Where(id);
    if (place !== undefined) return place;
  }
  return general(task.at);
}
