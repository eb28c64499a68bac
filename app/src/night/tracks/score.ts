// Collects the events of a song while it is written, bar by bar.
import type { ScoreEvent } from '../track';
import { parseDrums, parsePhrase } from './notation';

export const BAR = 16;

export class Score {
  readonly events: ScoreEvent[] = [];
  /** By so much of a step every odd step comes late. */
  private readonly late: number;

  /** Swing is the share of two steps that the first one takes; 0 plays them even. */
  constructor(swing = 0) {
    this.late = swing && 2 * swing - 1;
  }

  add(
    bar: number,
    step: number,
    i: string,
    n = 0,
    v = 0.8,
    d = 1,
    more: Partial<Pick<ScoreEvent, 'g' | 'c'>> = {},
  ): ScoreEvent {
    const event = { s: bar * BAR + step + (step % 2 ? this.late : 0), i, n, v, d, ...more };
    this.events.push(event);
    return event;
  }

  /** Accents are a little louder. */
  phrase(bar: number, text: string, i: string, velocity: number, up = 0): void {
    for (const { at, note, length, grace, accent } of parsePhrase(text)) {
      const v = accent ? Math.min(1, velocity + 0.2) : velocity;
      this.add(bar, at, i, note + up, v, length, grace ? { g: grace } : {});
    }
  }

  pattern(bar: number, text: string, i: string, velocity = 1, note = 0): void {
    for (const hit of parseDrums(text)) this.add(bar, hit.at, i, note, velocity * hit.velocity);
  }
}
