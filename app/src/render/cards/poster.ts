// The tall night poster of the station, for every kind that has no paper card: the title, a night's rank and figures, its guests, and the
// robot with his lantern, who may say the player's phrase.
import { contextOf, makeCanvas, type PageCanvas } from '../../art/canvas';
import { mk } from '../../art/kit';
import { bigLabel, type LabelOptions, label, text as pixelText } from '../../art/label';
import { glow, map, P, R } from '../../art/pixels';
import { env as lightOf, seasonIcon } from '../../art/sky';
import { robot } from '../../art/small-robot';
import { patternIcon } from '../../art/small-things';
import type { Ctx } from '../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox, yokaiGold } from '../../art/yokai';
import { fontFamily } from '../page/fonts';
import { paint } from '../paint';
import { acYokai } from '../shared/figures/people';
import { wrapText } from '../shared/figures/words/wrap';
import { drawSunMoon } from '../sky/bodies';
import { drawSkyTo } from '../sky/gradient';
import { drawMountainsTo } from '../sky/mountains';
import { drawStars } from '../sky/stars';
import { TALL_H as H, TALL_W as W } from '../surface';
import { buildStation } from '../tall/station/picture';
import { round } from './context';
import type { CardData } from './data';
import { CAPTION } from './paper';
import { brokenOff, signs } from './signs';

/** A text over the enlarged picture; places and sizes are those of the small one. */
interface Line {
  text: string;
  x: number;
  y: number;
  size: number;
  colour: string;
  align?: CanvasTextAlign;
  bold?: boolean;
  hand?: boolean;
  /**
   * The widest the text may run, in pixels of the small picture; without it, write cuts nothing.
   */
  room?: number;
  /**
   * When not given, write draws a shadow except under handwriting.
   */
  shadow?: boolean;
}

const NIGHT = '#0c0420';
const DARK = '#1a0a30';
const WHITE = '#ffffff';

