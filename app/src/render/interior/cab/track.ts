// The line ahead as the windscreen shows it: fields that rush at the viewer, the track running to the horizon, poles, signals and
// kilometre posts. All of it moves with the way that the train has come.
import { round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { CAR_W, rows } from '../carriages/kit';
import { signalAt, yellowAt } from '../desk/driving';

const part = (v: number) => v - Math.floor(v);
const { max, floor } = Math;

/** Vanishing point, and the last row that is seen. */
const MIDDLE = 90;
const HORIZON = 90;
const NEAREST = 123;

const box = (x: Ctx, X: number, Y: number, w: number, h: number, colour: string) =>
  R(x, round(X), round(Y), round(w), round(h), colour);

function bed(x: Ctx, colour: string, edge: string): void {
  for (let y = HORIZON; y <= NEAREST; y++) {
    const u = (y - HORIZON) / 30;
    const half = 2 + 30 * u;
    const [left, w] = [round(MIDDLE - half - 3), round(2 * half + 6)];
    R(x, left, y, w, 1, colour);
    if (u <= 0.3) continue;
    P(x, left - 1, y, edge);
    P(x, left + w, y, edge);
  }
}

function rails(x: Ctx): void {
  for (let y = HORIZON; y <= NEAREST; y++) {
    const u = (y - HORIZON) / 30;
    const [left, right] = [round(MIDDLE - 1 - 19 * u), round(MIDDLE + 1 + 19 * u)];
    P(x, left, y, '#e4e4ec');
    P(x, right, y, '#e4e4ec');
    if (u <= 0.4) continue;
    P(x, left + 1, y, '#8a8a94');
    P(x, right - 1, y, '#8a8a94');
  }
}

/** `side` is −1 left of the line and 1 right of it. */
function pole(x: Ctx, side: number, u: number): void {
  const X = MIDDLE + side * (10 + 100 * u);
  const foot = HORIZON + 30 * u;
  const h = 3 + 74 * u;
  const w = max(1, 3 * u);
  box(x, X, foot - h, w, h, '#5a4a3a');
  box(x, X - 7 * u, foot - h + 3 * u, 14 * u + w, max(1, 1.5 * u), '#4a3a2e');
}

function signal(x: Ctx, d: number): void {
  const s = signalAt(d);
  if (s >= 0.85) return;
  const u = (s / 0.85) ** 1.8;
  const X = round(104 + 70 * u);
  const h = 5 + 50 * u;
  const top = round(HORIZON + 30 * u - h);
  box(x, X, top, max(1, 2.5 * u), h, '#3a3a40');
  const hb = max(2, 8 * u);
  const head = round(top - hb);
  R(x, X - floor(hb / 4), head, max(2, floor(hb / 2)) + 1, round(hb), '#1a1a20');
  R(x, X, head + 1, 1, hb > 4 ? 2 : 1, yellowAt(d) ? '#ffd23a' : '#5aff8a');
}

function kilometrePost(x: Ctx, d: number): void {
  const u = part(0.006 * d) ** 2;
  const h = max(1, 5 * u);
  box(x, 78 - 50 * u, HORIZON + 30 * u - h, max(1, 2 * u), h, '#f4f4f0');
}

/** `free`: no signal but the line's own green and yellow ones. */
export function cabTrack(x: Ctx, d: number, { snow, grass, grassD }: SeasonPalette, free: boolean): void {
  const [ground, furrow] = snow ? ['#eef2f8', '#d4dee8'] : [grass, grassD];
  const near = part(0.05 * d);
  rows(x, HORIZON, NEAREST, ground);
  for (let i = 0; i < 10; i++) {
    const u = ((i + near) / 10) ** 2;
    box(x, 0, HORIZON + 34 * u, CAR_W, max(1, 3 * u), furrow);
  }
  bed(x, snow ? '#c8ccd4' : '#8a8078', furrow);
  for (let i = 0; i < 10; i++) {
    const u = ((i + near) / 10) ** 2;
    const half = 2 + 26 * u;
    box(x, MIDDLE - half, HORIZON + 34 * u, 2 * half, max(1, 2.2 * u), '#5a4636');
  }
  rails(x);
  const past = part(0.011 * d);
  for (let i = 0; i < 4; i++) {
    pole(x, -1, ((i + past) / 4) ** 1.7);
    pole(x, 1, ((i + part(past + 0.5)) / 4) ** 1.7);
  }
  if (free) signal(x, d);
  kilometrePost(x, d);
}
