// Contact sheets of the village behind the station, of props, animals and small living things.
import { R } from '../../app/src/art/pixels';
import { jizo, PROP_IDS, prop } from '../../app/src/art/station/props';
import { butterfly, dragonfly } from '../../app/src/art/station/small-life';
import { vil15 } from '../../app/src/art/station/village';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Lines up village houses, props and small creatures for comparison. Houses stand together on one
 * ground, 54 columns apart from column 10, so the sixth starts at 280 of 330; the index modulo 4
 * is passed along too, so four minka in a row each get a different number. Props are painted one
 * by one, with their frames taken from a table.
 */
function terrace(kinds: readonly string[], season: string): Surface {
  const picture = new Surface(330, 74);
  const x = picture.getContext();
  R(x, 0, 0, 330, 74, '#a8d4ec');
  R(x, 0, 70, 330, 4, season === 'winter' ? '#e6eef6' : '#8a9a5c');
  kinds.forEach((kind, i) => {
    vil15(x, kind, 10 + 54 * i, 70, season, i % 4);
  });
  return picture;
}

/**
 * An id without an entry is shown at frame 0 only, followed by its broken and full states. An
 * entry replaces those two states with its frames, except for pots, which gets both: four pictures
 * in all.
 */
const FRAMES: Record<string, number[]> = {
  cat: [0, 1, 2, 3, 4, 5, 6],
  dog: [0, 1, 2, 3, 4],
  crows: [0, 1, 2, 3],
  sparrows: [0, 1, 2, 3],
  laundry: [0, 1, 2],
  pots: [0, 1],
};

export const sheets: Sheets = {
  'station-village': () => [
    { label: 'houses', picture: terrace(['minka', 'minka', 'minka', 'minka', 'shed', 'kura'], 'summer') },
    { label: 'stores', picture: terrace(['kura', 'kura', 'kura', 'kura', 'kura', 'kura'], 'autumn') },
    { label: 'temple', picture: terrace(['hall', 'pagoda', 'kura', 'shed', 'minka', 'minka'], 'winter') },
  ],
  'station-props': () => [
    ...PROP_IDS.flatMap((id): SheetItem[] => [
      ...(FRAMES[id] ?? [0]).map((f) => ({ label: `${id} ${f}`, picture: prop(id, f) })),
      ...(FRAMES[id] && id !== 'pots' ? [] : ['broken', 'full'].map((s) => ({ label: s, picture: prop(id, 0, s) }))),
    ]),
    { label: 'jizo', picture: jizo() },
    ...[0, 1].flatMap((f) => [
      { label: `butterfly ${f}`, picture: butterfly(f) },
      { label: `dragonfly ${f}`, picture: dragonfly(f) },
    ]),
  ],
};
