// What stays together on a line: a Western word, and in Japanese and Chinese a word with the particles and marks that lean on it.

/** Characters that may not begin a line. */
export const NO_START = new Set([...'。、，．！？!?」』）)]ー…・ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;：；”’》']);
/** Characters that may not end one. */
export const NO_END = new Set([...'「『（([{“„«‘《']);
export const WIDE = /[\u3000-\u9fff\uff00-\uffef]/;
/** A wide character, a run of blanks, or a word. */
const SIGNS = /[\u3000-\u9fff\uff00-\uffef]|\s+|[^\s\u3000-\u9fff\uff00-\uffef]+/g;
/** Endings and particles: nobody begins a line with them if the word before has room for them. */
const LEANING = /^(?:[\u3041-\u309fー]+|[的了吗呢吧着过们])$/;
const LONG = 7;

const words = typeof Intl.Segmenter === 'function' ? new Intl.Segmenter('ja', { granularity: 'word' }) : null;

function joins(before: string, next: string): boolean {
  if (!before.trim() || !next.trim()) return false;
  const end = before.slice(-1);
  if (NO_START.has(next[0]) || NO_END.has(end)) return true;
  // A number keeps its counter.
  if (/\d/.test(end) || (!WIDE.test(before) && !WIDE.test(next[0]))) return true;
  return LEANING.test(next) && before.length < LONG && !NO_START.has(end);
}

let known = { text: '', units: [] as string[] };

/** The text in pieces between which a line may end; blanks are pieces of their own. */
export function unitsOf(text: string): readonly string[] {
  if (known.text === text) return known.units;
  let units: string[] = text.match(SIGNS) ?? [];
  if (words && WIDE.test(text)) {
    units = [];
    for (const { segment } of words.segment(text)) {
      const before = units.at(-1) ?? '';
      if (joins(before, segment)) units[units.length - 1] = before + segment;
      else units.push(segment);
    }
  }
  known = { text, units };
  return units;
}
