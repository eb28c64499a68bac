// Arms, legs and shoes: standing, walking, seated and on a bicycle.
import { line, P, R, seg } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lt, mix, round } from '../tones';
import { bicycleOf } from './bicycle';
import type { Figure } from './figure';
import { type Foot, ik, type Point } from './pose';

/** Sleeve and hand from a shoulder to a hand. */
export function arm(f: Figure, isNear: boolean): void {
  const { s, B, p } = f;
  const [sx, sy] = isNear ? f.shN : f.shF;
  const [hx, hy] = isNear ? f.handN : f.handF;
  // The far arm is darker than the near one, which separates the two where they cross the body.
  const sleeve = isNear ? sleeveOf(s) : s.robe ? s.cD : dk(s.top, 0.35);
  // Both halves are at least two cells long, so a short arm still has an elbow. An arm of 7 splits
  // into 3 and 4.
  const upper = Math.max(2, Math.floor(B.arm / 2));
  // The last argument chooses the side to which the joint bends: -1 for elbows here, 1 for knees
  // in leg.
  const [ex, ey] = ik(sx, sy, hx, hy, upper, Math.max(2, B.arm - upper), -1).map(round);
  const shade = dk(sleeve, isNear ? 0.22 : 0.2);
  seg(sx, sy, ex, ey, 2, sleeve);
  // The sleeve stops one row above the hand so that skin and cloth do not share a row.
  seg(ex, ey, hx, hy - 1, 2, sleeve);
  const drop = hy - sy;
  if (isNear) {
    P(sx, sy, lt(sleeve, 0.25));
    line(sx + 1, sy + 1, ex + 1, ey, shade);
    P(ex, ey, shade);
    // A forearm of two cells or less has no room for a softer step after the dark elbow.
    if (Math.abs(hx - ex) + Math.abs(hy - ey) > 2) {
      P(ex + Math.sign(hx - ex), ey + Math.sign(hy - ey), mix(sleeve, shade, 0.5));
    }
    if (!s.robe && drop > 3) P((ex + hx) / 2, (ey + hy) / 2, lt(sleeve, 0.12));
    const wide = Math.min(4, drop);
    // A robe's sleeve hangs behind the arm once the hand is more than three rows below the
    // shoulder. With a drop of 5 it takes the four rows above the hand.
    if (s.robe && drop > 3) R(sx - 1, hy - wide, 1, wide, dk(sleeve, 0.15));
  }
  const raised = hy < sy;
  const skin = isNear ? s.skin : s.skinD;
  // A raised hand is drawn upward from the wrist and a lowered one downward, so the finger below
  // points away from the shoulder in both cases.
  R(hx, raised ? hy - 1 : hy, 2, 1, skin);
  P(hx + ((isNear ? p.eN : p.eF) > 0 ? 1 : 0), raised ? hy - 2 : hy + 1, skin);
}

export const sleeveOf = (s: PersonSpec) => (s.robe ? s.c : s.top);

/** A shoe, or a wooden sandal, on its sole row. */
function shoe(s: PersonSpec, x: number, y: number, kind: number, isNear: boolean): void {
  const w = s.B.lw + 1;
  const colour = s.robe ? (isNear ? '#b08050' : '#8a6040') : isNear ? s.shoe : dk(s.shoe, 0.3);
  const sole = kind === 0 ? w : w - 1;
  // With lw = 3 a flat shoe covers x to x + 3. Kind 1 stands on x + 1 to x + 3 with the heel
  // raised a row; kind 2 stands on x to x + 2 with the toe raised.
  R(kind === 1 ? x + 1 : x, y, sole, 1, colour);
  if (s.robe) {
    if (kind !== 2) P(x + w - (kind === 1 ? 1 : 2), y - 1, '#c8343e');
    return;
  }
  if (kind === 0) P(x + w - 1, y, isNear ? s.shoeL : lt(colour, 0.15));
  if (kind === 1) R(x, y - 1, 2, 1, colour);
  if (kind === 2) P(x + w - 1, y - 1, colour);
  if (isNear && s.out === 'jacket' && kind !== 1) P(x, y, dk(s.shoe, 0.15));
}

const whiteSock = (isNear: boolean) => (isNear ? '#f4f0e8' : '#d8d4cc');

/** The colours of a thigh and a shin. */
function legColours(s: PersonSpec, isNear: boolean): [thigh: string, shin: string] {
  // A robe comes before a skirt, and a skirt before trousers. Under a skirt the thigh is bare
  // skin, as s.pants then colours the skirt itself.
  const thigh = s.robe ? (isNear ? s.c : s.cD) : s.skirt ? (isNear ? s.skin : s.skinD) : isNear ? s.pants : s.pantsD;
  const shin = s.sock && !s.robe ? (isNear ? s.sock : dk(s.sock, 0.25)) : thigh;
  return [thigh, shin];
}

/** Half a leg, in level runs: unlike a thick line it never reaches below its end, so a wide stride stays on the ground. */
function shaft(x0: number, y0: number, x1: number, y1: number, w: number, colour: string): void {
  // Steps along the longer axis leave no gaps, and the minimum of 1 avoids dividing by zero when
  // both ends meet.
  const n = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0), 1);
  for (let i = 0; i <= n; i++) R(x0 + ((x1 - x0) * i) / n, y0 + ((y1 - y0) * i) / n, w, 1, colour);
}

