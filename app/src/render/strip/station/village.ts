// The still picture behind the trains: the hill with its terraces from top to bottom, the village on them, what stands at the
// hill's foot, the line itself and the bridge over the stream.
import { hash, mix } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import { type Lights, noLights } from '../../../art/station/lights';
import { laundry, stoneLantern } from '../../../art/station/pieces';
import { snowOn } from '../../../art/station/snow';
import { vil15 } from '../../../art/station/village';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import { type Ctx, Surface } from '../../../art/surface';
import { paint } from '../../paint';
import { hillTree16, persimmon15, wBamboo, wCedar } from '../../scenery';
import { type Ground, noteLights, put, stateOf } from '../../shared/station/ground';
import { type LayoutItem, SLAY, type SpecialItem, slvHalf } from '../../shared/station/layout';
import { POLES, poleTop, wPole, wWires } from '../../shared/station/small-props';
import { spPut } from '../../shared/station/specials/places';
import { WSTB } from '../../traces';
import { hillTones, terrace, woodedHill } from './hill';
import { byTheLine, rightYards } from './yard-ends';

/** What fills the terraces between the station's own buildings; all take their ground from their level. */
interface Filler {
  level: number;
  kind: 'hall' | 'pagoda' | 'minka' | 'kura' | 'shed' | 'tree' | 'bamboo';
  x: number;
  serial: number;
}
const WIDTH = { hall: 44, pagoda: 28, minka: 44, kura: 30, shed: 26, tree: 14, bamboo: 12 } as const;

/** Free stretches of a terrace between the buildings that stand on it. */
function gaps(level: number): [from: number, to: number][] {
  const half = slvHalf(level);
  const [a0, a1] = [Math.round(SLAY.hc - half) + 4, Math.round(SLAY.hc + half) - 4];
  const taken = SLAY.items
    .filter((it) => it.row === 'back' && (it.lv ?? 0) === level)
    .map((it) => [it.x - 6, it.x + it.w + 6])
    .sort((a, b) => a[0] - b[0]);
  const free: [number, number][] = [];
  let from = a0;
  for (const [start, end] of [...taken, [a1, a1]]) {
    free.push([from, Math.min(start, a1)]);
    from = Math.max(from, end);
  }
  return free;
}

function fillerPlan(specialPagoda: boolean): Filler[] {
  const plan: Filler[] = [];
  const top = SLAY.nLv;
  let [hall, pagoda] = [false, specialPagoda];
  for (let level = 1; level <= top; level++) {
    let [serial, kura] = [0, false];
    const choose = (x: number, room: number): Filler['kind'] => {
      const temple = level === top && top >= 3;
      if (temple && !hall && room >= 46) return 'hall';
      if (temple && !pagoda && room >= 30) return 'pagoda';
      const q = hash(17.3 * level + 0.37 * x + 3.1 * serial);
      if (q < 0.3 && room >= 44) return 'minka';
      if (q < 0.4 && room >= 30 && !kura) return 'kura';
      if (q < 0.6 && room >= 24) return 'shed';
      return q < 0.8 ? 'tree' : 'bamboo';
    };
    for (const [from, to] of gaps(level)) {
      for (let x = from + 4; to - x > 12; ) {
        const kind = choose(x, to - x);
        hall ||= kind === 'hall';
        pagoda ||= kind === 'pagoda';
        kura ||= kind === 'kura';
        plan.push({ level, kind, x, serial });
        serial++;
        x += WIDTH[kind] + 3 + Math.floor(8 * hash(1.7 * x));
      }
    }
  }
  return plan;
}

/** Room around a house of the village: its roof reaches over its walls. */
const EAVES = 12;
const HIGHEST = 80;

