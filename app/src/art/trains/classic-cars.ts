// The first train: the steam locomotive and the passenger, cargo and lounge cars behind it.
import { mix, round } from '../kit';
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { trainPaint } from './paints';
import {
  type CarState,
  cabGlass,
  carShell,
  faded,
  flowerBox,
  lampsOn,
  leavesOnRoof,
  polished,
  rundown,
  underframe,
  wear,
  wheelO,
  win,
} from './parts';
import { OWN_META } from './records';

/**
 * Draws frame, wheels, coupling rod and cowcatcher. It must run before boiler and the cab, whose
 * paint starts where the frame leaves off.
 */
function runningGear(ctx: Ctx, o: CarState): void {
  R(ctx, 2, 33, 42, 3, '#2a2a30');
  R(ctx, 2, 33, 42, 1, '#4a4a54');
  R(ctx, 0, 32, 2, 4, '#4a4a54');
  R(ctx, 0, 32, 1, 4, '#6a6a74');
  for (const x of [14, 24, 34]) wheelO(ctx, x, 40, 4, o.wf, true);
  wheelO(ctx, 42, 42, 2, o.wf);
  // Each step of wf turns the crank by a quarter, so four steps make a full turn. The pin runs 2
  // pixels round the first wheel's centre (14, 40): wf 0 gives (16, 40), wf 1 gives (14, 42), wf 2
  // gives (12, 40).
  const a = (o.wf * Math.PI) / 2;
  const [x, y] = [14 + round(2 * Math.cos(a)), 40 + round(2 * Math.sin(a))];
  // The rod is 21 long, the distance from the first wheel to the third with both ends counted (14
  // to 34), so one pin position serves all three wheels. Change the wheel spacing and this length
  // has to follow.
  R(ctx, x, y, 21, 1, polished(o) ? '#f0f2f6' : '#b8bcc4');
  P(ctx, x, y, '#ffffff');
  // The cowcatcher steps forward and down.
  [43, 43, 44, 44, 45, 45].forEach((left, i) => {
    // The width is cut so that no row passes column 47: a left of 44 still gets 4 pixels, a left
    // of 45 gets 3.
    R(ctx, left, 35 + i, Math.min(4, 48 - left), 1, i % 2 ? '#4a4a54' : '#34343c');
  });
}

/**
 * Takes the colours already faded by drawLoco, so the boiler ages together with the cab. Later
 * shapes overlap earlier ones, and the order of the calls is the order of depth.
 */
function boiler(ctx: Ctx, o: CarState, brass: string, [base, light, dark]: readonly string[]): void {
  R(ctx, 18, 18, 22, 15, base);
  R(ctx, 18, 18, 22, 2, light);
  R(ctx, 18, 18, 22, 1, mix(light, base, 0.5));
  R(ctx, 18, 30, 22, 3, dark);
  // The shine goes on before the brass bands, which then cut it into pieces as if they lay on top
  // of it.
  if (polished(o)) {
    R(ctx, 18, 20, 22, 1, mix(light, '#ffffff', 0.5));
    P(ctx, 21, 20, '#ffffff');
  }
  for (const x of [24, 32]) {
    R(ctx, x, 18, 2, 15, brass);
    // The shadow begins two rows below the top of the band, which leaves the brass bright where
    // light falls on the boiler.
    R(ctx, x + 1, 20, 1, 13, mix(brass, '#3a2a10', 0.35));
  }
  R(ctx, 38, 16, 6, 18, '#2e2e36');
  R(ctx, 38, 16, 6, 1, '#5a5a64');
  R(ctx, 38, 17, 1, 16, '#44444e');
  R(ctx, 44, 19, 1, 11, '#44444e');
  P(ctx, 44, 24, brass);
  // Headlamp, chimney, dome and whistle.
  R(ctx, 43, 13, 3, 4, '#2a2a30');
  R(ctx, 44, 14, 2, 2, '#fff2c0');
  // The chimney ends on row 15, directly on the dark front section that starts at row 16. Its rim
  // on rows 6 and 7 is a pixel wider on each side.
  R(ctx, 39, 8, 4, 8, '#34343c');
  R(ctx, 39, 8, 1, 8, '#5a5a64');
  R(ctx, 38, 6, 6, 2, '#2a2a30');
  R(ctx, 38, 6, 6, 1, '#5a5a64');
  ell(ctx, 29, 16, 3, 2, brass);
  R(ctx, 28, 14, 2, 1, '#fff2b0');
  R(ctx, 21, 14, 1, 4, brass);
  P(ctx, 21, 13, '#fff2b0');
}

/**
 * Works from back to front: running gear, boiler, cab with its roof, then wear over the finished
 * paint. Lamps, flowers and leaves come after wear, so wear can't cover them.
 */
