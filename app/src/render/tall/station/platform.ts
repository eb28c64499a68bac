// The platform of the tall station with its bench and lamp, each whole or broken.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { TALL_W } from '../../surface';

const { floor } = Math;

function edge(x: Ctx): void {
  R(x, 0, 175, TALL_W, 2, '#e6bf3a');
  for (let c = 1; c < TALL_W; c += 4) {
    R(x, c, 175, 2, 1, '#c69c24');
    R(x, c, 176, 2, 1, '#b08a1e');
  }
  R(x, 0, 177, TALL_W, 1, '#f4f0e4');
  R(x, 0, 178, TALL_W, 4, '#7a7268');
  R(x, 0, 178, TALL_W, 1, '#928a7e');
  for (let c = 10; c < TALL_W; c += 20) R(x, c, 178, 1, 3, '#5e564e');
  R(x, 0, 181, TALL_W, 1, '#46403a');
}

/** The platform as it runs on beyond the station; there no house shades it. */
export function paving(x: Ctx, snow: boolean, shaded = false): void {
  R(x, 0, 160, TALL_W, 17, '#c2b8a4');
  R(x, 0, 160, TALL_W, 1, '#9a9080');
  for (let c = 8; c < TALL_W; c += 16) {
    R(x, c, 161, 1, 7, '#b0a692');
    R(x, (c + 8) % TALL_W, 169, 1, 6, '#b0a692');
  }
  R(x, 0, 168, TALL_W, 1, '#b0a692');
  for (let i = 0; i < 90; i++) {
    const [c, r] = [floor(TALL_W * hash(3.3 * i)), 161 + floor(14 * hash(1.9 * i))];
    P(x, c, r, hash(i) > 0.5 ? '#d0c6b2' : '#aea490');
  }
  if (shaded) R(x, 0, 161, 66, 3, '#ada38f');
  if (snow) {
    R(x, 0, 160, TALL_W, 2, '#ffffff');
    for (let i = 0; i < 40; i++) {
      R(x, floor(TALL_W * hash(7.1 * i)), 162 + floor(12 * hash(2.2 * i)), 2, 1, '#f4f8ff');
    }
  }
  edge(x);
}

/** Before it is paved anew: cracked slabs, and what is left of the yellow line. */
function worn(x: Ctx): void {
  for (let c = 0; c < TALL_W; c += 6) {
    if (hash(0.9 * c) < 0.6) R(x, c, 175, 3 + floor(4 * hash(1.3 * c)), 2, '#aaa08c');
  }
  for (let i = 0; i < 22; i++) {
    const [c, r] = [floor(TALL_W * hash(2.1 * i + 3)), 162 + floor(11 * hash(3.7 * i + 1))];
    line(x, c, r, c + 3 + floor(4 * hash(i)), r + floor(3 * hash(1.3 * i)), '#8c8272');
  }
}

export function platform(x: Ctx, snow: boolean, old: boolean): void {
  paving(x, snow, true);
  if (old) worn(x);
  // Whoever sleeps in here is found by his glint.
  R(x, 108, 179, 22, 3, '#2a2420');
  R(x, 108, 179, 22, 1, '#1a1614');
}

function soundBench(x: Ctx): void {
  for (const leg of [36, 50]) R(x, leg, 152, 2, 9, '#7a5232');
  R(x, 33, 152, 22, 2, '#a8784a');
  R(x, 33, 152, 22, 1, '#c89868');
  R(x, 33, 155, 22, 1, '#a8784a');
  R(x, 33, 159, 22, 3, '#b8885a');
  R(x, 33, 159, 22, 1, '#d8a878');
  R(x, 33, 161, 22, 1, '#7a5232');
  for (const leg of [35, 51]) {
    R(x, leg, 162, 2, 4, '#6a4628');
    P(x, leg, 162, '#4a301c');
  }
  R(x, 34, 166, 20, 1, '#a09682');
  // Somebody has left a pot of tea.
  R(x, 46, 156, 4, 3, '#4e8a5a');
  R(x, 46, 156, 2, 1, '#7ab488');
  P(x, 50, 157, '#4e8a5a');
  P(x, 47, 155, '#2e5a3a');
  R(x, 43, 157, 2, 2, '#f4f0e4');
  P(x, 43, 157, '#b8c85a');
}

function brokenBench(x: Ctx): void {
  line(x, 35, 155, 44, 158, '#8a6440');
  line(x, 35, 156, 44, 159, '#6a4a30');
  R(x, 50, 154, 2, 9, '#6a4628');
  R(x, 33, 159, 11, 3, '#94704c');
  R(x, 33, 159, 11, 1, '#ac8862');
  R(x, 45, 161, 10, 3, '#94704c');
  R(x, 45, 161, 10, 1, '#ac8862');
  P(x, 44, 160, '#c8a47c');
  P(x, 44, 162, '#5a3c24');
  R(x, 35, 162, 2, 4, '#6a4628');
  R(x, 33, 166, 22, 1, '#a09682');
  R(x, 40, 165, 3, 1, '#8a6440');
  R(x, 56, 164, 2, 1, '#8a6440');
}

export const bench = (x: Ctx, whole: boolean): void => (whole ? soundBench : brokenBench)(x);

function lantern(x: Ctx): void {
  R(x, 67, 120, 6, 6, '#3a4248');
  R(x, 68, 120, 4, 6, '#fff0c0');
  R(x, 68, 124, 4, 2, '#f0d08a');
  R(x, 67, 126, 6, 1, '#2e3a40');
  R(x, 66, 119, 8, 1, '#2e3a40');
  R(x, 67, 118, 6, 1, '#4e5a62');
  R(x, 69, 117, 2, 1, '#2e3a40');
}

function brokenLantern(x: Ctx): void {
  R(x, 68, 120, 6, 6, '#3a4248');
  R(x, 69, 120, 4, 6, '#4a5560');
  for (const [c, r] of [
    [70, 121],
    [71, 122],
    [70, 123],
    [72, 124],
  ]) {
    P(x, c, r, '#8a98a4');
  }
  P(x, 71, 125, '#1a1e24');
  R(x, 68, 126, 6, 1, '#2e3a40');
  R(x, 67, 119, 8, 1, '#2e3a40');
  R(x, 68, 118, 5, 1, '#4e5a62');
  // A wire hangs loose.
  for (const [c, r] of [
    [67, 127],
    [66, 128],
    [66, 129],
    [67, 130],
    [66, 131],
  ]) {
    P(x, c, r, '#2a2430');
  }
}

export function lampPost(x: Ctx, whole: boolean, snow: boolean): void {
  R(x, 69, 127, 2, 37, '#2e3a40');
  R(x, 69, 127, 1, 37, '#52626a');
  R(x, 68, 161, 4, 2, '#1e2428');
  R(x, 67, 163, 6, 1, '#1e2428');
  (whole ? lantern : brokenLantern)(x);
  if (!snow) return;
  R(x, 66, 117, 8, 2, '#f4f8ff');
  R(x, 67, 116, 6, 1, '#f4f8ff');
  R(x, 66, 119, 8, 1, '#d4e0ee');
}
