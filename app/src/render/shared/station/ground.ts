// What every painter of the station's still layers is given: the season, the rows, the buildings, and the lists in which the build
// notes lamps, windows, chimneys and tappable buildings for the passes that run every frame.

import { clamp } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import { type BuildingState, bld15 } from '../../../art/station/buildings';
import { GRILLE } from '../../../art/station/forsaken';
import { type Ctx, Surface } from '../../../art/surface';
import type { StationView } from '../../../core/records/view';
import { paint } from '../../paint';
import { type LightPoint, type Rect, WST, WSTB } from '../../traces';
import type { Anchored } from '../../types';
import { type LayoutItem, SLAY, type StationRows } from './layout';
import { litWindows, NEIGHBOURS, rev21Bld } from './revival/buildings';
import { isForsaken } from './revival/stages';
import { bState, isMended } from './station-state';

export interface Ground {
  station: StationView;
  /** World size. */
  ww: number;
  hh: number;
  season: string;
  pal: SeasonPalette;
  snow: boolean;
  lay: StationRows;
  /** Revival stage 0..7, or −1 while that feature is off. */
  stage: number;
  /** The robot lives here. */
  found: boolean;
}

const RUIN = { id: '', state: 'ruin', p: 0 } as const;
export const stateOf = (g: Ground, id: string) => bState(g.station, id) ?? RUIN;

interface Lit {
  lights?: readonly (readonly [x: number, y: number, r: number, colour: string, kind?: string])[];
  wins?: readonly (readonly [x: number, y: number, w: number, h: number])[];
  smoke?: readonly [x: number, y: number] | null;
}

/** How a noted lamp or window looked when it was painted: what is later painted over it hides its light too. */
interface Shining {
  on: Ctx;
  light: LightPoint | null;
  win: Rect | null;
  area: Rect;
  was: Uint8ClampedArray;
}
const shining: Shining[] = [];
/** For a build that starts anew. */
export const forgetNoted = (): void => {
  shining.length = 0;
};

function watch(on: Ctx, light: LightPoint | null, win: Rect | null, area: Rect): void {
  shining.push({ on, light, win, area, was: on.getImageData(...area).data });
}

/** Enters the lamps, windows and chimney of a picture that has just been painted with its corner at dx, dy. */
export function noteLights(on: Ctx, { lights, wins, smoke }: Lit, dx: number, dy: number, from: string): void {
  for (const [x, y, r, colour, kind] of lights ?? []) {
    const light: LightPoint = [x + dx, y + dy, r, colour, kind];
    WSTB.lights.push(light);
    watch(on, light, null, [light[0] - 1, light[1] - 1, 3, 3]);
  }
  for (const [x, y, w, h] of wins ?? []) {
    const win: Rect = [x + dx, y + dy, w, h];
    WSTB.wins.push(win);
    watch(on, null, win, [...win]);
  }
  if (smoke) WSTB.smoke.push([smoke[0] + dx, smoke[1] + dy, from]);
}

/** Which pixels of a noted light can still be seen: on their own layer, and through the one before it. */
function seenPixels({ on, area, was }: Shining, before: Ctx): boolean[] {
  const now = on.getImageData(...area).data;
  const cover = on === before ? null : before.getImageData(...area).data;
  const seen: boolean[] = [];
  for (let i = 0; i < now.length; i += 4) {
    const same = now[i] === was[i] && now[i + 1] === was[i + 1] && now[i + 2] === was[i + 2];
    seen.push(same && !(cover && cover[i + 3] > 127));
  }
  return seen;
}

/** The span of rows or columns that are seen for the most part. */
function span(n: number, shareAt: (i: number) => number): [from: number, size: number] {
  let [from, to] = [0, n - 1];
  while (from <= to && shareAt(from) < 0.5) from++;
  while (to > from && shareAt(to) < 0.5) to--;
  return [from, to - from + 1];
}

/** Takes out the lights that other buildings hide, and narrows windows to what is seen of them. `before` is the front layer. */
export function forgetHidden(before: Ctx): void {
  const dark = new Set<unknown>();
  for (const one of shining) {
    const seen = seenPixels(one, before);
    const [X, Y, w, h] = one.area;
    const share = seen.filter(Boolean).length / seen.length;
    if (share < (one.light ? 0.5 : 0.3)) dark.add(one.light ?? one.win);
    else if (one.win && share < 1) {
      const [left, wide] = span(w, (c) => seen.filter((s, i) => s && i % w === c).length / h);
      const [top, high] = span(h, (r) => seen.slice(r * w, r * w + w).filter(Boolean).length / w);
      if (wide < 2 || high < 2) dark.add(one.win);
      else Object.assign(one.win, [X + left, Y + top, wide, high]);
    }
  }
  shining.length = 0;
  WSTB.lights = WSTB.lights.filter((light) => !dark.has(light));
  WSTB.wins = WSTB.wins.filter((win) => !dark.has(win));
}

