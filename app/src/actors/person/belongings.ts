// What people carry in a free hand: it tells who they are. A busy hand keeps only a staff or a briefcase.
import { line, map, oval, P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lt } from '../tones';
import type { Figure } from './figure';
import type { Pose } from './pose';
import { COVERS, lunchCloth } from './props';
import { umbrella } from './umbrella';

/**
 * The hand is at (x, y), with y growing downward and row 0 the lowest row that the cane, staff and
 * cart reach; a hand above it has a negative y. Painters that need neither the person nor the pose
 * take just the first two arguments.
 */
type Painter = (x: number, y: number, s: PersonSpec, p: Pose) => void;

/**
 * The string runs in two pieces through a bend, so that it can curve: sway 1 moves the bend one
 * pixel left but the balloon two. The knot is painted last and covers the string's end. The colour
 * is picked by remainder, which needs a whole seed that is not negative.
 */
const balloon: Painter = (x, y, s, p) => {
  const colour = ['#e8483e', '#f2c832', '#4a9ae8', '#f08ab0'][s.seed % 4];
  const left = x + 2 - 2 * p.sway;
  const top = y - 24 - p.breath;
  const knot = [left + 2, top + 6] as const;
  const bend = [x + 3 - p.sway, y - 7] as const;
  line(x, y, ...bend, '#ece8e0');
  line(...bend, ...knot, '#ece8e0');
  oval(left, top, 5, 6, [colour, lt(colour, 0.4), dk(colour, 0.25)]);
  P(left + 1, top + 1, '#ffffff');
  P(...knot, dk(colour, 0.4));
};

/**
 * The bag goes down first and the hoop's rim over it. For a hand at (0, -10) the handle ends at
 * (-4, -22), the hoop fills columns -9 to -3 in rows -27 to -23, and the bag hangs at column -10,
 * or -11 while the sway is positive.
 */
const net: Painter = (x, y, _s, p) => {
  const [ex, ey] = [x - 4, y - 12];
  line(x + 1, y + 2, ex, ey, '#c8a060');
  const [left, top] = [ex - 5, ey - 5];
  const bag = left - 1 - (p.sway > 0 ? 1 : 0);
  R(bag, top + 4, 3, 3, 'rgba(236,244,248,0.6)');
  P(bag, top + 7, 'rgba(236,244,248,0.7)');
  R(left + 1, top + 1, 5, 3, 'rgba(236,244,248,0.5)');
  R(left + 1, top, 5, 1, '#f0f0f4');
  R(left, top + 1, 1, 3, '#f0f0f4');
  R(left + 6, top + 1, 1, 3, '#d8d8e0');
  R(left + 1, top + 4, 5, 1, '#d8d8e0');
  P(left + 2, top + 1, 'rgba(255,255,255,0.8)');
};

const cart: Painter = (x, y, s, p) => {
  const colour = ['#c8463a', '#3a6a8a', '#5a8a4a'][s.patt];
  // The body reaches from here down to row -2, just above the wheels. A hand at -10 gives top -8
  // and 7 rows; a low hand at -3 is held to top -4, so at least 3 rows remain for the pattern.
  const top = Math.min(y + 2, -4);
  const left = x + 1;
  line(x, y, left + 1, top, '#9a9aa4');
  // A leek looks out.
  R(left + 3, top - 3, 1, 1, '#6aa84a');
  P(left + 4, top - 3, '#8ac860');
  R(left + 3, top - 2, 1, 2, '#f4f0e0');
  const rows = -1 - top;
  R(left, top, 5, rows, colour);
  // Checks on the odd rows, shifted by one in every second of them: row 1 marks columns 0 and 2,
  // row 3 columns 1 and 3. The fifth column is left to the shaded edge.
  for (let r = 1; r < rows; r += 2) for (let i = (r >> 1) % 2; i < 4; i += 2) P(left + i, top + r, lt(colour, 0.35));
  R(left, top, 5, 1, lt(colour, 0.25));
  R(left + 4, top + 1, 1, rows - 1, dk(colour, 0.25));
  // The parity of a foot's x flips the light pixel between the wheel's upper left and lower right.
  // Without Math.abs a foot at -3 would give -1 and put the pixel outside the wheel.
  const roll = Math.abs(p.fN[0]) % 2;
  for (const wheel of [left, left + 3]) {
    R(wheel, -1, 2, 2, '#2a2a30');
    P(wheel + roll, -1 + roll, '#8a8a94');
  }
};

