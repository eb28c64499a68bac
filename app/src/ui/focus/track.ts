// The timer's small pixel track: a train that rides from one station to the other while the work lasts, and waits there through the break.
import type { FocusRun } from '../../core/records/focus';
import { el } from '../kit/dom';
import { MINUTE, timeLeft } from './clock';

const W = 76;
const H = 11;
/** The rail's ends, where the train stops. */
const L = 5;
const R = W - 6;
const TRAIN = 11;

type Rect = readonly [colour: string, x: number, y: number, w: number, h: number];

/** How much of the stretch is over, 0..1. */
function progress(run: FocusRun): number {
  const whole = Math.max(1, run[run.seg === 'work' ? 'work' : 'brk'] * MINUTE);
  return Math.max(0, Math.min(1, 1 - timeLeft(run) / whole));
}

/** Changes with every pixel that the train moves, and with nothing else that moves. */
export const trackKey = (run: FocusRun) =>
  `${Math.round(progress(run) * (R - L))}|${run.seg}|${run.paused ? 'p' : ''}|${run.dir}`;

function wayDone(run: FocusRun, at: number, p: number): Rect {
  const outward = run.dir > 0;
  if (run.seg === 'work') return ['#ffb054', outward ? L : at, 8, outward ? at - L : R - at, 1];
  const n = Math.round((R - L) * p);
  return ['#7fd6a0', outward ? R - n : L, 10, n + 1, 1];
}

/** The one he rides to has its lamps lit. */
function station(x: number, ahead: boolean): Rect[] {
  const roof = ahead ? '#c8553d' : '#8a6a4a';
  const pane = ahead ? '#ffd27a' : '#6d7f96';
  return [
    ['#e9dfc6', x, 4, 5, 4],
    [roof, x - 1, 3, 7, 1],
    [roof, x, 2, 5, 1],
    [pane, x + 1, 5, 1, 2],
    [pane, x + 3, 5, 1, 2],
  ];
}

function train(at: number, outward: boolean): Rect[] {
  const x = Math.max(0, Math.min(W - TRAIN, at - 5));
  const turned = outward ? 0 : 1;
  return [
    ['rgb(0 0 0 / 0.35)', x, 9, TRAIN, 1],
    ['#efe6c8', x, 3, TRAIN, 3],
    ['#2f7d4f', x, 5, TRAIN, 3],
    ['#2f7d4f', x + 1, 2, 9, 1],
    ...[1, 4, 7].map((column): Rect => ['#24323f', x + column + turned, 4, 2, 1]),
    ['#ffd27a', outward ? x + TRAIN - 1 : x, 6, 1, 1],
    ['#1b1b20', x + 1, 8, 2, 1],
    ['#1b1b20', x + 8, 8, 2, 1],
  ];
}

export function drawTrack(canvas: HTMLCanvasElement, run: FocusRun): void {
  const ctx = canvas.getContext('2d');
  if (!ctx) return;
  const paint = (rects: Rect[]) => {
    for (const [colour, x, y, w, h] of rects) {
      ctx.fillStyle = colour;
      ctx.fillRect(x, y, w, h);
    }
  };
  const p = progress(run);
  const outward = run.dir > 0;
  const way = (R - L) * (run.seg === 'break' ? 1 : p);
  const at = Math.round(outward ? L + way : R - way);
  ctx.clearRect(0, 0, W, H);
  for (let x = 5; x <= 68; x += 3) paint([['rgb(255 255 255 / 0.16)', x, 9, 1, 1]]);
  paint([['rgb(255 255 255 / 0.34)', 2, 8, 72, 1]]);
  ctx.globalAlpha = run.paused ? 0.4 : 0.85;
  paint([wayDone(run, at, p)]);
  ctx.globalAlpha = 1;
  paint([...station(2, !outward), ...station(69, outward), ...train(at, outward)]);
}

export function trackCanvas(): HTMLCanvasElement {
  const canvas = el('canvas', 'fc-track', null, { 'aria-hidden': 'true' });
  canvas.width = W;
  canvas.height = H;
  return canvas;
}
