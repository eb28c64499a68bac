// The holidays from February to July: beans against the demon, a picnic under cherry blossoms, wishes on bamboo.
import { hash } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { B } from '../../../surface';
import { layStill } from '../../station/chores/kit';
import { frac, glowAt, type HolidaySet, noodles, round, sanbo } from './set';

/** The demon's mask; (X, Y) is the middle of its face. */
function oni(x: Ctx, X: number, Y: number): void {
  for (const horn of [-4, 3]) {
    R(x, X + horn, Y - 7, 2, 3, '#f4e4b8');
    // The tip sits on the outer column of each horn: X - 4 on the left, X + 4 on the right.
    P(x, X + horn + (horn < 0 ? 0 : 1), Y - 8, '#f4e4b8');
  }
  // The dark ellipse is one larger than the red one over it and so remains as a rim.
  ell(x, X, Y, 5, 5, '#a82420');
  ell(x, X, Y, 4, 4, '#d83a30');
  R(x, X - 3, Y - 4, 3, 1, '#f07058');
  R(x, X - 4, Y - 2, 3, 1, '#2a1a1e');
  R(x, X + 2, Y - 2, 3, 1, '#2a1a1e');
  for (const eye of [-3, 2]) {
    R(x, X + eye, Y - 1, 2, 1, '#ffe04a');
    // The pupils sit on the inner columns, X - 2 and X + 2, so the demon looks towards its nose.
    P(x, X + eye + (eye < 0 ? 1 : 0), Y - 1, '#2a1a1e');
  }
  P(x, X, Y + 1, '#a82420');
  R(x, X - 2, Y + 2, 5, 2, '#2a1a1e');
  P(x, X - 2, Y + 3, '#fbf6ea');
  P(x, X + 2, Y + 3, '#fbf6ea');
}

export const setsubun: HolidaySet = {
  still(ctx, entry) {
    layStill(ctx, entry, 'setsubun', [-22, -36, 48, 38], (x) => {
      // Undoes the left and top of the box, -22 and -36, so that painting uses the box's own
      // coordinates: columns -22 to 25 and rows -36 to 1. Box and translation must change
      // together, here and in the other sets.
      x.translate(22, 36);
      R(x, -14, -26, 2, 27, '#7a5638');
      R(x, -14, -26, 1, 27, '#9a7450');
      oni(x, -14, -26);
      sanbo(x, 2, 1);
      R(x, -2, -12, 9, 5, '#c89c66');
      R(x, -2, -12, 9, 1, '#e8c894');
      R(x, -1, -13, 7, 1, '#f0d89a');
      for (const bean of [0, 3, 5]) P(x, bean, -13, '#d0a85a');
      // The roll that is eaten in silence.
      R(x, 11, 0, 14, 1, '#c89c66');
      R(x, 12, -4, 11, 4, '#1e2a26');
      R(x, 12, -4, 11, 1, '#3a4a42');
      R(x, 22, -4, 2, 4, '#fbf6ea');
      P(x, 22, -2, '#e8805a');
      for (let i = 0; i < 9; i++) {
        // Scattered by fixed seeds, so the beans lie at the same places whenever the picture is
        // painted: columns -12 to 21, on the lowest three rows down to row 0.
        const at = -12 + Math.floor(34 * hash(3.3 * i));
        P(x, at, -Math.floor(3 * hash(1.9 * i)), i % 2 ? '#f0d89a' : '#d0a85a');
      }
    });
  },
};

/** Middle of each cluster from the crown's middle. */
const BLOSSOMS = [
  [-9, 3],
  [-4, -4],
  [3, -6],
  [8, -1],
  [2, 2],
  [-1, 6],
];

