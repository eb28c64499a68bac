// What the line leads through and across: hills with their bores, each portal as entry and exit, and the ride through all of them.
import { type LightAt, portal, TYPES } from '../../app/src/art/land/portals';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { EVP, trackEvents } from '../../app/src/render/ride/line/events';
import { _tunForce } from '../../app/src/render/ride/tunnels/answers';
import { TT16 } from '../../app/src/render/ride/tunnels/kinds';
import { drawFront, tunH, tunnelMtn } from '../../app/src/render/ride/tunnels/mountain';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { rideFrame, rideView, type Wish } from './ride';

const SEASONS = ['summer', 'autumn', 'winter'];

/**
 * Paints a pair of portals with a car passing between them. Each portal draws on two layers, one
 * behind the car and one before it, which shows whether the car is hidden where it should be.
 */
function portals(kind: string, season: string, back: boolean): SheetItem {
  const picture = new Surface(226, 90);
  const x = picture.getContext();
  const near = new Surface(226, 90);
  const lights: LightAt[] = [];
  R(x, 0, 0, 226, 90, season === 'winter' ? '#b8c4d2' : '#5a7a4a');
  // Both portals get the same options, so they add to one list of lights.
  const options = { num: back ? 7 : 24, back, lights };
  portal(x, near.getContext(), kind, 0, 78, 98, 88, season, options);
  portal(x, near.getContext(), kind, 1, 160, 180, 88, season, options);
  // A car between the layers.
  R(x, 94, 44, 72, 42, '#3a6a4a');
  // Must follow the car, or the near parts of the portals would end up behind it.
  x.drawImage(near, 0, 0);
  return { label: `${kind} ${season}${back ? ' home' : ''}`, picture };
}

function hill(type: string, season: string, rail: number, len: number): SheetItem {
  // The remainder keeps `n` between 1 and 31: a length of 268 gives 21, and 900 gives 2.
  const spec = { t0: 0, type, len, n: 1 + (len % 31), sec: 0 };
  const picture = tunnelMtn(season, spec, tunH(rail, type), false);
  const whole = new Surface(picture.back.width, picture.back.height);
  whole.getContext().drawImage(picture.back, 0, 0);
  // The front goes over the back at the same corner; the other order would bury it.
  drawFront(whole.getContext(), picture, 0, 0);
  return { label: `${type} ${season} ${len}`, picture: whole };
}

/** A ride with a bridge or tunnel at a distance ahead of the front window. */
function riding(label: string, wish: Wish, ahead: { tn?: number; br?: number }, kind?: string): SheetItem {
  const d = wish.d ?? 5000;
  // Turns a distance ahead of the front window into a place on the line: at d 5000, −140 becomes
  // 4982, a spot already passed. The test is for undefined because 0 is a real distance, used for
  // 'entering'.
  const at = (by?: number) => (by === undefined ? null : d + 122 + by);
  // Comes before the view is built and the frame drawn, and each ride calls it anew with its own
  // kind.
  _tunForce(kind, 4.5);
  const { ride } = rideView(wish);
  const anch = { tn: at(ahead.tn), br: at(ahead.br) };
  // Only the anchors of the ride are replaced; the rest comes from rideView. `wish.more` is spread
  // last, so a `ride` in it would push these anchors out.
  const picture = rideFrame({ ...wish, d, more: { ride: { ...ride, anch }, ...wish.more } });
  return { label: `${label} ${wish.h ?? 'tall'} ${wish.hour ?? 12}${wish.home ? ' home' : ''}`, picture };
}

/**
 * Distances from the front window to the tunnel's anchor; below zero it lies behind.
 */
const PLACES = [
  ['entering', 0],
  ['inside', -140],
  ['leaving', -279],
] as const;

/** Each far from the last, so that no tunnel is taken for the one before. */
const apart = (wishes: ((d: number) => SheetItem)[]) => wishes.map((draw, i) => draw(5000 + 4000 * i));

function through(kinds: readonly string[], wishes: readonly Wish[]): SheetItem[] {
  // The pictures are first listed as functions of a distance, so that `apart` can number them
  // across all kinds and wishes. Three kinds, two wishes and three places make 18 rides, from 5000
  // to 73000.
  return apart(
    kinds.flatMap((kind) =>
      wishes.flatMap((wish) =>
        PLACES.map(
          ([place, tn]) =>
            (d: number) =>
              riding(`${kind} ${place}`, { ...wish, d }, { tn }, kind),
        ),
      ),
    ),
  );
}

/** Where the crossing of a stretch stands on the line. */
const trackEventsAt = (n: number) => (trackEvents(EVP * n + 200).xing ?? 0) + EVP * n + 200;

export const sheets: Sheets = {
  async 'tunnel-rides'() {
    // The rooms must be there before the first ride, since the drawing itself doesn't wait for
    // anything.
    await loadRooms();
    return through(Object.keys(TT16), [
      { w: 480, h: 120 },
      { w: 480, h: 120, hour: 22, home: true },
    ]);
  },
  async 'tunnel-tall'() {
    await loadRooms();
    // The empty wish leaves size and hour to the defaults, and its label reads 'tall' and 12.
    return through(['brick_meiji', 'coastal_rock', 'snowshed'], [{}, { hour: 22, home: true }]);
  },
  async 'tunnel-sizes'() {
    await loadRooms();
    return through(
      ['stone_arch', 'coastal_rock'],
      [
        { w: 640, h: 200 },
        { w: 960, h: 600 },
      ],
    );
  },
  async crossings() {
    await loadRooms();
    // Distances from the locomotive's front to the crossing; the train is 164 long.
    const at = (n: number, dist: number) => trackEventsAt(n) - 122 - 38 - dist;
    const sizes: Wish[] = [
      { w: 480, h: 120 },
      { w: 480, h: 200, hour: 21, home: true },
    ];
    return sizes.flatMap((wish, i) =>
      [180, 100, -60, -200, -300].map((dist, j) => {
        // Successive pictures use stretches three apart: 3, 6, 9, 12, 15 in the first size and 6
        // to 18 in the second. A distance of 180 puts d 340 short of the crossing, −300 puts it
        // 140 beyond.
        const picture = rideFrame({ ...wish, d: at(3 * (i + j + 1), dist) });
        return { label: `crossing ${dist} ${wish.hour ?? 12}`, picture };
      }),
    );
  },
  async bridges() {
    await loadRooms();
    // Four sizes with three bridges each use stretches 0 to 11, none of them twice. The anchor at
    // −110 lies 12 ahead of d.
    const sizes: Wish[] = [
      { w: 420, h: 120 },
      { w: 420, h: 120, hour: 18 },
      { w: 420, h: 200, hour: 22, home: true },
      { w: 420, h: 300, season: 'winter' },
    ];
    // One of each kind, with the train on it.
    return sizes.flatMap((wish, i) =>
      [0, 1, 2].map((j) => riding('bridge', { ...wish, d: EVP * (3 * i + j) + 688 }, { br: -110 })),
    );
  },
  'tunnel-hills': () =>
    Object.keys(TT16).flatMap((kind) => ['spring', ...SEASONS].map((season) => hill(kind, season, 144, 268))),
  'tunnel-long': () => Object.keys(TT16).map((kind) => hill(kind, 'autumn', 250, 900)),
  'tunnel-portals': () =>
    TYPES.slice(1).flatMap((kind) => SEASONS.map((season) => portals(kind, season, season === 'summer'))),
};
