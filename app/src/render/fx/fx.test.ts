/*
 * Exercises the particle effects through the assembled `QM.FX` and reads the pool's arrays to see
 * what became of the slots. `QM.FX` is the `air` object itself with the operations added, so a
 * setting written to either name is what emitting, moving and drawing read. That state outlives a
 * test, so it is set anew before each one. What lies outside it, such as shelter, wide surface and
 * window box, is put back by the test that changes it.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Surface } from '../../art/surface';
import { rng, useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import { box } from '../page/box';
import { enterWide, leaveWide } from '../surface';
import { quietView } from '../testing';
import { forgetShelter, staysDry } from '../weather/shelter';
import '.';
import { air } from './air';
import { DROP, LEAF, life, PIX, px, py, SIZE, soft } from './pool';
import { draw } from './shapes';

const FX = QM.FX!;
/**
 * Counts from `life`, since `FX.count()` is refreshed by an update and does not see what was just
 * emitted.
 */
const stillThere = () => life.filter((seconds) => seconds > 0).length;
const emit = (type = PIX, seconds = 9, vx = 0, vy = 0) => FX.emit(type, 1, 50, 50, vx, vy, seconds, '#ffffff');

beforeEach(() => {
  useSource({ rnd: rng(5) });
  Object.assign(FX, { lod: 1, keep: false, mute: false, shakeT: 0, flashA: 0, map: null, groundY: 300 });
  // Frees the slots but leaves the ring's cursor where it was, so tests go by the slot that `emit`
  // returns.
  FX.clear();
});
afterEach(() => useSource());

// Turned round, the shelter is looked up at the mirrored place: at a width of 300, x 40 becomes
// 299 − 40 = 259, between 250 and 270.
it.each([
  ['out', false, 260],
  ['home', true, 40],
])('lets no leaf drift through a hill on the way %s', (_way, turned, inside) => {
  enterWide(300, 100);
  staysDry(250, 270, 40, 60);
  const drawn = (x: number) => {
    FX.clear();
    const slot = FX.emit(LEAF, 0, x, 50, 0, 0, 9, '#ff0000');
    // `emit` resets `soft`, so it is set afterwards. A soft particle starts at opacity 0; one
    // second of age takes it past the 0.6 it needs to appear, or the leaf at 150 would not show
    // either.
    soft[slot] = 1;
    life[slot] -= 1;
    const to = new Surface(300, 100);
    air.turned = turned;
    draw(to.getContext(), 0);
    air.turned = false;
    return to.px.some((p) => p !== 0);
  };
  expect([drawn(inside), drawn(150)]).toEqual([false, true]);
  forgetShelter();
  leaveWide();
});

describe('the pool', () => {
  it('gives up its oldest particle when it is full', () => {
    const first = emit();
    // Together with the first this makes `SIZE` particles, which brings the cursor back to the
    // first slot.
    for (let i = 1; i < SIZE; i++) emit();
    expect(stillThere()).toBe(SIZE);
    expect(emit(DROP)).toBe(first);
    expect(stillThere()).toBe(SIZE);
  });

  it('is thinned out by reduced effects, unless the player is being told something', () => {
    const sent = () => Array.from({ length: 600 }, () => emit()).filter((slot) => slot >= 0).length;
    FX.lod = 0.3;
    // One decimal allows 0.05 either way, so between 150 and 210 of the 600 may get through.
    expect(sent() / 600).toBeCloseTo(0.3, 1);
    FX.keep = true;
    expect(sent()).toBe(600);
    // Mute is tested before `keep`, so it wins even here.
    FX.mute = true;
    expect(sent()).toBe(0);
  });

  it('flies the same way at any frame rate, and no further than a tenth of a second after a stall', () => {
    // Frames of 1/60, 1/30 and 1/15 of a second are split into 1, 2 and 4 steps, so each rate
    // walks the same 60 steps.
    const places = [60, 30, 15].map((fps) => {
      const slot = FX.emit(PIX, 1, 50, 50, 30, -80, 2, '#ffffff', 1, 240, 1);
      for (let i = 0; i < fps; i++) FX.update(1 / fps);
      const place = [px[slot], py[slot]];
      FX.clear();
      return place.map(Math.round);
    });
    expect(places[1]).toEqual(places[0]);
    expect(places[2]).toEqual(places[0]);
    // The half second is cut to 0.1, so at speed 100 the particle gets from 50 to 60.
    const slot = emit(PIX, 9, 100);
    FX.update(0.5);
    expect(px[slot]).toBeCloseTo(60, 3);
  });

  it('lets leaves fade on the ground', () => {
    const slot = emit(LEAF, 5, 0, 10);
    FX.groundY = 40;
    FX.update(0.016);
    expect(life[slot]).toBeCloseTo(0.6);
  });
});

it('shakes as hard as the hardest shake, and flashes for a quarter of a second', () => {
  FX.shake(5);
  FX.update(0.1);
  FX.shake(2);
  expect([FX.shakeP, FX.shakeT]).toEqual([5, 0.35]);
  FX.flash();
  // The flash loses 0.4 a frame and is out after three; the shake's 0.35 seconds need the fourth.
  for (let i = 0; i < 4; i++) FX.update(0.1);
  expect(FX.flashA).toBe(0);
  expect(FX.offset([9, 9])).toEqual([0, 0]);
  FX.shake(2);
  expect(FX.shakeP).toBe(2);
  FX.shakeT = 0;
  FX.lod = 0.3;
  FX.shake();
  expect(FX.shakeT).toBe(0);
});

