// German: the lines under the opening scene; a blank one shows no line.
import type { TextTable } from '../api';

export const opening: TextTable = {
  'cut10.0': 'In Japan gehört die Nacht den Yokai.',
  'cut10.1': 'Die Menschen leben unter Barrieren.',
  'cut10.2': 'Züge fahren nur am Tag.',
  'cut10.3': 'Die Bahnhöfe der Berge sind vergessen.',
  'cut10.4': ' ',
  'cut10.5': ' ',
  'cut10.6': 'Aber jemand ist noch da.',
  'cut10.7': ' ',
  'cut10.dream': 'Er träumt von der Zeit, als er seinen Zug fuhr.',
};
