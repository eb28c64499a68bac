// Contact sheets of the kit itself: letters, lights, skies.
import { BAYER, css, mix3, mul3 } from '../../app/src/art/kit';
import { bigLabel, FONT, label } from '../../app/src/art/label';
import { passenger } from '../../app/src/art/passengers';
import { ell, glow, heart, P, R, sparkle } from '../../app/src/art/pixels';
import { env, SEASON, season, seasonIcon } from '../../app/src/art/sky';
import { type RobotSpriteOptions, robot, robotDoodle } from '../../app/src/art/small-robot';
import { cat, patternIcon, pickup } from '../../app/src/art/small-things';
import { Surface } from '../../app/src/art/surface';
import type { Sheets } from '../sheet';

/**
 * Draws the art kit's small pictures, mostly by running one drawing function through a list of
 * options and labelling each result with the options used. Sky and weather need more: `view`
 * paints a landscape from the colours that `env` gives for an hour and `season` for a time of
 * year. The colours here fill the rows of the outlined letters, from white down to orange.
 */
const rows = ['#fff', '#ffe', '#fd8', '#fb4', '#e82'];

/** A small landscape under the sky of an hour. */
function view(hour: number, id: string, weather = 'clear', scene = 'station'): Surface {
  // Rows 0 to 26 are sky, and the nine below are ground.
  const picture = new Surface(40, 36);
  const ctx = picture.getContext();
  const e = env(hour, id, weather, scene);
  // Ground, trunk and leaves take the tint of the hour; the sky's colours are used as `env` gives
  // them.
  const lit = (c: string) => css(mul3(c, e.tint));
  for (let y = 0; y < 27; y++) {
    for (let x = 0; x < 40; x++) {
      // Cuts the sky into twelve steps and dithers between them. Row 10 comes to 4.6, so a matrix
      // value of 6 or more lifts the pixel to step 5 and a lower one leaves it at 4. Row 26 gives
      // exactly 1, the horizon's colour.
      const t = Math.floor((y / 26) * 12 + (BAYER[4 * (y % 4) + (x % 4)] + 0.5) / 16) / 12;
      // The upper half runs from top to middle and the lower from middle to horizon: t 0.25 is
      // halfway through the first, and both meet in the middle colour at 0.5.
      P(ctx, x, y, css(t < 0.5 ? mix3(e.top, e.mid, 2 * t) : mix3(e.mid, e.hor, 2 * t - 1)));
    }
  }
  // Places depend only on the number, so stars join without moving as the sky darkens: `stars` at
  // 0.5 shows numbers 0 to 5, with number 3 at (11, 8).
  for (let i = 0; i < 12; i++) if (i / 12 < e.stars) P(ctx, (i * 17) % 40, (i * 7) % 13, '#ffffff');
  // The disc is mixed from the sky's top colour, so a low `sunA` makes it fade into the sky.
  if (e.sunA && !e.dark) ell(ctx, 30, 6, 2, 2, css(mix3(e.top, e.rim, e.sunA)));
  const { grass, grassL, grassD, tree, near } = season(id);
  R(ctx, 0, 27, 40, 9, lit(grass));
  R(ctx, 0, 27, 40, 1, lit(grassL));
  R(ctx, 0, 34, 40, 2, lit(grassD));
  for (const [i, c] of near.entries()) ell(ctx, 22 + 4 * i, 26, 2, 1, lit(c));
  R(ctx, 9, 22, 2, 7, lit('#5a4038'));
  // Leaves cycle through three columns and rise three pixels with every second colour: number 2
  // sits at (13, 17), number 3 at (7, 17).
  for (const [i, c] of tree.entries()) ell(ctx, 7 + 3 * (i % 3), 20 - 3 * (i >> 1), 3, 2, lit(c));
  return picture;
}

/**
 * Closer together around morning and evening, when the sky changes fastest.
 */
const HOURS = [0, 4.5, 5.5, 6.2, 7, 9, 13, 16, 17.3, 18.3, 19.1, 20, 21];
const WEATHERS = ['clear', 'cloudy', 'rain', 'storm', 'fog', 'snow'];

/**
 * Most entries change one thing against the plain robot, which comes first. In the walking steps,
 * `armF` follows `legF` so that arms and legs swing together.
 */
