/*
 * Paints the great day's set and fireworks onto small surfaces and reads pixels or counts back.
 * The painters share mutable measures, so each test starts from the same strip, with 180 station
 * columns laid over 300 pixels from 212.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { buf, enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { depthSet, WIDE, WM } from '../../metrics';
import { wLay } from '../../station/layout';
import { V7S } from '../festival/lanterns';
import { wDay100, wDay100Glow } from './festival';
import { wHanabi } from './fireworks';
import './festival';
import { dressFor } from './dress';
import { crowdOf } from './strollers';

const { dark } = env;
const saved = quietView({ station: { fest100: true } });
beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100, skyH: 43 });
  Object.assign(WM, { ax0: 212, aw: 300 });
  enterWide(640, 100);
  depthSet(97, 79);
});
afterEach(() => {
  leaveWide();
  env.dark = dark;
});

it('is on that day only, and leaves no glow behind', () => {
  const x = new Surface(640, 100).getContext();
  const glows = (view: View) => {
    wDay100(x, view, 1, wLay(), true);
    // Wiped here so that only what the glow pass adds is counted.
    buf.px.fill(0);
    wDay100Glow(1);
    return buf.px.some(Boolean);
  };
  V7S.glow.length = 0;
  // The third call proves that the glow pass has cleared the set's flag.
  expect([glows(quietView({ station: {} })), glows(saved), glows(quietView({ station: {} }))]).toEqual([
    false,
    true,
    false,
  ]);
  // Nobody else would ever empty this list at night.
  expect(V7S.glow).toEqual([]);
});

it('strings, curtain and tower are painted once, and anew only for another station', () => {
  const first = dressFor(wLay());
  expect(dressFor(wLay())).toBe(first);
  // Moves the right end from 512 to 612, which no longer matches the kept layout and forces a new
  // set.
  WM.aw = 400;
  const longer = dressFor(wLay());
  expect(longer.hooks.length).toBeGreaterThan(first.hooks.length);
  // One stroller for 40 columns, held within 5 and 10: 280 gives 7.
  expect([crowdOf(100), crowdOf(280), crowdOf(900)]).toEqual([5, 7, 10]);
});

it('fireworks begin at dusk and grow with the dark; the same time shows the same picture', () => {
  const sparks = (d: number) => {
    env.dark = d;
    const sky = new Surface(640, 100);
    wHanabi(sky.getContext(), 7.3);
    return sky.px;
  };
  const light = (px: Uint32Array) => px.reduce((sum, p) => sum + (p >>> 24), 0);
  expect(light(sparks(0.39))).toBe(0);
  expect(light(sparks(0.6))).toBeGreaterThan(0);
  expect(light(sparks(0.8))).toBeGreaterThan(light(sparks(0.6)));
  // Strength is (dark - 0.4) * 2.5, capped at 1: 0.6 gives 0.5, and 0.8 is already full.
  expect(sparks(1)).toEqual(sparks(0.8));
});
