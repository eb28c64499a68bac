/*
 * Checks that crowds are varied and repeatable, and that a look expands into the right spec. Crowd
 * ids go through resolveLook or are drawn to pixels and compared, while hand-written looks go
 * straight to personSpec. Looks and specs are cached in their modules, so the test of
 * repeatability loads a second copy with empty caches.
 */
import { describe, expect, it, vi } from 'vitest';
import { Surface } from '../../art/surface';
import { type Look, lookKey } from '../look';
import { drawPerson } from '../person/draw';
import { PLACES } from './places';
import { placeLook, resolveLook } from './resolve';
import { personSpec } from './spec';

const SEASONS = ['spring', 'summer', 'autumn', 'winter', 'rainy'];
const specOf = (look: Look) => personSpec(look, lookKey(look));

/** The picture of a person who stands, as a text. */
function portrait(id: string): string {
  // Everybody is drawn at the same spot in the same idle frame, so two texts differ only when the
  // people look different.
  const picture = new Surface(48, 48);
  drawPerson(picture.getContext(), 24, 42, id, { anim: 'idle', f: 0 });
  return picture.px.join();
}

describe('crowds', () => {
  it.each(PLACES)('show nobody twice in %s', (place) => {
    for (const season of SEASONS) {
      const ids = ['tf', 'tr', 'cy'].flatMap((role) =>
        Array.from({ length: 24 }, (_, k) => `${role}|${place}|${season}|${k}`),
      );
      // Three roles of 24 people make 72 ids a season, and as many different pictures are
      // expected. The season is passed as the message, so a failure names it.
      expect(new Set(ids.map(portrait)).size, season).toBe(ids.length);
    }
  });

  it('give an id the same person for ever, whoever was met before', async () => {
    const ids = ['cy|tokyo|winter|7', 'tf|tokyo|winter|40', 'tr|tokyo|winter|2', 'tf|tokyo|winter|0'];
    const here = ids.map(resolveLook);
    vi.resetModules();
    const fresh = await import('./resolve');
    // The fresh module meets the ids in the opposite order; the second reverse lines the results
    // up with the first run again.
    expect(ids.reverse().map(fresh.resolveLook).reverse()).toEqual(here);
  });

  it('dress for the season', () => {
    for (let k = 0; k < 40; k++) {
      const look = placeLook('kyoto', 'rainy', k, 'tf');
      expect(!!look.umbrella).toBe(look.arch !== 'monk');
      expect(placeLook('kyoto', 'rainy', k, 'tf')).toEqual(look);
    }
  });

  it('are known by whole ids only', () => {
    // The same object, not just an equal one, comes back, because resolveLook remembers it by id.
    expect(resolveLook('tf|kyoto|3')).toBe(resolveLook('tf|kyoto|3'));
    expect(resolveLook('tf|kyoto|fall|3').arch).toBeUndefined();
    expect(resolveLook(null)).toEqual(resolveLook(''));
  });
});

describe('a person', () => {
  it.each<[string, Look, object]>([
    [
      'a teen with a bob',
      { body: 'teen', hair: 'bob', outfit: 'school' },
      { sailor: true, skirt: true, sock: '#283a72' },
    ],
    ['a teen with short hair', { body: 'teen', hair: 'short', outfit: 'school' }, { gak: true, skirt: false }],
    ['a pupil with plaits', { body: 'child', hair: 'pigtails', outfit: 'school' }, { elem: true, skirt: true }],
    [
      'colours by name',
      { color: 'red', umbrella: 'navy', skin: 'beige' },
      { c: '#c8463a', umb: '#2a3a6a', skin: '#d8c8a0' },
    ],
    ['a robe', { outfit: 'monk' }, { robe: true, v: 1 }],
  ])('%s is dressed as such', (_who, look, result) => {
    const spec = specOf(look);
    expect(spec).toMatchObject(result);
    expect(spec.skinD).toMatch(/^#[0-9a-f]{6}$/);
  });

  it('pushes a trolley without a stick', () => {
    // The value 2 means that the cane is held in the spec but not shown.
    expect(specOf({ body: 'elder', acc: 'cart' }).acc.get('cane')).toBe(2);
  });
});
