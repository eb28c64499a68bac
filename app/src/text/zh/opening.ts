// Chinese: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening: TextTable = {
  'cut10.0': '在日本，夜晚属于妖怪。',
  'cut10.1': '人们住在光的结界里。',
  'cut10.2': '列车只在白天开。',
  'cut10.3': '山里的车站被遗忘了。',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': '可是，这里还有人在。',
  'cut10.7': ' ',
  'cut10.dream': '他梦见自己开着列车的日子。',
};
