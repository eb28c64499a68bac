// The measures of a portrait, known to all its painters, and the round shape they share.
import { R } from '../kit';
import type { Look, PersonSpec } from '../look';
import type { Pose } from '../person/pose';
import { round } from '../tones';

export interface Bust {
  s: PersonSpec;
  look: Look;
  /** The face that the expression sets. */
  face: Pose;
  /** The face's middle row and radii. */
  fy: number;
  rx: number;
  ry: number;
  /** The top rows of the hair and of the eyes, and the row of the mouth. */
  ht: number;
  ey: number;
  my: number;
}

export function bustOf(s: PersonSpec, look: Look, face: Pose): Bust {
  const fy = s.body === 'child' ? 26 : s.body === 'teen' ? 25 : 24;
  const ry = 11;
  return { s, look, face, fy, rx: s.body === 'child' ? 11 : 10, ry, ht: fy - ry - 1, ey: fy - 2, my: fy + 6 };
}

/** Half the width of an ellipse in the row j from its middle. */
export const halfWidth = (rx: number, ry: number, j: number) =>
  round(rx * Math.sqrt(Math.max(0, 1 - (j * j) / ((ry + 0.35) * (ry + 0.35)))));

/** A filled ellipse, or only its rows above and including `last`. */
export function ellipse(cx: number, cy: number, rx: number, ry: number, colour: string, last = ry): void {
  for (let j = -ry; j <= last; j++) {
    const w = halfWidth(rx, ry, j);
    if (w || !j) R(cx - w, cy + j, 2 * w + 1, 1, colour);
  }
}

export const dome = (cx: number, cy: number, rx: number, ry: number, colour: string) =>
  ellipse(cx, cy, rx, ry, colour, 0);
