/*
 * Composes songs and forms from many fixed seeds and checks what has to hold for each: length,
 * sections, chord roots, motifs. A seed fixes the random draws, but compose also reads and
 * overwrites the history it is given, so a call that must stand alone gets a new one. Lifts and
 * turnarounds are counted too, since a loop that met none would pass without checking anything.
 */
import { describe, expect, test } from 'vitest';
import { rng } from '../../../core/chance';
import { hash2 } from './chance';
import { buildForm } from './form';
import { chordAt, parseProg, varyProg } from './harmony';
import { ORDER, ST } from './stations';
import { CH } from './theory';
import { compose, pickKey } from './track';

const fresh = () => ({ lastKey: {}, lastProg: {} });

test('seeds are mixed the same way for ever', () => {
  // The player mixes its seeds with this function, so another result here would turn the same
  // number into another song.
  expect([hash2(0, 1), hash2(12345, 1)]).toEqual([512981246, 4203749034]);
});

describe('every station', () => {
  test.each(ORDER)('%s composes whole songs of three to five minutes', (st) => {
    for (let seed = 0; seed < 60; seed++) {
      const track = compose(st, seed, fresh());
      expect(compose(st, seed, fresh())).toEqual(track);
      const seconds = track.nBars * track.bd;
      expect(seconds).toBeGreaterThan(170);
      expect(seconds).toBeLessThan(320);
      expect(track.sections[0].kind).toBe('intro');
      expect(track.sections.at(-1)!.kind).toBe('outro');
      expect(Math.min(...track.sections.map(({ len }) => len))).toBeGreaterThanOrEqual(4);
      expect(track.melBase).toBeGreaterThanOrEqual(60);
      expect(track.melBase).toBeLessThan(72);
      for (const { root, type } of [...track.progA, ...track.progA2, ...track.progB, ...track.progC]) {
        expect(CH).toHaveProperty(type);
        expect(root).toBeLessThan(12);
      }
      for (const { r, c } of [track.motA, track.motB, track.motC]) {
        expect(c).toHaveLength(r.length);
        const [onset, beats] = r.at(-1)!;
        // In 4/4 the figure spans 8 beats and must end by 7.5: a last note of 3 beats that begins
        // at 6 is cut to 1.5.
        expect(onset + beats).toBeLessThanOrEqual(2 * track.meter - 0.5);
      }
    }
  });

  test('takes another key and other chords for the next song, even from the same seed', () => {
    for (const st of ORDER) {
      const history = fresh();
      const first = compose(st, 7, history);
      // Read between the two calls, because the second writes its own choice over this one.
      const chords = (history.lastProg as Record<string, number>)[st];
      const second = compose(st, 7, history);
      expect(second.key).not.toBe(first.key);
      expect((history.lastProg as Record<string, number>)[st]).not.toBe(chords);
    }
  });
});

test('a ninth key is taken as it falls', () => {
  // The only key is 0 semitones from the last, so eight tries are refused and the draw after them
  // is taken unchecked.
  expect(pickKey({ ...ST.lofi, keys: [60] }, rng(1), 60)).toBe(60);
});

test('a new colour leaves slash chords, short progressions and the original alone', () => {
  const D = { ...ST.kawagoe, colour: 1, reharm: 1 };
  const slash = parseProg('0:maj7/4 5:maj/7');
  for (let seed = 0; seed < 50; seed++) expect(varyProg(slash, D, rng(seed), 1)).toEqual(slash);
  const blues = parseProg('2:m7 7:d7 0:maj7 9:m7');
  // compose varies progA into progA2 and keeps both, so varyProg has to leave its input unchanged.
  const kept = structuredClone(blues);
  const played = new Set(Array.from({ length: 200 }, (_, seed) => varyProg(blues, D, rng(seed), 1)[1].type));
  expect(blues).toEqual(kept);
  expect(played.size).toBeGreaterThan(3);
});

describe('the form', () => {
  test('lifts the key only where the body ends', () => {
    let lifted = 0;
    for (let seed = 0; seed < 300; seed++) {
      const sections = buildForm(ST.sunset, 100, rng(seed));
      sections.forEach((section, i) => {
        if (section.lift) expect(sections[i + 1].kind).toBe('outro');
        lifted += section.lift ? 1 : 0;
      });
    }
    expect(lifted).toBeGreaterThan(5);
  });

  test('ends on the theme, or on a solo where the station has some', () => {
    const last = (st: 'moon' | 'kawagoe') =>
      new Set(Array.from({ length: 100 }, (_, seed) => buildForm(ST[st], 72, rng(seed)).at(-2)!.kind));
    expect([...last('moon')]).toEqual(['A']);
    expect([...last('kawagoe')].sort()).toEqual(['A', 'C']);
  });
});

test('a turnaround leads into the next section from a fifth above', () => {
  let turns = 0;
  for (let seed = 0; seed < 40; seed++) {
    const track = compose('kawagoe', seed, fresh());
    // Cutting only from the end keeps the indexes, so i + 1 is still the next section of the whole
    // track.
    track.sections.slice(0, -2).forEach((section, i) => {
      if (!section.turn) return;
      const { root, type } = chordAt(track, section, section.len - 1);
      // Adding 12 keeps the remainder from going negative: root 0 before root 5 gives (0 - 5 + 12)
      // % 12 = 7.
      expect((root - chordAt(track, track.sections[i + 1], 0).root + 12) % 12).toBe(7);
      expect(type).toMatch(/^d|sus/);
      turns++;
    });
  }
  expect(turns).toBeGreaterThan(40);
});
