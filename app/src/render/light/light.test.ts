// Lamps, shafts, shadows and fog: when they show, and where they fall.
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { B, buf, leaveWide, Wx } from '../surface';
import { quietView } from '../testing';
import { forgetRobot, frame, robotDraw, SUN } from '../traces';
import { wxBegin, wxEnd } from '../weather/state';
import { fog } from './damp';
import { ensureEnv, env } from './env';
import { underLamps } from './hour-light';
import { lightOnGround, lights, robotLamps } from './lamps';
import { clearWx, flushTo, flushWx } from './moving-layer';
import { lightRobot, noteRobot, outlineRobot, watchRobot } from './robot-light';
import { hideBehind, newSpot, noteLaidSpot } from './seen';
import { actorShadow, castShadows } from './shadows';
import { godRays } from './shafts';
import { sunState } from './sun';

/**
 * Whatever a test names in `more` wins over these defaults, since it is spread last; the rest
 * stays a clear autumn noon at the station.
 */
const view = (more: object = {}) =>
  quietView({ scene: 'station', season: 'autumn', weather: 'clear', hour: 12, t: 3, robotFound: true, ...more });

/**
 * The light of the moment has to be worked out before `draw`, as painters read `env` and `SUN`.
 * Both keep their values afterwards, so some tests pass an empty `draw` just to set the hour.
 */
function at(moment: object, draw: (v: View) => void): void {
  const v = view(moment);
  wxBegin(v, 0.016);
  ensureEnv(v);
  sunState(v);
  draw(v);
  wxEnd(v);
}

/** Pixels that a painter changed on a picture that was evenly grey. */
function changes(moment: object, draw: (v: View) => void): number {
  B.fillStyle = '#404040';
  B.fillRect(0, 0, 180, 320);
  // A copy is needed: the painter writes into `buf.px` itself, and a mere reference would show no
  // change at all.
  const before = buf.px.slice();
  at(moment, draw);
  // Counts each changed pixel once, however faint the change: the tests compare lit areas, not
  // brightness.
  return buf.px.reduce((n, p, i) => n + (p === before[i] ? 0 : 1), 0);
}

// `robotDraw` and `frame` are shared by the tests below, and some leave `rig` or `low` set to
// true. Without this reset the result would depend on their order.
beforeEach(() => {
  forgetRobot();
  robotDraw.rig = false;
  frame.scene = 'station';
  frame.low = false;
  leaveWide();
});
afterEach(forgetRobot);

