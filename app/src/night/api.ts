// The rhythm game as other modules see it through the namespace. Every member may be missing.
import type { Highlight } from '../core/records/view';

export interface NightApi {
  state?: { paused?: boolean } | null;
  update?(dt: number): void;
  /** How far the yokai train's doors stand open. */
  doors?(): number;
  /** Ends a running night as one that the robot handles. */
  abort?(): void;
  release?(src: string): void;
  hint?(): { key: string; [more: string]: unknown } | null;
  actions?(text: (key: string, vars?: Record<string, string | number>) => string): {
    id: string;
    icon: string;
    label: string;
    kind?: string;
  }[];
  act?(id: string): void;
  inputX?(x: number, src?: string): void;
  input?(lane: number, src?: string): void;
  view?(): unknown;
  highlight?(): Highlight | null;
}
