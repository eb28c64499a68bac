// Lays the things of a real street over each district: poles, parked cars, and what stands on the far pavement. Each finds its place by the
// district's own column, never by the street's generator, so that no house moves for it.
import { jpImg } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { streetThings } from '../foreground';
import { parkCar } from '../street/amid';
import { townGeo } from '../street/rows';
import { DSURF, TSTY2 } from '../street/tables';
import type { LayoutDistrict, StreetKit, StreetRows, StreetStyle } from '../street/types';
import { sightsOf } from '../wide/pavement';
import { KEI_COLOURS, p20Kei } from './kei';
import { beforeHouses } from './lit';
import { ASPH, SOBA, TANUKI } from './places';
import { p20Pole } from './wires';

const { ceil, floor, max, min, round } = Math;

/** A strip lower than this shows none of it. */
const DEEP = 30;
const PITCH = 150;

interface Place {
  kit: StreetKit;
  d: LayoutDistrict;
  st: StreetStyle;
  rows: StreetRows;
}

/** Where a thing looks for its place on the far pavement. */
const TRIES = [0, 1, 2, 3, 4, 5, 6, 7];

/** A free stretch of the far pavement `need` columns wide; -1 when eight tries find none. Who is kept off by sights alone stands beside them. */
function p20FarX(kit: StreetKit, { x0, x1 }: LayoutDistrict, need: number, salt: number): number {
  const [lo, hi] = [x0 + 12, x1 - 12 - need];
  if (hi <= lo) return -1;
  const { farX, traders } = kit;
  const sights = sightsOf(kit);
  const clear = (X: number, spans: readonly (readonly [number, number])[]) =>
    spans.every(([a, b]) => X >= b + 4 || X + need <= a - 4);
  const free = (X: number) => clear(X, farX) && !traders.some(([x]) => x > X - 8 && x < X + need + 8);
  const seen = (X: number) => X >= lo && X <= hi && free(X) && clear(X, sights);
  const tries = TRIES.map((i) => lo + round(hash(0.37 * x0 + 7.3 * salt + 3.1 * i) * (hi - lo)));
  let X = tries.find(seen);
  const wanted = tries.find(free) ?? Number.NaN;
  for (let step = 1; X === undefined && step <= hi - lo; step++) X = [wanted - step, wanted + step].find(seen);
  if (X === undefined) return -1;
  farX.push([X, X + need]);
  return X;
}

function stand({ kit, st, rows }: Place, kind: keyof typeof streetThings, X: number, need: number, foot: number): void {
  beforeHouses(kit, X - 2, X + need + 2, () => streetThings[kind](kit, kit.fx, X, foot, st, rows));
}

function standFar(place: Place, kind: keyof typeof streetThings, need: number, salt: number, foot = 202): number {
  const X = p20FarX(place.kit, place.d, need, salt);
  if (X >= 0) stand(place, kind, X, need, foot);
  return X;
}

const carFor = (X: number) =>
  p20Kei(hash(X) < 0.5 ? 'two' : 'box', KEI_COLOURS[floor(hash(0.7 * X) * KEI_COLOURS.length)]);

function beforeShops(place: Place, once: Set<string>, asphalt: boolean): void {
  const { kit, d, st, rows } = place;
  const tanuki = TANUKI.has(kit.id);
  if (SOBA[kit.id] && !once.has('soba') && (d.k !== 'shops' || !st.vil)) {
    const need = tanuki ? 34 : 16;
    const X = standFar(place, 'soba', need, 1);
    if (X >= 0) {
      once.add('soba');
      if (tanuki && !once.has('tanuki')) {
        stand(place, 'tanuki', X + 16, 18, 203);
        once.add('tanuki');
      }
    }
  }
  if (tanuki && !once.has('tanuki') && standFar(place, 'tanuki', 18, 2, 203) >= 0) once.add('tanuki');
  if (d.type === 'onsen' && !once.has('koi') && standFar(place, 'koipond', 36, 3, 204) >= 0) once.add('koi');
  if (!asphalt) return;
  if (!once.has('psign')) {
    const X = standFar(place, 'psign', 40, 4);
    if (X >= 0) {
      once.add('psign');
      parkCar(kit, carFor(X), X + 13, rows.road0 - 11);
    }
  }
  if (hash(0.13 * d.x0) < 0.6) standFar(place, 'cones', 24, 5, 203);
}

