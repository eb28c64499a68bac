// Japanese: what the robot reports of his day: journal lines, toasts, first tips, hints, and his lines in the note for tomorrow.
import type { TextTable } from '../api';

/**
 * hint.yokai2 shows why values go by name and not by place: English speaks of {name} first and {s}
 * after, Japanese the other way round, so s = 20 gives "あと20秒で" before the robot's name. {pred}
 * and {gain} follow the full stop with no space, as Japanese is written, and come as finished
 * sentences. j.tips, j.rideTips and j.homeTips are kept for old journals and are not written any
 * more. The ×2 in act.playNight is plain text and must match the real bonus.
 */
export const reports: TextTable = {
  'j.tutDone2': 'これからは{name}の自分の暮らし。駅がわが家。',
  'j.hint': '今日のアドバイス：「{tip}」。',
  'j.goal': '新しい目標：「{item}」のために貯める。',
  'j.wish': 'おねがい：「{item}」。ロボットは忘れない。',
  'j.deed': '{text}',
  'j.scene': '{name} · 🤖 「{choice}」',

  'j.gather': '田んぼで集めたもの：{items}。',
  'j.gardenRobot': 'ロボットが自分で庭に熊手をかけた。{pred}',
  'j.wash': '車両を洗った。',
  'j.fixTrain': '列車を応急修理した：−🔩{n}。',

  'j.ride': '{town}へ出発。乗客：{pax}人。',
  'j.newTown': '{town}、はじめて来た！',
  'j.home': '{town}から帰ってきた。',
  'j.break': '途中で故障：−🔩{n}、{min}分の遅れ。',
  'j.breakNoParts': '途中で故障、部品切れ。あり合わせで直した：{min}分。',
  'j.overload': '列車が運べる量を超えた。積みすぎ。',

  'j.sell': '{town}：{items}を売った → +{coins} 🪙',
  'j.buy': '買ったもの：{item}、{coins} 🪙（{town}）。',
  'j.buyParts': '道中の予備部品：🔩{n}、{coins} 🪙。',
  'j.depot': '車庫で修理（{town}）：−{coins} 🪙。',
  'j.fish': '桟橋で釣りをした：🐟{n}。',

  'j.bestiary': '妖怪図鑑に新顔：{yokai}。',
  'j.nightAuto2': '夜：ロボットがひとりで妖怪を迎えた。ランク{rank}。{gain}',
  'j.night2': 'いっしょに妖怪を迎えた。ランク{rank}。{gain}',

  'j.tips': '乗客（{n}人）からチップ：+{coins} 🪙。',
  'j.rideTips': '{town}へ出発。乗客：{pax}人、チップ +{coins} 🪙。',
  'j.homeTips': '{town}から帰ってきた。チップ +{coins} 🪙。',

  'toast.bought': '{name}の買い物：{item}！',
  'toast.scene': '{name}と{who}が話をした。くわしくは📜',
  'toast.yokaiTrain2': '妖怪列車だ！自分で迎えるか、{name}に任せるか。',
  'toast.nightAuto': '{name}はひとりで夜を過ごした。ランク{rank}。',
  'toast.tip': '{name}がアドバイスを受け取った',
  'toast.wish': 'おねがい：{item}',

  'tip.auto': '{name}は自分で暮らしている。集めて、乗って、売って、直す。ながめているだけでいい。',
  'tip.journal': 'ロボットのしたことは、ぜんぶ📜日誌に残る。',
  'tip.ride': 'ロボットがひとりで町へ出かけた。🚃をタップすると、車内を歩ける。',
  'intro.3': '駅はロボットの家。ここからは、自分でやっていける。ときどき顔を見せてくれればいい。',

  'act.playNight': '自分で迎える 最大×2',
  'act.robotNight': '{name}に任せる',
  'hint.yokai2': '妖怪列車が待っている。自分で迎える？あと{s}秒で{name}が引き受ける',
  'hint.decorMove': '移したい場所をタップ',

  'note.away': '{town}に出かけてる。',
  'note.goal': '「{item}」のために貯金中：{c}/{p} 🪙',
};
