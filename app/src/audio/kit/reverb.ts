// The echo of a soft, open place. Convolution is the dearest part of all sound, so it runs once, for both ears together.
import type { Workbench } from '../engine/types';
import { G, whiteNoise } from './nodes';

const PRE_DELAY = 0.015;
/** Seconds: the rest has sunk by 47 decibels and more, and would cost the convolution one more of its longest blocks. */
const HEARD = 1.92;

/** Noise that dies away after a short silence. */
function makeImpulse(ctx: BaseAudioContext, seconds: number, decay: number): AudioBuffer {
  const length = Math.floor(ctx.sampleRate * seconds);
  const pre = Math.floor(ctx.sampleRate * PRE_DELAY);
  const buffer = ctx.createBuffer(1, Math.floor(ctx.sampleRate * HEARD), ctx.sampleRate);
  const data = buffer.getChannelData(0);
  const white = whiteNoise();
  let low = 0;
  for (let i = pre; i < data.length; i++) {
    low = 0.55 * low + 0.45 * white();
    data[i] = low * (1 - (i - pre) / (length - pre)) ** decay * 0.6;
  }
  return buffer;
}

/** Seconds between the two copies that make the echo wide. */
const WIDTH = 0.019;
/** Makes up for what both copies together add, and for what sounds from the sides lose on their way into one channel. */
const LEVEL = 0.8;

/**
 * Answers its input. One ear hears a second copy added, the other the same taken away: each gets its own half of all pitches, so the
 * echo seems to come from everywhere, and both together are the plain echo.
 */
export function makeReverb(E: Workbench, dest: AudioNode): AudioNode {
  const { ctx } = E;
  const room = ctx.createConvolver();
  room.channelCount = 1;
  room.channelCountMode = 'explicit';
  E.soon(() => {
    room.buffer = makeImpulse(ctx, 2.1, 2.2);
  });
  const ears = ctx.createChannelMerger(2);
  ears.connect(G(E, LEVEL, dest));
  const copy = ctx.createDelay(WIDTH);
  copy.delayTime.value = WIDTH;
  room.connect(copy);
  for (const from of [room, copy]) from.connect(ears, 0, 0);
  room.connect(ears, 0, 1);
  copy.connect(G(E, -1)).connect(ears, 0, 1);
  return room;
}
