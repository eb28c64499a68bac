// Plays the radio on one engine: starts tracks, has their bars written a little ahead of the clock, fades from track to track and
// from station to station, and lets go of what has faded. Who plays what is the composer's business (`music/`, `bars/`).
import { rnd, rng, now as wallClock } from '../../core/chance';
import { QM } from '../../core/qm';
import type { PhaseId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import type { Engine } from '../engine/types';
import { G } from '../kit/nodes';
import { hold } from '../kit/ramps';
import { CONF } from './balance';
import { makeBand, playDue } from './band';
import type { Desk } from './band/layers';
import { playBar } from './bars/bar';
import { choose, type Moment, openStations, phaseByClock, suits } from './choice';
import { RadioMaster } from './master';
import { hash2 } from './music/chance';
import { makeTitle, title } from './music/titles';
import { compose, type History } from './music/track';
import type { NowPlaying, RadioPlayer, RadioTrack } from './types';

/** A station that no longer suits the hour plays on for so long at least. */
const MISFIT_AFTER = 600;
/** Reverb and pads die away behind a faded track. */
const TAIL = 4;
const BARS_AT_ONCE = 4;

function stopAt(source: AudioScheduledSourceNode, t: number): void {
  try {
    source.stop(t);
  } catch {
    // It has stopped already.
  }
}

export class Radio implements RadioPlayer {
  on = false;
  auto = true;
  allowed: WaveId[] | null = null;
  phase: PhaseId | null = null;
  station: WaveId | null = null;
  stLen: number = CONF.stationMin;
  cur: RadioTrack | null = null;
  dying: RadioTrack[] = [];
  onchange: ((playing: NowPlaying) => void) | null = null;

  private stStart = 0;
  private lvPhase?: PhaseId | null;
  private trackN = 0;
  private readonly seedBase = Math.floor(wallClock()) % 2 ** 31;
  private readonly history: History = { lastKey: {}, lastProg: {} };
  private readonly master: RadioMaster;

  constructor(private readonly E: Engine) {
    this.master = new RadioMaster(E);
  }

  setLevel(value: number, seconds: number): void {
    this.master.setLevel(value, seconds);
  }

  setPhase(phase: PhaseId | null): void {
    if (phase === this.phase && phase === this.lvPhase) return;
    this.phase = phase;
    this.lvPhase = phase;
    this.setLevel(CONF.level * CONF.phaseTrim[this.phaseNow()], 8);
  }

  /** The game's phase of the day; before it gives one, the computer's. */
  phaseNow(): PhaseId {
    return this.phase ?? phaseByClock(new Date(wallClock()).getHours());
  }

  private moment(phase = this.phaseNow()): Moment {
    return { phase, season: this.E.amb?.season ?? null };
  }

  pool(): readonly WaveId[] {
    return openStations(this.allowed);
  }

  fits(station: WaveId, phase?: PhaseId): boolean {
    return suits(station, this.moment(phase));
  }

  pickStation(exclude?: WaveId | null): WaveId {
    return choose(this.pool(), this.moment(), exclude);
  }

  start(station: WaveId, t0: number, fadeIn: number, seed?: number, keepTimer = false): RadioTrack {
    if (station !== this.station || !keepTimer) {
      this.stStart = t0;
      this.stLen = CONF.stationMin + rnd() * (CONF.stationMax - CONF.stationMin);
    }
    this.station = station;
    const before = this.cur?.title.en;
    const track = this.makeTrack(station, t0, fadeIn, seed);
    this.cur = track;
    for (let k = 1; k <= 5 && track.title.en === before; k++)
      track.title = makeTitle(station, rng((track.seed ^ Math.imul(k, 0x9e3779b1)) >>> 0));
    try {
      this.onchange?.(this.current()!);
    } catch {
      // The music plays on.
    }
    return track;
  }

  private makeTrack(station: WaveId, t0: number, fadeIn: number, given?: number): RadioTrack {
    const { E } = this;
    const seed = given === undefined ? hash2(this.seedBase, ++this.trackN) : given >>> 0;
    const music = compose(station, seed, this.history);
    const desk: Desk = {
      E,
      t0,
      out: G(E, 0, this.master.in),
      vout: G(E, 0, this.master.vin),
      lay: {},
      persist: [],
      until: t0,
      waiting: [],
    };
    for (const { gain } of [desk.out, desk.vout]) {
      gain.setValueAtTime(0, t0);
      gain.linearRampToValueAtTime(music.D.gain, t0 + fadeIn);
    }
    const layers = new Set(music.sections.flatMap(({ lay }) => [...lay.keys()]));
    const band = makeBand(desk, layers);
    return Object.assign(desk, music, {
      band,
      endT: t0 + music.nBars * music.bd,
      next: 0,
      killed: false,
      killAt: Number.POSITIVE_INFINITY,
    });
  }

  /** Fades a track out; it gets no more bars. */
  kill(track: RadioTrack, at: number, fade: number): void {
    if (track.killed) return;
    track.killed = true;
    for (const { gain } of [track.out, track.vout]) {
      hold(gain, at);
      gain.setTargetAtTime(0, at, fade / 4);
    }
    track.killAt = at + fade + TAIL;
    for (const source of track.persist) stopAt(source, track.killAt);
    track.next = track.nBars;
    this.dying.push(track);
  }

  pump(now: number): void {
    this.retire(now);
    for (const track of this.dying) playDue(track, now);
    if (!this.on) return;
    this.cur ??= this.start(this.station ?? this.pickStation(), now + 0.2, 3);
    const track = this.cur;
    this.catchUp(track, now);
    for (let i = 0; i < BARS_AT_ONCE && track.next < track.nBars; i++) {
      const t = track.t0 + track.next * track.bd;
      if (t >= now + CONF.lookahead) break;
      playBar(track, track.next++, t, now, track.band);
    }
    playDue(track, now);
    if (now >= track.endT - CONF.xfTrack) this.goOn(track, now);
  }

  /** Lets go of what can't be heard any more, once its last note has ended: a note cut off from the output would never end. */
  private retire(now: number): void {
    if (this.E.preRender || !this.dying.length) return;
    const over = ({ killAt, until }: RadioTrack) => now > killAt && now > until;
    for (const { out, vout } of this.dying.filter(over)) {
      out.disconnect();
      vout.disconnect();
    }
    this.dying = this.dying.filter((track) => !over(track));
  }

  /** After a pause the rest of the track moves later: nothing is played in a burst, and nothing left out. */
  private catchUp(track: RadioTrack, now: number): void {
    const next = track.t0 + track.next * track.bd;
    if (track.next >= track.nBars || next >= now - 0.05) return;
    const shift = now + 0.1 - next;
    track.t0 += shift;
    track.endT += shift;
  }

  /** The station that follows when a track ends: the same, unless it is locked, or its time is over in the automatic mode. */
  private following(station: WaveId, now: number): WaveId {
    const played = now - this.stStart;
    const locked = !this.pool().includes(station);
    const misfit = () => !this.fits(station) && played > MISFIT_AFTER && this.pool().some((other) => this.fits(other));
    const change = locked || (this.auto && (played >= this.stLen || misfit()));
    return change ? this.pickStation(station) : station;
  }

  private goOn(track: RadioTrack, now: number): void {
    const station = this.following(track.station, now);
    const stays = station === track.station;
    const fade = stays ? CONF.xfTrack : CONF.xfStation;
    this.kill(track, track.endT - 1, fade);
    this.start(station, Math.max(now + 0.1, track.endT - 0.6 * fade), fade, undefined, stays);
  }

  current(): NowPlaying | null {
    const track = this.cur;
    if (!track) return null;
    const { station, seed, key, bpm, t0, endT } = track;
    const { en, ja } = track.title;
    return {
      station,
      stationTitle: title(station),
      track: this.trackN,
      title: QM.lang === 'ja' ? ja : en,
      titleEn: en,
      titleJa: ja,
      seed,
      key,
      bpm,
      pos: Math.max(0, this.E.ctx.currentTime - t0),
      dur: endT - t0,
      auto: this.auto,
    };
  }
}
