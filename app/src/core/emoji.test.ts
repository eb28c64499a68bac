// On a Linux without an emoji font the page brings its own, which has every sign that the game's sources name.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { openPage, servePage } from '../../../tools/page';

const src = join(import.meta.dirname, '..');

it.runIf(process.platform === 'linux')('draws every sign where the system has none', async () => {
  const fonts = join(tmpdir(), `quenmoor-fonts-${process.pid}.conf`);
  const colour = '<pattern><patelt name="color"><bool>true</bool></patelt></pattern>';
  writeFileSync(
    fonts,
    `<fontconfig><include>/etc/fonts/fonts.conf</include><selectfont><rejectfont>${colour}</rejectfont></selectfont></fontconfig>`,
  );
  onTestFinished(() => rmSync(fonts));
  vi.stubEnv('FONTCONFIG_FILE', fonts);
  const server = await servePage();
  onTestFinished(() => server.close());
  const { page, close } = await openPage(server.url, { width: 540, height: 960, strip: false });
  onTestFinished(close);

  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
  const text = files.map((file) => readFileSync(join(src, file), 'utf8')).join('');
  const signs = [...new Set(text.match(/\p{Emoji_Presentation}|\p{Emoji}\uFE0F/gu))];
  const found = await page.evaluate((all) => {
    const ctx = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
    ctx.font = '20px Twemoji';
    const boxes = all.filter((sign) => {
      ctx.clearRect(0, 0, 40, 40);
      ctx.fillText(sign, 0, 20);
      return !ctx.getImageData(0, 0, 40, 40).data.some((value, i) => value && i % 4 < 3);
    });
    return { brought: document.fonts.size, boxes };
  }, signs);
  expect(found).toEqual({ brought: 1, boxes: [] });
});
