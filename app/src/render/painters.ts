// The one table through which the renderer's rooms call each other: every painter under its name, each optional. A room
// registers what it has; whoever calls a painter that is missing carries on without that part of the picture.
//
// To bring painters in, write an `index.ts` in your room: a folder in render/ or one below that (`sky/index.ts`,
// `strip/station/index.ts`). The renderer loads each by itself, nothing else need be touched. A painter's name and arguments
// are those of the interfaces below; add a line there for a new one.
//
//   register({ drawStars, drawClouds });              in the room's index.ts
//   paint('drawStars', ctx, env, t);                  a step of a frame: guarded, the context is as before afterwards
//   painters.actorShadow?.(ctx, x, y, 5, 0.25);       inside a step, where a guard for each figure would cost too much
//
// Inside one room files import each other directly. Contexts are those of software surfaces (`Ctx`): no gradients, patterns,
// texts or turning. Light on whole layers is in tint.ts, places in the strip in strip/metrics.ts, what painters leave behind
// for each other in traces.ts: those are imported, not called through here.
import type { ActorState } from '../actors/api';
import type { PageCanvas } from '../art/canvas';
import type { SkyEnv } from '../art/sky';
import type { Ctx, Surface } from '../art/surface';
import type { PersonLook } from '../core/records/look';
import type {
  AnimalView,
  GardenView,
  Highlight,
  HintGlow,
  HomeView,
  Passenger,
  PropView,
  RobotBody,
  SiteView,
  StationTrain,
  StationView,
  TownView,
  TrainState,
  View,
} from '../core/records/view';
import type { RenderApi } from './api';
import { guarded } from './guard';
import type { StripKit } from './ride/strips/kit';
import type { HitRect } from './strip/metrics';
import type { StreetKit } from './town/street/types';
import type { SiteItem } from './traces';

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
type BuildingState = 'ruin' | 'build' | 'done';

/** render/sky: everything above the horizon, in both layouts. */
interface SkyPainters {
  sunPos(hour: number): XY | null;
  moonPos(hour: number): XY | null;
  drawSkyTo(ctx: Ctx, env: SkyEnv, h: number): void;
  drawMountainsTo(ctx: Ctx, env: SkyEnv, season: string, sceneClass: string): void;
  buildClouds(env: SkyEnv, weather: string, sprites?: Surface[]): Surface[];
  drawSunMoon(ctx: Ctx, env: SkyEnv): void;
  drawStars(ctx: Ctx, env: SkyEnv, t: number): void;
  drawClouds(ctx: Ctx, clouds: Surface[], t: number, weather: string, season: string, alpha: number): void;
  skyBirds(ctx: Ctx, t: number, env: SkyEnv): void;
  /** Without `birds` they are left to a later `wBirdsBehind`, which draws them where nothing `hides` them. */
  wSky(ctx: Ctx, view: View, t: number, horizon: number, birds?: boolean): void;
  wBirdsBehind(ctx: Ctx, view: View, t: number, hides: (x: number, y: number) => boolean): void;
  wSunArc(u: number): XY;
  /** Puts the wide sun into SUN. */
  wideSun(): void;
}

