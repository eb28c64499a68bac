// Russian: toasts, the hint line and the journal's lines of the first days.
import type { TextTable } from '../api';

/**
 * Keeps short Russian messages whose punctuation takes part in the filling. In `j.pass` and
 * `j.memory` the » right after the placeholder makes `fill` cut one final full stop: the choice
 * «Решим вместе.» is shown as «Решим вместе», while «Ну...» keeps its dots. Moving that quote away
 * from the brace would bring the stop back. `{name}` is inserted unchanged even after a colon, as
 * in `j.repair` and `j.craft`. Limits such as `{min}` in `hint.garden` come from the caller, but
 * the hours in `toast.gardenLater` are fixed text.
 */
export const notices: TextTable = {
  'toast.copied': 'Код скопирован',
  'toast.imported': 'Сохранение загружено',
  'toast.badCode': 'Этот код не подошёл',
  'toast.saved': 'Картинка сохранена',
  'toast.unsaved': 'Игра не сохраняется. Может быть, на диске нет места?',
  'toast.firstDeed': 'Робот сам что-то сделал. Оцени: 👍 или 👎 — так растёт его характер.',
  'toast.skillHerb': '{name} теперь сам собирает травы!',
  'toast.cap': 'Долина отдыхает. Новые находки — завтра.',
  'toast.gardenLater': 'Сад открывается вечером (17–21)',
  'toast.gardenDone': 'Сегодняшний узор уже готов',
  'toast.noStone': 'Камней нет. Поищи в долине',
  'toast.stoneMax': 'В саду больше нет места',
  'toast.gardenMore': 'Минимум линий: {n}. Проведи ещё',

  'tut.1': 'Под платформой что-то блестит. Нажми туда',
  'tut.2': 'Это старый робот! Нажми на него, чтобы разбудить',
  'hint.garden': 'Веди по песку. Линий: {n} (нужно {min}+)',
  'hint.rate': 'Оцени, что сделал робот: 👍 или 👎',
  'hint.touchHead': '{name} что-то вспоминает — коснись его головы',

  'j.found': 'Под платформой нашёлся старый робот.',
  'j.wake': 'Робот проснулся.',
  'j.named': 'Робота зовут {name}.',
  'j.newday': 'Начался день {n}.',
  'j.memory': 'Осколок памяти: «{title}»',
  'j.garden': 'Узор сада: {pred}',
  'j.skillHerb': '{name} научился сам собирать травы.',

  'j.pass': '{name}: «{choice}»',
  'j.repair': 'Починено: {name}.',
  'j.craft': 'Собран модуль: {name}.',
  'j.nightAuto': 'Ночь: {name} встречал ёкаев один.',
  'j.night': 'Ночь позади. Ранг {rank}.',
  'j.expGo': 'Робот ушёл в поход: {route}, {h} ч.',
  'j.expBack': 'Робот вернулся из похода: {route}.',
  'j.tutDone': 'Первый день на станции позади.',
  'route.fields': 'Рисовые поля',
  'route.tracks': 'Старые пути',
};
