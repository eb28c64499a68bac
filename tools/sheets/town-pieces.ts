// Contact sheets of the towns' street pieces and hillsides, by day and with their lights over a dark picture.
import { R } from '../../app/src/art/pixels';
import { type Ctx, Surface } from '../../app/src/art/surface';
import type { LightKit } from '../../app/src/render/town/landmarks';
import {
  chochin,
  forestPal,
  hillCols,
  neon,
  sakuraOrMomiji,
  snowRange,
  streetStone,
  toro,
  townhouse,
  winGrid,
} from '../../app/src/render/town/pieces';
import type { Sheets } from '../sheet';

/** The same picture by day and by night. */
function lit(w: number, h: number, sky: string, paint: (kit: LightKit, ctx: Ctx) => void): Surface {
  const [day, night, both] = [new Surface(w, h), new Surface(w, h), new Surface(w, 2 * h)];
  R(day.getContext(), 0, 0, w, h, sky);
  // One call paints both versions: bodies go to the day picture, glow to the night one. The lists
  // of lights are there because the kit needs them; what is put in them is not drawn here.
  paint({ emx: night.getContext(), lights: [], lanterns: [], neon: [] }, day.getContext());
  const ctx = both.getContext();
  ctx.drawImage(day, 0, 0);
  // The lower half is the same day picture, darkened next.
  ctx.drawImage(day, 0, h);
  // At 0.7 the day still shows through at 30%: a white pixel's red becomes 0.7 × 12 + 0.3 × 255,
  // about 85.
  ctx.globalAlpha = 0.7;
  R(ctx, 0, h, w, h, '#0c1024');
  // Must go back to 1 before the lights are laid on, or they would be drawn at 70% too.
  ctx.globalAlpha = 1;
  ctx.drawImage(night, 0, h);
  return both;
}

/**
 * Lays a sky under whatever `paint` draws, paler in winter and the same in the other four seasons.
 */
function hill(season: string, paint: (ctx: Ctx) => void): Surface {
  const picture = new Surface(300, 90);
  const ctx = picture.getContext();
  R(ctx, 0, 0, 300, 90, season === 'winter' ? '#c4d4e4' : '#a8d4ec');
  paint(ctx);
  return picture;
}

const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];

export const sheets: Sheets = {
  'town-pieces': () => [
    {
      label: 'signs',
      picture: lit(190, 40, '#8a8478', (kit, x) => {
        // Places are set by hand so that no sign touches the next: this one ends at 4 + 32 = 36
        // and its neighbour starts at 40. Keep such a gap when adding one, or their lights run
        // together.
        neon(kit, x, 4, 4, 32, 9, '#ff4a7a', 3);
        neon(kit, x, 40, 4, 9, 26, '#4ac8ff', 0);
        neon(kit, x, 54, 4, 8, 28, '#ffd04a', 2);
        neon(kit, x, 66, 4, 12, 34, '#7aff9a', 1);
        neon(kit, x, 84, 4, 30, 8, '#ff7a4a', 5);
        neon(kit, x, 84, 16, 40, 13, '#ff4ad0', 7);
        chochin(kit, x, 130, 6, '#d8343e');
        chochin(kit, x, 140, 6, '#f4ecd8');
        toro(kit, x, 156, 36, 16);
        toro(kit, x, 174, 36, 22);
      }),
    },
    {
      label: 'houses',
      picture: lit(240, 210, '#a8d4ec', (kit, x) => {
        const wood = '#5e4632';
        const roof = '#4a4e58';
        townhouse(kit, x, 6, 140, 44, { wall: '#d8c8a4', wood, roof, two: true, noren: '#3a5a8a', inu: true });
        townhouse(kit, x, 62, 146, 36, {
          wall: '#b85a3a',
          wood,
          roof,
          two: true,
          lat: 3,
          lantern: '#d8343e',
          saru: true,
        });
        // Only wood and roof are given, so this house shows what townhouse does when the other
        // options are left out.
        townhouse(kit, x, 110, 172, 20, { wood, roof });
        townhouse(kit, x, 142, 150, 60, {
          wall: '#e8dcc4',
          wood,
          roof,
          two: true,
          gold: '#d4af37',
          lantern: '#f4ecd8',
        });
        winGrid(kit, x, 4, 4, 60, 60, 3, 4, 2, 3, 0.5);
        // Passes the three last arguments that the call before leaves to their defaults, so the
        // sheet shows both.
        winGrid(kit, x, 80, 4, 40, 60, 1, 1, 1, 2, 0.35, '#f2d48a', 13, '#6a7688');
        streetStone(x, 200, '#b8b0a0', '#948c7e');
      }),
    },
    {
      label: 'paving',
      picture: lit(180, 120, '#a8d4ec', (_, x) => streetStone(x, 20, '#b8b0a0', '#948c7e', true)),
    },
    ...SEASONS.flatMap((season, i) => [
      {
        label: `${season} hill`,
        picture: hill(season, (x) => {
          // The range is painted first, so the nearer hill covers its foot. Its height function
          // swings between 18 and 42, about two waves across the picture, and the snow flag is off
          // in summer only.
          snowRange(x, 0, 300, (X) => 30 + 12 * Math.sin(0.04 * X), 70, '#8a9ccc', 8, season !== 'summer');
          // A slower wave, between 18 and 34, a little under one across the picture. The season's
          // index goes in last, so this number differs from hill to hill.
          hillCols(x, 0, 300, (X) => 26 + 8 * Math.sin(0.02 * X + 1), 90, forestPal(season), i);
        }),
      },
      {
        label: `${season} island`,
        picture: hill(season, (x) => {
          // Starts at 30 and stops at 250, which leaves sky at both ends. Height function and last
          // number are the same in each season, so only the colours are asked to change.
          hillCols(x, 30, 250, (X) => 50 + 8 * Math.sin(0.02 * X + 1), 88, forestPal(season, '#3a6a4a'), 11);
          // Four trees at x 30, 70, 110 and 150, with 8, 10, 12 and 14 passed as the size.
          for (let k = 0; k < 4; k++) sakuraOrMomiji(x, 30 + 40 * k, 20, 8 + 2 * k, season, k);
        }),
      },
    ]),
  ],
};
