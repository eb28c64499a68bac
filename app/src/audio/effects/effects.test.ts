// Nobody can listen while building: every effect and every animal call is rendered in the browser, and its figures are checked.
import { expect, it } from 'vitest';
import { figures } from '../../../../tools/sound-figures';
import { openSound } from '../../../../tools/sound-page';
import { ANIMALS, SFX } from '.';
import * as ui from './interface';
import * as journey from './journey';
import * as night from './night';
import { comboNote } from './night';
import * as station from './station';
import * as work from './work';

it('has a name for every recipe', () => {
  // Everything these five modules export counts as a recipe, helpers too.
  const recipes = Object.values<unknown>({ ...ui, ...journey, ...night, ...station, ...work });
  const named = new Set<unknown>(Object.values(SFX));
  // Compared by identity, so a recipe may have another name in SFX. comboNote is let off because
  // it only works out a note; any other helper exported there would fail here.
  expect(recipes.filter((recipe) => recipe !== comboNote && !named.has(recipe))).toEqual([]);
});

it('climbs a step with every fourth hit in a row, and an octave at the end', () => {
  // Hits 1 to 4 share the first note and 5 starts the second. From 37 on the octave is added, and
  // 200 is held at 40.
  expect([0, 1, 4, 5, 36, 37, 200].map(comboNote)).toEqual([62, 62, 62, 63, 81, 94, 94]);
});

it('renders every effect and every animal call audible, below full scale, and without a click', async () => {
  const sound = await openSound();
  const calls = Object.entries(ANIMALS).flatMap(([id, { variants }]) =>
    Array.from({ length: variants }, (_, i) => `${id}:${i}`),
  );
  /** A bird in winter that does nothing but tick. */
  const ticking = 'uguisu:2';
  // Names are gathered instead of failing at once, so one run shows every sound that is off.
  const odd: string[] = [];
  const listen = async (name: string) => {
    const { finite, peak, loudest, from, clicks } = figures((await sound.hear(name, 3))!);
    if (!finite || peak > -3 || loudest < -60 || from > 1 || (clicks.length && name !== ticking)) odd.push(name);
  };
  const names = [...Object.keys(SFX), ...calls];
  // splice takes eight names out of the list each time, which ends the loop; the next eight wait
  // until these are done.
  while (names.length) await Promise.all(names.splice(0, 8).map(listen));
  await sound.close();
  expect(odd).toEqual([]);
});
