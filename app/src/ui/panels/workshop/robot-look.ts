// The robot as he tries on parts and colours: his picture, and the round buttons of his colours.
import { QM } from '../../../core/qm';
import type { ColorSet } from '../../../data/robot-colors';
import { btn, choose, el, label } from '../../kit/dom';
import { game } from '../../kit/game';

const SIZE = 48;

interface Pose {
  anim: string;
  t: number;
  mood: number;
}

export function paintRobot(canvas: HTMLCanvasElement, pose: Pose): void {
  const { parts, colors, wear, rust } = game().state!.robot;
  try {
    if (QM.Robot?.portrait)
      QM.Robot.portrait(canvas, { ...pose, dir: 1, full: true, parts, colors, wear, rust, scale: 1 });
    else QM.Render?.portrait('robot', canvas);
  } catch (error) {
    console.warn('[workshop] preview', error);
  }
}

export function preview(): HTMLCanvasElement {
  const canvas = el('canvas', 'qmst-prev', null, { width: SIZE, height: SIZE, 'aria-hidden': 'true' });
  paintRobot(canvas, { anim: 'idle', t: 0, mood: game().state!.robot.mood });
  return canvas;
}

/** A colour, with its second one as a dot. */
export function swatch({ id, main, accent }: ColorSet, name: string, action: () => void): HTMLButtonElement {
  const button = btn('', 'qmst-sw', action);
  button.id = `colour-${id}`;
  button.style.setProperty('--main', main);
  button.style.setProperty('--accent', accent);
  return choose(label(button, name), game().state!.robot.colorId === id);
}
