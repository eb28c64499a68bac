// Contact sheets of the home station's buildings: every state, both sizes, three seasons.
import { R } from '../../app/src/art/pixels';
import { BLD_IDS, type BuildingSprite, bld, bld15 } from '../../app/src/art/station/buildings';
import { seasonTree } from '../../app/src/art/station/wide/season-tree';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Makes contact sheets for two painters called in the same way, bld for the tall size and bld15
 * for the wide one. Some sheets are written out by hand; the loop at the end adds, for each
 * painter and season, one sheet of done buildings and two that go through the states. Every entry
 * is a function, so nothing is painted until its sheet is asked for.
 */
type Painted = typeof bld;
const STATES: [string, number?][] = [
  ['ruin'],
  ['build', 0],
  ['build', 0.25],
  ['build', 0.5],
  ['build', 0.75],
  ['build', 1],
  ['done'],
];
const SEASONS = ['spring', 'autumn', 'winter'];

/**
 * A painter may give null; the 1 by 1 picture then keeps the label's place on the sheet.
 */
const item = (label: string, sprite: BuildingSprite | null): SheetItem => ({
  label,
  picture: sprite?.c ?? new Surface(1, 1),
});
/**
 * Ruin and done carry no p, so their label falls back to the state; ?? keeps a p of 0 as "0".
 */
const states = (paint: Painted, ids: readonly string[], season: string) => () =>
  ids.flatMap((id) => STATES.map(([state, p]) => item(`${id} ${p ?? state}`, paint(id, state, season, p))));
const done = (paint: Painted, season: string) => () => BLD_IDS.map((id) => item(id, paint(id, 'done', season, 1)));

/** Done buildings side by side on one ground, as the station shows them. */
function street(paint: Painted, ids: readonly string[], season: string): Surface {
  const sprites = ids.map((id) => paint(id, 'done', season, 1)!);
  const height = Math.max(...sprites.map((s) => s.c.height)) + 4;
  // The sum starts at 4 to leave 2 columns at each end: sprites 20 and 30 wide give a picture of
  // 54, with the second at column 22.
  const picture = new Surface(
    sprites.reduce((sum, s) => sum + s.c.width, 4),
    height,
  );
  const x = picture.getContext();
  R(x, 0, 0, picture.width, height, '#a8d4ec');
  R(x, 0, height - 4, picture.width, 4, season === 'winter' ? '#e6eef6' : '#8a9a5c');
  let at = 2;
  for (const s of sprites) {
    // The + 1 sinks a sprite's last row into the ground: at height 64, a sprite 40 high starts at
    // row 21 and ends on row 60, the ground's first.
    x.drawImage(s.c, at, height - 4 - s.c.height + 1);
    at += s.c.width;
  }
  return picture;
}

const halves = [BLD_IDS.slice(0, 10), BLD_IDS.slice(10)];
const sheets: Sheets = {
  'station-street': () =>
    [bld, bld15 as Painted].flatMap((paint) =>
      [BLD_IDS.slice(1, 7), BLD_IDS.slice(7, 13), BLD_IDS.slice(13)].map((ids) => ({
        label: 'street',
        picture: street(paint, ids, 'autumn'),
      })),
    ),
  'station-trees': () =>
    ['spring', 'rainy', 'summer', 'autumn', 'winter'].map((season) => ({
      label: season,
      picture: seasonTree(season).c,
    })),
  'station-bays': () => [0, 1, 2].map((mod) => item(`bay ${mod}`, bld15('roof', 'done', 'autumn', 1, mod))),
};
for (const [size, paint] of [
  ['tall', bld],
  ['wide', bld15 as Painted],
] as const) {
  for (const season of SEASONS) {
    sheets[`station-${size}-${season}`] = done(paint, season);
    halves.forEach((ids, i) => {
      sheets[`station-${size}-${season}-${i + 1}`] = states(paint, ids, season);
    });
  }
}

export { sheets };
