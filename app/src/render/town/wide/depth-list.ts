// Draws the wide street's figures from the far ones to the near. Rigs scale by themselves; the robot and plain sprites are drawn whole
// and made smaller, and those far away lie in the haze.
import { behind, over } from '../../../art/blend';
import { clamp, mix3 } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { outOfTime } from '../../layers/arriving';
import { opaque, veiled, veilOf } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { noteRobot, watchRobot } from '../../light/robot-light';
import { beginDepth, endDepth } from '../../shared/figures/depth';
import { acOk } from '../../shared/figures/people';
import { smoothWay } from '../../shared/figures/robot-way';
import { ROBOT_REACH } from '../../shared/figures/rows';
import { zS } from '../../shared/metrics';
import { Ax, ac, H, W, wc } from '../../surface';
import { frame, VR } from '../../traces';
import type { Figure } from './people';

type Painter = (ctx: Ctx, figure: Figure) => void;

/** From this depth on haze lies before whoever stands there, thicker and thicker up to the other. */
const FAR = 0.55;
const HAZY = 0.9;
const scalesItself = ({ kind }: Figure): boolean =>
  kind === 'tram' ||
  kind === 'amid' ||
  (kind !== 'robot' && acOk(kind === 'deer' || kind === 'ani' || kind === 'fau' ? 'animal' : 'person'));

/** While the robot walks off a leap he is seen elsewhere than his record says. */
const seenAt = (figure: Figure): { x: number; y: number } => {
  if (figure.kind === 'robot') return smoothWay(figure.x, figure.wy, frame.view?.t ?? 0);
  standing.x = figure.x;
  standing.y = figure.wy;
  return standing;
};
const standing = { x: 0, y: 0 };

/** Paints a figure at the size of its depth. */
function zScaled(ctx: Ctx, figure: Figure, paint: Painter): void {
  if (zS(figure.z) >= 0.999 || scalesItself(figure)) {
    paint(ctx, figure);
    return;
  }
  const { x, y } = seenAt(figure);
  const onto = beginDepth(ctx, x, y, figure.z, ROBOT_REACH);
  try {
    paint(onto, figure);
  } finally {
    endDepth();
  }
}

/** Lays what has been drawn on the sheet onto the dynamic layer, in haze; several times faster than the contexts' own modes. */
function layHazed({ x0, y0, x1, y1 }: typeof sheet, alpha: number): void {
  const kept = Math.round(256 * (1 - alpha));
  const veil = veilOf(opaque(mix3(env.hor, env.mid, 0.3)), kept);
  for (let y = y0; y < y1; y++) {
    for (let i = y * W + x0, end = y * W + x1; i < end; i++) {
      const p = ac.px[i] | 0;
      if (p === 0) continue;
      const alpha8 = p >>> 24;
      if (alpha8 === 255) {
        wc.px[i] = veiled(p, kept, veil);
        continue;
      }
      // Haze lies on a translucent pixel as thinly as that itself does.
      const colour = (behind(p, kept) & 0xffffff) + (behind(veil, alpha8 + 1) & 0xffffff);
      wc.px[i] = over((alpha8 << 24) | colour, wc.px[i] | 0);
    }
  }
  wc.version++;
  wc.mark(x0, y0, x1, y1);
}
/** Where on the sheet beside the picture those far ones stand that must be hazed, and how deep: mostly the robot alone, so that it costs little. */
const sheet = { x0: 0, y0: 0, x1: 0, y1: 0, z: 1 };

function findSheet(list: readonly Figure[], far: number): boolean {
  let [left, right, top, bottom] = [W, 0, H, 0];
  sheet.z = 1;
  for (let i = 0; i < far; i++) {
    const figure = list[i];
    if (scalesItself(figure)) continue;
    const { x, y } = seenAt(figure);
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
    sheet.z = Math.min(sheet.z, figure.z);
  }
  const { side, up, down } = ROBOT_REACH;
  sheet.x0 = Math.max(VR.on ? VR.x : 0, Math.floor(left - side));
  sheet.x1 = Math.min(VR.on ? VR.x + VR.w : W, Math.ceil(right + side));
  sheet.y0 = Math.max(0, Math.floor(top - up));
  sheet.y1 = Math.min(H, Math.ceil(bottom + down));
  return sheet.x1 > sheet.x0 && sheet.y1 > sheet.y0;
}

/** Paints a list that is sorted by feet rows, the far ones first. */
export function zDrawList(ctx: Ctx, list: readonly Figure[], paint: Painter): void {
  const haze = frame.low ? 0 : CONFIG.WIDE.zHaze;
  let far = 0;
  if (haze > 0) while (far < list.length && list[far].z > FAR) far++;
  const beside = findSheet(list, far);
  if (beside) Ax.clearRect(sheet.x0, sheet.y0, sheet.x1 - sheet.x0, sheet.y1 - sheet.y0);
  for (let i = 0; i < far; i++) {
    zScaled(beside && !scalesItself(list[i]) ? Ax : ctx, list[i], paint);
    // Who is on the sheet goes behind it, too.
    if (beside && list[i].kind === 'amid') paint(Ax, list[i]);
  }
  if (beside) {
    const him = list.findIndex(({ kind }) => kind === 'robot');
    const hazed = him >= 0 && him < far;
    // His own light falls on him there, too: it would go out in the middle of the street.
    if (hazed) watchRobot(seenAt(list[him]).x, seenAt(list[him]).y);
    layHazed(sheet, haze * clamp((sheet.z - FAR) / (HAZY - FAR), 0, 1));
    if (hazed) noteRobot();
  }
  for (let i = far; i < list.length && !outOfTime(); i++) zScaled(ctx, list[i], paint);
}
