// German: what the robot buys for his home station, free rides, trouble on the road, the ticket to Tokyo, and taps on a passenger.
import type { TextTable } from '../api';

/**
 * Maps text keys to German lines for the home station, shared journal entries and taps on a
 * passenger. A name such as 'shop.home_cat' pairs with its description under the same key plus
 * '.d', so the two have to be renamed together. Names carry no article because journal lines put
 * {item} after a colon: with Bahnhofskatze and 120, 'j.homeBuy' reads 'Für den Heimatbahnhof
 * gekauft: Bahnhofskatze für 120 🪙'. {town} likewise follows a colon in the travel lines, which
 * spares it a preposition. 'robot.invite' promises to leave at once and 'v16.robot.inviteAm' at
 * sunrise tomorrow, so the choice between them must match the real departure.
 */
export const homeStation: TextTable = {
  'ui.homeBuy': 'Heimatbahnhof',
  'j.homeBuy': 'Für den Heimatbahnhof gekauft: {item} für {coins} 🪙',

  'shop.home_sakura': 'Kirschbaum am Bahnsteig',
  'shop.home_sakura.d': 'Blüht im Frühling, wird im Herbst rot.',
  'shop.home_lanterns': 'Papierlaternen-Girlande',
  'shop.home_lanterns.d': 'Leuchtet abends über dem Bahnsteig.',
  'shop.home_cat': 'Bahnhofskatze',
  'shop.home_cat.d': 'Schläft auf der Bank und begrüßt die Züge.',
  'shop.home_ekiben': 'Ekiben-Kiosk',
  'shop.home_ekiben.d': 'Bento für unterwegs, für die Fahrgäste.',
  'shop.home_temizuya': 'steinernes Wasserbecken',
  'shop.home_temizuya.d': 'Eine Bambuskelle und ein leises Plätschern.',
  'shop.home_moss': 'Moosgarten',
  'shop.home_moss.d': 'Grün, sogar unter dem Schnee.',
  'shop.home_wisteria': 'Glyzinienlaube',
  'shop.home_wisteria.d': 'Schatten über der Bank, im Frühling lila Trauben.',
  'shop.home_sign': 'goldenes Bahnhofsschild',
  'shop.home_sign.d': 'Der Name des Bahnhofs in Gold. Jetzt macht ihn niemand mehr zu.',

  'j.freeOn': '{name} nimmt ab jetzt alte Leute und Kinder umsonst mit',
  'j.free': '{who} fährt umsonst mit — ein herzliches Dankeschön',
  'toast.free': '{who} fährt umsonst mit — {name} lädt ein',

  'toast.break': 'Der Zug steht unterwegs — {name} zieht Schrauben nach',
  'toast.fussy': 'Der Zug ist bockig — {name} redet ihm gut zu',
  'j.fussy': 'Der Zug war unterwegs bockig. Der Roboter hat ein paar Schrauben nachgezogen: {min} Min.',

  'j.invite': '{who} hat ein Ticket geschenkt: als Gast nach Tokio!',
  'j.inviteGo': 'Mit dem Ticket als Gast unterwegs: {town}.',
  'j.bigGo': 'Die erste Fahrt in eine große Stadt: {town}!',
  'j.inviteHome': '{town}: zu Gast gewesen, wieder daheim. {name} will eines Tages wieder hin',
  'robot.invite': 'Ein Ticket nach Tokio! Für mich! Ich fahre sofort los!',
  'v16.robot.inviteAm': 'Ein Ticket nach Tokio! Für mich! Morgen bei Sonnenaufgang fahre ich los!',
  'robot.inviteHome': '{town} ist riesig! Ich fahre wieder hin, wenn der Zug stärker ist.',
  'inv.title': 'Ein Ticket nach Tokio',
  'inv.0': '„Für dich, {name}. Komm und sieh dir die große Stadt an.“',
  'inv.1': '{name} fährt als Gast nach Tokio — und kommt mit Fotos zurück.',
  'inv.btn': 'Juhu!',
  'toast.invite': '{name} hat ein Ticket nach Tokio bekommen!',
  'toast.memory': 'Eine Erinnerung taucht auf: {title}',

  'robot.paxTap.0': 'Das ist {pname}. Bei uns fahren gute Leute mit.',
  'robot.paxTap.1': '{pname} winkt dir!',
  'robot.paxTap.2': 'Sag hallo zu {pname}!',

  'strip.playNight': 'Nacht spielen',
};
