// Beside a ride in a wide window its own land goes on, beside a town its street, and beside the fields of home their terraces.
// Looked at four times a second, as all surroundings are.
import { clamp } from '../../../art/kit';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import type { TownView, View } from '../../../core/records/view';
import { emptyCarriage } from '../../interior/tall/scene';
import { rememberSky } from '../../layers/before-sky';
import { fadeBeside } from '../../layers/turning';
import { fog } from '../../light/damp';
import { env } from '../../light/env';
import { underLamps } from '../../light/hour-light';
import { clearWx, flushWx } from '../../light/moving-layer';
import { tintedCopy } from '../../light/still-layers';
import { drawSea } from '../../light/water';
import { paint } from '../../paint';
import { farBeside, hillsBeside, lineBeside, nearBeside } from '../../ride/land/beside';
import { LG } from '../../ride/land/geometry';
import { shownRide } from '../../ride/scene';
import { onFrame } from '../../shared/trains/light';
import { standingLights } from '../../shared/trains/own-lights';
import { ridgesBeside } from '../../sky/mountains';
import { B, besideScene, buf, onSpareBuffers, sceneFrom, TALL_H, TALL_W, W } from '../../surface';
import { hasCountry } from '../../town/tall/cities/country';
import { cityKit, seenFromNear } from '../../town/tall/kit';
import { TOWN_RAIL, waitingTrain } from '../../town/tall/old-towns/frame';
import { edgeGlow } from '../../town/wide/lights';
import { townLit } from '../../town/wide/town';
import { RIDE, VR } from '../../traces';
import { WXS } from '../../weather/state';
import { bareFields } from '../fields/layer';
import { finish, fogBeforeHills, underSky } from './land-beside';
import { isOld, streetAhead, streetBeside } from './street';

const { ceil, min } = Math;

/** A ride is shown, or a night run's battle on it. */
export const onRide = ({ scene, night, ride }: View): boolean =>
  scene === 'ride' || (scene === 'night' && night?.place === 'train' && !!ride);

/** The harbour's bay goes on as far as one sees: islands and ships of the scene aren't drawn out. */
const HARBOUR = 'harbor';
/** Behind its houses, and before its quay. */
const BAY = [
  [110, 150],
  [246, TALL_H],
] as const;
type Water = readonly (readonly [top: number, bottom: number])[];

/** Rows of open water in a town's picture. */
function seasOf(view: View, id: string): Water {
  if (id === HARBOUR) return BAY;
  const sea = hasCountry(id) && cityKit(id, view.season, seenFromNear(view)).sea;
  return sea ? [sea] : [];
}

/** The sky beside a ride as it was looked at last, and what lies far on it; only what is near passes between two looks. */
const far = { sky: new Surface(1, 1), land: new Surface(1, 1) };

/** On both sides of the scene; what the scene hides is left out. */
function onBothSides(top: number, draw: () => void): void {
  const after = sceneFrom + TALL_W;
  for (const [x, w] of [
    [0, sceneFrom],
    [after, W - after],
  ]) {
    Object.assign(VR, { on: true, x, y: top, w, h: TALL_H - top });
    draw();
  }
  VR.on = false;
}

function layFar(t: number): void {
  if (far.sky.width !== W) Object.assign(far, { sky: new Surface(W, TALL_H), land: new Surface(W, TALL_H) });
  far.sky.px.set(buf.px);
  // Far lakes mirror it, too.
  rememberSky(LG.hor + 1);
  onBothSides(0, () => paint(farBeside, t, sceneFrom));
  fadeBeside(t);
  onBothSides(0, () => paint(hillsBeside, t, sceneFrom));
  far.land.px.set(buf.px);
}

/** The first row that goes by: the fields', or higher up a tunnel's hill's. */
export let passesFrom = 0;
/** The same without what the last picture showed: where a hill was, the land is painted once more. */
let lastFrom = TALL_H;

function findPassing(): void {
  const { tunnel, tunnel2 } = shownRide();
  const top = min(LG.nearY, tunnel?.y ?? LG.nearY, tunnel2?.y ?? LG.nearY);
  passesFrom = min(top, lastFrom);
  lastFrom = top;
}

/** It is shown for two of the scene's frames, and lies between them. */
const HALF_FRAME = 1 / 60;

function layNear(t: number): void {
  const ahead = RIDE.v * HALF_FRAME;
  const { px } = buf;
  // Lakes and paddies mirror the sky alone.
  px.set(far.sky.px.subarray(0, (LG.hor + 1) * W));
  rememberSky(LG.hor + 1);
  px.set(far.land.px.subarray(LG.nearY * W), LG.nearY * W);
  onBothSides(LG.nearY, () => paint(nearBeside, t, sceneFrom, ahead));
  findPassing();
  px.set(far.land.px.subarray(0, LG.nearY * W));
  paint(lineBeside, t, sceneFrom, ahead);
}

