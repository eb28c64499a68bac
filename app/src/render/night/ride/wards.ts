// The train's own wards on a night run: paper charms on the cab, a bell at the front, a red lantern at the end. And the lantern that burns
// in the cab on every such night.
import { glow, P, R, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';

/** The train as it is seen: `mx` turns its columns on the way home. */
export interface NightTrain {
  /** The locomotive's left end. */
  loco: number;
  /** The train's left end, and the row of its roofs. */
  x0: number;
  top: number;
  back: boolean;
  tier: number;
  mx(x: number): number;
}

const { floor, sin } = Math;

export function cabLantern(x: Ctx, { loco, top, mx }: NightTrain, cab: readonly number[], strength: number): void {
  const [X, Y] = [mx(loco + cab[0] + cab[2] - 2), top + cab[1] + 4];
  addDots(glow(13, '#ffb060', 4), X - 13, Y - 13, 0.6 * strength);
  R(x, X - 1, Y - 3, 3, 1, '#2a1a1a');
  R(x, X - 2, Y - 2, 5, 5, '#e8402a');
  R(x, X - 1, Y - 2, 3, 5, '#ff7a3a');
  P(x, X, Y - 1, '#ffe08a');
  R(x, X - 1, Y + 3, 3, 1, '#2a1a1a');
}

type Ward = (x: Ctx, train: NightTrain, t: number, strength: number, dark: number) => void;

const charms: Ward = (x, { loco, top, mx }, _t, strength) => {
  for (const at of [30, 34]) {
    const X = mx(loco + at);
    R(x, X, top + 13, 2, 6, '#f6f0e0');
    P(x, X, top + 15, '#c8343e');
    P(x, X + 1, top + 16, '#c8343e');
  }
  addDots(glow(7, '#fff2c0', 3), mx(loco + 33) - 7, top + 9, 0.45 * strength);
};

/** How much lower the front of each engine is than the first one's. */
const LOWER = [0, 11, 11, 9, 4];

const bell: Ward = (x, train, t, _strength, dark) => {
  const { loco, back, mx, tier } = train;
  const top = train.top + (LOWER[tier] ?? 0);
  const d = back ? -1 : 1;
  const X = mx(loco + 44) - 2 * d;
  const Y = floor(top + 8 + sin(6 * t));
  R(x, X, top + 4, 1, Y - top - 5, '#d8343e');
  R(x, X - 1, Y - 1, 3, 3, '#e8b84a');
  P(x, X - 1, Y - 1, '#fff2a0');
  P(x, X, Y + 1, '#5a3a1a');
  addDots(glow(6, '#ffe27a', 3), X - 6, Y - 6, 0.5 * dark * (0.7 + 0.3 * sin(6 * t)));
  if ((1.3 * t) % 1 < 0.25) x.drawImage(sparkle('#fff6c8'), X + 3 * d - 3, Y - 6);
};

const lantern: Ward = (x, { x0, top, mx }, t, strength) => {
  const X = mx(x0 + 3);
  const Y = floor(top + 14 + sin(2 * t));
  addDots(glow(12, '#ff8a3a', 4), X - 12, Y - 10, 0.6 * strength);
  R(x, X - 2, Y - 4, 5, 1, '#2a1a1a');
  R(x, X - 3, Y - 3, 7, 8, '#e8402a');
  R(x, X - 2, Y - 3, 5, 8, '#ff6a3a');
  R(x, X - 1, Y - 2, 3, 6, '#ffd27a');
  R(x, X - 2, Y + 5, 5, 1, '#2a1a1a');
  P(x, X, Y + 6, '#d8343e');
};

const WARDS: readonly (readonly [ids: readonly string[], ward: Ward])[] = [
  [['ofuda', 'ofuda_cab', 'talisman'], charms],
  [['suzu', 'bell', 'suzu_bell'], bell],
  [['chochin', 'lantern', 'chochin_lamp', 'tochin'], lantern],
];

export function trainWards(
  x: Ctx,
  train: NightTrain,
  owned: readonly string[],
  t: number,
  strength: number,
  dark: number,
): void {
  for (const [ids, ward] of WARDS) if (ids.some((id) => owned.includes(id))) ward(x, train, t, strength, dark);
}
