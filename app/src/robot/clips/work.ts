// Clips of his chores: sweeping, repairing, watering, feeding, trading at the stall, photographing, facing the night,
// and the things that go wrong.
import type { StallView } from '../../core/records/view';
import type { RigConfig } from '../config';
import { ease, ein, eout, fr, lerp, seg01, win } from '../maths';
import { bodyMid, bodyTop, eyeO, geom, handF, handN, hipRow, type Pose } from '../pose/pose';
import { type Clip, moment } from './moment';
import { breathe, effect, fists, hands, towardF } from './pieces';

const { PI, sin, cos, min } = Math;

/** Seconds of one stroke of the broom. */
export const SWEEP_T = 1.4;

/** A wide stance with legs, a smaller dip without. */
function brace(P: Pose, c: RigConfig, by: number, other: number, feet: number): void {
  // `by` is assigned, not added, so a clip puts its own movement on top only after this call.
  // Without legs the feet are left alone.
  if (c.legs === 'legs') {
    P.by = by;
    P.fNx = feet;
    P.fFx = -feet;
  } else {
    P.by = other;
  }
}

export const sweep: Clip = (P, c, ta) => {
  const u = fr(ta / SWEEP_T);
  // The tip goes round a flattened circle. In the first half it stays on the ground and moves from
  // x 8 to 2, towards him; in the second it lifts by up to 1.1 and goes back out.
  const a = 2 * PI * u;
  const s = sin(a);
  P.turn = 0.75;
  P.expr = c.mood < -0.3 ? 'focus' : 'smile';
  P.item = 'broom';
  P.tip = 1;
  P.iTx = 5 + 3 * cos(a);
  P.iTy = s > 0 ? 0 : 1.1 * s;
  P.lean = 1.4 + 0.3 * s;
  P.by = 0.7 + 0.25 * s;
  P.bx = 0.3 * cos(a);
  P.fNx = 1.2;
  P.fFx = -1.2;
  P.ly = 1;
  P.hdx = 0.3 + 0.3 * cos(a - 0.8);
  if (cos(a) > 0.6) P.lx = 1;
  // This runs over four strokes, 5.6 s, so the small step falls into the fourth.
  const shuffle = fr(ta / (4 * SWEEP_T));
  if (c.legs === 'legs' && shuffle > 0.75) {
    const lift = sin(PI * seg01(shuffle, 0.78, 0.95));
    P.fNy = -lift;
    if (lift > 0.3) P.fkN = 1;
  }
  // The near hand follows the tip with 0.18 of its travel, from 0.46 to 1.54, so `iTx` has to be
  // set by now.
  P.hNx = 1 + 0.18 * (P.iTx - 5);
  P.hNy = 3.5;
  const g = geom(P, c);
  // The far hand holds the same handle, a third of the way down to the bristles.
  handF(P, c, lerp(g.nsx + P.hNx, P.iTx, 0.35), lerp(g.nsy + P.hNy, P.iTy - 1, 0.35));
  fists(P);
  // Dust needs the tip on the ground and moving, and is strongest in mid-stroke, where `s` reaches
  // 1.
  if (s > 0.12) {
    effect(P, 'dustTip', u);
    P.fxK = s;
  }
};

export const fix: Clip = (P, c, ta) => {
  const u = fr(ta / 1.3);
  // `up` is the raised tool, `an` the extra lift before the blow and `rc` the rebound. The tool
  // rises until 0.46, waits until 0.6, falls within about 0.1 s and rebounds until 0.86; then he
  // is still.
  let up = 0;
  let an = 0;
  let rc = 0;
  if (u < 0.46) up = ease(u / 0.46);
  else if (u < 0.6) {
    up = 1;
    an = sin((PI * (u - 0.46)) / 0.14);
  } else if (u < 0.68) up = 1 - ein((u - 0.6) / 0.08);
  else if (u < 0.86) {
    const q = (u - 0.68) / 0.18;
    // The factor `1 - q` lets the rebound start sharply and die away, and it is 0 at both ends.
    rc = sin(PI * q) * (1 - q);
  }
  P.turn = 0.8;
  P.expr = 'focus';
  P.mouth = 'grit';
  brace(P, c, 2, 1, 1.8);
  // This must follow `brace`, which would overwrite it.
  P.by += 0.8 * rc - 0.5 * an;
  P.lean = 1.6 + 0.4 * rc;
  P.ly = 1;
  P.hdx = 0.4;
  P.hdy += 0.9 * win(u, 0.69, 0.82, 0.05) - 0.3 * an;
  // A held thing serves as the tool unless it is a broom. Otherwise a tool arm needs nothing in
  // the hand, and other arms get a wrench.
  P.item = c.hold && c.hold !== 'broom' ? c.hold : c.arms === 'tool' ? null : 'wrench';
  // The near hand is at -3 when the blow lands and reaches -5.9 at the top of the lift, as smaller
  // values are higher.
  hands(P, c, 7, -3 - 2 * up - 0.9 * an - 2.2 * rc, 5, -2 - 0.6 * rc);
  fists(P);
  P.iv = up > 0.66 ? 1 : up > 0.3 ? 2 : 3;
  // 5.2 s are four blows of 1.3 s, so the first three of each four give sparks and the fourth
  // doesn't.
  if (u > 0.68 && u < 0.86 && fr(ta / 5.2) < 0.75) effect(P, 'sparks', (u - 0.68) / 0.18);
  // Towards the end of every sixth blow he looks up from the work. It stands last because it
  // replaces the face and gaze set above.
  if (fr(ta / 7.8) > 0.86) {
    P.expr = 'neutral';
    P.mouth = 'n';
    P.ly = 0;
    P.lx = -1;
  }
};

