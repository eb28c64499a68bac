// The robot's name over his head and a shine at his feet: they find him for the player who moves the mouse over the whole strip.
import type { PageCtx } from '../../../art/canvas';
import { ell } from '../../../art/pixels';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { robotHeadX, robotHeadY } from '../../shared/figures/robot';
import { robotName } from '../../shared/figures/robot-record';
import { Painted } from '../../shared/figures/words/bubble';
import { WIDE } from '../../shared/metrics';
import { screen } from '../../surface';
import { CAM, frame, robotDraw } from '../../traces';
import { fontOf, limit, page, round } from './page';

const TAG = { move: -1e9, name: '', fs: 0, lang: '', w: 0, h: 0, a: 0, at: 0, picture: new Painted() };

globalThis.addEventListener?.(
  'mousemove',
  () => {
    TAG.move = nowMs();
  },
  { passive: true },
);

/** At sixty frames a second it goes so far of the way to where it wants to be; at fewer, further. */
const STEP = 0.18;
const FAINT = 0.02;
const FAR_ZOOM = 1.2;

function fade(view: View): void {
  const now = nowMs();
  const frames = Math.min(30, ((now - TAG.at) * 60) / 1000);
  TAG.at = now;
  const calm = frame.scene !== 'ride' && frame.scene !== 'night' && !view.cut;
  const wanted = calm && CAM.z < FAR_ZOOM && now - TAG.move < CONFIG.MESSAGES.tagSec * 1000 ? 1 : 0;
  TAG.a += (wanted - TAG.a) * (1 - (1 - STEP) ** frames);
}

function prepare(ctx: PageCtx): void {
  const { dpr, u, lang } = page;
  const name = `▾ ${robotName()}`;
  const fs = round(12 * dpr);
  if (TAG.name === name && TAG.fs === fs && TAG.lang === lang) return;
  Object.assign(TAG, { name, fs, lang });
  const font = fontOf('600', fs);
  ctx.font = font;
  TAG.w = Math.ceil(ctx.measureText(name).width) + 12 * u;
  TAG.h = fs + 6 * u;
  const x = TAG.picture.fresh(TAG.w, TAG.h);
  x.globalAlpha = 0.88;
  x.fillStyle = '#1e1830';
  x.fillRect(0, 0, TAG.w, TAG.h);
  x.fillStyle = '#ffd36e';
  x.fillRect(0, TAG.h - u, TAG.w, u);
  x.globalAlpha = 1;
  x.fillStyle = '#fff6e0';
  x.font = font;
  x.textAlign = 'center';
  x.textBaseline = 'middle';
  x.fillText(name, TAG.w / 2, TAG.h / 2 + u / 2);
}

/** In the picture's own pixels, as everything on the ground. */
function shineAtFeet(ctx: PageCtx, alpha: number): void {
  ctx.setTransform(CAM.k, 0, 0, CAM.k, -CAM.ox, -CAM.oy);
  ctx.globalAlpha = 0.35 * alpha;
  ell(ctx, round(robotHeadX()), (robotDraw.y ?? 0) + 33, 13, 4, '#ffe9a8');
  ctx.setTransform(1, 0, 0, 1, 0, 0);
}

/** `visible`: he is in the picture and neither speaks nor thinks. */
export function robotTag(view: View, visible: boolean): void {
  fade(view);
  const ctx = screen;
  if (!ctx || !visible || TAG.a < FAINT) return;
  prepare(ctx);
  const { k, u, top } = page;
  const hx = round(robotHeadX() * k - CAM.ox);
  const hy = round((robotHeadY() - 2) * k - CAM.oy);
  shineAtFeet(ctx, TAG.a);
  ctx.globalAlpha = TAG.a;
  const x = Math.trunc(limit(hx - TAG.w / 2, 3 * u, WIDE.bw - TAG.w - 3 * u));
  TAG.picture.show(ctx, x, Math.max(2 * u + top, hy - TAG.h - 6 * u));
  ctx.globalAlpha = 1;
}
