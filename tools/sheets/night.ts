// The home station at night as one frame draws it, in both layouts: the robot's watch, his dreams, the far trains, wards and barrier, the
// yokai's visit with each outcome, and what it leaves behind.
import { Surface } from '../../app/src/art/surface';
import type { View } from '../../app/src/core/records/view';
import { V8 } from '../../app/src/data/wards';
import { N20D, N20DL } from '../../app/src/render/night/dream/bubble';
import { DREAM_H, DREAM_W } from '../../app/src/render/night/dream/places';
import { WIDE } from '../../app/src/render/shared/metrics';
import { frameWide } from '../../app/src/render/strip/frame';
import { lastWide } from '../../app/src/render/surface';
import { frame, WVIS } from '../../app/src/render/traces';
import { wxBegin, wxEnd } from '../../app/src/render/weather/state';
import type { SheetItem } from '../sheet';
import { inRooms } from '../sheet-rooms';
import { rideFrame, rideView } from './ride';
import { cut } from './strip-station';
import { ROBOT, station, tallPicture, viewOf } from './tall-station';

/**
 * Renders the station at night and the things that happen there, as pairs of pictures: a cut from
 * the wide strip and a cut from the tall layout. Builders such as watch, guarded and visit make
 * partial wishes, both merges them over a common night and sends them through the two renderers,
 * and the families table names the resulting sheets. Dreams and the night ride go their own way,
 * the first straight to the dream painters, the second through the ride's helpers. The strip
 * renderer works on shared globals, so its pictures must be made one after another.
 */
const WATCH = {
  on: true,
  occ: null as string | null,
  part: 'eve',
  stage: 'do',
  el: 3,
  step: 1,
  tx: 112,
  sleep: -1,
  andon: 15,
  xs: [30, 74, 118, 160],
  az: 0.2,
  dreamSec: 150,
  dreamFade: 4,
  far: null as object | null,
  seed: 3,
  offer: false,
};
const watch = (more: object = {}) => ({ ...WATCH, ...more });

/** The strip's whole world after its eased parts have settled. */
function stripPicture(wish: object, height = 100, frames = 3): Surface {
  // The same view is drawn in all the frames and its clock moves on by 0.03 after each. With three
  // frames and a start at 40, the frames are drawn at 40, 40.03 and 40.06, and the last one is
  // kept.
  const view = viewOf(wish) as View;
  // WIDE is shared with the renderer and is not put back afterwards, so it is set afresh for each
  // picture. The backing size is twice the logical one, matching k0: height 100 gives 200 rows.
  Object.assign(WIDE, { iw: 640, ih: height, bw: 1280, bh: 2 * height, k0: 2 });
  WVIS.full = true;
  frame.view = view;
  for (let i = 0; i < frames; i++) {
    // wxBegin and wxEnd enclose each frame and must stay paired around frameWide, with the same
    // view.
    wxBegin(view, 2);
    frameWide(view, 0.03);
    wxEnd(view);
    view.t += 0.03;
  }
  WVIS.full = false;
  const whole = lastWide()!;
  const picture = new Surface(whole.width, whole.height);
  // The pixels are copied into a surface of their own, so a later frame drawn on the renderer's
  // surface cannot change a picture already returned.
  picture.px.set(whole.px);
  return picture;
}

const PARKED = { train: { kind: 'own', x: 36, doors: 0, state: 'park', carry: [] } };
/**
 * Spread before each wish in both, so a wish can replace hour, t or station. The merge is shallow:
 * a wish with its own station must repeat the level and lit, as guarded does.
 */
const night = { hour: 23, t: 40, station: { ...station(20), lit: true } };
/** `inStrip`: the strip shows another scene. */
const both = (
  label: string,
  wish: { inStrip?: string; [more: string]: unknown },
  left = 190,
  wide = 340,
): SheetItem[] => [
  {
    label: `strip ${label}`,
    picture: cut(stripPicture({ ...night, ...wish, scene: wish.inStrip ?? 'station' }), left, 0, wide, 100),
  },
  { label: `full ${label}`, picture: cut(tallPicture({ ...night, ...wish }), 0, 70, 180, 160) },
];

/**
 * The robot's own place is x; tx goes into the watch record as a separate target. They differ for
 * most of these: when fixing, he is at 129 and the target at 138.
 */
const OCCUPATIONS: readonly (readonly [occ: string, anim: string, x: number, tx: number])[] = [
  ['tea', 'sit', 80, 80],
  ['fix', 'fix', 129, 138],
  ['radio', 'sit', 132, 142],
  ['note', 'read', 106, 115],
  ['offer', 'bow', 24, 15],
  ['stars', 'sit', 36, 0],
];
const occupations = (more: object = {}) =>
  OCCUPATIONS.flatMap(([occ, anim, x, tx]) => {
    // Star watching is the one occupation with a z near 0; the others share 0.86.
    const z = occ === 'stars' ? 0.06 : 0.86;
    return both(occ, { n20: watch({ occ, tx }), robot: { ...ROBOT, x, z, anim, mood: 0.2 }, ...more });
  });

const far = (kind: string, dir: number, p: number) =>
  both(`${kind} ${dir}`, { n20: watch({ far: { p, kind, dir } }), robot: ROBOT }, 0, 640);

