// The bridge and the tunnels that a frame shows: those that the game has put on the line, or without a game's ride a pattern that repeats.
import { round } from '../../../art/kit';
import type { RideAnchors } from '../../../core/records/view';
import { columnsBeside } from '../../page/box';
import { W } from '../../surface';
import { BRIDGE_W, EVP } from '../line/events';
import { WINDOW } from '../motion';
import type { RideEvents, Span, TunnelSpec } from '../structures';
import { TUN_M, TUN_NOSE } from './kinds';
import { TUN16, tunSeen, tunSpec } from './specs';

const BRIDGE = { at: 700, len: BRIDGE_W };
const TUNNEL = { at: 1600, len: 268 };
/** Steps at a shrine's portal reach a little beyond its mountain. */
const AROUND = TUN_M + 12;

const ev: RideEvents = { br: null, b0: 0, tn: null, ts: null, tn2: null, ts2: null };

const boreOf = ({ t0, len }: TunnelSpec, d: number): Span => {
  const x = round(t0 - d);
  return [x, x + len];
};

/** So many columns beside the picture are seen, too, and a few more. */
const beside = () => columnsBeside() + 4;

const inView = ({ t0, len }: TunnelSpec, d: number) =>
  t0 - d + len + AROUND > -beside() && t0 - d - AROUND < W + beside();

function placeBridge(start: number, d: number): void {
  const x = round(start - d);
  if (x + BRIDGE.len <= -beside() || x >= W + beside()) return;
  ev.br = [x, x + BRIDGE.len];
  ev.b0 = start;
}

/** Which of the remembered tunnels the train is in or heads for, and another one in view. */
function tunPick(d: number, anch: RideAnchors, window: number): void {
  tunSeen(anch);
  const { seen, tlen } = TUN16;
  const nose = window + TUN_NOSE;
  const tail = nose - tlen;
  const visible = seen.filter((q) => inView(q, d));
  const current =
    seen.findLast((q) => q.t0 - TUN_M < nose + 4 && q.t0 + q.len + TUN_M > tail - 4) ??
    visible.find((q) => q.t0 > nose) ??
    visible.at(-1);
  const other = visible.findLast((q) => q !== current);
  if (current && visible.includes(current)) {
    ev.tn = boreOf(current, d);
    ev.ts = current;
  }
  if (other) {
    ev.tn2 = boreOf(other, d);
    ev.ts2 = other;
  }
}

/** The pattern's tunnel in view. */
function tunPeriodic(d: number): TunnelSpec | null {
  const base = Math.floor(d / EVP) * EVP;
  for (let k = -1; k <= 1; k++) {
    const t0 = base + EVP * k + TUNNEL.at;
    if (t0 - d + TUNNEL.len + AROUND > -4 && t0 - d - AROUND < W + 4) return tunSpec(t0, TUNNEL.len);
  }
  return null;
}

/** What is in view at a land offset; one record, refilled. `window` is the front window's place on the line. */
export function rideEvents(d: number, anch?: RideAnchors | null, window = d + WINDOW): RideEvents {
  ev.br = ev.tn = ev.tn2 = null;
  ev.ts = ev.ts2 = null;
  if (anch) {
    tunPick(d, anch, window);
    if (anch.br !== null) placeBridge(anch.br, d);
    return ev;
  }
  const base = Math.floor(d / EVP) * EVP;
  for (let k = -1; k <= 1; k++) placeBridge(base + EVP * k + BRIDGE.at, d);
  const spec = tunPeriodic(d);
  if (spec) {
    ev.tn = boreOf(spec, d);
    ev.ts = spec;
  }
  return ev;
}

/** Whether what the game has put on the line, in view or not, leaves no room for something else between two columns. */
export function occupied(x0: number, x1: number, d: number, { br }: RideAnchors): boolean {
  const meets = (start: number, len: number, margin: number) =>
    x0 < start - d + len + margin && x1 > start - d - margin;
  return (br !== null && meets(br, BRIDGE.len, 60)) || TUN16.seen.some(({ t0, len }) => meets(t0, len, TUN_M));
}
