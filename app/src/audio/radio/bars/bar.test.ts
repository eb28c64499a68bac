/*
 * Composes songs from fixed seeds and has their bars played to a band that only writes down its
 * calls, so notes, times and velocities can be compared without any audio. Bars of a song are
 * played in order on one track, because `playBar` leaves the current chord on it for the bars that
 * follow. A track that was played is therefore changed, and tests that need a clean start compose
 * the song again. Chord voicing, phrase range and free phrases are also tested directly.
 */
import { describe, expect, test } from 'vitest';
import { rng } from '../../../core/chance';
import type { WaveId } from '../../../data/radio';
import type { Band } from '../band/types';
import { parseProg } from '../music/harmony';
import { ORDER } from '../music/stations';
import { compose } from '../music/track';
import type { Bar, Composition } from '../music/types';
import { playBar } from './bar';
import { nextBass } from './bass';
import { sparse } from './free-phrase';
import { fitRange } from './melody';
import { voicing } from './voicing';

interface Event {
  who: string;
  args: unknown[];
}

/** Writes down what everybody plays. */
function listener(): { band: Band; heard: Event[] } {
  const heard: Event[] = [];
  // Any property read gives a recording function, so new methods of `Band` are heard without a
  // change here.
  const band = new Proxy({} as Band, {
    get:
      (_, who: string) =>
      (...args: unknown[]) =>
        heard.push({ who, args }),
  });
  return { band, heard };
}

/**
 * Each call gets fresh, empty records, so songs share no state through them.
 */
const song = (st: WaveId, seed: number) => compose(st, seed, { lastKey: {}, lastProg: {} });

function play(track: Composition, now = 0): Event[][] {
  return Array.from({ length: track.nBars }, (_, b) => {
    const { band, heard } = listener();
    // With `now` at 0 the bars, which start at 10 s, lie well ahead and keep their written times;
    // a large `now` makes them late.
    playBar(track, b, 10 + b * track.bd, now, band);
    return heard;
  });
}

test('chords move as little as they can', () => {
  const track = { ...song('lofi', 1), key: 60 };
  const [first, second] = parseProg('0:maj7 4:m7').map((chord) => voicing(track, chord, 0));
  expect(first).toMatchObject({ notes: [52, 55, 59], bass: 36, third: 16, fifth: 7, pcs: [0, 4, 7, 11] });
  // 55 and 59 stay where they are and only 52 moves, two semitones down to 50.
  expect(second).toMatchObject({ notes: [50, 55, 59], bass: 40 });
});

test('a phrase moves by octaves to where its instrument sounds well', () => {
  // The result is a shift in semitones: 24 brings 50 and 55 up to 74 and 79.
  expect(fitRange([50, 55], 'bell')).toBe(24);
  expect(fitRange([84, 88], 'piano')).toBe(-12);
  expect(fitRange([70, 90], 'piano')).toBe(0);
});

describe('every station', () => {
  // Calls that must turn up at least once within the eight seeds; others may too. Lead lines are
  // recorded as `note`, whatever instrument plays them.
  const players: Record<WaveId, string[]> = {
    morning: ['ep', 'bass', 'piano', 'note'],
    uji: ['koto', 'chime', 'bass', 'note'],
    fields: ['koto', 'piano', 'chime', 'shaku'],
    kayabuki: ['agtr', 'bass', 'note', 'tsuzumi'],
    lofi: ['ep', 'kick', 'snare', 'hat', 'koto'],
    enoden: ['sgtr', 'agtr', 'tom', 'bass'],
    sunset: ['ep', 'shaker', 'gtr', 'kick'],
    kawagoe: ['ubass', 'brush', 'ride', 'ep'],
    shinjuku: ['ep', 'kick', 'snare', 'bass'],
    koto: ['koto', 'shaku', 'tsuzumi'],
    shirakawa: ['box', 'piano', 'bell'],
    moon: ['bell', 'box', 'shaku', 'piano'],
  };

  test.each(ORDER)('%s plays the same notes from the same seed, all of them in its bars', (st) => {
    const names = new Set<string>();
    for (const seed of [1, 2, 3, 4, 5, 6, 7, 8]) {
      const bars = play(song(st, seed));
      expect(play(song(st, seed))).toEqual(bars);
      for (const { who, args } of bars.flat()) {
        names.add(who);
        if (!args.every((value) => typeof value !== 'number' || Number.isFinite(value))) expect.fail(`${who} ${args}`);
      }
    }
    expect([...names]).toEqual(expect.arrayContaining(players[st]));
  });
});

test("a bar's notes don't depend on the draws of the bars before it", () => {
  const track = song('sunset', 5);
  const drums = (heard: Event[]) => heard.filter(({ who }) => ['kick', 'snare', 'hat', 'tom'].includes(who));
  const whole = play(song('sunset', 5));
  // The bar after a section's first, played here with none of the earlier bars written.
  const b = track.sections[2].start + 1;
  const { band, heard } = listener();
  playBar(track, b, 10 + b * track.bd, 0, band);
  expect(drums(heard)).toEqual(drums(whole[b]));
  // Two empty lists would be equal as well, so there must be something to compare.
  expect(drums(heard).length).toBeGreaterThan(5);
});

test('nothing is scheduled into the past', () => {
  // Every bar lies long before 1e6, so `bt` lifts each time to exactly `now`. Kick and hat take
  // their time as first argument.
  const late = play(song('lofi', 3), 1e6).flat();
  for (const { args } of late.filter(({ who }) => who === 'kick' || who === 'hat')) expect(args[0]).toBe(1e6);
});

test('the bass knows where the next bar begins, and that the last has none', () => {
  const track = song('kawagoe', 9);
  for (let b = 0; b < track.nBars - 1; b++) {
    // Asked before bar b + 1 is played, since playing it replaces `track.chord`. The answer is a
    // pitch class from 0 to 11, hence the `% 12` below.
    const next = nextBass(track, b);
    const { band } = listener();
    playBar(track, b + 1, 0, 0, band);
    expect(track.chord!.bass % 12).toBe(next);
  }
  expect(nextBass(track, track.nBars - 1)).toBeNull();
});

test('a bare first bar has one kick, no snare and no bass', () => {
  // Which songs begin a section bare depends on the seed, so the first one found is checked;
  // finding none fails the test.
  for (let seed = 0; seed < 80; seed++) {
    const track = song('lofi', seed);
    const bare = track.sections.find(({ drop, lay }) => drop && lay.has('drums') && lay.has('bass'));
    if (!bare) continue;
    const heard = play(track)[bare.start].map(({ who }) => who);
    expect(heard.filter((who) => who === 'kick')).toHaveLength(1);
    expect(heard).not.toContain('snare');
    expect(heard).not.toContain('bass');
    return;
  }
  throw new Error('no song began a section bare');
});

test('a free phrase that comes a third time comes a step higher', () => {
  const track = song('koto', 1);
  const pitches = Array.from({ length: 3 }, () => {
    const { band, heard } = listener();
    // The same seed each time gives the same draws, so a difference can only come from what is
    // kept between the calls.
    sparse({ track, band, r: rng(4) } as Bar, 'piano', 0, 1);
    return heard.map(({ args }) => args[0]);
  });
  expect(pitches[1]).toEqual(pitches[0]);
  expect(pitches[2]).not.toEqual(pitches[0]);
});
