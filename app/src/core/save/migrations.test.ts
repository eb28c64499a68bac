// Games from every earlier version.
import { describe, expect, it } from 'vitest';
import { migrate, normalize, upgraded } from './migrations';

const lastSeen = (hour: number, minute = 0) => new Date(2025, 0, 5, hour, minute).getTime();

describe('upgrades', () => {
  it('brings a save without a version all the way up', () => {
    const save = migrate({
      day: 3,
      lastSeen: lastSeen(4, 30),
      robot: { awake: true, own: { scarf: true }, scarf: true },
    });
    expect(save).toMatchObject({ v: 7, gt: 2 * 1440 + 1410, tut: { step: 3, done: true }, coins: 10, recent: [] });
    expect(save?.robot).toMatchObject({ name: null, mood: 0, energy: 1, wearOwn: ['red_scarf'], xp: 0 });
    expect(save).toMatchObject({ migratedFrom: '0.2.0', migratedFrom04: '0.4.0' });
    expect(save).not.toHaveProperty('migratedFrom05');
  });

  it.each([
    ['five in the morning starts the clock', { v: 1, lastSeen: lastSeen(5) }, { gt: 0 }],
    ['fame becomes coins, up to a limit', { v: 1, rep: 25.4 }, { coins: 50 }],
    ['old tracks', { v: 1, exp: { hours: 3, route: 'tracks' } }, { res: { herb: 0, part: 5, wood: 3 }, exp: null }],
    ['other ways', { v: 1, exp: { hours: 3 }, res: { wood: 1 } }, { res: { herb: 6, part: 1, wood: 3 } }],
    ['a long train is a better one', { v: 2, train: { cars: ['a', 'b', 'c', 'd'] } }, { train: { tier: 1 } }],
    ['a train without a list', { v: 2 }, { train: { tier: 0 } }],
    [
      'a breakdown on the way',
      { v: 2, act: { id: 'ride', data: { brk: 0 } } },
      { act: { data: { stops: [{ p: 0 }] } } },
    ],
    ['decor for every car', { v: 5, train: { cars: ['a', 'b'], decor: [[1]] } }, { train: { decor: [[1], []] } }],
    ['a missed mark', { v: 4, met: { p_hakone_2: { first: 6 } } }, { flags: { ichigo: 6 }, migratedFrom05: '0.5.1' }],
    ['a newer save keeps what it brought', { v: 9, future: { a: 1 } }, { v: 9, future: { a: 1 } }],
  ])('%s', (_, before, after) => {
    expect(migrate(before)).toMatchObject(after);
  });

  it('renames keepsakes as values and as names, and nothing that only looks like them', () => {
    const save = { v: 3, a: ['orizuru', 'orizuru_string_2', 'my "orizuru'], seals: { orizuru: 1, orizuru_string: 2 } };
    const expected = { a: ['momiji_pin', 'orizuru_string_2', 'my "orizuru'], seals: { momiji_pin: 1, shamoji: 2 } };
    expect(migrate(save)).toMatchObject({ ...expected, v: 7 });
  });

  it.each([[{ v: 2.5 }], [{ v: -1 }], [null], ['text'], [{ robot: 1 }], [{ v: 7, journal: {} }], [[]]])(
    'refuses %j',
    (save) => {
      expect(upgraded(save)).toBeUndefined();
    },
  );
});

it('fills gaps once and keeps what is right', () => {
  const once = normalize({ day: 2, robot: {}, settings: { speed: 'fast', latency: Number.NaN }, coins: 'many' });
  expect(once).toMatchObject({ settings: { speed: 90, latency: 0, assist: false }, coins: 0, gt: 1440, phrase: '' });
  expect(normalize(structuredClone(once))).toEqual(once);
  expect(normalize({ day: 2, gt: 1e300 }).gt).toBe(1440);
  expect(normalize({ settings: { speed: 'clock' } }).settings.speed).toBe('clock');
});
