// Cuts a text that is too long for one bubble into several, each ending where one would draw breath.

const WIDE_SIGNS = /[\u3040-\u30ff\u3400-\u9fff]/g;
/** The longest text that one bubble holds, and how much shorter one half may be for the sake of a whole sentence. */
const ONE_BUBBLE = 104;
const FOR_A_SENTENCE = 45;
/** The end of a sentence or of a clause, with the quotes that it closes; the groups hold a sentence's last mark. */
const PAUSES = /(?:([.!?])|[,;:])[”“»)]*\s+|(?:([。！？])|[、，；：])[」』”）]*/g;

/** The letters of a text; a Chinese or Japanese sign counts as two. */
export const lettersOf = (text: string) => text.length + (text.match(WIDE_SIGNS)?.length ?? 0);

/** The text in as many bubbles as it needs. */
export function phrases(text: string): string[] {
  const all = lettersOf(text);
  if (all <= ONE_BUBBLE) return [text];
  let at = 0;
  let least = all;
  for (const pause of text.matchAll(PAUSES)) {
    const end = pause.index + pause[0].length;
    const uneven = Math.abs(all - 2 * lettersOf(text.slice(0, end))) + (pause[1] || pause[2] ? 0 : FOR_A_SENTENCE);
    if (end < text.length && uneven < least) [at, least] = [end, uneven];
  }
  return at ? [...phrases(text.slice(0, at).trimEnd()), ...phrases(text.slice(at))] : [text];
}
