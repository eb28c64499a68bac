// Contact sheets of the night's wards and of what the night leaves behind.
import { damage } from '../../app/src/art/station/damage';
import { WARD_IDS, ward, ward15 } from '../../app/src/art/station/wards';
import type { Sheets } from '../sheet';

export const sheets: Sheets = {
  'station-wards': () => [
    ...[ward, ward15].flatMap((paint) =>
      ['summer', 'winter'].flatMap((season) => WARD_IDS.map((id) => ({ label: id, picture: paint(id, season).c }))),
    ),
    ...['bucket', 'leaves', 'scratch', 'shide'].map((kind) => ({ label: kind, picture: damage(kind) })),
  ],
};
