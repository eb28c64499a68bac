// One frame of a ride as all its painters read it: where rails, horizon and train are, how far the land has gone by, and what of the line
// is in view. Columns are those of the way out, where the train faces right and the land moves left; of a train that faces left the picture
// is turned as a whole.
import { clamp, round } from '../../art/kit';
import * as land from '../../art/land';
import type { TrainState, View } from '../../core/records/view';
import { columnsBeside } from '../page/box';
import { ownLayout } from '../shared/trains/layout';
import { facesLeft } from '../shared/trains/whose';
import { W } from '../surface';
import { frame, RIDE } from '../traces';
import { outOfCab } from './cab-door';
import { XING } from './crossings/state';
import { landOfTrip } from './land/chunks';
import { horizonRow, railRow } from './land/geometry';
import { waterBetween } from './land/segments';
import { EVP, STATION_W, trackEvents } from './line/events';
import { lookAhead, moveOn, noteEdge, WINDOW } from './motion';
import { type Cause, causeOf } from './stops/cause';
import { haltAt } from './stops/halt';
import { BRANCH_LIES } from './stops/on-the-track';
import type { Span, TunnelPicture, TunnelSpec } from './structures';
import { occupied, rideEvents } from './tunnels/in-view';
import { TUN_M } from './tunnels/kinds';
import { expectTunnel, tunH, tunnelMtn } from './tunnels/mountain';
import { TUN16, tunBridgeCut, tunCtx } from './tunnels/specs';

interface TunnelInView {
  bore: Span;
  spec: TunnelSpec;
  picture: TunnelPicture;
  /** The picture's corner. */
  x: number;
  y: number;
}

export interface RideScene {
  view: View;
  t: number;
  dt: number;
  tall: boolean;
  /** The train runs to the left: the picture is turned. */
  home: boolean;
  region: string;
  season: string;
  rail: number;
  horizon: number;
  /** The land offset: what stands at L on the line is drawn at L − d. */
  d: number;
  /** Beside the full window's scene the picture begins so many columns before it: there all lies as many farther on. */
  before: number;
  train: Partial<TrainState>;
  x0: number;
  len: number;
  /** The locomotive's place in the train, its window's column, and the column before its front. */
  loco: number;
  window: number;
  nose: number;
  moving: boolean;
  /** How far the robot is out of his cab, 0 to 1, and whether he then strolls along his train. */
  out: number;
  strolls: boolean;
  stop: string | null;
  stopT: number;
  cause: Cause | null;
  bridge: Span | null;
  /** Where the bridge, and the cliff's tunnel, begin on the line. */
  bridgeAt: number;
  cliffAt: number;
  /** The tunnel that the train is in or heads for. */
  tunnel: TunnelInView | null;
  /** Another one in view. */
  tunnel2: TunnelInView | null;
  /** The mountains of both. */
  mountains: (Span | null)[];
  /** Where the line runs on a cliff above the sea. */
  cliff: Span | null;
  /** How deep the locomotive is in a bore, 0 to 1. */
  inside: number;
  crossing: number | null;
  /** The crossing's number along the line. */
  crossingIndex: number;
  station: number | null;
}

const scene = { before: 0, mountains: [] as (Span | null)[] } as RideScene;

const BY_DESTINATION: Readonly<Record<string, string | undefined>> = { harbor: 'shonan', onsen: 'fuji' };

/** The land that a ride goes through. */
export function rideRegionAny(view: View): string {
  const { ride } = view;
  if (ride?.region && Object.hasOwn(land.regions, ride.region)) return ride.region;
  return BY_DESTINATION[townOf(view)] ?? 'local';
}

/** The town at the far end of the ride. */
export const townOf = ({ ride }: View): string => (ride?.to === 'station' ? ride.from : ride?.to) ?? '';

export const tripKey = (view: View): string => `${view.ride?.from}>${view.ride?.to}|${rideRegionAny(view)}`;

function placeTrain(s: RideScene): void {
  // But for the view something stands on the line wherever the train stops, or he himself, at work on the engine.
  const ahead = s.tall ? lookAhead(s.stop !== null && s.stop !== 'view', s.t) : 0;
  const { list, len } = ownLayout(s.train);
  s.len = len;
  s.loco = list[list.length - 1].x;
  s.x0 = s.tall ? round(160 - len) - ahead : round(W / 2 - len / 2);
  s.window = s.x0 + s.loco + 10;
  s.nose = s.x0 + len;
  // The window passes the same point of the line in both layouts: the game's sounds go by it.
  s.d = RIDE.d + (s.tall ? ahead : WINDOW - s.window);
}

function tunnelAt({ season, rail, home }: RideScene, bore: Span | null, spec: TunnelSpec | null): TunnelInView | null {
  if (!bore || !spec) return null;
  const picture = tunnelMtn(season, spec, tunH(rail, spec.type), home);
  return { bore, spec, picture, x: bore[0] - picture.M, y: rail - picture.back.height + 1 };
}

/** Tunnels that still lie beyond the screen's edge are painted until they come. */
function expectTunnels({ season, rail, home, d }: RideScene): void {
  for (const spec of TUN16.seen) {
    if (spec.t0 - d > W) expectTunnel(season, spec, tunH(rail, spec.type), home);
  }
}