describe('lamps', () => {
  const lit = (moment: object) => changes(moment, (v) => lights(B, v, v.t, v.scene));

  it('light up with the dark, the platform lamp only once it is repaired', () => {
    const night = lit({ hour: 23 });
    expect(night).toBeGreaterThan(lit({ hour: 12 }));
    expect(lit({ hour: 23, repairs: { lantern: true } })).toBeGreaterThan(night);
    // A ticket office still being built leaves fewer lit pixels than the plain station, even with
    // `lit` set.
    const ruins = { buildings: [{ id: 'ticket_office', state: 'build', p: 0.5 }], lit: true };
    expect(lit({ hour: 23, station: ruins })).toBeLessThan(night);
    const home = { home_lanterns: true };
    expect(lit({ hour: 23, home })).toBeGreaterThan(night);
    expect(lit({ hour: 23, scene: 'fields' })).toBe(0);
  });

  it.each([
    [18.6, true],
    [12, false],
  ])('colour the snow at dusk, not by day: at %s h %s', (hour, coloured) => {
    // On white, red equals blue, so a difference between them afterwards comes from the light.
    B.fillStyle = '#ffffff';
    B.fillRect(0, 0, 180, 320);
    at({ season: 'winter', weather: 'snow', hour }, (v) => lightOnGround(B, v, v.t));
    const [red, , blue] = B.getImageData(19, 256, 1, 1).data;
    expect(red - blue > 20).toBe(coloured);
  });

  it('of the robot shine where he was drawn, and not while he sleeps', () => {
    // `rig` is not among these defaults, so it lasts from one call to the next: the calls that
    // need it false have to come before the first that sets it.
    const shines = (drawn: object) => {
      Object.assign(robotDraw, { x: 60, y: 150, flip: false, anim: 'idle', eyes: 'open', lamp: null }, drawn);
      return changes({ hour: 23, robot: { arms: '' } }, (v) => robotLamps(B, v.robot));
    };
    expect(shines({})).toBeGreaterThan(0);
    expect(shines({ anim: 'sleep' })).toBe(0);
    expect(shines({ rig: true })).toBe(0);
    expect(shines({ rig: true, lamp: [70, 160] })).toBeGreaterThan(100);
    // The lamp at 70, 160 is still in `robotDraw` from the call before, so this zero is not for
    // want of a lamp.
    expect(changes({ hour: 12, robot: {} }, (v) => robotLamps(B, v.robot))).toBe(0);
  });

  it('leave his eyes the colour that they have by day, and his face dark', () => {
    const amber = [255, 212, 94];
    changes({ hour: 23, robot: {} }, (v) => {
      // Paints the eye as the night would show it, each channel scaled by the tint: at a tint of
      // 128, 255 becomes 128. This has to happen inside the callback, once `env` belongs to this
      // hour.
      const [r, g, b] = amber.map((channel, i) => Math.round((channel * env.tint[i]) / 255));
      B.fillStyle = '#0a0a10';
      B.fillRect(60, 150, 24, 12);
      B.fillStyle = `rgb(${r},${g},${b})`;
      B.fillRect(69, 154, 3, 3);
      Object.assign(robotDraw, { x: 60, y: 150, eyes: 'open', rig: true, lamp: null, eye: [70, 155, 78, 155] });
      robotLamps(B, v.robot);
    });
    const { data } = B.getImageData(70, 155, 1, 1);
    amber.forEach((channel, i) => {
      expect(Math.abs(data[i] - channel)).toBeLessThan(4);
    });
    // No amber was painted at the second eye, so its pixel keeps the 0x0a, or 10, of the face: a
    // dark pixel isn't lit merely for lying where an eye should be.
    expect(B.getImageData(78, 155, 1, 1).data[0]).toBe(10);
  });
});

it('in a street by night people are warm under its lamps, and blue between them', () => {
  // Columns 0 to 89 are fully under lamps and 90 to 179 not at all; the samples at 40 and 140 lie
  // one in each half.
  Object.assign(underLamps, { columns: new Float32Array(180).fill(1, 0, 90), burning: 1 });
  at({ scene: 'town', hour: 23 }, () => {
    clearWx();
    Wx.fillStyle = '#c0c0c0';
    Wx.fillRect(0, 100, 180, 1);
    flushWx();
  });
  // This state is shared too, and `beforeEach` doesn't touch it.
  Object.assign(underLamps, { columns: null, burning: 0 });
  const warmth = (x: number) => {
    const [red, , blue] = B.getImageData(x, 100, 1, 1).data;
    return Math.sign(red - blue);
  };
  expect([warmth(40), warmth(140)]).toEqual([1, -1]);
});

