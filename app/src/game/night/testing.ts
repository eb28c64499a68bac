// A rhythm game for tests of the nights: it remembers what it was asked to play, and ends when the test says so.
import { QM } from '../../core/qm';
import type { NightApi, NightOptions, NightResult } from '../../night/api';

export const rhythm = {
  options: null as Partial<NightOptions> | null,
  /** Nights that are playing; a song that nobody stops stays here. */
  playing: 0,
  paused: false,
  fails: false,
  end(result: Partial<NightResult>): void {
    rhythm.playing--;
    rhythm.options!.onEnd!({ yokai: [], garden: [], gifts: [], gold: 0, noisy: 0, ...result } as NightResult);
  },
};

export function rhythmGame(): void {
  Object.assign(rhythm, { options: null, playing: 0, paused: false, fails: false });
  QM.Night = {
    start(options) {
      rhythm.options = options;
      rhythm.playing++;
      return true;
    },
    update() {
      if (rhythm.fails) throw new Error('off beat');
    },
    doors: () => 1,
    abort: () => rhythm.end({ aborted: true }),
    get state() {
      return { paused: rhythm.paused } as NonNullable<NightApi['state']>;
    },
  } as Partial<NightApi> as NightApi;
}
