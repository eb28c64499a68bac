// The finer layers that paint over a street while it is built: wall materials, wear, things at the seams between houses. They build on
// the street, so they join this table while the renderer loads; a street without them is whole.
import type { Ctx } from '../../../art/surface';
import type { DistrictType } from './tables';
import type {
  FacadeMode,
  LayoutDistrict,
  Painting,
  RoofKind,
  StreetKit,
  StreetRows,
  StreetStyle,
  Surfacing,
} from './types';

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
  /** Before anything of the street is painted, and when all of it is. */
  w21Init(kit: StreetKit, id: string): void;
  w21Done(kit: StreetKit): Painting;
  /** When the far country stands and nothing before it. */
  w21Far(kit: StreetKit): void;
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
  /** After a thatched farmhouse; `thatchTop` is its roof's highest row, `top` that of its walls. */
  w21Farm(kit: StreetKit, ctx: Ctx, X: number, top: number, w: number, wallH: number, thatchTop: number): void;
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
  /** After a district with its street and the things before it: what one photographs there, and what only this place has. */
  p20District(kit: StreetKit, district: LayoutDistrict, st: StreetStyle, rows: StreetRows): void;
  w21Unique(kit: StreetKit, district: LayoutDistrict, st: StreetStyle, rows: StreetRows): void;
  /** After all districts and joints: the wires that don't move. */
  p20Baked(kit: StreetKit): void;
  /** Road markings and a mirror where a lane meets the street. */
  p20Junction(kit: StreetKit, X: number, st: StreetStyle, rows: StreetRows): void;
}

export const fine: Partial<FineLayers> = {};
