// The light in which the robot works at night. The station stays dark, and what he does, the lanterns and the platform can still be read.
import { clamp, get, round } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { env, nightIn } from '../../light/env';
import { SLAY, wLay } from '../../shared/station/layout';
import { W } from '../../surface';
import { frame, robotDraw } from '../../traces';
import { darkOutside, isNight } from '../watch/places';
import { N20R } from '../watch/record';
import { dodgeRect, dodgeShape } from './dodge';

const { max, min, sin } = Math;

/** The middle rows of a glow, stretched into the light on the paving. */
const floorLight = (r: number, colour: string) =>
  get(`work-floor|${r}|${colour}`, 2 * r + 13, 7, (x, w, h) =>
    x.drawImage(glow(r, colour, 6), 0, r - 4, 2 * r + 1, 9, 0, 0, w, h),
  );

/** How dark it is for those who work at night; 0 where their light isn't shown. */
export function workDark(view: View): number {
  const dark = isNight(view) && CONFIG.STRIP_NIGHT.on && !frame.low ? darkOutside(view) : 0;
  return dark > 0.05 ? dark : 0;
}

/** The full window's platform, as wide as the picture. */
export function lightPlatform(dark: number): void {
  const { platCol, plat } = CONFIG.STRIP_NIGHT;
  dodgeRect(platCol, plat * dark, 0, 160, W, 24);
}

function stripPlatform(dark: number): void {
  const { platCol, plat } = CONFIG.STRIP_NIGHT;
  const rows = wLay();
  const from = max(0, SLAY.pc0 - 92);
  dodgeRect(platCol, plat * dark, from, rows.plat, min(W, SLAY.pc1 + 2) - from, rows.front - rows.plat + 1);
}

function aroundHim({ n20, robot }: View, dark: number): void {
  const { fx, fy } = robotDraw;
  if (!robot || fx === null || fy === null || (n20?.sleep ?? -1) >= 0) return;
  const { pool, poolR, poolCol, floor, warm } = CONFIG.STRIP_NIGHT;
  const r = n20?.occ && n20.stage === 'do' ? poolR : poolR - 6;
  const [X, Y] = [round(fx), round(fy)];
  dodgeShape(glow(r, poolCol, 6), poolCol, pool * dark, X - r, Y - 13 - r);
  dodgeShape(floorLight(r, poolCol), poolCol, floor * dark, X - r - 6, Y - 3);
  addDots(glow(r - 8, '#ff9440', 5), X - (r - 8), Y - 12 - (r - 8), warm * dark);
}

/** In a town street, and beside the line, lamps stand far apart: between them he brings enough light to be found at a glance. */
export function lightInTheStreet(view: View): void {
  const night = nightIn(env);
  if (night && !frame.low) aroundHim(view, 0.75 * night);
}

/** Lights his work, the lanterns and the platform. */
export function n21Light(view: View, t: number, wide: boolean): void {
  const light = CONFIG.STRIP_NIGHT;
  const dark = workDark(view);
  if (!dark) return;
  const flicker = 0.94 + 0.06 * sin(5.3 * t) * sin(1.9 * t);
  if (wide) stripPlatform(dark);
  else lightPlatform(dark);
  aroundHim(view, (wide ? 1 : 0.35) * dark * flicker);
  for (let i = 0; i < N20R.gn; i++) {
    const [x, y, radius, , strength] = N20R.g[i];
    if (radius > 14) continue;
    const r = 2 * radius + 4;
    // The full window's platform is pale: what he has in his hands would burn out.
    const share = (wide ? 1 : 0.35) * light.prop * dark * clamp(2 * strength, 0, 1) * flicker;
    dodgeShape(glow(r, light.poolCol, 6), light.poolCol, share, x - r, y - r);
  }
}
