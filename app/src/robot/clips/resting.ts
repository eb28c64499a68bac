// Clips in which he has nothing to do: standing about, sitting, leaning back, asleep, thinking, sulking, switched off.
import { ease, fr, lerp, seg01, win } from '../maths';
import { bodyMid, bodyTop, eyeO, geom, handF, handN, hd, type Pose } from '../pose/pose';
import { locomote } from './gait';
import { idle21 } from './habits';
import type { Clip } from './moment';
import {
  breathe,
  effect,
  effect2,
  fists,
  sad as gloomy,
  hands,
  holdIdle,
  lookAround,
  moodExpr,
  shiftWeight,
  sitDown,
} from './pieces';

const { sin } = Math;

/** Arms hanging. */
function hang(P: Pose, x: number, y = 5.6): void {
  P.hNx = P.hFx = x;
  P.hNy = P.hFy = y;
}

/**
 * The order matters: the mood sets absolute values, breathing and swaying add to them, a habit
 * goes on top, and `holdIdle` comes last so that a thing he carries claims the hands whatever the
 * habit did with them.
 */
export const idle: Clip = (P, c, _ta, t) => {
  const low = gloomy(c);
  P.turn = 0.35;
  P.expr = moodExpr(c.mood);
  if (low) {
    P.hdy = P.ly = P.ant = 1;
    P.by = 0.4;
    hang(P, 0.8);
  }
  breathe(P, t, low ? 0.7 : 1);
  lookAround(P, t, 0.7);
  shiftWeight(P, t, 1.3);
  P.bx += 0.3 * sin(0.9 * t);
  // The head trails the body by 0.8 radians of the same sway, just under a second.
  P.hdx += 0.25 * sin(0.9 * t - 0.8);
  // The last tenth of each 11.3 s, about 1.1 s, goes to a curious look ahead.
  if (!low && fr(t / 11.3) > 0.9) {
    P.expr = 'curious';
    P.lx = 1;
  }
  if (c.mood > 0.5) {
    P.bx += 0.55 * sin(1.7 * t);
    P.hdx += 0.5 * sin(1.7 * t - 0.6);
    if (fr(t / 5.3) < 0.18) P.expr = 'joy';
    const tune = fr(t / 9.1);
    if (tune > 0.86) effect(P, 'note', tune);
  }
  idle21(P, c, t, 0.3, low ? 2 : 0);
  holdIdle(P, c, t);
};

export const sit: Clip = (P, c, ta, t) => {
  const cup = c.hold === 'cup';
  P.turn = 0.45;
  P.expr = moodExpr(c.mood);
  // Must precede breathing: sitting assigns body height and hands outright and would wipe out what
  // breathing adds.
  sitDown(P, c);
  breathe(P, t, 0.7);
  lookAround(P, t, 2.2);
  // On a seat with legs he swings his feet and has no habits; those are left to the others, and
  // only without a cup.
  if (c.seat !== null && c.legs === 'legs') {
    const swing = 0.8 * sin(2.4 * t);
    P.fNx += swing;
    P.fFx -= swing;
  } else if (!cup) {
    idle21(P, c, t, 2.9, 1);
  }
  if (!cup) return;
  // The offset starts him just after a sip: at ta = 0, v is 0.55, and the first sip begins at v =
  // 0.1, some 3.5 s later.
  const v = fr(ta / 6.4 + 0.55);
  const sip = win(v, 0.1, 0.42, 0.09);
  // Measured after breathing, so the cup meets the mouth where it now is.
  const mid = bodyMid(P, c);
  const head = hd(P, c);
  P.item = 'cup';
  fists(P);
  P.bN = sip > 0.3 ? -1 : 1;
  hands(P, c, lerp(4, head.x + 4.5, sip), lerp(mid, head.mouth + 1, sip), lerp(2, 3, sip), mid + 1);
  if (sip > 0.8) {
    P.hdy -= 0.6;
    eyeO(P).lid = 1;
    P.mouth = 'n';
  } else if (v > 0.42 && v < 0.6) {
    P.expr = 'joy';
    P.mouth = 'o';
    effect2(P, 'puff', seg01(v, 0.44, 0.6));
  }
  effect(P, 'steam', t);
};

export const sleep: Clip = (P, c, ta, t) => {
  const u = fr(ta / 7);
  P.turn = 0.3;
  P.blink = 0;
  sitDown(P, c, 0.6);
  P.ant = P.noNeck = 1;
  P.by += 0.5 + 0.5 * sin(1.3 * t);
  // The head sinks for 0.85 of the 7 s, almost 6 s, then jerks up within 0.42 s; the face wakes
  // for that moment.
  const droop = u < 0.85 ? ease(u / 0.85) : 1 - ease((u - 0.85) / 0.06);
  P.hdy += 0.4 + 1.2 * droop;
  P.hdx += 0.6 * droop;
  P.expr = u > 0.85 && u < 0.92 ? 'neutral' : 'sleep';
  if (!c.noZ) effect(P, 'zzz', ta);
};

