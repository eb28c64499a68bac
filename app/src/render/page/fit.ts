// Fits the page canvas to its window: whole device pixels for a scene pixel in the full window, a fixed box or the strip's own
// measures otherwise. The view mode lives here, because every change of it fits the canvas anew.
import { onNewGame } from '../../core/new-game';
import type { ViewMode } from '../api';
import { air } from '../fx/air';
import { clearParticles } from '../fx/steps';
import { fxMap, WIDE, wideMetrics } from '../shared/metrics';
import { page, S, screen, setScale, TALL_H, TALL_W } from '../surface';
import { CAM, frame } from '../traces';
import { tallFill } from './box';
import { shared } from './shared';

const half = (v: number) => Math.floor(v + 0.5);
const size = (v: number | undefined): v is number => typeof v === 'number' && v > 0;

export let mode: ViewMode = 'tall';
/** The box that the interface has fixed; while it is set the window's own resizing changes nothing. */
let fixed: { w: number; h: number } | null = null;
export const isFixed = (): boolean => fixed !== null;

function sizeCanvas(deviceW: number, deviceH: number, w: number, h: number): void {
  if (!page || !screen) return;
  // Setting the size empties the canvas, even to the same size.
  const { canvas } = screen;
  if (canvas.width !== deviceW) canvas.width = deviceW;
  if (canvas.height !== deviceH) canvas.height = deviceH;
  page.style.width = `${w}px`;
  page.style.height = `${h}px`;
  screen.imageSmoothingEnabled = false;
}

function publish(scale: number): void {
  shared.scale = scale;
  shared.S = S;
}

function fitStrip(w?: number, h?: number): void {
  fixed = size(w) && size(h) ? { w, h } : null;
  const box = fixed ?? { w: innerWidth || 960, h: innerHeight || 200 };
  wideMetrics(box.w, box.h);
  sizeCanvas(WIDE.bw, WIDE.bh, box.w, box.h);
  setScale(WIDE.k0);
  CAM.ready = false;
  publish(WIDE.sc);
}

function fitBox(w: number, given?: number): void {
  const h = size(given) ? given : (w * TALL_H) / TALL_W;
  const dpr = devicePixelRatio || 1;
  fixed = { w, h };
  const deviceW = Math.max(TALL_W, half(w * dpr));
  sizeCanvas(deviceW, Math.max(TALL_H, half(h * dpr)), w, h);
  setScale(deviceW / TALL_W);
  publish(w / TALL_W);
}

/** In a wide window the interface frames the scene: it fills that frame, whatever the scale, and words on it stay sharp. */
function fitFrame(width: number): void {
  const deviceW = half(width * (devicePixelRatio || 1));
  setScale(deviceW / TALL_W);
  sizeCanvas(deviceW, half((deviceW * TALL_H) / TALL_W), width, (width * TALL_H) / TALL_W);
  publish(width / TALL_W);
}

function fitWindow(): void {
  fixed = null;
  const room = Math.min((innerWidth || TALL_W) / TALL_W, (innerHeight || TALL_H) / TALL_H);
  const filled = tallFill();
  const frameWidth = filled ? 0 : (page?.parentElement?.clientWidth ?? 0);
  if (frameWidth >= TALL_W) {
    fitFrame(frameWidth);
    return;
  }
  const scale = filled ? filled.u : room >= 1 ? Math.floor(room) : room;
  setScale(Math.max(1, Math.min(8, half(scale * (devicePixelRatio || 1)))));
  sizeCanvas(TALL_W * S, TALL_H * S, TALL_W * scale, TALL_H * scale);
  if (filled && page) page.style.left = `${filled.left}px`;
  publish(scale);
}

let refitted = (): void => undefined;
/** Whoever draws says how the picture comes back onto a canvas that was fitted anew. */
export const onRefit = (redraw: () => void): void => {
  refitted = redraw;
};

export function resize(w?: number, h?: number): void {
  if (!page) return;
  refitted();
  if (mode === 'wide') fitStrip(w, h);
  else if (size(w)) fitBox(w, h);
  else fitWindow();
}

/** Nothing of the last picture goes over into the next: no particle, nor where the camera stood. */
function forgetPicture(): void {
  clearParticles();
  CAM.ready = false;
  frame.clean = null;
  frame.place = '';
}
onNewGame(forgetPicture);

export function setMode(wanted: string): ViewMode {
  const next: ViewMode = wanted === 'wide' ? 'wide' : 'tall';
  if (next === mode) return mode;
  mode = next;
  shared.mode = mode;
  forgetPicture();
  air.map = mode === 'wide' ? fxMap : null;
  if (mode === 'tall') [air.W, air.H] = [TALL_W, TALL_H];
  if (mode === 'wide') resize(fixed?.w, fixed?.h);
  else resize();
  return mode;
}
