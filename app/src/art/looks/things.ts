// What the small passenger wears over the clothes, carries and holds up.
import { line, map, P, R } from '../pixels';
import type { Figure } from './figure';
import { dk, lt } from './resolve';

/** Colours that belong to things and not to the person. */
export interface Belongings {
  /**
   * The necktie of the suit.
   */
  tie: string;
  /** The neckerchief of a sailor uniform. */
  scarfTie: string;
  capColor: string;
  /**
   * Cloth colour of the umbrella, both closed in the hand and open overhead.
   */
  umbrella: string;
}

const raised = ({ p }: Figure) => p.arm === 'up1' || p.arm === 'up2';

/**
 * Only the pack itself, to the left of the torso. Its strap belongs in front of the clothes and is
 * painted later by wornThings.
 */
export function packBehind({ ctx, look, dx, ty, th }: Figure): void {
  if (!look.acc.includes('backpack')) return;
  R(ctx, 1 + dx, ty + 1, 4, th - 2, '#4e7a34');
  R(ctx, 1 + dx, ty + 1, 4, 1, '#74a04e');
  R(ctx, 1 + dx, ty + th - 3, 3, 1, '#365a26');
}

/** Paints a thing worn on the torso, whose left upper corner is at x, y. */
type Worn = (f: Figure, x: number, y: number) => void;

const strap: Worn = ({ ctx }, x, y) => {
  line(ctx, x + 1, y, x + 1, y + 4, '#365a26');
  P(ctx, x + 1, y, '#74a04e');
};

/**
 * Painted in this order, so a later thing lies over an earlier one when a person wears several.
 */
const WORN: [string, Worn][] = [
  [
    'scarf',
    ({ ctx }, x, y) => {
      R(ctx, x + 1, y - 1, 7, 2, '#c8343e');
      R(ctx, x + 1, y, 7, 1, dk('#c8343e', 0.2));
      R(ctx, x + 1, y + 1, 2, 4, '#c8343e');
    },
  ],
  [
    'camera',
    ({ ctx }, x, y) => {
      line(ctx, x + 1, y, x + 3, y + 3, '#2a2a30');
      R(ctx, x + 3, y + 3, 4, 2, '#2a2a30');
      P(ctx, x + 5, y + 4, '#8ac8f0');
    },
  ],
  ['backpack', strap],
  [
    'towel',
    ({ ctx }, x, y) => {
      R(ctx, x + 1, y, 6, 1, '#f4f4f0');
      R(ctx, x + 5, y + 1, 2, 4, '#f4f4f0');
      P(ctx, x + 5, y + 3, '#4a6fa5');
    },
  ],
  [
    'beads',
    ({ ctx }, x, y) => {
      // Each number is how far a bead hangs below the collar, which makes a loop six columns wide
      // in two alternating browns.
      [0, 2, 3, 3, 2, 0].forEach((drop, i) => {
        P(ctx, x + 1 + i, y + drop, i % 2 ? '#8a5a3a' : '#5a3a22');
      });
    },
  ],
];

export function wornThings(f: Figure): void {
  for (const [word, paint] of WORN) if (f.look.acc.includes(word)) paint(f, 5 + f.dx, f.ty);
}

/** Paints a thing in the front hand at x, y. The ground lies at row 28. */
interface Held {
  /** Left out while sitting, or with the front arm raised. */
  notSeated?: boolean;
  notRaised?: boolean;
  paint(f: Figure, x: number, y: number): void;
}

/**
 * The stick reaches from the hand at y down to row 28, whatever the body's height. In frame 1 it
 * stands one column further forward.
 */
const stick = ({ ctx, p }: Figure, x: number, y: number) => {
  const at = x + 1 + (Math.trunc(p.legF ?? 0) === 1 ? 1 : 0);
  R(ctx, at, y, 1, 29 - y, '#8a5a3a');
  R(ctx, at - 1, y - 1, 2, 1, '#a8743e');
};

/**
 * Keyed by accessory word. A person can hold several things at once, and they are painted in this
 * order.
 */
