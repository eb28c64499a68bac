// Small things at the home station that the robot has to do with. Their depth is in station-scene.ts.
import type { BuildingId, PropId } from './ids';

interface Prop {
  /** Place on the station's 0 to 180. The cat has a live one. */
  x: number;
  /** Comes with this building. */
  b?: BuildingId;
  /** Comes on this game day. */
  day?: number;
}

export const PROPS: Record<PropId, Prop> = {
  bucket: { x: 96 },
  broom: { x: 102 },
  crate: { x: 148 },
  sparrows: { x: 72 },
  crows: { x: 160, day: 2 },
  cat: { x: 88, day: 2 },
  bench: { x: 80, b: 'platform' },
  bird_feeder: { x: 38, b: 'garden' },
  pots: { x: 46, b: 'flower_beds' },
  laundry: { x: 132, b: 'house1' },
  dog: { x: 74, b: 'house2' },
  bicycle: { x: 140, b: 'house2' },
  vending: { x: 86, b: 'ticket_office' },
  veg_bed: { x: 30, b: 'garden' },
  feeder: { x: 52, b: 'garden', day: 4 },
  tea_table: { x: 60, b: 'tea_house' },
  workbench: { x: 124, b: 'workshop' },
  festival_prep: { x: 98, b: 'platform', day: 6 },
};
