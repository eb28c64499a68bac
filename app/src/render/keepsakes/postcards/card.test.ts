/*
 * Checks the postcards by identity and by pixels: the first test learns from the SOUV store which
 * key a card was kept under, the second paints prints on fresh sheets and compares their joined
 * pixels.
 */
import { expect, test } from 'vitest';
import { mk } from '../../../art/kit';
import { SOUV_IDS, VST } from '../ids';
import { SOUV } from '../picture';
import { postcard } from './card';
import { pcScene } from './scenes';

/**
 * Works only while postcard without a canvas hands back the kept surface itself; a copy would give
 * undefined.
 */
const keyOf = (id: string) => {
  const card = postcard(id);
  return [...SOUV].find(([, picture]) => picture === card)?.[0];
};

test('any id leads to a card', () => {
  const cases = {
    'famous:poet': 'pcf|poet',
    'postcard|famous:chef': 'pcf|chef',
    'stamp:famous:poet': 'pc|station',
    'famous:': 'pc|station',
    'kyoto:autumn': 'pc|kyoto',
    'postcard:kyoto@3': 'pc|kyoto',
    'uji:spring': 'pc|uji',
    hakone_yumoto: 'pc|hakone',
    kirino: 'pc|station',
    '': 'pc|station',
  };
  expect(Object.fromEntries(Object.keys(cases).map((id) => [id, keyOf(id)]))).toEqual(cases);
});

test('every place has a print of its own, which never changes', () => {
  const print = (id: string) => {
    const sheet = mk(150, 90);
    pcScene(sheet.getContext(), id, 150, 90);
    expect([id, sheet.getContext().globalAlpha]).toEqual([id, 1]);
    return sheet.px.join();
  };
  // The order counts: the home station must come first among SOUV_IDS, and uji must follow twelve
  // ids, at index 12.
  const prints = [...SOUV_IDS, ...Object.keys(VST)].map(print);
  expect(new Set(prints).size).toBe(23);
  expect(print('kirino')).toBe(prints[0]);
  expect(print('uji')).toBe(prints[12]);
});
