// Lives through hours of sound and counts what sounds at once: a source that nobody stops shows as a count that only grows.
import type { WaveId } from '../../data/radio';
import { PreviewEngine } from './engine';
import { offline, renderAlong, type SceneOptions, setScene } from './scene';

/**
 * Renders a scene offline while the schedulers run, and notes at intervals how many sound sources
 * exist. simulate wraps the context's source factories before it builds the engine, then prepare
 * sets weather, train and radio. renderAlong calls step at the start and at each chunk; step pumps
 * the engine, remembers the current track and adds a row when one is due.
 */
export interface SimOptions extends SceneOptions {
  /** Seconds between two steps of the schedulers. */
  chunk?: number;
  auto?: boolean;
  /** Seconds a station lasts before it changes by itself. */
  stationLen?: number;
  statEvery?: number;
  keep?: boolean;
}

interface SimStat {
  t: number;
  live: number;
  created: number;
  station: WaveId | null;
  dying: number;
}

/**
 * A source counts as live from its creation until its ended event, so one that is created but
 * never ends stays in the count. Only oscillators and buffer sources are counted.
 */
function countSources(ctx: BaseAudioContext): { live: number; created: number } {
  const count = { live: 0, created: 0 };
  const counted = <N extends AudioScheduledSourceNode>(make: () => N) => {
    // The native factory needs its context as this, which a bare call would lose.
    const create = make.bind(ctx);
    return () => {
      const node = create();
      count.live++;
      count.created++;
      node.addEventListener('ended', () => count.live--, { once: true });
      return node;
    };
  };
  ctx.createOscillator = counted(ctx.createOscillator);
  ctx.createBufferSource = counted(ctx.createBufferSource);
  return count;
}

function prepare(E: PreviewEngine, options: SimOptions): void {
  const { wx, weather, speed, phase, train, radio, auto, stationLen } = options;
  if (wx) E.amb.wx = wx;
  if (speed !== undefined) E.amb.speed = speed;
  setScene(E, phase, weather ?? 'clear', options);
  if (train) E.trainX(train, true);
  E.radioPhase = options.radioPhase ?? phase ?? 'day';
  if (!radio) return;
  E.radioX(radio, options.seed);
  if (!E.radio) throw new Error('There is no radio.');
  // Only an explicit false turns this off; left out, it is on.
  E.radio.auto = auto !== false;
  E.radio.phase = E.radioPhase;
  if (stationLen) E.radio.stLen = stationLen;
}

export async function simulate(_what: string, seconds: number, options: SimOptions = {}) {
  const { sampleRate = 8000, chunk = 0.5, statEvery = 60 } = options;
  const began = performance.now();
  const ctx = offline(seconds, sampleRate);
  const count = countSources(ctx);
  const E = new PreviewEngine(ctx, 0.8);
  prepare(E, options);
  const stats: SimStat[] = [];
  const tracks: Record<number, WaveId> = {};
  const step = () => {
    const t = ctx.currentTime;
    // Reaches 0.1 s past the next step, so that no gap opens between them: with chunk 0.5, the
    // step at 2 pumps to 2.6 and the next comes at 2.5.
    E.pump(t + chunk + 0.1);
    const track = E.radio?.cur;
    if (track) tracks[track.seed] = track.station;
    // One row per statEvery seconds: with 2, rows fall due at 0, 2 and 4, which makes three in a
    // run of 6 s. Spreading count below copies its numbers, so later changes don't reach old rows.
    if (t < stats.length * statEvery) return;
    stats.push({ t: Math.round(t), ...count, station: track?.station ?? null, dying: E.radio?.dying.length ?? 0 });
  };
  const buffer = await renderAlong(ctx, seconds, chunk, step);
  const wall = (performance.now() - began) / 1000;
  return { stats, wall, seconds, sampleRate, tracks, buffer: options.keep ? buffer : null };
}
