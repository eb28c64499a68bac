// How a colour or a picture's pixel joins the pixel that is there: colours as packed pixels, the compositing modes, and whole rows
// of copied pixels. Which pixels a drawing touches is surface.ts's matter.
import type { BlendMode } from './surface';

/** Packs premultiplied channels as they lie in memory: red first. */
export const pack = (r: number, g: number, b: number, a: number) => ((a << 24) | (b << 16) | (g << 8) | r) >>> 0;

// Browsers round products of two bytes in three ways, and which one depends on the mode. Pictures must not differ by
// where they were painted, so the surface follows each of them.
export const nearest = (v: number) => {
  const t = v + 128;
  return (t + (t >> 8)) >> 8;
};
const upward = (v: number) => (v + 255) >> 8;

/** A colour string's channels, not premultiplied: red, green, blue in 0..255 and alpha in 0..1. */
export type Shade = readonly [number, number, number, number];
const shades = new Map<string, Shade>();
const channel = (v: string) => Math.max(0, Math.min(255, Math.round(Number.parseFloat(v) || 0)));

function readShade(text: string): Shade {
  if (text.startsWith('rgb')) {
    const v = text.slice(text.indexOf('(') + 1).split(/[\s,/)]+/);
    return [channel(v[0]), channel(v[1]), channel(v[2]), v[3] ? Math.max(0, Math.min(1, Number.parseFloat(v[3]))) : 1];
  }
  if (text === 'transparent') return [0, 0, 0, 0];
  if (text === 'white') return [255, 255, 255, 1];
  let hex = text.replace('#', '');
  if (hex.length < 6) hex = hex.replace(/./g, '$&$&');
  const n = Number.parseInt(hex.slice(0, 6), 16) || 0;
  return [n >> 16, (n >> 8) & 255, n & 255, hex.length >= 8 ? Number.parseInt(hex.slice(6, 8), 16) / 255 : 1];
}

export function shadeOf(text: string): Shade {
  let v = shades.get(text);
  if (!v) {
    v = readShade(text);
    shades.set(text, v);
  }
  return v;
}

/** The premultiplied pixel that a colour string fills with. */
export function pixelOf(text: string): number {
  const [r, g, b, a] = shadeOf(text);
  const weight = Math.floor(a * 255 + 0.5);
  return pack(nearest(r * weight), nearest(g * weight), nearest(b * weight), weight);
}

type Mixer = (s: number, d: number, sa: number, da: number) => number;
export interface Mode {
  /** The rule for one premultiplied channel; alpha follows it with s = sa, d = da. */
  mix: Mixer;
  /** Changes every pixel that the clip allows, also where nothing is drawn. */
  everywhere?: boolean;
  /** Fills weigh their colour by alpha as a byte, not as a fraction. */
  byteAlpha?: boolean;
}

/** Brightens what lies below as light on it would: black stays black. */
const dodge: Mixer = (s, d, sa, da) => {
  const lit = s >= sa ? da : Math.min(da, (d * sa) / (sa - s));
  return Math.floor((s * (255 - da) + d * (255 - sa) + (d && sa * lit)) / 255 + 0.5);
};

export const MODES: Record<BlendMode, Mode> = {
  'source-over': { mix: (s, d, sa) => s + ((d * (256 - sa)) >> 8), byteAlpha: true },
  'source-atop': { mix: (s, d, sa, da) => upward(s * da + d * (255 - sa)) },
  'source-in': { mix: (s, _d, _sa, da) => nearest(s * da), everywhere: true, byteAlpha: true },
  'source-out': { mix: (s, _d, _sa, da) => nearest(s * (255 - da)), everywhere: true, byteAlpha: true },
  'destination-over': { mix: (s, d, _sa, da) => d + nearest(s * (255 - da)) },
  'destination-in': { mix: (_s, d, sa) => nearest(d * sa), everywhere: true, byteAlpha: true },
  'destination-out': { mix: (_s, d, sa) => nearest(d * (255 - sa)), byteAlpha: true },
  'destination-atop': { mix: (s, d, sa, da) => upward(d * sa + s * (255 - da)), everywhere: true, byteAlpha: true },
  xor: { mix: (s, d, sa, da) => upward(s * (255 - da) + d * (255 - sa)) },
  copy: { mix: (s) => s, everywhere: true },
  lighter: { mix: (s, d) => Math.min(255, s + d) },
  multiply: { mix: (s, d, sa, da) => upward(s * (255 - da) + d * (255 - sa) + s * d) },
  screen: { mix: (s, d) => s + d - nearest(s * d) },
  'color-dodge': { mix: dodge },
};
export const OVER = MODES['source-over'];
export const ADD = MODES.lighter;
export const ATOP = MODES['source-atop'];

