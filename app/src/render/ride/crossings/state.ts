// The level crossing ahead: whether its lamps flash, how far its barriers are down, and when the train is there. The game's bells and horn
// go by it, so it runs in both layouts.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import type { Crossing, View } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { columnsBeside } from '../../page/box';
import { W } from '../../surface';
import { frame } from '../../traces';

type State = Crossing['state'];

const START = {
  state: null as State | null,
  /** Its column as it is seen; null without a state. */
  x: null as number | null,
  /** How far the barriers are down, 0 to 1. */
  g: 0,
  flash: false,
  /** How far those who waited have moved on, 0 to 1. */
  u: 0,
  /** Its column and the time of the call before, in seconds. */
  px: null as number | null,
  pt: 0,
  /** Pixels a second by which it comes nearer. */
  v: 0,
  /** Pixels from the locomotive's front; negative behind it. */
  dist: 0,
};
export const XING = { ...START };

onNewGame(() => void Object.assign(XING, START));

/** Seconds before the train at which a crossing begins to warn. */
const WARNING = 5.5;

function measureSpeed(X: number | null): void {
  const now = nowMs() / 1000;
  if (X !== null && XING.px !== null && now - XING.pt > 0.001) {
    const v = (XING.px - X) / (now - XING.pt);
    // A pause of the frames or another crossing is no speed.
    if (v >= 0 && v < 3000) XING.v += 0.15 * (v - XING.v);
  }
  XING.px = X;
  XING.pt = now;
}

/** Sets what the distances say: `behind` is how far the train's tail is past the crossing. */
function decide(dist: number, behind: number, range: number): State {
  const { approach, close, open } = CONFIG.WIDE.crossing;
  XING.u = 0;
  if (behind > 0) {
    XING.g = clamp(1 - behind / open, 0, 1);
    XING.u = clamp((behind - 0.6 * open) / 200, 0, 1);
    return 'open';
  }
  XING.g = 1;
  if (dist <= 0) return 'passing';
  if (dist <= close) return 'closed';
  XING.g = 0;
  if (dist > range) return 'open';
  XING.g = clamp(1 - (dist - close) / (Math.min(range, approach) - close), 0, 1);
  return 'approach';
}

/** A state that the game gives wins over the picture's. */
function obey(state: State): State {
  XING.g = state === 'open' ? 0 : state === 'approach' ? 0.5 : 1;
  if (state !== 'open') XING.u = 0;
  return state;
}

/** Once a ride frame: the crossing's column, null for none, and the train's left edge and length. */
export function crossingState(view: View, X: number | null, trainX: number, length: number, home: boolean): void {
  if (frame.stateless) return;
  measureSpeed(X);
  const { approach, close } = CONFIG.WIDE.crossing;
  const range = Math.max(approach, close + 20, Math.min(1.5 * W, WARNING * XING.v));
  const dist = (X ?? 0) - trainX - length;
  if (X === null || X <= -40 - columnsBeside() || dist > range + 1) {
    Object.assign(XING, { state: null, x: null, g: 0, u: 0, flash: false });
    return;
  }
  XING.dist = dist;
  const state = decide(dist, trainX - X, range);
  const wished = view.ride?.crossing?.state;
  XING.state = wished ? obey(wished) : state;
  XING.x = home ? W - X : X;
  XING.flash = XING.state !== 'open';
}

/** Seconds until the locomotive is there; none while it hardly moves. */
function eta(): number | undefined {
  if (XING.dist <= 0) return 0;
  return XING.v > 2 ? Math.round((100 * XING.dist) / XING.v) / 100 : undefined;
}

/** The crossing in play, for the game. */
export function rideCrossing(): Crossing | null {
  const { state, x, g, dist, v } = XING;
  if (!state) return null;
  return { state, x, gate: Math.round(100 * g) / 100, dist: Math.round(dist), v: Math.round(v), eta: eta() };
}
