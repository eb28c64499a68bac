// What is remembered of each animal between two drawings: so it lands with braking wings, wakes up and lies down by steps, and
// starts when something comes near.
import { onNewGame } from '../../core/new-game';
import { animalWays } from '../travel';
import { isBird, isQuadruped } from './paint';
import type { AnimalAnim, AnimalKind } from './vocabulary';

export interface Memory {
  an: AnimalAnim;
  /** When it was last drawn. */
  t: number;
  reacting: boolean;
  /** When it was startled, landed, and woke up or lay down. */
  rT: number;
  lT: number;
  wT: number;
}

/** A longer pause between two drawings starts anew. */
const LONGEST_GAP = 0.7;
const MOST_ANIMALS = 600;
const NEVER = -9;
export const WAKING = 0.55;

const CALM: ReadonlySet<AnimalAnim> = new Set(['idle', 'eat', 'sit', 'look', 'groom', 'scratch', 'stretch']);
export const isCalm = (anim: AnimalAnim): boolean => CALM.has(anim);

const animals = new Map<string, Memory>();

/** Their ways are forgotten with them: whoever walks has been drawn, and so is remembered here. */
function forgetAll(): void {
  animals.clear();
  animalWays.clear();
}

onNewGame(forgetAll);

function meet(id: string, an: AnimalAnim, t: number, reacting: boolean): Memory {
  if (animals.size > MOST_ANIMALS) forgetAll();
  const made = { an, t, reacting, rT: NEVER, lT: NEVER, wT: NEVER };
  animals.set(id, made);
  return made;
}

function change(m: Memory, kind: AnimalKind, an: AnimalAnim, t: number): void {
  if (isBird(kind)) {
    if (m.an === 'fly' && an !== 'run') m.lT = t;
  } else if (isQuadruped(kind) && kind !== 'monkey') {
    if ((m.an === 'sleep' && isCalm(an)) || (isCalm(m.an) && an === 'sleep')) m.wT = t;
  }
  m.an = an;
}

/** Brings the animal's memory up to this moment. */
export function remember(id: string, kind: AnimalKind, an: AnimalAnim, t: number, reacting: boolean): Memory {
  const m = animals.get(id);
  if (!m) return meet(id, an, t, reacting);
  if (t < m.t || t - m.t > LONGEST_GAP) {
    m.an = an;
    m.reacting = reacting;
    m.rT = m.lT = m.wT = NEVER;
  } else if (an !== m.an) change(m, kind, an, t);
  if (t - m.wT >= WAKING && reacting && !m.reacting && isCalm(an)) m.rT = t;
  m.reacting = reacting;
  m.t = t;
  return m;
}
