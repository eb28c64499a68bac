// Where a weather moment happens: the rows of the frame that it falls, rises or glitters between, in the full window and in the
// strip alike, and which columns the camera shows.
import { CONFIG } from '../../../../core/config';
import type { View } from '../../../../core/records/view';
import { H, TALL_W, W } from '../../../surface';
import { VR } from '../../../traces';
import { WIDE } from '../../metrics';
import { wLay } from '../../station/layout';
import { facesLeft } from '../../trains/whose';

export { round } from '../../../../art/kit';

const { LAYOUT } = CONFIG;

export const place = {
  wide: false,
  /** The home station in the strip, and in the full window. */
  stripStation: false,
  tallStation: false,
  /** On a ride, and to the left. */
  ride: false,
  home: false,
  horizon: 0,
  rail: 0,
  /** Where the ground ends for falling things. */
  bottom: 0,
  /** Widths of the portrait scene: how much there is of everything. */
  n: 1,
  x0: 0,
  x1: 0,
  /** Strength of the moment, and seconds since it began. */
  k: 0,
  since: 0,
};

export function findPlace(view: View, wide: boolean, { k, t }: { k: number; t: number }): void {
  const { scene } = view;
  const station = scene === 'station';
  const rows = wide && station ? wLay() : undefined;
  place.wide = wide;
  place.stripStation = !!rows;
  place.tallStation = !wide && station;
  place.ride = scene === 'ride';
  place.home = facesLeft(view);
  place.horizon = wide ? WIDE.skyH || Math.floor(0.45 * H) : LAYOUT.skyBottom;
  place.rail = wide ? (rows?.rail ?? H - 20) : LAYOUT.railY;
  place.bottom = wide ? H : station ? 200 : 300;
  place.n = Math.max(1, W / TALL_W);
  place.x0 = VR.on ? VR.x : 0;
  place.x1 = VR.on ? VR.x + VR.w : W;
  place.k = k;
  place.since = t;
}

/** The row down to which the red evening sky reaches. */
export const belowSky = (): number => place.horizon + 8;

export const shown = (x: number, w: number): boolean => x + w > place.x0 && x < place.x1;

export const fraction = (v: number) => v - Math.floor(v);
