// What the panel, the share card and the awards are told of the tame yokai.
import { CONFIG } from '../../core/config';
import type { YokaiFriend } from '../../core/records/state';
import { V16Y as CONTENT } from '../../data/tame-yokai';
import { season } from '../clock/season';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { zr } from '../shared/maths';
import { T } from '../shared/texts';
import { skillOf, ykFind, ykHome, ykLamp } from './friends';
import { yk16S } from './record';
import type { YokaiCard, YokaiPanelInfo, YokaiRow } from './types';

const { V16Y } = CONFIG;

function rowOf(friend: YokaiFriend): YokaiRow {
  const { key, id, name, home, skill, day, out, dec } = friend;
  const guest = home === 'lantern';
  const left = guest ? Math.max(0, Math.ceil(V16Y.autoFree - (state.gt - friend.gt) / 1440)) : 0;
  return {
    key,
    id,
    name,
    home,
    bond: zr(friend.bond),
    tame: zr(friend.tame),
    skill,
    icon: skillOf(id)?.icon ?? '✨',
    day,
    out,
    left,
    canFree: guest && friend.tame >= 1,
    act: R.yk16L?.[key]?.act ?? null,
    dec,
  };
}

/** The panel's data. */
export function yk16Info(): YokaiPanelInfo {
  const { n, freed, kinds, decor, coins } = yk16S();
  return {
    lamp: ykLamp().map(rowOf),
    home: ykHome().map(rowOf),
    n,
    freed,
    kinds: Object.keys(kinds).length,
    all: CONTENT.KINDS.length,
    max: V16Y.max,
    lampMax: V16Y.lampMax,
    decor: decor.length,
    coins,
  };
}

/** One of them for a picture to share; without a key the first friend, else the first guest. */
export function yk16Card(key?: string): YokaiCard | null {
  const friend = key ? ykFind(key) : (ykHome()[0] ?? ykLamp()[0]);
  if (!friend) return null;
  const { id, name, home, skill } = friend;
  return {
    kind: 'yokai16',
    id,
    key: friend.key,
    who: name,
    name: robotName(),
    day: friend.out ?? friend.day,
    home,
    bond: friend.bond,
    skill,
    season: season(),
    yokai: T(`yokai.${id}.name`),
    skillText: T(`y16.skill.${id}`),
  };
}

/** Progress of the yokai awards; null for any other. */
export function yk16Ach(id: string): number | null {
  if (id === 'yokai_friend' || id === 'yokai_five') return state.v16y?.freed ?? 0;
  return id === 'yokai_all' ? Object.keys(state.v16y?.kinds ?? {}).length : null;
}
