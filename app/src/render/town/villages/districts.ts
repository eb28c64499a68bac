// Who builds which district of a village: by the district's kind, and the landmark by the place.
import { otorii } from '../shrines';
import * as towns from '../street/town-sights';
import type { DistrictBuilder } from '../street/types';
import * as farms from './farms';
import { vstation } from './halt';
import { kibune } from './kibune';
import { kofun, shirakawa } from './old-land';
import * as shops from './shop-streets';
import * as temples from './temples';
import * as waterside from './waterside';

export const BLOCKS: Readonly<Record<string, DistrictBuilder>> = {
  vstation,
  kibune,
  shibazuke: farms.shibazuke,
  kayabuki: farms.kayabuki,
  teafield: farms.teafield,
  paddies: farms.paddyFields,
  asukafields: farms.asukafields,
  matcha: shops.matcha,
  fishery: shops.fishery,
  seafood: shops.seafood,
  kamaboko: shops.kamaboko,
  omotesando: shops.omotesando,
  kura: shops.kuraStreet,
  dagashi: shops.dagashi,
};

export const LANDMARKS: Readonly<Record<string, DistrictBuilder>> = {
  ohara: temples.ohara,
  kurama: temples.kurama,
  odawara: temples.odawara,
  kawagoe: temples.kawagoe,
  miyama: waterside.miyama,
  uji: waterside.uji,
  ine: waterside.ine,
  enoshima: waterside.enoshima,
  shirakawa,
  asuka: kofun,
  miyajima_town: otorii,
  hakone_yumoto: towns.onsen,
};
