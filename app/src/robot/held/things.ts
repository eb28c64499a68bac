// Everything he can hold: each thing is a small painted sprite, anchored where the hand grips it.
// Placing a thing in a hand, and the long tools and the broom, which follow the arm, are holding.ts's work.
import { map } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { COLORS as K } from '../paint/colours';
import { hex, type RigPalette } from '../paint/palette';
import { A2line, Px, R, type RigSprite, spr } from '../paint/sprites';
import { pkHeldSprite } from '../worn/pack';

/**
 * A picture written as text. SPI hands the rows and the colour table to `map`, one character to a
 * pixel. The "." that fills the gaps has no entry in any of the tables below. The grip becomes the
 * sprite's anchor, which `blit` lays on the point it is given.
 */
interface Thing {
  /** The grip. */
  ax: number;
  /**
   * Both grip numbers count from 0 at the top left corner. The crate, 9 wide and 7 high, is held
   * at (4, 3), its middle pixel.
   */
  ay: number;
  /**
   * SPI takes the sprite's width from the first row and its height from the number of rows, so all
   * rows of a thing must be equally long.
   */
  rows: readonly string[];
  /**
   * The keys are single characters and their case counts: in the can, "d" is the metal handle and
   * "D" the dark green base.
   */
  colours: Readonly<Record<string, string>>;
}

const thing = (ax: number, ay: number, colours: Thing['colours'], ...rows: string[]): Thing => ({
  ax,
  ay,
  rows,
  colours,
});

/**
 * Letter tables that several looks share. The camera and the stake spread one of them and add
 * letters of their own, so a changed letter here shows in every thing that uses it.
 */
const STEEL = { d: K.metalD, l: K.metalL, m: K.metal };
const CAN = { d: K.metalD, g: '#4f9a5a', L: '#7cc888', D: '#2f6a3a' };
const CUT = { b: '#d2a66c', l: '#ecc890', s: '#a87c4c', D: '#8e6844' };

/**
 * A key that ends in "1" is the second look of the thing named before it, and SPI picks it for
 * variant 1. Wrench, scissors, ribbon and glow have no entry because SPI paints them in code. As a
 * Map it finds only what is listed, so an id such as "constructor" gives nothing.
 */