const wider = (span: Span, by: number): Span => [span[0] - by, span[1] + by];

function findTunnels(s: RideScene): void {
  const anchors = s.view.ride?.anch;
  const still = frame.stateless > 0;
  if (!still) tunCtx(s.view, s.region, s.d, s.len);
  const events = rideEvents(s.d, anchors, s.d + s.window);
  s.bridge = events.br;
  s.bridgeAt = events.b0;
  if (events.ts && !still && typeof anchors?.br === 'number') {
    tunBridgeCut(events.ts, anchors.br, s.d, W);
    if (events.tn) events.tn = [events.tn[0], events.tn[0] + events.ts.len];
  }
  if (!still) expectTunnels(s);
  s.tunnel = tunnelAt(s, events.tn, events.ts);
  s.tunnel2 = tunnelAt(s, events.tn2, events.ts2);
  s.mountains[0] = s.tunnel && wider(s.tunnel.bore, TUN_M);
  s.mountains[1] = s.tunnel2 && wider(s.tunnel2.bore, TUN_M);
  const coast = [s.tunnel, s.tunnel2].find((tunnel) => tunnel?.spec.type === 'coastal_rock');
  s.cliffAt = coast?.spec.t0 ?? 0;
  s.cliff = coast ? wider(coast.bore, TUN_M - 8) : null;
  const bore = s.tunnel && s.tunnel.spec.type !== 'snowshed' ? s.tunnel.bore : null;
  s.inside = bore ? clamp(Math.min(s.window - bore[0], bore[1] - s.window) / 40, 0, 1) : 0;
}

/** Beside a crossing's road the land passes at a speed of its own: whatever comes there while the crossing is in view must be dry. */
function besideWater({ region, d, tall }: RideScene, x: number): boolean {
  const at = d + x;
  const beside = columnsBeside();
  const passes = (speed: number) =>
    [W + beside, -beside].map((column) => speed * at + (1 - speed) * column).sort((a, b) => a - b);
  const [near, under] = [passes(0.4), passes(1.25)];
  return (
    waterBetween('near', region, near[0] - 40, near[1] + 40) ||
    // The full window's road ends before that land.
    (!tall && waterBetween('under', region, under[0] - 40, under[1] + 40))
  );
}

/** What comes again and again gives way to what the game has put on the line. */
function findTrackside(s: RideScene): void {
  const { xing, st } = trackEvents(s.d, columnsBeside());
  const anchors = s.view.ride?.anch;
  const halt = s.cause?.kind === 'halt' ? haltAt(s.cause.front, s.len) : null;
  const blocked = (x0: number, x1: number) =>
    (!!anchors && occupied(x0, x1, s.d, anchors)) || (!!halt && x0 < halt[1] && x1 > halt[0]);
  const free = xing !== null && !blocked(xing - 40, xing + 40) && !besideWater(s, xing);
  s.crossing = free ? xing : null;
  s.crossingIndex = s.crossing === null ? 0 : Math.floor((s.d + s.crossing) / EVP);
  s.station = st !== null && !blocked(st, st + STATION_W) ? st : null;
}

/** The column from which on the game may put something on the line: nothing that is seen or rings already has to give way to it. */
function taken({ crossing, station }: RideScene): number {
  const announced = crossing !== null && (crossing < W + 60 || XING.state !== null);
  return Math.max(W + columnsBeside(), announced ? crossing + 100 : 0, station === null ? 0 : station + STATION_W + 60);
}

/** The ride as it was painted last. */
export const shownRide = (): Readonly<RideScene> => scene;

/** Moves the ride on and finds everything out that its painters need. The record is the next call's too. */
export function nextScene(view: View, t: number, dt: number, tall: boolean): RideScene {
  const { ride, walk } = view;
  const s = scene;
  Object.assign(s, { view, t, dt, tall, home: facesLeft(view), season: view.season || 'autumn' });
  s.train = view.trainState;
  s.moving = s.train.moving !== false;
  moveOn(s.train, dt);
  s.rail = railRow(tall);
  s.horizon = horizonRow(tall, s.rail);
  s.stop = s.moving ? null : (ride?.stop ?? null);
  placeTrain(s);
  s.cause = causeOf(ride, s.nose, t, s.len);
  s.region = rideRegionAny(view);
  const walks = walk?.spot === 'nature';
  // Bad weather he waits out in his cab.
  const getsOff = (!!view.robot || walks) && !s.moving && RIDE.v < 4 && s.stop !== 'weather';
  s.out = frame.stateless ? Number(getsOff) : outOfCab(getsOff, !!ride?.goesOn, t);
  s.strolls = walks && s.out > 0;
  // A branch lies on the rails until he has got off.
  if (s.stop === 'branch' && s.cause && s.out < 1 && !ride?.goesOn) s.cause.t = Math.min(s.cause.t, BRANCH_LIES);
  s.stopT = ride?.stopT ?? 0;
  if (!frame.stateless) landOfTrip(tripKey(view), ride?.scenery ?? null, townOf(view));
  findTunnels(s);
  findTrackside(s);
  RIDE.wd = s.d;
  if (!tall) RIDE.rw = s.rail;
  if (!frame.stateless) noteEdge(s.window, taken(s));
  return s;
}
