// The station house before it is rebuilt: overgrown and holed, or behind scaffolding.
import { P, R } from '../../../art/pixels';
import { crate } from '../../../art/station/pieces';
import { ruinify } from '../../../art/station/ruin';
import { type Ctx, Surface } from '../../../art/surface';
import { inSeason } from '../../shared/station/revival/buildings';
import { rev21Weather } from '../../shared/station/revival/weathering';
import { REV21 } from '../../traces';

/** What the house covers of the picture, and the room around it for vines. */
const LEFT = 0;
const TOP = 96;
const W = 66;
const H = 64;
const MARGIN = 4;
const SEED = 37;

const BOARDS = [62, 54, 46, 38, 30, 22, 14];

function scaffolding(x: Ctx): void {
  R(x, 10, 8, 24, 30, '#3a6ab8');
  for (let c = 13; c < 34; c += 4) R(x, c, 8, 1, 30, '#2c5296');
  R(x, 10, 8, 24, 1, '#6a96dc');
  R(x, 10, 37, 24, 1, '#24447e');
  for (const r of BOARDS) {
    R(x, 2, r, 70, 1, '#8a9098');
    R(x, 2, r - 1, 70, 1, '#b08a58');
    for (let c = 5; c < 70; c += 12) P(x, c, r - 1, '#8e6c42');
  }
  for (let c = 5; c <= 69; c += 8) {
    R(x, c, 2, 1, 66, '#8a9098');
    for (const r of BOARDS) P(x, c, r, '#5e646c');
  }
  crate(x, 52, 68, 6, 5);
}

/** Changes the house in a picture that shows nothing before it. */
export function tallHouseState(x: Ctx, state: 'ruin' | 'build', season: string): void {
  const work = new Surface(W + 2 * MARGIN, H + 2 * MARGIN - 2);
  const aside = work.getContext();
  const picture = (x as Ctx & { canvas: Surface }).canvas;
  aside.drawImage(picture, LEFT, TOP, W, H, MARGIN, MARGIN, W, H);
  if (state === 'build') {
    scaffolding(aside);
    x.drawImage(work, MARGIN, MARGIN, W, H, LEFT, TOP, W, H);
    return;
  }
  if (REV21.tsg > 0) rev21Weather(work, SEED, REV21.tsg, [], MARGIN);
  else ruinify(work, SEED);
  inSeason(work, season);
  x.clearRect(LEFT, TOP, W, H);
  x.drawImage(work, LEFT - MARGIN, TOP - MARGIN);
}
