// The things of the robot's pack.
import { ITEM14, itemSpr } from '../../app/src/art/goods';
import type { Sheets } from '../sheet';

export const sheets: Sheets = {
  goods: () => [...Object.keys(ITEM14), 'parcel'].map((id) => ({ label: id, picture: itemSpr(id) })),
};
