// Rain on a street: its fronts are seen in the paving, over them lies a sheen by day, and after dusk the lamps' light that runs down it. What
// stays the same is painted in the first rain.
import { hash, mk } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { wetness } from '../../weather/wet';
import type { StreetKit } from '../street/types';
import { townLit } from '../wide/town';
import { filmOn, mirrorFronts } from './wet-fronts';

const { floor, max, round } = Math;

function sheen(kit: StreetKit): Surface {
  const { G, D, front } = kit;
  const picture = mk(front.width, D);
  const x = picture.getContext();
  for (let i = 0; i < front.width; i += 3) {
    const h = hash(0.37 * i + 5);
    if (h < 0.42) {
      const y = G.fs + 2 + floor(hash(1.31 * i) * (G.rd - 2));
      R(x, i, y, 3 + floor(9 * hash(2.7 * i)), 1, h < 0.12 ? '#8a98a8' : '#5a6672');
    }
    if (hash(0.91 * i + 2) < 0.1) R(x, i, 1 + floor(hash(1.9 * i) * G.fs), 4, 1, '#4a5662');
    if (hash(0.53 * i + 9) < 0.14) {
      R(x, i, G.fs + G.rd + 3 + floor(hash(2.3 * i) * max(1, G.ns - 4)), 5, 1, '#4a5662');
    }
  }
  return picture;
}

/** The light of one lamp on the wet ground: towards the lamp it is brightest. */
function streak(x: Ctx, { G, D, x0 }: StreetKit, at: number, colour: string, strength: number, near: boolean): void {
  if (at < x0 + 4) return;
  const [from, to] = near ? [G.fs + 1 + floor(G.rd / 2), D - G.fg] : [1, G.fs + 1 + round(0.7 * G.rd)];
  for (let y = from; y < to; y++) {
    const h = hash(3.7 * y + 0.9 * at);
    if (h < 0.34) continue;
    const u = (y - from) / max(1, to - from);
    x.globalAlpha = strength * (0.25 + 0.6 * (near ? u : 1 - u));
    R(x, at - 2 + floor(3 * h), y, h > 0.8 ? 3 : 2, 1, colour);
  }
}

function lampsIn(kit: StreetKit, wet: Surface): Surface {
  const picture = mk(wet.width, wet.height);
  const x = picture.getContext();
  for (const [at] of kit.flights) streak(x, kit, at, '#ffd890', 1, true);
  for (const [at, , colour] of kit.lanterns) streak(x, kit, at, colour || '#ffc070', 0.7, false);
  for (const [at, y] of kit.lights) if (y > 150) streak(x, kit, at, '#ffc070', 0.7, false);
  for (const [at] of kit.vend) streak(x, kit, at, '#9ad0ff', 1, true);
  x.globalAlpha = 0.6;
  x.drawImage(wet, 0, 0);
  x.globalAlpha = 1;
  return picture;
}

function wetKit(kit: StreetKit): NonNullable<StreetKit['wet20']> {
  const wet = sheen(kit);
  return { sheen: wet, lamps: lampsIn(kit, wet), film: filmOn(kit.front, 200, kit.D - kit.G.fg) };
}

/** The wet roadway, with the lamps in it after dark. */
export function p20Wet(kit: StreetKit, { weather }: View, dy: number): void {
  // For the length of a frame every weather that rains is called rain.
  if (weather !== 'rain' || kit.G.room < 30 || kit.Sn.snow) return;
  kit.wet20 ??= wetKit(kit);
  mirrorFronts(kit.wet20.film, 200 + dy, kit.x0, wetness());
  const lit = townLit();
  if (lit < 0.3) addDots(kit.wet20.sheen, 0, 200 + dy, 0.5);
  else addDots(kit.wet20.lamps, 0, 200 + dy, 0.8 * lit);
}
