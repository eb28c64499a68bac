// Where the window may stand: default places, the test whether a remembered place is still on a screen, and the snap to
// the lower edge. Sums only; the window itself is in window.ts.
import type { Bounds, WindowMode } from '../src/core/bridge';

export const MIN_SIZE = { mini: { width: 300, height: 100 }, full: { width: 270, height: 480 } } as const;
const STRIP_HEIGHT = 200;
const SNAP = 24;

/** A strip along the whole lower edge of an area. */
export function lowerEdge({ x, y, width, height }: Bounds, wanted = STRIP_HEIGHT): Bounds {
  const rows = Math.min(wanted, height);
  return { x, y: y + height - rows, width, height: rows };
}

export const same = (a: Bounds, b: Bounds): boolean =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

/** Whether a strip lies along the whole lower edge of an area, but for what scaled monitors lose by rounding. */
export function liesAlong(b: Bounds, area: Bounds): boolean {
  const edge = lowerEdge(area, b.height);
  const near = (one: number, other: number) => Math.abs(one - other) <= 3;
  return near(b.x, edge.x) && near(b.y, edge.y) && near(b.x + b.width, edge.x + edge.width);
}

/** A taskbar that hides itself comes up when the screen's last rows are touched, so they stay free. */
const TASKBAR_EDGE = 2;

/** What a window may cover of a monitor. */
export function areaOf({ bounds, workArea }: Record<'bounds' | 'workArea', Bounds>, platform: string): Bounds {
  const toTheEdge = workArea.y + workArea.height >= bounds.y + bounds.height;
  return platform === 'win32' && toTheEdge ? { ...workArea, height: workArea.height - TASKBAR_EDGE } : workArea;
}

/**
 * How far up a strip lies that stays on top. Windows puts the lower level behind the taskbar again and again, and then at times
 * behind all else: that is only for a taskbar that hides itself, and so takes no room, since it must come up over the strip.
 */
export const levelOnTop = ({ bounds, workArea }: Record<'bounds' | 'workArea', Bounds>, platform: string) =>
  platform === 'win32' && !same(bounds, workArea) ? 'pop-up-menu' : 'floating';

export function defaultBounds(mode: WindowMode, area: Bounds): Bounds {
  if (mode === 'mini') return lowerEdge(area);
  const height = Math.min(900, Math.round(0.9 * area.height));
  const width = Math.round((9 / 16) * height);
  return {
    x: Math.round(area.x + (area.width - width) / 2),
    y: Math.round(area.y + (area.height - height) / 2),
    width,
    height,
  };
}

/** Whether enough of a window shows in one of the work areas to be seen and grabbed. */
export function visible(b: Bounds | null, areas: Bounds[]): b is Bounds {
  return (
    !!b &&
    areas.some(
      (a) => b.x < a.x + a.width - 40 && b.x + b.width > a.x + 40 && b.y >= a.y - 10 && b.y < a.y + a.height - 40,
    )
  );
}

/** The top at which a strip sits flush on the area's lower edge, or null when it is there already or too far away. */
export function snappedTop(b: Bounds, area: Bounds): number | null {
  const y = area.y + area.height - b.height;
  return b.y !== y && Math.abs(b.y - y) < SNAP ? y : null;
}

/** The bounds that the page asks for, made whole and large enough; null when they are no numbers. */
export function wantedBounds(mode: WindowMode, wanted: unknown): Bounds | null {
  if (typeof wanted !== 'object' || wanted === null) return null;
  const { x, y, width, height } = wanted as Bounds;
  if (![x, y, width, height].every(Number.isFinite)) return null;
  return {
    x: Math.round(x),
    y: Math.round(y),
    width: Math.max(MIN_SIZE[mode].width, Math.round(width)),
    height: Math.max(MIN_SIZE[mode].height, Math.round(height)),
  };
}
