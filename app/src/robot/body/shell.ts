// The bodies: shell, chest panel, happi coat or rear hatch, and the marks that make this robot himself.
import { hash, mix } from '../../art/kit';
import { map } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { COLORS as K, SAK, SAKD, SAKL } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R, type RigSprite, rustOn, spr } from '../paint/sprites';
import { BODIES, type BodyId, CHIMNEY, DET } from '../parts';

/** '' from the front, with the happi coat, or from behind. */
export type BodyView = '' | 'happi' | 'rear';

/** The happi coat's cloth; its sleeves colour the shoulder pads. */
export const HAPPI = '#d8343e';
/**
 * Darkens the last column of the coat, the side away from the light.
 */
export const HAPPI_SHADE = '#a8202a';

/** A block lit from the upper left. */
function plate(ctx: Ctx, x: number, y: number, w: number, h: number, p: RigPalette): void {
  // Only the side columns are shaded here. Each shell adds its own top and bottom rows afterwards,
  // over the ends of these columns.
  R(ctx, x, y, w, h, p.m);
  R(ctx, x, y, 1, h, p.mL);
  R(ctx, x + w - 1, y, 1, h, p.mD);
}

/**
 * The numbers fit a block of 10 by 9 and have to agree with BODIES, from which `bodySprite` takes
 * the canvas size.
 */
function box(ctx: Ctx, p: RigPalette, ps: number, front: boolean): void {
  plate(ctx, 0, 0, 10, 9, p);
  R(ctx, 1, 0, 8, 1, p.mL);
  R(ctx, 0, 8, 10, 1, p.mDD);
  R(ctx, 2 + ps, 2, 5, 4, K.cream);
  R(ctx, 2 + ps, 5, 5, 1, K.creamD);
  Px(ctx, 3 + ps, 3, K.red);
  Px(ctx, 5 + ps, 3, K.green);
  R(ctx, 3 + ps, 4, 3, 1, K.creamD);
  R(ctx, 0, 7, 10, 1, p.aD);
  if (front) R(ctx, 4 + ps, 7, 2, 1, K.gold);
}

function barrel(ctx: Ctx, p: RigPalette, ps: number): void {
  // The full width covers rows 1 to 7 only. The rows above and below run from column 1 to 10, so
  // the four corners stay unpainted and the barrel looks round.
  plate(ctx, 0, 1, 12, 7, p);
  R(ctx, 1, 0, 10, 1, p.mL);
  R(ctx, 1, 8, 10, 1, p.mDD);
  for (const y of [2, 6]) {
    R(ctx, 0, y, 12, 1, p.aD);
    Px(ctx, 2, y, p.aL);
    Px(ctx, 9, y, p.aL);
  }
  R(ctx, 5 + ps, 3, 3, 3, K.cream);
  Px(ctx, 5 + ps, 3, p.m);
  Px(ctx, 7 + ps, 5, p.mD);
  Px(ctx, 6 + ps, 4, K.red);
  Px(ctx, 7 + ps, 3, K.ink);
}

function slim(ctx: Ctx, p: RigPalette, ps: number, front: boolean): void {
  plate(ctx, 0, 0, 8, 10, p);
  // Seven pixels, not eight, so that the dark right column keeps its top pixel.
  R(ctx, 0, 0, 7, 1, p.mL);
  R(ctx, 0, 9, 8, 1, p.mDD);
  if (!front) return;
  R(ctx, 3 + ps, 1, 2, 8, p.a);
  R(ctx, 3 + ps, 1, 2, 1, p.aL);
  Px(ctx, 4 + ps, 8, p.aD);
  for (const y of [3, 5, 7]) Px(ctx, 2 + ps, y, K.gold);
}

