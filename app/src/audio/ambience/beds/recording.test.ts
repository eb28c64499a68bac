// On the page a bed's unchanging part comes from a recording, which is made once and may be ready too late.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SoundEngine } from '../../engine/engine';
import { FakeContext } from '../../fake-context';
import { longNoise } from '../../kit/loops';
import { bedStream } from './water';

const recorded = vi.fn();
class Studio extends FakeContext {
  startRendering = async () => {
    recorded();
    // 106000 samples: the 13 seconds that are played and the quarter second that closeLoop folds
    // into the beginning.
    return { ...this.createBuffer(2, 13.25 * 8000, 8000), numberOfChannels: 2 };
  };
}

let E: SoundEngine;
beforeEach(() => {
  vi.stubGlobal('OfflineAudioContext', Studio);
  E = new SoundEngine(new FakeContext() as unknown as BaseAudioContext, true);
});
afterEach(() => vi.unstubAllGlobals());

/** Lets the recording be made. */
async function wait(): Promise<void> {
  // A recording advances by turns through the engine's queued work and through promises, so each
  // round serves both.
  for (let i = 0; i < 200; i++) {
    E.workOff();
    await Promise.resolve();
  }
}

it('records once, plays the whole seconds of it, and leaves out a bed that is over', async () => {
  const [heard, over] = [bedStream(E, E.natIn), bedStream(E, E.natIn)];
  // Set before the recording is ready, so replay has to turn back when it arrives.
  over.over = true;
  await wait();
  expect(recorded).toHaveBeenCalledOnce();
  expect(heard.stop).toHaveLength(1);
  expect(heard.stop[0]).toMatchObject({ seconds: 13, buffer: { length: 106000 } });
  expect(over.stop).toEqual([]);
});

// Recordings outlive a single engine, as they are kept per module: run after the test above, this
// one plays what was recorded there.
it('is shorter than the noise in it: an end that runs into the same noise as the beginning would swell', async () => {
  const bed = bedStream(E, E.natIn);
  await wait();
  const [{ buffer }] = bed.stop as unknown as AudioBufferSourceNode[];
  expect(longNoise(E).duration).toBeGreaterThan(buffer!.duration);
});