export const water: Clip = (P, c, ta, t) => {
  const u = fr(ta / 3);
  const pouring = u > 0.15 && u < 0.85;
  // One weight moves the can out, tips the body and brings both back, so they stay in step.
  const k = win(u, 0.1, 0.9, 0.12);
  P.turn = 0.8;
  P.expr = 'smile';
  P.ly = 1;
  P.item = 'can';
  P.iv = pouring ? 1 : 0;
  P.lean = 0.6 * k;
  breathe(P, t, 0.6);
  hands(P, c, lerp(4, 6.5, k) + 0.4 * sin(3 * t) * k, bodyTop(P, c) + lerp(6, 4, k), -1, hipRow(P, c) - 1);
  P.gripN = 1;
  effect(P, pouring ? 'water' : 'puddle', t);
  // The puddle closes its own loop: it grows to 1 while he pours, shrinks to 0.6 by the end, and
  // the next round starts at 0.6 and dries to 0 before the water comes.
  if (u < 0.15) P.pud = 0.6 * (1 - u / 0.15);
  else if (u < 0.85) P.pud = seg01(u, 0.2, 0.8);
  else P.pud = 1 - (0.4 * (u - 0.85)) / 0.15;
};

export const feed: Clip = (P, c, ta, t) => {
  const u = fr(ta / 1.3);
  P.turn = 0.8;
  P.expr = 'smile';
  P.ly = 1;
  breathe(P, t, 0.6);
  P.item = 'feed';
  P.hm = 'far';
  const top = bodyTop(P, c);
  handF(P, c, 3, top + 4);
  if (u < 0.25) {
    // The hand dips from x 4 to 3 and up by two rows, into what the far hand holds.
    const k = ease(u / 0.25);
    handN(P, c, lerp(4, 3, k), lerp(top + 5, top + 3, k));
  } else {
    // The throw takes until 0.45, then `k` runs back from 1 to 0. With `from` at 1 the way back
    // ends at x 4 and `top + 5`, the start of the next dip.
    const k = u < 0.45 ? eout((u - 0.25) / 0.2) : 1 - ease((u - 0.45) / 0.55);
    // The hand swings back to where the next dip begins.
    const from = u < 0.45 ? 0 : 1;
    handN(P, c, lerp(3 + from, 7.5, k), lerp(top + 3 + 2 * from, top + 4.5, k));
  }
  P.gripF = 1;
  // The fingers open at 0.32, about a third of the way through the throw.
  P.gripN = u < 0.32 ? 1 : 0;
  P.bN = -1;
  effect(P, 'seeds', u);
};

