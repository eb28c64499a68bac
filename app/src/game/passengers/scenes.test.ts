// A passenger's scene: which one plays, what the robot answers and why, what comes of it, and how the player rates it.
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { Game } from '../index';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { readingSec, reply } from '../robot/speech';
import { live, play } from '../testing-live';
import { robotChoose } from './choices';
import { startScene } from './meet';
import { comesIn, sceneFor } from './next-scene';
import { spawnPassenger } from './platform';
import { resolveScene, type SceneRecord } from './scenes';
import { paxLine, talkGoesOn, talkOnPlatform } from './strip-talk';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
  state.today!.trips = 1;
  // Herbs pay for granny's tea; without them that answer drops out of the choice.
  state.res.herb = 5;
});

afterEach(() => {
  // Several tests install a partial interface, which must not reach the next one.
  QM.UI = undefined;
});

const choicesOf = (id: string, scene: string) => own(PASSENGERS, id)!.scenes![scene].choices;
/**
 * Plays the same choice n times and returns how often each answer came, as parts of 1. An answer
 * that never came has no key, hence the `?? 0` in the tests. If the robot found no answer at all,
 * the index -1 would make this throw.
 */
function shares(id: string, scene: string, n = 400): Record<string, number> {
  const count: Record<string, number> = {};
  for (let k = 0; k < n; k++) {
    const { id: reply } = choicesOf(id, scene)[robotChoose(id, choicesOf(id, scene)).i];
    count[reply] = (count[reply] ?? 0) + 1 / n;
  }
  return count;
}

describe('the robot chooses', () => {
  it('almost never rudely, as long as he is no grump', () => {
    expect(shares('granny', 'meet').busy ?? 0).toBeLessThan(0.01);
    // Both his character and his mood are turned far down, and the same answer goes from under 1
    // in 100 to more than half.
    Object.assign(state.robot, { kind: -80, mood: -0.8 });
    expect(shares('granny', 'meet').busy).toBeGreaterThan(0.5);
  });

  it('nothing that he cannot pay', () => {
    state.res.herb = 0;
    expect(shares('granny', 'meet').tea).toBeUndefined();
    // When the only answer costs more than he has, the index is -1, so a caller must check it
    // before using it on the list.
    expect(robotChoose('x', [{ id: 'gift', cost: { herb: 1 }, fx: {} }])).toEqual({ i: -1, why: 'learn' });
  });

  it('what the player praised', () => {
    // The share has to be taken before the memory is written. Both figures come from 400 draws,
    // and the factor 1.5 asks for more than a chance difference.
    const before = shares('salaryman', 'meet').joke ?? 0;
    state.mem.pass.salaryman = { id: 'joke', liked: true };
    expect(shares('salaryman', 'meet').joke).toBeGreaterThan(before * 1.5);
  });
});

it('tells a story over several visits, each stage when its day has come', () => {
  const entry = resolveScene('granny', sceneFor('granny'))!;
  const x = entry.x as SceneRecord;
  expect(x).toMatchObject({ pid: 'granny', sc: 'meet', why: 'elder', rate: null });
  expect(x.lines).toEqual([0, 1, 2, 3].map((i) => `p.granny.meet.${i}`));
  expect(state.arcs.granny.stage).toBe('return');
  // The next stage is already set, but its day has not come, so sceneFor falls back to the scene
  // for acquaintances.
  expect(sceneFor('granny')).toBe('again');

  state.day = state.arcs.granny.due!;
  state.flags = { granny_umbrella: 1 };
  const stone = state.res.stone;
  const next = resolveScene('granny', sceneFor('granny'))!.x as SceneRecord;
  expect(next.lines).toEqual(['0', '1', '2.keep', 'x.gift', '3'].map((line) => `p.granny.return.${line}`));
  expect(next.got.stone).toBe(1);
  expect(state.res.stone).toBe(stone + 1);
  // With the stage at null, sceneFor finds no story to put first and goes back to 'again' or
  // 'meet'.
  expect(state.arcs.granny).toEqual({ stage: null, ended: true });
  expect(state.met.granny).toMatchObject({ n: 2, end: 'happy', scenes: ['meet', 'return'] });
  // Every plain object inherits a 'constructor', so a scene name has to be looked up among own
  // keys only; an unknown one gives null.
  expect(resolveScene('granny', 'constructor')).toBe(null);
});

it('in the strip a guest speaks, is answered, and has the last word', () => {
  QM.UI = { isWide: () => true, isMini: () => true } as unknown as typeof QM.UI;
  spawnPassenger('granny', 60);
  const heard: (string | null | undefined)[] = [];
  // Runs as the game goes on and notes a text only when it changes, the guest's line before the
  // robot's. It ends the run once the guest bows, which is when his scene is over.
  const note = () => {
    const said = paxLine()?.text ?? R.robot.talk;
    if (R.dialog && said && heard.at(-1) !== said) heard.push(said);
    return R.passengers.at(-1)?.state === 'bow';
  };
  expect(live(120, note)).toBe(true);
  const { ch, rep } = state.journal.find(({ type }) => type === 'scene')!.x as SceneRecord;
  // The last three texts are the guest's final line, the robot's answer and the guest's reply to
  // it.
  expect(heard.slice(-3)).toEqual(['p.granny.meet.3', ch, rep]);
  const lines = [0, 1, 2].map((i) => `p.traveler.again.${i}`);
  const thanks = { pid: 'traveler', sc: 'again', cid: 'map', ch: 'p.traveler.again.c.map', lines };
  talkOnPlatform({ x: thanks } as Partial<JournalEntry> as JournalEntry);
  expect(R.paxSay?.text).toBe(lines[1]);
});

