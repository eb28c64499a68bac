// What only one city has along its streets: Tokyo's road signs, Osaka's neon and puffer fish, Hiroshima's tram poles, Hakone's vents,
// Kanazawa's gold leaf.
import { line, P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { pick } from '../street/rows';
import type { StreetThing } from './things';

/** A no-entry sign over a pedestrian signal. */
const tsign: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 36, 1, 36, '#8a8e96');
  oval(x, X, by - 36, 4, 4, '#c8343e');
  oval(x, X, by - 36, 3, 3, '#f4f0e6');
  R(x, X - 2, by - 36, 5, 1, '#c8343e');
  R(x, X + 1, by - 26, 5, 8, '#2a2e36');
  R(x, X + 2, by - 25, 3, 2, '#3a1a1a');
  R(x, X + 2, by - 22, 3, 2, '#4eb87a');
  // Only the green light goes into gem, brighter and over the very same 3 by 2 pixels, so the two
  // must be moved together.
  R(gem, X + 2, by - 22, 3, 2, '#8affb8');
  flights.push([X + 3, by - 21, 4]);
};

/**
 * A rail that runs 26 columns to the right from X, not about it; the last leg, two wide at 24,
 * ends flush with it.
 */
const guard: StreetThing = (_kit, x, X, by) => {
  R(x, X, by - 7, 26, 2, '#e8ecf0');
  R(x, X, by - 5, 26, 1, '#a8acb4');
  for (const dx of [0, 12, 24]) R(x, X + dx, by - 7, 2, 7, '#c8ccd4');
};

/** Yellow rocks around a hole that steams. */
const vent: StreetThing = ({ steam }, x, X, by, _style, rows) => {
  oval(x, X, by - 3, 7, 3, '#c8b860');
  oval(x, X - 4, by - 4, 3, 2, '#a89a50');
  oval(x, X + 5, by - 3, 3, 2, '#d8cc80');
  R(x, X - 1, by - 5, 3, 2, '#5a5040');
  // The row comes from D, not from `by`: with D at 72 it is 264, whatever foot the rocks are
  // given.
  steam.push([X, 200 + rows.D - 8]);
};

const neonpole: StreetThing = ({ r, gem, flights }, x, X, by) => {
  R(x, X, by - 44, 2, 44, '#3a3e46');
  // The colour takes from the street's seeded draws, even for a pole that finds no place, since
  // `unseen` keeps `r`. Without it every later draw would shift.
  const colour = pick(r, ['#ff4a8a', '#4ae0ff', '#ffd23f', '#7aff6a']);
  for (let j = 0; j < 4; j++) {
    R(x, X + 2, by - 42 + 8 * j, 6, 6, '#1a1622');
    R(x, X + 3, by - 41 + 8 * j, 4, 4, colour);
    R(gem, X + 3, by - 41 + 8 * j, 4, 4, colour);
  }
  flights.push([X + 5, by - 28, 10]);
};

/** A puffer-fish lantern. */
const fugu: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 30, 1, 30, '#5a5e66');
  oval(x, X + 6, by - 30, 6, 5, '#f0d8a0');
  for (let j = 0; j < 6; j++) P(x, X + 1 + 2 * j, by - 35 + (j % 2), '#c8a050');
  P(x, X + 9, by - 31, '#1a1a22');
  R(x, X + 11, by - 31, 2, 2, '#e8604a');
  // The glow is a rectangle small enough to lie within the round body, so its corners don't shine
  // beside it.
  R(gem, X + 2, by - 33, 8, 5, '#fff0b0');
  flights.push([X + 6, by - 30, 8]);
};

const trampole: StreetThing = (_kit, x, X, by) => {
  R(x, X, by - 70, 2, 70, '#6a6e76');
  R(x, X - 26, by - 66, 28, 1, '#5a5e66');
  line(x, X, by - 60, X - 14, by - 66, '#5a5e66');
  R(x, X - 26, by - 66, 1, 3, '#3a3a42');
};

/** A banner of gold leaf. */
const goldban: StreetThing = ({ gem }, x, X, by) => {
  R(x, X, by - 34, 1, 34, '#5a3a22');
  R(x, X + 1, by - 33, 6, 22, '#2a1e1a');
  R(x, X + 2, by - 31, 4, 18, '#d4af37');
  for (let j = 0; j < 3; j++) P(x, X + 3 + (j % 2), by - 28 + 5 * j, '#fff2b0');
  R(gem, X + 2, by - 31, 4, 18, '#ffe27a');
};

/**
 * `TALL` in row.ts names four of these keys as plain strings; one renamed here alone would no
 * longer step aside for the notice board.
 */
export const cityThings = { tsign, guard, vent, neonpole, fugu, trampole, goldban };
