// What the lamps of the full window's near pavement shine on: those along a village's road, and the request board's.
import { pack } from '../../../art/blend';
import { BAYER } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { pool } from '../../light/pool';
import type { NearEdge } from './near-edge';

/** The light on the ground covers what it falls on: added to snow in the blue of night it would be mauve. */
const LIGHT = { rx: 20, ry: 6 };

export function onTheGround(em: Ctx, x: number, foot: number): void {
  em.drawImage(pool(LIGHT.rx, LIGHT.ry, '#ffcf80'), x - LIGHT.rx, foot - LIGHT.ry);
}

/** The request board's lamp, and half the width and height of the room in which things show their colours by it, fading in some steps. */
const BOARD = { x: 48, foot: 274 };
const REACH = { x: 44, up: 30, down: 8 };
const STEPS = 4;
/** What lamplight leaves of red, green and blue. */
const WARM = [1, 0.88, 0.66] as const;
const isSnow = (p: number) => (p & 255) > 190 && ((p >>> 16) & 255) >= (p & 255);

/** Its light falls on the signs beside the board. */
function onSigns({ c }: NearEdge, em: Surface): void {
  const { x: X, foot } = BOARD;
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
  for (const [x] of edge.flights) onTheGround(em.getContext(), x, edge.foot);
  if (!landmark && id !== 'harbor') onSigns(edge, em);
  edge.em = em;
}
