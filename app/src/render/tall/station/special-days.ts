// What special days bring to the ground around the tall station: the holiday's things and the person of a story before the line, and
// nearer to the viewer what the robot keeps of ended stories and from the merchant. On the platform a parked train would hide them all day.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { LEFT_OUT } from '../../page/box';
import { shownColumn } from '../../shared/figures/columns';
import { feetRow } from '../../shared/figures/footing';
import { crowd } from '../../shared/moments/day-hundred/crowd';
import { d100On } from '../../shared/moments/day-hundred/today';
import { G13, storyGifts } from '../../shared/moments/holidays/gifts';
import { holiday } from '../../shared/moments/holidays/painter';
import { ARC13, arcPerson, personAtStation, turnToHim } from '../../shared/moments/holidays/person';
import { takeHoliday } from '../../shared/moments/holidays/platform';
import { F13 } from '../../shared/moments/holidays/set';
import { merchantColumn } from '../../shared/moments/holidays/tall-column';
import { tallMerchant } from '../../shared/moments/rare/merchant';
import { boughtPieces } from '../../shared/moments/rare/pieces';
import { cosyDraw, cosyGlow } from '../../shared/station/decorations';
import type { StationRows } from '../../shared/station/layout';
import { p20Koi } from '../../shared/station/specials/pond';
import { TALL_H, TALL_W } from '../../surface';
import { atFoot, lightAtFoot, onTallColumns } from './at-foot';
import { plantsBefore } from './vegetables';

/** The row of a holiday's things: from there they reach up to the platform's edge, and before a train people stand nearer. */
const HOLIDAY = 216;
/** The meadow between the garden and the vegetable beds. */
const NEAR = 276;
/** Where the great day's visitors stroll, between the line and the garden. */
const STROLL = { f0: 202, f1: 225, H: TALL_H } as StationRows;
/** What he has bought for the season stands on the same row, clear of the columns that a narrow window leaves out. */
const SEASONAL = { front: HOLIDAY - 6 } as StationRows;
const POND: [number, number] = [150, 286];
const SHELF = 122;
const PIECES = [55, 64, 72, 80, 89, 98];

/** What stands there to celebrate the day and the season, and the merchant's cart, behind whoever has stepped across the line. */
export function celebration(x: Ctx, view: View, t: number): void {
  takeHoliday(view);
  if (F13.f) atFoot(x, holiday, F13.tall, HOLIDAY, view, t);
  onTallColumns(() => cosyDraw(x, view, t, SEASONAL, true), LEFT_OUT + 1);
  tallMerchant(x, t, merchantColumn(view));
}

export function specialDays(x: Ctx, view: View, t: number): void {
  if (view.station?.buildings.some(({ id, state }) => id === 'koi_pond' && state === 'done')) p20Koi(x, t, POND);
  if (d100On(view)) crowd(x, 0, TALL_W, t, STROLL);
  const person = personAtStation(view) && view.arc13?.person;
  if (person) {
    const column = Math.round(shownColumn(person));
    turnToHim(column, view.robot && shownColumn(view.robot));
    arcPerson(x, ARC13, column, feetRow(person), t);
  }
  // They would be in the way of the rake.
  if (view.garden.active) return;
  boughtPieces(x, view, t, 0, NEAR, PIECES);
  if (G13.g.length) atFoot(x, storyGifts, SHELF, NEAR, view, t);
  if (G13.g.length || view.station?.rareDecor?.length) plantsBefore(x, view);
}

/** Over the finished picture. */
export function specialDaysGlow(t: number): void {
  cosyGlow();
  if (!F13.f) return;
  lightAtFoot(holiday, F13.tall, HOLIDAY, t);
}