const THINGS: ReadonlyMap<string, Thing> = new Map([
  // The broom's head; its handle follows the arm.
  ['straw', thing(2, 0, { B: K.woodD, L: '#fff0b0', s: K.straw, d: K.strawD }, '.BBB..', 'Lssss.', 'ssssss', 'dsddsd')],
  ['bucket', thing(3, 0, STEEL, '..dd..', '.d..d.', 'lddddl', 'lmmmmd', 'mmmmmd', 'mmmmmd', '.dddd.')],
  ['can', thing(3, 0, CAN, '..ddd...', '.d...d.d', '.Lgggg.g', '.gggggg.', '.ggggg..', '.DDDDD..')],
  ['can1', thing(2, 0, CAN, '.dd.....', '.Lgdg...', '.gggg...', '.gggg...', '.gggDg..', '..DDD.g.', '......dd')],
  [
    'crate',
    thing(
      4,
      3,
      { D: K.woodD, w: K.wood, L: K.woodL, n: K.metalL },
      'DDDDDDDDD',
      'DLLwwwwnD',
      'DwwwwwwwD',
      'DDDDDDDDD',
      'DwwwLwwwD',
      'DnwwwwwwD',
      'DDDDDDDDD',
    ),
  ],
  [
    'lantern',
    thing(
      2,
      0,
      { i: K.ink, g: K.glass, W: '#ffffff', y: '#ffdd88', h: '#fff8d0', o: '#e2962c', s: '#e2a040', t: '#c8343e' },
      '..i..',
      '.iii.',
      'Wgggg',
      'yyhyy',
      'ggogg',
      'ggggs',
      '.iii.',
      '..t..',
    ),
  ],
  [
    'feed',
    thing(
      2,
      0,
      { t: '#8a6a3a', s: '#d8b878', D: '#a88848', H: '#f0d8a0', r: '#a85a2a', y: '#e8c040' },
      '.ttt.',
      'Hssss',
      'sssys',
      'ssrss',
      'sssss',
      'DDDDD',
    ),
  ],
  ['camera', thing(3, 2, { ...STEEL, i: K.ink, g: K.water, F: '#c8c8d0' }, '.ii...', 'iilddF', 'iidgdi', 'iidddi')],
  ['camera1', thing(3, 2, { ...STEEL, i: K.ink, g: K.water, F: '#ffffff' }, '.ii...', 'iilddF', 'iidgdi', 'iidddi')],
  ['cup', thing(1, 1, { t: '#6a8a5a', c: '#e8e0d0', s: '#b8b0a0' }, 'ttt.', 'cccc', 'ccs.')],
  ['book', thing(2, 2, { r: '#8a2a30', B: '#b8484e', g: K.gold, c: K.cream }, 'Brrc', 'rgrc', 'rrrc', 'rrrc', 'rrrc')],
  [
    'book1',
    thing(
      4,
      2,
      { r: '#8a2a30', c: K.cream, D: K.creamD, p: '#fff8e8' },
      'ccccDppp',
      'cDDcpDDp',
      'cDccpDpp',
      'rrrrrrrr',
    ),
  ],
  [
    'postcard',
    thing(
      4,
      3,
      {
        c: '#f6efdc',
        e: '#6a5a48',
        b: '#8ec4e8',
        g: '#4a8a5a',
        M: '#5a6a8a',
        W: '#ffffff',
        R: '#d8343e',
      },
      'cccccccc',
      'cbbWbbRc',
      'cbMWMbbc',
      'cggggggc',
      'cccccccc',
      'eeeeeeee',
    ),
  ],
  [
    'photo',
    thing(
      3,
      3,
      { w: '#ffffff', B: '#b8b4ac', s: '#7ab8e0', g: '#5a9a4a', Y: '#ffe27a', p: '#e86a8a', k: '#3a2a30' },
      'wwwwwww',
      'wsssYsw',
      'wsssssw',
      'wgpgggw',
      'wgkgggw',
      'wwwwwww',
      'BBBBBBB',
    ),
  ],
  [
    'furoshiki',
    thing(
      4,
      4,
      { e: '#2a3a7a', l: '#4a6ab0', b: '#3a52a0', d: '#24346a', w: '#e8eef8', L: '#6a86c8' },
      '..e..e..',
      '..leel..',
      '.bbbbbb.',
      'bLwbbbbb',
      'bbbbbwbb',
      'bbbwbbdb',
      '.dddddd.',
    ),
  ],
  [
    'tape',
    thing(
      2,
      2,
      { y: '#f0c020', l: '#ffe27a', o: '#c89a10', k: '#3a2a20', d: '#a87a08' },
      'lllll',
      'yoooy',
      'yokoy',
      'yoooy',
      'yyyyd',
    ),
  ],
  ['plank', thing(9, 1, CUT, 'llllllllllllllllll', 'Dbbbbbsbbbbbbbbbbs')],
  [
    'log',
    thing(
      9,
      2,
      { b: '#7a5634', t: '#9a7048', k: '#5a3e28', l: '#ecc890', s: '#a87c4c', d: '#c89a5a' },
      'ttttttttttttttttll',
      'bbbbbbbbbbbbbbbbls',
      'bbbkbbbbkbbbbkbbll',
      'bbbbbbbbbbbbbbbbdl',
    ),
  ],
  ['tile', thing(2, 1, { b: '#56606e', t: '#8a94a2', l: '#7a8494', d: '#3e4654' }, 'ttttt', 'bbbbb', 'lllll', 'bbbbd')],
  [
    'stone',
    thing(3, 1, { b: '#9a968c', t: '#c4c0b4', d: '#6e6a62', l: '#b0aca2' }, 'tttttt', 'bbbbbb', 'bblbbb', 'bbbbbd'),
  ],
  [
    'paint',
    thing(
      2,
      0,
      { e: K.metalD, c: '#9aa0a8', r: '#d8432e', l: '#c8ccd4', d: '#6e747c' },
      '.e.e.',
      'rrrrr',
      'lllll',
      'ccccc',
      'crrrd',
      'ccccc',
    ),
  ],
  ['paper', thing(3, 1, { p: '#f6f2e6', w: '#ffffff', e: '#c8c0ac', r: '#d8402a' }, 'wwwwwwe', 'ppppppe', 'pprpppe')],
  ['stake', thing(0, 1, { ...CUT, w: '#ffffff' }, 'w.', 'bs', 'b.', 'b.', 'b.', 'D.')],
  [
    'chisel',
    thing(0, 1, { h: K.wood, d: K.woodD, b: '#c8ccd4', w: '#ffffff' }, 'h.', 'hd', 'h.', 'b.', 'b.', 'b.', 'w.'),
  ],
  ['coin', thing(1, 1, { g: K.gold, l: K.goldL, d: K.goldD }, 'lg', 'gd')],
  ['parcel', thing(2, 1, { p: '#c8a070', r: '#c8343e', d: '#8c6a43' }, 'prpp', 'rrrr', 'prpp', 'prpd')],
  // Cut branches in both arms, tied once; the second look has autumn leaves.
  ...branches('', '#6a9a4a', '#a8c86a'),
  ...branches('1', '#c8602a', '#f0a83a'),
]);

