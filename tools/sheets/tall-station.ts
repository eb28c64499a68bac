// The home station in the full window as one frame draws it: seasons, hours, weather, ruined to rebuilt, trains and people.
import { BLD_IDS } from '../../app/src/art/station/buildings';
import { Surface } from '../../app/src/art/surface';
import type { View } from '../../app/src/core/records/view';
import { buf } from '../../app/src/render/surface';
import { frameTall } from '../../app/src/render/tall/frame';
import { quietView } from '../../app/src/render/testing';
import { wxBegin, wxEnd } from '../../app/src/render/weather/state';
import type { SheetItem } from '../sheet';
import { inRooms } from '../sheet-rooms';

/**
 * Used by `station` only when more than two buildings stand, so the sheet of states shows none of
 * these at 0 and all of them from 3 on.
 */
const PROPS = [
  ['bucket', 96],
  ['broom', 102],
  ['crate', 148],
  ['sparrows', 72],
  ['bench', 80],
  ['bird_feeder', 38],
  ['pots', 46],
  ['laundry', 132],
  ['dog', 74],
  ['bicycle', 140],
  ['vending', 86],
].map(([id, x]) => ({ id, x, state: 'ok' }));

/** `standing`: how many buildings are whole, in their order; the next one is being built. */
export const station = (standing: number, residents = 0) => ({
  cosy: [],
  buildings: BLD_IDS.map((id, i) => ({
    id,
    state: i < standing ? 'done' : i === standing ? 'build' : 'ruin',
    p: i < standing ? 1 : 0.5,
  })),
  props: standing > 2 ? PROPS : [],
  lit: true,
  residents: Array.from({ length: residents }, (_, i) => ({ id: `res${i}`, x: 30 + 34 * i, anim: 'idle', dir: 1 })),
});

/**
 * The robot's plain state. Sheets spread it and change single fields, and the towns' sheets borrow
 * it with a place of their own.
 */
export const ROBOT = { x: 112, y: 172, z: 0.5, dir: 1, anim: 'idle', mood: 0.3, arms: 'none', legs: 'none', rust: 0.2 };
const PEOPLE = [
  { id: 'salaryman', x: 42, y: 174, dir: 1, anim: 'sit', state: 'wait', ent: 0 },
  { id: 'grandma', x: 76, y: 178, dir: -1, anim: 'talk', state: 'wait', ent: 0 },
  { id: 'student', x: 136, y: 170, dir: -1, anim: 'walk', state: 'wait', ent: 0 },
];
/**
 * Every view carries this as its train state, whether or not a train stands in the station.
 */
const OWN = { cars: ['loco', 'passenger'], condition: 0.7, clean: 0.9, paint: 'green', lamps: true };

export function viewOf(wish: object): View {
  const plain = { season: 'autumn', hour: 12, t: 4, scene: 'station', weather: 'clear', robotFound: true, dim: 0 };
  // Later spreads win, so a wish can replace any default. The merge is shallow: a wish with
  // `station` must bring the whole record, or null for the sheet that relies on `repairs` and
  // `home` instead.
  return quietView({ ...plain, station: station(20), trainState: OWN, passengers: [], pickups: [], ...wish });
}

/** The frame as it stands after its eased parts have settled. */
export function tallPicture(wish: object, frames = 3): Surface {
  // One view serves all the frames, so whatever a frame changes in it is still there for the next.
  const view = viewOf(wish);
  for (let i = 0; i < frames; i++) {
    // wxBegin and wxEnd enclose each single frame; the pair has to stay inside the loop, around
    // frameTall.
    wxBegin(view, 2);
    frameTall(view, 0.03);
    wxEnd(view);
    // The clock moves by the same step that frameTall was given. Three frames from t 4 are drawn
    // at 4, 4.03 and 4.06; 90 frames cover 2.7.
    view.t += 0.03;
  }
  // A copy, because the next call paints into the same buffer.
  const picture = new Surface(buf.width, buf.height);
  picture.px.set(buf.px);
  return picture;
}

/** The part of the frame that the station fills. */
function part(wish: object, top = 90, h = 110, frames = 3): Surface {
  // The width is read before the frame is drawn, so this counts on frameTall leaving the buffer's
  // width as it is. With the default top and height the picture shows rows 90 to 199.
  const picture = new Surface(buf.width, h);
  picture.getContext().drawImage(tallPicture(wish, frames), 0, -top);
  return picture;
}