export function blend(mix: Mixer, s: number, d: number): number {
  const sa = s >>> 24;
  const da = d >>> 24;
  return pack(
    mix(s & 255, d & 255, sa, da),
    mix((s >>> 8) & 255, (d >>> 8) & 255, sa, da),
    mix((s >>> 16) & 255, (d >>> 16) & 255, sa, da),
    mix(sa, da, sa, da),
  );
}

/** What is left of a pixel below another one, `rest` 256ths of it. Whole-number products keep it out of floating point. */
export const behind = (d: number, rest: number): number =>
  ((Math.imul(d & 0xff00ff, rest) >>> 8) & 0xff00ff) | (Math.imul((d >>> 8) & 0xff00ff, rest) & 0xff00ff00);

/** `source-over`, two channels at a time. */
export const over = (s: number, d: number): number => (s + behind(d, 256 - (s >>> 24))) | 0;

/** `source-over` of a picture's pixel that is drawn with an opacity of its own. */
export function overFaded(s: number, d: number, weight: number): number {
  const k = weight + 1;
  const left = 0xffff - (s >>> 24) * k;
  const rest = (left + (left >> 8)) >> 8;
  const rb = (Math.imul(s & 0xff00ff, k) + Math.imul(d & 0xff00ff, rest)) >>> 8;
  const ga = Math.imul((s >>> 8) & 0xff00ff, k) + Math.imul((d >>> 8) & 0xff00ff, rest);
  return (rb & 0xff00ff) | (ga & 0xff00ff00);
}

/** A picture's pixel weighted by a byte, in the rounding of its mode. */
export function fade(p: number, weight: number, mode: Mode): number {
  if (mode === OVER || (mode.everywhere && mode.byteAlpha)) {
    const k = weight + 1;
    return pack(
      ((p & 255) * k) >> 8,
      (((p >>> 8) & 255) * k) >> 8,
      (((p >>> 16) & 255) * k) >> 8,
      ((p >>> 24) * k) >> 8,
    );
  }
  return pack(
    upward((p & 255) * weight),
    upward(((p >>> 8) & 255) * weight),
    upward(((p >>> 16) & 255) * weight),
    upward((p >>> 24) * weight),
  );
}

/** Two channels added, neither beyond white: a carry says that one is full. */
function addPair(a: number, b: number): number {
  const sum = (a & 0xff00ff) + (b & 0xff00ff);
  const full = sum & 0x1000100;
  return (sum | (full - (full >>> 8))) & 0xff00ff;
}

/** `lighter`: every lamp's glow is added in this way. */
export const add = (s: number, d: number): number => addPair(s, d) | (addPair(s >>> 8, d >>> 8) << 8);

/** A picture's pixel, weighted by a byte, joined with the one that is there. */
export function joined(s: number, d: number, mode: Mode, weight: number): number {
  const ink = weight === 255 ? s : fade(s, weight, mode) | 0;
  if (mode === OVER) return over(ink, d);
  return (mode === ADD ? add(ink, d) : blend(mode.mix, ink, d)) | 0;
}

// Rows take their pixels as signed numbers (`| 0`): an opaque one is then small enough to be handed on without being allocated.

