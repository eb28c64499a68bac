// Contact sheet of the districts that only one city has, by day and with their lights alone.
import { R } from '../../app/src/art/pixels';
import { season as paletteOf, type SeasonId } from '../../app/src/art/sky';
import { Surface } from '../../app/src/art/surface';
import { cityBlocks } from '../../app/src/render/town/blocks/table';
import { settleBehind, wtNew2 } from '../../app/src/render/town/street/kit';
import { finish } from '../../app/src/render/town/street/painting';
import { strSeed, townGeo, tRng } from '../../app/src/render/town/street/rows';
import { TSTY } from '../../app/src/render/town/street/tables';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Keyed by the table of blocks itself, so a new block without a city here fails the type check.
 */
const PLACES: Record<keyof typeof cityBlocks, string> = {
  konbini: 'tokyo',
  metro: 'tokyo',
  takoyaki: 'osaka',
  okonomi: 'hiroshima',
  deerpark: 'nara',
  hydrangea: 'kamakura',
  steamvalley: 'hakone',
  goldshop: 'kanazawa',
};
/**
 * The size of one view; a finished picture is two of these high.
 */
const [W, H] = [200, 150];

function block(kind: keyof typeof cityBlocks, season: SeasonId): SheetItem {
  const id = PLACES[kind];
  const Sn = paletteOf(season);
  // The random row starts from the city's name, so a block looks the same on every run, and two
  // blocks of one city start from the same row.
  const kit = { ...wtNew2(W, 272), id, season, Sn, r: tRng(strSeed(id) + 17) };
  // The block gets columns 10 to 190, which leaves a margin of 10 on both sides for what juts out.
  const span = { x0: 10, x1: W - 10, cx: W / 2, st: TSTY[id]!, s: season, Sn, lm: false };
  finish(cityBlocks[kind](kit, span, townGeo(72)));
  // Has to run after the block is painted and before the layers are copied below.
  settleBehind(kit);
  const picture = new Surface(W, 2 * H);
  const x = picture.getContext();
  R(x, 0, 0, W, H, '#a8cce0');
  R(x, 0, H, W, H, '#101018');
  // Takes rows 50 to 199 of the taller layers. Back, front and lights use the same window, so they
  // stay in register.
  x.drawImage(kit.back, 0, 50, W, H, 0, 0, W, H);
  x.drawImage(kit.front, 0, 50, W, H, 0, 0, W, H);
  x.drawImage(kit.em, 0, 50, W, H, 0, H, W, H);
  return { label: `${kind} ${season}`, picture };
}

/**
 * Each block is drawn in autumn, and the two that change most in this list of choices, hydrangea
 * and deerpark, also in spring and winter: 8 + 4 = 12 pictures.
 */
export const sheets: Sheets = {
  'town-blocks': () =>
    (Object.keys(cityBlocks) as (keyof typeof cityBlocks)[]).flatMap((kind) => [
      block(kind, 'autumn'),
      ...(kind === 'hydrangea' || kind === 'deerpark' ? [block(kind, 'spring'), block(kind, 'winter')] : []),
    ]),
};
