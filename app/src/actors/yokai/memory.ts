// What is remembered of each resting yokai between two drawings, so that it starts when the robot comes near; and what it does of its
// own accord.
import { onNewGame } from '../../core/new-game';
import { hash } from '../tones';
import type { YokaiState } from './motion';

interface Memory {
  /** When it last rested in sight. */
  t: number;
  /** The robot was near then. */
  rc: boolean;
  /** When its fright began. */
  rT: number;
}

const LONGEST_GAP = 0.7;
const MOST = 300;
const NEVER = -9;
const FRIGHT = 0.76;

const YTR = new Map<string, Memory>();
onNewGame(() => YTR.clear());

/** Brings its memory up to this moment. */
function remember(id: string, t: number, near: boolean): Memory {
  let m = YTR.get(id);
  if (!m) {
    if (YTR.size > MOST) YTR.clear();
    m = { t, rc: near, rT: NEVER };
    YTR.set(id, m);
  }
  if (t < m.t || t - m.t > LONGEST_GAP) {
    m.rc = near;
    m.rT = NEVER;
  }
  if (near && !m.rc) m.rT = t;
  m.rc = near;
  m.t = t;
  return m;
}

/** What a resting yokai shows; `f` is null as long as the state runs by itself. One record for all calls. */
export const rest = { st: 'garden' as YokaiState, f: null as number | null, turned: false };

function show(st: YokaiState, f: number | null = null, turned = false): void {
  rest.st = st;
  rest.f = f;
  rest.turned = turned;
}

/** Now and then it looks about, or stretches and yawns. */
function habit(asked: YokaiState, t: number, seed: number): void {
  const length = 9 + 6 * seed;
  const own = t + 29 * seed;
  const slot = Math.floor(own / length);
  const u = own - slot * length;
  const wish = hash(2.3 * slot + 5 * seed);
  if (u < 2.6 && wish < 0.45) show('idle', Math.floor((u / 2.6) * 8));
  else if (u < 2 && wish > 0.7) show('idle2', Math.floor((u / 2) * 8));
  else show(asked);
}

/** `behind`: the robot is at its back. */
export function restAt(id: string, asked: YokaiState, t: number, seed: number, near: boolean, behind: boolean): void {
  const since = t - remember(id, t, near).rT;
  if (since < FRIGHT) {
    const f = Math.min(7, Math.floor((since / FRIGHT) * 8));
    show('react', f, f > 3 && behind);
  } else if (near) show('idle', null, behind);
  else habit(asked, t, seed);
}
