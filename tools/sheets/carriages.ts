// The inside of the robot's train: all ten carriages as pictures, in their seasons and states.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { buildInterior } from '../../app/src/render/interior/carriages/interior';
import type { CarriageState } from '../../app/src/render/interior/carriages/kit';
import { cutIn15 } from '../../app/src/render/interior/cutaway/inside';
import { CAR_L, type CarriageKind } from '../../app/src/render/interior/layouts';
import type { SheetItem, Sheets } from '../sheet';

const KINDS = Object.keys(CAR_L) as CarriageKind[];
const SOUND: CarriageState = { body: 1, dirt: 0, season: 'autumn', paint: 'green', tier: 1 };

function onSky(picture: Surface): Surface {
  const whole = new Surface(picture.width, picture.height);
  const x = whole.getContext();
  const horizon = whole.height > 100 ? 90 : 20;
  R(x, 0, 0, whole.width, horizon, '#a8d0ec');
  R(x, 0, horizon, whole.width, whole.height, '#8ab06a');
  x.drawImage(picture, 0, 0);
  return whole;
}

const each = (state: Partial<CarriageState>) => (): SheetItem[] =>
  KINDS.map((kind) => ({ label: kind, picture: onSky(buildInterior(kind, { ...SOUND, ...state })) }));

/** Cut open, as the strip shows them in a high and in the lowest window, and in the dream train. */
const SIZES = [
  [122, 64, 1],
  [94, 40, 1],
  [122, 64, 4],
];
const cutOpen = (): SheetItem[] =>
  SIZES.flatMap(([w, h, tier]) =>
    KINDS.map((kind) => {
      const picture = new Surface(w, h);
      cutIn15(picture.getContext(), kind, 0, w, 0, h, tier, 'autumn', 1);
      return { label: `${kind} ${h}`, picture: onSky(picture) };
    }),
  );

export const sheets: Sheets = {
  'carriages-cut': cutOpen,
  carriages: each({}),
  'carriages-dream': each({ tier: 4, body: 2, season: 'spring', paint: 'red' }),
  'carriages-worn': each({ body: 0, dirt: 3 }),
};
