// The drums: a groove with its small liberties and its fills, and the jazz trio's brushes and ride.
import { pk } from '../music/chance';
import type { Bar } from '../music/types';
import { DRUMP, type Kit } from './drum-grooves';

/**
 * All steps are sixteenths from the start of the bar, so step 10 falls on beat 2.5.
 */
interface Played {
  kicks: number[];
  snares: number[];
  hats: number[];
}

/** This bar's groove: a hat left out, a ghost note on the snare, or nearly nothing where the section begins bare. */
function grooveOf({ track, alt, r }: Bar, kit: Kit, drop: boolean): Played {
  const pool = DRUMP[kit];
  // The track keeps its groove as a fraction, which fits a pool of any size. It must stay below 1,
  // or the index runs past the end and the destructuring throws.
  const [kicks, snares, hats] = pool[Math.floor((alt ? track.grooveB : track.groove) * pool.length)];
  // The pool's arrays serve every bar, so they are copied first; otherwise ghost notes would pile
  // up in the pattern.
  const played: Played = { kicks: [...kicks], snares: [...snares], hats: [...hats] };
  // Only the offbeat eighths, steps 2, 6, 10 and 14, can drop out, each with a chance of 0.4.
  if (r() < 0.15) played.hats = played.hats.filter((step) => step % 4 !== 2 || r() < 0.6);
  // None of these steps is divisible by 4, so `drums` plays them at the soft 0.3 and not at the
  // level of a beat.
  if (kit !== 'city' && r() < 0.2) played.snares.push(pk(r, [7, 10, 15]));
  return drop ? { kicks: [0], snares: [], hats: played.hats.filter((step) => step >= 8) } : played;
}

/** The last beat before a new section: toms, a roll, a few strokes, or silence. */
function playFill(bar: Bar, kit: Kit): void {
  const { r, band } = bar;
  const f = bar.track.meter - 1;
  const snare = (beat: number, velocity: number, sigma: number) =>
    band.snare(bar.bt(beat, sigma), bar.vel(velocity), kit === 'half');
  // One draw decides for all kinds: 30% toms, 30% roll, 25% kick and snare, and the remaining 15%
  // silence. Surf gets the toms whatever the draw.
  const kind = r();
  if (kit === 'surf' || kind < 0.3) {
    band.tom(52, bar.bt(f, 0.005), bar.vel(0.7));
    band.tom(47, bar.bt(f + 0.5, 0.005), bar.vel(0.65));
    band.tom(43, bar.bt(f + 0.75, 0.005), bar.vel(0.6));
  } else if (kind < 0.6) {
    // Four sixteenths that swell: 0.3, 0.42, 0.54, 0.66.
    for (let i = 0; i < 4; i++) snare(f + i / 4, 0.3 + 0.12 * i, 0.004);
  } else if (kind < 0.85) {
    band.kick(bar.bt(f, 0.004), bar.vel(0.8));
    snare(f + 0.5, 0.6, 0.006);
    snare(f + 0.75, 0.4, 0.006);
  }
}

export function drums(bar: Bar, fill: boolean, drop: boolean): void {
  const { track, r, band } = bar;
  const kit = track.D.drums ?? 'lofi';
  const { kicks, snares, hats } = grooveOf(bar, kit, drop);
  // A fill needs its last beat empty, so the groove stops four steps early: at 12 in four, at 8 in
  // three. Without a fill the same limit cuts off steps that lie beyond a shorter bar.
  const end = track.meter * 4 - (fill ? 4 : 0);
  const strike = (steps: readonly number[], sigma: number, play: (step: number, t: number) => void) => {
    for (const step of steps) if (step < end) play(step, bar.bt(step / 4, sigma));
  };
  strike(kicks, 0.004, (_, t) => band.kick(t, bar.vel(kit === 'city' ? 0.75 : 0.9)));
  const beatLevel = kit === 'half' ? 0.65 : 0.85;
  strike(snares, 0.006, (step, t) => band.snare(t, bar.vel(step % 4 ? 0.3 : beatLevel), kit === 'half'));
  strike(hats, 0.006, (step, t) => band.hat(t, bar.vel(step % 4 === 2 ? 1 : 0.65)));
  if (kit === 'city')
    strike([0, 2, 4, 6, 8, 10, 12, 14], 0.006, (step, t) => band.shaker(t, bar.vel(step % 4 === 2 ? 0.9 : 0.5)));
  if (fill) playFill(bar, kit);
  else if (bar.bi % 4 === 3 && r() < 0.25) {
    band.snare(bar.bt(3.5, 0.006), bar.vel(0.45));
    band.snare(bar.bt(3.75, 0.006), bar.vel(0.35));
  }
}

const SWING_RIDE = [0, 1, 1.5, 2, 3, 3.5];
const OTHER_RIDES = [
  [0, 1, 2, 2.5, 3],
  [0, 1, 1.5, 2, 3],
  [0, 0.5, 1, 2, 3, 3.5],
];
const TAPS = [0.5, 1.5, 2.5, 3.5, 1 + 2 / 3, 3 + 2 / 3];

function ride(bar: Bar): void {
  const { r, track, band } = bar;
  for (const beat of r() < 0.75 ? SWING_RIDE : pk(r, OTHER_RIDES)) {
    if (beat >= track.meter) continue;
    // A fraction counts as true here, so offbeats get 0.55; the odd beats 1 and 3 get 0.9, and 0
    // and 2 get 0.7.
    const level = beat % 1 ? 0.55 : beat % 2 ? 0.9 : 0.7;
    band.ride(bar.bt(beat, 0.006), bar.vel(level));
  }
}

/** Strokes of the brush on the snare: a triplet before a new section, else one now and then. */
function taps({ r, track }: Bar, fill: boolean): [beat: number, velocity: number][] {
  const last = track.meter - 1;
  // In four the strokes fall on 3, 3.33 and 3.67 and grow from 0.6 to 0.9.
  if (fill) return [0, 1, 2].map((i) => [last + i / 3, 0.6 + 0.15 * i]);
  // Two separate draws: no stroke in 30% of bars, one in 55%, two in 15%.
  const count = (r() < 0.6 ? 1 : 0) + (r() < 0.25 ? 1 : 0);
  return Array.from({ length: count }, () => [pk(r, TAPS), 0.55]);
}

/**
 * Ride and brush sweeps can be switched off one by one; the hat on beats 1 and 3, the occasional
 * soft kick and the taps play regardless.
 */
export function jazzKit(bar: Bar, withRide: boolean, withBrush: boolean, fill: boolean): void {
  const { r, track, band } = bar;
  if (withRide) ride(bar);
  if (withBrush) {
    for (let i = 0; i < track.meter; i++)
      band.brush(bar.bt(i, 0.01), bar.vel(i % 2 ? 0.8 : 0.6), 0.85 * track.beat, true);
  }
  for (const beat of [1, 3]) if (beat < track.meter) band.hat(bar.bt(beat, 0.005), bar.vel(0.5));
  if (r() < 0.55) band.kick(bar.bt(0, 0.004), bar.vel(0.35));
  for (const [beat, velocity] of taps(bar, fill))
    if (beat < track.meter) band.brush(bar.bt(beat, 0.006), bar.vel(velocity), 0.08, false);
}