export function drawLoco(ctx: Ctx, o: CarState): void {
  const colours = faded(o, trainPaint(o.paint));
  const [base, light, dark] = colours;
  // Rundown is asked first, so it wins should both conditions hold; the plain brass is for a
  // carriage that is neither.
  const brass = rundown(o) ? '#9a7a3a' : polished(o) ? '#ffd860' : '#d8a83a';
  runningGear(ctx, o);
  boiler(ctx, o, brass, colours);
  R(ctx, 3, 9, 15, 24, base);
  R(ctx, 3, 9, 1, 24, light);
  R(ctx, 17, 9, 1, 24, dark);
  R(ctx, 3, 30, 15, 3, dark);
  R(ctx, 1, 7, 19, 2, '#34343c');
  R(ctx, 1, 7, 19, 1, '#5a5a64');
  const { cab, lamps } = OWN_META.loco;
  // This frame has fixed numbers while the glass comes from the record. Whoever moves the cab
  // window in the record has to move the frame too.
  R(ctx, 5, 11, 10, 11, dark);
  cabGlass(ctx, cab!, o.lit);
  R(ctx, 6, 25, 8, 4, brass);
  R(ctx, 7, 26, 6, 2, '#2a2226');
  P(ctx, 8, 26, brass);
  P(ctx, 11, 27, brass);
  if (rundown(o)) {
    // Bites the right end out of the chimney's upper rim, which spans columns 38 to 43. It erases
    // instead of painting, so the gap is transparent, and it has to come after boiler has drawn
    // the rim.
    ctx.clearRect(43, 6, 1, 1);
    P(ctx, 41, 7, '#4a3a3a');
  }
  wear(ctx, 'loco', o, 4, 40, 10, 32);
  if (o.lamps) lampsOn(ctx, lamps);
  if (o.flowers) flowerBox(ctx, 19, 31, 6);
  leavesOnRoof(ctx, o, 2, 19, 6);
}

/**
 * A worn door hangs askew: it sits one pixel to the right and is one row shorter. Position and
 * size come from the passenger record, so that record must have a door.
 */
function middleDoor(ctx: Ctx, o: CarState, base: string, upper: string, dark: string): void {
  const worn = rundown(o);
  const [x, y, w, h] = OWN_META.passenger.door!;
  // The frame reaches one pixel out at the top and both sides but adds no row below, because the
  // door stands on its sill.
  R(ctx, x - 1, y - 1, w + 2, h + 1, '#3a3a3a');
  const left = worn ? x + 1 : x;
  R(ctx, left, y, w, worn ? h - 1 : h, base);
  R(ctx, left, y, w, 12, upper);
  // Starts under the 12 rows of the upper colour and stops one row above the sill. That is also
  // the last row of the shortened worn door, so one height fits both cases.
  R(ctx, left + w - 1, y + 12, 1, h - 13, dark);
  R(ctx, left + 2, y + 3, 4, 6, o.lit ? '#ffe2a0' : '#7aa0c8');
  if (!o.lit) P(ctx, left + 2, y + 3, '#d8e8f8');
  R(ctx, left + 1, y + 14, 1, 3, '#d8c070');
  if (!worn) return;
  // The shifted door leaves its old left column open. The dark column there and the dark pixel at
  // the lower right show the gaps.
  R(ctx, x, y, 1, h, '#1a1a20');
  P(ctx, x + w, y + h - 1, '#1a1a20');
}

export function drawPassengerCar(ctx: Ctx, o: CarState): void {
  const [base, , dark, upper] = carShell(ctx, o, trainPaint(o.paint));
  const { windows, lamps } = OWN_META.passenger;
  windows.forEach((at, i) => {
    win(ctx, at, o.lit, i === 2 && rundown(o));
  });
  middleDoor(ctx, o, base, upper, dark);
  wear(ctx, 'passenger', o, 2, 54, 9, 35);
  if (o.lamps) lampsOn(ctx, lamps);
  if (o.flowers) for (const x of [4, 45]) flowerBox(ctx, x, 20, 9);
  leavesOnRoof(ctx, o, 2, 54, 4);
}

/**
 * Takes no state, so the door looks the same lit or unlit, new or worn. The dark opening and the
 * crates come first, and the door leaf then covers the opening's last column, 28.
 */
function slidingDoor(ctx: Ctx): void {
  R(ctx, 15, 10, 26, 1, '#4a4a54');
  R(ctx, 16, 11, 13, 23, '#241c18');
  R(ctx, 17, 27, 7, 7, '#a8743e');
  R(ctx, 17, 27, 7, 1, '#c89458');
  line(ctx, 18, 32, 22, 29, '#7a4e28');
  R(ctx, 22, 22, 5, 5, '#8a5e34');
  R(ctx, 22, 22, 5, 1, '#a8743e');
  R(ctx, 24, 27, 4, 7, '#6a4628');
  R(ctx, 28, 11, 14, 23, '#b8844e');
  for (let x = 31; x < 42; x += 4) R(ctx, x, 12, 1, 21, '#a87440');
  line(ctx, 29, 12, 40, 32, '#8a5e34');
  line(ctx, 40, 12, 29, 32, '#8a5e34');
  R(ctx, 28, 11, 14, 1, '#d8a468');
  R(ctx, 28, 33, 14, 1, '#74502e');
  R(ctx, 28, 11, 1, 23, '#d8a468');
  R(ctx, 41, 11, 1, 23, '#74502e');
}

