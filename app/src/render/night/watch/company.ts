// The strip is wide, and at night the robot lights only its middle. So on either side of him, far from those who keep him company, one more
// yokai has a place of its own: on the food cart's roof, at the shrine, on the bridge, in the fields, at the platform's empty end. Storms drive
// them all away; then the child spirit who lives in the house looks out from a dry place, in both windows.
import { clamp, hash } from '../../../art/kit';
import { flipped } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { yokai, yokaiBox } from '../../../art/yokai';
import { onNewGame } from '../../../core/new-game';
import type { View } from '../../../core/records/view';
import { newSpot, noteSpot, type Spot } from '../../light/seen';
import { SLAY, wLay } from '../../shared/station/layout';
import { n20Roof } from '../../shared/station/living-props';
import { WSL } from '../../shared/station/still-layers';
import { inWide, W } from '../../surface';
import { CAM, frame, TRW, VR, WSTB } from '../../traces';
import { v8Visiting } from '../visit/plan';
import { hasRoom, robotColumn } from './free-place';
import { ELSEWHERE, guestColumns, guestKinds, shineSpirit, WILD } from './guests';
import { itStorms, n20Nk, n20XY, round } from './places';

const { abs, floor } = Math;

interface Place {
  x: number;
  y: number;
  /** People and things stand there too. */
  platform: boolean;
  dry?: boolean;
  /** Trains pass before it. */
  beyond?: boolean;
}
const known = { key: '', places: [] as Place[] };

/** In the full window: before the lit door of his hut, and under the house's eaves. */
const DOORSTEPS: readonly Place[] = [
  { x: 151, y: 163, platform: false, dry: true },
  { x: 50, y: 163, platform: false, dry: true },
];
const HOUSE_SPIRIT = 'warashi';

/** How far one likes to be from him, and the least and the most. */
const FAR = 205;
const [LEAST, MOST] = [110, 330];
/** Whoever takes shelter does so where there is a roof. */
const SHELTER = 38;
/** Half of one, and a little air to the picture's edge; from one to a guest beside the robot. */
const HALF = 16;
const APART = 34;
const SECONDS = 2;
/** How dark it is when they come. */
const DUSK = 0.3;
/** They look about so often, not in every picture. */
const LOOKS = 0.25;
/** Who has a place keeps it while he comes so much nearer. */
const LEEWAY = 20;

/** The first row of a column on which something of the front layer stands, from `top` down. */
function topOf(X: number, top: number): number {
  const front = WSL.props?.c;
  if (!front) return top;
  let y = top;
  while (y < front.height - 1 && front.px[y * front.width + X] >>> 24 < 128) y++;
  return y;
}

function findPlaces(): void {
  known.key = WSTB.key;
  const { front } = wLay();
  const { items, pc0, pc1, stream, ww } = SLAY;
  const at = (x: number, y: number, platform = false): Place => ({ x: round(x), y: round(y), platform });
  const places = [at(64, front - 8), at(pc0 - 36, front - 5, true)];
  for (let x = pc0 + 40; x < pc1 - 70; x += 46) places.push(at(x, n20XY(0, 0.62)[1], true));
  const cart = items.find(({ id }) => id === 'ramen_stand');
  const roof = cart && n20Roof(cart.x + cart.w / 2);
  if (roof) places.push(at(roof[0], roof[1]));
  const shrine = items.find(({ id }) => id === 'shrine');
  if (shrine) places.push({ ...at(shrine.x + 31, shrine.g), beyond: true });
  // On the bridge, and by its lantern.
  places.push(at(stream, topOf(stream, front - 24) + 4), at(stream - 46, front - 5));
  for (let x = stream + 74; x < ww - 30; x += 96) places.push(at(x, front - 6));
  for (const { id, x, w } of items) {
    if (id !== 'roof') continue;
    for (const share of [0.25, 0.75]) places.push({ ...at(x + share * w, n20XY(0, 0.62)[1], true), dry: true });
  }
  known.places = places;
}

interface Companion {
  place: Place | null;
  id: string;
  shown: number;
  /** When it last looked whether it has room, and what it saw. */
  looked: number;
  stays: boolean;
  spot: Spot;
  picture: Surface | null;
}
/** To his left and to his right. */
const companions: Companion[] = [-1, 1].map(() => ({
  ...{ place: null, id: '', shown: 0, looked: 0, stays: false, picture: null },
  spot: newSpot(),
}));
const last = { t: Number.NaN, wide: false };
onNewGame(() => {
  last.t = Number.NaN;
});

/** From the feet to the top of any of them. */
const TALL = 23;
const isSeen = ({ x, y }: Place) =>
  x > (VR.on ? VR.x : 0) + HALF &&
  x < (VR.on ? VR.x + VR.w : W) - HALF &&
  (!CAM.ready || !inWide || y - TALL > CAM.oy / CAM.k);

