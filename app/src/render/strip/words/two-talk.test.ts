import { beforeEach, expect, it } from 'vitest';
import type { View } from '../../../core/records/view';
import { WIDE } from '../../shared/metrics';
import { frame } from '../../traces';
import { measurePage, overlap, page, type Rect } from './page';
import { placeTalk, talker } from './two-talk';

const TAIL = 5;
beforeEach(() => {
  Object.assign(page, { k: 3, u: 1, top: 30, signs: [], cards: [], sight: null });
});

it.each<[string, number, number, { his: [number, number]; hers: [number, number] }, Partial<typeof page>]>([
  ['the station’s name', 200, 1160, { his: [640, 92], hers: [586, 130] }, { signs: [[375, 46, 100, 40]] }],
  ['a card', 200, 1150, { his: [640, 90], hers: [740, 106] }, { cards: [[775, 5, 370, 75]] }],
  ['the name, in a lower strip', 160, 700, { his: [450, 65], hers: [396, 106] }, { signs: [[300, 50, 90, 45]] }],
  ['the buttons of a narrow strip', 120, 274, { his: [253, 25], hers: [199, 69] }, {}],
  ['buttons that begin beside him', 120, 274, { his: [253, 25], hers: [307, 72] }, { signs: [[67, 15, 90, 45]] }],
])('the words of two who talk hide neither of them, nor %s', (_, height, edge, { his, hers }, things) => {
  Object.assign(page, { edge, bottom: height }, things);
  const [him, her] = [talker(his, 'robot'), talker(hers, 'person')];
  for (const [speaker, partner] of [
    [him, her],
    [her, him],
  ]) {
    const words = placeTalk({ w: 190, h: 43 }, TAIL, speaker, partner);
    for (const thing of [him.face, her.face, ...page.signs, ...page.cards]) expect(overlap(words, thing)).toBe(false);
    expect(words[0]).toBeGreaterThan(0);
    expect(words[0] + words[2]).toBeLessThan(edge);
    expect(words[1] + words[3]).toBeLessThan(height);
  }
});

it('with room for both each one’s words hang over their speaker, and stay there while heads nod and when the other one leaves', () => {
  Object.assign(page, { edge: 1160, bottom: 200 });
  const size = { w: 220, h: 43 };
  const [him, her] = [talker([640, 92], 'robot'), talker([586, 130], 'person')];
  const [his, hers] = [placeTalk(size, TAIL, him, her), placeTalk(size, TAIL, her, him)];
  for (const [[x, y, w, h], { head }] of [
    [his, him],
    [hers, her],
  ] as const) {
    expect([x < head[0], head[0] < x + w, y + h < head[1]]).toEqual([true, true, true]);
  }
  expect(hers[0] + hers[2]).toBeLessThan(him.face[0]);
  const now: [number, number] = [hers[0], hers[1]];
  for (const nods of [talker([638, 89], 'robot'), talker([643, 95], 'robot'), null])
    expect(placeTalk(size, TAIL, her, nods, null, now)).toEqual<Rect>(hers);
});

it('in his carriages they stay above the buttons', () => {
  Object.assign(WIDE, { bw: 506, bh: 120, dpr: 1 });
  frame.scene = 'car';
  measurePage({} as View);
  frame.scene = 'station';
  Object.assign(page, { k: 3, edge: 274, top: 30 });
  const [, y, , h] = placeTalk({ w: 193, h: 43 }, TAIL, talker([163, 36], 'person'), talker([532, 6], 'robot'));
  expect(y + h).toBeLessThan(92);
});
