// A village in the full window: the part of its own wide street around the landmark. Both views, of the street and of the landmark, share
// one crop, and the street behind it is painted for it alone, so that the strip keeps its own.
import { mix } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import type { SeasonId } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import { LEFT_OUT } from '../../page/box';
import { w21Near } from '../details/quiet-motion';
import { p20Wires } from '../details/wires';
import type { Light } from '../landmarks';
import { paintCars } from '../street/amid';
import type { StreetKit } from '../street/types';
import type { CityBuilder } from '../tall/cities/brush';
import { clearPlace, type NearEdge, newEdge } from '../tall/near-edge';
import { nearPath, nearSnow } from '../tall/near-ground';
import { SEAMS } from '../tall/slots';
import { paintStreet } from '../wide/build';
import { styleOf } from '../wide/layout';
import { townFlags } from '../wide/lights';

const SCENE_W = 180;
const H = 320;
/** The street that is painted, and the rows by which it lies lower in the picture. */
const STREET = { ww: 540, pl: 18, D: 72, vis: 72, even: true };
const DOWN = 6;
/** The first row below the street: its near edge stands here. */
const FOOT = 200 + STREET.D + DOWN;

interface Crop {
  back: Surface;
  front: Surface;
  em: Surface;
  lights: Light[];
  edge: NearEdge;
}

/** Water that stands still, wherever the street leaves an opening for it. */
export function water(back: Surface, kit: StreetKit, sx: number, down = DOWN): void {
  const W = back.width;
  const x = back.getContext();
  for (const [x0, x1, y0, y1] of kit.canalX ? [...kit.waterX, kit.canalX] : kit.waterX) {
    if (x1 < sx || x0 > sx + W) continue;
    for (let y = y0; y < y1; y++) {
      R(x, x0 - sx, y + down, x1 - x0, 1, mix('#7aa8c0', '#2e5a78', (y - y0) / Math.max(1, y1 - y0)));
    }
  }
}

/** Here the painted sky ends: what is still open below it is far land in the haze. */
const SKY_ENDS = 170;

/** Its colour behind a street. */
export const hazyGround = (id: string): string => mix(styleOf(id).road, '#6a7a5a', 0.45);

/** Hazy ground wherever the street leaves a hole below its skyline. */
export function closeGaps(back: Surface, front: Surface, haze: string): void {
  const x = back.getContext();
  const W = back.width;
  for (let i = 0; i < W; i++) {
    let land = false;
    for (let y = 146 * W + i; y < 210 * W; y += W) {
      if (back.px[y] !== 0) land = true;
      else if (land || front.px[y] !== 0 || y >= SKY_ENDS * W) R(x, i, Math.floor(y / W), 1, 1, haze);
    }
  }
}

/** Wires and water wheel as they stand without wind. */
function hangWires(fx: Ctx, kit: StreetKit, sx: number): void {
  fx.save();
  fx.translate(-sx, 0);
  p20Wires(fx, kit, 0, DOWN);
  w21Near(fx, kit, 0, DOWN);
  fx.restore();
}

/** The cloths of a street's banners, which stand still beside what moves: bare poles would stand there. */
export function hangBanners(x: Ctx, kit: StreetKit, sx = 0, down = 0): void {
  x.save();
  x.translate(-sx, 0);
  townFlags(x, kit, 0, down);
  x.restore();
}

/** Lamps, machines and plants along the near edge, with their lights; none that the scene's ends would cut in half. */
function edgeOf(kit: StreetKit, sx: number, W: number): NearEdge {
  const edge = newEdge();
  edge.c = new Surface(W, H);
  edge.em = new Surface(W, H);
  const x = edge.c.getContext();
  x.drawImage(kit.fg, -sx, DOWN);
  hangBanners(x, kit, sx, DOWN);
  edge.em.getContext().drawImage(kit.gemC, -sx, DOWN);
  edge.foot = FOOT;
  const seen = ([x]: readonly number[]) => x >= sx && x < sx + W;
  edge.flights = kit.flights.filter(seen).map(([x, y, radius]) => [x - sx, y + DOWN, radius]);
  edge.vend = kit.vend.filter(seen).map(([x, y]) => [x - sx, y + DOWN]);
  const at = cropFrom(kit) - sx;
  for (const end of [at, at + SCENE_W - LEFT_OUT]) clearPlace(edge, end, end + LEFT_OUT);
  return edge;
}

