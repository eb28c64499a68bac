// Where the great buildings stand. In the strip that is up to the station's layout, in the full window it is behind the
// station house.
import type { Ctx } from '../../../../art/surface';
import type { StationView } from '../../../../core/records/view';
import { WST, WSTB } from '../../../traces';
import { noteLights } from '../ground';
import { isGreat, SLAY, type SpecialItem } from '../layout';
import { raised } from '../station-state';
import { spArt, spArtState } from './pictures';

const started = ({ buildings }: StationView) =>
  buildings.filter(({ id, special, state }) => special && isGreat(id) && state !== 'ruin');

/** Those of the strip, as the station's layout has placed them. */
export function spLayout(station: StationView): SpecialItem[] {
  return started(station).map(({ id, state, p }) => {
    const { width: w, height: h } = spArt(id, 'summer').c;
    const past = SLAY.past[id];
    return { id, state, p, w, h, g: 0, row: past ? 'front' : 'hill', x: past ?? SLAY.among[id] ?? 0 };
  });
}

/** Rows from the pond's ground up to its middle. */
const POND_MIDDLE = 6;

/** Paints one into a still layer, its last row on `ground`, and notes what of it shines, answers a tap, or has fish. */
export function spPut(layer: Ctx, item: SpecialItem, season: string, x: number, ground: number): void {
  if (raised(item)) return;
  const { id, row, state, p } = item;
  const picture = spArtState(id, season, state, p);
  const { width, height } = picture.c;
  const [left, top] = [x - picture.ax, ground - height + 1];
  layer.drawImage(picture.c, left, top);
  noteLights(layer, picture, left, top, id);
  WST.hh.push(['building', id, left, top, width, height]);
  if (id === 'koi_pond' && state === 'done') WSTB.koi = { at: [x, ground - POND_MIDDLE], behind: row !== 'front' };
}

type Place = readonly [x: number, ground: number];
/** Column and ground row of each behind the tall station's house. */
const TALL: Readonly<Record<string, Place | undefined>> = {
  sakura_row: [104, 146],
  festival_stage: [74, 156],
  pagoda: [18, 148],
  guest_inn: [136, 154],
};
/** The house would hide these: one looks over the village's roofs, the other lies before the garden. */
const OBSERVATORY: Place = [78, 101];
const POND: Place = [150, 292];

function put(x: Ctx, station: StationView, season: string, placeOf: (id: string) => Place | undefined): void {
  for (const { id, state, p } of started(station)) {
    const place = placeOf(id);
    if (!place || raised({ id, state })) continue;
    const { c, ax } = spArtState(id, season, state, p);
    x.drawImage(c, place[0] - ax, place[1] - c.height + 1);
  }
}

export const tallSpecials = (x: Ctx, station: StationView, season: string): void =>
  put(x, station, season, (id) => TALL[id]);

/** Before the village is painted. */
export const tallObservatory = (x: Ctx, station: StationView, season: string): void =>
  put(x, station, season, (id) => (id === 'observatory' ? OBSERVATORY : undefined));

/** On the lawn. */
export const tallPond = (x: Ctx, station: StationView, season: string): void =>
  put(x, station, season, (id) => (id === 'koi_pond' ? POND : undefined));
