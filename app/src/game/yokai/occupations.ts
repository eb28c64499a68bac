// What a tame yokai at the station turns to next: glowing at dusk, sleeping, a hand at the building site, its own small trade, or
// some play. How it gets there is in walking.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { YokaiFriend } from '../../core/records/state';
import { own } from '../../data/lookup';
import { V16Y } from '../../data/tame-yokai';
import { hour } from '../clock/time';
import { R } from '../records';
import { clamp, pick, rint } from '../shared/maths';
import { bX } from '../station/things';
import { wet } from '../weather/now';
import { kindNo, skillOf } from './friends';
import { yk16S } from './record';
import { pileX, SITE_Z, type Site } from './site';
import type { FriendWalker } from './types';

/**
 * Decides what a friend at the station does next and writes it into its walker: the act, the
 * target, the load and, if it works there, the building site. `yk16Plan` clears the old site, lets
 * `choose` take the first case that fits, keeps the target in bounds, sets the time until the next
 * plan and moves the target away from others. Nothing walks here; the frame loop in walking.ts
 * asks for a plan and carries it out.
 */
const { DECOR_X, LAMP } = V16Y;
const { helpP } = CONFIG.V16Y;
const APART = 12;

/** What each carries on its errands, or when it decorates. */
const HOLD: Record<string, string | undefined> = {
  kappa: 'water',
  tanuki: 'leaf',
  bakezori: 'letter',
  kodama: 'sapling',
  ittan_momen: 'flag',
  nurikabe: 'stone',
};
const holds = (id: string) => own(HOLD, id) ?? null;

/** The spot of its kind. */
export const kindX = (id: string) => DECOR_X[(3 * kindNo(id)) % DECOR_X.length];

/** Beside the first thing it has made. */
const homeX = ({ id, key }: YokaiFriend) => yk16S().decor.find((piece) => piece.key === key)?.x ?? kindX(id);

/**
 * The night runs past midnight, hence "or": 23 and 3 both count as asleep, while 5.5 is awake
 * again. The frame loop wakes sleepers by this same test.
 */
export const asleepHour = (h: number) => h >= 21.5 || h < 5.5;

function go(w: FriendWalker, act: string, x: number, z: number, hold: string | null = null): void {
  w.act = act;
  w.tx = x;
  w.tz = z;
  w.hold = hold;
}

/**
 * Leg 0 sends a carrier to the pile first; from there `carry` in walking.ts turns it round at each
 * end. Setting `w.site` also keeps `spread` from moving a worker off its place.
 */
function join(f: YokaiFriend, w: FriendWalker, site: Site): void {
  const act = skillOf(f.id)?.act;
  const { x, side } = site.sd;
  w.site = site.id;
  w.leg = 0;
  if (f.id === 'karakasa' && wet()) go(w, 'help', x, SITE_Z.site - 0.02);
  else if (act === 'carry' || (f.id !== 'nurikabe' && rnd() < 0.5))
    go(w, 'carry', pileX(site), SITE_Z.pile, holds(f.id) ?? 'plank');
  else go(w, 'help', x + side * rint(-6, 6), SITE_Z.site - 0.04);
}

function glow(w: FriendWalker, home: number): void {
  go(w, 'glow', pick([bX('lamp_row'), LAMP.x, home])! + rint(-10, 10), 0.55 + rnd() * 0.3);
}

function play(w: FriendWalker): void {
  const { x } = rnd() < 0.5 ? R.cat : R.robot;
  go(w, 'play', clamp(x + rint(-18, 18), 6, 174), 0.35 + rnd() * 0.4);
}

/**
 * The order of the cases matters: at 22 a friend with a light glows before sleep is considered,
 * and the site comes after sleep, so nobody is sent to build at night.
 */
function choose(f: YokaiFriend, w: FriendWalker, site: Site | null): void {
  const skill = skillOf(f.id);
  const home = homeX(f);
  const h = hour();
  const night = asleepHour(h);
  const evening = h >= 17.5 && !night;
  const worker = skill?.act === 'help' || skill?.act === 'carry';
  if (skill?.light && (evening || night)) glow(w, home);
  else if (night) go(w, 'sleep', home, 0.95);
  else if (site && !site.done && (worker || rnd() < helpP)) join(f, w, site);
  else if (skill?.act === 'decorate') go(w, 'decorate', home, 0.92, holds(f.id));
  else if (skill?.act === 'play' || (evening && rnd() < 0.5)) play(w);
  else if (skill?.act === 'carry') go(w, 'carry', rint(20, 160), 0.4 + rnd() * 0.5, holds(f.id));
  else {
    const x = clamp(home + rint(-20, 20), 6, 174);
    go(w, rnd() < 0.5 ? 'idle' : 'play', x, 0.6 + rnd() * 0.35);
  }
}

/** Nobody stands where another wants to be. */
function spread(w: FriendWalker): void {
  const taken = [R.robot.x, ...R.resL.map(({ tx }) => tx)];
  for (const other of Object.values(R.yk16L ?? {})) if (other !== w) taken.push(other.tx);
  const free = (x: number) => taken.every((other) => Math.abs(other - x) >= APART);
  if (free(w.tx)) return;
  // Tries 9 to either side, then 18, and so on up to 63. With another at 90 and a target of 90,
  // both 99 and 81 are closer than 12, so it goes to 108. If no place is free, the target stays.
  for (let k = 1; k <= 7; k++)
    for (const x of [w.tx + 9 * k, w.tx - 9 * k]) {
      if (x < 6 || x > 174 || !free(x)) continue;
      w.tx = x;
      return;
    }
}

/** Where a friend goes next, and for how long. */
export function yk16Plan(f: YokaiFriend, w: FriendWalker, site: Site | null): void {
  w.site = null;
  choose(f, w, site);
  w.tx = clamp(w.tx, 4, 176);
  w.tz = clamp(w.tz, 0.05, 1);
  w.t = 18 + rnd() * 22;
  if (!w.site) spread(w);
}
