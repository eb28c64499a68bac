// Station lunch boxes: which box each one has, and which foods fill it.
import type { SouvenirPlace, StampVillage } from '../ids';

/** Bent wood, paper, lacquer, lacquer in nine cells, plain wood, and the clay pot. */
export type BoxKind = 'mage' | 'paper' | 'lacq' | 'lacq9' | 'wood' | 'kama';

export interface Recipe {
  readonly box: BoxKind;
  readonly parts: readonly string[];
}

const recipe = (box: BoxKind, parts: string): Recipe => ({ box, parts: parts.split(' ') });
const four = (box: BoxKind, part: string): Recipe => ({ box, parts: [part, part, part, part] });

const PLACES: Readonly<Record<SouvenirPlace, Recipe>> = {
  station: recipe('mage', 'kuri kuri nasu kinoko'),
  market: recipe('paper', 'rice_ume tamago salmon kamaboko tsuke'),
  harbor: recipe('lacq', 'ikura ebi maguro rice'),
  onsen: recipe('mage', 'onsen_tama sansai rice_goma'),
  kanazawa: recipe('lacq', 'kani kani gold tsuke'),
  tokyo: recipe('paper', 'asari asari tamago kamaboko tsuke'),
  kamakura: recipe('paper', 'shirasu shirasu tamago tsuke'),
  hakone: recipe('wood', 'kuro_tama aji kamaboko rice'),
  kyoto: recipe('lacq9', 'saba yuba nasu tsuke tamago rice_goma kinoko ebi kuri'),
  osaka: recipe('paper', 'tako tako okonomi rice'),
  nara: four('wood', 'kakinoha'),
  hiroshima: recipe('mage', 'anago anago kaki tsuke'),
};

const RECIPES: Readonly<Record<string, Recipe>> = {
  ...PLACES,
  // Sold in the towns; some are the town's own box under its proper name.
  oyaki_box: four('paper', 'oyaki'),
  kaisen_box: PLACES.harbor,
  tamago_meshi: recipe('mage', 'tamago_rice onsen_tama tsuke'),
  jibuni_box: recipe('lacq', 'jibuni jibuni gold tsuke'),
  fukagawa_meshi: PLACES.tokyo,
  shirasu_don: PLACES.kamakura,
  aji_oshizushi: recipe('wood', 'aji aji kamaboko kuro_tama'),
  saba_zushi: recipe('wood', 'saba saba tsuke yuba'),
  hako_zushi: four('wood', 'hako'),
  kakinoha_zushi: PLACES.nara,
  anago_meshi: PLACES.hiroshima,
  // One for each season, in every big city.
  sakura_bento: recipe('lacq', 'sakura_rice sakura_rice tamago kamaboko'),
  unagi_bento: recipe('lacq', 'unagi unagi tsuke tamago'),
  kuri_okowa: recipe('mage', 'kuri kuri kinoko nasu'),
  kani_meshi: recipe('paper', 'kani_rice kani_rice kani tsuke'),
  // From far regions: only the wandering merchant has them.
  ikameshi: four('paper', 'ika'),
  gyutan_box: recipe('paper', 'gyutan gyutan rice_goma tsuke'),
  masu_zushi: four('mage', 'masu'),
  kamameshi: recipe('kama', 'kama'),
  // Sold in the villages.
  chasoba_box: recipe('wood', 'chasoba chasoba tamago tsuke'),
  shibazuke_box: recipe('paper', 'rice_ume shiba tamago nasu'),
  sansho_chirimen: recipe('paper', 'chirimen chirimen tsuke kinoko'),
  ayu_sushi: recipe('wood', 'ayu ayu tsuke'),
  buri_zushi: recipe('lacq', 'buri buri tsuke tamago'),
  sazae_box: recipe('paper', 'sazae sazae shirasu tsuke'),
  hoba_miso: recipe('mage', 'hoba hoba rice tsuke'),
  imo_box: recipe('paper', 'imo imo rice_goma tsuke'),
  koume_onigiri: four('mage', 'onigiri'),
  kaki_meshi: recipe('wood', 'kaki_rice kaki_rice kaki tsuke'),
  kodaimai_box: recipe('mage', 'kodai kodai sansai kuri'),
};

export const EKIBEN_IDS: readonly string[] = Object.keys(RECIPES);

const BOX_OF_VILLAGE: Readonly<Record<StampVillage, string>> = {
  uji: 'chasoba_box',
  ohara: 'shibazuke_box',
  kurama: 'sansho_chirimen',
  miyama: 'ayu_sushi',
  ine: 'buri_zushi',
  enoshima: 'sazae_box',
  shirakawa: 'hoba_miso',
  kawagoe: 'imo_box',
  odawara: 'koume_onigiri',
  miyajima_town: 'kaki_meshi',
  asuka: 'kodaimai_box',
};

/** Every recipe by its own id, and the villages' by the village's too. */
export const EKI: Readonly<Record<string, Recipe>> = {
  ...RECIPES,
  ...Object.fromEntries(Object.entries(BOX_OF_VILLAGE).map(([village, box]) => [village, RECIPES[box]])),
};
