// The small quiet things that show up at the edge of the eye, as rows of palette letters. All face right; where there are two frames, the
// second is a blink, a flick of the tail, a beat of the wings or a flicker.

/** Ink outlines and eyes keep their colour; all others are shaded by the kit. */
export const PAL: Readonly<Record<string, string | undefined>> = {
  k: '#1a1428',
  w: '#f6f2ea',
  g: '#8a8e96',
  G: '#5a5e68',
  r: '#c8343e',
  R: '#e8605a',
  o: '#e88a2c',
  O: '#b85a1e',
  y: '#f2c84a',
  Y: '#fff0a0',
  b: '#2e7ec8',
  B: '#7ac8f0',
  c: '#2a9a94',
  n: '#8a5a34',
  N: '#5e3c22',
  t: '#c89a64',
  T: '#ecd8ae',
  l: '#5aa844',
  L: '#2f6a34',
  p: '#f0a8bc',
  P: '#a04a8a',
  v: '#6a4aa8',
  s: '#cfdcea',
  e: '#34384a',
  m: '#9ab84a',
  u: '#8a7a4e',
};

/** These keep their palette colours: shading would spoil a pattern, a light or a flat sheet. */
export const FLAT: ReadonlySet<string> = new Set([
  'hotaru',
  'ramune',
  'seaglass',
  'kappa_print',
  'kitsunebi',
  'kippu',
  'ehagaki',
  'ittan',
  'tengu_hane',
  'akatombo',
  'asagimadara',
  'ageha',
  'temari',
  'fusen',
  'ov_leaf',
  'ov_towel',
  'ov_fish',
]);

type Rows = readonly string[];

const ITTAN: Rows = [
  '..www.........', //
  '.wwwwww..wwww.',
  'ww..swwwwwkwkw',
  '.......sww.www',
];

const BIRDS: Record<string, readonly Rows[]> = {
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
};

const BEASTS: Record<string, readonly Rows[]> = {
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
};

const BUGS: Record<string, readonly Rows[]> = {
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
};

const THINGS: Record<string, readonly Rows[]> = {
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
};

const TRACES: Record<string, readonly Rows[]> = {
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
};

/** What the animals with rigs of their own carry. */
const OVERLAYS: Record<string, readonly Rows[]> = {
  ov_leaf: [['.lL', 'lll']],
  ov_towel: [['wwww', 'wssw']],
  ov_fish: [['b.BB', '.bBk']],
};

export const SPR: Readonly<Record<string, readonly Rows[] | undefined>> = {
  ...BIRDS,
  ...BEASTS,
  ...BUGS,
  ...THINGS,
  ...TRACES,
  ...OVERLAYS,
};