/** A standing or walking leg with its shoe. */
export function leg(f: Figure, isNear: boolean): void {
  const { s, B, p } = f;
  const [x, lift, kind]: Foot = isNear ? p.fN : p.fF;
  const ankle: Point = [x, lift - 1];
  // robeSkirt covers the rest of the leg, so only the ankle and the sandal are drawn.
  if (s.robe) {
    R(x, ankle[1], B.lw > 2 ? B.lw - 1 : B.lw, 1, whiteSock(isNear));
    shoe(s, x, lift, kind, isNear);
    return;
  }
  // The far hip lies two cells back, which keeps both legs visible when they stand parallel.
  const hip: Point = [f.hipX - (isNear ? 0 : 2), f.hipY];
  // As long as the way from hip to ankle, so that whoever stands stands straight.
  const half = (B.leg - 2) / 2;
  // A leg of 9 puts the hip at -8 and the ankle at -1, seven rows apart, and two halves of 3.5
  // just span that. When the body sinks or the foot lifts, the knee bends.
  const [kx, ky] = ik(...hip, ...ankle, half, half, 1).map(round);
  const [thigh, shin] = legColours(s, isNear);
  shaft(...hip, kx, ky, B.lw, thigh);
  shaft(kx, ky, ...ankle, B.lw, shin);
  if (isNear && !s.skirt) {
    const front = B.lw - 1;
    if (s.out === 'jacket') {
      line(hip[0] + front, hip[1], kx + front, ky, dk(thigh, 0.2));
      line(kx + front, ky, ankle[0] + front, ankle[1], dk(shin, 0.2));
    }
    if (B.lw > 2) P(kx + 1, ky, lt(thigh, 0.2));
  }
  if (s.out === 'farm') {
    P(kx + 1, ky, lt(thigh, 0.35));
    R(x - (isNear ? 0 : 1), ankle[1] - 2, B.lw + 1, 1, thigh);
  }
  if (s.acc.has('boots')) {
    const rubber = isNear ? s.shoe : dk(s.shoe, 0.3);
    // The boot's shaft covers the shin and any sock, so it comes after them; the shoe below
    // completes it on the ground row.
    R(x, lift - 3, B.lw, 3, rubber);
    P(x, lift - 3, lt(rubber, 0.3));
  }
  shoe(s, x, lift, kind, isNear);
}

function seatedLeg(f: Figure, isNear: boolean): void {
  const { s, B, p, hipX, hipY, x0 } = f;
  const [x, lift]: Foot = isNear ? p.fN : p.fF;
  const [thigh, shin] = legColours(s, isNear);
  const onGround = p.sit === 0;
  // The near knee stands one cell further forward on a seat, so the far one does not vanish behind
  // it. On the ground both share a column.
  const kneeX = hipX + Math.floor(B.leg / 2) + (isNear && !onGround ? 1 : 0);
  if (onGround) {
    // Stretched out, with the knees a little raised.
    seg(hipX - 1, hipY, kneeX, hipY - 2, B.lw, thigh);
    seg(kneeX, hipY - 2, x, 1 - B.lw, B.lw, shin);
  } else {
    // hipY is 1 - sit - lw for a seated person. With sit = 5 and lw = 3 the thigh fills rows -7 to
    // -5, so its underside rests at the seat's height.
    R(x0 + 1, hipY, kneeX - x0, B.lw, thigh);
    seg(kneeX, hipY, x, lift - 1, B.lw, shin);
  }
  if (s.robe) R(x, lift - 1, B.lw, 1, whiteSock(isNear));
  shoe(s, x, lift, 0, isNear);
}

export function legsSit(f: Figure): void {
  const { s, B, p, hipX, hipY, x0 } = f;
  // The far leg goes first so that the near one overlaps it, and the cloth over the lap then
  // covers both.
  seatedLeg(f, false);
  seatedLeg(f, true);
  const lap = hipX + Math.floor(B.leg / 2) - x0;
  if (s.robe) {
    // On a seat the cloth hangs one row below the thigh; on the ground there is no room for that
    // row.
    const rows = B.lw + (p.sit === 0 ? 0 : 1);
    R(x0 + 1, hipY, lap + 2, rows, s.lc ?? s.c);
    R(x0 + 1, hipY + rows - 1, lap + 2, 1, s.lcD ?? s.cD);
  } else if (s.skirt) {
    const cloth = skirtColour(s);
    R(x0 + 1, hipY, lap + 1, 2, cloth);
    P(x0 + lap + 1, hipY + 1, dk(cloth, 0.3));
  }
}

/**
 * For a plain skirt s.pants holds the cloth colour, while the two uniforms have fixed blues.
 */
export const skirtColour = (s: PersonSpec) => (s.sailor ? '#283a72' : s.elem ? '#2e3e6e' : s.pants);

export function legsBike(f: Figure): void {
  const { s, B, p, hipX, hipY } = f;
  const { crank, cr } = bicycleOf(s);
  // This comes to half of B.leg, one cell more per half than in a standing leg, so the knee keeps
  // some bend while pedalling. A leg of 9 gives 4.5.
  const half = (B.leg - 1) / 2 + 0.5;
  for (const isNear of [false, true]) {
    // The pedals are half a turn apart. At angle 0 the near one is cr ahead of the crank and the
    // far one cr behind. p.bike must be set before this is called.
    const a = p.bike!.a + (isNear ? 0 : Math.PI);
    const px = round(crank[0] + Math.cos(a) * cr);
    const py = round(crank[1] + Math.sin(a) * cr);
    const hx = hipX - (isNear ? 0 : 2);
    const [kx, ky] = ik(hx, hipY, px, py - 1, half, half, 1).map(round);
    const [thigh, shin] = legColours(s, isNear);
    seg(hx, hipY, kx, ky, B.lw, thigh);
    seg(kx, ky, px, py - 1, B.lw, shin);
    shoe(s, px - 1, py, 0, isNear);
    // The pedal lies on the row beneath the sole and moves with the foot, since both start from px
    // and py.
    R(px - 1, py + 1, 3, 1, isNear ? '#5a5a64' : '#3a3a42');
  }
}
