// The snow country by the sea: white alps, a rocky shore with pines, drying racks in the fields.
import { hash } from '../../../../art/kit';
import { R } from '../../../../art/pixels';
import { house, oval, pine } from '../../../scenery';
import { snowRange } from '../../../town/pieces/hills';
import { angle, column, grassSpeckles, mkStrips, type StripBuilder, type StripKit, SW, stripCols } from '../kit';

const { sin, floor } = Math;

function ridge(X: number): number {
  const u = angle(X);
  return 16 + 9 * sin(3 * u + 1) + 6 * sin(7 * u + 0.4) + 3 * sin(17 * u + 2);
}

const alps = ({ far }: StripKit, season: string): void =>
  snowRange(far.getContext(), 0, SW, ridge, 64, '#7486b8', season === 'winter' ? 24 : 13, season !== 'summer');

function shore({ mid }: StripKit, season: string): void {
  const x = mid.getContext();
  const winter = season === 'winter';
  const top = (X: number) => 42 + 3 * sin(0.05 * X) + floor(2 * hash(floor(X / 4)));
  stripCols(x, 0, SW, top, 80, winter ? '#e8eef6' : '#5a6a4a');
  for (let i = 0; i < 18; i++) {
    const at = column(hash(3.1 * i));
    R(x, at - 4, 46, 9, 1, '#e8f4f8');
    oval(x, at, 44, 4 + (i % 3), 2, '#6a6a72');
    R(x, at - 2, 42, 3, 1, winter ? '#ffffff' : '#8a8a92');
  }
  for (let h = 0; h < 7; h++) {
    const at = 30 + 46 * h + floor(10 * hash(h));
    house(x, at, 50, 10, 7, winter ? '#e8e8f0' : '#d8d0c0', '#3a4a5e');
    if (season !== 'summer') R(x, at - 2, 47, 14, 1, '#ffffff');
  }
  for (let p = 0; p < 9; p++) pine(x, 10 + 40 * p + floor(12 * hash(2 * p)), 62, 14);
  if (winter) for (let i = 0; i < 30; i++) R(x, column(hash(5.3 * i)), 50 + floor(14 * hash(2.7 * i)), 3, 1, '#ffffff');
}

export const hokuriku: StripBuilder = (season, pal) => {
  const kit = mkStrips();
  alps(kit, season);
  shore(kit, season);
  const x = kit.near.getContext();
  R(x, 0, 6, SW, 58, pal.snow ? '#eef2f8' : pal.grass);
  grassSpeckles(x, 200, 7, 57, pal);
  for (let y = 14; y <= 54; y += 8) R(x, 0, y, SW, 1, pal.snow ? '#c8d4e0' : '#7a6a4a');
  for (const rack of [40, 160, 280]) {
    for (let i = 0; i < 10; i++) R(x, rack + 3 * i, 20, 1, 22, '#6a4a30');
    R(x, rack - 1, 22, 30, 1, '#8a6444');
    R(x, rack - 1, 34, 30, 1, '#8a6444');
  }
  return { ...kit, sea: [132, 186] };
};