export const kick: Clip = (P, c, ta) => {
  const u = fr(ta / 1.5);
  // Three stages share these weights: winding up until 0.36, the kick and its hold until 0.7, then
  // the way home. Each starts from the values at which the one before ended, so changing one
  // number means changing its partner too.
  const back = ease(u / 0.3);
  const home = ease(seg01(u, 0.7, 1));
  const winding = u < 0.36;
  P.turn = 0.9;
  P.expr = 'angry';
  if (c.legs === 'legs') {
    P.fFx = -0.8;
    P.by = 0.8 * win(u, 0, 0.36, 0.12);
    // The foot is out at 0.44, after 0.12 s, and stays there until 0.7.
    const s = eout((u - 0.36) / 0.08);
    P.fNx = winding ? -3 * back : u < 0.7 ? lerp(-3, 5, s) : lerp(5, 0, home);
    P.fNy = winding ? -1.2 * back : u < 0.7 ? lerp(-1.2, -3.6, s) : lerp(-3.6, 0, home);
    P.lean = winding ? -back : u < 0.7 ? lerp(-1, 1.4, s) : lerp(1.4, 0, home);
    if (!winding && u < 0.7) P.fkN = 2;
  } else {
    // Without legs the whole body does the kick: back by 2, forward to 3, and home.
    P.bx = winding ? -2 * back : u < 0.7 ? lerp(-2, 3, eout((u - 0.36) / 0.06)) : lerp(3, 0, home);
    P.lean = P.bx / 2;
    // Springs add a hop of 2 at its highest, and are down again at 0.6.
    if (c.legs === 'springs' && !winding && u < 0.6) P.air = -2 * sin((PI * (u - 0.36)) / 0.24);
  }
  const top = bodyTop(P, c);
  if (winding) {
    hands(P, c, lerp(2, -2, back), top + lerp(3, 5, back), -3, top + lerp(3, 5, back));
    P.mouth = 'grit';
  } else {
    const s = eout((u - 0.36) / 0.08);
    // The near hand shoots from -2 to 5 and drifts back to 2, where the next wind-up takes it
    // over.
    hands(P, c, lerp(-2, 2 + 3 * (1 - seg01(u, 0.7, 1)), s), top + lerp(5, 3, s), -3, top + lerp(5, 3, s));
    P.bN = -1;
  }
  fists(P);
  if (u > 0.4 && u < 0.62) effect(P, 'kick', (u - 0.4) / 0.22);
};

const dropBreak: Clip = (P, c, ta, t) => {
  const u = fr(ta / 2.8);
  // An empty hand, a broom or a crate gives a cup to drop; anything else he holds falls itself.
  const item = c.hold && c.hold !== 'broom' && c.hold !== 'crate' ? c.hold : 'cup';
  P.turn = 0.55;
  if (u < 0.28) {
    P.expr = 'neutral';
    P.ly = 1;
    breathe(P, t, 0.6);
    handN(P, c, 3.5, bodyTop(P, c) + 4);
    P.gripN = 1;
    // The far hand's weight falls from 1 to 0 in the first third of a second, so it leaves its
    // place gradually.
    towardF(P, c, 1.5, bodyTop(P, c) + 3, 1 - ease(u / 0.12));
    P.item = item;
    return;
  }
  const top = bodyTop(P, c);
  if (u < 0.46) {
    const k = (u - 0.28) / 0.18;
    P.expr = 'surprise';
    P.item = item;
    // The thing has left the hand, so its place comes from `iTx` and `iTy` until it reaches the
    // ground.
    P.ifree = 1;
    P.iTx = geom(P, c).nsx + 3.5 + 1.5 * k;
    // Squaring `k` makes it fall faster and faster: halfway through the time it has covered a
    // quarter of the height.
    P.iTy = lerp(top + 4, -1, k * k);
    const snatch = eout(k / 0.3);
    towardF(P, c, 2, top + 1, snatch);
    handN(P, c, lerp(3.5, 3 + 1.5 * k, snatch), top + lerp(4, 1, snatch));
    P.hdy = -0.5;
    // He starts with one short hop in the first half of the fall; `min` holds him on the ground
    // afterwards.
    P.air = -sin(PI * min(2 * k, 1));
    effect(P, 'bang', k);
    return;
  }
  const k = (u - 0.46) / 0.54;
  P.expr = k < 0.25 ? 'surprise' : 'sad';
  P.ly = 1;
  P.hdy = 0.8 * ease(3 * k);
  P.ant = ease(2 * k);
  const y = top - 1 + 4 * ease(2 * k);
  hands(P, c, 2.5, y, 1.5, y);
  P.bN = -1;
  effect(P, 'shards', k);
};

/**
 * `break` is a reserved word and can't name a constant, so the clip goes out with an underscore.
 */
export { dropBreak as break_ };

