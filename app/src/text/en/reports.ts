// English: what the robot reports of his day: journal lines, toasts, first tips, hints, and his lines in the note for tomorrow.
import type { TextTable } from '../api';

/**
 * Some values are whole pieces of text, not numbers: j.deed is nothing but {text}, and {pred} and
 * {gain} follow a full stop as sentences of their own, so they must arrive already in the player's
 * language. Costs have their minus in the line, so {n} and {coins} there are positive amounts: n =
 * 4 gives "−🔩4". j.nightAuto2 is a key apart from j.nightAuto in notices because it also takes
 * {rank} and {gain}, for which lines in old journals may have no values. In note.goal {c} is the
 * sum saved and {p} the price: "120/300 🪙".
 */
export const reports = {
  'j.tutDone2': '{name} lives on his own now. The station is home.',
  'j.hint': 'Tip of the day: “{tip}”.',
  'j.goal': 'New goal: saving for “{item}”.',
  'j.wish': 'Your wish: “{item}”. The robot will remember.',
  'j.deed': '{text}',
  'j.scene': '{name} · 🤖 “{choice}”',

  'j.gather': 'Gathered in the fields: {items}.',
  'j.gardenRobot': 'The robot raked the garden himself. {pred}',
  'j.wash': 'Washed the cars.',
  'j.fixTrain': 'Patched up the train: −🔩{n}.',

  'j.ride': 'Left for {town}. Passengers: {pax}.',
  'j.newTown': 'First time in {town}!',
  'j.home': 'Back home ({town}).',
  'j.break': 'Breakdown on the road: −🔩{n}, {min} min late.',
  'j.breakNoParts': 'Breakdown, no parts left. Fixed it with odds and ends: {min} min.',
  'j.overload': 'More goods than the train can carry. Overloaded.',

  'j.sell': '{town}: sold {items} → +{coins} 🪙',
  'j.buy': 'Bought: {item} for {coins} 🪙 ({town}).',
  'j.buyParts': 'Spare parts for the road: 🔩{n} for {coins} 🪙.',
  'j.depot': 'Depot repair ({town}): −{coins} 🪙.',
  'j.fish': 'Went fishing at the pier: 🐟{n}.',

  'j.bestiary': 'New yokai in the bestiary: {yokai}.',
  'j.nightAuto2': 'Night: the robot met the yokai alone. Rank {rank}. {gain}',
  'j.night2': 'Night played together. Rank {rank}. {gain}',

  // Nothing writes these any more: old journals still show them.
  'j.tips': 'Passengers ({n}) left tips: +{coins} 🪙.',
  'j.rideTips': 'Left for {town}. Passengers: {pax}, tips +{coins} 🪙.',
  'j.homeTips': 'Back home ({town}). Tips +{coins} 🪙.',

  'toast.bought': '{name} bought: {item}!',
  'toast.scene': '{name} talked with {who}. Details in 📜',
  'toast.yokaiTrain2': 'The yokai train! Play the night yourself — or {name} will handle it.',
  'toast.nightAuto': '{name} spent the night alone. Rank {rank}.',
  'toast.tip': '{name} took the tip',
  'toast.wish': 'Wish: {item}',

  'tip.auto': '{name} lives on his own: gathers, rides, trades, repairs. You can just watch.',
  'tip.journal': 'Everything the robot does goes into the 📜 Journal.',
  'tip.ride': 'The robot went to town by himself. Tap 🚃 to walk through the cars.',
  'intro.3': 'The station is your robot’s home. From here on he manages by himself. You just drop by.',

  'act.playNight': 'Play it myself, up to ×2',
  'act.robotNight': '{name} handles it',
  'hint.yokai2': 'The yokai train is waiting. Play yourself? Otherwise {name} takes it in {s} s',
  'hint.decorMove': 'Tap the spot to move it to',

  'note.away': 'I’m on a trip: {town}.',
  'note.goal': 'Saving for “{item}”: {c}/{p} 🪙',
} satisfies TextTable;