/** render/tall: the portrait station, its figures, trains, lights, weather and the window around it. */
interface TallPainters {
  ensureStation(view: View): StaticLayer;
  buildStation(ctx: Ctx, season: string, repairs: View['repairs'], home: HomeView | null): void;
  /** The things that the player has bought for his home and that stand at one depth: back, sign, mid, garland or low. */
  buildHome(ctx: Ctx, season: string, home: HomeView, depth: string): void;
  ensureGarden(view: View): StaticLayer;
  gardenKey(garden: GardenView | undefined): string;
  gardenActive(ctx: Ctx, t: number): void;
  ensureFields(view: View): StaticLayer;
  /** What moves on the paddies' water; the water itself belongs to the still picture. */
  drawWater(ctx: Ctx, t: number): void;
  fieldsCritters(ctx: Ctx, view: View, t: number): void;
  tallVillage(ctx: Ctx, view: View): void;
  tallLife(ctx: Ctx, view: View, t: number, dt: number): void;
  drawRobot(ctx: Ctx, robot: RobotLike, t: number, id?: RigId): void;
  drawNightRobot(ctx: Ctx, view: View, t: number): void;
  robotHit(): void;
  robotHeadX(): number;
  robotHeadY(): number;
  acOk(kind: 'person' | 'animal' | 'yokai'): boolean;
  acPerson(ctx: Ctx, x: number, y: number, look: PersonLook | undefined, o?: ActorOptions): Box;
  acAnimal(ctx: Ctx, x: number, y: number, id: string, o?: ActorOptions): Box;
  acYokai(ctx: Ctx, x: number, y: number, id: string, o?: ActorOptions): Box;
  /** The side on which the robot stands close by: −1, 1, or 0. */
  robNear(x: number, y: number, radius: number): number;
  findFooting(view: View, t: number, scene: string): void;
  /** Those on one side of the line; without a side, all. */
  drawActors(ctx: Ctx, view: View, t: number, noRobot: boolean, side?: 'behind' | 'before'): void;
  hasActors(view: View, noRobot: boolean): boolean;
  drawPassenger(ctx: Ctx, passenger: Partial<Passenger>, t: number, i?: number): void;
  /** With `before`, those that lie before a parked train; else the others. */
  drawPickups(ctx: Ctx, view: View, t: number, before?: boolean): void;
  pickupGlints(ctx: Ctx, view: View, t: number): void;
  drawCat(ctx: Ctx, t: number, cap: boolean): void;
  wires(ctx: Ctx, t: number, key?: string): void;
  birds(ctx: Ctx, t: number, env: SkyEnv): void;
  stBugs21(ctx: Ctx, view: View, t: number): void;
  trainMotion(train: StationTrain | null, dt: number): void;
  drawTrain(ctx: Ctx, train: StationTrain, t: number, view: View): number | undefined;
  trainLights(ctx: Ctx, train: StationTrain, t: number, view: View): void;
  trainThroughFog(ctx: Ctx, train: StationTrain, t: number, foggy: boolean): void;
  lights(ctx: Ctx, view: View, t: number, scene: string): void;
  robotLamps(ctx: Ctx, view: Pick<View, 'robot'>): void;
  godRays(ctx: Ctx, t: number, strength: number, set?: string): void;
  castShadows(ctx: Ctx, view: View): void;
  actorShadow(ctx: Ctx, x: number, y: number, r0: number, alpha: number): void;
  dayGlints(ctx: Ctx, t: number, rails: readonly number[]): void;
  lightPath(ctx: Ctx, cx: number, y0: number, y1: number, t: number, colour: string, alpha: number): void;
  waterPaths(ctx: Ctx, cx0: number, y0: number, y1: number, t: number): void;
  drawSea(ctx: Ctx, y0: number, y1: number, t: number): void;
  rain(ctx: Ctx, view: View, t: number): void;
  fog(ctx: Ctx, view: View, t: number): void;
  wx21Draw(ctx: Ctx, view: View, t: number, wide: boolean): void;
  /** On the page canvas, after the frame stands there. */
  bubbleDraw(view: View): void;
  tallExt(view: View | undefined, scene: string, dt: number): void;
  /** The full window's fill: page pixels per scene pixel and left offset while it is on. */
  tallFill(): { u: number; left: number } | null;
}