function lighter(ctx: Ctx, radius: number, colour: string, x: number, y: number, alpha: number, steps = 5): void {
  // Adds its light to what is already there, so overlapping glows grow brighter. Both settings go
  // back to normal at the end, since the painters that follow share this context.
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  ctx.drawImage(glow(radius, colour, steps), x, y);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** The station as it once was, in the light of that hour. */
function backdrop(ctx: Ctx, hour: number, season: string, scene: string): void {
  const light = lightOf(hour, season, 'clear', scene);
  const rows = 172;
  const [sky, mountains, station] = [mk(W, rows), mk(W, rows), mk(W, H)];
  paint(drawSkyTo, sky.getContext(), light, rows);
  paint(drawSunMoon, sky.getContext(), light);
  paint(drawMountainsTo, mountains.getContext(), light, season, scene);
  const building = station.getContext();
  paint(buildStation, building, season, { lantern: true, bench: true, roof: true }, null);
  // The station's outline is kept before tinting, because multiplying a full rectangle also
  // colours the empty pixels around the building. Cutting the result back to this shape with
  // destination-in removes that colour, so sky and mountains show again.
  const shape = mk(W, H);
  shape.getContext().drawImage(station, 0, 0);
  building.globalCompositeOperation = 'multiply';
  R(building, 0, 0, W, H, light.tintCss);
  building.globalCompositeOperation = 'destination-in';
  building.drawImage(shape, 0, 0);
  building.globalCompositeOperation = 'source-over';
  ctx.drawImage(sky, 0, 0);
  // The stars go between sky and mountains, so the ridges hide those behind them.
  paint(drawStars, ctx, light, 1.7);
  ctx.drawImage(mountains, 0, 0);
  ctx.drawImage(station, 0, 0);
}

function darkening(ctx: Ctx): void {
  for (let y = 0; y < H; y++) {
    // The veil thickens downwards: 0.55 at the top, 0.7 halfway, almost 0.85 at the bottom. The
    // poster lays it after backdrop and coloured glows but before the titles, which keep their
    // full brightness.
    ctx.globalAlpha = 0.55 + (0.3 * y) / H;
    R(ctx, 0, y, W, 1, NIGHT);
  }
  ctx.globalAlpha = 1;
}

function centred(ctx: Ctx, text: string, y: number, options: LabelOptions, cx = W / 2): void {
  const sign = label(text, options);
  ctx.drawImage(sign, round(cx - sign.width / 2), y);
}

const LOGO = ['#ffd2a0', '#ff9a5a', '#ff6a13', '#c8409a', '#6c2bd9'] as const;
const SCORE = [WHITE, '#f4f4f6', '#d8d0f0', '#b8a8e8', '#8a7ad8'] as const;
const RANK = [
  ...[WHITE, '#fff6c0', '#fff2a0', '#ffe27a', '#ffd24a', '#ffbe3a'],
  ...['#ffa030', '#ff8a3a', '#ff7a5a', '#ff6a8a', '#ff5ad8', '#e04ae0'],
];

function titles(ctx: Ctx, { day, rank, score }: CardData): void {
  centred(ctx, 'QUENMOOR', 10, { sc: 2, rows: LOGO, out: '#120a20', shadow: '#000000' });
  ctx.drawImage(label('BRAKFEN', { col: '#8a5af0', out: NIGHT }), W - 33, 2);
  centred(ctx, `NIGHT ${day ?? 1} CLEAR`, 44, { col: '#5af0ff', out: NIGHT });
  lighter(ctx, 34, '#ffb84a', 56, 50, 0.5);
  // An empty rank becomes A, whereas day and score fall back only when missing, so a score of 0
  // stands. The letter is measured before it is placed, because ranks may differ in width.
  const mark = bigLabel(rank || 'A', { k: 2, px: 2, out: DARK, shadow: '#6c2bd9', rows: RANK });
  ctx.drawImage(mark, round(W / 2 - mark.width / 2), 58);
  centred(ctx, String(score ?? 0), 114, { sc: 3, rows: SCORE, out: DARK });
  centred(ctx, 'SCORE', 135, { col: '#9a9aa6' });
}

function results(ctx: Ctx, { perfect, great, miss, combo }: CardData): void {
  const rows = [
    ['PERFECT', '#ffd24a', perfect],
    ['GREAT', '#6ae8ff', great],
    ['MISS', '#a090b0', miss],
    ['MAX COMBO', '#ff5ad8', combo],
  ] as const;
  rows.forEach(([name, colour, n], i) => {
    const y = 148 + 10 * i;
    R(ctx, 34, y - 2, 112, 9, i % 2 ? '#1a0e32' : '#22143e');
    pixelText(ctx, name, 38, y, colour);
    const number = label(String(n ?? 0), { col: WHITE });
    // Right-aligned: the number is made first so that its width can be taken off the edge at 142.
    ctx.drawImage(number, 142 - number.width, y);
  });
}

interface Guest {
  id: string;
  /** How often it came; none for those who stand for a night without guests. */
  n?: number;
}

function guestsOf({ yokai: met }: CardData): Guest[] {
  const times = new Map<string, number>();
  // Counts by full id, so a golden guest is counted apart from the plain one. The map keeps the
  // order of first arrival: kodama, tanuki, kodama gives kodama 2, tanuki 1. Anything but a list
  // counts as a night without guests.
  for (const id of Array.isArray(met) ? (met as string[]) : []) times.set(id, (times.get(id) ?? 0) + 1);
  if (!times.size) return ['tanuki', 'warashi', 'kodama'].map((id) => ({ id }));
  return Array.from(times, ([id, n]) => ({ id, n })).slice(0, 5);
}

function guests(ctx: Ctx, data: CardData): void {
  const all = guestsOf(data);
  all.forEach(({ id, n }, k) => {
    // Each guest has 30 pixels and the row is centred: three stand at 60, 90 and 120, five from 30
    // to 150.
    const cx = round(W / 2 - 15 * all.length) + 30 * k + 15;
    // The ending only marks the golden look; glow, figure and sprite are looked up by the bare
    // kind.
    const kind = id.replace(/_gold$/, '');
    const gold = kind !== id;
    lighter(ctx, 14, gold ? '#ffc040' : (YOKAI_GLOW[kind] ?? WHITE), cx - 14, 185, 0.6);
    const pose = { anim: 'garden', t: 0.4 + 0.7 * k, gold, fx: false, shadow: false };
    // The animated figure is tried first. If it reports that nothing was drawn, the still sprite
    // takes its place, shifted by its box so that it stands on the same point, row 206.
    if (!acYokai(ctx, cx, 206, kind, pose)) {
      const box = yokaiBox(kind);
      ctx.drawImage(gold ? yokaiGold(kind, 0, 'joy') : yokai(kind, 0, 'joy'), cx - box.cx, 206 - box.fy);
    }
    if (n) centred(ctx, `X${n}`, 210, { col: WHITE, out: DARK }, cx);
  });
}

const STREAMER = ['WW..', '.WW.', '..WW', '.WW.'];

function rope(ctx: Ctx): void {
  // No sag at the ends, 3 pixels in the middle at x = 90. Streamers use the same curve and so hang
  // right under the rope.
  const sag = (x: number) => round(3 * Math.sin(((x - 10) / (W - 20)) * Math.PI));
  for (let x = 10; x <= W - 11; x++) {
    P(ctx, x, 284 + sag(x), '#e8d8a0');
    P(ctx, x, 285 + sag(x), Math.floor(x / 2) % 2 ? '#f4e8bc' : '#c8b070');
  }
  for (let x = 18; x < W - 10; x += 16) map(ctx, STREAMER, { W: WHITE }, x, 287 + sag(x));
}

function himself(ctx: Ctx, cx: number): void {
  lighter(ctx, 22, '#ffcf70', cx - 14, 248, 0.55, 4);
  const pose = { rn: 3, bob: 0, sag: 0, head: 0, legF: 0, armPose: 'down', armF: 0, eyes: 'happy', mouth: 'smile' };
  const sprite = robot({ arms: 'lantern', legs: 'none', ...pose, paint: null, scarf: false, antenna: 'ok' });
  ctx.drawImage(sprite, cx - 24, 218, 48, 68);
}

function bubble(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  const [ink, paper] = ['#1a1030', '#fffaf0'];
  R(ctx, x + 2, y + 2, w, h, 'rgba(10,6,20,0.45)');
  // Two overlapping rectangles leave the four corner pixels free, which rounds the bubble.
  R(ctx, x + 1, y, w - 2, h, ink);
  R(ctx, x, y + 1, w, h - 2, ink);
  R(ctx, x + 1, y + 1, w - 2, h - 2, paper);
  R(ctx, x + 1, y + h - 2, w - 2, 1, '#eadfca');
  // The tail aims at row 238, but is held within the bubble's side so that a low or short bubble
  // doesn't lose it.
  const tail = Math.max(y + 3, Math.min(y + h - 6, 238));
  for (let i = 0; i < 4; i++) {
    // Each row reaches one pixel further left and paints over the border at x, which opens the
    // bubble into its tail.
    R(ctx, x - i, tail + i, i + 1, 1, paper);
    P(ctx, x - i - 1, tail + i, ink);
  }
  R(ctx, x - 4, tail + 4, 5, 1, ink);
}

/** The font of a text in the enlarged picture. */
const fontOf = (size: number, bold?: boolean, hand?: boolean) =>
  `${bold ? 'bold ' : ''}${round(2 * size)}px ${fontFamily(hand)}`;

const measure = () => contextOf(makeCanvas(1, 1));

/**
 * Counted in signs; the rest of a longer phrase is dropped before wrapping.
 */
const PHRASE = 60;

function phrase(ctx: Ctx, words: string): Line[] {
  const size = 6.5;
  const ruler = measure();
  ruler.font = fontOf(size);
  // The ruler's font has the doubled size, so 200 here means 100 pixels in the small picture,
  // which fits the bubble's 110.
  const lines = wrapText(ruler, signs(words).slice(0, PHRASE).join(''), 200, 4);
  const high = 8.5 * lines.length + 7;
  // Centred on row 244: three lines make it 32.5 high, so it starts at 228 and the lines stand at
  // 235, 243.5 and 252. The bubble is painted now, while its words are only returned for writing
  // after the enlargement.
  const top = round(244 - high / 2);
  bubble(ctx, 64, top, 110, round(high));
  const look = { x: 119, size, colour: '#1a1030', shadow: false };
  return lines.map((text, q) => ({ ...look, text, y: top + 7 + 8.5 * q }));
}

/** The season, the garden's pattern and the date, side by side. */
function metaRow(ctx: Ctx, { season, gardenPattern, dateText }: CardData, cx: number, y: number): Line[] {
  const ruler = measure();
  ruler.font = fontOf(5.5);
  // Measured in the doubled font, then halved for the small picture. A date 60 wide takes 32; with
  // both icons the row is 60, so around 90 it starts at 60 and the date is centred at 104.
  const wide = dateText ? Math.ceil(ruler.measureText(dateText).width / 2) + 2 : 0;
  let x = round(cx - ((season ? 11 : 0) + (gardenPattern ? 17 : 0) + wide) / 2);
  if (season) {
    ctx.drawImage(seasonIcon(season), x, y - 4);
    x += 11;
  }
  if (gardenPattern) {
    ctx.drawImage(patternIcon(gardenPattern), x, y - 5);
    x += 17;
  }
  return dateText ? [{ text: dateText, x: x + wide / 2, y: y + 0.5, size: 5.5, colour: '#e8dcff' }] : [];
}

function write(ctx: ReturnType<typeof contextOf>, line: Line): void {
  const { x, y, size, colour, align = 'center', bold, hand, room, shadow = !hand } = line;
  // Must be set before measuring, or the shortening below would go by the font of the line before.
  ctx.font = fontOf(size, bold, hand);
  ctx.textAlign = align;
  ctx.textBaseline = 'middle';
  let { text } = line;
  if (room) {
    const left = signs(text);
    // Takes off whole signs until the text fits, but keeps at least one. Only a text that lost
    // something goes through brokenOff.
    while (left.length > 1 && ctx.measureText(left.join('')).width > 2 * room) left.pop();
    if (left.join('') !== text) text = brokenOff(left.join(''));
  }
  if (shadow) {
    ctx.fillStyle = 'rgba(10,6,20,0.8)';
    ctx.fillText(text, 2 * x + 1, 2 * y + 2);
  }
  ctx.fillStyle = colour;
  ctx.fillText(text, 2 * x, 2 * y);
}

/** 360 × 640. */
export function poster(data: CardData): PageCanvas {
  const art = mk(W, H);
  const ctx = art.getContext();
  backdrop(ctx, 23, data.season || 'autumn', 'night');
  lighter(ctx, 60, '#ff5ad8', 30, 80, 0.35);
  lighter(ctx, 50, '#5af0ff', -20, 120, 0.35);
  darkening(ctx);
  titles(ctx, data);
  results(ctx, data);
  guests(ctx, data);
  rope(ctx);
  // A phrase of nothing but spaces counts as none: then he stands in the middle and no bubble is
  // drawn.
  const says = data.phrase?.trim();
  const cx = says ? 34 : 90;
  himself(ctx, cx);
  const lines: Line[] = [{ text: 'クェンモア', x: 90, y: 34, size: 7, colour: '#ffd0f0' }];
  if (says) lines.push(...phrase(ctx, says));
  const name = data.name || data.robotName;
  // A room of 64 around 34 keeps the name between 2 and 66, clear of the row beside it.
  if (name) lines.push({ text: name, x: cx, y: 298, size: 6.5, bold: true, colour: '#fff2d8', room: 64 });
  lines.push(...(says ? metaRow(ctx, data, 124, 298) : metaRow(ctx, data, 90, 304)));
  lines.push({ text: CAPTION, x: 90, y: 313, size: 5, colour: '#c8b8e8' });
  const canvas = makeCanvas(2 * W, 2 * H);
  const output = contextOf(canvas);
  output.drawImage(art, 0, 0, 2 * W, 2 * H);
  // Words come after the enlargement, so their letters are drawn at full size rather than scaled
  // up with the pixels.
  for (const line of lines) write(output, line);
  output.textAlign = 'left';
  return canvas;
}
