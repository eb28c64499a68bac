// The echo of a soft, open place: noise that dies away after a short silence.
import { whiteNoise } from './nodes';

const PRE_DELAY = 0.015;

export function makeImpulse(ctx: BaseAudioContext, seconds: number, decay: number): AudioBuffer {
  const length = Math.floor(ctx.sampleRate * seconds);
  const pre = Math.floor(ctx.sampleRate * PRE_DELAY);
  const buffer = ctx.createBuffer(2, length, ctx.sampleRate);
  const white = whiteNoise();
  const [left, right] = [buffer.getChannelData(0), buffer.getChannelData(1)];
  let [a, b] = [0, 0];
  for (let i = pre; i < length; i++) {
    const level = (1 - (i - pre) / (length - pre)) ** decay * 0.6;
    a = 0.55 * a + 0.45 * white();
    b = 0.55 * b + 0.45 * white();
    left[i] = a * level;
    right[i] = b * level;
  }
  return buffer;
}
