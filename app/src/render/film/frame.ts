// The film that opens a new game, one frame at a time: which shot is on, how it turns into the next, and how it comes to the canvas. The
// game keeps the time, the interface writes the words; the shots have files of their own.
import { clamp, round } from '../../art/kit';
import type { View } from '../../core/records/view';
import { measured, nowMs } from '../frame-steps';
import { clearParticles } from '../fx/steps';
import { washFrame } from '../layers/onto-frame';
import { mode } from '../page/fit';
import { canvasFor, cover, present, presentEvenly } from '../page/present';
import { paint } from '../paint';
import { WIDE } from '../shared/metrics';
import { B, buf, enterWide, leaveWide, S } from '../surface';
import { layWhole, tallExt, wholeWindow } from '../tall/extension/surroundings';
import { frame, VR } from '../traces';
import { cutDur } from './beats';
import { cut19cab } from './cab';
import { cut14s5 } from './depot';
import { cut19fin } from './finale';
import { forgetPictures } from './kept';
import { cut19panel } from './panel';
import { cut14s3 } from './rain-station';
import { memTone } from './tone';
import { cut14s1 } from './town';

/** A shot is painted whole from its progress (0 to 1) and the running clock. */
type Shot = (t: number, clock: number) => void;
export const CUTSHOTS: readonly Shot[] = [cut14s1, cut14s3, cut14s5, cut19panel, cut19cab, cut19fin];
const LAST = CUTSHOTS.length - 1;

interface Turn {
  /** Seconds at the end of a shot in which it turns into the next. */
  tr: number;
  /** The light goes down and comes back on the next shot, or a bloom of light hides the change. */
  kind: 'dim' | 'light';
  col: string;
}
const TURNS: readonly Turn[] = [
  { tr: 0.7, kind: 'dim', col: '#05060c' },
  { tr: 0.8, kind: 'dim', col: '#05060c' },
  { tr: 0.6, kind: 'light', col: '#9af8ff' },
  { tr: 0.5, kind: 'light', col: '#ffd8a0' },
  { tr: 0.6, kind: 'light', col: '#fff0c8' },
];
const LONGEST_TURN = 0.45;
const OUT_OF_THE_NIGHT = 0.05;

/** How far a shot has turned into the next, 0 to 1. */
export function turned(shot: number, t: number): number {
  const turn = TURNS[shot];
  if (!turn) return 0;
  const share = Math.min(LONGEST_TURN, turn.tr / cutDur(shot));
  return clamp((t - (1 - share)) / share, 0, 1);
}

function expose(shot: number, t: number, clock: number): void {
  B.setTransform(1, 0, 0, 1, 0, 0);
  B.globalAlpha = 1;
  B.globalCompositeOperation = 'source-over';
  CUTSHOTS[shot](t, clock);
  memTone(shot, t);
}

/** Paints the moment into the frame. At the height of a turn the next shot, still at its first moment, takes the place of this one. */
export function develop(shot: number, t: number, clock: number): void {
  const k = turned(shot, t);
  if (k < 0.5) expose(shot, t, clock);
  else expose(shot + 1, 0, clock);
  if (k > 0) {
    const { kind, col } = TURNS[shot];
    const height = Math.sin(k * Math.PI);
    washFrame(col, kind === 'dim' ? (round(10 * height) / 10) * 0.96 : 0.92 * height);
  }
  if (shot === 0 && t < OUT_OF_THE_NIGHT) washFrame('#05040f', 1 - t / OUT_OF_THE_NIGHT);
}

let lastShot = -1;

/** Draws the whole cut-scene onto the page canvas, in either view mode. */
export function frameCut(view: View, dt: number): void {
  const began = nowMs();
  const cut = view.cut!;
  const shot = clamp(Math.trunc(cut.shot) || 0, 0, LAST);
  if (shot !== lastShot) {
    lastShot = shot;
    clearParticles();
  }
  VR.on = false;
  frame.shake[0] = frame.shake[1] = 0;
  const wide = mode === 'wide';
  const whole = wholeWindow(dt);
  if (wide) enterWide(WIDE.iw, WIDE.ih);
  else if (whole) enterWide(whole.w, whole.h);
  try {
    develop(shot, clamp(cut.t || 0, 0, 1), view.t || 0);
    if (wide) {
      cover('#07060c');
      present(buf, WIDE.k0);
    } else if (whole) {
      present(buf, S, whole.left * S, whole.top * S);
      layWhole(canvasFor(buf), whole);
    } else presentEvenly(buf, S);
  } finally {
    leaveWide();
  }
  if (!wide && !whole) paint(tallExt, view, 'cut', dt);
  measured(began);
}

/** The film is over, or the player has skipped it. */
export function cutOver(): void {
  lastShot = -1;
  forgetPictures();
}
