// What a typhoon has left on the platform: branches, leaves and boards, the same ones at the same places until the robot has cleared them.
import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import { type Ctx, Surface } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { comesIn } from '../../coming';
import { mapX } from '../../metrics';
import { round, someRow, V7M } from './places';

const LEAST = 0.02;
const MOST = 18;

function branch(x: Ctx, X: number, y: number, i: number, leaves: readonly string[]): void {
  const long = 6 + Math.floor(6 * hash(1.9 * i));
  const rise = 1 + (i % 3);
  line(x, X, y, X + long, y - rise, '#4a3426');
  line(x, X + 3, y - 1, X + 5, y - 4, '#4a3426');
  P(x, X + 5, y - 5, leaves[0]);
  P(x, X + long, y - rise - 1, leaves[1]);
  P(x, X + 2, y - 2, leaves[0]);
}

function looseLeaves(x: Ctx, X: number, y: number, i: number, leaves: readonly string[]): void {
  for (let j = 0; j < 5; j++) {
    P(x, X + Math.floor(7 * hash(i + 1.3 * j)), y - Math.floor(2 * hash(2 * i + j)), leaves[j % 2]);
  }
}

function board(x: Ctx, X: number, y: number, i: number): void {
  R(x, X, y - 1, 5, 2, i % 8 === 3 ? '#8e949e' : '#a07850');
  P(x, X + 4, y - 1, '#3a3440');
}

/** The pieces as they lie; painted anew when one is cleared away or the picture changes. */
const heap = { picture: new Surface(1, 1), left: 0, top: 0, of: [] as unknown[] };

/** Room around the places for what reaches over them. */
const UP = 8;
const SIDE = 14;

function scatter(pieces: number, season: string): void {
  const leaves = season === 'autumn' ? ['#c8382a', '#e8a03a'] : ['#4a8a3a', '#74ac4a'];
  heap.left = round(mapX(6)) - 2;
  heap.top = V7M.back - UP;
  heap.picture = new Surface(round(mapX(174)) - heap.left + SIDE, V7M.front - heap.top + 3);
  const x = heap.picture.getContext();
  x.translate(-heap.left, -heap.top);
  for (let i = 0; i < pieces; i++) {
    const X = round(mapX(6 + 168 * hash(3.7 * i + 1)));
    const y = someRow(5.1 * i + 2, 1, 0);
    if (i % 4 < 2) branch(x, X, y, i, leaves);
    else if (i % 4 === 2) looseLeaves(x, X, y, i, leaves);
    else board(x, X, y, i);
  }
}

/** What a typhoon has left. */
export function v7Debris(x: Ctx, { station, season, t }: View): void {
  const debris = station?.debris ?? 0;
  if (!(debris >= LEAST)) return;
  const pieces = round(MOST * debris);
  const { wide, back, front } = V7M;
  const { of } = heap;
  const [from, to] = [mapX(0), mapX(180)];
  const same = of[0] === pieces && of[1] === season && of[2] === wide && of[3] === back && of[4] === front;
  if (!same || of[5] !== from || of[6] !== to) {
    heap.of = [pieces, season, wide, back, front, from, to];
    scatter(pieces, season || 'autumn');
  }
  x.globalAlpha = comesIn('debris', t);
  x.drawImage(heap.picture, heap.left, heap.top);
  x.globalAlpha = 1;
}
