// Contact sheets of who the people are: portraits with every expression, small sprites, and the crowds of all places.
import { LOCAL_LOOKS } from '../../app/src/actors/looks/body';
import { PLACES } from '../../app/src/actors/looks/places';
import { drawPerson } from '../../app/src/actors/person/draw';
import { EXPRS } from '../../app/src/actors/person/pose';
import { portrait } from '../../app/src/actors/portrait';
import { lookOf, passengerLook } from '../../app/src/art/looks';
import { OUTFITS } from '../../app/src/art/looks/resolve';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { PASSENGER_LOOK } from '../../app/src/data/passenger-looks';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Shows the cast standing still, in three forms: full sprites on a pavement, the small passenger
 * pictures, and portraits. The word lists here are crossed with one another to make looks, while
 * the named people come from the two look tables and the crowds from made-up ids. Each entry of
 * the exported table is a function that draws its pictures when called, and the five season sheets
 * are generated from one list. A new word in a list shows up in the sheets that use it, with no
 * other change.
 */
const HAIR = [
  'short',
  'long',
  'bob',
  'bun',
  'ponytail',
  'pigtails',
  'spiky',
  'curly',
  'bald',
  'gray',
  'cap',
  'hat',
  'towel',
  'hachimaki',
  'ekiin',
  'kasa',
  'ajiro',
];
const WORN = ['scarf', 'towel', 'camera', 'bag', 'backpack', 'beads', 'headphones', 'glasses', 'mask'];
const HELD = ['fan', 'book', 'staff', 'umbrella'];
/**
 * The literal types are kept, since body in a look accepts particular words and not just any
 * string. Crossed with the 17 hair words this gives 68 pictures in each sheet that pairs them.
 */
const BODIES = ['adult', 'teen', 'elder', 'child'] as const;

/**
 * Passengers come first, then locals. Duplicates are not removed, so an id in both tables would be
 * shown twice.
 */
const named = [...Object.keys(PASSENGER_LOOK), ...Object.keys(LOCAL_LOOKS)];

const SEASONS = ['spring', 'summer', 'autumn', 'winter', 'rainy'];
/**
 * One string of accessory words, split at the spaces when the sheet is drawn; a word must
 * therefore contain no space.
 */
const THINGS =
  'backpack scarf camera bag umbrella cane fan towel beads boots box brush leaf paper thread staff rod board basket glasses mask';
/**
 * A label is made from the keys of the pose and not its values, so the six walking steps all read
 * "legF walk" and are told apart by their order. The empty pose has no keys, and its empty label
 * falls back to "stand".
 */
const POSES = [
  {},
  ...[0, 1, 2, 3, 4, 5].map((legF) => ({ legF, walk: true })),
  { arm: 'up1' },
  { arm: 'up2', wink: true },
  { sit: true },
  { bow: 1 },
  { bow: 2 },
  { bob: 1 },
];

/** People side by side on a pavement. */
function row(who: readonly string[], anim: string, gap = 22): Surface {
  const picture = new Surface(who.length * gap + 8, 44);
  const ctx = picture.getContext();
  R(ctx, 0, 0, picture.width, 44, '#a8bcc4');
  R(ctx, 0, 38, picture.width, 6, '#8a8478');
  who.forEach((look, i) => {
    // The first person stands at x = 14 and the feet are at 40, two rows into the pavement that
    // starts at 38. With a gap of 32, nine people need 296 pixels and the last stands at 270. The
    // frame number i % 8 differs between neighbours, so they need not move in step.
    drawPerson(ctx, 14 + i * gap, 40, look, { anim, f: i % 8 });
  });
  return picture;
}

/**
 * Each id spells out place, season and a running number, and the number is what varies within a
 * row. from sets the first: 0 with n = 13 gives numbers 0 to 12. drawPerson takes the id as it is,
 * so the four parts and their order matter.
 */
const crowd = (place: string, season: string, from: number, n: number) =>
  Array.from({ length: n }, (_, i) => `tf|${place}|${season}|${from + i}`);

