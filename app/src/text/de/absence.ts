// German: what the player hears after being away: the card on coming back, desktop notifications, and the card for games begun before the robot lived on his own.
import type { TextTable } from '../api';

export const absence: TextTable = {
  'away.title': 'Während du weg warst',
  'away.time': '{real} · im Spiel {game}',
  'away.days': 'Tag {a} → {b}',

  'away.h.yokai': 'Ein neuer Yokai!',
  'away.h.gold': 'Ein goldener Kodama!',
  'away.h.goldS': 'In der Nacht kam ein seltener Gast.',
  'away.h.memory': 'Dem Roboter ist etwas eingefallen',
  'away.h.arc': '{who} ist wieder da',
  'away.h.buy': 'Neu gekauft',
  'away.h.town': 'Eine neue Stadt',
  'away.h.break': 'Panne unterwegs',
  'away.h.breakS': 'Der Zug blieb {n}× stehen — der Roboter hat ihn repariert.',
  'away.h.night': 'Eine Nacht mit Rang {rank}',
  'away.h.quiet': 'Ein ruhiger Tag am Bahnhof',

  'away.say.good': 'Was für ein Tag! Du hast mir gefehlt.',
  'away.say.ok': 'Alles gut. Der Bahnhof ist noch da.',
  'away.say.bad': 'Es war schwer … Gut, dass du wieder da bist.',

  'away.g.coins': 'Verdient',
  'away.g.tips': 'Trinkgeld {n}',
  'away.g.trips': 'Fahrten',
  'away.g.buy': 'Gekauft',
  'away.g.met': 'Getroffen',
  'away.g.night': 'Nacht',
  'away.g.nightV': 'Rang {rank} · {n} Yokai',
  'away.g.gather': 'Gesammelt',
  'away.g.break': 'Pannen',
  'away.all': 'Ganzes Tagebuch',

  'notif.arc.t': 'Ein Fahrgast ist zurück',
  'notif.arc.b': '{who} ist wieder am Bahnhof.',
  'notif.break.t': 'Panne unterwegs',
  'notif.break.b': 'Der Zug steht. {name} repariert ihn.',
  'notif.buy.t': 'Neu gekauft',
  'notif.buy.b': '{name} hat etwas mitgebracht: {item}.',
  'notif.yokai.t': 'Neuer Yokai',
  'notif.yokai.b': 'Neu am Bahnhof: {yokai}.',
  'notif.gold.t': 'Ein goldener Kodama!',
  'notif.gold.b': 'Ein seltener Nachtgast. Schau ins Album.',

  'mig.title': 'Quenmoor 0.3',
  'mig.0':
    '{name} lebt jetzt sein eigenes Leben: sammelt, fährt mit dem eigenen Zug in die Städte, handelt und empfängt die Nacht.',
  'mig.1': 'Du schaust zu, streichelst ihn und gibst Tipps. Alles steht im 📜 Tagebuch.',
  'mig.2': 'Dein Fortschritt bleibt erhalten. Münzen 🪙 sind das neue Geld in den Läden der Städte.',
};
