// Beside a ride in a wide window its own land goes on, and beside a town its street, before hills that carry on those at the scene's edges.
// Looked at four times a second, as all surroundings are.
import { clamp, hash2 } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { TRAIN_H } from '../../../art/trains/records';
import type { TownView, View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { emptyCarriage } from '../../interior/tall/scene';
import { missPicture } from '../../layers/ahead';
import { rememberSky } from '../../layers/before-sky';
import { env } from '../../light/env';
import { clearWx, flushWx, tintedCopy } from '../../light/tint';
import { drawSea } from '../../light/water';
import { paint } from '../../paint';
import { farBeside, nearBeside } from '../../ride/land/beside';
import { LG } from '../../ride/land/geometry';
import { redSkyBeside } from '../../shared/moments/weather/washes';
import { ownLayout } from '../../shared/trains/layout';
import { onFrame } from '../../shared/trains/light';
import { standingLights } from '../../shared/trains/own-lights';
import { ridgesBeside } from '../../sky/mountains';
import { skyBeside } from '../../sky/tall';
import { B, buf, enterWide, leaveWide, onSpareBuffers, TALL_H, TALL_W } from '../../surface';
import { CB } from '../../town/tall/cities/builders';
import { cityKit, seenFromNear } from '../../town/tall/kit';
import { TOWN_RAIL, waitingTrain } from '../../town/tall/old-towns/frame';
import { RIDE, VR } from '../../traces';
import { gradeLayer } from '../../weather/grade';
import { wetLook } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { bareFields } from '../fields/layer';
import { apart, between, commonest, darker, edgePixel, readSides, sideShade } from './sides';
import { isOld, type Street, streetAhead, streetBeside } from './street';
import { finish } from './valley';

const { ceil, floor, max, min, round, sin } = Math;

/** A ride is shown, or a night run's battle on it. */
export const onRide = ({ scene, night, ride }: View): boolean =>
  scene === 'ride' || (scene === 'night' && night?.place === 'train' && !!ride);

/** Down to this row the land is hills; what lies below runs on straight. */
const FOOT = 152;
/** No hill begins above this row. */
const HIGHEST = 60;
/** Columns over which the hills beside the scene sink. */
const SLOPE = 90;

/** So many columns and rows of the hills at the scene's edge show nothing but woods. */
const [WOOD_W, WOOD_H] = [14, 22];

/** The first row of land at both ends of the scene, and the one from which on all near the edge is land. */
const tops = [FOOT, FOOT];
const solid = [FOOT, FOOT];

/** Rows in which the scene's sky is compared with the one that goes on: fog and falling snow lie over the scene alone. */
const PROBES = [6, 28, 50, 72, 94, 116, 138];
/** Most of a row is sky where it differs by nearly the same everywhere. */
const [SPREAD, MOSTLY] = [7, 0.55];
const veil = new Float32Array(3 * TALL_H);
const veils = [veil, veil];
const found = new Int16Array(TALL_W);

/** By how much the scene's row differs from the sky; null where it shows something else. */
function differs(sky: Surface, before: number, y: number, shift: number): number | null {
  for (let x = 0; x < TALL_W; x++) {
    found[x] = ((buf.px[y * TALL_W + x] >>> shift) & 255) - ((sky.px[y * sky.width + before + x] >>> shift) & 255);
  }
  const middle = found.slice().sort()[TALL_W >> 1];
  let near = 0;
  for (const by of found) if (Math.abs(by - middle) <= SPREAD) near++;
  return near > MOSTLY * TALL_W ? middle : null;
}

/** Rows from `end` on show land or a train instead of the sky. */
function measureVeil(sky: Surface, before: number, end: number): void {
  let last = [0, 0, 0];
  const at = PROBES.map((y) => {
    const by = [0, 8, 16].map((shift) => (y < end ? differs(sky, before, y, shift) : null));
    if (by.every((one) => one !== null)) last = by;
    return last;
  });
  for (let y = 0; y < TALL_H; y++) {
    const p = clamp((y - PROBES[0]) / (PROBES[1] - PROBES[0]), 0, PROBES.length - 1);
    const k = min(PROBES.length - 2, floor(p));
    for (let c = 0; c < 3; c++) veil[3 * y + c] = round(at[k][c] + (at[k + 1][c] - at[k][c]) * (p - k));
  }
}

/** Asks the picture of the land itself: by night and in bad weather hills can hardly be told from the sky. */
function findTops({ px }: Surface): void {
  // A ropeway's cable is not yet a hill.
  const topAt = (x: number) => {
    let y = HIGHEST;
    for (let deep = 0; y < FOOT && deep < 6; y++) deep = px[y * TALL_W + x] >>> 24 === 255 ? deep + 1 : 0;
    return y < FOOT ? y - 6 : FOOT;
  };
  [0, 1].forEach((side) => {
    const found = Array.from({ length: WOOD_W }, (_, i) => topAt(side ? TALL_W - 1 - i : i));
    tops[side] = found[0];
    solid[side] = max(...found);
  });
}

/** The share of a hill's height that is gone so many columns from the scene. */
function sunk(far: number, side: number): number {
  const k = min(1, far / SLOPE);
  return k * k * (3 - 2 * k) * (0.5 + 0.16 * sin(0.045 * far + 2 * side) + 0.07 * sin(0.13 * far + side));
}

/** The harbour's bay goes on as far as one sees: islands and ships of the scene aren't drawn out. */
const HARBOUR = 'harbor';
const BAY = [110, 150] as const;

function bayBeside(sky: Surface, t: number): void {
  enterWide(sky.width, TALL_H);
  buf.px.set(sky.px);
  paint(drawSea, B, ...BAY, t);
  sky.px.set(buf.px);
  leaveWide();
  sky.touch();
}

/** How the land lies behind a town: down to which row hills sink, and from which row on the scene's rows run on straight. */
interface Lie {
  foot: number;
  straight: number;
  /** The same on the left, where the scene ends in a lawn there alone. */
  lawn?: number;
}
const PAVING = 200;
/** The lawn before Kanazawa's castle. */
const LAWNS: Readonly<Record<string, number | undefined>> = { kanazawa: 150 };
/** Below the tree at its edge. */
const LEFT_LAWNS: Readonly<Record<string, number | undefined>> = { nara: 187 };
/** Behind these streets stands a skyline or a landscape that goes on by itself. */
const OWN = new Set(['tokyo', 'osaka', 'market', 'onsen']);

function lieOf(view: View, { id }: TownView): Lie {
  if (OWN.has(id)) return { foot: 0, straight: FOOT };
  if (id === HARBOUR) return { foot: 0, straight: BAY[1] };
  const { back, sea: water } = cityKit(id, view.season, seenFromNear(view));
  findTops(back);
  const sea = water?.[0] ?? LAWNS[id];
  return sea ? { foot: sea, straight: sea } : { foot: PAVING, straight: PAVING, lawn: LEFT_LAWNS[id] };
}

/** A ropeway that leaves the scene on the right goes on. */
function ropeBeside(view: View, { id }: TownView, before: number): void {
  const rope = CB[id] && cityKit(id, view.season, seenFromNear(view)).gondola;
  if (!rope) return;
  const [x0, y0, x1, y1] = rope;
  const { px, width } = picture;
  for (let x = before + TALL_W; x < width; x++) {
    const y = round(y1 + ((y1 - y0) * (x - before - x1)) / (x1 - x0));
    if (y >= 0) px[y * width + x] = buf.px[y1 * TALL_W + TALL_W - 1];
  }
}

/** Columns over which the scene's own woods dissolve into those that go on. */
const MELTS = 28;

/** A pixel of the woods: leaves as they are on the scene's own hills, where these show them. */
function woods(side: number, x: number, line: number, row: number): number {
  const a = hash2((x >> 1) + 0.3, (line >> 1) + 0.7);
  const b = hash2((x >> 1) + 5.1, (line >> 1) + 3.9);
  const at = floor(WOOD_W * a);
  const y = min(solid[side] + WOOD_H, max(solid[side] + 2, row + floor(7 * b) - 3));
  const pixel = buf.px[y * TALL_W + (side ? TALL_W - 1 - at : at)];
  return apart(pixel, wood[side]) < 90 ? pixel : wood[side];
}
const wood = [0, 0];

let land = new Surface(1, 1);

function paintLand(width: number, before: number, lie: Lie): void {
  if (land.width !== width) land = new Surface(width, TALL_H);
  const { px } = land;
  px.fill(0);
  [0, 1].forEach((side) => {
    wood[side] = commonest(side ? TALL_W - WOOD_W : 0, WOOD_W, solid[side] + 2, solid[side] + WOOD_H);
  });
  for (let x = 0; x < width; x++) {
    if (x >= before && x < before + TALL_W) continue;
    const side = x < before ? 0 : 1;
    const far = side ? x - before - TALL_W + 1 : before - x;
    const top = min(tops[side], lie.foot);
    const high = max(0, min(lie.foot, FOOT) - top);
    const first = lie.foot ? round(top + high * sunk(far, side)) : lie.straight;
    const even = side ? lie.straight : (lie.lawn ?? lie.straight);
    for (let y = first; y < TALL_H; y++) {
      const straight = y >= even || (y < FOOT && hash2((x >> 1) + 0.5, (y >> 1) + 0.9) * MELTS > far);
      const row = solid[side] + round(((y - first) * WOOD_H) / max(1, lie.foot - first));
      const pixel = straight ? edgePixel(side, x, y) : woods(side, x, y, row);
      px[y * width + x] = darker(pixel, sideShade(x, y, before));
    }
  }
  land.touch();
}

/** The sky beside a ride as it was looked at last, and what lies far on it; only what is near passes between two looks. */
const far = { sky: new Surface(1, 1), land: new Surface(1, 1) };

/** On both sides of the scene; what the scene hides is left out. */
function onBothSides(width: number, before: number, top: number, draw: () => void): void {
  const after = before + TALL_W;
  for (const [x, w] of [
    [0, before],
    [after, width - after],
  ]) {
    Object.assign(VR, { on: true, x, y: top, w, h: TALL_H - top });
    draw();
  }
  VR.on = false;
}

function layFar(t: number, before: number): void {
  const { width, px } = picture;
  if (far.sky.width !== width)
    Object.assign(far, { sky: new Surface(width, TALL_H), land: new Surface(width, TALL_H) });
  far.sky.px.set(px);
  enterWide(width, TALL_H);
  buf.px.set(px);
  onBothSides(width, before, 0, () => paint(farBeside, t, before));
  far.land.px.set(buf.px);
  leaveWide();
  px.set(far.land.px);
}

/** It is shown for two of the scene's frames, and lies between them. */
const HALF_FRAME = 1 / 60;

function layNear(t: number, before: number): void {
  const { width, px } = picture;
  enterWide(width, TALL_H);
  // Lakes and paddies mirror the sky alone.
  buf.px.set(far.sky.px.subarray(0, (LG.hor + 1) * width));
  rememberSky(LG.hor + 1);
  buf.px.set(far.land.px.subarray(LG.nearY * width), LG.nearY * width);
  onBothSides(width, before, LG.nearY, () => paint(nearBeside, t, before, RIDE.v * HALF_FRAME));
  px.set(buf.px.subarray(LG.nearY * width), LG.nearY * width);
  leaveWide();
}

/** Between two looks: the land has gone on. */
export function rollOutskirts(_view: View, t: number, before: number): Surface {
  layNear(t, before);
  gradeLayer(picture, wetLook(), env.night, LG.nearY);
  finish(picture, before, veils, LG.nearY);
  return picture;
}

let picture = new Surface(1, 1);
let landFor = '';

/** Painted anew only when the scene's edges have changed. */
function landBehind(view: View, town: TownView, width: number, before: number): Surface {
  const otherEdges = readSides('town');
  const key = `${width}|${before}|${town.id}`;
  if (otherEdges || landFor !== key) paintLand(width, before, lieOf(view, town));
  landFor = key;
  return land;
}

/** While a street is still being painted, the train dissolves into its haze over so many columns. */
const DISSOLVES = 56;

/** The train that waits behind an old town is longer than the scene; houses stand before it. */
function trainBehind(view: View, t: number, before: number, street?: Street): void {
  const { width, px } = picture;
  const { len } = ownLayout(view.trainState);
  enterWide(width, TALL_H);
  buf.px.set(px);
  clearWx();
  const x = waitingTrain(view, t, before) + before;
  flushWx();
  paint(standingLights, onFrame, view.trainState, x, TOWN_RAIL, t);
  for (let y = TOWN_RAIL - TRAIN_H; y <= TOWN_RAIL; y++) {
    for (let column = max(0, x); column < min(width, x + len); column++) {
      const i = y * width + column;
      const hidden = (column >= before && column < before + TALL_W) || (street && street.front.px[i] !== 0);
      if (hidden || buf.px[i] === px[i]) continue;
      const far = column < before ? before - column : column - before - TALL_W + 1;
      const gone = street ? 0 : min(1, far / DISSOLVES);
      if (gone < 1) px[i] = 0xff000000 | between(darker(buf.px[i], sideShade(column, y, before)), px[i], gone);
    }
  }
  leaveWide();
  picture.touch();
}

/** Half the rows that run into one another while a street is still being painted: what stands at the scene's edge would be hard bars. */
const SOFT = 16;
/** Rows over which they come out of the sky, where no hill stands behind them. */
const RISES = 44;
let haze = new Surface(1, 1);

function inHaze({ px, width }: Surface): Surface {
  if (haze.width !== width) haze = new Surface(width, TALL_H);
  haze.px.set(px);
  const at = (y: number, x: number) => px[min(TALL_H - 1, max(FOOT, y)) * width + x];
  for (let x = 0; x < width; x++) {
    const rises = px[(FOOT - 1) * width + x] ? 0 : RISES;
    const sky = picture.px[(FOOT - 1) * width + x];
    const sums = [0, 0, 0];
    for (let y = FOOT - SOFT; y <= FOOT + SOFT; y++)
      for (let c = 0; c < 3; c++) sums[c] += (at(y, x) >>> (8 * c)) & 255;
    for (let y = FOOT; y < TALL_H; y++) {
      const thick = min(1, (y - FOOT + 1) / (rises + 1));
      const [r, g, b] = sums.map((sum, c) =>
        round((sum / (2 * SOFT + 1)) * thick + ((sky >>> (8 * c)) & 255) * (1 - thick)),
      );
      if (px[y * width + x]) haze.px[y * width + x] = 0xff000000 | (b << 16) | (g << 8) | r;
      const [next, last] = [at(y + SOFT + 1, x), at(y - SOFT, x)];
      for (let c = 0; c < 3; c++) sums[c] += ((next >>> (8 * c)) & 255) - ((last >>> (8 * c)) & 255);
    }
  }
  haze.touch();
  return haze;
}

/** Stretches in which a street's own country doesn't quite cover what lies behind it. */
function whereFaint({ clear }: Street, draw: (x: number, width: number) => void): void {
  for (let x = 0, from = 0; x <= clear.length; x++) {
    if (x < clear.length && clear[x] < 1) continue;
    if (x > from) draw(from, x - from);
    from = x + 1;
  }
}

const noVeils = [new Float32Array(3 * TALL_H), new Float32Array(3 * TALL_H)];

/** The next carriage is like this one, and wall, seats and floor meet; behind its windows the land goes on. */
export function carriageBeside(view: View, t: number, before: number): Surface {
  const { width } = picture;
  for (let x = -wrap(-before, TALL_W); x < width; x += TALL_W) {
    if (x === before) continue;
    const { px } = onSpareBuffers(() => {
      paint(emptyCarriage, view, t, x - before);
      return buf;
    });
    const from = max(0, -x);
    for (let y = 0; y < TALL_H; y++) {
      const row = y * TALL_W;
      picture.px.set(px.subarray(row + from, row + min(TALL_W, width - x)), y * width + x + from);
    }
  }
  finish(picture, before, noVeils);
  return picture;
}

/** Beside the fields of home their terraces and hills go on, and nothing stands there. */
function fieldsBeside({ season = 'autumn' }: View, before: number): void {
  const { width } = picture;
  const ctx = picture.getContext();
  const land = tintedCopy(bareFields(season));
  for (let from = -TALL_W * ceil(before / TALL_W); from < width - before; from += TALL_W) {
    if (from === 0) continue;
    ridges.getContext().clearRect(0, 0, TALL_W, TALL_H);
    ridgesBeside(ridges.getContext(), env, season, from, true);
    ctx.drawImage(ridges, before + from, 0);
    // Each second piece is turned, so that banks and water meet.
    const turned = (from / TALL_W) % 2 !== 0;
    ctx.save();
    ctx.translate(before + from + (turned ? TALL_W : 0), 0);
    if (turned) ctx.scale(-1, 1);
    ctx.drawImage(land, 0, 0);
    ctx.restore();
  }
}
const ridges = new Surface(TALL_W, TALL_H);

/** As high as the scene; the scene's own columns, `before` of which come first, are of no matter. */
export function paintOutskirts(view: View, t: number, width: number, before: number): Surface {
  if (picture.width !== width) picture = new Surface(width, TALL_H);
  if (view.scene === 'car') return carriageBeside(view, t, before);
  const { season = 'autumn', town, ride } = view;
  const ctx = picture.getContext();
  const after = width - before - TALL_W;
  const streetOf = (id: string) => streetAhead({ id, season, before, after });
  skyBeside(picture, view, t, -before);
  const rides = onRide(view);
  if (rides) {
    layFar(t, before);
    layNear(t, before);
  } else if (view.scene === 'fields') fieldsBeside(view, before);
  else if (town?.id === HARBOUR) bayBeside(picture, t);
  gradeLayer(picture, wetLook(), env.night);
  if (rides || town?.id === HARBOUR) redSkyBeside(picture, view);
  // A ride's mountains can fill a row as evenly as the sky does.
  measureVeil(picture, before, rides ? LG.farY : town && isOld(town.id) ? TOWN_RAIL - TRAIN_H : TALL_H);
  // Nothing but the weather's grade lies over a ride's fields, and its fog is laid here as well.
  if (rides) veil.fill(0, WXS.fogK > 0 ? 0 : 3 * LG.nearY);
  if (view.scene === 'fields') veil.fill(0, 3 * FOOT);
  else if (town && !rides) ropeBeside(view, town, before);
  finish(picture, before, veils);
  // By the arrival the street is there. While he still leaves another town, that one's is shown.
  if (rides && ride && ride.to !== 'station') streetOf(ride.to);
  if (!town || rides || view.scene === 'fields') return picture;
  const land = landBehind(view, town, width, before);
  const street = streetOf(town.id);
  if (!street) missPicture();
  if (street?.same) whereFaint(street, (x, w) => ctx.drawImage(land, x, 0, w, TALL_H, x, 0, w, TALL_H));
  else ctx.drawImage(street ? land : inHaze(land), 0, 0);
  if (street) ctx.drawImage(streetBeside(street, before, town.id === HARBOUR ? view : undefined), 0, 0);
  if (isOld(town.id)) trainBehind(view, t, before, street);
  return picture;
}
