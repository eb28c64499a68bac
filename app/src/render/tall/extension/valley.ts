// Beside the home station the whole valley goes on: sky with its clouds, hills, hedge, platform, line and meadow, and the trains on it.
// Light and fog are laid over it as the scene lays them over its own.
import { Surface } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { fadeBeside } from '../../layers/turning';
import { fog } from '../../light/damp';
import { env, layA } from '../../light/env';
import { clearWx, flushWx } from '../../light/moving-layer';
import { type CachedLayer, copyBeside, lightBeside } from '../../light/still-layers';
import { lightPlatform, workDark } from '../../night/light/work';
import { paint } from '../../paint';
import { branchBeside } from '../../shared/station/branch';
import { ownLayout } from '../../shared/trains/layout';
import { drawTrain, trainLights } from '../../shared/trains/tall';
import { isOwn } from '../../shared/trains/whose';
import { ridgesBeside } from '../../sky/mountains';
import { B, sceneFrom, TALL_H, TALL_W, Wx } from '../../surface';
import { refill } from '../../traces';
import { WXS } from '../../weather/state';
import { floodBeside, lampsLit } from '../station/floodlight';
import { ensureStation } from '../station/layer';
import { fogBeforeHills, type Land, underSky } from './land-beside';
import { openGround, valleyPiece } from './valley-land';

const { ceil } = Math;

interface Piece extends CachedLayer {
  from: number;
  /** In the light of the hour, as the land before them is in `t`. */
  hills: Surface;
}
const layer = (c: Surface): CachedLayer => ({ c, t: null, tk: '' });
const piece = (from: number): Piece => ({
  ...layer(new Surface(TALL_W, TALL_H)),
  from,
  hills: new Surface(TALL_W, TALL_H),
});

const land = {
  key: '',
  light: '',
  pieces: [] as Piece[],
};

function growLand(view: View, before: number, after: number): void {
  const key = `${ensureStation(view).key}|${ceil(before / TALL_W)}|${ceil(after / TALL_W)}`;
  if (land.key === key) return;
  land.key = key;
  land.light = '';
  const ground = openGround(view.season || 'autumn');
  land.pieces = [];
  for (let from = -TALL_W * ceil(before / TALL_W); from < after + TALL_W; from += TALL_W) {
    if (from === 0) continue;
    const one = piece(from);
    valleyPiece(one.c, ground, view, from);
    land.pieces.push(one);
  }
}

function lightLand(view: View): void {
  const lamps = lampsLit(view);
  const light = `${lightBeside()}|${layA?.key}|${lamps}`;
  if (land.light === light) return;
  land.light = light;
  for (const one of land.pieces) {
    const ctx = one.hills.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    ridgesBeside(ctx, env, view.season || 'autumn', one.from);
    const litByLamps = Math.abs(one.from) === TALL_W;
    if (litByLamps) one.tk = '';
    const copy = copyBeside(one, one.from > 0);
    if (litByLamps) floodBeside(one.c, copy, view.season || 'autumn', lamps, one.from);
  }
}

const lengthOf = (view: View) => (isOwn(view.train) && ownLayout(view.trainState).len) || VISITOR_LENGTH;

const stands = ({ state }: StationTrain): boolean => state === 'park' || state === 'stop';

/** A train rolls beside the scene. */
function rolls({ train, trainState }: View, before: number, after: number): boolean {
  if (!train || stands(train)) return false;
  const end = train.x + lengthOf({ train, trainState } as View);
  return (train.x < 0 && end > -before) || (end > TALL_W && train.x < TALL_W + after);
}

const at = {} as StationTrain;

/** A train is longer than the scene, or comes from far; before it runs the line that branches off. */
function onTheLine(view: View, t: number): void {
  clearWx();
  if (view.train) {
    const train = refill(at, view.train);
    train.x += sceneFrom;
    paint(drawTrain, Wx, train, t, view);
    flushWx();
    paint(trainLights, B, train, t, view);
  }
  Wx.save();
  Wx.translate(sceneFrom, 0);
  paint(branchBeside, Wx, view);
  Wx.restore();
  flushWx();
}

export const valley: Land = {
  paint(view, t, width, before) {
    growLand(view, before, width - before - TALL_W);
    lightLand(view);
    return underSky(view, t, width, before, () => {
      for (const one of land.pieces) B.drawImage(one.hills, before + one.from, 0);
      fogBeforeHills(view, t);
      for (const one of land.pieces) B.drawImage(one.t!, before + one.from, 0);
      if (WXS.fogK > 0) paint(fog, t, 0.3);
      fadeBeside(t);
      onTheLine(view, t);
      const dark = view.station ? workDark(view) : 0;
      if (dark) paint(lightPlatform, dark);
    });
  },
  pace: (view, before, after) => (rolls(view, before, after) ? 0 : null),
};
