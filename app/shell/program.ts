// The file by which the game can be started again.
import { realpathSync } from 'node:fs';

/**
 * The program as one file unpacks itself to a new place at every start: what counts is where that file lies. Another such
 * program, a terminal perhaps, leaves its own name to whatever it starts.
 */
export function programFile({ APPIMAGE, APPDIR } = process.env, running = process.execPath): string {
  try {
    if (APPIMAGE && APPDIR && running.startsWith(`${realpathSync(APPDIR)}/`)) return APPIMAGE;
  } catch {
    // The other program has gone.
  }
  return running;
}
