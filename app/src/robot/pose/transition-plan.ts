// Plans the short way from one occupation to the next, once the new pose is known: which parts it has, in which order and how long.
// How each of them moves him is transition-play.ts's matter.
import { CROUCH21, GIFT21, HEAVY, LOCO, MOVE_OK, SEATED, SOC21 } from '../clips/traits';
import type { RigConfig } from '../config';
import { counts, nextNumber, type RigState } from './memory';
import type { Pose } from './pose';

type Posture = 'stand' | 'sit' | 'crouch' | 'loco';
type BodyPart = 'shift' | 'lower' | 'push' | 'rise' | 'settle';
export type OutPart = 'stow' | 'put' | 'give';
type InPart = 'draw' | 'lift' | 'take';
export type PartKind = BodyPart | OutPart | InPart | 'dust' | 'rel';

/** Body part and its seconds for each change of posture. */
export const TRANS: Readonly<Record<`${Posture}>${Posture}`, readonly [BodyPart, number]>> = {
  'stand>stand': ['shift', 0.3],
  'stand>sit': ['lower', 0.4],
  'stand>crouch': ['lower', 0.34],
  'stand>loco': ['push', 0.3],
  'sit>stand': ['rise', 0.4],
  'sit>sit': ['shift', 0.3],
  'sit>crouch': ['rise', 0.4],
  'sit>loco': ['rise', 0.4],
  'crouch>stand': ['rise', 0.34],
  'crouch>sit': ['lower', 0.36],
  'crouch>crouch': ['shift', 0.3],
  'crouch>loco': ['rise', 0.34],
  'loco>stand': ['settle', 0.32],
  'loco>sit': ['lower', 0.42],
  'loco>crouch': ['lower', 0.36],
  'loco>loco': ['shift', 0.3],
};

/** Seconds of what the hands do. */
export const TRANS_ITEM = {
  stow: 0.26,
  put: 0.36,
  give: 0.36,
  draw: 0.26,
  lift: 0.4,
  take: 0.36,
  dust: 0.26,
  rel: 0.22,
} as const;

const TR_MAX = 0.8;
/** A stroking hand is felt at once, so the clip runs while the pose still joins it. */
const AT_ONCE = 0.12;

/** Kind, start and end in seconds. */
type Part = [kind: PartKind, from: number, to: number];

export interface RigTransition {
  t0: number;
  D: number;
  parts: Part[];
  /** The body part. */
  body: Part;
  out: Part | null;
  inn: Part | null;
  dust: Part | null;
  /** The old thing with the way it was held, and the new one. */
  oi: string | null;
  ohm: Pose['hm'];
  ni: string | null;
  /** Seconds during which the feet stay planted. */
  root: number;
  n: number;
  key: string;
  seq: string;
}

/** The class of posture that an occupation belongs to; `drop` is how far his body is lowered. */
export function post21(anim: string | null, drop: number, c: RigConfig): Posture {
  if (anim === null) return 'stand';
  if (LOCO.has(anim) || anim === 'board' || anim === 'b16_climb') return 'loco';
  if (SEATED.has(anim) || (anim === 'read' && c.seat !== null)) return 'sit';
  return CROUCH21.has(anim) || (c.legs === 'legs' && drop >= 1.7) ? 'crouch' : 'stand';
}

/** How a class with a thing in the hands is written. */
export const withThing = (posture: Posture, id: string | null) =>
  id ? `${posture}+${HEAVY.has(id) ? 'load' : 'tool'}` : posture;

type Step = [PartKind, number];

/** Lines the parts up without gaps, squeezed when they take too long. */
function schedule(steps: readonly Step[]): Part[] {
  const sum = steps.reduce((total, [, seconds]) => total + seconds, 0);
  const k = Math.min(1, TR_MAX / sum);
  let at = 0;
  return steps.map(([kind, seconds]) => {
    const from = at;
    at += seconds * k;
    return [kind, from, at];
  });
}

function outPart(old: string, s: RigState, social: boolean): OutPart {
  if (HEAVY.has(old) && s.snap.hm === 'both') return 'put';
  return GIFT21.has(old) && social ? 'give' : 'stow';
}

function inPart(thing: string, P: Pose, social: boolean, from: Posture): InPart {
  if (HEAVY.has(thing) && P.hm === 'both') return 'lift';
  return GIFT21.has(thing) && (social || from === 'crouch') ? 'take' : 'draw';
}

function order(f: Posture, g: Posture, body: Step, out: Step | null, inn: Step | null): Step[] {
  if (g === 'loco') return (body[0] === 'rise' ? [out, body, inn] : [out, inn, body]).filter((p) => p !== null);
  return (f === 'loco' ? [body, out, inn] : [out, body, inn]).filter((p) => p !== null);
}

function rootTime(anim: string, f: Posture, parts: readonly Part[], D: number): number {
  if (!LOCO.has(anim) && !MOVE_OK.has(anim)) return 0;
  const [kind, from] = parts[parts.length - 1];
  if (kind === 'push') return from + 0.1;
  return kind === 'shift' && f === 'loco' ? from : D;
}

/** Plans the way into the pose of a new occupation and answers how long it takes before the clip may run. */
export function plan21(s: RigState, P: Pose, c: RigConfig, anim: string, t: number, thingOnly: boolean): number {
  const f = post21(s.pAnim, s.snap.by, c);
  const g = post21(anim, P.by, c);
  const atOnce = anim === 'petted';
  const old = s.snap.item;
  const ni = P.item;
  const social = SOC21.has(s.pAnim ?? '') || SOC21.has(anim);
  const swap = old !== ni && !atOnce;
  const out = swap && old ? outPart(old, s, social) : null;
  const inn = swap && ni ? inPart(ni, P, social, f) : null;
  const body: Step = atOnce ? ['shift', AT_ONCE] : thingOnly ? ['shift', 0.3] : [...TRANS[`${f}>${g}`]];
  const steps = order(f, g, body, out && [out, TRANS_ITEM[out]], inn && [inn, TRANS_ITEM[inn]]);
  if (!ni && f === 'crouch' && (g === 'stand' || g === 'loco') && !atOnce) steps.push(['dust', TRANS_ITEM.dust]);
  if (out && steps[steps.length - 1][0] === out) steps.push(['rel', TRANS_ITEM.rel]);
  const parts = schedule(steps);
  const D = parts[parts.length - 1][2];
  const find = (kind: PartKind | null) => parts.find((part) => part[0] === kind) ?? null;
  const key = `${withThing(f, old)}>${withThing(g, ni)}`;
  const seq = steps.map(([kind]) => kind).join('+');
  s.tr = {
    t0: t,
    D,
    parts,
    body: find(body[0])!,
    out: find(out),
    inn: find(inn),
    dust: find('dust'),
    oi: old,
    ohm: s.snap.hm,
    ni,
    root: rootTime(anim, f, parts, D),
    n: nextNumber(),
    key,
    seq,
  };
  counts.withTr++;
  const kind = `${key} = ${seq}`;
  counts.kinds.set(kind, (counts.kinds.get(kind) ?? 0) + 1);
  return atOnce ? 0 : D;
}
