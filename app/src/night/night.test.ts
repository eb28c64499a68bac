// One rhythm night: presses and their grades, long and double notes, the robot's move, pauses, and its single end.
import { describe, expect, it } from 'vitest';
import { QM } from '../core/qm';
import type { Note } from './notes';
import { clock, play, results, sounds, tap, until } from './testing';
import type { ChartNote, Lane } from './track';

/**
 * The i-th note falls due at 3 + gap * i, so taps(3, 0.2) gives notes at 3, 3.2 and 3.4, all on
 * one lane.
 */
const taps = (n: number, gap = 0.5, lane: Lane = 0, type: ChartNote['type'] = 'warashi'): ChartNote[] =>
  Array.from({ length: n }, (_, i) => ({ t: 3 + gap * i, lane, type }));
const hold: ChartNote = { t: 3, lane: 1, type: 'heavy', kind: 'hold', d: 1 };
const double: ChartNote = { t: 3, lane: 0, lane2: 1, type: 'flyer', kind: 'double' };
const states = (notes: readonly Note[]) => notes.map(({ state }) => state);

describe('a press', () => {
  // A negative distance is a press before the note, a positive one a press after it. The grade
  // follows the player's time, not the song's: with a latency of 120 ms a press 0.19 s late counts
  // as 0.07 and is perfect, while one 0.04 s late counts as 0.08 early and is only great. An early
  // press just outside the great window still spends the note as a miss.
  it.each([
    ['normal', {}, 0.07, 'perfect'],
    ['normal', {}, -0.07, 'perfect'],
    ['normal', {}, 0.0701, 'great'],
    ['normal', {}, 0.139, 'great'],
    ['normal', {}, -0.141, 'miss'],
    ['normal', {}, -0.251, 'free'],
    ['hard', {}, 0.064, 'great'],
    ['hard', { lantern: true, assist: true }, -0.2173, 'great'],
    ['hard', { lantern: true, assist: true }, -0.2174, 'miss'],
    ['normal', { latency: 120 }, 0.19, 'perfect'],
    ['normal', { latency: 120 }, 0.04, 'great'],
  ] as const)('on %s with %j is judged by its distance of %f: %s', (difficulty, more, off, grade) => {
    const night = play(taps(1), { difficulty, ...more });
    until(3 + off);
    QM.Night!.input!(0);
    // With none of the three counters moved, the press was too far from the note to mean it, and
    // cost nothing.
    const counted = night.perfect ? 'perfect' : night.great ? 'great' : night.miss ? 'miss' : 'free';
    expect(counted).toBe(grade);
  });

  it('takes the nearest note, and of two equally near the earlier one', () => {
    // The notes are due at 3, 3.2 and 3.4. A tap at 3.1 is 0.1 from the first two and goes to the
    // earlier; one at 3.32 is 0.12 from the second and 0.08 from the third, so the second is left
    // walking.
    const night = play(taps(3, 0.2));
    tap(3.1, 0);
    tap(3.32, 0);
    expect(states(night.notes)).toEqual(['hit', 'come', 'hit']);
  });

  it('scores more in a row, for gold, bosses and long notes', () => {
    // Nine perfect taps bring 300 each, which makes 2700; the tenth in a row brings 600.
    const night = play(taps(12));
    for (let i = 0; i < 9; i++) tap(3 + 0.5 * i, 0);
    expect(night.score).toBe(2700);
    tap(7.5, 0);
    expect(night.score).toBe(3300);
    expect(sounds).toContain('combo');
    // The combo is set to 29 so that the next hit is the thirtieth, without playing all the notes
    // between. Note 10 is due at 3 + 0.5 * 10 = 8, just where the next tap falls.
    night.combo = 29;
    Object.assign(night.notes[10], { gold: true, cls: 'kind' });
    tap(8, 0);
    expect(night.score).toBe(3300 + 2400);
    expect(night.garden).toEqual(['warashi_gold']);
  });

  it('between two lanes presses both when a double is due there', () => {
    // At 3 a double waits on lanes 0 and 1, so one touch between them presses both. At 4 only a
    // single note is due, so a touch in nearly the same place goes to the nearest lane alone.
    const night = play([double, { t: 4, lane: 0, type: 'warashi' }]);
    until(3);
    QM.Night!.inputX!(74, 'p1');
    QM.Night!.release!('p1');
    until(4);
    QM.Night!.inputX!(69, 'p1');
    expect(states(night.notes)).toEqual(['hit', 'hit']);
    expect(night.doubles).toEqual({ n: 1, ok: 1, one: 0 });
  });
});

