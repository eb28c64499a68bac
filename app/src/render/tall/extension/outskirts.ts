// Beside a ride in a wide window its own land goes on, and beside a town its street, before hills that carry on those at the scene's edges.
// Looked at four times a second, as all surroundings are.
import { clamp } from '../../../art/kit';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { TRAIN_H } from '../../../art/trains/records';
import type { TownView, View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { emptyCarriage } from '../../interior/tall/scene';
import { rememberSky } from '../../layers/before-sky';
import { before as turning } from '../../layers/turning';
import { env } from '../../light/env';
import { clearWx, flushWx, tintedCopy, underLamps } from '../../light/tint';
import { drawSea } from '../../light/water';
import { paint } from '../../paint';
import { farBeside, lineBeside, nearBeside } from '../../ride/land/beside';
import { LG } from '../../ride/land/geometry';
import { shownRide } from '../../ride/scene';
import { redSkyBeside } from '../../shared/moments/weather/washes';
import { ownLayout } from '../../shared/trains/layout';
import { onFrame } from '../../shared/trains/light';
import { standingLights } from '../../shared/trains/own-lights';
import { ridgesBeside } from '../../sky/mountains';
import { skyBeside } from '../../sky/tall';
import { B, besideScene, buf, onSpareBuffers, TALL_H, TALL_W } from '../../surface';
import { hasCountry } from '../../town/tall/cities/country';
import { cityKit, seenFromNear } from '../../town/tall/kit';
import { TOWN_RAIL, waitingTrain } from '../../town/tall/old-towns/frame';
import { edgeGlow } from '../../town/wide/lights';
import { townLit } from '../../town/wide/town';
import { RIDE, VR } from '../../traces';
import { gradeLayer } from '../../weather/grade';
import { wetLook } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { bareFields } from '../fields/layer';
import { ROWS } from './ground';
import { darker, sideShade } from './sides';
import { isOld, type Street, type StreetWish, streetAhead, streetBeside, streetNow } from './street';
import { finish } from './valley';

const { ceil, floor, max, min, round } = Math;

/** A ride is shown, or a night run's battle on it. */
export const onRide = ({ scene, night, ride }: View): boolean =>
  scene === 'ride' || (scene === 'night' && night?.place === 'train' && !!ride);

/** Down to this row the hills above the fields of home can be told from them. */
const HILLS_END = 152;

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

/** Rows from `end` on show land or a train instead of the sky. While the scene's old sky fades out, it tells nothing about the new one. */
function measureVeil(sky: Surface, before: number, end: number): void {
  if (turning.left > 0) return;
  // The pale air of heavy snow is laid with its flakes.
  if (WXS.snowRate > 0.5) {
    veil.fill(0);
    return;
  }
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

/** The harbour's bay goes on as far as one sees: islands and ships of the scene aren't drawn out. */
const HARBOUR = 'harbor';
/** Behind its houses, and before its quay. */
const BAY = [
  [110, 150],
  [246, TALL_H],
] as const;
type Water = readonly (readonly [top: number, bottom: number])[];

function seaBeside(sky: Surface, before: number, seas: Water, t: number): void {
  besideScene(sky.width, before, () => {
    buf.px.set(sky.px);
    for (const rows of seas) paint(drawSea, B, ...rows, t);
    sky.px.set(buf.px);
  });
  sky.touch();
}

/** The first row of a town's picture of which land, or the train before it, hides at least half. */
function skyEnds(view: View, { id }: TownView): number {
  if (isOld(id)) return TOWN_RAIL - TRAIN_H;
  const { px } = cityKit(id, view.season, seenFromNear(view)).back;
  for (let y = 0; y < TALL_H; y++) {
    let land = 0;
    for (let i = y * TALL_W; i < (y + 1) * TALL_W; i++) if (px[i] !== 0) land++;
    if (2 * land >= TALL_W) return y;
  }
  return TALL_H;
}

/** Rows of open water in a town's picture. */
function seasOf(view: View, { id }: TownView): Water {
  if (id === HARBOUR) return BAY;
  const sea = hasCountry(id) && cityKit(id, view.season, seenFromNear(view)).sea;
  return sea ? [sea] : [];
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
  besideScene(width, before, () => {
    buf.px.set(px);
    // Far lakes mirror it, too.
    rememberSky(LG.hor + 1);
    onBothSides(width, before, 0, () => paint(farBeside, t, before));
    far.land.px.set(buf.px);
  });
  px.set(far.land.px);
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

function layNear(t: number, before: number): void {
  const { width, px } = picture;
  const ahead = RIDE.v * HALF_FRAME;
  besideScene(width, before, () => {
    // Lakes and paddies mirror the sky alone.
    buf.px.set(far.sky.px.subarray(0, (LG.hor + 1) * width));
    rememberSky(LG.hor + 1);
    buf.px.set(far.land.px.subarray(LG.nearY * width), LG.nearY * width);
    onBothSides(width, before, LG.nearY, () => paint(nearBeside, t, before, ahead));
    findPassing();
    buf.px.set(far.land.px.subarray(passesFrom * width, LG.nearY * width), passesFrom * width);
    paint(lineBeside, t, before, ahead);
    px.set(buf.px.subarray(passesFrom * width), passesFrom * width);
  });
}

/** Between two looks: the land has gone on. */
export function rollOutskirts(view: View, t: number, before: number): Surface {
  layNear(t, before);
  gradeLayer(picture, wetLook(), env.dark, passesFrom);
  redSkyBeside(picture, view, passesFrom);
  finish(picture, before, veils, passesFrom);
  return picture;
}

/** The lamplight at the scene's edges goes on beside it: no car of a train changes its colour there. */
function lampsBeside(columns: Float32Array | null, width: number, before: number): Float32Array | null {
  if (columns?.length !== TALL_W) return columns;
  return Float32Array.from({ length: width }, (_, x) => columns[clamp(x - before, 0, TALL_W - 1)]);
}

let picture = new Surface(1, 1);
/** Columns before an engine that its lamp lights. */
const BEAM = 60;
/** The train that waits behind an old town is longer than the scene; houses stand before it. */
function trainBehind(view: View, t: number, before: number, street: Street): void {
  const { width, px } = picture;
  const { len } = ownLayout(view.trainState);
  besideScene(width, before, () => {
    buf.px.set(px);
    clearWx();
    const x = waitingTrain(view, t, before) + before;
    const { columns } = underLamps;
    underLamps.columns = lampsBeside(columns, width, before);
    flushWx();
    underLamps.columns = columns;
    paint(standingLights, onFrame, view.trainState, x, TOWN_RAIL, t);
    for (let y = TOWN_RAIL - TRAIN_H; y <= TOWN_RAIL; y++) {
      for (let column = max(0, x); column < min(width, x + len + BEAM); column++) {
        const i = y * width + column;
        const house = street.front.px[y * street.front.width + column - before + street.before];
        const hidden = (column >= before && column < before + TALL_W) || house !== 0;
        if (!hidden && buf.px[i] !== px[i]) px[i] = darker(buf.px[i], sideShade(column, y, before));
      }
    }
  });
  picture.touch();
}

/** Lamps at the ends of a village's scene shine out of it, far in fog. */
function lampsShineOut(id: string, season: SeasonId, t: number, before: number): void {
  const { flights, vend } = cityKit(id, season, false).edge;
  if (!flights.length || townLit() <= 0) return;
  const lamps = flights.map(([x, ...rest]): (typeof flights)[number] => [x + before, ...rest]);
  const machines = vend.map(([x, y]): (typeof vend)[number] => [x + before, y]);
  const { px, width } = picture;
  besideScene(width, before, () => {
    buf.px.set(px);
    edgeGlow({ flights: lamps, vend: machines }, null, t, townLit());
    px.set(buf.px);
  });
  picture.touch();
}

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
  finish(picture, before);
  return picture;
}

/** Columns from one row of young rice to the next. */
const RICE = 4;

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
    // Each second piece is turned, so that banks and water meet, around its first column: there the rows of rice keep their distance.
    const turned = (from / TALL_W) % 2 !== 0;
    if (!turned) {
      ctx.drawImage(land, before + from, 0);
      continue;
    }
    ctx.drawImage(land, TALL_W - RICE, 0, 1, TALL_H, before + from, 0, 1, TALL_H);
    ctx.save();
    ctx.translate(before + from + TALL_W + 1, 0);
    ctx.scale(-1, 1);
    ctx.drawImage(land, 1, 0, TALL_W - 1, TALL_H, 1, 0, TALL_W - 1, TALL_H);
    ctx.restore();
  }
}
const ridges = new Surface(TALL_W, TALL_H);

