// English: the night with its yokai: banner, moves, the card after it, rhythm settings, and the first three spirits.
import type { TextTable } from '../api';

/**
 * "satisfies" checks the table yet leaves its own keys in the type, and TextKey is made from them;
 * annotating it as TextTable would lose that. Some rules of the night are written out as plain
 * words: 8 taps in calib.help, two nights of rank C in assist.text, the key letters in night.keys.
 * They do not follow the code, so change them together with it. ui.assist and assist.text promise
 * the same two effects and must agree. Names in braces are places for values: with n = 2 and herb
 * = 3, night.garden reads "Kodama in the garden: 2 → 🌿3".
 */
export const night = {
  'night.n': 'Night {n}',
  'night.howto': 'Tap a lane when a yokai reaches the lanterns',
  'night.keys': 'Keys: 1 2 3 · A S D · ← ↓ →   Space — robot move',
  'night.paused': 'Paused',
  'night.pausedSub': 'The music stopped. Restart the night with no penalty — or leave it to the robot.',
  'night.tut': 'Wait until the yokai steps into the ring by the lantern — then tap its lane',
  'act.skill.brave': 'Guide with light',
  'act.skill.kind': 'Soothe',
  'act.skipSure': 'Let the robot handle it?',
  'act.nightRestart': 'Restart',
  'act.skip': 'Let the robot handle it',

  'night.title': 'Night at the station',
  'night.score': 'Score',
  'night.met': 'Met',
  'night.garden': 'Kodama in the garden: {n} → 🌿{herb}',
  'night.done': 'Every yokai found its way home.',
  'night.auto.brave': '{name} played tag with the yokai till dawn. Then he lit the way back to their train.',
  'night.auto.kind': '{name} talked them all back onto the train, one by one. The tanuki waved a paw.',
  'night.auto.calm': '{name} kept the lantern lit. The yokai found their own way home.',

  'ui.rhythm': 'Night rhythm',
  'ui.latency': 'Audio offset: {ms} ms',
  'ui.calib': 'Calibrate',
  'calib.reset': 'Reset',
  'ui.assist': 'Assist: wider hit window, no warashi',
  'calib.title': 'Offset calibration',
  'calib.help': 'Listen to the clicks and tap the circle in time. 8 taps needed.',
  'calib.tap': 'Tap',
  'calib.done': 'Done: offset {ms} ms',
  'calib.fail': 'Couldn’t catch the rhythm. Try again.',
  'calib.again': 'Again',
  'assist.title': 'Try it easier?',
  'assist.text':
    'Rank C two nights in a row. Assist widens the hit window and removes warashi. Offset calibration helps too. Both live in ⚙️.',
  'assist.on': 'Turn on Assist',
  'assist.no': 'Not now',

  'yokai.tanuki.name': 'Tanuki',
  'yokai.tanuki.kind': 'sly',
  'yokai.tanuki.desc':
    'A raccoon dog who changes shape and is fond of disguises. In the old tales he pays with leaves. At night he switches lanes halfway.',
  'yokai.warashi.name': 'Zashiki-warashi',
  'yokai.warashi.kind': 'shy',
  'yokai.warashi.desc':
    'A child spirit: the house it stays in has luck. If you miss it at night, it glances back from the train and promises to visit again.',
  'yokai.kodama.name': 'Kodama',
  'yokai.kodama.kind': 'kind',
  'yokai.kodama.desc':
    'The spirit of an old tree. When the mountains answer your call, that’s him. Let into the garden, he leaves a gift by morning.',
} satisfies TextTable;
