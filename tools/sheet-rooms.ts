import type { Sheets } from './sheet';

export async function loadRooms(): Promise<void> {
  await import('../app/src/robot/index');
  await import('../app/src/actors/index');
  await import('../app/src/render/index');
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
