// The square before the station, with which every street of a town or city begins.
import { jpDraw, jpName, jpW } from '../../../art/japanese';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { roofBand } from '../landmarks';
import { chochin } from '../pieces';
import { curtain } from './cloths';
import { lampOver } from './floodlight';
import { cover } from './precinct';
import { pick } from './rows';
import type { DistrictBuilder, DistrictSpan, StreetKit, StreetRows } from './types';

const PALE = '#f4f0e6';

/** The station building: left edge, width, middle, and the colour of its wood. */
interface Station {
  x0: number;
  w: number;
  cx: number;
  wood: string;
  span: DistrictSpan;
  rows: StreetRows;
}

/** A row of windows from `from` columns in, one every `step`, lit at night. */
function windows(
  kit: StreetKit,
  { x0, w }: Station,
  from: number,
  step: number,
  [y, wide, high]: readonly [number, number, number],
  colour: string,
  light: string,
): void {
  for (let x = x0 + from; x < x0 + w - from; x += step) {
    const pane = Math.min(wide, x0 + w - x);
    R(kit.fx, x, y, pane, high, colour);
    R(kit.emx, x, y, pane, high, light);
  }
}

function brick(kit: StreetKit, station: Station): void {
  const { fx } = kit;
  const { x0, w, cx } = station;
  R(fx, x0, 150, w, 50, '#a8503a');
  for (let y = 152; y <= 197; y += 3) {
    for (let x = x0 + (y % 6 === 2 ? 2 : 5); x < x0 + w; x += 6) R(fx, x, y, Math.min(5, x0 + w - x), 2, '#b8604a');
  }
  R(fx, x0, 150, w, 3, '#e8e4dc');
  R(fx, x0, 172, w, 2, '#e8e4dc');
  windows(kit, station, 4, 9, [156, 5, 12], '#f2ead6', '#ffd8a0');
  roofBand(fx, cx, 138, 12, 10, w + 6, '#4a5a5a');
  oval(fx, cx, 134, 6, 4, '#5a6a6a');
  R(fx, cx, 128, 1, 3, '#d4af37');
}

/** Kanazawa: a gate like a drum on two twisted pillars. */
function drumGate(kit: StreetKit, cx: number): void {
  const x = cx - 18;
  for (let y = 160; y < 200; y++) {
    const turn = Math.round(1.5 * Math.sin(0.4 * y));
    for (const k of [6, 28]) cover(kit, x + k + turn, y, 4, 1, y % 4 ? '#7a5032' : '#5a3a22');
  }
  cover(kit, x, 156, 40, 5, '#5a3a22');
  cover(kit, x + 2, 153, 36, 3, '#7a5032');
}

/** Kyoto: the white tower across the square. */
function whiteTower({ bx, behind }: StreetKit, x: number): void {
  // Down to the street: in a very wide window nothing stands before its foot.
  R(bx, x + 30, 96, 5, 104, '#f2f0ea');
  R(bx, x + 28, 92, 9, 6, '#e8e4dc');
  R(bx, x + 29, 88, 7, 4, '#d8402a');
  R(bx, x + 32, 82, 1, 6, '#c8c8cc');
  behind.blink.push([x + 32, 81]);
}

function modern(kit: StreetKit, station: Station): void {
  const { fx, id } = kit;
  const { x0, w, cx } = station;
  R(fx, x0, 148, w, 52, id === 'osaka' ? '#a8b0bc' : '#c8ccd4');
  R(fx, x0, 148, w, 2, '#e8ecf0');
  windows(kit, station, 3, 7, [152, 5, 18], '#4a6a8a', '#e8f0ff');
  R(fx, x0 - 4, 172, w + 8, 3, '#8a8e96');
  if (id === 'kanazawa') drumGate(kit, cx);
  if (id === 'kyoto') whiteTower(kit, x0 + w);
}

function templeStation(kit: StreetKit, station: Station): void {
  const { fx } = kit;
  const { x0, w, cx } = station;
  R(fx, x0, 164, w, 36, '#f0e8d8');
  roofBand(fx, cx, 150, 12, w - 24, w + 10, '#4a4a54');
  roofBand(fx, cx, 140, 6, 10, 22, '#4a4a54');
  R(fx, cx, 132, 1, 8, '#9a8a4a');
  for (const y of [134, 136, 138]) R(fx, cx - 2, y, 5, 1, '#9a8a4a');
  windows(kit, station, 4, 9, [170, 5, 8], '#5a4030', '#ffe0a0');
}

function seasideStation(kit: StreetKit, station: Station): void {
  const { fx } = kit;
  const { x0, w, cx } = station;
  R(fx, x0, 160, w, 40, '#e8e0cc');
  R(fx, x0, 160, w, 1, '#ffffff');
  stn.roof(fx, cx, 150, 9, w - 18, w + 8, ['#2a3a4a', '#3a5a6a', '#4a6a7a', '#1e2a36'], 'tin');
  windows(kit, station, 4, 8, [166, 5, 8], '#4a5a70', '#ffe0a0');
}

