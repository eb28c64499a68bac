// Beside a town's scene lies its street, and beside a city's landmark that is seen from near the land about it.
import { clamp } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { fadeBeside } from '../../layers/turning';
import { fog } from '../../light/damp';
import { underLamps } from '../../light/hour-light';
import { clearWx, flushWx } from '../../light/moving-layer';
import { drawSea } from '../../light/water';
import { paint } from '../../paint';
import { onFrame } from '../../shared/trains/light';
import { standingLights } from '../../shared/trains/own-lights';
import { B, sceneFrom, TALL_H, TALL_W, W } from '../../surface';
import { drawCanal } from '../../town/pieces';
import { CITY_IDS } from '../../town/tall/cities/builders';
import { cityKit, seenFromNear } from '../../town/tall/kit';
import type { NearEdge } from '../../town/tall/near-edge';
import { TOWN_RAIL, waitingTrain } from '../../town/tall/old-towns/frame';
import { isOld } from '../../town/tall/old-towns/kit';
import { edgeGlow } from '../../town/wide/lights';
import { townLit } from '../../town/wide/town';
import { WXS } from '../../weather/state';
import { type Land, underSky } from './land-beside';
import { streetAhead, streetBeside } from './street';

/** The harbour's bay goes on as far as one sees: islands and ships of the scene aren't drawn out. */
const HARBOUR = 'harbor';
/** Behind its houses, and before its quay. */
const BAY = [
  [110, 150],
  [246, TALL_H],
] as const;

export const atLandmark = (view: View): boolean =>
  view.scene === 'town' && !!view.town && CITY_IDS.includes(view.town.id) && seenFromNear(view);

export const hidesSky = (view: View): boolean => atLandmark(view) && cityKit(view.town!.id, view.season, true).roofed;

/** The lamplight at the scene's edges goes on beside it: no car of a train changes its colour there. */
function lampsBeside(columns: Float32Array | null): Float32Array | null {
  if (columns?.length !== TALL_W) return columns;
  return Float32Array.from({ length: W }, (_, x) => columns[clamp(x - sceneFrom, 0, TALL_W - 1)]);
}

/** The train that waits behind an old town is longer than the scene. */
function trainBehind(view: View, t: number): void {
  clearWx();
  const x = waitingTrain(view, t, sceneFrom) + sceneFrom;
  const { columns } = underLamps;
  underLamps.columns = lampsBeside(columns);
  flushWx();
  underLamps.columns = columns;
  paint(standingLights, onFrame, view.trainState, x, TOWN_RAIL, t);
}

/** Lamps at the ends of a village's scene shine out of it, far in fog. */
function lampsShineOut({ flights, vend }: NearEdge, t: number): void {
  if (!flights.length || townLit() <= 0) return;
  const lamps = flights.map(([x, ...rest]): (typeof flights)[number] => [x + sceneFrom, ...rest]);
  const machines = vend.map(([x, y]): (typeof vend)[number] => [x + sceneFrom, y]);
  edgeGlow({ flights: lamps, vend: machines }, null, t, townLit());
}

const houses = { of: null as Surface | null, x: 0, picture: new Surface(1, 1) };

/** An old town's houses as far as the window shows them; another surface only when they change, as both are needed while they fade. */
function housesBeforeTrain(of: Surface, x: number): Surface {
  if (houses.of !== of || houses.x !== x || houses.picture.width !== W) {
    Object.assign(houses, { of, x, picture: new Surface(W, TALL_H) });
    houses.picture.getContext().drawImage(of, x, 0);
  }
  return houses.picture;
}

function paintTown(near: boolean, view: View, t: number, width: number, before: number): Surface {
  const { season = 'autumn', town } = view;
  const { id } = town!;
  const wish = { id, season, before, after: width - before - TALL_W };
  const lit = paint(streetBeside, { ...wish, near });
  // He may walk to the landmark next, and back.
  if (CITY_IDS.includes(id)) streetAhead({ ...wish, near: !near });
  const scene = isOld(id) ? null : cityKit(id, season, near);
  return underSky(view, t, width, before, () => {
    for (const rows of id === HARBOUR ? BAY : scene?.sea ? [scene.sea] : []) paint(drawSea, B, ...rows, t);
    // A street's own canal is painted with it.
    if (near && scene?.canal) paint(drawCanal, B, scene.canal, t);
    if (!lit) return;
    const { range, back, front } = lit;
    const lay = (plane: Surface) => B.drawImage(plane, before - lit.before, 0);
    if (range) lay(range);
    // An old town's houses stand before the nearest hills, and its train between them.
    if (!isOld(id)) lay(back);
    if (WXS.fogK > 0) paint(fog, t, 0.9);
    if (isOld(id)) {
      lay(back);
      fadeBeside(t);
      paint(trainBehind, view, t);
      const row = housesBeforeTrain(front, before - lit.before);
      B.drawImage(row, 0, 0);
      fadeBeside(t, row);
    } else {
      lay(front);
      fadeBeside(t);
      if (scene) lampsShineOut(scene.edge, t);
    }
  });
}

let lastAway = 0;
/** The train behind the street is moving: what of it lies beside the scene goes along. */
function pace({ town }: View): number | null {
  const away = town?.away ?? 0;
  const rolls = away !== lastAway;
  lastAway = away;
  return rolls ? 0 : null;
}

export const street: Land = { paint: (...at) => paintTown(false, ...at), pace };
export const landmark: Land = { paint: (...at) => paintTown(true, ...at) };
