// On a Linux that has no font for them the page brings every sign that the game's sources name.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { openPage, servePage } from '../../../tools/page';
import { bringEmoji } from './emoji';

const src = join(import.meta.dirname, '..');
const SIGNS = /[\u2190-\u2bff]|\p{Emoji_Presentation}|\p{Emoji}\uFE0F/gu;

it.runIf(process.platform === 'linux')('draws every sign where the system has no font for it', async () => {
  const noFonts = join(tmpdir(), `quenmoor-fonts-${process.pid}.conf`);
  writeFileSync(noFonts, '<fontconfig/>');
  onTestFinished(() => rmSync(noFonts));
  vi.stubEnv('FONTCONFIG_FILE', noFonts);
  onTestFinished(() => void vi.unstubAllEnvs());
  const server = await servePage();
  onTestFinished(() => server.close());
  const { page, close } = await openPage(server.url, { width: 540, height: 960, strip: false });
  onTestFinished(close);

  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
  const text = files.map((file) => readFileSync(join(src, file), 'utf8')).join('');
  const boxes = await page.evaluate(
    (signs) => {
      const ctx = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
      const painted = (sign: string) => {
        ctx.font = `20px ${getComputedStyle(document.getElementById('ui')!).fontFamily}`;
        ctx.clearRect(0, 0, 40, 40);
        ctx.fillText(sign, 0, 20);
        return ctx.getImageData(0, 0, 40, 40).data.join();
      };
      const box = painted('\u{10fffd}');
      return signs.filter((sign) => painted(sign) === box);
    },
    [...new Set(text.match(SIGNS))],
  );
  expect(boxes).toEqual([]);
});

it('starts without a font whose file never comes', async () => {
  const canvas = { getContext: () => ({ fillText() {}, getImageData: () => ({ data: [] }) }) };
  vi.stubGlobal('document', { createElement: () => canvas, fonts: new Set() });
  vi.stubGlobal(
    'FontFace',
    class {
      load = () => new Promise(() => {});
    },
  );
  onTestFinished(() => void vi.unstubAllGlobals());
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const brought = bringEmoji();
  await vi.advanceTimersByTimeAsync(5000);
  await brought;
});
