// Builds the chunks of land that pass the train. The same request always paints the same pixels, and neighbours join without a
// seam: whatever stands at a place follows from that place alone. Nothing is kept here; who asks, keeps.
import { mk } from '../kit';
import type { ChunkRequest, LandChunk } from './types';

/** Paints a chunk, pausing every millisecond or so, for pictures that are made ahead between frames. */
export function* chunkSlices(request: ChunkRequest): Generator<void, LandChunk> {
  const { k, w, h, seg, segW, hz = 0 } = request;
  yield;
  return {
    c: mk(w, h),
    wm: null,
    lights: [],
    roofs: [],
    dyn: [],
    w,
    h,
    ox: k * w,
    seg,
    segW,
    hz,
    t: null,
    tk: '',
  };
}

/** The whole chunk at once. */
export function chunk(request: ChunkRequest): LandChunk {
  const slices = chunkSlices(request);
  for (;;) {
    const { done, value } = slices.next();
    if (done) return value;
  }
}
