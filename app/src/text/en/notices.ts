// English: toasts, the hint line and the journal's lines of the first days.
import type { TextTable } from '../api';

/**
 * The same placeholder can mean different things from line to line. In hint.garden {n} is the
 * number of lines drawn and {min} the number needed: with 2 and 5 it reads "Lines: 2 (need 5+)".
 * In toast.gardenMore {n} is itself the number needed. Likewise {name} is the robot in j.named,
 * but the thing repaired in j.repair and the module in j.craft. The garden's hours, 17–21, are
 * plain text in toast.gardenLater and have to be changed by hand if the hours change.
 */
export const notices = {
  'toast.copied': 'Code copied',
  'toast.imported': 'Save loaded',
  'toast.badCode': 'That code didn’t work',
  'toast.saved': 'Image saved',
  'toast.unsaved': 'The game can’t be saved. Is the disk full?',
  'toast.firstDeed': 'The robot did something on his own. Rate it 👍 or 👎 — that’s how his character grows.',
  'toast.skillHerb': '{name} picks herbs by himself now!',
  'toast.cap': 'The valley is resting. New finds tomorrow.',
  'toast.gardenLater': 'The garden opens in the evening (17–21)',
  'toast.gardenDone': 'Today’s pattern is already done',
  'toast.noStone': 'No stones. Look for them in the valley',
  'toast.stoneMax': 'No more room in the garden',
  'toast.gardenMore': 'Rake at least {n} lines',

  'tut.1': 'Something is glinting under the platform. Tap it',
  'tut.2': 'It’s an old robot! Tap him to wake him up',
  'hint.garden': 'Drag across the sand. Lines: {n} (need {min}+)',
  'hint.rate': 'Rate what the robot did: 👍 or 👎',
  'hint.touchHead': 'Touch {name}’s head — he’s remembering something',

  'j.found': 'An old robot was found under the platform.',
  'j.wake': 'The robot woke up.',
  'j.named': 'The robot’s name is {name}.',
  'j.newday': 'Day {n} began.',
  'j.memory': 'Memory fragment: “{title}”',
  'j.garden': 'Garden pattern: {pred}',
  'j.skillHerb': '{name} learned to pick herbs by himself.',

  // Nothing writes these any more: old journals still show them.
  'j.pass': '{name}: “{choice}”',
  'j.repair': 'Repaired: {name}.',
  'j.craft': 'Module built: {name}.',
  'j.nightAuto': 'Night: {name} met the yokai alone.',
  'j.night': 'Night over. Rank {rank}.',
  'j.expGo': 'The robot set off: {route}, {h} h.',
  'j.expBack': 'The robot came back: {route}.',
  'j.tutDone': 'The first day at the station is over.',
  'route.fields': 'Rice fields',
  'route.tracks': 'Old tracks',
} satisfies TextTable;