function layStreet(view: View, { id }: TownView, t: number, sides: Omit<StreetWish, 'id'>): void {
  const { before } = sides;
  const street = streetNow({ id, ...sides });
  const lit = streetBeside(street, id === HARBOUR ? view : undefined);
  picture.getContext().drawImage(lit, before - street.before, 0);
  if (isOld(id)) trainBehind(view, t, before, street);
  else lampsShineOut(id, sides.season, t, before);
}

/** The last rows beside a ride, before they darken outward: the ground below goes on in their colours. */
export let lastRows = new Surface(1, ROWS);

function keepLastRows(): void {
  const { width, px } = picture;
  if (lastRows.width !== width) lastRows = new Surface(width, ROWS);
  lastRows.px.set(px.subarray((TALL_H - ROWS) * width));
}

/** As high as the scene; the scene's own columns, `before` of which come first, are of no matter. */
export function paintOutskirts(view: View, t: number, width: number, before: number): Surface {
  if (picture.width !== width) picture = new Surface(width, TALL_H);
  if (view.scene === 'car') return carriageBeside(view, t, before);
  const { season = 'autumn', town, ride } = view;
  const after = width - before - TALL_W;
  skyBeside(picture, view, t, -before);
  const rides = onRide(view);
  const seas = town && !rides ? seasOf(view, town) : [];
  if (rides) {
    layFar(t, before);
    layNear(t, before);
  } else if (view.scene === 'fields') fieldsBeside(view, before);
  else if (seas.length) seaBeside(picture, before, seas, t);
  gradeLayer(picture, wetLook(), env.dark);
  if (rides || view.scene === 'fields' || town?.id === HARBOUR) redSkyBeside(picture, view);
  // Mountains can fill a row as evenly as the sky does.
  measureVeil(picture, before, rides ? LG.farY : town ? skyEnds(view, town) : TALL_H);
  // Nothing but the weather's grade lies over a ride's fields, and its fog is laid here as well.
  if (rides) veil.fill(0, WXS.fogK > 0 ? 0 : 3 * LG.nearY);
  if (view.scene === 'fields') veil.fill(0, 3 * HILLS_END);
  // Fog thins out toward the scene's edges: there is no even veil that would go on.
  if (!rides && WXS.fogK > 0) veil.fill(0);
  if (rides) keepLastRows();
  finish(picture, before, veils);
  // By the arrival the street is there. While he still leaves another town, that one's is shown.
  if (rides && ride && ride.to !== 'station') streetAhead({ id: ride.to, season, before, after });
  if (town && !rides && view.scene !== 'fields') paint(layStreet, view, town, t, { season, before, after });
  return picture;
}
