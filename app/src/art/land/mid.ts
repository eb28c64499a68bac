// The hills between the far plain and the fields: wooded slopes with terraces, tea, villages and temples, a low town, lakes and
// the sea. Hills sink toward every change of land, so that two kinds meet low.
import { hash } from '../kit';
import { P, R } from '../pixels';
import { dk, floor, lt, max, min, mx, oval, round, sin, wrap } from './brush';
import { cloudShadows } from './cloud-shadows';
import { fromShore } from './front/border';
import { crowns } from './hillside';
import { bigBuddha, hillShrine, lighthouse, pagoda, pylon, slopeHouse, townBlock } from './landmarks';
import { type Stretch, water, waterPix } from './stretch';
import { torii } from './things';
import { cedar } from './trees';

const HILL: Readonly<Record<string, string | undefined>> = { autumn: '#6a7a3e', winter: '#7f96aa', spring: '#5e9050' };
const hillColour = (season: string): string => HILL[season] ?? '#3e7a3a';

/** How far into its segment a place lies, from the nearer end. */
function fromEnd({ segW }: Stretch, X: number): number {
  const at = X - segW * floor(X / segW);
  return min(at, segW - at);
}
/** A hill's share of its height so near to a change of land. */
const risen = (L: Stretch, X: number): number => min(1, fromEnd(L, X) / 70);

function hillHeight(L: Stretch, X: number, kind: string): number {
  const full =
    kind === 'plain_town'
      ? 0.25 + 0.08 * sin(0.03 * X)
      : kind === 'coast_hills'
        ? 0.4 + 0.3 * sin(0.021 * X)
        : 0.55 + 0.22 * sin(0.017 * X + 1.3) + 0.12 * sin(0.043 * X);
  return L.h * full * (0.2 + 0.8 * risen(L, X));
}

/** The air between two rows of hills, and the mist that lies in the valleys. */
const AIR = '#a4c4d8';
/** After its rains summer's air is clear: far woods are blue-green, not pale, and leave the sky to its clouds. */
const CLEAR_AIR = '#3c8cae';
const MIST: Readonly<Record<string, string | undefined>> = {
  spring: '#e9ece6',
  autumn: '#f0e6d4',
  winter: '#f2f6fb',
};
const mistOf = (season: string): string => MIST[season] ?? (season === 'summer' ? '#86c4b4' : '#d6e8e6');

/** A second, higher ridge stands pale behind the woods, and is lost in mist before it reaches their tops. */
function fartherRidge(L: Stretch, X: number, hill: string): void {
  const { segW } = L;
  const start = segW * floor(X / segW);
  // It runs on over all hills, and sinks toward the sea and the towns of the plain.
  const toOpen = min(
    OPEN.has(L.kindAt(start - 1)) ? X - start : SINKS_OVER,
    OPEN.has(L.kindAt(start + segW)) ? start + segW - X : SINKS_OVER,
  );
  const rise = min(1, toOpen / SINKS_OVER);
  const clear = L.season === 'summer';
  const height =
    L.h *
    ((clear ? 0.52 : 0.62) + 0.14 * sin(0.013 * X + 2) + 0.09 * sin(0.037 * X + 0.4)) *
    rise *
    rise *
    (3 - 2 * rise);
  const base = L.h - 1;
  const top = round(base - height) - floor(2 * hash(0.9 * floor(X / 3)));
  const far = mx(hill, clear ? CLEAR_AIR : AIR, 0.5);
  const mist = mistOf(L.season);
  const step = max(2, round(0.075 * L.h));
  for (let k = 0, y = top; y < base; k++) {
    const end = min(base, top + (k + 1) * step + round(1.2 * sin(0.06 * X + 1.9 * k)));
    if (end > y) R(L.x, X, y, 1, end - y, mx(far, mist, clear ? min(0.45, 0.08 * k) : min(0.8, 0.13 * k)));
    y = max(y, end);
  }
  P(L.x, X, top, lt(far, 0.12));
}

const SINKS_OVER = 150;

