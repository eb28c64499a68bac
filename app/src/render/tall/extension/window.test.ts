import { expect, it } from 'vitest';
import { type DrawnCanvas, openPage, servePage } from '../../../../../tools/page';
import { stage } from '../../../../../tools/stage';

it('fills a tall window in the built page, is never empty after a change of size, and has faces for its dialogues', async () => {
  const server = await servePage();
  const { page, complaints, close } = await openPage(server.url, { width: 405, height: 900, strip: false });
  try {
    await stage(page, { hour: 12 }, 0);
    // On a busy machine the scene takes its time to come to rest.
    await page.waitForFunction(
      () => {
        const now = document.getElementById('game')!.style.top;
        const rests = document.body.dataset.top === now;
        document.body.dataset.top = now;
        return rests;
      },
      null,
      { polling: 700 },
    );
    const seen = await page.evaluate(() => {
      const box = (id: string) => document.getElementById(id)!.getBoundingClientRect();
      const { Render } = (globalThis as unknown as { QM: { Render: { portrait(id: string): HTMLCanvasElement } } }).QM;
      const [scene, around] = [box('game'), box('gameExt')];
      return {
        around: [around.width, around.bottom],
        scene: [scene.width, scene.height],
        above: scene.top - around.top,
        face: Render.portrait('granny').width,
      };
    });
    expect(seen).toEqual({ around: [405, 900], scene: [360, 640], above: 83, face: 48 });
    expect(complaints).toEqual([]);
    const afterChanges = await page.evaluate(async () => {
      const { UI } = (globalThis as unknown as { QM: { UI: { setMini(on: boolean): void } } }).QM;
      const ctx = (document.getElementById('game') as DrawnCanvas).drawing.getContext('2d')!;
      const painted: boolean[] = [];
      for (const mini of [true, false]) {
        UI.setMini(mini);
        await Promise.resolve();
        painted.push(ctx.getImageData(100, 20, 1, 1).data[2] > 0);
      }
      return painted;
    });
    expect(afterChanges).toEqual([true, true]);
  } finally {
    await close();
    await server.close();
  }
});
