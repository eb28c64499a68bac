// Draws the wide street's figures from the far ones to the near. Rigs scale by themselves; the robot and plain sprites are drawn whole
// and made smaller, and those far away lie in the haze.
import { mix } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { env } from '../../light';
import { beginDepth, endDepth } from '../../strip/figures/depth';
import { acOk } from '../../strip/figures/people';
import { smoothWay } from '../../strip/figures/robot-way';
import { ROBOT_REACH } from '../../strip/figures/rows';
import { zS } from '../../strip/metrics';
import { Ax, ac, H, W } from '../../surface';
import { frame, VR } from '../../traces';
import type { Figure } from './people';

type Painter = (ctx: Ctx, figure: Figure) => void;

const FAR = 0.55;
/** Rows that a figure takes above and below its feet. */
const UP = 72;
const DOWN = 6;

const scalesItself = ({ kind }: Figure): boolean =>
  kind !== 'robot' && acOk(kind === 'deer' || kind === 'ani' || kind === 'fau' ? 'animal' : 'person');

/** Paints a figure at the size of its depth. */
export function zScaled(ctx: Ctx, figure: Figure, paint: Painter): void {
  if (zS(figure.z ?? 0) >= 0.999 || scalesItself(figure)) {
    paint(ctx, figure);
    return;
  }
  // While he walks off a leap he is seen elsewhere than his record says.
  const at =
    figure.kind === 'robot' ? smoothWay(figure.x, figure.wy, frame.view?.t ?? 0) : { x: figure.x, y: figure.wy };
  const onto = beginDepth(ctx, at.x, at.y, figure.z, ROBOT_REACH);
  try {
    paint(onto, figure);
  } finally {
    endDepth();
  }
}

/** Lays haze over what has been drawn beside the picture, and that onto it. */
function layHazed(ctx: Ctx, x0: number, y0: number, w: number, h: number, alpha: number): void {
  Ax.globalCompositeOperation = 'source-atop';
  Ax.globalAlpha = alpha;
  Ax.fillStyle = mix(env.hor, env.mid, 0.3);
  Ax.fillRect(x0, y0, w, h);
  Ax.globalAlpha = 1;
  Ax.globalCompositeOperation = 'source-over';
  ctx.drawImage(ac, x0, y0, w, h, x0, y0, w, h);
}

/** Paints a list that is sorted by feet rows, the far ones first. */
export function zDrawList(ctx: Ctx, list: readonly Figure[], paint: Painter): void {
  const haze = frame.low ? 0 : (CONFIG.WIDE.zHaze ?? 0.22);
  let far = 0;
  if (haze > 0) while (far < list.length && list[far].z > FAR) far++;
  let top = Number.POSITIVE_INFINITY;
  let bottom = 0;
  for (let i = 0; i < far; i++) {
    if (scalesItself(list[i])) continue;
    top = Math.min(top, list[i].wy);
    bottom = Math.max(bottom, list[i].wy);
  }
  const [x0, w] = VR.on ? [VR.x, VR.w] : [0, W];
  const y0 = Math.max(0, top - UP);
  const h = Math.min(H, bottom + DOWN) - y0;
  const beside = h > 0;
  if (beside) Ax.clearRect(x0, y0, w, h);
  for (let i = 0; i < far; i++) zScaled(beside && !scalesItself(list[i]) ? Ax : ctx, list[i], paint);
  if (beside) layHazed(ctx, x0, y0, w, h, haze);
  for (let i = far; i < list.length; i++) zScaled(ctx, list[i], paint);
}
