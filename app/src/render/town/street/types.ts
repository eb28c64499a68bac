// The records that the builders of a wide street receive and fill: a street's canvases and lists, its rows, its style and the span
// of one district. Street places are x = world x; row 200 is the foot of the houses.
import type { SeasonId, SeasonPalette } from '../../../art/sky';
import type { Ctx, Surface } from '../../../art/surface';
import type { Film } from '../details/wet-fronts';
import type { LightKit } from '../landmarks';
import type { DistrictKind, DistrictType } from './tables';

/** Numbers from 0 up to 1 in an order that a seed decides. */
export type Draws = () => number;

/** Painting that can pause between two slices; `finish` of painting.ts runs one to its end. */
export type Painting = Generator<void, void>;

type RoofKind = 'kawara' | 'tin' | 'gable' | 'flat';
export type FacadeMode = 'shop' | 'home' | 'lattice' | 'modern' | 'shed' | 'onsen' | 'neon';
export type WindowKind = 'mushiko' | 'kimusuko' | 'koshi' | 'shoji' | 'sash' | 'balcony';
export type Surfacing = 'asphalt' | 'stone' | 'tram' | 'sand' | 'dirt';

/** How a place builds. One entry of a list is picked as often as it stands there. */
export interface StreetStyle {
  walls: readonly string[];
  wood: readonly string[];
  /** The first is the place's main roof colour. */
  roofs: readonly string[];
  roofK: readonly RoofKind[];
  tin: readonly string[];
  /** Ground floors typical of the place. */
  low: readonly FacadeMode[];
  /** Upper windows; the first is the place's own. */
  up: readonly WindowKind[];
  /** Most floors of a house. */
  maxF: number;
  pave: string;
  road: string;
  curb: string;
  lant: string;
  /** The station's building style. */
  sta: string;
  /** The landscape behind the street. */
  far: string;
  /** Kind of street lamp. */
  lamp: string;
  crowd: number;
  /** Overhead wires, and all that comes with a newer street. */
  wires?: boolean;
  vil?: boolean;
}

/** What a city has besides its style. */
export interface CityStreet {
  surf: Surfacing;
  /** A tram runs through the whole street. */
  rails?: true;
  /** Things along the street's near edge. */
  fg: readonly string[];
  tree: string;
}

/** A district of a place: its kind, the joint to the next one, and whether the landmark stands here. */
export type PlaceDistrict = readonly [kind: DistrictKind, joint: string, landmark?: true];

/** From the top: far pavement, far kerb, roadway, near kerb and its light edge, near pavement, foreground strip. */
export interface StreetRows {
  /** Depth of the whole street. */
  D: number;
  /** The depth by which it is decided what stands there: a low strip's street is shallower, not emptier. */
  room: number;
  /** Rows of the far pavement, the roadway and the foreground strip, and what is left for the near side. */
  fs: number;
  rd: number;
  fg: number;
  ns: number;
  road0: number;
  /** The near kerb. */
  road1: number;
  /** First row of the foreground strip. */
  near1: number;
}

/** Where a picture's lights go: a layer that glows from dusk, and the points around which the air glows. */
export interface Lights extends LightKit {
  /** Red points on masts. */
  blink: [x: number, y: number][];
}

/** A tram of two cars that runs from a to b once in `per` seconds. */
export interface TramLine {
  a: number;
  b: number;
  y: number;
  per: number;
  col: string;
  cream: string;
  panto: boolean;
}

export interface FaunaEntry {
  id: string;
  x0: number;
  x1: number;
  z: number;
  mode?: string;
}

/** One district as it lies in the street. */
export interface LayoutDistrict {
  k: DistrictKind;
  /** The joint to the next district; empty for the last. */
  tr: string;
  lm: boolean;
  x0: number;
  x1: number;
  id: DistrictKind;
  type: DistrictType;
}

/** What a district's builder may build on. */
export interface DistrictSpan {
  /** Already clear of the joints at both ends. */
  x0: number;
  x1: number;
  /** Middle of the whole district. */
  cx: number;
  st: StreetStyle;
  s: SeasonId;
  Sn: SeasonPalette;
  lm: boolean;
}

/** A finished house, standing on row 200. */
export interface House {
  X: number;
  w: number;
  mode: FacadeMode;
  st: StreetStyle;
  /** Top of its highest wall. */
  top: number;
  floors: number;
  groundH: number;
  floorH: number;
  wall: string;
  roof: RoofKind;
  roofCol: string;
}

/** Something that moves nearer than the people, between two columns. */
export interface MovingThing {
  x0: number;
  x1: number;
  x: number;
  y: number;
  draw(ctx: Ctx, thing: MovingThing, t: number, dy: number): void;
}

/** A cloth on the front layer: where it hangs, and for a shop's curtain its height, colour and the colour of its folds. */
export type Curtain = [x: number, y: number, w: number, h: number, colour: string, fold: string];
export type Washing = [x: number, y: number, w: number];