/** All things shown in a free near hand at (x, y), in the order in which they are drawn. */
const BELONGINGS: readonly (readonly [string, Painter])[] = [
  ['net', net],
  ['cart', cart],
  [
    'kingyo',
    (x, y) => {
      R(x, y + 1, 1, 2, '#e8e8f0');
      R(x - 1, y + 3, 3, 3, 'rgba(176,220,244,0.85)');
      P(x, y + 4, '#e8502a');
      P(x + 1, y + 4, '#f08a4a');
    },
  ],
  [
    'cane',
    (x, y) => {
      // A height of 1 - y brings the cane down to row 0 from wherever the hand is: from -10 it
      // takes 11 rows.
      R(x + 1, y, 1, 1 - y, '#8a5a30');
      R(x, y - 1, 2, 1, '#6e4422');
    },
  ],
  [
    'bag',
    (x, y, s) => {
      // With another outfit this entry paints nothing, even though the person has the bag.
      if (s.out !== 'suit') return;
      P(x, y + 1, '#2a1e18');
      R(x - 2, y + 2, 5, 4, '#3a2a22');
      R(x - 2, y + 2, 5, 1, '#5a4030');
      P(x, y + 3, '#c8a050');
    },
  ],
  [
    'phone',
    (x, y) => {
      R(x + 1, y - 2, 2, 3, '#2a2a34');
      P(x + 1, y - 1, '#8ad0f8');
    },
  ],
  [
    'book',
    (x, y, s) => {
      R(x, y - 1, 2, 4, COVERS[s.patt]);
      P(x + 1, y + 2, '#f4ece0');
    },
  ],
  [
    'bento',
    (x, y, s) => {
      const cloth = lunchCloth(s);
      R(x - 2, y + 2, 5, 3, cloth);
      R(x - 2, y + 4, 5, 1, dk(cloth, 0.2));
      R(x - 1, y + 1, 3, 1, lt(cloth, 0.25));
    },
  ],
  [
    'umbrella',
    (x, y, s) => {
      // 'clear' is a word and not a colour, so it needs a real one before dk can shade it.
      const cloth = s.umb === 'clear' ? '#c8dce8' : s.umb;
      // The cloth is 6 rows long at most and ends no lower than row -3, so the tip of the stick
      // stays visible. With the hand at -8 it gets 5 rows, -7 to -3.
      const rows = Math.min(6, -y - 3);
      R(x + 1, y - 1, 1, 2 - y, '#3a2a3a');
      R(x, y + 1, 3, rows, cloth);
      R(x + 2, y + 1, 1, rows, dk(cloth, 0.25));
      P(x + 1, y - 1, '#5a3a22');
    },
  ],
  [
    'fan',
    (x, y) => {
      R(x + 1, y - 4, 4, 4, '#f4e9d8');
      P(x + 2, y - 3, '#c8343e');
      P(x + 3, y - 2, '#c8343e');
      P(x + 1, y, '#8a5a30');
    },
  ],
  [
    'box',
    (x, y) => {
      R(x - 1, y - 1, 5, 4, '#f4ecd8');
      R(x - 1, y - 1, 5, 1, '#c8343e');
      R(x + 1, y - 1, 1, 4, '#c8343e');
    },
  ],
  [
    'brush',
    (x, y) => {
      R(x + 1, y - 5, 1, 5, '#c89a5a');
      P(x + 1, y - 6, '#1c1624');
    },
  ],
  ['leaf', (x, y) => map(['x.x', 'xox', '.x.'], { x: '#e8502a', o: '#ffb04a' }, x, y - 3)],
  ['paper', (x, y) => map(['.x.', 'xwx', 'x.x'], { x: '#f4a8c0', w: '#ffffff' }, x, y - 3)],
  [
    'thread',
    (x, y) => {
      oval(x, y - 2, 3, 3, '#c8343e');
      P(x + 1, y - 1, '#d4af37');
    },
  ],
  [
    'basket',
    (x, y) => {
      line(x, y, x - 1, y + 2, '#a87444');
      line(x + 1, y, x + 2, y + 2, '#a87444');
      P(x, y + 1, '#e8604a');
      P(x + 1, y + 1, '#f2c84a');
      R(x - 2, y + 2, 5, 3, '#c8955a');
      R(x - 2, y + 2, 5, 1, '#e8b878');
    },
  ],
  ['staff', (x, y) => staff(x + 1, y - 13)],
  [
    'hoe',
    (x, y) => {
      line(x, y, x - 6, y - 13, '#8a6a3a');
      R(x - 8, y - 14, 3, 2, '#6a6e76');
    },
  ],
  [
    'rod',
    (x, y) => {
      line(x, y, x - 8, y - 16, '#8a6a3a');
      R(x - 9, y - 16, 1, 11, 'rgba(232,232,240,0.6)');
      P(x - 8, y - 17, '#e8e4dc');
      R(x, y + 1, 3, 2, '#5a6a7a');
    },
  ],
];

