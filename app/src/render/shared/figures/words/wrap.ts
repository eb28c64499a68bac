// Breaks a text into lines of a measured width. Words stay whole in every script, and no line begins with a mark that belongs to what
// stands before it, or ends with one that opens what follows.
import { NO_END, NO_START, unitsOf, WIDE } from './units';

interface Measure {
  measureText(text: string): { width: number };
}

/** Where the wide character or the word begins that ends before `end`, without the blanks behind it. */
function lastUnit(line: readonly string[], end: number): number {
  let from = end - 1;
  while (from > 0 && /\s/.test(line[from])) from--;
  if (WIDE.test(line[from])) return from;
  while (from > 0 && !/\s/.test(line[from - 1]) && !WIDE.test(line[from - 1])) from--;
  return from;
}

/** The same place, or an earlier one, so that the line before it ends as it may. */
function closed(line: readonly string[], end: number): number {
  let at = end;
  while (at > 0 && (NO_END.has(line[at - 1]) || /\s/.test(line[at - 1]))) at--;
  // Blanks alone may stay.
  return line.slice(at, end).some((char) => NO_END.has(char)) ? at : end;
}

/** Where a line has to end so that the next one may begin: before this token, or before what it belongs to; −1 for nowhere. */
function breakAt(line: readonly string[], token: string): number {
  if (!NO_START.has(token[0])) return closed(line, line.length) || line.length;
  let from = line.length;
  do from = lastUnit(line, from);
  while (from > 0 && NO_START.has(line[from]));
  if (closed(line, from) > 0) return closed(line, from);
  // A line of one long word gives up a single character.
  const last = line.length - 1;
  return last > 0 && !NO_START.has(line[last]) ? last : -1;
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
    const before = [...line.trimEnd()];
    let from = breakAt(before, token);
    const carried = from < 0 ? '' : before.slice(from).join('');
    if (from >= 0 && !fits(carried + token)) {
      if (token.length > 1) {
        push(before.slice(0, from).join(''));
        line = carried;
        spell(token);
        return;
      }
      from = -1;
    }
    // A mark that can stand nowhere else hangs over the line's end, but only one.
    if (from < 0 && token.length === 1 && fits(before.join(''))) {
      line = before.join('') + token;
      return;
    }
    if (from < 0) from = before.length;
    push(before.slice(0, from).join(''));
    const blank = from < before.length && /\s$/.test(line) ? ' ' : '';
    line = before.slice(from).join('') + blank + token;
  };
  /** Breaks a word wherever the line ends. */
  const spell = (token: string) => {
    for (const char of token) {
      if (!line || fits(line + char)) line += char;
      else startWith(char);
    }
  };
  for (const token of unitsOf(text)) {
    if (!token.trim()) {
      if (line) line += ' ';
    } else if (fits(line + token)) line += token;
    else if (line && fits(token)) startWith(token);
    else spell(token);
  }
  push(line);
  return lines.length > maxLines ? cut(lines, maxLines, fits) : lines;
}

function cut(lines: string[], maxLines: number, fits: (line: string) => boolean): string[] {
  const last = [...lines[maxLines - 1]];
  while (last.length && !fits(`${last.join('').trimEnd()}…`)) last.pop();
  return [...lines.slice(0, maxLines - 1), `${last.join('').trimEnd()}…`];
}

/** No more lines than the text needs, and these of even length, so that none holds a last syllable alone. */
export function wrapEvenly(ctx: Measure, text: string, maxW: number, maxLines: number): string[] {
  let lines = wrapText(ctx, text, maxW, maxLines);
  if (lines.length < 2) return lines;
  let [low, high] = [Math.max(...unitsOf(text).map((unit) => ctx.measureText(unit).width)), maxW];
  for (let tries = 0; tries < 6 && low < high; tries++) {
    const width = (low + high) / 2;
    const narrower = wrapText(ctx, text, width, maxLines + 1);
    if (narrower.length > lines.length) low = width;
    else [lines, high] = [narrower, width];
  }
  return lines;
}

/** A long sentence gets broader lines before it is cut, up to a limit. */
export function wrapWider(ctx: Measure, text: string, usual: number, limit: number, maxLines: number): string[] {
  const most = Math.min(limit, 2.4 * usual);
  let room = usual;
  while (room < most && wrapText(ctx, text, room, maxLines + 1).length > maxLines) room = Math.min(most, 1.12 * room);
  return wrapEvenly(ctx, text, room, maxLines);
}
