// What was on screen and in mind belonged to the game before: the next one begins without it.
import { CONFIG } from '../../core/config';
import { forgetFormerGame } from '../../core/new-game';
import { R, renewRuntime, state } from '../records';

export function resetRuntime(): void {
  renewRuntime();
  if (state.robot.awake) Object.assign(R.robot, { x: 100, y: CONFIG.LAYOUT.feetY });
  forgetFormerGame();
}
