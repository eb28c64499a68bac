// Contact sheets of building sites: every phase at several steps, for buildings and wards.
import { s16 } from '../../app/src/art/station/site';
import type { SheetItem, Sheets } from '../sheet';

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

const site = (kind: string, id: string, wide: boolean, roof = true): SheetItem[] =>
  PHASES.flatMap(([phase, steps]) =>
    steps.map((q) => ({
      label: `${phase} ${q}`,
      picture: s16.stage(s16.ref(kind, id, 'autumn', wide), phase, q, roof)!.c,
    })),
  );

export const sheets: Sheets = {
  'station-site': () => [
    ...site('building', 'house1', true),
    ...site('building', 'tea_house', false),
    ...site('ward', 'torii_small', true, false),
  ],
  'station-site-big': () => [...site('building', 'ticket_office', true), ...site('ward', 'shrine_big', true)],
};
