// German: the robot's walks and photos, fares and first arrivals, the map's labels, the album's photos, and the window's own buttons.
import type { TextTable } from '../api';

/**
 * Gives German text to walks, fares, the map, the photo album and the window buttons. The 'actv'
 * lines begin with a lower-case verb and no subject, so they need a subject in front, and {at}
 * must be a whole phrase: 'am Fluss' gives 'geht am Fluss spazieren'. {who} follows 'mit' and
 * therefore has to fit the dative. The plus sign of a fare belongs to the text, so {coins} is a
 * bare number: 35 shows as '+35 🪙', and a signed value would show two signs. The picture size in
 * 'ui.shotHelp' is literal and has to agree with the image actually saved.
 */
export const outings: TextTable = {
  'walk.say.0': '{place} … schön.',
  'walk.say.1': 'Ein Foto!',
  'walk.say.2': 'Hier bleibe ich kurz stehen.',
  'walk.say.3': 'Diesen Ort merke ich mir.',

  'j.walk': 'Ein Spaziergang: {place}.',
  'j.walkWith': 'Ein Spaziergang mit {who}: {place}.',
  'j.photo': 'Foto: {place}.',
  'actv.walk': 'geht {at} spazieren',
  'actv.rideView': 'ist ausgestiegen, um die Aussicht anzusehen',
  'glance.trainView': 'Der Zug wartet: Halt für die Aussicht',

  'j.rideFare': 'Losgefahren, Ziel: {town}. Fahrgäste: {pax}, Fahrgeld +{coins} 🪙.',
  'j.homeFare': 'Wieder zu Hause ({town}). Fahrgeld +{coins} 🪙.',
  'notif.town.t': 'Eine neue Stadt!',
  'notif.town.b': '{town}: Der Roboter ist zum ersten Mal hier.',
  'toast.newTown': '{name} hat eine neue Stadt entdeckt: {town}!',

  'map.home': 'Bahnhof',
  'map.local': 'Orte in der Nähe',
  'map.big': 'Städte',
  'map.road': '~{min} Min. Fahrt',
  'map.stamp': 'Stempel ✓',
  'map.walks': 'Spaziergänge',
  'map.goods': 'Meibutsu',

  'ui.tabPhotos': 'Fotos',
  'photo.count': '{n}/{max} · ⭐ bleiben',
  'photo.none': 'Noch keine Fotos. Der Roboter macht sie beim Spazierengehen.',
  'photo.star': 'Beste',
  'photo.save': 'PNG speichern',
  'photo.del': 'Löschen',
  'photo.with': 'mit {who}',
  'ui.shot': 'Fotomodus',
  'ui.shotHelp': 'Speichert die Szene als Bild mit 1920×1080, ohne Bedienelemente',

  'mig05.title': 'Quenmoor 0.5',
  'mig05.card':
    'Quenmoor 0.5: echte japanische Städte, Fahrgäste unterwegs, Spaziergänge und ein Fotoalbum. {name} ist reisefertig!',
  'mig05.big': '{name} macht sich schon für die erste große Stadt bereit.',
  'mig05.ticket': 'Tetsu-san aus Tokio hat {name} ein Ticket geschickt — bald geht es als Gast auf Reisen.',
  'mig05.2': 'Alles, was du hattest, ist noch da: Münzen, Zug, Wagen und der Schal.',

  'desk.mini': 'Mini-Streifen',
  'desk.full': 'Großes Fenster',
  'desk.min': 'Minimieren',
  'desk.close': 'Schließen',
};
