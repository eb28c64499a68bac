// Registers the words: the tables of the five languages, the languages on offer, the current one and the lookup.
import { QM } from '../core/qm';
import { de } from './de';
import { en } from './en';
import { ja } from './ja';
import { LANGS, systemLanguage, t } from './lookup';
import { ru } from './ru';
import { zh } from './zh';

QM.TEXTS = { en, ru, ja, zh, de };
QM.LANGS = LANGS;
QM.t = t;
// Only until the game has loaded: it takes the saved language, or asks the system about all five.
QM.lang ??= systemLanguage(['en', 'ru', 'ja']);
