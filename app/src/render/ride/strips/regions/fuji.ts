// The foot of the great mountain: cedars, red gates, and a tea plantation with its frost fans.
import { R } from '../../../../art/pixels';
import { lighter, oval } from '../../../scenery';
import { fuji as mountain } from '../../../town/landmarks/fuji';
import { torii } from '../../../town/landmarks/gates';
import { angle, bricks, mkStrips, type StripBuilder, SW, stripCols, woodedSlope } from '../kit';

const { sin, round, floor } = Math;

const SNOW: Readonly<Record<string, number | undefined>> = {
  winter: 0.58,
  spring: 0.42,
  rainy: 0.3,
  summer: 0.12,
  autumn: 0.34,
};
const CEDARS: Readonly<Record<string, readonly string[] | undefined>> = {
  autumn: ['#24483a', '#c2462e', '#2e5e4e', '#e88a34'],
  winter: ['#2a4a3e', '#d8e2ec', '#1e3e30'],
};

export const fuji: StripBuilder = (season, pal) => {
  const kit = mkStrips();
  const far = kit.far.getContext();
  stripCols(far, 0, SW, (X) => 70 + 6 * sin(0.04 * X) + 4 * sin(0.13 * X), 90, '#6a84b4');
  mountain(far, 130, 90, 270, 86, SNOW[season] ?? 0.4, '#5e70a8', SW);

  const mid = kit.mid.getContext();
  const cedars = CEDARS[season] ?? ['#24483a', '#2e5e4e', '#1e3e30'];
  woodedSlope(mid, season, (X) => floor(10 + 8 * sin(2 * angle(X) + 1) + 3 * sin(9 * angle(X))), 26);
  stripCols(mid, 0, SW, (X) => 52 + 2 * sin(0.1 * X), 80, bricks(cedars, 9));
  for (let i = 0; i < 4; i++) torii(mid, 40 + 90 * i, 51, 7, 8, '#c94c3c');

  const near = kit.near.getContext();
  const tea = pal.snow ? ['#4e7a4a', '#3e6a3e'] : ['#5aa83e', '#4a9032', '#6cbc4a'];
  R(near, 0, 4, SW, 60, pal.snow ? '#e8eef6' : '#6a5a3a');
  for (let r = 0; r < 7; r++) {
    const ry = 6 + 8 * r;
    for (let X = 0; X < SW; X++) {
      const h = 5 + round(sin(0.09 * X + r));
      R(near, X, ry + 6 - h, 1, h, tea[(r + floor(X / 8)) % tea.length]);
      if (pal.snow) R(near, X, ry + 6 - h, 1, 3, '#f4f8fc');
    }
    R(near, 0, ry, SW, 1, pal.snow ? '#d8e2ec' : lighter(tea[0], 0.3));
  }
  for (let i = 0; i < 4; i++) {
    const X = 50 + 90 * i;
    R(near, X, 0, 1, 14, '#a8acb4');
    oval(near, X, 0, 3, 1, '#d8dce4');
  }
  return { ...kit, sea: [166, 192] };
};
