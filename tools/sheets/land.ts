// The land that trains pass: its houses and trees, each band by region and season, and all bands together as the ride lays them.
import { hash } from '../../app/src/art/kit';
import { CW, chunk, type LandLayer, regions, SEGM, SEGN, segType } from '../../app/src/art/land';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const SHIFT = { mid: 0, near: 0, front: 5, under: 11 };

/** A band as the ride shows it from an offset on, its water lying still behind it. */
function band(
  to: Surface,
  layer: LandLayer,
  id: string,
  season: string,
  off: number,
  y: number,
  h: number,
  hz = 0,
): void {
  const x = to.getContext();
  for (let k = Math.floor(off / CW); k * CW < off + to.width; k++) {
    const segW = layer === 'mid' ? SEGM : SEGN;
    const seg = (s: number) => segType(layer === 'mid' ? 'mid' : 'near', id, s + SHIFT[layer]);
    const land = chunk({ layer, region: id, season, k, w: CW, h, hz, segW, seg });
    if (land.wm) x.drawImage(land.wm, k * CW - off, y);
    x.drawImage(land.c, k * CW - off, y);
  }
}

const each = (picture: (id: string, season: string) => Surface, seasons = SEASONS): SheetItem[] =>
  seasons.flatMap((season) =>
    Object.keys(regions).map((id) => ({ label: `${id} ${season}`, picture: picture(id, season) })),
  );

const alone =
  (layer: LandLayer, w: number, h: number, hz = 0) =>
  () =>
    each((id, season) => {
      const to = new Surface(w, h);
      band(to, layer, id, season, 0, 0, h, hz);
      return to;
    });

/** One stretch of every kind of land along the line. */
function kinds(layer: LandLayer, h: number, names: readonly string[], ids: readonly string[]): SheetItem[] {
  return SEASONS.flatMap((season) =>
    names.map((kind, i) => {
      const land = chunk({
        layer,
        region: ids[i % ids.length],
        season,
        k: 1 + Math.floor(3 * hash(i)),
        w: CW,
        h,
        hz: layer === 'mid' ? 10 : 0,
        segW: layer === 'mid' ? SEGM : SEGN,
        seg: () => kind,
      });
      const picture = new Surface(CW, h);
      const x = picture.getContext();
      if (land.wm) x.drawImage(land.wm, 0, 0);
      x.drawImage(land.c, 0, 0);
      return { label: `${kind} ${season}`, picture };
    }),
  );
}
const NEAR = ['rice', 'village', 'river', 'coast', 'mountain', 'forest', 'city_edge'];
const MID = [
  'hills',
  'terraces',
  'village_hill',
  'temple_hill',
  'forest_hills',
  'plain_town',
  'sea',
  'coast_hills',
  'lake',
  'tea',
];

export const sheets: Sheets = {
  'land-near': () => kinds('near', 101, NEAR, ['local']),
  'land-near-low': () => kinds('near', 60, NEAR, ['kansai']),
  'land-mid': () => kinds('mid', 94, MID, ['fuji']),
  'land-front': () => kinds('front', 64, NEAR, ['local']),
  'land-under': () => kinds('under', 80, NEAR, ['local']),
  'land-under-low': () => kinds('under', 20, NEAR, ['local']),
  'land-near-long': alone('near', 1536, 101),
  'land-mid-long': alone('mid', 1536, 94, 10),
};
