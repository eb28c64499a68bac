// Where building sites lie and, in the full window, a holiday's things between them. Each keeps its place for as long as it is there: what
// comes later makes room.
import { onNewGame } from '../../../core/new-game';
import { STB } from '../../../data/buildings';
import { HOLIDAY_COLUMN } from '../../../data/holidays';
import { own } from '../../../data/lookup';
import { V8 } from '../../../data/wards';
import { state } from '../../records';

/** The columns of the sites, by building; the strip has its own. */
const sites = { strip: new Map<string, number>(), tall: new Map<string, number>() };
/** Today's things, once they have their place. */
const things = { day: 0, x: 0 };
onNewGame(() => {
  sites.strip.clear();
  sites.tall.clear();
  things.day = 0;
});

/** Two columns for a site that can't lie where its building will stand: the second one where another site has the first. */
type Aside = readonly [number, number];

/** Left of this the strip has his parked train, which a scaffold would hide: there such a building rises past the canopy or before it. */
const TRAIN_END = 90;
const BESIDE_TRAIN: Aside = [144, 112];

/** From here on a site and its piles leave the left to a holiday's things, before it the right. */
const MIDDLE = 60;
const BESIDE_THINGS: Record<keyof typeof HOLIDAY_COLUMN, Aside> = { left: [116, 150], right: [34, 92] };

/** These would be cut off at an edge of the full window: there they lie so far in that all is seen, with their piles beside them. */
const SEEN_WHOLE: Readonly<Record<string, number | undefined>> = {
  depot: 120,
  garden: 51,
  water_tower: 152,
  shrine: 38,
  bridge: 44,
  house3: 39,
  house4: 36,
  observatory: 154,
  pagoda: 28,
};
const usualX = (id: string, strip: boolean) => (strip ? undefined : own(SEEN_WHOLE, id)) ?? own(STB, id)?.x;
const columnOf = (id: string) => sites.tall.get(id) ?? usualX(id, false);

/** The large shrine and the bell stand where the things would. */
const BESIDE = 20;
const wardThere = () =>
  Object.keys(state.v8.w).some((id) => Math.abs((own(V8.WARDS, id)?.x ?? 0) - HOLIDAY_COLUMN.left) < BESIDE);

/** The full window's column of today's things. */
export function holidayX(): number {
  if (things.day !== state.day) {
    const site = columnOf(state.station?.cur ?? '');
    const left = site === undefined ? !wardThere() : site >= MIDDLE;
    things.day = state.day;
    things.x = HOLIDAY_COLUMN[left ? 'left' : 'right'];
  }
  return things.x;
}

function aside(x: number, strip: boolean): Aside | null {
  if (strip) return x < TRAIN_END ? BESIDE_TRAIN : null;
  if (!state.today?.fest13) return null;
  const onLeft = holidayX() === HOLIDAY_COLUMN.left;
  return onLeft === x < MIDDLE ? BESIDE_THINGS[onLeft ? 'left' : 'right'] : null;
}

/** Where a building is raised that has perhaps another site beside it. */
export function siteX(id: string, other: string | null | undefined, strip: boolean): number | undefined {
  const places = strip ? sites.strip : sites.tall;
  const known = places.get(id);
  const usual = usualX(id, strip);
  if (known !== undefined || usual === undefined) return known;
  const [first, second] = aside(usual, strip) ?? [usual, usual];
  const taken = other ? (places.get(other) ?? usualX(other, strip)) : undefined;
  const x = taken !== undefined && Math.abs(taken - first) < Math.abs(taken - second) ? second : first;
  places.set(id, x);
  return x;
}