/** Paints a house; in winter aside, so that snow can lie on its roof. */
function house(x: Ctx, g: Ground, kind: string, X: number, G: number, variant: number): Lights {
  const lights = vil15(x, kind, X, G, g.season, variant, noLights());
  if (!g.snow || kind === 'shed') return lights;
  const aside = new Surface(60 + 2 * EAVES, HIGHEST);
  vil15(aside.getContext(), kind, EAVES, HIGHEST - 1, g.season, variant, noLights());
  snowOn(aside);
  x.drawImage(aside, X - EAVES, G - HIGHEST + 1);
  return lights;
}

function fill(x: Ctx, g: Ground, { kind, x: X, serial }: Filler, G: number): void {
  if (kind === 'tree') {
    if (hash(0.7 * X) < 0.4) persimmon15(x, X + 6, G, g.season);
    else hillTree16(x, X + 6, G, g.pal, 0.37 * X);
  } else if (kind === 'bamboo') wBamboo(x, X + 6, G, 20, g.pal);
  else {
    noteLights(x, house(x, g, kind, X + 4, G, serial % 4), 0, 0, 'house');
    if (kind === 'minka' && hash(X) < 0.5) WSTB.smoke.push([X + 26, G - 40, 'house']);
  }
}

/** Column of the steps' middle, under the torii. */
const shrineSteps = (it: LayoutItem) => it.x + 10;

/** A grassy bank, wide enough for the shrine and its cedars, with steps up to the torii. */
function shrineBank(x: Ctx, g: Ground, it: LayoutItem): void {
  const { BG } = SLAY;
  const [dark, light] = g.snow ? ['#c4d0dc', '#e6eef6'] : hillTones(g);
  for (let y = it.g; y < BG; y++) {
    const down = y - it.g;
    const out = 8 + Math.round(3.5 * Math.sqrt(down));
    const [left, w] = [it.x - out, it.w + 2 * out];
    // It lies in shade towards its foot and at the right.
    R(x, left, y, w, 1, down ? mix(light, dark, Math.floor(down / 4) * 0.22) : g.snow ? '#ffffff' : g.pal.grass);
    if (down > 1) R(x, left + w - 1 - (down >> 1), y, 1 + (down >> 1), 1, dark);
  }
  for (let s = 0; s < 6; s++) {
    const [w, y] = [13 - s, BG - 2 - 2 * s];
    R(x, shrineSteps(it) - (w >> 1), y, w, 2, '#8a867c');
    R(x, shrineSteps(it) - (w >> 1), y, w, 1, g.snow ? '#dfe3ea' : '#aaa69c');
  }
}

/** The shrine keeps two cedars behind it. */
function shrineCedars(x: Ctx, g: Ground, it: LayoutItem): void {
  wCedar(x, it.x - 5, it.g + 2, 34, g.pal);
  wCedar(x, it.x + it.w + 4, it.g + 2, 30, g.pal);
}

function building(x: Ctx, g: Ground, it: LayoutItem): void {
  if (it.id === 'shrine') shrineCedars(x, g, it);
  put(x, g, it);
  if (it.id === 'house2' || it.id === 'bathhouse') wBamboo(x, it.x + it.w + 8, it.g, 24, g.pal);
}

function villageGround(x: Ctx, { ww, lay, pal, snow }: Ground): void {
  const { BG } = SLAY;
  R(x, 0, BG - 1, ww, lay.rail - BG + 2, snow ? '#dfe7f0' : pal.grassD);
  for (let X = 0; X < ww; X += 2) if (hash(1.7 * X) > 0.55) P(x, X, BG - 1, snow ? '#ffffff' : pal.grass);
}

const BESIDE_TRUNK = 9;

/** A great tree among the houses, its crown behind their roofs, with a stone lantern at its foot. */
function greatTree(x: Ctx, season: string): void {
  const { c, ...shining } = seasonTree(season);
  const [left, top] = [SLAY.tree - TREE.ax, SLAY.BG + 1 + TREE.ground - TREE.h];
  x.drawImage(c, left, top);
  noteLights(x, shining, left, top, 'tree');
  const [X, foot] = [SLAY.tree - BESIDE_TRUNK, SLAY.BG + 3];
  stoneLantern(x, X, foot, 11);
  noteLights(x, { lights: [[X, foot - 7, 5, '#ffc870', 'lantern']] }, 0, 0, 'tree');
}

