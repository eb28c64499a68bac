// The window's configuration: its mode, remembered places, and the picked music folder, kept as one small file.
import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Bounds, WindowMode } from '../src/core/bridge';
import { wantedBounds } from './bounds';

interface WindowConfig {
  mode: WindowMode;
  full: Bounds | null;
  mini: Bounds | null;
  /** The strip lies along its screen's whole lower edge, and follows that. */
  along?: boolean;
  onTop: boolean;
  opacity: number;
  v: 7;
  musicDir?: string;
}

const defaults: WindowConfig = { mode: 'mini', full: null, mini: null, onTop: true, opacity: 1, v: 7 };

export const cfg: WindowConfig = { ...defaults };
let file = '';

/** The window's opacity for any stored or sent value: 1 when it says nothing, else between 0.4 and 1. */
export const opacityOf = (value: unknown) => Math.min(1, Math.max(0.4, Number(value) || 1));

/** What a stored configuration means today; older formats only keep the full window's place and the strip's manner. */
export function configOf(text: string): WindowConfig {
  let stored: Partial<Omit<WindowConfig, 'v'>> & { v?: unknown };
  try {
    stored = JSON.parse(text);
  } catch {
    return { ...defaults };
  }
  if (typeof stored !== 'object' || stored === null) return { ...defaults };
  // No window opens at a place that is no place.
  const full = wantedBounds('full', stored.full);
  const mini = wantedBounds('mini', stored.mini);
  // The game always opens as the strip; the full window comes on request.
  if (stored.v === 6 || stored.v === 7) return { ...defaults, ...stored, full, mini, v: 7, mode: 'mini' };
  return { ...defaults, full, onTop: stored.onTop !== false, opacity: stored.opacity || 1 };
}

export function loadCfg(folder: string): void {
  file = join(folder, 'window.json');
  let text = '';
  try {
    text = readFileSync(file, 'utf8');
  } catch {
    // First start: the defaults hold.
  }
  Object.assign(cfg, configOf(text));
}

export function saveCfg(): void {
  try {
    // Written aside, because a program that is killed halfway would forget the music folder and all places.
    writeFileSync(`${file}.tmp`, JSON.stringify(cfg));
    renameSync(`${file}.tmp`, file);
  } catch {
    // The window works as well without a memory.
  }
}
