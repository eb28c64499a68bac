// The quiet emotes: resting, waking up, looking at the world, small gestures.
import { ease, ein, eout, fr, lerp, seg01, win } from '../../maths';
import { eyeO, handF, handN } from '../../pose/pose';
import { effect, effect2, fists, hands, sitDown, towardF, towardN } from '../pieces';
import { type EmoteMotion, elbows, H } from './kit';

const { PI, sin, abs } = Math;

/**
 * Two overlapping weights carry the breath: `k1` raises body and head, then `k2` lets them sink
 * further than they rose, with hands and eyelids following.
 */
export const sigh: EmoteMotion = (P, _c, u) => {
  const k1 = win(u, 0.04, 0.4, 0.12);
  const k2 = win(u, 0.38, 0.96, 0.16);
  P.by += k2 - 0.6 * k1;
  P.hdy += 1.3 * k2 - 0.5 * k1;
  P.ant += 1.2 * k2;
  P.hNy += 0.9 * k2;
  P.hFy += 0.9 * k2;
  P.hNx = lerp(P.hNx, 0.7, k2);
  P.hFx = lerp(P.hFx, 0.7, k2);
  const eye = eyeO(P);
  eye.lid = 0.12 * k1 + 0.55 * k2;
  eye.py = 0.7 * k2 - 0.4 * k1;
  P.expr = k2 > 0.4 ? 'worried' : 'neutral';
  P.mouth = u > 0.42 && u < 0.7 ? 't1' : 'n';
  // Progress for the puff, from 0 at 0.42 to 1 at 0.8; it outlasts the open mouth, which ends at
  // 0.7.
  if (u > 0.42 && u < 0.8) effect2(P, 'puff', (u - 0.42) / 0.38);
};

export const cloudwatch: EmoteMotion = (P, c, u, te) => {
  P.turn = lerp(P.turn, 0.15, win(u, 0, 1, 0.1));
  P.hdy -= 0.7;
  P.hdx -= 0.3;
  P.bx += 0.4 * sin(1.1 * te);
  hands(P, c, 2.2, H.hip, 1.2, H.hip);
  fists(P);
  const eye = eyeO(P);
  eye.px = 0.7 * sin(0.9 * te);
  eye.py = -1;
  eye.lid = 0.12;
  eye.glow = 0.6;
  P.expr = 'neutral';
  P.mouth = u < 0.55 ? 'n' : u < 0.72 ? 'o' : 'smile';
  effect2(P, 'cloud', u);
};

/**
 * The near hand goes through four stretches: up to the brow, across it, a flick outward and back
 * down. Each begins at the point where the one before ended, for instance `H.x - 2` at 0.6, so
 * changing one end means changing its neighbour too or the hand will jump.
 */
export const wipe: EmoteMotion = (P, c, u) => {
  const o = win(u, 0.2, 0.62, 0.05);
  P.hdx -= 0.5 * o;
  P.by += 0.4 * o;
  const brow = H.top + 1;
  if (u < 0.22) {
    const k = ease(u / 0.22);
    handN(P, c, lerp(2, H.x + 5, k), lerp(H.mid, brow, k));
  } else if (u < 0.6) {
    const w = seg01(u, 0.22, 0.6);
    // Three half waves of wobble, which are zero at both ends and so fit the neighbouring
    // stretches.
    handN(P, c, lerp(H.x + 5, H.x - 2, ease(w)), brow + 0.4 * sin(3 * PI * w));
  } else if (u < 0.74) {
    const k = eout(seg01(u, 0.6, 0.74));
    handN(P, c, lerp(H.x - 2, H.x + 8, k), lerp(brow, H.top - 2, k));
  } else {
    const k = ease(seg01(u, 0.74, 1));
    handN(P, c, lerp(H.x + 8, 1, k), lerp(H.top - 2, H.mid + 2, k));
  }
  P.gripN = 1;
  P.bN = -1;
  const wiping = u > 0.2 && u < 0.62;
  P.expr = wiping ? 'joy' : 'smile';
  P.mouth = wiping ? 'wavy' : 'smile';
  if (u > 0.62) effect2(P, 'drop', seg01(u, 0.62, 1));
};

