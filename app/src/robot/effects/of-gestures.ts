// The effects of gestures, habits and transitions, drawn over those of the clip: notes, tears, laughter, breath.
import { CUP } from '../held/holding';
import { clamp, fr, round, win } from '../maths';
import { COLORS as K } from '../paint/colours';
import { G, glyph, rect } from '../paint/frame';
import { BANG, CLOUD, dot, type FxPainter, type FxScene, fade, HEART, NOTE, NOTE3, PLUS, Q5, ZS } from './kit';

const { sin, floor, PI } = Math;

const notes: FxPainter = (u, s) => {
  for (let i = 0; i < 3; i++) {
    // The three notes share one cycle of 1.7, set a third apart, so they rise one after another.
    const k = fr(u / 1.7 + i / 3);
    // Opacity climbs to full by k = 0.15, then sinks along 1 - k² to 0 at k = 1, which hides the
    // jump back to the start.
    fade(k < 0.15 ? k / 0.15 : 1 - k * k);
    const [rows, colour] = i === 1 ? [NOTE3, '#9ad8ff'] : [NOTE, '#ffe27a'];
    glyph(s.headX + 5 + round(5 * k + 1.6 * sin(7 * k + 2 * i)), s.headT - 1 - round(10 * k), rows, colour);
  }
};

/** A breath from the mouth. */
const puff: FxPainter = (u, s) => {
  // Over u from 0 to 1 the breath grows from 1 × 1 to 3 × 2 pixels; at u = 0.5 the size is 1,
  // which gives 2 × 1.
  const size = round(2 * u);
  fade(0.75 * (1 - u));
  rect(s.headX + 6 + round(4 * u), s.mouthY - round(2 * u), 1 + size, 1 + floor(size / 2), '#e8f0ff');
  dot(s.headX + 8 + round(6 * u), s.mouthY - 1 - round(3 * u), '#e8f0ff');
};

const cloud: FxPainter = (u, s) => {
  fade(0.85 * win(u, 0.15, 0.95, 0.15));
  glyph(s.headX + 3 - round(4 * u), s.headT - 12, CLOUD, '#ffffff');
};

const drop: FxPainter = (u, s) => {
  fade(1 - u);
  // The hop peaks 3 pixels up near u = 0.36 and is over near u = 0.71. The cap at 1 holds the sine
  // at zero from there, so only the 5u² fall remains and the drop ends at wy + 3.
  const y = s.wy - 2 - round(3 * sin(PI * Math.min(1, 1.4 * u))) + round(5 * u * u);
  rect(s.wx + 2 + round(7 * u), y, 1, 2, K.water);
};

const hearts: FxPainter = (u, s) => {
  for (let i = 0; i < 2; i++) {
    // Half a cycle apart, so one heart is halfway up when the other vanishes.
    const k = fr(u / 1.8 + 0.5 * i);
    fade(1 - k * k);
    glyph(s.headX + 3 + 4 * i + round(1.2 * sin(7 * k + i)), s.headT - 2 - round(8 * k), HEART, '#ff6a8a');
  }
};

/** Tears of oil that spring from both eyes. */
const tears: FxPainter = (u, s) => {
  // From behind there are no eyes to weep from.
  if (s.pose.view === 'back') return;
  // Flips three times per unit of u, so the streak under each eye is one pixel long, then two.
  const streak = floor(3 * u) % 2;
  for (const x of [s.eyeL, s.eyeR]) {
    dot(x, s.eyeY + 2, '#e8a838');
    if (streak) dot(x, s.eyeY + 3, '#c88a28');
  }
  for (let i = 0; i < 4; i++) {
    const k = fr(u + 0.27 * i);
    const out = round(1 + 2.4 * k);
    // Even drops leave the left eye and odd ones the right, each moving outward.
    const x = i % 2 ? s.eyeR + 3 + out : s.eyeL - 3 - out;
    // A small hop that ends at k = 0.4 works against the 18k² fall: at k = 0.2 the drop is level
    // with the eye, at k = 1 it is 19 rows below it.
    const y = s.eyeY + 1 + round(18 * k * k - 1.5 * sin(PI * Math.min(1, 2.5 * k)));
    // The two branches meet at k = 0.8, where 5 × 0.2 is 1, so the fading starts without a jump.
    fade(k > 0.8 ? 5 * (1 - k) : 1);
    rect(x, y, 1, 2, '#e8a838');
    dot(x, y, '#fff2b0');
    if (k > 0.25) dot(x, y + 2, '#9a6018');
  }
};

const haha: FxPainter = (u, s) => {
  const ink = '#ffe27a';
  // Two drawings swap every eighth of a unit. Neither fades, so both take the alpha they find.
  if (floor(8 * u) % 2) {
    glyph(s.headX + 7, s.headT + 1, ['#.', '.#'], ink);
    glyph(s.headX + 8, s.headT + 4, ['##'], ink);
    return;
  }
  glyph(s.headX + 7, s.headT, ['#.', '.#'], ink);
  glyph(s.headX - 9, s.headT + 2, ['.#', '#.'], ink);
};

