// The soft horn on the way.
import { rnd } from '../../core/chance';
import { horn22 } from '../animals/animals';
import { R } from '../records';
import { audio, live, sfx } from '../shared/calls';

/** The soft horn on the way, never within half a minute of another horn. */
export function hornSoft(reason: string): boolean {
  if (!live()) return false;
  const ago = audio('hornAgo') ?? 1e9;
  const since = R.hornT11 === undefined ? Number.POSITIVE_INFINITY : R.t - R.hornT11;
  if (since < (R.hornGap11 ?? 30) || ago < 30) return false;
  R.hornT11 = R.t;
  R.hornGap11 = 30 + rnd() * 10;
  R.hornWhy = reason;
  sfx('hornSoft');
  horn22();
  return true;
}
