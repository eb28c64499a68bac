// Turns a song, as its own file describes it, into the record that the night and the sound read. Its score is written when somebody
// first wants it, and so are its charts: most evenings pass without.
import type { NightTrack, ScoreEvent, Section } from '../track';
import type { ChartSource, Charts } from './charts/source';
import { BAR, Score } from './score';

/** Bars before the first note of any chart. */
const INTRO = 4;
const TAIL = 2.5;

/** What plays in each section; A, B and climax are written bar by bar. */
interface Parts {
  intro(score: Score): void;
  partA(score: Score, bar: number): void;
  partB(score: Score, bar: number): void;
  pause(score: Score): void;
  climax(score: Score, bar: number): void;
  outro(score: Score): void;
}

export interface Song extends Pick<NightTrack, 'title' | 'mood' | 'bpm' | 'gain' | 'delaySteps' | 'lp0'> {
  /** Bars of the sections A, B, break, climax and outro. */
  form: readonly [number, number, number, number, number];
  swing?: number;
  parts: Parts | ((score: Score) => Parts);
  charts(source: ChartSource): Charts;
}

function once<T extends object>(make: () => T): () => T {
  let made: T | undefined;
  return () => {
    made ??= make();
    return made;
  };
}

/** The intro and the five sections after it. */
function form(bars: Song['form']): Section[] {
  const names = ['A', 'B', 'break', 'climax', 'outro'];
  const sections: Section[] = [{ name: 'intro', from: 0, to: INTRO }];
  for (const [i, name] of names.entries()) {
    const from = sections[i].to;
    sections.push({ name, from, to: from + bars[i] });
  }
  return sections;
}

function written(song: Song): ScoreEvent[] {
  const score = new Score(song.swing);
  const parts = typeof song.parts === 'function' ? song.parts(score) : song.parts;
  const [, a, b, , climax] = form(song.form);
  parts.intro(score);
  for (let bar = a.from; bar < a.to; bar++) parts.partA(score, bar);
  for (let bar = b.from; bar < b.to; bar++) parts.partB(score, bar);
  parts.pause(score);
  for (let bar = climax.from; bar < climax.to; bar++) parts.climax(score, bar);
  parts.outro(score);
  return score.events.sort((a, b) => a.s - b.s);
}

export function makeTrack(song: Song): NightTrack {
  const { title, mood, bpm, gain, delaySteps, lp0 } = song;
  const sections = form(song.form);
  const bars = sections[sections.length - 1].to;
  const stepDur = 60 / bpm / 4;
  const last = (bars - 1) * BAR;
  const sec = (bar: number) => sections.find(({ to }) => bar < to)?.name ?? 'outro';
  const score = once(() => written(song));
  const charts = once(() => song.charts({ score: score(), stepDur, sec, last }));
  return {
    ...{ title, mood, bpm, gain, delaySteps, lp0, stepDur, bars, sections, sec },
    steps: bars * BAR,
    duration: Math.round((last * stepDur + TAIL) * 1000) / 1000,
    get score() {
      return score();
    },
    get charts() {
      return charts();
    },
  };
}