const HELD: Record<string, Held> = {
  bag: {
    notSeated: true,
    // The bag hangs from the shoulder at the back hip and ignores the hand's place, so it may stay
    // while the front arm is raised.
    paint({ ctx, dx, ty, th }) {
      line(ctx, 11 + dx, ty, 6 + dx, ty + th - 3, '#5a3620');
      R(ctx, 3 + dx, ty + th - 3, 4, 4, '#7a4a2a');
      R(ctx, 3 + dx, ty + th - 3, 4, 1, '#9a6a44');
    },
  },
  umbrella: {
    notSeated: true,
    notRaised: true,
    paint({ ctx, umbrella }, x, y) {
      R(ctx, x + 1, y - 1, 1, 29 - y, '#5a3a22');
      // The closed cloth ends at row 25. An adult's hand at row 21 gives 25 - 21 = 4 rows; a low
      // hand still gets two.
      R(ctx, x + 1, y + 1, 2, Math.max(2, 25 - y), umbrella);
      R(ctx, x + 2, y + 1, 1, Math.max(2, 25 - y), dk(umbrella));
    },
  },
  cane: { notSeated: true, paint: stick },
  fan: {
    notRaised: true,
    paint({ ctx }, x, y) {
      map(ctx, ['fr.', 'frf', '.h.'], { f: '#f4e9d8', r: '#c8343e', h: '#8a5a30' }, x, y - 2);
    },
  },
  boots: {
    notSeated: true,
    paint({ ctx, p, robe }) {
      if (robe) return;
      // Same steps as legsStd, so the boots cover the shoes in each frame. Change the two
      // together, or the boots will part from the feet.
      const f = Math.trunc(p.legF ?? 0) % 3;
      const reach = p.walk && f === 0 ? 1 : 0;
      const lift = p.walk && f === 2 ? 1 : 0;
      for (const [left, up] of [
        [9 + reach, 0],
        [6 - reach, lift],
      ]) {
        R(ctx, left, 26 - up, 3, 2, '#3a6a3e');
        R(ctx, left, 28 - up, 4, 1, '#2a4a2e');
      }
    },
  },
  box: {
    notSeated: true,
    notRaised: true,
    paint({ ctx }, x, y) {
      R(ctx, x - 3, y - 3, 5, 4, '#f4ecd8');
      R(ctx, x - 3, y - 2, 5, 1, '#c8343e');
      R(ctx, x - 1, y - 3, 1, 4, '#c8343e');
    },
  },
  brush: {
    notRaised: true,
    paint({ ctx }, x, y) {
      R(ctx, x + 1, y - 4, 1, 4, '#c89a5a');
      P(ctx, x + 1, y - 5, '#1a1622');
    },
  },
  leaf: {
    notRaised: true,
    paint({ ctx }, x, y) {
      map(ctx, ['l.l', 'lol', '.l.'], { l: '#d8402a', o: '#ffb04a' }, x, y - 2);
    },
  },
  paper: {
    notRaised: true,
    paint({ ctx }, x, y) {
      map(ctx, ['.p.', 'pwp', 'p.p'], { p: '#f4a8c0', w: '#ffffff' }, x, y - 2);
    },
  },
  thread: {
    notRaised: true,
    paint({ ctx }, x, y) {
      map(ctx, ['ggg', 'rRr', 'ggg'], { g: '#d4af37', r: '#c8343e', R: '#f06a5a' }, x, y - 1);
    },
  },
  staff: {
    notSeated: true,
    paint({ ctx }, x, y) {
      // The length cancels the hand's height: y - 16 + 45 - y = 29, so the last row is 28 for
      // every body. Only the upper end moves with the hand.
      R(ctx, x + 1, y - 16, 1, 45 - y, '#8a5a30');
      R(ctx, x, y - 18, 3, 2, '#d4af37');
    },
  },
  rod: {
    notSeated: true,
    paint({ ctx }, x, y) {
      line(ctx, x, y + 1, x + 3, y - 15, '#8a6a3a');
      R(ctx, x, y, 2, 1, '#5a6a7a');
    },
  },
  board: {
    notSeated: true,
    paint({ ctx, dx }) {
      // Fixed rows, unlike the other things: the board keeps its height for every body and does
      // not bob, though it follows dx.
      R(ctx, 1 + dx, 7, 3, 21, '#f4f0e6');
      P(ctx, 2 + dx, 6, '#f4f0e6');
      P(ctx, 2 + dx, 28, '#c8c0b0');
      R(ctx, 2 + dx, 8, 1, 19, '#7fa7d9');
    },
  },
  basket: {
    notSeated: true,
    paint({ ctx }, x, y) {
      P(ctx, x + 1, y, '#a8743e');
      R(ctx, x - 1, y + 1, 5, 3, '#c8955a');
      R(ctx, x - 1, y + 1, 5, 1, '#e8b878');
      R(ctx, x, y, 2, 1, '#e8483e');
    },
  },
};

/**
 * Runs after arms, so things lie over the hand. The hand's row is found as in arm, but its swing
 * is not followed: things keep column 13 + dx while the person walks.
 */
export function heldThings(f: Figure): void {
  const { p, look, dx, ty, th } = f;
  const y = ty + Math.max(4, th - 1);
  for (const [word, thing] of Object.entries(HELD)) {
    // An accessory that the pose rules out is simply skipped. With a raised arm the closed
    // umbrella drops out here and openUmbrella paints it instead.
    if (!look.acc.includes(word) || (thing.notSeated && p.sit) || (thing.notRaised && raised(f))) continue;
    thing.paint(f, 13 + dx, y);
  }
}

/** An umbrella opens when the hand goes up, also while sitting. */
export function openUmbrella(f: Figure): void {
  const { ctx, look, dx, ty, umbrella } = f;
  if (!look.acc.includes('umbrella') || !raised(f)) return;
  // The canopy starts twelve rows above the torso, but not above the sprite: an adult at rest gets
  // 13 - 12 = 1.
  const top = Math.max(0, ty - 12);
  const x = 9 + dx;
  R(ctx, 13 + dx, top + 3, 1, ty - 4 - top, '#5a3a22');
  // Three rows widen from 7 to 13 to 17 columns. Both ends are held inside the 18 columns of the
  // sprite: with dx = 1 the last row would run from 2 to 18 and is cut at 17.
  [3, 6, 8].forEach((half, r) => {
    const left = Math.max(0, x - half);
    R(ctx, left, top + r, Math.min(18, x + half + 1) - left, 1, r === 2 ? dk(umbrella) : umbrella);
  });
  R(ctx, x - 2, top, 3, 1, lt(umbrella, 0.4));
}
