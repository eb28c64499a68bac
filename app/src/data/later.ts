// Gathers the tables of the station's later life under the names that readers know: yokai and wards, the album, the
// robot's character, the settlements, his pack, the building sites, tame yokai, the night watch, finds and letters.
import { V11 } from './album';
import { ARC_GIFT, ARC_IDS, ARCS } from './arcs';
import { NOTES } from './finds';
import { FEST, FEST_IDS, SFOOD } from './holidays';
import { CUTS } from './intro';
import { POST } from './letters';
import { LIVERY, LIVERY_IDS, REFIT_CARS, REFIT_FROM } from './liveries';
import { COLL, REWARD_X } from './long-collections';
import { NIGHT20 } from './night-watch';
import { V14 } from './pack';
import { QUESTS } from './quests';
import { RADIO } from './radio';
import { FOLK, VIL, VIL_IDS } from './settlements';
import { V16 } from './sites';
import { SOUL } from './soul';
import { BUILD_Z, CAT_WARM, LOOK, PROP_Z, TOWN_Z } from './station-scene';
import { V16Y } from './tame-yokai';
import { THOUGHTS } from './thoughts';
import { V8 } from './wards';
import { yokai, yokaiRarity } from './yokai';

export const LATER = {
  yokai,
  yokaiRarity,
  V8,
  CUTS,
  LOOK,
  PROP_Z,
  BUILD_Z,
  CAT_WARM,
  TOWN_Z,
  V11,
  V12: { ...SOUL, ...THOUGHTS, ...QUESTS },
  VIL: VIL_IDS,
  V13: {
    VIL,
    VIL_IDS,
    FOLK,
    RADIO,
    LIVERY,
    LIVERY_IDS,
    CARS: REFIT_CARS,
    REFIT_FROM,
    FEST,
    FEST_IDS,
    SFOOD,
    ARCS,
    ARC_IDS,
    ARC_GIFT,
  },
  V14,
  V16,
  V16Y,
  NIGHT20,
  F22: { ...NOTES, ...POST, COLL, REWARD_X },
};
