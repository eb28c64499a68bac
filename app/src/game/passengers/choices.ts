// Which of his replies the robot gives a passenger, and why: by his character, mood and charge, the passenger's needs, what
// the player taught him by rating earlier replies, and the tip of the day. What a reply brings is in scenes.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import type { SceneChoice } from '../../data/passenger-scenes';
import { PASSENGERS } from '../../data/passengers';
import { hour, tripFromH } from '../clock/time';
import { hintIs } from '../player/hint-now';
import { state } from '../records';

/** Smaller values make him more predictable. */
const TEMPERATURE = 0.35;
const WORK = new Set(['chores', 'fix', 'gather']);

/** What weighs on every choice of one scene. */
interface Mind {
  id: string;
  care: string | undefined;
  formed: boolean;
  /** The only state in which he may be rude. */
  grumpy: boolean;
  tired: boolean;
  busy: boolean;
  /** They know each other. */
  met: boolean;
}

function robotBusy(h: number): boolean {
  if (WORK.has(state.act?.id ?? '')) return true;
  return !state.today?.trips && h > tripFromH() - 0.5 && h < CONFIG.TIME.lastTrip;
}

function mindOf(id: string): Mind {
  const { kind, brave, mood, energy } = state.robot;
  const h = hour();
  return {
    id,
    care: own(PASSENGERS, id)?.care,
    formed: Math.abs(kind) >= 15 || Math.abs(brave) >= 15,
    grumpy: kind < -15 && mood < -0.2,
    tired: energy < 0.3 || h < 6.5 || h >= 22,
    busy: robotBusy(h),
    met: (own(state.met, id)?.n ?? 0) >= 2,
  };
}

/** What the hour makes fitting to say to someone. */
function choiceCtx(id: string, choice: string): { bonus: number; why: string } | null {
  const h = hour();
  if (id === 'student' && choice === 'hurry' && h < 9.5) return { bonus: 1.4, why: 'late' };
  if (id === 'salaryman' && choice === 'wake' && h >= 17) return { bonus: 1, why: 'sleepy' };
  if (id === 'salaryman' && choice === 'tea' && h < 11) return { bonus: 0.6, why: 'tired' };
  return null;
}

const signs = (c: SceneChoice) => [Math.sign(c.fx.kind ?? 0), Math.sign(c.fx.brave ?? 0)] as const;

function tipScore(c: SceneChoice): number {
  const [kd, bd] = signs(c);
  const cost = c.cost ? 1 : 0;
  if (hintIs('kind')) return 0.9 * kd + 0.3 * cost;
  if (hintIs('brave')) return 0.9 * bd;
  return hintIs('rest') ? -0.4 * cost - 0.3 * Math.abs(bd) : 0;
}

/** What kindness is worth to this passenger. */
function careScore(c: SceneChoice, m: Mind, fitting: boolean): number {
  const [kd] = signs(c);
  let s = 0;
  if (m.care === 'elder' || m.care === 'child') {
    if (kd > 0) s += 1.2;
    else if (kd < 0 && !m.grumpy && !fitting) s -= 3;
  }
  if (m.care === 'tired' && kd > 0) s += 0.5;
  if (kd < 0 && !m.grumpy && !fitting && state.robot.kind > -15) s -= 0.8;
  if (m.met && kd > 0) s += 0.5;
  return s;
}

function score(c: SceneChoice, m: Mind): number {
  const { robot, mem } = state;
  const [kd, bd] = signs(c);
  const ctx = choiceCtx(m.id, c.id);
  let s = kd * (0.25 + 0.016 * robot.kind + 0.05 * mem.kind) + bd * (0.016 * robot.brave + 0.05 * mem.brave);
  if (!m.formed && kd > 0) s = Math.max(s, 0.35);
  if (Math.abs(robot.mood) > 0.3) s += 0.5 * kd * robot.mood;
  s += (ctx?.bonus ?? 0) + careScore(c, m, !!ctx);
  if (c.rude && !m.grumpy) s -= 3;
  if (c.busy && !m.busy && !m.grumpy) s -= 3;
  if (m.tired) s -= (c.cost ? 0.3 : 0) + (bd > 0 ? 0.4 : 0);
  s += tipScore(c) - (c.cost ? 0.15 : 0) + 0.04 * ((c.fx.trust ?? 0) + (c.fx.rep ?? 0));
  const rated = own(mem.pass, m.id);
  return rated?.id === c.id ? s + (rated.liked ? 0.7 : -0.7) : s;
}

function kindReason(m: Mind): string {
  const { kind, mood } = state.robot;
  if (m.care === 'elder' || m.care === 'child') return m.care;
  if (m.met) return `recall.${m.id}`;
  return kind > 15 ? 'kind' : mood > 0.3 ? 'goodMood' : 'gentle';
}

function reason(c: SceneChoice, m: Mind): string {
  const { kind, brave, mood } = state.robot;
  const [kd, bd] = signs(c);
  const rated = own(state.mem.pass, m.id);
  if (rated?.id === c.id) return rated.liked ? 'memory' : 'learn';
  if ((kd > 0 && hintIs('kind')) || (bd > 0 && hintIs('brave'))) return 'hint';
  const ctx = choiceCtx(m.id, c.id);
  if (ctx) return ctx.why;
  if (c.busy) return m.busy ? 'busy' : 'grumpy';
  if (kd < 0) return m.grumpy ? 'grumpy' : kind < -15 ? 'strict' : 'learn';
  if (kd > 0 || c.cost) return kindReason(m);
  if (bd > 0) return brave > 15 ? 'brave' : mood > 0.3 ? 'goodMood' : 'curious';
  return m.tired ? 'tired' : brave < -15 ? 'careful' : 'learn';
}

const affordable = (c: SceneChoice) => Object.entries(c.cost ?? {}).every(([id, n]) => (state.res[id] ?? 0) >= n);

/** Draws by the scores; index -1 when he can afford none of them. */
export function robotChoose(id: string, choices: readonly SceneChoice[]): { i: number; why: string } {
  const mind = mindOf(id);
  const scores = choices.map((c) => (affordable(c) ? score(c, mind) : Number.NEGATIVE_INFINITY));
  const best = Math.max(...scores);
  if (!(best > Number.NEGATIVE_INFINITY)) return { i: -1, why: 'learn' };
  const weights = scores.map((s) => Math.exp((s - best) / TEMPERATURE));
  let left = rnd() * weights.reduce((sum, w) => sum + w, 0);
  let i = -1;
  for (let k = 0; k < choices.length; k++) {
    if (!weights[k]) continue;
    i = k;
    left -= weights[k];
    if (left <= 0) break;
  }
  return { i, why: reason(choices[i], mind) };
}
