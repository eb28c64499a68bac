// Where a holiday's things and the merchant's cart stand before the full window's line. The robot stops beside them.
import type { View } from '../../../../core/records/view';
import { HOLIDAY_COLUMN } from '../../../../data/holidays';
import { TALL_W } from '../../../surface';
import { RARE } from '../../../traces';
import { s16List } from '../../station/site-things';

export const celebrates = ({ station, fest13 }: View): boolean => !!(station?.fest13 ?? fest13);

/** The game chooses the side; pictures without its record show them on the left. */
export const holidayColumn = ({ fest13 }: View): number => fest13?.x ?? HOLIDAY_COLUMN.left;

/** The cart's place, and the visit for which it was chosen. */
const cart = { at: 0, since: Number.NaN };

/** Where the wandering merchant's cart begins: on the side that a building site or a holiday left free when he came. */
export function merchantColumn(view: View): number {
  if (RARE.id !== 'trader' || cart.since === RARE.t0) return cart.at;
  const holiday = view.station?.fest13 ?? view.fest13?.id;
  const taken = s16List(view)?.[0]?.x ?? (holiday ? holidayColumn(view) : HOLIDAY_COLUMN.left);
  cart.at = taken < TALL_W / 2 ? 122 : 8;
  cart.since = RARE.t0;
  return cart.at;
}