/**
 * Gives a list of one key and thing, ready to be spread into THINGS. It is called while that map
 * is being built, which works because function declarations are hoisted; `thing` and the colours
 * it uses are constants and have to stay above the map.
 */
function branches(variant: string, leaf: string, light: string): [string, Thing][] {
  // Only the two leaf colours differ between the looks; wood and string are the same in both.
  const colours = { w: K.woodD, b: K.wood, l: K.woodL, t: '#e8d8a0', g: leaf, G: light };
  return [
    [
      `branches${variant}`,
      thing(
        7,
        3,
        colours,
        '...........gG.',
        '.wb..w...gGggg',
        'lbbwbbtbbbwgGg',
        'wlbbbbtbbbbbg.',
        '.wwbwwtwwbwgGg',
        '..w.......w.g.',
      ),
    ],
  ];
}

/** Where the wrench's five pixels lie for each of its four angles: first point and step. */
const WRENCH = [
  [2, 0, 0, 1],
  [0, 4, 1, -1],
  [0, 2, 1, 0],
  [0, 0, 1, 1],
] as const;

/**
 * Paints five pixels in a line. All four lines pass through (2, 2) at their third pixel, which is
 * the anchor SPI gives the sprite, so the wrench turns about the hand without shifting.
 */
function wrench(ctx: Ctx, variant: number, p: RigPalette): void {
  // The mask keeps the index within 0 to 3 for any whole number: 5 becomes 1 and -1 becomes 3.
  // Variant 1 starts at (0, 4) and steps by (1, -1) to end at (4, 0).
  const [x, y, dx, dy] = WRENCH[variant & 3];
  for (let i = 0; i < 5; i++) {
    // The first pixel wears the robot's accent paint, which is why the wrench's cache key has to
    // name the palette.
    Px(ctx, x + i * dx, y + i * dy, i === 0 ? p.a : i === 4 ? K.metalL : K.metal);
  }
}

