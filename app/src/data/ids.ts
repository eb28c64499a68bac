// The ids of everything the world is made of, as types: an id written wrong in code does not compile.
// What the ids stand for is in the topic files beside this one. To add a thing, add its id here; the compiler then names
// every table that still lacks its row.

/** What a parameter for an id takes: one written out must be among `Ids`, one from a saved game or a table is any string. */
export type Id<K extends string, Ids extends string> = string extends K ? K : Ids;

// Places
export type LocalTownId = 'market' | 'harbor' | 'onsen';
/**
 * Adding a city here reaches further than the town tables: `CityPassengerId` is built from this
 * union, so one new city also creates three passenger ids, and the line map then lacks a node for
 * it.
 */
export type CityId = 'kanazawa' | 'tokyo' | 'kamakura' | 'hakone' | 'kyoto' | 'osaka' | 'nara' | 'hiroshima';
/**
 * A new settlement needs a node in the line map, because the nodes are keyed by `MapPlaceId`,
 * which includes this union. Its branch line is not written there by hand but follows from its
 * parent in the settlements table.
 */
export type SettlementId =
  | 'uji'
  | 'ohara'
  | 'kurama'
  | 'miyama'
  | 'ine'
  | 'enoshima'
  | 'shirakawa'
  | 'kawagoe'
  | 'odawara'
  | 'miyajima_town'
  | 'asuka';
/**
 * Three local towns, eight cities and eleven settlements make 22 ids. Use this where any town will
 * do, as for a letter's postmark, and the narrower unions where only one sort is valid, as for the
 * city of a good.
 */
export type TownId = LocalTownId | CityId | SettlementId;
/** A node of the line map: the home station or a town. */
export type MapPlaceId = 'station' | TownId;
export type RegionId = 'local' | 'hokuriku' | 'kanto' | 'shonan' | 'fuji' | 'kansai' | 'chugoku';
export type SpotId = 'landmark' | 'street' | 'nature';
export type StallKind = 'food' | 'herbs' | 'parts' | 'crafts' | 'fish' | 'tea';

// Calendar and weather
export type SeasonId = 'spring' | 'summer' | 'autumn' | 'winter';
/** The four seasons and the rainy one between spring and summer. */
export type WeatherSeasonId = SeasonId | 'rainy';
/**
 * Parts of the day. The phases of a building site, such as 'deliver' or 'walls', are a separate
 * set.
 */
export type PhaseId = 'morning' | 'day' | 'evening' | 'night';
export type WeatherId = 'clear' | 'cloudy' | 'rain' | 'heavy_rain' | 'storm' | 'typhoon' | 'fog' | 'snow';
/** Rare weather that is a moment of its own. */
export type MomentId =
  'mistrays' | 'sunshower' | 'firstsnow' | 'frost' | 'petals' | 'redsun' | 'fireflies' | 'meteors' | 'rainbow';

// Resources and things
export type ResourceId = 'part' | 'wood' | 'herb' | 'stone' | 'fish';
export type BuildMaterialId = 'bamboo' | 'washi' | 'tile' | 'cedar';
export type WardMaterialId = 'ofuda' | 'lantern_stone' | 'bronze';
export type SpecialMaterialId = BuildMaterialId | WardMaterialId;
/**
 * Four of the five resources count as material: 'fish' is left out, so a cost typed with this
 * cannot ask for it.
 */
export type MaterialId = 'wood' | 'stone' | 'part' | 'herb' | SpecialMaterialId;
/**
 * Widest of the resource unions, with 16 ids: five resources, seven special materials and four
 * that are neither. Every `MaterialId` is also a `CounterId`, but not the other way round, since
 * 'coin' or 'fish' is no material.
 */
export type CounterId = ResourceId | SpecialMaterialId | 'coin' | 'trust' | 'rep' | 'firefly';
/**
 * These are the keys of the goods table. Some of the strings, such as 'kinpaku' and 'yosegi', are
 * achievement ids as well; types compare by their text, so the compiler accepts such a literal in
 * either place.
 */
