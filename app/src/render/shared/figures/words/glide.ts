// Words and thoughts stand where there is room for them, and glide there from where they hung over their speaker, in both windows.
import { clamp, round } from '../../../../art/kit';
import { nowMs } from '../../../frame-steps';
import type { XY } from '../../../types';

/** Pixels of the picture in a second: faster than anybody walks, and slow enough to be followed. */
const PACE = 90;
/** Where something is on its way after so many milliseconds. */
export const glided = (from: number, to: number, ms: number): number =>
  from + clamp(to - from, (-PACE * ms) / 1000, (PACE * ms) / 1000);

/** Words that were away for so long stand at once where they belong, as new ones do. */
const GONE_MS = 300;

export class Glide {
  private text = '';
  private at = 0;
  /** How far from the head they are, in pixels of the picture, each of them `unit` large. */
  private readonly off: XY = [0, 0];

  /** Takes words on their way to `place`, and changes it to where they are in this frame. */
  towards(place: number[], text: string, head: readonly [x: number, y: number], unit: number): void {
    const now = nowMs();
    const stays = text === this.text && now - this.at < GONE_MS;
    const passed = stays ? now - this.at : Number.POSITIVE_INFINITY;
    this.text = text;
    this.at = now;
    for (const i of [0, 1] as const) {
      this.off[i] = glided(this.off[i], (place[i] - head[i]) / unit, passed);
      place[i] = round(head[i] + this.off[i] * unit);
    }
  }

  /** Where words that are up already hang beside the head, wherever that is now; null for new ones. */
  now(text: string, head: readonly [x: number, y: number], unit: number): XY | null {
    if (text !== this.text || nowMs() - this.at >= GONE_MS) return null;
    return [head[0] + this.off[0] * unit, head[1] + this.off[1] * unit];
  }

  /** They are gone: the next ones stand at once where they belong, also where they say the same. */
  end(): void {
    this.text = '';
  }
}
