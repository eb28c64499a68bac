// Where it stays dry: the weather is painted over the whole finished picture, but inside a hill that is cut open no rain falls. Whoever
// paints such a place names it in every frame; the weather puts its pixels back.
import type { Surface } from '../../art/surface';
import { shownPart } from '../layers/onto-frame';
import { buf } from '../surface';

interface Place {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  kept: Uint32Array;
}
const places: Place[] = [];
let named = 0;
/** The picture that they lie in: a photo is composed on another one. */
let picture: Surface | null = null;

/** Before every frame. */
export function forgetShelter(): void {
  named = 0;
}

/** Columns and rows of the frame, the last ones exclusive. */
export function staysDry(x0: number, x1: number, y0: number, y1: number): void {
  if (picture !== buf) forgetShelter();
  picture = buf;
  places[named] ??= { x0, x1, y0, y1, kept: new Uint32Array(0) };
  Object.assign(places[named++], { x0, x1, y0, y1 });
}

export function inTheDry(x: number, y: number): boolean {
  for (let i = 0; i < named; i++) {
    const { x0, x1, y0, y1 } = places[i];
    if (x >= x0 && x < x1 && y >= y0 && y < y1) return picture === buf;
  }
  return false;
}

/** Copies `n` rows, which each picture has at its own distance. They are short: naming each as a piece would take longer. */
function copyRows(
  from: Uint32Array,
  start: number,
  fromStep: number,
  onto: Uint32Array,
  to: number,
  step: number,
  width: number,
  n: number,
): void {
  for (let row = 0; row < n; row++) {
    const shift = to + row * step - start - row * fromStep;
    for (let i = start + row * fromStep, end = i + width; i < end; i++) onto[i + shift] = from[i];
  }
}

function keep(place: Place): void {
  const { left, top, right, bottom } = shownPart();
  place.x0 = Math.max(left, place.x0);
  place.x1 = Math.max(place.x0, Math.min(right, place.x1));
  place.y0 = Math.max(top, place.y0);
  place.y1 = Math.max(place.y0, Math.min(bottom, place.y1));
  const { x0, x1, y0, y1 } = place;
  const w = x1 - x0;
  if (place.kept.length < w * (y1 - y0)) place.kept = new Uint32Array(w * (y1 - y0));
  copyRows(buf.px, y0 * buf.width + x0, buf.width, place.kept, 0, w, w, y1 - y0);
}

function putBack({ x0, x1, y0, y1, kept }: Place): void {
  const w = x1 - x0;
  copyRows(kept, 0, w, buf.px, y0 * buf.width + x0, buf.width, w, y1 - y0);
  buf.touch();
}

/** Paints weather over all that doesn't lie in the dry. */
export function outdoors(weather: () => void): void {
  const dry = picture === buf ? named : 0;
  for (let i = 0; i < dry; i++) keep(places[i]);
  weather();
  for (let i = 0; i < dry; i++) putBack(places[i]);
}

const spared: Place = { x0: 0, x1: 0, y0: 0, y1: 0, kept: new Uint32Array(0) };

/** Paints weather that falls beside a figure, not over it. */
export function around(x: number, y: number, w: number, h: number, weather: () => void): void {
  const [x0, y0] = [Math.round(x), Math.round(y)];
  Object.assign(spared, { x0, x1: x0 + w, y0, y1: y0 + h });
  keep(spared);
  weather();
  putBack(spared);
}
