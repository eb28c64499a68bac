// Japanese: the talk on the train: what the locals say on the way, how the robot answers, and the favours that passengers ask of him.
import type { TextTable } from '../api';

/**
 * Supplies Japanese wording by key, for `t` to look up when the language of the moment is `ja`; a
 * key missing here falls back to English. Placeholders are filled by word, not position, so each
 * sentence may place them where Japanese grammar wants: `{thing}を見つけた（{town}）` with 傘 starts
 * 傘を見つけた. A `{name}` without a value becomes the robot's name, while any other word without one
 * keeps its braces on screen. The signs before `{coins}` and the `⭐+5` and `⭐−1` are fixed
 * characters, so no value passed in can change them.
 */
export const rideTalk: TextTable = {
  'p.granny.ride': '昔の列車とおんなじ揺れ方だねえ。すぐに眠くなるよ。',
  'p.student.ride': 'このスピードなら間に合っちゃう！まじで初めてなんだけど！',
  'p.salaryman.ride': 'すみません……着いたら起こしていただけますか。次の駅でも、いいです……',
  'p.traveler.ride': '四十の駅で寝たけど、ベンチはここがいちばん。ランキングつけてるの！',
  'p.foxlady.ride': 'この列車で、前にもお会いしましたわね。……いえ、これからでしたかしら。ふふ。',

  'rr.kind.0': '乗り心地は、ボクに任せてください。',
  'rr.kind.1': '話してくれて、ありがとう。',
  'rr.kind.2': 'お茶はどうですか。いれてきます。',
  'rr.brave.0': 'すごい！それで、どうなったんですか？',
  'rr.brave.1': 'ボクでも、やってみたと思います！',
  'rr.brave.2': 'つかまって。飛ばしますよ！',
  'rr.calm.0': 'そうですか。外も静かです。',
  'rr.calm.1': '覚えておきます。',
  'rr.calm.2': '道が長いのは、いいことです。',

  'thing.0': '傘',
  'thing.1': '古いカメラ',
  'thing.2': '片方の手袋',
  'thing.3': '店の鍵',
  'thing.4': '詩集',
  'thing.5': '木のおもちゃ',

  'j.talk': '道中のおしゃべり：{who}。',
  'j.story': '物語がひとつ終わった：{who}。⭐+5',

  'j.errand.parcel': '{who}：「{town}まで荷物を届けてくれる？」ロボットは引き受けた。',
  'j.errand.find': '{who}：「{town}で{thing}を探してくれない？」ロボットは忘れない。',
  'j.errand.escort': '{who}を{town}まで送っていく。ロボットが約束した。',
  'j.errand.fix': '{who}：「{thing}、直せる？」ロボットは家に持って帰った。',
  'j.errandDone.parcel': '荷物を届けた（{town}）。{who}から「ありがとう」。+{coins} 🪙',
  'j.errandDone.find': '{thing}を見つけた（{town}）。{who}から「ありがとう」。+{coins} 🪙',
  'j.errandDone.escort': '{who}を{town}まで送った。+{coins} 🪙',
  'j.errandDone.fix': '{thing}を直した。{who}から「ありがとう」。+{coins} 🪙',
  'j.errandLate': '頼みごとに間に合わなかった：{who}。⭐−1',
  'toast.errand': '{who}の頼みごとを、{name}が引き受けた',
  'toast.errandDone': '{name}が頼みごとをやりとげた（{who}）+{coins} 🪙',

  'map.errands': '乗客の頼みごと',
  'map.noErrands': 'まだだれにも頼まれていない。',
  'er.parcel': '📦 荷物 → {town}・{who}・あと{d}日',
  'er.find': '🔎 {thing}を探す → {town}・{who}・あと{d}日',
  'er.escort': '🧒 {who}を送る → {town}・あと{d}日',
  'er.fix': '🔧 {thing}を直す・{who}・あと{d}日',
};
