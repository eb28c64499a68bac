// Which place has which print.
import type { Ctx } from '../../../art/surface';
import type { SouvenirPlace, StampVillage } from '../ids';
import { enoshima, ine, miyajimaTown, odawara } from './shore-scenes';
import { stationScene } from './station-scene';
import type { Scene } from './strokes';
import { kyoto, market, nara, onsen, osaka, tokyo } from './town-scenes';
import { asuka, kawagoe, kurama, miyama, ohara, shirakawa, uji } from './village-scenes';
import { hakone, harbor, hiroshima, kamakura, kanazawa } from './water-scenes';

/** The villages' prints. */
const PCV16: Readonly<Record<StampVillage, Scene>> = {
  uji,
  ohara,
  kurama,
  miyama,
  ine,
  enoshima,
  shirakawa,
  kawagoe,
  odawara,
  miyajima_town: miyajimaTown,
  asuka,
};

const SCENES: Readonly<Record<SouvenirPlace | StampVillage, Scene>> = {
  station: stationScene,
  market,
  harbor,
  onsen,
  kanazawa,
  tokyo,
  kamakura,
  hakone,
  kyoto,
  osaka,
  nara,
  hiroshima,
  ...PCV16,
};

/** Paints a place's print over a whole canvas of 150 × 90; the home station's for every id without one. */
export function pcScene(x: Ctx, id: string, w: number, h: number): void {
  const scene = Object.hasOwn(SCENES, id) ? SCENES[id as keyof typeof SCENES] : stationScene;
  scene(x, w, h);
}
