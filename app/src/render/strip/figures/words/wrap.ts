// Breaks a text into lines of a measured width, by the rules of its script: Western words stay whole, Japanese and Chinese break
// between characters, but no line begins with a mark that belongs to what stands before it.

/** Characters that may not begin a line. */
const NO_START = new Set([...'。、，．！？!?」』）)]ー…・ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;']);
const WIDE = /[\u3000-\u9fff\uff00-\uffef]/;
/** A wide character, a run of blanks, or a word. */
const TOKENS = /[\u3000-\u9fff\uff00-\uffef]|\s+|[^\s\u3000-\u9fff\uff00-\uffef]+/g;

interface Measure {
  measureText(text: string): { width: number };
}

/** Splits the end off a line that the next token may not stand without: a wide character or a word, never the whole line. */
function splitOff(line: string, token: string): [kept: string, carried: string] {
  const kept = [...line];
  let carried = '';
  while (NO_START.has((carried || token)[0])) {
    let from = kept.length - 1;
    if (from > 0 && !WIDE.test(kept[from]))
      while (from > 0 && !/\s/.test(kept[from - 1]) && !WIDE.test(kept[from - 1])) from--;
    // A line of one long word gives up a single character.
    if (from <= 0) from = kept.length - 1;
    if (from <= 0) break;
    carried = kept.splice(from).join('') + carried;
  }
  return [kept.join(''), carried];
}

/** Lines, the last of them ending with "…" where the text is longer than `maxLines`. */
export function wrapText(ctx: Measure, text: string, maxW: number, maxLines: number): string[] {
  const fits = (line: string) => ctx.measureText(line).width <= maxW;
  const lines: string[] = [];
  let line = '';
  const push = (whole: string) => {
    if (whole.trim()) lines.push(whole.trimEnd());
  };
  const startWith = (token: string) => {
    const [kept, carried] = splitOff(line.trimEnd(), token);
    const blank = carried && /\s$/.test(line) ? ' ' : '';
    push(kept);
    line = carried + blank + token;
  };
  for (const [token] of text.matchAll(TOKENS)) {
    if (!token.trim()) {
      if (line) line += ' ';
    } else if (fits(line + token)) line += token;
    else if (line && fits(token)) startWith(token);
    else {
      for (const char of token) {
        if (!line || fits(line + char)) line += char;
        else startWith(char);
      }
    }
  }
  push(line);
  return lines.length > maxLines ? cut(lines, maxLines, fits) : lines;
}

function cut(lines: string[], maxLines: number, fits: (line: string) => boolean): string[] {
  const last = [...lines[maxLines - 1]];
  while (last.length && !fits(`${last.join('').trimEnd()}…`)) last.pop();
  return [...lines.slice(0, maxLines - 1), `${last.join('').trimEnd()}…`];
}
