// The fifth shot: he drives, and the line runs at the viewer. Everything on it is placed from one distance travelled.
import { hash } from '../../art/kit';
import { line } from '../../art/pixels';
import { wrap } from '../../core/wrap';
import { B, H, W } from '../surface';
import { cutDur } from './beats';
import { block, cutBot, cutWide, disc, gradient, ridge, round, vine } from './brush';
import { fittings } from './fittings';
import { cglow } from './glow';
import { blinks } from './panel';

const { floor, max, min } = Math;
const SHOT = 4;
const EVENING = ['#2c2a58', '#5a3e6e', '#b0607a', '#f09068', '#ffd09a', '#ffd09a', '#ffd09a'];
const CAB = '#14181a';

interface View {
  cx: number;
  /** The window, and the horizon in it. */
  wl: number;
  wr: number;
  wt: number;
  wb: number;
  hy: number;
  sc: number;
}

function country({ wl, wt, wb, hy, sc }: View): void {
  gradient('c19cs', H, EVENING, wt, wb);
  const [sx, sy] = [0.62 * W, hy - 0.12 * (wb - wt)];
  cglow(sx, sy, 0.35 * H, '#ffb070', 0.45, 8);
  disc(sx, sy, max(3, 3 * sc), '#fff0c8');
  const size = { w: W, h: H };
  ridge({ ...size, seed: 91, base: hy - 1, amp: 0.22 * (wb - wt), colour: '#8a5a7a', top: '#b07a8a' }, 0);
  ridge({ ...size, seed: 92, base: hy + 1, amp: 0.1 * (wb - wt), colour: '#4a3450', top: '#6a4a62' }, 0);
  block(wl, hy + 1, W - 2 * wl, wb - hy - 1, '#2e3a2a');
}

/** Half the gauge, in pixels for each row below the horizon. */
const GAUGE = 0.55;

function track({ cx, wl, hy, wb }: View, s: number): void {
  const reach = 2.2 * (wb - hy);
  // In the strip's wide window the meadow reaches to its edges too.
  const meadow = max(9, (cx - wl) / (0.5 * GAUGE * (wb - hy)));
  const across = (y: number, w: number, h: number, colour: string) => block(cx - w / 2, y, w, h, colour);
  for (let y = hy + 1; y < wb; y++) across(y, 3.4 * (y - hy) * GAUGE, 1, '#4a4440');
  for (let i = 0; i < 40; i++) {
    const y = round(hy + reach / (2.2 + wrap(0.8 * i - s, 32)));
    const half = (y - hy) * GAUGE;
    if (y < wb) across(y, 2.6 * half, max(1, 0.1 * half), '#5a4434');
  }
  for (let i = 0; i < 10 * meadow; i++) {
    const y = round(hy + reach / (1.6 + wrap(40 * hash(1.37 * i) - s, 40)));
    if (y <= hy || y >= wb) continue;
    const half = (y - hy) * GAUGE;
    const side = hash(3.1 * i) < 0.5 ? -1 : 1;
    const size = max(1, 0.25 * half);
    const x = cx + side * (2.4 + meadow * hash(7.7 * i)) * half;
    block(x, y, size, size / 2, hash(5.3 * i) > 0.5 ? '#46542e' : '#24301e');
  }
  for (let y = hy + 1; y < wb; y++) {
    const half = (y - hy) * GAUGE;
    block(cx - half, y, 1, 1, '#d8c8b0');
    block(cx + half, y, 1, 1, '#d8c8b0');
  }
}

const POLES = 6;

/** Poles on the left, the farthest first; their wires join them in that order. */
function poles({ cx, hy, wb, wl, sc }: View, s: number): void {
  const below = wb - hy;
  const nearest = 2 + wrap(-s, 6);
  const at = (z: number) => {
    const h = (0.55 * 2.2 * below) / z;
    return { x: round(cx - (7.04 * below) / z), top: round(hy + (2.2 * below) / z - h), h };
  };
  const wire = (from: number, to: number) => {
    const [a, b] = [at(from), at(to)];
    line(B, a.x, a.top, b.x, b.top, '#3a2a34');
  };
  for (let i = POLES - 1; i >= 0; i--) {
    const z = nearest + 6 * i;
    const { x, top, h } = at(z);
    // The pole that he has just passed still holds the wire.
    wire(z, max(2, z - 6));
    if (x < wl - 4) continue;
    block(x, top, max(1, (4 * sc) / z), h, '#2a2028');
    block(x - 0.15 * h, top, 0.3 * h + 1, 1, '#2a2028');
  }
}

