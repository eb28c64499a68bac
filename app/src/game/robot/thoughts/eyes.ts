// The robot's eyes: their shape follows his gestures and his mood, his pupils what he looks at, his lids how tired he is, and in the dark
// they glow.
import { rnd } from '../../../core/chance';
import { own } from '../../../data/lookup';
import { SOUL } from '../../../data/soul';
import { R, state } from '../../records';
import { clamp, hundredths } from '../../shared/maths';
import { inTunnel } from './topics';

const BLINK = 0.13;

const LOOKS_UP = new Set(['cloudwatch', 'sunset', 'stretch']);
const LOOKS_DOWN = new Set(['sigh', 'cry']);
const SHY = new Set(['hug', 'blush']);
const BENT_OVER = new Set(['read', 'feed', 'water', 'fix']);

const asleep = () => !state.robot.awake || R.robot.anim === 'sleep';

function shape(): string {
  const { mood, energy } = state.robot;
  const { anim } = R.robot;
  if (anim === 'celebrate') return 'happy';
  if (anim === 'fight') return 'angry';
  if (asleep()) return 'sleepy';
  const { em } = R.v12;
  if (em) return own(SOUL.EYE, em) ?? 'round';
  if (mood > 0.45) return 'happy';
  if (mood < -0.4) return 'sad';
  return energy < 0.18 ? 'sleepy' : 'round';
}

function pupilRow(em: string | null, anim: string): number {
  if (em && LOOKS_UP.has(em)) return -0.8;
  if (BENT_OVER.has(anim) || (em && LOOKS_DOWN.has(em))) return 0.55;
  return em && SHY.has(em) ? 0.1 : 0;
}

function look(dt: number): void {
  const { em, gaze, eyes } = R.v12;
  const { target, x, anim } = R.robot;
  const side = em === 'sunset' ? 0.8 : target ? clamp((target.x - x) / 30, -1, 1) : 0;
  const step = Math.min(1, 6 * dt);
  gaze.x += (side - gaze.x) * step;
  gaze.y += (pupilRow(em, anim) - gaze.y) * step;
  eyes.pupil.x = hundredths(gaze.x);
  eyes.pupil.y = hundredths(gaze.y);
}

function blink(dt: number): void {
  const mind = R.v12;
  if (mind.blink > 0) mind.blink -= dt;
  mind.blinkT -= dt;
  if (mind.blinkT > 0) return;
  mind.blinkT = 2.6 + rnd() * 3.6;
  mind.blink = BLINK;
}

function lid(): number {
  const { em, eyes, blink: closed } = R.v12;
  if (closed > 0 || asleep()) return 1;
  if (eyes.shape === 'sleepy') return 0.62;
  if (em === 'yawn') return 0.5;
  if (eyes.shape === 'happy') return 0.25;
  return 0.08 + 0.8 * Math.max(0, 0.35 - state.robot.energy);
}

function glow(): number {
  if (asleep()) return 0.12;
  const { em } = R.v12;
  const dark = R.hourV >= 19 || R.hourV < 5 || inTunnel();
  return (dark ? 0.95 : 0.6) + 0.15 * state.robot.mood + (em === 'proud' || em === 'sunset' ? 0.2 : 0);
}

export function eyesUpdate(dt: number): void {
  const { eyes } = R.v12;
  eyes.shape = shape();
  look(dt);
  blink(dt);
  eyes.lid = hundredths(lid());
  eyes.glow = hundredths(clamp(glow(), 0, 1));
}
