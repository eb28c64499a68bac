// Paves a district: pavements, kerbs, the roadway with the place's surface, the ground along the near edge. Nothing here draws from
// the street's generator: all choices hang on places, so paving can change without moving a house.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, type Grass, grassPal, lighter } from '../../scenery/shades';
import { w21Street } from '../details/street-wear';
import { pavingStones } from '../pieces';
import { streetDetail } from './ground';
import { ownGround } from './own-ground';
import { type DistrictType, DSURF, TSTY2 } from './tables';
import type { StreetKit, StreetRows, StreetStyle, Surfacing } from './types';

/** A district's ground in work. */
export interface Ground {
  x0: number;
  x1: number;
  /** Parks and precincts: flagstones in the road and grass along the edge. */
  green: boolean;
  pave: string;
  road: string;
  surface: Surfacing | undefined;
  grass: Grass;
  rows: StreetRows;
}

const ASPHALT = ['#5a5e66', '#55555e'];

function flagstones(ctx: Ctx, { x0, x1, road, rows }: Ground): void {
  const joint = darker(road, 0.1);
  for (let y = rows.road0 + 2; y < rows.road1; y += 4) {
    for (let x = x0 + ((y >> 2) & 1 ? 5 : 0); x < x1; x += 10) R(ctx, x, y, Math.min(8, x1 - x), 1, joint);
  }
}

function speckles(ctx: Ctx, { x0, x1, road, rows }: Ground, centreLine: boolean): void {
  const W = x1 - x0;
  const [light, dark] = [lighter(road, 0.08), darker(road, 0.1)];
  for (let i = 0; i < W / 3; i++) {
    const x = x0 + Math.floor(hash(4.7 * i + x0) * W);
    P(ctx, x, rows.road0 + Math.floor(hash(2.9 * i + x0) * rows.rd), hash(i) > 0.5 ? light : dark);
  }
  if (!centreLine) return;
  for (let x = x0 + 4; x < x1; x += 16) R(ctx, x, rows.road0 + (rows.rd >> 1), Math.min(8, x1 - x), 1, '#c8c8c0');
}

/** A farm road: pebbles, two ruts, grass between them and at its edges. */
function dirt(ctx: Ctx, { x0, x1, grass, rows }: Ground, snow: boolean): void {
  const { road0, road1, rd } = rows;
  const W = x1 - x0;
  const earth = snow ? '#dfe6ee' : '#a8906a';
  const [dark, light] = [darker(earth, 0.14), lighter(earth, 0.15)];
  R(ctx, x0, road0, W, rd, earth);
  for (let i = x0; i < x1; i++) {
    const q = hash(1.37 * i + x0);
    if (q < 0.3) P(ctx, i, road0 + (Math.floor(97 * q) % rd), q < 0.1 ? light : dark);
    if (hash(0.71 * i) < 0.45) P(ctx, i, road0 + (rd >> 1), grass[i % 3]);
  }
  R(ctx, x0, road0 + Math.round(0.3 * rd), W, 1, dark);
  R(ctx, x0, road0 + Math.round(0.72 * rd), W, 1, dark);
  for (let i = x0; i < x1; i++) {
    if (hash(2.9 * i) < 0.6) P(ctx, i, road0, grass[(i >> 1) % 3]);
    if (hash(3.7 * i) < 0.6) P(ctx, i, road1 - 1, grass[(i >> 2) % 3]);
  }
}

/** Heights of the first and last courses of a stone road, and of a pavement. */
const ROAD = { first: 2, last: 4 };
const FLAGS = { first: 3, last: 5 };

function slabs(ctx: Ctx, { x0, x1, road, rows: { road0, road1 } }: Ground): void {
  const stone = mix(road, '#8a867c', 0.45);
  pavingStones(ctx, { x0, x1, y0: road0, y1: road1, ...ROAD }, stone, darker(stone, 0.28));
}

function surfacing(ctx: Ctx, ground: Ground, snow: boolean): void {
  const { x0, x1, surface, rows } = ground;
  const W = x1 - x0;
  if (surface === 'dirt') dirt(ctx, ground, snow);
  else if (surface === 'stone') slabs(ctx, ground);
  else if (surface === 'sand') {
    for (let i = 0; i < W / 2; i++) {
      const x = x0 + Math.floor(hash(3.7 * i + x0) * W);
      P(ctx, x, rows.road0 + Math.floor(hash(1.9 * i) * rows.rd), '#d8ccb0');
    }
  }
}

function rails(ctx: Ctx, { x0, x1, rows }: Ground): void {
  for (const k of [0.45, 0.75]) {
    const y = rows.road0 + Math.round(rows.rd * k);
    R(ctx, x0, y, x1 - x0, 1, '#a8acb4');
    R(ctx, x0, y + 1, x1 - x0, 1, '#5a5e66');
  }
}

/** The ground that things stand on nearer than the people. */
function nearEdge(ctx: Ctx, { x0, x1, green, pave, grass, rows }: Ground): void {
  const { near1, D } = rows;
  const high = 200 + D - near1;
  R(ctx, x0, near1, x1 - x0, high, green ? grass[1] : darker(pave, 0.12));
  if (!green) R(ctx, x0, near1, x1 - x0, 1, darker(pave, 0.3));
  else {
    for (let i = x0; i < x1; i++) {
      if (hash(1.7 * i) < 0.5) P(ctx, i, near1 + Math.floor(hash(3.1 * i) * high), grass[i % 3]);
    }
  }
}

