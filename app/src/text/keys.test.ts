// Looks for every text key that the code names and that the content tables lead to: each must have an English text.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';
import { QM } from '../core/qm';
import { DATA as D } from '../data';
import { SCENES } from '../data/passenger-scenes';
import './index';

const english = Object.keys(QM.TEXTS.en!);
const has = new Set(english);

/**
 * Lines that nobody writes: the opening looks for one by its shot only where its beat has none, a thing's name is asked of the shop, and
 * `th` names the bag from which a thought is drawn. A song's drum patterns are made of strokes and rests.
 */
const NEVER = /^(cut|item|th)\.\$|^[xX.]+$/;

/** Keys that the code puts together from two pieces: the second piece, and what stands before it. */
const SECOND_PIECE: Record<string, string> = { recall: 'why.recall' };

/** Every quoted or built key of a source text, the built ones with their `${…}` inside. */
function keysIn(code: string): string[] {
  const found = code
    .replace(/^\s*(\/\/|\/?\*).*$/gm, '')
    .matchAll(/'([a-z]\w*(?:\.\w+)+)'|`([a-z]\w*\.[^`\s]*(?:\$\{[^}]*\}[^`\s]*)*)`/g);
  return [...found].map((match) => {
    const key = match[1] ?? match[2];
    const head = key.slice(0, key.indexOf('.'));
    return head in SECOND_PIECE ? SECOND_PIECE[head] + key.slice(head.length) : key;
  });
}

/** A key or the beginning of a numbered series; a built key needs at least one text that it can lead to. */
function isThere(key: string): boolean {
  if (!key.includes('${')) return has.has(key) || has.has(`${key}.0`);
  const fixed = key.split(/\$\{[^}]*\}/).map((piece) => piece.replaceAll('.', '\\.'));
  const shape = new RegExp(`^${fixed.join('[\\w.]+')}(\\.0)?$`);
  return english.some((one) => shape.test(one));
}

it.each(['data', 'game', 'night', 'ui'])('every key that %s/ names has its English text', (room) => {
  const folder = join(dirname(dirname(fileURLToPath(import.meta.url))), room);
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((f) => /(?<!\.test)\.ts$/.test(f));
  const missing = files.flatMap((file) =>
    keysIn(readFileSync(join(folder, file), 'utf8'))
      .filter((key) => !isThere(key) && !NEVER.test(key))
      .map((key) => `${key} (${file})`),
  );
  expect(missing).toEqual([]);
});

const count = (n: number) => Array.from({ length: n }, (_, i) => i);
const ids = (table: object) =>
  Array.isArray(table) ? table.map((row) => (typeof row === 'object' && row ? row.id : row)) : Object.keys(table);

const pairs = (table: Record<string, object>) =>
  Object.entries(table).flatMap(([head, rows]) => Object.keys(rows).map((id) => `${head}.${id}`));