export type GoodId =
  | 'kinpaku'
  | 'wagashi'
  | 'hojicha'
  | 'kaga_yuzen'
  | 'ningyoyaki'
  | 'tenugui'
  | 'edo_kiriko'
  | 'edo_furin'
  | 'hato_cookie'
  | 'shirasu'
  | 'kamakurabori'
  | 'dango'
  | 'kuro_tamago'
  | 'yosegi'
  | 'onsen_manju'
  | 'kamaboko'
  | 'yatsuhashi'
  | 'matcha'
  | 'tsukemono'
  | 'kyosensu'
  | 'takoyaki'
  | 'kushikatsu'
  | 'okonomiyaki'
  | 'butaman'
  | 'sakai_knife'
  | 'kakinoha'
  | 'narazuke'
  | 'kuzumochi'
  | 'narafude'
  | 'momiji_manju'
  | 'oysters'
  | 'kumano_fude'
  | 'setoda_lemon';

// The robot
export type TasteId = 'kind' | 'brave' | 'calm' | 'strict';
/** The character that decides his replies. */
export type ReplyId = 'kind' | 'brave' | 'calm';
/**
 * 'calm' is also a taste and a reply character, so the compiler does not notice when that one
 * value is passed to the wrong one of the three.
 */
export type SpeechStyleId = 'shy' | 'warm' | 'gruff' | 'bold' | 'calm' | 'wise';
export type StyleLineId = 'greet' | 'work' | 'rest' | 'done' | 'low';
export type SkillId = 'trader' | 'host' | 'mech' | 'photo' | 'diplomat' | 'driver' | 'yokai';
export type PartSlot = 'head' | 'body' | 'arms' | 'legs' | 'antenna';
export type HeadId = 'box' | 'round' | 'tv' | 'dome' | 'lantern';
export type BodyId = 'barrel' | 'box' | 'slim' | 'stove';
export type ArmsId = 'hands' | 'pincer' | 'long' | 'tool';
export type LegsId = 'legs' | 'wheels' | 'treads' | 'springs';
export type AntennaId = 'single' | 'none' | 'double' | 'dish';
/**
 * A part id does not tell its slot. 'box' is both a head and a body, and the union folds the two
 * into one, which leaves 20 distinct ids from 21 entries. Keep the `PartSlot` beside the id
 * wherever a part is stored or looked up.
 */
export type RobotPartId = HeadId | BodyId | ArmsId | LegsId | AntennaId;
export type PaintId = 'rust' | 'teal' | 'sakura' | 'ink';
/**
 * Every paint is also a colour set, but 'moss', 'cream' and 'night' are colour sets only, so a
 * table keyed by `PaintId` has no row for them.
 */
export type ColorSetId = PaintId | 'moss' | 'cream' | 'night';
export type WearSlot = 'head' | 'neck' | 'back' | 'badge';
export type WearId =
  | 'straw_hat'
  | 'neon_antenna'
  | 'fox_mask'
  | 'deer_headband'
  | 'onsen_towel'
  | 'red_scarf'
  | 'furoshiki'
  | 'happi'
  | 'momiji_pin'
  | 'ajisai'
  | 'gold_leaf';
/**
 * Each id also yields a shop id with the prefix `mod_`. 'wheels' and 'springs' are legs as well,
 * and 'lantern' is a head, so the bare word does not say whether a module or a part is meant.
 */
export type ModuleId = 'broom' | 'lantern' | 'wheels' | 'springs';
export type DeedId = 'sweep' | 'cat' | 'crow' | 'stare' | 'climb' | 'hide' | 'share' | 'scold';
export type HintId = 'kind' | 'brave' | 'rest';
export type MemoryId = 'm1' | 'm2';

// What he does: the micro-tasks of his day at the station, and the activities that have a caption
type ChoreId = 'tend' | 'harvest' | 'feedAnimals' | 'teaRes' | 'craft' | 'fprep' | 'yclean' | 'laundry' | 'ritual';
/**
 * `ChoreId` is not exported, so other files reach the nine chores only through this union.
 */
export type LifeTaskId =
  | 'sweep'
  | 'fixB'
  | 'build'
  | 'carry'
  | 'water'
  | 'feedBirds'
  | 'feedCat'
  | 'petCat'
  | 'talkRes'
  | 'helpRes'
  | 'read'
  | 'bench'
  | 'tea'
  | 'climb'
  | 'explore'
  | 'kick'
  | 'breakIt'
  | 'fixProp'
  | 'grumble'
  | 'lamps'
  | 'photo'
  | 'wave'
  | 'animal'
  | ChoreId
  | 'fest13';
