// Trees and bushes along a street's near edge.
import { line, P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { ginkgoTree } from '../../scenery/trees';
import type { Draws, StreetKit } from '../street/types';
import { ropedPine, slenderCedar, slenderTree, youngGinkgo } from './slender';
import type { StreetThing } from './things';

const upTo = (r: Draws, n: number) => Math.floor(r() * n);

type Leaves = readonly [string, string, string];
type Foliage = Readonly<Partial<Record<SeasonId, Leaves>> & { other: Leaves }>;

const GINKGO: Foliage = {
  autumn: ['#f0c838', '#e8b020', '#f8dc68'],
  other: ['#6aa84a', '#5a9a3e', '#8ac860'],
};
const CHERRY: Foliage = {
  spring: ['#f8c8d8', '#f0a8c0', '#ffe0ea'],
  autumn: ['#c8a050', '#b08a3e', '#d8b868'],
  other: ['#5a8a44', '#4a7a3a', '#7aa858'],
};
const MOMIJI: Foliage = {
  autumn: ['#d8402a', '#b8301e', '#f06a3a'],
  other: ['#6a9a3e', '#5a8a34', '#8ab858'],
};
const PLANE: Foliage = { other: ['#6a9048', '#5a803e', '#8aac5e'] };

/** The low stone frame around a tree's foot, with earth in it and its shadow on the ground. */
function bed(x: Ctx, X: number, by: number, w = 11): void {
  const left = X - (w >> 1);
  R(x, left, by - 3, w, 3, '#8a8478');
  R(x, left, by - 3, w, 1, '#aaa498');
  R(x, left + 1, by - 2, w - 2, 1, '#5a4a3c');
  R(x, left + w - 1, by - 3, 1, 3, '#6e685e');
}

/** Takes two draws. */
function roundTree(
  { r, Sn }: StreetKit,
  x: Ctx,
  X: number,
  by: number,
  leaves: readonly string[],
  crown: number,
): void {
  bed(x, X, by);
  const trunk = 18 + upTo(r, 8);
  slenderTree(x, X, by - 3, trunk, crown + upTo(r, 4), leaves, 0.37 * X, !!Sn.snow);
}

const tree: StreetThing = (kit, x, X, by) => roundTree(kit, x, X, by, kit.Sn.tree, 9);

const streetTree =
  (foliage: Foliage): StreetThing =>
  (kit, x, X, by) =>
    roundTree(kit, x, X, by, foliage[kit.season] ?? foliage.other, 8);

/** In a low strip the ginkgos are young. */
const ginkgo: StreetThing = ({ r, Sn, season }, x, X, by, _style, { room }) => {
  bed(x, X, by);
  const young = room < 60;
  const h = young ? 12 + upTo(r, 3) : 29 + upTo(r, 5);
  r(); // Every street tree takes two draws.
  const grow = young ? youngGinkgo : ginkgoTree;
  grow(x, X, by - 3, h, GINKGO[season] ?? GINKGO.other, 0.37 * X, !!Sn.snow);
};

const palm: StreetThing = (_kit, x, X, by) => {
  for (let j = 0; j < 26; j++) P(x, X + Math.round(2 * Math.sin(0.08 * j)), by - j, j % 3 ? '#8a6a4a' : '#6a4a34');
  for (let f = 0; f < 7; f++) {
    const a = -2.6 + 0.55 * f;
    const [tipX, tipY] = [X + 1 + Math.round(9 * Math.cos(a)), by - 24 + Math.round(6 * Math.sin(a))];
    line(x, X + 1, by - 26, tipX, tipY, f % 2 ? '#3e7a3e' : '#5a9a4a');
  }
};

const pine: StreetThing = ({ season }, x, X, by) => {
  bed(x, X, by, 9);
  ropedPine(x, X, by - 2, 30, season === 'winter');
};

const cedar: StreetThing = ({ r, Sn }, x, X, by) => slenderCedar(x, X, by, 26 + upTo(r, 10), !!Sn.snow);

const BLOOMS = [
  ['#5a7ad8', '#7a9aec', '#3a5ab8'],
  ['#8a5ad0', '#a87ae8', '#6a3ab0'],
  ['#e87aa8', '#f8a0c0', '#c85a88'],
];
const LEAVES = [
  [-4, 6],
  [-2, 3],
  [1, 4],
  [3, 7],
] as const;
/** Its tones from its shady foot to the leaves in the light, and under snow. */
const BUSH = { dark: '#2c4c36', leaf: '#3e6a3a', light: '#5a8c4c', snow: '#f0f4fc', shade: '#c8d6ea' };
const hydrangea: StreetThing = ({ season, Sn }, x, X, by) => {
  for (let j = -1; j <= 1; j++) {
    const bush = X + 6 * j;
    oval(x, bush, by - 5, 5, 4, BUSH.leaf);
    R(x, bush - 4, by - 2, 9, 2, BUSH.dark);
    for (const [dx, dy] of LEAVES) P(x, bush + dx, by - dy, BUSH.light);
    if (Sn.snow) {
      oval(x, bush, by - 8, 4, 1, BUSH.shade);
      oval(x, bush - 1, by - 9, 3, 1, BUSH.snow);
    }
    if (season === 'winter') continue;
    const [bloom, light, dark] = BLOOMS[(Math.floor(X / 7) + j + 3) % 3];
    oval(x, bush, by - 7, 4, 3, bloom);
    R(x, bush - 2, by - 5, 5, 1, dark);
    R(x, bush - 2, by - 9, 3, 1, light);
    P(x, bush - 1, by - 8, light);
    P(x, bush + 1, by - 6, dark);
  }
};

export const trees = {
  tree,
  ginkgo,
  cherry: streetTree(CHERRY),
  momiji: streetTree(MOMIJI),
  plane: streetTree(PLANE),
  palm,
  pine,
  cedar,
  hydrangea,
};
