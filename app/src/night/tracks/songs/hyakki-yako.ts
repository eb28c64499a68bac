// "Hyakki Yako": the night parade, played when a boss leads and on most night runs. A great drum strides, and the whole procession comes
// out of the fog: the song's filter opens slowly. Towards the end its mode brightens for eight bars.
import { makeCharts2 } from '../charts/battle';
import type { Song } from '../make-track';
import { midi, notes } from '../notation';
import type { Score } from '../score';

/**
 * Indexed by bar % 4, so bar 37 takes F3, which the bright mode lifts to F#3. Chords from pad
 * start on even bars and thus meet only E3 and A2; the F is left to the arpeggio.
 */
const PAD_ROOTS = notes('E3 F3 A2 E3');
const BASS_ROOTS = notes('E2 F2 A1 E2');
const RIFFS = [
  notes('E4 E4 B3 E4 F4 E4 C4 B3 E4 E4 A3 B3 C4 B3 A3 B3'),
  notes('F4 F4 C4 F4 E4 C4 B3 A3 E4 B3 A3 B3 C4 E4 F4 E4'),
];
/**
 * Thirteen notes set four steps apart: the last starts at step 48, so the motif fills four bars
 * from the one it is called in.
 */
const MOTIF = notes('E4 F4 A4 B4 C5 B4 A4 F4 E4 F4 A4 C5 B4');
/**
 * Only fifths and octaves, so raising the root is enough to follow the mode: an F brings its C, an
 * F# brings C#.
 */
const ARPEGGIO = [0, 7, 12, 7, 12, 19, 12, 7, 0, 7, 12, 19, 24, 19, 12, 7];
/**
 * The pad events share this one array, so changing it through one event would change the chord of
 * the others.
 */
const CHORD = { c: [0, 7, 12] };
/**
 * Pitch classes, as note % 12 gives them: F4 is 65, and 65 % 12 is 5.
 */
const [F, C] = [5, 0];

/**
 * The second half of the climax, which runs from bar 28 to 43. These are absolute bars, so a
 * change to the form has to move them too.
 */
const isBright = (bar: number) => bar >= 36 && bar < 44;
/** In the bright bars every F and C is sharp. */
const inMode = (bar: number, note: number) => note + (isBright(bar) && [F, C].includes(note % 12) ? 1 : 0);
const padRoot = (bar: number) => inMode(bar, PAD_ROOTS[bar % 4]);
const bassRoot = (bar: number) => inMode(bar, BASS_ROOTS[bar % 4]);

/**
 * One note a step, each two steps long, so that neighbours overlap. The accent is not capped here
 * as it is in motif: a velocity above 0.8 would pass 1.
 */
function riff(score: Score, bar: number, velocity: number): void {
  for (const [j, note] of RIFFS[bar % 2].entries()) {
    score.add(bar, j, 'sham', inMode(bar, note), j % 4 ? velocity : velocity + 0.2, 2);
  }
}

/**
 * The mode is taken from the starting bar for all thirteen notes. That works at bars 36 and 40,
 * whose four bars are all bright; a start at bar 34 would leave the later notes unraised.
 */
function motif(score: Score, bar: number, instrument: string, velocity: number, up = 0): void {
  const last = MOTIF.length - 1;
  for (const [k, note] of MOTIF.entries()) {
    const v = k % 4 ? velocity : Math.min(1, velocity + 0.2);
    score.add(bar, 4 * k, instrument, inMode(bar, note) + up, v, k === last ? 14 : 3);
  }
}

/** Grows through the bar. */
function wave(score: Score, bar: number, velocity: number): void {
  // At velocity 0.6 the strokes rise from 0.18 on step 0 to 0.6 on step 15.
  for (let j = 0; j < 16; j++) score.add(bar, j, 'shime', 0, velocity * (0.3 + (0.7 * j) / 15));
}

function arpeggio(score: Score, bar: number, velocity: number): void {
  for (const [j, interval] of ARPEGGIO.entries()) {
    score.add(bar, j, 'saw', padRoot(bar) + 12 + interval, velocity * (j % 4 ? 0.6 : 1));
  }
}

