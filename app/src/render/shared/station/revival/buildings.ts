// The picture of a station building as the stage of revival shows it. Each is painted once; callers only read the records.
import { season as seasonPalette } from '../../../../art/sky';
import { type BuildingSprite, type BuildingState, bld, bld15 } from '../../../../art/station/buildings';
import { turnLeaves } from '../../../../art/station/leaves';
import { stillLit } from '../../../../art/station/lights';
import { snowOn } from '../../../../art/station/snow';
import { Surface } from '../../../../art/surface';
import type { Anchored } from '../../../types';
import { rev21Homely, rev21Residual } from './lived-in';
import { rev21Seed } from './stages';
import { rev21Weather } from './weathering';

/** Paving, lamps and beds have no walls that could weather. */
const NEVER: ReadonlySet<string> = new Set(['platform', 'lamp_row', 'flower_beds', 'garden', 'bridge']);
const HOMES: ReadonlySet<string> = new Set([
  'house1',
  'house2',
  'house3',
  'house4',
  'ticket_office',
  'waiting_room',
  'tea_house',
  'bathhouse',
]);

/** The neighbours have never left: whatever the years have done to their houses, a lantern hangs there. */
export const NEIGHBOURS: ReadonlySet<string> = new Set([
  'house1',
  'house2',
  'house3',
  'house4',
  'tea_house',
  'bathhouse',
]);

/** Behind so many windows of a ruin a lamp burns at night. The robot keeps one in the old ticket office. */
export const litWindows = (id: string): number => (NEIGHBOURS.has(id) ? 2 : id === 'ticket_office' ? 1 : 0);

const pictures = new Map<string, BuildingSprite>();

/** The art kit's own picture serves where a stage changes nothing. */
function asPainted(id: string, state: BuildingState, stage: number, tall: boolean): boolean {
  if (stage < 0 || state === 'build' || NEVER.has(id)) return true;
  if (state !== 'done') return stage === 0;
  return stage === 3 || (stage > 3 && (tall || !HOMES.has(id)));
}

/** The season's leaves and fresh snow lie over what the years have done. */
export function inSeason(c: Surface, season: string): void {
  turnLeaves(c, season);
  if (seasonPalette(season).snow) snowOn(c);
}

const copyOf = ({ width, height, px }: Surface): Surface => {
  const copy = new Surface(width, height);
  copy.px.set(px);
  return copy;
};

function paint(
  id: string,
  finished: BuildingSprite,
  state: BuildingState,
  stage: number,
  season: string,
  seed: number,
): BuildingSprite {
  const { w, h, ax, lights, wins, smoke } = finished;
  const c = copyOf(finished.c);
  const margin = ax || 4;
  if (state !== 'done') {
    rev21Weather(c, (seed % 97) + 1, stage, wins, margin);
    inSeason(c, season);
    return { c, w, h, ax, ...stillLit(id, finished), state };
  }
  if (stage < 3) {
    rev21Residual(c, (seed % 89) + 1, stage, margin);
    inSeason(c, season);
  } else rev21Homely(c, seed, stage, wins, season);
  return { c, w, h, ax, lights, wins, smoke, state };
}

/** `mod` is the segment of a building that stands in several; `tall` chooses the full window's art. */
export function rev21Bld(
  id: string,
  state: BuildingState,
  season: string,
  p: number,
  mod: number | undefined,
  stage: number,
  tall = false,
): (BuildingSprite & Anchored) | null {
  const art = (as: BuildingState, progress: number) =>
    (tall ? bld(id, as, season, progress) : bld15(id, as, season, progress, mod)) as (BuildingSprite & Anchored) | null;
  const own = art(state, p);
  if (!own || asPainted(id, state, stage, tall)) return own;
  const key = `${tall ? 't' : 'w'}${id}|${state}|${season}|${mod ?? 0}|${stage}`;
  let picture = pictures.get(key);
  if (!picture) {
    const finished = state === 'done' ? own : art('done', 1);
    if (!finished) return own;
    picture = paint(id, finished, state, stage, season, rev21Seed(id) + 7 * (mod ?? 0));
    pictures.set(key, picture);
  }
  return picture as BuildingSprite & Anchored;
}
