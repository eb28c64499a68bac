// One frame of the fields in the strip: sky and its mirror in the water, the land, who works and walks there, and the evening's
// lights.
import { hex, round } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { View } from '../../../core/records/view';
import { drawParticles } from '../../frame-steps';
import { layersStand } from '../../layers/before-sky';
import { addDots } from '../../layers/onto-frame';
import { fadeLand } from '../../layers/turning';
import { env } from '../../light/env';
import { robotLamps } from '../../light/lamps';
import { clearWx, flushWx } from '../../light/moving-layer';
import { shineRect } from '../../light/shine';
import { showLayer } from '../../light/still-layers';
import { paint } from '../../paint';
import { wActors } from '../../shared/figures/actors';
import { wAnimals } from '../../shared/figures/animals';
import { wPickupGlints, wPickups } from '../../shared/figures/pickups';
import { depthSet, WM } from '../../shared/metrics';
import { poleTop } from '../../shared/station/small-props';
import { wSky } from '../../sky/wide';
import { B, buf, H, W, Wx } from '../../surface';
import { robotDraw } from '../../traces';
import { wFog, wRays, wWeather } from '../../weather/air';
import { rainBehind } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { wCritters } from '../seasonal/critters';
import { pathRow, WFL, wFieldsBuild } from './layer';
import { flooded, heron } from './water';

/** Everybody stands on the verge before the path. */
function placeTallScene(): void {
  // These must be set before anyone is placed: tall-scene rows 200 to 290 are laid onto `H - 10`
  // to `H - 3`, so at 100 rows the feet come to stand between 90 and 97, below the path's first
  // row, 86.
  WM.sc = 'fields';
  WM.ax0 = 10;
  WM.aw = W - 20;
  WM.f0 = H - 10;
  WM.f1 = H - 3;
  WM.ty0 = 200;
  WM.ty1 = 290;
  WM.poles = poleTop.fields(pathRow(H));
  depthSet(WM.f1, WM.f0);
}

/**
 * One record serves all frames; `inhabitants` fills it again before handing it on, because the
 * rows depend on the current height.
 */
const rows = { rail: 0, f0: 0 };

/**
 * All of them share the moving layer, which is emptied first and laid down by `flushWx` at the
 * end; whatever is drawn into `Wx` after that misses this frame. The heron comes first and so
 * stands behind everybody else.
 */
function inhabitants(view: View, t: number): void {
  clearWx();
  heron(Wx, t);
  paint(wPickups, Wx, view, t);
  paint(wActors, Wx, view, t);
  paint(wAnimals, Wx, view, t, 'fields', WM.f0);
  rows.rail = pathRow(H) - 4;
  rows.f0 = pathRow(H) + 4;
  paint(wCritters, Wx, view, t, rows);
  drawParticles(Wx, 0);
  flushWx();
}

const PANEL = hex('#3a6688');

/**
 * The machine glows faintly even by day, from 0.1 up to 0.8 in full darkness. The farmhouse window
 * starts from nothing at 0.3, so it doesn't jump on: at 0.8 it has reached 0.4.
 */
function lights(): void {
  const { dark } = env;
  const [x, y, w, h] = WFL.vend;
  const machine = 0.1 + 0.7 * dark;
  shineRect(x, y, w, h, PANEL, 0.45 * machine);
  addDots(glow(12, '#6aa8e0', 4), x + (w >> 1) - 12, y + (h >> 1) - 12, 0.3 * machine);
  if (dark > 0.3) addDots(glow(8, '#ffb860', 4), WFL.house[0] - 8, WFL.house[1] - 8, 0.8 * (dark - 0.3));
  buf.touch();
}

/**
 * The order matters: building the land fills `WFL.water`, which `flooded` reads, and the land then
 * goes over the water, leaving it visible only where its own pixels are empty. Lamps, glints and
 * lights follow the figures so that they shine over them.
 */
export function wFields(view: View, t: number): void {
  placeTallScene();
  const land = wFieldsBuild(view, W, H);
  paint(wSky, B, view, t, round(0.42 * H));
  flooded(B, t);
  layersStand([land]);
  showLayer(land, 0.1, 0, round(0.4 * H));
  if (WXS.fogK > 0) paint(wFog, t, 0.6);
  fadeLand(t);
  paint(rainBehind, t);
  inhabitants(view, t);
  if (robotDraw.x !== null) paint(robotLamps, B, view.robot);
  paint(wPickupGlints, B, view, t);
  lights();
  paint(wRays, B, t, 1, 'wfields');
  paint(wWeather, B, view, t);
}
