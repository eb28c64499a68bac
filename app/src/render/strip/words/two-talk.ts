// Where the words of two who talk to each other stand: over whoever speaks, leaning away from the other one, and as far off as they have to be so
// that they hide neither face, nor the station's name, nor what the interface shows.
import type { XY } from '../../types';
import { type Head, limit, page, type Rect, round } from './page';

export interface Talker {
  head: Head;
  face: Rect;
}

/** Half a face's width, and its rows below the top of the head: the robot's has an aerial and mostly a hat above it. */
const HALF = 8;
const ROWS = { robot: [7, 16], person: [3, 10] } as const;

export function talker(head: Head, who: keyof typeof ROWS): Talker {
  const { k } = page;
  const [from, to] = ROWS[who];
  return { head, face: [head[0] - HALF * k, head[1] + from * k, 2 * HALF * k, (to - from) * k] };
}

/** What it costs to hide a pixel of the picture. Each pixel away from where they would hang, or are read already, costs 1. */
const WORTH = { card: 1000, face: 100, sign: 10 };
/** Below the speaker's face words would seem to be somebody else's. */
const BELOW = 80;
/** Heads nod, and the camera follows him: words keep so far away. */
const SWAYS = 2;

const shared = (a: Rect, b: Rect, i: 0 | 1) =>
  Math.max(0, Math.min(a[i] + a[i + 2], b[i] + b[i + 2]) - Math.max(a[i], b[i]));

/** What wants to be seen, and how much. */
function seenThings(faces: Rect[], other: Rect | null): [thing: Rect, worth: number][] {
  const { signs, sight, cards } = page;
  const worth = (things: readonly Rect[], each: number) => things.map((thing): [Rect, number] => [thing, each]);
  return [
    ...worth(faces, WORTH.face),
    ...worth(sight ? [...signs, sight] : signs, WORTH.sign),
    ...worth(other ? [...cards, other] : cards, WORTH.card),
  ];
}

/** `tail`: its length; `other`: what the partner says meanwhile; `now`: where these words are read already. */
export function placeTalk(
  { w, h }: { w: number; h: number },
  tail: number,
  speaker: Talker,
  partner: Talker | null,
  other: Rect | null = null,
  now: XY | null = null,
): Rect {
  const { k, u, edge, top, bottom } = page;
  const gap = SWAYS * k;
  const [hx, hy] = speaker.head;
  const [, faceY, , faceH] = speaker.face;
  let middle = hx - w / 2;
  if (partner) {
    const [x, , wide] = partner.face;
    middle = hx < partner.head[0] ? Math.min(middle, x - gap - w) : Math.max(middle, x + wide + gap);
  }
  const [fromX, fromY] = now ?? [middle, hy - h - tail - 2 * u];
  const seen = seenThings(partner ? [speaker.face, partner.face] : [speaker.face], other);
  const columns = [fromX, ...seen.flatMap(([[x, , wide]]) => [x - gap - w, x + wide + gap])];
  const rows = [fromY, ...seen.flatMap(([[, y, , high]]) => [y - gap - h, y + high + gap])];
  let best: Rect = [0, 0, w, h];
  let least = Number.POSITIVE_INFINITY;
  for (const column of columns) {
    for (const row of rows) {
      const x = round(limit(column, 3 * u, edge - w - 3 * u));
      const y = round(limit(row, top + 2 * u, bottom - h - 2 * u));
      const there: Rect = [x, y, w, h];
      let cost = (Math.abs(x - fromX) + Math.abs(y - fromY)) / k + (y > faceY + faceH ? BELOW : 0);
      for (const [thing, worth] of seen) cost += (worth * shared(there, thing, 0) * shared(there, thing, 1)) / (k * k);
      if (cost < least) [best, least] = [there, cost];
    }
  }
  return best;
}
