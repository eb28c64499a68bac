// What the night at the station leaves for the lights of the same frame: where something glows, where moths gather, where steam rises.
// Filled anew by every pass over the night's things; the slots of its lists are kept.

/** A soft light: place, radius, colour, strength. */
export type Glow = [x: number, y: number, r: number, colour: string, strength: number];
/** What a light comes from. */
export const LANTERN = 0;
export const REPAIR_LAMP = 1;
export const CANDLE = 2;
export const PLATFORM_LAMP = 3;
export type Source = [x: number, y: number, kind: number];
type Point = [x: number, y: number];

/** The lights of this pass: the first `gn` glows and `sn` sources. */
export const N20R = {
  g: [] as Glow[],
  gn: 0,
  src: [] as Source[],
  sn: 0,
  /** The owl's eyes; null while it blinks, or while there is none. */
  owl: null as Point | null,
  /** Where the kettle steams, or the radio plays. */
  from: null as Point | null,
  what: '' as '' | 'kettle' | 'radio',
  /** Where the bathhouse breathes. */
  onsen: null as Point | null,
};

const owl: Point = [0, 0];
const from: Point = [0, 0];
const onsen: Point = [0, 0];
const put = (at: Point, x: number, y: number): Point => {
  at[0] = x;
  at[1] = y;
  return at;
};

export function forgetLights(): void {
  N20R.gn = N20R.sn = 0;
  N20R.owl = N20R.from = N20R.onsen = null;
  N20R.what = '';
}

/** Notes a glow. */
export function n20G(x: number, y: number, r: number, colour: string, strength: number): void {
  const i = N20R.gn++;
  N20R.g[i] ??= [0, 0, 0, '', 0];
  const glow = N20R.g[i];
  glow[0] = x;
  glow[1] = y;
  glow[2] = r;
  glow[3] = colour;
  glow[4] = strength;
}

/** Notes a lamp around which moths may gather. */
export function n20Src(x: number, y: number, kind: number): void {
  const i = N20R.sn++;
  N20R.src[i] ??= [0, 0, 0];
  const source = N20R.src[i];
  source[0] = x;
  source[1] = y;
  source[2] = kind;
}

export const owlLooks = (x: number, y: number): void => {
  N20R.owl = put(owl, x, y);
};
export const risesFrom = (what: 'kettle' | 'radio', x: number, y: number): void => {
  N20R.from = put(from, x, y);
  N20R.what = what;
};
export const bathSteams = (x: number, y: number): void => {
  N20R.onsen = put(onsen, x, y);
};
