// English: what the robot buys for his home station, free rides, trouble on the road, the ticket to Tokyo, and taps on a passenger.
import type { TextTable } from '../api';

/**
 * Maps the same keys and slots as the German table of this name to English, so adding or renaming
 * a slot means changing both. Shop names start in lower case because a name used as {item} lands
 * inside a sentence: 'station cat' and 120 give 'Home station: bought station cat for 120 🪙'. Slot
 * order may differ by language, as in 'toast.free', where English opens with {name} and German
 * with {who}; slots therefore go by name, not position. Apostrophes are the curly ’, which needs
 * no escape inside single quotes, whereas a straight one would end the string. `satisfies` keeps
 * the literal keys in the exported type.
 */
export const homeStation = {
  'ui.homeBuy': 'Home station',
  'j.homeBuy': 'Home station: bought {item} for {coins} 🪙',

  'shop.home_sakura': 'sakura by the platform',
  'shop.home_sakura.d': 'Blossoms in spring, turns red in autumn.',
  'shop.home_lanterns': 'paper lantern string',
  'shop.home_lanterns.d': 'Glows over the platform in the evening.',
  'shop.home_cat': 'station cat',
  'shop.home_cat.d': 'Sleeps on the bench and greets the trains.',
  'shop.home_ekiben': 'ekiben kiosk',
  'shop.home_ekiben.d': 'Bento for the road for the passengers.',
  'shop.home_temizuya': 'stone water basin',
  'shop.home_temizuya.d': 'A bamboo ladle and a quiet splash.',
  'shop.home_moss': 'moss garden',
  'shop.home_moss.d': 'Green even under the snow.',
  'shop.home_wisteria': 'wisteria arbour',
  'shop.home_wisteria.d': 'Shade over the bench, purple clusters in spring.',
  'shop.home_sign': 'gold station sign',
  'shop.home_sign.d': 'The station’s name in gold. Nobody will close it now.',

  'j.freeOn': '{name} now gives free rides to the elderly and children',
  'j.free': 'Free ride for {who} — a warm thank-you',
  'toast.free': '{name} gave a free ride: {who}',

  'toast.break': 'The train stopped on the way — {name} is tightening bolts',
  'toast.fussy': 'The train got fussy — {name} is talking it round',
  'j.fussy': 'The train got fussy on the way. The robot tightened a few bolts in {min} min.',

  'j.invite': '{who} gave a ticket: a guest trip to Tokyo!',
  'j.inviteGo': 'Off on the ticket, as a guest: {town}.',
  'j.bigGo': 'The first trip to a big city: {town}!',
  'j.inviteHome': 'Back from {town} as a guest. {name} wants to return one day',
  'robot.invite': 'A ticket to Tokyo! For me! I’m going right now!',
  'v16.robot.inviteAm': 'A ticket to Tokyo! For me! I leave at first light tomorrow!',
  'robot.inviteHome': '{town} is huge! I’ll go back when the train is stronger.',
  'inv.title': 'A ticket to Tokyo',
  'inv.0': '“For you, {name}. Come see the big city.”',
  'inv.1': '{name} will ride to Tokyo as a guest — and come back with photos.',
  'inv.btn': 'Hooray!',
  'toast.invite': '{name} got a ticket to Tokyo!',
  'toast.memory': 'A memory surfaced: {title}',

  'robot.paxTap.0': 'That’s {pname}. Good people ride with us.',
  'robot.paxTap.1': '{pname} is waving at you!',
  'robot.paxTap.2': 'Say hello to {pname}!',

  'strip.playNight': 'Play the night',
} satisfies TextTable;
