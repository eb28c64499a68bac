// German: toasts, the hint line and the journal's lines of the first days.
import type { TextTable } from '../api';

/**
 * Holds short German notices, hints and early journal lines, which merge combines into `de`. The
 * same slot name can carry different values here. In 'hint.garden' {n} is the number of lines
 * drawn so far and {min} the minimum, while in 'toast.gardenMore' {n} is the minimum itself: after
 * 2 of 3 lines the hint reads 'Linien: 2 (mind. 3)' and the toast 'Zieh mindestens 3 Linien'.
 * {name} is usually the robot, but in 'j.repair' and 'j.craft' it is the repaired thing or the
 * built module. The garden's hours, 17–21, are fixed text in 'toast.gardenLater'.
 */
export const notices: TextTable = {
  'toast.copied': 'Code kopiert',
  'toast.imported': 'Spielstand geladen',
  'toast.badCode': 'Dieser Code passt nicht',
  'toast.saved': 'Bild gespeichert',
  'toast.unsaved': 'Das Spiel lässt sich nicht speichern. Ist die Festplatte voll?',
  'toast.firstDeed': 'Der Roboter hat von sich aus etwas getan. Bewerte es mit 👍 oder 👎 — so wächst sein Charakter.',
  'toast.skillHerb': '{name} pflückt jetzt allein Kräuter!',
  'toast.cap': 'Das Tal ruht sich aus. Morgen gibt es neue Funde.',
  'toast.gardenLater': 'Der Garten öffnet am Abend (17–21 Uhr)',
  'toast.gardenDone': 'Das Muster für heute ist schon fertig',
  'toast.noStone': 'Keine Steine. Such im Tal danach',
  'toast.stoneMax': 'Im Garten ist kein Platz mehr',
  'toast.gardenMore': 'Zieh mindestens {n} Linien',

  'tut.1': 'Unter dem Bahnsteig glitzert etwas. Tipp darauf',
  'tut.2': 'Ein alter Roboter! Tipp ihn an, um ihn zu wecken',
  'hint.garden': 'Zieh über den Sand. Linien: {n} (mind. {min})',
  'hint.rate': 'Bewerte, was der Roboter getan hat: 👍 oder 👎',
  'hint.touchHead': 'Berühr {name}s Kopf — er erinnert sich an etwas',

  'j.found': 'Unter dem Bahnsteig lag ein alter Roboter.',
  'j.wake': 'Der Roboter ist aufgewacht.',
  'j.named': 'Der Roboter heißt {name}.',
  'j.newday': 'Tag {n} hat begonnen.',
  'j.memory': 'Erinnerungssplitter: „{title}“',
  'j.garden': 'Gartenmuster: {pred}',
  'j.skillHerb': '{name} hat gelernt, allein Kräuter zu pflücken.',

  'j.pass': '{name}: „{choice}“',
  'j.repair': 'Repariert: {name}.',
  'j.craft': 'Modul gebaut: {name}.',
  'j.nightAuto': 'Nacht: {name} hat die Yokai allein empfangen.',
  'j.night': 'Die Nacht ist vorbei. Rang {rank}.',
  'j.expGo': 'Der Roboter ist losgezogen: {route}, {h} Std.',
  'j.expBack': 'Der Roboter ist zurück: {route}.',
  'j.tutDone': 'Der erste Tag am Bahnhof ist vorbei.',
  'route.fields': 'Reisfelder',
  'route.tracks': 'Alte Gleise',
};
