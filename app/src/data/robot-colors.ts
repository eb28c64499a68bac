// The robot's paints and colour sets.
import type { ColorSetId, PaintId } from './ids';

/** `rust` is the unpainted robot. */
export const PAINTS: Record<PaintId, string> = { rust: '#b5653a', teal: '#3fb6a8', sakura: '#f19cb8', ink: '#3b3f6b' };

export interface ColorSet {
  id: ColorSetId;
  main: string;
  accent: string;
  eye: string;
  /** Robot level from which it may be chosen. */
  lvl?: number;
  /** Station level from which it may be chosen. */
  st?: number;
}

/** The first three are offered in the first setup. */
export const ROBOT_COLORS: ColorSet[] = [
  { id: 'rust', main: PAINTS.rust, accent: '#e8c07a', eye: '#ffd86b' },
  { id: 'teal', main: PAINTS.teal, accent: '#e9f1e4', eye: '#ffe27a' },
  { id: 'sakura', main: PAINTS.sakura, accent: '#fff3e6', eye: '#6fd3ff' },
  { id: 'ink', main: PAINTS.ink, accent: '#c9b37e', eye: '#ff9d5c', lvl: 3 },
  { id: 'moss', main: '#6f8f4e', accent: '#e5d7a8', eye: '#ffd86b', st: 2 },
  { id: 'cream', main: '#e8dcc0', accent: '#7a4a2a', eye: '#4fc3f7', lvl: 6 },
  { id: 'night', main: '#22263a', accent: '#ff6a13', eye: '#ffe27a', st: 4 },
];
