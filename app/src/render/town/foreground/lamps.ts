// Street lamps, by the place's style: lily-of-the-valley globes, paper lanterns, plain poles and iron posts.
import { line, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import type { StreetThing } from './things';

const suzuran: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 46, 2, 46, '#3a3e46');
  line(x, X + 1, by - 46, X - 5, by - 40, '#3a3e46');
  line(x, X + 1, by - 46, X + 7, by - 40, '#3a3e46');
  // The globes hang six columns to either side of X + 1, where both arms begin, and each has a
  // light of its own.
  for (const globe of [X - 5, X + 7]) {
    oval(x, globe, by - 38, 2, 2, '#f4f0e6');
    R(gem, globe - 2, by - 40, 5, 4, '#fff4d0');
    flights.push([globe, by - 38, 9]);
  }
};

const lantern: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 30, 2, 30, '#4a3a2e');
  R(x, X - 3, by - 38, 8, 8, '#f4ecd8');
  R(x, X - 3, by - 38, 8, 1, '#2a2226');
  R(x, X - 3, by - 31, 8, 1, '#2a2226');
  R(x, X - 4, by - 39, 10, 1, '#2a2226');
  // One pixel smaller all round than the paper box, so the dark rims at its top and bottom don't
  // glow.
  R(gem, X - 2, by - 37, 6, 6, '#fff0c0');
  flights.push([X + 1, by - 34, 10]);
};

const pole: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 40, 2, 40, '#6a6e76');
  line(x, X + 1, by - 40, X + 7, by - 42, '#6a6e76');
  R(x, X + 5, by - 42, 5, 2, '#d8dce0');
  // Only the lower of the head's two rows shines, as the light falls downwards.
  R(gem, X + 5, by - 41, 5, 1, '#fff8e0');
  flights.push([X + 7, by - 40, 10]);
};

const post: StreetThing = ({ gem, flights }, x, X, by) => {
  R(x, X, by - 36, 2, 36, '#2a2e36');
  R(x, X - 2, by - 41, 6, 5, '#2a2e36');
  R(x, X - 1, by - 40, 4, 3, '#f4ecd0');
  R(x, X - 3, by - 42, 8, 1, '#2a2e36');
  // The same pixels as the pane; the dark frame around it stays unlit.
  R(gem, X - 1, by - 40, 4, 3, '#fff4d0');
  flights.push([X + 1, by - 38, 9]);
};

const LAMPS: Readonly<Record<string, StreetThing | undefined>> = { suzuran, lantern, pole };

/**
 * A style whose lamp isn't in `LAMPS` gets the iron post, so a new name there needs an entry above
 * to look different.
 */
export const lamp: StreetThing = (kit, x, X, by, style, rows) =>
  (LAMPS[style.lamp] ?? post)(kit, x, X, by, style, rows);
