// While the station lies in ruins nobody but the robot lives there by day, and the strip is wide. Animals have moved in: each has a place of
// its own, which it keeps all day long. At night yokai take over.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { itStorms } from '../../night/watch/places';
import { acAnimal } from '../../shared/figures/people';
import { SLAY, wLay } from '../../shared/station/layout';
import { n20Roof } from '../../shared/station/living-props';
import { rev21Sg } from '../../shared/station/revival/stages';
import { hidden, WSTB } from '../../traces';

/** From this stage on people have come back. */
const PEOPLE = 3;

interface Dweller {
  id: string;
  coat: number;
  x: number;
  y: number;
  z: number;
  dir: number;
  /** It lives beyond the track: trains pass before it. */
  beyond?: boolean;
  /** What it does by turns, each for some seconds. */
  does: readonly string[];
}
const home = { key: '-', dwellers: [] as Dweller[] };
const TURN = 9;
const HALF = 14;
const [BUCK, BUCK_IN_WINTER, WHITE] = [1, 3, 5];

function moveIn(season: string): void {
  home.key = WSTB.key;
  const { front } = wLay();
  const { items, stream } = SLAY;
  const at = (id: string) => items.find((it) => it.id === id)!;
  const [shrine, cart] = [at('shrine'), at('ramen_stand')];
  const roof = n20Roof(cart.x + cart.w / 2);
  const grazes = { x: stream + 126, y: front - 5, z: 0.2, dir: -1, does: ['eat', 'look', 'eat', 'idle'] };
  const atShrine = { x: shrine.x + 34, y: shrine.g + 1, z: 0.6, dir: -1, beyond: true };
  home.dwellers = [
    { id: 'fox', coat: 0, ...atShrine, does: ['sit', 'look', 'sit', 'groom'] },
    { id: 'deer', coat: season === 'winter' ? BUCK_IN_WINTER : BUCK, ...grazes },
  ];
  if (!roof) return;
  const [x, y] = roof;
  home.dwellers.push({ id: 'cat', coat: WHITE, x, y, z: 0.2, dir: 1, does: ['sleep', 'sleep', 'sit', 'groom'] });
}

const pose = { anim: '', t: 0, dir: 1, z: 0, id: '', variant: 0, shadow: false, alpha: 1 };

/** Those beyond the track are drawn before the train is, the others after it. */
export function dwellers(ctx: Ctx, view: View, t: number, beyond: boolean): void {
  const stage = rev21Sg(view);
  if (stage < 0 || stage >= PEOPLE || env.dark >= 0.5 || itStorms()) return;
  if (home.key !== WSTB.key) moveIn(view.season);
  pose.alpha = Math.min(1, 2 - 4 * env.dark);
  home.dwellers.forEach((one, i) => {
    if (!!one.beyond !== beyond || hidden(one.x - HALF, 2 * HALF)) return;
    pose.anim = one.does[Math.floor(t / TURN + 1.7 * i) % one.does.length];
    pose.t = t + 3 * i;
    pose.dir = one.dir;
    pose.z = one.z;
    pose.variant = one.coat;
    pose.id = `dweller ${i}`;
    acAnimal(ctx, one.x, one.y, one.id, pose);
  });
}
