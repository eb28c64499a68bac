// Puts one frame of the robot together, layer over layer from the back to the front, once pose and eyes are final.
import { backFaceSprite, headSprite } from './body/head';
import { drawArm, findNearHand } from './body/joints';
import { bodyLife } from './body/little-things';
import { bodySprite, chimneySprite } from './body/shell';
import { drawLegs, shadow } from './body/undercarriage';
import { bodyMood, emoKey, headMood, type MoodPlace } from './clips/moods';
import { numberOf } from './config';
import type { DrawScene } from './draw';
import { drawFx } from './effects/of-clips';
import { drawFx2 } from './effects/of-gestures';
import { drawSiteMarks } from './effects/site-marks';
import { faceSprite } from './face/face';
import { eyeState, type RigEyeState } from './face/gaze';
import { drawItemAt, LAMP } from './held/holding';
import { glowSprite, ITEM } from './held/things';
import { clamp, round } from './maths';
import { BLUSH2, COLORS as K } from './paint/colours';
import { blit, blitR, edge, G, rect, S, sy } from './paint/frame';
import { coverAgain, lighten, shine } from './paint/light';
import type { Maybe } from './params';
import { HEADS } from './parts';
import { type Figure, measure } from './pose/figure';
import { swayAntenna, swayPack } from './pose/sway';
import { LOAD_X, last, report, sawCamera, sawPutDown } from './report';
import { drawCrown } from './worn/crown';
import { badgeSprite, neckWearSprite } from './worn/neck-and-badge';
import { drawPack, PK } from './worn/pack';

const { min, max, sin } = Math;

/**
 * Seen from the front there is a strap on both sides; once the turn reaches 0.3 only the left one
 * remains and moves one column out to the body's edge.
 */
function straps(f: Figure): void {
  const { bodyL, bodyT, bodyX, c, pose } = f;
  const [pixel, strap] = PK.bag ? ['#4a5426', '#5a6630'] : ['#8a6a3a', '#b08a4a'];
  const front = pose.turn < 0.3;
  const left = bodyL + (front ? 1 : 0);
  rect(left, bodyT, 1, 1, pixel);
  rect(left + 1, bodyT + 1, 1, 2, strap);
  if (!front) return;
  const right = bodyX + (c.bw >> 1) - 2;
  rect(right, bodyT, 1, 1, pixel);
  rect(right - 1, bodyT + 1, 1, 2, strap);
}

/**
 * Fills the gap between head and body. A pose with noNeck leaves a gap of two or more rows open,
 * but a gap of exactly one row is closed even then.
 */
function neck(f: Figure): void {
  const rows = f.bodyT - f.headB;
  if (rows < 1 || (f.pose.noNeck && rows > 1)) return;
  rect(f.headX - 2, f.headB, 4, rows, K.metalD);
}

/**
 * Seen from behind, the pack comes after the body and covers it; seen from the front, render has
 * already painted the pack and only its straps are added here. The neck goes over the body's
 * marks, and the head later goes over the neck.
 */
function body(f: Figure, e: RigEyeState, name: Maybe<string>): void {
  const { c, pose: P, pal, fs, back, bodyX, bodyB, bodyT } = f;
  blit(bodySprite(c.body, pal, c.rn, fs, back ? 'rear' : c.wb === 'happi' ? 'happi' : ''), bodyX, bodyB);
  if (back) {
    if (PK.on) drawPack(c, f.s, bodyX, bodyB, true, P.turn);
  } else {
    bodyMood(P, c, emoKey(P, e), f.t, bodyX, bodyT, fs);
    if (c.wg) blit(badgeSprite(c.wg), f.bodyL + c.bw - 4, bodyT + 1);
    if (PK.on) straps(f);
    // On a picture that is large enough, with the finer marks.
    bodyLife(f, e.r > 1 || S >= 3, name);
  }
  neck(f);
}

/** Hot cheeks reach beyond the screen. */
function cheeks(f: Figure, x: number, width: number): void {
  const dark = HEADS[f.c.head].scr;
  for (const at of [x - 1, x + width]) {
    rect(at, f.mouthY - 1, 1, 1, BLUSH2);
    if (dark) rect(at, f.mouthY, 1, 1, K.blush);
  }
}

/**
 * One record for all draws, refilled by head just before headMood reads it.
 */
const place: MoodPlace = { t: 0, x: 0, y: 0, fs: 0, glow: 0, changed: 0 };

function head(f: Figure, e: RigEyeState): void {
  const { c, pal, fs, headL, headT } = f;
  const [fx, fy, fw] = HEADS[c.head].face;
  blit(headSprite(c.head, pal, c.rn), f.headX, f.headB);
  if (f.back) {
    blit(backFaceSprite(c.head, pal), headL + fx, headT + fy);
    return;
  }
  blitR(faceSprite(c.head, pal, e, e.mouth, e.r), headL + fx + fs, headT + fy, e.r);
  place.t = f.t;
  place.x = headL;
  place.y = headT;
  place.fs = fs;
  place.glow = f.night;
  // Without memory the last change counts as endlessly long ago.
  place.changed = f.s ? f.t - f.s.shT : Number.POSITIVE_INFINITY;
  headMood(c, e, emoKey(f.pose, e), place);
  if (e.bl > 1) cheeks(f, headL + fx + fs, fw);
}

