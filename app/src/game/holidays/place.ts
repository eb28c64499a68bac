// Where a holiday's things stand in the full window: on the side that building sites and wards leave free.
import { onNewGame } from '../../core/new-game';
import { STB } from '../../data/buildings';
import { HOLIDAY_COLUMN } from '../../data/holidays';
import { own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { state } from '../records';

/** Today's things, once they have their place. */
const things = { day: 0, x: 0 };
onNewGame(() => {
  things.day = 0;
});

/** From here on a building site with its piles leaves the left free, before it the right. */
const MIDDLE = 60;
/** The large shrine and the bell stand where the things would. */
const BESIDE = 20;
const wardThere = () =>
  Object.keys(state.v8.w).some((id) => Math.abs((own(V8.WARDS, id)?.x ?? 0) - HOLIDAY_COLUMN.left) < BESIDE);

/** They keep their column all day, unless a building is begun there. */
export function holidayX(): number {
  const site = own(STB, state.station?.cur ?? '')?.x;
  const free = site === undefined ? null : HOLIDAY_COLUMN[site < MIDDLE ? 'right' : 'left'];
  if (things.day !== state.day || (free !== null && things.x !== free)) {
    things.day = state.day;
    things.x = free ?? HOLIDAY_COLUMN[wardThere() ? 'right' : 'left'];
  }
  return things.x;
}
