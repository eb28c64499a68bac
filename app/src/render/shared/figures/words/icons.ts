// The small pictures that the robot thinks in: seven by seven cells in two colours each.
import type { PageCtx } from '../../../../art/canvas';

interface Icon {
  first: string;
  second: string;
  rows: readonly string[];
}
const icon = (first: string, second: string, rows: string): Icon => ({ first, second, rows: rows.split('/') });

/** X is the first colour, O the second. */
const TICON: ReadonlyMap<string, Icon> = new Map([
  ['tea', icon('#5a7a5a', '#9ad070', '......./..X.X../......./XXXXX../XOOOXXX/XOOOX.X/.XXX...')],
  ['sun', icon('#e8a020', '#fff2a0', 'X..X..X/.X.X.X./..XXX../XXXOXXX/..XXX../.X.X.X./X..X..X')],
  ['moon', icon('#c8a83a', '#ffffff', '..XXX../.XX..../XX...../XX...../XX...../.XX..../..XXX..')],
  ['star', icon('#e8b020', '#ffffff', '...X.../...X.../XXXXXXX/.XXXXX./..XXX../.XX.XX./X.....X')],
  ['cloud', icon('#8a96b0', '#ffffff', '......./..XX.../.XXXX../XXXXXXX/XXXXXXX/......./.......')],
  ['rain', icon('#7a8aa8', '#4a8ad8', '..XX.../.XXXX../XXXXXXX/......./.O.O.O./O.O.O../.......')],
  ['heart', icon('#e8506a', '#ffffff', '.XX.XX./XXXXXXX/XXXXXXX/.XXXXX./..XXX../...X.../.......')],
  ['train', icon('#3a62b0', '#fff2c0', '.XXXXX./XOXOXOX/XXXXXXX/XXXXXXX/.X...X./XXXXXXX/.......')],
  ['home', icon('#a8603a', '#ffd890', '...X.../..XXX../.XXXXX./XXXXXXX/.XO.OX./.XO.XX./.XXXXX.')],
  ['food', icon('#3a3a40', '#ffffff', '...X.../..XXX../.XXXXX./.XXXXX./XXOOOXX/XXOOOXX/.......')],
  ['flower', icon('#d8607a', '#ffd84a', '.X.X.../XOXOX../.XOX.../..X..../..X.X../..XX.../..X....')],
  ['cat', icon('#6a5a50', '#ffd84a', 'X...X../XX.XX../XXXXX../XOXOX../XXXXX.X/.XXXX.X/.X..XX.')],
  ['bird', icon('#8a6a4a', '#ffffff', '......./..XX.../.XXOX../XXXXXXX/.XXXX../..X.X../.......')],
  ['music', icon('#5a4ab0', '#ffffff', '...XXXX/...X..X/...X..X/...X..X/.XXX.XX/XXXXXXX/.XX....')],
  ['question', icon('#5a6488', '#ffffff', '.XXXX../XX..XX./....XX./...XX../..XX.../......./..XX...')],
  ['idea', icon('#c8902a', '#fff6c0', '..XXX../.XOOOX./.XOOOX./.XOOOX./..XXX../..XXX../...X...')],
  ['letter', icon('#a8743e', '#ffffff', '......./XXXXXXX/XX...XX/X.X.X.X/X..X..X/XXXXXXX/.......')],
  ['coin', icon('#c8902a', '#ffe27a', '..XXX../.XOOOX./XOOXOOX/XOXXXOX/XOOXOOX/.XOOOX./..XXX..')],
  ['camera', icon('#3a3a48', '#9ad0ff', '......./.XX..../XXXXXXX/XXOOOXX/XXOXOXX/XXOOOXX/XXXXXXX')],
  ['leaf', icon('#4a9a3a', '#e8f0c0', '....XXX/..XXXXX/.XXXOXX/.XXOXX./XXOXX../.O...../O......')],
  ['snow', icon('#7aa0c8', '#ffffff', '...X.../.X.X.X./..XXX../XXXXXXX/..XXX../.X.X.X./...X...')],
  ['zzz', icon('#6a6aa8', '#ffffff', 'XXXX.../..X..../.X...../XXXXXXX/.....X./....X../...XXXX')],
  ['gear', icon('#6a7080', '#e8ecf4', '..X.X../.XXXXX./XXOOOXX/.XO.OX./XXOOOXX/.XXXXX./..X.X..')],
  ['map', icon('#5a8a5a', '#e8dcb0', 'XX.XX../XOXXOXX/XOXOXOX/XXOXOXX/XOXOXOX/XXOXXOX/..XX.XX')],
  ['passenger', icon('#5a6488', '#ffffff', '..XXX../..XXX../...X.../.XXXXX./X.XXX.X/..X.X../..X.X..')],
]);

/** Words that the game thinks in, and the picture that shows them. */
const SAME: Readonly<Record<string, string>> = {
  tea: 'cup drink',
  sun: 'sunny',
  moon: 'night',
  star: 'stars',
  heart: 'love',
  train: 'station',
  food: 'onigiri ekiben bento',
  rain: 'rainy storm',
  flower: 'sakura',
  bird: 'bird_feeder birds',
  music: 'song hum',
  question: 'why hmm fear',
  idea: 'memory',
  letter: 'postcard mail',
  coin: 'money coins',
  camera: 'photo',
  leaf: 'autumn',
  snow: 'winter',
  zzz: 'sleep sleepy',
  gear: 'repair parts',
  map: 'quest trip',
  passenger: 'pax friend',
};
const ALIAS: ReadonlyMap<string, string> = new Map(
  Object.entries(SAME).flatMap(([id, words]) => words.split(' ').map((word) => [word, id] as const)),
);

export const iconOf = (id: string): Icon | undefined => TICON.get(id) ?? TICON.get(ALIAS.get(id) ?? '');

/** Paints an icon into a square; false for an id without one. */
export function thoughtIcon(ctx: PageCtx, id: string, x: number, y: number, size: number): boolean {
  const found = iconOf(id);
  if (!found) return false;
  const s = size / 7;
  found.rows.forEach((row, j) => {
    for (let i = 0; i < 7; i++) {
      if (row[i] === '.') continue;
      ctx.fillStyle = row[i] === 'X' ? found.first : found.second;
      ctx.fillRect(Math.round(x + i * s), Math.round(y + j * s), Math.ceil(s), Math.ceil(s));
    }
  });
  return true;
}