function neckWear(f: Figure): void {
  const { c, bodyL, bodyT } = f;
  if (!c.wn) return;
  blit(neckWearSprite(c.wn, c.bw), f.bodyX, bodyT);
  if (c.wn !== 'red_scarf') return;
  if (!f.s || !f.moving) {
    rect(bodyL - 1, bodyT + 1, 1, 1, K.scarf);
    return;
  }
  // The sine changes sign about every 0.22 seconds, so the tail flaps between two rows, its outer
  // half one row lower than the inner.
  const y = bodyT + (sin(14 * f.t) > 0 ? 0 : 1);
  rect(bodyL - 2, y, 2, 1, K.scarf);
  rect(bodyL - 4, y + 1, 2, 1, K.scarfD);
}

/** What he holds in both arms rests between the wrists, and never sinks into the ground. */
function inBothHands(f: Figure, id: string): void {
  const sprite = ITEM(id, f.pose.iv, f.pal);
  if (!sprite) return;
  const camera = id === 'camera';
  // A camera stays at the near wrist, anything else goes midway: wrists at 6 and 2 give 6 +
  // round(-2) = 4.
  const x = f.wx + (camera ? 0 : round((f.fwx - f.wx) / 2));
  const y = (camera ? f.wy : round((f.wy + f.fwy) / 2)) + 1;
  if (camera) sawCamera(x, y);
  // The sprite hangs by its anchor row, and its lower edge may reach row air at most: with height
  // 8, anchor 2 and air 0, y stops at -6 and the rows run from -8 to -1.
  blit(sprite, x, min(y, f.air - sprite.h + sprite.ay));
}

function thing(f: Figure): void {
  const { pose: P, pal } = f;
  if (!P.item) return;
  if (P.ifree) {
    const sprite = ITEM(P.item, P.iv, pal);
    if (sprite) blit(sprite, round(P.iTx), round(P.iTy + P.air));
  } else if (P.hm === 'near') drawItemAt(P, pal, P.item, f.wx, f.wy);
}

/** A load on the ground beside him, while he puts it down or is about to lift it. */
function ghost(f: Figure): void {
  const { gh, ghA, ghPut } = f.pose;
  // Cleared before the early returns, or the load of an earlier draw would still count as put
  // down.
  last.put = null;
  if (!gh || ghA <= 0.02) return;
  const sprite = ITEM(gh, 0, f.pal);
  if (!sprite) return;
  G.globalAlpha = clamp(ghA, 0, 1);
  blit(sprite, LOAD_X, sprite.ay - sprite.h);
  // G is shared by all layers, so the near arm and what follows would otherwise be painted as
  // faint as the load.
  G.globalAlpha = 1;
  if (ghPut) sawPutDown(sprite, gh, LOAD_X - sprite.ax, -sprite.h);
}

/** At night his eyes shine, and the lantern in his hand lights everything around it. */
function nightGlow(f: Figure, e: RigEyeState): void {
  const { pose: P } = f;
  if (f.night <= 0) return;
  // The brighter of night and eyes wins: night 0.5 and glow 1.2 give max(0.5, 0.91), so the eyes
  // shine with 0.45 * 0.91, about 0.41.
  const g = max(f.night, 1.4 * (e.glow - 0.55));
  const shut = e.nL >= 3 * e.r && e.nR >= 3 * e.r;
  if (!f.back && !shut && e.sL !== 'off' && P.expr !== 'sleep') {
    shine(f.pal.e, f.eyeL, f.eyeY, 0.45 * min(1, g));
    shine(f.pal.e, f.eyeR, f.eyeY, 0.45 * min(1, g));
  }
  if (!P.lamp || !LAMP.on) return;
  lighten(min(1, 0.7 * g));
  // The square of 29 pixels has the lamp in its middle pixel, with 14 on each side.
  G.drawImage(glowSprite('#ffcf70').c, edge(LAMP.x, 1) - 14 * S, sy(LAMP.y) - 14 * S, 29 * S, 29 * S);
  coverAgain();
}

/** Paints the robot of a finished pose and notes where he is. */
export function render(d: DrawScene): void {
  const { P, c, st, s, t, dt, facing } = d;
  // The eyes come first, because measure needs them, and the layers below take their places from
  // its result.
  const e = eyeState(P, st, s, t, dt, d.x, d.anim, facing);
  const f = measure(d, e, clamp(numberOf(st.glow) ?? 0, 0, 1));
  swayAntenna(P, s, dt, t, d.anim, f.headX, d.x, facing);
  swayPack(P, s, dt);
  if (st.shadow) shadow(f);
  if (c.body === 'stove') blit(chimneySprite(), f.bodyX, f.bodyT);
  if (PK.on && !f.back) drawPack(c, s, f.bodyX, f.bodyB, false, P.turn);
  // The far arm and what it holds go under legs, body and head; the near arm comes after them and
  // after the things, so that it lies over what he holds.
  drawArm(f, true);
  if (P.item && P.hm === 'far' && !P.ifree) drawItemAt(P, f.pal, P.item, f.fwx, f.fwy);
  if (P.item2) drawItemAt(P, f.pal, P.item2, f.fwx, f.fwy);
  drawLegs(f);
  body(f, e, st.name);
  head(f, e);
  drawCrown(f);
  neckWear(f);
  // Must run before the things are placed, since inBothHands and thing read the near wrist.
  findNearHand(f);
  if (P.item && P.hm === 'both' && !P.ifree) inBothHands(f, P.item);
  drawSiteMarks(f);
  thing(f);
  ghost(f);
  drawArm(f, false);
  if (P.tear && !f.back) {
    rect(f.eyeR, f.eyeY + 2, 1, 1, K.water);
    rect(f.eyeR, f.eyeY + 3, 1, 1, '#ffffff');
  }
  f.cam = last.cam;
  drawFx(f);
  drawFx2(f);
  nightGlow(f, e);
  report(f);
}
