// The strip without the wide scene: the portrait scene, cropped to a band that follows the robot.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { View } from '../../core/records/view';
import { desk } from '../kit/desk';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { setScale } from '../kit/state';

const { H, MINI, STRIP, W } = CONFIG;
const WIDEST = 960;
const RATIO = 2.4;
const TOP_ROW = 30;
/** In the fields his small steps don't shake the picture. */
const FIELD_STEP = 6;
const FOCUS = 160;

let scale = 1;
/** The first row shown; −1 before the first look. */
let firstRow = -1;
export function forgetCrop(): void {
  firstRow = -1;
}

export function cropLayout(vw: number, vh: number): void {
  const w = Math.floor(desk() ? vw : Math.min(vw, WIDEST));
  const h = Math.floor(desk() ? vh : Math.min(vh, Math.round(w / RATIO)));
  const app = byId('app')!;
  const canvas = byId('game')!;
  scale = Math.max(0.5, Math.min(w / W, h / MINI.minVis));
  const cw = Math.round(W * scale);
  const ch = Math.round(H * scale);
  const left = Math.round((w - cw) / 2);
  setScale(scale);
  app.style.width = `${w}px`;
  app.style.height = `${h}px`;
  app.style.setProperty('--u', String(scale));
  app.classList.toggle('letterbox', left > 2);
  document.body.classList.toggle('strip-low', h < STRIP.minH);
  try {
    QM.Render?.resize(cw, ch);
  } catch (error) {
    console.warn('[render] resize', error);
  }
  Object.assign(canvas.style, { left: `${left}px`, width: `${cw}px`, height: `${ch}px` });
  forgetCrop();
  miniCrop();
}

function focusRow({ scene, robot }: View): number {
  const walk = QM.Render?.walkY ?? 0;
  if ((scene === 'town' || scene === 'ride') && walk > 0) return walk - 24;
  if (scene === 'fields' && robot) return robot.y - 14;
  return MINI.focus[scene] ?? FOCUS;
}

export function miniCrop(): void {
  const { view } = game().R;
  if (!view?.scene) return;
  const rows = (byId('app')!.clientHeight || STRIP.h) / scale;
  const y = Math.round(Math.max(0, Math.min(H - rows, focusRow(view) - rows / 2)));
  if (QM.Render) QM.Render.band = { top: y + TOP_ROW / scale, bottom: y + rows, lines: 2 };
  if (y === firstRow || (firstRow >= 0 && view.scene === 'fields' && Math.abs(y - firstRow) < FIELD_STEP)) return;
  firstRow = y;
  byId('game')!.style.top = `${-y * scale}px`;
}