function stove(ctx: Ctx, p: RigPalette, ps: number, front: boolean): void {
  R(ctx, 0, 0, 12, 1, K.metalD);
  R(ctx, 0, 0, 6, 1, K.metal);
  // One pixel in from each side, so that the top plate juts out over the body.
  plate(ctx, 1, 1, 10, 8, p);
  R(ctx, 1, 8, 10, 1, p.mDD);
  if (!front) return;
  R(ctx, 3 + ps, 3, 5, 5, K.ink);
  R(ctx, 4 + ps, 4, 3, 3, '#3a1a10');
  R(ctx, 4 + ps, 5, 3, 1, K.metalDD);
  // The dial ignores `ps`: turned aside, the door covers columns 4 to 8, and column 9 is still
  // free.
  Px(ctx, 9, 2, p.a);
  Px(ctx, 9, 3, p.aD);
}

type Shell = (ctx: Ctx, p: RigPalette, ps: number, front: boolean) => void;
/**
 * `barrel` may leave out `front` because it paints the same from both sides; the rear hatch then
 * goes over its porthole.
 */
const SHELLS: Readonly<Record<BodyId, Shell>> = { box, barrel, slim, stove };

/** The festival coat over the shell; the chest panel shows between its lapels. */
function happi(ctx: Ctx, w: number, h: number): void {
  // Both fronts stop at row h - 2, which leaves the shell's bottom row in sight. At width 10 the
  // chest shows in columns 3 to 6.
  R(ctx, 0, 0, 3, h - 1, HAPPI);
  R(ctx, w - 3, 0, 3, h - 1, HAPPI);
  R(ctx, 0, 0, w, 2, HAPPI);
  R(ctx, w - 1, 0, 1, h - 1, HAPPI_SHADE);
  R(ctx, 2, 0, 1, h - 2, '#f4f0e6');
  R(ctx, w - 3, 0, 1, h - 2, '#f4f0e6');
  R(ctx, 0, h - 2, w, 1, '#2a2a5a');
  Px(ctx, 1, 3, '#ffffff');
  Px(ctx, 1, 5, '#ffd24a');
}

function rearHatch(ctx: Ctx, w: number, h: number, p: RigPalette): void {
  R(ctx, 2, 1, w - 4, h - 3, p.mD);
  R(ctx, 3, 2, w - 6, h - 5, p.m);
  Px(ctx, 3, 2, p.mL);
  for (const x of [2, w - 3]) for (const y of [1, h - 3]) Px(ctx, x, y, K.metalL);
  // Slots on every second row inside the hatch: rows 3 and 5 at height 9. The width w - 8 comes to
  // 0 on a body 8 wide.
  for (let y = 3; y < h - 3; y += 2) R(ctx, 4, y, w - 8, 1, K.ink);
  Px(ctx, Math.floor(w / 2), h - 2, p.a);
}

/**
 * Pixel positions on the unturned body; `ps` does not move them.
 */
interface Details {
  rivets: readonly (readonly [number, number])[];
  light: readonly (readonly [number, number])[];
  dark: readonly (readonly [number, number])[];
}

const DETAILS: Readonly<Record<BodyId, Details>> = {
  box: {
    rivets: [
      [1, 1],
      [8, 1],
      [1, 5],
      [8, 5],
    ],
    light: [
      [1, 3],
      [1, 4],
    ],
    dark: [
      [7, 2],
      [7, 4],
      [7, 6],
    ],
  },
  barrel: {
    rivets: [[9, 3]],
    light: [
      [1, 3],
      [1, 4],
    ],
    dark: [
      [2, 7],
      [5, 7],
      [8, 7],
    ],
  },
  slim: {
    rivets: [
      [1, 1],
      [6, 6],
    ],
    light: [
      [1, 2],
      [1, 3],
    ],
    dark: [
      [6, 1],
      [6, 3],
      [6, 5],
      [6, 7],
    ],
  },
  // The stove's dial sits where a fourth rivet would be.
  stove: {
    rivets: [
      [2, 2],
      [2, 6],
      [9, 6],
    ],
    light: [[2, 4]],
    dark: [
      [2, 7],
      [4, 7],
      [6, 7],
      [8, 7],
    ],
  },
};