/** A street gate at the joint before the landmark reaches so far over its district: its tip would hang alone in the sky. */
const GATE = 20;

/** The first column of the street that is shown. */
function cropFrom({ dis, lx }: StreetKit): number {
  const landmark = dis.find(({ lm }) => lm);
  const from = Math.max(Math.round(lx - SCENE_W / 2), landmark ? landmark.x0 + GATE : 0);
  return Math.max(0, Math.min(STREET.ww - SCENE_W, from));
}

/** Of the whole street: beside the scene it goes on. */
function groundBelow({ id, season, Sn }: StreetKit): Surface {
  const ground = new Surface(STREET.ww, H);
  if (Sn.snow) nearSnow(ground.getContext(), FOOT);
  else nearPath(ground.getContext(), id, season, FOOT);
  return ground;
}

function crop(kit: StreetKit, sx = cropFrom(kit), W = SCENE_W): Crop {
  const [back, front, em] = [new Surface(W, H), new Surface(W, H), new Surface(W, H)];
  const [bx, fx, emx] = [back.getContext(), front.getContext(), em.getContext()];
  water(back, kit, sx);
  bx.drawImage(kit.back, -sx, DOWN);
  fx.drawImage(kit.front, -sx, DOWN);
  hangWires(fx, kit, sx);
  for (const lit of kit.emS.map(({ canvas }) => canvas as Surface)) emx.drawImage(lit, -sx, DOWN);
  fx.drawImage(groundBelow(kit), -sx, 0);
  const lights = kit.lights
    .filter(([x]) => x >= sx - 10 && x <= sx + W + 10)
    .map(([x, y, radius, colour]): Light => [x - sx, y + DOWN, radius, colour]);
  return { back, front, em, lights, edge: edgeOf(kit, sx, W) };
}

const crops = recent<Crop>(2);
onNewGame(() => crops.clear());

function* cropOf(id: string, season: SeasonId): Generator<void, Crop> {
  const key = `${id}|${season}`;
  const known = crops.peek(key);
  if (known) return known;
  const kit = yield* paintStreet({ id, season, ...STREET });
  paintCars(kit);
  return crops.get(key, () => {
    const cut = crop(kit);
    closeGaps(cut.back, cut.front, hazyGround(id));
    return cut;
  });
}

/** The whole street, of which the scene shows 180 columns from `at` on. What is behind it may be shown elsewhere: its gaps are still open. */
type WholeVillage = Crop & Pick<StreetKit, 'houses' | 'calm'> & { at: number };

export function* wholeVillage(id: string, season: SeasonId): Generator<void, WholeVillage> {
  const kit = yield* paintStreet({ id, season, ...STREET });
  paintCars(kit);
  const { houses, calm } = kit;
  return { ...crop(kit, 0, STREET.ww), houses, calm, at: cropFrom(kit) };
}

/** Half of the robot's breadth. */
const HALF = 10;

/** From his first place to his last he goes to and fro, and trades between them: nothing along the road stands before him or his stall. */
const clearWay = (edge: NearEdge): void => clearPlace(edge, SEAMS[0] - HALF, SEAMS[SEAMS.length - 1] + HALF);

/** The row on which he walks to and fro before the landmark. */
export const BEFORE_LANDMARK = 268;

/** Who walks there: more where the village is busy. */
const people = (id: string) => Math.round(4 + 5 * Math.min(1, styleOf(id).crowd));

export const cbVil = (id: string): CityBuilder =>
  function* (kit, season, lm) {
    const { back, front, em, lights, edge } = yield* cropOf(id, season);
    kit.bx.drawImage(back, 0, 0);
    kit.fx.drawImage(front, 0, 0);
    kit.emx.drawImage(em, 0, 0);
    kit.lights.push(...lights);
    kit.edge.c.getContext().drawImage(edge.c, 0, 0);
    const shining = new Surface(SCENE_W, H);
    if (edge.em) shining.getContext().drawImage(edge.em, 0, 0);
    Object.assign(kit.edge, { em: shining, foot: edge.foot, flights: edge.flights, vend: edge.vend });
    kit.feet = lm ? BEFORE_LANDMARK : 252;
    if (!lm) clearWay(kit.edge);
    kit.band = [lm ? 262 : 246, 290];
    kit.crowdN = people(id);
    kit.deer = id === 'miyajima_town' ? 3 : 0;
  };
