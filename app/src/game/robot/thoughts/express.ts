// The robot shows what he thinks: a gesture and a line over his head. Moments wait in a short queue until he is free.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { JournalValues } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import type { EmoteId } from '../../../data/soul';
import { THOUGHTS, type ThoughtTopic } from '../../../data/thoughts';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import { hundredths, pick, tenths, weighted } from '../../shared/maths';
import { T, translated } from '../../shared/texts';
import { bagNext } from '../speech';
import { inView } from './in-view';
import type { Expression, Thought } from './record';
import { autoCtx, thVars, wxCtxOk } from './topics';

const { emoteSec, noRepeat, thoughtSec } = CONFIG.V12;
const { TH, TH_ICON } = THOUGHTS;
const WAITING = 5;
const LOGGED = 400;
const PAUSE = 6;
/** What he thought about lately comes to his mind this much less. */
const LATELY = 0.25;

/** Queues a thought; nothing of an absence is left to be thought about. */
export function v12Push(ctx: ThoughtTopic, em?: EmoteId | null, vars?: JournalValues | null, pri = 0): void {
  if (R.catching) return;
  const { q } = R.v12;
  if (q.length >= WAITING) q.shift();
  q.push({ ctx, em: em ?? null, vars: vars ?? null, pri });
  if (pri) q.sort((a, b) => b.pri - a.pri);
}

/** What he queues next shows at once. */
export function withoutPause(): void {
  R.v12.gap = 0;
}

function ownTopic(): string {
  const list = autoCtx();
  const weight = ([id, w]: [string, number]) => (R.v12.ctxH.includes(id) ? w * LATELY : w);
  return weighted(list, weight, rnd, list[list.length - 1])[0];
}

const textOf = ({ key, vars }: Pick<Thought, 'key' | 'vars'>) =>
  T(`v12.th.${key}`, { ...thVars(), ...translated(vars) });

/** The thought on screen follows a change of language. */
export function retellThought(): void {
  const { th } = R.v12;
  if (th) th.text = textOf(th);
}

/** A gesture without a thought. */
export function emote(id: EmoteId, seconds: number): void {
  const mind = R.v12;
  mind.em = mind.lastEm = id;
  mind.emDur = seconds;
  mind.emEnd = R.t + seconds;
}

function log({ key, ctx }: Thought, em: string): void {
  const mind = R.v12;
  mind.log.push({
    t: tenths(R.t),
    h: hundredths(hour()),
    em,
    ctx,
    key,
    act: R.life?.id ?? state.act?.id ?? null,
    scene: R.scene,
  });
  if (mind.log.length > LOGGED) mind.log.shift();
}

/** Where a line stands among his last thoughts, oldest first; -1 when he hasn't thought it lately. */
const lately = (key: string) =>
  R.v12.log
    .slice(-noRepeat)
    .map((one) => one.key)
    .lastIndexOf(key);

/** The next line about it that fits the picture: one that he hasn't thought lately, else the oldest. */
function lineOf(ctx: string): string | null {
  const lines = own(TH, ctx)?.[0] ?? 0;
  let found: string | null = null;
  // The rest of a round and a whole one.
  for (let i = 1; i < 2 * lines && !(found && lately(found) < 0); i++) {
    const key = `${ctx}.${bagNext(`th.${ctx}`, lines)}`;
    if (inView(`v12.th.${key}`) && (!found || lately(key) < lately(found))) found = key;
  }
  return found;
}

const TOPICS = 5;

/** What comes to his own mind: of several things one for which he has new words, else only a gesture. */
function ownThought(): [ctx: string, key: string | null] {
  for (let i = 1; ; i++) {
    const ctx = ownTopic();
    const key = lineOf(ctx);
    const fresh = key !== null && lately(key) < 0;
    if (fresh || !own(TH, ctx) || i === TOPICS) return [ctx, fresh ? key : null];
  }
}

/** Shows what waited, or something of his own; false when there is nothing to show. */
export function express(item?: Expression | null): boolean {
  const mind = R.v12;
  const [ctx, key] = item ? [item.ctx, lineOf(item.ctx)] : ownThought();
  const topic = own(TH, ctx);
  if (!topic) {
    if (!item) mind.idle = state.act;
    return false;
  }
  if (!wxCtxOk(ctx)) return false;
  const [, emotes] = topic;
  const em = item?.em ?? pick(emotes.filter((id) => id !== mind.lastEm)) ?? emotes[0];
  const vars = item?.vars ?? null;
  mind.emDur = emoteSec[0] + rnd() * (emoteSec[1] - emoteSec[0]);
  mind.emEnd = R.t + mind.emDur;
  mind.em = mind.lastEm = em;
  mind.lastCtx = ctx;
  mind.ctxH.push(ctx);
  if (mind.ctxH.length > 3) mind.ctxH.shift();
  mind.gap = PAUSE;
  if (!key) return true;
  mind.th = { icon: own(TH_ICON, ctx) ?? '💭', text: textOf({ key, vars }), ctx, key, vars };
  mind.thEnd = R.t + thoughtSec;
  log(mind.th, em);
  return true;
}
