/*
 * Checks the yokai pictures by identity and by raw pixels. The first test uses toBe, so calls that
 * mean the same picture must return the very same object and not just an equal one. The tests
 * after it join the pixels into strings and compare these between kinds, frames and expressions,
 * so they hold however the pictures are stored. The last one feeds single grey pixels to goldify.
 */
import { expect, it } from 'vitest';
import { pixelOf } from '../blend';
import { Surface } from '../surface';
import { YOKAI, YOKAI_CLASS, YOKAI_GLOW, yokai, yokai4, yokaiBox, yokaiGold } from '.';
import { goldify } from './gold';

it('takes running counters and unknown names', () => {
  expect(yokai('tanuki', -1)).toBe(yokai('tanuki', 7));
  // Fractions are cut off before the frame wraps: 10.7 becomes 10, and 10 in a loop of eight is 2.
  expect(yokai('oni', 10.7)).toBe(yokai('oni', 2));
  expect(yokai('foo', 3, 'joy')).toBe(yokai('kodama', 3, 'joy'));
  // Plain objects inherit a member called constructor, so a bare lookup would find something under
  // this name. It has to count as unknown.
  expect(yokaiGold(3, 'joy')).toBe(yokaiGold('constructor', 3, 'joy'));
  expect(yokaiBox('foo')).toBe(yokaiBox('kodama'));
  expect(yokai4('oni', 2)).toBe(yokai('oni', 4));
  expect(yokai4('tanuki', -1)).toBe(yokai4('tanuki', 3));
});

/**
 * Colours drop out here, so two kinds that differ only in colour would count as one shape.
 */
const shape = (picture: Surface) => picture.px.map((p) => (p ? 1 : 0)).join('');

it('gives every kind a shape of its own, its light and class, and frames that differ', () => {
  expect(new Set(YOKAI.map((id) => shape(yokai(id, 0)))).size).toBe(16);
  for (const id of YOKAI) {
    expect(YOKAI_GLOW[id] && YOKAI_CLASS[id], id).toBeTruthy();
    const { w, h } = yokaiBox(id);
    const loop = [0, 1, 2, 3, 4, 5, 6, 7].map((f) => yokai(id, f));
    expect([loop[0].width, loop[0].height], id).toEqual([w, h]);
    // At least six of the eight frames must differ; a pose may come back once or twice.
    expect(new Set(loop.map(({ px }) => px.join())).size, id).toBeGreaterThan(5);
  }
});

it('shows joy, sorrow and closed eyes, but some never close theirs', () => {
  // The order counts as well: the names must come in the order of YOKAI.
  const openEyed = YOKAI.filter((id) => yokai(id, 0, 'blink').px.join() === yokai(id, 0).px.join());
  expect(openEyed).toEqual(['karakasa', 'chochin', 'kodama', 'tengu']);
  for (const id of YOKAI) {
    const faces = ['', 'joy', 'sad'].map((e) => yokai(id, 0, e).px.join());
    expect(new Set(faces).size, id).toBe(3);
  }
});

it('leaves what lies below the feet in its place between two poses', () => {
  for (const id of YOKAI.slice(0, 10)) {
    const { w, fy } = yokaiBox(id);
    for (const f of [1, 3, 5, 7]) {
      // Skips rows 0 to fy and compares the rest, in the pairs 0 and 1, 2 and 3, 4 and 5, 6 and 7.
      const below = ({ px }: Surface) => px.slice((fy + 1) * w).join();
      expect(below(yokai(id, f)), `${id} ${f}`).toBe(below(yokai(id, f - 1)));
    }
  }
});

it.each([
  ['#2f2f2f', '#461e08'],
  ['#303030', '#6e3a0c'],
  ['#808080', '#dea028'],
  ['#ffffff', '#fffadc'],
])('turns %s to %s in gold', (from, to) => {
  // Only the first of two pixels is painted; the empty one must still be 0 afterwards.
  const picture = new Surface(2, 1);
  picture.getContext().fillStyle = from;
  picture.getContext().fillRect(0, 0, 1, 1);
  goldify(picture);
  expect([...picture.px]).toEqual([pixelOf(to), 0]);
});
