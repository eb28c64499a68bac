// Contact sheets of the trains.
import { mk } from '../../app/src/art/kit';
import {
  type CarDetailOptions,
  type CarKind,
  DECOR,
  decor,
  expressCar,
  freightCar,
  LIVERIES,
  localCar,
  OWN_META,
  type OwnCarOptions,
  ownCar,
  ownDetail,
  type Tier,
  yokaiCar,
} from '../../app/src/art/trains';
import type { SheetItem, Sheets } from '../sheet';

const KINDS = Object.keys(OWN_META) as CarKind[];
/**
 * Null is a tier of its own, labelled 'old'. The labels use `??` because tier 0 has to keep its
 * number.
 */
const TIERS: Tier[] = [null, 0, 1, 2, 3, 4];
/**
 * Liveries carry the prefix `lv:` to tell them from plain paints. The sheet names drop it, so a
 * livery called like one of the four paints would take over that paint's sheet.
 */
const PAINTS = ['green', 'red', 'blue', 'cream', ...LIVERIES.map((id) => `lv:${id}`)];

/**
 * Uses the carriage as ownCar returns it, without a copy; `detailed` below makes one because it
 * draws on top.
 */
const car = (kind: string, name: string, o: OwnCarOptions): SheetItem => ({ label: name, picture: ownCar(kind, o) });
/** Every carriage at every tier in one state. */
const train = (o: OwnCarOptions) => () =>
  TIERS.flatMap((tier) => KINDS.map((kind) => car(kind, `${kind} ${tier ?? 'old'}`, { ...o, tier })));

/** Every carriage at every tier under its overlay. */
const detailed = (o: CarDetailOptions) => () =>
  TIERS.flatMap((tier) =>
    KINDS.map((kind) => {
      // The options for marks and upgrades go to the overlay only; the body is asked for by tier
      // alone.
      const body = ownCar(kind, { tier });
      // Body and overlay meet on a fresh picture of the body's size, so what ownCar returned stays
      // unmarked. The overlay must come second to lie on top.
      const picture = mk(body.width, body.height);
      picture.getContext().drawImage(body, 0, 0);
      picture.getContext().drawImage(ownDetail(kind, tier, o), 0, 0);
      return { label: `${kind} ${tier ?? 'old'}`, picture };
    }),
  );
/**
 * Split at the spaces; the sheet turns each word into a key set to true, so all upgrades are shown
 * at once.
 */
const UPGRADES = 'brass_trim curtains lamps_warm roof_garden flags bell headlight_led plaque mural'.split(' ');

/**
 * The sheets named after a paint are spread in at the end, one for each entry of PAINTS.
 * 'train-paints' gives every paint nine pictures: the locomotive at six tiers and the passenger
 * car at three.
 */
export const sheets: Sheets = {
  'other-trains': () => [
    ...['L', 'R'].flatMap((cab) =>
      [false, true].map((lit) => ({ label: `local ${cab} ${lit}`, picture: localCar(cab, lit) })),
    ),
    ...['L', 'R'].map((cab) => ({ label: `yokai ${cab}`, picture: yokaiCar(cab) })),
    ...['L', 'R'].map((cab) => ({ label: `express ${cab}`, picture: expressCar(cab) })),
    ...[0, 1, 2].map((c) => ({ label: `freight ${c}`, picture: freightCar(c, c === 2, false) })),
  ],
  train: train({ cb: 1 }),
  'train-lit': train({ cb: 2, lit: true, wf: 1, lamps: true, flowers: true, paint: 'red' }),
  'train-rundown': train({ cb: 0, dirt: 3, paint: 'blue' }),
  'train-marks': detailed({ sc: 3, dn: 3, mud: 3 }),
  'train-upgrades': detailed({ up: Object.fromEntries(UPGRADES.map((id) => [id, true])) }),
  decor: () => DECOR.map((id) => ({ label: id, picture: decor(id) })),
  'train-paints': () =>
    PAINTS.flatMap((paint) => [
      ...TIERS.map((tier) => car('loco', `${paint} ${tier ?? 'old'}`, { paint, tier })),
      ...[1, 3, 4].map((tier) => car('passenger', `${paint} ${tier}`, { paint, tier })),
    ]),
  ...Object.fromEntries(PAINTS.map((paint) => [`train-in-${paint.replace('lv:', '')}`, train({ paint })])),
};