const SNOW = { light: '#f2f6fc', middle: '#e6edf8', edge: '#d0dcf0', shade: '#b4c6e4', trodden: 0.85 };
const SHADE_ROWS = 0.42;

/** Snow covers pavements and road. Two ruts are trodden almost clear, and along the near kerb lies a bank. */
function snowed(ctx: Ctx, x0: number, x1: number, road: string, { fs, road0, road1, near1, rd, D }: StreetRows): void {
  const slush = mix(road, SNOW.shade, SNOW.trodden);
  const from = 200 + Math.ceil(fs / 2);
  R(ctx, x0, from, x1 - x0, D - Math.ceil(fs / 2), SNOW.middle);
  // The houses' blue shade lies on it, ragged as their roofs.
  for (let x = x0; x < x1; x++) {
    const deep = SHADE_ROWS * rd + 1.5 * Math.sin(0.07 * x) + 1.2 * Math.sin(0.19 * x + 2);
    R(ctx, x, from, 1, Math.round(road0 - from + deep), SNOW.shade);
    P(ctx, x, road0 + Math.round(deep), SNOW.edge);
  }
  for (let x = x0; x < x1; x++) {
    for (const [share, deep] of [
      [0.22, 0.16],
      [0.62, 0.2],
    ]) {
      const from = Math.round(road0 + share * rd + 0.9 * Math.sin(0.045 * x + 3 * share));
      const rows = Math.max(1, Math.round(deep * rd + 0.5 * Math.sin(0.09 * x + share)));
      R(ctx, x, from, 1, rows, hash(0.6 * Math.floor(x / 5) + share) < 0.2 ? SNOW.shade : slush);
      P(ctx, x, from + rows, SNOW.light);
    }
    const high = 2 + Math.round(1.3 * Math.sin(0.09 * x) + 0.9 * Math.sin(0.31 * x + 1));
    R(ctx, x, road1 + 1 - high, 1, high + 1, SNOW.light);
    P(ctx, x, road1 + 2, SNOW.shade);
    if (hash(1.9 * x) < 0.12) R(ctx, x, near1 + Math.floor(3 * hash(x)), 3, 1, SNOW.shade);
  }
}

const isGreen = (t: DistrictType) => t === 'park' || t === 'temple';

/** Paves the columns x0 … x1 − 1 of a district of type `t`, and lays the small things on its ground. */
export function townStreet(
  kit: StreetKit,
  x0: number,
  x1: number,
  st: StreetStyle,
  t: DistrictType,
  rows: StreetRows,
): void {
  const { fx: ctx, Sn } = kit;
  const { fs, rd, road0, road1, near1 } = rows;
  const W = x1 - x0;
  const green = isGreen(t);
  const pave = green ? lighter(st.pave, 0.08) : st.pave;
  const road = green ? mix(st.pave, st.road, 0.4) : st.road;
  const surface = DSURF[kit.curK] ?? TSTY2[kit.id]?.surf;
  const ground: Ground = { x0, x1, green, pave, road, surface, grass: grassPal(kit.season), rows };

  const joint = darker(pave, 0.2);
  pavingStones(ctx, { x0, x1, y0: 200, y1: 201 + fs, ...FLAGS }, pave, joint);
  R(ctx, x0, 200 + fs, W, 1, st.curb);
  R(ctx, x0, road0, W, rd, road);
  if (green) flagstones(ctx, ground);
  else speckles(ctx, ground, ASPHALT.includes(st.road));
  surfacing(ctx, ground, Sn.snow === true);
  R(ctx, x0, road1, W, 1, st.curb);
  R(ctx, x0, road1 + 1, W, 1, lighter(st.curb, 0.2));
  pavingStones(ctx, { x0, x1, y0: road1 + 2, y1: near1, ...FLAGS }, pave, joint);
  const verge = kit.even ? kit.dis.some(({ lm, type }) => lm && isGreen(type)) : green;
  nearEdge(ctx, { ...ground, green: verge });
  if (!Sn.snow) ownGround(ctx, ground, kit.id, kit.season);
  if (!Sn.snow) streetDetail(kit, x0, x1, st, t, rows, surface, pave, road, verge);
  w21Street(kit, x0, x1, t, rows, surface, road);
  if (Sn.snow) snowed(ctx, x0, x1, road, rows);
  if (TSTY2[kit.id]?.rails) rails(ctx, ground);
}

/** Rows of a course of paving, and how far it may reach into the next district. */
const COURSE = 2;
const REACH = 13;

/**
 * Where two districts' grounds meet at column X, each course ends elsewhere: a straight edge would look like a cut. The second ground may
 * begin at another column.
 */
export function interlock({ front, D }: Pick<StreetKit, 'front' | 'D'>, X: number, next = X, top = 200): void {
  const { px, width } = front;
  for (let y = top; y < top + D; y++) {
    const reach = Math.round((2 * hash(1.7 * Math.floor(y / COURSE) + 0.3 * X) - 1) * REACH);
    for (let k = 0; k < Math.abs(reach); k++) {
      const [left, right] = [X - 1 - k, next + k];
      if (left < 0 || right >= width) continue;
      const [to, from] = reach < 0 ? [left, right] : [right, left];
      px[y * width + to] = px[y * width + from];
    }
  }
  front.touch();
}
