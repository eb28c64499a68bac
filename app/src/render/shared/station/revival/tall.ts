// The stage's details in the full window's station picture.
import { season as seasonPalette } from '../../../../art/sky';
import { type Ctx, Surface } from '../../../../art/surface';
import type { StationView } from '../../../../core/records/view';
import { TALL_W } from '../../../surface';
import { bState } from '../station-state';
import { inSeason } from './buildings';
import { newTallDetails } from './live';
import { rev21Residual } from './lived-in';
import { rev21Weeds } from './paving';
import { rev21Cat, rev21Chimney, rev21Planter, rev21Post, rev21Umbrellas } from './small-things';

/** Stages 0 to 2. */
const WEEDS = [0.8, 0.48, 0.2] as const;
/** The station house in the picture, and the room around it for vines. */
const HOUSE = { x: 0, y: 96, w: 66, h: 64 };
const MARGIN = 4;
const SEED = 37;

function agedHouse(x: Ctx, stage: number, season: string): void {
  const { x: X, y: Y, w, h } = HOUSE;
  // The house gets 4 spare columns on either side and 4 rows above, but only 2 rows below: 74 × 70
  // in all.
  const aside = new Surface(w + 2 * MARGIN, h + 2 * MARGIN - 2);
  const picture = (x as Ctx & { canvas: Surface }).canvas;
  aside.getContext().drawImage(picture, X, Y, w, h, MARGIN, MARGIN, w, h);
  rev21Residual(aside, SEED, stage, MARGIN);
  inSeason(aside, season);
  // Cleared first, or the old house would show through wherever the aged one is transparent. Only
  // the inner part returns, so growth in the margin is cut off.
  x.clearRect(X, Y, w, h);
  x.drawImage(aside, MARGIN, MARGIN, w, h, X, Y, w, h);
}

/** Without a record of it the station house stands. */
function houseStands(station: StationView | null): boolean {
  // Also true for a null station or one whose list lacks the station house; only a listed one that
  // is not done counts as missing.
  if (!station?.buildings?.some((b) => b.id === 'ticket_office')) return true;
  return bState(station, 'ticket_office')?.state === 'done';
}

/** Lays a stage's details over the station's picture. */
export function rev21Tall(x: Ctx, stage: number, season: string, station: StationView | null): void {
  // Replaces the last picture's details at every stage, so that no cat or smoke lingers from an
  // earlier one.
  const live = newTallDetails();
  const palette = seasonPalette(season);
  const stands = houseStands(station);
  if (stage < 3) {
    if (stands) agedHouse(x, stage, season);
    // Joints lie on rows 166, 171 and 176, the last before the end at 177.
    rev21Weeds(x, 0, TALL_W, 162, 177, WEEDS[stage], !!palette.snow, [166, 5, 14]);
  }
  if (stage >= 4) rev21Post(x, 69, 167);
  if (stage >= 5) {
    rev21Planter(x, 107, 166, palette, 5);
    rev21Umbrellas(x, 61, 166);
  }
  if (stage >= 6 && stands) {
    rev21Chimney(x, 52, 113);
    // The pipe's top pixels are on row 105, so the smoke starts right above them, one column in
    // from its left edge. Move both together.
    live.smoke = [53, 104];
    // The live pass paints tail and blinking eyes relative to this point, so it must equal the one
    // given to `rev21Cat`.
    live.cat = [53, 144];
    rev21Cat(x, 53, 144);
  }
  // One cord of 50 columns that drops 4 rows to the right; `bunting` hangs 7 pennants on it.
  if (stage === 7) live.lines.push([72, 127, 122, 131]);
}
