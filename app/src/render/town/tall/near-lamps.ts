// The place's own street lamps on the near pavement of the full window's towns, and what the light of all lamps there falls on. Villages have
// theirs along the road, and one here.
import { pack } from '../../../art/blend';
import { BAYER } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { pool } from '../../light/pool';
import { lamp } from '../foreground/lamps';
import { townGeo } from '../street/rows';
import type { StreetKit } from '../street/types';
import { styleOf } from '../wide/layout';
import type { NearEdge } from './near-edge';

interface Lamps {
  at: readonly number[];
  foot: number;
}

/** Left of the place's own thing, or where one of a village's road stands nearer to that, right of the timetable; never before the robot's places. */
const PAVEMENT = { usual: 143, other: 109, foot: 294 };
const FAR_ENOUGH = 28;
/** The harbour's stand at the edge of its quay, where neither the robot nor his own stall does. */
const QUAY: Lamps = { at: [8, 169], foot: 245 };
/** Before a landmark they stand at both sides of the picture. */
const SIDES: Lamps = { at: [13, 166], foot: 298 };

function lampsOf(id: string, landmark: boolean, { flights }: NearEdge): Lamps {
  if (landmark) return styleOf(id).vil ? { at: [], foot: 0 } : SIDES;
  if (id === 'harbor') return QUAY;
  const { usual, other, foot } = PAVEMENT;
  const room = (at: number) => Math.min(FAR_ENOUGH, ...flights.map(([x]) => Math.abs(x - at)));
  return { at: [room(usual) < room(other) ? other : usual], foot };
}

/** The light on the ground covers what it falls on: added to snow in the blue of night it would be mauve. */
const LIGHT = { rx: 20, ry: 6 };

function onTheGround(em: Ctx, x: number, foot: number): void {
  em.drawImage(pool(LIGHT.rx, LIGHT.ry, '#ffcf80'), x - LIGHT.rx, foot - LIGHT.ry);
}

/** Half the width and height of the room in which things show their colours by lamplight, and in how many steps they fade. */
const REACH = { x: 44, up: 30, down: 8 };
const STEPS = 4;
/** What lamplight leaves of red, green and blue. */
const WARM = [1, 0.88, 0.66] as const;
const isSnow = (p: number) => (p & 255) > 190 && ((p >>> 16) & 255) >= (p & 255);

/** The request board has a lamp of its own, whose light falls on the signs beside it. */
const BOARD = { x: 48, foot: 274 };

/** Lights up what stands about a lamp. */
function onThings({ c }: NearEdge, em: Surface, X: number, foot: number): void {
  for (let y = foot - REACH.up; y < Math.min(foot + REACH.down, c.height); y++) {
    for (let x = Math.max(0, X - REACH.x); x < Math.min(X + REACH.x, c.width); x++) {
      const i = y * c.width + x;
      const p = c.px[i];
      if (p >>> 24 !== 255 || isSnow(p)) continue;
      const near = 1 - Math.hypot((x - X) / REACH.x, (y - foot) / REACH.up);
      const grain = (BAYER[4 * (y % 4) + (x % 4)] + 0.5) / 16;
      const alpha = Math.round((230 * Math.floor(STEPS * near + grain)) / STEPS);
      if (alpha <= em.px[i] >>> 24) continue;
      const [r, g, b] = WARM.map((share, c) => Math.round((share * ((p >>> (8 * c)) & 255) * alpha) / 255));
      em.px[i] = pack(r, g, b, alpha);
    }
  }
  em.touch();
}

export function nearLamps(edge: NearEdge, id: string, landmark = false): void {
  const em = edge.em ?? new Surface(edge.c.width, edge.c.height);
  const emx = em.getContext();
  const { at, foot } = lampsOf(id, landmark, edge);
  edge.lamps = edge.flights.map(([x]) => [x, edge.foot]);
  for (const x of at) edge.lamps.push([x + 1, foot]);
  const kit = { gem: emx, flights: edge.flights } as StreetKit;
  for (const x of at) {
    lamp(kit, edge.c.getContext(), x, foot, styleOf(id), townGeo(72));
  }
  for (const [x, y] of edge.lamps) onTheGround(emx, x, y);
  for (const x of at) onThings(edge, em, x + 1, foot);
  if (!landmark && id !== 'harbor') onThings(edge, em, BOARD.x, BOARD.foot);
  edge.em = em;
}