const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const each = <T>(list: readonly T[], paint: (value: T) => Surface): SheetItem[] =>
  list.map((value) => ({ label: String(value), picture: paint(value) }));
const busy = { robot: ROBOT, passengers: PEOPLE };
/**
 * Wrapped in a `train` key so that it can be spread straight into a wish beside `busy`.
 */
const train = (kind: string, x: number, doors = 0) => ({ train: { kind, x, doors, state: 'stop', carry: [] } });

/**
 * Each family is a function, so only the sheets asked for are painted. Where a pose or a door
 * needs time to settle, the family asks for more frames than the usual three.
 */
const families: Record<string, () => SheetItem[]> = {
  'tall-seasons': () => each(SEASONS, (season) => tallPicture({ season, ...busy })),
  'tall-hours': () => each([5, 6.5, 12, 17.5, 18.5, 19.5, 23], (hour) => tallPicture({ hour, ...busy })),
  'tall-weather': () => each(['clear', 'rain', 'fog', 'snow'], (weather) => tallPicture({ weather, ...busy })),
  'tall-states': () => each([0, 3, 4, 9, 20], (standing) => part({ station: station(standing) })),
  'tall-close': () => each(SEASONS, (season) => part({ season })),
  'tall-classic': () =>
    each([false, true], (done) => {
      // Five finds in a row, at x 24, 46, 68, 90 and 112.
      const pickups = ['herb', 'part', 'stone', 'wood', 'firefly'].map((kind, i) => ({ kind, x: 24 + 22 * i, y: 170 }));
      const home = { home_cat: done };
      return part({ station: null, repairs: { lantern: done, bench: done, roof: done }, pickups, home });
    }),
  'tall-open': () => [{ label: 'props', picture: part({}, 120, 64) }],
  'tall-ground': () => each(SEASONS, (season) => part({ season }, 176, 144)),
  'tall-trains': () => [
    ...each([0, 0.5, 1], (doors) => part({ ...train('local', 6, doors), ...busy })),
    ...each([18.8, 22], (hour) => part({ ...train('local', 6), hour, ...busy })),
    ...each([12, 22], (hour) => part({ ...train('own', 36, 1), hour, ...busy })),
    ...each(['clear', 'fog'], (weather) => part({ ...train('yokai', 6), hour: 23, weather, scene: 'night' })),
  ],
  'tall-life': () => [
    { label: 'residents', picture: part({ station: station(20, 4), robot: ROBOT }) },
    ...each(['sit', 'sweep', 'fix', 'wave', 'sleep', 'carry'], (anim) =>
      part({ robot: { ...ROBOT, x: anim === 'sit' ? 44 : 112, anim, target: { kind: 'work', x: 120 } } }, 90, 110, 70),
    ),
  ],
};

/** Seated people, close by, alone and before a train. */
families['tall-seats'] = () => {
  // The robot and the bench it aims at share one x. A seat is moved by changing both, as `other`
  // does with 80.
  const robot = { ...ROBOT, x: 50, anim: 'sit', target: { id: 'bench', kind: 'bench', x: 50 } };
  const sitting = { robot, passengers: [{ ...PEOPLE[0], x: 38 }, PEOPLE[1]] };
  const other = { ...robot, x: 80, target: { ...robot.target, x: 80 } };
  // Here the seated passenger is 6 from the robot, against 12 in `sitting`.
  const apart = { robot: other, passengers: [{ ...PEOPLE[0], x: 74 }] };
  const before = train('local', 6, 1);
  // The order is alone, train, alone, train, since the label is taken from whether the index is
  // odd.
  return [sitting, { ...sitting, ...before }, apart, { ...apart, ...before }].map((wish, i) => {
    const picture = new Surface(90, 60);
    // Ninety frames let the sitting pose settle; then a window of 90 by 60 is taken from column
    // 10, row 128.
    picture.getContext().drawImage(tallPicture(wish, 90), -10, -128);
    return { label: i % 2 ? 'train' : 'alone', picture };
  });
};

export const sheets = inRooms(families);
