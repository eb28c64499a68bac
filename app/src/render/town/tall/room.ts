// Who stands where in the full window's street: nobody rests in somebody else, and a find lies on free ground.
import { clamp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { cheapest, Ground } from '../../shared/figures/ground';
import { TALL_W } from '../../surface';
import { onHisWay } from '../on-foot';

const ground = new Ground();

interface Standing {
  x: number;
  anim?: string;
}

/** Half the width of whoever stands there, and of the robot. */
const [HALF, HIS_HALF] = [9, 11];
/** His own stall. */
const STALL = { middle: 2, half: 20 };

/** Once a frame: what is taken before animals choose their places. Who walks takes none. */
export function takeGround(
  him: Standing | null,
  finds: readonly Standing[],
  things: readonly (Standing & { kind: string })[],
  deer: readonly { x: number; pose: string }[],
): void {
  ground.clear();
  if (him && !onHisWay(him.anim)) ground.take(him.x, HIS_HALF);
  for (const { x } of finds) ground.take(x, HALF);
  for (const { x, pose } of deer) if (pose !== 'walk') ground.take(x, HALF);
  for (const { kind, x, anim } of things) {
    if (kind === 'st14') ground.take(x + STALL.middle, STALL.half);
    else if (kind !== 'fd14' && !onHisWay(anim)) ground.take(x, HALF);
  }
}

const MOST = 60;
/** Nearer to the scene's end somebody is half faded where the land goes on beside it. */
const FROM_EDGE = 14;
const outside = (x: number) => (x < FROM_EDGE || x > TALL_W - FROM_EDGE ? Number.POSITIVE_INFINITY : 0);

/** The free column nearest to x for somebody so wide, who keeps it for this frame. Where all is taken he is as little in others as he can. */
export function placeFor(x: number, half: number): number {
  const own = clamp(Math.round(x), FROM_EDGE, TALL_W - FROM_EDGE);
  const place = cheapest(own, MOST, (at) => outside(at) + MOST * ground.covered(at, half));
  ground.take(place, half);
  return place;
}

const FIND = 7;
const HIGH = 10;

/** The free ground for a find nearest to x: nothing of the street's near edge stands before it. */
export function freeGround({ px, width }: Surface, x: number, row: number): number {
  const cost = (at: number) => {
    for (let y = Math.round(row) - HIGH; y <= row; y++) {
      for (let i = at - FIND; i <= at + FIND; i++) if (px[y * width + i] >>> 24 > 127) return Number.POSITIVE_INFINITY;
    }
    return outside(at);
  };
  return ground.near(Math.round(x), FIND, { most: MOST, cost });
}
