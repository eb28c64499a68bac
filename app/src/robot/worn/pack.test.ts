import { describe, expect, it } from 'vitest';
import { plateName } from '../body/nameplate';
import type { PackChoice } from '../params';
import { PK, packCfg, pkKind } from './pack';

describe('the pack', () => {
  it.each<[PackChoice | null, object]>([
    [null, { on: 0, n: 0, sig: '' }],
    [{}, { on: 1, bag: 0, n: 0, sig: '', first: 'bundle' }],
    [{ full: 1 }, { n: 5, sig: 'ufbko' }],
    [
      { items: ['saba'], full: 0.5, kind: 'rucksack' },
      { bag: 1, n: 3, sig: 'fff', first: 'fish' },
    ],
    [
      { items: ['tea', 'x'], full: 0.4 },
      { n: 2, sig: 'bu' },
    ],
    [{ full: 0.001 }, { n: 0 }],
    [{ full: 0.0011 }, { n: 1 }],
    [{ full: 0.2 }, { n: 1 }],
    [{ full: 0.21 }, { n: 2 }],
  ])('%j', (pack, expected) => {
    packCfg({ pack });
    expect(PK).toMatchObject(expected);
  });

  it('finds the look of a longer id by what it holds', () =>
    expect(['dried_tai', 'teacup', 'curtain'].map(pkKind)).toEqual(['fish', 'bottle', 'fish']));
});

it.each([
  ['Bolt', 'BOLT'],
  ['Болтик', 'BOLTIK'],
  ['Жук', 'ZHUK'],
  ['R2-D2', 'R2-D2'],
  ['Hi!', 'HI'],
  ['ボルト', 'NO.7'],
  ['constructor', 'CONSTRUCTOR'],
  ['', 'BOLTIK'],
  [undefined, 'BOLTIK'],
  [null, ''],
])('the plate of %s reads %s', (name, text) => expect(plateName(name)).toBe(text));
