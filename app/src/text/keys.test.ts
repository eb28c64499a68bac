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

/** Texts still to come, by the beginning of their keys. Whoever writes them strikes them here. */
const TO_COME = `
  an. ansay. as17. bnote. c22. color. cosy cut. cut10. deco. dmg. eki. f22. famous. fc. find. ft. g20. g21. gift7.
  greet. i14. j11. j12. j13. j14. j16. j20. j21. j22. job. l22. life. look. lore. m1. m11. mat. mig06. ms17. my18. ob.
  part. ph21. ph22. r17. radio. rev21. rs. rsr. s14. s22. souv. st. sty. ui6. ui7. ui8. ui10. ui11. ui12. ui13. ui14.
  upg. v101. v11. v12. v13. v15. v16. v20. ward. wx. wxsay. y16. act.playRun away.g.net hint.runYokai map.vil nav.s.
  need.vil need.h20 j.an. j.bodywork j.branch j.cleanup j.cosy j.deco j.deer j.foundTrain j.gift7 j.halt j.lampsOut
  j.matsuri j.mend j.mig06 j.mischief j.part j.photoWx j.repairTrain j.repel j.resident j.rs. j.run j.secure j.signal
  j.spirit j.st j.tripRes j.ty j.upgrade j.visit j.ward j.wx. notif.d100 notif.matsuri notif.resident notif.run
  notif.station notif.typhoon set.autostart set.battery set.cloud set.desk set.fps15 strip.runYokai strip.yokai
  strip.zoomTip toast.cosy toast.deco toast.matsuri toast.part toast.resident toast.run toast.spirit toast.st
  toast.tripRes toast.ty toast.upgrade toast.ward
`
  .trim()
  .split(/\s+/);

const toCome = (key: string) => TO_COME.some((head) => key.startsWith(head));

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
      .filter((key) => !isThere(key) && !toCome(key))
      .map((key) => `${key} (${file})`),
  );
  expect(missing).toEqual([]);
});

const count = (n: number) => Array.from({ length: n }, (_, i) => i);
const ids = (table: object) =>
  Array.isArray(table) ? table.map((row) => (typeof row === 'object' && row ? row.id : row)) : Object.keys(table);

/** What each content table leads to: its ids, and the keys built from an id in place of the star. */
const BUILT: [ids: (string | number)[], ...keys: string[]][] = [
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
  [[...D.LOCAL, ...D.BIG], 'town.*', 'town.*.d', 'town.*.to', 'town.*.at'],
  [[...D.LOCAL, ...D.BIG], 'spot.*.landmark', 'spot.*.street', 'spot.*.nature'],
  [D.BIG, 'legend.*'],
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
  expect([...built, ...played].filter((key) => !has.has(key) && !toCome(key))).toEqual([]);
});
