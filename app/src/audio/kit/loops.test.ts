/*
 * Leads a `Wandering` through a minute of fake time, records when and where each source starts and
 * stops, and checks the overlaps and leaps.
 */
import { expect, it } from 'vitest';
import { FakeContext } from '../fake-context';
import { Wandering } from './loops';

it('wanders through its recording without a gap, and never plays on where it would have gone anyway', () => {
  const clock = new FakeContext();
  const pieces: { from: number; place: number; to: number }[] = [];
  const createBufferSource = () => {
    const piece = { from: 0, place: 0, to: Number.POSITIVE_INFINITY };
    pieces.push(piece);
    return Object.assign(clock.createBuffer(1, 0, 8000), {
      connect() {},
      start: (from: number, place: number) => Object.assign(piece, { from, place }),
      stop: (to: number) => Object.assign(piece, { to }),
    });
  };
  const ctx = Object.assign(clock, { createBufferSource }) as unknown as BaseAudioContext;
  const buffer = clock.createBuffer(1, 8 * 8000, 8000) as unknown as AudioBuffer;
  const water = new Wandering({ ctx, soon() {} }, buffer, ctx.destination, 0.5);
  for (; clock.currentTime < 60; clock.currentTime += 0.05) water.goOn(clock.currentTime + 0.15, clock.currentTime);

  expect(pieces.length).toBeGreaterThan(9);
  // The last piece is left out because nothing has stopped it yet.
  for (const [i, { from, place, to }] of pieces.slice(0, -1).entries()) {
    const next = pieces[i + 1];
    expect(to - next.from).toBeCloseTo(0.5);
    // How far the new place lies from where the old piece would have been, round a buffer of 8 s;
    // adding 80 keeps the remainder positive. Leaps of 0.2 to 0.8 of the buffer give 1.6 to 6.4.
    const leap = (next.place - place - (next.from - from) + 80) % 8;
    expect(leap).toBeGreaterThan(1.5);
    expect(leap).toBeLessThan(6.5);
  }
});
