// Japanese: what the player hears after being away: the card on coming back, desktop notifications, and the card for games begun before the robot lived on his own.
import type { TextTable } from '../api';

/**
 * Annotated as TextTable, where the English tables use satisfies: TextKey is built from English
 * alone, so a key added just here does not become a TextKey. Counting words follow the number in
 * the text (回, 体, 日目), so the values are bare numbers: a = 3 and b = 5 give "3日目 → 5日目". Particles
 * such as が and は are also in the line, right after {who} or {name}, and the value must not bring
 * one.
 */
export const absence: TextTable = {
  'away.title': '留守のあいだに',
  'away.time': '{real} · ゲーム内では{game}',
  'away.days': '{a}日目 → {b}日目',

  'away.h.yokai': '新しい妖怪！',
  'away.h.gold': '金色の木霊！',
  'away.h.goldS': '夜、めずらしいお客が来た。',
  'away.h.memory': 'ロボットが何かを思い出した',
  'away.h.arc': '{who}が戻ってきた',
  'away.h.buy': '新しい買い物',
  'away.h.town': 'はじめての町',
  'away.h.break': '途中で故障',
  'away.h.breakS': '列車が{n}回止まった。ロボットが直した。',
  'away.h.night': 'ランク{rank}の夜',
  'away.h.quiet': '駅の静かな一日',

  'away.say.good': 'すごい一日だった！会いたかったよ。',
  'away.say.ok': '異常なし。駅はまだここにある。',
  'away.say.bad': '大変だった……戻ってきてくれてよかった。',

  'away.g.coins': 'かせぎ',
  'away.g.tips': 'チップ{n}',
  'away.g.trips': '旅',
  'away.g.buy': '買ったもの',
  'away.g.met': '会った人',
  'away.g.night': '夜',
  'away.g.nightV': 'ランク{rank} · 妖怪{n}体',
  'away.g.gather': '集めたもの',
  'away.g.break': '故障',
  'away.all': '日誌をぜんぶ見る',

  'notif.arc.t': '乗客が戻ってきた',
  'notif.arc.b': '{who}がまた駅に来ている。',
  'notif.break.t': '途中で故障',
  'notif.break.b': '列車が止まった。{name}が修理中。',
  'notif.buy.t': '新しい買い物',
  'notif.buy.b': '{name}が持って帰ったもの：{item}。',
  'notif.yokai.t': '新しい妖怪',
  'notif.yokai.b': '{yokai}が駅にやって来た。',
  'notif.gold.t': '金色の木霊！',
  'notif.gold.b': 'めずらしい夜のお客。アルバムを見てみて。',

  'mig.title': 'クェンモア 0.3',
  'mig.0': '{name}は自分で暮らすようになった。ものを集め、自分の列車で町へ行き、商売をして、夜を迎える。',
  'mig.1': 'あとは、ながめて、なでて、アドバイスするだけ。ぜんぶ📜日誌に書いてある。',
  'mig.2': 'これまでの進行状況はそのまま。コイン🪙は、町の店で使える新しいお金。',
};
