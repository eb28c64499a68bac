import { expect, it, vi } from 'vitest';
import type { WeatherId } from '../../core/records/state';
import { buf, TALL_W } from '../surface';
import { quietView } from '../testing';
import { wxBegin, wxEnd } from '../weather/state';
import { frameTall } from './frame';

// A busy machine must not leave the first picture of a place unfinished.
let clock = 0;
vi.spyOn(performance, 'now').mockImplementation(() => {
  clock += 0.01;
  return clock;
});

it('in quiet mode, too, snow clouds come little by little', () => {
  const view = quietView({ lowFx: true, hour: 12, station: { buildings: [], props: [], residents: [], cosy: [] } });
  const red: number[] = [];
  for (let i = 0; i < 60; i++) {
    if (i === 24) view.weather = 'snow' as WeatherId;
    wxBegin(view, 0.1);
    view.t += 0.1;
    frameTall(view, 0.1);
    wxEnd(view);
    const row = buf.px.slice(40 * TALL_W, 41 * TALL_W);
    red.push(row.reduce((sum, p) => sum + (p & 255), 0) / TALL_W);
  }
  const steps = red.slice(10).map((now, i) => Math.abs(now - red[i + 9]));
  const whole = Math.abs(red[59] - red[23]);
  expect(whole).toBeGreaterThan(20);
  expect(Math.max(...steps)).toBeLessThan(0.3 * whole);
});
