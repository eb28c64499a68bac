// Animals on four legs, and frogs: the calls that the ambience scatters, and those of animals that the player meets.
// Every call answers its length in seconds.
import type { Engine } from '../engine/types';
import { loopSrc, pd } from '../kit/loops';
import { ahr, F, G, noise, O, P, perc, rnd, tone } from '../kit/nodes';
import { burst, flutter, glides, inTurn, lines, whole } from '../kit/shapes';
import { type Call, formantVoice, fv, rustle } from './pieces';

/** Sika deer: one to three sharp, high calls. */
export function evDeer(E: Engine, t: number, out: AudioNode): number {
  const place = F(E, 'bandpass', 1500, 0.8, P(E, rnd(-0.8, 0.8), out));
  let f0 = rnd(950, 1250);
  // One or two calls come equally often; three need a draw of 2 or more out of 2.4, which is one
  // time in six.
  return inTurn(t, 1 + Math.floor(rnd(0, 2.4)), (at) => {
    const d = rnd(0.35, 0.6);
    const gain = G(E, 0, place);
    lines(gain.gain, at, [0, 0], [0.05, 0.09], [0.6 * d, 0.05], [d, 0]);
    // The cry and its octave at a quarter of the level share one envelope, and each glides in
    // proportion to its own start, so they stay an octave apart.
    for (const [type, f, dest] of [
      ['triangle', f0, gain],
      ['sine', 2 * f0, G(E, 0.25, gain)],
    ] as const) {
      const cry = O(E, type, f, dest);
      glides(cry.frequency, at, [0, f], [0.08, 1.55 * f], [d, 0.7 * f]);
      cry.start(at);
      // The oscillators run 0.05 s past the envelope's end, so they stop in silence and don't
      // click.
      cry.stop(at + d + 0.05);
    }
    const breath = G(E, 0, F(E, 'bandpass', 2400, 1, place));
    lines(breath.gain, at, [0, 0], [0.05, 0.02], [d, 0]);
    noise(E, breath, at, d);
    // The drift adds up: each call starts within 5 percent of the one before it, not of the first.
    f0 *= rnd(0.95, 1.05);
    return d + rnd(0.7, 1.4);
  });
}

/** Turns a second of a croaking throat: every pitch in it is a multiple of this. */
const TURNS = 4;

/** One turn of it, trembling. It plays round and round for what a copy costs, where three oscillators took a quarter of a summer night's sound. */
function throatOf({ ctx }: Engine, pitch: number, tremble: number): AudioBuffer {
  // A quarter of a second: 12000 samples at a rate of 48000.
  const length = Math.round(ctx.sampleRate / TURNS);
  const buffer = ctx.createBuffer(1, length, ctx.sampleRate);
  const data = buffer.getChannelData(0);
  // Rounds a pitch to whole cycles in the buffer, so that its end meets its start without a click
  // when it loops. 521 Hz would be 130.25 cycles; it becomes 130, which sounds at 520 Hz. Answers
  // the angle that one sample adds.
  const step = (hertz: number) => (2 * Math.PI * Math.round(hertz / TURNS)) / length;
  const [tone, beat] = [step(pitch), step(tremble)];
  for (let i = 0; i < length; i++)
    data[i] = (Math.sin(tone * i) + 0.3 * Math.sin(2 * tone * i)) * (0.5 + 0.5 * Math.sin(beat * i));
  return buffer;
}

/** A row of croaks from the rice field; `I` is how much of the chorus is awake. */
export function evFrog(E: Engine, t: number, out: AudioNode, I = 1): number {
  const gain = G(E, 0, pd(E, out, 3000, 0.9));
  // With `I` at 0 a frog still has 0.6 of its loudness; at 0.5 it has 0.8, so 0.02 becomes 0.016.
  const vol = rnd(0.012, 0.028) * (0.6 + 0.4 * I);
  const gap = rnd(0.22, 0.3);
  const n = whole(3, 9);
  // Leaves the last croak time to fade: five croaks 0.25 s apart begin at 1 s at the latest, and
  // the loop runs until 1.45.
  const end = t + n * gap + 0.2;
  // The throat sounds without a break and the gain cuts the croaks out of it. A loop has no end of
  // its own, hence the stop.
  loopSrc(E, throatOf(E, rnd(520, 950), rnd(55, 85)), gain, { from: t }).stop(end);
  return inTurn(t, n, (at) => {
    gain.gain.setTargetAtTime(vol, at, 0.01);
    // Croaks differ in length, but the gap is at least 0.22 s, so even the longest has 0.1 s, five
    // time constants, to fade before the next.
    gain.gain.setTargetAtTime(0, at + rnd(0.07, 0.12), 0.02);
    return gap;
  });
}

