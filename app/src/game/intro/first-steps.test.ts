// A new game as a player meets it, by taps alone; then the small means of steering him.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import { Game } from '../index';
import { R, state } from '../records';
import { live, play } from '../testing-live';

beforeEach(() => {
  vi.useFakeTimers();
  play();
});
afterEach(() => {
  vi.useRealTimers();
  delete QM.UI;
});

it('leads by taps alone from the film through his waking to the first day', () => {
  expect(Game.isCold()).toBe(true);
  expect(Game.view().cut?.sub).toBe('cut10.0');
  // Each of the nine beats takes two taps. The first comes too early and must leave the beat as it
  // is, the second comes after 0.9 seconds and moves the film on. The ninth accepted tap ends it.
  for (let beat = 0; beat < 9; beat++) {
    Game.tap(90, 100);
    expect(R.cut?.beat, 'a hasty tap skips nothing').toBe(beat);
    live(0.9);
    Game.tap(90, 100);
  }
  expect(Game.isCold()).toBe(false);

  expect(Game.hint()).toMatchObject({ key: 'tut.1', world: { x: 118, y: 180 } });
  // This tap lands far from the glint at 118, 180, so he stays unfound.
  Game.tap(20, 60);
  expect(state.robot.found).toBe(false);
  Game.tap(118, 180);
  expect(Game.hint()).toMatchObject({ key: 'tut.2', world: { robot: 'whole' } });
  Game.tap(118, 175, { kind: 'robot' });
  expect(state).toMatchObject({ robot: { awake: true }, trust: 5 });
  const firstWords = R.robot.talk;
  // Four seconds are longer than WAKING, but shorter than the 4.5 seconds of his first words, and
  // lookUpdate() doesn't send him off while they last.
  live(4);
  expect(R.robot.talk, 'his first words can be read').toBe(firstWords);

  expect(live(90, () => state.pending.length)).toBe(true);
  expect(state.pending.map((card) => card.type)).toEqual(['robotSetup', 'name', 'intro']);
  while (state.pending.length) Game.popPending();
  expect(state).toMatchObject({ tut: { done: true }, ob: { step: 'explore' }, day: 1 });

  live(1);
  expect(state.act?.id).toBe('explore');
  const gt = state.gt;
  live(10);
  expect(state.gt).toBeGreaterThan(gt);
});

it('needs no aim in the strip', () => {
  Game.skipCold();
  Game.tap(null, null, null);
  Game.tap(null, null, { kind: 'building', id: 'depot' });
  expect(state.robot).toMatchObject({ found: true, awake: true });
});

it('queues the cards at once when the page was closed while he looked about', () => {
  Game.skipCold();
  Game.tap();
  Game.tap();
  // The copy holds only what is saved. His walk is in R.look, outside it, so resumeWaking() has to
  // queue the cards that the end of the walk would have brought.
  Game.load(JSON.parse(JSON.stringify(state)));
  live(0.1);
  expect(state.tut.step).toBe(3);
  expect(state.pending).toHaveLength(3);
});

it('runs through all beats of a shot once', () => {
  live(3.6 + 3.4 + 3);
  expect(R.cut).toMatchObject({ shot: 2, beat: 5 });
  // Ten seconds less the first two shots, 3.6 and 3.4, leave 3 of the 4.6 seconds of the third, so
  // t is about 0.65.
  expect(R.cut!.t).toBeCloseTo(3 / 4.6, 1);
  live(12);
  expect(state.tut.step).toBe(1);
});

it('takes one tip in each part of the day', () => {
  play({ settled: true });
  // The refused first tip doesn't use up the turn, but the accepted second one does, so the third
  // is turned down.
  expect([Game.giveHint('greed'), Game.giveHint('rest'), Game.giveHint('kind')]).toEqual([false, true, false]);
  expect(Game.hintNow()).toBe('rest');
  Game.debug.setPhase('day');
  expect([Game.hintNow(), Game.canHint()]).toEqual([null, true]);
});
