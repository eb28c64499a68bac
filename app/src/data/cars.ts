// The cars of the robot's train. Their prices are in shop.ts.
import type { CarKind } from './ids';
import type { TrainFx } from './train-upgrades';

export interface Car {
  /** Passengers it carries. */
  seats: number;
  /** Added to the passengers' comfort. */
  comfort?: number;
  fx?: TrainFx;
  /** Added to the robot's mood each day. */
  mood?: number;
  /** Herbs it gives each day. */
  herb?: number;
  look?: string;
}

export const CARS: Record<CarKind, Car> = {
  loco: { seats: 0 },
  passenger: { seats: 4 },
  cargo: { seats: 0 },
  lounge: { seats: 4, comfort: 0.12 },
  dining: { seats: 2, comfort: 0.08 },
  observation: { seats: 4, comfort: 0.1 },
  library: { seats: 2, comfort: 0.08, fx: { pax: 0.4 }, mood: 0.03, look: 'library' },
  tea_car: { seats: 2, comfort: 0.12, fx: { fare: 0.04 }, mood: 0.02, look: 'tea' },
  sleeper: { seats: 4, comfort: 0.1, fx: { pax: 0.6 }, mood: 0.01, look: 'sleeper' },
  garden_car: { seats: 1, comfort: 0.08, mood: 0.04, herb: 1, look: 'garden' },
};