export const hanami: HolidaySet = {
  still(ctx, entry) {
    layStill(ctx, entry, 'hanami', [-20, -44, 50, 46], (x) => {
      x.translate(20, 44);
      R(x, 10, -25, 3, 26, '#6a4a3e');
      R(x, 10, -25, 1, 26, '#8a6658');
      line(x, 11, -20, 4, -28, '#6a4a3e');
      line(x, 12, -18, 18, -27, '#5a3e34');
      // Each cluster is three ellipses, smaller and lighter towards the top, so the order from
      // dark to light matters. Later clusters cover the edges of earlier ones.
      for (const [dx, dy] of BLOSSOMS) {
        ell(x, 11 + dx, -30 + dy, 6, 4, '#e88aa8');
        ell(x, 11 + dx, -31 + dy, 5, 3, '#f8b4c8');
        ell(x, 10 + dx, -32 + dy, 2, 1, '#ffe4ec');
      }
      for (let i = 0; i < 12; i++)
        P(x, 11 + Math.floor(26 * hash(4.1 * i) - 13), -30 + Math.floor(14 * hash(2.7 * i) - 7), '#fff4f8');
      R(x, -18, -2, 24, 3, '#3a6ab8');
      R(x, -18, -2, 24, 1, '#6a9ae0');
      R(x, -12, -7, 8, 5, '#221a22');
      R(x, -12, -7, 8, 1, '#d8342e');
      R(x, -12, -4, 8, 1, '#d8342e');
      P(x, -9, -6, '#e8c060');
      R(x, -2, -3, 7, 1, '#c8a468');
      // The three pieces cover the stick from column -2 to 3, and only its end at column 4 stays
      // in sight.
      for (const [at, colour] of [
        [-2, '#f0a0b4'],
        [0, '#fbf6ea'],
        [2, '#8ab868'],
      ] as const)
        R(x, at, -4, 2, 2, colour);
    });
  },
  moving(x, _entry, X, Y, t) {
    for (let i = 0; i < 7; i++) {
      // 11 * i modulo 38 spreads the petals over columns 0, 11, 22, 33, 6, 17 and 28. A swing of
      // four never carries one across the wrap at 38, so none leaps sideways.
      const at = X - 14 + Math.trunc((11 * i + 4 * Math.sin(t + i)) % 38);
      // A fall of 34 rows takes 1 / 0.12, or about 8.3 seconds, and then starts again at the top.
      // The offset 0.137 * i keeps the petals at different heights.
      P(x, at, Y - 34 + round(34 * frac(0.12 * t + 0.137 * i)), i % 2 ? '#f8b4c8' : '#ffdce8');
    }
  },
};

const STRIPS = ['#e8402a', '#f4d040', '#3a8ad8', '#5ab848', '#9a5ac8', '#f08a3a'];

export const tanabata: HolidaySet = {
  still(ctx, entry) {
    layStill(ctx, entry, 'tanabata', [-14, -46, 38, 48], (x) => {
      x.translate(14, 46);
      R(x, -5, -2, 10, 3, '#7a5638');
      R(x, -5, -2, 10, 1, '#a88050');
      R(x, 0, -42, 2, 41, '#6aa83e');
      R(x, 0, -42, 1, 41, '#9ad068');
      for (let r = -36; r < -3; r += 7) R(x, 0, r, 2, 1, '#3e7a2a');
      for (let i = 0; i < 5; i++) {
        const [way, y] = [i % 2 ? 1 : -1, -39 + 7 * i];
        // The stalk fills columns 0 and 1, so a twig begins at 2 on the right or at -1 on the
        // left.
        const from = way > 0 ? 2 : -1;
        // The twig climbs a row every two columns and levels off at its end: the rises are 0, 0,
        // 1, 1, 2, 2, 2, 2.
        for (let k = 0; k < 8; k++) P(x, from + way * k, y - (k >> 1) + (k > 5 ? 1 : 0), '#5a9434');
        for (const k of [3, 5, 7]) {
          // Three columns wide and pointing outwards; on the left the start moves two further out
          // because R paints to the right.
          R(x, from + way * k - (way > 0 ? 0 : 2), y - (k >> 1) - 1, 3, 1, '#8ac850');
          P(x, from + way * (k + 1), y - (k >> 1) + 1, '#6aa83e');
        }
      }
      P(x, 1, -43, '#8ac850');
      R(x, 2, -44, 2, 1, '#8ac850');
      sanbo(x, 15, 1);
      noodles(x, 15, -7, '#8ac8e0', '#5a9ab8', '#fbf6ea');
    });
  },
  moving(x, _entry, X, Y, t) {
    for (let i = 0; i < 9; i++) {
      const way = i % 2 ? 1 : -1;
      const at = X + 1 + way * (3 + 3 * (i % 3));
      const top = Y - 38 + ((5 * i) % 30);
      P(x, at, top - 1, '#f4f0e6');
      // Only the strip moves, by one column at most; the thread above it keeps its column.
      R(x, at + round(Math.sin(1.4 * t + 1.7 * i)), top, 2, 6, STRIPS[i % STRIPS.length]);
    }
  },
  light(_entry, X, Y, t) {
    for (let i = 0; i < 3; i++) {
      // Each light drifts right from X - 8 to X + 11 in 20 / 7, or about 2.9 seconds, and starts
      // over; 13 * i staggers the three.
      const at = X - 8 + Math.floor((7 * t + 13 * i) % 20);
      glowAt(at, Y - 46 - 2 * i, 3, '#c8ff6a', 0.6);
      // No context is passed to `light`, so the bright core goes straight to B, over its glow.
      P(B, at, Y - 46 - 2 * i, '#f4ffb0');
    }
  },
};
