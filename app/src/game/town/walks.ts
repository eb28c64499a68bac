// His walks: to one of a town's sights, or out of the train where it stops for the view. Each may bring one photo, and some
// sights have something of their own in store.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, AlbumPhoto, Walk, WeatherId } from '../../core/records/state';
import { firstTime } from '../intro/first-events';
import { later } from '../moments/record';
import { putInAlbum, shutter, takePhoto } from '../photos/album';
import { v12Walk } from '../quests/on-the-way';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { addXp } from '../robot/level/level';
import { hasSkill } from '../robot/level/skills';
import { say, vk } from '../robot/speech';
import { rideShows, townShows } from '../robot/thoughts/in-view';
import { gainWear } from '../robot/wardrobe';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { inEnglish, K, T } from '../shared/texts';
import { placeOf, regionOf } from '../trips/places';

const { XP } = CONFIG;
const MISSED = 0.15;
const BAD_WEATHER = new Set<WeatherId>(['rain', 'heavy_rain', 'snow', 'fog', 'storm']);
/** What the journal keeps of a walk. */
type WalkRecord = {
  town: string;
  spot: string;
  pid: string | null;
  ride: boolean;
  /** The key of the place's name. */
  key?: string;
  /** A temple's stamp, and the fortune drawn there. */
  seal?: true;
  omikuji?: string;
  fuji?: true;
  gold?: true;
  /** Deer fed. */
  deer?: number;
  egg?: true;
};

const once = (flag: string) => {
  state.flags[flag] ??= state.day;
};

function temple(town: string, x: WalkRecord): void {
  if (!Object.hasOwn(state.seals, town)) {
    state.seals[town] = state.day;
    x.seal = true;
  }
  if (rnd() >= 0.4) return;
  x.omikuji = rnd() < 0.2 ? 'daikichi' : pick(['kichi', 'chukichi', 'shokichi']);
  if (x.omikuji === 'daikichi') once('daikichi');
}

const LANDMARKS: Partial<Record<string, (x: WalkRecord) => void>> = {
  kyoto: () => once('senbon'),
  hakone(x) {
    if (state.today?.weather !== 'clear') return;
    once('fuji');
    x.fuji = true;
  },
  kanazawa(x) {
    const wear = placeOf('kanazawa')?.walkWear;
    if (wear) gainWear(wear);
    once('kinpaku');
    x.gold = true;
  },
};

/** What only this place has. */
function sights(town: string, spot: string, x: WalkRecord): void {
  if (spot === 'landmark') {
    if (placeOf(town)?.temple) temple(town, x);
    LANDMARKS[town]?.(x);
  }
  if (town === 'nara' && spot !== 'street') {
    const fed = rint(2, 4);
    state.cnt.deer += fed;
    x.deer = fed;
  }
  if (town === 'hakone' && spot === 'nature') {
    state.cnt.eggs++;
    x.egg = true;
  }
  v12Walk(town, spot);
}

/** The key of the place's name: on the way it is a view. */
const placeKey = (a: Activity, { town, spot, ride }: Walk) =>
  ride ? `spot.view.${a.data.region ?? regionOf(town)}` : `spot.${town}.${spot}`;

/** Seconds until the train has come to a stand and he is outside. */
const STEPS_OUT = 3.6;
/** The line that names the place. */
const NAMES_IT = 'walk.say.0';

function remark(a: Activity, walk: Walk, place: string): void {
  if (!live() || !state.robot.awake || !robotHere()) return;
  const legend = `legend.${walk.town}`;
  if (!walk.ride && walk.spot === 'landmark' && inEnglish(legend)) {
    say(legend, null, 5);
    return;
  }
  let line = vk('walk.say');
  // The train stops where it stops, and a street has not all of its town: what the place is known for may not be in sight.
  const shown = walk.ride ? rideShows('view', a.data.region) : townShows(walk.town, walk.spot);
  if (line === NAMES_IT && !shown) line = vk('walk.say');
  if (walk.ride) later({ at: R.t + STEPS_OUT, talk: T(line, { place: T(place) }) });
  else say(line, { place: T(place) }, 3.5);
}

export function walkStart(
  a: Activity,
  town: string,
  spot: string,
  onRide = false,
  pid: string | null = null,
  sure = false,
): void {
  const walk: Walk = { town, spot, pid, shot: false, ride: onRide, sure };
  a.walk = walk;
  firstTime('first_walk');
  state.stats.walks++;
  addXp(XP.walk);
  const x: WalkRecord = { town, spot, pid, ride: onRide };
  if (!onRide) sights(town, spot, x);
  const place = placeKey(a, walk);
  x.key = place;
  const vars = { place: K(place), who: pid ? K(`p.${pid}.name`) : '' };
  journal(pid ? 'j.walkWith' : 'j.walk', vars, onRide ? '🌄' : '📷', 'walk', x);
  remark(a, walk, place);
}

export function walkEnd(a: Activity): void {
  a.walk = null;
}

function photoOf(a: Activity, { town, spot, ride, pid }: Walk): AlbumPhoto {
  const region = ride ? a.data.region : undefined;
  return takePhoto({ town, spot, scene: ride ? 'ride' : 'town', region, pid });
}

/** The walk's one photo; a hand that isn't trained misses it now and then. */
export function walkPhoto(a: Activity): void {
  const { walk } = a;
  if (!walk || walk.shot) return;
  walk.shot = true;
  if (!walk.sure && !hasSkill('photo') && rnd() < MISSED) return;
  const photo = photoOf(a, walk);
  putInAlbum(photo);
  shutter(photo);
  const bad = BAD_WEATHER.has(photo.weather);
  const vars = { place: K(placeKey(a, walk)), wx: bad ? K(`wx.adj.${photo.weather as string}`) : '' };
  journal(bad ? 'j.photoWx' : 'j.photo', vars, '📸', 'photo', { ph: photo.id });
}
