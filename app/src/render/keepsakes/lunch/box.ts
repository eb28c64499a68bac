// Station lunch boxes from above: the box on its cloth, its compartments with their foods, and the chopsticks beside it.
import { mk } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { souvId } from '../ids';
import { drawInOval, type KeepsakePainter, type KeepsakeTarget, kept, souvBlit } from '../picture';
import { type Food, riceBed } from './cell';
import { FROM_THE_LAND } from './from-the-land';
import { FROM_THE_WATER } from './from-the-water';
import { type BoxKind, EKI, type Recipe } from './recipes';

/**
 * Paints a lunch box from above on a 56 by 44 picture that is kept under its id. ekiben settles
 * which id is meant, and ekibenArt looks up the recipe and paints from the bottom up: cloth, empty
 * box, foods, chopsticks. compartments turns the recipe into cells and foods with matching
 * indexes, and ekiFood paints each pair through a clip. The foods of a round box first go on a
 * sheet of their own, which is then cut to an oval. The clay pot holds a single food and skips the
 * compartments.
 */
const { cos, floor, max, round, sin } = Math;
const W = 56;
const H = 44;
const SHADOW = 'rgba(0,0,0,0.25)';

export const FOODS: Readonly<Record<string, Food>> = { ...FROM_THE_LAND, ...FROM_THE_WATER };

/** Fills a compartment with one food; an unknown one is plain rice. */
export function ekiFood(ctx: Ctx, kind: string, X: number, Y: number, w: number, h: number, seed: number): void {
  // Testing for an own key keeps a name such as toString from fetching an inherited function.
  const food = Object.hasOwn(FOODS, kind) ? FOODS[kind] : riceBed;
  // Foods may draw past their cell, so each is clipped to it. Without the restore, the next
  // compartment would be clipped to this one as well.
  ctx.save();
  ctx.beginPath();
  ctx.rect(X, Y, w, h);
  ctx.clip();
  food({ ctx, X, Y, w, h, seed });
  ctx.restore();
}

function cloth(ctx: Ctx): void {
  R(ctx, 0, 0, W, H, '#3a5a8a');
  for (let x = 0; x < W; x += 4) for (let y = (x / 4) % 2 ? 2 : 0; y < H; y += 4) P(ctx, x, y, '#4a6a9a');
}

function chopsticks(ctx: Ctx, apart: boolean): void {
  R(ctx, 49, 4, 3, 36, '#f4ead8');
  R(ctx, 49, 4, 3, 6, '#c8452c');
  if (apart) R(ctx, 50, 10, 1, 30, '#d8c8a8');
}

function clayPot(ctx: Ctx): void {
  oval(ctx, 25, 23, 20, 18, SHADOW);
  oval(ctx, 23, 21, 20, 18, '#4a3a30');
  oval(ctx, 23, 21, 18, 16, '#6a5a48');
  R(ctx, 2, 19, 4, 4, '#3a2a20');
  R(ctx, 40, 19, 4, 4, '#3a2a20');
  ekiFood(ctx, 'kama', 6, 6, 34, 30, 3);
}

/**
 * A new kind of box does not compile until it has its colours here.
 */
const FRAMES: Readonly<
  Record<Exclude<BoxKind, 'mage' | 'kama'>, readonly [frame: string, light: string, floor: string]>
> = {
  paper: ['#e8e0d0', '#ffffff', '#b89060'],
  wood: ['#c8a070', '#ffffff', '#b89060'],
  lacq: ['#2a1a1a', '#5a3a3a', '#8a1e1e'],
  lacq9: ['#2a1a1a', '#5a3a3a', '#8a1e1e'],
};

function emptyBox(ctx: Ctx, kind: Exclude<BoxKind, 'kama'>): void {
  R(ctx, 5, 5, 44, 38, SHADOW);
  if (kind === 'mage') {
    oval(ctx, 25, 22, 22, 19, '#d8b078');
    oval(ctx, 25, 22, 20, 17, '#c89a60');
    // The seam, as far as the rim reaches in this row.
    for (const x of [16, 23, 30]) P(ctx, x, 5, '#b8884a');
    return;
  }
  const [frame, light, inside] = FRAMES[kind];
  R(ctx, 3, 3, 44, 38, frame);
  R(ctx, 4, 4, 42, 1, light);
  R(ctx, 5, 5, 40, 34, inside);
}

type Box = readonly [x: number, y: number, w: number, h: number];

