// Rare weather: the robot stops for it, the album gets one frame in each season, and in some nights stars fall.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../../core/qm';
import { teleport } from '../../debug/places';
import { d20Start } from '../../moments/big';
import { setScene } from '../../player/camera';
import { R, state } from '../../records';
import { setAct } from '../../robot/activity/begin';
import { minuteAt } from '../../testing';
import { live, play } from '../../testing-live';
import { wx21Start } from './begin';
import { wx21View } from './update';

beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 3, gt: minuteAt(3, 9), invite: { st: 'done', d: 1 }, rev21: { st: 7, d: {}, wx: {} } });
  state.today!.queue = [];
  setScene('station');
  setAct('rest', 2400);
  live(30, () => R.train?.state === 'park');
  Object.assign(R, { gz21: null, cap21: null });
  R.robot.talk = null;
});

const frames = () => state.photos.filter(({ wx21 }) => wx21).length;
const told = (key: string) => state.journal.filter((entry) => entry.key === key).length;

it('the first snow falls for its time, he catches it, and it is photographed once in a season', () => {
  for (const round of [1, 2]) {
    d20Start('wx:snow');
    expect(state.today!.weather).toBe('snow');
    expect(R.gz21).toMatchObject({ anim: 'catch' });
    live(3);
    expect(wx21View()).toMatchObject({ id: 'firstsnow', k: expect.closeTo(0.6, 1) });
    live(12);
    expect(told('j21.wx.firstsnow')).toBe(round);
    expect(frames()).toBe(1);
    expect(live(240, () => !R.d20!.wx)).toBe(true);
    expect(state.today!.weather).not.toBe('snow');
    expect(wx21View()).toBeNull();
    R.robot.talk = null;
  }
});

it.each([
  ['mistrays', 1],
  ['petals', 0],
] as const)('away from the station nothing is said about it: %s', (id, entries) => {
  const tells = () => [!!R.robot.talk, told(`j21.wx.${id}`)];
  wx21Start(id, false);
  expect(tells()).toEqual([true, 1]);
  teleport('kyoto');
  R.gz21 = null;
  Object.assign(R.robot, { x: 60, talk: null });
  state.journal = [];
  wx21Start(id, false);
  expect(R.gz21).toBeTruthy();
  expect(tells()).toEqual([false, entries]);
});

it('he breaks off nobody who talks to him', () => {
  R.paxSay = { text: 'Good morning!', who: 'granny', from: R.t, until: R.t + 5 };
  wx21Start('rainbow', true);
  expect(R.robot.talk).toBeNull();
});

it('hoarfrost in a street without wires comes without a word about them', () => {
  QM.Render = { getMode: () => 'tall' } as unknown as typeof QM.Render;
  teleport('kyoto');
  Object.assign(R, { gz21: null, wx21p: null });
  Object.assign(R.robot, { x: 60, talk: null });
  wx21Start('frost', false);
  QM.Render = undefined;
  expect([R.robot.talk, told('j21.wx.frost'), R.wx21p!.title]).toEqual([null, 0, 'town.kyoto']);
});

it('a rare rainbow writes of itself, and hangs in no view', () => {
  wx21Start('rainbow', true);
  expect([told('j21.wx.rainbow'), wx21View()]).toEqual([0, null]);
  live(10);
  expect(frames()).toBe(1);
  expect(R.cap21).toMatchObject({ part: 'b', sky: true });
});

it('in a clear night of his watch stars may fall, once asked a night', () => {
  let fell = 0;
  for (let night = 0; night < 20; night++) {
    Object.assign(state, { gt: minuteAt(3, 22) });
    Object.assign(state.today!, { wx21n: undefined, weather: 'clear', nightDone: true });
    state.today!.wplan!.force = 'clear';
    setAct('vigil', 600);
    R.wx21nt = 2;
    R.scene = 'station';
    live(3);
    expect(state.today!.wx21n).toBe(1);
    if (R.d20!.wx?.id === 'meteors') fell++;
    R.d20!.wx = null;
  }
  expect(fell).toBeGreaterThan(2);
  expect(fell).toBeLessThan(15);
});
