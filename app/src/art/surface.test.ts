import { buildSync } from 'esbuild';
import { describe, expect, test } from 'vitest';
import { chromiumPath, launchChromium } from '../../../tools/chromium';
import { Surface } from './surface';

const pixel = (s: Surface, x: number, y: number) => [...s.getContext().getImageData(x, y, 1, 1).data];

describe('surface', () => {
  test('fills, mirrors, clips and restores', () => {
    const dot = new Surface(2, 1);
    dot.getContext().fillStyle = '#ff0000';
    dot.getContext().fillRect(0, 0, 1, 1);
    const s = new Surface(6, 2);
    const ctx = s.getContext();
    ctx.save();
    ctx.translate(6, 0);
    ctx.scale(-1, 1);
    ctx.drawImage(dot, 0, 0);
    ctx.restore();
    expect(pixel(s, 5, 0)).toEqual([255, 0, 0, 255]);
    ctx.save();
    ctx.beginPath();
    ctx.rect(0, 0, 1, 1);
    ctx.clip();
    ctx.fillStyle = '#00ff0080';
    ctx.fillRect(-5, -5, 20, 20);
    ctx.restore();
    expect([pixel(s, 0, 0), pixel(s, 1, 0)]).toEqual([
      [0, 255, 0, 128],
      [0, 0, 0, 0],
    ]);
    ctx.drawImage(dot, 0, 0, 1, 1, 0, 0, 3, 2);
    expect(pixel(s, 2, 1)).toEqual([255, 0, 0, 255]);
  });

  test('spends nothing on what lies outside, whatever the number', () => {
    const s = new Surface(8, 4);
    const ctx = s.getContext();
    ctx.fillStyle = '#ff0000';
    const far = [-14_199_250_353, 14_199_250_353, -(2 ** 31), 2 ** 32 + 3, Number.NaN, Number.POSITIVE_INFINITY];
    const started = performance.now();
    for (const v of far) {
      ctx.fillRect(v, 0, 5, 4);
      ctx.fillRect(0, v, 5, 4);
      ctx.drawImage(s, v, v);
      ctx.clearRect(v, 0, 5, 4);
      ctx.save();
      ctx.beginPath();
      ctx.rect(v, 0, 5, 4);
      ctx.clip();
      ctx.globalCompositeOperation = 'copy';
      ctx.fillRect(0, 0, 8, 4);
      ctx.restore();
    }
    expect(performance.now() - started).toBeLessThan(1000);
    expect(s.px.every((p) => p === 0)).toBe(true);
    // What reaches in from far away is still seen.
    ctx.fillRect(-1e10, 1, 2e10, 1);
    expect([pixel(s, 0, 1), pixel(s, 7, 1), pixel(s, 0, 2)].map(([r]) => r)).toEqual([255, 255, 0]);
  });

  test.skipIf(!chromiumPath())('paints what a browser paints, pixel by pixel', async () => {
    const { outputFiles } = buildSync({
      entryPoints: ['app/src/art/surface.ts'],
      bundle: true,
      write: false,
      format: 'iife',
      globalName: 'Software',
    });
    const browser = await launchChromium();
    try {
      const page = await browser.newPage();
      await page.addScriptTag({ content: outputFiles[0].text });
      expect(await page.evaluate(compareWithBrowser)).toEqual([]);
    } finally {
      await browser.close();
    }
  });
});

/** Runs in the page: the same drawings on a canvas and on a surface, for every mode, opacity, ground and kind of copy. */
function compareWithBrowser(): string[] {
  const S = (globalThis as unknown as { Software: typeof import('./surface') }).Software;
  const modes = ['source-over', 'source-atop', 'source-in', 'source-out', 'destination-over', 'destination-in'];
  modes.push('destination-out', 'destination-atop', 'xor', 'copy', 'lighter', 'multiply', 'screen', 'color-dodge');
  const size = 24;
  let seed = 5;
  const rnd = () => {
    seed = (Math.imul(seed, 1103515245) + 12345) >>> 0;
    return (seed >>> 8) / 16777216;
  };
  const canvas = () => {
    const c = document.createElement('canvas');
    [c.width, c.height] = [size, size];
    const ctx = c.getContext('2d', { willReadFrequently: true })!;
    ctx.imageSmoothingEnabled = false;
    return ctx;
  };
  const colour = () => `rgb(${[0, 0, 0].map(() => Math.floor(rnd() * 256))})`;
  // Both sides read back through the same division, so compare what lies in memory: colour times alpha.
  const memory = (d: ArrayLike<number>) =>
    Array.from(d, (v, i) => (i % 4 === 3 ? v : Math.round((v * d[i | 3]) / 255)));
  const wrong: string[] = [];
  for (const mode of modes as import('./surface').BlendMode[]) {
    // Dodging divides by what the ink leaves, so a rounded step of the ink becomes several.
    const near = mode === 'color-dodge' ? 6 : 0;
    for (const what of ['fill', 'copy', 'mirror', 'double'] as const) {
      for (let k = 0; k < 24; k++) {
        const [a, b, pa] = [canvas(), new S.Surface(size, size).getContext(), canvas()];
        const picture = new S.Surface(size, size);
        const [ground, ink, faint] = [colour(), colour(), Math.round(rnd() * 50 + 25) / 100];
        for (const ctx of [pa, picture.getContext()] as (typeof b)[]) {
          ctx.fillStyle = ink;
          ctx.globalAlpha = k % 2 ? 1 : 0.7;
          ctx.fillRect(3, 2, 7, 5);
        }
        for (const ctx of [a as unknown as typeof b, b]) {
          ctx.fillStyle = ground;
          ctx.globalAlpha = k % 4 === 1 ? 0.6 : 1;
          if (k % 4) ctx.fillRect(0, 0, 12, 16);
          ctx.globalAlpha = k % 3 ? faint : 1;
          ctx.globalCompositeOperation = mode;
          ctx.fillStyle = ink;
          const from = (ctx === b ? picture : pa.canvas) as HTMLCanvasElement;
          if (what === 'fill') ctx.fillRect(5, 5, 14, 9);
          if (what === 'copy') ctx.drawImage(from, 4, 4);
          if (what === 'double') ctx.drawImage(from, 2, 1, 8, 8, 3, 3, 16, 16);
          if (what === 'mirror') {
            ctx.translate(size, 0);
            ctx.scale(-1, 1);
            ctx.drawImage(from, 2, 2);
          }
        }
        const [left, right] = [a.getImageData(0, 0, size, size).data, b.getImageData(0, 0, size, size).data];
        const [p, q] = [memory(left), memory(right)];
        const at = p.findIndex((v, i) => Math.abs(v - q[i]) > near);
        if (at >= 0)
          wrong.push(`${mode} ${what} ${k}: ${p.slice(at & ~3, (at | 3) + 1)} but ${q.slice(at & ~3, (at | 3) + 1)}`);
      }
    }
  }
  return wrong;
}
