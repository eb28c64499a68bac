import { expect, it } from 'vitest';
import { WIDE, WM } from '../../shared/metrics';
import type { XY } from '../../types';
import { offCards, offSigns, overlap, page, type Rect } from './page';
import { besideSpeech, overHead, THB } from './thought';

it.each<[string, number, Rect]>([
  ['over his head', 600, [500, 40, 200, 40]],
  ['to his right', 600, [660, 60, 300, 40]],
  ['to his right, with no room beyond', 600, [660, 60, 520, 40]],
  ['to his left', 600, [200, 60, 340, 40]],
  ['to his left, with no room beyond', 600, [10, 60, 530, 40]],
])('thoughts cover neither what he says %s nor himself', (_, hx, speech) => {
  Object.assign(page, { k: 4, u: 1, edge: 1220, top: 30 });
  Object.assign(THB, { w: 240, h: 50, fs: 17 });
  const cloud = besideSpeech(hx, speech);
  expect(overlap(cloud, speech)).toBe(false);
  expect(overlap(cloud, [hx - 28, 60, 56, 130])).toBe(false);
  expect(cloud[0]).toBeGreaterThan(0);
  expect(cloud[0] + cloud[2]).toBeLessThan(1220);
});

it('a thought stays over his head while he nods, and beside it once he has climbed', () => {
  Object.assign(page, { k: 4, u: 1, edge: 1220, top: 30 });
  Object.assign(THB, { w: 240, h: 50, fs: 17, beside: false, over: false });
  const columns = [150, 144, 80, 150].map((hy) => overHead(600, hy)[0]);
  expect(columns).toEqual([624, 624, 672, 672]);
});

it('a thought beside his head stays on its side as he walks to where the other one is free, too', () => {
  Object.assign(page, { k: 4, u: 1, edge: 1220, top: 30 });
  Object.assign(THB, { w: 240, h: 50, fs: 17, beside: false, over: false });
  expect([1000, 900, 300].map((hx) => overHead(hx, 40)[0])).toEqual([688, 588, 372]);
});

it('beside his head a thought hangs where it leaves the station’s name readable', () => {
  Object.assign(page, { k: 4, u: 1, edge: 1220, top: 30, signs: [[700, 40, 100, 40]] });
  Object.assign(THB, { w: 240, h: 50, fs: 17, beside: false, over: false });
  expect(overHead(600, 40)[0]).toBe(288);
  page.signs = [];
});

it.each<[string, Rect, [number, number]]>([
  ['beside the landmark, if one side is free', [480, 0, 160, 140], [672, 33]],
  ['on the other side of him, if that is', [620, 0, 400, 140], [288, 33]],
  ['below it, if it reaches beyond both', [200, 0, 800, 100], [672, 115]],
])('in a town a thought stands %s', (_, sight, there) => {
  Object.assign(page, { k: 4, u: 1, edge: 1220, top: 30, sight });
  Object.assign(THB, { w: 240, h: 50, fs: 17, beside: false, over: false });
  WM.sc = 'town';
  WIDE.bh = 200;
  expect(overHead(600, 150).slice(0, 2)).toEqual(there);
  page.sight = null;
});

it.each<[string, Rect[], Rect, boolean]>([
  ['above a card below them', [[0, 76, 310, 44]], [10, 60, 430, 43], true],
  ['beside a card too high for that', [[0, 40, 310, 80]], [200, 60, 100, 43], true],
  ['where they are, when none hides them', [[600, 40, 300, 80]], [10, 40, 430, 43], false],
  ['where they are, without any room', [[0, 0, 900, 120]], [10, 40, 430, 43], false],
])('words stand %s', (_, cards, words, moves) => {
  Object.assign(page, { k: 3, u: 1, edge: 880, top: 30, cards });
  WIDE.bh = 120;
  const before = [...words];
  expect(offCards(words, 460, 50)).toBe(moves);
  if (!moves) expect(words).toEqual(before);
  else expect(cards.some((card) => overlap(card, words))).toBe(false);
  page.cards = [];
});

it('words below the radio’s line hang on over whoever speaks in the corner, and not over the next one', () => {
  Object.assign(page, { k: 3, u: 1, edge: 1150, top: 30, cards: [[2, 28, 280, 42]] });
  WIDE.bh = 200;
  const words: Rect = [23, 64, 260, 42];
  expect(offCards(words, 158, 113)).toBe(true);
  expect(words[0] + words[2]).toBeLessThan(300);
  page.cards = [];
});

it.each<[string, Rect, number, Rect, XY?]>([
  ['aside, when they still hang over his head', [420, 50, 200, 40], 520, [472, 50, 200, 40]],
  ['above it, when he stands right below', [360, 50, 200, 40], 430, [360, 8, 200, 40]],
  ['not at all, when it is clear of them', [600, 50, 200, 40], 700, [600, 50, 200, 40]],
  ['not to its other side once they are up', [420, 50, 200, 40], 520, [420, 8, 200, 40], [420, 8]],
])('words leave the station’s name readable: they move %s', (_, words, hx, there, now) => {
  Object.assign(page, { k: 3, u: 1, edge: 1220, top: 0, signs: [[370, 50, 100, 40]] });
  offSigns(words, hx, now);
  expect(words).toEqual(there);
  page.signs = [];
});
