// The renderer and the particle effects as other rooms see them through the namespace.
import type { PageCanvas } from '../art/canvas';
import type { Ctx, Surface } from '../art/surface';
import type { PersonLook } from '../core/records/look';
import type { Point } from '../core/records/state';
import type { Crossing, PhotoView, RideAnchors, View } from '../core/records/view';
import type { Hit } from '../game/shared/things';
import type { BurstId } from './fx/burst-patterns';
import type { KeepsakePainter } from './keepsakes/picture';
import type { PortraitOptions } from './portrait/service';
import type { RideSight } from './ride/shows';
import type { TunnelSpec } from './ride/structures';
import type { StallsAt } from './town/wide/stalls';
import type { TownDistrict } from './town/wide/town';

export type { BurstId } from './fx/burst-patterns';
export type { RideSight } from './ride/shows';
export type ViewMode = 'tall' | 'wide';

/** What lies under a pointer. In the strip also the world point; `x`, `y` are absent where the game has no place for it. */
export interface PickResult extends Hit {
  id: string | number;
}

/** Rows of the tall scene that stay visible in a cropped strip, and how many lines a bubble may have there. */
export interface Band {
  top: number;
  bottom: number;
  lines: number;
}

interface WideInfo {
  /** Page pixels per world pixel at zoom 1. */
  scale: number;
  iw: number;
  ih: number;
  /** Width of the last wide world. */
  world: number;
  zoom: number;
}

/** Always there once the renderer has loaded. */
interface RenderFrame {
  /** Takes the page's canvas for its place and style, and what it was handed over as for drawing. */
  init(canvas: PageCanvas, drawing: OffscreenCanvas): RenderApi;
  frame(view: View | null | undefined, dt?: number): void;
  resize(w?: number, h?: number): void;
  isFixed(): boolean;
  /** Null in the strip: there only `pick` knows what lies under a point. */
  toWorld(cx: number, cy: number): Point | null;
  pick(cx: number, cy: number): PickResult | null;
  fontFamily(hand?: boolean): string;
  pageColor(view?: Partial<View> | null): string;
  setMode(mode: string): ViewMode;
  getMode(): ViewMode;
  wideInfo(): WideInfo;
  /** The strip's depth band. */
  depth(): { near: number; far: number; rows: number };
}

/** The picture of a ride: the game tells it how far the train has rolled, and asks it what stands along the line there. */
interface RidePicture {
  _rideSet(d: number, v: number): void;
  /** From the engine's window to the screen's edge ahead. */
  rideAhead(): number;
  /** Length of the tunnel that begins at t0; 0 for none. */
  tunnelLen(t0: number): number;
  /** The tunnel whose bore holds a point of the line. */
  tunnelAt(p: number, anchors: RideAnchors | null): TunnelSpec | null;
  inTunnel(d: number, x: number, anchors?: RideAnchors | null): boolean;
  rideCrossing(): Crossing | null;
  /** Whether the player can see this from the train now; `region` tells whose view. */
  rideShows(sight: RideSight, region?: string): boolean;
  /** Where the full window's ride shows the robot; null in the strip, which has places of its own. */
  riderAt(): Point | null;
  /** One still sees the robot on his way to where the game already has him. */
  stillComes(): boolean;
  /** The picture still shows the place before, until that of the new one is whole. */
  stillElsewhere(): boolean;
  /** How many columns of the land one sees on each side of the scene; none but in a wide full window. */
  columnsBeside(): number;
  tunnelTypes(): readonly string[];
  /** For a look from the console. */
  rideTunnel(): ReturnType<typeof import('./ride/tunnels/answers').rideTunnel>;
  _tunForce(type?: string, seconds?: number): void;
}

