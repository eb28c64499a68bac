// The small square picture of a speaker, with an emoji where the renderer has none.
import { QM } from '../../core/qm';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { el } from './dom';

const EMO = new Map<string, string>(
  Object.entries({
    granny: '👵',
    student: '🧒',
    salaryman: '👔',
    traveler: '🎒',
    foxlady: '🦊',
    robot: '🤖',
    tanuki: '🦝',
    kitsune: '🦊',
    warashi: '👧',
    nekomata: '🐈‍⬛',
    bakezori: '🩴',
    chochin: '🏮',
    kodama: '🌳',
    kappa: '🥒',
    karakasa: '☂️',
    tengu: '👺',
    hitotsume: '👁️',
    ittan_momen: '🧣',
    nurikabe: '🧱',
    yuki_onna: '❄️',
    tsurube_otoshi: '🪣',
    oni: '👹',
  }),
);
const LOOK_EMO = new Map<string, string>(Object.entries({ elder: '🧓', child: '🧒', teen: '🧑', adult: '🧑' }));

/** The sign of a person or spirit. */
export function emoOf(id: string): string {
  const look = Object.hasOwn(PASSENGER_LOOK, id) ? PASSENGER_LOOK[id as keyof typeof PASSENGER_LOOK] : undefined;
  return EMO.get(id) ?? (look ? (LOOK_EMO.get(look.body) ?? '🧑') : '?');
}

function drawSign(canvas: HTMLCanvasElement, id: string, size: number, outline: boolean): void {
  const ctx = canvas.getContext('2d');
  if (!ctx) return;
  ctx.font = `${Math.floor(size * 0.6)}px serif, Twemoji`;
  ctx.textAlign = 'center';
  ctx.textBaseline = 'middle';
  ctx.fillStyle = '#fff';
  ctx.fillText(emoOf(id), size / 2, size / 2 + 0.04 * size);
  if (outline) {
    ctx.globalCompositeOperation = 'source-atop';
    ctx.fillStyle = '#4b4b5c';
    ctx.fillRect(0, 0, size, size);
  }
  const ground = ctx.createLinearGradient(0, 0, size, size);
  ground.addColorStop(0, '#2b2b36');
  ground.addColorStop(1, '#15151b');
  ctx.globalCompositeOperation = 'destination-over';
  ctx.fillStyle = ground;
  ctx.fillRect(0, 0, size, size);
}

/** With the option `silhouette` only the outline shows. */
export function portrait(id: string, size: number, options?: Record<string, unknown>): HTMLCanvasElement {
  const canvas = el('canvas', 'portrait', null, { 'aria-hidden': 'true' });
  canvas.width = size;
  canvas.height = size;
  try {
    if (QM.Render?.portrait) {
      QM.Render.portrait(id, canvas, options);
      return canvas;
    }
  } catch (error) {
    console.warn('[ui] portrait', error);
  }
  drawSign(canvas, id, size, !!options?.silhouette);
  return canvas;
}
