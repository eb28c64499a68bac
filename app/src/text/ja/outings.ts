// Japanese: the robot's walks and photos, fares and first arrivals, the map's labels, the album's photos, and the window's own buttons.
import type { TextTable } from '../api';

/**
 * Word order differs from English, and the particle is fixed right behind the value: actv.walk
 * puts {at} first, before を, and photo.with is {who} followed by と. Values must therefore be plain
 * names. With pax = 3 and coins = 12, j.rideFare gives "乗客：3人、運賃 +12 🪙", the counter and the plus
 * coming from the line. map.road already says 約 and 分, so {min} is just the number.
 */
export const outings: TextTable = {
  'walk.say.0': '{place}……きれいだ。',
  'walk.say.1': '写真だ！',
  'walk.say.2': 'しばらく、ここに立ってる。',
  'walk.say.3': 'ここは、覚えておく。',

  'j.walk': '散歩：{place}。',
  'j.walkWith': '道連れ（{who}）と散歩：{place}。',
  'j.photo': '写真：{place}。',
  'actv.walk': '{at}を散歩中',
  'actv.rideView': '降りて景色をながめている',
  'glance.trainView': '列車は待機中：景色を見るため停車',

  'j.rideFare': '{town}へ出発。乗客：{pax}人、運賃 +{coins} 🪙。',
  'j.homeFare': '{town}から帰ってきた。運賃 +{coins} 🪙。',
  'notif.town.t': '新しい町！',
  'notif.town.b': '{town}：ロボットが初めてやってきた。',
  'toast.newTown': '{name}が新しい町に着いた：{town}！',

  'map.home': '駅',
  'map.local': '近くの町',
  'map.big': '都市',
  'map.road': '片道 約{min}分',
  'map.stamp': 'スタンプ ✓',
  'map.walks': '散歩',
  'map.goods': '名物',

  'ui.tabPhotos': '写真',
  'photo.count': '{n}/{max}・⭐は残る',
  'photo.none': '写真はまだない。散歩のときにロボットが撮る。',
  'photo.star': 'お気に入り',
  'photo.save': 'PNGで保存',
  'photo.del': '削除',
  'photo.with': '{who}と',
  'ui.shot': '撮影モード',
  'ui.shotHelp': '景色だけを1920×1080の画像に保存する。ボタンは写らない',

  'mig05.title': 'クェンモア 0.5',
  'mig05.card': 'クェンモア 0.5：本物の日本の町、道中の乗客、散歩、写真アルバム。{name}の旅じたくはできている！',
  'mig05.big': '{name}はもう、初めての大きな町へ行くしたくをしている。',
  'mig05.ticket': '東京の鉄さんから{name}に切符が届いた。もうすぐお客としての旅だ。',
  'mig05.2': '前からあるものは、ぜんぶそのまま。コインも、列車も、車両も、マフラーも。',

  'desk.mini': 'ミニ表示',
  'desk.full': '大きなウィンドウ',
  'desk.min': '最小化',
  'desk.close': '閉じる',
};
