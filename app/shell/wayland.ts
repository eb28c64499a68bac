// Wayland lets no program choose its own place on the screen or stay on top. Where X11 is there as well, the program starts once more on
// that: setting the switch from inside would come too late.
import { spawn } from 'node:child_process';

const SWITCH = '--ozone-platform';

export const needsX11 = (words: readonly string[], env = process.env, platform: string = process.platform): boolean =>
  platform === 'linux' &&
  env.XDG_SESSION_TYPE === 'wayland' &&
  !!env.DISPLAY &&
  !words.some((word) => word.startsWith(SWITCH));

/** Answers whether another start has taken over. The program as one file must be started as that file, which unpacks itself anew. */
export function startedOnX11(program = process.env.APPIMAGE || process.execPath, [, ...words] = process.argv): boolean {
  // Only Electron chooses between the two.
  if (!process.versions.electron || !needsX11(words)) return false;
  const again = spawn(program, [...words, `${SWITCH}=x11`], { detached: true, stdio: 'ignore' });
  again.on('error', () => {});
  again.unref();
  return again.pid !== undefined;
}
