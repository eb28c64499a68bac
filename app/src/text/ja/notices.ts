// Japanese: toasts, the hint line and the journal's lines of the first days.
import type { TextTable } from '../api';

/**
 * The lines from j.pass down to route.tracks belong to old journals: nothing writes them now, but
 * a Japanese player's old entries still need them, so they stay although they look idle. In
 * hint.garden {n} counts the lines drawn and {min} those needed, so 2 and 5 read "線：2（5本以上）"; in
 * toast.gardenMore {n} is the number needed. Hours and counting words are part of the text.
 */
export const notices: TextTable = {
  'toast.copied': 'コードをコピーした',
  'toast.imported': 'セーブを読み込んだ',
  'toast.badCode': 'このコードは使えなかった',
  'toast.saved': '画像を保存した',
  'toast.unsaved': 'ゲームを保存できない。ディスクがいっぱいかも',
  'toast.firstDeed': 'ロボットが自分から何かした。👍か👎で評価すると、性格が育っていく。',
  'toast.skillHerb': '{name}がひとりで薬草を摘めるようになった！',
  'toast.cap': '谷はひと休み。新しい発見はまたあした。',
  'toast.gardenLater': '庭が開くのは夕方（17〜21時）',
  'toast.gardenDone': '今日の模様はもうできている',
  'toast.noStone': '石がない。谷で探してみよう',
  'toast.stoneMax': '庭にもう置く場所がない',
  'toast.gardenMore': '最低{n}本は線を引こう',

  'tut.1': 'ホームの下で何か光っている。タップしてみよう',
  'tut.2': '古いロボットだ！タップして起こそう',
  'hint.garden': '砂の上をなぞる。線：{n}（{min}本以上）',
  'hint.rate': 'ロボットのしたことを評価：👍か👎',
  'hint.touchHead': '{name}が何か思い出しそう。頭にさわってみよう',

  'j.found': 'ホームの下で古いロボットを見つけた。',
  'j.wake': 'ロボットが目を覚ました。',
  'j.named': 'ロボットの名前は{name}。',
  'j.newday': '{n}日目が始まった。',
  'j.memory': '記憶のかけら：「{title}」',
  'j.garden': '庭の模様：{pred}',
  'j.skillHerb': '{name}はひとりで薬草を摘めるようになった。',

  'j.pass': '{name}：「{choice}」',
  'j.repair': '直したもの：{name}。',
  'j.craft': '作ったモジュール：{name}。',
  'j.nightAuto': '夜：{name}がひとりで妖怪を迎えた。',
  'j.night': '夜が明けた。ランク{rank}。',
  'j.expGo': 'ロボットが出かけた：{route}、{h}時間。',
  'j.expBack': 'ロボットが帰ってきた：{route}。',
  'j.tutDone': '駅での最初の一日が終わった。',
  'route.fields': '田んぼ',
  'route.tracks': '古い線路',
};