/**
 * The shaft runs from top to row 0, so a higher top makes a longer staff and it stays on the
 * ground. The knob comes second and covers the shaft's upper end.
 */
function staff(x: number, top: number): void {
  R(x, top, 1, 1 - top, '#8a5a30');
  R(x - 1, top - 2, 3, 3, '#c8a050');
  P(x, top - 1, '#e8c870');
}

/**
 * Several of these fields hold names, such as the prop 'coin', hence the !! for a plain boolean.
 * The exchange poses set p.nb while a hand is in use, which puts the belongings away for those
 * frames.
 */
function busyHand(f: Figure): boolean {
  const { p, anim } = f;
  const acting = p.hold || p.broom || p.bike || p.shop || p.prop || p.nb;
  return !!acting || anim === 'wave' || anim === 'bow' || anim === 'sit';
}

function whatABusyHandKeeps({ s, p, anim, B, shN, headX, handN: [x, y], handF: [fx, fy] }: Figure): void {
  // A raised hand leaves the staff standing before the face.
  if (s.acc.has('staff') && !p.bike) {
    // The staff stays to the right of the head and does not rise with the hand. With the shoulder
    // at -24, a hand raised to -30 counts as -21 and the staff's top is -33.
    staff(Math.max(x + (anim === 'bow' ? 2 : 1), headX + B.hw + 1), Math.max(y, shN[1] + 3) - 12);
  }
  // The seat is compared with null because a seat height of 0 still means sitting.
  const free = p.sit == null && !p.bike && !p.shop && !p.broom && !p.hold;
  // The near hand is busy, so the briefcase is painted at the far one. That hand must be free as
  // well and hang low enough: an offset of 3 or less counts as raised.
  if (!(s.out === 'suit' && s.acc.has('bag') && free && p.hF[1] > 3)) return;
  P(fx, fy, '#1e1410');
  R(fx - 2, fy + 1, 5, 4, '#2e201a');
  R(fx - 2, fy + 1, 5, 1, '#4a3428');
  P(fx, fy + 2, '#a8843c');
}

/** A balloon floats behind the head: its string would cut the face in two. */
export function balloonBehind(f: Figure): void {
  // This has to run before the head is painted. The balloon is therefore missing from BELONGINGS,
  // or it would be drawn a second time in front.
  if (f.s.acc.get('balloon') === 1 && !busyHand(f)) balloon(...f.handN, f.s, f.p);
}

/** Everything in the hands that belongs to the person, not to the moment. */
export function handItems(f: Figure): void {
  const { s, p } = f;
  const [x, y] = f.handN;
  // An open umbrella takes over completely: neither goods nor belongings follow it.
  if (p.hold === 'umb') {
    umbrella(f);
    return;
  }
  // Goods come before the test for a busy hand, since the pose that takes the parcel also marks
  // the hand as busy and the return below would hide it.
  if (p.item === 'goods') {
    R(x + 1, y - 2, 3, 3, '#f4ecd8');
    R(x + 1, y - 2, 3, 1, '#c8343e');
    P(x + 2, y - 1, '#c8343e');
  }
  if (busyHand(f)) {
    whatABusyHandKeeps(f);
    return;
  }
  for (const [id, paint] of BELONGINGS) {
    // The value must be exactly 1 here, while the busy hand merely asks whether the staff or bag
    // exists. Several entries may match; later ones then lie on top.
    if (s.acc.get(id) === 1) paint(x, y, s, p);
  }
}
