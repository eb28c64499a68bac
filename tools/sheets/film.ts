// The opening film, shot by shot at several moments, in the full window and in strips of three sizes.
import { Surface } from '../../app/src/art/surface';
import { cutDur } from '../../app/src/render/film/beats';
import { CUTSHOTS, develop } from '../../app/src/render/film/frame';
import { buf, enterWide, leaveWide } from '../../app/src/render/surface';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Develops each shot of the film at several fractions of its length and keeps a copy of every
 * frame. Given a width and height, it switches the shared buffer to a strip of that size around
 * each frame; without them, the buffer keeps its usual size.
 */
const MOMENTS = [0, 0.15, 0.3, 0.5, 0.65, 0.8, 0.95];

async function film(w?: number, h?: number, moments = MOMENTS): Promise<SheetItem[]> {
  await import('../../app/src/robot/index');
  const items: SheetItem[] = [];
  // Sum of the lengths of the earlier shots, which turns a fraction into film time. If the shots
  // last 4 and 3, the second at 0.5 is developed at 4 + 1.5 = 5.5.
  let began = 0;
  for (let shot = 0; shot < CUTSHOTS.length; shot++) {
    for (const t of moments) {
      if (w && h) enterWide(w, h);
      develop(shot, t, began + t * cutDur(shot));
      // Copied before `leaveWide`, because `buf` is shared and the next frame is drawn into it
      // again.
      const picture = new Surface(buf.width, buf.height);
      picture.getContext().drawImage(buf, 0, 0);
      leaveWide();
      items.push({ label: `${shot} at ${t}`, picture });
    }
    began += cutDur(shot);
  }
  return items;
}

export const sheets: Sheets = {
  film: () => film(),
  'film-strip': () => film(960, 100),
  'film-low-strip': () => film(640, 60),
  'film-high-strip': () => film(640, 180),
};
