// The effects that clips set: dreams, sparks, water, dust, confetti. Each frame is painted from pose and time alone.
// Those of gestures and habits, which lie over them, are in of-gestures.ts.
import { CANSPOUT, CUP } from '../held/holding';
import { clamp, fr, hash, round, win } from '../maths';
import { COLORS as K } from '../paint/colours';
import { G, glyph, rect } from '../paint/frame';
import { BANG, dot, type FxPainter, type FxScene, fade, HEART, NOTE, PLUS, ZS, ZZ } from './kit';

const { sin, cos, floor, PI } = Math;
const DUST = '#d8ccb0';
const DUST_DARK = '#c8bca0';

/**
 * Three letters a third of a cycle apart, each rising for 2.4 seconds. They appear within the
 * first 0.15 of the way and then fade; past halfway they take the bigger shape.
 */
const zzz: FxPainter = (u, s) => {
  for (let i = 0; i < 3; i++) {
    const k = fr(u / 2.4 + i / 3);
    fade(k < 0.15 ? k / 0.15 : 1 - k);
    glyph(s.headX + 4 + round(6 * k + 1.5 * sin(6 * k + i)), s.headT - 4 - round(9 * k), k > 0.5 ? ZZ : ZS, '#e8f0ff');
  }
};

const hearts: FxPainter = (u, s) => {
  for (let i = 0; i < 2; i++) {
    const k = fr(u / 1.8 + 0.5 * i);
    fade(1 - k * k);
    glyph(s.headX + 5 + 3 * i + round(1.2 * sin(7 * k + i)), s.headT - round(8 * k), HEART, '#ff6a8a');
  }
};

/** A note at the very end of the pass. */
const note: FxPainter = (u, s) => {
  fade(win(u, 0.86, 1, 0.03));
  if (u > 0.86) glyph(s.headX + 6, s.headT - 2 - round(40 * (u - 0.86)), NOTE, '#ffe27a');
};

const sparks: FxPainter = (u, s) => {
  if (u >= 1) return;
  const d = 1 + 4 * u;
  for (let i = 0; i < 4; i++) {
    // The seed changes twice a second, and each spark then takes the direction its next neighbour
    // had. Subtracting PI turns the fan upwards.
    const an = hash(i + floor(2 * s.t)) * PI - PI;
    dot(s.wx + 3 + round(cos(an) * d), s.wy + 2 + round(sin(an) * d * 0.7), i % 2 ? '#fff2a0' : '#ffb040');
  }
};

const dust: FxPainter = (u) => {
  for (let i = 0; i < 2; i++) {
    const k = fr(2 * u + 0.5 * i);
    // The two puffs are half a cycle apart and each is shown for half of it, so one is seen at a
    // time.
    if (k >= 0.5) continue;
    fade(0.6 * (1 - 2 * k));
    rect(-3 - round(8 * k), -1 - round(3 * k), 2, 1, DUST);
  }
};

/** Dust before the broom. */
const dustTip: FxPainter = (_u, s) => {
  // A strength of 0 counts as unset and becomes 0.5.
  const q = s.pose.fxK || 0.5;
  const x = round(s.pose.iTx);
  const f = floor(8 * s.t) % 2;
  fade(0.3 + 0.35 * q);
  rect(x - 3, -2, 2, 1, DUST);
  dot(x - 4 - f, -3, DUST_DARK);
  if (q > 0.5) {
    dot(x - 5, -2 - f, '#e8dcc0');
    dot(x - 2, -4 + f, DUST_DARK);
  }
  // This speck fades as q grows, down to 0.1 at q = 1, while the dust on the other side gets
  // denser.
  fade(0.3 * (1 - q) + 0.1);
  dot(x + 3, -1, DUST_DARK);
};

const speed: FxPainter = (_u, s) => {
  fade(0.5);
  for (let i = 0; i < 3; i++) rect(-8 - round(6 * fr(3 * s.t + i / 3)), s.bodyT + 2 + 3 * i, 3, 1, '#ffffff');
};