export const tea: EmoteMotion = (P, c, u, _te, t) => {
  const sip = win(u, 0.3, 0.62, 0.1);
  P.item = 'cup';
  P.hm = 'near';
  // Clears what the clip may have set for its own item, so that the cup does not take it over.
  P.tip = P.ifree = P.iv = 0;
  P.hdy += 0.3 * sip;
  P.lean += 0.2;
  // Both hands follow the same `sip`, so they travel to the mouth and back together around the
  // cup.
  handN(P, c, lerp(4, H.x + 4, sip), lerp(H.mid - 1, H.mouth + 1.5, sip));
  handF(P, c, lerp(3.2, H.x + 3, sip), lerp(H.mid + 0.5, H.mouth + 3, sip));
  fists(P);
  P.bN = 1;
  eyeO(P).lid = u < 0.28 ? 0.25 : 0;
  P.expr = u < 0.28 ? 'smile' : 'joy';
  if (u > 0.62) P.blush = 1;
  P.mouth = u > 0.66 ? 'smile' : 'n';
  // Steam runs on the clip's clock `t`, not on the gesture's own seconds as most effects here do.
  effect2(P, 'steam', t);
  if (u > 0.66 && u < 0.86) effect(P, 'sigh', (u - 0.66) / 0.2);
};

export const sunset: EmoteMotion = (P, c, u, te, _t, upper) => {
  // Sitting comes first because the offsets below are added to the seated pose. While the clip
  // owns the legs he watches standing.
  if (!upper) sitDown(P, c);
  P.turn = lerp(P.turn, 0.85, win(u, 0, 1, 0.12));
  P.hdx += 0.3;
  P.hdy += 0.2 * sin(0.8 * te);
  P.by += 0.3 * (0.5 + 0.5 * sin(1.4 * te));
  P.ak = 0.25;
  const eye = eyeO(P);
  eye.lid = 0.38;
  eye.px = 1;
  eye.py = -0.25;
  eye.glow = 0.85;
  P.expr = 'neutral';
  P.mouth = u > 0.6 ? 'smile' : 'n';
  effect2(P, 'glimmer', te);
};

export const nod: EmoteMotion = (P, _c, u) => {
  // The absolute value turns one full sine into two nods, deepest at `u` 0.25 and 0.65, or 0.35
  // and 0.91 seconds.
  const n = abs(sin(2 * PI * seg01(u, 0.05, 0.85)));
  P.hdy += 1.3 * n;
  P.by += 0.2 * n;
  eyeO(P).py = 0.6 * n;
  P.expr = n > 0.5 ? 'joy' : 'smile';
};

export const headscratch: EmoteMotion = (P, c, u, te) => {
  const k = win(u, 0.05, 0.95, 0.14);
  const s = sin(26 * te);
  P.hdx -= 0.5 * k;
  P.hdy += 0.3 * k;
  if (k > 0.01) {
    towardN(P, c, H.x + 3 + 0.6 * s, H.top + 0.5 + 0.4 * abs(s), k);
    P.gripN = 1;
    P.bN = -1;
  }
  P.capx = -k;
  // The cap is nudged by the scratching hand: at full `k` it shifts between 0.5 and 1 with each
  // stroke.
  P.capy = -k * (0.5 + 0.5 * abs(s));
  const eye = eyeO(P);
  eye.lidL = 0.45;
  eye.lidR = 0;
  eye.px = -0.4;
  eye.py = -0.7;
  P.expr = 'curious';
  P.mouth = 'wavy';
  P.ak = 0.5;
  if (u > 0.15 && u < 0.92) effect2(P, 'q', u);
};

