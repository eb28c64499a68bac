// The signs of things that the panels show: robot add-ons, shop goods, train decorations, garden patterns, train paints, towns.
import { QM } from '../../core/qm';
import { own } from '../../data/lookup';

const table = (rows: Record<string, string>) => new Map(Object.entries(rows));

export const MOD_ICON = table({ broom: '🧹', lantern: '🏮', wheels: '🛞', springs: '🌀' });
export const PAT_ICON = table({ waves: '〰️', circles: '◯', lines: '／', chaos: '✶' });
export const KIND_ICON = table({
  home: '🏡',
  mod: '🦾',
  station: '🚉',
  train: '🚂',
  paint: '🎨',
  car: '🚃',
  look: '🧣',
  decor: '🪴',
  tier: '🚄',
  livery: '🖌️',
});
const DECOR_ICON = table({
  plant: '🪴',
  lantern: '🏮',
  noren: '🎏',
  furin: '🎐',
  poster: '🖼️',
  bonsai: '🌳',
  daruma: '🔴',
  teapot: '🫖',
  cushion: '🟪',
  shelf_books: '📚',
  maneki: '🐱',
  koi_flag: '🎏',
  kutani_vase: '🏺',
  tokyo_neon: '🌃',
  daibutsu_mini: '🧘',
  fuji_print: '🗻',
  torii_mini: '⛩️',
  takoyaki_lantern: '🐙',
  deer_plush: '🦌',
  shamoji: '🥄',
});
export const decorIcon = (id: string) => DECOR_ICON.get(id) ?? '🪴';
export const townIcon = (id: string) => own(QM.DATA.towns, id)?.icon ?? '🏘️';
/** The sign of coins, materials and the other things that are counted. */
export const resIcon = (id: string) => own(QM.DATA.resIcon, id) ?? '';
export const TRAIN_PAINT = table({ green: '#3f7a4a', red: '#b8433a', blue: '#3d5f9e', cream: '#e8dcc0' });
/** The tip of the day. */
export const HINT_ICON = table({ kind: '🌸', brave: '🔥', rest: '🍵' });
