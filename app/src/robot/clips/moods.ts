// The little lights and gauges of his head and body, which follow what the face feels: ear lamps, a channel knob, a
// bulb, flames, panel lamps, a needle, a level meter, a firebox. Painted straight into the frame, keeping nothing.
import type { RigConfig } from '../config';
import { NOLID } from '../face/expressions';
import type { FaceEyes } from '../face/face';
import { clamp, fr, hash, round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { G, rect } from '../paint/frame';
import { shine } from '../paint/light';
import { flameP, type RigPalette } from '../paint/palette';
import { CHIMNEY } from '../parts';
import type { Pose } from '../pose/pose';

const { sin, floor, min } = Math;

type EmotionKey = 'off' | 'love' | 'star' | 'sleep' | 'surp' | 'angry' | 'sad' | 'joy' | 'calm';

/** The eyes of the frame, with lids (0..1) and the resolution of the face. */
interface MoodEyes extends FaceEyes {
  lidL: number;
  lidR: number;
  r: number;
}

/** What the face feels, in one word. */
export function emoKey(P: Pose, e: MoodEyes): EmotionKey {
  const eye = e.sL;
  const x = P.expr;
  if (eye === 'off' || x === 'off') return 'off';
  if (eye === 'heart') return 'love';
  if (eye === 'star') return 'star';
  if (x === 'sleep' || eye === 'sleepy' || (e.lidL > 0.8 && e.lidR > 0.8 && !P.blink)) return 'sleep';
  if (eye === 'surprised' || x === 'surprise') return 'surp';
  if (eye === 'angry' || x === 'angry') return 'angry';
  if (eye === 'sad' || x === 'sad' || x === 'worried') return 'sad';
  if (eye === 'happy' || x === 'joy' || x === 'smile' || x === 'brave') return 'joy';
  return 'calm';
}

/** The colour of his lamps for an emotion at time `t`. */
function emoCol(key: EmotionKey, p: RigPalette, t: number): string {
  switch (key) {
    case 'calm':
      return p.a;
    case 'angry':
      return floor(6 * t) % 2 ? '#ff4a3a' : '#8a2a20';
    case 'love':
      return 0.5 + 0.5 * sin(5 * t) > 0.35 ? '#ff6a8a' : '#c83a5a';
    case 'joy':
      return fr(t / 1.6) < 0.8 ? '#7cf09a' : '#c8ffd0';
    case 'sad':
      return '#6a9ae8';
    case 'surp':
      return '#ffffff';
    case 'star':
      return '#fff2a0';
    case 'sleep':
      return '#3a4050';
    case 'off':
      return '#2a2a30';
  }
}

const dark = (key: EmotionKey) => key === 'sleep' || key === 'off';
const bright = (key: EmotionKey) => key === 'joy' || key === 'love' || key === 'star';

/** Where a head's mood goes, and what else it depends on. */
export interface MoodPlace {
  t: number;
  /** Left column and top row of the head or body sprite. */
  x: number;
  y: number;
  /** 1 when the face is shifted toward the front. */
  fs: number;
  /** Night glow, 0..1. */
  glow: number;
  /** Seconds since the eyes last changed their shape; Infinity for a robot without memory. */
  changed: number;
}

type HeadMood = (p: RigPalette, e: MoodEyes, key: EmotionKey, colour: string, at: MoodPlace) => void;

const HEAD_MOODS: Record<RigConfig['head'], HeadMood> = {
  box(_p, _e, _key, colour, { x, y }) {
    rect(x + 13, y + 4, 1, 1, colour);
    rect(x, y + 4, 1, 1, colour);
  },

  round(_p, _e, _key, colour, { x, y }) {
    rect(x + 14, y + 4, 1, 1, colour);
    rect(x, y + 5, 1, 1, colour);
  },

  tv(p, _e, key, colour, { t, x, y, fs, changed }) {
    rect(x + 12, y + 2, 2, 2, colour);
    rect(x + 12, y + 2, 1, 1, key === 'calm' ? p.aL : '#ffffff');
    rect(x + 12, y + 5 + (bright(key) ? 0 : key === 'sad' || key === 'sleep' ? 2 : 1), 2, 1, K.metalL);
    if (changed < 0 || changed >= 0.16) return;
    const s = floor(60 * t);
    for (let i = 0; i < 7; i++) {
      const col = x + 2 + fs + floor(hash(s + 3.1 * i) * 9);
      // A wide speck in the last column would leave the screen.
      const w = i % 2 && col < x + 10 + fs ? 2 : 1;
      rect(col, y + 2 + floor(hash(s + 5.7 * i) * 6), w, 1, i % 3 ? '#b8c8d0' : '#ffffff');
    }
  },

  dome(p, _e, key, colour, { x, y, glow }) {
    const bulb = key === 'calm' ? p.eDim : key === 'joy' ? p.e : colour;
    rect(x + 5, y + 3, 3, 2, bulb);
    rect(x + 6, y + 3, 1, 1, dark(key) ? bulb : '#ffffff');
    if (dark(key) || (glow <= 0 && !bright(key))) return;
    shine(key === 'calm' ? p.e : bulb, x + 6, y + 4, 0.18 + 0.3 * clamp(glow, 0, 1));
  },

  lantern(p, e, key, _colour, { t, x, y, fs, glow }) {
    const row = y + 3 + e.ly;
    if (e.nL < 2 * e.r && e.sL !== 'off' && !NOLID.has(e.sL) && row > y + 2) {
      const h = hash(floor(7 * t));
      const tip = flameP(p).eL;
      rect(x + 4 + fs + e.lx - (h < 0.33 ? 1 : 0), row, 1, 1, tip);
      rect(x + 8 + fs + e.lx + (h > 0.66 ? 1 : 0), row, 1, 1, tip);
    }
    const night = 0.35 * clamp(glow, 0, 1) * (dark(key) ? 0.3 : key === 'sad' ? 0.6 : 1);
    const g = (bright(key) ? 0.15 : 0) + 0.04 * sin(9.3 * t) * sin(3.1 * t) + night;
    if (g > 0.1) shine(key === 'sad' ? '#a8b8ff' : '#ffb050', x + 6, y + 6, min(0.6, g));
  },
};

/** Paints the mood of the head, right after the face. */
export function headMood(c: RigConfig, e: MoodEyes, key: EmotionKey, at: MoodPlace): void {
  HEAD_MOODS[c.head](c.pal, e, key, emoCol(key, c.pal, at.t), at);
}

function panelLamps(key: EmotionKey, colour: string, t: number, x: number, y: number): void {
  let left = colour;
  let right = colour;
  if (key === 'joy') {
    const odd = floor(3 * t) % 2;
    left = odd ? K.green : '#fff2a0';
    right = odd ? '#fff2a0' : K.green;
  } else if (key === 'sad') {
    left = '#4a6ab0';
    right = floor(1.2 * t) % 2 ? '#6a9ae8' : '#3a4a7a';
  } else if (dark(key)) {
    left = '#4a2a2a';
    right = '#2a4a32';
  } else if (key === 'calm') {
    left = floor(t / 2.3) % 4 ? '#8a3a3a' : K.red;
    right = K.green;
  }
  rect(x + 3, y + 3, 1, 1, left);
  rect(x + 5, y + 3, 1, 1, right);
}

function gauge(p: RigPalette, key: EmotionKey, t: number, x: number, y: number): void {
  rect(x, y, 3, 3, K.cream);
  rect(x, y, 1, 1, p.m);
  rect(x + 2, y + 2, 1, 1, p.mD);
  rect(x + 1, y + 1, 1, 1, key === 'love' ? '#ff6a8a' : K.red);
  const j = floor(12 * t) % 2;
  let nx = 0;
  let ny = 0;
  if (bright(key)) nx = 2;
  else if (key === 'calm') nx = 1;
  else if (key === 'sad' || key === 'off') ny = 2;
  else if (key === 'sleep') ny = 1;
  else if (key === 'angry') [nx, ny] = [2, 1 - j];
  else nx = 2 - j;
  rect(x + nx, y + ny, 1, 1, K.ink);
}

function levelMeter(c: RigConfig, key: EmotionKey, colour: string, t: number, x: number, y: number): void {
  const p = c.pal;
  const n = c.bh - 2;
  let lit = 0;
  if (bright(key)) lit = round(n - 1 + sin(6 * t));
  else if (key === 'calm') lit = round(floor(n / 2) + 0.6 * sin(1.3 * t));
  else if (key === 'sad') lit = 2;
  else if (key === 'angry') lit = floor(8 * t) % 2 ? n : n - 2;
  else if (key === 'surp') lit = n;
  const on = key === 'calm' || key === 'joy' ? p.aL : colour;
  for (let i = 0; i < n; i++) rect(x, y + n - i, 2, 1, i === lit - 1 ? '#ffffff' : i < lit ? on : p.aD);
}

function firebox(P: Pose, p: RigPalette, key: EmotionKey, t: number, x: number, y: number): void {
  const f = hash(floor(9 * t));
  const spark = floor(3 * f);
  if (dark(key)) {
    rect(x + 1, y + 1, 1, 1, '#6a2a10');
  } else if (key === 'sad') {
    rect(x, y + 1, 3, 1, '#7a3018');
    if (f > 0.6) rect(x + 1, y + 1, 1, 1, '#c85a2a');
  } else if (key === 'angry') {
    rect(x, y - 1, 3, 3, '#ff4020');
    rect(x + spark, y - 1, 1, 1, '#fff2a0');
  } else if (bright(key)) {
    rect(x, y, 3, 2, '#ff9a30');
    rect(x + spark, y - (f > 0.5 ? 1 : 0), 1, 1, '#fff2a0');
  } else {
    rect(x, y, 3, 2, P.lamp ? '#e8682a' : '#8a3a1a');
    if (f > 0.4) rect(x + spark, y, 1, 1, p.e);
  }
}

/** Two puffs rise from the mouth of the stove's chimney. */
function puffs(key: EmotionKey, t: number, x: number, y: number): void {
  const angry = key === 'angry';
  for (let q = 0; q < 2; q++) {
    const k = fr(t / (angry ? 0.6 : 1.3) + 0.5 * q);
    G.globalAlpha = 0.6 * (1 - k);
    rect(round(x - 2 * k), round(y - 5 * k), k > 0.4 ? 2 : 1, 1, angry ? '#6a6a70' : '#e8e8f0');
  }
  G.globalAlpha = 1;
}

/** Paints the mood of the body, right after its shell. `bodyX` is its centre, `top` its top row. */
export function bodyMood(
  P: Pose,
  c: RigConfig,
  key: EmotionKey,
  t: number,
  bodyX: number,
  top: number,
  fs: number,
): void {
  const x = bodyX - floor(c.bw / 2) + fs;
  const colour = emoCol(key, c.pal, t);
  if (c.body === 'box') panelLamps(key, colour, t, x, top);
  else if (c.body === 'barrel') gauge(c.pal, key, t, x + 5, top + 3);
  else if (c.body === 'slim') levelMeter(c, key, colour, t, x + 3, top);
  else {
    firebox(P, c.pal, key, t, x + 4, top + 5);
    if (key === 'angry' || key === 'joy' || key === 'surp') puffs(key, t, bodyX + CHIMNEY.x, top + CHIMNEY.y);
  }
}
