// Where a holiday's things and the merchant's cart stand before the full window's line. The robot stops beside them.
import type { View } from '../../../../core/records/view';
import { HOLIDAY_COLUMN } from '../../../../data/holidays';
import { TALL_W } from '../../../surface';
import { s16List } from '../../station/site-things';

/** The game chooses the side; pictures without its record show them on the left. */
export const holidayColumn = ({ fest13 }: View): number => fest13?.x ?? HOLIDAY_COLUMN.left;

/** Where the wandering merchant's cart begins: on the side that a building site or a holiday leaves free. */
export function merchantColumn(view: View): number {
  const holiday = view.station?.fest13 ?? view.fest13?.id;
  const taken = s16List(view)?.[0]?.x ?? (holiday ? holidayColumn(view) : HOLIDAY_COLUMN.left);
  return taken < TALL_W / 2 ? 122 : 8;
}