const pad = (score: Score, bar: number, velocity: number, length: number, root = padRoot(bar)) =>
  score.add(bar, 0, 'pad', root, velocity, length, CHORD);

function intro(score: Score): void {
  // The undefined keeps the default velocity, so that the length after it can be given.
  score.add(0, 0, 'lp', 1200, undefined, 1);
  pad(score, 0, 0.5, 64);
  score.add(0, 0, 'bass', midi('E2'), 0.4, 60);
  score.add(0, 0, 'gong', 0, 0.35, 32);
  // An x counts 0.75, so the strokes grow from about 0.26 in bar 0 to 0.53 in bar 3.
  for (let bar = 0; bar < 4; bar++) score.pattern(bar, 'x...x...x...x...', 'odaiko', 0.35 + 0.12 * bar);
  for (const bar of [2, 3]) score.phrase(bar, '0:E4 4:B3 8:E4 12:F4', 'sham', 0.35 + 0.1 * (bar - 2));
}

function partA(score: Score, bar: number): void {
  // Written once, at the start of the section: 256 steps are sixteen bars, so the opening reaches
  // on into the second part, up to bar 20.
  if (bar === 4) score.add(bar, 0, 'lp', 4500, undefined, 256);
  score.pattern(bar, 'X...x...X...x...', 'odaiko', 0.9);
  riff(score, bar, 0.5);
  score.add(bar, 0, 'bass', bassRoot(bar), 0.7, 6);
  score.add(bar, 8, 'bass', bassRoot(bar), 0.6, 6);
  // Two bars long and started in every second bar, so the chords join without a gap.
  if (bar % 2 === 0) pad(score, bar, 0.36, 32);
  if (bar >= 8) {
    score.pattern(bar, 'x...x...x...x...', 'kick', 0.55);
    score.pattern(bar, '..x...x...x...x.', 'hat', 0.45);
  }
  if (bar % 4 === 3) score.pattern(bar, '........X.x.X.XX', 'taiko', 0.75);
}

function partB(score: Score, bar: number): void {
  score.pattern(bar, 'X...x...X...x...', 'odaiko', 0.85);
  score.pattern(bar, 'x...x...x...x...', 'kick', 0.5);
  score.pattern(bar, '..x...x...x...x.', 'hat', 0.5);
  score.pattern(bar, 'X.o.x.o.X.o.xoo.', 'taiko', 0.6);
  wave(score, bar, 0.6);
  riff(score, bar, 0.5);
  score.add(bar, 0, 'bass', bassRoot(bar), 0.75, 6);
  score.add(bar, 8, 'bass', bassRoot(bar), 0.65, 6);
  if (bar % 2 === 0) pad(score, bar, 0.36, 32);
  if (bar >= 16) arpeggio(score, bar, 0.55);
  if (bar % 2 && bar < 20) score.add(bar, 0, 'shaku', midi('B4'), 0.42, 12);
  // The single long B of the odd bars has stopped after bar 19, which leaves the flute free for
  // the motif in bars 20 to 23.
  if (bar === 20) {
    motif(score, bar, 'shaku', 0.75, 12);
    score.add(bar, 0, 'choir', padRoot(bar) + 12, 0.45, 64);
  }
  if (bar === 23) score.pattern(bar, '........X.X.XXXX', 'taiko', 0.9);
}

/**
 * The bars are written as absolute numbers, 24 to 27, and hold only as long as intro, A and B take
 * 24 bars together.
 */
function pause(score: Score): void {
  score.add(24, 0, 'lp', 1600, undefined, 8);
  pad(score, 24, 0.5, 32);
  score.add(24, 0, 'bass', midi('E2'), 0.5, 30);
  score.add(24, 4, 'shaku', midi('B4'), 0.62, 24, { g: 1 });
  score.pattern(26, 'X...X...X...X...', 'odaiko', 0.8);
  score.pattern(26, 'x.x.x.x.x.x.x.x.', 'taiko', 0.5);
  score.phrase(26, '0:E4! 4:F4 8:A4! 12:B4', 'sham', 0.55);
  score.pattern(27, 'X.x.X.x.XxXxXXXX', 'taiko', 0.9);
  score.add(27, 0, 'riser', 0, 0.8, 16);
  // Eight steps from the middle of bar 27: the filter is open again just as the climax starts.
  score.add(27, 8, 'lp', 4500, undefined, 8);
  score.phrase(27, '0:C5! 4:B4 8:A4! 12:F4', 'sham', 0.6);
}

