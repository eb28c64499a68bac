// The wild animals among the small quiet things: birds, beasts and insects. A second frame is a blink, a flick of the tail or a beat of the
// wings.
import { table } from '../../data/table';
import type { Rows } from './palette';

/**
 * Each id has one or two frames, and find.ts picks between 0 and 1, so a third would not be shown.
 * Frame 0 is the resting picture: a sitting find shows frame 1 for about 0.2 seconds at a time.
 * The key sekirei must stay, as find.ts draws it for an id without frames of its own. Heads seen
 * from the side point right, the way of a positive pose.dir. Whether a find flies off like a bird
 * depends on its category in the notes, not on this table.
 */
export const BIRDS = table<readonly Rows[]>()({
  kingfisher: [
    [
      '...bBb....', //
      '..bbbkokkk',
      '..bBbbww..',
      '.bBbbooo..',
      '.bBbooo...',
      'bbb.oo....',
      'b...r.r...',
    ],
  ],
  mejiro: [
    [
      '...mmm..', //
      '..mwkwG.',
      '.mmmwyy.',
      'mmlmmsy.',
      'mm.mss..',
      '...e.e..',
    ],
  ],
  sekirei: [
    [
      '......kkk..', //
      '.....kwkwk.',
      '....ggkkw..',
      '...egggww..',
      'kkkkewww...',
      '......k.k..',
    ],
    [
      '......kkk..', //
      '.....kwkwk.',
      'kk..ggkkw..',
      '.kkkgggww..',
      '....ewww...',
      '......k.k..',
    ],
  ],
  kiji: [
    [
      '..........vv...', //
      '.........vrkrT.',
      '.........vrrv..',
      '.......LLLvv...',
      '......gLlLLL...',
      '..tNtNgulLLL...',
      'tNtN..uuLLL....',
      '.......g..g....',
    ],
  ],
  tsubame: [
    [
      '....ee......', //
      '.....eee....',
      'ee....eeeb..',
      '..eeeeebeerk',
      'ee....wwww..',
      '....eee.....',
    ],
    [
      '............', //
      '....eeeee...',
      'ee....eeeb..',
      '..eeeeebeerk',
      'ee....wwww..',
      '............',
    ],
  ],
  uguisu: [
    [
      '...uuu.N', //
      'u..TTkN.',
      'uuuuuuRN',
      '.uuuuTT.',
      '..uuTT..',
      '...n.n..',
    ],
  ],
  fukurou: [
    [
      '.nnnnnn.', //
      'nTTnnTTn',
      'nTkTTkTn',
      'nTTyyTTn',
      'nnTTTTnn',
      'nTnTnTnn',
      'NnTnTnnN',
      '..y..y..',
    ],
    [
      '.nnnnnn.', //
      'nTTnnTTn',
      'nNNTTNNn',
      'nTTyyTTn',
      'nnTTTTnn',
      'nTnTnTnn',
      'NnTnTnnN',
      '..y..y..',
    ],
  ],
  yamagara: [
    [
      '...kkk..', //
      '..kkkkkG',
      '..TTTkk.',
      '.ggTkOO.',
      'gggOOOO.',
      'gg.e.e..',
    ],
  ],
  akagera: [
    [
      '.rkk..', //
      'rkwkGG',
      '..kww.',
      '.kkwT.',
      'kwkkT.',
      'kkwkT.',
      'kwkkr.',
      '.kk.r.',
      '.k....',
    ],
    [
      '..rkk.', //
      '.rkwkG',
      '..kww.',
      '.kkwT.',
      'kwkkT.',
      'kkwkT.',
      'kwkkr.',
      '.kk.r.',
      '.k....',
    ],
  ],
  hakucho: [
    [
      '...ww.........', //
      '...wwww.......',
      '..wwwwwww..ww.',
      'wwwwwwwwwwwwyk',
      '..kwwwwww.....',
      '..............',
    ],
    [
      '..............', //
      '..............',
      '..wwwwwww..ww.',
      'wwwwwwwwwwwwyk',
      '..kwwwwww.....',
      '....wwww......',
    ],
  ],
  umiu: [
    [
      '....ee...', //
      '...ekyyg.',
      '...ewy...',
      '...ee....',
      'e..eee..e',
      'eeeeeeeee',
      'eGeeeeeGe',
      'e..eee..e',
      '...k.k...',
    ],
  ],
});