export const rest: Clip = (P, c, ta, t) => {
  P.turn = 0.4;
  P.expr = fr(t / 6) > 0.6 ? 'smile' : 'joy';
  sitDown(P, c, -1.2);
  // Only a seat higher than 1 counts, the same limit as in `sitDown`; anything lower is treated as
  // the ground.
  const seat = c.legs === 'legs' && c.seat !== null && c.seat > 1 ? c.seat : 0;
  if (c.legs === 'legs' && !seat) {
    P.fNx = 5;
    P.fFx = 2.5;
    P.fFy = 0;
  }
  // He breathes first, so that the hands he leans on stay on the ground or the seat.
  breathe(P, t, 0.5);
  // The height he leans on: a seat of 7 gives −6, the ground −1.
  const under = seat ? 1 - seat : -1;
  hands(P, c, -3, under, -4, under);
  P.bN = P.bF = -1;
  P.ly = -1;
  P.hdy -= 0.3;
  if (c.hold !== 'cup') return;
  const sip = win(fr(ta / 5), 0.5, 0.75, 0.08);
  P.item = 'cup';
  // The near hand leaves its support for the cup, while the far one keeps holding him up.
  handN(P, c, lerp(3, 4, sip), lerp(bodyMid(P, c), bodyTop(P, c) - 3, sip));
  P.gripN = P.bN = 1;
  if (sip > 0.5) P.expr = 'joy';
  effect(P, 'steam', t);
};

export const sad: Clip = (P, c, ta, t, L) => {
  const u = fr(ta / 4.6);
  P.turn = 0.4;
  P.expr = 'sad';
  P.ant = 1;
  if (L.moving) {
    locomote(P, c, L, 'walk', t);
    // Replaces whatever lean the gait left; the slump below brings it to 0.8.
    P.lean = 0.3;
  }
  P.by += 0.6;
  P.hdy += 1.1;
  P.ly = 1;
  P.lean += 0.5;
  P.noNeck = 1;
  const sigh = win(u, 0.1, 0.45, 0.15);
  // A full sigh lifts the body 0.9 against the slump of 0.6, so he rises slightly above his normal
  // height before sinking back.
  P.by -= 0.9 * sigh;
  P.hdy -= 0.6 * sigh;
  // Only when standing, since it would overwrite the arm swing of the gait.
  if (!L.moving) hang(P, 1);
  if (!L.moving && u > 0.45 && u < 0.6) effect(P, 'sigh', (u - 0.45) / 0.15);
};

export const think: Clip = (P, c, ta, t) => {
  P.turn = 0.4;
  P.expr = 'curious';
  P.ly = P.lx = -1;
  P.hdx = -0.5;
  P.hdy = -0.2;
  breathe(P, t, 0.6);
  P.gripN = P.bN = 1;
  handN(P, c, geom(P, c).headX + 3.5, bodyTop(P, c) - 1);
  handF(P, c, 2, bodyMid(P, c) + 1);
  if (c.hold === 'lantern') {
    // Where he searches, it stays in his other hand, clear of his legs.
    P.item = 'lantern';
    P.hm = 'far';
    P.gripF = 1;
    // Replaces the far hand's place set above, so this must come after it.
    handF(P, c, 11, bodyMid(P, c));
  }
  if (c.legs === 'legs') {
    P.fNx = 1.2;
    // The foot lifts for 0.15 s in every half second.
    if (fr(ta / 0.5) < 0.3) {
      P.fNy = -1;
      P.fkN = 2;
    }
  }
  // Dots for 4.8 s, then an idea for 1.2 s, its clock stretched to run from 0 to 1.
  const idea = fr(ta / 6);
  if (idea > 0.8) {
    P.expr = 'surprise';
    P.lx = P.ly = 0;
    effect(P, 'idea', (idea - 0.8) / 0.2);
  } else {
    effect(P, 'dots', ta);
  }
};

export const read: Clip = (P, c, ta, t) => {
  P.turn = 0.5;
  if (c.seat !== null) sitDown(P, c);
  else breathe(P, t, 0.6);
  P.item = 'book';
  P.iv = 1;
  P.hm = 'both';
  fists(P);
  // Taken once he has sat down or breathed, so the book follows the body.
  const y = bodyMid(P, c) - 1;
  hands(P, c, 4.5, y, 3, y);
  P.ly = 1;
  P.hdy += 0.5;
  const line = fr(ta / 1.6);
  // The eyes cross a line in three steps and jump back to its start every 1.6 s.
  P.lx = line < 0.42 ? -1 : line < 0.85 ? 0 : 1;
  P.expr = fr(ta / 11) > 0.88 ? 'joy' : 'neutral';
  const page = fr(ta / 5.2);
  if (page > 0.9) effect(P, 'page', (page - 0.9) / 0.1);
};

/** Switched off. */
export const broken: Clip = (P, _c, _ta, t) => {
  P.turn = 0.3;
  // A flicker of about 0.19 s in every 3.7 s; otherwise the face stays dark.
  P.expr = fr(t / 3.7) < 0.05 ? 'sleep' : 'off';
  P.blink = 0;
  P.hdx = P.hdy = 1;
  P.by = 0.6;
  P.ant = 1.4;
  P.noNeck = 1;
  hang(P, 1.2);
};
