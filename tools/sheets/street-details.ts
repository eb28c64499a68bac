// Contact sheets of the small things along the towns' streets, by day and with their lights alone; and of every place's poster.
import { R } from '../../app/src/art/pixels';
import { season as paletteOf, type SeasonId } from '../../app/src/art/sky';
import { Surface } from '../../app/src/art/surface';
import { KEI_COLOURS, p20Kei } from '../../app/src/render/town/details/kei';
import { w21Motif } from '../../app/src/render/town/details/motifs';
import { W21U, W21UP } from '../../app/src/render/town/details/own-place';
import { photoThings } from '../../app/src/render/town/details/things/photo';
import { W21P, W21S } from '../../app/src/render/town/details/things/seam';
import { villageThings } from '../../app/src/render/town/details/things/village';
import { streetThings } from '../../app/src/render/town/foreground';
import { wtNew2 } from '../../app/src/render/town/street/kit';
import { strSeed, townGeo, tRng } from '../../app/src/render/town/street/rows';
import { TSTY } from '../../app/src/render/town/street/tables';
import type { StreetKit } from '../../app/src/render/town/street/types';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Paints the small things of the streets one at a time. stand gives a painter a narrow street of
 * its own, then cuts the result out of the kit's surfaces, and both things and ownThings feed it
 * from tables of painters. The seam things and the posters need no such kit and go straight into
 * small pictures. FOOT is the row of the cut-out on which street row 271 lands.
 */
const [W, H, FOOT] = [54, 52, 48];

/** Paints into a street of one thing, whose foot is on the street's last row; its lights, if any, stand beside it. */
function stand(label: string, id: string, season: SeasonId, paint: (kit: StreetKit, X: number) => void): SheetItem {
  // r starts from the id and not the season, so a thing of one place begins from the same number
  // in every season and on every run.
  const kit = { ...wtNew2(W, 272), id, season, Sn: paletteOf(season), r: tRng(strSeed(id) + 17), dyn21: [] };
  paint(kit, 10);
  // A painter may leave things in dyn21 instead of painting them at once, so they are drawn here,
  // before the kit is copied.
  for (const thing of kit.dyn21 as NonNullable<StreetKit['dyn21']>) thing.draw(kit.gx, thing, 1.3, 0);
  // An extent above 0 on the light surface is read as a sign that something was lit; only then is
  // the picture doubled to hold the dark half.
  const lit = kit.gemC.toX > 0;
  const picture = new Surface(lit ? 2 * W : W, H);
  const x = picture.getContext();
  R(x, 0, 0, W, H, '#a8cce0');
  R(x, 0, FOOT + 1, W, H, '#8a867c');
  R(x, W, 0, W, H, '#101018');
  // The copy starts at street row 223, so row 271 falls on row 48 and the ground colour begins
  // just below it.
  x.drawImage(kit.fg, 0, 271 - FOOT, W, H, 0, 0, W, H);
  x.drawImage(kit.gemC, 0, 271 - FOOT, W, H, W, 0, W, H);
  return { label, picture };
}

/**
 * Merging the two tables shows a name found in both only once. The painter itself is looked up in
 * streetThings, so every name has to exist there as well.
 */
const things = (season: SeasonId) => () =>
  Object.keys({ ...villageThings, ...photoThings }).map((name) =>
    stand(`${name} ${season}`, 'ohara', season, (kit, X) =>
      streetThings[name as keyof typeof streetThings](kit, kit.gx, X, 271, TSTY.ohara!, townGeo(72)),
    ),
  );

/**
 * An entry's first element names its painter in W21U; a name without one would throw when the
 * sheet is made.
 */
const ownThings = (season: SeasonId) => () =>
  Object.entries(W21UP).flatMap(([id, all]) =>
    all!.map(([thing]) => stand(`${id} ${thing}`, id, season, (kit, X) => W21U[thing]!(kit, kit.gx, X, 271))),
  );

/**
 * The order matters to the seam sheet, which takes the first season whose list holds the thing:
 * one listed for rainy and summer is shown in rainy, and one listed nowhere in spring.
 */
const seasons: readonly SeasonId[] = ['spring', 'rainy', 'summer', 'autumn', 'winter'];

function seam(name: string, season: SeasonId): SheetItem {
  const picture = new Surface(26, 24);
  const x = picture.getContext();
  R(x, 0, 0, 26, 24, '#d8c8a4');
  R(x, 0, 20, 26, 4, '#a8a29a');
  // Seam painters work in street rows, so row 180 is moved to the top; the band painted at row 20
  // then lies at street row 200.
  x.translate(0, -180);
  W21P[name](x, 12, { id: 'market', season, Sn: paletteOf(season), gem: x, steam: [], flights: [] });
  return { label: `${name} ${season}`, picture };
}

function poster(id: string): SheetItem {
  const picture = new Surface(16, 13);
  const x = picture.getContext();
  R(x, 0, 0, 16, 13, '#3a3028');
  w21Motif(x, id, 1, 1);
  return { label: id, picture };
}

export const sheets: Sheets = {
  'street-things-autumn': things('autumn'),
  'street-things-winter': things('winter'),
  'own-things': ownThings('autumn'),
  'own-things-winter': ownThings('winter'),
  'seam-things': () =>
    Object.keys(W21P).map((name) => seam(name, seasons.find((s) => W21S[s].includes(name)) ?? 'spring')),
  // The extra id after the table's own also shows what the motif painter does for a place outside
  // it.
  posters: () => [...Object.keys(TSTY), 'nowhere'].map(poster),
  'kei-cars': () =>
    (['two', 'box', 'truck'] as const).flatMap((kind) =>
      KEI_COLOURS.map((colour) => ({ label: kind, picture: p20Kei(kind, colour) })),
    ),
};
