// One frame of the market, the harbour or the hot springs in the full window: the train waits behind the street on its viaduct.
import { townsfolk } from '../../../../art/market';
import { rnd } from '../../../../core/chance';
import type { TrainState, View } from '../../../../core/records/view';
import { drawParticles } from '../../../frame-steps';
import { puff } from '../../../fx/pool';
import { layersStand } from '../../../layers/before-sky';
import { fadeLand, fadeLayer } from '../../../layers/turning';
import { fog } from '../../../light/damp';
import { env } from '../../../light/env';
import { robotLamps } from '../../../light/lamps';
import { clearWx, flushWx } from '../../../light/moving-layer';
import { godRays } from '../../../light/shafts';
import { showLayer } from '../../../light/still-layers';
import { drawSea } from '../../../light/water';
import { lightInTheStreet } from '../../../night/light/work';
import { paint } from '../../../paint';
import { midSteam } from '../../../ride/strips/onsen';
import { ownLayout } from '../../../shared/trains/layout';
import { throughContext } from '../../../shared/trains/light';
import { drawOwnTrain } from '../../../shared/trains/own';
import { standingLights, standingLit, trainSmoke } from '../../../shared/trains/own-lights';
import { skyBirds } from '../../../sky/stars';
import { drawSkyAll } from '../../../sky/tall';
import { B, Wx } from '../../../surface';
import { V8 } from '../../../traces';
import { rainBehind } from '../../../weather/overlay';
import { WXS } from '../../../weather/state';
import { wetness } from '../../../weather/wet';
import { mirrorInStreet } from '../../details/wet-fronts';
import { ownStallLight } from '../../own-stall/stall';
import { TOWN } from '../../pieces';
import { townLit } from '../../wide/town';
import { showBoard } from '../board';
import { TFEET } from '../kit';
import { showEdge } from '../near-edge';
import { PAVING } from '../near-ground';
import { crowdSize, drawWalker } from '../passers-by';
import { showStalls } from '../stalls';
import { drawNearest, drawStreet, fillStreet, robotIsNearest } from '../street';
import { lightTown } from '../street-light';
import { gulls, harborBoats } from './harbor';
import { LANDS, type OldTown, type OldTownKit, townKit } from './kit';
import { townLights } from './lights';

/** The rails of the waiting train. */
export const TOWN_RAIL = 150;
/** The narrowest window shows the scene up to column 174, and his number hangs out a little. */
const TRAIN_END = 172;
/** Where people walk, the robot stands, and where he goes on a walk. The harbour's quay ends before the water: his stall and its customer,
 * who stand nearer than he, need their rows of it. */
const STREET = { band: [246, 278], feet: TFEET, walk: 258 } as const;
const QUAY = { band: [241, 246], feet: 241, walk: 245 } as const;
/** Draws the waiting train with the scene's first column at `from`; answers its left end in the scene. */
export function waitingTrain(view: View, t: number, from = 0): number {
  const { robot, trainState: state } = view;
  const { away = 0, drives = false } = view.town ?? {};
  const x = Math.round(TRAIN_END - ownLayout(state).len - away);
  const [lit, snowed] = [standingLit(), view.season === 'winter'];
  const how = { wf: 0, lit, snowed, robot: !robot || drives, mood: robot?.mood ?? view.mood, t, view };
  paint(drawOwnTrain, Wx, state, x + from, TOWN_RAIL, how);
  return x;
}

function train(state: TrainState, view: View, t: number, dt: number): number {
  const x = waitingTrain(view, t);
  paint(trainSmoke, state, x, TOWN_RAIL, dt, false, 4);
  return x;
}

function people(view: View, id: OldTown, { edge }: OldTownKit, t: number, dt: number): void {
  const quay = id === 'harbor';
  const n = crowdSize(view.town?.crowd, 0.4, quay ? 8 : 12, 0);
  const rest = { stalls: true, deer: 0, looksBack: true };
  fillStreet(view, { id, ...(quay ? QUAY : STREET), quay, edge: edge.c, people: n, ...rest }, t, dt);
}

function steam({ steam: vents }: OldTownKit, dt: number): void {
  if (!vents.length) return;
  TOWN.steam -= dt;
  if (TOWN.steam > 0) return;
  TOWN.steam = 0.3;
  for (const [x, y] of vents) puff(x + 6 * rnd() - 3, y, 4 * rnd() - 2, -7 - 5 * rnd(), '#f4f4f8', 2.4, 2, 0.4);
}

function background(view: View, id: OldTown, kit: OldTownKit, t: number): void {
  drawSkyAll(B, view, t);
  if (view.weather !== 'rain' && env.dark < 0.6) paint(skyBirds, B, t, env);
  if (id === 'harbor') {
    paint(drawSea, B, 110, 150, t);
    paint(drawSea, B, 246, 320, t);
  }
  showLayer(kit.far, 0.36);
  if (WXS.fogK > 0) paint(fog, t, 0.9);
  showLayer(kit.mid, 0.14);
}

/** The night's guests stand nearer than this, in the harbour on its quay. */
const ground = { x0: 0, base: TFEET };
const QUAY_BASE = 237;

export function frameOldTown(view: View, id: OldTown, t: number, dt: number): void {
  const season = view.season;
  const harbour = id === 'harbor';
  const kit = townKit(id, season);
  ground.base = harbour ? QUAY_BASE : TFEET;
  V8.town = ground;
  clearWx();
  if (kit.lit) lightTown(kit.lit, id, view.town?.stalls?.length ?? 0);
  background(view, id, kit, t);
  fadeLand(t);
  if (id === 'onsen') paint(midSteam, LANDS.onsen.midX, LANDS.onsen.midY, dt);
  const { trainState } = view;
  const trainX = trainState ? train(trainState, view, t, dt) : TRAIN_END;
  const length = trainState ? ownLayout(trainState).len : 0;
  layersStand([kit.far, kit.mid, kit.town], [trainX, TOWN_RAIL - 44, length]);
  flushWx();
  if (trainState) {
    throughContext(B, (light) => paint(standingLights, light, trainState, trainX, TOWN_RAIL, t));
  }
  showLayer(kit.town);
  townLights(kit, t, harbour);
  if (view.weather === 'rain' && season !== 'winter' && !harbour) paint(mirrorInStreet, kit.town.c, PAVING, wetness());
  fadeLayer(t, 'houses', kit.town.c);
  paint(rainBehind, t);
  if (harbour) harborBoats(Wx, t);
  showStalls(id, view.town?.stalls ?? null, t);
  people(view, id, kit, t, dt);
  const rain = view.weather === 'rain';
  drawStreet(Wx, t, (who) =>
    drawWalker(Wx, who, 'mkt', t, rain, (w) => townsfolk(w.v, Math.floor(0.45 * w.sp * t + w.i) % 4)),
  );
  steam(kit, dt);
  if (harbour) gulls(Wx, t);
  drawParticles(Wx, 0);
  flushWx();
  paint(lightInTheStreet, view);
  if ((view.robot || view.walk) && !robotIsNearest()) paint(robotLamps, B, view.robot);
  paint(ownStallLight);
  showEdge(kit.edge, t, townLit());
  paint(showBoard, harbour ? null : view.town, t, dt);
  paint(drawNearest, view, t);
  paint(godRays, B, t, 1, `town_${id}`);
}
