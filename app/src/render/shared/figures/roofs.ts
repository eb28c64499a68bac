// What stands over the strip's platform: the roofs on which the robot climbs and under which nobody needs an umbrella; and the
// bench on which he sits.
import type { View } from '../../../core/records/view';
import { inWide } from '../../surface';
import { frame } from '../../traces';
import type { XY } from '../../types';
import { WM } from '../metrics';
import { type LayoutItem, SLAY } from '../station/layout';
import { propX, propY } from '../station/site-things';
import { bState, stationOf } from '../station/station-state';

const EDGE = 3;
const LOWEST = 10;
const covers = ({ x, w, h }: LayoutItem, X: number) => h >= LOWEST && X >= x + EDGE && X <= x + w - EDGE;
const topOf = ({ g, h }: LayoutItem) => Math.round(g - h + 1);

/** Also the seam where two canopies meet bears him. */
const carries = ({ x, w, h }: LayoutItem, X: number) => h >= LOWEST && X >= x - EDGE && X <= x + w + EDGE;

/** Rows that he needs above a roof for his face to be seen. In a lower strip he stays on the platform under it. */
const HEADROOM = 22;
const standOn = (item: LayoutItem) => (topOf(item) < HEADROOM ? WM.f0 : topOf(item));

/** The top row of the roof over a column: the canopy before any house. */
export function roofY(X: number, fallback: number): number {
  for (const item of SLAY.items) if (item.id === 'roof' && carries(item, X)) return standOn(item);
  for (const item of SLAY.items) if (item.row === 'front' && covers(item, X)) return standOn(item);
  return fallback;
}

/** The canopy keeps the rain off, as long as it stands. */
export function sheltered(X: number): boolean {
  if (!inWide || WM.sc !== 'station' || !frame.view) return false;
  if (bState(stationOf(frame.view), 'roof')?.state !== 'done') return false;
  // Also the seam where two canopies meet, or umbrellas would flash up there.
  const over = SLAY.items.filter((item) => item.id === 'roof' && carries(item, X));
  return over.length > 1 || over.some((item) => covers(item, X));
}

const bench: XY = [0, 0];
/** Column and ground row of the first bench that can be sat on. */
export function benchAt(view: View): XY | null {
  const props = view.station?.props;
  if (!props) return null;
  for (let i = 0; i < props.length; i++) {
    const prop = props[i];
    if (prop.id !== 'bench' || prop.state === 'broken') continue;
    bench[0] = propX('bench', prop.x);
    bench[1] = propY('bench', i);
    return bench;
  }
  return null;
}
