// What lies about, what the spirits leave behind, and what animals carry. A second frame is a flicker.
import { table } from '../../data/table';
import type { Rows } from './palette';

/**
 * Kept apart because both frames of `ittan` are made from it. Turning the order of the rows upside
 * down moves the waves of the cloth but leaves it facing right, with the eyes one row higher.
 */
const ITTAN: Rows = [
  '..www.........', //
  '.wwwwww..wwww.',
  'ww..swwwwwkwkw',
  '.......sww.www',
];

/**
 * Each of these has a single frame, so asking for a second one gives the first. Letters have to
 * exist in PAL, or the pixel turns magenta. Pictures of four rows or more are shaded by their
 * outline unless FLAT names them: in `goen` the middle of the top row is lightened and the middle
 * of the bottom row darkened, though the letters give plain colours. A changed edge therefore
 * changes the shading as well.
 */
export const THINGS = table<readonly Rows[]>()({
  goen: [
    [
      '.yyy.', //
      'yYyyo',
      'yy.yo',
      'yyyoo',
      '.ooo.',
    ],
  ],
  ramune: [
    [
      '.BB.', //
      'BwBb',
      'BBcb',
      '.bb.',
    ],
  ],
  orizuru: [
    [
      '..RR.....', //
      '..RpR..RR',
      'r..RppRR.',
      'rr.rRppr.',
      '.rrrrRr..',
      '...rrr...',
      '....r....',
    ],
  ],
  matsukasa: [
    [
      '..N..', //
      '.nNn.',
      'nNnNn',
      'NnNnN',
      'nNnNn',
      '.NnN.',
    ],
  ],
  kuri: [
    [
      'm.m.m.m', //
      '.mmmmm.',
      'mmNnNmm',
      '.mNNNm.',
      'mmTTTmm',
      '.m.m.m.',
    ],
  ],
  kippu: [
    [
      'TTTTTTT', //
      'TkkkkTT',
      'TTrrrrT',
      'TTT.TTT',
    ],
  ],
  omamori: [
    [
      'ww.ww', //
      '.www.',
      '..w..',
      '.rrr.',
      'rrYrr',
      'rrYrr',
      'rrYrr',
      'rrrrr',
    ],
  ],
  seaglass: [
    [
      '.BBc.', //
      'Bwccc',
      '.ccc.',
    ],
  ],
  ehagaki: [
    [
      'wwwwwww', //
      'wBBwBBw',
      'wBbbbBw',
      'wlllllw',
      'wwwwwww',
    ],
  ],
  icho: [
    [
      'yy..yy', //
      'yYyyYy',
      'yyyyyy',
      '.yyyy.',
      '..yu..',
      '...u..',
    ],
  ],
  tsubaki: [
    [
      '.rrrr.', //
      'rrRrrr',
      'rryyrr',
      'rryyrL',
      '.rrrLL',
    ],
  ],
  yukiusagi: [
    [
      '.Ll.Ll..', //
      '.wLwwLw.',
      'wwwwwrww',
      'wwwwwwww',
      '.ssssss.',
    ],
  ],
  teruteru: [
    [
      '.wwww.', //
      'wkwwkw',
      '.wwww.',
      '..rr..',
      '.wwww.',
      'wwwwww',
      'wwwwww',
    ],
  ],
  kujiragumo: [
    [
      'ww.ww..........', //
      '.www...wwwwww..',
      '..www.wwwwwwww.',
      '..wwwwwwwwwGwww',
      '...wwwwwwwwwwww',
      '....wwwwwssssw.',
      '......sssss....',
    ],
  ],
  fusen: [
    [
      '.rwb.', //
      'rywlb',
      'rywlb',
      'rywlb',
      '.ywl.',
      '..s..',
    ],
  ],
});

/**
 * Where there are two frames, both have the same size, so the picture doesn't jump when they
 * alternate. In `kitsunebi` the upper three rows are mirrored and the lower three stay. In
 * `kodama_peek` the head moves one column to the right above a still body, and its last column is
 * cut off to keep the width of 5. The ids must differ from those in the other tables, since all
 * are spread into one object, where a later entry would replace an earlier one.
 */
export const TRACES = table<readonly Rows[]>()({
  kappa_print: [
    [
      'c.c.c....', //
      '.cccL.L.L',
      '..c..LLL.',
      '......L..',
    ],
  ],
  kitsunebi: [
    [
      '..B.', //
      '.BB.',
      '.BwB',
      'BwwB',
      'bwwb',
      '.bb.',
    ],
    [
      '.B..', //
      '.BB.',
      'BwB.',
      'BwwB',
      'bwwb',
      '.bb.',
    ],
  ],
  tengu_hane: [
    [
      '.....NNNN', //
      '...NNNTwN',
      '..NNwwwN.',
      'wwwwNN...',
    ],
  ],
  kodama_peek: [
    [
      '.www.', //
      'wwwww',
      'wkwkw',
      'wwkww',
      '.www.',
      '.wsw.',
      '.w.w.',
    ],
    [
      '..www', //
      '.wwww',
      '.wkwk',
      '.wwkw',
      '.www.',
      '.wsw.',
      '.w.w.',
    ],
  ],
  temari: [
    [
      '.rwr.', //
      'rylyr',
      'wlylw',
      'rylyr',
      '.rwr.',
    ],
  ],
  ittan: [ITTAN, ITTAN.toReversed()],
});

/** What the animals with rigs of their own carry. */
export const OVERLAYS = table<readonly Rows[]>()({
  ov_leaf: [['.lL', 'lll']],
  ov_towel: [['wwww', 'wssw']],
  ov_fish: [['b.BB', '.bBk']],
});
