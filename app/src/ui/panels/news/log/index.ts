// The players' change log: every version with its day. What it brought is told in one file for each language; a new version gets its
// line here, and the compiler then names every language that still lacks it.
import { QM } from '../../../../core/qm';
import { de } from './de';
import { en } from './en';
import { ja } from './ja';
import { ru } from './ru';
import { zh } from './zh';

const DAYS = {
  '0.2.0': '2026-11-05',
  '0.3.0': '2026-11-05',
  '0.3.1': '2026-11-05',
  '0.4.0': '2026-11-05',
  '0.5.0': '2026-11-06',
  '0.5.1': '2026-11-06',
  '0.6.0': '2026-11-06',
  '0.7.0': '2026-11-06',
  '0.8.0': '2026-11-06',
  '0.9.0': '2026-11-07',
  '0.10.0': '2026-11-07',
  '0.10.1': '2026-11-07',
  '0.11.0': '2026-11-07',
  '0.12.0': '2026-11-07',
  '0.13.0': '2026-11-07',
  '0.14.0': '2026-11-10',
  '0.15.0': '2026-11-11',
  '0.16.2': '2026-11-11',
  '0.16.1': '2026-11-11',
  '0.16.0': '2026-11-11',
  '0.17.0': '2026-11-11',
  '0.18.0': '2026-11-14',
  '0.19.0': '2026-11-14',
  '0.20.0': '2026-11-14',
  '0.21.0': '2026-11-14',
  '0.22.1': '2026-11-15',
  '0.22.0': '2026-11-15',
};
type Version = keyof typeof DAYS;
/** By version: short sentences for players, the same ones in the same order in every language. */
export type Log = Record<Version, readonly string[]>;

QM.CHANGES = (Object.keys(DAYS) as Version[]).map((v) => ({
  v,
  date: DAYS[v],
  items: { en: en[v], ru: ru[v], ja: ja[v], zh: zh[v], de: de[v] },
}));