/**
 * Each of these becomes an activity with the prefix `n20_`, so a task added here adds its activity
 * id too.
 */
export type NightTaskId =
  'round' | 'andon' | 'out' | 'tea' | 'stars' | 'fix' | 'cat' | 'radio' | 'note' | 'offer' | 'sweep' | 'dawn';
/**
 * The prefix on the night tasks keeps them apart from daytime activities of the same name: 'fix'
 * is one activity and 'n20_fix' another. Without it the two would merge into a single member and
 * share one caption.
 */
export type ActivityId =
  | 'sleep'
  | 'chores'
  | 'fix'
  | 'gather'
  | 'station'
  | 'ride'
  | 'town'
  | 'garden'
  | 'night'
  | 'rest'
  | 'idle'
  | 'depot'
  | 'walk'
  | 'rideView'
  | 'rideStop'
  | 'guest'
  | 'rideHalt'
  | 'rideDeer'
  | 'build'
  | 'craft'
  | 'findTrain'
  | 'repairTrain'
  | 'rideSignal'
  | 'rideWeather'
  | 'rideBranch'
  | 'rideScene'
  | 'secure'
  | 'cleanup'
  | 'bodywork'
  | 'matsuri'
  | 'townStorm'
  | 'homeStorm'
  | 'ward'
  | 'mend'
  | 'rideYokai'
  | 'nightRun'
  | 'explore'
  | 'vigil'
  | `n20_${NightTaskId}`;

// The home station
export type BuildingId =
  | 'platform'
  | 'depot'
  | 'roof'
  | 'garden'
  | 'workshop'
  | 'lamp_row'
  | 'tea_house'
  | 'house1'
  | 'water_tower'
  | 'flower_beds'
  | 'waiting_room'
  | 'shrine'
  | 'ramen_stand'
  | 'house2'
  | 'bridge'
  | 'bathhouse'
  | 'ticket_office'
  | 'market'
  | 'house3'
  | 'house4';
/** The six buildings that open once the twenty stand. */
export type LateBuildingId = 'koi_pond' | 'sakura_row' | 'festival_stage' | 'observatory' | 'pagoda' | 'guest_inn';
/**
 * All 26 buildings, the first twenty and the six late ones. Code that counts the twenty must use
 * `BuildingId`, or the late ones slip into the count.
 */
export type StationBuildingId = BuildingId | LateBuildingId;
export type WardId =
  | 'shimenawa'
  | 'stone_lantern'
  | 'komainu_a'
  | 'komainu_b'
  | 'torii_small'
  | 'bell_tower'
  | 'ofuda_gate'
  | 'shrine_big';
export type PropId =
  | 'bucket'
  | 'broom'
  | 'crate'
  | 'sparrows'
  | 'crows'
  | 'cat'
  | 'bench'
  | 'bird_feeder'
  | 'pots'
  | 'laundry'
  | 'dog'
  | 'bicycle'
  | 'vending'
  | 'veg_bed'
  | 'feeder'
  | 'tea_table'
  | 'workbench'
  | 'festival_prep';
/**
 * A job id is not a building id, though 'garden', 'shrine' and 'workshop' are spelled the same in
 * both. 'tea', 'ramen' and 'bath' match no building, so a job cannot be used directly as a key
 * into a building table.
 */
export type JobId = 'tea' | 'ramen' | 'shop' | 'garden' | 'bath' | 'shrine' | 'workshop';
/**
 * These carry their `home_` prefix already and therefore enter `ShopId` as they stand, unlike
 * modules, decor and liveries, which get a prefix there.
 */
export type HomeUpgradeId =
  | 'home_sakura'
  | 'home_lanterns'
  | 'home_cat'
  | 'home_ekiben'
  | 'home_temizuya'
  | 'home_moss'
  | 'home_wisteria'
  | 'home_sign';
export type OldRepairId = 'lantern' | 'bench' | 'roof';

