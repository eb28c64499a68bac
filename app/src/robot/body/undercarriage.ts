// What he stands on: the ground shadow, jointed legs, wheels, treads or a spring.
import { wrap } from '../../core/wrap';
import { lerp, round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { blit, EX, G, rect, S } from '../paint/frame';
import type { Figure } from '../pose/figure';
import { drawLeg } from './joints';
import { treadSprite, wheelSprite } from './limbs';

const { floor, PI } = Math;

/** The shadow stays on the ground while he jumps, smaller and paler. */
export function shadow(f: Figure): void {
  const high = f.air < -3;
  G.globalAlpha = high ? 0.16 : 0.26;
  rect(high ? -4 : -5, 0, high ? 8 : 10, 1, '#000000');
  rect(-4, 1, 8, 1, '#000000');
  G.globalAlpha = 1;
}

/** Pixels to the next of a wheel's four frames. */
const WHEEL_STEP = (3 * PI) / 8;

function wheels(f: Figure): void {
  const { pal: p, bodyX, bodyB, air } = f;
  rect(bodyX - 5, bodyB, 10, 1, p.mDD);
  const struts = air - 4 - bodyB;
  if (struts > 0) for (const x of [-4, 3]) rect(x, bodyB + 1, 1, struts, K.metalD);
  const turn = floor((f.s ? f.dist : 10 * f.t) / WHEEL_STEP);
  blit(wheelSprite(turn & 3, p), -3, air - 3);
  blit(wheelSprite((turn + 1) & 3, p), 3, air - 3);
}

function treads(f: Figure): void {
  const { bodyX, bodyB, air } = f;
  const struts = air - 5 - bodyB;
  if (struts > 0) for (const x of [-3, 2]) rect(bodyX + x, bodyB, 1, struts, K.metalD);
  blit(treadSprite(wrap(floor(f.dist), 3), f.pal), 0, air);
}

/** The coil follows the body at its top and the plate on the ground at its end. */
function spring(f: Figure): void {
  const { bodyX, bodyB, air } = f;
  const plate = round((EX + f.pose.fNx) * S) / S;
  const n = air - 1 - bodyB;
  for (let i = 0; i < n; i++) {
    const x = round(lerp(bodyX, plate, (i + 1) / (n + 1)));
    rect(x - 2 + ((i >> 1) & 1), bodyB + i, 4, 1, i & 1 ? K.metalD : K.metalL);
  }
  rect(plate - 3, air - 1, 7, 1, K.ink);
  rect(plate - 3, air - 1, 3, 1, K.faceL);
}

export function drawLegs(f: Figure): void {
  const { legs } = f.c;
  if (legs === 'legs') {
    drawLeg(f, true);
    drawLeg(f, false);
  } else if (legs === 'wheels') wheels(f);
  else if (legs === 'treads') treads(f);
  else spring(f);
}
