// The emotes of the heart: joy, sorrow, fright, pride.
import { fr, hash, lerp, seg01, win } from '../../maths';
import { eyeO, handF, handN } from '../../pose/pose';
import { effect2, fists, hands, towardF, towardN } from '../pieces';
import { type EmoteMotion, elbows, eyes, H } from './kit';

const { PI, sin, cos, abs, max, floor } = Math;

/** What `hug` bends down to. */
const LOW_T: ReadonlySet<string> = new Set(['cat', 'dog', 'animal', 'prop', 'deer', 'child']);
/** Things too long or too wet to hug. */
const UNHUGGED: ReadonlySet<string | null> = new Set([null, 'broom', 'lantern', 'can']);

/**
 * Sways about 1.1 times a second. With `upper` set the near hand is left to the clip and only the
 * far one is placed.
 */
export const hum: EmoteMotion = (P, c, u, te, _t, upper) => {
  const b = sin(2.2 * PI * te);
  // Like the other emotes, this adds to what the clip wrote in the same frame. Nothing builds up
  // as long as the pose is made anew for each frame; a second call on the same pose would double
  // the offset.
  P.hdx += 0.9 * b;
  P.bx += 0.4 * b;
  P.by += 0.35 * abs(b);
  P.ak = 0.7;
  handF(P, c, 1.5, H.mid + 1);
  P.gripF = 1;
  if (!upper) {
    handN(P, c, 3 + 0.8 * b, H.btop + 1 - 1.2 * abs(b));
    P.gripN = 0;
    P.bN = -1;
  }
  P.expr = u > 0.08 && u < 0.92 ? 'joy' : 'smile';
  P.mouth = floor(2.6 * te) % 3 === 0 ? 'o' : 't1';
  // Keeps a stronger blush that is already on the pose.
  P.blush = max(1, P.blush);
  effect2(P, 'notes', te);
};

export const hug: EmoteMotion = (P, c, u, te, _t, upper, params) => {
  const k = win(u, 0, 1, 0.16);
  const s = sin(3.2 * te);
  const kind = params.target?.kind;
  // Bending down needs free legs and a low target. Without a target, or while the clip owns the
  // legs, the upright hug below is used, even for a cat.
  if (!upper && kind && LOW_T.has(kind)) {
    if (c.legs === 'legs') {
      P.by = lerp(P.by, 2.4, k);
      P.fNx = 1.5;
      P.fFx = -1.5;
    } else {
      P.by = lerp(P.by, 1, k);
    }
    P.lean = lerp(P.lean, 2, k);
    P.hdy += 0.5;
    hands(P, c, 7.5 + 0.4 * s, -3, 6.5 - 0.4 * s, -3.5);
  } else {
    const q = 0.5 + 0.5 * sin(6.4 * te);
    P.bx += 0.6 * s;
    P.hdx += 0.7 * sin(3.2 * te - 0.5);
    P.hdy += 0.35;
    // The hands squeeze in time with `q`. At full `k` they are 2.6 and 3.4 apart from the body
    // when `q` is 0, and 2.9 and 3.1 when it is 1, so the gap shrinks from 0.8 to 0.2.
    hands(P, c, lerp(4.5, 2.6 + 0.3 * q, k), H.btop + 3, lerp(4.5, 3.4 - 0.3 * q, k), H.btop + 2.5);
    // The set contains null, so this one test covers empty hands as well as the items that are
    // kept at a distance.
    if (!UNHUGGED.has(P.item)) P.hm = 'both';
  }
  fists(P);
  elbows(P, -1, -1);
  P.expr = 'joy';
  P.blush = 1;
  effect2(P, 'hearts', te);
};

export const cry: EmoteMotion = (P, c, u, te) => {
  // An on-off jerk rather than a wave: on for a little over a third of each 0.37 seconds.
  const sob = sin(17 * te) > 0.35 ? 1 : 0;
  P.by += 0.5 * sob * win(u, 0.05, 0.95, 0.1);
  P.hdy += 0.6 + 0.3 * sob;
  P.ant += 1;
  // The near hand rubs the eye from about 2 to 2.9 seconds of the 3.4 and rests at the middle of
  // the body otherwise. The eyelid further down follows the same flag.
  const rubbing = win(u, 0.6, 0.84, 0.05) > 0.01;
  if (rubbing) {
    handN(P, c, H.x + 5 + 0.6 * sin(14 * te), H.eye + 2);
    P.bN = -1;
  } else {
    handN(P, c, 2.5, H.mid);
  }
  handF(P, c, 2, H.mid + 1);
  fists(P);
  const eye = eyes(P, 'sad');
  eye.lid = rubbing ? 0.7 : 0;
  eye.py = 0.4;
  P.expr = 'sad';
  P.mouth = floor(3 * te) % 2 ? 'wavy' : 'sad';
  effect2(P, 'tears', te);
};