function suits(place: Place, side: number, him: number, view: View, leeway = 0): boolean {
  const away = side * (place.x - him);
  if (!!place.dry !== itStorms() || away < (place.dry ? SHELTER : LEAST) - leeway || away > MOST || !isSeen(place))
    return false;
  return !place.platform || (hasRoom(view, place.x) && guestColumns().every((X) => abs(X - place.x) > APART));
}

function choose(side: number, him: number, view: View): Place | null {
  let [best, least]: [Place | null, number] = [null, Number.POSITIVE_INFINITY];
  for (const place of inWide ? known.places : DOORSTEPS) {
    if (!suits(place, side, him, view)) continue;
    // The platform is the robot's and his guests': others like to have something of their own.
    const miss = abs(abs(place.x - him) - (place.dry ? SHELTER : FAR)) + (place.platform ? 60 : 0);
    if (miss < least) [best, least] = [place, miss];
  }
  return best;
}

function kindFor({ x, dry }: Place, other: string, seed: number): string {
  if (dry) return HOUSE_SPIRIT;
  const first = floor(WILD.length * hash(1.3 * x + seed));
  const taken = [...guestKinds(), other];
  return [...WILD.slice(first), ...WILD].find((id) => !taken.includes(id)) ?? WILD[first];
}

/** From here on there is one at either side of him. */
const WIDE_PICTURE = 540;
const middle = () => (VR.on ? VR.x + VR.w / 2 : W / 2);

function stays(i: number, him: number, view: View): boolean {
  const { place, shown } = companions[i];
  const side = i ? 1 : -1;
  // The house has one spirit, and a narrow picture room for one: where more of it is free.
  const alone = itStorms() || (VR.on ? VR.w : W) < WIDE_PICTURE;
  const lessRoom = !shown && !itStorms() && side * (middle() - him) < 0;
  if (!view.robotFound || n20Nk(view) <= DUSK || v8Visiting(view)) return false;
  if (alone && (companions[1 - i].shown > 0 || lessRoom)) return false;
  return !shown || (!!place && suits(place, side, him, view, LEEWAY));
}

function live(i: number, view: View, t: number, step: number): void {
  const one = companions[i];
  const looks = step >= 1 || abs(t - one.looked) >= LOOKS;
  if (looks) {
    const him = robotColumn(view);
    one.looked = t;
    one.stays = stays(i, him, view);
    if (!one.shown) {
      one.place = one.stays ? choose(i ? 1 : -1, him, view) : null;
      one.id = ELSEWHERE[i] = one.place ? kindFor(one.place, companions[1 - i].id, view.n20!.seed) : '';
    }
  }
  one.shown = one.place ? clamp(one.shown + (one.stays ? step : -step), 0, 1) : 0;
}

function draw(ctx: Ctx, view: View, t: number, beyond: boolean): void {
  const him = robotColumn(view);
  companions.forEach((one, i) => {
    if (!one.place || !one.shown || !!one.place.beyond !== beyond) return;
    const { x, y } = one.place;
    const { w, h, cx, fy } = yokaiBox(one.id);
    const turned = him < x;
    const sprite = yokai(one.id, floor(1.3 * t + i) % 2, (t + 3 * i) % 6 < 0.15 ? 'blink' : '');
    one.picture = turned ? flipped(sprite) : sprite;
    const left = x - (turned ? w - 1 - cx : cx);
    ctx.globalAlpha = one.shown;
    ctx.drawImage(one.picture, left, y - fy);
    ctx.globalAlpha = 1;
    noteSpot(one.spot, left, y - fy, w, h);
  });
}

/** Draws those beyond the track, as they were in the last frame: the train comes before them. */
export function companyBeyond(ctx: Ctx, view: View, t: number): void {
  if (last.wide && abs(t - last.t) < 1) draw(ctx, view, t, true);
}

/** Draws the others into the dynamic layer, below everybody's feet. */
export function company(ctx: Ctx, view: View, t: number): void {
  for (const one of companions) if (!one.place?.beyond) one.picture = null;
  if (!inWide && (!itStorms() || view.train)) return;
  if (inWide && known.key !== WSTB.key) findPlaces();
  const passed = t - last.t;
  const goesOn = passed >= 0 && passed < 1 && last.wide === inWide;
  if (!frame.stateless) {
    last.t = t;
    last.wide = inWide;
    if (!goesOn) for (const one of companions) one.shown = 0;
    for (let i = 0; i < companions.length; i++) {
      live(i, view, t, goesOn ? passed / SECONDS : 1);
    }
  }
  draw(ctx, view, t, false);
}

const trainAt = (x: number) => !!TRW.kind && x > TRW.x - HALF && x < TRW.x + TRW.len + HALF;

export function companyGlow(view: View): void {
  const night = n20Nk(view);
  for (const { id, place, picture, shown, spot } of companions) {
    if (place && picture && !(place.beyond && trainAt(place.x))) shineSpirit(id, place.x, spot, picture, shown * night);
  }
}