/** The cab's dark around the window, with vines that have grown over its upper edge. */
function windowFrame({ cx, wl, wr, wt, wb, sc }: View, t: number): void {
  block(0, 0, W, wt, CAB);
  block(0, wt, wl, wb - wt, CAB);
  block(wr, wt, W - wr, wb - wt, CAB);
  block(0, wb, W, H - wb, CAB);
  block(cx - 2 * sc, wt, 4 * sc, wb - wt, CAB);
  block(wl, wt, wr - wl, sc, '#262c2a');
  for (let x = wl; x < wr; x += 2) {
    if (hash(0.37 * x) > 0.55) vine(x, wt, 2 + floor(0.32 * (wb - wt) * hash(2.9 * x)), t, '#1e3420', '#38582e');
  }
}

const LAMPS = ['#ffb040', '#6af090', '#ff4a3a', '#ffb040', '#f0f0e0'];

function dash({ wb, sc }: View, t: number): void {
  const top = wb + 2 * sc;
  block(0, top, W, H - top, '#3e5e50');
  block(0, top, W, sc, '#6e9a86');
  const small = max(1, sc - 1);
  // The words have the full window's lowest quarter, and the middle of the strip.
  const wide = cutWide();
  const end = wide ? H : 0.78 * H;
  const words: [number, number][] = wide ? [[0.36 * W, 0.64 * W]] : [];
  for (let y = top + 7 * sc, row = 3; y + 8 * small < end; y += 22 * small, row++) fittings(y, small, row, words);
  LAMPS.forEach((colour, i) => {
    const lit = i !== 2 || blinks(t);
    block((0.62 + 0.03 * i) * W, top + 2 * sc, 2 * sc, 2 * sc, lit ? colour : '#3a3a34');
  });
  block(0.2 * W, top + 2 * sc, 0.12 * W, 3 * sc, '#2e4a3e');
}

/** Where there is room below him, he sits on a stool. */
function stool(x: number, y: number, scale: number): void {
  block(x - 1.5 * scale, y, 3 * scale, H - y, '#1e2220');
  block(x - 1.5 * scale, y, scale, H - y, '#3a423e');
  block(x - 7 * scale, y - 2 * scale, 14 * scale, 3 * scale, '#3a2420');
  block(x - 7 * scale, y - 2 * scale, 14 * scale, 1, '#6a443a');
}

/** The fifth shot, the line as he drives. */
export function cut19cab(t: number, clock: number): void {
  const wide = cutWide();
  const wl = round((wide ? 0.08 : 0.05) * W);
  const wt = round((wide ? 0.06 : 0.1) * H);
  const wb = round((wide ? 0.7 : 0.5) * H);
  const sc = max(1, round(min(H / (wide ? 46 : 60), W / 70)));
  const view: View = { cx: round(W / 2), wl, wr: W - wl, wt, wb, hy: round(wt + 0.5 * (wb - wt)), sc };
  const seconds = t * cutDur(SHOT);
  const travelled = 2.2 * seconds + 1.3 * seconds ** 2;
  country(view);
  track(view, travelled);
  poles(view, travelled);
  windowFrame(view, clock);
  dash(view, clock);
  cglow(view.cx, wt + 0.6 * (wb - wt), 0.4 * W, '#ffb070', 0.12, 8);
  const scale = max(2, round(wide ? H / 34 : W / 48));
  const feet = wide ? H + 2 * scale : min(H + 2 * scale, wb + 17 * scale);
  const x = round((wide ? 0.4 : 0.36) * W);
  if (feet < H) stool(x, feet, scale);
  cutBot(x, feet, clock, { anim: 'drive', scale, rust: 0.45, mood: 0.6 });
}
