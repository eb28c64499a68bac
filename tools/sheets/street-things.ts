// Contact sheet of the things that stand nearer than the people along a wide street.
import { R } from '../../app/src/art/pixels';
import { season as paletteOf, type SeasonId } from '../../app/src/art/sky';
import { Surface } from '../../app/src/art/surface';
import { fgItem, streetThings } from '../../app/src/render/town/foreground';
import { wtNew2 } from '../../app/src/render/town/street/kit';
import { townGeo, tRng } from '../../app/src/render/town/street/rows';
import { TSTY } from '../../app/src/render/town/street/tables';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Paints each near thing alone on a plain ground. A fresh kit of 70 columns takes the thing
 * through fgItem, and its foreground is then copied 196 rows higher, so street rows 196 to 271
 * fill the 76 rows of the picture. r starts from 5 each time, so both seasons of a kind begin
 * alike.
 */
function thing(kind: string, place: string, season: SeasonId): SheetItem {
  const kit = { ...wtNew2(70, 272), season, Sn: paletteOf(season), r: tRng(5) };
  fgItem(kit, 30, kind, TSTY[place]!, townGeo(72));
  const picture = new Surface(70, 76);
  R(picture.getContext(), 0, 0, 70, 76, '#a8b4b0');
  picture.getContext().drawImage(kit.fg, 0, -196);
  return { label: `${kind} ${season}`, picture };
}

/**
 * The four lamps would all be labelled "lamp autumn", so the place replaces the label.
 */
export const sheets: Sheets = {
  'street-things': () => [
    ...['market', 'harbor', 'onsen', 'tokyo'].map((place) => ({ ...thing('lamp', place, 'autumn'), label: place })),
    ...Object.keys(streetThings).flatMap((kind) => [thing(kind, 'market', 'autumn'), thing(kind, 'market', 'winter')]),
  ],
};