export const yawn: EmoteMotion = (P, c, u) => {
  const k = win(u, 0.08, 0.72, 0.16);
  const cover = win(u, 0.25, 0.68, 0.08);
  P.hdy -= 0.7 * k;
  P.hdx -= 0.4 * k;
  P.by -= 0.4 * k;
  P.ant += 0.8 * win(u, 0.6, 1, 0.1);
  if (cover > 0.01) {
    towardN(P, c, H.x + 4.5, H.mouth + 1, cover);
    P.gripN = 1;
    P.bN = -1;
  }
  // The far arm stretches with the yawn itself, so it stands outside the guard for the covering
  // hand.
  towardF(P, c, -1, H.btop - 5, k);
  P.bF = 1;
  // Checked in this order: drowsy lids after 0.72, shut while the yawn is wide, and before that
  // closing from 0.3 as `k` grows, so 0.5 at `k` 0.2.
  eyeO(P).lid = u > 0.72 ? 0.55 : k > 0.35 ? 1 : 0.3 + k;
  P.expr = 'neutral';
  P.mouth = k > 0.3 ? 'yawn' : 'n';
  if (u > 0.74) P.tear = 1;
};

export const stretch: EmoteMotion = (P, c, u, te, _t, upper) => {
  const k = win(u, 0.05, 0.8, 0.14);
  const sway = win(u, 0.5, 0.82, 0.08) * sin(3.2 * te);
  const r = seg01(u, 0.8, 1);
  P.hNx = lerp(P.hNx, 0.9, k);
  P.hNy = lerp(P.hNy, -9.5, k);
  P.hFx = lerp(P.hFx, -0.2, k);
  P.hFy = lerp(P.hFy, -9.5, k);
  P.gripN = P.gripF = 0;
  elbows(P, 1, -1);
  if (!upper) {
    P.by -= 0.9 * k;
    P.lean -= 0.7 * k;
    if (c.legs === 'legs' && k > 0.5) P.fkN = P.fkF = 1;
  }
  P.hdx += 0.9 * sway;
  // The last term is a shake in the final fifth, three swings that die out. It is zero where it
  // starts and where it ends, so it joins without a jump.
  P.bx += 0.5 * sway + 0.5 * sin(6 * PI * r) * (1 - r);
  P.hdy -= 0.4 * k;
  eyeO(P).lid = k > 0.4 && u < 0.8 ? 1 : 0;
  P.expr = u > 0.82 ? 'joy' : 'neutral';
  P.mouth = u > 0.82 ? 'smile' : k > 0.4 && u < 0.6 ? 'o' : 'n';
  if (u > 0.4 && u < 0.6) effect2(P, 'pop', (u - 0.4) / 0.2);
};

export const sleepy: EmoteMotion = (P, _c, _u, te) => {
  const q = fr(te / 1.7);
  // The head sinks until 0.8 of a round, jerks up by 0.9 and stays up until the next. A round
  // lasts 1.7 seconds, so the 3.4 of the gesture hold exactly two, and it ends with the head up.
  const d = q < 0.8 ? ein(q / 0.8) : 1 - ease(seg01(q, 0.8, 0.9));
  P.hdy += 1.6 * d;
  P.hdx += 0.5 * d;
  P.ant += 1.1 * d;
  if (d > 0.5) P.noNeck = 1;
  P.hNx = lerp(P.hNx, 0.6, d);
  P.hFx = lerp(P.hFx, 0.6, d);
  P.hNy = lerp(P.hNy, 5.8, d);
  P.hFy = lerp(P.hFy, 5.8, d);
  const eye = eyeO(P);
  eye.lid = 0.3 + 0.7 * d;
  // The jolt awake lasts 0.17 seconds. It has to come after the lid is set from `d`, as it
  // overrides that value.
  if (q > 0.8 && q < 0.9) {
    eye.lid = 0;
    eye.sL = eye.sR = 'surprised';
    P.ak = 1.6;
  }
  P.expr = 'neutral';
  P.mouth = d > 0.7 ? 't1' : 'n';
  if (d > 0.65) effect2(P, 'z', te);
};
