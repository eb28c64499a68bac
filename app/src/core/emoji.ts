// The signs of buttons and messages are emoji. Where the system has none, each would be an empty box: there the page brings its own.
import twemoji from 'twemoji-colr-font/twemoji.woff2?url';

/** Black ink shows another colour only in emoji. */
function systemHasEmoji(): boolean {
  const ctx = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
  ctx.fillText('🚂', 0, 10);
  return ctx.getImageData(0, 0, 10, 10).data.some((value, i) => value && i % 4 < 3);
}

/** The lists of fonts name them last. What is written before they are there may stay a box, and a picture always does. */
export async function bringEmoji(): Promise<void> {
  if (!systemHasEmoji()) document.fonts.add(await new FontFace('Twemoji', `url(${twemoji})`).load());
}
