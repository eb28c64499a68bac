// One song of the night in play: schedules the events of its score a little ahead, fades out, and leaves nothing behind.
import { QM } from '../../core/qm';
import { own } from '../../data/lookup';
import type { NightTrack, ScoreEvent } from '../../night/track';
import { duckAmbient } from '../ambience';
import type { Engine, SongInPlay } from '../engine/types';
import { F, G } from '../kit/nodes';
import { hold } from '../kit/ramps';
import { ksBuffer } from '../kit/strings';
import { type Stage, trackBuses } from './buses';
import { playEvent } from './voices';

const OPEN = 16000;
const ECHO_STEPS = 3;
/** What comes later than this is left out: after a stall the song goes on in step with its notes. */
const TOO_LATE = 0.05;
/** A song that nobody stops ends so long after its last sound. */
const GRACE = 1;
/** No voice rings longer than this beyond its length. */
const RING = 4;
const SHORTEST_GLIDE = 0.05;

class SongPlayback implements SongInPlay {
  t0now?: number;
  /** Index of the next event. */
  private idx = 0;
  private readonly out: GainNode;
  private readonly lp: BiquadFilterNode;
  /** Where the filter's last glide leads. */
  private lpCur: number;
  private readonly stage: Stage;
  private readonly endAt: number;
  /** Seconds cut off the front. */
  private readonly shift: number;
  /** When the last note so far has rung out. */
  private until: number;

  constructor(
    private readonly E: Engine,
    readonly id: string,
    private readonly T: NightTrack,
    public t0: number,
    fromStep: number,
  ) {
    const { gain = 1, lp0 = OPEN, delaySteps = ECHO_STEPS, stepDur, duration, score } = T;
    this.out = G(E, gain, E.music);
    this.lp = F(E, 'lowpass', lp0, 0.5, this.out);
    this.lpCur = lp0;
    this.stage = trackBuses(E, this.lp, delaySteps * stepDur);
    this.endAt = t0 + duration + GRACE;
    this.shift = fromStep * stepDur;
    this.until = t0;
    for (; this.idx < score.length && score[this.idx].s < fromStep; this.idx++) {
      const { i, n } = score[this.idx];
      if (i === 'lp') this.lp.frequency.value = this.lpCur = n;
    }
    this.tuneStrings();
  }

  /** A string costs a millisecond or two the first time: all are made during the intro. */
  private tuneStrings(): void {
    const strings = new Set(
      this.T.score.slice(this.idx).map(({ i, n }) => (i === 'sham' || i === 'koto' ? `${i} ${n}` : '')),
    );
    for (const string of strings) {
      const [kind, note] = string.split(' ');
      if (note) this.E.soon(() => ksBuffer(this.E, Number(note), kind));
    }
  }

  pump(horizon: number, now: number): void {
    const { score, stepDur } = this.T;
    for (; this.idx < score.length; this.idx++) {
      const event = score[this.idx];
      const t = this.t0 + event.s * stepDur - this.shift;
      if (t >= horizon) break;
      if (event.i === 'lp') this.glide(event, t, now);
      else if (t >= now - TOO_LATE) this.play(event, Math.max(t, now));
    }
    if (now <= this.endAt - this.shift) return;
    this.end(0.1);
    if (this.E.track === this) songOver(this.E);
  }

  private play(event: ScoreEvent, t: number): void {
    const { stepDur } = this.T;
    playEvent(this.E, this.stage.bus, event, t, stepDur);
    this.until = Math.max(this.until, t + event.d * stepDur + RING);
  }

  /** Moves the song's filter. One that comes too late still counts: without it the song would stay muffled. */
  private glide({ n, d }: ScoreEvent, t: number, now: number): void {
    const { frequency } = this.lp;
    const from = Math.max(t, now);
    frequency.cancelScheduledValues(from);
    frequency.setValueAtTime(this.lpCur, from);
    frequency.exponentialRampToValueAtTime(n, Math.max(from + SHORTEST_GLIDE, t + d * this.T.stepDur));
    this.lpCur = n;
  }

  end(fade: number): void {
    const { E } = this;
    const t = E.ctx.currentTime;
    for (const { gain } of [this.out, this.stage.room]) {
      const level = gain.value;
      hold(gain, t);
      gain.setValueAtTime(level, t);
      gain.linearRampToValueAtTime(0, t + fade);
    }
    this.idx = this.T.score.length;
    this.clearAt(Math.max(t + fade, this.until));
  }

  /** Takes everything down once the last note has ended: cut off earlier, it would never end. */
  private clearAt(t: number): void {
    const clock = this.E.ctx.createConstantSource();
    clock.offset.value = 0;
    clock.connect(this.out);
    const clear = () => {
      this.stage.clear();
      for (const node of [clock, this.lp, this.out]) node.disconnect();
    };
    clock.addEventListener('ended', clear, { once: true });
    clock.start();
    clock.stop(t);
  }
}

/** From a later step on in a preview. None for a song that doesn't exist. */
export function startTrack(E: Engine, id: string, t0: number, fromStep = 0): SongPlayback | null {
  const track = own(QM.TRACKS ?? {}, id);
  return track ? new SongPlayback(E, id, track, t0, fromStep) : null;
}

/** The world's own sounds return. */
export function songOver(E: Engine): void {
  E.track = null;
  duckAmbient(E, 1);
  E.onTrackEnd?.();
}
