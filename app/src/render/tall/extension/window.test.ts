import { expect, it } from 'vitest';
import { openPage, servePage } from '../../../../../tools/page';
import { stage } from '../../../../../tools/stage';

it('fills a tall window in the built page, and has faces for its dialogues', async () => {
  const server = await servePage();
  const { page, complaints, close } = await openPage(server.url, { width: 405, height: 900, strip: false });
  try {
    await stage(page, { hour: 12 }, 1);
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
  } finally {
    await close();
    await server.close();
  }
});
