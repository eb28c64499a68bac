// The rock garden before the station, raked by the player in the evening: every stroke leaves a line, and three to five of them
// are the day's omen. Stones from the valley may be set into it. The robot's own raking is in robot-raking.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Point } from '../../core/records/state';
import { phase } from '../clock/time';
import { held } from '../economy/costs';
import { R, state } from '../records';
import { awakeInView } from '../robot/body/presence';
import { addTrust } from '../robot/memories';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { fx, sfx, shake, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { classify, resample } from './patterns';

const { gardenMinLines, gardenMaxLines, gardenMaxStones } = CONFIG.BAL;
const PLOT = CONFIG.LAYOUT.gardenRect;
const MOST_POINTS = 60;
/** The rake is heard on every so many movements. */
const RAKE_HEARD = 12;

export const inGarden = ({ x, y }: Point) => x >= PLOT.x && x <= PLOT.x + PLOT.w && y >= PLOT.y && y <= PLOT.y + PLOT.h;
const rounded = ({ x, y }: Point): Point => ({ x: Math.round(x), y: Math.round(y) });

export const gardenAllowed = () => phase() === 'evening' || phase() === 'night';

export function closeGarden(): void {
  R.garden.mode = false;
  R.garden.cur = null;
}

/** Takes the rake in hand; today's unfinished lines are wiped. */
export function gardenOpen(): boolean {
  if (R.scene !== 'station' || R.night || R.carMode) return false;
  if (!gardenAllowed()) toast('toast.gardenLater', null, '🪨');
  else if (state.today?.gardenDone) toast('toast.gardenDone', null, '🪨');
  else {
    Object.assign(R.garden, { mode: true, tool: 'rake', cur: null });
    state.garden.lines = [];
    sfx('open');
    return true;
  }
  return false;
}

const raking = () => R.garden.mode && R.garden.tool === 'rake';
export const wantsDrag = (x: number, y: number) => raking() && inGarden({ x, y });

function addLine(stroke: Point[]): void {
  const line = resample(stroke.filter(inGarden), 3).slice(0, MOST_POINTS).map(rounded);
  if (stroke.length < 3 || line.length < 3) return;
  const { lines } = state.garden;
  lines.push(line);
  const end = line[line.length - 1];
  fx('dust', end.x, end.y);
  if (lines.length >= gardenMaxLines) gardenFinish();
}

/** The stroke so far; `done` once the player lets go. */
export function drag(points: Point[], done: boolean): void {
  if (!raking()) return;
  if (done) {
    R.garden.cur = null;
    addLine(points);
    return;
  }
  R.garden.cur = points;
  if (--R.rakeT > 0) return;
  R.rakeT = RAKE_HEARD;
  sfx('rake');
}

export function placeStone(x: number, y: number): void {
  const { stones } = state.garden;
  if (held('stone') < 1) toast('toast.noStone', null, '🪨');
  else if (stones.length >= gardenMaxStones) toast('toast.stoneMax', null, '🪨');
  else {
    state.res.stone--;
    stones.push({ ...rounded({ x, y }), kind: Math.floor(rnd() * 3) });
    fx('dust', x, y);
    sfx('stone');
    shake(1);
  }
}

/** Reads the pattern, which closes the garden for today. */
export function gardenFinish(): void {
  const { lines } = state.garden;
  const { today } = state;
  if (!today) return;
  if (lines.length < gardenMinLines) {
    toast('toast.gardenMore', { n: gardenMinLines }, '🪨');
    return;
  }
  const kind = classify(lines);
  today.pattern = kind;
  today.gardenDone = true;
  closeGarden();
  fx('memory', 90, 248);
  sfx('learn');
  state.pending.push({ type: 'garden', kind });
  addTrust(1);
  journal('j.garden', { pred: K(`garden.pred.${kind}`) }, '🪨', 'garden');
  if (awakeInView()) setTimeout(() => say(`robot.garden.${kind}`), 400);
  save();
}

/** Raking is for the evening and the night. */
export function closeGardenByDay(): void {
  if (!gardenAllowed()) R.garden.mode = false;
}
