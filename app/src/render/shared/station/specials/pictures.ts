// The pictures of the great buildings in each state: finished, or as far as they have grown behind a scaffold.
import { clamp } from '../../../../art/kit';
import { R } from '../../../../art/pixels';
import { type Lights, noLights } from '../../../../art/station/lights';
import { Surface } from '../../../../art/surface';
import { cherryRow, festivalStage, guestInn, observatory, pagoda, type SpecialPainter } from './houses';
import { p20KoiPond } from './pond';

interface SpecialPicture extends Pick<Lights, 'lights' | 'wins'> {
  c: Surface;
  /** The column that stands on its place. */
  ax: number;
  [more: string]: unknown;
}

const SPECIALS: Readonly<Record<string, readonly [w: number, h: number, paint: SpecialPainter] | undefined>> = {
  koi_pond: [46, 21, (x, season) => p20KoiPond(x, season === 'winter')],
  sakura_row: [72, 32, cherryRow],
  festival_stage: [32, 34, festivalStage],
  observatory: [26, 34, observatory],
  pagoda: [30, 62, pagoda],
  guest_inn: [52, 38, guestInn],
};

export const greatWidth = (id: string): number => SPECIALS[id]?.[0] ?? 0;

const kept = new Map<string, SpecialPicture>();

function keep(key: string, make: () => SpecialPicture): SpecialPicture {
  const known = kept.get(key) ?? make();
  kept.set(key, known);
  return known;
}

/** The finished building; one pixel of nothing for an id that isn't one of them. */
export const spArt = (id: string, season: string): SpecialPicture =>
  keep(`${id}|${season}`, () => {
    const [w, h, paint] = SPECIALS[id] ?? [1, 1, () => undefined];
    const c = new Surface(w, h);
    const found = noLights();
    paint(c.getContext(), season, found);
    return { c, ax: w >> 1, wins: found.wins, lights: found.lights };
  });

const POLE = '#8a8e96';
const LEDGER = '#a4a8b0';
const PLANK = '#c89a64';

function scaffold(c: Surface, grown: number): void {
  const x = c.getContext();
  const { width: w, height: h } = c;
  const top = Math.max(0, h - grown - 8);
  for (let X = 1; X < w; X += Math.max(6, w >> 2)) R(x, X, top, 1, h - top, POLE);
  for (let y = h - 2; y > h - grown - 8 && y > 0; y -= 6) {
    R(x, 0, y, w, 1, LEDGER);
    R(x, 1, y - 1, w - 2, 1, PLANK);
  }
}

/** A site grows in five steps, and shows no light at night. */
function underConstruction(id: string, season: string, step: number): SpecialPicture {
  const { c: done, ax } = spArt(id, season);
  const { width: w, height: h } = done;
  const grown = Math.max(2, Math.round(h * (0.2 + 0.2 * step)));
  const c = new Surface(w, h);
  c.getContext().drawImage(done, 0, h - grown, w, grown, 0, h - grown, w, grown);
  scaffold(c, grown);
  return { c, ax, wins: [], lights: [] };
}

export function spArtState(id: string, season: string, state: string, p: number): SpecialPicture {
  if (state !== 'build') return spArt(id, season);
  const step = Math.round(4 * clamp(p, 0, 1));
  return keep(`${id}|${season}|b${step}`, () => underConstruction(id, season, step));
}
