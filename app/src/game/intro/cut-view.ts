// The opening film as drawing sees it: its shot, its beat and the subtitle.
import type { View } from '../../core/records/view';
import { CUTS } from '../../data/intro';
import { R } from '../records';
import { clamp } from '../shared/maths';
import { T } from '../shared/texts';

/** How long a line is shown, which may be through several beats; or only in those before one of them. */
const lineSeconds = (line: number | string, before = Number.POSITIVE_INFINITY): number =>
  CUTS.intro.beats.reduce((sum, { k, sec }, i) => sum + (k === line && i < before ? sec : 0), 0);

export function cutView(): View['cut'] {
  const cut = R.cut;
  if (!cut) return null;
  const { shots, beats } = CUTS.intro;
  const v = R.cutV;
  v.id = cut.id;
  v.shot = cut.shot;
  v.shots = shots.length;
  v.t = cut.t;
  v.beats = beats.length;
  v.beat = cut.beat;
  const { dark, k } = beats[cut.beat];
  v.dark = dark ?? 0;
  v.bt = clamp((lineSeconds(k, cut.beat) + cut.el) / lineSeconds(k), 0, 1);
  v.sub = `cut10.${k}`;
  v.text = T(v.sub);
  return v;
}
