// Where the yokai's visit takes place: the ground they walk on, the dome they meet, the things they play with.
import { round } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import { mapX, WIDE } from '../../shared/metrics';
import { SLAY, wLay } from '../../shared/station/layout';
import { W } from '../../surface';
import { V8N, type VisitGeometry } from '../wards/record';

const same = (x: number) => x;

const geo: VisitGeometry = {
  ...{ g0: 0, g1: 0, base: 0, d0: 0, d1: 0, hh: 0, e0: 0, e1: 0, door: 0, lampX: 0, bucket: 0, lamp: -1 },
  ...{ mapX: same, oc: '', bar: 0 },
};

/** From the full window's edge to the barrier's feet: guests sit outside it, and a narrow window shows them whole. */
const TALL_FEET = 32;

function tall(): void {
  const [d0, d1] = [TALL_FEET, W - TALL_FEET];
  Object.assign(geo, { g0: 200, g1: 214, base: 222, d0, d1, hh: 150, e0: -16, e1: W + 16 });
  Object.assign(geo, { door: 30, lampX: 150, mapX: same });
}

/** Columns on either side that a narrow strip doesn't show: it shows the world's middle at most. */
const hiddenOf = (worldWidth: number): number => Math.max(0, round((worldWidth - WIDE.iw) / 2));

/** From the picture's edge to the barrier's feet: who sits outside it is seen beside the menu's buttons. */
const feet = (): number => Math.min(100, round(WIDE.iw / 6));
/** Width and height of the barrier in the strip. */
export const barrierWidth = (worldWidth: number): number => worldWidth - 2 * (hiddenOf(worldWidth) + feet());
export const barrierHeight = (): number => Math.max(30, wLay().H - 8);

function wide(): void {
  const { f0, f1, front } = wLay();
  const { anchors, pc0, lamps } = SLAY;
  const hidden = hiddenOf(W);
  const d0 = hidden + feet();
  Object.assign(geo, { g0: f0 + 1, g1: f1, base: front, hh: barrierHeight(), mapX });
  Object.assign(geo, { d0, d1: d0 + barrierWidth(W), e0: hidden - 18, e1: W + 18 - hidden });
  geo.door = anchors.waiting_room ?? anchors.ticket_office ?? pc0 + 60;
  geo.lampX = (lamps[0] ?? pc0 + 28) + 2;
}

/** One record, filled anew by each call. */
export function v8Geo(view: View, inStrip: boolean): VisitGeometry {
  if (inStrip) wide();
  else tall();
  const bucket = view.station?.props?.find(({ id }) => id === 'bucket');
  geo.bucket = round(geo.mapX(bucket?.x ?? 70));
  geo.lamp = V8N.wards.findIndex(({ id }) => id === 'stone_lantern');
  if (geo.lamp >= 0) geo.lampX = V8N.wards[geo.lamp].X;
  return geo;
}
