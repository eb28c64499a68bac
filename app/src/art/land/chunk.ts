// Builds the chunks of land that pass the train. The same request always paints the same pixels, and neighbours join without a
// seam: whatever stands at a place follows from that place alone. Nothing is kept here; who asks, keeps.
import { frontBuild } from './front';
import { midBuild } from './mid';
import { nearBuild } from './near';
import { finish, newStretch, type Stretch } from './stretch';
import type { ChunkRequest, LandChunk, LandLayer } from './types';
import { underBuild } from './under';

const BUILDERS: Partial<Record<LandLayer, (L: Stretch) => Generator<void>>> = {
  mid: midBuild,
  front: frontBuild,
  under: underBuild,
};

/** Paints a chunk, pausing every millisecond or so, for pictures that are made ahead between frames. */
export function* chunkSlices(request: ChunkRequest): Generator<void, LandChunk> {
  const L = newStretch(request);
  yield* (BUILDERS[request.layer] ?? nearBuild)(L);
  return finish(L);
}

/** The whole chunk at once. */
export function chunk(request: ChunkRequest): LandChunk {
  const slices = chunkSlices(request);
  for (;;) {
    const { done, value } = slices.next();
    if (done) return value;
  }
}
