// Turns a street on at dusk: its lit pixels, the glow of lamps and signs, their mirror in a canal, the red lights on masts, and the
// paper lanterns, which glow a little by day too. All of it lies over the finished picture.
import { clamp, hash, hex } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { addDots, layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { shineRect } from '../../light/shine';
import { W } from '../../surface';
import { frame, VR } from '../../traces';
import { fogHalo } from '../../weather/air';
import type { LightKit, Neon } from '../landmarks';

interface NightKit extends LightKit {
  em: Surface;
  /** The caller has laid the lit pixels itself. */
  emPre?: boolean;
  tower: readonly [x: number, foot: number, h: number] | null;
  blink: readonly (readonly [x: number, y: number])[];
  /** First and last row of a canal, and its columns where it doesn't cross the whole picture. */
  canal: readonly [y0: number, y1: number] | null;
  canalX?: readonly [x0: number, x1: number, y0: number, y1: number] | null;
}

const REACH = 20;
/** The camera doesn't show what glows at this column. */
const unseen = (x: number) => VR.on && (x < VR.x - REACH || x > VR.x + VR.w + REACH);

/** Adds a glow around a point. */
export function shineAt(x: number, y: number, radius: number, colour: string, steps: number, strength: number): void {
  if (unseen(x)) return;
  const r = Math.trunc(radius);
  addDots(glow(r, colour, steps), Math.round(x) - r, Math.round(y) - r, strength);
}

function mirrored(sign: Neon, i: number, canal: readonly [number, number], t: number, dy: number, alpha: number): void {
  const [, , , colour, , x, , w] = sign;
  const [y0, y1] = canal;
  const rgb = hex(colour);
  for (let y = y0 + 1; y < y1; y += 2) {
    const k = (y - y0) / (y1 - y0);
    const sway = Math.round(Math.sin(2.2 * t + 0.9 * y + i) * (1 + 2 * k));
    shineRect(x + sway + 1, y + dy, Math.max(2, w - 2), 1, rgb, alpha * (1 - 0.6 * k));
  }
}

function signs(kit: NightKit, t: number, dy: number, a: number): void {
  const { canal, canalX } = kit;
  for (let i = 0; i < kit.neon.length; i++) {
    const sign = kit.neon[i];
    const [x, y, radius, colour, seed] = sign;
    if (unseen(x)) continue;
    // Now and then a tube fails for a quarter of a second.
    const lit = hash(seed + Math.floor(4 * t) * 0.37) > 0.03;
    shineAt(x, y + dy, Math.min(16, radius), colour, 4, a * (lit ? 0.5 : 0.12));
    if (!canal || frame.low || (canalX && (x < canalX[0] || x > canalX[1]))) continue;
    mirrored(sign, i, canal, t, dy, a * (lit ? 0.32 : 0.1));
  }
}

function masts({ tower, blink }: NightKit, t: number, dy: number, a: number): void {
  if (tower && a > 0.2) {
    const [x, foot, h] = tower;
    shineAt(x, foot - h / 2 + dy, 10, '#c8d8ff', 4, 0.12 * a);
    shineAt(x, foot - h + dy, 5, '#ff4030', 3, (Math.sin(2.4 * t) > 0.3 ? 0.55 : 0.15) * a);
  }
  for (let i = 0; i < blink.length; i++) {
    if ((0.8 * t + 0.37 * i) % 1 > 0.5) continue;
    const [x, y] = blink[i];
    shineRect(x, y + dy, 1, 1, AVIATION, a);
    shineAt(x, y + dy, 3, '#ff3a3a', 2, 0.5 * a);
  }
}
const AVIATION = hex('#ff3a3a');

/** Lights the frame with a street whose row 0 lies on row `dy`; `a` from 0 by day to 1. */
export function cityLights(kit: NightKit, t: number, dy = 0): void {
  const a = clamp((env.dark - 0.22) / 0.45, 0, 1);
  if (a > 0) {
    if (!kit.emPre) layDots(kit.em, 0, dy, 0.85 * a);
    for (let i = 0; i < kit.lights.length; i++) {
      const [x, y, radius, colour] = kit.lights[i];
      shineAt(x, y + dy, radius, colour ?? '#ffb860', 4, a * (0.42 + 0.06 * Math.sin(2 * t + i)));
      if (!unseen(x)) fogHalo(x, y + dy, 0.6 * a);
    }
    signs(kit, t, dy, a);
    masts(kit, t, dy, a);
  }
  for (let i = 0; i < kit.lanterns.length; i++) {
    const [x, y, colour] = kit.lanterns[i];
    if (x < -REACH || x > W + REACH) continue;
    shineAt(x, y + dy, 7, colour, 3, (0.1 + 0.7 * env.dark) * (0.85 + 0.15 * Math.sin(6 * t + 1.7 * i)));
  }
}