const ROBOTS: RobotSpriteOptions[] = [
  {},
  ...['open', 'angry', 'blink', 'closed', 'happy', 'sad', 'off'].map((eyes) => ({ eyes })),
  ...['smile', 'sad', 'o', 'grit'].map((mouth) => ({ mouth })),
  ...[1, 2, 3].map((legF) => ({ legF, armPose: 'swing', armF: legF })),
  ...[0, 1].map((legF) => ({ legs: 'wheels', legF })),
  ...[0, 1].map((legF) => ({ legs: 'springs', legF })),
  ...['limp', 'up', 'wave'].map((armPose) => ({ armPose, armF: 1 })),
  ...[0, 1].map((armF) => ({ armPose: 'punch', armF })),
  ...[0, 1, 2].map((armF) => ({ armPose: 'sweep', armF })),
  { arms: 'broom' },
  { arms: 'lantern' },
  ...[3, 9].map((rn) => ({ rn })),
  { antenna: 'bent' },
  { antenna: 'dim' },
  ...['straw_hat', 'onsen_towel', 'deer_headband', 'neon_antenna', 'fox_mask'].map((wh) => ({ wh })),
  ...['red_scarf', 'furoshiki'].map((wn) => ({ wn })),
  { wb: 'happi' },
  ...['momiji_pin', 'ajisai', 'gold_leaf'].map((wg) => ({ wg })),
  { head: 1, sag: 1, bob: 1 },
];

/**
 * The empty pose gives an empty label, which the sheet replaces with the passenger's id.
 */
const POSES = [
  {},
  ...[0, 1, 2, 3, 4, 5].map((legF) => ({ legF, walk: true })),
  { arm: 'up1' },
  { arm: 'up2', wink: true },
  { sit: true },
  { bow: 1 },
  { bow: 2 },
  { tail: 1, bob: 1 },
];

export const sheets: Sheets = {
  // The font is split after 28 letters to keep the rows short; a longer font makes only the second
  // row grow.
  labels: () => [
    { label: 'all', picture: label([...FONT.keys()].slice(0, 28).join('')) },
    { label: 'all', picture: label([...FONT.keys()].slice(28).join('')) },
    { label: 'out', picture: label('Combo 12', { out: '#1a1622', rows }) },
    { label: 'shadow', picture: label('Ready!', { out: '#1a1622', shadow: '#5a2a3e', sc: 2 }) },
    ...['S', 'A', 'B', 'C', 'R8'].map((s) => ({
      label: s,
      picture: bigLabel(s, { k: 2, px: 1, rows, out: '#1a1622', shadow: '#5a2a3e' }),
    })),
  ],
  'small-robot': () => [
    ...ROBOTS.map((o) => ({ label: Object.values(o).join(' ').slice(0, 11), picture: robot(o) })),
    { label: 'doodle', picture: robotDoodle() },
  ],
  // The label is made of the pose's values, cut to eight characters: arm 'up2' with a wink reads
  // "up2 true".
  passengers: () =>
    ['granny', 'student', 'salaryman', 'traveler', 'foxlady'].flatMap((id) =>
      POSES.map((pose) => ({ label: Object.values(pose).join(' ').slice(0, 8) || id, picture: passenger(id, pose) })),
    ),
  'small-things': () => [
    ...[0, 1, 2, 3].map((f) => ({ label: `cat ${f}`, picture: cat(f) })),
    ...['herb', 'part', 'stone', 'wood', 'firefly'].map((kind) => ({ label: kind, picture: pickup(kind) })),
    ...['waves', 'circles', 'lines', 'chaos'].map((kind) => ({ label: kind, picture: patternIcon(kind) })),
  ],
  // Rows follow the keys of `SEASON`, so a season added there gets its thirteen hours here.
  // Weather and scene stay at the defaults of `view`.
  sky: () => Object.keys(SEASON).flatMap((id) => HOURS.map((h) => ({ label: `${id} ${h}`, picture: view(h, id) }))),
  weather: () => [
    ...[12, 18, 23].flatMap((h) => WEATHERS.map((w) => ({ label: `${w} ${h}`, picture: view(h, 'summer', w) }))),
    { label: 'night scene', picture: view(23, 'summer', 'clear', 'night') },
    ...Object.keys(SEASON).map((id) => ({ label: id, picture: seasonIcon(id) })),
  ],
  // The first row changes the radius, down to 0 as the smallest case; the second keeps radius 12
  // and changes the third argument.
  glows: () => [
    ...[0, 2, 3, 5, 8, 12, 20].map((r) => ({ label: `r${r}`, picture: glow(r, '#ffd060') })),
    ...[2, 3, 8].map((n) => ({ label: `n${n}`, picture: glow(12, '#ff8a4a', n) })),
    { label: 'heart', picture: heart('#ff5a7a') },
    { label: 'spark', picture: sparkle('#ffe070') },
    { label: 'big', picture: sparkle('#ffe070', true) },
  ],
};
