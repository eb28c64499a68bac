// Beside the fields of home their terraces and hills go on, and nothing stands there.
import { Surface } from '../../../art/surface';
import { fadeBeside } from '../../layers/turning';
import { fog } from '../../light/damp';
import { env } from '../../light/env';
import { copyBeside } from '../../light/still-layers';
import { paint } from '../../paint';
import { ridgesBeside } from '../../sky/mountains';
import { B, TALL_H, TALL_W } from '../../surface';
import { WXS } from '../../weather/state';
import { bareFields } from '../fields/layer';
import { fogBeforeHills, type Land, pieces, underSky } from './land-beside';

/** Columns from one row of young rice to the next. */
const RICE = 4;
const ridges = new Surface(TALL_W, TALL_H);

export const fields: Land = {
  paint(view, t, width, before) {
    const { season = 'autumn' } = view;
    const bare = bareFields(season);
    return underSky(view, t, width, before, () => {
      for (const x of pieces(width, before)) {
        ridges.getContext().clearRect(0, 0, TALL_W, TALL_H);
        ridgesBeside(ridges.getContext(), env, season, x - before, true);
        B.drawImage(ridges, x, 0);
      }
      fogBeforeHills(view, t);
      for (const x of pieces(width, before)) {
        const land = copyBeside(bare, x > before);
        // Each second piece is turned, so that banks and water meet, around its first column: there the rows of rice keep their distance.
        if (((x - before) / TALL_W) % 2 === 0) {
          B.drawImage(land, x, 0);
          continue;
        }
        B.drawImage(land, TALL_W - RICE, 0, 1, TALL_H, x, 0, 1, TALL_H);
        B.save();
        B.translate(x + TALL_W + 1, 0);
        B.scale(-1, 1);
        B.drawImage(land, 1, 0, TALL_W - 1, TALL_H, 1, 0, TALL_W - 1, TALL_H);
        B.restore();
      }
      if (WXS.fogK > 0) paint(fog, t, 0.3);
      fadeBeside(t);
    });
  },
};
