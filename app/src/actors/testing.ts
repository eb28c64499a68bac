// For tests of figures: tells which frames were drawn. Such a test puts `noteFrames` in the way of frames.ts by `vi.mock`.
type Frames = typeof import('./frames');

/** The key of every frame drawn. */
export const drawn: string[] = [];

export async function noteFrames(original: () => Promise<unknown>): Promise<Frames> {
  const frames = (await original()) as Frames;
  return {
    ...frames,
    frame: (key, ...rest) => {
      drawn.push(key);
      return frames.frame(key, ...rest);
    },
  };
}
