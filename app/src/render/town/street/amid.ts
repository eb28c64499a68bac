// What rises amid a street's people and isn't one of them: parked cars, and the machines, boards and tubs before the platform. In the strip whoever
// is beyond it goes behind it.
import { type Ctx, Surface } from '../../../art/surface';
import type { StreetKit } from './types';

type Street = Pick<StreetKit, 'front' | 'fx' | 'amid'>;

export const parkCar = ({ amid }: Pick<StreetKit, 'amid'>, shape: Surface, x: number, y: number) =>
  amid.push({ shape, x, y, car: true });

/** In a still picture of the street they belong to its ground. */
export function paintCars({ fx, amid }: Street): void {
  for (const { shape, x, y, car } of amid) if (car) fx.drawImage(shape, x, y);
}

/** All else is painted at once, and leaves its shape. */
export function paintAmid({ front, fx, amid }: Street, paint: (ctx: Ctx) => void): void {
  const sheet = new Surface(front.width, front.height);
  paint(sheet.getContext());
  const { fromX: x, fromY: y, toX, toY } = sheet;
  if (toX === 0) return;
  const shape = new Surface(toX - x, toY - y);
  shape.getContext().drawImage(sheet, -x, -y);
  fx.drawImage(shape, x, y);
  amid.push({ shape, x, y, car: false });
}
