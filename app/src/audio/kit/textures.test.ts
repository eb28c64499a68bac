/*
 * Builds each kind of texture on a minimal context at a low sample rate, then checks its length,
 * its peak, its sound in each second and its reuse.
 */
import { expect, test } from 'vitest';
import { type TextureKind, texture } from './textures';

const context = {
  sampleRate: 8000,
  createBuffer: (_channels: number, length: number) => {
    // Made once per buffer, outside `getChannelData`, so the test reads the same samples that
    // `texture` wrote.
    const data = new Float32Array(length);
    return { length, getChannelData: () => data };
  },
} as unknown as BaseAudioContext;

test.each<TextureKind>(['stream', 'rustle', 'patter', 'sizzle'])('%s is full, loops and is computed once', (kind) => {
  const buffer = texture(context, kind, 5);
  const data = buffer.getChannelData(0);
  // 8000 samples a second × 5 seconds.
  expect(data).toHaveLength(40000);
  expect(data.reduce((peak, x) => Math.max(peak, Math.abs(x)), 0)).toBeCloseTo(0.8);
  // No second is empty, the last and the first included.
  for (let s = 0; s < 5; s++) expect(data.slice(s * 8000, (s + 1) * 8000).some((x) => Math.abs(x) > 0.1)).toBe(true);
  // The cache holds the buffer only weakly, but a weak reference can't empty within one
  // synchronous run.
  expect(texture(context, kind, 5)).toBe(buffer);
});
