// The echo of a soft, open place: noise that dies away after a short silence.
import { whiteNoise } from './nodes';

const PRE_DELAY = 0.015;

export function makeImpulse(ctx: BaseAudioContext, seconds: number, decay: number): AudioBuffer {
  const length = Math.floor(ctx.sampleRate * seconds);
  const pre = Math.floor(ctx.sampleRate * PRE_DELAY);
  const buffer = ctx.createBuffer(2, length, ctx.sampleRate);
  const white = whiteNoise();
  for (const channel of [0, 1]) {
    const data = buffer.getChannelData(channel);
    let low = 0;
    for (let i = pre; i < length; i++) {
      low = 0.55 * low + 0.45 * white();
      data[i] = low * (1 - (i - pre) / (length - pre)) ** decay * 0.6;
    }
  }
  return buffer;
}
