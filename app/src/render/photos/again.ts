// An album photo whose picture is not kept is drawn again: its town or ride is composed aside, between two frames, and all that the running
// scene goes by is put back afterwards.
import type { PageCanvas } from '../../art/canvas';
import { R } from '../../art/pixels';
import type { Surface } from '../../art/surface';
import { curTier, setCurTier } from '../../art/trains';
import type { PhotoView, View } from '../../core/records/view';
import { own } from '../../data/lookup';
import { air } from '../fx/air';
import { rememberSky } from '../layers/before-sky';
import { ensureEnv, underOwnLight } from '../light/env';
import { sunState } from '../light/sun';
import { shared } from '../page/shared';
import { paint } from '../paint';
import { frameRide } from '../ride/frame';
import { farBeside, hillsBeside, lineBeside, nearBeside } from '../ride/land/beside';
import { LG } from '../ride/land/geometry';
import { kindAt } from '../ride/land/segments';
import { rideEvents } from '../ride/tunnels/in-view';
import { skyBeside } from '../sky/tall';
import { B, besideScene, buf, H, onSpareBuffers, TALL_W, W } from '../surface';
import { STROLL, STROLL_SECONDS } from '../town/pieces/movers';
import { frameTown } from '../town/tall/frame';
import { HIS_WAY } from '../town/tall/robot';
import { forgetRobot, frame, GLINT15, RARE, RIDE, RN21, refill, robotDraw, SUN, TRW, TV, V8 } from '../traces';
import { rainBehind } from '../weather/overlay';
import { WXS, wxBegin, wxEnd } from '../weather/state';
import { frameNature, inTheOpen } from './nature';
import { LAND_ROWS, polaroid, TO_FEET } from './tall';

/** Shares of his stroll at which he stands by the landmark or in the middle of the street. */
const AT_LANDMARK = 0.45;
const IN_STREET = 0.95;

/** What painters leave behind for the next frame and for the game. */
const TRACES: readonly object[] = [frame, robotDraw, RN21, SUN, RIDE, TRW, TV, V8, RARE, GLINT15, STROLL, HIS_WAY, WXS];

/** Lets `draw` leave whatever traces it will, and takes them back. */
function withoutTraces<T>(draw: () => T): T {
  const kept = TRACES.map((record) => ({ ...record }));
  const tier = curTier;
  const page = { walkY: shared.walkY, lastWear: shared.lastWear };
  const effects = { lod: air.lod, mute: air.mute };
  try {
    return draw();
  } finally {
    TRACES.forEach((record, i) => void refill(record, kept[i]));
    setCurTier(tier);
    Object.assign(shared, page);
    Object.assign(air, effects);
  }
}

/** What one sees of each region from the train: kinds of hills, and of fields before them. */
const VIEWS: Readonly<Record<string, readonly [hills: readonly string[], fields: string]>> = {
  local: [['terraces'], 'rice'],
  hokuriku: [['hills', 'forest_hills'], 'coast'],
  kanto: [['plain_town'], 'rice'],
  shonan: [['sea'], 'coast'],
  fuji: [['hills', 'lake'], 'rice'],
  kansai: [['tea'], 'rice'],
  chugoku: [['sea'], 'coast'],
};

/** The train stands in open country where the region shows what it is known for. */
export function standingPlace(hour: number, region: string): number {
  const [hills, fields] = own(VIEWS, region) ?? VIEWS.local;
  const from = 1000 + (Math.round(hour * 97) % 900);
  const fits = (d: number) =>
    [0, W].every((x) => {
      const [far, near] = [kindAt('mid', region, d, x), kindAt('near', region, d, x)];
      return hills.includes(far) && near === fields;
    });
  const open = (d: number) => {
    const { tn, br } = rideEvents(d);
    return !tn && !br;
  };
  for (let d = from; d < from + FARTHEST; d += 60) if (fits(d) && open(d)) return d;
  return from;
}
/** By then each region has shown all that it has. */
const FARTHEST = 120_000;

function asPhotographed(view: PhotoView): View {
  const { walk } = view;
  const still = { lowFx: true, dim: 0, highlight: null, wx: { flash: 0 }, animals: [], found: [], home: [] };
  const there = walk && { walk: { spot: walk.spot, passenger: walk.passenger ?? null, photo: true } };
  return { ...view, ...still, ...there } as unknown as View;
}

/** The weather of a frame comes by and by; a photo's has been there all along. */
const SETTLED = 1000;

/** Columns on both sides of the scene that a landscape shows. */
const BESIDE = 45;

/** The land of the ride that was just drawn goes on to both sides. */
export function withLandBeside(view: View, t: number): Surface {
  const scene = buf;
  return besideScene(TALL_W + 2 * BESIDE, BESIDE, () => {
    skyBeside(buf, view, t, -BESIDE);
    rememberSky(LG.hor + 1);
    paint(farBeside, t, BESIDE);
    paint(hillsBeside, t, BESIDE);
    paint(nearBeside, t, BESIDE);
    paint(rainBehind, t);
    paint(lineBeside, BESIDE);
    B.drawImage(scene, BESIDE, 0);
    return buf;
  });
}

function compose(view: View): PageCanvas {
  const { scene, walk, hour, t = 0 } = view;
  frame.stateless = 1;
  Object.assign(frame, { view, scene, mood: view.mood || 0, low: true, shake: [0, 0] });
  Object.assign(air, { lod: 0.3, mute: true });
  shared.walkY = 0;
  forgetRobot();
  wxBegin(view, SETTLED);
  ensureEnv(view);
  sunState(view);
  STROLL.clock = STROLL_SECONDS * (walk?.spot === 'landmark' ? AT_LANDMARK : IN_STREET);
  RIDE.v = 0;
  if (scene === 'ride') RIDE.d = standingPlace(hour, view.ride?.region ?? 'local');
  B.setTransform(1, 0, 0, 1, 0, 0);
  R(B, 0, 0, W, H, '#0a0814');
  if (scene === 'ride') frameRide(view, t, 0);
  else if (inTheOpen(view)) frameNature(view, t);
  else frameTown(view, t, 0);
  const feet = shared.walkY || (robotDraw.y ?? 0) + TO_FEET;
  return scene === 'ride' ? polaroid(withLandBeside(view, t), feet, LAND_ROWS) : polaroid(buf, feet);
}

/** Null for a photo that can't be drawn. */
export function photoOf(view?: PhotoView | null): PageCanvas | null {
  if (view?.scene !== 'town' && view?.scene !== 'ride') return null;
  const photographed = asPhotographed(view);
  try {
    return withoutTraces(() => underOwnLight(() => onSpareBuffers(() => compose(photographed))));
  } catch (error) {
    console.warn('[photoOf]', error);
    return null;
  } finally {
    wxEnd(photographed);
  }
}
