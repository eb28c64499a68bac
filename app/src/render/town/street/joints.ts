// Where two districts meet stands a small piece of town that makes the change read as a place. These four serve most towns; the
// cities' own are in city-joints.ts, those of villages in details/joints.ts.
import { jpDraw, jpW } from '../../../art/japanese';
import { mix } from '../../../art/kit';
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

/** Where a channel's water ends between the houses, and how it widens toward the street. */
const SOURCE = 176;

/** A canal that runs back between the houses under a small bridge, railed on both pavements. */
const bridge: JointPainter = ({ fx, gx, Sn, water, th }, X) => {
  const colour = Sn.snow ? '#6a8aa0' : '#3f7390';
  const [deep, light] = [darker(colour, 0.25), lighter(colour, 0.3)];
  for (let y = SOURCE; y < 200; y++) {
    const half = 3 + Math.round(0.34 * (y - SOURCE));
    // Banks of stone, the left one in the light; between them the current runs toward the street.
    R(fx, X - half - 4, y, 4, 1, y % 4 ? '#a8a296' : '#8a8478');
    R(fx, X + half, y, 4, 1, y % 4 ? '#8a8478' : '#6e685e');
    R(fx, X - half, y, 2 * half, 1, colour);
    R(fx, X - half, y, 2, 1, deep);
    R(fx, X + half - 1, y, 1, 1, deep);
    if (half > 4 && y % 7 < 4) P(fx, X - Math.round(0.4 * half), y, light);
    if (half > 5 && (y + 3) % 6 < 3) P(fx, X + Math.round(0.35 * half), y, light);
  }
  R(fx, X - 9, SOURCE - 5, 18, 2, '#7a5a40');
  R(fx, X - 9, SOURCE - 5, 18, 1, '#a8845e');
  for (const post of [X - 9, X - 1, X + 8]) R(fx, post, SOURCE - 8, 1, 4, '#7a5a40');
  R(fx, X - 9, SOURCE - 8, 18, 1, '#a8845e');
  R(fx, X - 7, SOURCE - 3, 14, 3, '#22343e');
  water.push([X, SOURCE, 200 - SOURCE]);
  const x0 = X - 12;
  R(fx, x0 - 2, 196, 28, 2, '#a8a49a');
  for (let x = x0; x < x0 + 24; x += 3) R(fx, x, 192, 1, 4, '#8a8478');
  R(fx, x0 - 2, 191, 28, 1, '#c8c4bc');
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
const stairs: JointPainter = ({ bx, fx, season }, X) => {
  // A round knoll; its columns reach beyond it, where a hillside eases down to the ground.
  const crest = (x: number) => 126 + 74 * ((x - X) / 21) ** 4;
  hillCols(bx, X - 51, X + 51, crest, 200, forestPal(season, '#2e5a3a'), 5);
  for (let j = 0; j < 12; j++) {
    const half = 10 - (j >> 1);
    R(fx, X - half, 198 - 4 * j, 2 * half, 2, '#a8a49a');
    R(fx, X - half, 200 - 4 * j, 2 * half, 2, '#8a867c');
  }
  torii(fx, X, 152, 14, 14, '#d8402a');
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
  roofBand(fx, X, top - 13, 4, 30, 38, st.roofs[0]);
  R(fx, X - 13, top, 26, 1, shade);
  for (let j = 0; j < 4; j++) chochin(kit, fx, X - 10 + 6 * j, top + 2, j % 2 ? '#f4ecd8' : '#e8402a');
};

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
