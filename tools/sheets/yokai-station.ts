// Tame yokai at the station by day and by night, in both layouts, with what they made; and two who help at a building site.
import { V16Y } from '../../app/src/data/tame-yokai';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { siteOf } from './strip-sites';
import { cut, stationFrame } from './strip-station';
import { station, tallPicture } from './tall-station';

const KINDS = Object.keys(V16Y.SKILL) as (keyof typeof V16Y.SKILL)[];
const ACTS = ['decorate', 'carry', 'glow', 'play', 'sleep'];

const home = {
  yokaiFriends: KINDS.map((id, i) => ({
    id,
    key: `${id}:1`,
    x: 14 + 15 * i,
    z: i % 2 ? 0.35 : 0.7,
    act: ACTS[i % ACTS.length],
    anim: 'idle',
    hold: null,
    dir: i % 2 ? -1 : 1,
    moving: false,
  })),
  yokaiDecor: KINDS.flatMap((id, i) =>
    V16Y.SKILL[id].decor.map((made, k) => ({ id: made, x: 8 + 15 * i + 7 * k, z: 0.95 })),
  ),
  yokaiLamp: { x: 172, z: 0.92, lit: false, guests: [{}, {}] },
};
const yokai = (id: string, x: number) => ({
  ...{ id, key: `${id}:2`, yokai: true, resident: false, look: null, anim: 'idle', hold: null },
  ...{ act: 'help', x, z: 0.5, dir: 1 },
});
const site = {
  ...siteOf('walls', 0.5),
  helpers: [yokai('nurikabe', 118), yokai('ittan_momen', 100), yokai('kappa', 84)],
};

async function atHome(): Promise<SheetItem[]> {
  await loadRooms();
  const strip = (hour: number, more: object) => cut(stationFrame({ w: 640, h: 100, hour, more }), 200, 0, 320, 100);
  const tall = (hour: number, more: object) =>
    cut(tallPicture({ hour, station: { ...station(20), ...more } }), 0, 120, 240, 130);
  return [12, 21].flatMap((hour) => [
    { label: `strip ${hour}`, picture: strip(hour, home) },
    { label: `strip site ${hour}`, picture: strip(hour, { site, sites: [site] }) },
    { label: `full ${hour}`, picture: tall(hour, home) },
    { label: `full site ${hour}`, picture: tall(hour, { site, sites: [site] }) },
  ]);
}

export const sheets: Sheets = { 'yokai-home': atHome };
