// By night a lantern at its foot gives the strip's great tree its own colours back, and the lanterns beside it the board with the
// station's name: one strong colour in every part of the picture, and around it the night stays as quiet and deep as it is.
import { bld15 } from '../../../art/station/buildings';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import type { Surface } from '../../../art/surface';
import { layDots } from '../../layers/onto-frame';
import { around, ownColours, showsAt, upTheTree } from '../../light/own-colours';
import { eachNameBoard, SLAY } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { hidden, type LightPoint, WSTB } from '../../traces';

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

/** As far as a stone lantern lights itself, the grass and what stands beside it. */
const BESIDE = 13;

function lantern([X, Y]: LightPoint): Flood {
  const front = WSL.props!.c;
  const far = front.px[Y * front.width + X] >>> 24 < 128;
  const [x, y, size] = [X - BESIDE, Y - BESIDE, 2 * BESIDE + 1];
  const picture = ownColours(far ? WSL.back!.c : front, [x, y, size, size], around(BESIDE, 0.95));
  return { x, y, far, picture };
}

/** What stands before the tree stays dark. */
function tree(season: string): Flood {
  const { c } = seasonTree(season);
  const [x, y] = [SLAY.tree - TREE.ax, SLAY.BG + 1 + TREE.ground - TREE.h];
  const layer = WSL.back!.c;
  const share = upTheTree(TREE.ax, TREE.h - TREE.ground);
  const isTree = showsAt(layer, x, y, c);
  const picture = ownColours(layer, [x, y, TREE.w, TREE.h], (X, Y) => (isTree(X, Y) ? share(X, Y) : 0), true);
  return { x, y, far: true, picture };
}

/** Rows by which a board that hangs askew is lower at its other end, and how light its paper is at least. */
const ASKEW = 9;
const PAPER = 140;

/** The board alone, column by column from its upper edge to its lower one: an old one hangs askew. */
function nameBoard(x: number, y: number, w: number, h: number): Flood {
  const { px, width } = WSL.props!.c;
  const isPaper = (X: number, Y: number) => {
    const p = px[(y + Y) * width + x + X];
    return p >>> 24 === 255 && Math.min(p & 255, (p >>> 8) & 255, (p >>> 16) & 255) > PAPER;
  };
  const edges = Array.from({ length: w }, (_, X) => {
    const rows = Array.from({ length: h + ASKEW }, (_, Y) => Y).filter((Y) => isPaper(X, Y));
    const top = (rows[0] ?? h + ASKEW) - 1;
    return [top, top + h - 1];
  });
  const share = (X: number, Y: number) =>
    Y >= edges[X][0] && Y <= edges[X][1] ? 0.62 + (0.3 * (Y - edges[X][0])) / h : 0;
  return { x, y, far: false, picture: ownColours(WSL.props!.c, [x, y, w, h + ASKEW], share) };
}

const CART = 'ramen_stand';

/** Between its two lanterns the food cart is warm: most of all curtain and counter, and less towards its wheels. */
function cart(season: string): Flood | null {
  const at = SLAY.items.find(({ id }) => id === CART);
  const shape = bld15(CART, 'done', season);
  if (!at || !shape) return null;
  const { px, width: w, height: h } = shape.c;
  const [x, y] = [at.x - shape.ax, at.g - h + 1];
  const burns = ([X, Y, , , kind]: LightPoint) => kind === 'lantern' && X > x && X < x + w && Y > y;
  if (!WSTB.lights.some(burns)) return null;
  const share = (X: number, Y: number) =>
    px[Y * w + X] >>> 24 ? 0.68 - 0.3 * Math.abs(X / w - 0.5) - 0.7 * Math.abs(Y / h - 0.5) : 0;
  return { x, y, far: false, picture: ownColours(WSL.props!.c, [x, y, w, h], share) };
}

function prepare(season: string): void {
  ready.key = WSTB.key;
  ready.floods = [tree(season)];
  for (const light of WSTB.lights) if (isStone(light)) ready.floods.push(lantern(light));
  eachNameBoard((x, y, w, h) => {
    ready.floods.push(nameBoard(x, y, w, h));
  });
  const food = cart(season);
  if (food) ready.floods.push(food);
}

/** Lights what the layer that has just been laid onto the frame shows of them. */
export function floodlight(far: boolean, season: string, strength: number): void {
  if (ready.key !== WSTB.key) prepare(season);
  for (const { x, y, far: behind, picture } of ready.floods) {
    if (behind === far && !hidden(x, picture.width)) layDots(picture, x, y, strength);
  }
}
