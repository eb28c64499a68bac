// Plucked strings: guitars, shamisen and koto.
import { onSample } from '../../kit/nodes';
import { ksBuffer, type StringKind } from '../../kit/strings';
import { type Desk, type LayerName, lay } from './layers';
import { envelope } from './sound';

function string({ E }: Desk, kind: StringKind, note: number, dest: AudioNode, t: number): AudioBufferSourceNode {
  const source = E.ctx.createBufferSource();
  source.buffer = ksBuffer(E, note, kind);
  source.connect(dest);
  source.start(onSample(E, t));
  return source;
}

/** A string that a hand stops at `damp` after it was plucked. */
function damped(
  desk: Desk,
  layer: LayerName,
  kind: StringKind,
  note: number,
  t: number,
  velocity: number,
  damp: readonly [after: number, tau: number],
  seconds: number,
): AudioBufferSourceNode {
  const level = envelope(desk, lay(desk, layer).in, t, velocity, 0.004, [t + damp[0], 0, damp[1]]);
  const source = string(desk, kind, note, level, t);
  source.stop(t + seconds);
  return source;
}

export function gtr(desk: Desk, note: number, t: number, velocity: number): number {
  damped(desk, 'gtr', 'koto', note, t, velocity, [0.12, 0.05], 0.6);
  return t + 0.6;
}

export function agtr(
  desk: Desk,
  layer: 'agtr' | 'chug',
  note: number,
  t: number,
  velocity: number,
  muted: boolean,
): number {
  const seconds = muted ? 0.4 : 2;
  damped(desk, layer, 'gtr', note, t, velocity, muted ? [0.07, 0.04] : [1.4, 0.3], seconds);
  return t + seconds;
}

/** The electric guitar: on long notes its arm dips the pitch. */
export function sgtr(desk: Desk, note: number, t: number, duration: number, velocity: number): number {
  const held = Math.max(0.18, duration);
  const seconds = Math.min(2, held + 0.5);
  const { playbackRate } = damped(desk, 'sgtr', 'gtr', note, t, velocity, [held, 0.08], seconds);
  if (duration > 0.6) {
    playbackRate.setValueAtTime(1, t + 0.45 * duration);
    playbackRate.linearRampToValueAtTime(0.993, t + 0.7 * duration);
    playbackRate.linearRampToValueAtTime(1, t + 0.95 * duration);
  }
  return t + seconds;
}

/** Left to ring. The finger takes a moment to leave the string: without it the first sample would jump. */
function free(desk: Desk, layer: LayerName, kind: StringKind, note: number, t: number, level: number) {
  return string(desk, kind, note, envelope(desk, lay(desk, layer).in, t, level, 0.002), t);
}

export function sham(desk: Desk, note: number, t: number, velocity: number): number {
  free(desk, 'sham', 'sham', note, t, 0.55 * velocity);
  return t + 1.4;
}

/** `bend`: semitones by which the left hand presses the string up. */
export function koto(
  desk: Desk,
  note: number,
  t: number,
  velocity: number,
  bend = 0,
  layer: 'koto' | 'karp' = 'koto',
): number {
  const { playbackRate } = free(desk, layer, 'koto', note, t, velocity);
  if (bend) {
    playbackRate.setValueAtTime(1, t + 0.12);
    playbackRate.linearRampToValueAtTime(2 ** (bend / 12), t + 0.2);
  }
  return t + 2.5;
}