export function drawCargoCar(ctx: Ctx, o: CarState): void {
  const [base, light, dark] = faded(o, trainPaint(o.paint));
  R(ctx, 1, 7, 54, 1, '#5a5a64');
  R(ctx, 2, 6, 52, 1, '#8a8a94');
  // The cargo car is built here without carShell: the walls are wood, and the carriage's paint
  // shows only in the trims, the middle stripe and the right edge.
  R(ctx, 0, 8, 56, 28, rundown(o) ? '#8a6a4a' : '#9a6a44');
  // Plank seams cover rows 10 to 33, exactly the space between the two painted trims on rows 8 to
  // 9 and 34 to 35.
  for (let x = 2; x < 56; x += 3) R(ctx, x, 10, 1, 24, '#74502e');
  for (const y of [8, 34]) {
    R(ctx, 0, y, 56, 2, base);
    R(ctx, 0, y, 56, 1, light);
  }
  R(ctx, 0, 21, 56, 1, dark);
  R(ctx, 55, 8, 1, 28, dark);
  underframe(ctx, o.wf);
  // Must follow the stripe on row 21, which runs the full length and would otherwise cross the
  // open door.
  slidingDoor(ctx);
  const { windows, lamps } = OWN_META.cargo;
  const [x, y, w, h] = windows[0];
  R(ctx, x - 1, y - 1, w + 2, h + 2, '#3a3a3a');
  R(ctx, x, y, w, h, o.lit ? '#ffe2a0' : '#7aa0c8');
  R(ctx, 3, 28, 9, 1, '#efe2c0');
  R(ctx, 3, 30, 6, 1, '#efe2c0');
  wear(ctx, 'cargo', o, 2, 54, 9, 35);
  if (o.lamps) lampsOn(ctx, lamps);
  if (o.flowers) flowerBox(ctx, 4, 21, 12);
  leavesOnRoof(ctx, o, 2, 54, 6);
}

/**
 * Here x is the middle column and bottom the row of the table top; the lamp stands on the three
 * rows above it.
 */
function tableLamp(ctx: Ctx, x: number, bottom: number, lit: boolean): void {
  const [table, shade, glow] = lit ? ['#a86a3a', '#fff2c0', '#ffd890'] : ['#3a4a5a', '#5a6a7a', '#4a5a6a'];
  R(ctx, x - 3, bottom, 7, 1, table);
  R(ctx, x - 1, bottom - 3, 3, 1, shade);
  R(ctx, x - 2, bottom - 2, 5, 1, glow);
  P(ctx, x, bottom - 1, table);
}

export function drawLoungeCar(ctx: Ctx, o: CarState): void {
  carShell(ctx, o, trainPaint(o.paint));
  const gold = rundown(o) ? '#9a7a3a' : '#e8c060';
  R(ctx, 1, 9, 54, 1, gold);
  R(ctx, 1, 33, 54, 1, gold);
  const { windows, lamps } = OWN_META.lounge;
  windows.forEach((at, i) => {
    const [x, y, w, h] = at;
    win(ctx, at, o.lit, i === 1 && rundown(o));
    // The table lies on the window's last row. The 10 is a fixed offset, the exact middle for a
    // window 21 wide, so other widths need another number.
    tableLamp(ctx, x + 10, y + h - 1, o.lit);
    curtains(ctx, x, y, w, h);
    // The ties sit on the inner column of each two-pixel curtain and so have to be painted after
    // them.
    P(ctx, x + 1, y + h - 4, '#ffd24a');
    P(ctx, x + w - 2, y + h - 4, '#ffd24a');
  });
  // Covers the left end of the lower gold line, so it has to come after that line.
  R(ctx, 0, 24, 3, 12, '#2a2a30');
  for (const x of [0, 1, 2]) P(ctx, x, 26, gold);
  wear(ctx, 'lounge', o, 2, 54, 9, 35);
  if (o.lamps) lampsOn(ctx, lamps);
  if (o.flowers) {
    flowerBox(ctx, 6, 24, 16);
    flowerBox(ctx, 33, 24, 16);
  }
  leavesOnRoof(ctx, o, 2, 54, 4);
}

/** Tied pink curtains at both sides of a window. */
export function curtains(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  R(ctx, x, y, 2, h, '#e88aa0');
  R(ctx, x + w - 2, y, 2, h, '#e88aa0');
}
