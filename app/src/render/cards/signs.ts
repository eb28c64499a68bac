// Texts cut to their room without cutting a sign in two: an emoji may be made of several characters.
const segmenter = typeof Intl.Segmenter === 'function' ? new Intl.Segmenter() : null;

export const signs = (text: string): string[] =>
  segmenter ? Array.from(segmenter.segment(text), ({ segment }) => segment) : [...text];

/** As much of a text as fits with "…" behind it. One sign always stays. */
export function ended(text: string, fits: (text: string) => boolean): string {
  const left = signs(text);
  while (left.length > 1 && !fits(`${left.join('').trimEnd()}…`)) left.pop();
  return `${left.join('').trimEnd()}…`;
}

export const fitted = (text: string, fits: (text: string) => boolean): string =>
  fits(text) ? text : ended(text, fits);

/** "…" in place of the last sign. */
export const brokenOff = (text: string): string => `${signs(text).slice(0, -1).join('').trimEnd()}…`;