function puddle(s: FxScene, pouring: boolean): void {
  const { pud } = s.pose;
  // Written this way round, the test also stops at NaN.
  if (!(pud > 0.04)) return;
  // A puddle with pud = 1 is 7 wide and starts one column left of the spout: 2 - 3 = -1.
  const w = round(2 + 5 * pud);
  const x = CANSPOUT.x + 2 - floor(w / 2);
  fade(0.5 + 0.3 * pud);
  rect(x, 0, w, 1, K.waterD);
  if (w > 3) rect(x + 1, 0, w - 3, 1, K.water);
  if (!pouring || w <= 4) return;
  fade(0.8);
  // The gleam runs through the columns x + 1 to x + w - 2, which leaves both ends of the puddle
  // free.
  dot(x + 1 + (floor(6 * s.t) % (w - 2)), 0, '#ffffff');
}

const water: FxPainter = (u, s) => {
  const { x, y } = CANSPOUT;
  for (let i = 0; i < 5; i++) {
    const k = fr(2.2 * u + i / 5);
    // y is negative above the ground, so k * k * -y brings the drop ever faster down to row 0:
    // from -12 it has reached -9 at k = 0.5. The drops come before the first fade and so stay
    // opaque.
    rect(x + round(2 * k), y + round(k * k * -y), 1, 1 + (i % 2), i % 2 ? K.water : K.waterD);
  }
  const k = fr(3.1 * u);
  fade(1 - k);
  dot(x + 1 - round(2 * k), -1 - round(2 * sin(PI * k)), '#ffffff');
  dot(x + 3 + round(2 * k), -1 - round(1.5 * sin(PI * k)), K.water);
  puddle(s, true);
};

const seeds: FxPainter = (u, s) => {
  if (u <= 0.3) return;
  const [x, y] = [s.wx + 2, s.wy + 2];
  for (let i = 0; i < 5; i++) {
    // Each seed starts a little after the one before: at u = 0.65 the first is at 0.5 and the
    // fifth at 0.3. Seeds at 0 or 1 are not drawn.
    const k = clamp((u - 0.3) / 0.7 - 0.05 * i, 0, 1);
    if (k <= 0 || k >= 1) continue;
    dot(round(x + k * (4 + 1.3 * i)), round(y + k * k * (-y - 1) - 2 * sin(PI * k)), i % 2 ? '#e8c040' : '#c89848');
  }
};

const kick: FxPainter = (u, s) => {
  fade(1 - u);
  dot(7 + round(4 * u), -2 - round(2 * u), DUST);
  rect(6 + round(2 * u), -1, 2, 1, DUST);
  dot(8 + round(6 * u), -4 - round(3 * u), DUST_DARK);
  if (u < 0.4) glyph(s.headX + 6, s.headT - 3, ['#.#', '.#.', '#.#'], '#ff5a4a');
};

const shards: FxPainter = (u) => {
  // The pieces fly only until u = 0.25; from then on the sine is 0 and they lie still on row -1.
  const k = clamp(4 * u, 0, 1);
  for (let i = 0; i < 5; i++) {
    dot(7 + round((i - 2) * (1 + 1.5 * k)), -1 + round(-sin(PI * k) * (2 + (i % 2))), i % 2 ? '#e8e0d0' : '#6a8a5a');
  }
};

const PAPERS = ['#ff6a8a', '#ffe27a', '#7fd8ff', '#9aff8a'];
const confetti: FxPainter = (u, s) => {
  for (let i = 0; i < 7; i++) {
    const k = fr(0.9 * u + hash(i));
    const x = round((hash(i + 3) - 0.5) * 22);
    // i = 4 finds no entry among the four papers and takes the robot's own colour pal.a.
    rect(x, round(s.headT - 10 + 30 * k), 1, 1 + (floor(8 * s.t + i) % 2), PAPERS[i % 5] ?? s.pal.a);
  }
};

const sawdust: FxPainter = (u) => {
  for (let i = 0; i < 5; i++) {
    const pass = 1.7 * u + i / 5;
    const k = fr(pass);
    // The number of the pass is part of the seed, so a grain keeps its starting column while it
    // falls and gets a new one for the next fall.
    const x = 11 + round((hash(3 * i + floor(pass)) - 0.5) * 3);
    fade(1 - 0.6 * k);
    dot(x + round(1.5 * k), round(-9 + 8 * k * k), i % 2 ? '#f2dcae' : '#d8bc88');
  }
};

