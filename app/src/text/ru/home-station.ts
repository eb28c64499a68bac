// Russian: what the robot buys for his home station, free rides, trouble on the road, the ticket to Tokyo, and taps on a passenger.
import type { TextTable } from '../api';

/**
 * Pairs Russian names and descriptions of purchases with the lines that mention them. The `shop.`
 * names begin small on purpose of the lookup: `t('shop.home_cat')` returns «Кот-смотритель» and
 * remembers the small form, so `j.homeBuy` then reads «куплено: кот-смотритель за…». An entry
 * written with a capital would keep it in mid-sentence. The `.d` descriptions do not match that
 * name pattern and are shown as written. `{pname}` in the `robot.paxTap` lines is adjusted too,
 * small after «Это» and raised at the start, whereas `{name}` is inserted letter for letter and
 * defaults to the robot's name.
 */
export const homeStation: TextTable = {
  'ui.homeBuy': 'Родная станция',
  'j.homeBuy': 'Для родной станции куплено: {item} за {coins} 🪙',

  'shop.home_sakura': 'сакура у платформы',
  'shop.home_sakura.d': 'Весной цветёт, осенью краснеет.',
  'shop.home_lanterns': 'гирлянда бумажных фонариков',
  'shop.home_lanterns.d': 'Вечером светится над платформой.',
  'shop.home_cat': 'кот-смотритель',
  'shop.home_cat.d': 'Спит на скамейке и встречает поезда.',
  'shop.home_ekiben': 'киоск экибэна',
  'shop.home_ekiben.d': 'Пассажирам — бэнто в дорогу.',
  'shop.home_temizuya': 'каменная чаша с водой',
  'shop.home_temizuya.d': 'Бамбуковый ковшик и тихий плеск.',
  'shop.home_moss': 'сад мха',
  'shop.home_moss.d': 'Зелёный даже под снегом.',
  'shop.home_wisteria': 'навес с глицинией',
  'shop.home_wisteria.d': 'Тень над скамейкой, весной — лиловые гроздья.',
  'shop.home_sign': 'вывеска в золоте',
  'shop.home_sign.d': 'Имя станции золотом. Теперь её никто не закроет.',

  'j.freeOn': '{name} теперь возит стариков и детей бесплатно',
  'j.free': '{who} едет бесплатно. В ответ — тёплое спасибо',
  'toast.free': '{who} едет бесплатно — {name} угощает',

  'toast.break': 'Поезд встал в пути — {name} подтягивает болты',
  'toast.fussy': 'Поезд закапризничал — {name} его уговаривает',
  'j.fussy': 'Поезд закапризничал в пути. Робот подтянул пару болтов за {min} мин.',

  'j.invite': '{who} дарит билет: поездка в Токио, в гости!',
  'j.inviteGo': 'В гости по билету: {town}.',
  'j.bigGo': 'Первая поездка в большой город: {town}!',
  'j.inviteHome': '{town}: погостил и снова дома. {name} хочет однажды вернуться',
  'robot.invite': 'Билет в Токио! Мне! Еду прямо сейчас!',
  'v16.robot.inviteAm': 'Билет в Токио! Мне! Завтра с рассветом выезжаю!',
  'robot.inviteHome': '{town} — это что-то огромное! Вернусь, когда поезд окрепнет.',
  'inv.title': 'Билет в Токио',
  'inv.0': '«Это тебе, {name}. Приезжай, посмотришь большой город».',
  'inv.1': '{name} съездит в Токио в гости — и привезёт фотографии.',
  'inv.btn': 'Ура!',
  'toast.invite': '{name} получил билет в Токио!',
  'toast.memory': 'Всплыло воспоминание: {title}',

  'robot.paxTap.0': 'Это {pname}. С нами ездят хорошие люди.',
  'robot.paxTap.1': '{pname} машет тебе!',
  'robot.paxTap.2': 'Поздоровайся, это {pname}!',

  'strip.playNight': 'Сыграть ночь',
};
