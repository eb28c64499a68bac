/*
 * Paints the home station's strip from made-up views and cuts the result into sheet pictures. A
 * Wish is turned into a view record, and stationFrame sets the shared frame size, prepares the
 * light, paints into the shared wide buffer and returns a copy. The sheet families differ only in
 * the wishes they pass, while other strip sheets borrow stationFrame and cut. Size, buffer and
 * hits are shared between frames, so one frame has to be finished before the next begins.
 */
import { BLD_IDS } from '../../app/src/art/station/buildings';
import { Surface } from '../../app/src/art/surface';
import type { View } from '../../app/src/core/records/view';
import { ensureEnv } from '../../app/src/render/light/env';
import { sunState } from '../../app/src/render/light/sun';
import { clearHits, WIDE } from '../../app/src/render/shared/metrics';
import { worldW } from '../../app/src/render/shared/world-width';
import { wStation } from '../../app/src/render/strip/station/scene';
import { buf, enterWide, leaveWide } from '../../app/src/render/surface';
import { quietView } from '../../app/src/render/testing';
import { WVIS } from '../../app/src/render/traces';
import type { SheetItem } from '../sheet';
import { inRooms } from '../sheet-rooms';

export interface Wish {
  w: number;
  h: number;
  season?: string;
  hour?: number;
  /** How many buildings stand, in their order; the next one is being built. −1: all lie in ruins. */
  standing?: number;
  /** More of the view's station record. */
  more?: object;
  /** More of the view itself. */
  view?: object;
  night?: boolean;
}

/**
 * With 4 standing, buildings 0 to 3 are done with p 1, number 4 is in 'build' at 0.5 and the rest
 * are ruins. With −1 no index matches either test, so everything is a ruin.
 */
const buildings = (standing: number) =>
  BLD_IDS.map((id, i) => ({
    id,
    state: i < standing ? 'done' : i === standing ? 'build' : 'ruin',
    p: i < standing ? 1 : 0.5,
  }));

const PROPS = [
  ['cat', 150],
  ['sparrows', 70],
  ['vending', 18],
  ['bench', 44],
  ['dog', 128],
  ['crows', 104],
  ['bicycle', 165],
].map(([id, x]) => ({ id, x, state: 'ok' }));

/**
 * Fills in what a wish leaves out. The lamps follow the hour, so 5 and 17.5 are lit but 6.5 and 17
 * are not. `more` comes last and may replace any field of the station, even the buildings reckoned
 * from `standing`.
 */
function viewOf({ season = 'autumn', hour = 12, standing = 20, more, view }: Wish): View {
  const station = {
    buildings: buildings(standing),
    props: PROPS,
    residents: [],
    cosy: [],
    lit: hour > 17 || hour < 6,
    ...more,
  };
  // `view` is spread last and shallowly: a `station` inside it would replace the whole record
  // built above.
  return quietView({ season, hour, scene: 'station', station, robotFound: true, weather: 'clear', ...view });
}

/** The whole world as one frame draws it. */
export function stationFrame(wish: Wish): Surface {
  // The size is shared and isn't put back afterwards, so each frame sets its own before anything
  // is measured or drawn.
  Object.assign(WIDE, { iw: wish.w, ih: wish.h });
  const view = viewOf(wish);
  ensureEnv(view);
  sunState(view);
  // From here until leaveWide the buffer has the width of the world, not that of the window, which
  // is why the picture is measured from `buf` and not from the wish.
  enterWide(worldW(view, 'station'), wish.h);
  WVIS.full = true;
  clearHits();
  wStation(view, 4, 0.016, !!wish.night);
  // The pixels are copied before leaveWide, while the buffer still holds this frame. Handing out
  // `buf` itself would leave the sheet's pictures sharing one buffer.
  const picture = new Surface(buf.width, buf.height);
  picture.px.set(buf.px);
  leaveWide();
  return picture;
}

/** Long pictures in pieces that can be seen enlarged. */
function pieces(label: string, wish: Wish, wide = 460): SheetItem[] {
  const whole = stationFrame(wish);
  const out: SheetItem[] = [];
  for (let left = 0; left < whole.width; left += wide) {
    // The last piece takes only what remains: a picture 960 wide in pieces of 460 gives widths
    // 460, 460 and 40, labelled 0, 460 and 920.
    const part = new Surface(Math.min(wide, whole.width - left), whole.height);
    part.getContext().drawImage(whole, -left, 0);
    out.push({ label: `${label} ${left}`, picture: part });
  }
  return out;
}

const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const HOURS = [5, 6.5, 12, 17.5, 18.5, 19.5, 23];
const COSY = ['koinobori', 'hina', 'tanabata', 'furin_rack', 'teru_bozu', 'tsukimi', 'momiji_lights', 'kadomatsu'];
/**
 * The value itself becomes the label, so lists of numbers and of names both work.
 */
const each = <T>(list: readonly T[], wish: (value: T) => Wish): SheetItem[] =>
  list.map((value) => ({ label: String(value), picture: stationFrame(wish(value)) }));

const low = { w: 640, h: 100 };
const families: Record<string, () => SheetItem[]> = {
  'strip-seasons': () => each(SEASONS, (season) => ({ ...low, season })),
  'strip-wide': () => each(SEASONS, (season) => ({ w: 960, h: 100, season })),
  'strip-high': () => each(SEASONS, (season) => ({ w: 960, h: 200, season })),
  'strip-heights': () => each([60, 100, 125, 150, 300], (h) => ({ w: 960, h })),
  'strip-states': () => each([-1, 0, 1, 4, 10, 20], (standing) => ({ ...low, standing })),
  'strip-hours': () => each(HOURS, (hour) => ({ ...low, hour })),
  'strip-branch': () => each([0, 0.5, 1], (p) => ({ ...low, more: { branch: { st: p < 1 ? 'build' : 'done', p } } })),
  'strip-cosy': () => pieces('cosy', { ...low, more: { cosy: COSY, fest: true } }, 340),
  'strip-close-ruin': () => pieces('ruin', { ...low, standing: -1 }),
  'strip-close-build': () => pieces('half', { ...low, standing: 6 }),
  'strip-close-night': () => pieces('night', { ...low, hour: 21 }),
};
for (const season of SEASONS) {
  // The functions run later, and the loop's `const` gives each its own season.
  families[`strip-close-${season}`] = () => pieces(season, { w: 960, h: 100, season });
  families[`strip-close-high-${season}`] = () => pieces(season, { w: 1280, h: 150, season }, 460);
}

/** A part of a larger picture. */
export function cut(whole: Surface, left: number, top: number, w: number, h: number): Surface {
  // The wanted corner is moved to 0, 0 and the new picture's edges trim the rest. Parts that reach
  // past `whole` stay empty.
  const part = new Surface(w, h);
  part.getContext().drawImage(whole, -left, -top);
  return part;
}

export const sheets = inRooms(families);