function dreams(): SheetItem[] {
  return N20DL.flatMap((id) =>
    [0, 2.7, 5.4, 8.1].map((t) => {
      const picture = new Surface(DREAM_W, DREAM_H);
      N20D[id](picture.getContext(), t);
      return { label: id, picture };
    }),
  );
}

/**
 * The wards appear in the order of V8.WARDS, all finished and lit. guarded takes them from the
 * front, so a count of 5 means the first five entries, and more is merged into the station itself,
 * which is how damage gets there.
 */
const WARDS = Object.entries(V8.WARDS).map(([id, { x }]) => ({ id, x, lit: true, state: 'done', p: 1 }));
const guarded = (barrier: number, count = WARDS.length, more: object = {}) => ({
  station: { ...station(20), lit: true, wards: { level: 5, items: WARDS.slice(0, count), barrier }, ...more },
});
const VISITORS = ['tanuki', 'karakasa', 'kappa', 'oni', 'yuki_onna'];
const YOKAI_TRAIN = { train: { kind: 'yokai', x: 6, doors: 1, state: 'stop', carry: [] } };
/**
 * The strip shows the night scene here, while the tall picture keeps the scene of its own wish.
 * Only the repelled outcome runs in barrier mode; the other outcomes take place at the station. t
 * is the moment within the visit, not the clock t of the view.
 */
const visit = (outcome: string, t: number, wish: object = guarded(0.8)) =>
  both(
    `${outcome} ${t}`,
    {
      ...{ ...wish, ...YOKAI_TRAIN, robot: { ...ROBOT, anim: 'lantern' }, inStrip: 'night' },
      nightAuto: { yokai: VISITORS, t, outcome, mode: outcome === 'repelled' ? 'barrier' : 'station', barrier: 0.8 },
    },
    0,
    700,
  );
const RIDERS = [
  { id: 'tanuki', x: 40, y: null, anim: 'walk' },
  { id: 'kodama', x: 112, y: null, anim: 'hop' },
  { id: 'oni', x: 128, y: 'roof', anim: 'roof' },
  { id: 'yuki_onna', x: 150, y: null, anim: 'flee' },
];
const nightRide = () =>
  [false, true].flatMap((home) =>
    [{ w: 480, h: 100 }, {}].map((size) => {
      const wish = { ...size, hour: 22, home, d: 1000 };
      const { ride, trainState } = rideView(wish);
      const upgrades = ['ofuda_cab', 'suzu_bell', 'chochin_lamp'];
      // The riders and upgrades are added to copies of what rideView made for this wish, so the
      // remaining fields of ride and trainState survive when they are handed back through more.
      const more = { ride: { ...ride, night: true, yokai: RIDERS }, trainState: { ...trainState, upgrades } };
      const whole = rideFrame({ ...wish, more });
      const label = `${'w' in size ? 'strip' : 'full'} ${home ? 'home' : 'out'}`;
      // The presence of w tells the layouts apart: the sized picture is kept whole, the other is
      // cut to a band that starts at row 130.
      return { label, picture: 'w' in size ? whole : cut(whole, 0, 130, 180, 130) };
    }),
  );
/**
 * Each mark is copied, so a write to a mark's own fields while drawing does not reach the V8
 * table.
 */
const damage = V8.DAMAGE.map((mark) => ({ ...mark }));

const families: Record<string, () => SheetItem[]> = {
  'night-watch': occupations,
  'night-watch-train': () => occupations(PARKED),
  'night-dreams': dreams,
  'night-asleep': () => both('asleep', { n20: watch({ sleep: 200 }), robot: { ...ROBOT, anim: 'sleep' } }),
  'night-far': () =>
    [far('yokai', 1, 0.45), far('yokai', -1, 0.4), far('freight', -1, 0.4), far('freight', 1, 0.7)].flat(),
  'night-wild': () =>
    [12, 26, 60, 95, 130, 170, 210, 260].flatMap((t) => both(`${t}`, { t, n20: watch(), robot: ROBOT }, 0, 640)),
  'night-wards': () =>
    [10, 19, 23].flatMap((hour) => both(`${hour}`, { hour, n20: watch(), robot: ROBOT, ...guarded(1) }, 0, 700)),
  'night-repelled': () => [0.2, 0.32, 0.36, 0.5].flatMap((t) => visit('repelled', t)),
  'night-calm': () => [0.15, 0.4, 0.6].flatMap((t) => visit('calm', t)),
  'night-mischief': () => [0.15, 0.35, 0.5, 0.7].flatMap((t) => visit('mischief', t, guarded(0.3, 5))),
  'night-damage': () => [8, 5.5].flatMap((hour) => both(`${hour}`, { hour, ...guarded(0.3, 5, { damage }) }, 0, 700)),
  'night-puddles': () =>
    [0.2, 1].flatMap((puddles) =>
      both(`${puddles}`, { wx: { puddles }, season: 'summer', t: 40 + puddles, n20: watch(), robot: ROBOT }, 300, 180),
    ),
  'night-ride': nightRide,
  'night-weather': () =>
    ['rain', 'snow', 'fog'].flatMap((weather) =>
      both(weather, { weather, season: weather === 'snow' ? 'winter' : 'summer', n20: watch(), robot: ROBOT }),
    ),
};

export const sheets = inRooms(families);
