// Agrees with the desktop shell on whether the window is the strip. A plain browser stays in the full layout until the player asks for the
// strip.
import { desk, deskCall } from '../kit/desk';
import { game } from '../kit/game';
import { setMini } from '../strip/mode';
import { buildWindowBar } from './window-bar';

export function followShellMode(): void {
  const shell = desk();
  document.body.classList.toggle('desk', !!shell);
  if (!shell) return;
  buildWindowBar();
  deskCall('onMode', (mode) => setMini(mode === 'mini', true));
  const { onTop, opacity, mini: saved } = game().state?.settings ?? {};
  if (onTop !== undefined && onTop !== null) deskCall('setOnTop', onTop);
  if (opacity) deskCall('setOpacity', opacity);
  const mode = deskCall('getMode');
  if (mode === 'mini' || mode === 'full') setMini(mode === 'mini', true);
  else if (saved) setMini(true);
}
