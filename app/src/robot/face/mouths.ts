// The mouths, for the coarse face and for the fine ones. An id that has no mouth paints nothing.
import type { Ctx } from '../../art/surface';
import { round } from '../maths';
import { COLORS as K } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R } from '../paint/sprites';

/** A mouth of the coarse face, from its left column and its row; `closed` colours the resting mouth. */
export function mouth1(ctx: Ctx, id: string, mx: number, my: number, p: RigPalette, closed: string): void {
  // Offsets count from the mouth's left middle column: 0 and 1 are the middle, -1 and 2 the
  // corners of the wider mouths.
  const dot = (x: number, y: number, colour: string) => Px(ctx, mx + x, my + y, colour);
  const bar = (x: number, y: number, w: number, h: number, colour: string) => R(ctx, mx + x, my + y, w, h, colour);
  switch (id) {
    case 'smile':
      dot(-1, -1, p.e);
      dot(2, -1, p.e);
      bar(0, 0, 2, 1, p.eL);
      break;
    case 'sad':
      dot(-1, 0, p.eD);
      dot(2, 0, p.eD);
      bar(0, -1, 2, 1, p.eD);
      break;
    case 'o':
      bar(0, -1, 2, 2, p.e);
      // Painted over the block just drawn, so the order matters here and in the other mouths that
      // lay a dark or bright part on a bar.
      dot(0, -1, p.eD);
      dot(1, 0, p.eD);
      break;
    case 't1':
      bar(0, 0, 2, 1, p.e);
      break;
    case 't2':
      bar(0, -1, 2, 2, p.e);
      dot(0, -1, p.eL);
      break;
    case 't3':
      bar(-1, -1, 4, 2, p.e);
      bar(0, 0, 2, 1, p.eD);
      break;
    case 'laugh':
      bar(-1, -1, 4, 1, p.eL);
      bar(-1, 0, 4, 1, p.eD);
      bar(0, 0, 2, 1, p.e);
      break;
    case 'yawn':
      bar(0, -1, 2, 1, p.e);
      bar(-1, 0, 4, 1, p.eD);
      break;
    // The one coarse mouth five columns wide, from -1 to 3.
    case 'cat':
      for (const [x, y] of [
        [-1, -1],
        [0, 0],
        [2, 0],
        [3, -1],
      ])
        dot(x, y, p.e);
      dot(1, -1, p.eL);
      break;
    case 'grit':
      // The teeth take fixed metal colours, not the robot's palette.
      bar(-1, 0, 4, 1, K.metalL);
      dot(0, 0, K.metalD);
      dot(2, 0, K.metalD);
      break;
    case 'wavy':
      for (const [x, y] of [
        [-1, 0],
        [0, -1],
        [1, 0],
        [2, -1],
      ])
        dot(x, y, p.eD);
      return;
    case 'n':
      // Only the resting mouth uses the caller's colour.
      bar(0, 0, 2, 1, closed);
      break;
  }
}

/** Draws with a mouth's measures: positions in pixels of the coarse face, strokes in fine ones. */
class FinePen {
  readonly th: number;
  constructor(
    private readonly ctx: Ctx,
    private readonly r: number,
  ) {
    // Half of r, rounded up: 1 fine pixel at r = 2, 2 at r = 3.
    this.th = Math.max(1, (r + 1) >> 1);
  }

  /**
   * Takes two samples per fine pixel of width, so no column is skipped. The count may be a
   * fraction, and the loop then stops just short of the end: the smile at r = 2 is 3.1 wide, n is
   * 12.4 and 13 squares are stamped. Each square hangs right and down from its sample, which is
   * why several callers end 1 / r early.
   */
  curve(from: number, to: number, colour: string, y: (x: number) => number): void {
    const n = 2 * this.r * (to - from);
    for (let i = 0; i <= n; i++) {
      const x = from + ((to - from) * i) / n;
      R(this.ctx, Math.floor(x * this.r), Math.floor(y(x) * this.r), this.th, this.th, colour);
    }
  }

  ellipse(ex: number, ey: number, rx: number, ry: number, colour: string, inner?: string): void {
    const { r, ctx } = this;
    for (let j = Math.floor((ey - ry) * r); j < (ey + ry) * r; j++) {
      for (let i = Math.floor((ex - rx) * r); i < (ex + rx) * r; i++) {
        // Measured from the fine pixel's centre: 0 in the middle, 1 on the rim. Below 0.45, about
        // two thirds of the way out, the inner colour applies if one is given.
        const d = (((i + 0.5) / r - ex) / rx) ** 2 + (((j + 0.5) / r - ey) / ry) ** 2;
        if (d <= 1) Px(ctx, i, j, inner && d < 0.45 ? inner : colour);
      }
    }
  }
}

