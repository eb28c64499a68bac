// The tame yokai as the station's picture sees them: friends on their ways, guests in the lantern, what they have made, and who
// works at a building site. All records are refilled in place.
import type { SiteHelper, StationView, YokaiFriendView, YokaiLampView } from '../../core/records/view';
import { V16Y } from '../../data/tame-yokai';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { EMPTY, tenths, zr } from '../shared/maths';
import { wet } from '../weather/now';
import type { FriendWalker } from './types';

const animOf = (w: FriendWalker) => (w.moving ? 'walk' : w.act);

const friends: YokaiFriendView[] = [];
const guests: YokaiLampView['guests'] = [];
const lamp: YokaiLampView = { ...V16Y.LAMP, lit: false, tend: false, guests: [] };
const helpers: SiteHelper[] = [];

function friendsOf(list: YokaiFriendView[]): void {
  list.length = 0;
  for (const { id, key, name, bond, home } of state.yokaiFriends ?? EMPTY) {
    const w = home === 'station' ? R.yk16L?.[key] : undefined;
    if (!w) continue;
    const i = list.length;
    friends[i] ??= {} as YokaiFriendView;
    const v = friends[i];
    v.id = id;
    v.key = key;
    v.name = name;
    v.x = tenths(w.x);
    v.z = zr(w.z);
    v.act = w.act;
    v.anim = animOf(w);
    v.hold = w.hold;
    v.dir = w.dir;
    v.bond = zr(bond);
    v.moving = w.moving;
    list.push(v);
  }
}

function lampView(): YokaiLampView | null {
  lamp.guests.length = 0;
  for (const { id, key, name, tame, home } of state.yokaiFriends ?? EMPTY) {
    if (home !== 'lantern') continue;
    const i = lamp.guests.length;
    guests[i] ??= { id, key, name, tame };
    const v = guests[i];
    v.id = id;
    v.key = key;
    v.name = name;
    v.tame = zr(tame);
    lamp.guests.push(v);
  }
  if (!lamp.guests.length) return null;
  lamp.tend = R.life?.id === 'yk16' && R.life.stage === 'do';
  const h = hour();
  lamp.lit = h >= 17 || h < 6 || lamp.tend;
  return lamp;
}

/** Fills in friends, guests and what they have made. */
export function yk16View(v: StationView): void {
  friendsOf(v.yokaiFriends);
  v.yokaiLamp = lampView();
  v.yokaiDecor = state.v16y?.decor ?? EMPTY;
}

/** A load is only on their shoulders on the way to the site. */
function carried(id: string, w: FriendWalker): string | null {
  if (w.act === 'carry') return w.leg ? w.hold : null;
  return id === 'karakasa' && wet() ? 'umbrella' : null;
}

/** The friends that work at a building site join those who are seen there. */
export function yk16Helpers(site: { id: string }, list: SiteHelper[]): void {
  let n = 0;
  for (const { id, key } of state.yokaiFriends ?? EMPTY) {
    const w = R.yk16L?.[key];
    if (w?.site !== site.id || (w.act !== 'help' && w.act !== 'carry')) continue;
    helpers[n] ??= { yokai: true, look: null, resident: false } as SiteHelper;
    const v = helpers[n++];
    v.id = id;
    v.key = key;
    v.act = w.act;
    v.x = tenths(w.x);
    v.z = zr(w.z);
    v.dir = w.dir;
    v.anim = animOf(w);
    v.hold = carried(id, w);
    list.push(v);
  }
}