// The train
export type CarKind =
  | 'loco'
  | 'passenger'
  | 'cargo'
  | 'lounge'
  | 'dining'
  | 'observation'
  | 'library'
  | 'tea_car'
  | 'sleeper'
  | 'garden_car';
export type TrainPaintId = 'green' | 'red' | 'blue' | 'cream';
export type TrainUpgradeId =
  | 'plaque'
  | 'flags'
  | 'bell'
  | 'curtains'
  | 'headlight_led'
  | 'lamps_warm'
  | 'brass_trim'
  | 'roof_garden'
  | 'mural'
  | 'ofuda_cab'
  | 'suzu_bell'
  | 'chochin_lamp';
export type LiveryId =
  'sakura' | 'ajisai' | 'momiji' | 'yuki' | 'kaga_gold' | 'edo_indigo' | 'uji_matcha' | 'torii_vermilion' | 'matsuri';
/**
 * Twelve ordinary pieces and eight souvenirs. Because the souvenirs are part of this union, they
 * get shop ids too, such as 'd_kutani_vase'.
 */
export type DecorId =
  | 'plant'
  | 'lantern'
  | 'noren'
  | 'furin'
  | 'poster'
  | 'bonsai'
  | 'daruma'
  | 'teapot'
  | 'cushion'
  | 'shelf_books'
  | 'maneki'
  | 'koi_flag'
  | SouvenirDecorId;
export type SouvenirDecorId =
  | 'kutani_vase'
  | 'tokyo_neon'
  | 'daibutsu_mini'
  | 'fuji_print'
  | 'torii_mini'
  | 'takoyaki_lantern'
  | 'deer_plush'
  | 'shamoji';
/**
 * A template over a union yields one id for each member, so a new module, decor piece or livery
 * brings its shop id without an edit here. 'green' is excluded from the paints, so 'paint_green'
 * does not exist. The numbers 1 to 4 turn into text: 'tier1' to 'tier4'.
 */
export type ShopId =
  | `mod_${ModuleId}`
  | `st_${OldRepairId}`
  | 'lamps'
  | 'flowers'
  | `paint_${Exclude<TrainPaintId, 'green'>}`
  | 'car_cargo'
  | 'car_lounge'
  | 'scarf'
  | `d_${DecorId}`
  | 'car_dining'
  | 'car_observation'
  | 'car_passenger2'
  | 'car_lounge2'
  | 'car_passenger3'
  | 'car_dining2'
  | `tier${1 | 2 | 3 | 4}`
  | HomeUpgradeId
  | `liv_${LiveryId}`
  | 'car_library'
  | 'car_tea'
  | 'car_sleeper'
  | 'car_garden';

// The way
export type SceneryKind =
  | 'rice'
  | 'village'
  | 'river'
  | 'coast'
  | 'mountain'
  | 'forest'
  | 'bridge'
  | 'tunnel'
  | 'crossing'
  | 'station_pass'
  | 'city_edge';
/**
 * Each kind has an activity named after it, as 'halt' has 'rideHalt'. Those are written out by
 * hand in `ActivityId`, so a new kind does not bring one along.
 */
export type StopKind = 'halt' | 'deer' | 'view' | 'signal' | 'weather' | 'branch';
export type RideSceneId = 'bento' | 'window' | 'nap' | 'story' | 'photo' | 'cards' | 'song' | 'lost';

// People, animals, yokai
export type LocalPassengerId = 'granny' | 'student' | 'salaryman' | 'traveler' | 'foxlady';
/**
 * Eight cities with three numbers each give 24 ids, from 'p_kanazawa_0' to 'p_hiroshima_2'. A
 * fourth passenger in one city means widening the numbers, which creates a fourth id for every
 * city.
 */
export type CityPassengerId = `p_${CityId}_${0 | 1 | 2}`;
/**
 * The famous riders are not included, so a table keyed by this has no rows for them.
 */
export type PassengerId = LocalPassengerId | CityPassengerId;
/** They ride now and then, each out and home once. */
export type FamousId = 'poet' | 'actress' | 'rakugo' | 'painter';
export type ErrandKind = 'parcel' | 'find' | 'escort' | 'fix';
export type AnimalId =
  | 'crow'
  | 'sparrow'
  | 'kite'
  | 'butterfly'
  | 'frog'
  | 'tanuki'
  | 'fox'
  | 'deer'
  | 'monkey'
  | 'boar'
  | 'dog'
  | 'heron'
  | 'crane'
  | 'cat';
