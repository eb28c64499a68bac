// Kibune, the way up to Kurama: inns over a mountain stream, with decks on the water in summer, and red lanterns all along.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { roofBand } from '../landmarks';
import { gardenTree } from '../pieces';
import { wtWater } from '../street/precinct';
import { cedars } from '../street/scenery';
import { topOf, upFront } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { hill } from './farms';
import { redLantern, shoji, snowOnRidge } from './houses';
import { course, vAnimal, vSeason } from './seasons';

const { floor, min, sin } = Math;

/** Of two storeys; where a low strip would cut their roofs off they have one, and stand nearer than the haze. */
function inn(kit: StreetKit, X: number, w: number): void {
  const { bx, behind, Sn } = kit;
  const ridge = topOf(kit, 144);
  const top = ridge + 6;
  behind.emx.clearRect(X, top, w, 180 - top);
  R(bx, X, top, w, 180 - top, '#5a3c28');
  for (let x = X; x < X + w; x += 3) R(bx, x, top, 1, 180 - top, '#442c1e');
  for (let x = X + 3; x < X + w - 6; x += 9) {
    if (top < 160) shoji(kit, bx, [x, top + 4, 7, 6]);
    shoji(kit, bx, [x, 170, 7, 7]);
  }
  if (top < 160) R(bx, X - 1, top + 12, w + 2, 2, '#2a2226');
  roofBand(bx, X + w / 2, ridge, 6, w - 6, w + 6, '#3a3a44');
  if (Sn.snow) snowOnRidge(bx, X + w / 2, ridge - 1, w - 6);
}

/** It stands before paper windows of nearly its own colour, so it has an edge. */
function parasol(x: Ctx, cx: number): void {
  const canopy = (edge: number, colour: string) => {
    for (const [y, half] of [
      [169, 2],
      [170, 5],
      [171, 6],
    ]) {
      R(x, cx - half - edge, y - edge, 2 * (half + edge) + 1, 1 + 2 * edge, colour);
    }
  };
  canopy(1, '#3a2a20');
  canopy(0, '#e8e0cc');
  R(x, cx, 172, 1, 6, '#5a4030');
}

/** In summer one eats on a deck over the stream. */
function deck({ bx, behind }: StreetKit, X: number, w: number): void {
  R(bx, X - 4, 182, w + 8, 2, '#a87a4a');
  for (let x = X; x < X + w; x += 6) R(bx, x, 184, 1, 6, '#6a4a32');
  for (const bench of [X + 2, X + 14]) R(bx, bench, 178, 8, 4, '#c8343e');
  parasol(bx, X + 6);
  behind.emx.clearRect(X - 1, 168, 15, 5);
}

export const kibune: DistrictBuilder = function* (kit, span) {
  const { bx, fx, r, season } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 118 + 10 * sin(0.06 * X) + 5 * sin(0.21 * X);
  yield* hill(kit, span, ridge, 200, cedars(kit), 8);
  wtWater(kit, x0, x1, 184, 196);
  R(bx, x0, 180, x1 - x0, 4, '#8a867c');
  for (let X = x0; X < x1; X += 6) R(bx, X, 180 + course(X, 6), min(5, x1 - X), 2, '#a8a49a');
  for (let X = x0 + 8; X < x1 - 8; X += 23) oval(bx, X, 192, 3, 2, '#7a766c');
  for (let X = x0 + 4; X < x1 - 30; ) {
    const w = 36 + floor(14 * r());
    if (X + w > x1 - 4) break;
    const row = kit.vis > 144 ? upFront(kit) : kit;
    inn(row, X, w);
    if (vSeason(kit) === 'summer') deck(row, X, w);
    X += w + 6 + floor(8 * r());
    yield;
  }
  for (let X = x0 + 6; X < x1 - 4; X += 16) redLantern(kit, fx, X, 200, 12);
  for (let X = x0 + 30; X < x1 - 20; X += 70) gardenTree(fx, X, 168, 9, season === 'spring' ? 'summer' : season, X);
  vAnimal(kit, 'heron', x0 + 20, x1 - 20, 1, 'sit');
};
