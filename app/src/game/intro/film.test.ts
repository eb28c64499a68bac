// The words of the opening film: each line stays until a calm reader has read it, in every language.
import { expect, it } from 'vitest';
import '../../text/index';
import { QM } from '../../core/qm';
import { CUTS } from '../../data/intro';
import { lineSeconds } from './cut-view';

/** Letters a second, and the moment in which the eye finds the line. */
const PACE = { usual: 12, signs: 5 };
const FINDS = 0.5;

it.each(Object.keys(QM.TEXTS) as (keyof typeof QM.TEXTS)[])(
  'can be read in %s, and is over in half a minute',
  (lang) => {
    const pace = lang === 'ja' || lang === 'zh' ? PACE.signs : PACE.usual;
    for (const { k } of CUTS.intro.beats) {
      const letters = QM.TEXTS[lang]![`cut10.${k}`].match(/\p{L}/gu)?.length ?? 0;
      if (letters) expect(lineSeconds(k), `line ${k}`).toBeGreaterThanOrEqual(FINDS + letters / pace);
    }
    expect(CUTS.intro.shots.reduce((sum, sec) => sum + sec)).toBeLessThan(30);
  },
);
