// Where a holiday's things stand before the full window's line: clear of a building site and of the great shrine. The robot stops beside them.
import type { View } from '../../../../core/records/view';
import { v8WardsOf } from '../../../night/wards/place';
import { TALL_W } from '../../../surface';
import { s16List } from '../../station/site-things';

/** Middle columns on either side of a building site. */
export const [LEFT, RIGHT] = [27, 138];
const BESIDE = 20;

/** On the right stands the morning's board, on the left the shrine once it is built. */
export function holidayColumn(view: View): number {
  const site = s16List(view)?.[0]?.x;
  if (site !== undefined) return site < TALL_W / 2 ? RIGHT : LEFT;
  return v8WardsOf(view)?.items.some(({ x }) => Math.abs(x - LEFT) < BESIDE) ? RIGHT : LEFT;
}

/** Where the wandering merchant's cart begins: on the side that a building site or a holiday leaves free. */
export function merchantColumn(view: View): number {
  const holiday = view.station?.fest13 ?? view.fest13?.id;
  const taken = s16List(view)?.[0]?.x ?? (holiday ? holidayColumn(view) : LEFT);
  return taken < TALL_W / 2 ? 122 : 8;
}
