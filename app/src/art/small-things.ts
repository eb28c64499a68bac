// The sleeping station cat, what lies about to be picked up, and the icon of the garden's raked sand.
import { get } from './kit';
import { line, map, P, R } from './pixels';
import type { Ctx } from './surface';

const CAT = [
  '..............',
  '.......o.....w',
  '...ooo.oo...ww',
  '..oookkooowwww',
  '.woookkowwwwww',
  '.wwwwwsweewee',
  '.wwwwwswwwpwww',
  '.wwwwwwswwwwws',
  '..ssssssssssss',
];
const FUR = { w: '#f6f0e6', s: '#d8cdbd', o: '#e88a3a', k: '#2a2230', p: '#f09aa0', e: '#8a7468' };

/** The cat asleep, 14 × 9. Bit 0 of the frame is its breath, bit 1 its tail. */
export const cat = (f: number) =>
  get(`cat|${f}`, 14, 9, (ctx) => {
    map(ctx, CAT, FUR);
    // The breath adds a row to the back: columns 3 to 5 of row 1 are empty in CAT and lie right
    // above the fur of row 2, which the two pixels widen to columns 2 and 6.
    if (f & 1) {
      R(ctx, 3, 1, 3, 1, FUR.o);
      P(ctx, 2, 2, FUR.w);
      P(ctx, 6, 2, FUR.k);
    }
    // The tail lies on row 6 with its tip up on row 5, or on row 7 with its tip down on row 8.
    // Frame 3 combines the breath with the raised tail; frame 4 would look like frame 0, since
    // only two bits are read.
    if (f & 2) {
      R(ctx, 0, 6, 3, 1, FUR.o);
      P(ctx, 0, 5, FUR.k);
    } else {
      R(ctx, 0, 7, 3, 1, FUR.o);
      P(ctx, 0, 8, FUR.k);
    }
  });

const PICKUPS: ReadonlyMap<string, readonly [readonly string[], Record<string, string>]> = new Map([
  [
    'herb',
    [
      [
        '...aa....',
        '..aaag...',
        '...ag.bb.',
        '.bb.gbbg.',
        '.gbbgbg..',
        '..ggdg...',
        '....d....',
        '....d....',
        '...ddd...',
      ],
      { a: '#a8e070', b: '#6ac04a', g: '#3e9034', d: '#2c6a2a' },
    ],
  ],
  [
    'part',
    [
      [
        '.........',
        '..l.ll...',
        '.llmmml..',
        '.lmmmmmd.',
        'lmmkkkmd.',
        '.mmkkkmd.',
        '.lmkkkmd.',
        '.mmmmmdd.',
        '..d.dd...',
      ],
      { l: '#d8dce4', m: '#9aa0ac', d: '#5e626e', k: '#2a2c36' },
    ],
  ],
  [
    'stone',
    [
      [
        '.........',
        '.........',
        '..lll....',
        '.lwwmmm..',
        '.lwmmmmd.',
        'lmmmmmmd.',
        'mmmmmmddd',
        'mmmmddddd',
        '.kkkkkkk.',
      ],
      { l: '#b8c4d4', w: '#e4ecf6', m: '#8494a8', d: '#62708a', k: '#3a4256' },
    ],
  ],
  [
    'wood',
    [
      [
        '.....gG..',
        '....gg...',
        '.....g...',
        '.lllllee.',
        'lbbbbeEEe',
        'bbdbbeErE',
        'bbbbbeEEe',
        'dddddbee.',
        '.kkkkkk..',
      ],
      {
        l: '#b8844e',
        b: '#8a5a34',
        d: '#6a4228',
        k: '#4a2e1c',
        e: '#d8b078',
        E: '#f2dcae',
        r: '#b8844e',
        g: '#5aae44',
        G: '#a8e070',
      },
    ],
  ],
]);

/** A find, 9 × 9, its middle on column 4 and its base on row 8. Anything unknown is a firefly. */
export const pickup = (kind: string) =>
  get(`pk|${kind}`, 9, 9, (ctx) => {
    // A Map has no inherited names, so 'constructor' finds nothing here and becomes a firefly.
    const known = PICKUPS.get(kind);
    if (known) return map(ctx, ...known);
    // Covers columns 3 to 5 and rows 5 to 7, so the firefly hovers a row above the base of the
    // other finds.
    map(ctx, ['.y.', 'ywy', '.y.'], { y: '#f8ff9a', w: '#ffffff' }, 3, 5);
  });

function groove(ctx: Ctx, x: number, y: number): void {
  P(ctx, x, y - 1, '#f6eedc');
  P(ctx, x, y, '#b4a47e');
}

function rake(ctx: Ctx, pattern: string): void {
  if (pattern === 'waves') {
    // A groove takes rows y - 1 and y, and the shift of 0 or 1 changes every two columns: x = 2
    // and 3 give 1, 4 and 5 give 0. A wave therefore needs three rows, and starting at 2, 5 and 8
    // the waves fill rows 1 to 9 without overlapping.
    for (const y of [2, 5, 8]) for (let x = 1; x < 14; x++) groove(ctx, x, y + ((x >> 1) % 2));
  } else if (pattern === 'circles') {
    for (let k = 0; k < 24; k++) {
      // 24 steps of 15 degrees. The ring reaches from column 2 to 12 and from row 2 to 8, so its
      // middle is column 7, row 5, which is also the middle of the stone painted next.
      const a = (6.283 * k) / 24;
      P(ctx, Math.floor(7.5 + 5 * Math.cos(a)), Math.floor(5.5 + 3.4 * Math.sin(a)), '#b4a47e');
    }
    R(ctx, 6, 4, 3, 3, '#7e8a96');
    P(ctx, 6, 4, '#b8c4d0');
  } else if (pattern === 'lines') {
    for (const y of [2, 4, 6, 8]) for (let x = 2; x < 13; x++) groove(ctx, x, y);
  } else {
    const bends = [
      [2, 8],
      [6, 2],
      [9, 8],
      [12, 3],
    ];
    // Starts at 1 because each stroke joins a bend to the one before it: four bends, three
    // strokes. A pattern that no branch above names ends up here too.
    for (let i = 1; i < 4; i++) line(ctx, bends[i - 1][0], bends[i - 1][1], bends[i][0], bends[i][1], '#b4a47e');
    P(ctx, 6, 1, '#f6eedc');
    P(ctx, 9, 7, '#f6eedc');
  }
}

/** How the garden's sand is raked, 15 × 11. */
export const patternIcon = (pattern: string) =>
  get(`pic|${pattern}`, 15, 11, (ctx) => {
    R(ctx, 0, 0, 15, 11, '#6e6a62');
    R(ctx, 1, 1, 13, 9, '#e6dcc4');
    rake(ctx, pattern);
  });
