// The stage's details in the strip, painted into the still layers when the station is built.
import { R } from '../../../../art/pixels';
import { season as seasonPalette } from '../../../../art/sky';
import type { BuildingState } from '../../../../art/station/buildings';
import { laundry } from '../../../../art/station/pieces';
import type { Ctx } from '../../../../art/surface';
import { WSTB } from '../../../traces';
import { type LayoutItem, SLAY, type StationRows } from '../layout';
import { rev21Bld } from './buildings';
import { type LiveDetails, newWideDetails } from './live';
import { rev21Sign } from './name-board';
import { rev21Weeds } from './paving';
import { futons, rev21Cat, rev21Chimney, rev21Umbrellas, wetPaint } from './small-things';
import { round } from './stages';

/** The station as it is being built: its rows, the platform from `p0` to `p1`, and the state of each building. */
interface Place {
  Ly: StationRows;
  p0: number;
  p1: number;
  pS: BuildingState;
  season: string;
  snow: boolean;
  stOf(id: string): { state: BuildingState; p: number };
}

interface Details extends Place {
  props: Ctx;
  back: Ctx;
  stage: number;
  live: LiveDetails;
}

/** Stages 0 to 2. */
const WEEDS = [1, 0.6, 0.25] as const;
/** Neighbouring lamps are not farther apart; those on both sides of the canopy and of the cab's door are. */
const STRING = 60;

const itemOf = (id: string): LayoutItem | undefined => SLAY.items.find((item) => item.id === id);

/** The first of these that stands finished. */
function firstDone({ stOf }: Place, ids: readonly string[]): LayoutItem | undefined {
  const id = ids.find((one) => itemOf(one) && stOf(one).state === 'done');
  return id === undefined ? undefined : itemOf(id);
}

function nameBoard({ props, stage, season, p0, Ly }: Details): void {
  props.globalAlpha = 0.22;
  R(props, p0 + 10, Ly.front - 2, 24, 1, '#1a1428');
  props.globalAlpha = 1;
  props.drawImage(rev21Sign(stage, season), p0 + 5, Ly.front - 30);
}

function household(d: Details): void {
  const { props, back, Ly, p1 } = d;
  futons(props, p1 - 30, Ly.f0 - 10);
  const room = itemOf('waiting_room');
  if (room) rev21Umbrellas(props, room.x - 7, Ly.plat + 9);
  const home = firstDone(d, ['house1', 'tea_house', 'house2', 'workshop']);
  if (home) laundry(back, home.x + home.w + 2, home.g - 10, 13, 0);
}

function chimney(d: Details): void {
  const home = firstDone(d, ['ticket_office', 'tea_house', 'house1', 'waiting_room', 'workshop']);
  const picture = home && rev21Bld(home.id, 'done', d.season, 1, home.mod, d.stage);
  if (!picture) return;
  const { c, ax } = picture;
  const dx = round(0.7 * home.w);
  let top = 0;
  while (top < c.height && !(c.px[top * c.width + ax + dx] >>> 24)) top++;
  if (top === c.height) return;
  const [X, Y] = [home.x + dx, home.g - c.height + 1 + top];
  rev21Chimney(home.row === 'back' ? d.back : d.props, X, Y);
  WSTB.smoke.push([X + 1, Y - 8, 'house']);
}

/** Windows in which a cat can sit. */
const SILL = { from: 5, to: 14 };

function cat(d: Details): void {
  const home = firstDone(d, ['ticket_office', 'waiting_room']);
  const picture = home && rev21Bld(home.id, 'done', d.season, 1, home.mod, d.stage);
  const fitting = picture?.wins.filter(([, , w]) => w >= SILL.from && w <= SILL.to) ?? [];
  if (!picture || !fitting.length) return;
  const [wx, wy, , wh] = fitting.reduce((right, win) => (win[0] > right[0] ? win : right));
  const [X, Y] = [home!.x + wx - picture.ax + 1, home!.g - picture.c.height + 1 + wy + wh];
  d.live.cat = [X, Y];
  rev21Cat(d.props, X, Y);
}

function bunting({ live, stOf, Ly }: Details): void {
  if (stOf('lamp_row').state !== 'done') return;
  const y = Ly.plat - 27;
  SLAY.lamps.forEach((lamp, i) => {
    const next = SLAY.lamps[i + 1];
    if (next - lamp <= STRING) live.lines.push([lamp + 5, y, next + 5, y]);
  });
}

/** The stage's traces on the wide station's still layers, before and behind the trains. */
export function rev21Wide(props: Ctx, back: Ctx, stage: number, place: Place): void {
  const d: Details = { ...place, props, back, stage, live: newWideDetails() };
  const { Ly, p0, p1, pS, season } = place;
  if (stage < 3 && pS === 'done') {
    const snow = !!seasonPalette(season).snow;
    rev21Weeds(props, p0, p1, Ly.plat + 7, Ly.front - 1, WEEDS[stage], snow, [Ly.plat + 12, 7, 18]);
  }
  nameBoard(d);
  const canopy = itemOf('roof');
  if (stage === 4 && canopy) wetPaint(props, canopy.x + 9, Ly.plat + 9);
  if (stage >= 5) household(d);
  if (stage >= 6) {
    chimney(d);
    cat(d);
  }
  if (stage === 7) bunting(d);
}
