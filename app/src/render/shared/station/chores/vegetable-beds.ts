// The raised vegetable beds of the station's garden: planks and soil, and in each bed four plants of one kind.
import { clamp, hash, round } from '../../../../art/kit';
import { P, R, sparkle } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { hitAdd } from '../../metrics';
import { choreEmit } from './bursts';
import { plant } from './crops';
import type { BedProp, ChoreEntry, ChoreProp } from './entries';
import { type ChorePainter, chShadow, layStill } from './kit';

const WIDTH = 33;
const STEP = WIDTH + 4;
const MOST = 4;
const HEIGHT = 9;

const STG: Readonly<Record<string, number | undefined>> = { empty: 0, seed: 1, sprout: 2, grow: 3, ripe: 4 };

function stageOf({ crop, stage }: BedProp): number {
  if (!crop) return 0;
  if (typeof stage === 'number') return clamp(round(stage), 0, 4);
  return (Object.hasOwn(STG, stage ?? '') && STG[stage!]) || 0;
}

const only: BedProp[] = [{}];
/** Without a list of beds the prop itself is one. */
function bedsOf(p: ChoreProp): readonly BedProp[] {
  if (p.beds?.length) return p.beds;
  only[0].crop = p.crop;
  only[0].stage = p.stage ?? (p.grow === undefined ? 2 : round(4 * p.grow));
  only[0].wet = p.wet ?? p.watered;
  return only;
}

function soil(x: Ctx, left: number, wet: boolean): void {
  R(x, left + 1, 1, WIDTH, 5, wet ? '#4a3222' : '#6e4c32');
  R(x, left + 1, 1, WIDTH, 1, wet ? '#5e4230' : '#8a6444');
  for (let q = 1; q < WIDTH; q++)
    if (hash(3.1 * q) < 0.35) P(x, left + q, 1 + Math.floor(4 * hash(1.7 * q)), wet ? '#34221a' : '#563a26');
  R(x, left + 2, 2, WIDTH - 2, 1, wet ? '#3a261c' : '#5c402a');
  if (wet) for (let q = 4; q < WIDTH; q += 7) P(x, left + q, 1, '#8ab8e0');
}

/** Snow between the rows, out of which the soil still looks. */
function snowed(x: Ctx, left: number): void {
  R(x, left + 1, 1, WIDTH, 3, '#f2f6fc');
  for (let q = 2; q < WIDTH; q += 4) if (hash(1.9 * q) < 0.7) R(x, left + q, 3, 2, 1, '#a08c80');
}

/** Of pale wood, close to the paving: what grows in them is to be seen, not they. */
function planks(x: Ctx, left: number): void {
  R(x, left, 4, WIDTH + 2, 5, '#a0805f');
  R(x, left, 4, WIDTH + 2, 1, '#bf9f7a');
  R(x, left, 6, WIDTH + 2, 1, '#8c6e52');
  R(x, left, 8, WIDTH + 2, 1, '#6e563f');
  for (const post of [0, WIDTH + 1]) R(x, left + post, 2, 1, 7, '#86694e');
}

function stake(x: Ctx): void {
  R(x, 2, 2, 1, 9, '#7a5a3a');
  R(x, 0, 0, 5, 4, '#f4efe0');
  R(x, 0, 3, 5, 1, '#d4c8ac');
  P(x, 2, 1, '#4a9a44');
}

/** The width of so many beds, and the left edge of the first. */
const across = (n: number) => STEP * n - 4;
const firstEdge = (X: number, n: number) => X - Math.floor(across(n) / 2);
const STAKE = 8;

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const beds = bedsOf(entry.p);
  const n = Math.min(MOST, beds.length);
  const width = across(n);
  chShadow(ctx, X, Y + 1, width + 4);
  let wet = '';
  for (let k = 0; k < n; k++) wet += beds[k].wet ? 1 : 0;
  const left = firstEdge(X, n) - X - STAKE;
  const winter = entry.season === 'winter';
  layStill(ctx, entry, `vb|${winter ? 'snow' : WIDTH}|${wet}`, [left, -17, width + STAKE + 2, 18], (x) => {
    x.translate(1, 0);
    stake(x);
    x.translate(0, 9);
    for (let k = 0; k < n; k++) {
      soil(x, STAKE - 2 + STEP * k, !!beds[k].wet);
      if (winter && !beds[k].wet) snowed(x, STAKE - 2 + STEP * k);
      planks(x, STAKE - 2 + STEP * k);
    }
  });
}

/** The plants of one bed, whose left edge is `left`. */
function vegBed(x: Ctx, bed: BedProp, left: number, Y: number, t: number, seed: number): void {
  const stage = stageOf(bed);
  if (!stage) return;
  for (let j = 0; j < 4; j++) {
    const sway = round(0.6 * Math.sin(1.6 * t + 1.3 * j + seed));
    plant(x, bed.crop!, stage, left + 5 + 8 * j, Y - 7, sway, j);
  }
  if (stage === 4 && (0.7 * t + seed) % 3 < 0.1)
    x.drawImage(sparkle('#fff6c0'), left + 3 + ((7 * seed) % 21), Y - HEIGHT - 12);
}

function moving(x: Ctx, { p, i }: ChoreEntry, X: number, Y: number, t: number): void {
  const beds = bedsOf(p);
  const n = Math.min(MOST, beds.length);
  for (let k = 0; k < n; k++) vegBed(x, beds[k], firstEdge(X, n) + STEP * k, Y, t, 7 * i + k);
}

function work(_x: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const { p, near, act, rx, rdir } = entry;
  if (near && act === 'water') choreEmit(entry, 'water', 0.12, rx + 9 * rdir, Y - 13);
  if (near && act === 'feed') choreEmit(entry, 'seed', 0.5, rx + 7 * rdir, Y - 10);
  const n = Math.min(MOST, bedsOf(p).length);
  hitAdd('prop', 'veg_bed', firstEdge(X, n) - 7, Y - 18, across(n) + 9, 20);
}

export const vegetableBeds: ChorePainter = { still, moving, figures: work };
