// Where the live robot is seen in the strip, and beside his train in either window. The game may have him elsewhere from one picture to the
// next: he walks or climbs there. A way that leads mostly into the depth shows him from behind or from the front.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { H, inWide, W } from '../../surface';
import { CAM, frame } from '../../traces';
import { DEP, WM, yZ } from '../metrics';

/** Columns a second on the platform, and where he hurries. Slower than the last he would seem to walk on the spot. */
export const STROLLS = 40;
export const HURRIES = 78;
const SLOWEST = 20;
/** Rows a second, his own steps among them, but for those of the platform: he crosses them as fast as the game's own walkers. */
const CLIMBS = 46;
/** From so far away he doesn't come on foot, nor after so many seconds out of sight. */
const FAR = 900;
const LONGEST_GAP = 1.2;
/** So few columns, and rows of the platform and of other ground, away from his place he seems to be there. Over `HIGH` rows he climbs. */
const ASIDE = 1.5;
const STEP = 1;
const LEVEL = 2.5;
const HIGH = 13;

/** Where he is seen; the next picture refills it. */
export interface Way {
  x: number;
  y: number;
  /** How deep he is while he crosses the platform on foot; else null. */
  z: number | null;
  /** How he goes to where the game already has him; null while he stands, or is there: then he is seen to do what the game says. */
  gait: 'walk' | 'run' | 'b16_climb' | null;
  /** Where he faces on his way; else 0. */
  dir: number;
}
const way: Way = { x: 0, y: 0, z: null, gait: null, dir: 0 };
/** Where the game had him then, and whether it had him walk. */
const last = { x: 0, y: 0, t: Number.NaN, walks: false };
const picture = { scene: '', place: '' as string | undefined, w: 0, h: 0 };

/** The end of his walk: the column that the game knows, and the one on which he will be seen there. */
export interface Stop {
  x: number;
  seen: number;
  /** His train waits for him there, or he leaves the picture. */
  hurries: boolean;
}

/** In another picture, or one of another size, each place has another column and row. */
function samePicture(): boolean {
  const { view } = frame;
  const scene = WM.sc;
  // At home his ride has begun while he still walks to his train.
  const place = scene === 'station' ? '' : (view?.town?.id ?? view?.ride?.to);
  // The strip has just opened: meanwhile he may have gone anywhere.
  const opens = inWide && !CAM.ready;
  const { w, h } = picture;
  if (!opens && scene === picture.scene && place === picture.place && w === W && h === H) return true;
  Object.assign(picture, { scene, place, w: W, h: H });
  return false;
}

const onPlatform = () => inWide && WM.sc === 'station';

/**
 * Before he sets out he puts one thing away and takes up the next, or turns to the wall: meanwhile his feet stay where they are. Whether he
 * does so shows once he is drawn as he sets out.
 */
const standsYet = (setsOut: boolean) =>
  (last.walks || frame.view?.robot?.anim === 'b16_climb') &&
  way.gait !== 'b16_climb' &&
  (setsOut || (QM.Robot?.rooted().left ?? 0) > 0);

/** Columns that he goes while the game has him walk by `own`: he is at his stop when the game has him there, or waits for it. */
function stride(stop: Stop | null, own: number, dt: number): number {
  const hurries = stop ? stop.hurries : !onPlatform();
  const most = Math.max(dt * (hurries ? HURRIES : STROLLS), own);
  const rest = stop ? Math.abs(stop.x - last.x) : 0;
  return rest < THERE ? most : clamp((Math.abs(stop!.seen - way.x) * own) / rest, dt * SLOWEST, most);
}
const THERE = 3;

const toward = (from: number, to: number, most: number) => from + clamp(to - from, -most, most);

/** Where he is seen while the game has him there. Asked again at the same moment, it answers the same. */
export function smoothWay(x: number, y: number, t: number, stop: Stop | null = null): Way {
  const dt = t - last.t;
  const dx = Math.abs(x - last.x);
  const dy = Math.abs(y - last.y);
  const goesOn = samePicture() && dt >= 0 && dt <= LONGEST_GAP && dx + dy <= FAR;
  if (goesOn && dt + dx + dy === 0) return way;
  const walked = last.walks;
  const anim = frame.view?.robot?.anim;
  last.walks = anim === 'walk' || anim === 'run';
  const stands = standsYet(last.walks && !walked);
  const climbed = way.gait === 'b16_climb';
  const onLadder = !!frame.view?.robot?.job?.high;
  const onFoot = onPlatform() && !climbed && !onLadder && Math.min(y, way.y) > DEP.far - LEVEL;
  const end = stop?.seen ?? x;
  if (!goesOn) {
    way.x = x;
    way.y = y;
  } else {
    // As he sets out or stops, and while he stands on the platform, a few columns are a leap, too: his place there is another one.
    const most = onFoot && !last.walks ? Math.max(ASIDE, HURRIES * dt) : Math.max(4.5, 165 * dt);
    const leaps = walked !== last.walks || dx > most || dy > Math.max(1.6, 60 * dt);
    const rows = onFoot ? CONFIG.MOVEMENT.zSpeed * (DEP.near - DEP.far) : CLIMBS;
    const ownX = leaps ? 0 : x - last.x;
    const ownY = leaps || onFoot ? 0 : y - last.y;
    way.x = stands ? way.x + ownX : toward(way.x, end, stride(stop, Math.abs(ownX), dt));
    if (!stands) way.y = toward(way.y + ownY, y, Math.max(0, rows * dt - Math.abs(ownY)));
  }
  last.x = x;
  last.y = y;
  last.t = t;

  const aside = Math.abs(end - way.x) > ASIDE;
  const up = Math.abs(y - way.y);
  way.z = onFoot && up ? yZ(way.y) : null;
  if (stands || !(aside || up > (onFoot ? STEP : LEVEL))) way.gait = null;
  else if (!onFoot && up > (climbed ? LEVEL : HIGH)) way.gait = 'b16_climb';
  else way.gait = anim === 'run' ? anim : 'walk';
  way.dir = aside && (way.gait || last.walks) ? Math.sign(end - way.x) : 0;
  return way;
}

/** The column on which he was last seen in this picture, a moment ago; else null. Those around him heed what the player sees. */
export function lastSeen(t: number): number | null {
  const ago = t - last.t;
  return picture.scene === WM.sc && picture.w === W && ago >= 0 && ago <= LONGEST_GAP ? way.x : null;
}

/** The last picture showed him on his way to where the game already has him. */
export const stillComes = (): boolean => last.t === frame.view?.t && way.gait !== null;

const depth = { x: 0, z: Number.NaN, clip: '', sideways: 0 };

/** The clip of a walk: seen from behind on his way into the depth, from the front on his way out of it. */
export function depthWalk(x: number, z: number | null | undefined, clip: string): string {
  if (clip !== 'walk' || z === undefined || z === null) {
    depth.z = Number.NaN;
    depth.clip = '';
    return clip;
  }
  const dz = z - (Number.isNaN(depth.z) ? z : depth.z);
  const dx = Number.isNaN(depth.z) ? 0 : x - depth.x;
  depth.x = x;
  depth.z = z;
  const rows = Math.abs(dz) * Math.max(10, DEP.near - DEP.far);
  if (rows > 0.03 && rows > 1.3 * Math.abs(dx)) {
    depth.clip = dz > 0 ? 'walk_up' : 'walk_down';
    depth.sideways = 8;
  } else if (Math.abs(dx) > 0.03 && --depth.sideways <= 0) depth.clip = '';
  return depth.clip || clip;
}
