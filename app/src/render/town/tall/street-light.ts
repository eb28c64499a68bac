// The light on the ground of the full window's streets by night: before lit fronts, under the lamps of the near edge and before the booths.
import { Surface } from '../../../art/surface';
import { underLamps } from '../../light/hour-light';
import type { CachedLayer } from '../../light/still-layers';
import { columnsBeside } from '../../page/box';
import { lightStalls, lightStreet, type Reach, type StreetLight } from '../street/street-light';
import type { StreetKit } from '../street/types';
import { townLit } from '../wide/town';
import type { NearEdge } from './near-edge';
import { isBooth, stallXs } from './slots';

/** A painted street with the light of its fronts and lamps, and with that of the booths, which the last frame had. */
export interface LitStreet {
  layer: CachedLayer;
  edge: NearEdge;
  bare: StreetLight;
  light: StreetLight;
  booths: string;
}

/** Rows of street that the light of its fronts may reach. */
const DEPTH = 54;
const LAMP = { w: 38, h: 13 };
/** The middle of a booth, from its left edge, and its light on the ground before it. */
const MIDDLE = 20;
const BOOTH: Reach = { y: 247, w: 50, h: 21 };

/** Runs once, when the street is painted. */
export function* litStreet(
  layer: CachedLayer,
  { em, lights, lanterns }: Pick<StreetKit, 'em' | 'lights' | 'lanterns'>,
  edge: NearEdge,
): Generator<void, LitStreet> {
  const shown = { front: layer.c, em, emS: [em.getContext()], lights, lanterns, flights: [], x0: 0, D: DEPTH };
  const light = yield* lightStreet(shown);
  const nearest = { ground: new Surface(edge.c.width, edge.c.height), columns: light.columns };
  const lamps = edge.flights.map(([x]) => x);
  lightStalls(light, layer.c, lamps, { ...LAMP, y: edge.foot });
  lightStalls(nearest, edge.c, lamps, { ...LAMP, y: edge.foot });
  edge.street = { ground: nearest.ground, burning: 0 };
  return { layer, edge, bare: light, light, booths: '' };
}

/** Before the street is laid onto the frame: as far as the lamps burn, ground and people lie in their light. Where the street `continues`
 * beside the scene, so does that of the lamps along its road. */
export function lightTown(street: LitStreet, place: string, stalls: number, continues = false): void {
  const booths = `${place} ${stalls}`;
  if (street.booths !== booths) {
    const at = stallXs(stalls).filter((_, i) => isBooth(place, i));
    const { ground, columns } = street.bare;
    street.light = { ground: new Surface(ground.width, ground.height), columns: columns.slice() };
    street.light.ground.px.set(ground.px);
    lightStalls(
      street.light,
      street.layer.c,
      at.map((x) => x + MIDDLE),
      BOOTH,
    );
    street.booths = booths;
    street.layer.tk = '';
  }
  const burning = townLit();
  const { flights, foot } = street.edge;
  const goesOn = continues && flights.length && columnsBeside() > 0 ? foot - LAMP.h : undefined;
  street.layer.street = { ground: street.light.ground, burning, goesOn };
  if (street.edge.street) Object.assign(street.edge.street, { burning, goesOn });
  Object.assign(underLamps, { columns: street.light.columns, burning });
}