/**
 * A find on the ground is placed by its last row, so the feet belong there and frames may differ
 * in height. The okojo has 6 rows, then 7: with its feet at row 20 the tops are 15 and 14, and it
 * rises without leaving the ground. Widths must agree, because the left edge is worked out from
 * half the width. The ids kamoshika and usagi are also named in find.ts, where they make these two
 * run away whatever their motion; renaming them here alone would break that.
 */
export const BEASTS = table<readonly Rows[]>()({
  okojo: [
    [
      '.......ww.', //
      '.......wkw',
      '......wwwk',
      'kkwwwwwww.',
      '..wwwwwww.',
      '..ww...ww.',
    ],
    [
      '....ww....', //
      '...wwww.w.',
      '..www.wwkw',
      '.www..wwwk',
      'kww....w..',
      'k.w....w..',
      '..s....s..',
    ],
  ],
  momonga: [
    [
      '.t...t.', //
      'ttttttt',
      'tkTTTkt',
      'TkTpTkT',
      '.TTTTT.',
      'ttTTTtt',
      'tt.T.tt',
    ],
    [
      '.t...t.', //
      'ttttttt',
      'ttTTTtt',
      'TkTpTkT',
      '.TTTTT.',
      'ttTTTtt',
      'tt.T.tt',
    ],
  ],
  usagi: [
    [
      '.....t.t.', //
      '.....t.t.',
      '.....tpt.',
      '.....tttt',
      '.ttt.tktt',
      'ttttttttp',
      'wtttttTT.',
      '.ttTt.tt.',
    ],
  ],
  risu: [
    [
      '.OO......', //
      'OoOO.O.O.',
      'OoOO.OOO.',
      'OoO.OOkOk',
      'OOO.OOOT.',
      '.OOOOTTN.',
      '..OOOTT..',
      '..OO.OO..',
    ],
  ],
  kamoshika: [
    [
      '........k.k..', //
      '........k.k..',
      '.......GGGGG.',
      '..GGGG..GkGGg',
      '.GGGGGGGGGGgk',
      'GGgGGGGGwww..',
      'GGGGGGGGwww..',
      'GGggggGGG....',
      '.N.N..N.N....',
      '.k.k..k.k....',
    ],
  ],
});

/**
 * Finds in the air are centred on their point, so blank rows and columns count: the second
 * akatombo frame keeps an empty top row and the first an empty last one, which holds the body on
 * row 2 while the wings beat. Folded butterflies keep the full 7 columns for the same reason, with
 * the body in column 3. The hotaru needs no second frame, as find.ts draws its light separately
 * when it glows. Its 3 × 2 pixels still get a tap box of 16 × 16, the least allowed.
 */
export const BUGS = table<readonly Rows[]>()({
  asagimadara: [
    [
      'kB...Bk', //
      'kBBkBBk',
      '.kBkBk.',
      '.nnknn.',
      '..n.n..',
    ],
    [
      '..k.k..', //
      '..BkB..',
      '..BkB..',
      '..nkn..',
      '...k...',
    ],
  ],
  ageha: [
    [
      'kY...Yk', //
      'kYYkYYk',
      '.kYkYk.',
      '.YbkbY.',
      '.k...k.',
    ],
    [
      '..k.k..', //
      '..YkY..',
      '..YkY..',
      '..bkb..',
      '..k.k..',
    ],
  ],
  hotaru: [
    [
      '.kr', //
      'YYk',
    ],
  ],
  kabuto: [
    [
      '.k.k.k...', //
      '.NnnNN..N',
      'NkkkkNNNN',
      '.NNNNN..N',
      '.k.k.k...',
    ],
  ],
  akatombo: [
    [
      '..ss..ss.', //
      '...ss.ss.',
      'rrrrrrRRk',
      '.........',
    ],
    [
      '.........', //
      '..sss.ss.',
      'rrrrrrRRk',
      '..sss.ss.',
    ],
  ],
  suzumushi: [
    [
      '..k.k...w', //
      '.sGGGekw.',
      'sssGGeek.',
      '.sGGGekw.',
      '..k.k...w',
    ],
  ],
});
