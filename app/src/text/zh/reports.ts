// Chinese: what the robot reports of his day: journal lines, toasts, first tips, hints, and his lines in the note for tomorrow.
import type { TextTable } from '../api';

export const reports: TextTable = {
  'j.tutDone2': '{name}从此自己过日子了。车站就是家。',
  'j.hint': '今日建议：“{tip}”。',
  'j.goal': '新目标：攒钱买“{item}”。',
  'j.wish': '你的心愿：“{item}”。机器人会记住的。',
  'j.deed': '{text}',
  'j.scene': '{name} · 🤖 “{choice}”',

  'j.gather': '在田里采到：{items}。',
  'j.gardenRobot': '机器人自己耙了庭院。{pred}',
  'j.wash': '洗了车厢。',
  'j.fixTrain': '修补了列车：−🔩{n}。',

  'j.ride': '出发去{town}。乘客：{pax}人。',
  'j.newTown': '第一次来{town}！',
  'j.home': '从{town}回来了。',
  'j.break': '半路抛锚：−🔩{n}，晚点{min}分钟。',
  'j.breakNoParts': '抛锚了，零件也没了。东拼西凑修好：{min}分钟。',
  'j.overload': '货多得列车拉不动。超载了。',

  'j.sell': '{town}：卖出{items} → +{coins} 🪙',
  'j.buy': '买了：{item}，{coins} 🪙（{town}）。',
  'j.buyParts': '路上用的备件：🔩{n}，{coins} 🪙。',
  'j.depot': '车库维修（{town}）：−{coins} 🪙。',
  'j.fish': '在码头钓了鱼：🐟{n}。',

  'j.bestiary': '妖怪图鉴添了新面孔：{yokai}。',
  'j.nightAuto2': '夜里：机器人独自迎接了妖怪。评级{rank}。{gain}',
  'j.night2': '一起守了一夜。评级{rank}。{gain}',

  'j.tips': '乘客（{n}人）留下小费：+{coins} 🪙。',
  'j.rideTips': '出发去{town}。乘客：{pax}人，小费+{coins} 🪙。',
  'j.homeTips': '从{town}回来了。小费+{coins} 🪙。',

  'toast.bought': '{name}买了：{item}！',
  'toast.scene': '{name}和{who}聊了聊。详情见📜',
  'toast.yokaiTrain2': '妖怪列车来了！亲自守夜——或者交给{name}。',
  'toast.nightAuto': '{name}独自守了一夜。评级{rank}。',
  'toast.tip': '{name}收下了建议',
  'toast.wish': '心愿：{item}',

  'tip.auto': '{name}自己过日子：采集、出车、做买卖、修东西。你看着就好。',
  'tip.journal': '机器人做的每件事都记在📜日志里。',
  'tip.ride': '机器人自己进城了。点🚃可以逛逛车厢。',
  'intro.3': '车站是机器人的家。往后他自己能行。你有空来看看就好。',

  'act.playNight': '亲自守夜 最高×2',
  'act.robotNight': '交给{name}',
  'hint.yokai2': '妖怪列车在等。要亲自守夜吗？{s}秒后由{name}接手',
  'hint.decorMove': '点一下要搬去的位置',

  'note.away': '我出门了：{town}。',
  'note.goal': '攒钱买“{item}”：{c}/{p} 🪙',
};