export function evTreeFrog(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out));
  const n = whole(5, 9);
  // Taken from the same step of 0.12 s as the calls below: five of them end the throat at 0.7 s.
  // Whoever changes the step must change both.
  const end = t + 0.12 * n + 0.1;
  const throat = O(E, 'triangle', rnd(1500, 1900), flutter(E, t, end, rnd(28, 34), gain));
  throat.start(t);
  throat.stop(end);
  return inTurn(t, n, (at) => {
    gain.gain.setTargetAtTime(0.03, at, 0.006);
    gain.gain.setTargetAtTime(0, at + 0.06, 0.01);
    return 0.12;
  });
}

const SHRIEK: Call = {
  f0: [1100, 1500, 1000],
  dur: 0.22,
  vol: 0.05,
  F1: [900, 1100],
  F2: [1800, 2000],
  type: 'triangle',
};

/** Macaques: coos that glide up, now and then a shriek after them. */
export function evMonkey(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 3500);
  const throat = F(E, 'bandpass', 1100, 0.7, place);
  const coos = rnd(0, 1);
  // One draw decides, made beforehand so that both comparisons see the same number: one coo in 40
  // percent of the cases, two in 40, three in 20.
  const length = inTurn(t, coos < 0.4 ? 1 : coos < 0.8 ? 2 : 3, (at) => {
    const f = rnd(520, 640);
    const d = rnd(0.3, 0.5);
    const gain = G(E, 0, throat);
    lines(gain.gain, at, [0, 0], [0.06, 0.12], [0.7 * d, 0.09], [d, 0]);
    for (const [type, pitch, dest] of [
      ['triangle', f, gain],
      ['sine', 2 * f, G(E, 0.3, gain)],
    ] as const) {
      const coo = O(E, type, pitch, dest);
      glides(coo.frequency, at, [0, pitch], [0.6 * d, 1.55 * pitch], [d, 1.3 * pitch]);
      coo.start(at);
      coo.stop(at + d + 0.05);
    }
    return d + rnd(0.3, 0.8);
  });
  // Seven times out of ten there is no shriek. The length already holds the pause after the last
  // coo, so a shriek doesn't cut into it.
  if (rnd(0, 1) >= 0.3) return length;
  // formantVoice answers the moment at which it ends and not a length, so t has to come off. The
  // shriek goes straight to `place`, past the bandpass of the coos.
  return formantVoice(E, t + length, place, SHRIEK) - t + 0.1;
}

/** A dog barks far away, in one pitch. */
export function evDog(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 1800);
  const f = rnd(190, 260);
  return inTurn(t, whole(1, 3), (at) => {
    // Drawn from one `f` for the whole row, the bark falls by a third: 200 Hz gives 240, 220 and
    // 160.
    const f0 = [1.2 * f, 1.1 * f, 0.8 * f] as const;
    formantVoice(E, at, place, { f0, dur: 0.16, vol: 0.12, F1: [550, 450], F2: [1100, 900], q: 2.5 });
    burst(E, at, 0.12, ['bandpass', 700, 1], [0.03, 0.08], place);
    return rnd(0.3, 0.55);
  });
}

export function evDogWhine(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 2500));
  // Rise, hold and fall add up to 0.6 s, just where the pitch curve below ends.
  ahr(gain.gain, t, 0.02, 0.05, 0.4, 0.15);
  const whine = O(E, 'sine', 880, gain);
  lines(whine.frequency, t, [0, 880], [0.25, 1200], [0.6, 800]);
  whine.start(t);
  whine.stop(t + 0.7);
  return 0.7;
}

export function evFox(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 3200);
  return inTurn(t, whole(2, 3), (at) => {
    const f = rnd(800, 950);
    // The pitch leaps up and falls below its start: 900 Hz gives 900, 1305 and 765.
    const f0 = [f, 1.45 * f, 0.85 * f] as const;
    const bark: Call = { f0, dur: 0.14, vol: 0.07, F1: [1000, 1200], F2: [2000, 2300], q: 3, type: 'triangle' };
    formantVoice(E, at, place, bark);
    return rnd(0.22, 0.35);
  });
}

