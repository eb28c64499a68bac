// German: the night with its yokai: banner, moves, the card after it, rhythm settings, and the first three spirits.
import type { TextTable } from '../api';

/**
 * Supplies the German wording for playing a night, its result card, sound calibration and three
 * yokai; the table goes into `de` through merge. Several rules are written out as plain text, not
 * slots: the three sets of lane keys in 'night.keys', the 8 taps in 'calib.help' and the two C
 * nights in 'assist.text'. If the game changes one of these, the sentence has to be edited by
 * hand. Measured values do use slots, so {n} = 2 and {herb} = 6 turn 'night.garden' into 'Kodama
 * im Garten: 2 → 🌿6'. The 'night.auto' endings come in brave, kind and calm, and each tells a
 * different story.
 */
export const night: TextTable = {
  'night.n': 'Nacht {n}',
  'night.howto': 'Tipp auf die Spur, wenn ein Yokai die Laternen erreicht',
  'night.keys': 'Tasten: 1 2 3 · A S D · ← ↓ →   Leertaste — Kunststück des Roboters',
  'night.paused': 'Pause',
  'night.pausedSub': 'Die Musik steht still. Fang die Nacht ohne Nachteil neu an — oder überlass sie dem Roboter.',
  'night.tut': 'Warte, bis der Yokai im Kreis an der Laterne steht — dann tipp auf seine Spur',
  'act.skill.brave': 'Den Weg leuchten',
  'act.skill.kind': 'Beruhigen',
  'act.skipSure': 'Dem Roboter überlassen?',
  'act.nightRestart': 'Neu anfangen',
  'act.skip': 'Dem Roboter überlassen',

  'night.title': 'Nacht am Bahnhof',
  'night.score': 'Punkte',
  'night.met': 'Getroffen',
  'night.garden': 'Kodama im Garten: {n} → 🌿{herb}',
  'night.done': 'Alle Yokai haben nach Hause gefunden.',
  'night.auto.brave':
    '{name} hat mit den Yokai bis zum Morgengrauen Fangen gespielt. Dann hat er ihnen zum Zug geleuchtet.',
  'night.auto.kind': '{name} hat sie alle zurück in den Zug geredet, einen nach dem anderen. Der Tanuki hat gewinkt.',
  'night.auto.calm': '{name} hat die Laterne brennen lassen. Die Yokai haben allein heimgefunden.',

  'ui.rhythm': 'Rhythmus der Nacht',
  'ui.latency': 'Tonversatz: {ms} ms',
  'ui.calib': 'Einstellen',
  'calib.reset': 'Zurücksetzen',
  'ui.assist': 'Hilfe: mehr Zeit zum Treffen, keine Warashi',
  'calib.title': 'Tonversatz einstellen',
  'calib.help': 'Hör auf die Klicks und tipp im Takt auf den Kreis. 8-mal reicht.',
  'calib.tap': 'Tippen',
  'calib.done': 'Fertig: Versatz {ms} ms',
  'calib.fail': 'Da war kein Takt zu finden. Versuch es noch mal.',
  'calib.again': 'Noch mal',
  'assist.title': 'Etwas leichter?',
  'assist.text':
    'Zwei Nächte hintereinander Rang C. Die Hilfe gibt dir mehr Zeit und lässt die Warashi weg. Auch der Tonversatz kann schuld sein. Beides findest du unter ⚙️.',
  'assist.on': 'Hilfe einschalten',
  'assist.no': 'Jetzt nicht',

  'yokai.tanuki.name': 'Tanuki',
  'yokai.tanuki.kind': 'listig',
  'yokai.tanuki.desc':
    'Ein Marderhund, der sich verwandeln kann und gern verkleidet. In alten Geschichten zahlt er mit Blättern. Nachts wechselt er auf halbem Weg die Spur.',
  'yokai.warashi.name': 'Zashiki-warashi',
  'yokai.warashi.kind': 'scheu',
  'yokai.warashi.desc':
    'Ein Kindergeist. Wo er wohnt, wohnt auch das Glück. Verpasst du ihn nachts, schaut er aus dem Zug zurück und verspricht, wiederzukommen.',
  'yokai.kodama.name': 'Kodama',
  'yokai.kodama.kind': 'gutmütig',
  'yokai.kodama.desc':
    'Der Geist eines alten Baumes. Das Echo in den Bergen ist seine Antwort. Darf er in den Garten, lässt er bis zum Morgen ein Geschenk da.',
};
