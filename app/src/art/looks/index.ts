// People drawn from their looks as small passengers: the kept sprites, and the looks' operations for all who draw people.
import type { Look } from '../../actors/look';
import { get } from '../kit';
import { onOtherPassengers, type PassengerPose } from '../passengers';
import type { Surface } from '../surface';
import { drawLook } from './figure';
import { col, lookKey, lookOf, lookParts } from './resolve';

export { lookKey, lookOf, lookParts, randomLook } from './resolve';

const whole = (v: number | undefined) => Math.trunc(v ?? 0);

function poseKey({ bob, legF, arm, sit, bow, wink, walk }: PassengerPose): string {
  return `${whole(bob)}${whole(legF)}${arm || 'd'}${sit ? 1 : 0}${whole(bow)}${wink ? 1 : 0}${walk ? 'w' : ''}`;
}

/** A person in a pose, 18 × 30, facing right, the middle on column 9 and the ground on row 29. */
export function passengerLook(look: Look | null | undefined, pose?: PassengerPose | null): Surface {
  const who = look ?? {};
  const p = pose ?? {};
  // Things in colours of their own make a sprite of their own.
  const extras = [who.umbrella, who.tie, who.capColor].some(Boolean)
    ? `|${who.umbrella ?? ''},${who.tie ?? ''},${who.capColor ?? ''}`
    : '';
  return get(`pl|${lookKey(who)}|${poseKey(p)}${extras}`, 18, 30, (ctx) => {
    const parts = lookParts(who);
    drawLook(ctx, parts, p, {
      tie: col(who.tie, '#c8343e'),
      scarfTie: who.color ? parts.c : '#e0303c',
      capColor: col(who.capColor, parts.c),
      umbrella: col(who.umbrella, '#7fa7d9'),
    });
  });
}

onOtherPassengers((id, pose) => {
  const look = lookOf(id);
  return look && passengerLook(look, pose);
});
