// Many at once: cicadas and crickets in the distance, people in a street, a city, griddles; and the rolling of one's own train.
import type { Engine } from '../../engine/types';
import { F, G, inSteps, O, P, pick, rnd } from '../../kit/nodes';
import { whole } from '../../kit/shapes';
import { VOW } from '../../kit/speech';
import type { Bed, LayerRecord } from '../types';
import { BedMaker } from './bed';
import { type Part, play } from './recording';

/** A band of noise that flutters as fast as their wings do, a little differently on either side. */
export function insectChorus(centre: number, q: number, flutter: number) {
  // Made once per chorus and not once per bed: play keeps its recordings under the part itself, so
  // a new function for each bed would be recorded anew each time.
  const wings: Part = (bed, out) => {
    const { E } = bed;
    // The second side is a little higher and faster: a flutter of 40 runs at 40 and 44.4, so the
    // two never lock together for long.
    for (const [side, pitch, pace] of [
      [-0.6, 1, 1],
      [0.6, 1.07, 1.11],
    ]) {
      const beat = G(E, 0.5, F(E, 'lowpass', 5200, 0.5, P(E, side, out)));
      bed.noise(F(E, 'bandpass', centre * pitch, q, beat));
      bed.sway(flutter * pace, 0.5, beat.gain);
    }
  };
  return (E: Engine, out: AudioNode): Bed => {
    const bed = new BedMaker(E, out);
    play(E, bed, wings, bed.o);
    // Far enough from the usual 0.7 that the first tick sets the level.
    return Object.assign(bed, { lastV: -1 });
  };
}

/** The many in the distance are as awake as the few nearby. */
export const chorusTick =
  (layer: string) =>
  (E: Engine, L: LayerRecord, _horizon: number, now: number): void => {
    const bed = L.bed as Bed & { lastV: number };
    const v = E.amb.cho[layer]?.v ?? 0.7;
    // Compared with the last value that was applied, so small steps add up until they count.
    if (Math.abs(v - bed.lastV) <= 0.02) return;
    bed.lastV = v;
    bed.o.gain.setTargetAtTime(0.25 + 0.75 * v, now, 3);
  };

const murmur: Part = (bed, out) => {
  const { E } = bed;
  const soft = F(E, 'lowpass', 2400, 0.5, out);
  bed.noise(F(E, 'bandpass', 450, 0.9, soft));
  bed.noise(F(E, 'bandpass', 1250, 1.3, G(E, 0.45, soft)));
};

export function bedCrowd(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  play(E, bed, murmur, bed.o, 1);
  return Object.assign(bed, { nextSwell: E.ctx.currentTime });
}

export function tickCrowd(_E: Engine, L: LayerRecord, horizon: number): void {
  const bed = L.bed as Bed & { nextSwell: number };
  const t = bed.nextSwell;
  if (t >= horizon) return;
  // Acts on the bed's own level, behind the recording, so the swells do not repeat with it.
  bed.o.gain.setTargetAtTime(rnd(0.55, 1.1), t, rnd(0.8, 2));
  bed.nextSwell = t + rnd(1.5, 5);
}

interface Talker {
  /** Sounds as long as the phrase. */
  src?: OscillatorNode;
  f1: BiquadFilterNode;
  f2: BiquadFilterNode;
  g: GainNode;
  pan: AudioNode & { pan?: AudioParam };
  /** The voice's own pitch, hertz. */
  base: number;
  /** When the next phrase begins. */
  next: number;
}

/**
 * Has no source yet; breatheIn brings one for each phrase. The random start within three seconds
 * keeps the four from beginning together.
 */
function talker(E: Engine, room: AudioNode, high: boolean): Talker {
  const pan = P(E, rnd(-0.8, 0.8), room);
  const g = G(E, 0, pan);
  const f1 = F(E, 'bandpass', 600, 5, g);
  const f2 = F(E, 'bandpass', 1500, 7, G(E, 0.6, g));
  const base = (high ? 200 : 120) * rnd(0.85, 1.2);
  return { f1, f2, g, pan, base, next: E.ctx.currentTime + rnd(0, 3) };
}

/** Four people whose words nobody understands. */
export function bedBabble(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  const room = F(E, 'lowpass', 2100, 0.5, bed.o);
  const talk = [0, 1, 2, 3].map((i) => talker(E, room, i % 2 === 1));
  // Looks up the sources only when the bed is torn down, because every phrase replaces them. One
  // who has not spoken yet has none.
  const hush = (t: number) => {
    for (const { src } of talk) src?.stop(t);
  };
  bed.stop.push({ stop: hush });
  return Object.assign(bed, { talk });
}

