// The landscapes in strips: each destination's and region's far, middle and near strip on top of each other, and the cities' skylines.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { citySil, REGB, regionKit, rideKit, type StripKit } from '../../app/src/render/ride/strips';
import { CITIES } from '../../app/src/render/ride/strips/skyline';
import type { Sheets } from '../sheet';

const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];

/**
 * The drawing order matters: the sea covers part of the far strip, and the middle and near strips
 * then cover the sea. The picture takes its width from the far strip alone.
 */
function stacked({ far, mid, near, sea }: StripKit): Surface {
  const picture = new Surface(far.width, 184);
  const x = picture.getContext();
  R(x, 0, 0, far.width, 184, '#a8c8e0');
  x.drawImage(far, 0, 4);
  // The two values of sea are rows on a scale that begins 66 rows above this picture, so a sea of
  // [90, 100] fills rows 24 to 33.
  if (sea) R(x, 0, sea[0] - 66, far.width, sea[1] - sea[0], '#4a88b0');
  x.drawImage(mid, 0, 74);
  x.drawImage(near, 0, 120);
  return picture;
}

/**
 * Returns a function, so no landscape is drawn until its sheet is asked for. The kit must exist
 * for each id and season, since stacked takes it apart at once.
 */
const each = (ids: readonly string[], kit: (id: string, season: string) => StripKit | undefined) => () =>
  SEASONS.flatMap((season) => ids.map((id) => ({ label: `${id} ${season}`, picture: stacked(kit(id, season)!) })));

export const sheets: Sheets = {
  'strips-towns': each(['market', 'harbor', 'onsen'], rideKit),
  'strips-regions': each(Object.keys(REGB), regionKit),
  skylines: () => [...Object.keys(CITIES), 'village'].map((id) => ({ label: id, picture: citySil(id) })),
};
