// The station as drawing sees it: buildings, props, neighbours, and what each feature shows there.
import type { BuildingView, PropView, ResidentView, StationView } from '../../core/records/view';
import { STB, STB_ORDER, STX_ORDER } from '../../data/buildings';
import { own } from '../../data/lookup';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { PROPS } from '../../data/props';
import { PROP_Z } from '../../data/station-scene';
import { stCount, stLevel, stWard } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { sitesView16 } from '../buildings/site/view';
import { seasonKey } from '../clock/season';
import { hour } from '../clock/time';
import { cosyView } from '../economy/cosy';
import { festivalView } from '../festival/guests';
import { v8StationView } from '../night/protection-view';
import { R, state } from '../records';
import { comesOver } from '../residents/at-home';
import { rev21View } from '../revival/stages';
import { v12Props } from '../robot/chores/props';
import { zr } from '../shared/maths';
import { lampsBurn } from '../station/lamps';
import { propOn, propX } from '../station/things';
import { step } from '../step';
import { tiedDown, tyNow } from '../weather/now';
import { yk16View } from '../yokai/view';

/** The record at a list's position, made the first time that the list grows so long. */
function slot<T extends object>(list: T[], i: number): T {
  list[i] ??= {} as T;
  return list[i];
}

function putBuilding(list: BuildingView[], i: number, id: string, special: boolean): void {
  const saved = own(state.station?.b, id);
  const v = slot(list, i);
  v.id = id;
  v.state = saved?.st ?? 'ruin';
  v.p = v.state === 'done' ? 1 : v.state === 'build' ? (saved?.p ?? 0) : 0;
  v.x = own(STB, id)?.x ?? 90;
  v.wear = saved?.w ?? 0;
  if (special) v.special = true;
}

function buildings(list: BuildingView[]): void {
  let n = 0;
  for (const id of STB_ORDER) putBuilding(list, n++, id, false);
  for (const id of STX_ORDER) {
    const st = own(state.station?.b, id)?.st;
    if (st && st !== 'ruin') putBuilding(list, n++, id, true);
  }
  list.length = n;
}

// Entries live on here while the lists that the view shows are emptied and refilled.
const residentPool: ResidentView[] = [];
const propPool: PropView[] = [];

function residents(list: ResidentView[]): void {
  list.length = 0;
  for (let i = 0; i < R.resL.length; i++) {
    const w = R.resL[i];
    if (comesOver(w)) continue;
    // Each keeps his record: his steps hang on it.
    const v = slot(residentPool, i);
    v.id = w.id;
    v.look = own(PASSENGER_LOOK, w.id) ?? null;
    v.x = w.x;
    v.z = zr(w.z);
    v.anim = w.anim;
    v.dir = w.dir;
    v.job = w.job;
    v.hold = w.hold16 ?? null;
    list.push(v);
  }
}

function props(list: PropView[]): void {
  list.length = 0;
  for (const id in PROPS) {
    if (!propOn(id)) continue;
    const cat = id === 'cat' ? R.cat : null;
    const v = slot(propPool, list.length);
    v.id = id;
    v.x = propX(id);
    v.z = zr(cat?.z ?? own(PROP_Z, id) ?? 0.6);
    v.state = own(state.station?.props, id) ?? 'ok';
    v.anim = cat?.anim ?? null;
    v.dir = cat?.dir ?? 1;
    v.roof = !!cat?.roof;
    v.beds = undefined;
    list.push(v);
  }
}

/** The season's decoration counts for the season in which it was bought. */
function weatherFeatures(v: StationView): void {
  const { deco, debris } = state.v7;
  v.deco = deco?.key === seasonKey() ? deco.id : null;
  v.debris = debris;
  v.secured = tyNow() && tiedDown();
  v.matsuri = step(festivalView);
}

function returnFeatures(v: StationView): void {
  const v11 = state.v11;
  v.fest100 = v11.d100?.day === state.day;
  if (v.fest100) v.fest = true;
  const line = v11.ch2;
  if (line) {
    v.branch ??= { st: line.st, p: 0 };
    v.branch.st = line.st;
    v.branch.p = zr(line.p);
  } else v.branch = null;
  v.rareDecor.length = 0;
  for (const id in v11.decor) v.rareDecor.push(id);
}

export function stationView(): StationView {
  const v = R.stv;
  const station = state.station!;
  v.level = stLevel();
  v.cur = station.cur;
  v.wish = station.wish;
  v.next = stNext() ?? null;
  v.ward = stWard();
  v.dirt = station.dirt;
  v.count = stCount();
  buildings(v.buildings);
  residents(v.residents);
  props(v.props);
  v.fest = false;
  v.lit = lampsBurn() || state.act?.id === 'matsuri';
  weatherFeatures(v);
  step(v8StationView, v);
  step(sitesView16, v);
  step(yk16View, v);
  step(cosyView, v);
  const rev = step(rev21View);
  if (rev) v.rev = rev;
  step(v12Props, v);
  returnFeatures(v);
  if (v.fest && hour() >= 17) v.lit = true;
  return v;
}
