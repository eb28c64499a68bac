// Finds at the edge of the eye: which fit where, when one shows, and what a click brings.
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { NOTES } from '../../data/finds';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { f22FindOk, f22Spawn, f22Tap } from './finds';
import { f22Fits, f22Pick, type Setting } from './fitting';
import { f22R, f22S } from './record';
import { f22View } from './view';

beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 3, gt: minuteAt(3, 12), invite: { st: 'done', d: 1 } });
  state.today!.queue = [];
  setScene('station');
  setAct('rest', 1200);
  live(1);
});
afterEach(() => {
  QM.UI = QM.Main = QM.Render = undefined;
});

const NOON: Setting = { sc: 'station', se: 'summer', ph: 'day', wx: 'clear', town: null };
const fits = (setting: Partial<Setting>) =>
  NOTES.FINDS.filter((f) => f22Fits(f, { ...NOON, ...setting })).map((f) => f.id);

describe('what fits', () => {
  it.each<[string, Partial<Setting>, string[], string[]]>([
    ['a typhoon', { wx: 'typhoon' }, [], ['goen', 'kippu']],
    ['rain', { wx: 'rain' }, ['kappa_print', 'teruteru', 'aosagi'], ['ageha', 'kujiragumo']],
    ['a ride', { sc: 'ride', se: 'winter' }, ['tancho', 'orizuru', 'fusen', 'hakucho'], ['goen', 'kippu', 'tsubaki']],
    ['a summer night', { ph: 'night' }, ['hotaru', 'fukurou', 'kitsunebi'], ['tsubame', 'kingfisher']],
    ['Nara in spring', { sc: 'town', town: 'nara', se: 'spring' }, ['kojika', 'omamori'], ['tengu_hane', 'neko_fish']],
    ['Kurama', { sc: 'town', town: 'kurama' }, ['tengu_hane'], ['kojika']],
    ['home', {}, ['tengu_hane', 'goen'], ['kojika', 'omamori']],
  ])('%s', (_, setting, some, none) => {
    const ids = fits(setting);
    expect(ids).toEqual(expect.arrayContaining(some));
    for (const id of none) expect(ids).not.toContain(id);
  });

  it('prefers what is not in the notes, and then sometimes waits', () => {
    const shares = () => {
      const count: Record<string, number> = {};
      for (let i = 0; i < 600; i++) {
        const id = f22Pick(NOON) ?? 'waits';
        count[id] = (count[id] ?? 0) + 1 / 600;
      }
      return count;
    };
    const ids = fits({});
    for (const id of ids) f22S().seen[id] = { d: 1, n: 1, sc: 'station', town: null, se: 'summer', h: 12, wx: 'clear' };
    expect(shares().waits).toBeCloseTo(0.45, 1);
    delete f22S().seen.goen;
    const { goen, kippu, waits } = shares();
    expect(waits).toBeUndefined();
    expect(goen / kippu).toBeGreaterThan(2.5);
  });
});

it.each<[string, () => void]>([
  ['a panel is open', () => Object.assign(QM, { UI: { isOpen: () => true } })],
  ['somebody talks with him', () => Object.assign(R, { dialog: { passenger: {} } })],
  ['a card pauses the game', () => Object.assign(R, { paused: true })],
  ['he cleans up after a storm', () => setAct('cleanup', 60)],
  ['he is elsewhere', () => Object.assign(R, { scene: 'town' })],
  ['the player looks into the train', () => Object.assign(R, { carMode: true })],
])('none shows while %s', (_, stop) => {
  expect(f22FindOk()).toBe(true);
  stop();
  expect(f22FindOk()).toBe(false);
  R.paused = false;
});

it('shows in time, is missed without a word, and comes again', () => {
  expect(live(381, () => R.f22?.cur, 0.1)).toBe(true);
  expect(live(92, () => R.f22?.cur?.st === 'gone', 0.1)).toBe(true);
  live(2);
  expect(R.f22!.cur).toBeNull();
  expect(f22S().n).toMatchObject({ shown: 1, miss: 1, got: 0 });
  expect(f22S().t).toBeGreaterThan(500);
});

it('a hidden window stops its clock', () => {
  f22S().t = 50;
  QM.Main = { hidden: () => true } as typeof QM.Main;
  live(60);
  expect(f22S().t).toBe(50);
});

it('a click writes it into the notes, and he names it; what one knows only counts', () => {
  R.robot.talk = null;
  f22Spawn('goen');
  expect(f22View()!.find).toMatchObject({ id: 'goen', cat: 'thing', st: 'on', k: 0, isNew: true });
  expect([f22Tap('kippu'), f22Tap('goen'), f22Tap('goen')]).toEqual([false, true, false]);
  expect(f22S().seen.goen).toMatchObject({ d: 3, n: 1, sc: 'station', town: null, h: 12 });
  expect(state.journal[0]).toMatchObject({ key: 'j22.find', type: 'find22', icon: '✨' });
  const told = state.journal.length;
  expect(R.robot.talk).toMatch(/^f22.say/);
  live(2);
  R.robot.talk = null;
  f22Spawn('goen');
  f22Tap();
  expect(f22S().seen.goen.n).toBe(2);
  expect(state.journal).toHaveLength(told);
  expect(R.robot.talk).toBeNull();
});

it.each([
  ['nara', 'nara'],
  ['station', null],
])('on the way to %s it is noted with the town %s', (to, town) => {
  state.act = { id: 'ride', t0: state.gt, dur: 60, town: 'nara', data: { to } };
  R.scene = 'ride';
  f22Spawn('goen');
  f22Tap();
  expect(f22S().seen.goen).toMatchObject({ sc: 'ride', town });
});

it('stays behind when the scene changes, and counts for nothing', () => {
  f22S().t = 600;
  f22Spawn('goen');
  R.scene = 'fields';
  live(0.1);
  expect(f22R().cur).toBeNull();
  expect(f22S().n.miss).toBe(0);
  expect(f22S().t).toBeLessThan(200);
});

it('shows where the camera looks, away from the robot', () => {
  QM.Render = { f22Vis: () => [60, 120, 80] } as unknown as typeof QM.Render;
  for (let i = 0; i < 40; i++) {
    const { x } = f22Spawn(i % 2 ? 'goen' : 'fusen')!;
    expect(x).toBeGreaterThanOrEqual(i % 2 ? 64 : 80);
    expect(x).toBeLessThanOrEqual(116);
  }
});
