// Japanese: the night with its yokai: banner, moves, the card after it, rhythm settings, and the first three spirits.
import type { TextTable } from '../api';

/**
 * Values are matched by the name in braces, so a translation may move them but must not rename
 * them: {ms} stands after "Audio offset:" in English and right before ms without a space here. For
 * the third night n = 3 gives "3夜目". The 8 taps in calib.help and the two nights of rank C in
 * assist.text are written out here as in English, so a change of rule means editing this table
 * too, along with those of the other languages.
 */
export const night: TextTable = {
  'night.n': '{n}夜目',
  'night.howto': '妖怪がランタンに着いたら、そのレーンをタップ',
  'night.keys': 'キー：1 2 3 · A S D · ← ↓ →   スペースキー：ロボットの技',
  'night.paused': '一時停止',
  'night.pausedSub': '音楽が止まった。夜をやり直しても損はない。ロボットに任せてもいい。',
  'night.tut': '妖怪がランタンの輪に入るまで待って、そのレーンをタップ',
  'act.skill.brave': '灯りで導く',
  'act.skill.kind': 'なだめる',
  'act.skipSure': 'ロボットに任せる？',
  'act.nightRestart': 'やり直す',
  'act.skip': 'ロボットに任せる',

  'night.title': '駅の夜',
  'night.score': 'スコア',
  'night.met': '会った妖怪',
  'night.garden': '庭の木霊：{n} → 🌿{herb}',
  'night.done': '妖怪はみんな家へ帰っていった。',
  'night.auto.brave': '{name}は夜明けまで妖怪と鬼ごっこ。それから列車まで灯りで送っていった。',
  'night.auto.kind': '{name}はひとりずつ説得して、みんなを列車に乗せた。狸が前足を振った。',
  'night.auto.calm': '{name}はランタンの火を守った。妖怪たちは自分で帰り道を見つけた。',

  'ui.rhythm': '夜のリズム',
  'ui.latency': '音のずれ：{ms}ms',
  'ui.calib': '調整する',
  'calib.reset': 'リセット',
  'ui.assist': 'アシスト：判定が広くなり、座敷童子は出ない',
  'calib.title': '音ずれの調整',
  'calib.help': '音に合わせて丸をタップ。8回必要。',
  'calib.tap': 'タップ',
  'calib.done': '完了：ずれ {ms}ms',
  'calib.fail': 'リズムがつかめなかった。もう一度どうぞ。',
  'calib.again': 'もう一度',
  'assist.title': '少しやさしくする？',
  'assist.text':
    '二晩続けてランクC。アシストを使うと判定が広くなり、座敷童子は出なくなる。音ずれの調整も効く。どちらも⚙️の中に。',
  'assist.on': 'アシストを使う',
  'assist.no': '今はいい',

  'yokai.tanuki.name': '狸',
  'yokai.tanuki.kind': 'ずる賢い',
  'yokai.tanuki.desc': '化けるのが大好き。昔話では木の葉でお代を払う。夜は途中でレーンを変える。',
  'yokai.warashi.name': '座敷童子',
  'yokai.warashi.kind': 'はずかしがり',
  'yokai.warashi.desc':
    '居ついた家に福を呼ぶ子どもの霊。夜に会いそこねると、列車の中から振り返って、また来ると約束してくれる。',
  'yokai.kodama.name': '木霊',
  'yokai.kodama.kind': 'やさしい',
  'yokai.kodama.desc': '古い木に宿る霊。やまびこは、木霊の返事。庭に入れてやると、朝までに贈り物を置いていく。',
};