describe('long and double notes', () => {
  // The hold lasts one second. Let go 0.11 s early, 0.89 of it was held and it counts as whole;
  // 0.13 s early leaves 0.87, which counts in part and lowers the grade.
  it.each([
    [0.11, 1, 0, 'perfect'],
    [0.13, 0, 1, 'great'],
  ] as const)('a hold let go %f s early: %i whole, %i in part, %s', (early, ok, part, grade) => {
    const night = play([hold]);
    until(3);
    QM.Night!.input!(1, 'k1');
    until(4 - early);
    QM.Night!.release!('k1');
    expect(night.holds).toEqual({ n: 1, ok, part });
    expect(night[grade]).toBe(1);
  });

  it('a hold passes to another finger on its lane, and ends by itself', () => {
    const night = play([hold]);
    until(3);
    QM.Night!.input!(1, 'p1');
    until(3.3);
    // The second finger finds no walking note, since this one is already held, but it is
    // remembered as a source on the lane. That is how the release of the first finger finds an
    // heir instead of ending the hold.
    QM.Night!.input!(1, 'p2');
    QM.Night!.release!('p1');
    until(3.9);
    expect(night.holdOn[1]?.src).toBe('p2');
    expect(QM.Night!.view!()!.notes[0]).toMatchObject({ state: 'hold', y: 262 });
    // The hold is over at 3 + 1 = 4, and the frame update closes it though the second finger never
    // lets go.
    until(4.1);
    expect(night.holds.ok).toBe(1);
  });

  // The second press must fall on the other lane. A repeat on the first lane is not matched to the
  // waiting double, so by 3.2 it is settled with one half, just as if there had been a single
  // press.
  it.each([
    [[0, 1], 'perfect', { n: 1, ok: 1, one: 0 }],
    [[0, 0], 'great', { n: 1, ok: 0, one: 1 }],
    [[0], 'great', { n: 1, ok: 0, one: 1 }],
  ] as const)('a double pressed on %j is %s', (lanes, grade, doubles) => {
    const night = play([double]);
    for (const [i, lane] of lanes.entries()) tap(3 + 0.03 * i, lane);
    until(3.2);
    expect([night[grade], night.doubles]).toEqual([1, doubles]);
  });
});

describe("the robot's move", () => {
  // Only the size of the two traits is compared, not their sign: 60 against 10 makes this robot
  // brave.
  const guide = { kind: 10, brave: -60, arms: '', legs: '' };

  it('of a brave one catches the fullest lane ahead, at the places where they are', () => {
    const night = play([
      { t: 3, lane: 0, type: 'warashi' },
      { t: 3.2, lane: 2, type: 'warashi' },
      { t: 3.5, lane: 2, type: 'heavy', kind: 'hold', d: 0.5 },
      { t: 4.4, lane: 2, type: 'warashi' },
    ]);
    night.options.robot = guide;
    until(3);
    expect(QM.Night!.skill!()).toBe(false);
    night.charge = 1;
    // Lane 1 has no notes, so this press and the next one are empty. Two of them on one lane in
    // quick succession fire the move.
    QM.Night!.input!(1, 'k1');
    until(3.1);
    QM.Night!.input!(1, 'k1');
    // At 3.1 lane 2 has two notes within reach against one on lane 0. The note at 4.4 is too far
    // ahead to be caught.
    expect(states(night.notes)).toEqual(['come', 'hit', 'hit', 'come']);
    // The charge is emptied before the lane is caught, so what is left here was earned by the two
    // caught notes.
    expect([night.perfect, night.holds.ok, night.charge]).toEqual([2, 1, 0.16]);
    expect(night.notes[2].ey).toBeLessThan(262);
    expect(QM.Night!.view!()!.skill).toBe('brave');
  });

  it('of a kind one slows them down and forgives more for four seconds', () => {
    // The second note is due at 9, which keeps the night running while the effect wears off.
    const night = play(taps(2, 6));
    night.charge = 1;
    until(2.9);
    expect(QM.Night!.act!('skill')).toBe(true);
    // A press 0.2 s late would miss at the usual pace; it is great here because the window is
    // wider while they are slowed.
    tap(3.2, 0);
    expect([night.great, night.slow > 1]).toEqual([1, true]);
    until(8.5);
    expect([night.skill, night.slow < 1.01]).toEqual([null, true]);
  });
});