function bodyDetail(ctx: Ctx, id: BodyId, w: number, h: number, p: RigPalette): void {
  const { rivets, light, dark } = DETAILS[id];
  for (const [x, y] of rivets) {
    Px(ctx, x, y, K.metalL);
    Px(ctx, x, y + 1, p.mDD);
  }
  for (const [x, y] of light) Px(ctx, x, y, p.mLL);
  if (id === 'barrel') Px(ctx, 1, 5, p.mL);
  for (const [x, y] of dark) Px(ctx, x, y, p.mD);
  // The hash depends on the size alone, so the bright speck keeps its place in every repaint. For
  // a hash from 0 to below 1 and w = 10 it lands in columns 2 to 7, clear of the edges.
  Px(ctx, 2 + Math.floor(hash(1.7 * w) * (w - 4)), h - 2, mix(p.m, '#ffffff', 0.4));
  Px(ctx, w - 2, 2 + Math.floor(hash(2.3 * h) * (h - 4)), p.mDD);
}

function sakura(ctx: Ctx, id: BodyId): void {
  const { sticker } = DET[id];
  // The close-up flower is centred on sticker + 2, the point where these four pixels meet. Move
  // both together.
  const [x, y] = [sticker[0] + 1, sticker[1] + 1];
  Px(ctx, x, y, SAKL);
  Px(ctx, x + 1, y, SAK);
  Px(ctx, x, y + 1, SAK);
  Px(ctx, x + 1, y + 1, SAKD);
}

/** His own marks: a riveted patch, a sakura sticker and a name plate. */
function personal(ctx: Ctx, id: BodyId, p: RigPalette, ps: number): void {
  const { patch, plate } = DET[id];
  const [x, y, w, h] = patch;
  const tin = mix(p.m, '#d8c8a0', 0.38);
  R(ctx, x, y, w, h, tin);
  R(ctx, x, y + h - 1, w, 1, mix(tin, '#10141c', 0.25));
  Px(ctx, x, y, K.metalL);
  Px(ctx, x + w - 1, y + h - 1, K.metalD);
  sakura(ctx, id);
  // `namePlate` makes the same exception for the slim body; if they differ, the close-up plate no
  // longer sits over this one.
  const nx = plate[0] + (id === 'slim' ? 0 : ps);
  R(ctx, nx, plate[1], plate[2], 1, '#c8b484');
  Px(ctx, nx + 1, plate[1], '#6a5a38');
  Px(ctx, nx + plate[2] - 1, plate[1], '#e8d8a8');
}

/** A body anchored under its bottom row; `ps` is 1 while it is turned aside, which shifts the chest panel. */
export function bodySprite(id: BodyId, p: RigPalette, rust: number, ps: number, view: BodyView): RigSprite {
  const { w, h } = BODIES[id];
  // The key holds all that the painter reads. A new input has to join it, or two different bodies
  // would share one key.
  return spr(`B|${id}|${p.k}|${rust}|${ps}|${view}`, w, h, Math.floor(w / 2), h, (ctx) => {
    // From behind the panel is not shifted, so the hatch, painted next, covers it: on the box,
    // columns 2 to 6 lie under columns 2 to 7.
    SHELLS[id](ctx, p, view === 'rear' ? 0 : ps, view !== 'rear');
    if (view === 'happi') happi(ctx, w, h);
    if (view === 'rear') rearHatch(ctx, w, h, p);
    else {
      bodyDetail(ctx, id, w, h, p);
      personal(ctx, id, p, ps);
    }
    // Rust comes last and so can lie on coat, hatch and marks alike.
    rustOn(ctx, w, h, 2 * rust, 3 + w, null);
  });
}

/**
 * The height is taken from the number of rows, but the width of 6 is written out in
 * `chimneySprite`. Dots have no colour in its legend.
 */
const PIPE = ['.DD...', 'DDDD..', '.ld...', '.ld...', '.ld...', '.DD...', '.ld...', '.lllll', '.ddddd'];

/** The stove's pipe, which leaves his back under the shoulder and rises beside the head. Anchored at the body's top. */
export const chimneySprite = (): RigSprite =>
  spr('CH', 6, PIPE.length, 1 - CHIMNEY.x, -CHIMNEY.y, (ctx) =>
    map(ctx, PIPE, { D: K.metalDD, l: K.metal, d: K.metalD }),
  );