it('the robot keeps his colours under every lamp, and whoever stands before him hides him', () => {
  const COAT = '#a05030';
  const shown = (wash: string) => {
    at({ hour: 23 }, () => {
      B.fillStyle = '#101020';
      B.fillRect(0, 0, 180, 320);
      clearWx();
      Wx.fillStyle = '#305030';
      Wx.fillRect(50, 140, 30, 30);
      // The order decides who is who: what is on the layer before this call lies behind him, what
      // is added before `noteRobot` is he, and what comes later stands before him.
      watchRobot(65, 170);
      Wx.fillStyle = COAT;
      Wx.fillRect(60, 145, 10, 25);
      noteRobot();
      Wx.fillStyle = '#204080';
      Wx.fillRect(60, 160, 10, 10);
      flushWx();
      // The wash replaces the whole picture as very strong lamps would, so whatever differs from
      // it afterwards was put there by `lightRobot`.
      B.fillStyle = wash;
      B.fillRect(0, 0, 180, 320);
      lightRobot();
    });
    const picture = buf.px.slice();
    return (x: number, y: number) => picture[y * buf.width + x];
  };
  const [dim, bleached] = [shown('#202030'), shown('#e0e0e0')];
  // Equal under both washes only at full strength, which needs `env.dark` of about 0.53 or more: 3
  // * (0.53 - 0.2) is about 1. Below that the wash would show through.
  expect(dim(65, 150)).toBe(bleached(65, 150));
  expect(dim(65, 150) & 255).toBeGreaterThan(0x60);
  // Row 145 is the top of his coat, with nothing of him above it, so it gets the rim as well.
  expect(dim(65, 145) & 255).toBeGreaterThan(dim(65, 150) & 255);
  for (const [x, y] of [
    [65, 165],
    [55, 150],
  ]) {
    // Pixels hold red in the lowest byte, so `#202030` reads 0xff302020. The first point is
    // covered by the figure before him, the second was there before he was watched.
    expect([dim(x, y), bleached(x, y)]).toEqual([0xff302020, 0xffe0e0e0]);
  }
});

it('in a town a dark line sets him off by day, but not over whoever stands before him', () => {
  at({ scene: 'town', hour: 12 }, () => {
    B.fillStyle = '#c0c0c0';
    B.fillRect(0, 0, 180, 320);
    clearWx();
    // By day his own light has no strength, but in a town he is watched all the same, for the
    // outline's sake.
    watchRobot(65, 170);
    Wx.fillStyle = '#a05030';
    Wx.fillRect(60, 145, 10, 25);
    noteRobot();
    Wx.fillStyle = '#ffffff';
    Wx.fillRect(50, 160, 30, 10);
    flushWx();
    outlineRobot();
  });
  const green = (x: number, y: number) => (buf.px[y * buf.width + x] >>> 8) & 255;
  // At 59 the line keeps half of 0xc0 and adds half of its own green 0x14, about 106 and so below
  // 0x80. It is one pixel wide, so 58 is untouched; at 59, 165 his neighbouring pixel is covered,
  // and white stays white.
  expect([green(59, 150) < 0x80, green(58, 150), green(59, 165)]).toEqual([true, 0xc0, 255]);
});

it('a low sun turns bright walls of a town golden and leaves dark wood dark, and people keep more of their colours', () => {
  const shown = (colour: string, moves: boolean) => {
    let seen = 0;
    at({ scene: 'town', hour: 18 }, () => {
      clearWx();
      Wx.fillStyle = colour;
      Wx.fillRect(50, 140, 30, 30);
      if (moves) flushWx();
      else flushTo(buf, env.tintCss);
      seen = buf.px[150 * buf.width + 60];
    });
    return [seen & 255, (seen >>> 8) & 255, (seen >>> 16) & 255];
  };
  const [wall, wood] = [shown('#ffffff', false), shown('#201008', false)];
  expect(wall[0]).toBeGreaterThan(wall[2] + 40);
  expect(Math.max(...wood)).toBeLessThan(45);
  expect(shown('#3060c0', true)[2]).toBeGreaterThan(shown('#3060c0', false)[2] + 10);
});

it('a light isn’t laid over what stands at the near edge', () => {
  const near = new Surface(8, 4);
  near.px[2 * 8 + 4] = 0xff336699;
  const lamp = newSpot();
  noteLaidSpot(lamp, 3, 1, 2, 2, () => true);
  hideBehind(lamp, near);
  // The spot covers columns 3 and 4 of rows 1 and 2, listed row by row. The painted pixel at 4, 2
  // is therefore the last of the four.
  expect([...lamp.seen]).toEqual([1, 1, 1, 0]);
  lamp.live = false;
});

