// Limbs from the inside out: the thick pixel segments that bones and handles are built from, hands, feet, wheels, treads.
// Where joints lie is the composition's business.
import { shelves } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { round } from '../maths';
import { COLORS as K } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R, type RigSprite, spans, spr } from '../paint/sprites';
import type { ArmsId } from '../parts';

/** The same few bones are asked for many times in every frame. */
const bones = shelves<{ shade: string | null; sprite: RigSprite }>();
const REACH = 16;

/** A line `th` thick from the anchor over (dx, dy); with a shade its lower edge is dark. */
export function segSprite(dx: number, dy: number, th: number, colour: string, shade: string | null): RigSprite {
  if (Math.abs(dx) >= REACH || Math.abs(dy) >= REACH) return paintSegment(dx, dy, th, colour, shade);
  const shelf = bones(colour);
  const place = (th * 2 * REACH + dy + REACH) * 2 * REACH + dx + REACH;
  if (shelf[place]?.shade !== shade) shelf[place] = { shade, sprite: paintSegment(dx, dy, th, colour, shade) };
  return shelf[place].sprite;
}

function paintSegment(dx: number, dy: number, th: number, colour: string, shade: string | null): RigSprite {
  const ox = Math.max(0, -dx);
  const oy = Math.max(0, -dy);
  return spr(`G|${dx}|${dy}|${th}|${colour}|${shade}`, Math.abs(dx) + th, Math.abs(dy) + th, ox, oy, (ctx) => {
    const n = Math.max(Math.abs(dx), Math.abs(dy));
    const each = (paint: (x: number, y: number) => void) => {
      for (let i = 0; i <= n; i++) {
        const k = n ? i / n : 0;
        paint(ox + round(dx * k), oy + round(dy * k));
      }
    };
    each((x, y) => R(ctx, x, y, th, th, colour));
    if (th > 1 && shade) {
      each((x, y) => Px(ctx, x + th - 1, y + th - 1, shade));
      each((x, y) => Px(ctx, x, y, colour));
    }
  });
}

type Dots = readonly (readonly [number, number])[];
const dots = (ctx: Ctx, at: Dots, colour: string) => {
  for (const [x, y] of at) Px(ctx, x, y, colour);
};

function claw(ctx: Ctx, grip: boolean, tone: string, light: string, dark: string): void {
  R(ctx, 0, 0, 3, 1, tone);
  Px(ctx, 0, 0, light);
  if (grip) {
    dots(
      ctx,
      [
        [1, 1],
        [1, 2],
        [0, 1],
        [2, 1],
      ],
      dark,
    );
    return;
  }
  dots(
    ctx,
    [
      [0, 1],
      [2, 1],
    ],
    tone,
  );
  Px(ctx, 0, 2, light);
  Px(ctx, 2, 2, dark);
}

function bit(ctx: Ctx, grip: boolean, tone: string, light: string, dark: string, cuff: string): void {
  R(ctx, 0, 0, 3, 1, cuff);
  Px(ctx, 1, 1, tone);
  Px(ctx, 1, 2, light);
  if (!grip)
    dots(
      ctx,
      [
        [0, 2],
        [2, 2],
      ],
      dark,
    );
}

function mitten(ctx: Ctx, grip: boolean, tone: string, light: string, dark: string): void {
  R(ctx, 0, 0, 3, 2, tone);
  Px(ctx, 0, 0, light);
  Px(ctx, 2, 1, dark);
  if (!grip) Px(ctx, 1, 2, dark);
}

/** A hand, anchored at its middle; `up` stands it on its head for a raised arm. */
export function handSprite(arms: ArmsId, far: boolean, grip: boolean, up: boolean, p: RigPalette): RigSprite {
  const key = `HA|${arms}|${far ? 1 : 0}${grip ? 1 : 0}${up ? 1 : 0}${arms === 'tool' ? p.k : ''}`;
  return spr(key, 3, 3, 1, 1, (ctx) => {
    if (up) {
      ctx.translate(0, 3);
      ctx.scale(1, -1);
    }
    const [tone, light, dark] = far ? [K.metalD, K.metal, K.metalDD] : [K.metal, K.metalL, K.metalD];
    if (arms === 'pincer') claw(ctx, grip, tone, light, dark);
    else if (arms === 'tool') bit(ctx, grip, tone, light, dark, far ? p.aD : p.a);
    else mitten(ctx, grip, tone, light, dark);
  });
}

/** A foot with its toe to the right: 0 flat, 1 heel raised, 2 toe raised. */
export const footSprite = (far: boolean, phase: number): RigSprite =>
  spr(`FT|${far ? 1 : 0}|${phase}`, 4, 2, 1, 1, (ctx) => {
    const [sole, light] = far ? ['#0c0a12', K.face] : [K.ink, K.faceL];
    if (phase === 1) {
      R(ctx, 1, 0, 3, 1, sole);
      R(ctx, 2, 1, 2, 1, sole);
      Px(ctx, 1, 0, light);
    } else if (phase === 2) {
      R(ctx, 0, 0, 3, 2, sole);
      Px(ctx, 3, 0, sole);
      Px(ctx, 0, 0, light);
    } else {
      R(ctx, 0, 0, 4, 2, sole);
      R(ctx, 0, 0, 2, 1, light);
    }
  });

/** A wheel anchored at its hub; four frames make the quarter turn after which its spokes repeat. */
export const wheelSprite = (frame: number, p: RigPalette): RigSprite =>
  spr(`WL|${frame}|${p.k}`, 7, 7, 3, 3, (ctx) => {
    spans(
      ctx,
      0,
      [
        [2, 4],
        [1, 5],
        [0, 6],
        [0, 6],
        [0, 6],
        [1, 5],
        [2, 4],
      ],
      K.ink,
    );
    R(ctx, 2, 1, 3, 5, K.metalDD);
    R(ctx, 1, 2, 5, 3, K.metalDD);
    for (let s = 0; s < 4; s++) {
      const b = (frame * Math.PI) / 8 + (s * Math.PI) / 2;
      Px(ctx, 3 + round(2 * Math.cos(b)), 3 + round(2 * Math.sin(b)), K.metal);
    }
    Px(ctx, 3, 3, p.a);
    Px(ctx, 2, 1, K.metalD);
  });

/** The tread, anchored under its middle; three phases carry its marks one step on. */
export const treadSprite = (phase: number, p: RigPalette): RigSprite =>
  spr(`TR|${phase}|${p.k}`, 13, 5, 6, 5, (ctx) => {
    spans(
      ctx,
      0,
      [
        [1, 11],
        [0, 12],
        [0, 12],
        [0, 12],
        [1, 11],
      ],
      K.ink,
    );
    R(ctx, 1, 1, 11, 3, '#3a3a44');
    for (let x = 1; x <= 11; x++) {
      if ((x + phase) % 3 === 0) Px(ctx, x, 0, K.metalD);
      if ((x - phase + 30) % 3 === 0) Px(ctx, x, 4, K.metalD);
    }
    for (const x of [1, 5, 9]) {
      R(ctx, x, 1, 2, 2, K.metal);
      Px(ctx, x, 1, K.metalL);
      Px(ctx, x + 1, 2, p.a);
    }
  });