/** What each content table leads to: its ids, and the keys built from an id in place of the star. */
const BUILT: [ids: readonly (string | number)[], ...keys: string[]][] = [
  [ids(D.modules), 'mod.*.name', 'mod.*.fx'],
  [ids(D.paints), 'paint.*'],
  [[...D.resources, 'coin', 'trust', 'rep'], 'res.*'],
  [ids(D.memories), 'mem.*.title', 'mem.*.text'],
  [D.FIRST, 'ft.*.t', 'ft.*.d'],
  [ids(D.deeds), 'deed.*.0', 'deed.*.1', 'deed.*.2'],
  [ids(D.hints), 'hintd.*', 'hintd.say.*'],
  [count(D.dailyGifts), 'gift.*'],
  [D.unlocks.map((one) => one.key), 'unlock.*'],
  [count(D.pet), 'pet.0.*', 'pet.1.*', 'pet.2.*'],
  [Object.entries(D.chat).flatMap(([topic, lines]) => count(lines).map((i) => `${topic}.${i}`)), 'chat.*'],
  [[...D.LOCAL, ...D.BIG, ...D.VIL], 'town.*', 'town.*.d', 'town.*.to', 'town.*.at'],
  [[...D.LOCAL, ...D.BIG, ...D.VIL], 'spot.*.landmark', 'spot.*.street', 'spot.*.nature'],
  [[...D.BIG, ...D.VIL], 'legend.*'],
  [ids(D.goods), 'good.*'],
  [ids(D.wear), 'wear.*'],
  [ids(D.wearSlots), 'wslot.*'],
  [ids(D.decor), 'decor.*'],
  [['loco', 'passenger', 'cargo', 'lounge', 'dining', 'observation'], 'car.*'],
  [ids(D.HOME), 'shop.*', 'shop.*.d'],
  [count(D.tiers.length), 'tier.*', 'tier.*.d'],
  [ids(D.skills), 'skill.*', 'skill.*.d'],
  [Object.entries(D.rideReplies).flatMap(([kind, lines]) => count(lines).map((i) => `${kind}.${i}`)), 'rr.*'],
  [count(D.things), 'thing.*'],
  [ids(D.errands), 'er.*', 'j.errand.*', 'j.errandDone.*'],
  [ids(D.passengers), 'p.*.name', 'p.*.bio'],
  [ids(SCENES), 'p.*.ride', 'why.recall.*'],

  // The home station and the robot's parts
  [[...D.STB_ORDER, ...D.V7.STX_ORDER], 'st.*', 'st.*.d'],
  [count(D.ST_LEVEL.length + 1), 'st.lvl.*'],
  [pairs(D.PARTS), 'part.*'],
  [D.PART_SLOTS, 'part.slot.*', 'part.say.*'],
  [ids(D.ROBOT_COLORS), 'color.*'],
  [D.STYLES.flatMap((style) => ['greet', 'work', 'rest', 'low'].map((kind) => `${style}.${kind}`)), 'sty.*'],
  [ids(D.JOBS), 'job.*'],
  [D.MATS, 'mat.*'],
  [ids(D.LIFE), 'actv.life_*'],
  [ids(D.LIFE).filter((id) => id !== 'animal' && id !== 'fest13'), 'life.*.0', 'life.*.1'],
  [ids(D.ACH), 'ach.*', 'ach.*.d'],
  [ids(D.actIcon), 'actv.*'],

  // Buttons that show only a picture
  [['good', 'bad', 'tip', 'carPrev', 'carNext', 'carExit', 'nightPause', 'nightExit'], 'aria.*'],

  // Weather, the way, animals, the train, the nights
  [ids(D.V7.WX), 'wx.*', 'weather.*'],
  [ids(D.V7.RS), 'rs.*.0', 'rs.*.1', 'rsr.*.kind', 'rsr.*.brave', 'rsr.*.calm', 'j.rs.*'],
  [ids(D.V7.AN_ICON), 'an.*'],
  [ids(D.V7.UPG), 'upg.*', 'upg.*.d'],
  [D.V8.WARD_ORDER, 'ward.*', 'ward.*.d'],
  [D.V8.DAMAGE.map((one) => one.kind), 'dmg.*'],
  [ids(D.yokai), 'yokai.*.name', 'yokai.*.kind', 'yokai.*.desc'],
  [Object.values(D.yokai).map((one) => one.cls), 'ycls.*.d'],
  [D.V16Y.KINDS, 'y16.skill.*'],
  [Object.values(D.V16Y.SKILL).flatMap((one) => one.decor), 'y16.decor.*'],

  // Keepsakes and letters
  [D.V11.FINDS, 'find.*', 'find.*.d'],
  [D.V11.SOUV, 'souv.*'],
  [ids(D.V11.EKIBEN), 'eki.*'],
  [ids(D.V11.FAMOUS), 'famous.*', 'famous.*.1', 'famous.*.2'],
  [D.V11.RARE, 'v11.rare.*', 'v12.rare.*', 'v15.rare.*'],
  [ids(D.F22.FINDS), 'f22.*', 'f22.d.*'],
  [ids(D.F22.SHOP), 's22.*', 'f22.buy.*'],
  [ids(D.F22.COLL), 'c22.*', 'c22.d.*'],
  [D.F22.LETTERS.flatMap(({ id, n }) => count(n).map((i) => `${id}.${i}`)), 'l22.*'],
  [ids(D.V14.ITEMS), 'i14.*'],
  [ids(D.COSY.items), 'cosy.*'],

  // His inner life, the settlements, the stories and the year
  [Object.entries(D.V12.TH).flatMap(([topic, [n]]) => count(n).map((i) => `${topic}.${i}`)), 'v12.th.*'],
  [D.V12.DIARY, 'v12.d.*.0', 'v12.d.*.1'],
  [D.V12.QUEST_KINDS, 'v12.qk.*', 'v12.q.*.0', 'v12.q.*.1', 'v12.q.*.2'],
  [D.V12.GIVERS, 'v12.giver.*'],
  [D.V12.FAV_THING, 'v12.thing.*'],
  [D.V12.FAV_PLACE, 'v12.place.*'],
  [D.V12.FAV_FOOD, 'v12.food.*'],
  [D.V12.HABITS, 'v12.habit.*'],
  [ids(D.V12.CROP_ICON), 'v12.crop.*'],
  [ids(D.V13.FOLK), 'v13.folk.*', 'v13.fl.*.0', 'v13.fl.*.1'],
  [Object.entries(D.V13.VIL).flatMap(([id, { qk }]) => qk.map((kind) => `${id}.${kind}`)), 'v13.q.*'],
  [D.V13.ARC_IDS.flatMap((id) => count(5).map((i) => `${id}.${i}`)), 'v13.arc.*', 'v13.arc.*.0', 'v13.arc.*.1'],
  [D.V13.ARC_IDS, 'v13.arc.*.t', 'v13.arc.*.who', 'v13.arc.*.end'],
  [Object.values(D.V13.ARC_GIFT), 'v13.gift.*'],
  [D.V13.FEST_IDS, 'v13.fest.*', 'v13.festSay.*.0', 'v13.festSay.*.1'],
  [Object.values(D.V13.SFOOD).flat(), 'v13.sfood.*'],
  [D.V13.LIVERY_IDS, 'v13.liv.*', 'shop.liv_*'],
  [D.V13.CARS, 'car.*'],
];

/** The keys of the scenes that the locals play. */
const played = Object.entries(SCENES).flatMap(([who, scenes]) =>
  Object.entries(scenes).flatMap(([id, scene]) =>
    [
      ...count(scene.lines),
      ...(scene.alt ?? []).map((alt) => `${alt.line}.${alt.key}`),
      ...(scene.extra ?? []).map((extra) => `x.${extra.key}`),
      ...scene.choices.flatMap((choice) => [`c.${choice.id}`, `r.${choice.id}`]),
    ]
      .map((line) => `p.${who}.${id}.${line}`)
      .concat(scene.choices.flatMap(({ fx }) => (fx.end ? `p.${who}.end.${fx.end}` : []))),
  ),
);

it('every key that the content leads to has its English text', () => {
  const built = BUILT.flatMap(([row, ...keys]) => row.flatMap((id) => keys.map((key) => key.replace('*', String(id)))));
  expect([...built, ...played].filter((key) => !has.has(key))).toEqual([]);
});
