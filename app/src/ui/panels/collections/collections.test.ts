/*
 * Checks the hints for unseen finds, the order of received letters and the text for what they
 * hold. Before each test QM.t is replaced by a function that returns the key followed by its
 * values, so the expected strings name text keys and need no language.
 */
import { beforeEach, expect, it } from 'vitest';
import '../../../core/config';
import { QM } from '../../../core/qm';
import { NOTES } from '../../../data/finds';
import type { FindId } from '../../../data/ids';
import { giftText, received } from './letters';
import { findHint } from './notes';

beforeEach(() => {
  QM.t = ((key: string, values?: object) => [key, ...Object.values(values ?? {})].join(' ')) as typeof QM.t;
});

it.each<[FindId, string]>([
  ['goen', ''],
  ['kujiragumo', '🚃 f22.h.ride'],
  ['yukiusagi', '❄️ f22.g.winter · f22.h.snow'],
  ['aosagi', '☀️ f22.g.summer · f22.h.rain'],
  ['kabuto', '☀️ f22.g.summer · f22.h.evening'],
  ['mejiro', '🌸 f22.g.spring'],
  ['neko_fish', '🏘️ f22.h.town'],
  ['ittan', '🚃 f22.h.ride · f22.h.evening'],
])('hints where and when an unseen find shows: %s', (id, hint) => {
  expect(findHint(NOTES.FIND[id])).toBe(hint);
});

it('lists unread letters first, then the newest, and says what each holds', () => {
  // `e` is the record of arrival; null means the letter hasn't come.
  const letter = (id: string, e: object | null) => ({ id, who: id, town: 'kyoto', n: 2, e }) as never;
  const letters = [
    letter('old', { d: 1, n: 1, read: 1 }),
    letter('not here', null),
    letter('again', { d: 1, d2: 9, n: 2, read: 1 }),
    letter('new', { d: 2, n: 1 }),
  ];
  // 'new' leads because it is unread, although 'again' came last on day 9.
  expect(received({ letters }).map(({ id }) => id)).toEqual(['new', 'again', 'old']);
  expect([giftText({ k: 'coin', n: 30 }), giftText({ k: 'eki', id: 'oyaki_box' }), giftText(null)]).toEqual([
    '🪙 l22.gift.coin 30',
    '🍱 l22.gift.eki eki.oyaki_box',
    '',
  ]);
});
