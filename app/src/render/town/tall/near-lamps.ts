// The place's own street lamps on the near pavement of the full window's towns. Villages have theirs along the road.
import { Surface } from '../../../art/surface';
import { lamp } from '../foreground/lamps';
import { townGeo } from '../street/rows';
import type { StreetKit } from '../street/types';
import { styleOf } from '../wide/layout';
import type { NearEdge } from './near-edge';

/** Their columns, and the row below their feet: clear of the board and of the place's own thing. */
const PAVEMENT = { at: [60, 127], foot: 294 };
/** The harbour's stand at the edge of its quay, where neither the robot nor his own stall does. */
const QUAY = { at: [8, 139], foot: 245 };

/** Before a landmark they stand at both sides of the picture. */
const SIDES = { at: [13, 166], foot: 298 };

export function nearLamps(edge: NearEdge, id: string, landmark = false): void {
  const { at, foot } = landmark ? SIDES : id === 'harbor' ? QUAY : PAVEMENT;
  const em = edge.em ?? new Surface(edge.c.width, edge.c.height);
  const kit = { gem: em.getContext(), flights: edge.flights } as StreetKit;
  for (const x of at) lamp(kit, edge.c.getContext(), x, foot, styleOf(id), townGeo(72));
  Object.assign(edge, { em, foot });
}
