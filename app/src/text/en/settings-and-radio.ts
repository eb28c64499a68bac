// English: the settings that came later: frame rate, a new game and the way back, the desktop program, the radio and one's own music.
import type { TextTable } from '../api';

/**
 * Some lines quote the label of another, and both must change together: ui12.ngKeep names «Bring
 * back the last game», the text of ui10.restore, and my18.help names «My radio», the text of
 * radio.st.my. Other facts are fixed words: 15 fps in two lines, 3 backups in ui6.saveFile, the
 * minutes in radio.autoHelp. The days a copy is kept do come from outside, as {d}. The three ms17
 * lines tell of one event in different forms, all with the same {n}: for 100, "Day 100 at the
 * station!", "100 days together" and "100 days at the station".
 */
export const settingsAndRadio = {
  'set.fps15': '15 fps',
  'set.battery': 'Battery saver: 15 fps',
  'set.desk': 'Desktop & Steam',
  'set.autostart': 'Start with Windows',
  'set.autostartLogin': 'Start at login',
  'set.refused': 'This can’t be changed here.',
  'set.cloud': 'Save to Steam Cloud',
  'set.cloudHelp': 'On start the fresher save wins: this computer’s or the cloud’s.',
  'ui6.saveFile': '💾 The game is saved to a file on this PC (with 3 backups) and in the browser.',

  'ui10.game': 'Game',
  'ui10.newGame': 'New game',
  'ui10.newGameQ': 'Start over? This game stays as a backup, and you can bring it back right here.',
  'ui10.newGameYes': 'Start a new game',
  'ui10.cancel': 'Cancel',
  'ui10.restore': 'Bring back the last game',
  'ui10.restoreQ': 'Bring back the game «{info}»? The current one goes to the backup.',
  'ui10.whatsNew': 'What’s new',
  'ui10.whatsNewT': 'What’s new in {v}',
  'ui10.since': 'Since your last visit ({v})',
  'ui10.ok': 'Great!',

  'ui12.ngQ':
    'The whole current game will be deleted: day {day}, the station ({st} buildings), the robot {name}, the collections. Continue?',
  'ui12.ngKeep': 'A quiet copy is kept for {d} days — «Bring back the last game» right here.',
  'ui12.ngYes': 'Delete and start anew',
  'ui12.ngFail': 'There’s no room to keep a copy of this game, so it goes on. Is the disk full?',
  'ui12.restoreUntil': 'Day {day}, {name} · until {date}',

  'nav.s.workshop': 'Workshop',
  'nav.s.yokai16': 'Yokai',
  'nav.s.coll22': 'Sets',

  'radio.title': 'Radio',
  'radio.play': 'Play',
  'radio.pause': 'Pause',
  'radio.next': 'Next track',
  'radio.stations': 'Stations',
  'radio.auto': 'Change station automatically',
  'radio.autoHelp': 'Changes station every 15–20 minutes; tracks change every 3–5 minutes.',
  'radio.off': 'Radio is off',
  'radio.st.my': 'My radio',
  'r17.pick': 'Choose a station',
  'r17.off': 'Turn the radio off',

  'my18.title': 'My music',
  'my18.help': 'Pick a folder with mp3 / ogg / wav / m4a / flac — the station «My radio» will play it, offline.',
  'my18.pick': 'Choose folder…',
  'my18.change': 'Another folder…',
  'my18.open': 'Open folder',
  'my18.clear': 'Remove',
  'my18.count': 'Tracks: {n}',
  'my18.empty': 'No music files in this folder.',

  'as17.q': 'Start Quenmoor with Windows?',
  'as17.yes': 'Yes',
  'as17.no': 'No',
  'as17.never': 'Don’t ask',
  'as17.done': 'Done: {name} will be waiting at the station when your PC starts.',
  'as17.later': 'You can turn it on in Settings.',

  'ms17.t': 'Day {n} at the station! A frame for the album.',
  'ms17.j': '{n} days together. A frame for the album to remember.',
  'ms17.cap': '{n} days at the station',
} satisfies TextTable;
