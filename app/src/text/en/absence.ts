// English: what the player hears after being away: the card on coming back, desktop notifications, and the card for games begun before the robot lived on his own.
import type { TextTable } from '../api';

/**
 * Words the return card, desktop notifications and the card for older games in English. In the
 * 'away.h' group a final S marks the line that goes with a heading, as 'away.h.breakS' does with
 * 'away.h.break'; in 'notif' the endings .t and .b separate title from body. The card looks back
 * ('the robot fixed it') while the notification speaks of now ('is fixing it'), so their texts are
 * not interchangeable. Writing 'stopped {n}×' suits 1 as well as 3 without a plural form.
 * `satisfies` checks the table against TextTable yet lets the export keep these exact keys in its
 * type.
 */
export const absence = {
  'away.title': 'While you were away',
  'away.time': '{real} · in-game {game}',
  'away.days': 'day {a} → {b}',

  'away.h.yokai': 'A new yokai!',
  'away.h.gold': 'Golden kodama!',
  'away.h.goldS': 'A rare guest came at night.',
  'away.h.memory': 'The robot remembered something',
  'away.h.arc': '{who} came back',
  'away.h.buy': 'New purchase',
  'away.h.town': 'A new town',
  'away.h.break': 'Breakdown on the road',
  'away.h.breakS': 'The train stopped {n}× — the robot fixed it.',
  'away.h.night': 'A rank {rank} night',
  'away.h.quiet': 'A quiet day at the station',

  'away.say.good': 'What a day! I missed you.',
  'away.say.ok': 'All is well. The station is still here.',
  'away.say.bad': 'It was hard… I’m glad you’re back.',

  'away.g.coins': 'Earned',
  'away.g.tips': 'tips {n}',
  'away.g.trips': 'Trips',
  'away.g.buy': 'Bought',
  'away.g.met': 'Met',
  'away.g.night': 'Night',
  'away.g.nightV': 'rank {rank} · {n} yokai',
  'away.g.gather': 'Gathered',
  'away.g.break': 'Breakdowns',
  'away.all': 'Full journal',

  'notif.arc.t': 'A passenger is back',
  'notif.arc.b': '{who} is at the station again.',
  'notif.break.t': 'Breakdown on the road',
  'notif.break.b': 'The train stopped. {name} is fixing it.',
  'notif.buy.t': 'New purchase',
  'notif.buy.b': '{name} brought home: {item}.',
  'notif.yokai.t': 'New yokai',
  'notif.yokai.b': '{yokai} came to the station.',
  'notif.gold.t': 'Golden kodama!',
  'notif.gold.b': 'A rare night guest. Check the album.',

  'mig.title': 'Quenmoor 0.3',
  'mig.0': '{name} now lives on his own: gathers, rides his own train to towns, trades and meets the night.',
  'mig.1': 'Your part: watch, pet and give tips. Everything is in the 📜 Journal.',
  'mig.2': 'Your progress is kept. Coins 🪙 are the new currency of the town shops.',
} satisfies TextTable;
