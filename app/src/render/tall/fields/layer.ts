// Keeps the still picture of the fields: the land is painted once for each season, its water whenever the sky has another shade.
import { season as palette } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import type { CachedLayer, StaticLayer } from '../../light/still-layers';
import { farmhouse } from '../../scenery/farmhouse';
import { TALL_H, TALL_W } from '../../surface';
import { forest, meadow, path, verge } from './land';
import { terraces, WATER, WIDX } from './terraces';
import { dryingRack, jizo, scarecrow, telephonePole } from './things';
import { fillWater, skyMoved } from './water';

const layer: StaticLayer = { c: new Surface(TALL_W, TALL_H), key: '' };
/** The season that the picture shows. */
let painted = '';

/** Everything but the water, which stays empty; without `things` nothing but the land. */
function buildFields(ctx: Ctx, season: string, things: boolean): void {
  const sn = palette(season);
  const snow = !!sn.snow;
  forest(ctx, sn);
  if (things) farmhouse(ctx, snow);
  meadow(ctx, sn);
  verge(ctx, sn);
  terraces(ctx, season, sn);
  path(ctx, sn);
  if (!things) return;
  jizo(ctx, snow);
  if (season === 'autumn') dryingRack(ctx);
  scarecrow(ctx, snow);
  telephonePole(ctx);
}

export function ensureFields({ season: wanted }: Pick<View, 'season'>): StaticLayer {
  const season = wanted || 'autumn';
  const fresh = season !== painted;
  if (fresh) {
    painted = season;
    const ctx = layer.c.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    buildFields(ctx, season, true);
    // What stands in the water hides it.
    const { px } = layer.c;
    for (let i = 0; i < px.length; i++) if (px[i]) WIDX[i] = 0;
    layer.key = season;
  }
  const moved = skyMoved();
  if (WATER.length && (moved || fresh)) {
    layer.key = `${season}|${fillWater(layer.c)}`;
    layer.c.touch();
  }
  return layer;
}

const bare: CachedLayer & { season: string; filled: string; water: typeof WIDX } = {
  c: new Surface(TALL_W, TALL_H),
  t: null,
  tk: '',
  season: '',
  filled: '',
  water: new Uint8Array(WIDX.length),
};

/** The fields' land alone, as it goes on beside the scene. */
export function bareFields(season = 'autumn'): CachedLayer {
  if (bare.season !== season) {
    bare.season = season;
    const scene = WIDX.slice();
    const ctx = bare.c.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    buildFields(ctx, season, false);
    bare.water.set(WIDX);
    WIDX.set(scene);
  }
  const filled = `${season}|${fillWater(bare.c, bare.water)}`;
  if (bare.filled !== filled) bare.tk = '';
  bare.filled = filled;
  return bare;
}
