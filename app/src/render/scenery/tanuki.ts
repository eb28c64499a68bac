// The ceramic tanuki in a wandering monk's dress that stands outside shops and stations.
import { get } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';

const BEADS = ['#a8642a', '#8a4e22', '#6a3a1e'];

/** 17 × 27, on its sawn stump. */
export const p20Tanuki = () =>
  get('tanuki-statue', 17, 27, (x) => {
    ell(x, 8, 5, 7, 4, '#8a5a30');
    ell(x, 8, 5, 5, 3, '#a8743e');
    R(x, 2, 4, 13, 1, '#6a4424');
    P(x, 4, 5, '#1e1a1c');
    P(x, 12, 5, '#1e1a1c');
    ell(x, 8, 8, 4, 3, '#2a2226');
    R(x, 5, 6, 7, 1, '#e8e0cc');
    R(x, 5, 7, 2, 2, '#f4f0e6');
    R(x, 10, 7, 2, 2, '#f4f0e6');
    P(x, 6, 8, '#1e1a1c');
    P(x, 10, 8, '#1e1a1c');
    R(x, 7, 9, 3, 2, '#e0d4bc');
    P(x, 8, 9, '#1e1a1c');
    ell(x, 8, 15, 5, 5, '#e8a820');
    R(x, 4, 16, 9, 3, '#e8a820');
    R(x, 11, 13, 1, 6, '#c0861a');
    R(x, 3, 12, 3, 6, '#1e1a1c');
    R(x, 11, 12, 3, 4, '#1e1a1c');
    P(x, 7, 11, '#f4f0e6');
    P(x, 9, 11, '#f4f0e6');
    P(x, 8, 12, '#f4f0e6');
    R(x, 6, 13, 5, 2, '#5a3e2a');
    R(x, 6, 13, 5, 1, '#8a6444');
    P(x, 5, 14, '#1e1a1c');
    P(x, 11, 14, '#1e1a1c');
    R(x, 4, 19, 9, 1, '#f4f0e6');
    R(x, 5, 20, 3, 1, '#1e1a1c');
    R(x, 9, 20, 3, 1, '#1e1a1c');
    R(x, 2, 21, 13, 5, '#7e7468');
    ell(x, 8, 21, 6, 1, '#a89e90');
    R(x, 2, 22, 1, 4, '#a09688');
    R(x, 14, 22, 1, 4, '#5e564c');
    for (const bark of [4, 7, 10, 13]) R(x, bark, 23, 1, 3, '#62594e');
    for (let y = 16; y <= 23; y++) P(x, 10 + (y > 19 ? 1 : 0), y, BEADS[y % 3]);
    P(x, 10, 23, BEADS[0]);
    R(x, 1, 26, 15, 1, '#5e564c');
  });