const grid = ([x, y, w, h]: Box, columns: number): Box[] => {
  // Rounding down keeps the cells inside the box and leaves the rest free at the right and bottom.
  // In three columns, 38 by 32 gives steps of 12 and 10, so cells of 11 by 9 with a pixel of floor
  // between them.
  const [cw, ch] = [floor(w / columns), floor(h / columns)];
  return Array.from({ length: columns * columns }, (_, k) => [
    x + (k % columns) * cw,
    y + floor(k / columns) * ch,
    cw - 1,
    ch - 1,
  ]);
};

/** A large compartment at the left, the others stacked beside it. */
function mainAndSides([x, y, w, h]: Box, share: number, sides: number): Box[] {
  const main = floor(share * w);
  // With no sides at all, max avoids a division by zero.
  const rows = floor(h / max(1, sides));
  const stacked = Array.from({ length: sides }, (_, k): Box => [x + main, y + k * rows, w - main, rows - 1]);
  return [[x, y, main - 1, h], ...stacked];
}

/** The compartments, and the foods in their order. A dish that is named twice is the main one and gets more room. */
export function compartments({ box, parts }: Recipe): { cells: Box[]; foods: readonly string[] } {
  const inside: Box = box === 'mage' ? [10, 9, 30, 26] : [6, 6, 38, 32];
  const [a, b, c] = parts;
  if (box === 'lacq9') return { cells: grid(inside, 3), foods: parts };
  // This has to come before the next test, which four equal parts would pass too.
  if (parts.length === 4 && a === b && b === c) return { cells: grid(inside, 2), foods: parts };
  // The second mention is dropped so that foods and cells match: kani kani gold tsuke gives a main
  // cell of 21 by 32 and two of 16 by 15 beside it.
  if (a === b) return { cells: mainAndSides(inside, 0.6, parts.length - 2), foods: [a, ...parts.slice(2)] };
  return { cells: mainAndSides(inside, 0.45, parts.length - 1), foods: parts };
}

/** In a round box the outer compartments reach the rim. */
function toTheRim([x, y, w, h]: Box): Box {
  // The limits allow for the gap at a cell's end: [25, 22, 14, 12], the lower right of four, ends
  // at 39 and 34 and becomes [25, 22, 20, 17].
  const left = x <= 15 ? 5 : x;
  const top = y <= 12 ? 5 : y;
  const right = x + w >= 39 ? 45 : x + w;
  const bottom = y + h >= 34 ? 39 : y + h;
  return [left, top, right - left, bottom - top];
}

function serve(ctx: Ctx, id: string, recipe: Recipe): void {
  const { cells, foods } = compartments(recipe);
  const isRound = recipe.box === 'mage';
  const places = isRound ? cells.map(toTheRim) : cells;
  const meal = mk(W, H);
  // What the foods leave free shows the box's floor.
  const plate = isRound ? meal.getContext() : ctx;
  places.forEach(([x, y, w, h], k) => {
    // Each compartment has its own seed, so equal foods differ in grain: nara gets 12 to 15. If
    // the nine cells have too few foods, the last one repeats.
    ekiFood(plate, foods[k] ?? foods[foods.length - 1], x, y, w, h, k + 3 * id.length);
  });
  if (isRound) {
    drawInOval(ctx, meal, 25, 22, 19, 16);
    // At radius 20 a step of 0.05 is one pixel, so the rim closes without gaps.
    for (let a = 0; a <= 6.283; a += 0.05) P(ctx, round(25 + 20 * cos(a)), round(22 + 17 * sin(a)), '#a8783a');
  }
  if (recipe.box === 'lacq9' || places.length === 1) return;
  const [x, y, w, h] = places[0];
  for (let row = 0; row < h; row += 2) P(ctx, x + w, y + row, '#3a8a3a');
}

export const ekibenArt = (id: string): Surface =>
  kept(`ek|${id}`, W, H, (ctx) => {
    // The picture is kept by id, not by recipe, so a village and its box are painted separately
    // and with different seeds.
    const recipe = Object.hasOwn(EKI, id) ? EKI[id] : EKI.station;
    cloth(ctx);
    if (recipe.box === 'kama') clayPot(ctx);
    else {
      emptyBox(ctx, recipe.box);
      serve(ctx, id, recipe);
    }
    chopsticks(ctx, recipe.box !== 'kama');
  });

export const ekiben = ((id?: string | null, canvas?: KeepsakeTarget | null) => {
  const text = String(id || 'station').replace(/^ekiben[:|]/, '');
  return souvBlit(ekibenArt(Object.hasOwn(EKI, text) ? text : souvId(text)), canvas);
}) as KeepsakePainter;
