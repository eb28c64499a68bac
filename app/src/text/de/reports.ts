// German: what the robot reports of his day: journal lines, toasts, first tips, hints, and his lines in the note for tomorrow.
import type { TextTable } from '../api';

/**
 * Words the robot's own reports in German, from trips, trade and breakdowns to hints and notes,
 * and joins `de` through merge. Signs stand in the text, so costs arrive as positive numbers: {n}
 * = 3 and {min} = 20 make 'j.break' read 'Panne unterwegs: −🔩3, 20 Min. Verspätung.' 'j.deed' is
 * nothing but {text}, which must already be a finished German sentence. {gain} comes after a full
 * stop in the night lines and so has to stand on its own. Keys such as 'j.night2' and 'j.tutDone2'
 * sit beside 'j.night' and 'j.tutDone' from the notices table, and the final 2 keeps them apart.
 */
export const reports: TextTable = {
  'j.tutDone2': '{name} lebt jetzt auf eigene Faust. Der Bahnhof ist sein Zuhause.',
  'j.hint': 'Tipp des Tages: „{tip}“.',
  'j.goal': 'Neues Sparziel: {item}.',
  'j.wish': 'Dein Wunsch: {item}. Der Roboter merkt ihn sich.',
  'j.deed': '{text}',
  'j.scene': '{name} · 🤖 „{choice}“',

  'j.gather': 'Auf den Feldern gesammelt: {items}.',
  'j.gardenRobot': 'Der Roboter hat den Garten selbst geharkt. {pred}',
  'j.wash': 'Die Wagen gewaschen.',
  'j.fixTrain': 'Den Zug geflickt: −🔩{n}.',

  'j.ride': 'Losgefahren, Ziel: {town}. Fahrgäste: {pax}.',
  'j.newTown': 'Zum ersten Mal hier: {town}!',
  'j.home': 'Wieder zu Hause ({town}).',
  'j.break': 'Panne unterwegs: −🔩{n}, {min} Min. Verspätung.',
  'j.breakNoParts': 'Panne, keine Teile mehr. Mit Krimskrams repariert: {min} Min.',
  'j.overload': 'Mehr Waren, als der Zug tragen kann. Überladen.',

  'j.sell': '{town}: {items} verkauft → +{coins} 🪙',
  'j.buy': 'Gekauft: {item} für {coins} 🪙 ({town}).',
  'j.buyParts': 'Ersatzteile für unterwegs: 🔩{n} für {coins} 🪙.',
  'j.depot': 'Reparatur im Depot ({town}): −{coins} 🪙.',
  'j.fish': 'Am Steg geangelt: 🐟{n}.',

  'j.bestiary': 'Neuer Yokai im Bestiarium: {yokai}.',
  'j.nightAuto2': 'Nacht: Der Roboter hat die Yokai allein empfangen. Rang {rank}. {gain}',
  'j.night2': 'Die Nacht zusammen gespielt. Rang {rank}. {gain}',

  'j.tips': 'Trinkgeld von Fahrgästen ({n}): +{coins} 🪙.',
  'j.rideTips': 'Losgefahren, Ziel: {town}. Fahrgäste: {pax}, Trinkgeld +{coins} 🪙.',
  'j.homeTips': 'Wieder zu Hause ({town}). Trinkgeld +{coins} 🪙.',

  'toast.bought': '{name} hat gekauft: {item}!',
  'toast.scene': '{name} und {who} haben geredet. Mehr in 📜',
  'toast.yokaiTrain2': 'Der Yokai-Zug! Spiel die Nacht selbst — oder {name} kümmert sich darum.',
  'toast.nightAuto': '{name} hat die Nacht allein verbracht. Rang {rank}.',
  'toast.tip': '{name} nimmt den Tipp an',
  'toast.wish': 'Wunsch: {item}',

  'tip.auto': '{name} lebt sein eigenes Leben: sammelt, fährt, handelt, repariert. Du kannst einfach zusehen.',
  'tip.journal': 'Alles, was der Roboter tut, steht im 📜 Tagebuch.',
  'tip.ride': 'Der Roboter ist allein in die Stadt gefahren. Tipp auf 🚃 und geh durch die Wagen.',
  'intro.3':
    'Der Bahnhof ist das Zuhause deines Roboters. Von jetzt an kommt er allein zurecht. Schau einfach ab und zu vorbei.',

  'act.playNight': 'Selbst spielen, bis ×2',
  'act.robotNight': '{name} macht das',
  'hint.yokai2': 'Der Yokai-Zug wartet. Spielst du selbst? Sonst übernimmt {name} in {s} s',
  'hint.decorMove': 'Tipp auf den Platz, an den es soll',

  'note.away': 'Ich bin auf Fahrt: {town}.',
  'note.goal': 'Mein Sparziel, {item}: {c}/{p} 🪙',
};
