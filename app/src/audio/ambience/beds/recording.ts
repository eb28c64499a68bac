// What never changes in a bed is recorded once, in the background, and then plays from there: computing noise through its filters
// all day costs many times as much. The newest recordings are kept; an old one is made anew when he comes back to its place.
import type { Engine } from '../../engine/types';
import { inPieces } from '../../kit/pieces';
import { BedMaker } from './bed';

/** The unchanging part of a bed, led into `out`. */
export type Part = (bed: BedMaker, out: AudioNode) => void;

/** Long enough that nobody knows a place again. */
const SECONDS = 13;
/** The end runs into the beginning. */
const SEAM = 0.25;
/** One has up to 3.3 MB: as many as the station plays on a dry day. Those that play stay in any case. */
const KEPT = 3;
const RECORDINGS = new Map<Part, Promise<AudioBuffer>>();

/** Two pieces of noise keep their loudness when one fades into the other in quarter waves. */
function closeLoop(buffer: AudioBuffer): AudioBuffer {
  const length = Math.round(SECONDS * buffer.sampleRate);
  const seam = buffer.length - length;
  for (let channel = 0; channel < buffer.numberOfChannels; channel++) {
    const data = buffer.getChannelData(channel);
    for (let i = 0; i < seam; i++) {
      const x = (Math.PI * i) / (2 * seam);
      data[i] = data[i] * Math.sin(x) + data[length + i] * Math.cos(x);
    }
  }
  return buffer;
}

function record(E: Engine, part: Part, channels: number): Promise<AudioBuffer> {
  const rate = E.ctx.sampleRate;
  return new Promise((done) => {
    E.soon(function* () {
      const ctx = new OfflineAudioContext(channels, Math.round((SECONDS + SEAM) * rate), rate);
      const work: (() => unknown)[] = [];
      const bed = new BedMaker({ ctx, soon: (job) => work.push(job) }, ctx.destination);
      part(bed, bed.o);
      for (const job of work) yield* inPieces(job);
      done(ctx.startRendering().then(closeLoop));
    });
  });
}

function recordingOf(E: Engine, part: Part, channels: number): Promise<AudioBuffer> {
  const made = RECORDINGS.get(part) ?? record(E, part, channels);
  RECORDINGS.delete(part);
  RECORDINGS.set(part, made);
  if (RECORDINGS.size > KEPT) RECORDINGS.delete(RECORDINGS.keys().next().value!);
  return made;
}

/** Plays a part of a bed: the page from its recording, as soon as that is made; a preview computes it as it goes. */
export function play(E: Engine, bed: BedMaker, part: Part, dest: AudioNode, channels = 2): void {
  if (!E.live || !globalThis.OfflineAudioContext) part(bed, dest);
  else recordingOf(E, part, channels).then((buffer) => bed.replay(buffer, SECONDS, dest));
}
