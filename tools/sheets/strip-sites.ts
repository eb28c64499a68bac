// A building site in the strip's station through all its phases, with its materials, its helpers and the opening.
import '../../app/src/robot/index';
import '../../app/src/actors/index';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';
import { stationFrame } from './strip-station';

/**
 * The order counts: siteOf takes a phase's position here as its number and reckons the progress of
 * the whole build from it.
 */
const PHASES = ['deliver', 'layout', 'cut', 'frame', 'walls', 'roof', 'paint', 'open'];
const PILES = ['plank', 'log', 'stone', 'tile', 'paper', 'paint'];
/**
 * `more` is spread last, so a caller can replace any of the plain values, as the carter and the
 * student do with theirs.
 */
const helper = (id: string, x: number, z: number, more: object) => ({
  id,
  look: null,
  act: 'help',
  x,
  z,
  dir: 1,
  anim: 'idle',
  hold: null,
  resident: false,
  ...more,
});

/** One site as the game describes it, with what is left of its materials. */
export function siteOf(phase: string, p: number, more: object = {}) {
  // A phase that is not in PHASES gives −1, and the amounts below would then come out too large.
  const i = PHASES.indexOf(phase);
  // This is the share of the work already done, from 0 to 1; the piles use 1 minus it. For 'frame'
  // at 0.3 it is 3.3 / 8 = 0.4125, so a plank pile holds round(6 × 0.5875) = 4 and the paint pile
  // round(3 × 0.5875) = 2.
  const left = (i + p) / PHASES.length;
  // The load shrinks with the phase's own progress: 20 planks at p 0, 10 at 0.5. The record is
  // built for every phase but handed on only while delivering.
  const cart = { x: 62, z: 0.5, kind: 'plank', left: Math.round(20 * (1 - p)), dir: 1 };
  return {
    kind: 'building',
    id: 'tea_house',
    phase,
    i,
    p,
    x: 100,
    z: 0.84,
    done: false,
    piles: PILES.map((kind, k) => ({
      kind,
      n: Math.round((kind === 'paint' ? 3 : 6) * (1 - left)),
      max: 6,
      x: 126 + 7 * k,
      z: k % 2 ? 0.75 : 0.45,
    })),
    saw: ['cut', 'frame', 'walls'].includes(phase) ? { x: 82, z: 0.4 } : null,
    cart: phase === 'deliver' ? cart : null,
    helpers: [
      ...(phase === 'deliver' ? [helper('carter', 54, 0.5, { anim: 'idle' })] : []),
      helper('student', 112, 0.3, { hold: 'plank', dir: -1, anim: 'walk' }),
    ],
    ...more,
  };
}

function picture(site: object, height: number, season: string): Surface {
  // The same object goes in both as the single site and as the list of sites, so the two can't
  // disagree.
  const whole = stationFrame({ w: 640, h: height, season, more: { site, sites: [site] } });
  const part = new Surface(320, height);
  // Moves the world left so that columns 235 to 554 land in the picture.
  part.getContext().drawImage(whole, -235, 0);
  return part;
}

/**
 * Delivery is shown once, the seven later phases early and late, which makes 15 pictures.
 */
const all = (height: number, season: string): SheetItem[] =>
  PHASES.flatMap((phase) =>
    (phase === 'deliver' ? [0.5] : [0.3, 0.9]).map((p) => ({
      label: `${phase} ${p}`,
      picture: picture(siteOf(phase, p), height, season),
    })),
  );

export const sheets: Sheets = {
  'strip-sites': () => all(100, 'autumn'),
  'strip-sites-kinds': () =>
    ['house1', 'ticket_office', 'shrine', 'market', 'ramen_stand', 'garden', 'bridge', 'platform'].map((id) => ({
      label: id,
      picture: picture(siteOf('walls', 0.6, { id }), 100, 'summer'),
    })),
};
