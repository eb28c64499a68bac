// Friends who move in at the home station, and the work they take there.
import type { BuildingId, JobId, PassengerId } from './ids';

/** Where each job is done. */
export const JOBS: Record<JobId, BuildingId> = {
  tea: 'tea_house',
  ramen: 'ramen_stand',
  shop: 'market',
  garden: 'garden',
  bath: 'bathhouse',
  shrine: 'shrine',
  workshop: 'workshop',
};

/** Who may move in, with the jobs they like, best first. */
export const RES_JOB: Partial<Record<PassengerId, JobId[]>> = {
  granny: ['tea', 'garden'],
  foxlady: ['shrine', 'tea'],
  traveler: ['garden', 'shop'],
  salaryman: ['shop', 'ramen'],
  student: ['garden', 'shop'],
  p_kanazawa_0: ['workshop', 'shop'],
  p_kanazawa_1: ['tea', 'shop'],
  p_tokyo_0: ['workshop', 'shop'],
  p_tokyo_1: ['ramen', 'shop'],
  p_kamakura_0: ['garden', 'bath'],
  p_kamakura_1: ['shrine', 'tea'],
  p_hakone_1: ['bath', 'tea'],
  p_kyoto_0: ['shop', 'tea'],
  p_kyoto_1: ['shop', 'workshop'],
  p_osaka_0: ['ramen', 'shop'],
  p_osaka_1: ['shop', 'tea'],
  p_osaka_2: ['ramen', 'shop'],
  p_nara_0: ['shrine', 'workshop'],
  p_nara_2: ['shrine', 'garden'],
  p_hiroshima_0: ['ramen', 'garden'],
  p_hiroshima_1: ['workshop', 'shop'],
  p_hiroshima_2: ['garden', 'tea'],
  p_hakone_0: ['workshop', 'bath'],
};

/** Where a resident with that job stands, on the station's 0 to 180. */
export const JOB_X: Record<JobId | 'none', number> = {
  tea: 66,
  ramen: 116,
  shop: 122,
  garden: 34,
  bath: 50,
  shrine: 26,
  workshop: 142,
  none: 80,
};