export const photo: Clip = (P, c, ta) => {
  const u = fr(ta / 2.8);
  const up = win(u, 0.05, 0.8, 0.14);
  const shooting = u > 0.4 && u < 0.5;
  const q = (u - 0.4) / 0.16;
  // The recoil starts with the shot at 0.4 and is over at 0.56. It hits hard at first and fades.
  const kb = q > 0 && q < 1 ? sin(PI * q) * (1 - q) : 0;
  P.turn = 0.65;
  P.item = 'camera';
  P.hm = 'both';
  P.iv = shooting ? 1 : 0;
  P.expr = u > 0.82 ? 'joy' : up > 0.6 ? 'focus' : 'curious';
  if (u > 0.82) P.ly = 1;
  P.lean = 0.4 * up;
  P.by += 0.5 * win(u, 0.3, 0.4, 0.04);
  const top = bodyTop(P, c);
  const x = lerp(4, 5.5, up);
  const y = lerp(top + 3, top - 5, up);
  hands(P, c, x + 1, y + 0.5, x - 1.5, y + 0.5);
  fists(P);
  // The hands' aim trembles through the body, with a swing of 0.045 that grows to 0.12 from 0.3
  // on, just before the shot.
  if (up > 0.2 && u < 0.4) P.bx = 0.3 * sin(20 * ta) * (u > 0.3 ? 0.4 : 0.15);
  P.bx -= 1.2 * kb;
  P.lean -= 0.8 * kb;
  // The recoil shifts both hands after `hands` has placed them, so the camera stays between them.
  P.hNy -= 1.2 * kb;
  P.hFy -= 1.2 * kb;
  P.hdy -= 0.5 * kb;
  if (kb > 0 && u < 0.47) eyeO(P).lid = 1;
  if (shooting) effect(P, 'flash', (u - 0.4) / 0.1);
};

/** Facing the night, the lantern raised ahead. */
export const fight: Clip = (P, c, ta) => {
  P.turn = 0.75;
  P.expr = fr(ta / 4.5) > 0.85 ? 'smile' : 'brave';
  brace(P, c, 1.3, 0.5, 2.6);
  // The sine is moved into 0 to 1, so this only adds to the stance: 1.3 to 1.8 with legs, 0.5 to 1
  // without.
  P.by += 0.5 * (0.5 + 0.5 * sin(5.5 * ta));
  P.lean = 0.6;
  P.item = 'lantern';
  P.lamp = 1;
  hands(P, c, 6, bodyTop(P, c) - 4 + 0.5 * sin(2.2 * ta), 4.5, bodyMid(P, c) - 1);
  P.gripN = 1;
  P.bN = -1;
  P.iSw = 0.7 * sin(3 * ta);
};

/** Seconds of the loop at the stall, and the part of it that each phase of the stall repeats. */
export const TRADE_T = 8;
const WHOLE: readonly [number, number] = [0, 1];
/**
 * The shares join without gaps and cover the loop; at 8 s for all of it, 'deal' takes 2.4 s. The
 * stages in `TRADE_PATH` and `trade` use the same borders, so they have to be moved together.
 */
const TPH: Readonly<Record<StallView['phase'], readonly [number, number]>> = {
  setup: [0, 0.34],
  wait: [0.34, 0.56],
  deal: [0.56, 0.86],
  pack: [0.86, 1],
};

/**
 * Heights are given from a row of the body, since the rows are worked out from the rig and the
 * pose.
 */
type Row = 'top' | 'mid';
/** Where the near hand is at the stall: share of the loop, x, row of the body and rows below it. */
const TRADE_PATH: readonly (readonly [number, number, Row, number])[] = [
  [0, 2, 'mid', 1],
  [0.08, -0.5, 'top', -2],
  [0.14, -0.5, 'top', -2],
  [0.24, 7.5, 'mid', 2],
  [0.3, 7.5, 'mid', 2],
  [0.4, 6, 'top', 1],
  [0.5, 6, 'top', 1],
  [0.56, 3, 'mid', 1],
  [0.68, 3, 'mid', 1],
  [0.73, 6.5, 'mid', 0],
  [0.82, 6.5, 'mid', 0],
  [0.9, -0.5, 'top', 1],
  [0.95, -0.5, 'top', 1],
  [1, 2, 'mid', 1],
];

/**
 * Finds the two path entries around `u` and eases between them. At 0.19 that is halfway from x
 * -0.5 above the top to x 7.5 below the middle. Two entries with the same place make the hand
 * rest. Shares must rise strictly, or the division below would be by zero.
 */