/** A thin squeak, and grass that stirs. */
export function evTanuki(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.7, 0.7), out);
  const gain = G(E, 0, place);
  ahr(gain.gain, t, 0.02, 0.04, 0.1, 0.06);
  const squeak = O(E, 'sine', 620, gain);
  lines(squeak.frequency, t, [0, 620], [0.18, 760]);
  squeak.start(t);
  squeak.stop(t + 0.25);
  const grass = G(E, 0, F(E, 'bandpass', 2600, 0.7, place));
  // The grass begins at 0.2 s, the moment the squeak has faded out, and is quiet again at 0.63,
  // before its noise stops at 0.7.
  ahr(grass.gain, t + 0.2, 0.03, 0.08, 0.15, 0.2);
  noise(E, grass, t + 0.2, 0.5);
  return 0.8;
}

export function evTanukiCalls(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out);
  for (let i = 0; i < 3; i++) {
    tone(E, 'sine', rnd(600, 700), t + 0.3 * i, 0.04, 0.16, place, rnd(750, 820), 0.12, 0.03);
  }
  return 1;
}

/**
 * Shared by two voices of the boar; one that wants it different spreads it into a copy, so this
 * one stays as it is.
 */
const GRUNT: Call = { f0: [95, 110, 80], dur: 0.18, vol: 0.14, F1: [350, 300], F2: [700, 600], q: 2 };

export function evBoar(E: Engine, t: number, out: AudioNode): number {
  const place = F(E, 'lowpass', 900, 0.6, P(E, rnd(-0.7, 0.7), out));
  return inTurn(t, whole(2, 4), (at) => {
    formantVoice(E, at, place, GRUNT);
    return rnd(0.25, 0.45);
  });
}

export function evBoarSnort(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 1500);
  const nose = G(E, 0, F(E, 'bandpass', 900, 1, place));
  ahr(nose.gain, t, 0.07, 0.02, 0.08, 0.15);
  noise(E, nose, t, 0.3);
  // A low tone that sinks from 120 to 80 Hz gives the snort a body under the noise of the nose.
  tone(E, 'sine', 120, t, 0.06, 0.2, place, 80);
  return 0.4;
}

/** Digs for roots, then is content. */
export function evBoarRooting(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 1500);
  rustle(E, t, place, 1, 0.03);
  // Unlike formantVoice, fv answers a length, so the second of rooting is simply added. The grunt
  // waits for that second to pass.
  return 1 + fv(E, t + 1, place, { ...GRUNT, vol: 0.12 });
}

export function evCat(E: Engine, t: number, out: AudioNode): number {
  const f = rnd(420, 560);
  const dur = rnd(0.5, 0.75);
  const f0 = [f, 1.25 * f, 0.8 * f] as const;
  // The two formants start far apart and close in on each other, 350 and 2100 to 850 and 1300: a
  // mouth that opens while it mews.
  formantVoice(E, t, pd(E, out, 3200, 0.6), { f0, dur, vol: 0.09, F1: [350, 850], F2: [2100, 1300], q: 4 });
  return dur;
}

export function evCatPurr(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 450, 0.5));
  ahr(gain.gain, t, 0.05, 0.3, 1, 0.4);
  // The envelope is over at 1.7 s, the noise at 1.75 and the flutter at 1.8, so each part outlasts
  // the one it feeds.
  noise(E, flutter(E, t, t + 1.8, rnd(24, 28), gain), t, 1.75);
  return 1.8;
}

/** A short purring chirp that rises: a greeting. */
export function evCatTrill(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 2500, 0.6));
  ahr(gain.gain, t, 0.04, 0.04, 0.2, 0.1);
  const trill = O(E, 'sine', 480, flutter(E, t, t + 0.4, 30, gain));
  lines(trill.frequency, t, [0, 480], [0.3, 720]);
  trill.start(t);
  trill.stop(t + 0.4);
  return 0.4;
}

/** Heavy wings, four beats. */
export function wingBeats(E: Engine, t: number, out: AudioNode): void {
  // Answers nothing, so a caller has to know the time it takes: the last beat starts at 0.66 s and
  // its noise ends at 0.86.
  for (let i = 0; i < 4; i++) {
    const wing = G(E, 0, out);
    perc(wing.gain, t + 0.22 * i, 0.05, 0.15, 0.03);
    noise(E, wing, t + 0.22 * i, 0.2);
  }
}