/** Mist at the foot of the hills: the fields before it stand out, and so does what is built on the slope. */
function mistAtTheFoot(L: Stretch): void {
  const { x, h } = L;
  x.globalCompositeOperation = 'source-atop';
  x.fillStyle = mistOf(L.season);
  for (let X = L.ox; X < L.ox + L.w; X++) {
    if (OPEN.has(L.kindAt(X))) continue;
    const deep = h * (0.24 + 0.07 * sin(0.021 * X + 0.6) + 0.05 * sin(0.057 * X)) * risen(L, X);
    for (const [share, alpha] of VEILS) {
      x.globalAlpha = alpha;
      const rows = round(share * deep);
      x.fillRect(X, h - 1 - rows, 1, rows + 1);
    }
  }
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}
const VEILS = [
  [1, 0.18],
  [0.7, 0.24],
  [0.4, 0.3],
] as const;
/** No mist lies over water and towns. */
const OPEN = new Set(['sea', 'lake', 'plain_town']);

/** Columns within which an inland region's sea closes in toward its hills. */
const CAPE = 90;

/** The sea's far edge: the horizon, where no land lies behind it. */
function farShore(L: Stretch, X: number): number {
  const q = L.land.sea ? 1 : min(1, fromShore(L, X, 'sea') / CAPE);
  return L.hz + round((L.h - 1 - L.hz) * (1 - q) ** 2);
}

function seaCol(L: Stretch, X: number, hill: string): void {
  const { x, h, hz } = L;
  const base = h - 1;
  const shore = farShore(L, X);
  if (shore > hz) P(x, X, shore - 1, lt(hill, 0.18));
  const cape = max(0, 0.35 * h * sin(0.011 * X) - 0.12 * h) * risen(L, X);
  const top = round(base - cape);
  water(L, X, shore, 1, (top < base ? top : h) - shore, '#4a88b0');
  if (top >= base) return;
  R(x, X, top, 1, h - top, hill);
  P(x, X, top, lt(hill, 0.2));
}

function lakeCol(L: Stretch, X: number, hill: string): void {
  const { x, h, hz, segW, season } = L;
  const base = h - 1;
  const middle = sin((Math.PI * (X - segW * floor(X / segW))) / segW);
  const top = max(hz, round(base - 0.3 * h * min(1, fromEnd(L, X) / 46)));
  const shore = round(base - h * (0.11 + 0.42 * middle * (0.8 + 0.2 * sin(0.02 * X))));
  const far = dk(hill, 0.22);
  if (shore < top) {
    R(x, X, max(0, shore), 1, top - max(0, shore), far);
    for (let y = shore; y < top; y += 2) {
      const v = hash(0.61 * X + 2.17 * y);
      if (v < 0.25) P(x, X, y, v < 0.08 ? lt(far, 0.2) : dk(far, 0.2));
      else if (v > 0.9 && season === 'autumn') P(x, X, y, '#c8642a');
    }
    P(x, X, shore, lt(far, 0.18));
  }
  if (top < base - 1) {
    water(L, X, top, 1, base - 1 - top, '#5a90b0');
    R(x, X, base - 1, 1, 2, '#6a8a5a');
  } else R(x, X, min(shore, base), 1, h - min(shore, base), hill);
}

const TERRACE = {
  gold: ['#c8a94c', '#d6bc62', '#b09a4c'],
  // In the hill's blue shade: before white terraces white roofs would be lost.
  snow: ['#bccbdb', '#cbd8e5', '#adbfd1'],
  green: ['#68a244', '#7cb44e', '#5a943e'],
};

/** Steps of paddies along the slope, each field with its own moment of the season. */
function terraces(L: Stretch, X: number, height: number, hill: string): void {
  const { rice, snow } = L.sp;
  const base = L.h - 1;
  const top = round(base - TILLED.terraces! * height);
  const edge = (k: number) => top + 4 * k + round(1.4 * sin(0.045 * X + 0.7 * k));
  const bank = snow ? '#8197ac' : dk(hill, 0.12);
  for (let k = 0; edge(k) < base; k++) {
    P(L.x, X, edge(k), bank);
    const field = hash(3.1 * k + floor((X + 13 * k) / 19));
    for (let y = edge(k) + 1; y < min(base, edge(k + 1)); y++) {
      if (rice === 'water' || rice === 'young') waterPix(L, X, y, field < 0.5 ? '#8cb4cc' : '#a4c6da');
      else P(L.x, X, y, TERRACE[rice][floor(3 * field)]);
    }
  }
}

