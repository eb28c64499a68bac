// The finer layers that paint over a street while it is built: wall materials, wear, things at the seams between houses. They build on
// the street, so they join this table while the renderer loads; a street without them is whole.
import type { Ctx } from '../../../art/surface';
import type { DistrictType } from './tables';
import type { FacadeMode, RoofKind, StreetKit, StreetRows, StreetStyle, Surfacing } from './types';

/** A finished house, standing on row 200. */
export interface House {
  X: number;
  w: number;
  mode: FacadeMode;
  st: StreetStyle;
  /** Top of its highest wall. */
  top: number;
  floors: number;
  groundH: number;
  floorH: number;
  wall: string;
  roof: RoofKind;
  roofCol: string;
}

interface FineLayers {
  /** Before a house: chooses the emissive layer that its windows go to. */
  w21Em(kit: StreetKit, X: number, mode: FacadeMode): void;
  /** Over each storey's bare wall. */
  w21Wall(
    kit: StreetKit,
    ctx: Ctx,
    X: number,
    Y: number,
    w: number,
    h: number,
    colour: string,
    wood: boolean,
    ground: boolean,
  ): void;
  /** After a house; makes the first emissive layer current again. */
  w21Facade(kit: StreetKit, ctx: Ctx, house: House): void;
  w21Walls(kit: StreetKit, X0: number, X1: number, wall: string, cap: string): void;
  w21Street(
    kit: StreetKit,
    X0: number,
    X1: number,
    st: StreetStyle,
    type: DistrictType,
    rows: StreetRows,
    surface: Surfacing | undefined,
    road: string,
  ): void;
  w21Platform(kit: StreetKit, pl: number, season: string, id: string): void;
  /** Road markings and a mirror where a lane meets the street. */
  p20Junction(kit: StreetKit, X: number, st: StreetStyle, rows: StreetRows): void;
}

export const fine: Partial<FineLayers> = {};
