// By night a lantern at its foot gives each of the great trees its own colours back, and the lanterns beside it the board with the station's
// name: one strong colour in every part of the strip, and around it the night stays as quiet and deep as it is.
import { clamp, hash2 } from '../../../art/kit';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import { Surface } from '../../../art/surface';
import { layDots } from '../../layers/onto-frame';
import { eachNameBoard, SLAY } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { hidden, type LightPoint, type Rect, WSTB } from '../../traces';

/** The flame's colour in the stone lanterns of shrine, bridge and trees. */
const STONE = '#ffc870';
export const isStone = ([, , , colour, kind]: LightPoint): boolean => kind === 'lantern' && colour === STONE;

interface Flood {
  x: number;
  y: number;
  far: boolean;
  picture: Surface;
}
const ready = { key: '', floods: [] as Flood[] };

/** The light's colour in 256ths. */
const LAMP = [258, 228, 200] as const;
const STEPS = 6;
/** Daylight falls from above: in the light from below the undersides are bright, and the tops are not. */
const [UNDERSIDE, TOP] = [1.3, 0.8];

/** How much of the light reaches a point, in a few steps that meet in ragged edges. */
const stepped = (share: number, x: number, y: number): number =>
  Math.floor(STEPS * clamp(share, 0, 1) + 0.8 * hash2(x, y)) / STEPS;

function inLamplight(p: number, share: number, fromBelow: boolean): number {
  const green = (p >> 8) & 255;
  const k = fromBelow ? UNDERSIDE + (TOP - UNDERSIDE) * clamp((green - 70) / 130, 0, 1) : 1;
  let lit = Math.round(255 * share) << 24;
  for (let c = 0; c < 3; c++) {
    const own = (((p >> (8 * c)) & 255) * LAMP[c] * k) / 256;
    lit |= Math.round(Math.min(255, own) * share) << (8 * c);
  }
  return lit;
}

/** `share` says how much of the light reaches a pixel of the picture, and which is another thing's. */
function flood(far: boolean, [x, y, w, h]: Rect, fromBelow: boolean, share: (x: number, y: number) => number): Flood {
  const layer = (far ? WSL.back : WSL.props)!.c;
  const picture = new Surface(w, h);
  for (let row = 0; row < h; row++) {
    for (let column = 0; column < w; column++) {
      const [X, Y] = [x + column, y + row];
      if (X < 0 || Y < 0 || X >= layer.width || Y >= layer.height) continue;
      const p = layer.px[Y * layer.width + X];
      const part = p >>> 24 === 255 ? stepped(share(column, row), X, Y) : 0;
      if (part > 0) picture.px[row * w + column] = inLamplight(p, Math.min(1, part), fromBelow);
    }
  }
  picture.touch();
  return { x, y, far, picture };
}

/** Light around a stone lantern: on itself, the grass and what stands beside it. */
const BESIDE = 13;

function lantern([x, y]: LightPoint): Flood {
  const front = WSL.props!.c;
  const far = front.px[y * front.width + x] >>> 24 < 128;
  const away = (X: number, Y: number) => Math.hypot(X - BESIDE, 1.2 * (Y - BESIDE)) / BESIDE;
  return flood(far, [x - BESIDE, y - BESIDE, 2 * BESIDE + 1, 2 * BESIDE + 1], false, (X, Y) => 0.95 - away(X, Y));
}

/** What stands before the tree stays dark. */
function tree(season: string, at: number): Flood {
  const { c } = seasonTree(season, at === SLAY.youngTree);
  const [left, top] = [at - TREE.ax, SLAY.BG + 1 + TREE.ground - TREE.h];
  const layer = WSL.back!.c;
  const foot = TREE.h - TREE.ground;
  return flood(true, [left, top, TREE.w, TREE.h], true, (x, y) => {
    if (layer.px[(top + y) * layer.width + left + x] !== c.px[y * TREE.w + x]) return 0;
    // What has fallen lies in the dark grass.
    const ground = y < foot ? 1 : 0.5;
    return ground * (1.22 - Math.hypot((x - TREE.ax) / 58, (y - foot) / 46));
  });
}

function prepare(season: string): void {
  ready.key = WSTB.key;
  ready.floods = [SLAY.youngTree, SLAY.tree].map((at) => tree(season, at));
  for (const light of WSTB.lights) if (isStone(light)) ready.floods.push(lantern(light));
  eachNameBoard((x, y, w, h) => {
    const inside = (X: number, Y: number) => Math.min(X, Y, w - 1 - X, h - 1 - Y);
    ready.floods.push(flood(false, [x, y, w, h], false, (X, Y) => (inside(X, Y) < 0 ? 0 : 0.62 + (0.3 * Y) / h)));
  });
}

/** Lights what the layer that has just been laid onto the frame shows of them. */
export function floodlight(far: boolean, season: string, strength: number): void {
  if (ready.key !== WSTB.key) prepare(season);
  for (const { x, y, far: behind, picture } of ready.floods) {
    if (behind !== far || hidden(x, picture.width)) continue;
    layDots(picture, x, y, strength);
  }
}