describe('the course of a night', () => {
  it('ends once, with all that came of it', () => {
    play([...taps(3), { ...hold, t: 6 }, { ...double, t: 8 }], { day: 4, lead: 'warashi' });
    for (const t of [3, 3.5, 4]) tap(t, 0);
    until(6);
    // Nothing releases this press, so the hold from 6 to 7 has to end by itself.
    QM.Night!.input!(1);
    until(8);
    QM.Night!.input!(0);
    QM.Night!.input!(1);
    // The clock runs far past the end, so a night that finished twice would leave two results.
    until(30);
    expect(results).toHaveLength(1);
    expect(results[0]).toMatchObject({ rank: 'S', perfect: 5, total: 5, acc: 1, combo: 5, track: 'night1' });
    expect(results[0].catch16.run.warashi).toBe(3);
    expect([clock.playing, QM.Night!.isActive!(), QM.Night!.doors!()]).toEqual(['', false, 1]);
  });

  it('missed notes end it with the lowest rank; so does a song without notes', () => {
    const night = play(taps(2, 0.5, 0, 'warashi'));
    // At 0.2 s past its time the note is beyond the great window, and the update gives the miss
    // without any press.
    until(3.2);
    expect([night.notes[0].state, night.miss]).toEqual(['flee', 1]);
    until(20);
    play([]);
    until(20);
    expect(results).toMatchObject([{ rank: 'C', total: 0, acc: 0 }]);
  });

  it('a pause stops the song; playing again brings the same notes, and what was is forgotten', () => {
    const first = play(taps(5, 0.5, 0, 'kodama'), { tutorial: true, stones: 9 });
    const who = first.notes.map(({ type }) => type);
    until(2.8);
    expect(QM.Night!.highlight!()).toMatchObject({ x: 48, y: 262 });
    tap(3, 0);
    QM.Night!.act!('nightPause');
    // A press during a pause is ignored, so it can't judge a note.
    QM.Night!.input!(0);
    expect([clock.playing, QM.Night!.banner!()?.kind]).toEqual(['', 'pause']);
    QM.Night!.act!('nightRestart');
    const second = QM.Night!.state!;
    // The chart is prepared anew for the restart, yet must give the same yokai in the same order.
    expect(second.notes.map(({ type }) => type)).toEqual(who);
    expect([second.perfect, clock.playing, QM.Night!.banner!(), results.length]).toEqual([0, 'night1', null, 0]);
    until(2.8);
    // The tutorial was asked for in the options, but a restarted night never has one, so no ring
    // is shown.
    expect(QM.Night!.highlight!()).toBeNull();
  });

  it('is left by a second touch, or by one while it pauses', () => {
    play(taps(5));
    QM.Night!.act!('nightExit');
    expect(results).toHaveLength(0);
    QM.Night!.act!('nightExit');
    expect([results[0].aborted, clock.playing]).toEqual([true, '']);
    play(taps(5));
    QM.Night!.pause!();
    QM.Night!.act!('nightExit');
    // The night is over already, so this must not add a second result.
    QM.Night!.abort!();
    expect(results).toHaveLength(1);
  });

  it('names the night, and explains notes that it will bring', () => {
    play(taps(2), { day: 5 });
    expect(QM.Night!.banner!()).toMatchObject({ title: 'night.n', sub: 'night.howto', kind: 'intro' });
    // A hold among the notes adds the sentence on kinds of notes to the subtitle.
    play([hold], { boss: 'tengu' });
    expect(QM.Night!.banner!()).toMatchObject({ title: 'night.boss', sub: 'night.bossSub. night.kinds' });
  });

  it('runs without sound, and refuses to run without a song', () => {
    play(taps(1));
    // Without sound there is no start time from the track, so the night falls back on its own, and
    // an unknown track falls back on the first song.
    QM.Audio = undefined;
    expect(QM.Night!.start!({ track: 'nowhere' })).toBe(true);
    expect(QM.Night!.state!.options.track).toBe('night1');
    QM.TRACKS = {};
    expect(() => QM.Night!.start!({ track: 'nowhere' })).toThrow('no track night1');
  });
});
