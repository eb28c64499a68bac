// The small map of a week: the coasts, the home station, the towns of the route with their names, and the way between them.
import { hash } from '../../art/kit';
import { line, P, polygon, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, cW, round } from './context';
import type { Stop } from './data';
import { ISLANDS, type Point, whereIs } from './geography';
import { PAL } from './palette';
import { E, inkFrame, seigaiha } from './paper';
import { placeName } from './place-names';

type Box = readonly [x: number, y: number, w: number, h: number];
type Project = (point: Point) => [x: number, y: number];

/** A degree of latitude is that much longer than one of longitude. */
const TALLER = 1.22;

/** Fits all points into the box, with some sea around them. */
export function projection([x, y, w, h]: Box, points: readonly Point[]): Project {
  const range = (values: number[]) => [Math.min(...values), Math.max(...values)];
  const [west, east] = range(points.map(([lon]) => lon));
  const [south, north] = range(points.map(([, lat]) => lat));
  let spx = Math.max(3.6, east - west + 1.6);
  let spy = Math.max(2.4, TALLER * (north - south) + 1.4);
  if (spx / spy < w / h) spx = (spy * w) / h;
  else spy = (spx * h) / w;
  const left = (west + east) / 2 - spx / 2;
  const top = (south + north) / 2 + spy / (2 * TALLER);
  const scale = w / spx;
  return ([lon, lat]) => [round(x + (lon - left) * scale), round(y + (top - lat) * scale * TALLER)];
}

function land(ctx: Ctx, project: Project): void {
  for (const coast of ISLANDS) {
    const points: number[] = [];
    for (let i = 0; i < coast.length; i += 2) points.push(...project([coast[i], coast[i + 1]]));
    polygon(ctx, points, '#efe4c6');
    const n = points.length;
    for (let i = 0; i < n; i += 2)
      line(ctx, points[i], points[i + 1], points[(i + 2) % n], points[(i + 3) % n], '#8a7a5a');
  }
  for (let i = 0; i < 26; i++) {
    const [x, y] = project([136.6 + 3.2 * hash(2.2 * i), 35.3 + 1.6 * hash(5.5 * i)]);
    P(ctx, x + 1, y, '#a89870');
    P(ctx, x, y + 1, '#a89870');
    P(ctx, x + 2, y + 1, '#a89870');
  }
}

/** Two dashes on, two off; each is noted among the marks. */
function leg(ctx: Ctx, [ax, ay]: readonly number[], [bx, by]: readonly number[], marks: Box[]): void {
  const n = Math.max(Math.abs(bx - ax), Math.abs(by - ay));
  for (let j = 0; j <= n; j++) {
    if (Math.floor(j / 2) % 2) continue;
    const u = j / Math.max(1, n);
    const mark: Box = [round(ax + (bx - ax) * u), round(ay + (by - ay) * u), 2, 2];
    R(ctx, ...mark, PAL.red);
    marks.push(mark);
  }
}

const SIZE = 4.4;
/** Around the names, so that nothing strikes one through. */
const PAPER = '#efe4c6';

/** A place for a name: its box, its anchor across, and to which side of that it runs. */
type Place = readonly [box: Box, x: number, align: CanvasTextAlign];

/** Beside a town's dot, the best place first. */
const aroundDot = (x: number, y: number, w: number): readonly Place[] => [
  [[x + 4, y - 3, w, 6], x + 4, 'left'],
  [[x - 4 - w, y - 3, w, 6], x - 4, 'right'],
  [[x - w / 2, y - 10, w, 6], x, 'center'],
  [[x - w / 2, y + 3, w, 6], x, 'center'],
  [[x + 2, y - 10, w, 6], x + 2, 'left'],
  [[x + 2, y + 4, w, 6], x + 2, 'left'],
  [[x - 2 - w, y - 10, w, 6], x - 2, 'right'],
  [[x - 2 - w, y + 4, w, 6], x - 2, 'right'],
];
/** Beside the home station's larger square. */
const aroundHome = (x: number, y: number, w: number): readonly Place[] => [
  [[x + 4, y - 7, w, 6], x + 5, 'left'],
  [[x - 4 - w, y - 7, w, 6], x - 4, 'right'],
  [[x + 4, y + 2, w, 6], x + 5, 'left'],
  [[x - 4 - w, y + 2, w, 6], x - 4, 'right'],
];

