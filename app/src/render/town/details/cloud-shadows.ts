// Shadows of clouds that crawl over the far hills. They are kept as pieces of rows, only where the far country shows behind the street, and
// found anew three times a second.
import type { Surface } from '../../../art/surface';
import { mixRow, opaque, shownPart, veilOf } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { buf } from '../../surface';
import { frame, W21 } from '../../traces';
import { WXS } from '../../weather/state';
import type { FarGround, Painting, StreetKit } from '../street/types';

const { floor, max, min, round, sqrt } = Math;

/** The rows of a street in which its far country lies. */
const TOP = 100;
const ROWS = 96;
const DARKEST = 0.3;
const SHADOW = opaque('#1a2440');

/** Notes where the far country is, before anything stands before it. */
export function farGround({ px, width }: Surface): FarGround {
  const land = new Uint8Array(ROWS * width);
  for (let i = 0; i < land.length; i++) land[i] = px[TOP * width + i] >>> 24 > 127 ? 1 : 0;
  return { land, rows: new Int32Array(0), ends: new Int32Array(0), third: -1, shade: new Int32Array(0), n: 0 };
}

/** So many rows are looked through at once: a street is finished while the ride to it goes on. */
const SLICE = 8;

/** Keeps of it what no house hides and no water has taken. */
export function* settleGround(ground: FarGround, front: Surface, back: Surface): Painting {
  const { land } = ground;
  const { width, px: near } = front;
  const far = back.px;
  const ends: number[] = [];
  const rows = new Int32Array(ROWS + 1);
  for (let y = 0; y < ROWS; y++) {
    if (y % SLICE === 0) yield;
    let inside = false;
    for (let i = y * width, at = TOP * width + i, end = i + width; i < end; i++, at++) {
      const seen = land[i] === 1 && near[at] >>> 24 !== 255 && far[at] !== 0;
      if (seen === inside) continue;
      inside = seen;
      ends.push(i - y * width);
    }
    if (inside) ends.push(width);
    rows[y + 1] = ends.length;
  }
  Object.assign(ground, { rows, ends: Int32Array.from(ends), land: new Uint8Array(0) });
}

/** Which columns of a row lie in shadow; made anew for a wider street. */
let row = new Uint8Array(0);

function shadeOval(y: number, cx: number, cy: number, rx: number, ry: number): boolean {
  const v = (y + 0.5 - cy) / ry;
  if (v <= -1 || v >= 1) return false;
  const half = rx * sqrt(1 - v * v);
  const [from, to] = [max(0, round(cx - half)), min(row.length, round(cx + half))];
  if (to > from) row.fill(1, from, to);
  return to > from;
}

/** Five clouds of two ovals each, from beyond the one end of the street to beyond the other. */
function shadeRow(y: number, t: number, width: number): boolean {
  let any = false;
  for (let i = 0; i < 5; i++) {
    const period = 520 + 90 * i;
    const c = ((((2.2 + 0.5 * i) * t + 233 * i) % period) / period) * (width + 240) - 120;
    const cy = 30 + 13 * i;
    const r = 46 + 9 * i;
    if (shadeOval(y, c, cy, r, 9 + 3 * (i % 3))) any = true;
    if (shadeOval(y, c + 0.6 * r, cy + 5, 0.6 * r, 7)) any = true;
  }
  return any;
}

/** Notes row, first column and end of each piece of the far country that lies in shadow. */
function findShade(ground: FarGround, t: number, width: number): void {
  if (row.length !== width) row = new Uint8Array(width);
  const { rows, ends } = ground;
  let n = 0;
  const note = (y: number, from: number, to: number) => {
    if (n + 3 > ground.shade.length) {
      const more = new Int32Array(max(1024, 2 * ground.shade.length));
      more.set(ground.shade);
      ground.shade = more;
    }
    ground.shade[n++] = y;
    ground.shade[n++] = from;
    ground.shade[n++] = to;
  };
  for (let y = 0; y < ROWS; y++) {
    row.fill(0);
    if (!shadeRow(y, t, width)) continue;
    for (let k = rows[y]; k < rows[y + 1]; k += 2) {
      for (let x = ends[k]; x < ends[k + 1]; x++) {
        if (row[x] === 0) continue;
        const from = x;
        while (x < ends[k + 1] && row[x] === 1) x++;
        note(y, from, x);
      }
    }
  }
  ground.n = n;
}

const OVERCAST = new Set(['rain', 'heavy_rain', 'storm', 'typhoon', 'snow', 'fog']);

/** Lays them onto the frame, whose row `dy` is the street's first. */
export function w21Clouds(kit: StreetKit, t: number, dy: number): void {
  const ground = kit.far21;
  if (!ground || W21.off || frame.low || env.dark >= DARKEST || OVERCAST.has(WXS.kind)) return;
  const third = floor(3 * t);
  if (ground.third !== third) {
    ground.third = third;
    findShade(ground, third / 3, kit.front.width);
  }
  const { left, top, right, bottom } = shownPart();
  const [sx, sy] = frame.shake;
  const kept = round(256 * (1 - 0.13 * (1 - env.dark / DARKEST)));
  const veil = veilOf(SHADOW, kept);
  const { px, width } = buf;
  const { shade, n } = ground;
  for (let k = 0; k < n; k += 3) {
    const y = TOP + shade[k] + dy + sy;
    if (y < top) continue;
    if (y >= bottom) break;
    const from = max(left, shade[k + 1] + sx);
    const to = min(right, shade[k + 2] + sx);
    if (to > from) mixRow(px, y * width + from, y * width + to, kept, veil);
  }
  buf.touch();
}
