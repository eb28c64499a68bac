// The renderer's rooms for contact sheets of whole scenes. They and the figures' rigs bring their painters as they do in the page; a
// room that fails stays out of the picture.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Sheets } from './sheet';

export async function loadRooms(): Promise<void> {
  await import('../app/src/robot/index');
  await import('../app/src/actors/index');
  const render = fileURLToPath(new URL('../app/src/render', import.meta.url));
  const rooms = readdirSync(render, { recursive: true, encoding: 'utf8' });
  for (const room of rooms.filter((path) => /^[^/]+\/([^/]+\/)?index\.ts$/.test(path))) {
    await import(pathToFileURL(join(render, room)).href).catch((error) => console.warn(room, error));
  }
}

/** The same families, each painted once the rooms are there. */
export const inRooms = (families: Sheets): Sheets =>
  Object.fromEntries(
    Object.entries(families).map(([name, paint]) => [
      name,
      async () => {
        await loadRooms();
        return paint();
      },
    ]),
  );
