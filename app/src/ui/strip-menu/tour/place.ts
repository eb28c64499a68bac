// Where the tour's ring and card stand: the ring around its control, the card beside it and never over it.

export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}
type Side = 'l' | 'r' | 't' | 'b';

const EDGE = 4;
const GAP = 10;
const GROWN = 3;
const WIDEST = 300;

/** A little larger than its control, and inside the window. */
export const ringAround = (target: Box, width: number, height: number): Box => ({
  left: Math.max(1, target.left - GROWN),
  top: Math.max(1, target.top - GROWN),
  right: Math.min(width - 1, target.right + GROWN),
  bottom: Math.min(height - 1, target.bottom + GROWN),
});

export interface Ground {
  width: number;
  height: number;
  strip: boolean;
  target: Box;
  ring: Box;
  /** The strip's big buttons, which the card leaves free. */
  rail: Box | null;
  /** The column at which the strip's robot begins between `left` and `right`, if he stands there. */
  robotIn?(left: number, right: number): number | null;
  /** Where the full window's status line ends: below the buttons at the top, what he does can still be read. */
  status?: number;
}

/** The left edge of what the card keeps clear of. */
const clearOf = ({ target, ring, rail }: Ground) =>
  rail && target.right > rail.left ? Math.min(ring.left, rail.left) : ring.left;

/** The widths to try: the full one, then whatever a narrow strip leaves on either side. */
export const cardWidths = (ground: Ground) => [
  Math.min(WIDEST, ground.width - 4 * EDGE),
  Math.floor(clearOf(ground) - GAP - EDGE),
  Math.floor(ground.width - ground.ring.right - GAP - EDGE),
];

/** The first place in which a card of this size fits; null when it would have to cover its control. */
export function cardPlace(ground: Ground, w: number, h: number) {
  const { width, height, strip, target, ring, status = 0 } = ground;
  const held = (at: number, size: number, room: number) => Math.max(EDGE, Math.min(at, room - size - EDGE));
  const x = held((target.left + target.right - w) / 2, w, width);
  const y = held((target.top + target.bottom - h) / 2, h, height);
  const places: [side: Side, x: number, y: number][] = [
    ['t', x, ring.top - GAP - h],
    ['b', x, Math.max(ring.bottom, status) + GAP],
    ['l', ring.left - GAP - w, y],
  ];
  if (strip) {
    const beside = clearOf(ground) - GAP - w;
    const robot = ground.robotIn?.(beside, beside + w) ?? null;
    places.unshift(['l', beside, y], ['r', ring.right + GAP, y]);
    // It doesn't hide him whom it is all about.
    if (robot !== null) places.unshift(['l', robot - GAP - w, y]);
  }
  const inside = (at: number, size: number, room: number) => at >= EDGE && at + size <= room - EDGE;
  const free = places.find(([, px, py]) => inside(px, w, width) && inside(py, h, height));
  return free ? { side: free[0], x: Math.round(free[1]), y: Math.round(free[2]) } : null;
}