/** Between two looks: the land has gone on. */
export const rollOutskirts = (view: View, t: number, width: number, before: number): Surface =>
  besideScene(width, before, () => {
    layNear(t);
    return finish(view, passesFrom);
  });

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
function lampsShineOut(id: string, season: SeasonId, t: number): void {
  const { flights, vend } = cityKit(id, season, false).edge;
  if (!flights.length || townLit() <= 0) return;
  const lamps = flights.map(([x, ...rest]): (typeof flights)[number] => [x + sceneFrom, ...rest]);
  const machines = vend.map(([x, y]): (typeof vend)[number] => [x + sceneFrom, y]);
  edgeGlow({ flights: lamps, vend: machines }, null, t, townLit());
}

/** First columns of pieces as wide as the scene, on both sides of it. */
function pieces(width: number, before: number): number[] {
  const all: number[] = [];
  for (let x = before - TALL_W * ceil(before / TALL_W); x < width; x += TALL_W) if (x !== before) all.push(x);
  return all;
}

/** The next carriage is like this one, and wall, seats and floor meet; behind its windows the land goes on. */
export const carriageBeside = (view: View, t: number, width: number, before: number): Surface =>
  besideScene(width, before, () => {
    for (const x of pieces(width, before)) {
      const carriage = onSpareBuffers(() => {
        paint(emptyCarriage, view, t, x - before);
        return buf;
      });
      B.drawImage(carriage, x, 0);
    }
    return finish(view);
  });

/** Columns from one row of young rice to the next. */
const RICE = 4;

/** Beside the fields of home their terraces and hills go on, and nothing stands there. */
function fieldsBeside(view: View, t: number, width: number, before: number): Surface {
  const { season = 'autumn' } = view;
  const land = tintedCopy(bareFields(season));
  return underSky(view, t, width, before, () => {
    for (const x of pieces(width, before)) {
      ridges.getContext().clearRect(0, 0, TALL_W, TALL_H);
      ridgesBeside(ridges.getContext(), env, season, x - before, true);
      B.drawImage(ridges, x, 0);
    }
    fogBeforeHills(view, t);
    for (const x of pieces(width, before)) {
      // Each second piece is turned, so that banks and water meet, around its first column: there the rows of rice keep their distance.
      if (((x - before) / TALL_W) % 2 === 0) {
        B.drawImage(land, x, 0);
        continue;
      }
      B.drawImage(land, TALL_W - RICE, 0, 1, TALL_H, x, 0, 1, TALL_H);
      B.save();
      B.translate(x + TALL_W + 1, 0);
      B.scale(-1, 1);
      B.drawImage(land, 1, 0, TALL_W - 1, TALL_H, 1, 0, TALL_W - 1, TALL_H);
      B.restore();
    }
    if (WXS.fogK > 0) paint(fog, t, 0.3);
    fadeBeside(t);
  });
}
const ridges = new Surface(TALL_W, TALL_H);

const houses = { of: null as Surface | null, x: 0, picture: new Surface(1, 1) };

/** An old town's houses as far as the window shows them; another surface only when they change, as both are needed while they fade. */
function housesBeforeTrain(of: Surface, x: number): Surface {
  if (houses.of !== of || houses.x !== x || houses.picture.width !== W) {
    Object.assign(houses, { of, x, picture: new Surface(W, TALL_H) });
    houses.picture.getContext().drawImage(of, x, 0);
  }
  return houses.picture;
}

function townBeside(view: View, { id }: TownView, t: number, width: number, before: number): Surface {
  const { season = 'autumn' } = view;
  const street = paint(streetBeside, { id, season, before, after: width - before - TALL_W });
  return underSky(view, t, width, before, () => {
    for (const rows of seasOf(view, id)) paint(drawSea, B, ...rows, t);
    if (!street) return;
    const { range, back, front } = street;
    const lay = (plane: Surface) => B.drawImage(plane, before - street.before, 0);
    if (range) lay(range);
    // An old town's houses stand before the nearest hills, and its train between them.
    if (!isOld(id)) lay(back);
    if (WXS.fogK > 0) paint(fog, t, 0.9);
    if (isOld(id)) {
      lay(back);
      fadeBeside(t);
      paint(trainBehind, view, t);
      const row = housesBeforeTrain(front, before - street.before);
      B.drawImage(row, 0, 0);
      fadeBeside(t, row);
    } else {
      lay(front);
      fadeBeside(t);
      lampsShineOut(id, season, t);
    }
  });
}

function rideBeside(view: View, t: number, width: number, before: number): Surface {
  const { season = 'autumn', ride } = view;
  // By the arrival the street is there. While he still leaves another town, that one's is shown.
  if (ride && ride.to !== 'station') streetAhead({ id: ride.to, season, before, after: width - before - TALL_W });
  return underSky(view, t, width, before, () => {
    layFar(t);
    layNear(t);
  });
}

/** As high as the scene; the scene's own columns, `before` of which come first, are of no matter. */
export function paintOutskirts(view: View, t: number, width: number, before: number): Surface {
  const { scene, town } = view;
  if (scene === 'car') return carriageBeside(view, t, width, before);
  if (onRide(view)) return rideBeside(view, t, width, before);
  return town && scene === 'town' ? townBeside(view, town, t, width, before) : fieldsBeside(view, t, width, before);
}
