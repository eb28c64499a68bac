// The wandering merchant with his handcart: on the strip's platform, in the full window on the ground before the line.
import { get, round } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { seenAtEdge } from '../../../page/box';
import { TALL_W } from '../../../surface';
import { CHORE, RARE } from '../../../traces';
import { comesIn, goesOut } from '../../coming';
import { stepsTo, stepTo } from '../../figures/aside';
import { acPerson } from '../../figures/people';
import { crowdedAt, PERSON, takeRoom } from '../../figures/room';
import { hitAdd } from '../../metrics';
import { eachRound } from '../../station/chores/bursts';
import { choreRow } from '../../station/chores/table';
import { cabDoorW, SLAY, type StationRows } from '../../station/layout';
import { TG } from '../../station/site-things';
import { F13 } from '../holidays/set';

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
/** Columns that he walks as he comes and goes, and the seconds for which he does. */
const WAY = 60;
const WALKS = 3;
/** Columns from the cart's front to the man who pushes it. */
const BEHIND = 44;
/** From its front to the middle of both, and half their width. */
const MIDDLE = 26;
const HALF = 24;

const isHere = () => RARE.id === 'trader';
/** How much of his way he has come. Once his time is over he goes back. */
const come = (t: number): number => (isHere() ? Math.min(1, RARE.t / WALKS) : goesOut('merchant', t, WALKS));
/** `side`: the one from which he comes, and to which he leaves. */
const walksTo = (k: number, side: 1 | -1): number => (k === 1 ? 0 : isHere() ? -side : side);

/** `way`: the side to which he walks, if he does. */
function withCart(ctx: Ctx, t: number, x: number, ground: number, way: number, seen: number): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.3 * seen * before;
  ell(ctx, x + 18, ground, 18, 1, '#1a1428');
  ctx.globalAlpha = seen * before;
  ctx.drawImage(traderArt(), x, ground - 29);
  pose.anim = way ? 'walk' : t % 6 < 2 ? 'wave' : 'idle';
  pose.dir = way || -1;
  pose.t = t;
  if (!acPerson(ctx, x + BEHIND, ground + 1, TRADER_LOOK, pose)) R(ctx, x + 42, ground - 14, 4, 14, '#7a4a2a');
  ctx.globalAlpha = before;
  if (!isHere()) return;
  hitAdd('rare', 'trader', x, ground - 30, 50, 32);
  eachRound('merchant', 0, 0.4 * t, 'spark', x + 26, ground - 18);
}

/** Columns that cart and merchant take, and from the platform's end to his usual place. */
const WIDTH = 54;
const USUAL = 96;
const NEXT = 6;
/** Half the room for whoever gets into the cab. */
const AT_DOOR = 16;
/** Half of what is put up for a holiday: a tree's crown, a bell's roof. */
const HOLIDAY = 26;
/** He goes so far out of somebody's way: farther off his cart would stand in something else. */
const ASIDE = 24;
/** Where he stands this time; things that are put up later find him there. */
const stop = { since: Number.NaN, at: 0 };

/** How many columns of the cart the platform's washing, beds and tables would hide, or it of the cab's door, and in what the man would stand. */
function hiddenAt(x: number): number {
  const door = cabDoorW();
  let sum = Math.max(0, Math.min(x + WIDTH, door + AT_DOOR) - Math.max(x, door - AT_DOOR));
  for (let i = 0; i < CHORE.n; i++) {
    const { X, p } = CHORE.list[i];
    const reach = p.id === F13.id ? HOLIDAY : (choreRow(p.id)?.reach ?? 0);
    sum += Math.max(0, Math.min(x + WIDTH, X + reach) - Math.max(x, X - reach));
  }
  return sum + crowdedAt(x + BEHIND, PERSON);
}

/** The place nearest to his usual one where nothing stands before him, or as little as can be. */
function freeStop(): number {
  if (!isHere() || stop.since === RARE.t0) return stop.at;
  const usual = SLAY.pc1 - USUAL;
  let [best, least] = [usual, hiddenAt(usual)];
  for (let far = NEXT; least > 0 && usual - far > SLAY.pc0; far += NEXT) {
    for (const x of [usual - far, usual + far]) {
      const hidden = hiddenAt(x);
      if (hidden < least) [best, least] = [x, hidden];
    }
  }
  stop.since = RARE.t0;
  stop.at = best;
  return best;
}

export function wRareStation(ctx: Ctx, t: number, { f0 }: StationRows): void {
  const k = come(t);
  if (!k && !isHere()) return;
  const place = freeStop();
  const man = place + BEHIND;
  const aside = takeRoom(man, PERSON, ASIDE) - man;
  const x = stepTo('merchant', round(place - (1 - k) * WAY), aside, t, k < 1);
  withCart(ctx, t, x, f0 + 3, walksTo(k, -1) || stepsTo('merchant'), isHere() ? comesIn('merchant', t) : k);
}

/** There he comes from outside the picture, and not through whoever is in it. */
export function tallMerchant(ctx: Ctx, t: number, column: number): void {
  const k = come(t);
  if (!k && !isHere()) return;
  const side = column < TALL_W / 2 ? -1 : 1;
  const x = round(column + side * (1 - k) * WAY);
  const seen = isHere() ? comesIn('merchant', t) : k;
  withCart(ctx, t, x, TG(), walksTo(k, side), seen * seenAtEdge(x + MIDDLE, HALF));
}
