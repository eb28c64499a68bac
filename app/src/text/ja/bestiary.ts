// Japanese: the seven spirits that come later, what each class does in the night, the album’s hints and frames, and the night’s later lines.
import type { TextTable } from '../api';

/**
 * The mountain lord's rules are told in two ways: album.hintBoss takes the interval as {n}, while
 * ycls.boss.d and night.bossSub have 7 nights and ×3 written out. If the rule changes, the last
 * two need editing or the album and the night will disagree. The kind words are repeated by hand
 * as well: ずる賢い, はずかしがり and やさしい here are the same as for the first three spirits in night. The
 * first night and ordinary passengers have hints of their own, album.hintFirst and
 * album.hintPass0, so that no line has to speak of day or night zero.
 */
export const bestiary: TextTable = {
  'yokai.kitsune.name': '妖狐',
  'yokai.kitsune.kind': 'ずる賢い',
  'yokai.kitsune.desc':
    '稲荷神に仕える狐。年を重ねるほど尾が増えて、九本までになる。受けた恩は忘れない。でも、まっすぐ歩いたことは一度もない。そのほうが楽しいらしい。',
  'yokai.nekomata.name': '猫又',
  'yokai.nekomata.kind': 'はずかしがり',
  'yokai.nekomata.desc':
    '年を取って尾が二つに分かれた猫。昔話では、夜ふけに手ぬぐいをかぶって踊る。育ててくれた人が好き。でも見つかると、いなかったことにする。',
  'yokai.bakezori.name': '化け草履',
  'yokai.bakezori.kind': 'さわがしい',
  'yokai.bakezori.desc':
    '百年しまわれて、命が宿った草履。目はひとつ、足は細く、持ち歌は一曲。夜中に家じゅうを走って歌う。悪さはしない。ただ、うるさい。',
  'yokai.chochin.name': '提灯お化け',
  'yokai.chochin.kind': 'さわがしい',
  'yokai.chochin.desc':
    '古い提灯。ある日紙が破れ、裂け目が口になって、長い舌が出た。暗がりから飛び出してほえ、けらけら笑う。それだけ。ただし、ものすごい大声で。',
  'yokai.kappa.name': '河童',
  'yokai.kappa.kind': 'やさしい',
  'yokai.kappa.desc':
    '頭の皿に水をためた、川の住人。礼儀正しく、おじぎをされると必ず返して、水をこぼす。きゅうりと相撲が好き。親切にすると、翌朝、戸口に魚がある。',
  'yokai.karakasa.name': 'から傘お化け',
  'yokai.karakasa.kind': 'やさしい',
  'yokai.karakasa.desc':
    '目がひとつ、足が一本、舌はとても長い古い傘。雨の日に人を追いかけるのは、また差してほしいから。屋根の下に入れてやると、竹の骨を置いていく。',
  'yokai.tengu.name': '天狗',
  'yokai.tengu.kind': '山の主',
  'yokai.tengu.desc':
    '赤い顔に長い鼻、ひとあおぎで嵐を呼ぶ扇。山の道をすべて知り、迷った人を里へ帰す。いばる者は、一番高い杉のてっぺんに座らせて、考えさせる。',

  'ycls.shifty.d': '夜は途中でレーンを変える。',
  'ycls.shy.d': '会いそこねると逃げ出して、また来ると約束する。',
  'ycls.noisy.d': '会いそこねると乗客を起こす。快適さが下がる。',
  'ycls.kind.d': 'うまく迎えると庭に残って、贈り物を置いていく。',
  'ycls.boss.d': '7夜に一度やって来る。レーンを跳びまわる。得点 ×3。',

  'ui.tabDecor': 'かざり',
  'album.total': 'コレクション {n}/{max}',
  'album.hintBoss': '山の主は{n}夜に一度やって来る',
  'album.hintYokai': '{n}夜目から現れる',
  'album.hintFirst': '最初の夜から現れる',
  'album.hintDecor': '売っている町：{towns} · {p} 🪙',
  'album.hintPass': '{day}日目から現れる',
  'album.hintPass0': '普通列車でやって来る',
  'album.decorComfort': '快適さ +{n}%',
  'album.goldKodama': '金色の木霊に会った回数：{n}',
  'album.tapHint': '影をタップするとヒントが出る',
  'rar.common': 'ふつう',
  'rar.rare': 'レア',
  'rar.gold': 'ゴールド',

  'night.ready': '技が使える！{name}の出番は下のボタンで',
  'night.readyKeys': '技が使える！{name}の出番は下のボタン、スペースキー、ダブルタップで',
  'night.noisy': '乗客を起こしたさわがしい妖怪：{n}体',
  'night.mult': '自分で迎えたごほうび：×{x}',
  'night.boss': '天狗の夜',
  'night.bossSub': '7夜に一度。天狗がレーンを跳びまわる。得点 ×3',
};