/** render/strip: the wide station, its figures, places and weather. */
interface StripPainters {
  /** Draws the home station by day and, with `night`, during the yokai night. */
  wStation(view: View, t: number, dt: number, night: boolean): void;
  wFields(view: View, t: number, dt: number): void;
  wLay(): StationRows;
  /** Lays the station out for the strip's height; the record is refilled by the next call. */
  stationLayout(view: View): StationLayout;
  stationOf(view: View): StationView;
  bState(station: StationView, id: string): { id: string; state: BuildingState; p: number } | null;
  stBKey(station: StationView): string;
  wStationBuild(view: View, w: number, h: number): void;
  /** One sees through this building of the station here. */
  openAt(building: HitRect, x: number, y: number): boolean;
  wWeather(ctx: Ctx, view: View, t: number, puddles?: readonly (readonly number[])[] | null): void;
  wFog(ctx: Ctx, t: number, strength?: number): void;
  wRays(ctx: Ctx, t: number, strength: number, set?: string): void;
  wWisps(ctx: Ctx, x0: number, len: number, y: number, t: number): void;
  wActors(ctx: Ctx, view: View, t: number): void;
  wRobot(ctx: Ctx, robot: Partial<RobotBody>, x: number, y: number, t: number): RobotLike;
  wPassenger(ctx: Ctx, p: Partial<Passenger>, x: number, y: number, t: number, i: number, z: number): void;
  benchAt(view: View): XY | null;
  roofY(x: number, fallback: number): number;
  zWrap<A extends unknown[]>(
    ctx: Ctx,
    x: number,
    y: number,
    z: number,
    draw: (ctx: Ctx, ...args: A) => unknown,
    ...args: A
  ): void;
  robFront(list: { kind?: string; x: number; wy: number }[], robot: unknown): void;
  wPickups(ctx: Ctx, view: View, t: number): void;
  wPickupGlints(ctx: Ctx, view: View, t: number): void;
  /** His bursts at his feet; without a point only the timers run. */
  wEmitters(view: View, dt: number, x?: number, y?: number): void;
  propDraw(ctx: Ctx, prop: PropView, i: number, t: number, dt: number, robotX: number | null): void;
  propY(id: string, i: number): number;
  cosyDraw(ctx: Ctx, view: View, t: number, rows: StationRows, night: boolean): void;
  wResidents(ctx: Ctx, station: StationView, t: number): void;
  wBranch(ctx: Ctx, view: View, t: number, rows: StationRows): void;
  wStationLights(ctx: Ctx, view: View, t: number, night: boolean): void;
  wTrain(ctx: Ctx, view: View, t: number, rail: number): void;
  ownStopT(len: number): number;
  ownStopW(len: number): number;
  /** Boarding at the doors, in both layouts. */
  e22Draw(ctx: Ctx, view: View, t: number, rail: number, wide: boolean): void;
  /** A sprite with its anchor column at x and its last row on the ground. */
  blit(ctx: Ctx, sprite: Anchored, x: number, ground: number): void;
  wPole(ctx: Ctx, x: number, base: number, top: number): void;
  wWires(ctx: Ctx, xs: readonly number[], top: number): void;
  wSnowCaps(ctx: Ctx, layer: string, view: View): void;
  wRails(ctx: Ctx, t: number, rail: number): void;
  wCritters(ctx: Ctx, view: View, t: number, rows: { rail: number; f0: number }): void;
  wNightParade(ctx: Ctx, view: View, t: number, rows: StationRows): void;
  wNightGlow(ctx: Ctx, view: View, t: number): void;
  rev21Sg(view: View): number;
  rev21Bld(
    id: string,
    state: BuildingState,
    season: string,
    p: number,
    mod: number | undefined,
    stage: number,
    tall?: boolean,
  ): Anchored | null;
  rev21Weather(
    canvas: Surface,
    seed: number,
    stage: number,
    wins: readonly (readonly number[])[],
    margin: number,
  ): void;
  /** The stage's traces on the wide station's still layers, before and behind the trains. */
  rev21Wide(
    props: Ctx,
    back: Ctx,
    stage: number,
    o: {
      Ly: StationRows;
      p0: number;
      p1: number;
      pS: BuildingState;
      season: string;
      snow: boolean;
      stOf(id: string): { state: BuildingState; p: number };
    },
  ): void;
  rev21Tall(ctx: Ctx, stage: number, season: string, station: StationView | null): void;
  rev21Dyn(ctx: Ctx, view: View, t: number, wide: boolean): void;
  s16Prep(view: View): void;
  s16Wide(ctx: Ctx, view: View, t: number, dt: number): void;
  s16Tall(ctx: Ctx, view: View, t: number, dt: number): void;
  s16Draw(ctx: Ctx, item: SiteItem, t: number): void;
  /** Tame yokai: those who live at the station join the depth items; each of them, and each who helps, is drawn as one. */
  s16Friends(ctx: Ctx, view: View, t: number, wide: boolean): void;
  s16Yokai(ctx: Ctx, item: SiteItem, t: number, wide: boolean): void;
  s16Glow(ctx: Ctx, t: number): void;
  s16List(view: View): readonly SiteView[] | null;
  s16TallOn(view: View): boolean;
  /** In the strip it is part of the resting picture: while it is in sight it calls `keepMoving`. */
  n20Train(ctx: Ctx, view: View, t: number, wide: boolean, layer: 0 | 1): void;
  n20Props(ctx: Ctx, view: View, t: number, wide: boolean): void;
  /** In the full window, after the train: what of the night's things a parked one would hide. */
  n20Before(ctx: Ctx, view: View, t: number): void;
  n20Glow(ctx: Ctx, view: View, t: number, wide: boolean): void;
  n20Roof(x: number): XY | null;
  v7Station(ctx: Ctx, view: View, t: number, wide: boolean): void;
  /** In the full window, after the train: the festival's guests who stand before it. */
  guestsBefore(ctx: Ctx, view: View, t: number): void;
  v7Glow(ctx: Ctx, view: View, t: number): void;
  v7Bundle(ctx: Ctx, x: number, y: number, dir: number, season: string): void;
  v7Oncoming(ctx: Ctx, progress: number, rail: number): void;
  tallSpecials(ctx: Ctx, station: StationView, season: string): void;
  spLayout(station: StationView, worldWidth: number): SpecialItem[];
  spPut(ctx: Ctx, item: SpecialItem, season: string, x: number, ground: number): void;
  /** The fish of a pond that lies `behind` the trains, or of one before them. */
  v7Koi(ctx: Ctx, t: number, behind: boolean): void;
  f22Find(ctx: Ctx, view: View, t: number, scene: string, post: boolean): void;
  /** In the full window, after the train: the find that a parked one would hide. */
  f22Before(ctx: Ctx, view: View, t: number): void;
  f22Glow(ctx: Ctx, t: number): void;
  f22Station(ctx: Ctx, view: View, t: number, ground: number): void;
  wAnimals(ctx: Ctx, view: View, t: number, scene: string, ground: number): void;
  drawAnimalAt(ctx: Ctx, animal: AnimalView, x: number, y: number, t: number, i: number, z: number): void;
  hintGlowAt(ctx: Ctx, x: number, y: number, r: number, t: number, arrow?: boolean): void;
  /** On the page canvas: bubbles, name tag and thoughts in device pixels; glow and ring through the camera. */
  wBubble(view: View): void;
  wHintGlow(ctx: Ctx, glow: HintGlow, t: number, scene: string): void;
  wHighlight(ctx: Ctx, highlight: Highlight, t: number, scene: string): void;
  /** Photos of the strip, between frames: the robot's polaroid, and the player's picture of the whole world. */
  widePolaroid(): PageCanvas;
  wideShot(view: View | null, pageColour?: string): PageCanvas | null;
}

