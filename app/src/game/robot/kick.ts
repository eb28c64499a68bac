// What happens moves him: his mood for a while, or his character a little for good.
import { CONFIG } from '../../core/config';
import { state } from '../records';
import { clamp } from '../shared/maths';

/** An event lifts or lowers his mood for a while. */
export function kick(n: number): void {
  state.robot.kick = clamp((state.robot.kick || 0) + n, -0.6, 0.6);
}

export function axis(name: 'kind' | 'brave', n: number): void {
  state.robot[name] = clamp(state.robot[name] + n, CONFIG.BAL.axisMin, CONFIG.BAL.axisMax);
}
