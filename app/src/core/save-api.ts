// The save store as other modules see it through the namespace.
import type { GameState } from './records/state';

/** A backup as the settings list it. */
export interface BackupInfo {
  /** Its local-storage key, or "desk" for the shell's copy. */
  key: string;
  at: number;
  /** Until when it is offered. */
  until: number;
  day: number;
  name: string | null;
  coins: number;
  /** The last program version that this game has seen. */
  ver: string | null;
  src: 'local' | 'desk';
}

export interface SaveApi {
  /** True when a copy was stored or waits for its turn. Stamps the record with the time. */
  save(state: GameState | undefined): boolean;
  /** Writes what waits, at once. */
  flush(): void;
  /** The newest usable game, upgraded; undefined when a new one begins. Fields from later features may still be missing. */
  load(): GameState | undefined;
  /** The game that `load` gave can't be played after all: the next `load` keeps it aside and gives the next copy. */
  refuse(): void;
  /** Leaves "no game" in place of the save. Only for callers that hold a backup. */
  clear(): void;
  hasFile(): boolean;
  /** The newest game is not kept where it should be. The page's own storage takes it even on a full disk, so the shell's file counts, too. */
  unsaved(): boolean;
  persist(): void;
  migrate(save: unknown): GameState | undefined;
  normalize<T extends object>(save: T): T;
  /** The key of the copy made ("desk" when only the shell has it); undefined when nothing was stored. */
  backup(state: GameState | undefined, skipKey?: string): string | undefined;
  /** Newest first. */
  backups(): BackupInfo[];
  peek(key: string): GameState | undefined;
  restore(key: string, pre?: GameState): boolean;
  exportCode(state: GameState): string;
  /** Undefined when the code is not a whole, sound game. */
  importCode(code: string): GameState | undefined;
}
