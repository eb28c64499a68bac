// What one draw knows about the robot before any pose: his parts, colours, worn and held things and their measures.
// There is one record for the whole module; every call refills it, so nobody keeps it.
import { clamp, round } from './maths';
import { DEFAULT_COLORS } from './paint/colours';
import { palette, type RigPalette, resolveCol } from './paint/palette';
import type { RigParams } from './params';
import {
  type AntennaId,
  ARMS,
  type ArmsId,
  BODIES,
  type BodyId,
  HEADS,
  type HeadId,
  HIPS,
  type LegsId,
  PARTS,
} from './parts';
import { ITEM_ALIAS } from './vocabulary';

export interface RigConfig {
  head: HeadId;
  body: BodyId;
  arms: ArmsId;
  legs: LegsId;
  ant: AntennaId;
  pal: RigPalette;
  /** Rust level, 0..4. */
  rn: number;
  /** Worn on the head, neck, back and chest. */
  wh: string | null;
  wn: string | null;
  wb: string | null;
  wg: string | null;
  /** The held thing. */
  hold: string | null;
  bw: number;
  bh: number;
  /** The row under the body, seen from the ground row. */
  hip: number;
  /** Columns of the near and far shoulder from the body's centre, seen from the front. */
  shN: number;
  shF: number;
  /** Lengths of the upper and lower arm. */
  la: number;
  lb: number;
  mood: number;
  /** Height of the seat, or null when he has none. */
  seat: number | null;
  noZ: boolean;
}

const { main, accent, eye } = DEFAULT_COLORS;
const CF: RigConfig = {
  head: 'box',
  body: 'box',
  arms: 'hands',
  legs: 'legs',
  ant: 'single',
  pal: palette(main, accent, eye),
  rn: 0,
  wh: null,
  wn: null,
  wb: null,
  wg: null,
  hold: null,
  bw: 10,
  bh: 9,
  hip: -7,
  shN: 5,
  shF: -7,
  la: 3,
  lb: 3,
  mood: 0,
  seat: null,
  noZ: false,
};

/** A number, or null for what is unset or no number. 0 is a value. */
export function numberOf(value: unknown): number | null {
  if (value === null || value === undefined || value === '') return null;
  const n = Number(value);
  return Number.isNaN(n) ? null : n;
}

const known = <T extends object>(table: T, id: unknown, otherwise: keyof T): keyof T =>
  typeof id === 'string' && Object.hasOwn(table, id) ? (id as keyof T) : otherwise;

/** The palette of a record's three colours. */
export function paletteOf(st: RigParams): RigPalette {
  const { colors } = st;
  return palette(
    resolveCol(colors?.main ?? st.paint, main),
    resolveCol(colors?.accent, accent),
    resolveCol(colors?.eye, eye),
  );
}

function heldThing(st: RigParams): string | null {
  const id = st.holding || (st.arms === 'broom' || st.arms === 'lantern' ? st.arms : null);
  return id ? (ITEM_ALIAS.get(id) ?? id) : null;
}

export function config(st: RigParams): RigConfig {
  const { parts, wear } = st;
  CF.head = known(HEADS, parts?.head, 'box');
  CF.body = known(BODIES, parts?.body, 'box');
  CF.arms = known(ARMS, parts?.arms, 'hands');
  CF.legs = known(HIPS, parts?.legs || st.legs, 'legs');
  const antenna = parts?.antenna as AntennaId;
  CF.ant = PARTS.antenna.includes(antenna) ? antenna : 'single';
  CF.pal = paletteOf(st);
  CF.rn = round(clamp(numberOf(st.rust) ?? 0, 0, 1) * 4);
  CF.wh = wear?.head || null;
  CF.wn = wear?.neck || (st.scarf ? 'red_scarf' : null);
  CF.wb = wear?.back || null;
  CF.wg = wear?.badge || null;
  CF.hold = heldThing(st);
  const { w, h } = BODIES[CF.body];
  const half = Math.floor(w / 2);
  CF.bw = w;
  CF.bh = h;
  CF.hip = HIPS[CF.legs];
  CF.shN = w - half;
  CF.shF = -half - 2;
  [CF.la, CF.lb] = ARMS[CF.arms];
  CF.mood = numberOf(st.mood) ?? 0;
  CF.seat = numberOf(st.seat);
  CF.noZ = !!st.noZ;
  return CF;
}
