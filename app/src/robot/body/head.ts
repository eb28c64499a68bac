// The head's shells and the back panel that shows when he walks away. The face is face/'s, hats are worn/headwear.ts's.
import { hash, mix } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { COLORS as K } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R, type RigSprite, rustOn, solidPixels, spans, spr } from '../paint/sprites';
import { HEADS, type HeadId } from '../parts';

type Span = readonly [number, number];
const rep = (n: number, span: Span): Span[] => Array<Span>(n).fill(span);

/** A shell of spans with its left ends in the light and its right ends in the shade. */
function shell(ctx: Ctx, y: number, rows: readonly Span[], base: string, light: string, dark: string): void {
  spans(ctx, y, rows, base);
  rows.forEach(([from, to], i) => {
    Px(ctx, from, y + i, light);
    Px(ctx, to, y + i, dark);
  });
}

function box(ctx: Ctx, p: RigPalette): void {
  shell(ctx, 0, [[2, 11], ...rep(7, [1, 12]), [2, 11]], p.m, p.mL, p.mD);
  R(ctx, 2, 0, 10, 1, p.mL);
  R(ctx, 2, 8, 10, 1, p.mD);
  R(ctx, 0, 3, 1, 3, K.metalD);
  R(ctx, 13, 3, 1, 3, K.metalD);
  Px(ctx, 0, 4, K.metalL);
  Px(ctx, 13, 4, K.metal);
}

function round(ctx: Ctx, p: RigPalette): void {
  shell(ctx, 0, [[4, 10], [2, 12], ...rep(6, [1, 13]), [2, 12], [4, 10]], p.m, p.mL, p.mD);
  R(ctx, 4, 0, 7, 1, p.mL);
  R(ctx, 4, 9, 7, 1, p.mD);
  Px(ctx, 3, 1, p.mL);
  R(ctx, 0, 4, 1, 2, K.metalD);
  R(ctx, 14, 4, 1, 2, K.metalD);
  Px(ctx, 0, 4, K.metalL);
}

function tv(ctx: Ctx, p: RigPalette): void {
  shell(ctx, 0, [[1, 13], ...rep(8, [0, 14]), [1, 13]], p.m, p.mL, p.mD);
  R(ctx, 1, 0, 13, 1, p.mL);
  R(ctx, 1, 9, 13, 1, p.mD);
  R(ctx, 1, 1, 11, 8, p.mD);
  R(ctx, 2, 1, 9, 1, p.mDD);
  R(ctx, 12, 2, 2, 2, p.a);
  Px(ctx, 12, 2, p.aL);
  R(ctx, 12, 5, 2, 1, p.mDD);
  R(ctx, 12, 7, 2, 1, p.mDD);
  Px(ctx, 13, 6, K.metalL);
}

function dome(ctx: Ctx, p: RigPalette): void {
  spans(ctx, 0, [[4, 8], [2, 10], ...rep(4, [1, 11])], 'rgba(190,236,246,0.55)');
  shell(ctx, 6, [[0, 12]], K.metal, K.metalL, K.metalD);
  shell(ctx, 7, rep(5, [0, 12]), p.m, p.mL, p.mD);
  R(ctx, 1, 11, 11, 1, p.mD);
  Px(ctx, 3, 1, '#ffffff');
  Px(ctx, 2, 2, '#ffffff');
  Px(ctx, 2, 3, 'rgba(255,255,255,0.7)');
}

/** The dome's bulb, which thinks. It is glass and painted after the rust. */
function bulb(ctx: Ctx, p: RigPalette): void {
  R(ctx, 5, 3, 3, 2, p.eDim);
  Px(ctx, 6, 2, K.metalL);
  Px(ctx, 6, 3, p.eL);
}

function lantern(ctx: Ctx, p: RigPalette): void {
  R(ctx, 4, 0, 5, 1, K.ink);
  R(ctx, 3, 1, 7, 1, p.mDD);
  Px(ctx, 3, 1, p.mD);
  shell(ctx, 2, [[2, 10], [1, 11], ...rep(4, [0, 12]), [1, 11], [2, 10]], p.wp, p.wpL, p.wpD);
  R(ctx, 1, 4, 11, 1, p.wpD);
  R(ctx, 1, 8, 11, 1, p.wpD);
  R(ctx, 3, 10, 7, 1, p.mDD);
  R(ctx, 4, 11, 5, 1, K.ink);
}