/** Rows of clipped tea bushes with their paths between; snow lies on them, and leaves their shaded side green here and there. */
function tea({ x, h, sp }: Stretch, X: number, height: number): void {
  const base = h - 1;
  const top = round(base - TILLED.tea! * height);
  for (let y = top; y < base; y++) {
    const line = wrap(y - top + round(1.6 * sin(0.03 * X)), 3);
    const gap = line === 2 || hash(1.1 * floor(X / 3) + 5.3 * floor((y - top) / 3)) < 0.08;
    if (sp.snow) P(x, X, y, line < 2 ? '#bfcedd' : hash(0.7 * floor(X / 4) + y) < 0.4 ? '#6f877f' : '#93a7ba');
    else P(x, X, y, gap ? '#3a6a36' : line ? '#4a8440' : '#62994c');
  }
}

function hillCol(L: Stretch, X: number, kind: string, hill: string): void {
  const { x, h, sp } = L;
  const base = h - 1;
  const height = hillHeight(L, X, kind);
  const top = round(base - height);
  const bump = floor(2 * hash(1.7 * floor(X / 3)));
  if (!OPEN.has(kind)) fartherRidge(L, X, hill);
  R(x, X, top - bump, 1, h - top + bump, hill);
  P(x, X, top - bump, sp.snow && hash(0.7 * floor(X / 5)) < 0.5 ? '#e4edf5' : lt(hill, 0.15));
  if (kind === 'terraces') terraces(L, X, height, hill);
  else if (kind === 'tea') tea(L, X, height);
}

/** The share of a hill's height that is fields, below the woods. */
const TILLED: Readonly<Record<string, number | undefined>> = { terraces: 0.62, tea: 0.7 };

/** Every hill is wooded; lakes, the sea and their shores are not. */
function woods(L: Stretch): Generator<void> {
  const base = L.h - 1;
  const height = (X: number) => hillHeight(L, X, L.kindAt(X));
  const bare = (kind: string) => kind === 'sea' || kind === 'lake';
  const crest = (X: number) => (bare(L.kindAt(X)) ? undefined : base - round(height(X)));
  const end = (X: number) => {
    const tilled = TILLED[L.kindAt(X)];
    return tilled ? base - round(tilled * height(X)) - 1 : base;
  };
  return crowns(L.x, L.season, L.ox, L.ox + L.w, crest, end);
}

const WOODED = new Set(['hills', 'forest_hills', 'temple_hill', 'coast_hills']);

function hillTree(L: Stretch, sx: number, kind: string, height: number, r: number, r2: number): void {
  const { x, season } = L;
  const cy = L.h - 1 - round(height * (0.4 + 0.5 * r2));
  const crown = (body: string, light: string) => {
    oval(x, sx, cy, 2, 1, body);
    P(x, sx - 1, cy - 1, light);
  };
  if (kind === 'forest_hills' || r2 < 0.4) {
    cedar(x, sx, cy + 2, 7 + floor(5 * r), dk(hillColour(season), 0.2), season === 'winter');
  } else if (season === 'spring' && r2 > 0.8) crown('#f4c0d0', '#fde2ea');
  else if (season === 'autumn' && r2 > 0.85) crown('#b8482a', '#d8603a');
  else if (season === 'autumn' && r2 > 0.7) crown('#c8862e', '#e8a040');
}

function onTheSea(L: Stretch, S: number, sx: number, r: number, r2: number): void {
  const { hz, h } = L;
  const deep = h - 1 - hz;
  const row = hz + round(deep * (0.3 + 0.5 * r));
  if (S % 19 === 3 && row > farShore(L, sx) + 1) L.dyn.push(['boat', sx - L.ox, row, 0.5 * r2]);
  // Oyster rafts of the inland sea.
  if (L.region === 'chugoku' && S % 7 === 2 && r < 0.4) {
    R(L.x, sx, hz + round(deep * (0.45 + 0.4 * r2)), 6, 1, '#6a5a4a');
  }
}