type Picture = (Anchored & Lit) | null;

/** A building's picture as the station's stage of revival shows it. */
const pictureIn = (g: Ground, { id, mod }: LayoutItem, state: BuildingState, p: number): Picture =>
  paint(rev21Bld, id, state, g.season, p, mod, g.stage) ?? bld15(id, state, g.season, p, mod);

/** A bay of what is mended from left to right: as far as the work has come it is whole, and the rest is still the ruin. */
function halfMended(g: Ground, it: LayoutItem, progress: number): Picture {
  const ruin = pictureIn(g, it, 'ruin', 0);
  const whole = pictureIn(g, it, 'done', 1);
  if (!ruin || !whole) return ruin;
  const bays = SLAY.items.filter(({ id }) => id === it.id).length;
  const share = clamp((Math.round(4 * progress) / 4) * bays - (it.mod ?? 0), 0, 1);
  const { width, height } = ruin.c;
  const until = share < 1 ? Math.round(share * (ruin.ax + it.w)) : width;
  const c = new Surface(width, height);
  const x = c.getContext();
  x.drawImage(whole.c, 0, 0);
  x.clearRect(until, 0, width - until, height);
  x.drawImage(ruin.c, until, 0, width - until, height, until, 0, width - until, height);
  return { ...ruin, c };
}

function pictureOf(g: Ground, it: LayoutItem): Picture {
  const { state, p } = stateOf(g, it.id);
  return state === 'build' && isMended(it.id) ? halfMended(g, it, p) : pictureIn(g, it, state, p);
}

const asLanterns = (lights: Lit['lights']): Lit['lights'] =>
  lights?.map(([x, y, r, colour]) => [x, y, r, colour, 'lantern']);

/** What shines here whether or not it has been rebuilt. */
function burning(g: Ground, it: LayoutItem): Lit {
  const { lights, wins } = pictureIn(g, it, 'done', 1) ?? {};
  const stoneLanterns = it.id === 'garden' || (it.id === 'shrine' && !isForsaken(g.stage));
  if (stoneLanterns) return { lights: asLanterns(lights) };
  if (stateOf(g, it.id).state !== 'ruin') return {};
  // At the market's deserted stalls somebody lights the middle one.
  if (it.id === 'market') return { lights: asLanterns(lights?.slice(1, 2)) };
  // He keeps a lamp behind the grille of the ticket window, once he is at home.
  if (isForsaken(g.stage)) {
    if (it.id === 'ticket_office') return { wins: g.found ? wins?.slice(GRILLE, GRILLE + 1) : [] };
    // Past the platform's middle a spirit has a light behind the boards.
    return it.id === 'waiting_room' ? { wins: wins?.slice(0, 1) } : {};
  }
  const lanterns = NEIGHBOURS.has(it.id) ? lights?.filter(([, , , , kind]) => kind) : undefined;
  return { lights: lanterns, wins: wins?.slice(0, litWindows(it.id)) };
}

/** In winter a lamp burns behind one of their windows all day. */
const WARM: ReadonlySet<string> = new Set(['ticket_office', 'tea_house', 'house2', 'house3', 'bathhouse', 'house4']);

function winterLamp(x: Ctx, { wins }: Lit, left: number, top: number): void {
  const pane = wins?.findLast(([, , w, h]) => w > 6 && h > 4);
  if (!pane) return;
  const [X, Y, w, h] = [pane[0] + left, pane[1] + top, pane[2], pane[3]];
  x.globalAlpha = 0.6;
  R(x, X, Y, w, h, '#ffb84a');
  R(x, X + 2, Y + 1, w - 4, h - 2, '#ffe49a');
  for (let c = X + 2; c < X + w; c += 3) R(x, c, Y, 1, h, '#b87830');
  x.globalAlpha = 0.3;
  R(x, X - 1, Y + h, w + 2, 2, '#ffc860');
  x.globalAlpha = 1;
}

/** Sets a building on its place in its state, and notes what of it shines, smokes and answers a tap. */
export function put(x: Ctx, g: Ground, it: LayoutItem): Surface | null {
  const picture = pictureOf(g, it);
  if (!picture) return null;
  const left = it.x - picture.ax;
  const top = it.g - picture.c.height + 1;
  x.drawImage(picture.c, left, top);
  const home = burning(g, it);
  if (g.snow && WARM.has(it.id)) winterLamp(x, picture, left, top);
  noteLights(x, picture, left, top, it.id);
  noteLights(x, home, left, top, it.id);
  WST.hh.push(['building', it.id, it.x, it.g - it.h, it.w, it.h]);
  return picture.c;
}
