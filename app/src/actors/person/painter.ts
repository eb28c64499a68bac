// Paints one frame of one person: every part in its place in the order of layers.
import { P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, mix } from '../tones';
import { balloonBehind, handItems } from './belongings';
import { drawBike } from './bicycle';
import { type Figure, figureOf } from './figure';
import { lowerGarment, torso } from './garments';
import { drawBackHair } from './hair';
import { drawHead } from './head';
import { arm, leg, legsBike, legsSit, sleeveOf } from './limbs';
import type { Pose } from './pose';
import { handProp, lapProp } from './props';
import { drawBroom, drawCounter } from './stall';
import { umbrellaShaft } from './umbrella';
import { aroundNeck, garmentExtras, onBack, shoulderBag, surfboard } from './worn';

/**
 * The box centres on both hands but takes its height from the near one. With hands at x 10 and 7
 * the mean 8.5 rounds to 9, so it covers x 7 to 12.
 */
function carriedBox({ p, handN, handF }: Figure): void {
  if (p.hold !== 'box') return;
  const x = Math.round((handN[0] + handF[0]) / 2) - 2;
  const y = handN[1] - 3;
  R(x, y, 6, 5, '#c89a62');
  R(x, y, 6, 1, '#dcb07a');
  R(x, y + 4, 6, 1, '#9a6e40');
  R(x + 3, y, 1, 5, '#e8d8b0');
}

/**
 * The bike wins over a seat, and a seat over a shop. A shopkeeper gets neither legs nor lower
 * garment here.
 */
function legs(f: Figure): void {
  const { p } = f;
  if (p.bike) {
    drawBike(f.s, p.bike.a);
    legsBike(f);
  } else if (p.sit != null) legsSit(f);
  else if (!p.shop) {
    leg(f, false);
    leg(f, true);
    lowerGarment(f);
  }
}

/** The hand of an arm whose sleeve passes behind the head. Over the face a shade below it sets it off. */
function handAtFace({ s, B, headX, headY, handN: [x, y] }: Figure): void {
  const overHead = x >= headX && x < headX + B.hw && y + 1 < headY + B.hh;
  P(x, y + 1, overHead ? dk(s.skin, 0.25) : mix(sleeveOf(s), s.skin, 0.3));
  if (overHead) P(x + 1, y + 1, dk(s.skin, 0.25));
  R(x, y - 1, 2, 2, s.skin);
  P(x + 1, y - 1, s.skinL);
}

/** Shows only where a bent or raised head would part from the collar. */
const neck = ({ s, B, headX, headY }: Figure) => R(headX + 2, headY + B.hh - 1, 3, 3, s.skinD);

function sleepLetters({ p, B, headX, headY }: Figure): void {
  if (p.zz < 1) return;
  const x = headX + B.hw + 1;
  // The letter climbs with `zz`: its top is at headY - 3 for 1 and headY - 4 for 2.
  const y = headY - 2 - p.zz;
  R(x, y, 3, 1, '#e8eef8');
  P(x + 1, y + 1, '#e8eef8');
  R(x, y + 2, 3, 1, '#e8eef8');
  if (p.zz === 2) P(x + 4, y - 2, '#e8eef8');
}

/**
 * Each call paints over the ones before it, so their order is the depth order, and moving one
 * changes what hides what.
 */
export function drawPersonFrame(s: PersonSpec, anim: string, p: Pose): void {
  const f = figureOf(s, anim, p);
  surfboard(f);
  balloonBehind(f);
  drawBackHair(s, f.headX, f.headY, p.sway);
  onBack(f);
  arm(f, false);
  legs(f);
  neck(f);
  torso(f);
  garmentExtras(f);
  aroundNeck(f);
  carriedBox(f);
  drawBroom(f);
  shoulderBag(f);
  lapProp(f);
  // Negative y is up. A hand at [5, -6] counts, so its arm goes under the head and the hand is
  // painted again on top; one at [7, -5] is far enough forward for the whole arm to follow the
  // head.
  const atFace = p.hN[1] <= -2 && p.hN[0] < 6 && !p.hold && !p.bike;
  if (atFace) arm(f, true);
  umbrellaShaft(f);
  drawHead(s, f.headX, f.headY, p);
  if (atFace) handAtFace(f);
  else arm(f, true);
  // These come after either branch above, so that a held thing lies over the hand.
  handItems(f);
  handProp(f);
  sleepLetters(f);
  drawCounter(f);
}
