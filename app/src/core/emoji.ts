// The signs on buttons and in messages are emoji and symbols. Where the system lacks them each would be an empty box: there the page brings
// its own. Every list of fonts ends with them.
import emoji from 'twemoji-colr-font/twemoji.woff2?url';
// What both these emoji and the plainest Linux fonts lack, cut from Noto Sans Math and Noto Sans Symbols 2 by `pyftsubset`. Their licence
// stands in the file.
import symbols from './symbols.woff2?url';

/** Each with the one of its signs that the fewest systems have. */
const FONTS = [
  ['🪭', emoji],
  ['⤢', symbols],
];

function painted(sign: string): string {
  const ctx = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
  ctx.fillText(sign, 0, 10);
  return ctx.getImageData(0, 0, 10, 10).data.join();
}

/** A file that never comes holds back the start for no longer than this. */
const LONGEST_WAIT = 5000;

/** What is written before they are there may stay a box, and a picture always does. */
export async function bringEmoji(): Promise<void> {
  // No font has this one.
  const box = painted('\u{10fffd}');
  const missing = FONTS.filter(([sign]) => painted(sign) === box);
  const bring = async (file: string) => document.fonts.add(await new FontFace('Twemoji', `url(${file})`).load());
  const wait = new Promise((goOn) => setTimeout(goOn, LONGEST_WAIT));
  await Promise.race([Promise.all(missing.map(([, file]) => bring(file))), wait]);
}
