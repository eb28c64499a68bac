// Draws an animal: which of its pictures shows at this moment. What it was asked for comes last: first its landing, its waking, its
// fright, and its own habits.
import type { Ctx } from '../../art/surface';
import { outOfSight, put } from '../blit';
import { frame } from '../frames';
import type { ActorBox, ActorState } from '../state';
import { hash, strSeed } from '../tones';
import { animalWays, cycleFrame, strideFrame, timeFrame } from '../travel';
import { BIRD } from './birds';
import { habitAt } from './habits';
import { isCalm, type Memory, remember, WAKING } from './memory';
import { drawAnimalFrame, isBird, isQuadruped } from './paint';
import { AQ, coatsOf } from './quadrupeds';
import { ANIMALS, type AnimalAnim, type AnimalKind, animalAnim, clipOf, type ShownAnim } from './vocabulary';

const STARTLE = 0.5;
const LANDING = 0.36;
/** Ears and glances of one who watches what came near. */
const WATCHING = [0, 5, 0, 1, 0, 0, 5, 3];

/** What shows; `f` is null as long as the clip runs by itself. */
const shown = { anim: 'idle' as ShownAnim, f: null as number | null, turned: false };

function show(anim: ShownAnim, f: number | null = null, turned = false): void {
  shown.anim = anim;
  shown.f = f;
  shown.turned = turned;
}

const part = (seconds: number, length: number) => Math.min(3, Math.floor((seconds / length) * 4));

/** `behind`: what it reacts to is at its back. */
function choose(id: AnimalKind, anim: AnimalAnim, m: Memory, t: number, seed: number, behind: boolean): void {
  const { reacting } = m;
  const pet = id === 'cat' || id === 'dog';
  if (t - m.wT < WAKING) show('sleep2', part(t - m.wT, WAKING));
  else if (reacting && pet && anim === 'sit') show('purr');
  else if (t - m.rT < STARTLE && isCalm(anim)) {
    const f = part(t - m.rT, STARTLE);
    show('startle', f, f > 1 && behind);
  } else if (t - m.lT < LANDING && anim !== 'fly') show('land', part(t - m.lT, LANDING));
  else if (reacting && id === 'dog' && (anim === 'idle' || anim === 'look')) show('wag', Math.floor(t * 8) % 8, behind);
  else if (reacting && (anim === 'idle' || anim === 'look' || anim === 'stretch')) {
    show('idle', WATCHING[Math.floor(t * 3 + seed * 8) % 8], behind);
  } else if (anim === 'idle') {
    const habit = habitAt(id, t, seed);
    if (habit) show(habit.anim, habit.f);
  }
}

/** Pixels that the ground passes in one walking frame; 0 for those who hop, swim and fly. */
function strideOf(id: AnimalKind): number {
  if (isQuadruped(id)) return AQ[id].v;
  return isBird(id) && BIRD[id].kind !== 'hopper' ? BIRD[id].v : 0;
}

function frameOf(st: ActorState, x: number, y: number, id: AnimalKind, anim: ShownAnim, seed: number): number {
  const [frames, fps] = clipOf(anim);
  const v = anim === 'walk' || anim === 'run' ? strideOf(id) : 0;
  if (v && anim === 'walk') return strideFrame(st, x, y, frames, v, fps, seed, animalWays);
  if (v) return cycleFrame(st, x, y, frames, 3 * v, fps, seed, animalWays);
  // Each goes by its own clock.
  return timeFrame(st, frames, anim === 'walk' || anim === 'run' ? fps : fps * (0.85 + 0.3 * seed), seed);
}

const KINDS: ReadonlySet<string> = new Set(ANIMALS);
/** They have no outline: it would be half of them. */
const TINY: ReadonlySet<AnimalKind> = new Set(['butterfly', 'koi', 'sparrow', 'dragonfly', 'firefly']);

/** What the frame cache paints when it lacks the frame; kept here so that a call makes no function of its own. */
const job = { id: 'cat' as AnimalKind, anim: 'idle' as ShownAnim, f: 0, coat: 0 };
const paintJob = () => drawAnimalFrame(job.id, job.anim, job.f, job.coat);

const NOBODY: ActorState = {};

/** Draws an animal with its feet on (x, y). Answers the box around it, or null when nothing is to be seen. */
export function drawAnimal(ctx: Ctx, x: number, y: number, kind: string, state?: ActorState | null): ActorBox | null {
  const st = state ?? NOBODY;
  const id = KINDS.has(kind) ? (kind as AnimalKind) : 'cat';
  const t = st.t ?? 0;
  const own = st.id == null ? null : strSeed(st.id);
  const seed = own === null ? 0.37 : hash(own);
  const variant = st.variant != null ? st.variant | 0 : own === null ? 0 : own % 7;
  const anim = animalAnim(id, st.anim);
  const dir = st.dir ?? 1;
  show(anim);
  if (st.id != null && st.f == null) {
    const m = remember(String(st.id), id, anim, t, !!st.react);
    choose(id, anim, m, t, seed, m.reacting && (st.reactDir ?? 0) * dir < 0);
  }
  job.id = id;
  job.anim = shown.anim;
  job.f = shown.f ?? frameOf(st, x, y, id, shown.anim, seed);
  job.coat = variant % coatsOf(id);
  if (outOfSight(ctx, x, y, st)) return null;
  const key = `A|${id}|${job.anim}|${job.f}|${job.coat}`;
  const picture = frame(key, 32, 32, 16, 27, paintJob, TINY.has(id) ? 0 : 0.16);
  if (!shown.turned) return put(ctx, picture, x, y, st);
  const before = st.dir;
  st.dir = dir < 0 ? 1 : -1;
  try {
    return put(ctx, picture, x, y, st);
  } finally {
    st.dir = before;
  }
}

/** Frames of the clip that the animal shows when asked for `anim`. */
export const animalFrameCount = (id: string, anim?: string): number => clipOf(animalAnim(id as AnimalKind, anim))[0];

/** The ground speed, in pixels a second, at which a cycle that runs on time matches the ground. */
export function animalSpeed(id: string, anim?: string): number {
  const kind = id as AnimalKind;
  const shows = animalAnim(kind, anim ?? 'walk');
  if (shows === 'fly') return 40;
  const v = isQuadruped(kind) ? AQ[kind].v : isBird(kind) ? BIRD[kind].v : 1;
  return shows === 'run' ? (v * 3 * 13) / 1.5 : v * 8;
}
