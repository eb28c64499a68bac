// The robot rakes the rock garden himself when the player hasn't, in a pattern after his own heart; and what the day's pattern
// means for the night.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { GardenPattern, Point } from '../../core/records/state';
import { state } from '../records';
import { robotHere } from '../robot/body/presence';
import { say } from '../robot/speech';
import { fx } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { closeGarden } from './raking';

const PLOT = CONFIG.LAYOUT.gardenRect;
const LINES = [0, 1, 2, 3];

/**
 * The checks run in order, so a low mood wins over any trait. With kind and brave both 30 the tie
 * goes to waves; with kind 30 and brave 40 the second check fails and lines come out.
 */
function patternOfHeart(): GardenPattern {
  const { mood, kind, brave } = state.robot;
  if (mood < -0.35) return 'chaos';
  if (kind > 25 && kind >= brave) return 'waves';
  if (brave > 25) return 'lines';
  // Circles are also among the three to pick from, so they come out more often than the 0.7
  // suggests.
  return rnd() < 0.3 ? pick<GardenPattern>(['waves', 'lines', 'circles'])! : 'circles';
}

/**
 * The angle runs to 2.2 π over 27 points, a tenth of a turn past the start, so the ring closes
 * with an overlap despite the rounding. Centres are 32 apart and the radius is 9, so neighbouring
 * rings stay clear of each other.
 */
function circle(i: number): Point[] {
  const cx = PLOT.x + 24 + 32 * i;
  const cy = PLOT.y + PLOT.h / 2;
  return Array.from({ length: 27 }, (_, a) => {
    const angle = (2.2 * Math.PI * a) / 26;
    return { x: Math.round(cx + 9 * Math.cos(angle)), y: Math.round(cy + 7.2 * Math.sin(angle)) };
  });
}

function across(i: number, pattern: GardenPattern): Point[] {
  const line: Point[] = [];
  const y0 = PLOT.y + 9 + 13 * i;
  for (let x = PLOT.x + 6; x <= PLOT.x + PLOT.w - 6; x += 4) {
    // The wave depends on x alone, so all four rows swing in step and keep their 13 between them;
    // chaos draws a new offset for every point.
    const off = pattern === 'waves' ? 4 * Math.sin(x / 9) : pattern === 'chaos' ? rint(-5, 5) : 0;
    line.push({ x, y: Math.round(y0 + off) });
  }
  return line;
}

export function robotGarden(): void {
  const { today } = state;
  if (!today) return;
  // A day has one pattern: whoever still holds the rake puts it down.
  closeGarden();
  const pattern = patternOfHeart();
  state.garden.lines = LINES.map((i) => (pattern === 'circles' ? circle(i) : across(i, pattern)));
  today.pattern = pattern;
  today.gardenDone = true;
  journal('j.gardenRobot', { pred: K(`garden.pred.${pattern}`) }, '🪨', 'garden');
  // Pattern and journal entry are already set by now: only the effect and his words need him here.
  if (!robotHere()) return;
  fx('memory', 90, 248);
  say(`robot.garden.${pattern}`);
}

const NIGHTS: Record<GardenPattern, string> = { waves: 'calm', circles: 'rare', lines: 'storm', chaos: 'noisy' };

/** Tonight's kind. */
export function nightType(): string {
  const pattern = state.today?.pattern;
  return pattern ? NIGHTS[pattern] : 'normal';
}
