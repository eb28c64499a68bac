// The wandering merchant with his handcart: on the strip's platform, in the full window on the ground before the line.
import { get, round } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { CHORE, RARE } from '../../../traces';
import { makeRoom } from '../../figures/aside';
import { acPerson } from '../../figures/people';
import { hitAdd } from '../../metrics';
import { eachRound } from '../../station/chores/bursts';
import { choreRow } from '../../station/chores/table';
import { cabDoorW, SLAY, type StationRows } from '../../station/layout';
import { TG } from '../../station/site-things';
import { rareK } from './state';

function wares(x: Ctx): void {
  R(x, 4, 12, 9, 6, '#3a5a8a');
  R(x, 4, 12, 9, 1, '#5a82b8');
  R(x, 7, 10, 3, 2, '#3a5a8a');
  P(x, 6, 10, '#5a82b8');
  P(x, 10, 10, '#2a4268');
  P(x, 6, 14, '#f4f0e6');
  P(x, 10, 15, '#f4f0e6');
  R(x, 14, 13, 7, 5, '#a8743e');
  R(x, 14, 13, 7, 1, '#7a5028');
  R(x, 17, 14, 1, 4, '#8a5c30');
  ell(x, 25, 15, 3, 3, '#d8342e');
  R(x, 24, 14, 3, 2, '#fbf6ea');
  P(x, 24, 14, '#2a2026');
  P(x, 26, 14, '#2a2026');
  R(x, 28, 13, 4, 5, '#8aa07a');
  R(x, 28, 13, 4, 1, '#6a8060');
  P(x, 29, 15, '#b4c8a4');
}

function banner(x: Ctx): void {
  R(x, 3, 0, 1, 18, '#7a5a3a');
  R(x, 4, 1, 5, 10, '#f6eed8');
  R(x, 4, 1, 5, 1, '#d8342e');
  R(x, 6, 3, 1, 8, '#c8a468');
  for (const [top, colour] of [
    [3, '#f0a0b4'],
    [5, '#fbf6ea'],
    [7, '#8ab868'],
  ] as const) {
    R(x, 5, top, 3, 2, colour);
    if (colour === '#fbf6ea') P(x, 7, top + 1, '#d8ccb0');
  }
}

function wheel(x: Ctx): void {
  ell(x, 9, 24, 5, 5, '#3a2a20');
  ell(x, 9, 24, 4, 4, '#8a6a42');
  ell(x, 9, 24, 3, 3, '#5a4230');
  line(x, 6, 24, 12, 24, '#b08a58');
  line(x, 9, 21, 9, 27, '#b08a58');
  line(x, 7, 22, 11, 26, '#b08a58');
  line(x, 7, 26, 11, 22, '#b08a58');
  P(x, 9, 24, '#3a2a20');
}

const traderArt = (): Surface =>
  get('merchant cart', 40, 30, (x) => {
    banner(x);
    R(x, 2, 18, 30, 2, '#8a6038');
    R(x, 2, 18, 30, 1, '#b88a58');
    line(x, 32, 19, 39, 23, '#7a5632');
    R(x, 27, 20, 2, 9, '#6a4a2c');
    wares(x);
    wheel(x);
  });

const TRADER_LOOK = { body: 'elder', hair: 'hat', outfit: 'hanten', color: 'brown', acc: 'bag' };
const pose = { anim: 'idle', t: 0, dir: -1, z: 0, id: 'rare|trader' };
const WAY = 60;
/** Columns from the cart's front to the man who pushes it. */
const BEHIND = 44;

/** `clear`: where he stands who would stand at this column, out of the robot's way; his cart comes along. */
function withCart(ctx: Ctx, t: number, place: number, ground: number, clear = (x: number) => x): void {
  if (RARE.id !== 'trader') return;
  const k = rareK();
  const x = clear(round(place - (1 - k) * WAY) + BEHIND) - BEHIND;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.3 * before;
  ell(ctx, x + 18, ground, 18, 1, '#1a1428');
  ctx.globalAlpha = before;
  ctx.drawImage(traderArt(), x, ground - 29);
  pose.anim = k < 1 ? 'walk' : t % 6 < 2 ? 'wave' : 'idle';
  pose.t = t;
  if (!acPerson(ctx, x + BEHIND, ground + 1, TRADER_LOOK, pose)) R(ctx, x + 42, ground - 14, 4, 14, '#7a4a2a');
  hitAdd('rare', 'trader', x, ground - 30, 50, 32);
  eachRound('merchant', 0, 0.4 * t, 'spark', x + 26, ground - 18);
}

/** Columns that cart and merchant take, and from the platform's end to his usual place. */
const WIDTH = 54;
const USUAL = 96;
const NEXT = 6;
/** Half the room for whoever gets into the cab. */
const AT_DOOR = 16;
/** Where he stands this time; things that are put up later find him there. */
const stop = { since: Number.NaN, at: 0 };

/** How many columns of the cart the platform's washing, beds and tables would hide, or it of the cab's door. */
function hiddenAt(x: number): number {
  const door = cabDoorW();
  let sum = Math.max(0, Math.min(x + WIDTH, door + AT_DOOR) - Math.max(x, door - AT_DOOR));
  for (let i = 0; i < CHORE.n; i++) {
    const { X, p } = CHORE.list[i];
    const reach = choreRow(p.id)?.reach ?? 0;
    sum += Math.max(0, Math.min(x + WIDTH, X + reach) - Math.max(x, X - reach));
  }
  return sum;
}

/** The place nearest to his usual one where nothing stands before him, or as little as can be. */
function freeStop(): number {
  if (stop.since === RARE.t0) return stop.at;
  const usual = SLAY.pc1 - USUAL;
  let [best, least] = [usual, hiddenAt(usual)];
  for (let x = usual; least > 0 && x > SLAY.pc0; x -= NEXT) {
    const hidden = hiddenAt(x);
    if (hidden < least) [best, least] = [x, hidden];
  }
  stop.since = RARE.t0;
  stop.at = best;
  return best;
}

export function wRareStation(ctx: Ctx, t: number, { f0 }: StationRows): void {
  const clear = (x: number) => makeRoom('merchant', 'merchant', x, t, rareK() < 1 ? 'walk' : 'idle');
  if (RARE.id === 'trader') withCart(ctx, t, freeStop(), f0 + 3, clear);
}

export const tallMerchant = (ctx: Ctx, t: number, column: number): void => withCart(ctx, t, column, TG());
