// The near edge of the line: tufts, kilometre posts and little statues at its foot, signals, boards and the season's flowers.
import { get, hash, round } from '../../../art/kit';
import { tuft } from '../../../art/land';
import { ell, flipped, line, P, R } from '../../../art/pixels';
import { jizo } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { w21Num } from '../../shared/trains/fittings';
import { W } from '../../surface';
import { type Free, within } from './events';

const kilometrePost = () =>
  get('km-post', 5, 11, (x) => {
    R(x, 2, 2, 1, 9, '#e8e4dc');
    R(x, 0, 0, 5, 3, '#f4f0e6');
    R(x, 1, 1, 3, 1, '#3a3440');
  });

const THING_GAP = 97;
/** The widest of the things beside the line, and of the small ones between the tufts. */
const [BROAD, SMALL] = [22, 9];

/** The dice of the k-th place for a thing, and its column from the line's beginning. */
const thingDice = (k: number) => hash(3.31 * k + 0.7);
const thingColumn = (k: number) => THING_GAP * k + 40 * hash(4.9 * k);
const MOST_DICE = 0.6;

/** Whether nothing stands before something small at this column. */
function clearOfThings(column: number): boolean {
  for (let k = Math.floor(column / THING_GAP) - 1; k <= Math.floor(column / THING_GAP) + 1; k++) {
    const from = column - thingColumn(k);
    if (thingDice(k) <= MOST_DICE && from > -SMALL && from < BROAD) return false;
  }
  return true;
}

const TUFT_GAP = 11;

/** Along the row `y`, at `share` of the line's way. */
export function landTufts(ctx: Ctx, d: number, share: number, y: number, season: string, skip: Free): void {
  const off = d * share;
  const first = Math.floor(off / TUFT_GAP);
  for (let k = first; k <= first + Math.ceil(W / TUFT_GAP) + 1; k++) {
    const h = hash(2.17 * k);
    if (h > 0.62) continue;
    const x = round(TUFT_GAP * k - off + 6 * hash(5.3 * k));
    if (within(x, skip, 4)) continue;
    ctx.drawImage(tuft(season, Math.min(3, Math.floor(6.4 * h))), x, y - 8 + Math.floor(3 * h));
    const statue = hash(7.7 * k) < 0.035;
    if (!(statue || hash(9.1 * k) < 0.03) || !clearOfThings(x + off + 8)) continue;
    if (statue) ctx.drawImage(jizo(), x + 8, y - 13);
    else ctx.drawImage(kilometrePost(), x + 4, y - 11);
  }
}

/** A thing at its left edge x with its feet on y; k tells one of its kind from the next. */
type Thing = (ctx: Ctx, x: number, y: number, k: number, home: boolean) => void;

const signal: Thing = (ctx, x, y, k) => {
  R(ctx, x + 2, y - 27, 2, 27, '#6a6e78');
  R(ctx, x + 2, y - 27, 1, 27, '#8a8e98');
  for (let rung = 0; rung < 4; rung++) R(ctx, x + 4, y - 6 - 5 * rung, 3, 1, '#5a5e68');
  R(ctx, x + 7, y - 22, 1, 18, '#5a5e68');
  R(ctx, x, y - 35, 6, 10, '#1e1e26');
  R(ctx, x, y - 35, 6, 1, '#3a3a46');
  R(ctx, x + 2, y - 33, 2, 2, wrap(k, 3) === 0 ? '#ffb030' : '#5aff8a');
  R(ctx, x + 2, y - 29, 2, 2, '#3a2a2e');
};

const SPEEDS = ['45', '60', '75', '30'];
const board = (speed: string) =>
  get(`speed-board|${speed}`, 9, 7, (x) => {
    R(x, 0, 0, 9, 7, '#3a3430');
    R(x, 0, 0, 9, 6, '#f0c838');
    R(x, 0, 0, 9, 1, '#f8dc70');
    w21Num(x, speed, 1, 1, '#2a2430');
  });
const speedBoard: Thing = (ctx, x, y, k, home) => {
  const face = board(SPEEDS[wrap(k, 4)]);
  R(ctx, x + 4, y - 12, 2, 12, '#5e626c');
  // Turned beforehand: on the way home the whole picture is turned.
  ctx.drawImage(home ? flipped(face) : face, x, y - 18);
};

const cabinet: Thing = (ctx, x, y) => {
  R(ctx, x, y - 9, 7, 7, '#8a929e');
  R(ctx, x, y - 9, 7, 1, '#b4bcc6');
  for (const row of [6, 4]) R(ctx, x + 2, y - row, 3, 1, '#5e6672');
  R(ctx, x + 1, y - 2, 1, 2, '#5e6672');
  R(ctx, x + 5, y - 2, 1, 2, '#5e6672');
  R(ctx, x + 7, y - 1, 6, 1, '#2a2a32');
};

const whistlePost: Thing = (ctx, x, y) => {
  R(ctx, x + 2, y - 12, 1, 12, '#f0ece4');
  R(ctx, x, y - 17, 5, 5, '#f8f4ec');
  line(ctx, x + 1, y - 16, x + 3, y - 14, '#1e1e26');
  line(ctx, x + 3, y - 16, x + 1, y - 14, '#1e1e26');
};

