// Tunnels: each portal as entry and exit with a gap where the train passes between its two layers, out of and in the snow.
import { type LightAt, portal, TYPES } from '../../app/src/art/land/portals';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

const SEASONS = ['summer', 'autumn', 'winter'];

function portals(kind: string, season: string, back: boolean): SheetItem {
  const picture = new Surface(226, 90);
  const x = picture.getContext();
  const near = new Surface(226, 90);
  const lights: LightAt[] = [];
  R(x, 0, 0, 226, 90, season === 'winter' ? '#b8c4d2' : '#5a7a4a');
  const options = { num: back ? 7 : 24, back, lights };
  portal(x, near.getContext(), kind, 0, 78, 98, 88, season, options);
  portal(x, near.getContext(), kind, 1, 160, 180, 88, season, options);
  // A car between the layers.
  R(x, 94, 44, 72, 42, '#3a6a4a');
  x.drawImage(near, 0, 0);
  return { label: `${kind} ${season}${back ? ' home' : ''}`, picture };
}

export const sheets: Sheets = {
  'tunnel-portals': () =>
    TYPES.slice(1).flatMap((kind) => SEASONS.map((season) => portals(kind, season, season === 'summer'))),
};
