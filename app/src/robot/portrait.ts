// His portrait: head and chest, or the whole figure, before a soft background in his own colours, on a canvas that the
// caller owns. It is drawn without memory, so the same record always gives the same picture.
import { contextOf, type PageCanvas } from '../art/canvas';
import { lerp, type Triple } from '../art/kit';
import { type Ctx, Surface } from '../art/surface';
import { paletteOf } from './config';
import { draw } from './draw';
import { clamp, hash, round } from './maths';
import { hex, type RigPalette } from './paint/palette';
import type { RigParams } from './params';

const { floor, min, max, hypot } = Math;

const WHITE: Triple = [255, 255, 255];
const DARK: Triple = [16, 20, 28];
const mixed = (a: Triple, b: Triple, t: number): Triple => [
  lerp(a[0], b[0], t),
  lerp(a[1], b[1], t),
  lerp(a[2], b[2], t),
];

/** Light above, dark below, and on larger pictures a lamp behind the head. */
function backdrop(ctx: Ctx, w: number, h: number, p: RigPalette): void {
  const main = hex(p.m);
  const [top, bottom, eye] = [mixed(main, WHITE, 0.55), mixed(main, DARK, 0.55), hex(p.e)];
  const radius = 0.55 * max(w, h);
  const data = new Uint8ClampedArray(w * h * 4);
  for (let y = 0, i = 0; y < h; y++) {
    const [r, g, b] = mixed(top, bottom, (y + 0.5) / h);
    for (let x = 0; x < w; x++, i += 4) {
      const far = hypot(x + 0.5 - w / 2, y + 0.5 - 0.38 * h) / radius;
      const a = w >= 40 ? 0.28 * max(0, 1 - far) : 0;
      data[i] = lerp(r, eye[0], a);
      data[i + 1] = lerp(g, eye[1], a);
      data[i + 2] = lerp(b, eye[2], a);
      data[i + 3] = 255;
    }
  }
  ctx.putImageData({ data, width: w, height: h }, 0, 0);
}

function motes(ctx: Ctx, w: number, h: number, size: number): void {
  ctx.fillStyle = 'rgba(255,255,255,0.35)';
  for (let d = 0; d < 6; d++) {
    ctx.fillRect(floor(hash(3.3 * d) * w), floor(hash(5.1 * d + 2) * 0.8 * h), size, size);
  }
}

/** Draws the robot of a record into a canvas and answers the canvas. */
export function portrait<C extends PageCanvas | Surface>(canvas: C, st?: RigParams | null): C {
  const { width: w, height: h } = canvas;
  const ctx: Ctx = canvas instanceof Surface ? canvas.getContext() : contextOf(canvas);
  ctx.clearRect(0, 0, w, h);
  ctx.imageSmoothingEnabled = false;
  const full = !!st?.full;
  const scale = max(1, floor(full ? min(w / 24, h / 40) : min(w / 20, h / 24)));
  if (st?.bg !== false && w > 0 && h > 0) {
    backdrop(ctx, w, h, paletteOf(st ?? {}));
    if (w >= 40) motes(ctx, w, h, scale > 2 ? 2 : 1);
  }
  const sitting: RigParams = {
    ...st,
    scale,
    noState: true,
    anim: st?.anim ?? 'idle',
    t: st?.t ?? 0,
    dir: st?.dir ?? 1,
    turn: clamp(st?.turn ?? 0.15, 0, 1),
  };
  draw(ctx, round(w / 2), round(h / 2 + (full ? 18 : 23) * scale), sitting);
  return canvas;
}