describe('drawing', () => {
  it('keeps the layers apart and leaves the context as it was', () => {
    const picture = new Surface(20, 20);
    const ctx = picture.getContext();
    // Places are truncated towards zero, so −0.5 lands in column 0; rounding down would put it off
    // the picture.
    FX.emit(PIX, 0, -0.5, 3, 0, 0, 1, '#ff0000');
    FX.draw(ctx, 1);
    expect(picture.px.some(Boolean)).toBe(false);
    FX.draw(ctx, 0);
    expect(picture.px[3 * 20]).toBe(0xff0000ff);
    expect([ctx.globalAlpha, ctx.globalCompositeOperation]).toEqual([1, 'source-over']);
  });

  it('shows every type', () => {
    // A code without a shape is skipped silently when drawn, so only the pixels can tell that one
    // is absent.
    for (let type = 0; type < 16; type++) {
      FX.clear();
      FX.emit(type, 1, 20, 20, 5, 5, 1, '#80a0c0', 2);
      FX.update(0.016);
      const picture = new Surface(40, 40);
      FX.draw(picture.getContext(), 1);
      expect(picture.px.some(Boolean), `type ${type}`).toBe(true);
    }
  });
});

describe('bursts', () => {
  /** Pixels of the one-shots alone. */
  const sparkles = () => {
    const picture = new Surface(100, 100);
    FX.pfxDraw(picture.getContext(), 0.1);
    return picture.px.some(Boolean);
  };

  it('show feedback in full in quiet mode, everything else thinned', () => {
    FX.burst('gift', 50, 50);
    const full = stillThere();
    expect(sparkles()).toBe(true);
    FX.clear();
    // `gift` sets `keep` for its own particles, so their number stays the same, but its one-shot
    // needs full effects.
    FX.lod = 0.3;
    FX.burst('gift', 50, 50);
    expect(stillThere()).toBe(full);
    expect(sparkles()).toBe(false);
    FX.clear();
    for (let i = 0; i < 50; i++) FX.burst('dust', 50, 50);
    expect(stillThere()).toBeLessThan(150);
    expect(FX.keep).toBe(false);
  });

  it('land where the strip has the point', () => {
    FX.map = (x, y) => [x + 1000, y];
    FX.burst('heart', 50, 50);
    FX._burst('heart', 50, 50);
    // `burst` goes through the map and `_burst` does not. The plain sort compares as text, which
    // puts 1050 before 50.
    expect([...px].filter((_, i) => life[i] > 0).sort()).toEqual([1050, 50]);
  });

  it('play no more than four animations at once, each to its end', () => {
    const playing = Array.from({ length: 5 }, () => FX.pfx('pickups/collect-burst', 50, 50));
    expect(playing.map(Boolean)).toEqual([true, true, true, true, false]);
    const ctx = new Surface(1, 1).getContext();
    // One-shots age by the time passed to their drawing, not by `update`; 0.8 seconds outlast
    // these four and free their places.
    for (let i = 0; i < 8; i++) FX.pfxDraw(ctx, 0.1);
    expect(FX.pfx('pickups/collect-burst', 50, 50)).toBeTruthy();
    expect(FX.pfx('unknown', 50, 50)).toBeNull();
  });
});

describe('ambience', () => {
  const within = (more: object, seconds = 20, dark = 0) => {
    FX.clear();
    const view = quietView({ season: 'autumn', scene: 'station', weather: 'clear', t: 5, ...more });
    // No update runs in between, so nothing ages and what was sent is still there to be counted.
    for (let i = 0; i < 30 * seconds; i++) FX.ambient(view, { dark }, 1 / 30);
    return stillThere();
  };

  it.each([
    ['autumn by day', {}, 0, true],
    ['rain', { weather: 'rain' }, 0, false],
    ['a carriage', { scene: 'car' }, 0, false],
    ['a cut-scene', { cut: { id: 'intro' } }, 0, false],
    ['a summer day', { season: 'summer' }, 0, false],
    ['a summer night', { season: 'summer' }, 0.8, true],
    ['a winter night', { season: 'winter', scene: 'fields' }, 0.8, true],
  ])('%s', (_, view, dark, some) => {
    expect(within(view, 20, dark) > 0).toBe(some);
    expect(FX.wind).toBeCloseTo(6 * Math.sin(1.5) - 4);
  });

  it('leaves a wide window to the weather’s own snow', () => {
    Object.assign(box, { on: true, u: 2, ox: 60 });
    const seen = [0, 0.6].map((snowRate) => within({ season: 'winter', wx: { snowRate } }) > 0);
    // Put back before the expectation, so that a failure doesn't leave later tests with a wide
    // window.
    Object.assign(box, { on: false, u: 1, ox: 0 });
    expect(seen).toEqual([false, false]);
  });

  it('leaves petals to the strip’s painted sheets, which reduced effects leave out', () => {
    // Even a map that moves nothing counts as the strip being there.
    FX.map = (x, y) => [x, y];
    expect(within({ season: 'spring' })).toBe(0);
    FX.lod = 0.3;
    expect(within({ season: 'spring' })).toBeGreaterThan(0);
  });

  it('sends one particle a step at most', () => {
    FX.clear();
    // A single frame of five seconds doesn't make up for the particles that shorter frames would
    // have sent.
    FX.ambient(quietView({ season: 'winter' }), { dark: 0 }, 5);
    expect(stillThere()).toBe(1);
  });
});
