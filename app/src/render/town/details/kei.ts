// The small cars and trucks that stand at the kerb, facing right, 24 × 14.
import { get } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';

/**
 * Paints parked vehicles into sprites of 24 × 14 pixels. p20Kei asks get for a surface under a key
 * made of kind and colour, and its painter lays down a faint shadow, then a body from truck or
 * boxy, then the wheels. Both bodies face right and leave the wheels to p20Kei, so they have to
 * fit the same two hubs.
 */
type Kei = 'two' | 'box' | 'truck';
export const KEI_COLOURS = ['#e8dcb0', '#f0f0ec', '#9ab8a8', '#c8d0d8', '#e8a8a0'];

const FITTINGS = '#3a3e46';
const HEADLIGHT = '#fff4c0';
const PLATE = '#e8c040';

function boxy(x: Ctx, colour: string, twoTone: boolean): void {
  const [dark, light] = [darker(colour, 0.28), lighter(colour, 0.35)];
  R(x, 2, 1, 18, 2, colour);
  R(x, 3, 1, 16, 1, light);
  R(x, 1, 3, 21, 8, colour);
  R(x, 1, 8, 21, 1, dark);
  // The cream band of a two-tone car lies between two dark lines; otherwise this row keeps the
  // body's colour.
  R(x, 1, 9, 21, 1, twoTone ? '#f0ece0' : colour);
  R(x, 1, 10, 21, 1, dark);
  for (const [left, w] of [
    [4, 5],
    [10, 5],
    [16, 3],
  ]) {
    R(x, left, 3, w, 4, '#8fb0c8');
    R(x, left, 3, w, 1, '#c4dcea');
  }
  // The panes cover columns 4 to 8, 10 to 14 and 16 to 18, so the pillars fill exactly the two
  // gaps.
  for (const pillar of [9, 15]) R(x, pillar, 3, 1, 4, dark);
  R(x, 22, 6, 1, 2, HEADLIGHT);
  R(x, 1, 6, 1, 2, '#e8402a');
  R(x, 21, 10, 2, 1, PLATE);
  P(x, 7, 8, FITTINGS);
  P(x, 13, 8, FITTINGS);
}

function truck(x: Ctx, colour: string): void {
  R(x, 2, 4, 5, 3, '#c8843a');
  R(x, 2, 4, 5, 1, '#e0a050');
  R(x, 8, 5, 5, 2, '#4e8a3a');
  P(x, 9, 4, '#6aa848');
  P(x, 11, 4, '#e8402a');
  // The bed starts at row 7, right under the load.
  R(x, 1, 7, 14, 4, '#d8d8d4');
  R(x, 1, 7, 14, 1, '#f4f4f0');
  for (const rib of [3, 7, 11]) R(x, rib, 8, 1, 2, '#a8a8a4');
  R(x, 0, 10, 16, 1, '#6a6e76');
  R(x, 15, 2, 8, 9, colour);
  R(x, 15, 2, 8, 1, lighter(colour, 0.35));
  R(x, 22, 4, 1, 7, darker(colour, 0.28));
  R(x, 17, 3, 5, 4, '#8fb0c8');
  R(x, 17, 3, 5, 1, '#c4dcea');
  R(x, 15, 3, 1, 4, FITTINGS);
  R(x, 23, 9, 1, 2, FITTINGS);
  P(x, 23, 8, HEADLIGHT);
  P(x, 0, 9, '#e8402a');
  P(x, 22, 10, PLATE);
}

/** A small car of a kind and colour. */
export const p20Kei = (kind: Kei, colour: string): Surface =>
  get(`p20|kei|${kind}${colour}`, 24, 14, (x) => {
    x.globalAlpha = 0.28;
    R(x, 1, 13, 22, 1, '#10101a');
    // Without this reset the body and wheels would be as faint as the shadow.
    x.globalAlpha = 1;
    if (kind === 'truck') truck(x, colour);
    else boxy(x, colour, kind === 'two');
    // Wheels come last so that they cover the lower edge of the body.
    for (const hub of [6, 18]) {
      ell(x, hub, 11, 2, 2, '#1e1e24');
      P(x, hub, 11, '#a8acb4');
    }
  });
