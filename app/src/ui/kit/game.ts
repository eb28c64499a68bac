// The game as the interface asks it: fetched afresh at every use, since an import or a reload replaces its record.
import { QM } from '../../core/qm';
import type { JournalEntry, JournalValues, Phase, WeatherId } from '../../core/records/state';
import type { CutView } from '../../core/records/view';
import type { GameApi } from '../../game/api';
import type { Key, Translate } from '../../text/api';
import { withoutStop } from '../../text/lookup';
import { isReference, readReference } from '../../text/references';

export const game = (): GameApi => QM.Game!;
export const t: Translate = (key, vars) => QM.t(key, vars);

/** The cut-scene that plays. */
export function cutNow(): CutView | null {
  const cut = game().R.view?.cut;
  return cut?.id ? cut : null;
}
/** A cut-scene or the opening has the screen for itself. */
export const inCut = (): boolean => !!game().state && (!!cutNow() || game().isCold());

const QUOTES: Record<string, string> = { de: '„“', ja: '「」', ru: '«»' };

/** What someone says, in the quotation marks of the language. */
export function quote(text: string): string {
  const [open, close] = QUOTES[QM.lang] ?? '“”';
  const words = QM.lang === 'ru' || QM.lang === 'ja' ? withoutStop(text) : text;
  return `${open}${words}${close}`;
}

/** Japanese and Chinese have signs that bring their own room: nothing stands between them and what follows. */
const wideSigns = () => QM.lang === 'ja' || QM.lang === 'zh';

/** "Mood: great", with the colon of the language. */
export const labelled = (label: string, value: string | number) => `${label}${wideSigns() ? '：' : ': '}${value}`;

/** What stands between the names of a list. */
export const comma = () => (wideSigns() ? '、' : ', ');

/** Sentences in a row. */
export const sentences = (...texts: string[]) => texts.join(wideSigns() ? '' : ' ');

/** A share in whole percent, as the language writes it. */
export const percent = (share: number) => `${Math.round(share * 100)}${QM.lang === 'de' ? '\u00a0' : ''}%`;

/** The text of a key, or undefined where no language has one. */
export function textOf<K extends string>(key: Key<K>, vars?: JournalValues | null): string | undefined {
  const text = t(key, vars);
  return text === key ? undefined : text;
}

/** The current language's own text of a key, without falling back to English. */
export function ownText<K extends string>(key: Key<K>): string | undefined {
  const table = QM.TEXTS[QM.lang];
  return table && Object.hasOwn(table, key) ? table[key] : undefined;
}

export function moodWord(mood: number): string {
  const word = mood > 0.45 ? 'great' : mood > 0.1 ? 'good' : mood > -0.25 ? 'ok' : mood > -0.6 ? 'low' : 'bad';
  return t(`mood.${word}`);
}

/**
 * The text of a journal entry. Its values may refer to texts ("@town.kyoto") and shop items ("@item.mod_broom"); what the
 * player called the robot is never such a reference, whatever it looks like.
 */
export const jtext = (entry: Pick<JournalEntry, 'key' | 'vars'>): string => t(entry.key, jvars(entry.vars));

/** The values of a journal entry with their references looked up. His own name goes without saying. */
export function jvars(vars: JournalValues | null): JournalValues {
  const { robotName, itemName, state } = game();
  const own = new Set([robotName(), state?.phrase]);
  const look = (key: string, values?: JournalValues) =>
    key.startsWith('item.') ? itemName(key.slice(5)) : t(key, values);
  const told = Object.entries(vars ?? {}).map(([word, value]) => [
    word,
    isReference(value) && !own.has(value) ? readReference(value, look) : value,
  ]);
  return { name: robotName(), ...Object.fromEntries(told) };
}

const WEATHER_ICON = new Map<string, string>([
  ['clear', '☀️'],
  ['cloudy', '☁️'],
  ['rain', '🌧️'],
  ['heavy_rain', '🌧️'],
  ['storm', '⛈️'],
  ['typhoon', '🌀'],
  ['fog', '🌫️'],
  ['snow', '❄️'],
]);

/** The weather of the moment. */
export function curWx(): WeatherId {
  const { R, state } = game();
  return R.view?.weather ?? state?.today?.weather ?? 'clear';
}
export const wxName = (weather: string): string => textOf(`weather.${weather}`) ?? t('weather.clear');
/** Without a phase clear weather is a sun at any hour. */
export const wxIcon = (weather: string, phase?: Phase): string =>
  weather === 'clear' && phase === 'night' ? '🌙' : (WEATHER_ICON.get(weather) ?? '☀️');

/** What the story adds to the day from its hundredth on. */
export const leftText = (day: number): string => (day < QM.CONFIG.V11.day100 ? '' : t('v11.saved'));
