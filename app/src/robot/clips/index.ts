// The table of clips: every animation by its id.
import * as building from './building';
import type { Clip } from './moment';
import * as resting from './resting';
import * as social from './social';
import * as travel from './travel';
import * as work from './work';

/** Clip by animation id. An id that is missing here plays `idle`. */
export const A: ReadonlyMap<string, Clip> = new Map<string, Clip>([
  ['idle', resting.idle],
  ['walk', travel.walk],
  ['walk_down', travel.walk_down],
  ['walk_up', travel.walk_up],
  ['drive', travel.drive],
  ['run', travel.run],
  ['sweep', work.sweep],
  ['fix', work.fix],
  ['water', work.water],
  ['carry', travel.carry],
  ['talk', social.talk],
  ['listen', social.listen],
  ['sit', resting.sit],
  ['sleep', resting.sleep],
  ['rest', resting.rest],
  ['wave', social.wave],
  ['pet', social.pet],
  ['petted', social.petted],
  ['give', social.give],
  ['take', social.take],
  ['feed', work.feed],
  ['kick', work.kick],
  ['break', work.break_],
  ['celebrate', social.celebrate],
  ['sad', resting.sad],
  ['think', resting.think],
  ['b16_measure', building.b16_measure],
  ['b16_saw', building.b16_saw],
  ['b16_hammer', building.b16_hammer],
  ['b16_lift', building.b16_lift],
  ['b16_tile', building.b16_tile],
  ['b16_brush', building.b16_brush],
  ['b16_fetch', building.b16_fetch],
  ['b16_put', building.b16_put],
  ['b16_admire', building.b16_admire],
  ['b16_ribbon', building.b16_ribbon],
  ['b16_climb', building.b16_climb],
  ['b16_tea', building.b16_tea],
  ['lantern', travel.lantern],
  ['board', travel.board],
  ['trade', work.trade],
  ['photo', work.photo],
  ['fight', work.fight],
  ['bow', social.bow],
  ['read', resting.read],
  ['broken', resting.broken],
]);
