// Where the great buildings stand. In the strip, on free ground past the stream when the world is that wide, else on the hill behind the
// village; in the full window behind the station house.
import type { Ctx } from '../../../art/surface';
import type { StationView } from '../../../core/records/view';
import { WST, WSTB } from '../../traces';
import { noteLights } from '../station/ground';
import { SLAY, type SpecialItem } from '../station/layout';
import { spArt, spArtState } from './pictures';

/** Where on the hill each stands, as a share of the world's width. */
const ON_THE_HILL: Readonly<Record<string, number | undefined>> = {
  koi_pond: 0.64,
  sakura_row: 0.5,
  festival_stage: 0.14,
  observatory: 0.78,
  pagoda: 0.3,
  guest_inn: 0.92,
};
const LIKES_THE_FRONT = new Set(['festival_stage', 'koi_pond', 'guest_inn']);
/** Free ground begins this far past the stream, and ends this far before the world does. */
const FROM_STREAM = 34;
const TO_EDGE = 36;
const APART = 8;

const started = ({ buildings }: StationView) =>
  buildings.filter(({ id, special, state }) => special && id in ON_THE_HILL && state !== 'ruin');

export function spLayout(station: StationView, worldWidth: number): SpecialItem[] {
  let free = SLAY.stream + FROM_STREAM;
  return started(station).map(({ id, state, p }) => {
    const { width: w, height: h } = spArt(id, 'summer').c;
    const place = { id, state, p, w, h, g: 0 };
    if (!LIKES_THE_FRONT.has(id) || free + w > worldWidth - TO_EDGE) {
      return { ...place, row: 'hill', x: Math.round(ON_THE_HILL[id]! * worldWidth) };
    }
    const x = free + (w >> 1);
    free += w + APART;
    return { ...place, row: 'front', x };
  });
}

/** Rows from the pond's ground up to its middle. */
const POND_MIDDLE = 6;

/** Paints one into a still layer, its last row on `ground`, and notes what of it shines, answers a tap, or has fish. */
export function spPut(layer: Ctx, { id, row, state, p }: SpecialItem, season: string, x: number, ground: number): void {
  const picture = spArtState(id, season, state, p);
  const { width, height } = picture.c;
  const [left, top] = [x - picture.ax, ground - height + 1];
  layer.drawImage(picture.c, left, top);
  noteLights(layer, picture, left, top, id);
  WST.hh.push(['building', id, left, top, width, height]);
  if (id === 'koi_pond' && state === 'done') WSTB.koi = { at: [x, ground - POND_MIDDLE], behind: row !== 'front' };
}

/** Column and ground row of each behind the tall station's house. */
const TALL: Readonly<Record<string, readonly [x: number, ground: number] | undefined>> = {
  koi_pond: [44, 158],
  sakura_row: [104, 146],
  festival_stage: [74, 156],
  observatory: [166, 150],
  pagoda: [18, 148],
  guest_inn: [136, 154],
};

export function tallSpecials(x: Ctx, station: StationView, season: string): void {
  for (const { id, state, p } of started(station)) {
    const place = TALL[id];
    if (!place) continue;
    const { c, ax } = spArtState(id, season, state, p);
    x.drawImage(c, place[0] - ax, place[1] - c.height + 1);
  }
}
