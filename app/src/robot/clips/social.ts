// Clips with company: talking, listening, waving, bowing, stroking and being stroked, passing things on, rejoicing.
import type { RigConfig } from '../config';
import { clamp, ease, eout, fr, hash, lerp, seg01, win } from '../maths';
import { bodyMid, eyeO, handF, hipRow, type Pose } from '../pose/pose';
import { locomote } from './gait';
import type { Clip, Motion } from './moment';
import { breathe, effect, effect2, fists, hands, holdIdle, isGift, moodExpr, shiftWeight } from './pieces';

/**
 * Nothing in these clips is remembered between calls: the fractional part of the time picks the
 * stage within a cycle, and the same arguments give the same choice of gesture or mouth.
 */
const { PI, sin, abs, floor, min, exp } = Math;

const MOUTHS = ['n', 't1', 't2', 't3'] as const;
/** Hand offsets that a talking robot goes through. */
const GESTURES = [
  [2.5, 3.5],
  [3.5, 0.5],
  [1.5, -1.5],
  [0.5, 5],
  [3, 2],
  [1, 5],
] as const;
const gesture = (g: number) => GESTURES[floor(hash(g) * GESTURES.length)];

/**
 * Time is cut into slots of 0.7 s, and the slot's number picks the gesture through `hash`. Each
 * slot starts from the gesture of the one before, so the near hand goes on from where it stopped.
 */
function talkWithHands(P: Pose, ta: number): void {
  const g = floor(ta / 0.7);
  // The move takes the first 0.35 of a slot, about 0.25 s, and the hand then rests. At `ta` = 0.8
  // the slot is 1 and the move is some 0.41 done before easing.
  const k = ease((ta / 0.7 - g) / 0.35);
  const from = gesture(g - 1);
  const to = gesture(g);
  P.hNx = lerp(from[0], to[0], k);
  P.hNy = lerp(from[1], to[1], k);
  P.bN = -1;
  // The other hand joins in for some gestures, and comes and goes as smoothly.
  const was = hash(g + 8) > 0.6 ? 1 : 0;
  const is = hash(g + 9) > 0.6 ? 1 : 0;
  // This slot's `is` is the next slot's `was`, so the weight doesn't jump at the seam. At weight 0
  // the far hand stays where the earlier steps of the clip put it.
  const w = lerp(was, is, k);
  P.hFx = lerp(P.hFx, 1.5, w);
  P.hFy = lerp(P.hFy, 2.5, w);
}

/**
 * A phrase lasts 2.4 s: he speaks for the first 78 percent, about 1.87 s, and then pauses with the
 * mouth at 'n'.
 */
export const talk: Clip = (P, c, ta, t, L) => {
  const phrase = fr(ta / 2.4);
  P.turn = 0.35;
  P.expr = hash(floor(ta / 2.4) + 4) > 0.65 ? 'joy' : moodExpr(c.mood);
  if (L.moving) {
    locomote(P, c, L, 'walk', t);
  } else {
    breathe(P, t, 0.8);
    shiftWeight(P, t, 2.1);
  }
  P.mouth = 'n';
  if (phrase < 0.78) {
    // The shape changes 7.5 times a second. Index 3 needs a hash of 3 / 3.3, about 0.91, so 't3'
    // turns up less often than the others.
    P.mouth = MOUTHS[floor(hash(floor(7.5 * ta)) * 3.3)];
    P.hdy += 0.35 * abs(sin(3.75 * PI * ta));
  }
  P.hdx += 0.4 * sin(1.3 * ta);
  if (isGift(c.hold)) {
    const v = fr(ta / 3.6);
    const o = win(v, 0.15, 0.7, 0.15);
    P.lean += 0.7 * o;
    P.hdy += 0.6 * win(v, 0.45, 0.7, 0.08);
    // This comes before the shifts below, which add to the hands and so carry the gift forward
    // from its usual hold.
    holdIdle(P, c, t);
    P.hNx += 2.5 * o;
    P.hFx += 2.5 * o;
    P.expr = 'joy';
    P.give = o;
  } else if (!L.moving) {
    // The gestures set the near hand outright, so they are left out while he walks or holds a
    // gift.
    talkWithHands(P, ta);
  }
};

