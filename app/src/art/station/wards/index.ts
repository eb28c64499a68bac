// The eight wards that guard the station at night, for the tall frame and, larger, for the wide strip.
import type { WardId } from '../../../data/ids';
import { mk } from '../../kit';
import { P } from '../../pixels';
import type { Surface } from '../../surface';
import type { Light, Window } from '../lights';
import { ofudaGate, ofudaGateWide, shimenawa, shimenawaWide, torii, toriiWide } from './gates';
import { bellTower, bellTowerWide, bigShrine, bigShrineWide } from './houses';
import { SNOW, type WardPicture } from './kit';
import { lantern, lanternWide, openDog, openDogWide, shutDog, shutDogWide } from './stone';

export interface WardSprite {
  c: Surface;
  /** The column that belongs on the ward's place. */
  ax: number;
  lights: readonly Light[];
  glow: readonly Window[];
}

const WARDS: Record<WardId, readonly [tall: WardPicture, wide: WardPicture]> = {
  shimenawa: [shimenawa, shimenawaWide],
  stone_lantern: [lantern, lanternWide],
  komainu_a: [openDog, openDogWide],
  komainu_b: [shutDog, shutDogWide],
  torii_small: [torii, toriiWide],
  ofuda_gate: [ofudaGate, ofudaGateWide],
  bell_tower: [bellTower, bellTowerWide],
  shrine_big: [bigShrine, bigShrineWide],
};
export const WARD_IDS = Object.keys(WARDS) as WardId[];

const NONE: WardSprite = { c: mk(1, 1), ax: 0, lights: [], glow: [] };

/** Snow falls from its row down to whatever the ward has there, so that it follows roofs and ropes. */
function snowed(c: Surface, snow: WardPicture['snow']): void {
  const x = c.getContext('2d');
  const { px, width, height } = c;
  const places: [number, number][] = [];
  for (const [left, row, wide] of snow) {
    for (let col = Math.max(0, left); col < Math.min(width, left + wide); col++) {
      let r = row;
      while (r < height && !px[r * width + col]) r++;
      if (r < height) places.push([col, Math.max(row, r - 1)]);
    }
  }
  for (const [col, row] of places) P(x, col, row, SNOW);
}

function paint({ w, h, paint, snow, lights = [], glow, mirrored }: WardPicture, winter: boolean): WardSprite {
  let c = mk(w, h);
  paint(c.getContext('2d'));
  if (winter) snowed(c, snow);
  if (mirrored) {
    const turned = mk(w, h);
    const t = turned.getContext('2d');
    t.save();
    t.translate(w, 0);
    t.scale(-1, 1);
    t.drawImage(c, 0, 0);
    t.restore();
    c = turned;
  }
  const spots = mirrored ? glow.map(([gx, gy, gw, gh]): Window => [w - gx - gw, gy, gw, gh]) : glow;
  return { c, ax: w >> 1, lights, glow: spots };
}

const sprites = [new Map<string, WardSprite>(), new Map<string, WardSprite>()];

function sprite(view: 0 | 1, id: string, season = ''): WardSprite {
  if (!Object.hasOwn(WARDS, id)) return NONE;
  const key = `${id}|${season}`;
  let known = sprites[view].get(key);
  if (!known) {
    known = paint(WARDS[id as WardId][view], season === 'winter');
    sprites[view].set(key, known);
  }
  return known;
}

/** A ward of the tall frame; an id that is none gives an empty picture of one pixel. */
export const ward = (id: string, season?: string) => sprite(0, id, season);
/** The same ward for the wide strip. */
export const ward15 = (id: string, season?: string) => sprite(1, id, season);
