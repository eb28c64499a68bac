// The plain card for what the renderer can't paint: a panel with the same facts, so that there is always a picture to share.
import { QM } from '../../core/qm';
import { el } from '../kit/dom';
import { comma, labelled, quote, t } from '../kit/game';
import { type CardRecords, letterParts, type ShareKind } from './painter-data';
import { wrap } from './plain-card';
import { CAPTION } from './png';

const WIDTH = 360;
const HEIGHT = 640;
const MIDDLE = WIDTH / 2;
const FONT = '"Hiragino Sans", "Yu Gothic", "Noto Sans CJK JP", "Segoe UI", sans-serif, Twemoji';
const ORANGE = '#ff6a13';
const ROOM = 280;
const LOWEST = 540;

/** Writes down the panel from top to bottom. */
interface Pen {
  ctx: CanvasRenderingContext2D;
  y: number;
  title(text: string): void;
  strong(text: string): void;
  weak(text: string): void;
}

function penOn(ctx: CanvasRenderingContext2D, paper: boolean): Pen {
  const [strong, dim] = paper ? ['#3b2a1e', '#7a6250'] : ['#f4f4f6', '#b6b6c4'];
  const row = (pen: Pen, text: string, font: string, colour: string, step: number) => {
    ctx.font = `${font} ${FONT}`;
    ctx.fillStyle = colour;
    for (const line of wrap(ctx, text, ROOM)) {
      if (pen.y >= LOWEST) break;
      ctx.fillText(line, MIDDLE, pen.y);
      pen.y += step;
    }
    pen.y += 4;
  };
  return {
    ctx,
    y: 132,
    title(text) {
      ctx.font = `bold 22px ${FONT}`;
      ctx.fillStyle = ORANGE;
      ctx.fillText(text, MIDDLE, this.y);
      this.y += 34;
    },
    strong(text) {
      row(this, text, 'bold 17px', strong, 24);
    },
    weak(text) {
      row(this, text, '15px', dim, 21);
    },
  };
}

/** The friend in a warm light. */
function face(pen: Pen, id: string): void {
  const { ctx, y } = pen;
  const light = ctx.createRadialGradient(MIDDLE, y + 96, 10, MIDDLE, y + 96, 110);
  light.addColorStop(0, 'rgba(255,190,110,.45)');
  light.addColorStop(1, 'rgba(255,190,110,0)');
  ctx.fillStyle = light;
  ctx.fillRect(40, y - 10, 280, 220);
  const picture = el('canvas');
  picture.width = picture.height = 48;
  try {
    QM.Render?.portrait(id, picture);
  } catch (error) {
    console.warn('[card12] portrait', error);
  }
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(picture, 84, y, 192, 192);
  pen.y += 212;
}

const CONTENT: { [K in ShareKind]: (pen: Pen, card: CardRecords[K]) => void } = {
  passport(pen, card) {
    const { fav, path } = card;
    pen.title(t('ui12.passportT'));
    pen.strong(card.name);
    pen.weak(`${card.styleText} · ${card.traits.join(comma())}`);
    pen.weak(card.partsText.join(' · '));
    pen.weak(`💭 ${labelled(t('ui12.fav'), `${fav.thing} · ${fav.food}`)}`);
    pen.weak(`📍 ${fav.place}`);
    pen.weak(`✨ ${card.habits.join(comma())}`);
    pen.weak(`☁ ${card.fears.join(comma())}`);
    if (card.rituals.length) pen.weak(`🍵 ${card.rituals.join(comma())}`);
    const { days, trips, towns, pax, quests: q } = path;
    pen.weak(t('ui12.pathLine', { days, trips, towns, pax, q }));
    pen.y += 8;
    pen.strong(`🎲 ${card.oddsText}`);
  },
  week(pen, card) {
    pen.title(t('v12.week.t', { n: card.n }));
    pen.strong(card.name);
    pen.weak(`🚃 ${card.trips} · 🧳 ${card.pax} · 📋 ${card.quests} · 🥬 ${card.harvest}`);
    if (card.townsText.length) pen.weak(`🗺 ${card.townsText.join(comma())}`);
    if (card.builtText.length) pen.weak(`🏗 ${card.builtText.join(comma())}`);
    if (!card.line) return;
    pen.y += 8;
    pen.strong(quote(card.line));
  },
  diary(pen, card) {
    pen.title(t('ui12.page', { d: card.d }));
    for (const line of card.lines) pen.strong(line);
    pen.y += 8;
    pen.weak(`— ${card.name}`);
  },
  collection(pen, card) {
    pen.title(card.title);
    pen.strong(`${card.n} / ${card.max}`);
    pen.weak(card.name);
  },
  rare(pen, card) {
    pen.title('✨');
    pen.strong(card.text);
  },
  day100(pen, card) {
    pen.title(t('ui11.letter.t', { name: card.name }));
    for (const part of letterParts(card)) pen.weak(part);
  },
  yokai16(pen, card) {
    pen.title(t('y16.card.t'));
    face(pen, card.id);
    pen.strong(`${card.who} · ${card.yokai}`);
    pen.weak(card.skillText);
    pen.weak(t('y16.card.lives', { name: card.name, d: card.day }));
  },
};

export function plainShareCard<K extends ShareKind>(kind: K, card: CardRecords[K]): HTMLCanvasElement {
  const canvas = el('canvas');
  canvas.width = WIDTH;
  canvas.height = HEIGHT;
  const ctx = canvas.getContext('2d')!;
  const paper = kind === 'diary';
  const ground = ctx.createLinearGradient(0, 0, 0, HEIGHT);
  ground.addColorStop(0, paper ? '#3a2a1e' : '#22163a');
  ground.addColorStop(1, '#111113');
  ctx.fillStyle = ground;
  ctx.fillRect(0, 0, WIDTH, HEIGHT);
  ctx.fillStyle = paper ? '#f6ecd2' : '#1d1b24';
  ctx.fillRect(24, 96, 312, 470);
  ctx.strokeStyle = ORANGE;
  ctx.lineWidth = 2;
  ctx.strokeRect(24, 96, 312, 470);
  ctx.textAlign = 'center';
  const write = (text: string, font: string, y: number, colour: string) => {
    ctx.font = `${font} ${FONT}`;
    ctx.fillStyle = colour;
    ctx.fillText(text, MIDDLE, y);
  };
  write('QUENMOOR', 'bold 24px', 50, '#ffe0c0');
  write('クェンモア', '15px', 74, '#ffe0c0');
  CONTENT[kind](penOn(ctx, paper), card);
  write(CAPTION, '14px', 604, '#9a9aa6');
  return canvas;
}
