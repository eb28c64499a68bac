import type { ActorState } from '../actors/api';
import type { Surface } from '../art/surface';
import type { RobotBody, View } from '../core/records/view';

export type XY = [x: number, y: number];
/** A sprite with the column that stands on its place. */
export interface Anchored {
  c: Surface;
  ax: number;
}
/** A static picture in daylight colours; a new key says that it was painted anew. */
export interface StaticLayer {
  c: Surface;
  key: string;
}
/** Rows of the wide station. */
export interface StationRows {
  H: number;
  rail: number;
  plat: number;
  front: number;
  /** Far and near walking rows. */
  f0: number;
  f1: number;
}
export interface LayoutItem {
  id: string;
  x: number;
  row: 'back' | 'front';
  g: number;
  w: number;
  h: number;
  lv?: number;
  mod?: number;
}
/** A great building of late days on its place; `x` is the column under its middle. */
export interface SpecialItem extends Omit<LayoutItem, 'row'> {
  row: 'front' | 'hill';
  state: string;
  p: number;
}
export interface StationLayout {
  ww: number;
  pc0: number;
  pc1: number;
  T: number;
  BG: number;
  items: LayoutItem[];
  anchors: Record<string, number | undefined>;
  stream: number;
  nLv: number;
  ter: number;
  hc: number;
  hw: number;
  lamps: number[];
  beds: number[];
}
export interface TrainLayout {
  key: string;
  list: { kind: string; x: number; w: number }[];
  len: number;
}
export interface OwnTrainDrawing {
  wf: number;
  lit: boolean;
  robot?: boolean;
  mood?: number;
  t: number;
  doors?: number;
  rattle?: boolean;
  view?: View;
  /** Under way on the line; on the way home the picture is turned, and what can be read on the train is turned beforehand. */
  trip?: 'out' | 'home';
}
/** Where an actor was drawn: empty when it left nothing, null when its family can't be drawn. */
export type Box = { x: number; y: number; w: number; h: number } | null;
export interface ActorOptions extends ActorState {
  /** The older name of `alpha`. */
  al?: number | null;
  /** How dark the shade is in which a yokai stands, 0..1. */
  dim?: number;
}
/** A robot record or a part of one. */
export type RobotLike = Partial<RobotBody> & { x: number; y: number };
/** Which rig state a drawing uses; false touches none. */
export type RigId = string | false;
export type BuildingState = 'ruin' | 'build' | 'done';

/** A figure in the wide town's list, which is sorted by `wy`, the row of its feet. */
export interface TownFigure {
  kind: string;
  x: number;
  wy: number;
  z?: number;
}
