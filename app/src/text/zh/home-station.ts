// Chinese: what the robot buys for his home station, free rides, trouble on the road, the ticket to Tokyo, and taps on a passenger.
import type { TextTable } from '../api';

export const homeStation: TextTable = {
  'ui.homeBuy': '故乡车站',
  'j.homeBuy': '故乡车站添置：{item}，{coins} 🪙',

  'shop.home_sakura': '站台边的樱花',
  'shop.home_sakura.d': '春天开花，秋天变红。',
  'shop.home_lanterns': '一串纸灯笼',
  'shop.home_lanterns.d': '傍晚在站台上方亮起。',
  'shop.home_cat': '车站猫',
  'shop.home_cat.d': '睡在长椅上，迎接列车。',
  'shop.home_ekiben': '铁路便当小铺',
  'shop.home_ekiben.d': '给乘客路上吃的便当。',
  'shop.home_temizuya': '石制洗手钵',
  'shop.home_temizuya.d': '一把竹勺，一声轻响。',
  'shop.home_moss': '苔庭',
  'shop.home_moss.d': '雪下依然是绿的。',
  'shop.home_wisteria': '紫藤棚',
  'shop.home_wisteria.d': '长椅上方的阴凉，春天垂下紫色花串。',
  'shop.home_sign': '金字站牌',
  'shop.home_sign.d': '站名镶了金。现在谁也关不掉它。',

  'j.freeOn': '{name}以后让老人和孩子免费乘车',
  'j.free': '{who}免费乘车——换来一声暖暖的谢谢',
  'toast.free': '{name}免费载了一程：{who}',

  'toast.break': '列车停在半路——{name}正在拧螺栓',
  'toast.fussy': '列车闹脾气了——{name}正在哄它',
  'j.fussy': '列车半路闹脾气。机器人拧了几颗螺栓，用了{min}分钟。',

  'j.invite': '{who}送了一张车票：去东京做客！',
  'j.inviteGo': '拿着车票去做客：{town}。',
  'j.bigGo': '第一次去大城市：{town}！',
  'j.inviteHome': '去{town}做客回来了。{name}想有一天再去',
  'robot.invite': '去东京的车票！给我的！我现在就走！',
  'v16.robot.inviteAm': '去东京的车票！给我的！明天天一亮就出发！',
  'robot.inviteHome': '{town}好大！等列车更有力气了，我再去。',
  'inv.title': '去东京的车票',
  'inv.0': '“{name}，这是给你的。来看看大城市吧。”',
  'inv.1': '{name}会去东京做客——再带着照片回来。',
  'inv.btn': '太好了！',
  'toast.invite': '{name}收到一张去东京的车票！',
  'toast.memory': '想起了一段往事：{title}',

  'robot.paxTap.0': '那是{pname}。坐我们车的都是好人。',
  'robot.paxTap.1': '{pname}在跟你挥手！',
  'robot.paxTap.2': '跟{pname}打个招呼吧！',

  'strip.playNight': '亲自守夜',
};
