// A photo of the album on a canvas of its own. Its picture may come a little later.
import { el } from '../kit/dom';
import { game } from '../kit/game';
import { photoCaption } from './captions';
import { photoGet } from './pictures';

interface Frame {
  width: number;
  height: number;
  cls: string;
}

/** Nothing when the photo has left the album. */
export function albumPicture(id: unknown, { width, height, cls }: Frame): HTMLCanvasElement | null {
  const photo = game().state?.photos.find((one) => one.id === id);
  if (!photo) return null;
  const canvas = el('canvas', cls, null, { width, height, role: 'img', 'aria-label': photoCaption(photo).join(' · ') });
  photoGet(photo, (picture) => {
    const ctx = canvas.getContext('2d');
    if (!ctx) return;
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(picture, 0, 0, width, height);
  });
  return canvas;
}
