// The carriages behind the growing train: the express and dream shells, and the first five kinds dressed for each tier.
import { mix } from '../kit';
import { ell, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { curtains, drawCargoCar, drawLoungeCar, drawPassengerCar } from './classic-cars';
import { dreamColours, expressColours, trainPaint } from './paints';
import { bogie, type CarState, carShell, flowerBox, framed, lampsOn, rundown, wear, win } from './parts';
import { type CarKind, type CarMeta, OWN_META } from './records';

/**
 * Parts the two ways of building a carriage: tiers 0 to 2 wear the classic shell, 3 and 4 the
 * shells of shell5.
 */
export const modern = (tier: number) => tier >= 3;

/** The express or the dream shell. Answers the colour of its window frames. */
export function shell5(ctx: Ctx, o: CarState, tier: number, crest = true): string {
  // The bogies come before the body because the express skirt, rows 33 to 36, has to cover their
  // top row, 36.
  bogie(ctx, 4, o.wf);
  bogie(ctx, 37, o.wf);
  if (tier === 4) {
    const [lacquer, light, dark, trim, trimShadow] = dreamColours(o.paint);
    R(ctx, 2, 5, 52, 3, lacquer);
    R(ctx, 3, 5, 50, 1, trimShadow);
    R(ctx, 1, 8, 54, 28, lacquer);
    R(ctx, 1, 8, 54, 1, trim);
    R(ctx, 1, 9, 54, 1, light);
    R(ctx, 1, 23, 54, 1, trim);
    R(ctx, 1, 32, 54, 4, dark);
    R(ctx, 1, 32, 54, 1, trimShadow);
    R(ctx, 0, 8, 1, 28, dark);
    R(ctx, 55, 8, 1, 28, dark);
    // The express branch below never reads this flag.
    if (crest) {
      ell(ctx, 28, 28, 2, 2, trim);
      P(ctx, 28, 28, lacquer);
    }
    return trimShadow;
  }
  const [body, shadow, highlight, stripe, stripeShadow] = expressColours(o.paint);
  R(ctx, 2, 6, 52, 2, mix(shadow, '#d0d4da', 0.5));
  R(ctx, 4, 5, 48, 1, mix(highlight, '#e8eaee', 0.5));
  R(ctx, 1, 8, 54, 26, body);
  R(ctx, 1, 8, 54, 1, highlight);
  R(ctx, 1, 24, 54, 3, stripe);
  R(ctx, 1, 27, 54, 1, stripeShadow);
  R(ctx, 1, 33, 54, 4, shadow);
  const end = mix(shadow, '#000000', 0.12);
  R(ctx, 0, 8, 1, 28, end);
  R(ctx, 55, 8, 1, 28, end);
  // The express frames are dark blue in every paint, while the dream shell's frames follow its
  // trim.
  return '#24304a';
}

/** The gold and silver lines of the kept train; the gold one stops at an open doorway. */
export function gilded(ctx: Ctx, doorway?: readonly [from: number, to: number]): void {
  // Without a doorway the first line runs over columns 1 to 54 and the second has width 0. With
  // [16, 42] they cover 1 to 15 and 42 to 54.
  const [from, to] = doorway ?? [55, 55];
  R(ctx, 1, 24, from - 1, 1, '#d4af37');
  R(ctx, to, 24, 55 - to, 1, '#d4af37');
  R(ctx, 2, 7, 52, 1, '#c8ccd2');
}

function diningTables(ctx: Ctx, o: CarState, tier: number, { windows }: CarMeta): void {
  // Everything is placed from the window's corner, so tables follow a changed record. For [4, 11,
  // 10, 9] the cloth starts at column 5, row 17, and the lamp hangs in column 9 with its light in
  // row 16.
  for (const [x, y, w, h] of windows) {
    R(ctx, x + 1, y + h - 3, w - 2, 2, '#f8f4ec');
    P(ctx, x + 2, y + h - 4, '#c8343e');
    P(ctx, x + w - 3, y + h - 4, '#ffffff');
    const middle = x + Math.floor(w / 2);
    R(ctx, middle, y, 1, 5, '#5a4a3a');
    P(ctx, middle, y + 5, o.lit ? '#fff2c0' : '#e8c070');
  }
  // This fourth pane is not in the record, so whatever works from record.windows does not know it;
  // it has to be moved by hand.
  R(ctx, 44, 11, 9, 6, modern(tier) ? '#24304a' : '#3a3a3a');
  R(ctx, 45, 12, 7, 4, o.lit ? '#ffe2a0' : '#9ab0c0');
  R(ctx, 46, 5, 4, 2, '#5a5a64');
  R(ctx, 46, 5, 4, 1, '#7a7a84');
}

function viewingRoom(ctx: Ctx, o: CarState, tier: number, { windows }: CarMeta): void {
  // Gives three roof panes, at 6, 22 and 38; the bound of 39 just lets the last one in.
  for (let x = 6; x < 39; x += 16) {
    R(ctx, x, 5, 12, 3, o.lit ? '#ffe2a0' : '#8ab8e0');
    P(ctx, x + 1, 5, '#ffffff');
  }
  R(ctx, 0, 22, 3, 14, '#2a2a30');
  R(ctx, 0, 24, 3, 1, tier === 4 ? dreamColours(o.paint)[3] : '#c8ccd2');
  for (const [x, y, w, h] of windows) R(ctx, x, y + h - 2, w, 1, tier === 4 ? '#8a2a3a' : '#3e7a5a');
}

/** What can be seen through the windows. */
function carExtras(ctx: Ctx, kind: CarKind, o: CarState, tier: number, record: CarMeta): void {
  // Lounge curtains are reached from modernCar alone, since classicCar hands the lounge over
  // before it gets here.
  if (kind === 'dining') diningTables(ctx, o, tier, record);
  else if (kind === 'observation') viewingRoom(ctx, o, tier, record);
  else if (kind === 'lounge') for (const [x, y, w, h] of record.windows) curtains(ctx, x, y, w, h);
}

function modernDoor(ctx: Ctx, o: CarState, tier: number, kind: CarKind): void {
  // Read at tier 3 too, but used at tier 4 alone; the express door is the same grey in every
  // paint.
  const [, , dark, trim, trimShadow] = dreamColours(o.paint);
  const [panel, edge, top] = tier === 4 ? [dark, trimShadow, trim] : ['#d8dce2', '#a8acb4', '#ffffff'];
  if (kind === 'cargo') {
    R(ctx, 18, 11, 20, 22, panel);
    R(ctx, 27, 11, 1, 22, edge);
    R(ctx, 18, 11, 20, 1, top);
    return;
  }
  R(ctx, 26, 10, 8, 24, panel);
  R(ctx, 26, 10, 1, 24, edge);
  R(ctx, 33, 10, 1, 24, edge);
  R(ctx, 28, 12, 4, 6, o.lit ? '#ffe2a0' : '#7aa0c8');
}

/**
 * Paints from back to front: framed fills the whole pane, so tables and curtains must follow it.
 * No step calls wear, so condition and dirt leave no mark here.
 */
function modernCar(ctx: Ctx, kind: CarKind, o: CarState, tier: number, record: CarMeta): void {
  const frame = shell5(ctx, o, tier);
  if (kind === 'cargo' || kind === 'passenger') modernDoor(ctx, o, tier, kind);
  for (const at of record.windows) framed(ctx, at, o.lit, frame);
  carExtras(ctx, kind, o, tier, record);
}

function classicCar(ctx: Ctx, kind: CarKind, o: CarState, tier: number, record: CarMeta) {
  // These three kinds have complete painters of their own, so they return before the shared shell,
  // extras and wear.
  if (kind === 'cargo') return drawCargoCar(ctx, o);
  if (kind === 'lounge') return drawLoungeCar(ctx, o);
  if (kind === 'passenger') return drawPassengerCar(ctx, o);
  carShell(ctx, o, trainPaint(o.paint));
  record.windows.forEach((at, i) => {
    // Just the second window cracks, and only in a rundown carriage.
    win(ctx, at, o.lit, i === 1 && rundown(o));
  });
  carExtras(ctx, kind, o, tier, record);
  // Must come after the windows and extras: wear copies the finished glass, rusts the body and
  // puts the copy back, so tables painted later would miss the dirt. Rows 9 to 34 leave the
  // underframe out.
  wear(ctx, kind, o, 2, 54, 9, 35);
}

/** A passenger, cargo, lounge, dining or observation carriage at a tier. */
export function drawCar5(ctx: Ctx, kind: CarKind, o: CarState, tier: number): void {
  const record = OWN_META[kind];
  if (modern(tier)) modernCar(ctx, kind, o, tier, record);
  else classicCar(ctx, kind, o, tier, record);
  // Laid over the finished car. The cargo car's gap keeps columns 16 to 41 free of gold.
  if (tier === 2) gilded(ctx, kind === 'cargo' ? [16, 42] : undefined);
  if (o.lamps) lampsOn(ctx, record.lamps);
  // Two boxes, at columns 4 to 15 and 40 to 51. Row 33 is the box's top edge; its blooms reach up
  // to row 31.
  if (o.flowers && modern(tier)) for (const x of [4, 40]) flowerBox(ctx, x, 33, 12);
}