/** What makes a wooden country station this town's own. */
function townMark(kit: StreetKit, { x0, w, wood }: Station): void {
  const { fx, id } = kit;
  if (id === 'harbor') {
    oval(fx, x0 + w - 8, 182, 4, 4, '#e8402a');
    oval(fx, x0 + w - 8, 182, 2, 2, wood);
    P(fx, x0 + w - 8, 178, '#ffffff');
    P(fx, x0 + w - 8, 186, '#ffffff');
  } else if (id === 'onsen' || id === 'hakone') {
    R(fx, x0 + w + 4, 192, 22, 6, '#8a5a34');
    R(fx, x0 + w + 6, 192, 18, 2, '#6ab0d8');
    R(fx, x0 + w + 4, 191, 22, 1, '#a87a4a');
    kit.steam.push([x0 + w + 15, 189]);
  } else if (id === 'market') {
    const step = Math.floor((w - 8) / 4);
    for (let j = 0; j < 5; j++) chochin(kit, fx, x0 + 4 + j * step, 160, j % 2 ? '#f4ecd8' : '#e8402a');
  }
}

function wooden(kit: StreetKit, station: Station): void {
  const { fx, id } = kit;
  const { x0, w, cx, wood, span } = station;
  R(fx, x0, 162, w, 38, wood);
  const seam = darker(wood, 0.2);
  for (let x = x0; x < x0 + w; x += 3) R(fx, x, 162, 1, 38, seam);
  if (id === 'harbor') {
    stn.roof(fx, cx, 152, 9, w - 16, w + 8, ['#2a4a6a', '#3a6a8a', '#5a8aaa', '#1e3a5a'], 'tin');
  } else roofBand(fx, cx, 152, 9, w - 16, w + 8, span.st.roofs[0]);
  windows(kit, station, 4, 9, [168, 6, 7], '#f2ead6', '#ffd8a0');
  townMark(kit, station);
}

function door(kit: StreetKit, cx: number): void {
  const { fx, emx, id } = kit;
  R(fx, cx - 8, 180, 16, 20, '#2a2622');
  R(fx, cx - 7, 181, 14, 19, '#5a5048');
  R(emx, cx - 7, 181, 14, 19, '#ffe8b0');
  R(fx, cx, 181, 1, 19, '#2a2622');
  if (id === 'onsen') curtain(kit, fx, cx - 7, 181, 14, 6, '#2a3a6a', 'yu');
}

function nameBoard(kit: StreetKit, cx: number): void {
  const { fx, id } = kit;
  const name = jpName(id);
  if (!name) return;
  const text = `${name}駅`;
  const w = jpW(text, 7) + 6;
  const top = id === 'kanazawa' ? 176 : 170;
  const left = cx - (w >> 1);
  cover(kit, left - 1, top - 1, w + 2, 11, '#2a2622');
  R(fx, left, top, w, 9, PALE);
  R(fx, left, top, w, 1, '#2a3a6a');
  jpDraw(fx, text, left + 3, top + 1, '#1a1a24', 7);
  lampOver(kit, left, top, w, 9);
}

function busStop({ fx, r }: StreetKit, x: number): void {
  R(fx, x + 2, 178, 1, 22, '#5a5e66');
  oval(fx, x + 2, 177, 3, 3, pick(r, ['#2a6ac8', '#e8402a', '#3e8a4a']));
  P(fx, x + 2, 177, PALE);
  R(fx, x + 6, 188, 12, 1, '#8a8e96');
  R(fx, x + 6, 189, 1, 4, '#8a8e96');
  R(fx, x + 17, 189, 1, 4, '#8a8e96');
}

/** Clock, bus stop, and the tram or a waiting taxi. */
function square(kit: StreetKit, { x0, w, span, rows }: Station): void {
  const { fx, r } = kit;
  let x = x0 + w + 8;
  if (r() < 0.6) {
    R(fx, x, 168, 1, 32, '#5a5e66');
    oval(fx, x, 166, 3, 3, PALE);
    P(fx, x, 165, '#2a2a30');
    P(fx, x + 1, 166, '#2a2a30');
    x += 10;
  }
  if (!kit.tram && span.x1 - x > 30) busStop(kit, x);
  if (!kit.tram) kit.taxi = [span.x0 + 14 + Math.floor(r() * 20), rows.road0 + 2];
}

const TRAMS: Readonly<Record<string, readonly [period: number, body: string, cream: string] | undefined>> = {
  hiroshima: [34, '#2f6e4e', '#e8e0c8'],
  kamakura: [40, '#3e7a4a', '#e8dcb8'],
};

export const stationSquare: DistrictBuilder = function* (kit, span, rows) {
  const x0 = span.x0 + 4;
  const w = Math.min(70, span.x1 - span.x0 - 30);
  const cx = x0 + Math.floor(w / 2);
  const station = { x0, w, cx, wood: pick(kit.r, span.st.wood), span, rows };
  const { sta } = span.st;
  if (sta === 'brick') brick(kit, station);
  else if (sta === 'modern') modern(kit, station);
  else if (sta === 'retro') (kit.id === 'nara' ? templeStation : seasideStation)(kit, station);
  else wooden(kit, station);
  const tram = TRAMS[kit.id];
  if (tram) {
    const [per, col, cream] = tram;
    kit.tram = { a: span.x0 + 6, b: kit.front.width + 20, y: rows.road0 + rows.rd - 2, per, col, cream, panto: true };
  }
  yield;
  door(kit, cx);
  nameBoard(kit, cx);
  // Nothing is put before them.
  kit.sights.push([cx - 17, cx + 17]);
  square(kit, station);
};
