// The bench with red felt under its parasol. Residents sit down on it for tea, two at a time.
import { round } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { acPerson } from '../../figures/people';
import { hitAdd } from '../../metrics';
import { eachRound } from './bursts';
import { type ChoreEntry, type ChoreProp, type GuestProp, TEA_SEATS } from './entries';
import { type ChorePainter, chShadow, layStill, near } from './kit';

/** Of the felt. */
const SEAT = 9;

/** Columns and rows of the picture, which is 44 pixels square. */
function parasol(x: Ctx, snow: boolean): void {
  R(x, 30, 8, 2, 36, '#a8945a');
  R(x, 31, 8, 1, 36, '#7a6a3e');
  for (let q = 0; q < 26; q++) {
    const u = (q - 12.5) / 12.5;
    const rows = round(5 * (1 - u * u)) + 1;
    const top = 11 - rows;
    R(x, 18 + q, top, 1, rows, q % 6 === 0 ? '#a82c22' : '#d8452f');
    if (rows > 2) P(x, 18 + q, top, q % 6 === 0 ? '#c8402c' : '#f07a58');
    if (snow) P(x, 18 + q, Math.min(10, top + 1), '#f4f8fc');
    if (snow && rows > 2) P(x, 18 + q, top, '#ffffff');
  }
  R(x, 18, 11, 26, 1, '#7a1e1a');
  for (let q = 0; q < 26; q += 6) P(x, 18 + q, 12, '#f4e8c8');
}

function bench(x: Ctx): void {
  for (const leg of [5, 31]) {
    R(x, leg, 37, 2, 7, '#6a4a30');
    R(x, leg, 37, 1, 7, '#8a6444');
  }
  R(x, 7, 40, 24, 1, '#5a3e28');
  R(x, 2, 34, 34, 3, '#c8343e');
  R(x, 2, 34, 34, 1, '#e8646a');
  R(x, 2, 36, 34, 1, '#8a2028');
}

function tea(x: Ctx): void {
  R(x, 14, 33, 12, 1, '#3a2420');
  R(x, 15, 30, 4, 3, '#4a8a5a');
  P(x, 15, 30, '#7ab888');
  P(x, 14, 31, '#3a6e48');
  P(x, 19, 30, '#3a6e48');
  R(x, 16, 29, 2, 1, '#3a6e48');
  for (const cup of [20, 23]) {
    R(x, cup, 31, 2, 2, '#f0ece0');
    P(x, cup + 1, 32, '#c8c0ae');
  }
  R(x, 26, 32, 7, 1, '#c8a468');
  for (const [at, colour] of [
    [26, '#f0a0b4'],
    [28, '#fbf6ea'],
    [30, '#8ab868'],
  ] as const)
    R(x, at, 31, 2, 2, colour);
}

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const snow = entry.season === 'winter';
  chShadow(ctx, X, Y + 1, 40);
  layStill(ctx, entry, `tt|${snow ? 1 : 0}`, [-22, -43, 44, 44], (x) => {
    parasol(x, snow);
    bench(x);
    tea(x);
  });
}

const pose = { anim: 'sit', t: 0, dir: 1, z: 0, id: '', seat: SEAT, shadow: false };
const names = ['tea|0', 'tea|1'];
const sampleLooks = ['pax|tea|0', 'pax|tea|1'];

/** Draws who sits in the k-th place; the bench says only who comes by name. */
function guest(ctx: Ctx, entry: ChoreEntry, who: GuestProp | number, k: number, Y: number, t: number, id?: string) {
  const x = near(entry, entry.X, TEA_SEATS[k]);
  const known = typeof who === 'object' ? who : null;
  pose.t = t + 1.7 * k;
  pose.dir = k ? -1 : 1;
  pose.z = entry.z;
  pose.id = id ?? names[k];
  acPerson(ctx, x, Y, known?.look ?? known?.id ?? sampleLooks[k], pose);
  if (id) hitAdd('resident', known!.id!, x - 8, Y - 30, 16, 30);
}

const ownGuests = ({ guests, n }: ChoreProp): number => guests?.length ?? n ?? 0;
const rigs = new Map<string, string>();
function rigOf(id: string): string {
  let rig = rigs.get(id);
  if (!rig) {
    rig = `res|${id}`;
    rigs.set(id, rig);
  }
  return rig;
}

function figures(ctx: Ctx, entry: ChoreEntry, X: number, Y: number, t: number): void {
  const { gs, p, i, rx, rdir, act } = entry;
  hitAdd('prop', 'tea_table', X - 22, Y - 39, 44, 40);
  let [seated, own] = [0, 0];
  for (let k = 0; k < TEA_SEATS.length; k++) {
    const who = gs[k];
    if (who) guest(ctx, entry, who, k, Y, t, rigOf(who.id));
    else if (own < ownGuests(p)) guest(ctx, entry, p.guests?.[own++] ?? k, k, Y, t);
    else continue;
    seated++;
  }
  const served = p.tea || p.state === 'set' || seated > 0;
  if (served) eachRound('tea', i, (0.7 * t + i) / 2.2, 'steam', X, Y - 15);
  if (entry.near && (act === 'sit' || act === 'rest'))
    eachRound('his tea', i, (0.6 * t) / 2, 'steam', rx + 5 * rdir, Y - 18);
}

export const teaBench: ChorePainter = { still, figures };
