// The rock garden as drawing sees it.
import type { GardenView } from '../../core/records/view';
import { R, state } from '../records';

export function gardenView(): GardenView {
  // One shared object is refilled on every call, so its contents change under whoever keeps it.
  const v = R.gview;
  v.lines.length = 0;
  for (const line of state.garden.lines) v.lines.push(line);
  // A stroke still being drawn needs two points to show.
  if (R.garden.mode && R.garden.cur && R.garden.cur.length > 1) v.lines.push(R.garden.cur);
  v.stones = state.garden.stones;
  v.active = R.garden.mode;
  return v;
}
