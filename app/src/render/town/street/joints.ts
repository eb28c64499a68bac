// Where two districts meet stands a small piece of town that makes the change read as a place. These four serve most towns; the
// cities' own are in city-joints.ts, those of villages in town/details/joints.ts.
import { jpDraw, jpW } from '../../../art/japanese';
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { villageJoints } from '../details/joints';
import { p20Junction } from '../details/street-photo';
import { roofBand, torii } from '../landmarks';
import { chochin, forestPal, hillCols } from '../pieces';
import { heian } from '../shrines/heian';
import { bamboo, crossing, lanterns, sanmon, steam, tram } from './city-joints';
import { lampOver } from './floodlight';
import { topOf } from './sight';
import type { JointPainter, StreetKit, StreetRows, StreetStyle } from './types';

const INK = '#2a2420';

/** Where the lane's roof begins: 150, or lower between low houses, among which it would stand like a chimney. */
function laneTop({ front }: StreetKit, X: number): number {
  const { px, width } = front;
  for (let y = 145; y < 165; y++) if (px[y * width + X - 12] || px[y * width + X + 12]) return y + 5;
  return 170;
}

/** A narrow lane that goes back between the houses. */
const alley: JointPainter = (kit, X, st, rows) => {
  const { fx } = kit;
  const top = laneTop(kit, X);
  const post = darker(st.wood[0], 0.2);
  for (const x of [X - 8, X + 6]) R(fx, x, top, 2, 200 - top, post);
  R(fx, X - 6, top, 12, 200 - top, '#2a2622');
  for (let j = 0; j < 6; j++) R(fx, X - 5 + j, top + 2 + 2 * j, 12 - 2 * j, 1, '#3a342e');
  R(fx, X - 2, top + 15, 4, 185 - top, mix(st.pave, '#2a2622', 0.5));
  R(fx, X - 1, top + 15, 2, 185 - top, mix(st.pave, '#2a2622', 0.3));
  roofBand(fx, X, top - 3, 4, 12, 20, st.roofs[0]);
  if (kit.Sn.snow) R(fx, X - 6, top - 4, 12, 1, '#ffffff');
  chochin(kit, fx, X - 5, Math.max(170, top + 4), st.lant);
  stn.sign(fx, X + 3, Math.max(160, top + 3), 3, 12, '#f0e6cc', INK);
  R(kit.emx, X - 1, top + 4, 2, 8, '#ffc070');
  kit.cats.push([X - 1, 198, 1]);
  p20Junction(kit, X, st, rows);
};

/** The columns of a canal to each side of its middle, and the row on which its water begins. */
const CANAL = 13;
const WATER = 188;

/** The old bridge over the canal: its deck rises toward the middle. */
function archedBridge({ fx, Sn }: StreetKit, X: number): void {
  for (let dx = -CANAL; dx < CANAL; dx++) {
    const deck = 185 - Math.round(5 * (1 - (dx / CANAL) ** 2));
    R(fx, X + dx, deck, 1, 2, '#8a3a2a');
    R(fx, X + dx, deck - 4, 1, 1, Sn.snow ? '#ffffff' : '#d8553a');
    if (dx % 5 === 0) R(fx, X + dx, deck - 5, 1, 5, '#b8432e');
    R(fx, X + dx, deck + 2, 1, WATER - deck - 2, '#22343e');
  }
}

/** A canal that comes out between the houses from under an old bridge, railed on both pavements. */
const bridge: JointPainter = (kit, X) => {
  const { fx, gx, Sn, water, th } = kit;
  const colour = Sn.snow ? '#6a8aa0' : '#3f7390';
  const trees = forestPal(kit.season);
  for (const [dx, y, r] of BANK) {
    oval(fx, X + dx, y, r, r - 1, trees[0]);
    oval(fx, X + dx - 1, y - 2, r - 2, r - 4, lighter(trees[0], 0.14));
    for (let k = 0; k < 9; k++) {
      const [u, v] = [hash(3.1 * k + dx), hash(1.7 * k + y)];
      P(fx, X + dx + Math.round((2 * u - 1) * (r - 2)), y + Math.round((2 * v - 1) * (r - 3)), trees[1 + (k % 2)]);
    }
  }
  R(fx, X - CANAL, 180, 2 * CANAL, WATER - 180, trees[0]);
  archedBridge(kit, X);
  R(fx, X - CANAL, WATER, 2 * CANAL, 200 - WATER, colour);
  R(fx, X - CANAL, WATER, 2 * CANAL, 2, darker(colour, 0.3));
  // Water that lies flat has level ripples.
  for (const [dx, y, w] of RIPPLES) R(fx, X + dx, y, w, 1, lighter(colour, 0.28));
  for (const x of [X - CANAL - 2, X + CANAL]) {
    R(fx, x, 185, 2, 15, '#8a8478');
    R(fx, x, 185, 2, 1, Sn.snow ? '#ffffff' : '#b8b2a6');
    for (let y = 188; y < 200; y += 4) R(fx, x, y, 2, 1, '#6e685e');
  }
  water.push([X, WATER, 200 - WATER]);
  const x0 = X - 12;
  const by = th - 1;
  R(gx, x0 - 4, by - 9, 32, 2, '#a8a49a');
  R(gx, x0 - 4, by - 9, 32, 1, '#c8c4bc');
  for (let x = x0 - 3; x < x0 + 28; x += 4) R(gx, x, by - 7, 2, 7, '#8a8478');
  for (const x of [x0 - 5, x0 + 26]) {
    R(gx, x, by - 13, 3, 13, '#8a8478');
    oval(gx, x + 1, by - 14, 2, 1, '#a8a49a');
  }
};

