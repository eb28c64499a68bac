// Which thing only one place has, and where along its street it finds room.
import type { LayoutDistrict, StreetKit } from '../street/types';
import { carts, type OwnThing } from './things/own-carts';
import { sights } from './things/own-sights';
import { wheel } from './things/water-wheel';

/** Every place's own thing by its name. */
export const W21U: Readonly<Record<string, OwnThing | undefined>> = { ...carts, ...sights, wheel };

/** A kind is a district's type; `any` is none of the landmark's and the station's. */
export const W21UP: Readonly<Record<string, readonly (readonly [thing: string, kind: string])[] | undefined>> = {
  market: [['ema', 'temple']],
  harbor: [['himono', 'shops']],
  onsen: [['tenugui', 'onsen']],
  kanazawa: [['cone', 'shops']],
  tokyo: [['koro', 'temple']],
  kamakura: [['surf', 'water']],
  hakone: [['eggs', 'onsen']],
  kyoto: [
    ['rick', 'shops'],
    ['buckets', 'temple'],
  ],
  osaka: [['tako', 'shops']],
  nara: [['deersign', 'park']],
  hiroshima: [['cranes', 'water']],
  uji: [
    ['roast', 'shops'],
    ['wheel', 'any'],
  ],
  ohara: [
    ['shiba', 'shops'],
    ['wheel', 'any'],
  ],
  kurama: [['tengu', 'station']],
  miyama: [
    ['hut', 'shops'],
    ['wheel', 'any'],
  ],
  ine: [['himono', 'shops']],
  enoshima: [['surf', 'shops']],
  shirakawa: [
    ['hoshi', 'shops'],
    ['wheel', 'any'],
  ],
  kawagoe: [['imo', 'shops']],
  odawara: [['odachin', 'shops']],
  miyajima_town: [['oyster', 'shops']],
  asuka: [['kame', 'park']],
};

const plain = ({ lm, type }: LayoutDistrict) => !lm && type !== 'station';

/** A street without shops, or without room there, has its thing in the last district that is neither the landmark's nor the station's. */
function suits(kit: StreetKit, d: LayoutDistrict, kind: string): boolean {
  if (d.type === kind) return true;
  if (kind === 'any') return plain(d);
  return kind === 'shops' && plain(d) && kit.dis.findLast(plain) === d;
}

const NARROWEST = 70;
const ROOM = 46;

/** The widest stretch along the near edge where nothing stands: its first column, or -1. */
function freeStretch({ fgX, poles }: StreetKit, { x0, x1 }: LayoutDistrict): number {
  const within = (x: number) => x > x0 && x < x1;
  const marks = [x0 + 6, ...fgX.filter(within).map((x) => x + 12), ...poles.filter(within).map((x) => x + 4), x1 - 6];
  marks.sort((a, b) => a - b);
  let [at, widest] = [-1, ROOM - 1];
  for (let i = 1; i < marks.length; i++) {
    const wide = marks[i] - marks[i - 1];
    if (wide <= widest) continue;
    widest = wide;
    at = Math.round(marks[i - 1] + (wide - 12 - 30) / 2) + 2;
  }
  return at;
}

/** Puts a place's own thing into a district that suits it. */
export function w21Unique(kit: StreetKit, d: LayoutDistrict): void {
  const things = Object.hasOwn(W21UP, kit.id) ? W21UP[kit.id] : undefined;
  if (!things || d.x1 - d.x0 < NARROWEST) return;
  // On the full window's scene the first one stands before its houses.
  for (const [thing, kind] of kit.cut ? things.slice(1) : things) {
    if (kit.w21u[thing] !== undefined || !suits(kit, d, kind)) continue;
    const X = freeStretch(kit, d);
    if (X < 0) continue;
    W21U[thing]?.(kit, kit.gx, X, kit.th - 1);
    kit.fgX.push(X, X + 18);
    kit.w21u[thing] = X;
  }
}
