// Cuts a text that is too long for its place into several that follow one another, each ending where one would draw breath.

const WIDE_SIGNS = /[\u3040-\u30ff\u3400-\u9fff]/g;
/** The most letters that a speech bubble holds. */
const ONE_BUBBLE = 104;
/** By how many letters two halves may differ for the sake of a whole sentence. */
const FOR_A_SENTENCE = 45;
/** The end of a sentence or of a clause, with the quotes that it closes; the groups hold a sentence's last mark. */
const PAUSES = /(?:([.!?])|[,;:])[”“»)]*\s+|(?:([。！？])|[、，；：])[」』”）]*/g;

/** The letters of a text; a Chinese or Japanese sign counts as two. */
export const lettersOf = (text: string) => text.length + (text.match(WIDE_SIGNS)?.length ?? 0);

/** The text in as many parts as it needs. */
export function phrases(text: string, most = ONE_BUBBLE): string[] {
  const all = lettersOf(text);
  if (all <= most) return [text];
  let at = 0;
  let least = all;
  for (const pause of text.matchAll(PAUSES)) {
    const end = pause.index + pause[0].length;
    const uneven = Math.abs(all - 2 * lettersOf(text.slice(0, end))) + (pause[1] || pause[2] ? 0 : FOR_A_SENTENCE);
    if (end < text.length && uneven < least) [at, least] = [end, uneven];
  }
  return at ? [...phrases(text.slice(0, at).trimEnd(), most), ...phrases(text.slice(at), most)] : [text];
}
