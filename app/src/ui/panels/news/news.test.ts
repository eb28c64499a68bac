import { afterEach, expect, it } from 'vitest';
import { QM } from '../../../core/qm';
import './log';
import { changesSince, chItems, verCmp } from './versions';

afterEach(() => {
  QM.lang = 'en';
});

it('compares versions by number, and takes what is missing for 0', () => {
  const cases = [
    ['0.10.0', '0.9.1', 1],
    ['0.9', '0.9.0', 0],
    ['0.16.1', '0.16.2', -1],
    [undefined, '0.0.1', -1],
    ['0.x.1', '0.0.1', 0],
  ] as const;
  for (const [a, b, sign] of cases) expect(Math.sign(verCmp(a, b)), `${a} and ${b}`).toBe(sign);
});

it('tells every version newest first, in full in each language', () => {
  const all = changesSince('0');
  expect(all.map(({ v }) => v).slice(0, 3)).toEqual(['0.22.1', '0.22.0', '0.21.0']);
  for (const { v, items } of all) {
    const lengths = Object.values(items!).map((lines) => lines.filter((line) => line.trim()).length);
    expect(lengths, v).toEqual(Array(5).fill(items!.en!.length));
  }
  expect(changesSince('0.16.0')).toEqual(all.filter(({ v }) => verCmp(v, '0.16.0') > 0));
});

it('falls back to English, then to Russian', () => {
  QM.lang = 'de';
  expect(chItems({ v: '1', items: { en: ['a'], ru: ['b'] } })).toEqual(['a']);
  expect(chItems({ v: '1', items: { ru: ['b'] } })).toEqual(['b']);
  expect(chItems({ v: '1' })).toEqual([]);
});