function* hillside(x: Ctx, g: Ground, specials: readonly SpecialItem[]): Generator<void> {
  const { BG, nLv, ter, items } = SLAY;
  const plan = fillerPlan(specials.some((it) => it.id === 'pagoda'));
  for (let level = nLv; level >= 0; level--) {
    const G = BG - level * ter;
    if (level) terrace(x, g, level, G);
    else {
      villageGround(x, g);
      // Before any house: its slopes run out behind the neighbours.
      for (const it of items) if (it.id === 'shrine' && !it.lv) shrineBank(x, g, it);
      for (const it of specials) {
        if (it.row !== 'front') paint(spPut, x, it, g.season, it.x, BG);
      }
      greatTree(x, g.season);
    }
    yield;
    for (const filler of plan) if (filler.level === level) fill(x, g, filler, G);
    yield;
    for (const it of items) {
      if (it.row !== 'back' || (it.lv ?? 0) !== level) continue;
      building(x, g, it);
      yield;
    }
  }
}

const LOGS = ['#a87a4a', '#8a5a34'];

/** The stream and what stands before the line would cut a thing in two, and nobody blocks the way up to the shrine. */
const noPlaceAt = (X: number, sheds: readonly number[]) =>
  Math.abs(X + 8 - SLAY.stream) < 22 ||
  Math.abs(X + 8 - SLAY.tree) < TREE.ax ||
  sheds.some((shed) => Math.abs(X - shed) < 28) ||
  SLAY.items.some((it) => it.id === 'shrine' && !it.lv && Math.abs(X + 7 - shrineSteps(it)) < 16);

/** Firewood, a vegetable patch, washing or a handcart: somebody lives here. */
function dailyThings(x: Ctx, { ww, lay, pal, snow }: Ground, specials: readonly SpecialItem[]): void {
  const sheds = rightYards(specials, ww).map(byTheLine);
  const { BG } = SLAY;
  const y = BG + Math.min(4, lay.rail - BG - 2);
  const shade = snow ? '#c4d0dc' : mix(pal.grassD, '#1a1428', 0.3);
  for (let X = 190; X < ww - 80; X += 97 + Math.floor(50 * hash(X))) {
    const kind = Math.floor(4 * hash(1.7 * X));
    if (noPlaceAt(X, sheds)) continue;
    if (kind !== 1 || !snow) R(x, X - 1, y, kind === 2 ? 17 : kind === 0 ? 12 : 16, 1, shade);
    if (kind === 0) {
      for (let r = 0; r < 3; r++) {
        R(x, X + (r >> 1), y - 2 - 2 * r, 10 - r, 2, LOGS[1]);
        for (let c = r % 2; c < 10 - r; c += 2) P(x, X + (r >> 1) + c, y - 2 - 2 * r, LOGS[0]);
      }
    } else if (kind === 1 && !snow) {
      for (let r = 0; r < 4; r++) {
        R(x, X + 4 * r, y - 2, 3, 2, '#6a4a30');
        P(x, X + 4 * r + 1, y - 3, '#5a9a3a');
      }
    } else if (kind === 2) laundry(x, X, y - 7, 14, Math.floor(X / 4) % 3);
    else if (kind === 3) {
      R(x, X, y - 5, 10, 3, '#8a6a44');
      R(x, X, y - 5, 10, 1, '#a88458');
      for (const wheel of [X + 1, X + 6]) {
        ell(x, wheel + 1, y - 2, 1, 1, '#3a2a20');
        P(x, wheel + 1, y - 2, '#a88458');
      }
      R(x, X + 10, y - 4, 5, 1, '#6a4a30');
    }
  }
}

