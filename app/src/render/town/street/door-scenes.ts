// Who is at home behind the light house fronts: by day one sees them in the open door, by night their shadow falls on the paper. One drawing
// serves for both, so that at dusk the one turns into the other.
import { map, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

/** 16 columns wide, its last row on the floor. `~` throws no shadow. */
export interface DoorScene {
  rows: readonly string[];
  colours: Readonly<Record<string, string>>;
}

const SKIN = { F: '#f2cba4', E: '#2a1e22' };
const TABLE = { T: '#8a5430' };

/** Pours tea from high up. */
const tea: DoorScene = {
  rows: [
    '...HHH..........',
    '..HHHHHO........',
    '.HHHHHHH........',
    '.HHHFFFF........',
    '.HHFFEFF........',
    '.HHFFFFF........',
    '..HFFFF.........',
    '..KKWK....P.....',
    '.KKKKKK..PPPP...',
    '.KKKKKKKFPPPPP..',
    'KKKKKKKKFPPP.~..',
    'KKKOOK.......~..',
    'KKKOOKK......~..',
    'KKKKKKKK....CCC.',
    'KKKKKKKKK.TTTTTT',
    'KKKKKKKKK.T....T',
  ],
  colours: {
    ...SKIN,
    ...TABLE,
    H: '#2a2230',
    O: '#f0c040',
    K: '#3e8a5a',
    W: '#f8f4e8',
    P: '#2e3440',
    C: '#f8f4ec',
    '~': '#c8e088',
  },
};

/** Plays the shamisen. */
const shamisen: DoorScene = {
  rows: [
    '...HHHH.......NN',
    '..HHHHHH.....NNN',
    '.OHHHHHHO...NN..',
    '..HFFFFH...NN...',
    '..HFEFEF..NN....',
    '..HFFFFF.NNFF...',
    '...FFFF.NNFFK...',
    '...KWWKNNKKKK...',
    '..KKKKNNKKKKK...',
    '.KKKKNNNKKKK....',
    '.KKSSSSSKKK.....',
    '.FFSSSSSKK......',
    '.FFSSSSSKKK.....',
    '.KKSSSSSKKKK....',
    'KKKKKKKKKKKKKK..',
    'KKKKKKKKKKKKKKK.',
  ],
  colours: { ...SKIN, H: '#241c2a', O: '#e8443a', K: '#7a4aa8', W: '#f8f4e8', N: '#4a2a1c', S: '#f6ecd6' },
};

/** The cat on the sill beside a branch in a vase. */
const cat: DoorScene = {
  rows: [
    '..........B..B..',
    '..C...C..BBB.BB.',
    '..CC.CC...B.BBB.',
    '..CCCCC..BBN.B..',
    '..CECEC...BN.N..',
    '..CCPCC....NN...',
    '...CCC......N...',
    '..CCCCC.....N...',
    '..CWWCCC...VVV..',
    '..CWWCCCC.VVVVV.',
    '..CWWCCCC.VVVVV.',
    '..CCCCCCC.VVVVV.',
    'CC.CCCCCC..VVV..',
    '.CCCCCCCC..VVV..',
    'TTTTTTTTTTTTTTTT',
    '.TT..........TT.',
  ],
  colours: {
    ...TABLE,
    C: '#f0963a',
    W: '#fff6e8',
    E: '#2a1e22',
    P: '#e87a8a',
    B: '#e8486a',
    N: '#5a3a2a',
    V: '#3a6ab0',
  },
};

/** Cools down after the bath. */
const bather: DoorScene = {
  rows: [
    '...HHHH.....UUU.',
    '..HHHHHH...UUUUU',
    '..HHFFFF...URRUU',
    '..HFFEFF...URRUU',
    '..HFFFFF...UUUUU',
    '...FFFF.....UUU.',
    '...KWK.......N..',
    '..KKKKKK.....N..',
    '.KKKKKKKKKKKFF..',
    '.KKKKKKKKKKKFF..',
    '.KKOOOKK........',
    '.KKOOOKK....B...',
    '.KKKKKKK....B...',
    'KKKKKKKKK..BBB.C',
    'KKKKKKKKK.TTTTTT',
    'KKKKKKKKK.T....T',
  ],
  colours: {
    ...SKIN,
    ...TABLE,
    H: '#2a2230',
    U: '#f8f0dc',
    R: '#e0402e',
    N: '#8a6a48',
    K: '#3a62a8',
    W: '#f8f4e8',
    O: '#e8b040',
    B: '#f0ece0',
    C: '#f0ece0',
  },
};

/** Stirs the pot over the fire in the floor. */
const hearth: DoorScene = {
  rows: [
    '...........N....',
    '..HH.......N....',
    '..HHHH.....N....',
    '.HHHHHH....N....',
    '.HHHFFF....N....',
    '.HHFFEF...NNN...',
    '.HHFFFF..N...N..',
    '..HFFF..PPPPPPP.',
    '..KKKKK.PPPPPPP.',
    '.KKKKKKFFPPPPPP.',
    '.KKKKKKKFPPPPP..',
    'KKKKKKK...PPP...',
    'KKWWKKK....~....',
    'KKWWKKKK..~R~...',
    'KKKKKKKK.~RYR~..',
    'KKKKKKKKTTTTTTTT',
  ],
  colours: {
    ...SKIN,
    ...TABLE,
    H: '#d8d4d0',
    N: '#2a2226',
    P: '#3a3438',
    K: '#a8503a',
    W: '#f0e6cc',
    '~': '#f0702a',
    R: '#f8a030',
    Y: '#ffe070',
  },
};

/** Shows the catch of the day. */
const fishmonger: DoorScene = {
  rows: [
    '...WWWW.........',
    '..WWRRWWW.......',
    '..HHFFFF........',
    '..HFFEFF........',
    '..HFFFFF........',
    '...FFFF.....SS..',
    '..KKKKK..SSSSS.S',
    '.KKKKKKFSESSSSSS',
    '.KKKKKFFSSSSSSS.',
    '.KKKKKKFSSSSSSSS',
    '.KAAAAK..SSSS..S',
    '.KAAAAK.........',
    '.KAAAA.GGGGGGGGG',
    '.KAAAA.GIIBIIBIG',
    '.KAAAA.GGGGGGGGG',
    '.KKKKK.GGGGGGGGG',
  ],
  colours: {
    ...SKIN,
    W: '#f8f4ec',
    R: '#d8342a',
    H: '#2a2230',
    K: '#2f5a8a',
    A: '#f0ece0',
    S: '#e8584a',
    G: '#8ab0c0',
    I: '#e8f6ff',
    B: '#6a8aa8',
  },
};

/** Paints a sign on a lantern as big as himself. */
const lanternMaker: DoorScene = {
  rows: [
    '...HHHH....DDD..',
    '..HHHHHH..LLLLL.',
    '..HHFFFF.LLLLLLL',
    '..HFFEFF.LLRRRLL',
    '..HFFFFF.LLLRLLL',
    '...FFFF..LLRRRLL',
    '...KWK...LLLRLLL',
    '..KKKKKKFNLRRRLL',
    '.KKKKKKKF.LLLLL.',
    '.KKKKKK...LLLLL.',
    '.KKOOKK....DDD..',
    '.KKOOKK.........',
    'KKKKKKKK........',
    'KKKKKKKKK..PPP..',
    'KKKKKKKKK.TTTTTT',
    'KKKKKKKKK.T....T',
  ],
  colours: {
    ...SKIN,
    ...TABLE,
    H: '#2a2230',
    D: '#2a2226',
    L: '#fff2d0',
    R: '#d8342a',
    N: '#5a3a2a',
    K: '#3a4a7a',
    W: '#f8f4e8',
    O: '#d8a040',
    P: '#c8342a',
  },
};

/** A florist among her buckets. */
const florist: DoorScene = {
  rows: [
    '......HHHH......',
    '.....HHHHHH.....',
    '.....HFFFFH.....',
    '.....HFEFEF..Y..',
    '.R...HFFFFF.YYY.',
    'RRR...FFFF..YOYY',
    'RWRR.KKKKKK..YYY',
    '.RRWKKKKKKKKGYG.',
    '..GRRKAAAAKKYGYY',
    'RRGGKKAAAAKPPGYO',
    'RWRGPPAAAAPPPPYY',
    '.GGPWPPAAPPWPPG.',
    '..GGPPPGGGPPPGG.',
    'BBBBB.GGG.VVVVVV',
    'BBBBBMMMMMVVVVVV',
    '.BBB.MMMMM.VVVV.',
  ],
  colours: {
    ...SKIN,
    H: '#5a3424',
    K: '#f4f0e6',
    A: '#3e8a5a',
    R: '#e83a4a',
    W: '#ffd0d8',
    Y: '#f8d040',
    O: '#f09030',
    P: '#e87ac0',
    G: '#3e8a3e',
    B: '#8ab0c8',
    M: '#c8d0d8',
    V: '#6a8ab0',
  },
};

/** The lucky cat, as big as a child. */
const luckyCat: DoorScene = {
  rows: [
    '...........WW...',
    '..W....W..WWWW..',
    '..RW..WR..WPPW..',
    '.WWWWWWWW.WWWW..',
    '.WWWWWWWW.WWWW..',
    '.WEEWWEEW.WWW...',
    '.WWWPPWWWWWWW...',
    '.WWWEEWWWWWW....',
    '..WWWWWWWWW.....',
    '..RRRYYRRRW.....',
    '.WWWWYYWWWWW....',
    '.WWGGGGGGWWW....',
    '.WWGGNNGGWWW....',
    '.WWGGNNGGWWW....',
    '.WWGGGGGGWWW....',
    'TTTTTTTTTTTTTTT.',
  ],
  colours: {
    W: '#fffaf0',
    R: '#e0342a',
    E: '#2a1e22',
    P: '#f08a8a',
    Y: '#f8d040',
    G: '#f0b830',
    N: '#8a5a1a',
    T: '#b8302a',
  },
};

/** Turns the pancakes on the iron plate. */
const cook: DoorScene = {
  rows: [
    '....WWWWW.......',
    '...WWWWWWW......',
    '...HFFFFFH......',
    '...HFEFEFH......',
    '...HFFFFFH......',
    '....FFFFF.......',
    '...KKKKKKK......',
    '..KKKKKKKKK.....',
    '.KKKAAAAAKKK....',
    '.KK.AAAAA.KK....',
    '.FF.AAAAA.FF....',
    'NNN.AAAAA.NNN...',
    '..OOOO..OOOO.OO.',
    '.OYROYO.OYROYOOY',
    'SSSSSSSSSSSSSSSS',
    'RRRRRRRRRRRRRRRR',
  ],
  colours: {
    ...SKIN,
    W: '#f8f4ec',
    H: '#2a2230',
    K: '#d8402a',
    A: '#f8f4ec',
    N: '#a8b0b8',
    O: '#d8903a',
    Y: '#5a9a3a',
    R: '#a8302a',
    S: '#4a5058',
  },
};

export const doorScenes = { tea, shamisen, cat, bather, hearth, fishmonger, lanternMaker, florist, luckyCat, cook };
export type SceneId = keyof typeof doorScenes;

export const SCENE = { w: 16, h: 16 };

/** In full colour; its last row is `foot` − 1. */
export const paintScene = (ctx: Ctx, { rows, colours }: DoorScene, x: number, foot: number): void =>
  map(ctx, rows, colours, x, foot - rows.length);

const throws = (rows: readonly string[], x: number, y: number): boolean => !/[.~]/.test(rows[y]?.[x] ?? '.');

/** How dark the shadow is, and its soft edge; whoever casts it isn't quite at the paper. */
const SHADOW = '#5a2c14';
const [CORE, EDGE] = [0.62, 0.24];

/** What falls of it on lit paper. */
export function paintShadow(ctx: Ctx, { rows }: DoorScene, x: number, foot: number): void {
  const top = foot - rows.length;
  for (let y = -1; y < rows.length; y++) {
    for (let k = -1; k <= SCENE.w; k++) {
      const core = throws(rows, k, y);
      const beside =
        [k - 1, k + 1].some((at) => throws(rows, at, y)) || throws(rows, k, y + 1) || throws(rows, k, y - 1);
      if (!core && !beside) continue;
      ctx.globalAlpha = core ? CORE : EDGE;
      R(ctx, x + k, top + y, 1, 1, SHADOW);
    }
  }
  ctx.globalAlpha = 1;
}
