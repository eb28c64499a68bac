// How a passer-by of a town looks: dressed for the place, with an umbrella when it rains, and the same person from frame to frame.
import { flipped } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { acPerson } from '../../shared/figures/people';
import { umbrella } from '../pieces';
import { CROWD, type Walker } from './crowd';

/** For each place, the look and the rig of each of the fourteen. */
const looks = new Map<string, readonly string[]>();
function looksOf(place: string): readonly string[] {
  let all = looks.get(place);
  if (!all) {
    all = CROWD.map(({ v, i }) => `tf|${place}|${v}|${i}`);
    looks.set(place, all);
  }
  return all;
}
const RIGS = CROWD.map(({ i }) => `ctf${i}`);

const options = { anim: 'walk', t: 0, dir: 1, id: '', moving: true, alpha: 1 };

/** `sprite` is the plain picture for where people have no rig; its feet are two rows above its lower edge. */
export function drawWalker(
  ctx: Ctx,
  who: Walker,
  place: string,
  t: number,
  rain: boolean,
  sprite: (who: Walker) => Surface,
): void {
  if (who.alpha <= 0) return;
  options.anim = rain ? 'umbrella' : 'walk';
  options.t = t;
  options.dir = who.dir;
  options.id = RIGS[who.i];
  options.alpha = who.alpha;
  if (acPerson(ctx, who.x, who.y, who.look ?? (who.who || looksOf(place)[who.i]), options)) return;
  const picture = sprite(who);
  const x = Math.round(who.x);
  const top = who.y + 2 - picture.height;
  ctx.globalAlpha = 0.25 * who.alpha;
  oval(ctx, x, who.y, 4, 1, '#1a1428');
  ctx.globalAlpha = who.alpha;
  ctx.drawImage(who.dir < 0 ? flipped(picture) : picture, x - picture.width / 2, top);
  if (rain) umbrella(ctx, x, top - (picture.width > 10 ? 5 : 6), who.v);
  ctx.globalAlpha = 1;
}
