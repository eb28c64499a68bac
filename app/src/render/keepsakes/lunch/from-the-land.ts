// Foods of the land: rice, eggs, vegetables, mushrooms, noodles, dumplings and meat.
import { line, P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import {
  type Cell,
  type Food,
  grains,
  grainy,
  ground,
  hs,
  oneIn,
  riceBed,
  slabs,
  spread,
  sprinkle,
  strewn,
} from './cell';

/**
 * Paints single compartments, one function for each food. A painter gets a cell, lays a ground
 * where it needs one, and puts the food on top, so later calls cover earlier ones. Places are
 * counted from the cell's corner or middle, and scattered things take theirs from the cell's seed,
 * which makes every drawing of the same cell alike. Some shapes have a fixed size and others grow
 * with the cell; what runs over the edge is cut by the clip that ekiFood sets. The table at the
 * end ties the painters to the names used in recipes.
 */
const { cos, floor, max, round, sin } = Math;
const STRAW = '#e8dcc0';
const CREAM = '#f4f2ea';
const LEAF = '#4a8a3a';

/**
 * In an even width this is the pixel right of the centre line: 16 gives X + 8.
 */
const middle = ({ X, Y, w, h }: Cell) => [X + floor(w / 2), Y + floor(h / 2)] as const;

const riceUme: Food = (c) => {
  riceBed(c);
  const [x, y] = middle(c);
  oval(c.ctx, x, y, 2, 2, '#c8343e');
  // The light comes from the upper left, here and in the other round foods.
  P(c.ctx, x - 1, y - 1, '#f08080');
};

const riceGoma: Food = (c) => {
  riceBed(c);
  strewn(c, 14, 20, 1, (x, y) => P(c.ctx, x, y, '#2a2420'));
};

const kuri: Food = (c) => {
  riceBed(c);
  // An inset of 3 leaves a pixel of rice around ovals of radius 2, even for those that land at the
  // edge.
  strewn(c, 4, 0, 3, (x, y) => {
    oval(c.ctx, x, y, 2, 2, '#e8b840');
    P(c.ctx, x - 1, y - 1, '#f8d870');
    P(c.ctx, x + 1, y + 1, '#a8782a');
  });
};

/**
 * No ground is laid, so the box's floor shows between the slices. A cell 16 wide has a pitch of 4
 * and slices of 3.
 */
const tamago: Food = (c) => slabs(c, '#f8d050', '#fff0a0', '#d8a030');

const tsuke: Food = (c) => {
  ground(c, CREAM);
  // On shredded cabbage.
  strewn(c, oneIn(c, 12), 30, 1, (x, y) => R(c.ctx, x, y, 2, 1, '#dde6cc'));
  const y = c.Y + c.h - 4;
  ['#f0d040', '#c8346a', '#7ab040'].forEach((colour, i) => {
    // Centres 4 apart with radius 2 share a column, so each oval covers the edge of the one
    // before. The row is 13 pixels wide, whatever the cell.
    oval(c.ctx, c.X + 3 + 4 * i, y, 2, 2, colour);
  });
  for (let i = 0; i < 3; i++) P(c.ctx, c.X + 2 + 4 * i, y - 1, '#fff4d8');
};

const onsenTama: Food = (c) => {
  ground(c, STRAW);
  const [x, y] = middle(c);
  // The white stretches with the cell while the yolk keeps its size: 22 by 16 gives radii of 9 and
  // 6.
  oval(c.ctx, x, y, floor(c.w / 2) - 2, floor(c.h / 2) - 2, '#f8f4ec');
  oval(c.ctx, x, y, 2, 2, '#f8b830');
  P(c.ctx, x - 1, y - 1, '#ffe08a');
};

const sansai: Food = (c) => {
  ground(c, STRAW);
  // The inset of 2 is just enough for the tip, which is drawn two rows above the point.
  spread(c, 7, 2, (x, y) => {
    line(c.ctx, x - 1, y + 1, x + 1, y - 1, '#4a7a2a');
    P(c.ctx, x + 1, y - 2, '#7ab040');
  });
};

const nasu: Food = (c) => {
  ground(c, STRAW);
  // spread gives each of the seven its own band of the height, where strewn could heap them.
  spread(c, 7, 2, (x, y) => {
    oval(c.ctx, x, y, 2, 1, '#5a2a6a');
    P(c.ctx, x - 1, y - 1, '#8a5aa8');
  });
};

const kinoko: Food = (c) => {
  ground(c, STRAW);
  spread(c, 4, 2, (x, y) => {
    // The stem goes first, so that the cap covers its top.
    R(c.ctx, x, y + 1, 1, 2, '#f8f0dc');
    oval(c.ctx, x, y, 2, 1, '#7a4a2a');
    P(c.ctx, x - 1, y - 1, '#a87248');
  });
};

const kuroTama: Food = (c) => {
  ground(c, STRAW);
  const [, y] = middle(c);
  for (const x of [c.X + 4, c.X + 10]) {
    oval(c.ctx, x, y, 3, 4, '#1e1c22');
    R(c.ctx, x - 1, y - 2, 1, 2, '#6a6874');
  }
  // Both ovals reach column X + 7. This line over their full height of nine rows parts them again,
  // so it must come last.
  R(c.ctx, c.X + 7, y - 4, 1, 9, STRAW);
};

const yuba: Food = (c) => {
  ground(c, '#f4ead0');
  for (let i = 0; i < 3; i++) {
    R(c.ctx, c.X + 1, c.Y + 1 + 3 * i, c.w - 2, 2, i % 2 ? '#e8d4a0' : '#f0dcb0');
    // The fold marks change sides from sheet to sheet: right, left, right. Three sheets take up
    // nine rows; a taller cell stays plain below them.
    R(c.ctx, c.X + (i % 2 ? 1 : c.w - 3), c.Y + 2 + 3 * i, 2, 1, '#d0b87e');
  }
};

const okonomi: Food = (c) => {
  ground(c, STRAW);
  const [x, y] = middle(c);
  const [rx, ry] = [floor(c.w / 2) - 1, floor(c.h / 2) - 1];
  oval(c.ctx, x, y, rx, ry, '#c88a4a');
  for (let i = 0; i < 6; i++) {
    // Spreads six slanting strokes over the width. With rx 7 they start at x - 5, -4, -2, 0, 2 and
    // 4, and the last one ends at x + 6, still inside the oval.
    const at = x - rx + 2 + floor((i * (2 * rx - 3)) / 6);
    line(c.ctx, at, y + max(1, ry - 2), at + 2, y - max(1, ry - 2), '#4a2a1a');
  }
  sprinkle(c, 5, 30, '#ffffff');
};

const oyaki: Food = (c) => {
  ground(c, STRAW);
  const [x, y] = middle(c);
  const [rx, ry] = [floor(c.w / 2) - 1, floor(c.h / 2) - 1];
  oval(c.ctx, x, y, rx, ry, '#d8c49a');
  // Two smaller and one higher, the top leaves a rim of one pixel above and three below, which
  // makes it look thick.
  oval(c.ctx, x, y - 1, rx - 2, ry - 2, '#e8d8b0');
  R(c.ctx, x - 2, y - 1, 4, 2, '#a8743e');
  P(c.ctx, x - 3, y, '#a8743e');
  P(c.ctx, x + 2, y + 1, '#8a5a2e');
  P(c.ctx, x + 3, y - 2, '#7ab040');
  P(c.ctx, x - 2, y + 2, '#7ab040');
};

const tamagoRice: Food = (c) => {
  riceBed(c);
  strewn(c, oneIn(c, 4), 30, 1, (x, y) => P(c.ctx, x, y, '#f8d050'));
};

const jibuni: Food = (c) => {
  grainy(c, '#a8783a', '#b88848', '#986a30');
  spread(c, 3, 3, (x, y) => {
    oval(c.ctx, x, y, 2, 2, '#7a4a2a');
    R(c.ctx, x - 1, y - 1, 2, 1, '#a8704a');
  });
  R(c.ctx, c.X + 1, c.Y + c.h - 4, 5, 2, '#f4ead8');
  P(c.ctx, c.X + 3, c.Y + c.h - 4, '#e87a98');
  sprinkle(c, 1, 40, LEAF);
};

const sakuraRice: Food = (c) => {
  ground(c, '#f8dce0');
  grains(c, oneIn(c, 5), ['#ffeef0', '#f0b8c4']);
  strewn(c, 2, 30, 2, (x, y) => {
    for (const [dx, dy] of [
      [-1, 0],
      [1, 0],
      [0, -1],
      [0, 1],
    ])
      P(c.ctx, x + dx, y + dy, '#e87a98');
    P(c.ctx, x, y, '#ffe060');
  });
};

const gyutan: Food = (c) => {
  ground(c, STRAW);
  // At a width of 21 the pitch is 7, and three slices of radius 3 fill the cell exactly. In narrow
  // cells they overlap, but stay at least 4 apart.
  const pitch = max(4, floor((c.w - 7) / 2));
  // In a tall compartment they lie one below another.
  const down = c.h > c.w ? floor((c.h - 12) / 2) : 0;
  for (let i = 0; i < 3; i++) {
    const x = c.X + 3 + i * pitch;
    const y = c.Y + floor(c.h / 2) + (i - 1) * down;
    oval(c.ctx, x, y, 3, 4, '#8a5a4a');
    R(c.ctx, x - 1, y - 3, 2, 1, '#b8806a');
    line(c.ctx, x - 2, y, x, y - 2, '#4a2a22');
    line(c.ctx, x - 1, y + 2, x + 2, y - 1, '#4a2a22');
  }
  P(c.ctx, c.X + c.w - 3, c.Y + 2, LEAF);
};

const kama: Food = (c) => {
  const [x, y] = middle(c);
  oval(c.ctx, x, y, floor(c.w / 2) - 1, floor(c.h / 2) - 1, '#5a4a3a');
  const inner: Cell = { ...c, X: c.X + 2, Y: c.Y + 2, w: c.w - 4, h: c.h - 4 };
  const [rx, ry] = [floor(inner.w / 2) - 1, floor(inner.h / 2) - 1];
  oval(c.ctx, x, y, rx, ry, '#c8a878');
  strewn(inner, 60, 50, 3, (gx, gy, i) => {
    // strewn fills a rectangle, so grains near its corners are dropped. With radii 14 and 12, a
    // grain 10 across and 8 down gives 0.95 and is left out.
    if (((gx - x) / rx) ** 2 + ((gy - y) / ry) ** 2 < 0.85) P(c.ctx, gx, gy, i % 2 ? '#e0c498' : '#b08e5e');
  });
  ['#e8b840', '#8a4a2a', LEAF, '#f4ead8', '#e85a3a', '#c89a5a', '#7a5a8a'].forEach((colour, k) => {
    // Seven steps of 0.9 come to 6.3, about one full turn, so the pieces lie evenly in a ring. The
    // darker oval one row lower is their shadow.
    const [tx, ty] = [x + round((c.w / 4) * cos(0.9 * k)), y + round((c.h / 4) * sin(0.9 * k))];
    oval(c.ctx, tx, ty + 1, 2, 2, '#8a6a44');
    oval(c.ctx, tx, ty, 2, 2, colour);
    P(c.ctx, tx - 1, ty - 1, '#fff4d8');
  });
};

const chasoba: Food = (c) => {
  ground(c, '#d8cca8');
  for (let r = 0; r < floor(c.h / 2); r++) {
    for (let i = 1; i < c.w - 1; i++) {
      // Each strand has two rows to wave in, 1 + 2r and 2 + 2r, so it cannot run into the next.
      // Adding r to the angle shifts the wave from strand to strand.
      P(c.ctx, c.X + i, c.Y + 1 + 2 * r + (sin(0.9 * i + r) > 0.3 ? 1 : 0), r % 2 ? '#7a9a4a' : '#5a7a34');
    }
  }
  R(c.ctx, c.X + c.w - 5, c.Y + 2, 3, 2, '#f4f2ea');
  P(c.ctx, c.X + c.w - 4, c.Y + 2, '#e85a7a');
};

const shiba: Food = (c) => {
  ground(c, CREAM);
  strewn(c, oneIn(c, 4), 0, 1, (x, y, i) => R(c.ctx, x, y, 2, 1, i % 2 ? '#b84a8a' : '#8a2a6a'));
};

const hoba: Food = (c) => {
  ground(c, STRAW);
  const [x, y] = middle(c);
  const ry = floor(c.h / 2) - 1;
  oval(c.ctx, x, y, floor(c.w / 2) - 1, ry, '#7a6a2a');
  R(c.ctx, x, y - ry, 1, 2 * ry + 1, '#a89448');
  // The side veins start and stop short of the leaf's tips, where there is no width for them.
  for (let v = 3 - ry; v < ry - 1; v += 3) {
    line(c.ctx, x, y + v + 1, x + 4, y + v - 1, '#948238');
    line(c.ctx, x, y + v + 1, x - 4, y + v - 1, '#948238');
  }
  oval(c.ctx, x, y, 3, 2, '#8a4a1e');
  R(c.ctx, x - 1, y - 1, 2, 1, '#b8743a');
  for (const [dx, dy] of [
    [-2, 0],
    [0, 1],
    [2, -1],
    [1, 0],
  ])
    P(c.ctx, x + dx, y + dy, '#6ab040');
};

const imo: Food = (c) => {
  ground(c, STRAW);
  const pitch = floor(c.h / 2);
  const rx = max(2, floor(c.w / 2) - 2);
  for (let i = 0; i < 2; i++) {
    // Half the height goes to each slice: 32 rows give middles at 8 and 24 with ry 7. The floor of
    // 1 keeps a radius from reaching zero in a low cell.
    const [x, y, ry] = [c.X + floor(c.w / 2), c.Y + floor(pitch / 2) + i * pitch, max(1, floor(pitch / 2) - 1)];
    oval(c.ctx, x, y, rx, ry, '#8a3a6a');
    oval(c.ctx, x, y, rx - 1, max(1, ry - 1), '#f0c050');
    R(c.ctx, x - 2, y - 1, 3, 1, '#f8dc8a');
    P(c.ctx, x + 2, y + 1, '#2a2420');
  }
};

const onigiri: Food = (c) => {
  ground(c, STRAW);
  const [x] = middle(c);
  const rows = c.h - 3;
  for (let r = 0; r < rows; r++) {
    // The half width grows evenly from 1 at the top: a cell of 19 by 16 has 13 rows and ends at 7.
    // The dark band below covers the last three of them.
    const half = round(1 + (r * (floor(c.w / 2) - 3)) / max(1, rows - 1));
    R(c.ctx, x - half, c.Y + 1 + r, 2 * half, 1, '#f8f6f0');
    P(c.ctx, x + half - 1, c.Y + 1 + r, '#dcd8cc');
  }
  R(c.ctx, x - 3, c.Y + c.h - 5, 6, 3, '#1e2a1e');
  R(c.ctx, x - 1, c.Y + floor(c.h / 2) - 2, 2, 2, '#c8343e');
};

const kodai: Food = (c) => {
  ground(c, '#8a3a4a');
  grains(c, oneIn(c, 4), ['#a84a5a', '#6a2a3a']);
  // The shade is drawn by column, so dots in one column match.
  strewn(c, 5, 130, 1, (x, y) => P(c.ctx, x, y, hs(c, x) < 0.5 ? '#f0d8d0' : '#e0b8b0'));
};

const kakinoha: Food = (c) => {
  ground(c, '#5a7a3a');
  const [x, y] = middle(c);
  const [rx, ry] = [floor(c.w / 2) - 1, floor(c.h / 2) - 1];
  oval(c.ctx, x, y, rx, ry, '#7a9a4a');
  line(c.ctx, c.X + 2, c.Y + c.h - 3, c.X + c.w - 3, c.Y + 2, '#a8c070');
  for (const k of [-3, 0, 3])
    line(c.ctx, x + k, y - round((k * ry) / rx), x + k + 3, y - round((k * ry) / rx) + 1, '#90b05c');
};

/**
 * Recipes name these keys in plain strings, so the compiler does not notice a renamed one; its
 * compartment would turn into plain rice.
 */
export const FROM_THE_LAND = {
  rice: riceBed,
  rice_ume: riceUme,
  rice_goma: riceGoma,
  kuri,
  tamago,
  tsuke,
  onsen_tama: onsenTama,
  sansai,
  nasu,
  kinoko,
  kuro_tama: kuroTama,
  yuba,
  okonomi,
  oyaki,
  tamago_rice: tamagoRice,
  jibuni,
  sakura_rice: sakuraRice,
  gyutan,
  kama,
  chasoba,
  shiba,
  hoba,
  imo,
  onigiri,
  kodai,
  kakinoha,
} satisfies Record<string, Food>;
