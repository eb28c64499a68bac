// Opens the game's sound, and nothing else of the game, in Chromium without a window; renders any part of it into samples.
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';
import type { RenderOptions } from '../app/src/audio/preview/render';
import type { SimOptions } from '../app/src/audio/preview/simulate';
import { launchChromium } from './chromium';
import type { SoundInPage } from './sound-page-entry';

export interface Recording {
  rate: number;
  left: Float32Array;
  right: Float32Array;
}

async function bundled(): Promise<string> {
  const entry = fileURLToPath(new URL('./sound-page-entry.ts', import.meta.url));
  const made = await build({ entryPoints: [entry], bundle: true, write: false, format: 'iife', target: 'es2022' });
  return made.outputFiles[0].text;
}

function samples(text: string): Float32Array {
  const bytes = Buffer.from(text, 'base64');
  return new Float32Array(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
}

declare const sound: SoundInPage;

export async function openSound() {
  const [code, browser] = await Promise.all([bundled(), launchChromium()]);
  const page = await browser.newPage();
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  page.on('pageerror', (error) => console.error(error));
  await page.addScriptTag({ content: code });
  return {
    names: () => page.evaluate(() => sound.names()),
    /** Undefined when nothing bears that name. */
    async hear(name: string, seconds?: number, options: RenderOptions = {}): Promise<Recording | undefined> {
      const heard = await page.evaluate(([a, b, c]) => sound.hear(a, b, c), [name, seconds, options] as const);
      if (!heard) return undefined;
      const [left, right] = heard.channels.map(samples);
      return { rate: heard.rate, left, right };
    },
    sim: (seconds: number, options: SimOptions) =>
      page.evaluate(([a, b]) => sound.sim('', a, b), [seconds, options] as const),
    close: () => browser.close(),
  };
}
