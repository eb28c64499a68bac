// The pictures of keepsakes as the album and the cards show them: the renderer's, else a plain one. Each is drawn once and kept, since
// the album is built anew at every press.
import { QM } from '../../../../core/qm';
import type { KeepsakeAlbum } from '../../../../game/keepsakes/album';
import { el } from '../../../kit/dom';
import { emptyPostcard, emptyStamp, plainLunchBox, plainPostcard, plainStamp } from './plain-pictures';

type Painter = 'postcard' | 'stamp' | 'ekiben';
type Ctx = CanvasRenderingContext2D;

/** Whether the renderer has drawn it. */
function viaRender(name: Painter, id: string, canvas: HTMLCanvasElement): boolean {
  const paint = QM.Render?.[name];
  if (!paint) return false;
  try {
    paint(id, canvas);
    return true;
  } catch (error) {
    console.warn(`[v11] render.${name}`, error);
    return false;
  }
}

const kept = new Map<string, HTMLCanvasElement>();

/** There are as many as the game has keepsakes, each in two states at most. */
function picture(cls: string, width: number, height: number, key: string, paint: (canvas: HTMLCanvasElement) => void) {
  const name = `${cls}|${key}`;
  const there = kept.get(name);
  if (there) return there;
  const canvas = el('canvas', cls, null, { width, height, 'aria-hidden': 'true' });
  paint(canvas);
  kept.set(name, canvas);
  return canvas;
}

const plain = (canvas: HTMLCanvasElement, draw: (ctx: Ctx, w: number, h: number) => void) => {
  const ctx = canvas.getContext('2d');
  if (ctx) draw(ctx, canvas.width, canvas.height);
};

export function postcardPicture(id: string, had: boolean, cls: string): HTMLCanvasElement {
  return picture(cls, 160, 100, `${id}|${had}`, (canvas) => {
    if (!had) plain(canvas, emptyPostcard);
    else if (!viaRender('postcard', id, canvas)) plain(canvas, (ctx, w, h) => plainPostcard(ctx, id, w, h));
  });
}

export function stampPicture(id: string, season: string | null, had: boolean): HTMLCanvasElement {
  const size = season ? 18 : 56;
  const full = season ? `${id}:${season}` : id;
  return picture(season ? `v11-mini${had ? '' : ' off'}` : 'v11-st', size, size, `${full}|${had}`, (canvas) => {
    if (!had) plain(canvas, (ctx, w, h) => emptyStamp(ctx, id, w, h));
    else if (!viaRender('stamp', full, canvas)) plain(canvas, (ctx, w, h) => plainStamp(ctx, id, season, w, h));
  });
}

export function lunchBoxPicture({ id, icon, d }: KeepsakeAlbum['ekiben'][number]): HTMLCanvasElement {
  const had = d > 0;
  return picture('v11-ek', 56, 44, `${id}|${had}`, (canvas) => {
    if (!had || !viaRender('ekiben', id, canvas)) plain(canvas, (ctx, w, h) => plainLunchBox(ctx, icon, had, w, h));
  });
}
