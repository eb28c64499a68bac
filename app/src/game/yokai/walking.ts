// The tame yokai on their ways about the station, frame by frame. Their places are not saved: after a start each begins anew at
// its own spot.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { YokaiFriend } from '../../core/records/state';
import { V16Y } from '../../data/tame-yokai';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { depthStep, faceX, toward } from '../station/depth';
import { asleepHour, kindX, yk16Plan } from './occupations';
import { pileX, SITE_Z, type Site, siteHere } from './site';
import type { FriendWalker } from './types';

/**
 * Moves each friend at the station a little in every frame. `yk16Live` makes a walker where none
 * exists, counts its time down, and has it planned anew when that runs out, its site is gone or
 * morning finds it asleep. Only then does `carry` switch the ends of a carrier's way and `walk`
 * take the step, so a fresh target counts in the same frame.
 */
const { speed } = CONFIG.V16Y;
const { LAMP } = V16Y;
/**
 * Must be more than the distance of 1 at which `walk` halts; otherwise a carrier could stop short
 * of the pile and not turn round.
 */
const NEAR = 1.5;
const DEEPER = 0.25;

function begin({ id, out }: YokaiFriend): FriendWalker {
  const newcomer = out === state.day;
  const x = newcomer ? LAMP.x : kindX(id);
  const z = newcomer ? LAMP.z : 0.9;
  // With `t` at 0 the first frame plans at once, so the target given here is replaced before any
  // step is taken.
  return { x, z, dir: 1, t: 0, act: 'idle', tx: 90, tz: 0.9, hold: null, site: null, leg: 0, moving: false };
}

/** Between the pile and the site, back and forth. */
function carry(w: FriendWalker, site: Site): void {
  if (Math.abs(w.tx - w.x) > NEAR) return;
  w.leg = 1 - w.leg;
  w.tx = w.leg ? site.sd.x - 4 * site.sd.side : pileX(site);
  w.tz = w.leg ? SITE_Z.site - 0.03 : SITE_Z.pile;
}

function walk(w: FriendWalker, dt: number): void {
  const deep = depthStep(w, w.tx, w.tz, DEEPER * dt);
  const far = Math.abs(w.tx - w.x) > 1;
  w.moving = far || !deep;
  if (far) {
    faceX(w, w.tx);
    w.x = toward(w.x, w.tx, speed * dt);
  } else if (!w.moving && w.act === 'play' && rnd() < dt * 0.3) w.dir = -w.dir;
}

/** `dt` in real seconds. */
export function yk16Live(dt: number): void {
  const friends = state.yokaiFriends;
  if (!friends?.length) return;
  const site = siteHere();
  const awake = !asleepHour(hour());
  for (const f of friends) {
    if (f.home !== 'station') continue;
    R.yk16L ??= {};
    R.yk16L[f.key] ??= begin(f);
    const w = R.yk16L[f.key];
    w.t -= dt;
    // Also true when there is no site at all any more, since `site?.id` is then undefined and
    // `w.site` is not null.
    const siteGone = w.site !== null && w.site !== site?.id;
    if (w.t <= 0 || siteGone || (w.act === 'sleep' && awake)) yk16Plan(f, w, site);
    if (w.act === 'carry' && w.site && site) carry(w, site);
    walk(w, dt);
  }
}