it('in the strip a guest is answered after the player, and waits for that', () => {
  QM.UI = { isWide: () => true, isMini: () => true } as unknown as typeof QM.UI;
  spawnPassenger('granny', 60);
  startScene(Object.assign(R.passengers.at(-1)!, { state: 'wait' }));
  const { ch, rep } = R.dialog!.entry!.x as SceneRecord;
  // Stops within a second of the moment planned for the robot's answer, so that the words to the
  // player, which last 3 seconds, run over it.
  live(60, () => R.t > R.paxReply!.t - 1);
  reply('pet.0.1', null, 3);
  const heard: string[] = [];
  live(60, () => {
    // Both speakers are joined into one text, so an overlap shows as its own entry. The guest's
    // line may stand beside the words to the player, but the answer comes only after those have
    // ended.
    const words = [paxLine()?.text, R.robot.talk].filter(Boolean).join(' + ');
    if (words && heard.at(-1) !== words) heard.push(words);
    return !R.dialog;
  });
  expect(heard).toEqual(['p.granny.meet.3 + pet.0.1', 'pet.0.1', ch, rep]);
});

it('on a small strip a long line comes in several bubbles, each up for as long as it takes to read', () => {
  QM.UI = { isWide: () => true, isMini: () => true, isSmall: () => true } as unknown as typeof QM.UI;
  const parts = ['I have been waiting for this train since early morning.', 'It is never late, and neither am I.'];
  talkOnPlatform({ x: { pid: 'granny', lines: [parts.join(' ')] } } as unknown as JournalEntry);
  const heard = new Map<string, number>();
  // The clock is moved by hand in steps of 0.1 s, and each step is added to the bubble that is up
  // at that time.
  for (R.t = R.paxSay!.from; R.t < R.paxSay!.until; R.t += 0.1) {
    talkGoesOn();
    const { text } = R.paxSay!;
    heard.set(text, (heard.get(text) ?? 0) + 0.1);
  }
  expect([...heard.keys()]).toEqual(parts);
  // Precision 0 allows a difference of just under half a second, which absorbs the coarse steps.
  for (const [text, sec] of heard) expect(sec).toBeCloseTo(readingSec(text), 0);
});

it('in the full window his own words end as a guest begins to talk', () => {
  QM.UI = { playScene: () => true } as unknown as typeof QM.UI;
  // His words still have 9 seconds to run, so the null below can only come from the scene's start.
  Object.assign(R.robot, { talk: 'the rest of what he was saying', talkT: 9 });
  spawnPassenger('granny', 60);
  startScene(Object.assign(R.passengers.at(-1)!, { state: 'wait' }));
  expect([R.dialog?.pid, R.robot.talk]).toEqual(['granny', null]);
});

it('only greets who has told him the same this week', () => {
  const day = state.day;
  const talk = () => !!resolveScene('student', sceneFor('student'));
  expect([talk(), talk(), talk()]).toEqual([true, true, false]);
  // The third visit returns no scene, yet it still counts as a meeting and as done for today.
  expect([state.met.student.n, state.today!.done.length]).toEqual([3, 3]);
  state.day = day + 6;
  // This greeting does not start the week anew: the full talk on the next day is 7 days after the
  // first ones, not after this one.
  expect(talk()).toBe(false);
  state.day = day + 7;
  expect(talk()).toBe(true);
});

it('shapes him by a rating, once', () => {
  const entry = resolveScene('student', 'meet')!;
  // The traits and the answer are set by hand, so the result does not depend on what the robot
  // happened to choose. With brave at 0, rateReply leaves that trait alone.
  Object.assign(entry.x!, { kind: 1, brave: 0, cid: 'help' });
  state.robot.kind = 0;
  expect([Game.rateEntry(entry.id, true), Game.rateEntry(entry.id, false)]).toEqual([true, false]);
  // A reply moves him by only 0.6 of what a deed of his own would. The second rating, though the
  // opposite, changes nothing, because the entry already has its rate.
  expect(state.robot.kind).toBeCloseTo(7.2);
  expect(state.mem).toMatchObject({ kind: 1, pass: { student: { id: 'help', liked: true } } });
});

it('by day the woman in the fox mask comes only while she has no “Good evening” to say', () => {
  expect(comesIn('foxlady', 'day')).toBe(true);
  resolveScene('foxlady', 'meet');
  // Having met him, she now plays 'again', whose own phases go before the passenger's general ones
  // and leave out the day. The evening is open to everybody in comesIn, whatever the phases say.
  expect([sceneFor('foxlady'), comesIn('foxlady', 'day'), comesIn('foxlady', 'evening')]).toEqual([
    'again',
    false,
    true,
  ]);
});
