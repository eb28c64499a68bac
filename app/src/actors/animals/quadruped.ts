// Paints a frame of those on four legs: turns each thing they do into a stance, a seat or a bed.
import { lift } from '../kit';
import type { Beast } from './head';
import { AQ, coatOf, type QuadrupedId } from './quadrupeds';
import { lying, seated } from './resting';
import { type Stance, standing } from './standing';
import { type ShownAnim, START } from './vocabulary';

const TAIL = [0, 1, 1, 0, 0, -1, -1, 0];
const STRETCH = [0, 1, 2, 3, 3, 2, 1, 0];
const POUNCE = [0, 0, 2, 4, 4, 2, 0, 0];
const POUNCE_GALLOP = [0, 0, 0, 1, 1, 2];

/**
 * The tail follows its table unless `more` says otherwise, since `more` is spread last. The frame
 * is floored for the table because a walk may pass a fraction, and a fractional index would find
 * nothing.
 */
const stance = (anim: Stance['anim'], f: number, more?: Partial<Stance>): Stance => ({
  ...{ anim, f, swing: TAIL[Math.floor(f) % 8], drop: 0, panting: false, up: 0, twitch: false },
  ...more,
});

/**
 * Two frames of standing still, four in the air, two with the head at the prey. The leap rises by
 * 2, 4, 4, 2 over gallop steps 0, 1, 1, 2; frame 6 has the muzzle on the ground and frame 7 the
 * head up again.
 */
function pouncing(f: number): Stance {
  const k = f % 8;
  if (k < 2) return stance('idle', 3);
  if (k > 5) return stance('eat', k);
  lift(POUNCE[k]);
  return stance('run', POUNCE_GALLOP[k], { swing: 1 });
}

function startled(f: number): Stance {
  const k = f % 4;
  lift(START[k]);
  const more = { twitch: k < 2, swing: START[k] ? 1 : 0 };
  return k < 3 ? stance('idle', 0, more) : stance('look', 3, more);
}

function stanceOf(anim: ShownAnim, f: number): Stance {
  switch (anim) {
    case 'run':
      return stance('run', f, { swing: -1 });
    case 'wag':
      return stance('idle', f, {
        panting: true,
        up: f % 4 === 1 ? 1 : 0,
        twitch: f % 4 === 2,
        swing: f % 2 ? 1 : -1,
      });
    case 'pounce':
      return pouncing(f);
    case 'startle':
      return startled(f);
    case 'stretch': {
      const drop = STRETCH[f % 8];
      // Spreading `false` adds nothing, so in a shallow stretch the tail keeps the swing from its
      // table; from a drop of 2 on it is held up.
      return stance('idle', f, { drop, ...(drop > 1 && { swing: 1 }) });
    }
    case 'walk':
    case 'look':
    case 'eat':
      return stance(anim, f);
    default:
      return stance('idle', f);
  }
}

export function drawQuad(id: QuadrupedId, anim: ShownAnim, f: number, variant: number): void {
  const q = AQ[id];
  const beast: Beast = { id, q, coat: coatOf(id, variant) };
  switch (anim) {
    case 'sleep':
    case 'sleep2':
      lying(beast, f, anim === 'sleep2');
      return;
    case 'drum':
      // The first of eight drumming frames leaves the switch and is painted standing, as an idle
      // stance.
      if (f % 8 === 0) break;
      seated(beast, anim, f, TAIL[f % 8]);
      return;
    case 'sit':
    case 'groom':
    case 'scratch':
    case 'purr':
    case 'pet':
    case 'pet2':
      // Deer and boar have no seat of their own: they lie with the head up instead.
      if (q.lies) lying(beast, f, true);
      else seated(beast, anim, f, TAIL[f % 8]);
      return;
  }
  standing(beast, stanceOf(anim, f));
}
