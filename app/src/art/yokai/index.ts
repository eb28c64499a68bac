// The yokai as cached sprites: sixteen kinds in a loop of eight frames each, with four expressions, and in gold. Notes, night scenes
// and portraits use them, and whoever can't use the rigs. All walk to the right.
import type { YokaiId } from '../../data/ids';
import { get } from '../kit';
import type { Ctx, Surface } from '../surface';
import { BEASTS } from './beasts';
import type { Painter } from './brush';
import { FOLK } from './folk';
import { GIANTS, TURN } from './giants';
import { goldify } from './gold';
import { isYokai, YOKAI, yokaiBox } from './kinds';
import { LIVING } from './living';
import { THINGS } from './things';
import { VISITORS } from './visitors';

export { YOKAI, YOKAI_CLASS, YOKAI_GLOW, yokaiBox } from './kinds';

/** Four key poses, between which the other frames are derived. */
const KEY_POSES: Partial<Record<YokaiId, Painter>> = { ...BEASTS, ...THINGS, ...FOLK };
/** Every frame is painted by itself. */
const WHOLE_LOOPS: Partial<Record<YokaiId, Painter>> = { ...VISITORS, ...GIANTS };
export const YOKAI_NEW: readonly YokaiId[] = YOKAI.filter((id) => WHOLE_LOOPS[id]);

const known = (id: string): YokaiId => (isYokai(id) ? id : 'kodama');

function keyPose(id: YokaiId, pose: number, expression: string): Surface {
  const { w, h } = yokaiBox(id);
  return get(`yk3|${id}|${pose}|${expression}`, w, h, (ctx) => KEY_POSES[id]?.(ctx, pose, expression));
}

/** Down: wider and flatter; up: a row higher. What lies below the feet stays, and nothing gets holes. */
function inBetween(ctx: Ctx, pose: Surface, f: number, feet: number): void {
  const { width: w, height: h } = pose;
  if (f % 4 === 1) ctx.drawImage(pose, -1, 1, w + 2, h - 1);
  else ctx.drawImage(pose, 0, 1, w, h - 1, 0, 0, w, h - 1);
  ctx.globalCompositeOperation = 'destination-over';
  ctx.drawImage(pose, 0, 0);
  ctx.globalCompositeOperation = 'source-over';
  const below = h - feet - 1;
  ctx.clearRect(0, feet + 1, w, below);
  ctx.drawImage(pose, 0, feet + 1, w, below, 0, feet + 1, w, below);
}

function derived(id: YokaiId, f: number, expression: string): Surface {
  const { w, h, cx, fy } = yokaiBox(id);
  return get(`yk7|${id}|${f}|${expression}`, w, h, (ctx) => {
    const pose = keyPose(id, f >> 1, expression);
    if (f % 2) inBetween(ctx, pose, f, fy);
    else ctx.drawImage(pose, 0, 0);
    LIVING[id]?.(ctx, f, (f * TURN) / 8, cx, fy);
  });
}

/** A frame of its loop; running counters may be passed as they are. Shared: nobody draws on it. */
export function yokai(id: string, frame: number, expression = ''): Surface {
  const kind = known(id);
  const f = frame & 7;
  const paint = WHOLE_LOOPS[kind];
  if (!paint) return derived(kind, f, expression);
  const { w, h } = yokaiBox(kind);
  return get(`yk8|${kind}|${f}|${expression}`, w, h, (ctx) => paint(ctx, f, expression));
}

/** One of its four poses. */
export function yokai4(id: string, pose: number, expression = ''): Surface {
  const kind = known(id);
  return WHOLE_LOOPS[kind] ? yokai(kind, 2 * (pose & 3), expression) : keyPose(kind, pose & 3, expression);
}

/** The same frame in gold; without an id a golden kodama. */
export function yokaiGold(frame: number, expression?: string): Surface;
export function yokaiGold(id: string, frame: number, expression?: string): Surface;
export function yokaiGold(who: string | number, second?: number | string, third?: string): Surface {
  const [id, frame, expression] =
    typeof who === 'number' ? ['kodama', who, second as string | undefined] : [known(who), second as number, third];
  const f = frame & 7;
  const { w, h } = yokaiBox(id);
  return get(`ykg8|${id}|${f}|${expression ?? ''}`, w, h, (ctx) => {
    ctx.drawImage(yokai(id, f, expression), 0, 0);
    goldify(ctx.canvas as Surface);
  });
}