/**
 * Takes nothing from the scene: the wisps rise from the fixed point CUP, so they stay there
 * wherever the head goes.
 */
const steam: FxPainter = (u) => {
  fade(0.55);
  for (let i = 0; i < 3; i++) {
    const k = fr(0.8 * u + i / 3);
    dot(CUP.x + round(sin(6 * k + i)), CUP.y - 1 - round(6 * k), '#ffffff');
  }
};

const bang: FxPainter = (u, s) => {
  // For the first 0.15 the large glyph sits one pixel up and to the left, then snaps into place;
  // the small one beside it stays still.
  const jolt = u < 0.15 ? 1 : 0;
  glyph(s.headX + 6 - jolt, s.headT - 6 - jolt, BANG, '#ffe27a');
  glyph(s.headX + 8, s.headT - 4, ['#', '.', '#'], '#ff8a4a');
};

const doze: FxPainter = (u, s) => {
  const k = fr(u / 1.6);
  fade(1 - k);
  glyph(s.headX + 5 + round(4 * k), s.headT - 2 - round(6 * k), ZS, '#e8f0ff');
};

/** The joints pop. */
const pop: FxPainter = (u, s) => {
  fade(1 - u);
  glyph(s.nsx + 1, s.nsy - 4 - round(2 * u), PLUS, '#ffffff');
  glyph(s.fsx - 3, s.fsy - 3 - round(3 * u), PLUS, '#fff2a0');
};

const BIG_PLUS = ['..#..', '..#..', '#####', '..#..', '..#..'];
const sparkle: FxPainter = (u, s) => {
  const big = floor(6 * u) % 2;
  fade(win(u, 0, 1, 0.2));
  // The large plus starts one pixel further up and left, which puts its centre at bodyX + 3, bodyT
  // + 2.
  glyph(s.bodyX + 2 - big, s.bodyT + 1 - big, big ? BIG_PLUS : PLUS, '#fff2a0');
  dot(s.headX - 8, s.headT - 3 + round(2 * u), '#fff2a0');
};

/** Steam from both ears. */
const puffs: FxPainter = (u, s) => {
  for (let i = 0; i < 2; i++) {
    // Each pass of the loop serves one side, half a cycle apart, so the ears puff in turn.
    const k = fr(u / 1.2 + 0.5 * i);
    fade(0.8 * (1 - k));
    const x = i ? s.headX + 5 + round(2 * k) : s.headX - 6 - round(2 * k);
    rect(x, s.headT - 3 - round(4 * k), 2, k > 0.4 ? 2 : 1, '#ffffff');
  }
};

const sweat: FxPainter = (u, s) => {
  const y = s.headT + 2 + round(4 * u);
  fade(1 - u);
  rect(s.headX - 7, y, 1, 2, K.water);
  dot(s.headX - 7, y, '#ffffff');
};

/** The evening sun in his eye. */
const glimmer: FxPainter = (u, s) => {
  if (s.pose.view === 'back') return;
  // Swings between 0.2 and 1, so the glint dims but does not go out.
  fade(0.6 + 0.4 * sin(2.3 * u));
  dot(s.eyeR + 1, s.eyeY - 1, '#ffd0a0');
};

const specks: FxPainter = (u, s) => {
  for (let i = 0; i < 3; i++) {
    // Each speck starts about 0.13 of u after the one before. The last lands at 1.36 / 1.4, about
    // 0.97, so all are down before u reaches 1.
    const k = clamp(1.4 * u - 0.18 * i, 0, 1);
    if (k <= 0 || k >= 1) continue;
    fade(1 - k);
    dot(s.bodyX + 3 + 2 * i, s.bodyT + 4 + round(9 * k), '#c8bca0');
  }
};

/**
 * The keys are the values that a pose may carry in fx2.
 */
const EFFECTS: ReadonlyMap<string, FxPainter> = new Map<string, FxPainter>([
  ['notes', notes],
  ['puff', puff],
  ['cloud', cloud],
  ['drop', drop],
  ['hearts', hearts],
  ['tears', tears],
  ['haha', haha],
  ['steam', steam],
  ['bang', bang],
  ['q', (u, s) => glyph(s.headX + 6, s.headT - 7 + round(0.6 * sin(12 * u)), Q5, '#ffffff')],
  ['z', doze],
  ['pop', pop],
  ['sparkle', sparkle],
  ['puffs', puffs],
  ['sweat', sweat],
  ['glimmer', glimmer],
  ['specks', specks],
]);

/**
 * Taken from the map in insertion order, so a new entry there appears here by itself.
 */
export const FX2_IDS = [...EFFECTS.keys()];

/** Draws the effect that a gesture, habit or transition has set, if any. */
export function drawFx2(s: FxScene): void {
  const { fx2, fxT2 } = s.pose;
  // An empty fx2 and an id missing from the map both end in a falsy painter, and nothing is drawn.
  const paint = fx2 && EFFECTS.get(fx2);
  if (!paint) return;
  paint(fxT2, s);
  // The painters leave the alpha at their last fade; without this reset, whatever is drawn next
  // would be translucent too.
  G.globalAlpha = 1;
}
