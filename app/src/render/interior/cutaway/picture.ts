// The still picture of the train cut open: each carriage's shell on its bogies with what stands inside. It is painted anew only when
// something on it has changed, and lit once for each light.
import { hash, mix } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import type { CachedLayer } from '../../light/still-layers';
import { mirrorOff, mirrorOn } from '../../scenery/mirror';
import { paintOf } from '../../shared/trains/layout';
import { tierClass } from '../carriages/interior';
import { type CutTrain, cutBoxes } from './boxes';
import { carPal } from './colours';
import { cutIn15 } from './inside';
import { lighter } from './kit';

const { floor } = Math;

/** Where the train stands in a world. */
export interface Stand {
  /** The train's left end. */
  X0: number;
  /** Ceiling and floor line, and the rails. */
  y0: number;
  y1: number;
  rail: number;
}

export interface CutPicture extends CachedLayer {
  lamps: [x: number, y: number][];
}

function wheels(x: Ctx, X: number, rail: number): void {
  R(x, X, rail - 6, 10, 2, '#3a3a42');
  for (const cx of [X + 2, X + 8]) {
    ell(x, cx, rail - 3, 2, 2, '#1a1a20');
    P(x, cx, rail - 3, '#8a8a92');
  }
}

function shell(x: Ctx, X: number, w: number, { y0, y1, rail }: Stand, palette: readonly string[], fine: boolean): void {
  const [body, wall, stripe] = palette;
  R(x, X - 1, y0 - 5, w + 2, 5, body);
  R(x, X - 1, y0 - 5, w + 2, 1, lighter(body, 0.3));
  R(x, X, y0 - 1, w, 1, mix(body, '#10141c', 0.3));
  if (fine) R(x, X - 1, y0 - 3, w + 2, 1, stripe);
  R(x, X - 2, y0 - 4, 2, y1 - y0 + 8, wall);
  R(x, X + w, y0 - 4, 2, y1 - y0 + 8, wall);
  R(x, X - 1, y1, w + 2, 3, '#5a4a3e');
  R(x, X - 1, y1, w + 2, 1, '#8a7a6a');
  R(x, X + 2, y1 + 3, w - 4, rail - 4 - (y1 + 3) + 1, '#2a2a30');
  wheels(x, X + 6, rail);
  wheels(x, X + w - 16, rail);
}

function dirt(x: Ctx, X: number, w: number, y1: number, b: number): void {
  for (let i = 0; i < w / 4; i++) P(x, X + floor(hash(3.3 * i + b) * w), y1 - 1 - floor(hash(1.1 * i) * 4), '#7a6a52');
}

function rust(x: Ctx, X: number, w: number, y0: number, b: number): void {
  for (let i = 0; i < w / 5; i++) P(x, X + floor(hash(7.3 * i + b) * w), y0 - 4 + floor(hash(2.1 * i) * 4), '#8a4a2a');
}

/** Everything that shows in the picture; another value of any of it makes another picture. */
const seen = {
  train: null as CutTrain | null,
  w: 0,
  h: 0,
  X0: 0,
  home: false,
  season: '',
  paint: '',
  tier: 0,
  dirty: false,
  rusty: false,
};
type Looks = typeof seen;
const now: Looks = { ...seen };
const WCK: CutPicture = { c: new Surface(1, 1), t: null, tk: '', lamps: [] };

function look(view: View, w: number, h: number, X0: number, home: boolean): void {
  const train: Partial<View['trainState']> = view.trainState;
  now.train = cutBoxes(train);
  now.w = w;
  now.h = h;
  now.X0 = X0;
  now.home = home;
  now.season = view.season || 'autumn';
  now.paint = paintOf(train);
  now.tier = tierClass(train.tier);
  now.dirty = (train.clean ?? 1) < 0.5;
  now.rusty = (train.condition ?? 0.6) < 0.35;
}

const same = () => (Object.keys(now) as (keyof Looks)[]).every((key) => now[key] === seen[key]);

function paintTrain(x: Ctx, at: Stand, { train, paint, tier, season, dirty, rusty }: Looks): void {
  const palette = carPal(paint, tier);
  const { boxes } = train!;
  boxes.forEach(({ kind, x: offset, w }, b) => {
    const X = at.X0 + offset;
    shell(x, X, w, at, palette, tier > 2);
    if (b < boxes.length - 1) R(x, X + w + 2, at.y1 + 1, 2, 2, '#2a2a30');
    WCK.lamps.push(...cutIn15(x, kind, X, w, at.y0, at.y1, tier, season, b).lamps);
    if (dirty) dirt(x, X, w, at.y1, b);
    if (rusty) rust(x, X, w, at.y0, b);
  });
}

/** On the way home the finished picture is turned, the engine at the left; its lamps are told as on the way out. */
export function wCarBuild(view: View, w: number, h: number, at: Stand, home = false): CutPicture {
  look(view, w, h, at.X0, home);
  if (same()) return WCK;
  Object.assign(seen, now);
  if (WCK.c.width !== w || WCK.c.height !== h) WCK.c = new Surface(w, h);
  const x = WCK.c.getContext();
  x.clearRect(0, 0, w, h);
  WCK.tk = '';
  WCK.lamps = [];
  if (home) mirrorOn(x);
  paintTrain(x, at, now);
  if (home) mirrorOff(x);
  return WCK;
}

/** The rows on which a train stands whose rails lie on this one. */
export function standOn(rail: number, inner: number, X0: number): Stand {
  const y1 = rail - 9;
  return { X0, y0: Math.max(4, y1 - inner), y1, rail };
}
