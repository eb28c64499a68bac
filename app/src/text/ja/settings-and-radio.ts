// Japanese: the settings that came later: frame rate, a new game and the way back, the desktop program, the radio and one's own music.
import type { TextTable } from '../api';

/**
 * Holds Japanese labels, questions and notices as plain data; `t` picks one by key and puts the
 * caller's values in. A zero is shown as a digit, so `my18.count` with n = 0 reads 曲数：0, whereas
 * null leaves `{n}` standing. In `ui10.restoreQ` the bracket 」 directly after `{info}` makes
 * `fill` drop one closing full stop from that value. Lines such as `as17.done` may be asked for
 * without a `{name}`, because the robot's own name then fills it. The minutes in `radio.autoHelp`
 * are fixed text and follow no setting.
 */
export const settingsAndRadio: TextTable = {
  'set.fps15': '15 fps',
  'set.battery': 'バッテリー節約：15 fps',
  'set.desk': 'デスクトップとSteam',
  'set.autostart': 'Windowsと同時に起動',
  'set.autostartLogin': 'ログイン時に起動',
  'set.refused': 'ここでは変更できない。',
  'set.cloud': 'Steamクラウドに保存',
  'set.cloudHelp': '起動のとき、このPCとクラウドのうち、新しいほうのデータを使う。',
  'ui6.saveFile': '💾 データはこのPCのファイル（バックアップ3つ）とブラウザに保存される。',

  'ui10.game': 'ゲーム',
  'ui10.newGame': 'はじめから',
  'ui10.newGameQ': 'はじめからやり直す？今のゲームはバックアップに残り、ここから戻せる。',
  'ui10.newGameYes': '新しく始める',
  'ui10.cancel': 'やめる',
  'ui10.restore': '前のゲームを戻す',
  'ui10.restoreQ': '「{info}」のゲームを戻す？今のゲームはバックアップになる。',
  'ui10.whatsNew': '更新情報',
  'ui10.whatsNewT': '{v}の更新内容',
  'ui10.since': '前に遊んだとき（{v}）から',
  'ui10.ok': 'いいね！',

  'ui12.ngQ': '今のゲームはぜんぶ消える。{day}日目、駅（建物{st}棟）、ロボットの{name}、コレクション。続ける？',
  'ui12.ngKeep': 'コピーは{d}日間、そっと残る。ここの「前のゲームを戻す」から。',
  'ui12.ngYes': '消して、はじめから',
  'ui12.ngFail': 'バックアップを残す空きがないので、今のゲームを続ける。ディスクがいっぱいかも',
  'ui12.restoreUntil': '{day}日目、{name}・{date}まで',

  'nav.s.workshop': '工房',
  'nav.s.yokai16': '妖怪',
  'nav.s.coll22': '収集',

  'radio.title': 'ラジオ',
  'radio.play': '再生',
  'radio.pause': '一時停止',
  'radio.next': '次の曲',
  'radio.stations': '放送局',
  'radio.auto': '放送局を自動で切り替え',
  'radio.autoHelp': '放送局は15〜20分ごと、曲は3〜5分ごとに変わる。',
  'radio.off': 'ラジオはオフ',
  'radio.st.my': 'マイラジオ',
  'r17.pick': '放送局を選ぶ',
  'r17.off': 'ラジオを消す',

  'my18.title': '自分の音楽',
  'my18.help':
    'mp3 / ogg / wav / m4a / flac の入ったフォルダを選ぶと、「マイラジオ」で流れる。ネットにつながなくていい。',
  'my18.pick': 'フォルダを選ぶ…',
  'my18.change': '別のフォルダ…',
  'my18.open': 'フォルダを開く',
  'my18.clear': '外す',
  'my18.count': '曲数：{n}',
  'my18.empty': 'このフォルダに音楽ファイルはない。',

  'as17.q': 'Windowsと同時にクェンモアを起動する？',
  'as17.yes': 'はい',
  'as17.no': 'いいえ',
  'as17.never': 'もう聞かない',
  'as17.done': '設定完了。PCをつければ、{name}が駅で待っている。',
  'as17.later': '設定から、いつでもオンにできる。',

  'ms17.t': '駅で{n}日目！アルバムに一枚。',
  'ms17.j': 'いっしょに{n}日。記念に一枚、アルバムへ。',
  'ms17.cap': '駅で{n}日',
};