/** Mt Fuji's lakes: a gate stands in the middle of some of them. */
function lakeGate(L: Stretch, S: number, sx: number): void {
  const g = floor(sx / L.segW);
  if (L.region !== 'fuji' || S !== floor(((g + 0.5) * L.segW) / 5) || hash(5.9 * g) >= 0.4) return;
  const foot = round(L.h - 1 - 0.32 * L.h) + 1;
  torii(L.x, sx, foot, 8, '#e0482a');
  for (let i = 0; i < 8; i++) waterPix(L, sx - 4 + i, foot + (i % 2), '#c8584a');
}

/** In a low band what is high stands farther down, or the picture's edge would cut its top off. */
const lower = ({ h }: Stretch) => (h < 50 ? 0.4 : 1);

function templeHill(L: Stretch, S: number, sx: number, height: number): void {
  const { segW } = L;
  const g = floor(sx / segW);
  const base = L.h - 1;
  const q = hash(7.31 * g + 0.4);
  if (S === floor((g * segW + segW * (0.28 + 0.2 * q)) / 5)) {
    const foot = base - round(0.55 * height * lower(L));
    if (L.region === 'shonan') bigBuddha(L, sx, foot);
    else pagoda(L, sx, foot, q);
  }
  if (hash(3.17 * g + 1.9) < 0.5 && S === floor((g * segW + 0.7 * segW) / 5)) {
    hillShrine(L, sx, base - round(0.18 * height), base - round(0.5 * height));
  }
}

function slot(L: Stretch, S: number): void {
  const sx = 5 * S;
  const kind = L.kindAt(sx);
  const [r, r2] = [hash(2.13 * S + 3.1), hash(5.77 * S + 0.3)];
  const height = hillHeight(L, sx, kind);
  const base = L.h - 1;
  if (kind === 'plain_town') {
    // Toward its ends the town sinks with its ground.
    const lowest = min(height, hillHeight(L, sx + 10, kind));
    const ground = base - min(round(0.18 * L.h), round(lowest));
    if (r < 0.7) townBlock(L, sx, ground, r, r2);
    if (S % 23 === 4) pylon(L, sx, ground);
    return;
  }
  if (kind === 'temple_hill') templeHill(L, S, sx, height);
  if (WOODED.has(kind) && S % 3 === 0 && r < 0.5) hillTree(L, sx, kind, height, r, r2);
  if (kind === 'sea') onTheSea(L, S, sx, r, r2);
  if (kind === 'lake') lakeGate(L, S, sx);
  if (kind === 'coast_hills' && S % 53 === 20) lighthouse(L, sx, base - round(0.8 * height * lower(L)));
}

/** Columns from one cloud's shadow on the hills to the next. */
const HILLS_APART = 230;

/** A village lies in the mist at its hill's foot, and its woods go on between the houses. */
function hillVillage(L: Stretch, S: number): void {
  const sx = 5 * S;
  const [r, r2] = [hash(2.13 * S + 3.1), hash(5.77 * S + 0.3)];
  if (L.kindAt(sx) !== 'village_hill' || r >= 0.55) return;
  const height = hillHeight(L, sx, 'village_hill');
  slopeHouse(L, sx, L.h - 1 - round(height * (0.25 + 0.35 * r2)), r, r2);
}

export function* midBuild(L: Stretch): Generator<void> {
  const { ox, w, season } = L;
  const hill = hillColour(season);
  for (let X = ox; X < ox + w; X++) {
    const kind = L.kindAt(X);
    if (kind === 'sea') seaCol(L, X, hill);
    else if (kind === 'lake') lakeCol(L, X, hill);
    else hillCol(L, X, kind, hill);
    if (X % 64 === 0) yield;
  }
  yield* woods(L);
  const [first, end] = [floor((ox - 30) / 5), (ox + w + 30) / 5];
  for (let S = first; S < end; S++) hillVillage(L, S);
  mistAtTheFoot(L);
  if (season !== 'rainy' && season !== 'winter') cloudShadows(L, HILLS_APART);
  for (let S = first; S < end; S++) slot(L, S);
}
