// Which finds fit the place, the season, the hour and the weather, and which of them comes next: rather one that isn't in the notes yet.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Phase, SeasonId, WeatherId } from '../../core/records/state';
import { type Find, NOTES } from '../../data/finds';
import type { FindId } from '../../data/ids';
import { isOneOf, own } from '../../data/lookup';
import { season } from '../clock/season';
import { phase } from '../clock/time';
import { R, state } from '../records';
import type { Runtime } from '../runtime';
import { weighted } from '../shared/maths';
import { wet } from '../weather/now';
import { f22R, f22S } from './record';

const { newK, oldSkip } = CONFIG.FINDS22;
const HUNGRY = 2.5;

export interface Setting {
  sc: Runtime['scene'];
  se: SeasonId;
  ph: Phase;
  wx: WeatherId;
  /** In a town scene. */
  town: string | null;
}

/** Where and when the player looks now. */
export const f22Ctx = (): Setting => ({
  sc: R.scene,
  se: season(),
  ph: phase(),
  wx: state.today?.weather ?? 'clear',
  town: R.scene === 'town' ? (state.act?.town ?? null) : null,
});

/** Its place in a scene; from the train only what flies can be seen. */
export const f22Pl = ({ pl, plRide }: Find, sc: string): Find['pl'] | undefined =>
  sc === 'ride' ? (plRide ?? (pl === 'air' ? pl : undefined)) : pl;

const lists = <T>(list: readonly T[] | undefined, one: T) => !list || list.includes(one);

/** Whether a find may show itself in this setting. */
export function f22Fits(f: Find, { sc, se, ph, wx, town }: Setting): boolean {
  if (wx === 'typhoon' || !isOneOf(f.sc, sc) || !f22Pl(f, sc)) return false;
  if (!lists(f.se, se) || !lists(f.ph, ph) || !lists(f.wx, wx)) return false;
  if (sc === 'town' && !lists<string | null>(f.town, town)) return false;
  return !(f.pl === 'air' && f.cat === 'bug' && (wet(wx) || wx === 'snow'));
}

/** Null when nothing fits, or when everything that fits is known and it rather waits. */
export function f22Pick(setting: Setting, force = false): FindId | null {
  const live = f22R();
  const { seen, shop } = f22S();
  let fits = NOTES.FINDS.filter((f) => f22Fits(f, setting));
  const fresh = fits.filter(({ id }) => !live.rec.includes(id));
  if (fresh.length) fits = fresh;
  else if (fits.length > 1) fits = fits.filter(({ id }) => id !== live.last);
  if (!fits.length) return null;
  const known = ({ id }: Find) => !!own(seen, id);
  if (!force && fits.every(known) && rnd() < oldSkip) {
    live.skip = true;
    return null;
  }
  const fed = ({ cat }: Find) => shop.feed > 0 && (cat === 'bird' || cat === 'critter');
  return weighted(fits, (f) => (f.w ?? 1) * (known(f) ? 1 : newK) * (fed(f) ? HUNGRY : 1), rnd).id;
}
