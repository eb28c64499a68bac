// Japanese: what the robot buys for his home station, free rides, trouble on the road, the ticket to Tokyo, and taps on a passenger.
import type { TextTable } from '../api';

/**
 * Each purchase is a pair: the key itself is the name, and the same key with .d is its
 * description. In the robot.paxTap lines the passenger is {pname}, because {name} elsewhere in
 * this table is the robot. The robot's joy at the ticket has two forms, leaving at once in
 * robot.invite and leaving after dawn in v16.robot.inviteAm; choose by when he really sets off.
 * Tokyo is written out in the ticket's own lines, whereas j.inviteGo and j.inviteHome take {town}.
 */
export const homeStation: TextTable = {
  'ui.homeBuy': 'ふるさとの駅',
  'j.homeBuy': 'ふるさとの駅に買ったもの：{item}、{coins} 🪙',

  'shop.home_sakura': 'ホームの桜',
  'shop.home_sakura.d': '春に咲き、秋に色づく。',
  'shop.home_lanterns': '提灯のつらなり',
  'shop.home_lanterns.d': '夕方、ホームの上でともる。',
  'shop.home_cat': '駅猫',
  'shop.home_cat.d': 'ベンチで寝て、列車をお出迎え。',
  'shop.home_ekiben': '駅弁の売店',
  'shop.home_ekiben.d': '乗客が道中で食べるお弁当。',
  'shop.home_temizuya': '石の手水鉢',
  'shop.home_temizuya.d': '竹のひしゃくと、静かな水音。',
  'shop.home_moss': '苔の庭',
  'shop.home_moss.d': '雪の下でも緑のまま。',
  'shop.home_wisteria': '藤棚',
  'shop.home_wisteria.d': 'ベンチに日かげ、春には紫の花房。',
  'shop.home_sign': '金の駅名板',
  'shop.home_sign.d': '金色の駅名。もうだれにも廃駅にはさせない。',

  'j.freeOn': 'これから{name}は、お年寄りと子どもを無料で乗せる',
  'j.free': '{who}を無料で乗せた。心のこもった「ありがとう」',
  'toast.free': '{name}が無料で乗せた：{who}',

  'toast.break': '列車が途中で止まった。{name}がボルトを締めている',
  'toast.fussy': '列車がごねている。{name}が説得中',
  'j.fussy': '列車が途中でごねた。ロボットがボルトを少し締めた：{min}分。',

  'j.invite': '{who}が切符をくれた。東京へ、お客としての旅！',
  'j.inviteGo': 'もらった切符で、お客として出発：{town}。',
  'j.bigGo': '大きな町への初めての旅：{town}！',
  'j.inviteHome': '{town}から帰ってきた。{name}は、いつかまた行きたいと思っている',
  'robot.invite': '東京への切符！ボクに！今すぐ行く！',
  'v16.robot.inviteAm': '東京への切符！ボクに！あした、夜が明けたら出発だ！',
  'robot.inviteHome': '{town}は大きい！列車が強くなったら、また行く。',
  'inv.title': '東京への切符',
  'inv.0': '「{name}、あんたにやる。大きな町を見に来い」',
  'inv.1': '{name}はお客として東京へ行って、写真を持って帰ってくる。',
  'inv.btn': 'やった！',
  'toast.invite': '{name}に東京への切符が届いた！',
  'toast.memory': '記憶がよみがえった：{title}',

  'robot.paxTap.0': 'あれは{pname}。うちの列車には、いい人が乗る。',
  'robot.paxTap.1': '{pname}が手を振ってるよ！',
  'robot.paxTap.2': '{pname}にあいさつして！',

  'strip.playNight': '妖怪を迎える',
};
