// Renders any part of the sound into a buffer, faster than real time and without touching the page's engine.
import type { PhaseId, WeatherId, WeatherSeasonId } from '../../data/ids';
import { duckAmbient } from '../ambience';
import { SFX, SFX_DUR, startMusic } from '../effects';
import { PreviewEngine } from './engine';
import { offline, renderAlong, type SceneOptions, setScene } from './scene';
import { playTrack, runLine, type ScriptLine } from './script';

const STEP = 0.025;
const LOOKAHEAD = 0.1;

export interface RenderOptions extends SceneOptions {
  volume?: number;
  weatherV7?: WeatherId;
  /** Bars of the station's track to leave out. */
  skipBars?: number;
  /** The only ambient layers that may sound. */
  only?: string[];
  tunnel?: boolean;
  season?: WeatherSeasonId;
  /** Before the first quiet phrase, and between two. */
  first?: number;
  gap?: number;
  /** First step of a night's song. */
  fromStep?: number;
  /** Effects to play in turn; all of them when missing. */
  names?: string[];
  script?: ScriptLine[];
}

function prepare(E: PreviewEngine, options: RenderOptions, phase: PhaseId | undefined): void {
  const { amb } = E;
  const { wx, weatherV7, train, radio, speed, only, tunnel, season } = options;
  if (wx) amb.wx = wx;
  if (weatherV7) amb.weather = weatherV7;
  if (train) E.trainX(train, true);
  E.radioPhase = options.radioPhase ?? phase ?? 'day';
  if (radio) E.radioX(radio, options.seed, options.skipBars);
  if (speed !== undefined) amb.speed = speed;
  if (only) amb.only = only;
  if (tunnel) amb.tunnel = true;
  if (season) amb.season = season;
}

function playAll(E: PreviewEngine, names: readonly string[]): void {
  let t = 0.1;
  for (const id of names) {
    SFX[id]?.(E, t, id === 'combo' ? 12 : undefined);
    t += SFX_DUR[id] ?? 0.7;
  }
}

function simulate(E: PreviewEngine, seconds: number, script: readonly ScriptLine[]): void {
  const lines = [...script].sort((a, b) => a[0] - b[0]);
  let at = 0;
  for (let h = 0; h < seconds; h += STEP) {
    E.pin(h);
    for (; at < lines.length && lines[at][0] <= h; at++) runLine(E, h, lines[at]);
    E.pump(h + LOOKAHEAD);
  }
}

/** A whole song has so many notes that all at once would take minutes. */
function renderSong(id: string, seconds: number, { sampleRate = 44100, volume = 0.8, fromStep }: RenderOptions) {
  const ctx = offline(seconds, sampleRate);
  const E = new PreviewEngine(ctx, volume);
  playTrack(E, id, 0, fromStep);
  return renderAlong(ctx, seconds, 0.25, () => E.pump(ctx.currentTime + 0.25 + LOOKAHEAD));
}

/** `music:NAME`, `track:ID`, `sfx`, or `ambient`, `ambient:PHASE`, `ambient:PHASE:WEATHER`. */
export function render(what: string, seconds: number, options: RenderOptions = {}): Promise<AudioBuffer> {
  const [kind, name, kindWeather] = what.split(':');
  const { script = [], weather } = options;
  if (kind === 'track' && !options.phase && !script.length) return renderSong(name, seconds, options);
  const ctx = offline(seconds, options.sampleRate ?? 44100);
  const E = new PreviewEngine(ctx, options.volume ?? 0.8);
  E.preRender = true;
  E.pin(0);
  const phase = options.phase ?? (kind === 'ambient' ? (name as PhaseId | undefined) : undefined);
  prepare(E, options, phase);
  if (phase)
    setScene(E, phase, weather ?? (kind === 'ambient' ? (kindWeather as WeatherId) : null) ?? 'clear', options);
  if (kind === 'music') {
    E.musicSession = startMusic(E, name, 0, { first: options.first ?? 0.3, gap: options.gap });
  } else if (kind === 'track') {
    playTrack(E, name, 0, options.fromStep);
    if (phase) duckAmbient(E, 0.3);
  } else if (kind === 'sfx') playAll(E, options.names ?? Object.keys(SFX));
  if (kind !== 'sfx' || script.length) simulate(E, seconds, script);
  return ctx.startRendering();
}