describe('shafts of light', () => {
  const shafts = (moment: object, set = 'station') => changes(moment, () => godRays(B, 3, 1, set));

  it('fall while the sun is low and seen, in any place', () => {
    expect(shafts({ hour: 17.9 })).toBeGreaterThan(200);
    expect(shafts({ hour: 17.9 }, 'town_nowhere')).toBeGreaterThan(200);
    expect([shafts({ hour: 12 }), shafts({ hour: 17.9, weather: 'rain' }), shafts({ hour: 22 })]).toEqual([0, 0, 0]);
    // The hour is the one that gave shafts above, so it is `frame.low` alone that turns them off.
    frame.low = true;
    expect(shafts({ hour: 17.9 })).toBe(0);
  });
});

describe('shadows', () => {
  // Gives the first and last column painted in a row. Bare pixels become -1 rather than 0, because
  // column 0 is a valid place; an empty row gives undefined twice.
  const columns = (draw: (ctx: ReturnType<Surface['getContext']>) => void, row: number) => {
    const ground = new Surface(180, 200);
    draw(ground.getContext());
    const covered = [...ground.px.subarray(row * 180, row * 180 + 180)].map((p, x) => (p ? x : -1));
    const shaded = covered.filter((x) => x >= 0);
    return [shaded[0], shaded[shaded.length - 1]];
  };

  it('fall away from the sun, the longer the lower it stands', () => {
    at({ hour: 8 }, () => undefined);
    expect(SUN.dir).toBe(1);
    const [left, right] = columns((ctx) => actorShadow(ctx, 90, 100, 5, 0.25), 100);
    expect(90 - left).toBeLessThan(right - 90);
    at({ hour: 18 }, () => undefined);
    expect(SUN.len).toBeCloseTo(1.36, 1);
    expect(columns(castShadows, 174)).toEqual([12, 177]);
    at({ hour: 22 }, () => undefined);
    expect(columns(castShadows, 174)).toEqual([undefined, undefined]);
    // With no sun the shadow lies evenly around the feet, 5 columns to either side of 90.
    expect(columns((ctx) => actorShadow(ctx, 90, 100, 5, 0.25), 100)).toEqual([85, 95]);
  });

  it('change sides at noon without a jump', () => {
    const [before, after] = [12.06, 12.08].map((hour) => {
      at({ hour }, () => undefined);
      return { dir: SUN.dir, poles: columns(castShadows, 174) };
    });
    expect([before.dir, after.dir]).toEqual([1, -1]);
    // The direction flips between these two moments, so a shadow with any visible length left
    // would jump to other columns here.
    expect(after.poles).toEqual(before.poles);
  });
});

it.each([
  ['the distance', 1, 140],
  ['the village', 0.3, 110],
])('fog hides %s and leaves the foreground readable', (_, full, far) => {
  // On black, the mean red of a row is what the fog has added: a higher number means more fog and
  // less to be seen.
  const contrast = (row: number) => {
    B.fillStyle = '#000000';
    B.fillRect(0, 0, 180, 320);
    at({ weather: 'fog' }, (v) => fog(v.t, full));
    return buf.px.subarray(row * 180, row * 180 + 180).reduce((sum, p) => sum + (p & 255), 0) / 180;
  };
  expect(contrast(far)).toBeGreaterThan(2 * contrast(300));
});

it('while yokai visit, the strip has the evening’s own sky; a night that is played has another', () => {
  const skies = [{}, { scene: 'night', nightAuto: { yokai: [] } }, { scene: 'night' }].map((moment) => {
    at({ hour: 22, ...moment }, () => {});
    // The comparison works only while each moment gets an `env` object of its own; were one object
    // refilled, all three entries would be the same.
    return env;
  });
  expect(skies[1]).toEqual(skies[0]);
  expect(skies[2].mid).not.toEqual(skies[0].mid);
});
