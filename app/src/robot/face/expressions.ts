// What each expression shows on the face, and the eyes as pixel masks for the coarse face.
// When an expression shows is the business of clips and gaze; painting it is face.ts's.
import { EMBER, HEARTC } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import type { Expression as ExprId, EyeShape } from '../pose/pose';

export const EYE_SHAPES = ['round', 'happy', 'sad', 'angry', 'surprised', 'sleepy', 'heart', 'star'] as const;
export type { Expression as ExprId, EyeShape } from '../pose/pose';
export type MouthId =
  'n' | 'smile' | 'sad' | 'o' | 't1' | 't2' | 't3' | 'laugh' | 'yawn' | 'cat' | 'grit' | 'wavy' | '-';

/** The expressions offered to callers. The face knows three more. */
export const EXPRS = ['neutral', 'joy', 'sad', 'angry', 'surprise', 'sleep', 'curious', 'focus', 'off'] as const;

export interface FaceOf {
  eyeL: EyeShape;
  eyeR: EyeShape;
  /** How far each lid is shut, 0..1. */
  lidL: number;
  lidR: number;
  mouth: MouthId;
  blush: number;
}

const face = (eye: EyeShape, lidL: number, lidR: number, mouth: MouthId, blush = 0): FaceOf => ({
  eyeL: eye,
  eyeR: eye,
  lidL,
  lidR,
  mouth,
  blush,
});

export const EXPR: Readonly<Record<ExprId, FaceOf>> = {
  neutral: face('round', 0, 0, 'n'),
  smile: face('round', 0, 0, 'smile', 1),
  joy: face('happy', 0, 0, 'smile', 1),
  sad: face('sad', 0.12, 0.12, 'sad'),
  angry: face('angry', 0, 0, 'grit'),
  surprise: face('surprised', 0, 0, 'o'),
  sleep: face('sleepy', 1, 1, '-'),
  curious: face('round', 0.45, 0, 'n'),
  focus: face('round', 0.4, 0.4, 'n'),
  brave: face('round', 0.3, 0.3, 'smile'),
  off: face('off', 0, 0, '-'),
  worried: face('sad', 0, 0, 'wavy'),
};

/** Eye shapes that a caller may ask for. */
export const SHAPE_OK: ReadonlySet<string> = new Set([...EYE_SHAPES, 'off']);
/** Shapes that no lid covers. */
export const NOLID: ReadonlySet<string> = new Set(['happy', 'heart', 'star', 'off']);

const ROUND = ['###', '###', 'D#D'];
/** The left eye, three pixels wide; the right one is its mirror. The letters are read by `eyeCol`. */
export const EYE1: Readonly<Record<EyeShape, readonly string[]>> = {
  round: ROUND,
  sleepy: ROUND,
  sad: ['..#', '###', 'D#D'],
  angry: ['##.', '###', 'D#D'],
  surprised: ['.#.', '###', '###', '.#.'],
  happy: ['.W.', '#L#', '#.#'],
  heart: ['H.H', 'HHH', '.H.'],
  star: ['.L.', 'LWL', '.L.'],
  off: ['O.O', '.R.', 'O.O'],
};

/** The colour of a mask's letter, or null where the mask is clear. */
export function eyeCol(letter: string, p: RigPalette): string | null {
  switch (letter) {
    case '#':
      return p.e;
    case 'D':
      return p.eD;
    case 'L':
      return p.eL;
    case 'O':
      return p.eOff;
    case 'W':
      return '#ffffff';
    case 'H':
      return HEARTC;
    case 'R':
      return EMBER;
    default:
      return null;
  }
}
