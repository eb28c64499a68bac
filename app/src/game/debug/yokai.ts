// Console operations on the tame yokai: one comes along, they grow tame at once, days go by.
import { V16Y } from '../../data/tame-yokai';
import { R, state } from '../records';
import { pick } from '../shared/maths';
import { yk16Catch } from '../yokai/catching';
import { yk16Day } from '../yokai/days';
import { mayBefriend, yk16Fx, ykHome, ykLamp } from '../yokai/friends';
import { yk16Free } from '../yokai/home';
import { yk16Info } from '../yokai/info';
import { addChanges, addTools, settled } from './console';

/**
 * A kind that may not be befriended, or none, is replaced by a random one. The call gets a made-up
 * result of rank S in which nobody was hit.
 */
function catchYokai(kind?: string, auto = false) {
  settled();
  const id = kind && mayBefriend(kind) ? kind : pick(V16Y.KINDS)!;
  R.yk16f = id;
  try {
    const nobodyHit = { run: {}, gold: [] };
    return yk16Catch({ rank: 'S', difficulty: 'normal', yokai: [id], catch16: nobodyHit, auto }, auto);
  } finally {
    // Cleared even when the catch throws, so that the chosen kind does not carry over into a later
    // one.
    R.yk16f = null;
  }
}

/**
 * Without a key it frees every guest at the lamp. The flag holds only while the loop runs.
 */
function tameNow(key?: string): string[] {
  R.yk16now = true;
  try {
    for (const guest of ykLamp()) {
      if (key && guest.key !== key) continue;
      guest.tame = 1;
      yk16Free(guest.key);
    }
  } finally {
    R.yk16now = false;
  }
  return ykHome().map((friend) => `${friend.key}:${friend.id}`);
}

/**
 * Three days add 3/12 = 0.25 to a bond, which stops at 1. `yk16Day` runs once, however large `n`
 * is.
 */
function ykDays(n = 1) {
  for (const friend of ykHome()) {
    friend.bond = Math.min(1, friend.bond + n / 12);
    friend.decT -= n;
  }
  if (state.station) yk16Day();
  return yk16Info();
}

addChanges({ catchYokai, tameNow, ykDays });
addTools({ ykInfo: yk16Info, ykFx: yk16Fx });
