// The robot of the view as the strip's picture has him: all that has a place of its own is mapped with him, or head and hands would
// go astray.
import type { RobotBody } from '../../../core/records/view';
import { inWide } from '../../surface';
import { refill } from '../../traces';
import type { RobotLike } from '../../types';
import { fxMap, mapX } from '../metrics';

type Copy = RobotLike & { kind?: string };
/** The copy of the last draw. Made in one go: filling a kept record field by field takes several times as long. */
let WIDEBOT: Copy;
const target = { kind: '', x: 0 } as NonNullable<RobotBody['target']>;
const look = { kind: '', x: 0, y: null } as NonNullable<RobotBody['look']>;

export function copyRobot(from: Partial<RobotBody>): Copy {
  WIDEBOT = { ...from } as Copy;
  WIDEBOT.kind = 'robot';
  if (!inWide) return WIDEBOT;
  if (from.target) {
    refill(target, from.target);
    target.x = mapX(from.target.x);
    WIDEBOT.target = target;
  }
  if (from.look) {
    look.kind = from.look.kind;
    look.x = mapX(from.look.x);
    look.y = from.look.y === null || from.look.y === undefined ? null : fxMap(from.look.x, from.look.y)[1];
    WIDEBOT.look = look;
  }
  return WIDEBOT;
}
