// Which part of the line map shows and how large: the whole sheet, or in a low strip a close-up around the robot.
// Positions are in map units unless they say otherwise.
export type Spot = readonly [x: number, y: number];
export interface Box {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

const WIDTH = 340;
const HEIGHT = 230;
const NEAR = { width: 600, zoom: 2.6 };
/** Nothing is written on the outermost line. */
const INSET = 1;

export interface Framing {
  /** Size of the view in its own pixels, and how many of them a map unit has. */
  width: number;
  height: number;
  zoom: number;
  centre: Spot;
  /** What can be seen. */
  seen: Box;
}

const within = (x: number, low: number, high: number) => Math.max(low, Math.min(high, x));

export function framing(near: boolean, robot: Spot = [WIDTH / 2, HEIGHT / 2]): Framing {
  const { width, zoom } = near ? NEAR : { width: WIDTH, zoom: 1 };
  const [halfW, halfH] = [width / 2 / zoom, HEIGHT / 2 / zoom];
  const x = within(robot[0], halfW, WIDTH - halfW);
  const y = within(robot[1], halfH, HEIGHT - halfH);
  const seen = { x0: x - halfW + INSET, y0: y - halfH + INSET, x1: x + halfW - INSET, y1: y + halfH - INSET };
  return { width, height: HEIGHT, zoom, centre: [x, y], seen };
}

/** Where the map's corner lies in the view. */
export const shift = ({ width, height, zoom, centre }: Framing): Spot => [
  width / 2 - centre[0] * zoom,
  height / 2 - centre[1] * zoom,
];

/** A point of the shown picture, as shares of its width and height, on the map. */
export function onMap(frame: Framing, across: number, down: number): Spot {
  const [dx, dy] = shift(frame);
  return [(across * frame.width - dx) / frame.zoom, (down * frame.height - dy) / frame.zoom];
}
