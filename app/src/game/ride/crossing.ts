// The level crossing ahead, with its bells, and the horn before a tunnel's portal. The crossing is the one in the picture; while
// there is none to ask, the fixed layout of the line has its own.
import { QM } from '../../core/qm';
import type { Crossing } from '../../core/records/view';
import { R } from '../records';
import { audio, sfx } from '../shared/calls';
import { ownLen } from '../station/own-train';
import { RD, rideLoco } from './record';
import { drawnCrossing } from './scenery';
import { CROSSING_AT, PERIOD } from './structures';

const SEEN_FROM = 460;
const CLOSED_FROM = 260;
const SEEN_BEHIND = 160;
const TUNNEL_AT = 1600;

/** What was last seen and horned: the crossing's state and the tunnel's start. */
const last: { state: Crossing['state'] | null; tunnel: number | null } = { state: null, tunnel: null };
/** The layout's own crossing, refilled. */
const own: Crossing = { state: 'open', d: 0, dist: 0, x: null };

function stateAt(dist: number, length: number): Crossing['state'] {
  if (dist > CLOSED_FROM) return 'approach';
  if (dist > 0) return 'closed';
  return dist > -length ? 'passing' : 'open';
}

function ownCrossing(): Crossing | null {
  const p = RD.d + rideLoco();
  const n = Math.floor(p / PERIOD);
  const length = ownLen();
  let nearest: number | null = null;
  for (let m = n - 1; m <= n + 1; m++) {
    if (m < 0 || m % 2) continue;
    const dist = PERIOD * m + CROSSING_AT - p;
    if (dist <= -(length + SEEN_BEHIND) || dist >= SEEN_FROM) continue;
    if (nearest === null || Math.abs(dist) < Math.abs(nearest)) nearest = dist;
  }
  if (nearest === null) return null;
  own.state = stateAt(nearest, length);
  own.d = p + nearest;
  own.dist = Math.round(nearest);
  return own;
}

export function crossingCalc(): Crossing | null {
  const drawn = drawnCrossing();
  R.xingOwn = drawn === undefined;
  if (drawn === undefined) return ownCrossing();
  return drawn?.state ? drawn : null;
}

function secondsTo(crossing: Crossing): number | null {
  if (crossing.eta !== undefined && crossing.eta !== null) return crossing.eta;
  return crossing.dist !== null && RD.v > 1 ? Math.max(0, crossing.dist / RD.v) : null;
}

/** The bells and the horn, where the sound module has no running train that rings and blows by itself. */
function soundCrossing(state: Crossing['state'] | null): void {
  if (state === last.state) return;
  last.state = state;
  if (QM.Audio?.train) return;
  if (state === 'approach') sfx('horn');
  else if (state === 'closed') sfx('crossing');
}

function hornBefore(start: number | null, p: number): void {
  if (start === null || start === last.tunnel || start - p <= 120 || start - p >= 320) return;
  last.tunnel = start;
  if ((audio('hornAgo') ?? 1e9) > 10) sfx('horn');
}

export function crossingUpdate(onScreen: boolean): void {
  const crossing = onScreen && RD.v > 2 ? crossingCalc() : null;
  R.xing = crossing;
  R.xingEta = crossing && secondsTo(crossing);
  soundCrossing(crossing?.state ?? null);
  if (!onScreen || RD.v <= 10) return;
  const p = RD.d + rideLoco();
  if (RD.anch) {
    hornBefore(RD.anch.tn, p);
    return;
  }
  const base = Math.floor(p / PERIOD) * PERIOD;
  hornBefore(base + TUNNEL_AT, p);
  hornBefore(base + PERIOD + TUNNEL_AT, p);
}
