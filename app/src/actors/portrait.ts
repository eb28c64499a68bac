// People as small busts for dialogues, the album and cards: 48 × 48 pixels, with an expression.
// What a look means is worked out in looks/; hair, face and clothes have their own painters in portrait/.
import { contextOf } from '../art/canvas';
import { BAYER, mk } from '../art/kit';
import { recent } from '../art/recent';
import { type Ctx, Surface } from '../art/surface';
import { P, withPen } from './kit';
import { type Look, lookKey } from './look';
import { resolveLook } from './looks/resolve';
import { personSpec } from './looks/spec';
import { exprOf, faceOf, newPose } from './person/pose';
import { type Bust, bustOf, ellipse } from './portrait/bust';
import { collar, heldUp, neck, shoulders, worn } from './portrait/clothes';
import { blush, brows, eyes, glasses, headShape, linesOfAge, mask, mouth, nose } from './portrait/face';
import { hairBehind, hairOver } from './portrait/hair';
import type { ActorState } from './state';
import { dk, hash, mix } from './tones';

const SIZE = 48;

export interface PortraitOptions {
  expr?: ActorState['expr'];
  /** Read when `expr` is missing. */
  emote?: ActorState['emote'];
  /** False: nothing behind the person. */
  bg?: boolean | null;
  /** False: no border. */
  frame?: boolean | null;
  /** A flat dark shape. */
  silhouette?: boolean | null;
}

/** Dithered light in the person's colour, with soft dots. */
function background({ s: { c, seed } }: Bust): void {
  const [top, bottom] = [mix(c, '#fff4e0', 0.66), mix(c, '#2a2238', 0.32)];
  const tones = [0, 1, 2, 3, 4, 5].map((level) => mix(top, bottom, level / 5));
  for (let y = 0; y < SIZE; y++) {
    const f = (y / 47) * 5;
    const level = Math.floor(f);
    for (let x = 0; x < SIZE; x++) {
      P(x, y, tones[(f - level) * 16 > BAYER[4 * (y % 4) + (x % 4)] ? level + 1 : level]);
    }
  }
  for (let i = 0; i < 5; i++) {
    const r = 1 + (i % 3);
    const [x, y] = [Math.floor(hash(3.3 * i + seed) * 44), Math.floor(hash(5.1 * i + seed) * 24)];
    ellipse(x, y, r, r, mix(c, '#ffffff', 0.78));
  }
}

const LAYERS = [hairBehind, shoulders, neck, collar, worn, headShape, hairOver, eyes, brows, nose, mouth, blush];
const FINISH = [linesOfAge, glasses, mask, heldUp];

/** Rounds the corners and draws a thin border. */
function border(ctx: Ctx, colour: string): void {
  for (const [x, y, dx, dy] of [
    [0, 0, 1, 1],
    [47, 0, -1, 1],
    [0, 47, 1, -1],
    [47, 47, -1, -1],
  ]) {
    ctx.clearRect(x, y, 1, 1);
    ctx.clearRect(x + dx, y, 1, 1);
    ctx.clearRect(x, y + dy, 1, 1);
  }
  ctx.globalAlpha = 0.6;
  ctx.fillStyle = dk(colour, 0.45);
  for (const edge of [0, 47]) {
    ctx.fillRect(2, edge, 44, 1);
    ctx.fillRect(edge, 2, 1, 44);
    ctx.fillRect(edge ? 46 : 1, 1, 1, 1);
    ctx.fillRect(edge ? 46 : 1, 46, 1, 1);
  }
  ctx.globalAlpha = 1;
}

function flatten(ctx: Ctx): void {
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = '#2e2846';
  ctx.fillRect(0, 0, SIZE, SIZE);
  ctx.globalCompositeOperation = 'source-over';
}

const KEPT = 300;
const pictures = recent<Surface>(KEPT);

function picture(look: Look, opts: PortraitOptions): Surface {
  const key = lookKey(look);
  const s = personSpec(look, key);
  const expr = exprOf(opts.expr ?? opts.emote) ?? 'neutral';
  const shape = Boolean(opts.silhouette);
  const [plain, bare] = [opts.bg === false, opts.frame === false];
  const letters = `${plain ? 'n' : 'b'}${bare ? 'f' : ''}${shape ? 's' : ''}`;
  return pictures.get(`${key}|${expr}|${letters}`, () => {
    const c = mk(SIZE, SIZE);
    withPen(c.getContext(), 0, 0, () => {
      const face = newPose();
      faceOf(face, expr);
      const bust = bustOf(s, look, face);
      if (!plain && !shape) background(bust);
      for (const paint of [...LAYERS, ...FINISH]) paint(bust);
    });
    if (shape) flatten(c.getContext());
    else if (!plain && !bare) border(c.getContext(), s.c);
    return c;
  });
}

/** The kept picture of a person, or the given canvas with the picture in its middle, as large as whole pixels allow. */
export function portrait(look: Look | string, canvas?: null, opts?: PortraitOptions | null): Surface;
export function portrait<T extends Surface | HTMLCanvasElement>(
  look: Look | string,
  canvas: T,
  opts?: PortraitOptions | null,
): T;
export function portrait(
  look: Look | string,
  canvas?: Surface | HTMLCanvasElement | null,
  opts?: PortraitOptions | null,
): Surface | HTMLCanvasElement {
  const bust = picture(resolveLook(look), opts ?? {});
  if (!canvas) return bust;
  const { width, height } = canvas;
  const ctx: Ctx = canvas instanceof Surface ? canvas.getContext() : contextOf(canvas);
  const room = Math.min(width, height) / SIZE;
  const size = SIZE * (room >= 1 ? Math.floor(room) : room);
  ctx.clearRect(0, 0, width, height);
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(bust, Math.round((width - size) / 2), Math.round((height - size) / 2), size, size);
  if (!(canvas instanceof Surface)) canvas.style.imageRendering = 'pixelated';
  return canvas;
}
