// The geometry of the robot's parts and the choices for each slot. All numbers are sprite pixels.
// The painters read it, and so do the poses and the composition, so that hands and hats land where they belong.

interface HeadShape {
  w: number;
  h: number;
  /** The neck's column; the sprite's anchor lies under its bottom row there. */
  ax: number;
  /** The face's rectangle: x, y, w, h. */
  face: readonly [number, number, number, number];
  /** Columns of the two eyes, row of the eyes and row of the mouth, inside the face. */
  e1: number;
  e2: number;
  ey: number;
  my: number;
  /** The cap's crown: its width and its centre on the head. */
  cw: number;
  cx: number;
  /** 1 for a dark screen, 0 for paper lit by a flame. */
  scr: 0 | 1;
}

export const HEADS = {
  box: { w: 14, h: 9, ax: 7, face: [2, 1, 10, 7], e1: 1, e2: 6, ey: 1, my: 5, cw: 10, cx: 7, scr: 1 },
  round: { w: 15, h: 10, ax: 7, face: [3, 2, 9, 6], e1: 1, e2: 5, ey: 1, my: 5, cw: 10, cx: 7, scr: 1 },
  tv: { w: 15, h: 10, ax: 7, face: [2, 2, 9, 6], e1: 1, e2: 5, ey: 1, my: 5, cw: 11, cx: 6, scr: 1 },
  dome: { w: 13, h: 12, ax: 6, face: [1, 7, 11, 5], e1: 2, e2: 6, ey: 0, my: 4, cw: 9, cx: 6, scr: 1 },
  lantern: { w: 13, h: 12, ax: 6, face: [2, 3, 9, 6], e1: 1, e2: 5, ey: 1, my: 5, cw: 9, cx: 6, scr: 0 },
} as const satisfies Record<string, HeadShape>;

export const BODIES = {
  box: { w: 10, h: 9 },
  barrel: { w: 12, h: 9 },
  slim: { w: 8, h: 10 },
  stove: { w: 12, h: 9 },
} as const;

/** The row under the body, seen from the ground row. */
export const HIPS = { legs: -7, wheels: -7, treads: -5, springs: -7 } as const;

/** Lengths of the upper and the lower arm. */
export const ARMS = { pincer: [3, 3], hands: [3, 3], long: [4, 4], tool: [3, 3] } as const;

export type HeadId = keyof typeof HEADS;
export type BodyId = keyof typeof BODIES;
export type LegsId = keyof typeof HIPS;
export type ArmsId = keyof typeof ARMS;
export type AntennaId = 'single' | 'double' | 'dish' | 'none';

/** The choices for each slot, in the order that menus show them. */
export const PARTS = {
  head: ['box', 'round', 'tv', 'dome', 'lantern'],
  body: ['barrel', 'box', 'slim', 'stove'],
  arms: ['pincer', 'hands', 'long', 'tool'],
  legs: ['legs', 'wheels', 'treads', 'springs'],
  antenna: ['single', 'double', 'dish', 'none'],
} as const satisfies {
  head: readonly HeadId[];
  body: readonly BodyId[];
  arms: readonly ArmsId[];
  legs: readonly LegsId[];
  antenna: readonly AntennaId[];
};

interface BodyMarks {
  /** The sakura sticker's 2×2 pixels begin one pixel right of and below this point. */
  sticker: readonly [number, number];
  patch: readonly [number, number, number, number];
  /** x, y and width of the one-row name plate. */
  plate: readonly [number, number, number];
}

/** His own marks on each body. The stove's shell ends one column before its sprite, and its sticker stays on it. */
export const DET: Readonly<Record<BodyId, BodyMarks>> = {
  box: { sticker: [-1, 1], patch: [0, 1, 3, 4], plate: [3, 7, 4] },
  barrel: { sticker: [0, 2], patch: [1, 3, 3, 3], plate: [4, 6, 4] },
  slim: { sticker: [5, 0], patch: [5, 1, 2, 3], plate: [2, 8, 4] },
  stove: { sticker: [8, 4], patch: [8, 4, 3, 3], plate: [3, 1, 5] },
};

/** The mouth of the stove's chimney, from the body's centre and its top row. Smoke rises from here. */
export const CHIMNEY = { x: -10, y: -6 } as const;
