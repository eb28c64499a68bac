// Draws a yokai: which of its pictures shows at this moment, and whether it turns to the robot.
import type { Ctx } from '../../art/surface';
import { isYokai } from '../../art/yokai/kinds';
import type { YokaiId } from '../../data/ids';
import { put } from '../blit';
import { frame } from '../frames';
import type { ActorBox, ActorState } from '../state';
import { hash, strSeed } from '../tones';
import { timeFrame } from '../travel';
import { rest, restAt } from './memory';
import { YOKAI_FRAMES, YOKAI_STATES, type YokaiState } from './motion';
import { EDGE, paintYokai } from './paint';

const KNOWN: ReadonlySet<string> = new Set([...YOKAI_STATES, 'idle']);

function stateOf({ anim, state }: ActorState): YokaiState {
  const asked = anim ?? state ?? 'come';
  return KNOWN.has(asked) ? (asked as YokaiState) : 'come';
}

const RATES: Partial<Record<YokaiState, number>> = { flee: 16, hit: 11, come: 8, idle: 3 };
const rateOf = (id: YokaiId, st: YokaiState) => (st === 'come' && id === 'karakasa' ? 9 : (RATES[st] ?? 5));

/** What the frame cache paints when it lacks the frame; kept here so that a call makes no function of its own. */
const job = { id: 'kodama' as YokaiId, st: 'come' as YokaiState, f: 0, gold: false, fx: true };
const paintJob = () => paintYokai(job.id, job.st, job.f, job.gold, job.fx);

const NOBODY: ActorState = {};
const UNNAMED = 0.21;

/** Draws a yokai with its feet on (x, y). Answers the box around it, or null when nothing is to be seen. */
export function drawYokai(ctx: Ctx, x: number, y: number, kind: string, request?: ActorState | null): ActorBox | null {
  const st = request ?? NOBODY;
  const t = Number(st.t) || 0;
  const dir = Number(st.dir ?? 1);
  const seed = st.id == null ? UNNAMED : hash(strSeed(st.id));
  const asked = stateOf(st);
  rest.st = asked;
  rest.f = null;
  rest.turned = false;
  if (st.id != null && st.f == null && (asked === 'idle' || asked === 'garden')) {
    const near = !!st.react;
    restAt(String(st.id), asked, t, seed, near, near && (Number(st.reactDir) || 0) * dir < 0);
  }
  job.id = isYokai(kind) ? kind : 'kodama';
  job.st = rest.st;
  job.f = rest.f ?? timeFrame(st, YOKAI_FRAMES, rateOf(job.id, rest.st), seed);
  job.gold = !!st.gold || asked === 'gold';
  job.fx = st.fx !== false;
  const key = `Y|${job.id}|${job.st}|${job.f}|${job.gold ? 'g' : ''}${job.fx ? 'x' : ''}`;
  const picture = frame(key, 56, 60, 28, 54, paintJob, job.gold ? 0 : EDGE);
  if (!rest.turned) return put(ctx, picture, x, y, st);
  const before = st.dir;
  st.dir = -dir;
  try {
    return put(ctx, picture, x, y, st);
  } finally {
    st.dir = before;
  }
}
