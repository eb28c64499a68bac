// What special days bring to the ground around the tall station: the holiday's things and the person of a story before the line, and
// nearer to the viewer what the robot keeps of ended stories and from the merchant. On the platform a parked train would hide them all day.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import type { ChoreEntry } from '../../strip/chores/entries';
import type { ChorePainter } from '../../strip/chores/kit';
import { G13, storyGifts } from '../../strip/holidays/gifts';
import { holiday } from '../../strip/holidays/painter';
import { ARC13, arcPerson, personAtStation } from '../../strip/holidays/person';
import { takeHoliday } from '../../strip/holidays/platform';
import { F13 } from '../../strip/holidays/set';
import { DEP } from '../../strip/metrics';
import { boughtPieces } from '../../strip/rare/pieces';
import { s16List, TG } from '../../strip/station/site-things';
import { TALL_W } from '../../surface';
import { feetRow } from '../figures/footing';

/** Middle columns on either side of a building site. */
const [LEFT, RIGHT] = [36, 138];
/** The meadow before the garden. */
const NEAR = 283;
const SHELF = 112;
const PIECES = [16, 29, 42, 55, 68, 81];

const entry = { z: 0, i: 90 } as ChoreEntry;

/** Chores find their row by the strip's depth band: for that long it is one row. */
function onRow(y: number, draw: () => void): void {
  const { near, far } = DEP;
  DEP.near = DEP.far = y;
  try {
    draw();
  } finally {
    Object.assign(DEP, { near, far });
  }
}

function put(x: Ctx, painter: ChorePainter, X: number, y: number, view: View, t: number): void {
  Object.assign(entry, { X, season: view.season, wx: view.weather });
  onRow(y, () => {
    painter.still?.(x, entry, X, y, t);
    painter.moving?.(x, entry, X, y, t);
    painter.figures?.(x, entry, X, y, t);
  });
}

const holidayColumn = (view: View): number => ((s16List(view)?.[0]?.x ?? 0) < TALL_W / 2 ? RIGHT : LEFT);

export function specialDays(x: Ctx, view: View, t: number): void {
  takeHoliday(view);
  if (F13.f) put(x, holiday, holidayColumn(view), TG(), view, t);
  if (personAtStation(view)) arcPerson(x, ARC13, ARC13.x ?? TALL_W / 2, feetRow(ARC13 as { x: number }), t);
  // They would be in the way of the rake.
  if (view.garden.active) return;
  boughtPieces(x, view, t, 0, NEAR, PIECES);
  if (G13.g.length) put(x, storyGifts, SHELF, NEAR, view, t);
}

/** Over the finished picture. */
export function specialDaysGlow(view: View, t: number): void {
  if (!F13.f) return;
  const X = holidayColumn(view);
  entry.X = X;
  onRow(TG(), () => holiday.light?.(entry, X, TG(), t));
}
