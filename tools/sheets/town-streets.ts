// Contact sheets of the wide streets: each place as the strip shows it, from the platform to the far end, by day or with its lights on.
// The sky, the water under the street's openings and the light of the hour are stand-ins.
import { mk } from '../../app/src/art/kit';
import { R } from '../../app/src/art/pixels';
import type { SeasonId } from '../../app/src/art/sky';
import type { Surface } from '../../app/src/art/surface';
import { paintCars } from '../../app/src/render/town/street/amid';
import { townDepth } from '../../app/src/render/town/street/rows';
import { TSTY } from '../../app/src/render/town/street/tables';
import type { StreetKit } from '../../app/src/render/town/street/types';
import { paintStreet } from '../../app/src/render/town/wide/build';
import type { SheetItem, Sheets } from '../sheet';

const WIDTH = 960;
const HEIGHT = 200;
const PLATFORM = 144;

interface Light {
  sky: string;
  water: string;
  /** Multiplied over everything that has no light of its own. */
  tint: string;
  /**
   * Decides whether the layers are darkened by `tint` and the window and lamp layers are drawn at
   * all.
   */
  lit: boolean;
}
const NOON: Light = { sky: '#9cc8e8', water: '#5a92b0', tint: '#ffffff', lit: false };
const NIGHT: Light = { sky: '#1c2350', water: '#22305c', tint: '#525c98', lit: true };

/**
 * Stacks the street's layers from back to front: sky, water, street, windows, foreground, lamps.
 * By night the street and the foreground are darkened separately, so the lit windows between them
 * keep their colour yet are still hidden by what stands before them.
 */
function show(kit: StreetKit, { sky, water, tint, lit }: Light): Surface {
  const { width, height } = kit.front;
  const picture = mk(width, height);
  const x = picture.getContext();
  // The canal is optional and joins the other openings as one more rectangle of x0, x1, y0, y1.
  const openings = kit.canalX ? [...kit.waterX, kit.canalX] : kit.waterX;
  // By night a lighter blue goes down, because the tint darkens it afterwards: red 138 × 82 / 255
  // gives about 44.
  R(x, 0, 0, width, height, lit ? '#8a9ad0' : sky);
  for (const [x0, x1, y0, y1] of openings) R(x, x0, y0, x1 - x0, y1 - y0, water);
  for (const layer of [kit.back, kit.front]) x.drawImage(layer, 0, 0);
  const dim = (s: Surface) => {
    const c = s.getContext();
    // Multiplying darkens what is painted, but where the surface is empty the tint itself is laid
    // down. That does no harm to the full picture; the foreground needs the mask below.
    c.globalCompositeOperation = 'multiply';
    R(c, 0, 0, s.width, s.height, tint);
    c.globalCompositeOperation = 'source-over';
  };
  if (lit) {
    dim(picture);
    x.globalAlpha = 0.85;
    // Drawn after the darkening, so the tint doesn't reach the windows. Layers the kit lacks are
    // skipped.
    for (const windows of [kit.em, kit.em2c, kit.em3c]) if (windows) x.drawImage(windows, 0, 0);
    x.globalAlpha = 1;
  }
  const near = mk(width, height);
  near.getContext().drawImage(kit.fg, 0, 0);
  if (lit) {
    // Keeps the foreground's outline from before the darkening, which fills its gaps with tint.
    const mask = mk(width, height);
    mask.getContext().drawImage(near, 0, 0);
    dim(near);
    const c = near.getContext();
    // Keeps only pixels that the mask covers, so the gaps are clear again and the street shows
    // through.
    c.globalCompositeOperation = 'destination-in';
    c.drawImage(mask, 0, 0);
  }
  x.drawImage(near, 0, 0);
  // Last of all, so these lights lie over the foreground and stay untinted.
  if (lit) x.drawImage(kit.gemC, 0, 0);
  return picture;
}

function street(id: string, season: SeasonId, light: Light): SheetItem {
  const D = townDepth(HEIGHT);
  const painting = paintStreet({ id, season, ww: WIDTH, pl: PLATFORM, D, vis: 200 - (HEIGHT - D) });
  // The first step is run here, untimed; both times on the label count the later steps.
  let [step, longest, all] = [painting.next(), 0, 0];
  while (!step.done) {
    const began = performance.now();
    step = painting.next();
    const took = performance.now() - began;
    longest = Math.max(longest, took);
    all += took;
  }
  // Needs the finished kit, so it waits until the generator is done.
  paintCars(step.value);
  const whole = show(step.value, light);
  const strip = mk(WIDTH, HEIGHT);
  // Lines the street up at the bottom: a picture 260 high is drawn at −60 and loses its top 60
  // rows.
  strip.getContext().drawImage(whole, 0, HEIGHT - whole.height);
  return { label: `${id} ${season} ${Math.round(all)} ms, longest ${Math.round(longest)}`, picture: strip };
}

/**
 * A place goes here when its `vil` is missing or false, otherwise to `villages`, so every entry of
 * the table lands in exactly one list.
 */
const places = Object.keys(TSTY).filter((id) => !TSTY[id]?.vil);
const all = (season: SeasonId, light: Light) => () => places.map((id) => street(id, season, light));
const villages = Object.keys(TSTY).filter((id) => TSTY[id]?.vil);
const seasons: readonly SeasonId[] = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
/** Every village through the year; `--only` picks one. */
const year = (light: Light) => () => villages.flatMap((id) => seasons.map((season) => street(id, season, light)));

export const sheets: Sheets = {
  'streets-autumn': all('autumn', NOON),
  'streets-autumn-night': all('autumn', NIGHT),
  'streets-winter': all('winter', NOON),
  'streets-winter-night': all('winter', NIGHT),
  villages: year(NOON),
  'villages-night': year(NIGHT),
};
