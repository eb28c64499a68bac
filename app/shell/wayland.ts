// Wayland lets no program choose its own place on the screen or stay on top. Where X11 is there as well, the program starts
// once more on that: setting the switch from inside would come too late.
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { programFile } from './program';

const SWITCH = '--ozone-platform';

/** A display may be named where none answers, and a start on that would end at once. The machine's own are sockets in one folder. */
function answers(display: string, sockets: string): boolean {
  const [, number] = /^(?:unix)?:(\d+)/.exec(display) ?? [];
  return !!number && existsSync(join(sockets, `X${number}`));
}

export const needsX11 = (
  words: readonly string[],
  env = process.env,
  platform: string = process.platform,
  sockets = '/tmp/.X11-unix',
): boolean =>
  platform === 'linux' &&
  env.XDG_SESSION_TYPE === 'wayland' &&
  answers(env.DISPLAY ?? '', sockets) &&
  !words.some((word) => word.startsWith(SWITCH));

/** Answers whether another start has taken over. */
export function startedOnX11([, ...words] = process.argv): boolean {
  // Only Electron chooses between the two.
  if (!process.versions.electron || !needsX11(words)) return false;
  const again = spawn(programFile(), [...words, `${SWITCH}=x11`], { detached: true, stdio: 'ignore' });
  again.on('error', () => {});
  again.unref();
  return again.pid !== undefined;
}