function scissors(ctx: Ctx, open: boolean): void {
  R(ctx, 0, 1, 2, 2, '#d8402a');
  // Open blades spread from the pivot at (2, 2) to the upper and lower right corners of the 6 by 5
  // sprite.
  if (open) {
    Px(ctx, 2, 2, '#5e626c');
    A2line(ctx, 3, 1, 5, 0, '#d0d4da');
    A2line(ctx, 3, 3, 5, 4, '#d0d4da');
    return;
  }
  // Shut, the blades are one bar over columns 2 to 5. The white tip goes on afterwards, since it
  // covers the bar's last pixel.
  R(ctx, 2, 2, 4, 1, '#d0d4da');
  Px(ctx, 5, 2, '#ffffff');
}

/** A soft round light; it is always added to what lies below. */
export function glowSprite(colour: string): RigSprite {
  // The side of 15 is odd, so the anchor (7, 7) is a true centre pixel. The colour is in the key,
  // which gives one cached sprite per colour; how strongly it shines is left to whoever draws it.
  return spr(`IT|glow|${colour}`, 15, 15, 7, 7, (ctx) => {
    const [r, g, b] = hex(colour);
    const data = new Uint8ClampedArray(15 * 15 * 4);
    for (let y = 0; y < 15; y++) {
      for (let x = 0; x < 15; x++) {
        const d = Math.hypot(x - 7, y - 7) / 7.5;
        // Opacity falls steeply from 0.9 at the centre to 0.35 at d = 0.4, then gently to 0 at d =
        // 1. Both formulas give 0.35 where they meet, so no ring shows. Three pixels from the
        // centre d is 3 / 7.5 = 0.4, and the stored alpha is 89.
        const a = d < 0.4 ? 0.9 - (0.55 * d) / 0.4 : 0.35 * (1 - (d - 0.4) / 0.6);
        // Pixels at d = 1 or beyond, such as the corners, keep the zeros of the new array and stay
        // transparent. The clamped array rounds the fractional alpha.
        if (d < 1) data.set([r, g, b, a * 255], (y * 15 + x) * 4);
      }
    }
    ctx.putImageData({ data, width: 15, height: 15 }, 0, 0);
  });
}

/**
 * `small` in holding.ts tests for the same prefix when it chooses the grip, so the two must change
 * together.
 */
const PACKED = 'pk:';

/** The sprite of a held thing, or null for one that nobody can paint. `glow` takes a colour as its variant. */
export function SPI(id: string, variant: number | string, p: RigPalette): RigSprite | null {
  // Handled before anything reads the variant as a number. ITEM passes only numbers, so a glow in
  // a given colour has to be asked for here or through `glowSprite`.
  if (id === 'glow') return glowSprite(String(variant));
  if (id === 'wrench') return spr(`IT|${id}|${variant}|${p.k}`, 5, 5, 2, 2, (ctx) => wrench(ctx, Number(variant), p));
  if (id === 'scissors' || id === 'ribbon') {
    // The ribbon is shown as the scissors and shares their cache entry. Any truthy variant means
    // open, and the key is reduced to 0 or 1 to match.
    return spr(`IT|scissors|${variant ? 1 : 0}`, 6, 5, 1, 2, (ctx) => scissors(ctx, !!variant));
  }
  if (id.startsWith(PACKED)) return pkHeldSprite(id.slice(PACKED.length));
  // Only variant 1 looks for a second look, and a thing without one falls back to its plain look:
  // "can" with 1 finds "can1", while "cup" with 1 and "can" with 2 stay as they are.
  const look = (Number(variant) === 1 && THINGS.get(`${id}1`)) || THINGS.get(id);
  if (!look) return null;
  const { rows, colours, ax, ay } = look;
  // The palette is left out of the key because the colours in THINGS are fixed. A thing that took
  // its colours from `p` would need `p.k` here, as the wrench has, or robots of different paint
  // would share one sprite.
  return spr(`IT|${id}|${variant}`, rows[0].length, rows.length, ax, ay, (ctx) => map(ctx, rows, colours));
}

/** The same for any number as the variant. */
export const ITEM = (id: string, variant: number, p: RigPalette) => SPI(id, Math.trunc(variant) || 0, p);
