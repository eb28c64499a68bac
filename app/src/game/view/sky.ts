// The hour that the sky shows.
import { hour } from '../clock/time';
import { R } from '../records';
import { live, ui } from '../shared/calls';

/** The sky follows the game hour smoothly, the short way round; a big jump happens under a fade. */
export function moveSky(dt: number): void {
  const target = (R.cold ? 3.5 : hour()) % 24;
  const dh = ((target - R.hourV + 36) % 24) - 12;
  if (R.snapSky || Math.abs(dh) > 2.5) {
    R.hourV = target;
    if (Math.abs(dh) > 0.5 && live()) ui('flashFade');
    R.snapSky = false;
  } else R.hourV = (R.hourV + dh * Math.min(1, 3 * dt) + 24) % 24;
}
