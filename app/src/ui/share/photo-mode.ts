// Photo mode: the interface steps aside for a moment, and the scene is saved as a large picture.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { byId, el } from '../kit/dom';
import { game } from '../kit/game';
import { closeSheet } from '../sheet/sheet';
import { savePNG } from './png';

/** Two frames without sheet and dimming. */
const READY_MS = 140;
const BACK_MS = 650;

let shooting = false;

/** The scene as it is on the page, in the middle of its colour. */
function shotFallback(pageColor: string): HTMLCanvasElement | null {
  const scene = byId<HTMLCanvasElement>('game');
  if (!scene?.width || !scene.height) return null;
  const { w, h } = CONFIG.PHOTO.shot;
  const canvas = el('canvas');
  canvas.width = w;
  canvas.height = h;
  const ctx = canvas.getContext('2d')!;
  ctx.fillStyle = pageColor;
  ctx.fillRect(0, 0, w, h);
  const k = Math.min(w / scene.width, h / scene.height);
  const [width, height] = [Math.round(scene.width * k), Math.round(scene.height * k)];
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(scene, Math.round((w - width) / 2), Math.round((h - height) / 2), width, height);
  return canvas;
}

function take(): HTMLCanvasElement | null {
  const pageColor = document.documentElement.style.getPropertyValue('--page').trim() || CONFIG.UI.bg;
  try {
    const picture = QM.Render?.shot(game().view(), pageColor);
    if (picture) return picture;
  } catch (error) {
    console.warn('[shot] render', error);
  }
  return shotFallback(pageColor);
}

/** "quenmoor-day12-905.png": day and time without a sign between hours and minutes. */
const shotName = (day: number, time: string) => `quenmoor-day${day}-${time.replace(':', '')}.png`;

export function shotSave(): void {
  if (shooting || !QM.Render?.shot) return;
  shooting = true;
  closeSheet(true);
  document.body.classList.add('shooting');
  setTimeout(() => {
    try {
      const { state, hm, hour } = game();
      const picture = take();
      if (picture) savePNG(picture, shotName(state!.day, hm(hour())));
    } catch (error) {
      console.error('[shot]', error);
    }
    setTimeout(() => {
      document.body.classList.remove('shooting');
      shooting = false;
    }, BACK_MS);
  }, READY_MS);
}
