// Plain pictures of keepsakes, for when the renderer has none: a postcard, a stamp, a lunch box. They are drawn with the browser's own
// context, because they need gradients, circles and the system's colour signs.
import { V11 } from '../../../../data/album';
import { own } from '../../../../data/lookup';
import { TOWNS } from '../../../../data/towns';

type Ctx = CanvasRenderingContext2D;

/**
 * SKY and INK are indexed by the id's seed modulo their length. Adding, removing or reordering
 * colours therefore changes the pictures of existing keepsakes.
 */
const SKY = ['#f4c9a8', '#bfe0f0', '#f2d9e6', '#cfe8c8', '#f6e1a6', '#c9d4f2'];
const INK = ['#c8323a', '#2a5fa8', '#2f8a4a'];
/**
 * Both season tables use the season ids as keys. A stamp without a season finds nothing in them,
 * so it takes an ink from INK and carries no sign.
 */
const SEASON_INK = { spring: '#d9577e', summer: '#2c7fb8', autumn: '#d0661c', winter: '#3a9a9a' };
const SEASON_SIGN = { spring: '🌸', summer: '🎐', autumn: '🍁', winter: '❄' };
const FAINT = 'rgba(160,160,170,.45)';

/** The same number for the same id, so that its picture never changes. */
function seedOf(id: string): number {
  // Math.imul keeps each step within 32 bits, where a plain product would lose its low digits.
  let hash = 2166136261;
  for (let i = 0; i < id.length; i++) hash = Math.imul(hash ^ id.charCodeAt(i), 16777619);
  // Makes the number non-negative. A negative one would give a negative remainder, and so no
  // colour from SKY or INK.
  return hash >>> 0;
}

/**
 * Fills with whatever fillStyle the context holds, so a caller that cares must set it first. The
 * size is rounded to whole pixels: 0.2 of a 56 pixel stamp is 11.2 and becomes 11.
 */
function sign(ctx: Ctx, text: string, x: number, y: number, size: number, weight = ''): void {
  ctx.font = `${weight} ${Math.round(size)}px system-ui, "Apple Color Emoji", "Segoe UI Emoji", "Noto Color Emoji", sans-serif, Twemoji`;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillText(text, x, y);
}

/**
 * The colour is the caller's strokeStyle. Without beginPath the second ring of a stamp would
 * stroke the first one again at its own width.
 */
function ring(ctx: Ctx, x: number, y: number, radius: number, width: number): void {
  ctx.lineWidth = width;
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
  ctx.stroke();
}

/**
 * The ridge is a sine wave between 0.43 and 0.67 of the height, with a point every 8 pixels; the
 * seed shifts the wave sideways. The path then runs down to the bottom corners, and fill closes
 * it. The 5 pixels kept free at the edges are the card's paper border.
 */
function hills(ctx: Ctx, w: number, h: number, seed: number): void {
  ctx.fillStyle = '#5b7a8c';
  ctx.beginPath();
  ctx.moveTo(5, 0.75 * h);
  for (let x = 0; x <= w - 10; x += 8) ctx.lineTo(5 + x, h * (0.55 + 0.12 * Math.sin((x + seed) * 0.05)));
  ctx.lineTo(w - 5, h - 5);
  ctx.lineTo(5, h - 5);
  ctx.fill();
}

/**
 * Painted from back to front: paper, sky, sun, hills, foreground, sign, then the stamp frame and
 * the edge. Each covers what came before, so the order matters.
 */
