// The chores, the departure board and the days' special things at the strip's station, with the robot at work.
import '../../app/src/robot/index';
import '../../app/src/actors/index';
import { Surface } from '../../app/src/art/surface';
import type { RareView } from '../../app/src/core/records/view';
import { PROPS } from '../../app/src/data/props';
import { PROP_Z } from '../../app/src/data/station-scene';
import { mapX } from '../../app/src/render/shared/metrics';
import { rareSync } from '../../app/src/render/shared/moments/rare/state';
import { choreColumn } from '../../app/src/render/shared/station/chores/table';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { stationFrame, type Wish } from './strip-station';

/**
 * Renders the strip's station with chosen props, days and visitors, and cuts out the part to look
 * at. at builds the wish for a single chore, and around turns a wish into a whole frame of 640
 * columns and copies a piece of it. Sheets that lean on state kept between frames, the holidays
 * and the rare things, wait for each picture before starting the next, while the chores are
 * started together.
 */
type PropId = keyof typeof PROPS;
/**
 * more comes last, so a chore's own state replaces "ok".
 */
const propOf = (id: PropId, more: object = {}) => ({ id, x: PROPS[id].x, z: PROP_Z[id], state: 'ok', ...more });

/** A robot of the view at a tall column. */
const robotAt = (x: number, z: number, anim: string, more: object = {}) => ({
  x,
  y: 174,
  z,
  dir: 1,
  anim,
  mood: 0.7,
  arms: 'arms',
  legs: 'legs',
  rust: 0,
  ...more,
});

/** The piece of the station around a tall column, or around a chore's own place; its lowest rows only. */
async function around(label: string, x: number | string, wish: Partial<Wish>, w = 170, rows = 62): Promise<SheetItem> {
  await loadRooms();
  // The height is read from the wish because the cut below has to agree with the frame, which
  // takes its height from there too.
  const h = wish.h ?? 100;
  const whole = stationFrame({ w: 640, h, ...wish });
  const part = new Surface(w, Math.min(rows, h));
  // A number is a column of the tall layout and is mapped to the strip; a string is the name of a
  // chore, whose column is looked up.
  const middle = typeof x === 'number' ? mapX(x) : choreColumn(x, 0);
  // The first offset centres the column: with w 170 and a middle of 300 the frame moves by -215.
  // The second keeps the lowest rows: 62 of 100 gives -38, which drops the top 38.
  part.getContext().drawImage(whole, Math.round(w / 2 - middle), part.height - h);
  return { label, picture: part };
}

/**
 * Every other bed is wet, here the daikon and the shiso, so both kinds of soil appear in one
 * picture.
 */
const BEDS = [
  ['daikon', 'ripe'],
  ['tomato', 'grow'],
  ['shiso', 'sprout'],
  ['negi', 'seed'],
].map(([crop, stage], i) => ({ crop, stage, wet: i % 2 === 0 }));
const more = (crops: string[]) => crops.map((crop) => ({ crop, stage: 'ripe', wet: false }));

/**
 * An empty anim leaves the robot out; otherwise it stands 6 columns past the prop at the same
 * depth. wish is spread last and not merged, so a case with its own view or more would replace the
 * whole object, props or robot included.
 */
const at = (id: PropId, anim: string, prop: object, wish: Partial<Wish> = {}, label = `${id} ${anim}`) =>
  around(label, PROPS[id].x, {
    more: { props: [propOf(id, prop)], residents: [] },
    view: { robot: anim ? robotAt(PROPS[id].x + 6, PROP_Z[id], anim) : undefined },
    ...wish,
  });

const HOLIDAYS = ['setsubun', 'hanami', 'tanabata', 'obon', 'tsukimi', 'shichigosan', 'omisoka'];