export const laugh: EmoteMotion = (P, c, u, te) => {
  // Bounces about four times a second. The near hand below runs at half the rate, 6.5 against 13,
  // so it slaps once for every two bounces.
  const b = abs(sin(13 * te));
  const k = win(u, 0.05, 0.95, 0.1);
  P.by += 0.8 * b * k;
  P.hdy -= (0.6 + 0.5 * b) * k;
  P.lean -= 0.6 * k;
  P.ak = 0.8 * k;
  hands(P, c, 4, H.mid + 2 + 1.6 * abs(sin(6.5 * te)), 2.6, H.mid + 1);
  P.gripF = 1;
  P.gripN = 0;
  P.bN = -1;
  P.expr = 'joy';
  P.mouth = 'laugh';
  P.blush = 1;
  effect2(P, 'haha', te);
};

/**
 * Two acts that change over at `u` 0.4, which is 0.68 seconds: a leap with the hands thrown up,
 * then cowering and trembling.
 */
export const startle: EmoteMotion = (P, c, u, te, _t, upper) => {
  const fly = win(u, 0, 0.42, 0.04);
  const cower = win(u, 0.36, 1, 0.08);
  // Timed in seconds, not in shares of the gesture: the leap is highest, 3.4 pixels, at 0.16
  // seconds and over at 0.32.
  if (!upper) P.air -= 3.4 * sin(PI * seg01(te, 0, 0.32));
  if (u < 0.4) {
    if (fly > 0.01) {
      P.hNx = lerp(P.hNx, 2.6, fly);
      P.hNy = lerp(P.hNy, -6, fly);
      P.hFx = lerp(P.hFx, -1.6, fly);
      P.hFy = lerp(P.hFy, -6, fly);
      elbows(P, -1, 1);
    }
    eyes(P, 'surprised');
    P.expr = 'surprise';
    effect2(P, 'bang', u / 0.4);
    P.ak = 2.2 * (1 - u / 0.4);
  }
  P.hdy += 0.9 * cower;
  P.by += 0.8 * cower;
  // The crouch above already sets in at 0.36, before the change. What follows would overwrite the
  // surprised eyes and face, so it has to wait.
  if (u < 0.4) return;
  // The sign flips at a fast beat to make him tremble, and the width fades from 0.36 pixels at the
  // change to 0 at the end.
  P.bx += 0.6 * (1 - u) * (sin(47 * te) > 0 ? 1 : -1);
  hands(P, c, H.x + 3.5, H.eye + 3, H.x + 2.5, H.eye + 3.5);
  fists(P);
  elbows(P, -1, -1);
  const eye = eyes(P, 'sad');
  eye.lid = 0;
  eye.px = sin(5 * te) > 0 ? 0.8 : -0.8;
  eye.py = 0.3;
  P.expr = 'worried';
};

export const shrug: EmoteMotion = (P, c, u) => {
  const k = win(u, 0.1, 0.82, 0.16);
  P.by -= 0.6 * k;
  P.hdx += 0.7 * k;
  P.hdy -= 0.3 * k;
  // Grips and elbows switch at once instead of blending with `k`, so they are left to the clip
  // while the shrug has no weight.
  if (k > 0.01) {
    towardN(P, c, 6.5, H.btop + 1, k);
    towardF(P, c, -7, H.btop + 1, k);
    P.gripN = P.gripF = 0;
    elbows(P, 1, 1);
  }
  const eye = eyeO(P);
  eye.lid = 0.38 * k;
  eye.px = 0.5 * k;
  eye.py = -0.5 * k;
  P.expr = 'neutral';
  P.mouth = k > 0.3 ? 'wavy' : 'n';
};