function tradeHand(P: Pose, c: RigConfig, u: number): void {
  let i = 1;
  while (i < TRADE_PATH.length - 1 && u > TRADE_PATH[i][0]) i++;
  const [u0, x0, row0, y0] = TRADE_PATH[i - 1];
  const [u1, x1, row1, y1] = TRADE_PATH[i];
  const k = ease((u - u0) / (u1 - u0));
  const top = bodyTop(P, c);
  const mid = bodyMid(P, c);
  const x = lerp(x0, x1, k);
  handN(P, c, x, lerp((row0 === 'top' ? top : mid) + y0, (row1 === 'top' ? top : mid) + y1, k));
  // The elbow's bend can't be blended, so it flips as the hand passes x 1.
  P.bN = x < 1 ? 1 : -1;
  P.gripN = 1;
}

/** A phase that repeats brings the hand back to where it began, over its last bit. */
function tradeHandBack(P: Pose, c: RigConfig, a: number, v: number): void {
  const w = ease((v - 0.85) / 0.15);
  if (w <= 0) return;
  // `tradeHand` overwrites these, so they are kept before it works out the starting place.
  const { hNx, hNy, bN } = P;
  tradeHand(P, c, a);
  P.hNx = lerp(hNx, P.hNx, w);
  P.hNy = lerp(hNy, P.hNy, w);
  if (w < 0.5) P.bN = bN;
}

/** The palm is out for the coin; it falls, lies there and glints. */
function takeCoin(P: Pose, c: RigConfig, u: number): void {
  const k = seg01(u, 0.72, 0.78);
  P.gripN = 0;
  P.lx = 1;
  P.item = 'coin';
  // The coin falls to just above the palm, so `tradeHand` must have placed the near hand already.
  // From 0.78 it is simply a thing he holds.
  if (k < 1) {
    const g = geom(P, c);
    P.ifree = 1;
    P.iTx = g.nsx + P.hNx + 2;
    P.iTy = lerp(bodyTop(P, c) - 6, g.nsy + P.hNy - 1, ein(k));
  } else {
    P.expr = 'joy';
  }
  // The glint begins a moment before the coin lands and has run its course at 0.84, where `trade`
  // stops calling this.
  if (u > 0.77) effect(P, 'glint', (u - 0.77) / 0.07);
}

/**
 * One string is kept per look, so repeated calls hand back the same one without building it again.
 * Entries stay for good, one for each look met.
 */
const wares = new Map<string, string>();
function ware(): string {
  const look = moment.params.pack ? moment.packFirst : 'bundle';
  let item = wares.get(look);
  if (!item) {
    item = `pk:${look}`;
    wares.set(look, item);
  }
  return item;
}

export const trade: Clip = (P, c, ta, t) => {
  const { stall } = moment.params;
  const [a, b] = stall ? TPH[stall.phase] : WHOLE;
  // A phase plays at the pace of the whole loop. In 'deal', 1.2 s is half of its 2.4 s, which
  // gives `u` = 0.71.
  const v = fr(ta / (TRADE_T * (b - a)));
  const u = a + v * (b - a);
  const bow = win(u, 0.56, 0.69, 0.05);
  P.turn = 0.6;
  P.expr = bow < 0.1 && fr(ta / 3.3) > 0.93 ? 'joy' : 'smile';
  P.bx = 0.2;
  P.lean = 0.4 + 0.8 * win(u, 0.16, 0.32, 0.06) + 0.4 * bow;
  P.by = 0.5 * bow;
  breathe(P, t, 0.5);
  P.hdy += 1.6 * bow;
  P.hdx += 0.9 * bow;
  if (bow > 0.3) {
    P.expr = 'joy';
    P.ly = 1;
  }
  if (bow > 0.6) P.noNeck = 1;
  tradeHand(P, c, u);
  // The whole loop needs no such help, as its path ends where it starts.
  if (b - a < 1) tradeHandBack(P, c, a, v);
  // This is the far hand's resting place, which the showing of the wares below replaces.
  handF(P, c, 1.5, bodyMid(P, c) + 1);
  if (u > 0.08 && u < 0.56) P.item = ware();
  if (u > 0.15 && u < 0.36) P.ly = 1;
  if (u > 0.34 && u < 0.56) {
    const s = win(u, 0.34, 0.56, 0.05);
    handF(P, c, lerp(1.5, 4.5, s), lerp(bodyMid(P, c) + 1, bodyTop(P, c) + 1.5, s));
    P.gripF = 1;
    P.lx = 1;
    P.expr = 'joy';
  } else if (u > 0.71 && u < 0.84) {
    takeCoin(P, c, u);
  } else if (u >= 0.84 && u < 0.92) {
    P.item = 'coin';
  }
};
