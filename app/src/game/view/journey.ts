// The parts of the view that show the robot away from home: on the way, on a walk, in a town.
import { QM } from '../../core/qm';
import type { RideView, TownView, View, WalkView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import { hour } from '../clock/time';
import { rideYokaiView } from '../night/run-view';
import { boardView12 } from '../quests/board-view';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { RD } from '../ride/record';
import { rideView } from '../ride/view';
import { rideAct, streetTown } from '../robot/activity/current';
import { ask } from '../shared/calls';
import { clamp, EMPTY } from '../shared/maths';
import { stallView } from '../stall/live';
import { step } from '../step';
import { drives, trainAway } from '../town/at-the-train';
import { callerView } from '../town/caller';
import { walkersView } from '../town/walkers';

const regionOf = (town: string | null | undefined) => own(TOWNS, town)?.region ?? 'local';

export function journeyView(): RideView | null {
  const a = rideAct();
  if (!a) {
    R.v8out = null;
    return null;
  }
  const v = R.rv;
  const rp = rideProg(a);
  v.from = a.data.from ?? 'station';
  v.to = a.data.to ?? 'market';
  v.progress = rp.p;
  v.stopped = rp.stop;
  v.town = a.town ?? 'market';
  v.region = a.data.region ?? regionOf(a.town);
  v.stop = rp.kind;
  v.crossing = R.xingOwn ? (R.xing ?? null) : null;
  v.d = RD.d;
  step(rideView, v, a, rp);
  step(rideYokaiView, v, a, rp);
  return v;
}

export function walkView(scene: View['scene']): WalkView | null {
  const walk = state.act?.walk;
  if (!walk || (scene !== 'town' && scene !== 'ride')) return null;
  const v = R.walkv;
  v.spot = walk.spot;
  v.passenger = walk.pid;
  v.photo = R.photoT > 0;
  return v;
}

export function townView(scene: View['scene']): TownView | null {
  const { act } = state;
  const id = streetTown();
  const town = own(TOWNS, id);
  const leaving = !!R.exit && R.scene === 'town' && !!town;
  if (!act || !id || (act.id !== 'town' && !leaving)) return null;
  const v = R.wv;
  const h = hour();
  const inStreet = scene === 'town';
  v.id = id;
  v.stalls = town?.stalls ?? null;
  v.crowd = clamp(0.3 + (h > 9 && h < 16 ? 0.4 : 0) + Math.min(0.3, (state.townRep[id] ?? 0) / 30), 0, 1);
  v.trainEv = R.tr22 ?? 0;
  v.away = trainAway();
  v.drives = drives();
  v.landmark = act.walk?.spot === 'landmark';
  v.big = !!town?.big;
  v.region = town?.region ?? 'local';
  v.district = inStreet ? ask('district', () => QM.Render?.districtAt(R.robot.x)) : null;
  v.walkers = (inStreet && step(walkersView)) || EMPTY;
  v.board = (state.tut.done && step(boardView12, id)) || null;
  v.stall = (inStreet && step(stallView, act)) || null;
  v.caller = inStreet ? callerView() : null;
  return v;
}
