// The game's achievements in the order of the album, with the progress each one needs.
// The game counts the progress; the ids are the store platform's, so they never change.
import type { AchievementId } from './ids';
import { COLL } from './long-collections';
import { keys } from './lookup';
import { V16Y } from './tame-yokai';

interface Achievement {
  id: AchievementId;
  icon: string;
  n: number;
}

const ach = (id: AchievementId, icon: string, n: number): Achievement => ({ id, icon, n });

export const ACH: Achievement[] = [
  ach('shinkansen', '🚄', 140), // the train's best speed in km/h
  ach('senbazuru', '🕊️', 1000), // paper cranes
  ach('ichigo_ichie', '🍵', 1), // a ride with the once-in-a-lifetime passenger
  ach('hanami', '🌸', 3), // towns reached in spring
  ach('momijigari', '🍁', 2), // Hakone and Kyoto in autumn
  ach('tsuyu', '☔', 1), // a wet day in the rainy season
  ach('yukitsuri', '❄️', 1), // Kanazawa in winter
  ach('hyakki_yako', '👺', 10), // yokai kinds met
  ach('tsukumogami', '🤖', 100), // the game day
  ach('omotenashi', '💜', 10), // passengers who are good friends
  ach('kuidaore', '🐙', 4), // Osaka dishes
  ach('meibutsu', '🛍️', 8), // towns where speciality goods were bought
  ach('omiyage', '🎁', 1), // goods given to a passenger from another city
  ach('ekiben', '🍱', 20), // lunch boxes eaten or bought
  ach('mt_fuji', '🗻', 1), // a walk in Hakone on a clear day
  ach('deer_cracker', '🦌', 10), // deer fed in Nara
  ach('senbon_torii', '⛩️', 1), // a walk in Kyoto
  ach('kuro_tamago', '🥚', 7), // black eggs eaten
  ach('kinpaku', '✨', 1), // the gold-leaf walk in Kanazawa
  ach('yosegi', '🧩', 1), // the puzzle box opened
  ach('seigaiha', '🌊', 3), // towns reached along the sea
  ach('eki_stamp', '📮', 11), // station stamps
  ach('goshuin', '📕', 6), // temple seals
  ach('omikuji', '🎋', 1), // the best fortune
  ach('okaeri', '🏠', 1), // home again with every city's stamp
  ach('wind_chime', '🎐', 5), // chimes hung in the car
  ach('manzai', '🎤', 10), // jokes heard from the comedian
  ach('last_train', '🌙', 1), // a very late trip
  ach('mottainai', '🔧', 30), // repairs
  ach('ticket_gate', '🎫', 1000), // passengers carried
  // Collections and coming back
  ach('stamp_book', '🔴', 12),
  ach('stamp_seasons', '🌸', 4),
  ach('ekiben_book', '🍱', 11),
  ach('postcard_book', '💌', 11),
  ach('rare_five', '🌈', 5),
  ach('saved_100', '🏮', 1),
  ach('new_lines', '🛤️', 1),
  // Yokai who became friends
  ach('yokai_friend', '🏮', 1),
  ach('yokai_five', '🎐', 5),
  ach('yokai_all', '🌕', V16Y.KINDS.length),
  // The long collections
  ...keys(COLL).map((id) => ach(COLL[id].ach, COLL[id].icon, 1)),
];
