// Turns a picture into a pencil drawing: greyed, with the paper's grain in it and a contour around it.
import { contextOf, makeCanvas } from '../../art/canvas';
import { hash } from '../../art/kit';
import { Surface } from '../../art/surface';

/**
 * Works on a copy of the picture's pixels: greyed, then speckled, then outlined, and put into a
 * new Surface of the same size.
 */
const PENCIL = [70, 62, 60, 200] as const;
const SEEN = 8;

function greyed(picture: Surface): Uint8ClampedArray {
  const { width, height } = picture;
  const ctx = contextOf(makeCanvas(width, height, { willReadFrequently: true }));
  // Has to be set before drawing, as it acts on what is drawn. Where the context has no filter,
  // the colours stay, but grain and contour still follow.
  if ('filter' in ctx) ctx.filter = 'grayscale(1) contrast(1.35) brightness(1.15) sepia(0.25)';
  ctx.drawImage(picture, 0, 0);
  return ctx.getImageData(0, 0, width, height).data;
}

export function sketch(picture: Surface): Surface {
  const { width, height } = picture;
  const data = greyed(picture);
  for (let i = 0; i < data.length; i += 4) {
    if (!data[i + 3] || hash(0.37 * i) >= 0.18) continue;
    // The clamped array stops at 255, so light pixels cannot wrap round to dark.
    data[i] += 30;
    data[i + 1] += 28;
    data[i + 2] += 24;
  }
  // Neighbours are read from data and the contour written to this copy; otherwise each pencilled
  // pixel would count as picture and the line would spread.
  const drawn = data.slice();
  const opacity = (x: number, y: number) => data[4 * (y * width + x) + 3];
  // The outermost pixels are left out because they lack a neighbour: x - 1 at x = 0 would read the
  // end of the row above.
  for (let y = 1; y < height - 1; y++) {
    for (let x = 1; x < width - 1; x++) {
      const beside = Math.max(opacity(x - 1, y), opacity(x + 1, y), opacity(x, y - 1), opacity(x, y + 1));
      if (opacity(x, y) < SEEN && beside > SEEN) drawn.set(PENCIL, 4 * (y * width + x));
    }
  }
  const drawing = new Surface(width, height);
  drawing.getContext().putImageData({ data: drawn, width, height }, 0, 0);
  return drawing;
}
