// Chinese: the robot's walks and photos, fares and first arrivals, the map's labels, the album's photos, and the window's own buttons.
import type { TextTable } from '../api';

export const outings: TextTable = {
  'walk.say.0': '{place}……真美。',
  'walk.say.1': '拍照！',
  'walk.say.2': '我在这儿站一会儿。',
  'walk.say.3': '这个地方我会记住。',

  'j.walk': '散步：{place}。',
  'j.walkWith': '和同路人（{who}）散步：{place}。',
  'j.photo': '照片：{place}。',
  'actv.walk': '{at}散步',
  'actv.rideView': '下车看风景',
  'glance.trainView': '列车在等：停车看风景',

  'j.rideFare': '出发去{town}。乘客：{pax}人，车费+{coins} 🪙。',
  'j.homeFare': '从{town}回来了。车费+{coins} 🪙。',
  'notif.town.t': '新的城市！',
  'notif.town.b': '{town}：机器人第一次来这里。',
  'toast.newTown': '{name}到了一座新城市：{town}！',

  'map.home': '车站',
  'map.local': '附近小镇',
  'map.big': '城市',
  'map.road': '车程约{min}分钟',
  'map.stamp': '印章 ✓',
  'map.walks': '散步',
  'map.goods': '特产',

  'ui.tabPhotos': '照片',
  'photo.count': '{n}/{max} · ⭐会保留',
  'photo.none': '还没有照片。机器人散步时会拍。',
  'photo.star': '最佳',
  'photo.save': '保存PNG',
  'photo.del': '删除',
  'photo.with': '和{who}',
  'ui.shot': '拍摄模式',
  'ui.shotHelp': '把场景存成1920×1080的图片，不带界面',

  'mig05.title': '昆摩尔 0.5',
  'mig05.card': '昆摩尔 0.5：真实的日本城市、路上的乘客、散步和相册。{name}准备好出发了！',
  'mig05.big': '{name}已经在为第一座大城市做准备了。',
  'mig05.ticket': '东京的阿铁给{name}寄来一张车票——很快就去做客。',
  'mig05.2': '原来的一样不少：硬币、列车、车厢和围巾。',

  'desk.mini': '迷你条',
  'desk.full': '完整窗口',
  'desk.min': '最小化',
  'desk.close': '关闭',
};