/**
 * The rainy crowd is drawn with the umbrella animation and the other seasons with idle. For single
 * people lookOf is asked first and the local table answers where it has nothing; the cast to
 * 'granny' there merely satisfies the type of the key, whatever the id is.
 */
export const sheets: Sheets = {
  'people-named': () => {
    const rows = [];
    // Nine people to a row. The last slice may be shorter, and its picture is narrower to match,
    // because row sizes the surface by the number of people.
    for (let i = 0; i < named.length; i += 9) rows.push(named.slice(i, i + 9));
    return rows.map((who) => ({
      label: who.map((id) => id.replace('p_', '')).join(' '),
      picture: row(who, 'idle', 32),
    }));
  },
  ...Object.fromEntries(
    SEASONS.map((season) => [
      `people-${season}`,
      () =>
        PLACES.map((place) => ({
          label: `${place} ${season}`,
          picture: row(crowd(place, season, 0, 13), season === 'rainy' ? 'umbrella' : 'idle'),
        })),
    ]),
  ),
  'looks-named': () =>
    named.map((id) => ({ label: id, picture: passengerLook(lookOf(id) ?? LOCAL_LOOKS[id as 'granny']) })),
  'looks-words': () => [
    ...OUTFITS.flatMap((outfit) =>
      ['short', 'long'].flatMap((hair) =>
        [{}, { sit: true }].map((pose) => ({
          label: outfit,
          picture: passengerLook({ body: 'adult', hair, outfit, color: 'plum' }, pose),
        })),
      ),
    ),
    ...BODIES.flatMap((body) =>
      HAIR.map((hair) => ({ label: hair, picture: passengerLook({ body, hair, outfit: 'jacket', color: 'teal' }) })),
    ),
    ...THINGS.split(' ').map((acc) => ({ label: acc, picture: passengerLook({ hair: 'short', color: 'blue', acc }) })),
  ],
  'looks-poses': () =>
    [
      { body: 'adult', hair: 'long', outfit: 'suit', color: 'grey', acc: 'bag' },
      { body: 'teen', hair: 'ponytail', outfit: 'school', color: 'red' },
      { body: 'elder', hair: 'bun', outfit: 'kimono', color: 'plum', acc: 'cane' },
      { body: 'child', hair: 'cap', outfit: 'jacket', color: 'yellow', acc: 'umbrella' },
    ].flatMap((look) =>
      POSES.map((pose) => ({ label: Object.keys(pose).join(' ') || 'stand', picture: passengerLook(look, pose) })),
    ),
  'portraits-named': () => named.map((id) => ({ label: id, picture: portrait(id) })),
  'portraits-faces': () =>
    ['p_tokyo_1', 'salaryman', 'granny', 'kid_balloon'].flatMap((id) =>
      EXPRS.map((expr): SheetItem => ({ label: `${expr}`, picture: portrait(id, null, { expr }) })),
    ),
  'portraits-hair': () =>
    BODIES.flatMap((body) =>
      HAIR.map((hair) => ({
        label: `${hair}`,
        picture: portrait({ body, hair, outfit: 'jacket', color: 'teal' }),
      })),
    ),
  'portraits-clothes': () => [
    ...OUTFITS.flatMap((outfit) =>
      ['short', 'long'].map((hair) => ({
        label: outfit,
        picture: portrait({ body: 'adult', hair, outfit, color: 'indigo' }),
      })),
    ),
    ...[...WORN, ...HELD].map((acc) => ({
      label: acc,
      picture: portrait({ body: 'adult', hair: 'short', outfit: 'jacket', color: 'orange', acc }),
    })),
    { label: 'plain', picture: portrait('granny', null, { bg: false }) },
    { label: 'shape', picture: portrait('granny', null, { silhouette: true }) },
    { label: 'bare', picture: portrait(lookOf('p_nara_1') ?? {}, null, { frame: false }) },
  ],
};
