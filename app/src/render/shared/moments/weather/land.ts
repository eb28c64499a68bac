// What stands before the sky: falling stars, lit clouds and the red sun pass behind it.
import { clamp } from '../../../../art/kit';
import type { Surface } from '../../../../art/surface';
import { hidesSky } from '../../../layers/before-sky';
import { layA } from '../../../light/env';
import { W } from '../../../surface';
import { CAM, frame, SUN } from '../../../traces';
import { WIDE } from '../../metrics';
import { stationHidesSky } from '../../station/still-layers';
import { stillOf } from '../../station/tall-stills';
import { place } from './place';

function covers(picture: Surface | null | undefined, x: number, y: number): boolean {
  if (!picture || y >= picture.height) return false;
  return picture.px[Math.max(0, y) * picture.width + clamp(x, 0, picture.width - 1)] !== 0;
}

const elsewhere = (): boolean =>
  frame.scene === 'ride' || frame.scene === 'town' || (place.wide && frame.scene === 'fields');

export function landAt(x: number, y: number): boolean {
  if (elsewhere()) return hidesSky(x, y);
  if (place.wide) return place.stripStation && stationHidesSky(x, y);
  return covers(layA?.mtn, x, y) || covers(stillOf(frame.scene), x, y);
}

/** The row on which the sky ends at a column. From below, because a branch or a wire may hang before it. */
function skyline(x: number): number {
  let y = place.horizon;
  while (y > 0 && landAt(x, y - 1)) y--;
  return y;
}

/** So far below a sun's middle and to its sides nothing stands before it: it is whole. */
const FREE = { below: 7, beside: 7 };

/**
 * The row on which a low sun's middle lies in the full window. Lower it would stand before the hills. It covers the everyday sun, and where a
 * mountain's slope or a roof would leave a slice of that, it rests on them. The land of a ride moves on, and it would hop.
 */
function tallRow(x: number): number {
  if (frame.scene === 'ride') return Math.min(skyline(x) - 2, SUN.on ? Math.round(SUN.y) : place.horizon);
  const { below, beside } = FREE;
  let y = (SUN.on ? Math.min(place.horizon, Math.round(SUN.y)) : place.horizon) + below;
  while (y > below && (landAt(x - beside, y) || landAt(x, y) || landAt(x + beside, y))) y--;
  return y - below;
}

/** How much sky a sun needs above the land to be seen, and how far from the picture's edges: on the right there are buttons. */
const ROOM_FOR_SUN = 16;
const EDGE = 0.14;
/** Beside its middle the land is no lower by more than this: it sinks between roofs, and doesn't sit on a chimney. */
const HOLLOW = 2;

/** The highest land below a sun at a column, or 0 where it wouldn't be seen well. */
function restsAt(x: number): number {
  const [left, middle, right] = [skyline(x - 6), skyline(x), skyline(x + 6)];
  const top = Math.min(left, middle, right);
  // Under a far island lies some open sky, too.
  const free = !landAt(x - 5, top - 5) && !landAt(x, top - 8) && !landAt(x + 5, top - 5);
  return free && top >= ROOM_FOR_SUN && middle + HOLLOW >= Math.max(left, right) ? top : 0;
}

/** The strip's sun, and the moment and place to which it belongs. */
const low = { since: Number.NaN, scene: '', x: 0, y: 0 };

/**
 * Where the red sun's middle lies. In the strip roofs reach far up, and the camera shows only a part of the sky: it stands in the nearest column
 * in which it can be seen, and stays there for as long as the camera does.
 */
export function sunPlace(began: number): Readonly<{ x: number; y: number }> {
  const wanted = Math.round(SUN.on ? SUN.x : 0.7 * W);
  if (!place.wide) return { x: wanted, y: Math.min(place.horizon - 8, tallRow(wanted)) };
  const across = WIDE.bw / CAM.k;
  const [from, to] = CAM.ready ? [CAM.ox / CAM.k, CAM.ox / CAM.k + across] : [0, W];
  if (Math.abs(low.since - began) < 1 && low.scene === frame.place && low.x > from && low.x < to) return low;
  const [left, right] = [Math.ceil(from + EDGE * across), Math.floor(to - EDGE * across)];
  const start = clamp(wanted, left, right);
  low.since = began;
  low.scene = CAM.ready ? frame.place : '';
  low.x = start;
  for (let aside = 0; aside < across; aside += 4) {
    const x = [start - aside, start + aside].find((at) => at >= left && at <= right && restsAt(at));
    if (x === undefined) continue;
    low.x = x;
    break;
  }
  low.y = Math.min(place.horizon - 8, (restsAt(low.x) || skyline(low.x)) - 2);
  return low;
}
