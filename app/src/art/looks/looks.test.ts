/*
 * Checks how a look becomes colours and words, and how those become a sprite. The first tests
 * compare resolved parts and cache keys with fixed values, so a change to the seed or to the
 * colour lists shows up here. The later ones compare whole pictures pixel by pixel, then the link
 * from a passenger's id to its sprite.
 */
import { describe, expect, it } from 'vitest';
import type { Look } from '../../actors/look';
import { passenger } from '../passengers';
import { lookKey, lookOf, lookParts, passengerLook, randomLook } from '.';

/**
 * The seed is taken from the JSON text, so reordering these members would change the expected skin
 * and hair.
 */
const clerk: Look = { body: 'adult', hair: 'long', outfit: 'suit', color: '#7a8b99', acc: 'bag' };
const parts = (look: Look) => lookParts(look);

describe('a look', () => {
  it('answers every open question by its seed', () => {
    // The text "{}" gives 7 * 31 + 123 = 340, then 340 * 31 + 125 = 10665, which is 692 modulo
    // 9973. 692 % 5 = 2 picks the third garment and hair colour.
    expect(parts({})).toMatchObject({
      seed: 692,
      out: 'jacket',
      c: '#4e9a3a',
      hc: '#3a2a22',
      hs: 'short',
      skin: '#f2cba4',
      body: 'adult',
      acc: [],
    });
    expect(parts(clerk)).toMatchObject({ seed: 5373, skin: '#f6d8b8', hc: '#5a3a2a', acc: ['bag'] });
    expect([lookKey({}), lookKey(clerk)]).toEqual([',,,,,,', 'adult,long,suit,#7a8b99,bag,,']);
  });

  it.each<[string, Look, object]>([
    ['a colour after the style', { hair: 'bun:white' }, { hs: 'bun', hc: '#f4f0e6' }],
    ['a colon alone is part of the style', { hair: ':red' }, { hs: ':red' }],
    ['a hair colour beats all', { hair: 'white', hairColor: 'red' }, { hs: 'short', hc: '#c8463a' }],
    ['an alias', { outfit: 'mompe' }, { out: 'farm' }],
    [
      'a word that every object has',
      { outfit: 'constructor', color: 'constructor', body: 'toString' },
      { out: 'jacket' },
    ],
    ['things parted by blanks and commas', { acc: 'glasses, bag+cane' }, { acc: ['glasses', 'bag', 'cane'] }],
  ])('reads %s', (_what, look, result) => {
    expect(parts(look)).toMatchObject(result);
  });

  it('draws what belongs to the pose and leaves out what does not', () => {
    const picture = (look: Look, pose = {}) => [...passengerLook(look, pose).px];
    const [bag, none] = [
      { ...clerk, color: 'red' },
      { ...clerk, color: 'red', acc: 'none' },
    ];
    expect(picture(bag)).not.toEqual(picture(none));
    // Equal looks but for the things: the colours that the seed chooses are fixed here.
    const fixed = { hairColor: 'black', skin: '#f2cba4' };
    // A seated person leaves out the bag, so both pictures must match although their keys and
    // seeds differ.
    expect(picture({ ...bag, ...fixed }, { sit: true })).toEqual(picture({ ...none, ...fixed }, { sit: true }));
  });

  it('is what every passenger without a portrait by hand wears', () => {
    // toBe asks for the very same surface, so both ways must reach one kept sprite.
    expect(passenger('p_nara_2')).toBe(passengerLook(lookOf('p_nara_2')));
    expect(lookOf('constructor')).toBeNull();
    expect(randomLook(7)).toEqual(randomLook(7));
  });
});
