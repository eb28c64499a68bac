// The ride as one frame draws it, out and home: strips of three heights and the full window, by day, at dusk and at night, every region
// in every season, and the stops on the line.
import { Surface } from '../../app/src/art/surface';
import type { View } from '../../app/src/core/records/view';
import { WIDE } from '../../app/src/render/shared/metrics';
import { frameWide } from '../../app/src/render/strip/frame';
import { buf, lastWide } from '../../app/src/render/surface';
import { frameTall } from '../../app/src/render/tall/frame';
import { quietView } from '../../app/src/render/testing';
import { frame, RIDE, WVIS } from '../../app/src/render/traces';
import { wxBegin, wxEnd } from '../../app/src/render/weather/state';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';

const TRAIN = {
  cars: ['loco', 'passenger', 'lounge'],
  condition: 0.7,
  clean: 0.9,
  paint: 'green',
  lamps: true,
  tier: 1,
};
const ROBOT = { x: 112, y: 172, z: 0.5, dir: 1, anim: 'idle', mood: 0.5, arms: 'none', legs: 'none', rust: 0.1 };

export interface Wish {
  /** World pixels; without them the full window. */
  w?: number;
  h?: number;
  d?: number;
  home?: boolean;
  region?: string;
  stop?: string;
  stopT?: number;
  season?: string;
  hour?: number;
  weather?: string;
  /** More of the view. */
  more?: object;
}

/**
 * Builds the view in layers, where the later one wins: plain defaults, then the wish, then ride
 * and train, then more. The layers are merged only at the top level, so a ride inside more
 * replaces the whole ride and not single fields of it.
 */
export function rideView({ d = 1000, home, region = 'local', stop, stopT = 0.5, more, ...wish }: Wish): View {
  const [from, to] = home ? ['market', 'station'] : ['station', 'market'];
  const ride = { from, to, region, progress: 0.5, stop: stop ?? null, stopT, d, town: 'market' };
  // The clock follows the distance: d 1000 gives t of about 34.3. A t inside more replaces it,
  // which is what items relies on.
  const plain = {
    season: 'autumn',
    hour: 12,
    t: 20 + d / 70,
    scene: 'ride',
    weather: 'clear',
    dim: 0,
    robotFound: true,
  };
  // The lights inside need an hour above 18, so a ride at exactly 18 is still dark inside and one
  // at 22 has 0.8.
  const trainState = { ...TRAIN, moving: !stop, interiorLight: (wish.hour ?? 12) > 18 ? 0.8 : 0 };
  return quietView({ ...plain, ...wish, ride, trainState, robot: ROBOT, animals: [], ...more });
}

/** Seconds in which all of the picture before has faded. */
const LONG = 2;

/**
 * Draws one wish through the renderer's shared state, which has to be set before the frame:
 * frame.view, RIDE, and WIDE for strips. The result is copied at the end, so that each item keeps
 * its own pixels whatever later frames draw.
 */
export function rideFrame(wish: Wish): Surface {
  const view = rideView(wish);
  frame.view = view;
  // The fallback of 1000 has to agree with the default of d in rideView, or the view and RIDE
  // would stand at different places.
  RIDE.d = wish.d ?? 1000;
  RIDE.v = wish.stop ? 0 : 60;
  let picture: Surface;
  wxBegin(view, 30);
  // A strip needs both sizes. With only one of them, or a zero, the full window is drawn instead.
  if (wish.w && wish.h) {
    // The b sizes are twice the i sizes: a strip of 480 by 60 sets bw 960 and bh 120.
    Object.assign(WIDE, { iw: wish.w, ih: wish.h, bw: 2 * wish.w, bh: 2 * wish.h, k0: 2 });
    // The flag is on for this one call and goes back to false, so that it doesn't reach the frames
    // after it.
    WVIS.full = true;
    frameWide(view, LONG);
    WVIS.full = false;
    picture = lastWide()!;
  } else {
    frameTall(view, LONG);
    picture = buf;
  }
  wxEnd(view);
  const copy = new Surface(picture.width, picture.height);
  copy.px.set(picture.px);
  return copy;
}

/**
 * The label is made from the wish before the time is added, so t doesn't show in it. The fourth
 * picture is drawn at t 320, unless the wish has a t of its own in more, which wins because it is
 * spread last.
 */
const items = (wishes: Wish[]): SheetItem[] =>
  // Far apart in time, so that nobody walks from one picture into the next.
  wishes.map((wish, i) => ({
    label: Object.entries(wish)
      .map(([key, value]) => `${key} ${value}`)
      .join(' '),
    picture: rideFrame({ ...wish, more: { t: 20 + 100 * i, ...wish.more } }),
  }));

const HOURS = [12, 18, 22];
const both = (wish: Wish) => [wish, { ...wish, home: true }];

export const sheets: Sheets = {
  async 'ride-strips'() {
    await loadRooms();
    // Three heights, three hours and two directions make 18 pictures, with the way home right
    // after the way out.
    return items([60, 100, 300].flatMap((h) => HOURS.flatMap((hour) => both({ w: 480, h, hour }))));
  },
  async 'ride-tall'() {
    await loadRooms();
    return items(HOURS.flatMap((hour) => both({ hour })));
  },
  async 'ride-regions'() {
    await loadRooms();
    const regions = ['local', 'hokuriku', 'kanto', 'shonan', 'fuji', 'kansai', 'chugoku'];
    const seasons = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
    return items(regions.flatMap((region) => seasons.map((season) => ({ w: 420, h: 160, region, season, d: 3000 }))));
  },
  async 'ride-stops'() {
    await loadRooms();
    const stops = ['halt', 'deer', 'signal', 'branch', 'weather', 'view'];
    return items(stops.flatMap((stop) => [12, 21].map((hour) => ({ w: 420, h: 110, stop, hour, stopT: 0.6 }))));
  },
};
