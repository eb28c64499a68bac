// A settlement as drawing sees it: its look, its two residents, and who of them greets the robot.
import type { SettlementView, TownView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { VIL } from '../../data/settlements';
import { R } from '../records';

const PLACES = [52, 132];
const GREETS_SEC = 6;

const view: SettlementView = { id: '', parent: '', look: '', sea: false, folk: [], greet: null };

function fill(id: string): SettlementView | null {
  const place = own(VIL, id);
  if (!place) return null;
  if (view.id !== id) {
    const { parent, look, sea = false } = place;
    const folk = place.folk.map(({ id: who, arch, look: looks }, i) => ({ id: who, arch, look: looks, x: PLACES[i] }));
    Object.assign(view, { id, parent, look, sea, folk });
  }
  const greeter = R.v13folk;
  view.greet = greeter && R.t - greeter.t < GREETS_SEC ? greeter.id : null;
  return view;
}

/** Every frame. */
export function vilView(town: TownView): void {
  town.vil = fill(town.id);
  town.parent = town.vil?.parent ?? null;
  town.look = town.vil?.look ?? null;
}
