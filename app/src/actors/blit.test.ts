/*
 * Checks that `put` stands a frame on its spot, returns the right box and leaves out what can't be
 * seen, and that the frame cache reuses memory without spoiling pictures. The cases share the
 * module's cache, and the last two flood it with thousands of keys to force its turnover.
 */
import { describe, expect, it } from 'vitest';
import { Surface } from '../art/surface';
import { put } from './blit';
import { frame } from './frames';
import { P, R } from './kit';
import type { ActorState } from './state';

/** A post, three wide and ten high, with a light head above its right edge. */
const post = frame('post', 48, 48, 24, 42, () => {
  R(-1, -9, 3, 10, '#204080');
  P(1, -10, '#ffffff');
});
const stage = () => new Surface(100, 100);
/**
 * Copied because `put` overwrites one shared box with every drawing.
 */
const boxOf = (state: ActorState) => ({ ...put(stage().getContext(), post, 50, 60, state) });

describe('a figure on its spot', () => {
  // The post's box starts one column left of the feet and ten rows above them: 50 - 1 = 49 and 60
  // - 10 = 50. At twice the size that is 50 - 2 = 48 and 60 - 20 = 40.
  it.each<[string, ActorState, object]>([
    ['facing right', {}, { x: 49, y: 50, w: 3, h: 11 }],
    ['facing left', { dir: -1 }, { x: 49, y: 50, w: 3, h: 11 }],
    ['twice as large', { scale: 2 }, { x: 48, y: 40, w: 6, h: 22 }],
    ['hardly smaller', { scale: 0.97 }, { x: 49, y: 50, w: 3, h: 11 }],
    ['with nothing given', { scale: null, z: null, alpha: null, dir: null }, { x: 49, y: 50, w: 3, h: 11 }],
  ])('stands with its feet there, %s', (_how, state, box) => {
    expect(boxOf(state)).toEqual(box);
  });

  it('shrinks and pales with distance, and keeps its thin parts', () => {
    const height = (state: ActorState) => boxOf(state).h!;
    // Full depth scales by 0.8, and 11 rows become 8.8, rounded to 9.
    expect(height({ z: 1 })).toBe(9);
    expect(height({ scale: 0.5 })).toBeLessThan(7);
    expect(boxOf({ scale: 0.3 }).w).toBeGreaterThan(0);
  });

  it('is not there when nothing of it can be seen', () => {
    const picture = stage();
    // The shadow is asked for as well, to show that nothing is drawn before the return.
    expect(put(picture.getContext(), post, 50, 60, { alpha: 0, shadow: true })).toBeNull();
    expect(picture.px.some(Boolean)).toBe(false);
    expect(put(picture.getContext(), post, 50, 60, { alpha: 1.5 })).not.toBeNull();
  });

  it('shows nothing of those whose memory it has taken over', () => {
    // Enough to turn the cache over twice, so that the first blocks give their pixels back. The
    // corners span the same 12 by 20 and can get a piece that was solid red.
    for (let i = 0; i < 3100; i++) frame(`block ${i}`, 48, 48, 24, 42, () => R(-5, -19, 12, 20, '#c02020'));
    const corners = frame('corners', 48, 48, 24, 42, () => {
      P(-5, -19, '#ffffff');
      P(6, 0, '#ffffff');
    });
    const picture = stage();
    put(picture.getContext(), corners, 50, 60, {});
    expect(picture.px.filter(Boolean)).toHaveLength(2);
  });

  it('stays the same while the memory of a crowd that has gone is given back', () => {
    const person = () => frame('who stays', 48, 48, 24, 42, () => R(-1, -9, 3, 10, '#204080'));
    const before = person();
    // Kept apart, since the frame stays the same object while its picture is replaced.
    const first = before.c;
    for (let i = 0; i < 4700; i++) {
      frame(`tall ${i}`, 48, 48, 24, 42, () => R(-10, -23, 20, 24, '#c02020'));
      // Asking this often keeps the person from being dropped between two turnovers.
      if (i % 1000 === 0) person();
    }
    for (let i = 0; i < 4700; i++) {
      // Tiny pictures can't use the pieces left by the tall ones, so the spare memory stays large
      // enough to be let go.
      frame(`bird ${i}`, 48, 48, 24, 42, () => R(0, 0, 2, 2, '#c02020'));
      if (i % 1000 === 0) person();
    }
    expect(person()).toBe(before);
    expect(before.c).not.toBe(first);
    expect(before.c.px.filter(Boolean)).toHaveLength(30);
  });
});