const chips: FxPainter = (u, s) => {
  const { h16x, h16y } = s.pose;
  fade(1 - u);
  for (let i = 0; i < 4; i++) {
    const an = -PI * (0.15 + 0.7 * hash(i + 1.3));
    const d = 1 + u * (3 + i);
    // The last term grows with the square of u and pulls the chips down again after they flew up.
    dot(round(h16x) + round(cos(an) * d), round(h16y) + round(sin(an) * d + 4 * u * u), i % 2 ? '#ecc890' : '#ffffff');
  }
};

const sweat: FxPainter = (u, s) => {
  fade(1 - u);
  rect(s.headX - 6, s.headT + 3 + round(3 * u), 1, 2, K.water);
};

const sigh: FxPainter = (u, s) => {
  fade(0.7 * (1 - u));
  rect(s.headX + 6 + round(3 * u), s.headT + 6 - round(2 * u), 2, 1, '#e8f0ff');
  dot(s.headX + 7 + round(4 * u), s.headT + 5 - round(3 * u), '#e8f0ff');
};

const dots: FxPainter = (u, s) => {
  // Counts to 4 in 1.5 seconds: the dots come after 0.375, 0.75 and 1.125 seconds and vanish
  // together at the end.
  const shown = fr(u / 1.5) * 4;
  for (let i = 0; i < 3; i++) if (shown > i + 1) dot(s.headX + 4 + 2 * i, s.headT - 7, '#ffffff');
};

const idea: FxPainter = (_u, s) => {
  glyph(s.headX + 5, s.headT - 9, ['.#.', '###', '###', '.#.'], '#ffe27a');
  dot(s.headX + 6, s.headT - 5, K.metalL);
};

const flash: FxPainter = (u, s) => {
  const x = s.cam ? s.cam[0] + 2 : s.headX + 6;
  const y = s.cam ? s.cam[1] - 2 : s.headT;
  const r = 1 + round(4 * u);
  fade(1 - u);
  rect(x - r, y, 2 * r + 1, 1, '#ffffff');
  rect(x, y - r, 1, 2 * r + 1, '#ffffff');
  rect(x - 1, y - 1, 3, 3, '#fffbe0');
};

const steam: FxPainter = (u) => {
  fade(0.5);
  for (let i = 0; i < 2; i++) {
    const k = fr(0.8 * u + 0.5 * i);
    dot(CUP.x + round(sin(6 * k + i)), CUP.y - 1 - round(5 * k), '#ffffff');
  }
};

const glint: FxPainter = (u, s) => {
  fade(1 - u);
  glyph(s.wx + 3, s.wy - 1, PLUS, '#fff2a0');
};

/**
 * The name a clip sets in fx is looked up here, and an unknown one paints nothing. Water and
 * puddle share one painter, but only pouring adds the gleam.
 */
const EFFECTS: ReadonlyMap<string, FxPainter> = new Map<string, FxPainter>([
  ['zzz', zzz],
  ['hearts', hearts],
  ['note', note],
  ['sparks', sparks],
  ['dust', dust],
  ['dustTip', dustTip],
  ['speed', speed],
  ['water', water],
  ['puddle', (_u, s) => puddle(s, false)],
  ['seeds', seeds],
  ['kick', kick],
  ['bang', (_u, s) => glyph(s.headX + 6, s.headT - 5, BANG, '#ffe27a')],
  ['shards', shards],
  ['confetti', confetti],
  ['sawdust', sawdust],
  ['chips', chips],
  ['drip', (u, s) => dot(s.wx + 1, s.wy + 3 + round(7 * u), '#d8432e')],
  ['sweat', sweat],
  ['sigh', sigh],
  ['dots', dots],
  ['idea', idea],
  ['flash', flash],
  ['steam', steam],
  ['glint', glint],
  ['page', (u, s) => rect(s.wx - 1 + round(3 * u), s.wy + 1 - round(2 * sin(PI * u)), 1, 2, '#fff8e8')],
]);

export const FX_IDS = [...EFFECTS.keys()];

/** Draws the effect that the clip has set, if any. */
export function drawFx(s: FxScene): void {
  const { fx, fxT } = s.pose;
  const paint = fx && EFFECTS.get(fx);
  if (!paint) return;
  paint(fxT, s);
  // Many painters leave their last fade behind, and the next layer must start opaque.
  G.globalAlpha = 1;
}
