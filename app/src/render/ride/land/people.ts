// The little people of the land: farmers in the fields, anglers on the banks, walkers on the lanes.
import type { Look } from '../../../actors/api';
import { get } from '../../../art/kit';
import { flipped, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { acPerson } from '../../shared/figures/people';
import type { Band } from './segments';

/**
 * A new kind needs its own list in `LAND_LOOK`, and unless `countryman` gets a branch for it, it
 * takes the angler's idle pose.
 */
type Countryman = 'farmer' | 'fisher' | 'walker';

/**
 * No list may be empty, since `countryman` takes its index modulo the length. The ten steps of `a`
 * spread unevenly: of three looks the first gets 0, 3, 6 and 9, the others three steps each.
 */
const LAND_LOOK: Readonly<Record<Countryman, readonly Look[]>> = {
  farmer: [
    // Never green: they stand in the fields.
    { body: 'adult', hair: 'hat', outfit: 'work', color: '#d0483a', acc: 'basket' },
    { body: 'elder', hair: 'hat', outfit: 'work', color: '#3a5a9a', acc: 'towel' },
    { body: 'adult', hair: 'hat', outfit: 'work', color: '#f2ead8', acc: 'basket' },
  ],
  fisher: [
    { body: 'elder', hair: 'hat', outfit: 'hanten', color: '#3a5a7a' },
    { body: 'adult', hair: 'hat', outfit: 'jacket', color: '#8a6a3a' },
  ],
  walker: [
    { body: 'adult', hair: 'short', outfit: 'jacket', color: '#c8463a', acc: 'bag' },
    { body: 'teen', hair: 'ponytail', outfit: 'school', color: '#2a3a6a', acc: 'backpack' },
    { body: 'elder', hair: 'bun', outfit: 'kimono', color: '#6a4a8a', acc: 'umbrella' },
  ],
};

/** The size of people in a band. */
export const sizeIn = (band: Band): number =>
  band === 'mid' ? 0.4 : band === 'under' || band === 'front' ? 0.62 : 0.5;

/** Columns that a walker paces before he turns, and pixels a second. */
const PACE = 20;
const SPEED = 3;
/**
 * Place in a round trip of 40 columns: below `PACE` he walks out, from there on he comes back.
 * With `a` 0.25 and `t` 5 it is 15 + 10 = 25, so he is 40 - 25 = 15 columns out and on his way
 * home.
 */
const way = (t: number, a: number) => (SPEED * t + 2 * PACE * a) % (2 * PACE);

/**
 * One object serves each call, to spare a new one per person and frame. `countryman` must
 * therefore set `anim`, `f`, `dir` and `scale` anew each time, or the person drawn before would
 * show through.
 */
const asked = { anim: 'idle', f: 0, dir: 1, t: 0, fx: false, scale: 1, shadow: false };

/** `a` (0..1) tells who it is and where in his doing. */
export function countryman(ctx: Ctx, kind: Countryman, x: number, y: number, a: number, t: number, band: Band): void {
  const looks = LAND_LOOK[kind];
  asked.scale = sizeIn(band);
  asked.dir = a > 0.5 ? -1 : 1;
  let at = x;
  if (kind === 'walker') {
    const w = way(t, a);
    // The beat runs from 6 columns left of `x` to 14 right of it.
    at += (w < PACE ? w : 2 * PACE - w) - 6;
    asked.dir = w < PACE ? 1 : -1;
    asked.anim = 'walk';
    asked.f = Math.floor(7 * t + 5 * a) % 8;
  } else if (kind === 'farmer') {
    asked.anim = 'sweep';
    asked.f = Math.floor(1.6 * t + 4 * a) % 8;
  } else {
    asked.anim = 'idle';
    asked.f = Math.floor(0.8 * t + 4 * a) % 4;
  }
  const drawn = acPerson(ctx, Math.round(at), Math.round(y) + 1, looks[Math.floor(10 * a) % looks.length], asked);
  // `plain` gets the bare `x`, not `at`, because it works out the walker's pacing itself. Its
  // angler has a rod in the sprite, so `rod` is left to the rigged one.
  if (!drawn) plain(ctx, kind, x, y, a, t);
  else if (kind === 'fisher') rod(ctx, Math.round(x), Math.round(y), asked.dir);
}

/** Held out over the water: without it one wouldn't know what he stands there for. */
function rod(ctx: Ctx, x: number, y: number, dir: number): void {
  line(ctx, x + 3 * dir, y - 7, x + 12 * dir, y - 15, '#6a4c30');
  R(ctx, x + 12 * dir, y - 14, 1, 5, '#e4ecf2');
}

const CLOTHES = ['#3a5a7a', '#c8463a', '#5a7a4a', '#8a6a3a', '#6a4a8a'];

/** 8 × 11, for when people have no rig. */
const personSpr = (kind: Countryman, step: number, variant: number) =>
  get(`lppl|${kind}|${step}|${variant}`, 8, 11, (x) => {
    const coat = CLOTHES[variant % CLOTHES.length];
    if (kind === 'farmer') {
      // Hat and head sink a row with `step` while the coat stays, so he bends to his work. The
      // coat comes later and covers part of the face.
      R(x, 1, 3 + step, 5, 1, '#d8b860');
      R(x, 2, 2 + step, 3, 1, '#e8cc78');
      R(x, 2, 4 + step, 2, 2, '#e8c8a0');
      R(x, 3, 5, 4, 3, coat);
      R(x, 4, 8, 1, 3, '#3a3a4a');
      R(x, 6, 8, 1, 3, '#3a3a4a');
      line(x, 2, 7, 0, 10, '#8a6a44');
      return;
    }
    R(x, 2, 0, 3, 1, kind === 'fisher' ? '#d8b860' : '#2a2226');
    R(x, 2, 1, 3, 2, '#e8c8a0');
    R(x, 2, 3, 4, 4, coat);
    // Legs stand in columns 2 and 5 at step 0, 2 and 4 at steps 1 and 2, 3 and 4 at step 3.
    const apart = kind === 'walker' ? step % 4 : 1;
    R(x, 2 + (apart === 3 ? 1 : 0), 7, 1, 4, '#3a3a4a');
    R(x, apart === 0 ? 5 : 4, 7, 1, 4, '#3a3a4a');
    if (kind === 'fisher') line(x, 5, 4, 7, 0, '#8a6a44');
    else if (variant % 3 === 0) {
      R(x, 0, 0, 7, 1, '#c8463a');
      P(x, 6, 1, '#8a6a44');
    }
  });

function plain(ctx: Ctx, kind: Countryman, x: number, y: number, a: number, t: number): void {
  const variant = Math.floor(10 * a);
  if (kind !== 'walker') {
    ctx.drawImage(personSpr(kind, Math.floor((kind === 'farmer' ? 0.8 : 0.3) * t + 4 * a) % 2, variant), x - 4, y - 10);
    return;
  }
  const w = way(t, a);
  const sprite = personSpr(kind, Math.floor(5 * t) % 4, variant);
  // Here 10 is the 6 of `countryman` plus half the sprite's width, so both kinds of walker keep to
  // the same beat.
  ctx.drawImage(w < PACE ? sprite : flipped(sprite), Math.round(x + (w < PACE ? w : 2 * PACE - w) - 10), y - 10);
}
