// The ceramic tanuki that stands outside shops and stations: round ears, a mask around the eyes and a big pale belly, his straw hat on his
// back, a flask and an account book in his paws.
import { get } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';

const FUR = '#a06c40';
const SHADE = '#74492a';
const MASK = '#3c2a24';
const PALE = '#fbf2dc';

function head(x: Parameters<typeof P>[0]): void {
  ell(x, 8, 7, 7, 3, '#c89a50');
  ell(x, 8, 7, 6, 2, '#a87a38');
  for (const ear of [3, 11]) {
    R(x, ear, 1, 3, 3, SHADE);
    P(x, ear + 1, 2, '#e0b088');
  }
  ell(x, 8, 6, 5, 4, FUR);
  R(x, 6, 3, 4, 1, '#c89468');
  ell(x, 8, 9, 3, 1, PALE);
  for (const eye of [4, 10]) {
    R(x, eye, 6, 3, 2, MASK);
    P(x, eye + 1, 6, '#ffffff');
  }
  P(x, 8, 8, '#1e1a1c');
}

function body(x: Parameters<typeof P>[0]): void {
  ell(x, 8, 15, 6, 5, FUR);
  R(x, 13, 13, 1, 5, SHADE);
  ell(x, 8, 16, 4, 4, PALE);
  R(x, 11, 14, 1, 5, '#dcc8a4');
  P(x, 8, 17, '#b89070');
  // The flask for his rice wine, and the book in which it is written up.
  R(x, 14, 12, 1, 2, PALE);
  R(x, 13, 14, 3, 4, PALE);
  P(x, 14, 15, '#c8343e');
  R(x, 0, 13, 4, 5, '#3a6290');
  R(x, 1, 14, 2, 2, PALE);
  for (const foot of [4, 10]) R(x, foot, 20, 3, 1, SHADE);
}

/** 17 × 27, on its sawn stump. */
export const p20Tanuki = () =>
  get('tanuki-statue', 17, 27, (x) => {
    R(x, 2, 21, 13, 5, '#7e7468');
    ell(x, 8, 21, 6, 1, '#a89e90');
    R(x, 2, 22, 1, 4, '#a09688');
    R(x, 14, 22, 1, 4, '#5e564c');
    for (const bark of [4, 7, 10, 13]) R(x, bark, 23, 1, 3, '#62594e');
    R(x, 1, 26, 15, 1, '#5e564c');
    body(x);
    head(x);
  });
