// Russian: what the robot reports of his day: journal lines, toasts, first tips, hints, and his lines in the note for tomorrow.
import type { TextTable } from '../api';

export const reports: TextTable = {
  'j.tutDone2': '{name} теперь живёт сам. Станция — его дом.',
  'j.hint': 'Совет дня: «{tip}».',
  'j.goal': 'Новая цель: {item}. Начал копить.',
  'j.wish': 'Твоё желание: {item}. Робот запомнит.',
  'j.deed': '{text}',
  'j.scene': '{name} · 🤖 «{choice}»',

  'j.gather': 'Собрано в полях: {items}.',
  'j.gardenRobot': 'Робот сам расчертил сад. {pred}',
  'j.wash': 'Вымыл вагоны.',
  'j.fixTrain': 'Подлатал поезд: −🔩{n}.',

  'j.ride': 'В путь: {town}. Пассажиров: {pax}.',
  'j.newTown': 'Впервые здесь: {town}!',
  'j.home': 'Снова дома ({town}).',
  'j.break': 'Поломка в пути: −🔩{n}, опоздание {min} мин.',
  'j.breakNoParts': 'Поломка, а деталей нет. Починил чем нашлось: {min} мин.',
  'j.overload': 'Груза больше, чем поезд увезёт. Перегруз.',

  'j.sell': '{town}: продано {items} → +{coins} 🪙',
  'j.buy': 'Куплено: {item} за {coins} 🪙 ({town}).',
  'j.buyParts': 'Детали в дорогу: 🔩{n} за {coins} 🪙.',
  'j.depot': 'Ремонт в депо ({town}): −{coins} 🪙.',
  'j.fish': 'Рыбачил на причале: 🐟{n}.',

  'j.bestiary': 'Новый ёкай в бестиарии: {yokai}.',
  'j.nightAuto2': 'Ночь: робот встретил ёкаев один. Ранг {rank}. {gain}',
  'j.night2': 'Сыграли ночь вместе. Ранг {rank}. {gain}',

  'j.tips': 'Чаевые от пассажиров ({n}): +{coins} 🪙.',
  'j.rideTips': 'В путь: {town}. Пассажиров: {pax}, чаевые +{coins} 🪙.',
  'j.homeTips': 'Снова дома ({town}). Чаевые +{coins} 🪙.',

  'toast.bought': '{name} купил: {item}!',
  'toast.scene': '{name} и {who} поговорили. Подробности в 📜',
  'toast.yokaiTrain2': 'Поезд ёкаев! Сыграй эту ночь — или {name} справится без тебя.',
  'toast.nightAuto': '{name} провёл ночь один. Ранг {rank}.',
  'toast.tip': '{name} принял совет',
  'toast.wish': 'Желание: {item}',

  'tip.auto': '{name} живёт сам: собирает, ездит, торгует, чинит. Можно просто смотреть.',
  'tip.journal': 'Всё, что делает робот, попадает в 📜 Журнал.',
  'tip.ride': 'Робот сам поехал в город. Нажми 🚃, чтобы пройтись по вагонам.',
  'intro.3': 'Станция — дом твоего робота. Дальше он справится сам. А ты просто заглядывай.',

  'act.playNight': 'Я сыграю, до ×2',
  'act.robotNight': '{name} справится',
  'hint.yokai2': 'Поезд ёкаев ждёт. Сыграешь? Если нет, через {s} с начнёт {name}',
  'hint.decorMove': 'Нажми на место, куда это переставить',

  'note.away': 'Я в поездке: {town}.',
  'note.goal': 'Коплю. {item}: {c}/{p} 🪙',
};