/** render/ride, render/town, render/interior, render/night, render/cards: whole frames and what they lend to the station. */
interface OtherScenes {
  frameRide(view: View, t: number, dt: number): void;
  /** In the frames between the choice of a trip and its first picture. */
  expectRide(view: View): void;
  frameTown(view: View, t: number, dt: number): void;
  /** Left edges of a tall town's stalls, for their number. */
  stallXs(n: number): readonly number[];
  /** Begins the picture of the town that a ride leads to. */
  tallTownAhead(view: View): void;
  frameCar(view: View, t: number, dt: number): void;
  /** Draws the whole cut-scene onto the page canvas, in either view mode. */
  frameCut(view: View, dt: number): void;
  /** The cut-scene has ended: its pictures can go. */
  cutOver(): void;
  wRide(view: View, t: number, dt: number): void;
  wTown(view: View, t: number, dt: number): void;
  wCar(view: View, t: number, dt: number): void;
  /** Length of the train's carriages when it is shown cut open. */
  cutBoxes(train: TrainState): { len: number };
  wxOverlay(ctx: Ctx, view: View, t: number, ground: number): void;
  ownLayout(train: TrainState | null | undefined): TrainLayout;
  drawOwnTrain(ctx: Ctx, train: TrainState, x: number, rail: number, drawing: OwnTrainDrawing): TrainLayout;
  ownTrainLights(ctx: Ctx, train: TrainState, x: number, rail: number, t: number, dark: number): void;
  trainSmoke(train: TrainState, x: number, rail: number, dt: number, moving: boolean, wind: number): void;
  /** Landscapes in strips that repeat every 360 columns: of the first three destinations, and of a region. */
  rideKit(destination: string, season: string): StripKit;
  regionKit(region: string, season: string): StripKit | undefined;
  ballastStrip(): Surface;
  approachCity(ctx: Ctx, view: View): void;
  wApproach(ctx: Ctx, view: View, foot: number): void;
  nightOverlay(ctx: Ctx, view: View, t: number): void;
  v8Post(view: View, t: number, scene: string, wide: boolean): void;
  v8RideNight(ctx: Ctx, view: View, t: number, tall: boolean): void;
  v8StationBack(ctx: Ctx, view: View, wide: boolean): void;
  /** The barrier's far side; in the strip it rests with the backdrop. */
  v8DomeFar(view: View, t: number): void;
  v8StationLayer(ctx: Ctx, view: View, t: number, wide: boolean): void;
  v8StationGlow(ctx: Ctx, view: View, t: number, wide: boolean): void;
  v8TallFront(ctx: Ctx, view: View, t: number): void;
  v8Visiting(view: View): boolean;
  v8DrawVisit(ctx: Ctx, view: View, t: number): void;
  /** The camera shutter over a tall frame. */
  shutter(ctx: Ctx, k: number): void;
  rareSync(view: View): void;
  wRareGlow(ctx: Ctx, view: View, t: number): void;
  wRareDecor(ctx: Ctx, view: View, t: number, rows: StationRows): void;
  wRareStation(ctx: Ctx, view: View, t: number, rows: StationRows): void;
  wRainbow(ctx: Ctx, t: number): void;
  wHanabi(ctx: Ctx, t: number): void;
  d100On(view: View): boolean;
  wDay100(ctx: Ctx, view: View, t: number, rows: StationRows, night: boolean): void;
  wDay100Glow(ctx: Ctx, t: number): void;
  wBoard(ctx: Ctx, view: View, t: number, rows: StationRows): void;
  wBoardGlow(ctx: Ctx): void;
  choreAdd(prop: PropView, i: number, view: View, t: number, dt: number): void;
  choreList(list: unknown, view: View, t: number, dt: number): void;
  choreDraw(ctx: Ctx, chore: unknown, t: number): void;
  teaSeat(resident: unknown, x: number): boolean;
  v13StationAdd(view: View, t: number, dt: number): void;
  stall14Push(view: View, list: unknown[], place: (x: number) => number): void;
  foundDraw14(ctx: Ctx, item: unknown, t: number): void;
}

