// What stands nearer than everybody in the full window's streets: a still layer over the people, with lamps and machines that light up at
// dusk.
import { Surface } from '../../../art/surface';
import { layDots } from '../../layers/onto-frame';
import { type CachedLayer, showNearest } from '../../light/still-layers';
import { TALL_H, TALL_W } from '../../surface';
import type { StreetKit } from '../street/types';
import { edgeGlow } from '../wide/lights';

export interface NearEdge extends CachedLayer, Pick<StreetKit, 'flights' | 'vend'> {
  /** Its lit pixels, where it has any. */
  em: Surface | null;
  /** The row on which the light of the lamps along the road falls; it is painted on `em`. */
  foot: number;
}

export const newEdge = (): NearEdge => ({
  c: new Surface(TALL_W, TALL_H),
  t: null,
  tk: '',
  flights: [],
  vend: [],
  em: null,
  foot: 0,
});

/** `lit` from 0 by day to 1. */
export function showEdge(edge: NearEdge, t: number, lit: number): void {
  showNearest(edge);
  if (lit <= 0 || !edge.em) return;
  layDots(edge.em, 0, 0, lit);
  edgeGlow(edge, null, t, lit);
}

/** Takes away every thing that reaches into these columns, whole and with its light: here the robot stands. */
export function clearPlace(edge: Pick<NearEdge, 'c' | 'em' | 'flights' | 'vend'>, left: number, right: number): void {
  const { px, width } = edge.c;
  const open: number[] = [];
  const gone = new Set<number>();
  const take = (i: number) => {
    if (px[i] === 0) return;
    px[i] = 0;
    if (edge.em) edge.em.px[i] = 0;
    open.push(i);
    gone.add(i % width);
  };
  for (let i = 0; i < px.length; i++) if (i % width >= left && i % width < right) take(i);
  for (let i = open.pop(); i !== undefined; i = open.pop()) {
    const x = i % width;
    // Some are joined at a corner only.
    for (const beside of [i - width, i, i + width]) {
      if (beside < 0 || beside >= px.length) continue;
      take(beside);
      if (x > 0) take(beside - 1);
      if (x < width - 1) take(beside + 1);
    }
  }
  edge.c.touch();
  edge.em?.touch();
  const stays = ([x]: readonly number[]) => !gone.has(Math.round(x));
  edge.flights = edge.flights.filter(stays);
  edge.vend = edge.vend.filter(stays);
}
