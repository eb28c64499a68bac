// German: the settings that came later: frame rate, a new game and the way back, the desktop program, the radio and one's own music.
import type { TextTable } from '../api';

/**
 * Labels later settings, starting over, the radio and the player's own music in German. Some lines
 * quote others and must change with them: 'ui12.ngKeep' repeats the button text of 'ui10.restore',
 * and 'my18.help' repeats the station name from 'radio.st.my'. {v} means the new version in
 * 'ui10.whatsNewT' but the one last visited in 'ui10.since'. Durations are split: {d} = 7 gives
 * 'Eine Kopie bleibt 7 Tage', whereas the radio's change intervals and the 3 backups in
 * 'ui6.saveFile' are fixed words. The 'nav.s' labels are kept short, as 'Werkst.' shows, so a full
 * word may not fit there.
 */
export const settingsAndRadio: TextTable = {
  'set.fps15': '15 fps',
  'set.battery': 'Akku schonen: 15 fps',
  'set.desk': 'Desktop & Steam',
  'set.autostart': 'Mit Windows starten',
  'set.autostartLogin': 'Bei der Anmeldung starten',
  'set.refused': 'Das lässt sich hier nicht ändern.',
  'set.cloud': 'In der Steam Cloud speichern',
  'set.cloudHelp': 'Beim Start gilt der neuere Spielstand: der von diesem Rechner oder der aus der Cloud.',
  'ui6.saveFile': '💾 Das Spiel wird in einer Datei auf diesem PC (mit 3 Sicherungen) und im Browser gespeichert.',

  'ui10.game': 'Spiel',
  'ui10.newGame': 'Neues Spiel',
  'ui10.newGameQ': 'Von vorn anfangen? Dieses Spiel bleibt als Sicherung, und du kannst es hier zurückholen.',
  'ui10.newGameYes': 'Neues Spiel starten',
  'ui10.cancel': 'Abbrechen',
  'ui10.restore': 'Letztes Spiel zurückholen',
  'ui10.restoreQ': 'Das Spiel „{info}“ zurückholen? Das jetzige wird zur Sicherung.',
  'ui10.whatsNew': 'Neuigkeiten',
  'ui10.whatsNewT': 'Neu in {v}',
  'ui10.since': 'Seit deinem letzten Besuch ({v})',
  'ui10.ok': 'Prima!',

  'ui12.ngQ':
    'Das ganze jetzige Spiel wird gelöscht: Tag {day}, der Bahnhof (Gebäude: {st}), der Roboter {name}, die Sammlungen. Weiter?',
  'ui12.ngKeep': 'Eine Kopie bleibt {d} Tage — hier unter „Letztes Spiel zurückholen“.',
  'ui12.ngYes': 'Löschen und neu anfangen',
  'ui12.ngFail': 'Für eine Kopie dieses Spiels fehlt der Platz, darum geht es weiter. Ist die Festplatte voll?',
  'ui12.restoreUntil': 'Tag {day}, {name} · bis {date}',

  'nav.s.workshop': 'Werkst.',
  'nav.s.yokai16': 'Yokai',
  'nav.s.coll22': 'Sammlung',

  'radio.title': 'Radio',
  'radio.play': 'Einschalten',
  'radio.pause': 'Pause',
  'radio.next': 'Nächstes Lied',
  'radio.stations': 'Sender',
  'radio.auto': 'Sender automatisch wechseln',
  'radio.autoHelp': 'Der Sender wechselt alle 15–20 Minuten, die Lieder alle 3–5 Minuten.',
  'radio.off': 'Radio ist aus',
  'radio.st.my': 'Mein Radio',
  'r17.pick': 'Sender wählen',
  'r17.off': 'Radio ausschalten',

  'my18.title': 'Meine Musik',
  'my18.help':
    'Such einen Ordner mit mp3 / ogg / wav / m4a / flac aus — der Sender „Mein Radio“ spielt ihn, ganz ohne Netz.',
  'my18.pick': 'Ordner wählen …',
  'my18.change': 'Anderer Ordner …',
  'my18.open': 'Ordner öffnen',
  'my18.clear': 'Entfernen',
  'my18.count': 'Lieder: {n}',
  'my18.empty': 'In diesem Ordner ist keine Musik.',

  'as17.q': 'Quenmoor mit Windows starten?',
  'as17.yes': 'Ja',
  'as17.no': 'Nein',
  'as17.never': 'Nicht fragen',
  'as17.done': 'Erledigt: {name} wartet am Bahnhof, sobald dein PC startet.',
  'as17.later': 'Du kannst es in den Optionen einschalten.',

  'ms17.t': 'Tag {n} am Bahnhof! Ein Bild fürs Album.',
  'ms17.j': '{n} Tage zusammen. Ein Bild fürs Album, zur Erinnerung.',
  'ms17.cap': '{n} Tage am Bahnhof',
};