function climax(score: Score, bar: number): void {
  score.pattern(bar, 'X...x...X...x...', 'odaiko', 0.85);
  score.pattern(bar, 'x...x...x...x...', 'kick', 0.5);
  score.pattern(bar, bar % 4 === 3 ? 'X.o.X.o.X.x.XxXX' : 'X.o.x.o.X.o.xoo.', 'taiko', 0.75);
  score.pattern(bar, 'xoxoxoxoxoxoxoxo', 'hat', 0.5);
  wave(score, bar, 0.7);
  riff(score, bar, 0.55);
  arpeggio(score, bar, 0.6);
  const root = bassRoot(bar);
  score.add(bar, 0, 'bass', root, 0.85, 3);
  score.add(bar, 6, 'bass', root, 0.6, 2);
  score.add(bar, 8, 'bass', root, 0.8, 3);
  score.add(bar, 14, 'bass', root + 12, 0.5, 2);
  // Bars 28, 32, 36 and 40, so each motif ends before the next begins. The last two fall in the
  // bright bars.
  if (bar % 4 === 0) {
    score.add(bar, 0, 'crash', 0, 0.45, 16);
    motif(score, bar, 'shaku', 0.8, 12);
    motif(score, bar, 'choir', 0.55);
  }
  if (bar % 2 === 0) pad(score, bar, 0.36, 32);
  if (bar % 4 === 2) score.add(bar, 0, 'choir', padRoot(bar) + 7, 0.4, 24);
  if (bar === 28) score.add(bar, 0, 'gong', 0, 0.5, 32);
}

/**
 * Bar 44 is past the bright bars, so the riff has its plain F and C again.
 */
function outro(score: Score): void {
  for (const bar of [44, 45]) {
    score.pattern(bar, 'X...x...X...x...', 'odaiko', 0.8 - 0.15 * (bar - 44));
    score.pattern(bar, 'x.o.x.o.x.o.x.o.', 'taiko', 0.5);
    riff(score, bar, 0.45);
    score.add(bar, 0, 'bass', midi('E2'), 0.6, 14);
  }
  score.add(44, 0, 'choir', midi('B3'), 0.4, 32);
  score.pattern(46, 'X...X...X...X.x.', 'odaiko', 0.85);
  score.phrase(46, '0:E4! 4:F4 8:A4! 12:B4', 'sham', 0.6);
  pad(score, 46, 0.4, 32, midi('E3'));
  // The closing stroke, on the first step of the last bar. makeTrack counts the duration from
  // here: step 752 at 124 bpm is 90.968 s, and with the tail 93.468 s.
  score.add(47, 0, 'odaiko', 0, 1);
  score.add(47, 0, 'taiko', 0, 0.9);
  score.add(47, 0, 'gong', 0, 0.7, 32);
  score.add(47, 0, 'sham', midi('E3'), 0.8, 8);
  score.add(47, 0, 'shaku', midi('E5'), 0.55, 14);
  score.add(47, 0, 'choir', midi('E4'), 0.45, 16);
  score.add(47, 0, 'bass', midi('E2'), 0.7, 16);
}

export const hyakkiYako: Song = {
  title: 'Hyakki Yako',
  mood: 'parade',
  bpm: 124,
  form: [8, 12, 4, 16, 4],
  gain: 0.68,
  delaySteps: 3,
  lp0: 1200,
  parts: { intro, partA, partB, pause, climax, outro },
  // Runs when the charts are first read. makeTrack has the score written before that, so the
  // source holds the finished events in order of time.
  charts: (source) => makeCharts2(source, { shiftEvery: 3, noisyAcc: true }),
};
