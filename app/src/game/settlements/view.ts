// A settlement as drawing sees it.
import type { SettlementView, TownView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { VIL } from '../../data/settlements';

const view: SettlementView = { id: '', parent: '', look: '' };

function fill(id: string): SettlementView | null {
  const place = own(VIL, id);
  if (!place) return null;
  view.id = id;
  view.parent = place.parent;
  view.look = place.look;
  return view;
}

/** Every frame. */
export function vilView(town: TownView): void {
  town.vil = fill(town.id);
  town.look = town.vil?.look ?? null;
}