export function plainPostcard(ctx: Ctx, id: string, w: number, h: number): void {
  const seed = seedOf(id);
  ctx.fillStyle = '#f6efe0';
  ctx.fillRect(0, 0, w, h);
  const sky = ctx.createLinearGradient(0, 4, 0, 0.7 * h);
  sky.addColorStop(0, SKY[seed % SKY.length]);
  sky.addColorStop(1, '#fff7e8');
  ctx.fillStyle = sky;
  ctx.fillRect(5, 5, w - 10, h - 10);
  ctx.fillStyle = '#e8705a';
  ctx.beginPath();
  // The seed places the sun between 0.25 and 0.74 of the width: on a card 160 wide, from x 40 to
  // about 118.
  ctx.arc(w * (0.25 + (seed % 50) / 100), 0.32 * h, 0.1 * h, 0, 2 * Math.PI);
  ctx.fill();
  hills(ctx, w, h, seed);
  ctx.fillStyle = '#2f4a5a';
  // Ends at the same 5 pixel border as the sky: on a card 100 high it starts at 82, is 13 high and
  // stops at 95.
  ctx.fillRect(5, 0.82 * h, w - 10, 0.18 * h - 5);
  // An id starting with 'famous:' gets a pen. Others get their town's icon, or a landscape if the
  // town has none.
  sign(ctx, id.startsWith('famous:') ? '🖋️' : (own(TOWNS, id)?.icon ?? '🏞️'), 0.62 * w, 0.52 * h, 0.34 * h);
  ctx.strokeStyle = '#c33';
  ctx.lineWidth = 2;
  ctx.strokeRect(w - 30, 8, 22, 26);
  ctx.strokeStyle = 'rgba(60,40,30,.35)';
  ctx.lineWidth = 1;
  // The half pixel puts the line of width 1 on whole pixels, so that it stays sharp.
  ctx.strokeRect(2.5, 2.5, w - 5, h - 5);
}

/** The place of a card that is still to come. */
export function emptyPostcard(ctx: Ctx, w: number, h: number): void {
  // The dashes are not reset afterwards. That works because each canvas is painted once and then
  // kept.
  ctx.setLineDash([4, 4]);
  ctx.lineWidth = 2;
  ctx.strokeStyle = FAINT;
  ctx.strokeRect(4, 4, w - 8, h - 8);
}

/** The place of a stamp that is still to come. */
export function emptyStamp(ctx: Ctx, id: string, w: number, h: number): void {
  ctx.setLineDash([3, 3]);
  ctx.strokeStyle = FAINT;
  ring(ctx, w / 2, h / 2, 0.4 * w, 2);
  // Fading comes after the ring on purpose of order: alpha and filter act on what is drawn from
  // here on, so only the sign turns faint and grey.
  ctx.globalAlpha = 0.18;
  ctx.filter = 'grayscale(1)';
  sign(ctx, own(V11.STAMP_ICON, id) ?? '?', w / 2, h / 2 + 1, 0.4 * h);
}

export function plainStamp(ctx: Ctx, id: string, season: string | null, w: number, h: number): void {
  // A seasonal stamp takes the season's ink. The others take one by their id, so the same station
  // keeps its colour.
  const ink = own(SEASON_INK, season) ?? INK[seedOf(id) % INK.length];
  ctx.strokeStyle = ink;
  ctx.fillStyle = ink;
  // On a stamp 56 wide the radii are about 23.5 and 19, a thick ring around a thin one.
  ring(ctx, w / 2, h / 2, 0.42 * w, 3);
  ring(ctx, w / 2, h / 2, 0.34 * w, 1);
  sign(ctx, own(V11.STAMP_ICON, id) ?? '🚉', w / 2, h / 2 + 1, 0.38 * h);
  const mark = own(SEASON_SIGN, season);
  if (mark) sign(ctx, mark, 0.8 * w, 0.18 * h, 0.2 * h, 'bold');
}

/** Pale and grey until he has bought one. */
export function plainLunchBox(ctx: Ctx, icon: string | undefined, had: boolean, w: number, h: number): void {
  // Must come before the drawing, since alpha and filter act only on later strokes. They stay set,
  // which is harmless as the two states have separate canvases.
  if (!had) {
    ctx.globalAlpha = 0.22;
    ctx.filter = 'grayscale(1) brightness(1.4)';
  }
  // Positions and sizes are fractions of the canvas, painted in this order: the box, its inside,
  // then the band across it. On 56 by 44 the box starts at 5.6, 8.8 and is 44.8 wide.
  const parts: [colour: string, x: number, y: number, w: number, h: number][] = [
    ['#6b3b22', 0.1, 0.2, 0.8, 0.62],
    ['#f3e7cf', 0.15, 0.26, 0.7, 0.5],
    ['#c84a3a', 0.1, 0.46, 0.8, 0.06],
  ];
  for (const [colour, x, y, width, height] of parts) {
    ctx.fillStyle = colour;
    ctx.fillRect(x * w, y * h, width * w, height * h);
  }
  // `||` rather than `??`, so an empty icon gets the lunch box sign as well.
  sign(ctx, icon || '🍱', 0.5 * w, 0.5 * h, 0.36 * h);
}