/** What town/details keeps with a street. */
interface FineFields {
  /** The seed of its details. */
  w21s: number;
  /** A street with wires and modern things; one like a village's. */
  w21m: boolean;
  w21v: boolean;
  /** What the wind stirs. */
  nor21: Curtain[];
  lau21: Washing[];
  smk21: [x: number, y: number, phase: number][];
  vane21: [x: number, y: number, phase: number][];
  dyn21: MovingThing[];
  /** Right edge of the house painted last, and the kind of the last thing at a seam between houses. */
  w21last: number;
  w21pk: string;
  /** The windows that come on later than those of `em`, and last. */
  em2c: Surface;
  em3c: Surface;
  /** The far country's pixels on which cloud shadows fall. */
  far21: FarGround | null;
  /** Where each thing that only this place has stands. */
  w21u: Record<string, number | undefined>;
  /** Taken stretches of the far pavement. */
  farX: [x0: number, x1: number][];
  /** Those before which nothing is put: behind them is what makes the place. */
  sights: [x0: number, x1: number][];
  /** The light fronts before which the robot stops, and nothing stands. What there is to see in them ends at `quiet`. */
  calm: [x0: number, x1: number, quiet: number][];
  /** Columns over which no wire may run. */
  pBrk: number[];
  /** What stands at most once in a town and has its place. */
  p20: Set<string>;
  /** The wet street by day, and with the lamps in it. */
  wet20: { sheen: Surface; lamps: Surface; film: Film } | null;
}

/** Pixels in rows, as pairs of first and end column; and the pieces of them that lay in shadow at some third of a second. */
export interface FarGround {
  /** Until the street is whole: 1 for each pixel of the far country. */
  land: Uint8Array;
  rows: Int32Array;
  ends: Int32Array;
  third: number;
  shade: Int32Array;
  n: number;
}

/** Something that people may be beyond. It stands on its last row. */
export interface Standing {
  shape: Surface;
  x: number;
  y: number;
  car: boolean;
}

/** A whole street, painted once and then only shown. */
export interface StreetKit extends Lights, FineFields {
  /** Far country, trees, halls and towers behind the houses. */
  back: Surface;
  bx: Ctx;
  /** Houses, pavements and roadway. */
  front: Surface;
  fx: Ctx;
  /** What glows over the front. Painters write to `emx`, which may stand for one of several such layers. */
  em: Surface;
  /** The layers that `emx` stands for in turn. */
  emS: readonly Ctx[];
  /** The frame lays `em` itself, under the people. */
  emPre?: boolean;
  /** Things nearer than the people. */
  fg: Surface;
  gx: Ctx;
  gemC: Surface;
  gem: Ctx;
  /**
   * The lights of whatever stands on the back layer: towers, far halls, masts. Hand this record, not the kit, to their painters.
   * `settleBehind` of kit.ts then keeps what no house hides; until it runs none of it is lit.
   */
  behind: Lights & { em: Surface };

  steam: [x: number, y: number][];
  tower: [x: number, foot: number, h: number] | null;
  /** First and last row of the canal, filled by the frame. */
  canal: [y0: number, y1: number] | null;
  deer: number;
  deerX: [x0: number, x1: number] | null;
  /** Middle of the landmark's district. */
  lx: number;
  /** Where a tap means the landmark. */
  lm: [x: number, y: number, w: number, h: number];
  tram: TramLine | null;
  gondola: [x0: number, y0: number, x1: number, y1: number] | null;
  swing: [x: number, y: number, w: number, h: number, colour: string, phase: number][];
  traders: [x: number, look: number][];
  cats: [x: number, y: number, variant: number][];
  flights: [x: number, y: number, radius: number][];
  /** Columns of the lamps that light precinct walls from below. */
  wallLamps: number[];
  flags: [x: number, y: number, colour: string, phase: number][];
  poles: number[];
  /** The columns of the houses that stand side by side. */
  houses: [x0: number, x1: number][];
  fgX: number[];
  /** The trees among them. */
  treesX: number[];
  nobori: [x: number, y: number, word: string, phase: number, colour?: string][];
  water: [x: number, y: number, length: number][];
  waterX: [x0: number, x1: number, y0: number, y1: number][];
  boatsX: [x0: number, x1: number, y: number][];
  vend: [x: number, y: number][];
  canalX: [x0: number, x1: number, y0: number, y1: number] | null;
  taxi: [x: number, y: number] | null;
  amid: Standing[];
  fauna: FaunaEntry[];

  /** The district being painted; empty outside of them. */
  curK: string;
  r: Draws;
  /** Running number of the next house. */
  fi: number;
  Sn: SeasonPalette;
  season: SeasonId;
  id: string;
  G: StreetRows;
  D: number;
  /** Height of the canvases: 200 + D. */
  th: number;
  /** Width of the platform, and where the street begins after it. */
  pl: number;
  x0: number;
  /** The first row that shows in the strip from close by. */
  vis: number;
  /** Seen as a whole: grass or gutter along the near edge go on from end to end, as before the landmark. */
  even?: boolean;
  /** Without the land behind it. */
  bare?: boolean;
  /** Its landmark will be cut out. */
  cut?: boolean;
  dis: LayoutDistrict[];
  /** The worded board of the house painted last, where it has one. */
  kbLast?: NameBoard | null;
}

/** A shop's board that carries a real word. */
export type NameBoard = [x: number, y: number, w: number, board: string, ink: string, word: string];

/** Builds one district: everything above row 200, before it is paved. */
export type DistrictBuilder = (kit: StreetKit, span: DistrictSpan, rows: StreetRows) => Painting;
/** Paints the piece of street where two districts meet at column X. */
export type JointPainter = (kit: StreetKit, X: number, style: StreetStyle, rows: StreetRows) => void;
