// What the line leads through and across, as the ride's frame and its rooms hand it to each other. Types only.
import type { Surface } from '../../art/surface';

/** Columns of the picture, the second one exclusive. */
export type Span = readonly [x0: number, x1: number];

/** One tunnel on the line, made once for its place and shared by picture and sound. */
export interface TunnelSpec {
  /** Where the bore begins on the line, and its length in pixels. */
  t0: number;
  len: number;
  type: string;
  /** The number on its plaque. */
  n: number;
  sec: number;
  /** It was shortened; its hill keeps the shape that it had for this length. */
  cut?: 1;
  hill?: number;
}

/** The bridge in view, the tunnel that the train is in or heads for, and a second one that is only scenery. */
export interface RideEvents {
  br: Span | null;
  /** Where that bridge begins on the line. */
  b0: number;
  tn: Span | null;
  ts: TunnelSpec | null;
  tn2: Span | null;
  ts2: TunnelSpec | null;
}

/** The mountain of a tunnel; its bore begins `M` pixels in. */
export interface TunnelPicture {
  back: Surface;
  /** What lies before the train. */
  front: Surface;
  /** The columns of `front` that hold something. */
  jambs: readonly Span[];
  lights: readonly (readonly [x: number, y: number, r: number, colour: string])[];
  /** Lamps in the bore, from its beginning. */
  lamps: readonly number[];
  M: number;
}
