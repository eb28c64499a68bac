// Those on four legs as they sit, groom and are petted, and as they lie.
import { line, oval, P, R } from '../kit';
import { type Beast, type Face, quadHead } from './head';
import { quadTail } from './limbs';
import { shades } from './quadrupeds';

type SeatedAnim = 'sit' | 'groom' | 'scratch' | 'purr' | 'pet' | 'pet2' | 'drum';

/**
 * The three tables below and this one run over the eight frames of `pet2`: how far the back
 * arches, how the tail swings, and how far the head is pushed up and to the side.
 */
const ARCH = [0, 1, 1, 1, 1, 1, 0, 0];
const STROKED_TAIL = [0, 1, 0, -1, 0, 1, 0, 0];
const STROKED_UP = [1, 1, 2, 2, 1, 1, 0, 1];
const STROKED_SIDE = [0, 0, 1, 1, 0, -1, -1, 0];

interface Pose extends Face {
  dx: number;
  /** Positive is down. */
  dy: number;
}

/** How the head is held. */
function bearing(anim: SeatedAnim, f: number): Pose {
  // Some moods repeat after four frames and others after eight, so both counts are kept.
  const k = f % 8;
  const quarter = f % 4;
  switch (anim) {
    case 'sit':
      return { dx: 0, dy: 0, twitch: quarter === 2, shut: quarter === 3 };
    case 'groom':
      // Five frames of licking with the head bent forward, the mouth open on 0, 2 and 4; then
      // three with the head upright while the paw passes over it.
      return k < 5 ? { dx: 1, dy: 1, shut: true, mouth: k % 2 === 0 } : { dx: 0, dy: 0, shut: true };
    case 'scratch':
      return { dx: -1, dy: 1, shut: true };
    case 'purr':
      return { dx: 0, dy: quarter < 2 ? -1 : 0, shut: true, twitch: quarter === 1 };
    case 'pet':
      // Frame 0 of four rests with closed eyes; in the other three the head is pushed up by a
      // pixel with the eyes open.
      return { dx: 0, dy: quarter ? -1 : 0, shut: !quarter, twitch: quarter === 1 };
    case 'pet2':
      return { dx: STROKED_SIDE[k], dy: -STROKED_UP[k], shut: true, twitch: k === 3, mouth: k === 5 };
    case 'drum':
      return { dx: 0, dy: k % 2, shut: k < 6 };
  }
}

/** A raised paw. */
function paw({ coat }: Beast, x: number, y: number): void {
  R(x, y, 2, 2, coat.base);
  P(x + 1, y, coat.socks ?? coat.feet);
}

/**
 * Painted from back to front: tail, far foreleg, haunches, chest, near foreleg, head and last a
 * raised paw. Row 0 is the ground. A fox (L 10, H 4, leg 3) has its rear at −6, its back at −4 and
 * its chest at −8.
 */
export function seated(beast: Beast, anim: SeatedAnim, f: number, swing: number): void {
  const { id, q, coat } = beast;
  const { L, H, leg, hh } = q;
  const k = f % 8;
  const stroked = anim === 'pet2';
  const arch = stroked ? ARCH[k] : 0;
  const rear = -(L >> 1) - 1;
  const back = -H - arch;
  const chest = -leg - H - 1;
  const tail = stroked ? STROKED_TAIL[k] : Math.max(0, swing);
  // A stroked cat gets the tail of a standing one, upright and swinging.
  quadTail(beast, rear, back, tail, !(stroked && id === 'cat'));
  // From chest + 3, a height of −chest − 2 ends on row 0: for the fox that is six rows, −5 to 0.
  R(H - 2, chest + 3, 1, -chest - 2, coat.dark);
  // The arch is added to the height as well as taken from the top, so the haunches stay on the
  // ground.
  oval(rear, back, (L >> 1) + 3, H + 1 + arch, shades(coat));
  oval(-1, chest, H + 1, -1 - chest, shades(coat), (nx, ny) => (nx > 0.2 && ny > -0.4 ? coat.belly : undefined));
  R(H - 1, chest + 3, 1, -chest - 2, coat.base);
  R(H - 1, 0, 2, 1, coat.socks ?? coat.feet);

  const pose = bearing(anim, f);
  // The head reaches two rows down into the chest, so no gap opens when it is held level.
  const [x, y] = [pose.dx, chest - hh + 2 + pose.dy];
  quadHead(beast, x, y, pose);
  if (anim === 'groom') {
    if (k < 5) paw(beast, x + q.hw - 1, y + hh);
    else paw(beast, x + q.hw - 2, y + (k % 2));
  } else if (anim === 'drum') paw(beast, 2, chest + 3 + (f % 2));
  else if (anim === 'scratch') {
    const top = back - 1 + (f % 2);
    R(rear + 2, top, 2, 2, coat.base);
    line(rear + 3, top, x - 1, y + 1, coat.dark);
  }
}

/** Lies on the ground, asleep or with the head up. */
export function lying(beast: Beast, f: number, awake: boolean): void {
  const { q, coat } = beast;
  const { L, H, hh, neck } = q;
  const left = -(L >> 1);
  const front = L >> 1;
  const k = f % 4;
  const breath = k === 2 ? 1 : 0;
  // Row 0 stays the lowest row of the body; a breath moves the top up by one, from −3 to −4 for a
  // fox.
  const top = 1 - H - breath;
  quadTail(beast, left, top, 0, true);
  // Only the back rises with a breath.
  if (breath) oval(left, top, L, H, shades(coat));
  // This second oval stays at its resting height and covers the raised one except for its upper
  // edge, so belly and outline keep still.
  oval(left, 1 - H, L, H, shades(coat), (_nx, ny) => (ny > 0.4 ? coat.belly : undefined));
  R(left + 2, 0, 3, 1, coat.dark);
  R(front - 3, 0, 3, 1, coat.dark);
  P(front - 1, 0, coat.socks ?? coat.feet);
  if (coat.spots) for (const x of [3, 5, 7]) P(left + x, top + 1 + (x % 4 === 1 ? 1 : 0), coat.spots);
  if (coat.stripes) for (const x of [2, 4, 6]) P(left + x, top, coat.stripes);
  if (awake) {
    const y = top - hh - (neck >> 1) + 1;
    // A long neck needs a piece of its own. For a deer between breaths the head is at −8 and the
    // neck fills rows −6 to −3, from the head's last row to two rows inside the body.
    if (neck > 1) R(front - 2, y + hh - 1, 2, top - y - hh + 3, coat.base);
    quadHead(beast, front - 2, y, { shut: k === 3, twitch: k === 1 });
  } else quadHead(beast, front - 3, top + 1 - (hh >> 1), { shut: true });
}
