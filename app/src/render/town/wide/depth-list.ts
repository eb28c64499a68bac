// Draws the wide street's figures from the far ones to the near. Rigs scale by themselves; the robot and plain sprites are drawn whole
// and made smaller.
import type { Ctx } from '../../../art/surface';
import { outOfTime } from '../../layers/arriving';
import { beginDepth, endDepth } from '../../shared/figures/depth';
import { acOk } from '../../shared/figures/people';
import { smoothWay } from '../../shared/figures/robot-way';
import { ROBOT_REACH } from '../../shared/figures/rows';
import { zS } from '../../shared/metrics';
import { frame } from '../../traces';
import type { Figure } from './people';

type Painter = (ctx: Ctx, figure: Figure) => void;

const scalesItself = ({ kind }: Figure): boolean =>
  kind === 'tram' ||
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

/** Paints a list that is sorted by feet rows, the far ones first. */
export function zDrawList(ctx: Ctx, list: readonly Figure[], paint: Painter): void {
  for (let i = 0; i < list.length && !outOfTime(); i++) zScaled(ctx, list[i], paint);
}