export const listen: Clip = (P, c, ta, t) => {
  const u = fr(ta / 2.6);
  // The sine runs a full turn in the first half of the cycle and `abs` folds it, which gives two
  // nods in 1.3 s. Both ends are zero, so the still half joins without a jerk.
  const nod = u < 0.5 ? abs(sin((2 * PI * u) / 0.5)) : 0;
  P.turn = 0.3;
  P.expr = 'neutral';
  breathe(P, t, 0.8);
  P.hdy += 1.1 * nod;
  if (nod > 0.5) P.ly = 1;
  P.hdx += 0.6 * sin(0.7 * ta);
  if (fr(ta / 7) > 0.7) {
    P.expr = 'curious';
    P.hdx += 0.5;
  }
  // Placed last, this wins where the two looks overlap: at `ta` = 5.5 both conditions hold and he
  // looks joyful, though the head keeps its curious shift.
  if (fr(ta / 5.2) < 0.15) P.expr = 'joy';
  const y = bodyMid(P, c) + 2;
  hands(P, c, 2, y, 1, y);
  fists(P);
};

export const wave: Clip = (P, c, ta, t, L) => {
  // `ta` isn't wrapped here, so the arm goes up and the hop happens once, while the sines below
  // keep the hand waving.
  const rise = eout(ta / 0.25);
  const o = win(ta, 0.16, 0.5, 0.12);
  if (L.moving) locomote(P, c, L, 'walk', t);
  P.turn = 0.2;
  P.expr = 'joy';
  if (!L.moving) {
    breathe(P, t, 0.6);
    if (c.legs === 'legs' && o > 0.5) P.fkN = P.fkF = 1;
  }
  P.by -= 0.7 * o;
  P.bx += 0.4 * sin(5 * ta);
  P.hdx += 0.5 * sin(5 * ta - 0.5);
  P.hNx = lerp(0.5, 2.5 + 1.8 * sin(10 * ta), rise);
  P.hNy = lerp(5, -8, rise) - 1.2 * o;
  P.bN = -1;
  // Only the side counts, and a distance of exactly 0 looks towards positive x. With no target the
  // eyes stay as they were.
  if (L.tdx !== null) eyeO(P).px = L.tdx < 0 ? -1 : 1;
  if (isGift(c.hold)) {
    P.item = c.hold;
    // The near hand is busy waving, so the gift goes over to the far one.
    P.hm = 'far';
    handF(P, c, 4, bodyMid(P, c));
    P.gripF = 1;
  }
};

export const pet: Clip = (P, c, ta, _t, L) => {
  // In each 1.5 s the palm comes down until 0.14, strokes until 0.62 and then swings back through
  // the air.
  const u = fr(ta / 1.5);
  const contact = u > 0.14 && u < 0.62;
  P.turn = 0.75;
  P.expr = contact ? 'joy' : 'smile';
  if (c.legs === 'legs') {
    P.by = 2.2;
    P.fNx = 1.5;
    P.fFx = -1.5;
  } else {
    P.by = 1;
  }
  if (contact) P.by += 0.3;
  P.lean = 2.2;
  P.ly = 1;
  P.hdx = 0.6;
  P.hdy = 0.4;
  // The reach ignores the side and stays between 6.5 and 10.5: a `tdx` of -9 gives 8, one of 20
  // gives 10.5. The stroke runs 1.6 to either side of it, from far to near.
  const rx = L.tdx === null ? 8.5 : clamp(abs(L.tdx) - 1, 6.5, 10.5);
  let x = rx + 1.6;
  let y = -3.4;
  if (u < 0.14) {
    y = lerp(-5.2, -3.4, ease(u / 0.14));
  } else if (u < 0.62) {
    const b = ease((u - 0.14) / 0.48);
    x = lerp(rx + 1.6, rx - 1.6, b);
    y += 0.5 * sin(PI * b);
  } else {
    const r = ease((u - 0.62) / 0.38);
    x = lerp(rx - 1.6, rx + 1.6, r);
    // The arc ends where the palm comes down again.
    y = lerp(-3.4, -5.2, r) - 1.8 * sin(PI * r);
  }
  // The head follows the palm, by 0.5 at the far end of the stroke and -0.5 at the near end.
  P.hdx += (0.5 * (x - rx)) / 1.6;
  hands(P, c, x, y, 3, hipRow(P, c));
  const eye = eyeO(P);
  eye.px = eye.py = 0.8;
  P.pet = contact ? 2 : 1;
  // Hearts run on `ta`, not on the stroke's own share, so a new stroke doesn't start them again.
  if (ta > 1.2) effect(P, 'hearts', ta);
};

