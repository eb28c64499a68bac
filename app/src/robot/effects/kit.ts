// What the painters of small effects share: the points of the robot they start from, their marks and their brushes.
import { clamp } from '../../art/kit';
import { G, rect } from '../paint/frame';
import type { RigPalette } from '../paint/palette';
import type { Pose } from '../pose/pose';

/** The robot as the effects see him, in his own pixels. The composition refills one such record for each draw. */
export interface FxScene {
  pose: Pose;
  pal: RigPalette;
  /** World time in seconds. */
  t: number;
  headX: number;
  headT: number;
  /** The near hand's wrist. */
  wx: number;
  wy: number;
  bodyX: number;
  bodyT: number;
  /** Near and far shoulder. */
  nsx: number;
  nsy: number;
  fsx: number;
  fsy: number;
  /** Middle columns of both eyes, their middle row, and the mouth's row. */
  eyeL: number;
  eyeR: number;
  eyeY: number;
  mouthY: number;
  /** The camera in both hands, once one was drawn. */
  cam: readonly [number, number] | null;
}

/** An effect, painted at its clock: seconds, or a progress from 0 to 1. */
export type FxPainter = (u: number, s: FxScene) => void;

export const fade = (opacity: number) => {
  G.globalAlpha = clamp(opacity, 0, 1);
};
export const dot = (x: number, y: number, colour: string) => rect(x, y, 1, 1, colour);

export const ZS = ['##', '.#', '##'];
export const ZZ = ['###', '..#', '.#.', '###'];
export const HEART = ['#.#', '###', '.#.'];
export const NOTE = ['.##', '.#.', '##.'];
/** Two notes joined by a beam. */
export const NOTE3 = ['.###', '.#.#', '##.#', '##..'];
export const BANG = ['#', '#', '.', '#'];
/** The question mark. */
export const Q5 = ['###', '..#', '.##', '...', '.#.'];
export const CLOUD = ['.##..', '####.', '#####'];
export const PLUS = ['.#.', '###', '.#.'];
