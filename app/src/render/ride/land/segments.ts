// Which kind of land comes where. The region's route says it, unless the game has its train run through scenery of its own; either way an
// answer once given holds for the whole trip, so that no land changes under the player's eyes.
import { NEAR_TYPES, SEGM, SEGN, segType } from '../../../art/land';

/** Bands of chunks, from far to near. `mid2` is a second row of hills behind the first. */
export type Band = 'mid2' | 'mid' | 'near' | 'front' | 'under';

/** The hills that go with a scenery of the game's. */
const HILLS: ReadonlyMap<string, string> = new Map([
  ['coast', 'sea'],
  ['mountain', 'forest_hills'],
  ['forest', 'forest_hills'],
  ['city_edge', 'plain_town'],
  ['rice', 'terraces'],
  ['village', 'village_hill'],
  ['river', 'hills'],
]);

/** Segments by which the bands below the line are ahead of the fields beyond it, lest they mirror them. */
const AHEAD = { front: 5, under: 11 };
const HILLS_AHEAD = 3;

const answers = new Map<string, Map<number, string>>();
const trip = { key: '', scenery: null as string | null, town: '' };

function choose(band: Band, region: string, s: number, scenery: string | null): string {
  const near = scenery && NEAR_TYPES.has(scenery) ? scenery : null;
  if (band === 'near') return near ?? segType('near', region, s);
  if (band === 'mid') return HILLS.get(scenery ?? '') ?? segType('mid', region, s);
  if (band === 'front') return segType('near', region, s + AHEAD.front);
  if (band === 'under') return near ?? segType('near', region, s + AHEAD.under);
  return segType('mid', region, s + HILLS_AHEAD);
}

/** What the trip shows on a segment of a band. */
export function landSeg(band: Band, region: string, s: number): string {
  const key = `${band}|${region}`;
  let known = answers.get(key);
  if (!known) {
    known = new Map();
    answers.set(key, known);
  }
  let kind = known.get(s);
  if (!kind) {
    kind = choose(band, region, s, trip.scenery);
    known.set(s, kind);
  }
  return kind;
}

const WATER = new Set(['river', 'coast']);

/** Whether a trip has water between two places of a band. What is still to come stays open. */
export function waterBetween(band: Band, region: string, from: number, to: number): boolean {
  const known = answers.get(`${band}|${region}`);
  for (let s = Math.floor(from / SEGN); SEGN * s < to; s++) {
    if (WATER.has(known?.get(s) ?? choose(band, region, s, trip.scenery))) return true;
  }
  return false;
}

/** What a segment is in a picture that belongs to no trip. */
export const routeSeg = (band: Band, region: string, s: number): string => choose(band, region, s, null);

/** How far hills and fields pass for each step of the way. */
export const PASSES = { mid: 0.12, near: 0.4 };

/** The kind of land at a column of such a picture, where its train stands at `d`. */
export const kindAt = (band: 'mid' | 'near', region: string, d: number, x: number): string =>
  routeSeg(band, region, Math.floor((PASSES[band] * d + x) / (band === 'mid' ? SEGM : SEGN)));

/** The town that the trip leads to, or comes from. */
export const townOfTrip = (): string => trip.town;

/** Tells the trip, its town and the scenery that its coming stretches have; true when it is another trip than before. */
export function onTrip(key: string, scenery: string | null, town: string): boolean {
  trip.scenery = scenery;
  trip.town = town;
  if (trip.key === key) return false;
  trip.key = key;
  answers.clear();
  return true;
}
