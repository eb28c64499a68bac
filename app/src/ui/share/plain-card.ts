// The plain share card, for when the renderer has none of that kind.
import { el } from '../kit/dom';
import { quote, t } from '../kit/game';
import { portrait } from '../kit/portrait';
import { CAPTION } from './png';

const WIDTH = 360;
const HEIGHT = 640;
const MIDDLE = WIDTH / 2;
const FACE = 240;
const FONT = '"Hiragino Sans", "Yu Gothic", "Noto Sans CJK JP", "Segoe UI", sans-serif, Twemoji';

/** What a card is drawn from: the game's own data, and what belongs to its kind. */
export interface CardFields {
  name?: string;
  dateText?: string;
  phrase?: string;
  lines?: string[];
  rank?: string;
  score?: number;
}

/** Lines no wider than `width`: broken between words, in Japanese and Chinese between any two characters. */
export function wrap(ctx: Pick<CanvasRenderingContext2D, 'measureText'>, text: string, width: number): string[] {
  const byCharacter = /[\u3000-\u9fff]/.test(text);
  const joint = byCharacter ? '' : ' ';
  const lines: string[] = [];
  let line = '';
  for (const word of byCharacter ? Array.from(text) : text.split(' ')) {
    const longer = line ? line + joint + word : word;
    if (line && ctx.measureText(longer).width > width) {
      lines.push(line);
      line = word;
    } else line = longer;
  }
  if (line) lines.push(line);
  return lines;
}

type Write = (text: string, font: string, x: number, y: number, color?: string) => void;

function note(ctx: CanvasRenderingContext2D, write: Write, { lines = [], name = '' }: CardFields): void {
  ctx.fillStyle = '#f6ecd2';
  ctx.fillRect(36, 110, 288, 400);
  ctx.fillStyle = '#e4d6b4';
  ctx.fillRect(36, 110, 288, 6);
  ctx.textAlign = 'left';
  write(t('note.title'), 'bold 20px', 56, 150, '#3b2a1e');
  let y = 186;
  for (const line of lines) {
    for (const row of wrap(ctx, `• ${line}`, 250)) {
      write(row, '17px', 56, y);
      y += 24;
    }
    y += 6;
  }
  ctx.textAlign = 'right';
  write(`— ${name}`, 'italic 18px', 304, 490);
}

function person(ctx: CanvasRenderingContext2D, write: Write, kind: string, data: CardFields): void {
  let y = 130;
  write(data.name ?? '', 'bold 22px', MIDDLE, y, '#fff2d8');
  y += 40;
  if (kind === 'night') {
    write(data.rank ?? '-', 'bold 72px', MIDDLE, y + 50, '#ffd24a');
    y += 100;
    write(String(data.score ?? 0), '20px', MIDDLE, y, '#f4f4f6');
    y += 40;
  } else if (kind === 'robot') {
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(portrait('robot', FACE), MIDDLE - FACE / 2, y);
    y += FACE + 50;
  }
  if (!data.phrase) return;
  ctx.font = `italic 18px ${FONT}`;
  for (const row of wrap(ctx, quote(data.phrase), 300)) {
    write(row, 'italic 18px', MIDDLE, y, '#c9a8ff');
    y += 26;
  }
}

export function fallbackCard(kind: string, data: CardFields): HTMLCanvasElement {
  const canvas = el('canvas');
  canvas.width = WIDTH;
  canvas.height = HEIGHT;
  const ctx = canvas.getContext('2d')!;
  const ground = ctx.createLinearGradient(0, 0, 0, HEIGHT);
  const [top, bottom] = kind === 'note' ? ['#2a1f45', '#4a2a1a'] : ['#1d1530', '#111113'];
  ground.addColorStop(0, top);
  ground.addColorStop(1, bottom);
  ctx.fillStyle = ground;
  ctx.fillRect(0, 0, WIDTH, HEIGHT);
  const write: Write = (text, font, x, y, color) => {
    ctx.font = `${font} ${FONT}`;
    if (color) ctx.fillStyle = color;
    ctx.fillText(text, x, y);
  };
  ctx.textAlign = 'center';
  write('QUENMOOR', 'bold 26px', MIDDLE, 56, '#ffe0c0');
  write('クェンモア', '16px', MIDDLE, 82);
  if (kind === 'note') note(ctx, write, data);
  else person(ctx, write, kind, data);
  ctx.textAlign = 'center';
  write(data.dateText ?? '', '15px', MIDDLE, 560, '#9a9aa6');
  write(CAPTION, '15px', MIDDLE, 590);
  return canvas;
}