const snowPole: Thing = (ctx, x, y) => {
  for (let i = 0; i < 9; i++) R(ctx, x + 2, y - 3 - 3 * i, 1, 3, i % 2 ? '#f4f0e6' : '#e8402a');
  R(ctx, x, y - 1, 5, 1, '#ffffff');
  R(ctx, x + 1, y - 2, 3, 1, '#e8eef6');
};

const sunflowers: Thing = (ctx, x, y, k) => {
  for (let j = 0; j < 4; j++) {
    const [at, h] = [x + 4 * j, 9 + Math.floor(5 * hash(k + 1.3 * j))];
    R(ctx, at, y - h, 1, h, '#3e7a2e');
    P(ctx, at + (j % 2 ? 1 : -1), y - (h >> 1), '#5c9a3c');
    R(ctx, at - 1, y - h - 2, 3, 3, '#ffc828');
    P(ctx, at, y - h - 1, '#7a4a20');
  }
};

const pampas: Thing = (ctx, x, y, k) => {
  for (let j = 0; j < 6; j++) {
    const [at, h] = [x + 3 * j, 7 + Math.floor(6 * hash(k + 1.7 * j))];
    R(ctx, at, y - h, 1, h, '#a89a5a');
    R(ctx, at, y - h - 2, 1, 4, '#f0e4c8');
    P(ctx, at + 1, y - h - 1, '#e0d0a8');
    P(ctx, at + 1, y - h, '#f0e4c8');
  }
};

const COSMOS = ['#f6a6c6', '#ffffff', '#d8508a'];
const cosmos: Thing = (ctx, x, y, k) => {
  for (let j = 0; j < 7; j++) {
    const [at, h] = [x + 3 * j, 4 + Math.floor(5 * hash(k + 2.1 * j))];
    R(ctx, at, y - h, 1, h, '#5a8a3e');
    R(ctx, at - 1, y - h - 1, 3, 1, COSMOS[j % 3]);
    P(ctx, at, y - h - 2, COSMOS[j % 3]);
    P(ctx, at, y - h - 1, '#f0c838');
  }
};

const rape: Thing = (ctx, x, y, k) => {
  for (let j = 0; j < 9; j++) {
    const [at, h] = [x + 2 * j, 3 + Math.floor(4 * hash(k + 1.9 * j))];
    R(ctx, at, y - h, 1, h, '#5e9a42');
    R(ctx, at, y - h - 1, 2, 1, '#ffe03a');
    P(ctx, at, y - h - 2, '#fff07a');
  }
};

const BLOOMS = ['#6a8ae8', '#9a7ad8', '#e88ab8'];
const hydrangeas: Thing = (ctx, x, y, k) => {
  for (let j = 0; j < 3; j++) {
    const at = x + 2 + 6 * j;
    const bloom = BLOOMS[wrap(j + k, 3)];
    ell(ctx, at, y - 2, 3, 2, '#3e7a3a');
    R(ctx, at - 3, y - 1, 7, 1, '#2e6230');
    for (const [dx, dy] of [
      [-2, -4],
      [1, -5],
      [0, -2],
    ]) {
      R(ctx, at + dx, y + dy, 2, 2, bloom);
      P(ctx, at + dx, y + dy, '#e8ecff');
    }
  }
};

/** What stands at the ten places of the dice, the first four in every season. */
const ALWAYS = [signal, speedBoard, cabinet, whistlePost];
const BY_SEASON: Readonly<Record<string, readonly (Thing | undefined)[]>> = {
  winter: [snowPole],
  summer: [sunflowers, sunflowers, sunflowers, sunflowers],
  autumn: [cosmos, pampas, cosmos, cosmos],
  spring: [rape, rape, rape, rape],
  rainy: [hydrangeas, hydrangeas, hydrangeas, hydrangeas],
};

/** Rows of what is high; any other thing is low enough everywhere. */
const HIGH = new Map<Thing, number>([
  [signal, 35],
  [snowPole, 29],
  [speedBoard, 18],
  [whistlePost, 20],
]);

/** All that stands along the near edge of the line, no higher than `room`: it passes before wheels and doors, never before a face. */
export function w21RideNear(
  ctx: Ctx,
  d: number,
  share: number,
  y: number,
  season: string,
  skip: Free,
  home: boolean,
  room: number,
): void {
  const off = d * share;
  const first = Math.floor(off / THING_GAP);
  for (let k = first - 1; k <= first + Math.ceil(W / THING_GAP) + 1; k++) {
    const h = thingDice(k);
    if (h > MOST_DICE) continue;
    const x = round(thingColumn(k) - off);
    if (within(x, skip, 14)) continue;
    const q = Math.floor(16.6 * h);
    const thing = ALWAYS[q] ?? BY_SEASON[season]?.[q - ALWAYS.length];
    if (thing && (HIGH.get(thing) ?? 0) <= room) thing(ctx, x, y, k, home);
  }
}

const SIGNAL_GAP = 630;

/** In the full window signals stand beyond the rails, whose row is `y`: before the train they would hide its driver. */
export function lineSignals(ctx: Ctx, d: number, y: number, skip: Free, home: boolean): void {
  const first = Math.floor(d / SIGNAL_GAP);
  for (let k = first - 1; k <= first + Math.ceil(W / SIGNAL_GAP) + 1; k++) {
    const x = round(SIGNAL_GAP * k - d + 270 * hash(4.9 * k));
    if (hash(1.3 * k) < 0.7 && !within(x, skip, 14)) signal(ctx, x, y, k, home);
  }
}
