// His own little things: a charm at the hip that swings with him, a lamp on the belt, and, on close-ups, the finer look of
// the marks on his body, down to the name on its plate. Close-up marks are painted in the picture's own pixels.
import { clamp, round } from '../maths';
import { COLORS as K, SAK, SAKD, SAKL } from '../paint/colours';
import { blit, edge, fine, G, rect, S, sx, sy } from '../paint/frame';
import { coverAgain, lighten, shine } from '../paint/light';
import { mix } from '../paint/palette';
import { Px, type RigSprite, spr } from '../paint/sprites';
import type { Maybe } from '../params';
import { DET } from '../parts';
import type { Figure } from '../pose/figure';
import { segSprite } from './limbs';
import { FONT3, plateName } from './nameplate';

const { floor, ceil, min, max, sin, cos, abs, atan2, hypot } = Math;

/** One pixel of the picture. */
const spx = (x: number, y: number, colour: string) => fine(x, y, 1, 1, colour);

/** A red omamori on a cord. */
function charm(f: Figure, close: boolean): void {
  const { s, t, bodyL, bodyB } = f;
  const step = f.moving ? 0.6 * sin(0.7 * f.dist) : 0;
  const swing = round(s ? clamp(-0.8 * s.ap[0] - 1.4 * (s.iv - s.ivT) + step, -2, 2) : 0.4 * sin(1.7 * t));
  blit(segSprite(swing, 1, 1, '#a8202a', null), bodyL + 1, bodyB - 1);
  const x = bodyL + 1 + swing - (swing < 0 ? 1 : 0);
  // When he sits on the ground it lies beside him.
  const y = min(bodyB + 1, f.air - 3);
  rect(x, y, 2, 3, '#d8343e');
  rect(x, y, 1, 1, K.gold);
  rect(x, y + 1, 1, 1, '#f0606a');
  rect(x + 1, y + 2, 1, 1, '#9a1e2a');
  if (!close) return;
  const k = max(1, floor(S / 4));
  const [px, py] = [edge(x, 2), sy(y)];
  fine(px + S - k, py + S + 1, 2 * k, k, '#fff2d0');
  fine(px + S - floor(k / 2), py + S + 1 - k, k, 3 * k, '#fff2d0');
  fine(px + 1, py + 1, k, k, K.goldL);
}

function beltLamp(f: Figure, close: boolean): void {
  const x = f.bodyL + f.c.bw - 1;
  const y = f.bodyB - 3;
  const { night } = f;
  rect(x - 1, y, 2, 2, K.metalDD);
  rect(x - 1, y, 1, 1, K.metalD);
  rect(x + 1, y, 1, 2, night > 0 ? '#fff8d0' : '#d8cc98');
  if (close) fine(edge(x + 1, 1), sy(y) + 1, max(1, S >> 1), max(1, S >> 1), '#ffffff');
  if (night <= 0) return;
  shine('#ffd890', x + 1, y + 1, 0.5 * night);
  lighten(0.09 * night);
  for (let i = 1; i <= 9; i++) rect(x + 1 + i, y + 1 - (i >> 2), 1, 1 + (i >> 1), '#ffe8a0');
  coverAgain();
}

/** The sakura sticker with its five petals, for a drawing scale. */
const flower = (scale: number): RigSprite => {
  const R = 1.55 * scale;
  const n = ceil(R);
  return spr(`SAKF|${scale}`, 2 * n, 2 * n, 0, 0, (ctx) => {
    for (let j = 0; j < 2 * n; j++) {
      for (let i = 0; i < 2 * n; i++) {
        const [u, v] = [i - n + 0.5, j - n + 0.5];
        const d = hypot(u, v);
        const petal = R * (0.5 + 0.5 * abs(cos(2.5 * (atan2(v, u) + 0.3))));
        if (d > petal) continue;
        Px(ctx, i, j, d < 0.22 * R ? '#ffe27a' : d < 0.5 * R ? SAKL : d > petal - 1.2 ? SAKD : SAK);
      }
    }
  });
};

function sticker(f: Figure): void {
  const [x, y] = DET[f.c.body].sticker;
  const { c, w } = flower(S);
  G.drawImage(c, sx(f.bodyL + x + 2) - w / 2, sy(f.bodyT + y + 2) - w / 2);
}

/** Dotted seams around the patch. */
function stitches(f: Figure): void {
  const [x, y, w, h] = DET[f.c.body].patch;
  const [left, top, pw, ph] = [edge(f.bodyL + x, w), sy(f.bodyT + y), w * S, h * S];
  const thread = mix(f.pal.m, '#10141c', 0.45);
  for (let i = 1; i < pw - 1; i += 2) {
    spx(left + i, top + 1, thread);
    spx(left + i, top + ph - 2, thread);
  }
  for (let j = 2; j < ph - 2; j += 2) {
    spx(left + 1, top + j, thread);
    spx(left + pw - 2, top + j, thread);
  }
}

/** A name in the plate's font; `text` is what fits on the plate. */
const nameSprite = (text: string): RigSprite =>
  spr(`NM|${text}`, 4 * text.length - 1, 5, 0, 0, (ctx) => {
    for (let i = 0; i < text.length; i++) {
      const rows = FONT3.get(text[i]) ?? [];
      for (let y = 0; y < rows.length; y++) {
        for (let x = 0; x < 3; x++) if (rows[y] & (4 >> x)) Px(ctx, 4 * i + x, y, '#4a3a20');
      }
    }
  });

function namePlate(f: Figure, name: Maybe<string>): void {
  const { body } = f.c;
  const [px, py, pw] = DET[body].plate;
  const a = f.bodyL + px - 1 + (body === 'slim' ? 0 : f.fs) - (body === 'box' || body === 'barrel' ? 1 : 0);
  const [x, y, w, h] = [edge(a, pw + 3), sy(f.bodyT + py - 1), (pw + 3) * S, 2 * S];
  fine(x, y, w, h, '#7a6a48');
  fine(x, y, w - 1, h - 1, '#c8b484');
  fine(x, y, w - 1, 1, '#e8d8a8');
  spx(x + 1, y + 1, '#6a5a38');
  spx(x + w - 3, y + h - 3, '#6a5a38');
  // A scratch in the tin, under the letters.
  for (let i = 0; i < 3; i++) spx(x + 3 + 2 * i + (w >> 1), y + h - 3 - i, 'rgba(255,255,255,0.55)');
  const text = plateName(name).slice(0, max(1, floor((w - 3) / 4)));
  if (!text) return;
  const sprite = nameSprite(text);
  G.drawImage(sprite.c, x + floor((w - 1 - sprite.w) / 2), y + floor((h - 6) / 2));
}

/** Paints his things over the body. `close` is set where the picture is large enough for the finer marks. */
export function bodyLife(f: Figure, close: boolean, name: Maybe<string>): void {
  charm(f, close);
  beltLamp(f, close);
  if (!close) return;
  sticker(f);
  stitches(f);
  namePlate(f, name);
}
