// An empty street: its canvases and lists, before anything is painted. Where the lights of hidden things go out is decided here too.
import { season } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { townGeo } from './rows';
import type { DistrictBuilder, Lights, StreetKit } from './types';

/** The lights of a layer that has none yet. */
export const lightsOn = (em: Surface): Lights & { em: Surface } => ({
  em,
  emx: em.getContext(),
  lights: [],
  lanterns: [],
  neon: [],
  blink: [],
});

/** Of its small details, before anything is built. */
const unseen = () => ({
  w21s: 0,
  w21m: false,
  w21v: false,
  nor21: [],
  lau21: [],
  smk21: [],
  vane21: [],
  dyn21: [],
  w21last: -99,
  w21pk: '',
  far21: null,
  w21u: {},
  farX: [],
  sights: [],
  calm: [],
  pBrk: [],
  p20: new Set<string>(),
  wet20: null,
});

/** A street `ww` wide whose canvases are `th` rows high, with nothing in it. */
export function wtNew2(ww: number, th: number): StreetKit {
  const canvas = () => new Surface(ww, th);
  const [back, front, fg, gemC] = [canvas(), canvas(), canvas(), canvas()];
  const [em2c, em3c] = [canvas(), canvas()];
  const lights = lightsOn(canvas());
  const D = th - 200;
  return {
    ...lights,
    ...unseen(),
    em2c,
    em3c,
    emS: [lights.emx, em2c.getContext(), em3c.getContext()],
    back,
    bx: back.getContext(),
    front,
    fx: front.getContext(),
    fg,
    gx: fg.getContext(),
    gemC,
    gem: gemC.getContext(),
    behind: lightsOn(canvas()),
    steam: [],
    tower: null,
    canal: null,
    deer: 0,
    deerX: null,
    lx: 0,
    lm: [0, 0, 0, 0],
    tram: null,
    gondola: null,
    swing: [],
    traders: [],
    cats: [],
    flights: [],
    wallLamps: [],
    flags: [],
    poles: [],
    houses: [],
    fgX: [],
    treesX: [],
    nobori: [],
    water: [],
    waterX: [],
    boatsX: [],
    vend: [],
    canalX: null,
    taxi: null,
    amid: [],
    fauna: [],
    curK: '',
    r: () => 0,
    fi: 0,
    Sn: season('summer'),
    season: 'summer',
    id: '',
    G: townGeo(D),
    D,
    th,
    pl: 0,
    x0: 0,
    vis: 0,
    dis: [],
  };
}

/** Puts out the windows under something that now stands before them. */
export function unlit({ emS }: StreetKit, x: number, y: number, w: number, h: number): void {
  for (const layer of emS) layer.clearRect(x, y, w, h);
}

/** Paints something dark on the front layer before lit windows: they go out where it covers them. */
export function inFront(kit: StreetKit, x0: number, x1: number, paint: () => void): void {
  const { px, width } = kit.front;
  const [from, to] = [Math.max(0, x0), Math.min(width, x1)];
  const before: Uint32Array[] = [];
  for (let y = 0; y < 200; y++) before.push(px.slice(y * width + from, y * width + to));
  paint();
  before.forEach((row, y) => {
    for (let i = 0; i < row.length; i++) if (row[i] !== px[y * width + from + i]) unlit(kit, from + i, y, 1, 1);
  });
}

/** How far a builder may reach over his district's ends on the back layer. */
const REACH = 60;

interface Window {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** Lights the older windows of a layer again wherever its picture is as it was. */
function relight(back: Surface, em: Surface, before: Uint32Array, older: Uint32Array, at: Window): void {
  const [now, lit, width] = [back.px, em.px, back.width];
  for (let y = at.top; y < at.bottom; y++) {
    const end = y * width + at.right;
    for (let i = y * width + at.left; i < end; i++) {
      if ((older[i] | 0) !== 0 && (lit[i] | 0) === 0 && (now[i] | 0) === (before[i] | 0)) lit[i] = older[i];
    }
  }
}

/** For a builder who stands new things before older towers: their windows go out wherever he painted on the back layer. */
export const overLights = (build: DistrictBuilder): DistrictBuilder =>
  function* (kit, span, rows) {
    const { back, behind } = kit;
    const { em, emx } = behind;
    const left = Math.max(0, span.x0 - REACH);
    const at = { left, right: Math.min(back.width, span.x1 + REACH), top: em.fromY, bottom: em.toY };
    const [before, older] = [back.px.slice(), em.px.slice()];
    emx.clearRect(left, 0, at.right - left, back.height);
    try {
      yield* build(kit, span, rows);
    } finally {
      relight(back, em, before, older, at);
    }
  };

/** Lights the far windows that no wall hides. */
function lightFar(far: Surface, front: Surface, em: Surface): void {
  const [from, wall, lit] = [far.px, front.px, em.px];
  const end = far.toY * far.width;
  for (let i = far.fromY * far.width; i < end; i++) {
    if ((from[i] | 0) !== 0 && (wall[i] | 0) >> 24 !== -1 && (lit[i] | 0) === 0) lit[i] = from[i];
  }
  em.version++;
  em.mark(far.fromX, far.fromY, far.toX, far.toY);
}

/**
 * Lights what stands behind the street, except where a house hides it: the glowing layer lies over the houses, and without this far
 * windows would shine through their walls. Runs once, when the whole street is painted; `behind` is empty afterwards.
 */
export function settleBehind(kit: Lights & Pick<StreetKit, 'behind' | 'front' | 'em'>): void {
  const { behind, front, em } = kit;
  if (behind.em.toX > 0) lightFar(behind.em, front, em);
  const seen = ([x, y]: readonly [number, number, ...unknown[]]) => {
    const inside = x >= 0 && x < front.width && y >= 0 && y < front.height;
    return !inside || front.px[Math.floor(y) * front.width + Math.floor(x)] >>> 24 !== 255;
  };
  kit.lights.push(...behind.lights.filter(seen));
  kit.lanterns.push(...behind.lanterns.filter(seen));
  kit.neon.push(...behind.neon.filter(seen));
  kit.blink.push(...behind.blink.filter(seen));
  // A street is kept for long; this layer has served.
  kit.behind = lightsOn(new Surface(1, 1));
}
