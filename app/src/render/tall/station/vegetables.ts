// The vegetable beds below the tall station's garden. Where he works at one, at-work.ts shows it beside him.
import type { Ctx } from '../../../art/surface';
import type { PropView, View } from '../../../core/records/view';
import type { ChoreProp } from '../../shared/station/chores/entries';
import type { ChorePainter } from '../../shared/station/chores/kit';
import { vegetableBeds } from '../../shared/station/chores/vegetable-beds';
import { atFoot } from './at-foot';

/** Between the shrubs there is room for so many, with their middle here. */
const MOST = 2;
const [MIDDLE, GROUND] = [92, 284];

/** A second in which no ripe plant sparkles. */
const CALM = 1;

const { still, moving } = vegetableBeds;
const resting: ChorePainter = { still, moving };
const plants: ChorePainter = { moving };
/** The beds as they were last painted. */
let shown: ChoreProp | null = null;

function propOf({ station }: View): PropView | undefined {
  const props = station?.props;
  for (let i = 0; props && i < props.length; i++) if (props[i].id === 'veg_bed') return props[i];
}

/** Tells what grows in each of them. */
export function eachBed(
  view: View,
  tell: (crop: string | null | undefined, stage: string | number | undefined) => void,
): void {
  const beds = propOf(view)?.beds;
  for (let i = 0; beds && i < beds.length && i < MOST; i++) tell(beds[i].crop, beds[i].stage);
}

export function tallBeds(x: Ctx, view: View): void {
  const prop = propOf(view);
  shown = null;
  if (!prop?.beds?.length) return;
  const beds = prop.beds.slice(0, MOST).map(({ crop, stage }) => ({ crop, stage, wet: false }));
  shown = { ...prop, beds };
  atFoot(x, resting, MIDDLE, GROUND, view, CALM, shown);
}

/** What grows there once more, over what stands behind it. */
export function plantsBefore(x: Ctx, view: View): void {
  if (shown) atFoot(x, plants, MIDDLE, GROUND, view, CALM, shown);
}
