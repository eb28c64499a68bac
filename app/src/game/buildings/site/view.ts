// The building sites as the station's picture sees them. There are three records, each with its own piles and people, refilled in
// place every frame.
import type { SiteHelper, SiteView, StationView } from '../../../core/records/view';
import { own } from '../../../data/lookup';
import { PASSENGER_LOOK } from '../../../data/passenger-looks';
import { type PileKind, phaseAt, V16 } from '../../../data/sites';
import { R, state } from '../../records';
import { live } from '../../shared/calls';
import { tenths, thousandths, zr } from '../../shared/maths';
import { yk16Helpers } from '../../yokai/view';
import { type BuildSite, site16, site22 } from './active';
import type { Helper } from './helpers';
import { piles16, shortOf } from './piles';
import type { SitePlan } from './plan';

const { PHASES, Z } = V16;
const LAST = PHASES.length - 1;
/**
 * The phases in which the saw horse stands at the site.
 */
const SAWING = new Set<string>(['cut', 'frame', 'walls']);

/** A site's view with what its lists are made of. */
interface Shown {
  view: SiteView;
  /**
   * The lists below keep their records when those in the view get shorter, so a later site can use
   * them again.
   */
  piles: SiteView['piles'];
  helpers: SiteHelper[];
  saw: NonNullable<SiteView['saw']>;
  cart: NonNullable<SiteView['cart']>;
}

const shown = (): Shown => ({
  view: {
    kind: 'building',
    id: '',
    phase: PHASES[0],
    i: 0,
    p: 0,
    pt: 0,
    x: 0,
    z: Z.site,
    side: 1,
    roof: true,
    done: false,
    left: 0,
    second: false,
    piles: [],
    saw: null,
    cart: null,
    helpers: [],
  },
  piles: [],
  helpers: [],
  saw: { x: 0, z: 0 },
  cart: { x: 0, z: 0, kind: 'cart', left: 0, dir: 1 },
});
/**
 * One record for each role, not for each site: the next building overwrites the last one's.
 * Whoever wants a value beyond this frame must copy it.
 */
const SHOWN = { building: shown(), ward: shown(), second: shown() };

function showPiles({ view, piles }: Shown, { o, sd }: BuildSite): void {
  for (let i = 0; i < sd.kinds.length; i++) {
    const kind: PileKind = sd.kinds[i];
    piles[i] ??= { kind, n: 0, max: 0, x: 0, z: 0 };
    const pile = piles[i];
    pile.kind = kind;
    pile.n = o.pl?.[kind] ?? 0;
    pile.max = sd.base[kind];
    pile.x = sd.piles[kind]!.x;
    pile.z = sd.piles[kind]!.z;
    view.piles[i] = pile;
  }
  // Cuts off what a former site with more piles has left: after six piles, a site with two would
  // otherwise still show four old ones.
  view.piles.length = sd.kinds.length;
}

function showCart({ view, cart }: Shown, { o, sd }: BuildSite): void {
  cart.x = sd.cart.x;
  cart.z = sd.cart.z;
  // The cart stands on the middle's side of the piles and faces back to them: for house1 it is at
  // 68 with side -1, so it looks toward 1, where the piles begin at 84.
  cart.dir = -sd.side;
  cart.left = 0;
  for (const kind of sd.kinds) cart.left += shortOf(o, sd, kind);
  view.cart = cart;
}

function showSaw({ view, saw }: Shown, { saw: at }: SitePlan): void {
  saw.x = at.x;
  saw.z = at.z;
  view.saw = saw;
}

function showHelper(as: SiteHelper, helper: Helper): SiteHelper {
  const resident = helper.id !== 'carter';
  // A resident is drawn where his own body is. The helper's record gives the place for the carter,
  // and for a resident who isn't in the list.
  const at = (resident && R.resL.find(({ id }) => id === helper.id)) || helper;
  as.id = helper.id;
  as.look = resident ? (own(PASSENGER_LOOK, helper.id) ?? null) : (helper.look ?? null);
  as.act = helper.act;
  as.x = tenths(at.x);
  as.z = zr(at.z);
  as.dir = at.dir;
  as.anim = at.anim || 'idle';
  as.hold = helper.hold;
  as.resident = resident;
  return as;
}

function showHelpers({ view, helpers }: Shown, site: BuildSite, list: readonly Helper[] | undefined): void {
  // Emptied before the check, so that nobody from an earlier frame stays in the picture when the
  // scene changes.
  view.helpers.length = 0;
  if (!live() || R.scene !== 'station') return;
  if (list)
    for (let i = 0; i < list.length; i++) {
      helpers[i] ??= {} as SiteHelper;
      view.helpers.push(showHelper(helpers[i], list[i]));
    }
  yk16Helpers(site, view.helpers);
}

function showSite(site: BuildSite, as: Shown, list: readonly Helper[] | undefined): SiteView {
  const { kind, id, o, sd, done, second } = site;
  const { view } = as;
  // Must come before showPiles: piles16 brings the counts in the record up to the present
  // progress, and showPiles only reads them. A finished site no longer touches its piles.
  const now = done ? phaseAt(1) : piles16(o, sd);
  view.kind = kind;
  view.id = id;
  view.second = second;
  view.phase = now.phase;
  view.i = done ? LAST : now.i;
  view.p = thousandths(now.inner);
  view.pt = done ? 1 : thousandths(o.p);
  view.x = sd.x;
  view.side = sd.side;
  view.roof = sd.roof;
  view.done = done;
  view.left = done ? R.open16!.until - R.t : 0;
  // Both are taken away first and come back only in their phases, since the view still holds what
  // the last frame put there.
  view.saw = view.cart = null;
  if (done) view.piles.length = 0;
  else showPiles(as, site);
  if (!done && now.phase === 'deliver') showCart(as, site);
  if (!done && SAWING.has(now.phase)) showSaw(as, sd);
  showHelpers(as, site, list);
  return view;
}

/** The robot's building first, then the neighbours' site, then the ward; and the one that he works at. */
export function sitesView16(v: StationView): void {
  const { sites } = v;
  sites.length = 0;
  v.site = null;
  const building = site16('building');
  const finished = building?.done;
  if (building) sites.push(showSite(building, SHOWN.building, R.h16?.list));
  // While the robot's building is having its opening, the neighbours' site isn't shown.
  const second = building && !finished ? site22() : null;
  if (second) sites.push(showSite(second, SHOWN.second, R.h22?.list));
  const ward = site16('ward');
  // The first list of helpers belongs to the building if there is one. Giving it to the ward as
  // well would show the same people twice.
  if (ward) sites.push(showSite(ward, SHOWN.ward, building ? undefined : R.h16?.list));
  // The ward counts as his workplace while his act is the ward; otherwise it is the first site in
  // the list, which is a ward only when there is no building.
  v.site = (state.act?.id === 'ward' && ward ? SHOWN.ward.view : sites[0]) ?? null;
}
