// Japanese: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening: TextTable = {
  'cut10.0': '日本の夜は、妖怪のもの。',
  'cut10.1': '人は、光の結界の中で暮らす。',
  'cut10.2': '列車が走るのは、昼だけ。',
  'cut10.3': '山の駅は、忘れられた。',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': 'でも、まだだれかがいる。',
  'cut10.7': ' ',
  'cut10.dream': '列車を走らせていたころの、夢を見ている。',
};