export const overlap = (a: Box, b: Box): boolean =>
  a[0] < b[0] + b[2] && b[0] < a[0] + a[2] && a[1] < b[1] + b[3] && b[1] < a[1] + a[3];
const within = (a: Box, b: Box): boolean =>
  a[0] > b[0] && a[1] > b[1] && a[0] + a[2] < b[0] + b[2] && a[1] + a[3] < b[1] + b[3];

/** What the names of a map have to keep clear of. */
interface Room {
  map: Box;
  /** Dots and names. */
  taken: Box[];
  /** The way: a name lies on it only where there is no other place. */
  way: readonly Box[];
}

/** Writes a name into the first free place; false when there is none. */
function writeName(card: Card, text: string, places: readonly Place[], room: Room, bold = false): boolean {
  const clear = (box: Box) => within(box, room.map) && ![...room.taken, ...room.way].some((it) => overlap(box, it));
  const place = places.find(([box]) => clear(box));
  if (!place) return false;
  const [box, x, align] = place;
  cT(card, text, x, box[1] + 3, { size: SIZE, align, bold, out: PAPER });
  room.taken.push(box);
  return true;
}

/** The full name if it fits anywhere, else the card's short one, which alone may lie on the way; else none. */
function townName(card: Card, { id, name }: Stop, [x, y]: readonly number[], room: Room): void {
  const short = placeName(card.lg, id);
  const write = (text: string, way: readonly Box[]) =>
    writeName(card, text, aroundDot(x, y, cW(card, text, SIZE) + 2), { ...room, way });
  if (!write(placeName(card.lg, id, name), room.way) && !write(short, room.way)) write(short, []);
}

function compass(card: Card, x: number, y: number): void {
  const { x: ctx } = card;
  R(ctx, x, y - 6, 1, 13, PAL.ink2);
  R(ctx, x - 6, y, 13, 1, PAL.ink2);
  P(ctx, x, y - 7, PAL.red);
  cT(card, 'N', x, y - 10, { size: 3.6, bold: true, align: 'center', col: PAL.red });
}

export function routeMap(card: Card, map: Box, route: readonly Stop[]): void {
  const { x: ctx, lg } = card;
  const [X, Y, w, h] = map;
  const home = whereIs('station');
  const project = projection(map, [home, ...route.map(({ id }) => whereIs(id))]);
  R(ctx, X, Y, w, h, '#dfe8e4');
  seigaiha(ctx, X, Y, w, h, '#6a8aa8', 0.22);
  ctx.save();
  ctx.beginPath();
  ctx.rect(X, Y, w, h);
  ctx.clip();
  land(ctx, project);
  const stops = [home, ...route.map(({ id }) => whereIs(id))].map(project);
  const way: Box[] = [];
  for (let i = 1; i < stops.length; i++) leg(ctx, stops[i - 1], stops[i], way);
  const [hx, hy] = stops[0];
  R(ctx, hx - 2, hy - 2, 5, 5, PAL.ink);
  R(ctx, hx - 1, hy - 1, 3, 3, PAL.gold2);
  const towns = route.filter(({ id }, i) => route.findIndex((stop) => stop.id === id) === i);
  for (const { id } of towns) {
    const [x, y] = project(whereIs(id));
    E(ctx, x, y, 2, 2, PAL.ink);
    E(ctx, x, y, 1, 1, '#fbf6ea');
  }
  const dots = stops.slice(1).map(([x, y]): Box => [x - 2, y - 2, 5, 5]);
  const room: Room = { map, taken: [[hx - 3, hy - 3, 6, 6], ...dots], way };
  const homeName = placeName(lg, 'station');
  const homePlaces = aroundHome(hx, hy, cW(card, homeName, SIZE, 'sans', true) + 2);
  if (!writeName(card, homeName, homePlaces, room, true))
    writeName(card, homeName, homePlaces, { ...room, way: [] }, true);
  for (const stop of towns) townName(card, stop, project(whereIs(stop.id)), room);
  ctx.restore();
  inkFrame(ctx, X - 3, Y - 3, w + 6, h + 6, PAL.ink2);
  compass(card, X + w - 9, Y + 13);
}
