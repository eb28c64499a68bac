// A train's visit from its approach to its leaving, with people getting off and on, and the robot's own train.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import type { Passenger } from '../../core/records/view';
import { Game } from '../index';
import { arrivePassengers, clearLiveStation } from '../passengers/platform';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { saidLately } from '../robot/speech';
import { T } from '../shared/texts';
import { live, play } from '../testing-live';
import { homeMoments, onceHome, toldAtStation } from '../trips/once-home';
import { callTrain } from './call-train';
import { ownCabX, ownCall, ownDepart, ownLen, ownStop, parkWanted, trainBusy } from './own-train';

beforeEach(() => {
  vi.useFakeTimers();
  play({ settled: true });
  // With nobody queued, visitors come only when a test sends for them.
  state.today!.queue = [];
  setAct('station', 600);
  R.train = null;
});
afterEach(() => {
  delete QM.UI;
  delete QM.Render;
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/**
 * Runs the game until the train reaches the state, and gives false if the time runs out first. The
 * parameter hides the imported game state inside this helper.
 */
const until = (seconds: number, state: string) => live(seconds, () => R.train?.state === state);

it('brings two passengers, waits for them, takes them along and leaves', () => {
  arrivePassengers(['granny', 'student']);
  // The train starts out of sight on the left. Its doors take half a second to open, then the
  // first passenger gets out after 0.6 seconds and the second after 1.3.
  expect(R.train).toMatchObject({ kind: 'local', x: -180, carry: ['granny', 'student'] });
  expect(until(15, 'stop')).toBe(true);
  expect(live(5, () => R.passengers.length === 2)).toBe(true);
  expect(R.passengers.map((p) => p.tx)).toEqual([40, 76]);
  expect(live(110, () => R.passengers.length === 0)).toBe(true);
  expect(state.today?.done.sort()).toEqual(['granny', 'student']);
  expect(R.train?.in22?.map((p) => p.id).sort()).toEqual(['granny', 'student']);
  expect(until(6, 'out')).toBe(true);
  // Asking for any kind but local also holds when the rails are empty or the robot's own train has
  // taken them.
  expect(live(10, () => R.train?.kind !== 'local')).toBe(true);
});

it('waits for whoever he has no time to greet, and takes them along, too', () => {
  arrivePassengers(['granny']);
  setAct('chores', 600);
  expect(until(15, 'stop')).toBe(true);
  // Nobody greets her, so the train stands until its timer reaches BOARDING.hold. The two checks
  // place its leaving after 40 seconds but within the next 60.
  expect(until(40, 'out')).toBe(false);
  expect(until(60, 'out')).toBe(true);
  expect([R.passengers, state.met.granny.n]).toEqual([[], 1]);
});

it('keeps a passenger talking while the interface plays the scene, and no longer than that', () => {
  const played: JournalEntry[] = [];
  let mini = false;
  // push returns the new length, so playScene answers true, which tells the game that the
  // interface has taken the scene.
  QM.UI = { playScene: (entry: JournalEntry) => played.push(entry) > 0, isMini: () => mini } as never;
  const talking = () => R.dialog && R.passengers.map((p) => p.state);
  arrivePassengers(['granny']);
  expect(live(60, talking)).toBe(true);
  expect(played[0].x).toMatchObject({ pid: 'granny', sc: 'meet', why: expect.any(String) });
  // Fifty seconds pass with no sceneDone, and the talk must not end by itself.
  live(50);
  expect(talking()).toEqual(['talk']);
  Game.sceneDone();
  expect(R.passengers[0]).toMatchObject({ state: 'bow', timer: 0 });

  // The rails hold one train, so the first visit has to be over before the student is sent for.
  live(30, () => !R.train);
  arrivePassengers(['student']);
  expect(live(60, talking)).toBe(true);
  // Shrinking to the mini view ends the talk just as sceneDone did, without any call from the
  // interface.
  mini = true;
  live(0.1);
  expect([R.dialog, R.passengers[0].state]).toEqual([null, 'bow']);
});

it('lets a passenger say a line in the strip and the robot answer it, before the bow', () => {
  // Here the interface refuses the scene, so the conversation has to run as single lines in the
  // strip.
  QM.UI = { playScene: () => false, isMini: () => true, isWide: () => true } as never;
  arrivePassengers(['student']);
  expect(live(60, () => Game.view().paxSay)).toBe(true);
  expect(Game.view().paxSay).toMatchObject({ who: 'student', text: T('p.student.meet.3') });
  expect([R.robot.talk, R.passengers[0]]).toMatchObject([null, { state: 'talk', anim: 'talk' }]);
  // The key of the robot's answer is read while the dialog is still open, since it is gone once
  // the passenger bows.
  const { ch } = R.dialog!.entry!.x as { ch: string };
  expect(live(6, () => R.robot.talk === T(ch))).toBe(true);
  expect(saidLately(ch)).toBe(true);
  expect(live(20, () => R.passengers[0].state === 'bow')).toBe(true);
});

it('closes its doors at once when the page is hidden, and its passengers walk away', () => {
  arrivePassengers(['granny']);
  // For one passenger the doors stay open at least 3 + 0.7 = 3.7 seconds. Letting her wait first
  // gets past that, so that only she still holds the train when the page is hidden.
  live(40, () => R.passengers[0]?.state === 'wait' && R.passengers[0].timer > 3);
  vi.stubGlobal('document', { hidden: true });
  expect(until(1, 'close')).toBe(true);
  expect(live(90, () => !R.passengers.length)).toBe(true);
  // Walking away instead of boarding still counts as one meeting.
  expect(state.met.granny.n).toBe(1);
});

// Without a viewer there is no train to wait for, so the meeting is recorded within the call
// itself.
it('resolves at once whoever comes while nobody looks at the station', () => {
  setScene('fields');
  arrivePassengers(['granny']);
  expect(R.train).toBe(null);
  expect(state.met.granny).toMatchObject({ n: 1, scenes: ['meet'] });
});

it.each([
  ['on the train', () => R.train?.state === 'in'],
  ['on the platform', () => R.passengers.length === 1],
  ['talking', () => R.passengers[0]?.state === 'bow'],
])('loses nobody who is %s as the game closes, and meets nobody twice', (_, moment) => {
  arrivePassengers(['granny']);
  expect(live(90, moment)).toBe(true);
  // The first load has to settle the interrupted visit, and the second shows that it isn't settled
  // again.
  for (let start = 0; start < 2; start++) Game.load(structuredClone(state));
  expect([state.met.granny.n, state.today?.done]).toEqual([1, ['granny']]);
});

it('lets him walk back from the fields before the train is due', () => {
  setAct('gather', 600);
  expect(live(20, () => R.scene === 'fields')).toBe(true);
  // He stands far off in the fields while the train is due this very moment, so it has to wait
  // until he is back at the station.
  R.robot.x = 170;
  live(0.1);
  setAct('station', 600);
  expect(live(1, () => R.exit)).toBe(true);
  state.today!.queue = ['student'];
  state.act!.data.trainAt = state.gt;
  R.mul = 20;
  expect(live(60, () => R.train?.kind === 'local')).toBe(true);
  expect(R.train?.carry).toEqual(['student']);
});

// The longer train stops further left: 36 + 106 puts the front at 142, 10 + 164 at 174. The cab
// lies 24 behind the front, at 118 and 150.
it.each([
  [['loco', 'passenger'], 36, 106],
  [['loco', 'cargo', 'cargo'], 10, 164],
])('stops %j at %i', (cars, stop, length) => {
  state.train.cars = cars;
  expect([ownStop(), ownLen(), ownCabX()]).toEqual([stop, length, stop + length - 24]);
});

it('waits parked by day, takes the robot and his passengers along, and leaves with a bell', () => {
  setAct('rest', 600);
  live(0.1);
  expect(R.train).toMatchObject({ kind: 'own', mode: 'park' });
  expect(until(20, 'park')).toBe(true);
  // Departing from the parked state goes back to stop, so that people can board before the doors
  // close.
  ownDepart();
  expect(R.train).toMatchObject({ state: 'stop', mode: 'depart' });
  // She starts far off to the left, and the list of companions must be empty by the time the doors
  // close.
  R.company.push({ id: 'granny', x: -400, tx: 60, ent: 0, state: 'leave' } as Passenger);
  expect(live(30, () => R.train?.boarded)).toBe(true);
  expect(until(20, 'close')).toBe(true);
  expect(R.company).toEqual([]);
  expect(until(6, 'out')).toBe(true);
});

it('lets him in only once one sees him at its door, and waits for that no more than a while', () => {
  setAct('rest', 600);
  expect(live(20, () => R.train?.state === 'park')).toBe(true);
  let comes = true;
  // While stillComes answers true, the picture still shows him on his way to the door, so he must
  // not vanish into the train yet.
  QM.Render = { getMode: () => 'wide', stillComes: () => comes } as typeof QM.Render;
  const getsIn = (seconds: number) => live(seconds, () => R.robot.ent);
  ownDepart();
  expect(getsIn(15)).toBe(false);
  comes = false;
  expect(getsIn(0.1)).toBe(true);

  // He is put back outside with the picture never catching up. The array is evaluated in order:
  // one second is too short, but within the next ten he gets in anyway.
  R.robot.ent = 0;
  comes = true;
  expect([getsIn(1), getsIn(10)]).toEqual([false, true]);
});

it('already stands there when the station comes into view, and rolls in before open eyes', () => {
  R.parkDay = state.day;
  setAct('rest', 600);
  // After this call the train is simply there on the next update. Further down the train is
  // removed without it, and so has to roll in.
  clearLiveStation();
  live(0.1);
  expect(R.train?.state).toBe('park');
  R.train = null;
  live(0.1);
  expect(R.train).toMatchObject({ mode: 'park', state: 'in' });
});

it('comes home from the left, lets him out, closes its doors and stays for the next trip, which leads to the right', () => {
  setAct('rest', 600);
  ownCall('arrive');
  // Its whole length lies beyond the left edge, so no car shows before it moves.
  expect(R.train!.x).toBeLessThan(-ownLen());
  expect(Game.view().activity).toMatchObject({ id: 'rideHome', icon: '🚂' });
  expect(live(30, () => R.train?.state === 'stop' && !R.train.boarded)).toBe(true);
  expect(R.robot.x).toBe(ownCabX());
  expect(until(10, 'park')).toBe(true);
  expect([R.train?.doors, trainBusy()]).toEqual([0, false]);
  // live gives false only if the train keeps its place for the full minute, so this proves that it
  // stays.
  expect(live(60, () => R.train?.x !== ownStop())).toBe(false);
  ownDepart();
  expect(until(40, 'out')).toBe(true);
  live(2);
  // It sets out at 10 and gains 1.3 for each unit of way, which makes roughly 90 units in two
  // seconds.
  expect(R.train!.x - ownStop()).toBeGreaterThan(50);
});

it('waits for the station’s first picture, but not for ever', () => {
  QM.Render = {
    getMode: () => 'wide',
    // This never turns false, so the train can start only because its waiting has a limit: still
    // after 5 seconds, but at the platform within 20 more.
    stillElsewhere: () => true,
    columnsBeside: () => 0,
  } as unknown as typeof QM.Render;
  setAct('rest', 600);
  ownCall('arrive');
  const from = R.train!.x;
  expect(live(5, () => R.train!.x !== from)).toBe(false);
  expect(until(20, 'stop')).toBe(true);
});

it('lets him out even if he leaves again at once, and tells what the trip has brought while he stands there', () => {
  setAct('ride', 600, { town: 'market', data: { from: 'station', to: 'market', pax: [], stops: [] } });
  ownCall('arrive');
  const told: unknown[] = [];
  // The callback notes whether he is inside the train when the news is told. The single 0 expected
  // below means told once, with him standing outside.
  onceHome(() => told.push(Game.view().robot?.ent));
  live(1);
  // The departure is asked for while he is still arriving. The ride home has to finish first, and
  // the news gets a few seconds before the mode changes to depart.
  ownDepart();
  expect(Game.view().activity).toMatchObject({ id: 'rideHome', progress: 1, goal: null, eta: 1 });
  expect(live(30, () => told.length)).toBe(true);
  expect(told).toEqual([0]);
  expect(live(4, () => R.train?.mode === 'depart')).toBe(false);
  expect(live(20, () => R.train?.boarded)).toBe(true);
  expect(until(10, 'out')).toBe(true);
});

it('tells the station’s news where they can be seen', () => {
  const tell = vi.fn();
  R.scene = 'ride';
  toldAtStation(tell);
  // The second call carries a condition that fails, so its news must never be told, not even back
  // at the station.
  toldAtStation(tell, () => false);
  homeMoments();
  expect(tell).not.toHaveBeenCalled();
  R.scene = 'station';
  // The first round tells the one piece of news that waited, and the second finds nothing left.
  // The direct call afterwards tells at once, which makes two.
  for (let i = 0; i < 2; i++) homeMoments();
  toldAtStation(tell);
  expect(tell).toHaveBeenCalledTimes(2);
});

it('stands there from six to eight, and then leaves to the right', () => {
  const { debug } = Game as unknown as { debug: { shiftHours(h: number): void } };
  const waits = [5.9, 6.1, 19.9, 20.1].map((hour) => {
    // Adding 24 keeps the shift positive, so the clock only moves forward, to that hour on a
    // following day.
    debug.shiftHours(24 + hour - Game.hour());
    setAct('rest', 600);
    return parkWanted();
  });
  expect(waits).toEqual([false, true, true, false]);
  // The clock still stands at 20.1, when parking isn't wanted, so the train leaves without a call
  // to ownDepart.
  ownCall('arrive');
  expect(until(60, 'out')).toBe(true);
  live(2);
  expect(R.train!.x).toBeGreaterThan(ownStop() + 20);
});

it('goes on with a game that was saved while its train was away to be turned', () => {
  const saved = structuredClone(state);
  // The save says the train is turned, yet no train is on the rails after loading. It must still
  // come in and park at its usual stop.
  Object.assign(saved.train, { turned: true });
  Game.load(saved);
  setAct('rest', 600);
  expect(until(30, 'park')).toBe(true);
  expect(R.train!.x).toBe(ownStop());
});

it.each([
  ['the moment it is called', 0],
  ['half way in', 0.8],
  ['at the platform', 8],
])('lets the spirits’ train leave when the night ends %s, and the next train come', (_, seconds) => {
  callTrain('yokai');
  // The condition is never true, so the full time passes, which brings the train to the place
  // named in the row.
  live(seconds, () => false);
  R.train!.state = 'close';
  let x = R.train!.x;
  const leaves = live(10, () => {
    if (R.train?.kind !== 'yokai') return true;
    // On each step the train may only go forward and by less than 20 units, so closing midway
    // can't throw it back or make it jump to the platform.
    expect(R.train.x - x).toBeGreaterThanOrEqual(0);
    expect(R.train.x - x).toBeLessThan(20);
    x = R.train.x;
    return false;
  });
  expect(leaves).toBe(true);
  arrivePassengers(['student']);
  expect(R.train).toMatchObject({ kind: 'local', state: 'in' });
});

it.each([
  ['own', 10, 1.3],
  ['local', 20, 1.5],
] as const)('sets out slowly and gathers speed with the way: %s', (kind, setsOut, gathers) => {
  callTrain('local');
  // One step of a thirtieth of a second, times 30, gives the speed at that point. After 100 units
  // of way that is 10 + 130 = 140 for the own train and 20 + 150 = 170 for the local one.
  const speeds = [0, 100].map((way) => {
    Object.assign(R.train!, { kind, mode: 'away', state: 'out', from: 6, x: 6 + way });
    live(1 / 30);
    return 30 * (R.train!.x - 6 - way);
  });
  expect(speeds[0]).toBeCloseTo(setsOut, 3);
  expect(speeds[1]).toBeCloseTo(setsOut + 100 * gathers, 3);
});
