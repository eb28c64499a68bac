// The head: skull, hair or hat, the school hat, headphones, face, glasses and mask, in this order.
import { P, R } from '../kit';
import type { PersonSpec } from '../look';
import { mix } from '../tones';
import { drawBlush, drawBrows, drawEyes, drawMouth, type EyeLine } from './face';
import { HAT, hairFront } from './hair';
import type { Pose } from './pose';

function skull(s: PersonSpec, x: number, y: number, w: number, h: number): void {
  // The corners are left open to round the head, and the chin is set forward. With w = 8 the rows
  // are 6, then 8, and the last is 5 wide from x + 2.
  R(x + 1, y, w - 2, 1, s.skin);
  R(x, y + 1, w, h - 2, s.skin);
  R(x + 2, y + h - 1, w - 3, 1, s.skin);
  P(x, y + h - 2, s.skinD);
  P(x + 2, y + h - 1, s.skinD);
  P(x + 3, y + h - 1, s.skinD);
  // The nose: one cell beyond the face's front edge.
  P(x + w, y + h - 3, s.skin);
  R(x + w - 3, y + 1, 2, 1, s.skinL);
  P(x + 1, y + h - 3, s.skinD);
}

/**
 * It sits wholly above y, on the three rows over the head, and covers the hair that rises there.
 */
function schoolHat(x: number, y: number, w: number): void {
  R(x, y - 3, w, 1, '#f2c832');
  R(x - 1, y - 2, w + 2, 1, '#f2c832');
  R(x - 1, y - 1, w + 2, 1, '#e8b81a');
  P(x + 2, y - 3, '#fff0a0');
  P(x + 1, y - 2, '#fff0a0');
  P(x + w, y - 2, '#c89a10');
}

function headphones(s: PersonSpec, x: number, y: number, w: number, ear: number): void {
  const colour = s.out === 'school' || s.seed % 2 === 0 ? '#2a2a34' : '#e8e4dc';
  R(x + 1, y - 2, w - 2, 1, colour);
  P(x, y - 1, colour);
  // The side band stops just above the ear row, where the cup takes over and spans one row to each
  // side of it.
  R(x, y, 1, ear - y, colour);
  R(x + 1, ear - 1, 2, 3, colour);
}

function glasses(s: PersonSpec, { e1, e2, e3, y }: EyeLine): void {
  const frame = s.body === 'elder' ? '#a8884a' : '#3a3a4a';
  const rim = mix(s.skin, frame, 0.35);
  P(e1 - 1, y, frame);
  P(e1 + 1, y, frame);
  P(e3 + 1, y, frame);
  // The glass goes over the eye row itself, so this must follow drawEyes. Row y + 1 is left
  // untouched between glass and rim.
  P(e1, y, '#cfe4f4');
  P(e2, y, '#cfe4f4');
  P(e3, y, '#ffffff');
  P(e1, y + 2, rim);
  R(e2, y + 2, 2, 1, rim);
}

/** From its ears down to the nose: it hides all but the mouth. */
const FOX_MASK = ['w...w', 'wr.rw', 'wwwww', 'wwrww', 'kwwkw', 'rwwwwk'];
const FOX_TONES: Readonly<Record<string, string>> = { w: '#fbf6ec', r: '#d8402a', k: '#2a2026' };

function foxMask({ e1, y }: EyeLine): void {
  FOX_MASK.forEach((row, i) => {
    // Row 4 of the mask lands on the eye row, and its two dark cells fall on e1 and e3. A dot
    // paints nothing, so what lies beneath shows through.
    for (let dx = 0; dx < row.length; dx++) if (row[dx] !== '.') P(e1 + dx, y - 4 + i, FOX_TONES[row[dx]]);
  });
}

export function drawHead(s: PersonSpec, x: number, y: number, pose: Pose): void {
  const { hw: w, hh: h } = s.B;
  // A bowed head shows more of its crown, and its face one row lower.
  const low = pose.bend > 0.5 ? 1 : 0;
  skull(s, x, y, w, h);
  // Hair and face move down together when the head is bowed while the skull stays, so the temple
  // gap still meets the eye.
  hairFront(s, x, y + low, pose);
  if (s.elem && s.hs !== 'cap') schoolHat(x, y, w);
  const hat = HAT.includes(s.hs);
  if (s.acc.has('headphones') && !hat) headphones(s, x, y, w, y + h - 3);
  // A backward look slides the eyes one cell toward the back of the skull.
  const back = pose.look < 0 ? -1 : 0;
  // With x = 0, y = 0 and a head 8 high, the eyes lie on row 4 and the mouth on row 6; a bowed
  // head has them on 5 and 7.
  const eyes = { e1: x + 2 + back, e2: x + 4 + back, e3: x + 5 + back, y: y + h - 4 + low };
  const my = y + h - 2 + low;
  drawEyes(s, pose, eyes);
  drawBrows(s, pose, eyes, hat);
  const masked = s.acc.has('mask');
  // A blush of 0 falls back to 1 for a child, so children keep some colour in their cheeks.
  if (!masked) drawBlush(pose.blush || (s.body === 'child' ? 1 : 0), x, my, w);
  drawMouth(s, pose.mouth, x + 4, my);
  if (s.body === 'elder') {
    P(x + 3, my, mix(s.skin, s.skinD, 0.6));
    P(eyes.e3 + 1, eyes.y + 2, mix(s.skin, s.skinD, 0.5));
  }
  if (s.acc.has('glasses')) glasses(s, eyes);
  if (s.acc.has('foxmask')) foxMask(eyes);
  if (!masked) return;
  // Comes last to cover the mouth drawn above. It reaches column x + w, so on an upright head it
  // covers the nose too.
  R(x + 2, my - 1, w - 1, 2, '#f4f4f8');
  R(x + 2, my - 1, 1, 2, '#d8d8e0');
  P(x + w, my, '#e8e8ee');
}