export const sheets: Sheets = {
  'strip-chores': () =>
    Promise.all([
      at('veg_bed', 'water', { beds: BEDS }),
      at('veg_bed', '', { beds: more(['daikon', 'kabu', 'cabbage', 'tomato']) }, {}, 'ripe 1'),
      at('veg_bed', '', { beds: more(['negi', 'shiso', 'tea', 'imo']) }, {}, 'ripe 2'),
      at('veg_bed', '', { beds: more(['nasu', 'daikon']) }, {}, 'ripe 3'),
      at('tea_table', 'sit', { state: 'set', n: 2 }),
      at('tea_table', '', { n: 0 }, { season: 'winter' }, 'tea winter'),
      at('feeder', 'feed', { state: 'full' }),
      at('feeder', '', { state: 'empty' }, { season: 'winter' }, 'feeder winter'),
      at('laundry', 'carry', { state: 'hung' }),
      at('laundry', '', { state: 'ok' }, {}, 'laundry empty'),
      at('workbench', 'fix', { state: 'busy' }),
      at('workbench', '', { item: 'part', p: 1 }, { hour: 19 }, 'workbench evening'),
      at('workbench', '', { item: 'lantern', p: 1 }, {}, 'workbench lantern'),
      at('workbench', '', { item: 'chair', p: 1 }, {}, 'workbench chair'),
      at('festival_prep', 'carry', {}),
      at('festival_prep', '', { p: 1 }, {}, 'festival done'),
    ]),
  'strip-holidays': async () => {
    const items: SheetItem[] = [];
    // What was there before is cleared away unseen.
    let t = 4;
    for (const fest13 of HOLIDAYS)
      for (const hour of [14, 20]) {
        // Time only moves forward over the whole sheet: the first picture is taken at 64, the next
        // at 124, and the fourteenth at 844. Both frames of a pair share one time.
        t += 60;
        const frame = () => around(`${fest13} ${hour}`, 'fest13', { hour, view: { t }, more: { fest13 } }, 100, 100);
        // The harvest moon rises with the frame after the offerings.
        await frame();
        items.push(await frame());
      }
    return items;
  },
  'strip-rare': async () => {
    const rareDecor = ['daruma', 'maneki', 'tanuki_statue', 'glass_furin', 'stone_lantern'];
    const seen = async (id: string, x: number, w: number, wish: Partial<Wish> = {}) => {
      const rare = { id, t: 0.5 } as RareView;
      // The shared rare state is told of the thing at two times, 24 apart, before the frame is
      // painted.
      for (const t of [-20, 4]) rareSync({ rare, t });
      // Without a height in the wish the last argument is undefined, so the default of 62 rows
      // holds; the rainbows and gold_yokai name one and are shown at full height.
      const item = await around(
        `${id} ${wish.hour ?? ''} ${wish.h ?? ''}`,
        x,
        { view: { rare }, more: { rareDecor }, ...wish },
        w,
        wish.h,
      );
      // The rare state outlives this call, so it is emptied here to keep one case out of the next.
      rareSync({ rare: null, t: 0 });
      return item;
    };
    // The cases must run in turn. around waits for the rooms after the rare state is set, so with
    // Promise.all a later case would replace that state before an earlier one had painted.
    return [
      await seen('merchant', 135, 120),
      await seen('none', 14, 120),
      await seen('rainbow2', 90, 640, { h: 100, hour: 15 }),
      await seen('rainbow2', 90, 640, { h: 200, hour: 10 }),
      await seen('gold_yokai', 90, 640, { h: 100, hour: 22 }),
    ];
  },
  'strip-day-100': async () => {
    const items: SheetItem[] = [];
    // Each h is also passed as the number of rows, so these pieces show the strip at its full
    // height.
    for (const [h, hour] of [
      [100, 12],
      [100, 20.5],
      [200, 20.5],
      [70, 12],
    ])
      items.push(
        await around(`day 100 ${h} ${hour}`, 90, { h, hour, season: 'summer', more: { fest100: true } }, 420, h),
      );
    return items;
  },
  'strip-story': async () => {
    const gifts13 = ['aoi_photo', 'genzo_letter', 'tea_tin', 'station_painting', 'tanuki_friend', 'kutani_plate'];
    // t is given by hand to hold the visitor at a chosen point: 0.5 for the talk and 0.96 for the
    // wave.
    const arc13 = (anim: string, t: number) => ({ arc: 'aoi', at: 'station', anim, t, look: null });
    return [
      await around('gifts', 24, { more: { gifts13 } }, 100),
      await around('talks', 90, { view: { arc13: arc13('talk', 0.5), robot: robotAt(84, 0.4, 'listen') } }, 100),
      await around('waves', 90, { view: { arc13: arc13('listen', 0.96), robot: robotAt(84, 0.4, 'wave') } }, 100),
    ];
  },
  'strip-all-chores': async () => {
    const ids = ['veg_bed', 'tea_table', 'feeder', 'laundry', 'workbench', 'festival_prep'] as const;
    // The bed is described by its list of crops, the other chores by a state and a count; their
    // places still come from propOf.
    const props = ids.map((id) => propOf(id, id === 'veg_bed' ? { beds: BEDS } : { state: 'set', n: 2 }));
    // Waiting together does no harm here: once the rooms are there, each frame is painted and
    // copied without another await.
    return Promise.all([70, 100, 150, 200].map((h) => around(`height ${h}`, 90, { h, more: { props } }, 400, h)));
  },
};
