// What the page's core asks of the rooms above it. Each may be missing, and so may every member: then that step is skipped.
import type { GameApi } from '../game/api';
import type { Hit } from '../game/hooks';
import { QM } from './qm';
import type { Point } from './records/state';
import type { HintGlow, View } from './records/view';

interface PageInterface {
  init?(): void;
  layout?(): void;
  frame?(dt: number): void;
  /** A first-time card holds the game. */
  paused?(): boolean;
  glow?(): HintGlow | null | undefined;
  inCut?(): boolean;
  skipCut?(): void;
  ftClose?(): void;
  calibrating?(): boolean;
  isOpen?(): boolean;
  isWide?(): boolean;
}

interface PageRenderer {
  init?(canvas: HTMLCanvasElement): void;
  frame?(view: View, dt: number): void;
  toWorld?(x: number, y: number): Point | null | undefined;
  pick?(x: number, y: number): Hit | null | undefined;
}

interface PageSound {
  unlock?(): void;
}

export const game = (): Partial<GameApi> => QM.Game ?? {};
export const ui = (): PageInterface => QM.UI ?? {};
export const renderer = (): PageRenderer => QM.Render ?? {};
export const sound = (): PageSound => (QM.Audio ?? {}) as PageSound;
