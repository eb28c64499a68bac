// The pictures that several cards show: the robot, photos, and keepsakes laid on like ink.
import { contextOf, makeCanvas } from '../../art/canvas';
import { R } from '../../art/pixels';
import { type Ctx, type Picture, Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import { printOfPlace } from '../keepsakes/postcards/card';
import { stamp } from '../keepsakes/stamps/stamp';
import { shared } from '../page/shared';
import { portrait } from '../portrait/service';
import { type Card, round } from './context';
import type { CardData, CardPhoto } from './data';

/** Whoever paints a keepsake into a canvas of its size. */
export type Painter = (canvas: Surface) => unknown;

/** A keepsake's picture, or nothing when it can't be painted. */
export function painted(painter: Painter, w: number, h: number): Surface | null {
  const canvas = new Surface(w, h);
  try {
    painter(canvas);
    return canvas;
  } catch {
    return null;
  }
}

/** Lays a keepsake down; with `multiply` the paper shows through its ink. */
export function souvInk(
  ctx: Ctx,
  painter: Painter,
  x: number,
  y: number,
  w: number,
  h: number,
  alpha = 1,
  multiply = false,
): void {
  const picture = painted(painter, w, h);
  if (!picture) return;
  ctx.globalAlpha = alpha;
  if (multiply) ctx.globalCompositeOperation = 'multiply';
  ctx.drawImage(picture, x, y);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
}

function emoteOf({ emote, robot }: CardData): { id: string; t?: number | null } | null {
  const shown = emote ?? robot?.emote;
  return typeof shown === 'string' ? { id: shown, t: 0.5 } : (shown ?? null);
}

/** The robot of the data: head and chest, or his full figure. */
export function cardRobot(data: CardData, w: number, h: number, full = false, anim?: string): Surface {
  const canvas = new Surface(w, h);
  const robot = data.robot ?? {};
  try {
    const paint = QM.Robot?.portrait;
    if (!paint) throw new Error('no rig');
    const { parts, colors, paint: colour, wear, mood, rust, eyes, expr } = robot;
    return paint(canvas, {
      full,
      bg: false,
      // His nameplate bears it.
      name: data.robotName ?? data.name,
      anim: anim ?? data.anim ?? 'idle',
      t: data.t ?? 0.4,
      dir: 1,
      parts,
      colors,
      paint: colour,
      wear: wear ?? shared.lastWear,
      mood: mood ?? 0.5,
      rust: rust ?? 0,
      eyes: data.eyes ?? eyes,
      expr: data.expr ?? expr,
      emote: emoteOf(data),
      holding: data.holding,
      noState: true,
      turn: 0.1,
    });
  } catch (error) {
    console.warn('[card] the robot by his bust', error);
  }
  const bust = portrait('robot', null, { robot: robot as never });
  const side = bust.width * Math.max(1, Math.floor(Math.min(w, h) / bust.width));
  const ctx = canvas.getContext();
  ctx.clearRect(0, 0, w, h);
  ctx.drawImage(bust, round((w - side) / 2), round((h - side) / 2), side, side);
  return canvas;
}

const isPicture = (photo: unknown): photo is Picture =>
  photo instanceof Surface || photo instanceof HTMLImageElement || photo instanceof HTMLCanvasElement;

/** The print of a place's postcard; home's where there is none. */
export function printOf(place?: string | null): Surface | null {
  for (const id of place ? [place, 'station'] : ['station'])
    try {
      return printOfPlace(id);
    } catch (error) {
      console.warn('[card] postcard', id, error);
    }
  return null;
}

/** A photo, or a print of the place that it names, covering the rectangle. */
export function drawPhoto(ctx: Ctx, photo: CardPhoto, x: number, y: number, w: number, h: number): void {
  const { img, canvas, city, id } = photo as Exclude<CardPhoto, CanvasImageSource>;
  const source = [img, canvas, photo].find((picture) => isPicture(picture)) ?? printOf(city ?? id);
  if (!source) {
    R(ctx, x, y, w, h, '#9ab0c0');
    return;
  }
  const { width, height } = source as { width: number; height: number };
  const scale = Math.max(w / width, h / height);
  const [sw, sh] = [w / scale, h / scale];
  // The page's canvas reduces smoothly; the layer can't.
  const small = makeCanvas(w, h, { willReadFrequently: true });
  const smooth = contextOf(small);
  smooth.imageSmoothingEnabled = true;
  smooth.imageSmoothingQuality = 'high';
  smooth.drawImage(source as Picture, (width - sw) / 2, (height - sh) / 2, sw, sh, 0, 0, w, h);
  ctx.drawImage(small, x, y);
}

/** A row of station stamps, staggered as if pressed by hand. */
export function stamps({ x }: Card, left: number, top: number, ids: readonly string[], most: number): void {
  ids.slice(0, most).forEach((id, i) => {
    const odd = i % 2;
    const paint: Painter = (canvas) => stamp(id, canvas);
    souvInk(x, paint, left + 42 * i - 2 * odd, top + 5 * odd, 48, 48, 0.78, true);
  });
}