function beforeHomes(place: Place): void {
  const { x0, x1 } = place.d;
  standFar(place, 'hedge', 36, 6);
  if (x1 - x0 > 150) standFar(place, 'hedge', 36, 7);
  if (hash(0.31 * x0) < 0.7) standFar(place, 'cones', 24, 8, 203);
}

const FARMS = new Set(['paddies', 'asukafields', 'teafield', 'shibazuke']);

function parked({ kit, d: { x0, x1 }, rows }: Place, dirt: boolean): void {
  const X = round(x0 + (x1 - x0) * (0.3 + 0.4 * hash(0.19 * x0)));
  const car = dirt || hash(0.47 * x0) < 0.35 ? p20Kei('truck', '#f0f0ec') : carFor(X);
  parkCar(kit, car, X, rows.road0 - 11);
}

/** Adds poles, cars and pavement things to a finished district. */
export function p20District(kit: StreetKit, d: LayoutDistrict, st: StreetStyle, rows: StreetRows): void {
  const { k, type, x0, x1 } = d;
  const surface = DSURF[k] ?? TSTY2[kit.id]?.surf;
  const dirt = surface === 'dirt';
  const built = type === 'shops' || type === 'homes' || type === 'station';
  if (!built) kit.pBrk.push(floor((x0 + x1) / 2));
  if (rows.room < DEEP) return;
  if (built && !dirt && (st.wires || type === 'homes')) {
    for (let X = ceil((x0 + 4) / PITCH) * PITCH - 40; X < x1 - 8; X += PITCH) {
      if (X > x0 + 8 && X > kit.x0 + 30) p20Pole(kit, kit.gx, X, kit.th - 1);
    }
  }
  const place = { kit, d, st, rows };
  const asphalt = ASPH.has(kit.id) && !dirt;
  if (type === 'shops' || type === 'onsen') beforeShops(place, kit.p20, asphalt);
  else if (type === 'homes' && !dirt) beforeHomes(place);
  else if (type === 'station' && kit.id === 'kyoto') standFar(place, 'kimono', 30, 9, 203);
  if (type === 'homes' || (FARMS.has(k) && dirt)) parked(place, dirt);
}

const PAINT = '#e4e4dc';
/** Rows of the painted word: on a shallow road it ends at the kerb. */
const WORD = 7;

/** Where a lane meets an asphalt street: a stop line with its word, and a mirror for the blind corner. */
export function p20Junction(kit: StreetKit, X: number, st: StreetStyle, rows: StreetRows): void {
  const surface = TSTY2[kit.id]?.surf;
  if (rows.room < DEEP || !ASPH.has(kit.id) || surface === 'sand' || surface === 'stone') return;
  const { fx, gx } = kit;
  const { road0, road1, rd, room } = rows;
  if (townGeo(room).rd >= 12) {
    R(fx, X - 14, road0 + 1, 28, 1, PAINT);
    const word = jpImg('止まれ', WORD, PAINT, { gap: 2 });
    const left = X - floor(word.width / 2);
    const top = min(road0 + 3 + max(0, floor((floor(rd / 2) - 9) / 2)), road1 - WORD);
    fx.globalAlpha = 0.86;
    fx.drawImage(word, left, top);
    fx.globalAlpha = 1;
    for (let j = 0; j < 14; j++) {
      P(fx, left + floor(hash(3.1 * j + X) * word.width), top + floor(hash(1.7 * j + X) * WORD), st.road);
    }
  }
  streetThings.mirror(kit, gx, X + 13, kit.th - 1, st, rows);
  kit.fgX.push(X + 13);
}
