// Contact sheets of building sites: every phase at several steps, for buildings and wards.
import { s16 } from '../../app/src/art/station/site';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Shows a building site from delivery to opening, together with the loose things that lie about on
 * it. Each phase is paired with the steps to paint, so one call of site gives 19 pictures, and a
 * sheet joins the runs of several buildings or wards.
 */
const PHASES: [string, number[]][] = [
  ['deliver', [0]],
  ['layout', [0.2, 0.6, 1]],
  ['cut', [0.5]],
  ['frame', [0.2, 0.5, 0.8, 1]],
  ['walls', [0, 0.5, 1]],
  ['roof', [0, 0.5, 1]],
  ['paint', [0.3, 0.85, 1]],
  ['open', [0]],
];

/**
 * The reference is always made for autumn, and roof goes straight through to stage; only
 * torii_small turns it off. The ! relies on a picture for every listed phase and step, since a
 * null would throw at .c.
 */
const site = (kind: string, id: string, wide: boolean, roof = true): SheetItem[] =>
  PHASES.flatMap(([phase, steps]) =>
    steps.map((q) => ({
      label: `${phase} ${q}`,
      picture: s16.stage(s16.ref(kind, id, 'autumn', wide), phase, q, roof)!.c,
    })),
  );

/**
 * A cart loaded above 0.7 is given -1 instead of 1, so of the three loads only the full one is
 * turned.
 */
const props = (): SheetItem[] => [
  ...['plank', 'log', 'stone', 'tile', 'paper', 'paint'].flatMap((kind) =>
    (kind === 'paint' ? [0, 1, 2] : [0, 2, 5, 8]).map((n) => ({ label: `${kind} ${n}`, picture: s16.pile(kind, n).c })),
  ),
  ...[0, 0.5, 1].map((load) => ({ label: `cart ${load}`, picture: s16.cart(load, load > 0.7 ? -1 : 1).c })),
  ...['none', 'plank', 'stone'].flatMap((what) =>
    [0, 0.5, 1].map((cut) => ({ label: `${what} ${cut}`, picture: s16.horse(what, cut).c })),
  ),
  ...[1, 2, 3, 4].map((n) => ({ label: `dust ${n}`, picture: s16.dust(n) })),
  ...[0, 1, 2].flatMap((set) => [0, 1].map((f) => ({ label: `banner ${set}`, picture: s16.nobori(set, f).c }))),
  ...[false, true].map((cut) => ({ label: cut ? 'cut' : 'ribbon', picture: s16.ribbon(40, cut).c })),
  ...['plank', 'log', 'stone', 'tile', 'paper', 'cup'].map((kind) => ({ label: kind, picture: s16.held(kind).c })),
];

export const sheets: Sheets = {
  'station-site-props': props,
  'station-site': () => [
    ...site('building', 'house1', true),
    ...site('building', 'tea_house', false),
    ...site('ward', 'torii_small', true, false),
  ],
  'station-site-big': () => [...site('building', 'ticket_office', true), ...site('ward', 'shrine_big', true)],
};