export const dance: EmoteMotion = (P, c, u, te, _t, upper) => {
  // Counts beats, 2.2 to the second. `s` takes two beats for a full swing, so the feet below lift
  // in turn: the near one on even beats, the far one on odd ones.
  const b = 2.2 * te;
  const s = sin(PI * b);
  const k = win(u, 0, 1, 0.08);
  if (!upper) {
    if (c.legs === 'legs') {
      P.fNy -= 1.6 * max(0, s) * k;
      P.fFy -= 1.6 * max(0, -s) * k;
      P.fNx += 0.6 * s;
      P.fFx += 0.6 * s;
    } else if (c.legs === 'springs') {
      P.air -= 2.2 * abs(s) * k;
    }
    P.bx += 1.3 * s * k;
    P.by += 0.6 * abs(sin(2 * PI * b)) * k;
    P.turn = floor(b / 2) % 2 ? 0.6 : 0.2;
  }
  P.hNx = 2.4;
  P.hFx = -0.8;
  // The hands go opposite ways about a height of -2: with `s` at 1, the near one is at 1.2 and the
  // far one at -5.2.
  P.hNy = lerp(P.hNy, -2 + 3.2 * s, k);
  P.hFy = lerp(P.hFy, -2 - 3.2 * s, k);
  P.gripN = P.gripF = 0;
  elbows(P, -1, 1);
  P.hdx += 0.8 * s * k;
  P.hdy += 0.4 * abs(cos(PI * b)) * k;
  P.ak = 0.6;
  const beat = floor(b);
  // Star eyes on the last beat of every four, first at about 1.4 seconds.
  if (beat % 4 === 3) eyes(P, 'star');
  P.expr = 'joy';
  P.mouth = beat % 2 ? 'o' : 'smile';
  P.blush = 1;
  effect2(P, 'notes', te);
};

export const blush: EmoteMotion = (P, c, u, te) => {
  const k = win(u, 0.04, 0.96, 0.12);
  const f = sin(7 * te);
  P.hdy += 0.5 * k;
  P.hdx -= 0.3 * k;
  P.turn = lerp(P.turn, 0.12, k);
  P.bx += 0.25 * sin(2.4 * te);
  hands(P, c, 3 + 0.5 * f, H.mid + 2, 2.2 - 0.5 * f, H.mid + 2);
  fists(P);
  elbows(P, -1, -1);
  const eye = eyeO(P);
  eye.lid = 0.3;
  eye.px = -0.8;
  eye.py = 0.6;
  if (u > 0.7) eye.sL = eye.sR = 'happy';
  P.blush = 2;
  P.antC = '#ff8ab0';
  P.expr = 'neutral';
  P.mouth = u > 0.7 ? 'cat' : 'wavy';
  effect2(P, 'puffs', te);
};

export const proud: EmoteMotion = (P, c, u) => {
  const k = win(u, 0.05, 0.92, 0.14);
  P.lean -= 1.2 * k;
  P.by -= 0.7 * k;
  P.hdy -= 0.6 * k;
  P.ant -= 0.5 * k;
  if (k > 0.01) {
    towardN(P, c, 3.2, H.hip - 1, k);
    towardF(P, c, -2.6, H.hip - 1, k);
    fists(P);
    elbows(P, 1, -1);
  }
  const eye = eyeO(P);
  eye.py = -0.6;
  if (u > 0.2 && u < 0.7) eye.sL = eye.sR = 'happy';
  P.expr = P.mouth = 'smile';
  // Rescales the stretch from 0.3 to 0.85 so that the effect runs once from 0 to 1.
  if (u > 0.3 && u < 0.85) effect2(P, 'sparkle', (u - 0.3) / 0.55);
};

export const worry: EmoteMotion = (P, c, u, te, _t, upper) => {
  const s = sin(5 * te);
  const k = win(u, 0.04, 0.96, 0.12);
  if (!upper) {
    P.bx += 0.7 * s * k;
    if (c.legs === 'legs') {
      P.fNy -= 1.2 * max(0, s) * k;
      P.fFy -= 1.2 * max(0, -s) * k;
    }
  }
  // Both hands circle at half a pixel, on opposite sides of the circle, which makes them wring.
  const x = 0.5 * cos(9 * te);
  const y = 0.5 * sin(9 * te);
  hands(P, c, 3.2 + x, H.mid + 1 + y, 2.2 - x, H.mid + 1 - y);
  fists(P);
  elbows(P, -1, -1);
  P.hdx += 0.3 * sin(3.1 * te);
  const eye = eyes(P, 'sad');
  // Hashing the number of the 0.55-second slot keeps the glance on one side for the whole slot. A
  // fresh random number in each frame would make the eyes flicker.
  eye.px = hash(floor(te / 0.55)) > 0.5 ? 0.8 : -0.8;
  eye.py = 0.1;
  P.expr = 'worried';
  P.mouth = 'wavy';
  effect2(P, 'sweat', fr(te / 1.4));
};
