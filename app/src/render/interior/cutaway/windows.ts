// The windows of a cut carriage with their frames, sills, blinds and curtains.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { border, type Car, cutWinRow, darker, hole, lighter, round } from './kit';
import { cutCurtain } from './props';

/** Kinds whose windows have none. */
const BARE = new Set(['observation', 'garden_car', 'library', 'tea_car']);

export function windowsOf(car: Car): Box[] {
  const { kind, X, w, y0, ih, cH, wTop, wBot, wH } = car;
  switch (kind) {
    case 'observation':
    case 'garden_car':
      return cutWinRow(X, w, 1, y0 + cH + 3, wBot - (y0 + cH + 3), 6);
    case 'library':
      return [
        [X + 5, wTop, 14, wH],
        [X + w - 19, wTop, 14, wH],
      ];
    case 'tea_car':
      return cutWinRow(X, w, 2, wTop, wH, 6);
    case 'sleeper': {
      const h = Math.max(4, round(0.14 * ih));
      return [...cutWinRow(X, w, 2, wTop, h, 10), ...cutWinRow(X, w, 2, y0 + round(0.52 * ih), h, 10)];
    }
  }
  return cutWinRow(X, w, Math.max(2, Math.min(5, round(w / 44))), wTop, wH, 6);
}

export const curtainAt = (x: Ctx, [X, Y, w, h]: Box, colour: string, side: -1 | 1): void =>
  cutCurtain(x, side < 0 ? X : X + w - 1, Y - 1, h + 2, colour, side);

function blind(x: Ctx, [X, Y, w, h]: Box): void {
  const down = round(0.3 * h);
  R(x, X, Y, w, down, '#e8dcc0');
  R(x, X, Y + down - 1, w, 1, '#c8b890');
  R(x, X + (w >> 1), Y + down, 1, 1, '#8a7a5a');
}

export function paintWindows(x: Ctx, car: Car): void {
  const { trim, curtain } = car.colours;
  car.windows.forEach((box, i) => {
    const [X, Y, w, h] = box;
    border(x, box, 2, trim);
    border(x, box, 1, lighter(trim, 0.3));
    hole(x, box);
    R(x, X - 2, Y + h, w + 4, 2, darker(trim, 0.15));
    if (car.kind === 'passenger' && i % 2) blind(x, box);
    if (w <= 14 || BARE.has(car.kind)) return;
    curtainAt(x, box, curtain, -1);
    curtainAt(x, box, curtain, 1);
  });
}
