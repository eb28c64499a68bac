// The strip's great forms: old trees that are taller than the train. They are too high for the band of fields that they go along with, so
// they are laid on it.
import { hash } from '../../../art/kit';
import { giantTree, isTree, openingsIn, SEGN, standsIn } from '../../../art/land';
import { R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { layLit, lightThrough } from '../../light/lay-lit';
import { turned } from '../../light/turn';
import { B, W } from '../../surface';
import { frame } from '../../traces';
import { floodlight } from './floodlight';
import { LG } from './geometry';
import { landSeg } from './segments';

/** The share of the line's way that the fields go. */
const FIELDS = 0.4;
/** Wider than half of any of them. */
const REACH = 110;

interface Place {
  d: number;
  home: boolean;
  region: string;
  season: string;
}

const byTheSea = (region: string, at: number) => landSeg('near', region, Math.floor(at / SEGN)) === 'coast';

/** What falls from an old tree in its season. */
const FALLS: Readonly<Record<string, readonly string[] | undefined>> = {
  spring: ['#fde0ea', '#f6b6cc'],
  autumn: ['#f08a3c', '#d8502c', '#f4bc4c'],
};
const [FALLING, FALL_SPEED] = [16, 5];

/** Petals and leaves drift down from the crown's underside to the ground, out beyond it on both sides. */
function fallsFrom({ width, height }: Surface, x: number, y: number, home: boolean, season: string, t: number): void {
  const colours = FALLS[season];
  if (!colours || frame.low) return;
  const rows = height - 14;
  for (let i = 0; i < FALLING; i++) {
    const down = wrap(FALL_SPEED * t * (0.7 + 0.6 * hash(1.7 * i)) + rows * hash(4.1 * i), rows);
    const aside = 2 * Math.sin(0.9 * t + 2.3 * i) - 0.3 * down;
    const X = Math.round(x + width * hash(2.9 * i + 0.3) + aside);
    R(B, home ? W - 1 - X : X, y + 14 + Math.round(down), i % 3 ? 1 : 2, 1, colours[i % colours.length]);
  }
}

/** On the fields. */
export function oldTrees({ d, home, region, season }: Place, sinks: number, t: number): void {
  const past = Math.round(FIELDS * d);
  const foot = LG.nearY + standsIn(LG.nearH).foot;
  for (const { at, sight } of openingsIn(past - REACH, past + W + REACH)) {
    if (!isTree(sight)) continue;
    const picture = giantTree(season, wrap(sight, 8), byTheSea(region, at));
    const [x, y] = [at - past - (picture.width >> 1), foot - picture.height];
    // Before moonlit snow it is the dark that counts.
    layLit(picture, x, y, turned(lightThrough(0, env.snow ? 0 : sinks), 'giants'), home);
    // Snow has the moon's light; in a lamp's it would be sand.
    if (!env.snow) floodlight(picture, x, y, home, 'lanterns');
    fallsFrom(picture, x, y, home, byTheSea(region, at) ? '' : season, t);
  }
}
