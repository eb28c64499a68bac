// Draws a person: which animation, frame and small states show at this moment, and the one picture they make.
import type { Ctx } from '../../art/surface';
import { outOfSight, put } from '../blit';
import { frame } from '../frames';
import { type Look, lookKey, type PersonSpec } from '../look';
import { resolveLook } from '../looks/resolve';
import { personSpec } from '../looks/spec';
import type { ActorBox, ActorState } from '../state';
import { fr, hash, pickAt, round, strSeed } from '../tones';
import { cycleFrame, peopleWays, strideFrame, timeFrame, wrap } from '../travel';
import { type Memory, remember } from './memory';
import { personPose } from './motion';
import { drawPersonFrame } from './painter';
import { type ExprId, exprOf, newFlags } from './pose';
import { TR_FROM } from './transitions';
import { animOf, type HabitId, ICLIP, type PersonAnim, PNF, SCLIP, SHOPC, TCLIP, type Timing } from './vocabulary';

/** The moment being drawn; refilled by every call. */
const FL = newFlags();

/** These start at their first frame when the person enters them. */
const ANCHORED: readonly PersonAnim[] = ['bow', 'wave', 'give', 'take', 'photo', 'point'];
const WATCHING: readonly PersonAnim[] = ['idle', 'sit', 'listen', 'walk', 'umbrella', 'carry'];
const BLINKING: readonly PersonAnim[] = [...WATCHING, 'talk', 'shop', 'give', 'take', 'photo', 'point'];
const BREATHING: Timing = [4, 1.3];
/** What one does under an umbrella without closing it. */
const GREETINGS: ReadonlySet<unknown> = new Set(['bow', 'wave']);
const SHOP_LOOPS = ['look', 'fan'];

/** Feelings that take turns while somebody talks. */
const TALK_EX: readonly ExprId[] = [
  'neutral',
  'smile',
  'smile',
  'laugh',
  'surprised',
  'thinking',
  'neutral',
  'smile',
  'laugh',
  'thinking',
  'sad',
  'smile',
];
const talkColour = (t: number, seed: number) =>
  pickAt(TALK_EX, hash(3.17 * Math.floor((t + 17 * seed) / 2.6) + 5.3 * seed));

function blinks(t: number, seed: number): boolean {
  const period = 2.6 + 2.4 * hash(seed);
  const tt = t + 3.1 * seed;
  const k = Math.floor(tt / period);
  const left = period - (tt - k * period);
  return left < 0.14 || (left > 0.3 && left < 0.42 && hash(k + seed) > 0.8);
}

/** One person at one moment. */
interface Moment {
  st: ActorState;
  s: PersonSpec;
  t: number;
  seed: number;
  m: Memory | null;
  /** Something has the person's attention. */
  busy: boolean;
}
/** Whom the draw in progress is about; filled as it begins. */
const now: Moment = { st: {}, s: null!, t: 0, seed: 0, m: null, busy: false };

const breathe = () => timeFrame(now.st, ...BREATHING, now.seed);

function habitFrame(): number {
  const { st, s, t, seed, m, busy } = now;
  if (st.f != null || busy) return breathe();
  const tt = t + 37 * seed;
  const asked = ICLIP.get(st.activity ?? '');
  if (asked) {
    FL.beh = st.activity as HabitId;
    return Math.floor(((tt % asked[1]) / asked[1]) * asked[0]);
  }
  if (st.activity === 'breathe' || st.activity === 'none') return breathe();
  const slot = 5 + 5 * seed;
  const k = Math.floor(tt / slot);
  const u = tt - k * slot;
  const habit = pickAt(s.idle, hash(1.37 * k + 11 * seed));
  const clip = ICLIP.get(habit);
  // Nobody is thrown into the middle of a habit.
  if (!clip || u >= clip[1] || (m && t - u < m.calm)) return breathe();
  FL.beh = habit;
  return Math.min(clip[0] - 1, Math.floor((u / clip[1]) * clip[0]));
}

function seatedFrame(): number {
  const { st, s, t, seed, busy } = now;
  let act = st.activity && SCLIP.has(st.activity) ? st.activity : null;
  if (!act) {
    const slot = 14 + 10 * seed;
    act =
      st.f != null && !st.activity
        ? 'rest'
        : pickAt(s.sits, hash(2.11 * Math.floor((t + 53 * seed) / slot) + 7 * seed));
  }
  if (busy && act !== 'chat') act = 'rest';
  FL.act = act;
  if (act === 'chat' && !FL.expr) FL.expr = st.f != null ? 'smile' : talkColour(t, seed);
  const [frames, rate] = SCLIP.get(act)!;
  return st.f != null
    ? wrap(Number(st.f), frames)
    : Math.floor(t * rate * (0.85 + 0.3 * seed) + seed * frames) % frames;
}

function shopFrame(timing: Timing): number {
  const { st, t, seed } = now;
  const clip = SHOPC.get(st.activity ?? '');
  if (!clip || st.f != null) return timeFrame(st, ...timing, seed);
  FL.act = st.activity!;
  const [frames, rate] = clip;
  const f = Math.floor(Math.max(0, st.u ?? t) * rate);
  return st.u == null || SHOP_LOOPS.includes(FL.act) ? f % frames : Math.min(frames - 1, f);
}

