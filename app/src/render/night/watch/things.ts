// What the robot has beside him at night: a kettle on its brazier, lamp and toolbox, the radio, a writing desk, rice for the shrine.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { coming } from '../../shared/coming';
import { shownColumn } from '../../shared/figures/columns';
import { beforeLine, feetRow } from '../../shared/figures/footing';
import { hisStep, placeRobot } from '../../shared/figures/robot-place';
import { benchAt } from '../../shared/figures/roofs';
import { mapX, zY } from '../../shared/metrics';
import { inWide } from '../../surface';
import { round } from './places';
import { CANDLE, N20R, n20G, n20Src, REPAIR_LAMP, risesFrom } from './record';

type Thing = (ctx: Ctx, X: number, Y: number, step: number) => void;

const IRON = '#34343e';
const tea: Thing = (x, X, Y) => {
  R(x, X - 3, Y - 2, 7, 3, '#8a5a42');
  R(x, X - 3, Y - 2, 7, 1, '#b87a58');
  P(x, X - 3, Y + 1, '#5a3a2c');
  P(x, X + 3, Y + 1, '#5a3a2c');
  R(x, X - 2, Y - 6, 5, 4, IRON);
  R(x, X - 2, Y - 6, 5, 1, '#565664');
  R(x, X - 1, Y - 7, 3, 1, '#4a4a58');
  P(x, X + 3, Y - 5, '#565664');
  P(x, X - 2, Y - 8, IRON);
  P(x, X + 2, Y - 8, IRON);
  P(x, X - 2, Y - 9, IRON);
  P(x, X + 2, Y - 9, IRON);
  P(x, X - 2, Y - 10, IRON);
  P(x, X + 2, Y - 10, IRON);
  R(x, X - 1, Y - 11, 3, 1, IRON);
  n20G(X, Y - 2, 6, '#ff7a3a', 0.5);
  risesFrom('kettle', X + 3, Y - 7);
};

const fix: Thing = (x, X, Y) => {
  R(x, X - 1, Y - 1, 3, 2, '#8a6a3a');
  R(x, X - 1, Y - 5, 3, 4, '#e8d8a8');
  P(x, X, Y - 6, '#8a6a3a');
  P(x, X - 1, Y - 7, '#5a4a32');
  P(x, X + 1, Y - 7, '#5a4a32');
  P(x, X, Y - 8, '#5a4a32');
  R(x, X + 4, Y - 3, 6, 4, '#a8323a');
  R(x, X + 4, Y - 3, 6, 1, '#d85a52');
  R(x, X + 6, Y - 4, 2, 1, '#4a2a2e');
  n20G(X, Y - 3, 12, '#ffd27a', 0.55);
  n20Src(X, Y - 4, REPAIR_LAMP);
};

const radio: Thing = (x, X, Y) => {
  R(x, X - 4, Y - 5, 9, 6, '#7a4a2c');
  R(x, X - 4, Y - 5, 9, 1, '#a86a40');
  R(x, X - 3, Y - 3, 4, 3, '#3a2620');
  P(x, X - 2, Y - 2, '#8a6a4a');
  P(x, X, Y - 2, '#8a6a4a');
  R(x, X + 2, Y - 3, 2, 1, '#fff0c0');
  for (let k = 0; k < 4; k++) P(x, X + 4 + k, Y - 6 - k, '#b8bcc8');
  n20G(X + 2, Y - 3, 4, '#ffe27a', 0.6);
  risesFrom('radio', X, Y - 9);
};

const note: Thing = (x, X, Y) => {
  R(x, X - 4, Y - 5, 9, 2, '#8a5a36');
  R(x, X - 4, Y - 5, 9, 1, '#b07a4c');
  R(x, X - 4, Y - 3, 1, 4, '#5a3a24');
  R(x, X + 4, Y - 3, 1, 4, '#5a3a24');
  R(x, X - 3, Y - 3, 7, 1, '#6a4429');
  R(x, X - 3, Y - 6, 4, 1, '#f4f0e4');
  R(x, X + 3, Y - 7, 1, 2, '#f0e8d0');
  n20G(X + 3, Y - 9, 8, '#ffb060', 0.55);
  n20Src(X + 3, Y - 9, CANDLE);
};

const riceBall = (x: Ctx, X: number, Y: number) => {
  R(x, X, Y - 1, 2, 2, '#f8f8f4');
  P(x, X, Y, '#2a3a30');
  P(x, X + 1, Y, '#2a3a30');
};
const offer: Thing = (x, X, Y, step) => {
  if (step < 1) return;
  R(x, X - 3, Y, 6, 1, '#a8743e');
  riceBall(x, X - 3, Y - 1);
  riceBall(x, X + 1, Y - 1);
  P(x, X, Y - 3, '#f8f8f4');
};

const THINGS: ReadonlyMap<string, Thing> = new Map([
  ['tea', tea],
  ['fix', fix],
  ['radio', radio],
  ['note', note],
  ['offer', offer],
]);

const BESIDE_BENCH = 15;
const BESIDE_HIM = 13;
const spot: [x: number, y: number] = [0, 0];

function place(view: View, tx: number): typeof spot {
  const robot = view.robot!;
  const { occ } = view.n20!;
  spot[1] = inWide ? zY(robot.z ?? 0.5) : feetRow(robot);
  if (occ !== 'tea') {
    spot[0] = round(inWide ? mapX(tx) + hisStep(view, robot) : tx);
    return spot;
  }
  const bench = inWide ? benchAt(view) : null;
  spot[0] = bench
    ? bench[0] + BESIDE_BENCH
    : round(inWide ? placeRobot(view, robot).x : shownColumn(robot)) + BESIDE_HIM;
  if (bench) spot[1] = bench[1];
  return spot;
}

/** What he has set out, or had until a moment ago. */
const out = { occ: '', X: 0, Y: 0, step: 0, before: false, k: 0, t: Number.NaN };
/** Seconds in which he sets it out or packs it up. */
const PACKS = 0.6;

/** In the full window he crosses the line before a train, and his things with him. */
export function robotThings(ctx: Ctx, view: View, t: number, before: boolean): void {
  const { robot, n20 } = view;
  const busy = !!robot && n20?.stage === 'do' && THINGS.has(n20.occ ?? '');
  if (busy) {
    const [X, Y] = place(view, n20.tx);
    Object.assign(out, { occ: n20.occ, X, Y, step: n20.step, before: !inWide && beforeLine(robot) });
  }
  if (before !== out.before) return;
  const seen = coming(out, busy, t, PACKS);
  if (!seen) return;
  const { occ, X, Y, step } = out;
  if (occ !== 'offer') {
    ctx.globalAlpha = 0.28 * seen;
    R(ctx, X - 4, Y + 1, 9, 1, '#140c24');
  }
  ctx.globalAlpha = seen;
  const { gn } = N20R;
  THINGS.get(occ)!(ctx, X, Y, step);
  for (let i = gn; i < N20R.gn; i++) N20R.g[i][4] *= seen;
  ctx.globalAlpha = 1;
}
