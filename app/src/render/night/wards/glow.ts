// The wards at night: their lamps, the light on their own wood, stone and paper, and the pool of light before some of them.
import { clamp, hex, mk, round } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Window } from '../../../art/station/lights';
import type { WardSprite } from '../../../art/station/wards';
import type { Ctx, Surface } from '../../../art/surface';
import { TRAIN_H } from '../../../art/trains/records';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { laySeen, newSpot, noteLaidSpot, noteSpot, type Spot } from '../../light/seen';
import { wLay } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { W } from '../../surface';
import { TRW } from '../../traces';
import { keyOf, type PlacedWard, V8N } from './record';

const { abs, max, sin } = Math;

/** The wards' lamps are lit. */
const v8Night = (): boolean => env.dark > 0.3;

const PAPER: ReadonlySet<string> = new Set(['ofuda_gate', 'shimenawa']);
const HALOS: ReadonlyMap<string, string> = new Map([
  ['torii_small', '#ff8a5a'],
  ['shrine_big', '#fff0c0'],
  ['komainu_a', '#fff0c0'],
  ['komainu_b', '#fff0c0'],
]);
const lightOn = (id: string) => (id === 'torii_small' ? '#c86a3a' : PAPER.has(id) ? '#c89a50' : '#b88a48');

const masks = new WeakMap<WardSprite, Surface[]>();

/** A sprite's pixels in a box, as they catch a light: the bright more than the dark, the middle more than the edges. */
function v8LitMask(o: WardSprite, [bx, by, bw, bh]: Window, colour: string, k: number): Surface {
  let known = masks.get(o);
  if (!known) {
    known = [];
    masks.set(o, known);
  }
  if (known[k]) return known[k];
  const [w, h] = [max(1, bw), max(1, bh)];
  const { data } = o.c.getContext().getImageData(bx, by, w, h);
  const [r, g, b] = hex(colour);
  for (let i = 0, at = 0; i < w * h; i++, at += 4) {
    const shine = (data[at] + data[at + 1] + data[at + 2]) / 765;
    const aside = abs(((i % w) + 0.5) / w - 0.5) * 2;
    const alpha = data[at + 3] < 40 ? 0 : round(255 * (0.35 + 0.65 * shine) * (1 - 0.45 * aside * aside));
    data.set([r, g, b, alpha], at);
  }
  known[k] = mk(w, h);
  known[k].getContext().putImageData({ data, width: w, height: h }, 0, 0);
  return known[k];
}

/** The spots of each ward by its place: its boxes, then its lamps. */
const spots: Spot[][] = [];
const spotOf = (i: number, k: number): Spot => {
  spots[i] ??= [];
  spots[i][k] ??= newSpot();
  return spots[i][k];
};

/** In the strip the far row lies behind train and platform, whose light has fallen already. */
function showsBehind(x: number, y: number): boolean {
  if (TRW.kind && x >= TRW.x && x < TRW.x + TRW.len && y > wLay().rail - TRAIN_H) return false;
  return !WSL.props || WSL.props.c.px[y * W + x] >>> 24 < 128;
}

/** Looks which parts of a row's lights show; for the near one right after it was drawn. */
export function noteWardLights(back: boolean, laid: boolean): void {
  if (!v8Night()) return;
  for (const ward of V8N.wards) {
    if (ward.back !== back || !ward.lit) continue;
    const { X, G, o, i } = ward;
    const [left, top] = [X - o.ax, G - o.c.height + 1];
    const note = (k: number, x: number, y: number, w: number, h: number) =>
      laid
        ? noteLaidSpot(spotOf(i, k), left + x, top + y, w, h, showsBehind)
        : noteSpot(spotOf(i, k), left + x, top + y, w, h);
    let k = 0;
    for (const [x, y, w, h] of o.glow) note(k++, x, y, max(1, w), max(1, h));
    for (const [x, y] of o.lights) note(k++, x, y, 1, 1);
  }
}

const flame = mk(1, 1);
flame.px[0] = 0xffd0f6ff;

function pool(ctx: Ctx, { id, X, G, o }: PlacedWard, strength: number): void {
  const top = G - o.c.height + 1;
  if (PAPER.has(id)) {
    const r = max(8, round(0.55 * o.c.width));
    ctx.globalAlpha = 0.2 * strength;
    ctx.drawImage(glow(r, '#ffd890', 4), X - r, G - (r >> 2), 2 * r + 1, (r >> 1) + 1);
    return;
  }
  const colour = HALOS.get(id);
  if (!colour) return;
  const r = max(8, round(0.6 * o.c.width));
  addDots(glow(r, colour, 4), X - r, top + (o.c.height >> 1) - r, 0.16 * strength);
}

function shine(ctx: Ctx, ward: PlacedWard, dark: number, flicker: number): void {
  const { id, X, G, o, i } = ward;
  const [left, top] = [X - o.ax, G - o.c.height + 1];
  o.lights.forEach(([x, y, r, colour], k) => {
    addDots(glow(r, colour, 4), left + x - r, top + y - r, dark * 0.55 * flicker);
    laySeen(spotOf(i, o.glow.length + k), flame, dark * 0.9, true);
  });
  const strength = (id === 'torii_small' ? 0.3 : 0.36) * dark * flicker;
  o.glow.forEach((box, k) => {
    laySeen(spotOf(i, k), v8LitMask(o, box, lightOn(id), k), strength, true);
  });
  ctx.globalCompositeOperation = 'lighter';
  pool(ctx, ward, dark * flicker);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Adds the light of all wards to the finished picture. */
export function v8WardGlow(ctx: Ctx, t: number): void {
  if (!v8Night()) return;
  const dark = clamp((env.dark - 0.3) * 1.6, 0, 1);
  for (const ward of V8N.wards) {
    if (!ward.lit || V8N.out.has(keyOf(ward))) continue;
    shine(ctx, ward, dark, 0.9 + 0.1 * sin(7 * t + 1.7 * ward.i) * sin(2.3 * t + ward.i));
  }
}
