// Lays an emote over the pose of a clip: fades it in and out, keeps the legs with the clip where only the upper body is
// free, and lets face, hands and things switch in the middle of the fades.
import type { RigConfig } from '../config';
import { ease } from '../maths';
import type { RigParams } from '../params';
import { blendNumbers, copyNumbers, type EyeOverride, eyeO, newPose, type Pose } from '../pose/pose';
import { emoteLength, playEmote } from './emotes/index';
import { type Motion, moment } from './moment';
import { LOCO, SEATED } from './traits';

/** What stays with the clip when the legs are not free. */
const LEGF = ['fNx', 'fNy', 'fFx', 'fFy', 'by', 'air', 'bx'] as const;
/** What cannot blend and stays with the clip below half weight; the eye override belongs to it with its content. */
const DISC = [
  ...(['expr', 'mouth', 'item', 'hm', 'tip', 'gripN', 'gripF', 'ifree', 'iv', 'fx', 'fxT', 'bN', 'bF'] as const),
  ...(['fkN', 'fkF', 'blink', 'noNeck', 'lamp', 'view', 'blush', 'antC', 'fx2', 'fxT2', 'ak', 'tear'] as const),
] as const;

const base = newPose();
const baseEye: EyeOverride = {};

function copyFields<K extends keyof Pose>(to: Pose, from: Pose, fields: readonly K[]): void {
  for (const field of fields) to[field] = from[field];
}

function copyEye(to: EyeOverride, from: EyeOverride): void {
  to.sL = from.sL;
  to.sR = from.sR;
  to.lid = from.lid;
  to.lidL = from.lidL;
  to.lidR = from.lidR;
  to.px = from.px;
  to.py = from.py;
  to.glow = from.glow;
}

function overlay(P: Pose, c: RigConfig, id: string, te: number, w: number, t: number, upper: boolean): void {
  copyNumbers(base, P);
  copyFields(base, P, DISC);
  const hadEye = P.eye !== null;
  if (P.eye) copyEye(baseEye, P.eye);
  playEmote(P, c, id, te, t, upper, moment.params);
  blendNumbers(P, base, P, w);
  if (upper) copyFields(P, base, LEGF);
  if (w >= 0.5) return;
  copyFields(P, base, DISC);
  if (hadEye) copyEye(eyeO(P), baseEye);
  else P.eye = null;
}

/** An emote as one of his own habits, `te` seconds after it began. */
export function layer21(P: Pose, c: RigConfig, id: string, te: number, t: number, upper: boolean): void {
  const length = emoteLength(id);
  if (te <= 0 || te >= length) return;
  overlay(P, c, id, te, ease(Math.min(1, te / 0.25, (length - te) / 0.3)), t, upper);
}

/** Seconds into the emote that the caller asks for, or −1 without one. */
function emoteTime(params: RigParams): number {
  const emote = params.emote;
  if (!emote) return -1;
  const length = emoteLength(emote.id);
  if (!length) return -1;
  const at = emote.t ?? 0;
  // A whole share ends just before the end, so that the gesture fades instead of being cut.
  return emote.f ? at * length * 0.999 : at;
}

/** Lays the caller's emote over the pose. */
export function applyEmote(P: Pose, c: RigConfig, params: RigParams, anim: string, t: number, L: Motion): void {
  const te = emoteTime(params);
  if (te < 0) return;
  const id = params.emote!.id;
  const length = emoteLength(id);
  if (te >= length) return;
  const upper = L.moving > 0 || LOCO.has(anim) || SEATED.has(anim) || (anim === 'read' && c.seat !== null);
  const w = ease(Math.min(1, te / 0.2, (length - te) / 0.3));
  overlay(P, c, id, te, w, t, upper);
}