/**
 * 'tanuki' is an animal id as well, so the string alone does not say which of the two is meant.
 */
export type YokaiId =
  | 'tanuki'
  | 'kitsune'
  | 'warashi'
  | 'nekomata'
  | 'bakezori'
  | 'chochin'
  | 'kodama'
  | 'kappa'
  | 'karakasa'
  | 'tengu'
  | 'hitotsume'
  | 'ittan_momen'
  | 'nurikabe'
  | 'yuki_onna'
  | 'tsurube_otoshi'
  | 'oni';

// What is remembered
export type Rarity = 'common' | 'rare' | 'gold';
export type FirstEventId =
  | 'first_train'
  | 'first_trip'
  | 'first_town'
  | 'first_shop'
  | 'first_passenger'
  | 'first_night'
  | 'first_yokai'
  | 'first_build'
  | 'first_station'
  | 'first_resident'
  | 'first_part'
  | 'first_tier'
  | 'first_walk'
  | 'first_ach'
  | 'first_errand'
  | 'first_break'
  | 'first_weather'
  | 'first_typhoon'
  | 'first_upgrade'
  | 'first_matsuri'
  | 'first_ward'
  | 'first_mischief'
  | 'first_repel'
  | 'first_nightrun'
  | 'first_spirit';
/** These are the store platform's ids too: never rename one. */
export type AchievementId =
  | 'shinkansen'
  | 'senbazuru'
  | 'ichigo_ichie'
  | 'hanami'
  | 'momijigari'
  | 'tsuyu'
  | 'yukitsuri'
  | 'hyakki_yako'
  | 'tsukumogami'
  | 'omotenashi'
  | 'kuidaore'
  | 'meibutsu'
  | 'omiyage'
  | 'ekiben'
  | 'mt_fuji'
  | 'deer_cracker'
  | 'senbon_torii'
  | 'kuro_tamago'
  | 'kinpaku'
  | 'yosegi'
  | 'seigaiha'
  | 'eki_stamp'
  | 'goshuin'
  | 'omikuji'
  | 'okaeri'
  | 'wind_chime'
  | 'manzai'
  | 'last_train'
  | 'mottainai'
  | 'ticket_gate'
  | 'stamp_book'
  | 'stamp_seasons'
  | 'ekiben_book'
  | 'postcard_book'
  | 'rare_five'
  | 'saved_100'
  | 'new_lines'
  | 'yokai_friend'
  | 'yokai_five'
  | 'yokai_all'
  | 'c22_ekiben'
  | 'c22_stamps'
  | 'c22_notes'
  | 'c22_letters'
  | 'c22_seasons'
  | 'c22_friends';

/** The small quiet things at the edge of the eye, which fill the watcher's notes. */
export type FindId =
  | 'kingfisher'
  | 'tancho'
  | 'mejiro'
  | 'sekirei'
  | 'kiji'
  | 'tsubame'
  | 'uguisu'
  | 'fukurou'
  | 'aosagi'
  | 'yamagara'
  | 'akagera'
  | 'hakucho'
  | 'umiu'
  | 'okojo'
  | 'momonga'
  | 'tanuki_leaf'
  | 'kogitsune'
  | 'usagi'
  | 'risu'
  | 'kojika'
  | 'yuzaru'
  | 'kamoshika'
  | 'neko_fish'
  | 'asagimadara'
  | 'ageha'
  | 'hotaru'
  | 'kabuto'
  | 'akatombo'
  | 'suzumushi'
  | 'goen'
  | 'ramune'
  | 'orizuru'
  | 'matsukasa'
  | 'kuri'
  | 'kippu'
  | 'omamori'
  | 'seaglass'
  | 'ehagaki'
  | 'icho'
  | 'tsubaki'
  | 'yukiusagi'
  | 'teruteru'
  | 'kujiragumo'
  | 'fusen'
  | 'kappa_print'
  | 'kitsunebi'
  | 'tengu_hane'
  | 'kodama_peek'
  | 'temari'
  | 'ittan';
