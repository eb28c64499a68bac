// Where the scene lies in a window that is taller or wider than it: the box that the interface lays out, and how the scene eases up
// or down in it from place to place. What fills the rest is painted in surroundings.ts.
import { CONFIG } from '../../../core/config';
import { box } from '../../page/box';
import { isFixed, mode, resize } from '../../page/fit';
import { shared } from '../../page/shared';
import { page, TALL_H, TALL_W } from '../../surface';

const { TALL } = CONFIG;
const half = (v: number) => Math.floor(v + 0.5);

function publish(left: number, top: number): void {
  shared.tallLeft = left;
  shared.tallOff = top;
}

let hideSurroundings = (): void => undefined;
/** Whoever paints the surroundings says how they are put away. */
export const onSwitchedOff = (hide: () => void): void => {
  hideSurroundings = hide;
};

/** The full window's box; without a size the scene is placed by the interface alone. The page canvas may still be missing. */
export function tallBox(width = 0, height = 0, scale = 0, left = 0, beside = 0, above = 0): void {
  box.on = width > 0 && height > 0;
  box.aw = width;
  box.ah = height;
  box.u = box.on ? (scale > 0 ? scale : width / TALL_W) : 1;
  box.ox = box.on ? left : 0;
  box.beside = box.on ? beside : 0;
  box.above = above;
  box.cur = box.off = null;
  publish(box.ox, 0);
  if (!box.on) {
    if (page) page.style.top = page.style.height = page.style.left = '';
    hideSurroundings();
  }
  if (mode !== 'wide' && !isFixed()) resize();
}

/** Rows above the scene in a place, when it has come to rest; negative where the window cuts rows off. */
export function tallRows(scene: string): number {
  const free = box.ah / box.u - TALL_H;
  return free * (TALL.top[scene] ?? TALL.top.def) - (TALL.lift[scene] ?? 0);
}

/** Moves the scene a step toward its place. */
export function placeScene(scene: string, dt: number): void {
  const target = tallRows(scene);
  if (box.cur === null) box.cur = target;
  else {
    box.cur += (target - box.cur) * Math.min(1, dt * TALL.ease);
    if (Math.abs(target - box.cur) * box.u < 0.5) box.cur = target;
  }
  const off = half(box.cur * box.u);
  if (off === box.off || !page) return;
  box.off = off;
  page.style.top = `${off}px`;
  page.style.height = `${half(TALL_H * box.u)}px`;
  publish(box.ox, off);
}