const SHELLS: Readonly<Record<HeadId, (ctx: Ctx, p: RigPalette) => void>> = { box, round, tv, dome, lantern };

/** A pixel and its colour, with the place counted from the sprite's corner. */
type Dot = readonly [number, number, string];

function fixedDetails(id: HeadId, w: number, h: number, p: RigPalette): Dot[] {
  const last = h - 1;
  switch (id) {
    case 'round':
      return [
        [5, 0, p.mLL],
        [6, 0, p.mLL],
        [7, 0, p.mLL],
        [3, 1, p.mLL],
        [6, last, p.mDD],
      ];
    case 'dome':
      return [...Array.from({ length: w - 6 }, (_, i): Dot => [3 + i, 7, p.mD]), [4, 0, '#ffffff']];
    case 'lantern':
      return [
        [2, 3, '#ffffff'],
        [3, 3, p.wpL],
      ];
    default:
      return [...[3, 4, 5].map((x): Dot => [x, 0, p.mLL]), [w - 3, 0, p.mD], [2, last, p.mDD], [w - 4, last, p.mDD]];
  }
}

function rivets(id: HeadId, w: number, h: number): Span[] {
  if (id === 'lantern') return [];
  if (id === 'round') return [[1, 3]];
  if (id === 'dome')
    return [
      [1, 8],
      [w - 2, 8],
    ];
  return [
    [1, 1],
    [w - 2, 1],
    [1, h - 3],
  ];
}

/** Rivets, glints and scuffs; rivets and scuffs keep clear of the face and the pixel around it. */
function headDetail(ctx: Ctx, id: HeadId, p: RigPalette): void {
  const { w, h, face } = HEADS[id];
  const [fx, fy, fw, fh] = face;
  const free = (x: number, y: number) => x < fx - 1 || x > fx + fw || y < fy - 1 || y > fy + fh;
  for (const [x, y] of rivets(id, w, h)) {
    if (free(x, y)) Px(ctx, x, y, K.metalL);
    if (free(x, y + 1)) Px(ctx, x, y + 1, p.mDD);
  }
  for (const [x, y, colour] of fixedDetails(id, w, h, p)) Px(ctx, x, y, colour);
  const solid = solidPixels(ctx, w, h);
  for (let i = 0; i < 2; i++) {
    const x = 1 + Math.floor(hash(3 * w + 7.1 * i) * (w - 2));
    const y = Math.floor(hash(5 * h + 3.3 * i) * h);
    if (free(x, y) && solid(x, y)) Px(ctx, x, y, i ? p.mD : mix(p.m, '#ffffff', 0.45));
  }
}

/** The head without its face, anchored at the neck. `rust` is the rust level, 0..4. */
export function headSprite(id: HeadId, p: RigPalette, rust: number): RigSprite {
  const { w, h, ax, face } = HEADS[id];
  return spr(`H|${id}|${p.k}|${rust}`, w, h, ax, h, (ctx) => {
    SHELLS[id](ctx, p);
    headDetail(ctx, id, p);
    rustOn(ctx, w, h, 2 * rust, 11 + id.length, face);
    if (id === 'dome') bulb(ctx, p);
  });
}

/** The panel that covers the face's place when he is seen from behind. */
export function backFaceSprite(id: HeadId, p: RigPalette): RigSprite {
  const [, , w, h] = HEADS[id].face;
  return spr(`BF|${id}|${p.k}`, w, h, 0, 0, (ctx) => {
    R(ctx, 0, 0, w, h, p.m);
    R(ctx, 0, 0, w, 1, p.mL);
    R(ctx, 0, h - 1, w, 1, p.mD);
    R(ctx, w - 1, 0, 1, h, p.mD);
    for (const x of [1, w - 2]) for (const y of [1, h - 2]) Px(ctx, x, y, K.metalL);
    for (let y = 2; y < h - 2; y += 2) R(ctx, 3, y, w - 6, 1, p.mDD);
    Px(ctx, Math.floor(w / 2), h - 2, p.a);
  });
}