/** Lays one translucent pixel onto a whole row. */
export function tintRow(px: Uint32Array, from: number, end: number, ink: number): void {
  const s = ink | 0;
  const rest = 256 - (s >>> 24);
  for (let i = from; i < end; i++) px[i] = s + behind(px[i] | 0, rest);
}

/** Washes a row's pixels with one that is laid only where something is painted: two channels at a time, as its mode rounds them. */
export function washRow(px: Uint32Array, from: number, end: number, ink: number): void {
  const s = ink | 0;
  const [rb, ga] = [s & 0xff00ff, (s >>> 8) & 0xff00ff];
  const rest = 255 - (s >>> 24);
  for (let i = from; i < end; i++) {
    const d = px[i] | 0;
    if (d === 0) continue;
    const share = d >>> 24;
    const low = (Math.imul(rb, share) + Math.imul(d & 0xff00ff, rest) + 0xff00ff) >>> 8;
    const high = Math.imul(ga, share) + Math.imul((d >>> 8) & 0xff00ff, rest) + 0xff00ff;
    px[i] = (low & 0xff00ff) | (high & 0xff00ff00);
  }
}

/** Lays pixels onto others, as sprites are laid. */
export function copyRow(src: Uint32Array, from: number, px: Uint32Array, to: number, n: number): void {
  for (let i = to, j = from, end = to + n; i < end; i++, j++) {
    const s = src[j] | 0;
    if (s >> 24 === -1) px[i] = s;
    else if (s !== 0) px[i] = over(s, px[i] | 0);
  }
}

/** Two channels weighted by a byte, rounded as `fade` does for light. */
const fadePair = (pair: number, weight: number) => (Math.imul(pair & 0xff00ff, weight) + 0xff00ff) >>> 8;

/** A row of a glow. */
function addRow(src: Uint32Array, from: number, px: Uint32Array, to: number, n: number, weight: number): void {
  for (let i = to, j = from, end = to + n; i < end; i++, j++) {
    const s = src[j] | 0;
    if (s === 0) continue;
    const d = px[i] | 0;
    px[i] = addPair(fadePair(s, weight), d) | (addPair(fadePair(s >>> 8, weight), d >>> 8) << 8);
  }
}

/** A row of a faded sprite. It has runs of one colour: what a pixel brings along is worked out only where it changes. */
function fadedRow(src: Uint32Array, from: number, px: Uint32Array, to: number, n: number, weight: number): void {
  const k = weight + 1;
  let last = 0;
  let rest = 0;
  let [rb, ga] = [0, 0];
  for (let i = to, j = from, end = to + n; i < end; i++, j++) {
    const s = src[j] | 0;
    if (s === 0) continue;
    if (s !== last) {
      last = s;
      const left = 0xffff - (s >>> 24) * k;
      rest = (left + (left >> 8)) >> 8;
      rb = Math.imul(s & 0xff00ff, k);
      ga = Math.imul((s >>> 8) & 0xff00ff, k);
    }
    const d = px[i] | 0;
    const low = (rb + Math.imul(d & 0xff00ff, rest)) >>> 8;
    const high = ga + Math.imul((d >>> 8) & 0xff00ff, rest);
    px[i] = (low & 0xff00ff) | (high & 0xff00ff00);
  }
}

/** Pixels faded or in another mode; empty pixels change nothing. */
export function copyMixedRow(
  src: Uint32Array,
  from: number,
  px: Uint32Array,
  to: number,
  n: number,
  mode: Mode,
  weight: number,
): void {
  if (mode === ADD) {
    addRow(src, from, px, to, n, weight);
    return;
  }
  if (mode === OVER) {
    fadedRow(src, from, px, to, n, weight);
    return;
  }
  for (let i = to, j = from, end = to + n; i < end; i++, j++) {
    const s = src[j] | 0;
    if (s !== 0) px[i] = joined(s, px[i] | 0, mode, weight);
  }
}