/** Painted by topic. */
interface RenderTopics extends RidePicture {
  /** Where a point of the game is shown: in the full window figures step down before a train, and aside. */
  shownAt(x: number, y: number): readonly [x: number, y: number];
  tallBox(width: number, height: number, scale?: number, left?: number, beside?: number, above?: number): void;
  wrapText(
    ctx: { measureText(text: string): { width: number } },
    text: string,
    maxW: number,
    maxLines: number,
  ): string[];
  photo(view?: View | null, sky?: boolean): PageCanvas | null;
  photoOf(view: PhotoView): PageCanvas | null;
  /** Keeps the station as it looks now, for a picture in two halves once it has changed. */
  rememberBefore(view: View): void;
  beforeAndAfter(view: View): PageCanvas | null;
  shot(view: View | null, pageColor?: string): PageCanvas | null;
  /** Into a canvas, which it answers; without one the kept picture, which nobody may draw on. */
  portrait(id: string, canvas?: PageCanvas | null, options?: PortraitOptions | null): PageCanvas | Surface;
  card(kind: string, data: unknown): PageCanvas;
  CARD_KINDS: readonly string[];
  cardKinds: readonly string[];
  /** Of a place, or with "famous:" before it a person's autograph; 160 × 100. */
  postcard: KeepsakePainter;
  /** Of a place, and of a season after ":"; 48 × 48, and 18 × 18 for canvases up to 24 pixels. */
  stamp: KeepsakePainter;
  /** Of a lunch box, a town or a village; 56 × 44. */
  ekiben: KeepsakePainter;
  EKIBEN_IDS: readonly string[];
  SOUV_IDS: readonly string[];
  /** A thing of the robot's pack, 10 × 10. */
  itemSprite(id: string): Surface;
  /** The station's props at which the robot works. */
  CHORE_IDS: readonly string[];
  passengerFrom(look?: PersonLook, pose?: object | null, canvas?: PageCanvas | null): PageCanvas | Surface;
  ykDraw: typeof import('./yokai/draw').ykDraw;
  /** Tall columns that the camera shows, and where the post box stands. */
  f22Vis(): number[];
  f22Box(): { x: number; stand: number } | null;
  districtAt(x: number, wide?: boolean): string | null;
  townDistricts(): readonly TownDistrict[];
  townStall(): { x: number; z: number } | null;
  /** The column of the door by which the robot leaves his train, or his passengers; null where the street doesn't show it. */
  townDoor(carriage?: boolean): number | null;
  /** Where the robot stands to take a slip; `wx` is the board's middle in the strip's world. */
  townBoard(): { x: number; z: number; wx: number } | null;
  /** The stalls of the last wide town; none before any. */
  stallsAt(): StallsAt;
  CITIES: readonly string[];
  VILLAGES: readonly string[];
}

type Shared = typeof import('./page/shared').shared;
type Inspection = typeof import('./inspection').inspection;
export interface RenderApi extends Shared, RenderFrame, RenderTopics, Inspection {}

/** Particle layers: the world's take the light of the hour, the top ones keep their own colours. */
export type ParticleLayer = 0 | 1;

export interface FxApi {
  /** Density: 1, or 0.3 with reduced effects. */
  lod: number;
  keep: boolean;
  mute: boolean;
  shakeT: number;
  shakeP: number;
  flashA: number;
  flashCol: string;
  /** The field over which ambience spawns, and the row where leaves settle. */
  W: number;
  H: number;
  groundY: number;
  wind: number;
  season: string;
  /** From tall points to the strip's world; null in the tall view. The answer is reused by the next call. */
  map: ((x: number, y: number) => readonly [number, number]) | null;
  emit(
    type: number,
    layer: ParticleLayer,
    x: number,
    y: number,
    vx: number,
    vy: number,
    life: number,
    colour: string,
    size?: number,
    gravity?: number,
    drag?: number,
  ): number;
  puff(
    x: number,
    y: number,
    vx: number,
    vy: number,
    colour: string,
    life: number,
    size?: number,
    drag?: number,
    top?: boolean,
  ): number;
  count(): number;
  clear(): void;
  shake(power?: number): void;
  flash(colour?: string): void;
  offset(out: [number, number]): [number, number];
  update(dt: number): void;
  draw(ctx: Ctx, layer: ParticleLayer): void;
  ringPx(ctx: Ctx, cx: number, cy: number, r: number, w?: number): void;
  /** A named burst at a tall point. */
  burst(kind: BurstId, x: number, y: number): void;
  /** The same at exactly this point of the frame. */
  _burst(kind: BurstId, x: number, y: number): void;
  ambient(view: View, env: { dark: number }, dt: number): void;
  pfx(name: string, x: number, y: number, options?: object): unknown;
  pfxDraw(ctx: Ctx, dt: number): void;
  pfxClear(): void;
}
