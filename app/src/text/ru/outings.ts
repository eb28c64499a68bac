// Russian: the robot's walks and photos, fares and first arrivals, the map's labels, the album's photos, and the window's own buttons.
import type { TextTable } from '../api';

export const outings: TextTable = {
  'walk.say.0': '{place}… Красиво.',
  'walk.say.1': 'Фото!',
  'walk.say.2': 'Постою тут немного.',
  'walk.say.3': 'Это место я запомню.',

  'j.walk': 'Прогулка: {place}.',
  'j.walkWith': '{who} и робот на прогулке: {place}.',
  'j.photo': 'Фото: {place}.',
  'actv.walk': 'гуляет {at}',
  'actv.rideView': 'вышел полюбоваться видом',
  'glance.trainView': 'Поезд ждёт: остановка ради вида',

  'j.rideFare': 'В путь: {town}. Пассажиров: {pax}, за проезд +{coins} 🪙.',
  'j.homeFare': 'Снова дома ({town}). За проезд +{coins} 🪙.',
  'notif.town.t': 'Новый город!',
  'notif.town.b': '{town}: робот здесь впервые.',
  'toast.newTown': '{name} открыл новый город: {town}!',

  'map.home': 'Станция',
  'map.local': 'Городки рядом',
  'map.big': 'Города',
  'map.road': '~{min} мин пути',
  'map.stamp': 'печать ✓',
  'map.walks': 'прогулки',
  'map.goods': 'мэйбуцу',

  'ui.tabPhotos': 'Фото',
  'photo.count': '{n}/{max} · ⭐ не удаляются',
  'photo.none': 'Фото пока нет. Робот снимает на прогулках.',
  'photo.star': 'Лучшее',
  'photo.save': 'Сохранить PNG',
  'photo.del': 'Удалить',
  'photo.with': 'рядом {who}',
  'ui.shot': 'Режим съёмки',
  'ui.shotHelp': 'Сохраняет картинку сцены 1920×1080, без интерфейса',

  'mig05.title': 'Quenmoor 0.5',
  'mig05.card': 'Quenmoor 0.5: настоящие города Японии, попутчики, прогулки и фотоальбом. {name} готов в путь!',
  'mig05.big': '{name} уже собирается в первый большой город.',
  'mig05.ticket': '{name} получил билет от Тэцу-сана из Токио — скоро поездка в гости.',
  'mig05.2': 'Всё, что было, на месте: монеты, поезд, вагоны и шарф.',

  'desk.mini': 'Мини-полоска',
  'desk.full': 'Большое окно',
  'desk.min': 'Свернуть',
  'desk.close': 'Закрыть',
};