/** Stone steps up into the trees, a small gate at their top. */
const stairs: JointPainter = (kit, X) => {
  const { bx, fx, season } = kit;
  const head = topOf(kit, 138) + 14;
  // A round knoll; its columns reach beyond it, where a hillside eases down to the ground.
  const top = Math.max(126, head - 15);
  const crest = (x: number) => top + (200 - top) * ((x - X) / 21) ** 4;
  hillCols(bx, X - 51, X + 51, crest, 200, forestPal(season, '#2e5a3a'), 5);
  const steps = Math.round((200 - head) / 4);
  for (let j = 0; j < steps; j++) {
    const half = 10 - Math.round((5.5 * j) / steps);
    R(fx, X - half, 198 - 4 * j, 2 * half, 2, '#a8a49a');
    R(fx, X - half, 200 - 4 * j, 2 * half, 2, '#8a867c');
  }
  torii(fx, X, head, 14, 14, '#d8402a');
  R(fx, X - 13, 160, 2, 40, '#5a3e2e');
};

function gatePosts({ fx }: StreetKit, X: number, top: number, colour: string, shade: string): void {
  for (const x of [X - 13, X + 10]) {
    R(fx, x, top, 3, 200 - top, colour);
    R(fx, x + 2, top, 1, 200 - top, shade);
    R(fx, x - 1, 197, 5, 3, '#8a867c');
    R(fx, x - 1, 197, 5, 1, '#a8a49a');
    fx.globalAlpha = 0.3;
    R(fx, x + 4, 199, 4, 1, '#10101a');
    fx.globalAlpha = 1;
  }
}

/** The entrance arch of a shopping street; it hangs just below the strip's upper edge. */
const gate: JointPainter = (kit, X, st) => {
  const { fx } = kit;
  const colour = st.lant === '#e8402a' ? '#b8343a' : '#5a4030';
  const shade = darker(colour, 0.35);
  const top = Math.max(146, Math.min(178, (kit.vis || 140) + 17));
  gatePosts(kit, X, top, colour, shade);
  R(fx, X - 16, top - 9, 32, 9, shade);
  R(fx, X - 15, top - 8, 30, 7, kit.id === 'kanazawa' ? '#d4af37' : '#f0e6cc');
  jpDraw(fx, '商店街', X - (jpW('商店街', 7) >> 1), top - 8, INK, 7);
  lampOver(kit, X - 15, top - 8, 30, 7);
  roofBand(fx, X, top - 13, 4, 30, 38, st.roofs[0]);
  R(fx, X - 13, top, 26, 1, shade);
  for (let j = 0; j < 4; j++) chochin(kit, fx, X - 10 + 6 * j, top + 2, j % 2 ? '#f4ecd8' : '#e8402a');
};

/** Leaves over the far bank, and the ripples: column from the middle, row, size. */
const BANK = [
  [-9, 177, 6],
  [8, 176, 7],
  [0, 179, 5],
] as const;
const RIPPLES = [
  [-9, 191, 6],
  [2, 192, 8],
  [-4, 194, 7],
  [-11, 196, 5],
  [5, 197, 6],
  [-2, 198, 4],
] as const;

/** Every joint by its kind. */
const JOINTS: Readonly<Record<string, JointPainter | undefined>> = {
  alley,
  bridge,
  stairs,
  gate,
  crossing,
  sanmon,
  lanterns,
  tram,
  bamboo,
  steam,
  heian,
  ...villageJoints,
};

/** Paints the joint at the boundary X; one that nobody knows leaves the street as it is. */
export function transition(kit: StreetKit, X: number, kind: string, st: StreetStyle, rows: StreetRows): void {
  JOINTS[kind]?.(kit, X, st, rows);
}
