/*
 * Checks how a caller's loose record becomes colours and a config: unknown or inherited names must
 * fall back to the defaults, numbers are clamped and rounded, and older field names still count.
 * Calls of config refill one shared record, so each row compares its result at once.
 */
import { describe, expect, it } from 'vitest';
import { config } from './config';
import { mix, resolveCol } from './paint/palette';
import type { RigParams } from './params';

describe('what a draw knows of the robot', () => {
  it.each([
    ['#ABC', '#ABC'],
    ['#abcd', 'x'],
    ['#12345g', 'x'],
    ['teal', '#3fb6a8'],
    ['rust', 'x'],
    ['constructor', 'x'],
    [5, 'x'],
    [null, 'x'],
  ])('resolves the colour %s to %s', (value, colour) => expect(resolveCol(value, 'x')).toBe(colour));

  // Halfway between 0 and 255 is 127.5, which becomes 128.
  it('rounds half a step of a blended channel up', () =>
    expect(mix('#000000', '#ffffff', 0.5)).toBe('rgb(128,128,128)'));

  // Only the named fields are compared. Rust 0.6 gives 2.4 and so level 2, while 0.625 gives 2.5
  // and so level 3.
  it.each<[RigParams, Partial<ReturnType<typeof config>>]>([
    [{}, { head: 'box', body: 'box', arms: 'hands', legs: 'legs', ant: 'single', rn: 0, hold: null, seat: null }],
    [
      { parts: { head: 'constructor', antenna: 'x' }, legs: 'wheels' },
      { head: 'box', legs: 'wheels', ant: 'single' },
    ],
    [{ parts: { body: 'slim', arms: 'long', legs: 'treads' } }, { bw: 8, bh: 10, shN: 4, shF: -6, la: 4, hip: -5 }],
    [{ rust: 0.6 }, { rn: 2 }],
    [{ rust: 0.625 }, { rn: 3 }],
    [{ rust: -1 }, { rn: 0 }],
    [{ rust: 2 }, { rn: 4 }],
    [
      { seat: 0, mood: null },
      { seat: 0, mood: 0 },
    ],
    [{ holding: 'watering_can' }, { hold: 'can' }],
    [{ arms: 'lantern' }, { hold: 'lantern' }],
    [{ arms: 'pincer' }, { hold: null }],
    [{ scarf: true }, { wn: 'red_scarf' }],
  ])('%j', (record, expected) => expect(config(record)).toMatchObject(expected));

  // An unknown paint such as rust falls back to the default main colour.
  it('takes the old paint field as the main colour', () => {
    expect(config({ paint: 'sakura' }).pal.m).toBe('#f19cb8');
    expect(config({ paint: 'rust' }).pal.m).toBe('#5f9d8d');
  });
});
