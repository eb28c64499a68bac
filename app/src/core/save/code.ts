// The export code: a whole game as one line of text that a player can carry to another computer.
import { isRecord } from '../is-record';
import type { GameState } from '../records/state';
import { upgraded } from './migrations';

const PREFIX = 'QM1.';
const CHUNK = 0x8000;

export function exportCode(state: GameState): string {
  const bytes = new TextEncoder().encode(JSON.stringify(state));
  let binary = '';
  for (let i = 0; i < bytes.length; i += CHUNK) binary += String.fromCharCode(...bytes.subarray(i, i + CHUNK));
  return PREFIX + btoa(binary);
}

export function importCode(code: string): GameState | undefined {
  try {
    const packed = String(code ?? '').replace(/\s+/g, '');
    const binary = atob(packed.startsWith(PREFIX) ? packed.slice(PREFIX.length) : packed);
    const text = new TextDecoder().decode(Uint8Array.from(binary, (char) => char.charCodeAt(0)));
    const game = upgraded(JSON.parse(text));
    return game && isRecord(game.robot) && isRecord(game.res) && Number.isFinite(game.day) ? game : undefined;
  } catch {
    return undefined;
  }
}
