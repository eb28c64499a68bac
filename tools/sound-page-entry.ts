// The part of `hear` that runs inside the browser: the game's sound alone, on an empty page, with a way to hear any name of it.
import '../app/src/audio';
import '../app/src/night/tracks';
import { LAYERS } from '../app/src/audio/ambience';
import { groupIn } from '../app/src/audio/ambience/graph';
import type { LayerRecord } from '../app/src/audio/ambience/types';
import { SFX, SFX_DUR } from '../app/src/audio/effects';
import { G, kaHit, pianoNote, pluck, shaku, taikoHit } from '../app/src/audio/kit';
import { rec } from '../app/src/audio/kit/ramps';
import { PreviewEngine } from '../app/src/audio/preview/engine';
import { type RenderOptions, render } from '../app/src/audio/preview/render';
import { offline } from '../app/src/audio/preview/scene';
import { QM } from '../app/src/core/qm';

/** A layer's bed alone, at its own loudness, with its movement. */
function renderBed(name: string, seconds: number, options: RenderOptions): Promise<AudioBuffer> {
  const { bed: build, tick, vol = 1, g } = LAYERS[name];
  const E = new PreviewEngine(offline(seconds, options.sampleRate ?? 44100), options.volume ?? 0.8);
  E.preRender = true;
  E.pin(0);
  const bus = G(E, vol, groupIn(E, g));
  const bed = build!(E, bus);
  const layer: LayerRecord = { bus, r: rec(vol), target: 1, next: 0, ends: [], bed };
  for (let t = 0; t < seconds; t += 0.025) {
    E.pin(t);
    tick?.(E, layer, t + 0.1, t);
  }
  return E.ctx.startRendering();
}

type KitVoice = (E: PreviewEngine, note: number) => void;
const plucked =
  (kind: string): KitVoice =>
  (E, note) =>
    void pluck(E, note, 0.1, 0.5, E.sfxBus, kind);

/** The shared voices, with a note to play: `koto:69`. */
const KIT: Record<string, KitVoice> = {
  koto: plucked('koto'),
  sham: plucked('sham'),
  gtr: plucked('gtr'),
  piano: (E, note) => pianoNote(E, note, 0.1, 0.5, E.sfxBus),
  shaku: (E, note) => shaku(E, note, 0.1, 1.5, 0.4, E.sfxBus),
  taiko: (E) => taikoHit(E, 0.1, 0.5, E.sfxBus),
  ka: (E) => kaHit(E, 0.1, 0.5, E.sfxBus),
};

function renderKit(play: KitVoice, note: number, seconds: number, options: RenderOptions): Promise<AudioBuffer> {
  const E = new PreviewEngine(offline(seconds, options.sampleRate ?? 44100), options.volume ?? 0.8);
  play(E, note);
  return E.ctx.startRendering();
}

interface Plan {
  seconds: number;
  run(seconds: number): Promise<AudioBuffer>;
}

/**
 * How to hear a name: an effect, a layer's bed or event (`steam:ev` where an effect or animal bears the same), an animal (`crow` or `crow:2`), a station, a shared
 * voice with its note, or what `_render` takes.
 */
function plan(name: string, options: RenderOptions): Plan | null {
  const [id, variant] = name.split(':');
  const scripted = (seconds: number, ...line: [string, ...unknown[]]): Plan => ({
    seconds,
    run: (length) => render('script', length, { ...options, script: [[0.05, ...line] as never] }),
  });
  if (['music', 'ambient', 'track', 'sfx', 'script'].includes(id)) {
    const seconds = id === 'track' ? (QM.TRACKS?.[variant]?.duration ?? 30) + 1.5 : 30;
    return { seconds, run: (length) => render(name, length, options) };
  }
  if (id in KIT && variant) {
    return { seconds: 4, run: (length) => renderKit(KIT[id], Number(variant), length, options) };
  }
  if (QM.Audio?._animals?.includes(id) && variant !== 'ev')
    return scripted(6, 'animal', id, variant && Number(variant));
  if (id in SFX && variant !== 'ev') {
    const seconds = Math.max(1.5, SFX_DUR[id] ?? 0) + 2;
    if (id !== 'crossing') return scripted(seconds, 'sfx', id, Number(variant) || variant);
    return scripted(20, 'sfx', id);
  }
  if (LAYERS[id]?.bed) return { seconds: 10, run: (length) => renderBed(id, length, options) };
  if (LAYERS[id]?.ev) return scripted(14, 'ev', id);
  if (QM.Radio && id in QM.Radio.ST) {
    return { seconds: 60, run: (length) => render('script', length, { seed: 1, ...options, radio: id as never }) };
  }
  return null;
}

async function packed(buffer: AudioBuffer): Promise<{ rate: number; channels: string[] }> {
  const channels = [0, 1].map(
    (channel) =>
      new Promise<string>((done) => {
        const reader = new FileReader();
        reader.onload = () => done((reader.result as string).split(',')[1]);
        reader.readAsDataURL(new Blob([buffer.getChannelData(channel) as Float32Array<ArrayBuffer>]));
      }),
  );
  return { rate: buffer.sampleRate, channels: await Promise.all(channels) };
}

const names = () => ({
  effects: Object.keys(SFX),
  voices: Object.keys(KIT).map((id) => `${id}:69`),
  layers: Object.keys(LAYERS),
  animals: QM.Audio?._animals ?? [],
  stations: [...(QM.Radio?.ORDER ?? [])],
  songs: Object.keys(QM.TRACKS ?? {}).map((id) => `track:${id}`),
});

async function hear(name: string, seconds: number | undefined, options: RenderOptions) {
  const way = plan(name, options);
  return way && packed(await way.run(seconds ?? way.seconds));
}

const sound = { names, hear, sim: QM.Audio!._sim! };
export type SoundInPage = typeof sound;
Object.assign(globalThis, { sound });
