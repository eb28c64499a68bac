// An empty street: its canvases and lists, before anything is painted. Where the lights of hidden things go out is decided here too.
import { season } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { townGeo } from './rows';
import type { DistrictBuilder, Lights, StreetKit } from './types';

const lightsOn = (em: Surface): Lights & { em: Surface } => ({
  em,
  emx: em.getContext(),
  lights: [],
  lanterns: [],
  neon: [],
  blink: [],
});

/** A street `ww` wide whose canvases are `th` rows high, with nothing in it. */
export function wtNew2(ww: number, th: number): StreetKit {
  const canvas = () => new Surface(ww, th);
  const [back, front, fg, gemC] = [canvas(), canvas(), canvas(), canvas()];
  const D = th - 200;
  return {
    ...lightsOn(canvas()),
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
    flags: [],
    poles: [],
    fgX: [],
    nobori: [],
    water: [],
    waterX: [],
    boatsX: [],
    vend: [],
    canalX: null,
    taxi: null,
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
export function unlit({ emx, emS }: StreetKit, x: number, y: number, w: number, h: number): void {
  if (emS) for (const layer of emS) layer.clearRect(x, y, w, h);
  else emx.clearRect(x, y, w, h);
}

/** For a builder who stands new things before older towers: their windows go out wherever he painted on the back layer. */
export const overLights = (build: DistrictBuilder): DistrictBuilder =>
  function* (kit, span, rows) {
    const { back, behind } = kit;
    const [before, older] = [back.px.slice(), behind.em.px.slice()];
    behind.emx.clearRect(0, 0, back.width, back.height);
    try {
      yield* build(kit, span, rows);
    } finally {
      const [now, lit] = [back.px, behind.em.px];
      for (let i = 0; i < now.length; i++) {
        if (older[i] !== 0 && lit[i] === 0 && now[i] === before[i]) lit[i] = older[i];
      }
      behind.em.touch();
    }
  };

/**
 * Lights what stands behind the street, except where a house hides it: the glowing layer lies over the houses, and without this far
 * windows would shine through their walls. Runs once, when the whole street is painted; `behind` is empty afterwards.
 */
export function settleBehind(kit: Lights & Pick<StreetKit, 'behind' | 'front' | 'em'>): void {
  const { behind, front, em } = kit;
  const [far, wall, lit] = [behind.em.px, front.px, em.px];
  for (let i = 0; i < far.length; i++) {
    if (far[i] !== 0 && wall[i] >>> 24 !== 255 && lit[i] === 0) lit[i] = far[i];
  }
  em.touch();
  far.fill(0);
  behind.em.emptied();

  const seen = ([x, y]: readonly [number, number, ...unknown[]]) => {
    const inside = x >= 0 && x < front.width && y >= 0 && y < front.height;
    return !inside || wall[Math.floor(y) * front.width + Math.floor(x)] >>> 24 !== 255;
  };
  kit.lights.push(...behind.lights.filter(seen));
  kit.lanterns.push(...behind.lanterns.filter(seen));
  kit.neon.push(...behind.neon.filter(seen));
  kit.blink.push(...behind.blink.filter(seen));
  for (const list of [behind.lights, behind.lanterns, behind.neon, behind.blink]) list.length = 0;
}
