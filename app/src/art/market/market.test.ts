/*
 * Checks that the speciality tables agree with each other and that pictures are found again when
 * their indexes wrap. Most picture checks use `toBe`, which demands the very same object, so they
 * rely on pictures being kept and handed out again.
 */
import { describe, expect, it } from 'vitest';
import { CITY_GOODS, GOODS5, stall, TF5, townsfolk, townsfolk5 } from '.';
import { G5, specialityOf } from './city-goods';

/**
 * Compares contents, for pictures that should look alike without having to be one object.
 */
const same = (a: { px: Uint32Array }, b: { px: Uint32Array }) => a.px.every((p, i) => p === b.px[i]);

describe('specialities', () => {
  it('are all painted, and each is sold somewhere', () => {
    // The set drops repeats, such as Osaka's knives, sold under two kinds. Both sides are then
    // sorted because the tables list them in different orders.
    const sold = new Set(Object.values(CITY_GOODS).flatMap((goods) => Object.values(goods)));
    expect(Object.keys(G5).sort()).toEqual([...GOODS5].sort());
    expect([...sold].sort()).toEqual([...GOODS5].sort());
  });
  it.each([
    ['kyoto', 'fish', 'tsukemono'],
    ['osaka', 'parts', 'knives'],
    ['nara', 'sushi', 'sushi'],
    ['uji', 'parts', null],
    ['kirino', 'tea', null],
  ])('%s sells as %s: %s', (town, kind, speciality) => {
    expect(specialityOf(town, kind)).toBe(speciality);
  });
});

describe('stalls', () => {
  it('counts vendors by sevens and takes unknown goods for food', () => {
    expect(stall('tea', 'osaka', 9)).toBe(stall('tea', 'osaka', 2));
    expect(stall(undefined, 'market')).toBe(stall('food', 'market', 0));
    expect(same(stall('tea', 'kirino', 1), stall('tea', 'market', 1))).toBe(true);
  });
});

describe('townsfolk', () => {
  it('wraps variants and steps, and lends the old towns’ people to places without their own', () => {
    // Variants -1 and 7 are eight apart, steps 5 and 1 four apart. Nara below has six people, so
    // its 7 becomes 1, and ten steps, so 13 becomes 3.
    expect(townsfolk(-1, 5)).toBe(townsfolk(7, 1));
    expect(townsfolk5('nara', 7, 13)).toBe(townsfolk5('nara', 1, 3));
    expect(townsfolk5('kyoto', 0, -1)).toBe(townsfolk5('kyoto', 0, 9));
    expect(townsfolk5('market', 9, 4)).toBe(townsfolk(1, 0));
    expect(Object.values(TF5).map((people) => people.length)).toEqual([8, 8, 6, 8, 6, 6, 6, 6]);
  });
});
