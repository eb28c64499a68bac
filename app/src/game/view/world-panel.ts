// All that the world panel shows of settlements, radio waves, the train's liveries and cars, holidays and stories.
import type { ById } from '../../core/records/state';
import type { HolidayId } from '../../data/holidays';
import { own } from '../../data/lookup';
import { VIL, VIL_IDS } from '../../data/settlements';
import { fest20 } from '../holidays/calendar';
import { radioAll, radioOn } from '../radio-waves/waves';
import { state } from '../records';
import { type ArcInfo, arcsInfo } from '../story-arcs/arcs';
import { visited } from '../trips/places';

interface SettlementInfo {
  id: string;
  parent: string;
  /** The day it opened. */
  open: number;
  seen: boolean;
  n: number;
  /** Reputation in its city: needed, and reached. */
  rep: number;
  have: number;
}
export interface WorldInfo {
  vil: SettlementInfo[];
  radio: string[];
  radioAll: string[];
  livery: string | null;
  liveries: string[];
  cars: string[];
  refit: ById<number>;
  fest: string | null;
  festNow: HolidayId | null;
  gifts: string[];
  arcs: ArcInfo[];
}

export const festNow = (): HolidayId | null => fest20()?.id ?? null;

/** The panel's data. */
export function v13Info(): WorldInfo {
  const { v13, townRep, train, today } = state;
  return {
    vil: VIL_IDS.map((id) => {
      const { parent, rep } = VIL[id];
      const { open = 0, n = 0 } = own(v13.vil, id) ?? {};
      return { id, parent, open, seen: visited(id), n, rep, have: townRep[parent] ?? 0 };
    }),
    radio: [...radioOn()],
    radioAll: radioAll(),
    livery: v13.liv.cur,
    liveries: [...v13.liv.own],
    cars: [...train.cars],
    refit: { ...v13.refit },
    fest: today?.fest13 ?? null,
    festNow: festNow(),
    gifts: [...v13.gifts],
    arcs: arcsInfo(),
  };
}