/** The player strokes him: he squashes under the hand and nuzzles into it. */
export const petted: Clip = (P, c, ta, t) => {
  // The squash builds up in 0.16 s and lets go between 0.95 and 1.3 s. Most of the pose scales
  // with it, so he comes out of it gradually.
  const hold = eout(ta / 0.16) * (1 - seg01(ta, 0.95, 1.3));
  // `min` stops the sine at half a turn. Without it the dip would turn into a rise after 0.32 s
  // and go on swinging.
  const dip = sin(PI * min(ta / 0.32, 1));
  P.turn = 0.3;
  P.expr = 'joy';
  P.mouth = 'smile';
  breathe(P, t, 0.4);
  P.by += 1.1 * dip + 0.5 * hold;
  P.hdy += 0.9 * dip + 0.5 * hold;
  P.lean = -0.3 * hold;
  P.hdx += 0.7 * sin(6.5 * ta) * hold;
  if (hold > 0.3) {
    const eye = eyeO(P);
    eye.sL = eye.sR = 'happy';
  }
  P.blush = hold > 0.4 ? 2 : 1;
  // The first term dies away, from 2.4 to about 0.27 after one second, and the second keeps a
  // small amount going for as long as he is held down.
  P.ak = 2.4 * exp(-2.2 * ta) + (hold > 0.3 ? 0.6 : 0);
  if (c.hold) {
    // A hand that strokes him is no reason to put things away first.
    holdIdle(P, c, t);
  } else {
    const y = bodyMid(P, c) + 1 - 1.5 * hold;
    hands(P, c, 2.5, y, 1.5, y);
    fists(P);
  }
  if (c.legs === 'legs' && hold > 0.5) {
    P.fNx = 0.6;
    P.fFx = -0.6;
  }
  effect2(P, 'hearts', ta);
};

/** Hand to hand, giving or taking. */
function handOver(P: Pose, c: RigConfig, ta: number, t: number, L: Motion, take: boolean): void {
  const u = fr(ta / 3.2);
  const passed = u >= 0.46;
  // Giving, he has the thing until 0.46 of the cycle; taking, he has it from then on. One
  // comparison covers both.
  const has = passed === take;
  const ext = win(u, 0.1, 0.74, 0.16);
  const nod = win(u, 0.5, 0.74, 0.08);
  // A target 15 away gives a reach of 8. The limits keep the arm between 6.5 and 10, however near
  // or far the other one stands.
  const rx = L.tdx === null ? 8 : clamp(abs(L.tdx) - 7, 6.5, 10);
  P.turn = 0.6;
  breathe(P, t, 0.6);
  P.lean += 0.9 * ext;
  P.hdx += 0.5 * ext;
  P.hdy += nod;
  P.by += 0.4 * nod;
  const mid = bodyMid(P, c);
  // The far hand lets go of the thing, or comes to it, while the near one is still there.
  const both = lerp(take ? 0.3 : 1, take ? 1 : 0.3, ease((u - 0.43) / 0.12));
  hands(P, c, lerp(4, rx, ext), lerp(mid, mid - 2, ext), lerp(2.5, 4, ext * both), mid + 1);
  P.gripN = has ? 1 : 0;
  P.bN = -1;
  // With nothing in `c.hold` a parcel stands in, so the exchange still has something to show.
  if (has) P.item = c.hold ?? 'parcel';
  P.expr = passed ? 'joy' : 'smile';
  const eye = eyeO(P);
  eye.px = 1;
  eye.py = passed ? 0 : 0.5;
  P.give = ext;
  if (passed && u < 0.56) effect(P, 'glint', (u - 0.46) / 0.1);
}
export const give: Clip = (P, c, ta, t, L) => handOver(P, c, ta, t, L, false);
export const take: Clip = (P, c, ta, t, L) => handOver(P, c, ta, t, L, true);

