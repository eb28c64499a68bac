// What stands nearer than everybody in the full window's streets: a still layer over the people, with lamps and machines that light up at
// dusk.
import { Surface } from '../../../art/surface';
import { layDots } from '../../layers/onto-frame';
import { type CachedLayer, showLayer } from '../../light/tint';
import { TALL_H, TALL_W } from '../../surface';
import type { StreetKit } from '../street/types';
import { edgeGlow } from '../wide/lights';

export interface NearEdge extends CachedLayer, Pick<StreetKit, 'flights' | 'vend'> {
  /** Its lit pixels, where it has any. */
  em: Surface | null;
  /** The row on which the lamps' light falls. */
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
  showLayer(edge);
  if (lit <= 0 || !edge.em) return;
  layDots(edge.em, 0, 0, lit);
  edgeGlow(edge, edge.foot, t, lit);
}
