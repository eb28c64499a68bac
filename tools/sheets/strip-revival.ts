// The eight stages in which the home station comes back to life: the whole strip, its buildings one by one, and the name board.
import type { Surface } from '../../app/src/art/surface';
import { rev21Bld } from '../../app/src/render/shared/station/revival/buildings';
import { rev21Sign } from '../../app/src/render/shared/station/revival/name-board';
import type { SheetItem, Sheets } from '../sheet';
import { cut, stationFrame } from './strip-station';

/**
 * Each sheet draws its stages in this order, and the same numbers index STANDING, so both lists
 * must stay equally long. A stage without an entry would pass undefined, and the station would
 * then fall back to its default of 20 buildings.
 */
const STAGES = [0, 1, 2, 3, 4, 5, 6, 7];
/** How many buildings stand at each stage. */
const STANDING = [0, 2, 5, 8, 11, 14, 17, 20];

/**
 * Paints the whole station and keeps a window 330 wide. The sheets start it at 110 or 300, so it
 * shows columns 110 to 439 or 300 to 629, overlapping in the middle.
 */
function strip(stage: number, season: string, left: number, hour = 12): Surface {
  // With `from` equal to `stage`, the record names no change between two stages.
  const rev = { stage, from: stage, k: 1 };
  // At stage 3 this makes 8 buildings done and the ninth half built.
  const whole = stationFrame({ w: 640, h: 100, season, hour, standing: STANDING[stage], more: { rev } });
  return cut(whole, left, 0, 330, 100);
}

/**
 * The `!` only quiets the type checker; an id for which rev21Bld gave null would throw at `.c`.
 */
const buildings = (id: string, state: 'ruin' | 'done', season = 'summer'): SheetItem[] =>
  STAGES.map((stage) => ({ label: `${id} ${stage}`, picture: rev21Bld(id, state, season, 1, 0, stage)!.c }));

export const sheets: Sheets = {
  'revival-left': () => STAGES.map((s) => ({ label: `stage ${s}`, picture: strip(s, 'summer', 110) })),
  'revival-right': () => STAGES.map((s) => ({ label: `stage ${s}`, picture: strip(s, 'autumn', 300) })),
  'revival-winter': () => STAGES.map((s) => ({ label: `stage ${s}`, picture: strip(s, 'winter', 110) })),
  'revival-ruins': () => ['ticket_office', 'house1', 'shrine', 'depot'].flatMap((id) => buildings(id, 'ruin')),
  'revival-homes': () => ['ticket_office', 'tea_house', 'waiting_room'].flatMap((id) => buildings(id, 'done')),
  'revival-name': () =>
    STAGES.flatMap((s) =>
      ['summer', 'autumn', 'winter'].map((season) => ({ label: `${s} ${season}`, picture: rev21Sign(s, season) })),
    ),
};
