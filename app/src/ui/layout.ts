// The full window's layout: how large the box of scene and interface is, how the scene sits in it, and the interface's scale.
// The strip has its own layout.
import { CONFIG } from '../core/config';
import { QM } from '../core/qm';
import { byId } from './kit/dom';
import { mini, setScale } from './kit/state';
import { step } from './kit/steps';
import { layoutMini } from './strip/layout';

const { W, H, TALL, DESK } = CONFIG;

interface FullLayout {
  /** The box, in whole page pixels. */
  width: number;
  height: number;
  /** The interface's scale. */
  u: number;
  /** The scene's own scale and left offset, where it fills the window's height; else it fills the box. */
  scene: { scale: number; left: number } | null;
}

/** The scene takes a whole number of device pixels for each of its own. */
function sceneScale(width: number, height: number, ratio: number): number {
  const device = width * ratio;
  const k = Math.max(1, Math.floor(device / W));
  const crop = TALL.sides.ceilCrop;
  const next = W * (k + 1);
  const fits = H * (k + 1) <= height * ratio + TALL.maxCrop * (k + 1);
  return crop > 0 && (next - device) / next <= crop && fits ? k + 1 : k;
}

export function fullLayout(vw: number, vh: number, ratio: number, fills: boolean): FullLayout {
  const fill = fills && !!TALL.fill;
  const w = Math.min(vw, (vh * W) / (fill ? H - TALL.maxCrop : H));
  const width = Math.floor(w);
  const height = Math.floor(fill ? vh : (w * H) / W);
  if (!fill) return { width, height, u: w / W, scene: null };
  const k = sceneScale(width, height, ratio);
  return {
    width,
    height,
    u: w / W,
    scene: { scale: k / ratio, left: Math.round((width * ratio - W * k) / 2) / ratio },
  };
}

export function layout(): void {
  if (mini) {
    step('layout of the strip', layoutMini, innerWidth, innerHeight);
    return;
  }
  const app = byId('app');
  const canvas = byId('game');
  if (!app || !canvas) return;
  document.body.classList.remove('mini-browser');
  const bar = globalThis.QMDesk?.isDesktop ? DESK.bar : 0;
  const plan = fullLayout(innerWidth, innerHeight - bar, devicePixelRatio || 1, !!QM.Render?.tallBox);
  app.style.width = `${plan.width}px`;
  app.style.height = `${plan.height}px`;
  app.style.setProperty('--u', String(plan.u));
  const { scene } = plan;
  setScale(scene?.scale ?? plan.u);
  Object.assign(canvas.style, {
    width: scene ? `${W * scene.scale}px` : '',
    height: scene ? `${H * scene.scale}px` : '',
    left: scene ? `${scene.left}px` : '',
    top: '',
  });
  if (scene) QM.Render?.tallBox(plan.width, plan.height, scene.scale, scene.left, (innerWidth - plan.width) / 2, bar);
  else QM.Render?.tallBox(0, 0);
}