function frameOf(anim: PersonAnim, x: number, y: number): number {
  const { st, s, t, seed, m } = now;
  const timing = PNF.get(anim)!;
  const [frames, rate] = timing;
  switch (anim) {
    case 'carry':
    case 'umbrella':
    case 'walk':
      if (anim !== 'walk' && st.moving === false) {
        FL.still = true;
        if (anim === 'carry' || !GREETINGS.has(st.activity)) return breathe();
        FL.act = st.activity!;
        return FL.act === 'wave' ? timeFrame(st, ...PNF.get('wave')!, seed) : breathe();
      }
      return strideFrame(st, x, y, frames, s.v, rate, seed, peopleWays);
    case 'run':
      return cycleFrame(st, x, y, frames, 2 * s.v, rate, seed, peopleWays);
    case 'idle':
      return habitFrame();
    case 'sit':
      return seatedFrame();
    case 'shop':
      return shopFrame(timing);
  }
  if (m && ANCHORED.includes(anim)) return Math.floor(Math.max(0, t - m.t0) * rate) % frames;
  if (anim === 'talk' && !FL.expr && st.f == null) FL.expr = talkColour(t, seed);
  return timeFrame(st, frames, rate, seed);
}

/** Everything in the flags that changes the picture, as a text. */
function flagsKey(): string {
  const { blink, look, still, seat, beh, act, expr, tr, trf, watch, rb } = FL;
  const small = `${blink ? 'b' : ''}${look ? 'l' : ''}${still ? 's' : ''}${seat == null ? '' : `h${seat}`}`;
  const clip = tr ? `|${tr}${trf}` : '';
  return `${small}|${beh ?? ''}|${act ?? ''}|${expr ?? ''}${clip}${watch ? '|w' : ''}${rb ? 'r' : ''}`;
}

/** What the frame cache paints when it lacks the frame; kept here so that a call makes no function of its own. */
const job = { anim: 'idle' as PersonAnim, f: 0 };
function paintJob(): void {
  const pose = personPose(now.s, job.anim, job.f, FL);
  pose.blinkF = FL.blink;
  drawPersonFrame(now.s, job.anim, pose);
}

/** Puts the running clip into the flags. Answers the animation under it. */
function clipOver(anim: PersonAnim, m: Memory | null, t: number): PersonAnim {
  FL.tr = m?.tr ?? null;
  if (!m?.tr) return anim;
  const [frames, seconds] = TCLIP.get(m.tr)!;
  FL.trf = Math.min(frames - 1, Math.floor(((t - m.trT) / seconds) * frames));
  return TR_FROM.includes(m.tr) ? m.from : anim;
}

const NOBODY: ActorState = {};

/** Draws a person with the feet on (x, y). Answers the box around the figure, or null when nothing is to be seen. */
export function drawPerson(
  ctx: Ctx,
  x: number,
  y: number,
  look: Look | string | null | undefined,
  state?: ActorState | null,
): ActorBox | null {
  const st = state ?? NOBODY;
  const person = resolveLook(look);
  const key = lookKey(person);
  const s = personSpec(person, key);
  const t = st.t ?? 0;
  const seed = hash(st.id == null ? s.seed : strSeed(st.id));
  const reacting = !!st.react;
  const asked = animOf(st.anim);
  const m = st.id != null && st.f == null ? remember(String(st.id), asked, t, reacting, st) : null;
  const anim = clipOver(asked, m, t);
  const { tr } = FL;
  FL.blink = FL.look = FL.still = false;
  FL.beh = FL.act = null;
  FL.expr = exprOf(st.expr || st.emote);
  FL.rb = reacting && (st.reactDir ?? 0) * (st.dir ?? 1) < 0;
  FL.watch = reacting && !tr && WATCHING.includes(anim);
  const seat = tr === 'standup' ? m?.seat : anim === 'sit' ? st.seat : null;
  FL.seat = seat == null ? null : round(Number(seat));
  now.st = st;
  now.s = s;
  now.t = t;
  now.seed = seed;
  now.m = m;
  now.busy = FL.watch || tr === 'notice';
  if (m && now.busy) m.calm = t;
  const feeling = FL.expr;
  job.anim = anim;
  job.f = frameOf(anim, x, y);
  if (st.f == null) {
    FL.blink = BLINKING.includes(anim) && blinks(t, 7 * seed);
    FL.look = anim === 'idle' && !FL.beh && !now.busy && fr(t / 7.3 + seed) > 0.8;
  }
  if (tr === 'sitdown' || tr === 'standup') {
    // These clips are poses of their own: nothing else is to be seen.
    job.f = 0;
    FL.look = false;
    FL.beh = FL.act = null;
    FL.expr = feeling;
  }
  if (outOfSight(ctx, x, y, st)) return null;
  const picture = frame(`P|${key}|${anim}|${job.f}|${flagsKey()}`, 48, 48, 24, 42, paintJob, 0.2);
  return put(ctx, picture, x, y, st);
}
