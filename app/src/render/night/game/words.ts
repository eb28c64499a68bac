// What the night writes: how the last press was, the hits in a row, and how far the robot's move is charged.
import { get, mix } from '../../../art/kit';
import { bigLabel, label, textW } from '../../../art/label';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { NightView } from '../../../core/records/view-night';
import { fade, LINE, lay, light, shining, WIDTH } from './brush';

/**
 * Writes the grade of the last press, the combo and the charge bar, each straight from the values
 * passed in, with no state of its own between frames. Lettering comes as finished pictures from
 * the label makers, coloured by the row lists that this helper splits up. Movement is left to
 * where and how strongly those pictures are laid.
 */
const rows = (colours: string) => colours.split(' ').map((colour) => `#${colour}`);

/** Colours from top to bottom, outline, shadow. */
const GRADES = {
  perfect: {
    rows: rows('ffffff fff6c0 fff2a0 ffe27a ffd24a ffbe3a ffa030 ff8a30 ff6a3a ff5a5a'),
    out: '#2a0a20',
    shadow: '#ff3aa8',
  },
  great: {
    rows: rows('ffffff e8feff c8fbff 9af2ff 6ae8ff 4ad0f8 3ab0f0 4a94f8 5a7aff 6a6af0'),
    out: '#0a1030',
    shadow: '#2a3aa0',
  },
  miss: {
    rows: rows('e8e4f0 d0cce0 b8b4cc a8a0bc 9890ac 8a809c 8a6a8a 946080 a04a6a a04a6a'),
    out: '#141020',
    shadow: '#000000',
  },
};
const LABEL_SHOWS = 0.75;
const LABEL_FADES = 0.5;
const POP = 0.08;

export const gradeAlpha = (age: number): number =>
  age <= LABEL_FADES ? 1 : (LABEL_SHOWS - age) / (LABEL_SHOWS - LABEL_FADES);

export function drawGrade(ctx: Ctx, judge: NightView['judge']): void {
  // Keeps `gradeAlpha` within its range: from 0.75 on it would reach zero and then go negative.
  if (!judge || judge.t < 0 || judge.t >= LABEL_SHOWS) return;
  const picture = bigLabel(judge.text, GRADES[judge.text] ?? GRADES.miss);
  // Rises 18 rows a second, and starts two rows higher for the first 0.08 seconds as a small jump.
  const top = LINE - 44 - 18 * judge.t - (judge.t < POP ? 2 : 0);
  lay(ctx, picture, Math.round((WIDTH - picture.width) / 2), Math.round(top), gradeAlpha(judge.t));
}

const DIGIT = {
  rows: rows('ffffff fff6c0 fff6c0 ffe27a ffe27a ffd04a ffc040 ffa83a ff8a3a ff7a5a ff6a8a ff5ad8'),
  out: '#1a0a30',
  shadow: '#ff3aa8',
  k: 2,
};
const DIGIT_STEP = 16;

/** Its digits are pictures of their own: a label for every count would fill the memory. */
export function drawCombo(ctx: Ctx, combo: number, pulse: number): void {
  if (combo < 2) return;
  const digits = String(combo);
  // A strong beat lifts the digits, and the word below them, by one row.
  const top = pulse > 0.8 ? 27 : 28;
  light(ctx, WIDTH / 2, top + 12, 18, '#ff5ad8', 0.25 + 0.25 * pulse);
  const left = Math.round((WIDTH - 4 * textW(digits)) / 2) - 1;
  let height = 0;
  for (let i = 0; i < digits.length; i++) {
    const digit = bigLabel(digits[i], DIGIT);
    height = digit.height;
    ctx.drawImage(digit, left + DIGIT_STEP * i, top);
  }
  const word = label('COMBO', { col: '#ffe0ff', out: '#1a0a30' });
  ctx.drawImage(word, Math.round((WIDTH - word.width + 1) / 2), top + height + 1);
}

const BAR = { x: 44, y: LINE + 18, w: 100, h: 4 };

const filling = () =>
  get(`chargeGrad|${BAR.w}`, BAR.w, BAR.h, (ctx) => {
    // Divided by `w - 1`, so that the last column reaches the second colour in full.
    for (let x = 0; x < BAR.w; x++) R(ctx, x, 0, 1, BAR.h, mix('#5af0ff', '#ff5ad8', x / (BAR.w - 1)));
  });

function robotsHead(ctx: Ctx, y: number): void {
  R(ctx, 32, y - 3, 9, 8, '#5f9d8d');
  R(ctx, 33, y - 1, 7, 5, '#202a38');
  R(ctx, 34, y + 1, 1, 1, '#ffd45e');
  R(ctx, 38, y + 1, 1, 1, '#ffd45e');
  R(ctx, 32, y - 5, 9, 2, '#2a3866');
  R(ctx, 36, y - 4, 1, 1, '#f2c450');
}

export function drawCharge(ctx: Ctx, charge: number, t: number): void {
  const { x, y, w, h } = BAR;
  R(ctx, x - 1, y - 1, w + 2, h + 2, '#0c0420');
  R(ctx, x, y, w, h, '#2a1a48');
  const full = Math.round(w * charge);
  if (full > 0) {
    // Cut from the gradient, not squeezed: a charge of 0.5 shows its first 50 columns, and the far
    // colour appears only near the end.
    ctx.drawImage(filling(), 0, 0, full, h, x, y, full, h);
    fade(ctx, 0.5);
    R(ctx, x, y, full, 1, '#ffffff');
    R(ctx, x, y + h - 1, full, 1, '#1a0a30');
    fade(ctx, 1);
  }
  // Nine notches, from 10 to 90, drawn after the filling so that they divide it too.
  for (let at = 10; at < w; at += 10) R(ctx, x + at, y, 1, h, '#0c0420');
  robotsHead(ctx, y);
  // The word and the shine wait for a full charge.
  if (charge < 1) return;
  const col = Math.floor(6 * t) % 2 ? '#ffe27a' : '#ffffff';
  ctx.drawImage(label('READY!', { col, out: '#1a0a30' }), 147, y - 1);
  shining(ctx, 0.4 + 0.3 * Math.sin(10 * t), () => R(ctx, x, y, w, h, '#ffffff'));
}
