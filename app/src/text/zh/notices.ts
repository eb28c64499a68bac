// Chinese: toasts, the hint line and the journal's lines of the first days.
import type { TextTable } from '../api';

export const notices: TextTable = {
  'toast.copied': '存档码已复制',
  'toast.imported': '存档已载入',
  'toast.badCode': '这个存档码用不了',
  'toast.saved': '图片已保存',
  'toast.unsaved': '游戏无法保存。磁盘是不是满了？',
  'toast.firstDeed': '机器人自己做了件事。给他👍或👎——他的性格就是这样长出来的。',
  'toast.skillHerb': '{name}会自己采草药了！',
  'toast.cap': '山谷在休息。明天会有新发现。',
  'toast.gardenLater': '庭院傍晚开放（17–21点）',
  'toast.gardenDone': '今天的图案已经画好了',
  'toast.noStone': '没有石头了，去山谷里找找',
  'toast.stoneMax': '庭院里放不下了',
  'toast.gardenMore': '至少要耙{n}条线',

  'tut.1': '站台底下有东西在闪。点一下',
  'tut.2': '是个旧机器人！点一下把他叫醒',
  'hint.garden': '在沙上拖动。线条：{n}（至少{min}条）',
  'hint.rate': '给机器人做的事打分：👍或👎',
  'hint.touchHead': '摸摸{name}的头——他好像想起了什么',

  'j.found': '在站台底下发现了一个旧机器人。',
  'j.wake': '机器人醒了。',
  'j.named': '机器人的名字叫{name}。',
  'j.newday': '第{n}天开始了。',
  'j.memory': '记忆碎片：“{title}”',
  'j.garden': '庭院图案：{pred}',
  'j.skillHerb': '{name}学会了自己采草药。',

  'j.pass': '{name}：“{choice}”',
  'j.repair': '修好了：{name}。',
  'j.craft': '做好了模块：{name}。',
  'j.nightAuto': '夜里：{name}独自迎接了妖怪。',
  'j.night': '夜晚结束。评级{rank}。',
  'j.expGo': '机器人出发了：{route}，{h}小时。',
  'j.expBack': '机器人回来了：{route}。',
  'j.tutDone': '在车站的第一天结束了。',
  'route.fields': '稻田',
  'route.tracks': '旧铁轨',
};