function mainLine(x: Ctx, g: Ground): void {
  const { ww, lay } = g;
  R(x, 0, lay.rail - 1, ww, 1, '#d4d4dc');
  R(x, 0, lay.rail, ww, 1, '#5a5a64');
  R(x, 0, lay.rail + 1, ww, 2, '#6a625a');
  for (let X = 0; X < ww; X += 7) R(x, X, lay.rail + 1, 4, 1, '#4a3a2e');
  if (stateOf(g, 'depot').state !== 'ruin') return;
  for (let X = 30; X < 64; X += 3) P(x, X, lay.rail - 2, g.snow ? '#ffffff' : g.pal.grass);
}

/** The stream comes out of the hill between stones. */
function spring(x: Ctx, snow: boolean): void {
  const { BG, stream } = SLAY;
  R(x, stream - 4, BG, 7, 1, '#7a9aba');
  R(x, stream - 1, BG + 2, 5, 1, '#7a9aba');
  for (const [dx, dy, r] of [
    [-7, -2, 2],
    [6, -2, 2],
    [-10, 1, 1],
    [10, 1, 2],
    [0, -3, 3],
  ]) {
    ell(x, stream + dx, BG + dy, r, 1, '#8a867c');
    R(x, stream + dx - r + 1, BG + dy - 1, r, 1, snow ? '#ffffff' : '#aaa69c');
  }
}

/** Where a house stands over it, it comes out of a culvert below the threshold. */
function culvert(x: Ctx, snow: boolean): void {
  const { BG, stream } = SLAY;
  R(x, stream - 11, BG + 1, 22, 1, snow ? '#ffffff' : '#aaa69c');
  R(x, stream - 9, BG + 2, 18, 1, '#2a3444');
  for (const side of [-11, 9]) R(x, stream + side, BG + 2, 2, 2, '#8a867c');
}

/** The stream passes under the line, which crosses it on a girder bridge. */
function railBridge(x: Ctx, { lay, snow }: Ground): void {
  const { BG, stream, items } = SLAY;
  const { rail } = lay;
  const builtOver = items.some(
    (it) => it.row === 'back' && it.g === BG && it.x < stream + 10 && it.x + it.w > stream - 10,
  );
  for (let y = builtOver ? BG + 2 : BG - 2; y <= rail + 2; y++) {
    const half = y < BG + 2 ? 5 + y - BG + 2 : 9;
    R(x, stream - half - 1, y, 2 * half + 2, 1, '#6a5e4e');
    R(x, stream - half, y, 2 * half, 1, y % 3 ? '#4a6a8a' : '#557696');
  }
  if (builtOver) culvert(x, snow);
  else spring(x, snow);
  const left = stream - 11;
  R(x, left, rail - 3, 22, 2, '#3a3e46');
  for (let X = left; X < left + 22; X += 3) {
    P(x, X, rail - 2, '#5a5e66');
    P(x, X + 1, rail - 3, '#5a5e66');
  }
  R(x, left, rail - 1, 22, 1, '#d4d4dc');
  R(x, left, rail, 22, 1, '#5a5a64');
  R(x, left, rail + 1, 22, 1, '#2e3238');
}

/** Thin as they are, three dark lines across sky and roofs would hatch the whole picture. */
const WIRES = 0.5;

/** Answers the colours of the woods. */
export function* paintBack(x: Ctx, g: Ground, specials: readonly SpecialItem[]): Generator<void, ReadonlySet<number>> {
  const woods = yield* woodedHill(x, g);
  yield* hillside(x, g, specials);
  dailyThings(x, g, specials);
  const poles: number[] = [];
  const { first, gap } = POLES.station;
  for (let X = first; X < g.ww + gap; X += gap) poles.push(X);
  const top = poleTop.station(g.lay.rail);
  for (const X of poles) wPole(x, X, g.lay.rail - 6, top);
  x.globalAlpha = WIRES;
  wWires(x, poles, top);
  x.globalAlpha = 1;
  mainLine(x, g);
  railBridge(x, g);
  return woods;
}
