// Keeps the tall station's still picture: painted anew only when season, repairs, buildings, bought things or revival stage change.
import { Surface } from '../../../art/surface';
import type { HomeView, View } from '../../../core/records/view';
import { Facts } from '../../layers/facts';
import { turnWithNextFrame } from '../../layers/turning';
import type { StaticLayer } from '../../light/still-layers';
import { repairsOf } from '../../shared/station/repairs';
import { noteChange } from '../../shared/station/revival/changed';
import { rev21Sg } from '../../shared/station/revival/stages';
import { rev21Tall } from '../../shared/station/revival/tall';
import { tallPond } from '../../shared/station/specials/places';
import { stBKey } from '../../shared/station/station-state';
import { TALL_H, TALL_W } from '../../surface';
import { REV21, S16 } from '../../traces';
import { buildStation } from './picture';
import { eachBed } from './vegetables';

const layer: StaticLayer = { c: new Surface(TALL_W, TALL_H), key: '' };

/** All that the key is made of. */
const facts = new Facts();

const noteBed = (crop: unknown, stage: unknown): void => {
  facts.note(crop);
  facts.note(stage);
};

function unchanged(view: View): boolean {
  const { season, station, repairs, home } = view;
  facts.begin();
  eachBed(view, noteBed);
  facts.note(season);
  facts.note(REV21.tsg);
  facts.note(home);
  facts.note(home?.length);
  facts.note(S16.hide);
  facts.note(S16.hide2);
  const { lantern, bench, roof } = repairsOf({ station, repairs });
  facts.note(lantern);
  facts.note(bench);
  facts.note(roof);
  const buildings = station?.buildings;
  facts.note(buildings?.length);
  for (let i = 0; buildings && i < buildings.length; i++) {
    const { id, state, p } = buildings[i];
    facts.note(id);
    facts.note(state);
    facts.note(state === 'build' ? Math.round(4 * (p || 0)) : 0);
  }
  return facts.same;
}

const digit = (on: boolean) => (on ? '1' : '0');

/** Three letters for each thing that the player has bought for his home. */
function boughtCode(home: HomeView | null | undefined): string {
  let code = '';
  for (const id in home) if ((home[id] as unknown) === true) code += id.slice(5, 8);
  return code;
}

function stationKey(view: View): string {
  const { season, station, repairs, home } = view;
  let beds = '';
  eachBed(view, (crop, stage) => {
    beds += `|${crop}${stage}`;
  });
  const { lantern, bench, roof } = repairsOf({ station, repairs });
  const buildings = station?.buildings ? `|${stBKey(station)}` : '';
  const flags = digit(lantern) + digit(bench) + digit(roof);
  return `${season || 'autumn'}|${flags}|${boughtCode(home)}${buildings}|rv${REV21.tsg}${beds}`;
}

function repaint({ season, station, repairs, home }: View): void {
  const x = layer.c.getContext();
  x.clearRect(0, 0, TALL_W, TALL_H);
  buildStation(x, season || 'autumn', repairsOf({ station, repairs }), home, station?.buildings ? station : null);
  if (station?.buildings) tallPond(x, station, season || 'autumn');
  if (REV21.tsg >= 0) rev21Tall(x, REV21.tsg, season || 'autumn', station);
}

export function ensureStation(view: View): StaticLayer {
  const stage = REV21.tsg;
  REV21.tsg = rev21Sg(view);
  if (layer.key && unchanged(view)) return layer;
  const key = stationKey(view);
  if (key !== layer.key) {
    // The first picture, and one that nobody saw before, comes at once anyway.
    turnWithNextFrame();
    layer.key = key;
    const before = stage >= 0 && REV21.tsg === stage + 1 ? layer.c.px.slice() : null;
    repaint(view);
    if (before) noteChange([{ px: before }], [layer.c]);
  }
  return layer;
}

/** Something of the still picture lies at this pixel. */
export const stationCovers = (x: number, y: number): boolean => layer.c.px[y * TALL_W + x] !== 0;
