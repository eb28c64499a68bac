// The open sky of both layouts through the day, the seasons and the weathers.
import { Surface } from '../../app/src/art/surface';
import type { View } from '../../app/src/core/records/view';
import { ensureEnv } from '../../app/src/render/light/env';
import { drawMtn, drawSkyAll } from '../../app/src/render/sky/tall';
import { wSky } from '../../app/src/render/sky/wide';
import { buf, enterWide, leaveWide } from '../../app/src/render/surface';
import { quietView } from '../../app/src/render/testing';
import { wxBegin, wxEnd } from '../../app/src/render/weather/state';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Paints one sky picture for each listed moment, once in a tall layout and once as a wide strip. A
 * moment names only what differs from a clear autumn station; within completes it into a view and
 * keeps the weather and light set up around the drawing, which tall or wide supplies. The label is
 * simply the moment's own values joined together.
 */
const HOURS = [5, 6, 7, 9, 12, 15, 17, 18, 18.6, 19.2, 20, 23, 2];
const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const WEATHERS = ['cloudy', 'rain', 'storm', 'fog', 'snow'];

interface Moment {
  hour: number;
  season?: string;
  weather?: string;
  scene?: string;
}

/**
 * The moment is spread last, so { hour: 11, season: 'winter' } replaces autumn but keeps the clear
 * weather and the station. draw has to run between wxBegin and wxEnd, with the light already made
 * for this view.
 */
function within(moment: Moment, draw: (view: View) => void): void {
  const view = quietView({ season: 'autumn', weather: 'clear', scene: 'station', t: 9, ...moment });
  wxBegin(view, 0.016);
  ensureEnv(view);
  draw(view);
  wxEnd(view);
}

function tall(moment: Moment): SheetItem {
  const picture = new Surface(180, 172);
  within(moment, (view) => {
    const ctx = picture.getContext();
    drawSkyAll(ctx, view, view.t);
    drawMtn(ctx);
  });
  return { label: Object.values(moment).join(' '), picture };
}

function wide(moment: Moment): SheetItem {
  const picture = new Surface(640, 62);
  within(moment, (view) => {
    enterWide(640, 100);
    wSky(buf.getContext(), view, view.t, 46);
    // The sky is painted into the shared buffer, so it is copied out before leaveWide; the
    // picture's height cuts the copy at 62 rows.
    picture.getContext().drawImage(buf, 0, 0);
    leaveWide();
  });
  return { label: Object.values(moment).join(' '), picture };
}

const moments = (): Moment[] => [
  ...HOURS.map((hour) => ({ hour })),
  ...SEASONS.map((season) => ({ hour: 11, season })),
  ...WEATHERS.flatMap((weather) => [
    { hour: 11, weather },
    { hour: 18, weather },
  ]),
  { hour: 23, scene: 'night' },
  { hour: 10, scene: 'fields' },
];

export const sheets: Sheets = {
  'sky-tall': () => moments().map(tall),
  'sky-strip': () => moments().map(wide),
};
