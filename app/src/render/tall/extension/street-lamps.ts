// The lamps along the street beside a town's scene, and the light of its fronts and lamps on its ground: none of it ends at the scene's edge.
import { behind } from '../../../art/blend';
import { glow } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { TALL_W } from '../../surface';
import type { Light } from '../../town/landmarks';
import { lightStalls, lightStreet } from '../../town/street/street-light';
import type { StreetKit } from '../../town/street/types';
import { clearPlace, type NearEdge } from '../../town/tall/near-edge';
import { onTheGround } from '../../town/tall/near-lamps';

/** A street's planes: the far country, houses and ground, the near edge, and what shines on the last two. */
export const LAYERS = ['back', 'front', 'lit', 'near', 'nearLit'] as const;
export type Layers = Record<(typeof LAYERS)[number], Surface>;

/** What of a street lights the ground. */
export type Lamps = Pick<StreetKit, 'lights' | 'lanterns' | 'flights'>;

/** All that glows on the houses in one picture. */
export function lightsOf(shining: readonly Surface[], lights: readonly Light[]): Surface {
  const all = new Surface(shining[0].width, shining[0].height);
  const x = all.getContext();
  for (const picture of shining) x.drawImage(picture, 0, 0);
  x.globalAlpha = 0.42;
  for (const [cx, cy, radius, colour] of lights)
    x.drawImage(glow(radius, colour ?? '#ffb860'), cx - radius, cy - radius);
  x.globalAlpha = 1;
  return all;
}

/** Rows of street that the light of its fronts may reach; the lamps along its near edge light so much about them. */
const DEPTH = 54;
const POOL = { w: 38, h: 13 };
/** The last row on which these stand. */
const NEAR_EDGE = 272;

/** What along the near edge the scene would cut in half, or whose light it would, stands elsewhere. */
function keepOffScene(near: Pick<NearEdge, 'c' | 'em' | 'flights' | 'vend'>, before: number): void {
  const ends = [before - 1, before + TALL_W];
  for (const end of ends) clearPlace(near, end, end + 1);
  for (const [x] of near.flights) if (ends.some((end) => Math.abs(x - end) < POOL.w)) clearPlace(near, x, x + 1);
}

/** The scene's own light ends softly, and so does what comes towards it: over so many columns. */
const FADE = 12;

export function fadeToScene({ px, width }: Surface, before: number): void {
  for (let far = 0; far < FADE; far++) {
    for (const x of [before - 1 - far, before + TALL_W + far]) {
      if (x < 0 || x >= width) continue;
      for (let i = x; i < px.length; i += width) px[i] = behind(px[i], Math.floor((256 * far) / FADE));
    }
  }
}

/** The lamps along a village's road light it, and what stands there, on both sides of the scene's edge. */
function lightFromScene(ground: Surface, street: Layers, before: number, { flights, foot }: NearEdge): void {
  const { front, near, nearLit } = street;
  const lamps = flights.map(([x]) => before + x);
  const columns = new Float32Array(front.width);
  lightStalls({ ground, columns }, front, lamps, { ...POOL, y: foot });
  lightStalls({ ground: nearLit, columns }, near, lamps, { ...POOL, y: foot });
  for (const x of lamps) onTheGround(nearLit.getContext(), x, foot);
}

/** The street's ground by lamplight. `lamps` are those that are shown, and `scene` the near edge of the scene between them. */
export function* lightGround(
  street: Layers,
  { lights, lanterns, flights }: Lamps,
  before: number,
  scene: NearEdge,
): Generator<void, Surface> {
  const { front, lit: em } = street;
  const near = { c: street.near, em: street.nearLit, flights, vend: [] };
  keepOffScene(near, before);
  yield;
  const light = yield* lightStreet({
    front,
    em,
    emS: [em.getContext()],
    lights,
    lanterns,
    flights: [],
    x0: 0,
    D: DEPTH,
  });
  const left = near.flights.map(([x]) => x);
  lightStalls(light, front, left, { ...POOL, y: NEAR_EDGE });
  fadeToScene(light.ground, before);
  lightFromScene(light.ground, street, before, scene);
  return light.ground;
}
