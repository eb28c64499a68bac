// What is remembered of each person between two drawings, so that one animation passes into the next.
import type { ActorState } from '../state';
import { TR_FROM, transOf } from './transitions';
import { type PersonAnim, type PersonClip, TCLIP } from './vocabulary';

export interface Memory {
  an: PersonAnim;
  /** When the person was last drawn. */
  t: number;
  /** When the animation began to count its frames. */
  t0: number;
  tr: PersonClip | null;
  trT: number;
  /** The animation before. */
  from: PersonAnim;
  reacting: boolean;
  /** When the person entered the animation. */
  since: number;
  /** Since when nothing has disturbed the person: habits that would have begun before are left out. */
  calm: number;
  /** The seat the person last sat on, to stand up from. */
  seat: number | null;
}

/** A longer pause between two drawings starts anew. */
const LONGEST_GAP = 0.7;
const MOST_PEOPLE = 900;
/** Shorter than this, an animation was only passed through, and its end plays no clip. */
const SETTLED = 0.3;
const NEVER_STARTLED: readonly PersonAnim[] = ['run', 'bow', 'bike', 'sweep'];

const people = new Map<string, Memory>();

const clipLength = (clip: PersonClip) => TCLIP.get(clip)![1];

function meet(id: string, an: PersonAnim, t: number, reacting: boolean, st: ActorState): Memory {
  if (people.size > MOST_PEOPLE) people.clear();
  const made: Memory = {
    an,
    t,
    t0: t,
    tr: null,
    trT: 0,
    from: an,
    reacting,
    since: t - 9,
    calm: Number.NEGATIVE_INFINITY,
    seat: an === 'sit' ? (st.seat ?? null) : null,
  };
  people.set(id, made);
  return made;
}

function change(m: Memory, an: PersonAnim, t: number, st: ActorState): void {
  let clip = t - m.since > SETTLED ? transOf(m.an, an) : null;
  if (clip === 'umbopen' && st.trans === false) clip = null;
  m.from = m.an;
  m.an = an;
  m.since = t;
  m.calm = t;
  m.tr = clip;
  m.trT = t;
  m.t0 = clip && !TR_FROM.includes(clip) ? t + clipLength(clip) : t;
}

/** Brings the person's memory up to this moment. */
export function remember(id: string, an: PersonAnim, t: number, reacting: boolean, st: ActorState): Memory {
  const m = people.get(id);
  if (!m) return meet(id, an, t, reacting, st);
  if (t < m.t || t > m.t + LONGEST_GAP) {
    m.an = an;
    m.tr = null;
    m.t0 = t;
    m.since = t - 9;
    m.calm = Number.NEGATIVE_INFINITY;
    m.reacting = reacting;
  } else if (an !== m.an) change(m, an, t, st);
  m.t = t;
  if (an === 'sit') m.seat = st.seat ?? null;
  if (reacting && !m.reacting && !m.tr && !NEVER_STARTLED.includes(an)) {
    m.tr = 'notice';
    m.trT = t;
  }
  m.reacting = reacting;
  if (m.tr && t - m.trT >= clipLength(m.tr)) {
    // What follows a clip that played over the old animation begins only now.
    if (TR_FROM.includes(m.tr)) m.t0 = m.trT + clipLength(m.tr);
    // Nobody sits down before his umbrella is closed.
    m.tr = m.tr === 'umbclose' && an === 'sit' ? 'sitdown' : null;
    if (m.tr) {
      m.trT = m.t0;
      m.t0 += clipLength(m.tr);
    }
  }
  return m;
}