export const celebrate: Clip = (P, c, ta) => {
  // One jump a second: crouch until 0.22, flight until 0.7, then landing.
  const u = fr(ta);
  P.turn = 0.2;
  P.expr = 'joy';
  if (u < 0.22) {
    // The arms swing down from where the last landing left them.
    const k = ease(u / 0.22);
    P.by = 2 * k;
    P.hNx = lerp(1.5, -1, k);
    P.hFx = lerp(-1.5, -1, k);
    P.hNy = P.hFy = lerp(2, 5, k);
  } else if (u < 0.7) {
    const a = (u - 0.22) / 0.48;
    // `4 * a * (1 - a)` is 0 at take-off and landing and 1 halfway, so the jump peaks at 8, or at
    // 4 on wheels and treads.
    P.air = -(c.legs === 'wheels' || c.legs === 'treads' ? 4 : 8) * 4 * a * (1 - a);
    const fly = eout(a / 0.25);
    P.by = lerp(2, -0.6, fly);
    P.hNx = lerp(-1, 2, fly);
    P.hFx = lerp(-1, -2, fly);
    P.hNy = P.hFy = lerp(5, -8, fly);
    P.bN = -1;
    P.bF = 1;
    if (c.legs === 'legs') {
      P.fNy = P.fFy = -1.5 * sin(PI * a);
      P.fNx = 0.5;
      P.fFx = -0.5;
    }
  } else {
    const k = (u - 0.7) / 0.3;
    P.by = 1.6 * sin(PI * k);
    P.hNx = 1.5;
    P.hFx = -1.5;
    // The hands end at height 2, which is where the next crouch picks them up.
    P.hNy = P.hFy = lerp(-8, 2, ease(k));
  }
  effect(P, 'confetti', ta);
};

export const bow: Clip = (P, c, ta, t) => {
  const u = fr(ta / 2.8);
  // He goes down between 0.06 and 0.26, stays there until 0.6 and is up again at 0.82, about 2.3 s
  // into the cycle.
  const b = u < 0.6 ? ease((u - 0.06) / 0.2) : 1 - ease((u - 0.6) / 0.22);
  // `an` is a small stretch upwards before the bow and `o` one after it, hence their minus signs
  // below.
  const an = win(u, 0, 0.1, 0.04);
  const o = win(u, 0.8, 0.94, 0.05);
  P.turn = 0.45;
  P.expr = b > 0.6 ? 'joy' : 'smile';
  if (b > 0.3) P.ly = P.noNeck = 1;
  P.hdx = 2.6 * b;
  P.hdy = 3.4 * b - 0.6 * an - 0.6 * o;
  P.by = 0.9 * b - 0.5 * an - 0.4 * o;
  P.bx = 0.4 * b;
  P.lean = 0.8 * b;
  // Breathing fades as he bends and is gone at the lowest point.
  breathe(P, t, 0.4 * (1 - b));
  const hip = hipRow(P, c);
  hands(P, c, 2.5, hip, 1.5, hip);
  fists(P);
};
