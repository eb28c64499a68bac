// The vehicles of town streets: cyclists, who also ride along the line's road, and the waiting taxi. All face right.
import { get } from '../../../art/kit';
import { TF5 } from '../../../art/market';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { darker, lighter } from '../../scenery/shades';
import { parkCar } from '../street/amid';
import type { StreetKit } from '../street/types';

const FRAMES = ['#3a6a8a', '#c8343e', '#e8e4dc', '#2a2a30', '#5a8a4a'];
/** The knee at each quarter of a turn of the pedals. */
const KNEES = [
  [7, 9],
  [8, 11],
  [7, 13],
  [6, 11],
] as const;

function wheel(x: Ctx, cx: number): void {
  ell(x, cx, 15, 3, 3, '#2a2a30');
  ell(x, cx, 15, 2, 2, '#c8ccd4');
  P(x, cx, 15, '#5a5a64');
}

const PLAIN = ['casual', '#3d5a80', '#3a3a42', '#2a2230', 'none'] as const;

/** Any whole number names a rider: his clothes and his bicycle's colour come round again. */
export function cycSpr(place: string, variant: number, frame: number) {
  const f = wrap(frame, 4);
  const people = Object.hasOwn(TF5, place) ? TF5[place] : [PLAIN];
  const rider = wrap(variant, people.length);
  const bicycle = wrap(variant, FRAMES.length);
  return get(`cyc|${place}|${rider}|${bicycle}|${f}`, 16, 19, (x) => {
    const [, top, bottom, hair, extra] = people[rider];
    wheel(x, 3);
    wheel(x, 12);
    const steel = FRAMES[bicycle];
    line(x, 3, 15, 7, 15, steel);
    line(x, 7, 15, 11, 10, steel);
    line(x, 5, 10, 7, 15, steel);
    line(x, 5, 10, 11, 10, steel);
    line(x, 11, 10, 12, 15, steel);
    R(x, 4, 9, 3, 1, '#2a2420');
    R(x, 10, 8, 3, 1, '#8a8e96');
    R(x, 12, 9, 3, 3, '#a8acb4');
    const [kx, ky] = KNEES[f];
    line(x, 6, 9, kx, ky, bottom);
    line(x, kx, ky, 7, ky + 3, bottom);
    P(x, 7, ky + 3, '#2a2226');
    R(x, 5, 4, 3, 5, top);
    line(x, 7, 5, 10, 8, top);
    P(x, 10, 8, '#f0c8a0');
    R(x, 5, 1, 3, 3, '#f0c8a0');
    R(x, 5, 0, 3, 1, hair);
    P(x, 5, 1, hair);
    P(x, 7, 2, '#2a2226');
    if (extra === 'cap') R(x, 5, 0, 4, 1, '#2a3866');
  });
}

const [TAXI_W, TAXI_H] = [26, 12];

const taxiSpr = (colour: string) =>
  get(`taxi|${colour}`, TAXI_W, TAXI_H, (x) => {
    const light = lighter(colour, 0.3);
    R(x, 1, 6, 24, 4, colour);
    R(x, 1, 6, 24, 1, light);
    R(x, 1, 9, 24, 1, darker(colour, 0.3));
    R(x, 6, 2, 13, 5, colour);
    R(x, 6, 2, 13, 1, light);
    R(x, 8, 3, 4, 3, '#9ab8d0');
    R(x, 13, 3, 5, 3, '#9ab8d0');
    R(x, 11, 0, 4, 2, '#f4e070');
    P(x, 24, 7, '#fff4c0');
    P(x, 1, 7, '#e8402a');
    for (const hub of [6, 19]) {
      ell(x, hub, 10, 2, 1, '#2a2a30');
      P(x, hub, 10, '#8a8e96');
    }
  });

const TAXIS: Readonly<Record<string, string | undefined>> = { tokyo: '#2a3a6a', osaka: '#e8c040' };

/** It waits before the station. */
export function parkTaxi(kit: StreetKit): void {
  if (!kit.taxi) return;
  const [x, y] = kit.taxi;
  // On a shallow road it stands higher, or its wheels would be on the pavement.
  parkCar(kit, taxiSpr(TAXIS[kit.id] ?? '#3e7a4a'), x, Math.min(y - 2, kit.G.road1 - TAXI_H));
}
