// A view in which everything is there and nothing goes on, for tests and contact sheets.
import type { View } from '../core/records/view';

/** The quiet view with what a test or a sheet wants to see. */
export const quietView = (wishes: object = {}): View =>
  ({
    t: 0,
    scene: 'station',
    season: 'autumn',
    weather: 'clear',
    hour: 12,
    mood: 0,
    wx: {},
    cam: { zoom: 1 },
    robotFound: true,
    robot: null,
    station: null,
    home: [],
    garden: { lines: [], stones: [], active: false },
    trainState: { cars: ['loco'], upgrades: [], interiorLight: 0 },
    train: null,
    passengers: [],
    animals: [],
    pickups: [],
    found: [],
    ...wishes,
  }) as unknown as View;

/** How far two colours lie apart, over all channels. */
export const apart = (a: number, b: number): number =>
  [0, 8, 16].reduce((far, shift) => far + Math.abs(((a >>> shift) & 255) - ((b >>> shift) & 255)), 0);