/** A voice that went on behind a closed mouth would cost as much as one that talks. */
function breatheIn(E: Engine, { f1, f2, base }: Talker, t: number): OscillatorNode {
  const src = O(E, 'sawtooth', base, f1);
  src.connect(f2);
  inSteps(src.frequency);
  src.start(t);
  return src;
}

function say({ src, f1, f2, g, base }: Required<Talker>, t: number, length: number, x: number, vol: number): void {
  const [v1, v2] = pick(VOW);
  f1.frequency.setTargetAtTime(v1 * rnd(0.9, 1.1), t, 0.02);
  f2.frequency.setTargetAtTime(v2 * rnd(0.9, 1.1), t, 0.025);
  // The pitch falls along the phrase, as x goes from 0 towards 1: a base of 120 starts near 134
  // and ends near 108, give or take five percent.
  src.frequency.setTargetAtTime(base * (1.12 - 0.22 * x) * rnd(0.95, 1.05), t, 0.04);
  g.gain.setTargetAtTime(vol * rnd(0.6, 1), t, 0.015);
  // Dips after 70 percent of the syllable, but not to silence, so the phrase holds together.
  g.gain.setTargetAtTime(0.15 * vol, t + 0.7 * length, 0.02);
}

export function tickBabble(E: Engine, L: LayerRecord, horizon: number, now: number): void {
  for (const one of (L.bed as Bed & { talk: Talker[] }).talk) {
    if (one.next >= horizon) continue;
    // After a late tick the phrase starts now and not in the past. It is then scheduled whole,
    // even beyond the horizon.
    let t = Math.max(one.next, now);
    const syllables = whole(4, 15);
    const vol = rnd(0.04, 0.1);
    one.pan.pan?.setTargetAtTime(rnd(-0.85, 0.85), t, 0.3);
    // Writes the source into the talker itself, which is how hush finds it.
    const speaking = Object.assign(one, { src: breatheIn(E, one, t) });
    for (let i = 0; i < syllables; i++) {
      const length = rnd(0.11, 0.2);
      say(speaking, t, length, i / syllables, vol);
      t += length;
    }
    one.g.gain.setTargetAtTime(0, t, 0.05);
    // Half a second is ten times the fade's time constant, so the voice is inaudible when it
    // stops. The next phrase begins 0.6 s after this one at the earliest, when the old source is
    // gone.
    speaking.src.stop(t + 0.5);
    one.next = t + rnd(0.6, 4);
  }
}

/** Traffic and buildings, far and near. */
const streets: Part = (bed, out) => {
  const { E } = bed;
  bed.noise(F(E, 'lowpass', 220, 0.7, out));
  bed.noise(F(E, 'bandpass', 650, 0.5, G(E, 0.18, out)));
  bed.hum('sine', 60, G(E, 0.03, out));
};

export function bedCity(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  play(E, bed, streets, bed.o, 1);
  // Kept out of streets and so out of the recording: at 0.05 hertz one wave takes 20 s, longer
  // than the 13 s that are recorded.
  bed.sway(0.05, 0.2);
  return bed;
}

const griddle: Part = (bed, out) =>
  bed.loop('sizzle', 6.1, F(bed.E, 'highpass', 1400, 0.5, F(bed.E, 'lowpass', 8500, 0.5, out)));

export function bedGrill(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  // The side is chosen outside the recorded part, so every grill can share one recording and still
  // stand elsewhere.
  play(E, bed, griddle, P(E, rnd(-0.5, 0.5), bed.o), 1);
  bed.sway(0.09, 0.3);
  return bed;
}

/** `lp`, `h1` and `h2` follow the speed. */
export function bedRumble(E: Engine, out: AudioNode): Bed {
  // Laid directly and not through play: trainParams has to steer these nodes while they sound,
  // which a recording would not allow. It looks them up by the names assigned at the end.
  const bed = new BedMaker(E, out);
  const lp = F(E, 'lowpass', 140, 0.9, bed.o);
  bed.noise(lp);
  const h1 = bed.hum('sine', 47, G(E, 0.05, bed.o));
  const h2 = bed.hum('sine', 94, G(E, 0.015, bed.o));
  bed.sway(0.31, 0.15);
  return Object.assign(bed, { lp, h1, h2 });
}
