// The short texts in which the songs are written: note names, phrases and drum patterns.

const PITCH_CLASS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
const NAME = /^([A-G])([b#]?)(-?\d)$/;
/** step : note / length ~ grace ! */
const TOKEN = /^(\d+):([^/~!]+)(?:\/(\d+))?(?:~([+-]?\d+))?(!?)$/;

/** The number of a note: `C4` is 60, `Bb1` is 34. */
export function midi(name: string): number {
  const [, letter, sign, octave] = NAME.exec(name) ?? [];
  if (!letter) throw new Error(`not a note: ${name}`);
  return 12 * (Number(octave) + 1) + PITCH_CLASS[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0);
}

/** Several names, with a blank between two. */
export const notes = (names: string): number[] => names.split(' ').map(midi);

interface PhraseNote {
  /** Step from the start of the phrase's first bar. */
  at: number;
  note: number;
  length: number;
  /** Semitones away from which the note slides in; 0 for none. */
  grace: number;
  accent: boolean;
}

/** `0:D4! 4:Eb4/3 8:A3~-2`: an accented D, an E flat of three steps, an A that slides up from G. */
export function parsePhrase(text: string): PhraseNote[] {
  const tokens = text.split(/\s+/).filter(Boolean);
  return tokens.map((token) => {
    const [, at, name, length = 2, grace = 0, accent] = TOKEN.exec(token) ?? [];
    if (!at) throw new Error(`not a note of a phrase: ${token}`);
    return { at: Number(at), note: midi(name), length: Number(length), grace: Number(grace), accent: !!accent };
  });
}

const HITS: Record<string, number> = { x: 0.75, X: 1, o: 0.45 };

/** `X..o`: a strong hit, two rests, a soft hit; `x` lies between. */
export function parseDrums(pattern: string): { at: number; velocity: number }[] {
  return [...pattern].flatMap((sign, at) => (HITS[sign] ? [{ at, velocity: HITS[sign] }] : []));
}
