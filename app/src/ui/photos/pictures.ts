// A photo's picture, from wherever it comes: kept since it was taken, drawn again from what the photo is of, or a simple card. The latest
// are at hand.
import { QM } from '../../core/qm';
import type { AlbumPhoto } from '../../core/records/state';
import { own } from '../../data/lookup';
import { el } from '../kit/dom';
import { game } from '../kit/game';
import { townIcon } from '../kit/icons';
import { emoOf } from '../kit/portrait';
import { phDrop, phLoad, phStore } from './store';

const SIZE = { width: 240, height: 180 };
type Picture = HTMLCanvasElement | HTMLImageElement;

const made = new Map<number, Picture>();
/** As many as the album shows at once, and some more: he takes photos for years. */
const AT_HAND = 40;
let owner: number | undefined;
/** Another game has other photos under the same numbers. */
function cache(): Map<number, Picture> {
  const { created } = game().state!;
  if (created !== owner) made.clear();
  owner = created;
  return made;
}

function remember(id: number, picture: Picture): void {
  const pictures = cache();
  pictures.delete(id);
  pictures.set(id, picture);
  if (pictures.size > AT_HAND) pictures.delete(pictures.keys().next().value!);
}

function blank(): [HTMLCanvasElement, CanvasRenderingContext2D] {
  const canvas = el('canvas');
  Object.assign(canvas, SIZE);
  const ctx = canvas.getContext('2d')!;
  ctx.imageSmoothingEnabled = false;
  return [canvas, ctx];
}

/** A picture taken of the running scene. */
export function keep(id: number, canvas: HTMLCanvasElement): void {
  remember(id, canvas);
  phStore(id, canvas);
}

export function phForget(id: number): void {
  cache().delete(id);
  phDrop(id);
}

function sky(ctx: CanvasRenderingContext2D, { h, weather }: AlbumPhoto): void {
  const hour = h % 24;
  const night = hour < 5.5 || hour > 19.5;
  const evening = !night && hour > 17;
  const top = night ? '#1a1c3a' : evening ? '#e08a5a' : weather === 'rain' ? '#8a96a8' : '#8fc3ee';
  const light = ctx.createLinearGradient(0, 10, 0, 150);
  light.addColorStop(0, top);
  light.addColorStop(1, night ? '#3a2f55' : evening ? '#f6c08a' : '#dfeef8');
  ctx.fillStyle = light;
  ctx.fillRect(10, 10, 220, 130);
}

const GROUND = new Map([
  ['winter', '#eef2f8'],
  ['autumn', '#b8743a'],
]);

/** The card for a photo that nobody can draw. */
function photoFallback(photo: AlbumPhoto): HTMLCanvasElement {
  const [canvas, ctx] = blank();
  ctx.fillStyle = '#f4efe2';
  ctx.fillRect(0, 0, SIZE.width, SIZE.height);
  sky(ctx, photo);
  ctx.fillStyle = GROUND.get(photo.season) ?? '#6aa04a';
  ctx.fillRect(10, 112, 220, 28);
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  const sign = (text: string, size: number, x: number, y: number) => {
    ctx.font = `${size}px serif, Twemoji`;
    ctx.fillText(text, x, y);
  };
  sign(photo.scene === 'ride' ? '🌄' : townIcon(photo.town), 44, 70, 72);
  sign('🤖', 34, 160, 100);
  const worn = (['head', 'neck', 'back', 'badge'] as const).map((slot) => own(QM.DATA.wear, photo.wear?.[slot])?.icon);
  worn.filter((icon) => !!icon).forEach((icon, i) => void sign(icon!, 14, 140 + 16 * i, 128));
  if (photo.pid) sign(emoOf(photo.pid), 28, 196, 104);
  return canvas;
}

/** The picture as it can be had at once. */
export function photoSrc(photo: AlbumPhoto): Picture {
  const known = cache().get(photo.id);
  if (known) return known;
  let picture: Picture | null = null;
  try {
    picture = QM.Render?.photoOf(game().photoView(photo)) ?? null;
  } catch (error) {
    console.warn('[photo]', error);
  }
  picture ??= photoFallback(photo);
  remember(photo.id, picture);
  return picture;
}

/** Hands over the photo's picture, as soon as it is decoded. */
export function photoGet(photo: AlbumPhoto, done: (picture: Picture) => void): void {
  const stored = cache().has(photo.id) ? undefined : phLoad().get(String(photo.id));
  if (!stored?.startsWith('data:image/')) {
    done(photoSrc(photo));
    return;
  }
  const image = new Image();
  image.src = stored;
  image
    .decode()
    .then(() => remember(photo.id, image))
    .catch(() => console.info('[photo] drawn again', photo.id))
    .then(() => done(photoSrc(photo)));
}