function laugh(ctx: Ctx, pen: FinePen, cx: number, my: number, r: number, p: RigPalette): void {
  const tall = 1.6 * r;
  const top = Math.floor((my - 0.8) * r);
  for (let j = 0; j < tall; j++) {
    // A flat top that narrows like half an ellipse. j stays below tall, so the root is never taken
    // of a negative number. At r = 2 the four rows shrink from 8 pixels to 3.
    const half = 1.9 * Math.sqrt(1 - (j / tall) ** 2);
    // Bright upper lip, dark inside, lit lower edge: at r = 2 row 0 is the lip, row 1 the inside,
    // rows 2 and 3 the edge.
    const colour = j < pen.th ? p.eL : j > tall - pen.th - 1 ? p.e : p.eD;
    R(ctx, Math.floor((cx - half) * r), top + j, Math.max(1, round(2 * half * r)), 1, colour);
  }
  // Comes last because it lies over the rows already painted.
  pen.ellipse(cx, my + 0.55, 0.7, 0.3, K.blush);
}

/** A mouth of the fine faces, placed as on the coarse one. */
export function mouthHi(ctx: Ctx, id: string, mx: number, my: number, r: number, p: RigPalette, closed: string): void {
  const pen = new FinePen(ctx, r);
  // The line between the two middle columns, hence the mouth's true centre.
  const cx = mx + 1;
  switch (id) {
    case 'smile':
      // Rows grow downward, so the curve hangs to my + 0.2 in the middle and rises toward my - 1
      // at the corners. The 0.5 / r measures from the middle of a fine pixel, which keeps both
      // sides even.
      pen.curve(mx - 0.8, mx + 2.8 - 1 / r, p.e, (x) => my - 1 + 1.2 * (1 - ((x + 0.5 / r - cx) / 1.8) ** 2));
      break;
    case 'sad':
      // The smile's parabola turned over: the middle stands at my - 0.7 and the ends droop toward
      // my + 0.4.
      pen.curve(mx - 1, mx + 3 - 1 / r, p.eD, (x) => my + 0.4 - 1.1 * (1 - ((x + 0.5 / r - cx) / 2) ** 2));
      break;
    case 'o':
      pen.ellipse(cx, my, 0.85, 0.8, p.e, p.eD);
      break;
    case 't1':
      pen.ellipse(cx, my + 0.4, 0.9, 0.35, p.e);
      break;
    case 't2':
      pen.ellipse(cx, my + 0.1, 0.9, 0.7, p.e, p.eD);
      break;
    case 't3':
      pen.ellipse(cx, my, 1.5, 0.9, p.e, p.eD);
      break;
    case 'laugh':
      laugh(ctx, pen, cx, my, r, p);
      break;
    case 'yawn':
      pen.ellipse(cx, my - 0.1, 0.8, 1.1, p.e, p.eD);
      break;
    case 'cat':
      // The absolute sine sags once per coarse column, so each half has two scallops, and both
      // halves meet at my - 0.2 on the centre.
      pen.curve(mx - 1, cx, p.e, (x) => my - 0.2 + 0.6 * Math.abs(Math.sin(Math.PI * (x - mx))));
      pen.curve(cx, mx + 3, p.e, (x) => my - 0.2 + 0.6 * Math.abs(Math.sin(Math.PI * (x - cx))));
      break;
    case 'grit': {
      const y = Math.floor(my * r);
      R(ctx, (mx - 1) * r, y, 4 * r, r, K.metalL);
      // The gaps fall on the borders of the coarse columns and stay one fine pixel wide at any r.
      for (let g = 1; g <= 3; g++) R(ctx, (mx - 1 + g) * r, y, 1, r, K.metalD);
      return;
    }
    case 'wavy':
      // About two full waves across the mouth.
      pen.curve(mx - 1, mx + 3 - 1 / r, p.eD, (x) => my - 0.35 + 0.45 * Math.sin(1.1 * Math.PI * (x - mx + 1)));
      break;
    case 'n':
      // At r = 2 or 3 the quarter row is floored away, and the stroke starts at the top of the
      // mouth's row.
      R(ctx, mx * r, Math.floor((my + 0.25) * r), 2 * r, pen.th, closed);
      break;
  }
}
