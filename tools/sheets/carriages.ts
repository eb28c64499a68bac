// The inside of the robot's train: all ten carriages as pictures, in their seasons and states.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { buildInterior } from '../../app/src/render/interior/carriages/interior';
import type { CarriageState } from '../../app/src/render/interior/carriages/kit';
import { CAR_L, type CarriageKind } from '../../app/src/render/interior/layouts';
import type { SheetItem, Sheets } from '../sheet';

const KINDS = Object.keys(CAR_L) as CarriageKind[];
const SOUND: CarriageState = { body: 1, dirt: 0, season: 'autumn', paint: 'green', tier: 1 };

function onSky(picture: Surface): Surface {
  const whole = new Surface(picture.width, picture.height);
  const x = whole.getContext();
  R(x, 0, 0, whole.width, 90, '#a8d0ec');
  R(x, 0, 90, whole.width, whole.height, '#8ab06a');
  x.drawImage(picture, 0, 0);
  return whole;
}

const each = (state: Partial<CarriageState>) => (): SheetItem[] =>
  KINDS.map((kind) => ({ label: kind, picture: onSky(buildInterior(kind, { ...SOUND, ...state })) }));

export const sheets: Sheets = {
  carriages: each({}),
  'carriages-dream': each({ tier: 4, body: 2, season: 'spring', paint: 'red' }),
  'carriages-worn': each({ body: 0, dirt: 3 }),
};
