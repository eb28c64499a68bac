// The card of the hundredth day: fireworks over the lit town, the robot celebrating under a garland of lanterns, and his letter.
import { hash } from '../../art/kit';
import { glow, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, cWrap, grp, round } from './context';
import { statsOf } from './facts';
import { PAL } from './palette';
import { band, gradient, hanko, paperFill } from './paper';
import { type Box, footer, starrySky } from './picture-card';
import { cardRobot } from './pictures';
import { skyline100 } from './skyline';

const { floor, cos, sin, PI } = Math;

/**
 * Adds a glow to what is already painted, so it brightens the picture instead of covering it.
 * Opacity and blending are set back afterwards, since the painters that follow rely on the
 * defaults.
 */
function lighter(ctx: Ctx, radius: number, colour: string, x: number, y: number, alpha: number, steps: number): void {
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  ctx.drawImage(glow(radius, colour, steps), x, y);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** One burst of a firework; its outer sparks droop. */
function hanabi(ctx: Ctx, cx: number, cy: number, r: number, colours: readonly string[], seed: number): void {
  // Sends out 28 rays of five sparks each, and `seed` turns the whole burst and varies the reach
  // of the rays. Sparks grow from about half opacity near the centre to full at the tip, where
  // they hang 2 pixels lower. `colours` needs three entries, because the index runs from 0 to 2.
  for (let i = 0; i < 28; i++) {
    const angle = (2 * PI * i) / 28 + seed;
    const reach = r * (0.75 + 0.25 * hash(i + seed));
    for (let k = 0; k < 5; k++) {
      const u = (k + 1) / 5;
      ctx.globalAlpha = 0.35 + 0.65 * u;
      const y = round(cy + sin(angle) * reach * u + 2 * u * u);
      P(ctx, round(cx + cos(angle) * reach * u), y, colours[(k + i) % 3]);
    }
  }
  const light = round(0.6 * r);
  lighter(ctx, light, colours[0], cx - light, cy - light, 0.35, 4);
}

/**
 * The string hangs in swags 80 pixels wide, level at both ends and 6 pixels lower in the middle
 * (24 × 0.5 × 0.5). Lanterns every 16 pixels from 8 on give five to a swag and none at its ends,
 * and they use the same `sag` so that they stay on the string.
 */
function garland(ctx: Ctx, width: number): void {
  const sag = (x: number) => {
    const s = (x % 80) / 80;
    return round(24 * s * (1 - s));
  };
  for (let x = 0; x < width; x++) P(ctx, x, 30 + sag(x), '#5a4040');
  for (let x = 8; x < width; x += 16) {
    const top = 31 + sag(x);
    lighter(ctx, 6, '#ffb860', x - 6, top - 3, 0.35, 3);
    R(ctx, x - 2, top, 5, 7, floor(x / 16) % 2 ? '#f4ecd8' : '#e8402a');
    R(ctx, x - 2, top, 5, 1, '#2a2226');
    R(ctx, x - 2, top + 6, 5, 1, '#2a2226');
  }
}

/**
 * Painted from back to front: the ground covers the lower sky before the town is set on it, and
 * the garland comes last so that it hangs in front of the fireworks. `ground` is the y of the
 * ground's upper edge.
 */
function festivalNight({ x, W, H }: Card, ground: number): void {
  gradient(x, 0, 0, W, H, [
    [0, '#0e1230'],
    [0.7, '#2a2450'],
    [1, '#4a2a48'],
  ]);
  starrySky(x, 90, W, 0.7 * H, [3.9, 1.3], '#8a90c0');
  hanabi(x, round(0.18 * W), round(0.3 * H), 26, ['#ffd24a', '#ff8a3a', '#fff6c0'], 0.3);
  hanabi(x, round(0.82 * W), round(0.24 * H), 30, ['#7affe0', '#5ab0ff', '#ffffff'], 1.1);
  hanabi(x, round(0.55 * W), round(0.14 * H), 18, ['#ff7ab0', '#ffd0e0', '#ffffff'], 2.2);
  R(x, 0, ground, W, H - ground, '#1a1426');
  skyline100(x, W, ground);
  garland(x, W);
}

function himself({ x, d }: Card, [left, top, w, h]: Box): void {
  const r = round(0.45 * w);
  // The light goes down before the robot, so that it shines behind him and doesn't wash him out.
  lighter(x, r, '#ffcf8a', left + floor(w / 2) - r, top + floor(h / 2) - r, 0.16, 8);
  x.drawImage(cardRobot({ ...d, anim: d.anim || 'celebrate' }, w, h, true), left, top);
}

/** His hand at its usual size, and how small it may get for a long letter. */
const HAND = 6;
/**
 * The size falls in steps of 0.2 and stops when another step would go below this; a letter that is
 * still too long is then cut.
 */
const SMALLEST = 3.6;

/** The letter's lines, written as large as the sheet allows. */
function writing(card: Card, text: string, width: number, height: number) {
  /** From the first line to the last. */
  const room = 10 * (floor((height - 26) / 10) - 1);
  // Smaller writing has a tighter pitch, so more rows fit into the same room. In the wide card's
  // letter, 128 high, the room is 90: size 6 has pitch 10 and 10 rows, size 5.4 has pitch 9 and 11
  // rows.
  for (let size = HAND; ; size -= 0.2) {
    const pitch = (10 * size) / HAND;
    // Repeated subtraction makes `size` slightly inexact; the small addend keeps a quotient just
    // below a whole number from losing a row.
    const rows = floor(room / pitch + 1e-6) + 1;
    const last = size - 0.2 < SMALLEST;
    // `cWrap` never returns more lines than it is asked for, so one extra is requested to reveal
    // that the text is too long. At the last size the limit is the true number of rows, and the
    // text ends with "…".
    const lines = cWrap(card, text, width, size, 'hand', last ? rows : rows + 1);
    if (last || lines.length <= rows) return { size, pitch, lines };
  }
}

function letter(card: Card, [x, y, w, h]: Box): void {
  const { x: ctx, d, L } = card;
  R(ctx, x + 3, y + 4, w, h, 'rgba(0,0,0,0.4)');
  paperFill(ctx, x, y, w, h, '#f6efdc', 13.3);
  const { size, pitch, lines } = writing(card, d.letter || d.text || '', w - 30, h);
  // The rules use the pitch that `writing` chose, so lines and text stay in step at every size.
  for (let row = y + 21; row - 3 < y + h - 6; row += pitch) R(ctx, x + 6, round(row), w - 12, 1, '#d8d0e4');
  cT(card, L.letter, x + 8, y + 9, { size: 5, col: PAL.red, bold: true, maxW: w - 32 });
  lines.forEach((line, i) => {
    cT(card, line, x + 8, y + 23.5 + pitch * i, { f: 'hand', size, col: '#33304a', base: 'alphabetic' });
  });
  const signed = { f: 'hand', bold: true, size: 6, col: '#4a3a5a', align: 'right', maxW: w - 16 } as const;
  if (d.name) cT(card, `— ${d.name}`, x + w - 8, y + h - 8, signed);
  hanko(card, x + w - 10, y + 12, 9, '祝', PAL.red);
}

/** Paints the card of the hundredth day. */
export function cardDay100(card: Card): void {
  const { H, d, L, sq } = card;
  // The robot's box is measured from this edge and reaches below it, so he stands on the ground in
  // both formats.
  const ground = H - (sq ? 70 : 40);
  festivalNight(card, ground);
  band(card, L.d100s, d.date);
  himself(card, sq ? [18, ground - 138, 120, 168] : [14, ground - 106, 96, 128]);
  const [cx, cy, size, under] = sq ? [196, 92, 46, 122] : [176, 78, 40, 104];
  const number = { f: 'serif', bold: true, align: 'center' } as const;
  cT(card, d.day ?? 100, cx, cy, { ...number, size, col: '#ffd86a', out: '#4a1a10', shadow: 'rgba(0,0,0,0.5)' });
  cT(card, L.day100, cx, under, { ...number, size: 7, col: '#fff0d0', spacing: 1 });
  letter(card, sq ? [150, 168, 190, 112] : [250, 38, 136, 128]);
  // `maxW` is 4 less than `step`, which keeps a long figure from touching its neighbour.
  const [left, step, row, maxW] = sq ? [150, 68, 300, 64] : [128, 62, 182, 58];
  statsOf(card)
    .slice(0, 3)
    .forEach(({ label, value }, i) => {
      // Only numbers get their digits grouped; a value that is already text is printed unchanged.
      const text = `${typeof value === 'number' ? grp(value) : value} ${label}`;
      const look = { f: 'serif', bold: true, size: 6, col: '#f0dca8', out: '#1a1426', maxW } as const;
      cT(card, text, left + i * step, row, look);
    });
  footer(card, '#c8c0e0');
}