/** A figure in the wide town's list, which is sorted by `wy`, the row of its feet. */
export interface TownFigure {
  kind: string;
  x: number;
  wy: number;
  z?: number;
}

/**
 * What the wide town takes from others in every frame; `dy` is the row of the picture on which the street's own row 0 lies. What they paint
 * into the street itself joins it in town/street/fine-layers.ts.
 */
interface TownPainters {
  /** Begins the street of the town that a ride leads to, for a world of this width. */
  townAhead(view: View, width: number): void;
  w21Clouds(ctx: Ctx, kit: StreetKit, t: number, dy: number, view: View): void;
  w21EmDraw(ctx: Ctx, kit: StreetKit, lit: number, dy: number): void;
  p20Wet(ctx: Ctx, kit: StreetKit, view: View, dy: number): void;
  p20Wires(ctx: Ctx, kit: StreetKit, t: number, dy: number): void;
  /** What the wind stirs behind the people, and what moves before them. */
  w21Dyn(ctx: Ctx, kit: StreetKit, t: number, dy: number): void;
  w21Near(ctx: Ctx, kit: StreetKit, t: number, dy: number): void;
  townBoard(
    ctx: Ctx,
    town: TownView,
    kit: StreetKit,
    t: number,
    dt: number,
    farY: number,
    robot: TownFigure | null,
  ): void;
  arcTownPush(view: View, robot: TownFigure, list: TownFigure[]): void;
  arcPerson(ctx: Ctx, figure: TownFigure, x: number, y: number, t: number): void;
  /** The robot's own stall, its customer or a found thing. */
  draw14(ctx: Ctx, figure: TownFigure, t: number): void;
}

export interface Painters extends SkyPainters, TallPainters, StripPainters, OtherScenes, TownPainters {}

/** All registered painters by name. */
export const painters: Partial<Painters> = Object.create(null);

export function register(room: Partial<Painters>): void {
  Object.assign(painters, room);
}

/** What rooms add to the renderer's own interface. They may run before it stands; it takes these over once all have loaded. */
export const offered: Partial<RenderApi> & Record<string, unknown> = {};

export function offer(members: typeof offered): void {
  Object.assign(offered, members);
}

/** Calls a painter, if it is there. When it fails its part is left out; nothing is returned then. */
export function paint<K extends keyof Painters>(
  name: K,
  ...args: Parameters<Painters[K]>
): ReturnType<Painters[K]> | undefined {
  const painter = painters[name] as ((...args: Parameters<Painters[K]>) => ReturnType<Painters[K]>) | undefined;
  return painter && guarded(name, painter, args);
}
