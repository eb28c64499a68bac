// English: the robot's walks and photos, fares and first arrivals, the map's labels, the album's photos, and the window's own buttons.
import type { TextTable } from '../api';

/**
 * Signs and units stand in the text, so the values should come as bare numbers: with town Nara,
 * pax 3 and coins 12, j.rideFare reads "Left for Nara. Passengers: 3, fares +12 🪙." A value with
 * its own plus would show two. "Passengers: {pax}" also avoids choosing between singular and
 * plural. A walk in company has its own key, j.walkWith, because {who} sits in brackets that would
 * stay empty on a walk alone. The picture size in ui.shotHelp is plain text and has to match what
 * is saved.
 */
export const outings = {
  'walk.say.0': '{place}… beautiful.',
  'walk.say.1': 'A photo!',
  'walk.say.2': 'I’ll stand here a while.',
  'walk.say.3': 'I’ll remember this place.',

  'j.walk': 'A walk: {place}.',
  'j.walkWith': 'A walk with a fellow traveller ({who}): {place}.',
  'j.photo': 'Photo: {place}.',
  'actv.walk': 'walking {at}',
  'actv.rideView': 'stepped out to look at the view',
  'glance.trainView': 'The train waits: a view stop',

  'j.rideFare': 'Left for {town}. Passengers: {pax}, fares +{coins} 🪙.',
  'j.homeFare': 'Back home ({town}). Fares +{coins} 🪙.',
  'notif.town.t': 'A new city!',
  'notif.town.b': '{town}: the robot is here for the first time.',
  'toast.newTown': '{name} opened a new city: {town}!',

  'map.home': 'Station',
  'map.local': 'Local towns',
  'map.big': 'Cities',
  'map.road': '~{min} min ride',
  'map.stamp': 'stamp ✓',
  'map.walks': 'walks',
  'map.goods': 'meibutsu',

  'ui.tabPhotos': 'Photos',
  'photo.count': '{n}/{max} · ⭐ are kept',
  'photo.none': 'No photos yet. The robot takes them on walks.',
  'photo.star': 'Best',
  'photo.save': 'Save PNG',
  'photo.del': 'Delete',
  'photo.with': 'with {who}',
  'ui.shot': 'Photo mode',
  'ui.shotHelp': 'Saves a 1920×1080 picture of the scene, without the interface',

  'mig05.title': 'Quenmoor 0.5',
  'mig05.card':
    'Quenmoor 0.5: real Japanese cities, passengers on the way, walks and a photo album. {name} is ready to travel!',
  'mig05.big': '{name} is already getting ready for the first big city.',
  'mig05.ticket': 'Tetsu-san from Tokyo sent {name} a ticket — a guest trip very soon.',
  'mig05.2': 'Everything you had is still here: coins, the train, the cars and the scarf.',

  'desk.mini': 'Mini strip',
  'desk.full': 'Full window',
  'desk.min': 'Minimize',
  'desk.close': 'Close',
} satisfies TextTable;
