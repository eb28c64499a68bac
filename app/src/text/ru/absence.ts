// Russian: what the player hears after being away: the card on coming back, desktop notifications, and the card for games begun before the robot lived on his own.
import type { TextTable } from '../api';

/**
 * Gives the Russian wording for each key, with the gaps that `t` fills at display time. Where a
 * value stands decides its capital: `{item}` in `notif.buy.b` and `{yokai}` in `notif.yokai.b`
 * follow a colon, so a name remembered in small form is written small there, but `{who}` opening
 * `away.h.arc` is raised. `{name}` is exempt and keeps its letters, as a player may have typed it.
 * A count set after its noun, as in `ёкаев: {n}`, reads correctly for 1, 2 or 5 without changing
 * the noun's ending.
 */
export const absence: TextTable = {
  'away.title': 'Пока тебя не было',
  'away.time': '{real} · в игре {game}',
  'away.days': 'день {a} → {b}',

  'away.h.yokai': 'Новый ёкай!',
  'away.h.gold': 'Золотой кодама!',
  'away.h.goldS': 'Ночью приходил редкий гость.',
  'away.h.memory': 'Робот что-то вспомнил',
  'away.h.arc': '{who} снова здесь',
  'away.h.buy': 'Новая покупка',
  'away.h.town': 'Новый город',
  'away.h.break': 'Поломка в пути',
  'away.h.breakS': 'Поезд вставал {n}× — робот всё починил.',
  'away.h.night': 'Ночь ранга {rank}',
  'away.h.quiet': 'Тихий день на станции',

  'away.say.good': 'Вот это день! Я скучал.',
  'away.say.ok': 'Всё в порядке. Станция на месте.',
  'away.say.bad': 'Было трудно… Хорошо, что ты здесь.',

  'away.g.coins': 'Заработано',
  'away.g.tips': 'чаевые {n}',
  'away.g.trips': 'Поездки',
  'away.g.buy': 'Куплено',
  'away.g.met': 'Встречи',
  'away.g.night': 'Ночь',
  'away.g.nightV': 'ранг {rank} · ёкаев: {n}',
  'away.g.gather': 'Собрано',
  'away.g.break': 'Поломки',
  'away.all': 'Весь журнал',

  'notif.arc.t': 'Пассажир вернулся',
  'notif.arc.b': '{who} снова на станции.',
  'notif.break.t': 'Поломка в пути',
  'notif.break.b': 'Поезд встал. {name} его чинит.',
  'notif.buy.t': 'Новая покупка',
  'notif.buy.b': '{name} привёз домой: {item}.',
  'notif.yokai.t': 'Новый ёкай',
  'notif.yokai.b': 'Новый гость на станции: {yokai}.',
  'notif.gold.t': 'Золотой кодама!',
  'notif.gold.b': 'Редкий ночной гость. Загляни в альбом.',

  'mig.title': 'Quenmoor 0.3',
  'mig.0': '{name} теперь живёт сам: собирает, ездит в города на своём поезде, торгует и встречает ночь.',
  'mig.1': 'А ты смотри, гладь его и давай советы. Всё записано в 📜 Журнале.',
  'mig.2': 'Всё, что уже есть, сохранено. Монеты 🪙 — новые деньги городских лавок.',
};
