// English: the seven spirits that come later, what each class does in the night, the album’s hints and frames, and the night’s later lines.
import type { TextTable } from '../api';

/**
 * Describes the later yokai, class behaviour, collection hints and special nights in English. Each
 * spirit has .name, .kind and .desc under one id. The .kind text is a word to display, not a class
 * id: the tengu's says 'mountain lord', while the boss rule sits under 'ycls.boss.d'. The interval
 * is a slot in 'album.hintBoss', so {n} = 7 gives 'once every 7 nights', but 'ycls.boss.d' and
 * 'night.bossSub' spell out 7 and ×3, and all must agree. 'album.decorComfort' adds the percent
 * sign itself, so it needs 5, not 0.05, to show 'Comfort +5%'. 'album.hintPass0' covers passengers
 * without a starting day.
 */
export const bestiary = {
  'yokai.kitsune.name': 'Kitsune',
  'yokai.kitsune.kind': 'sly',
  'yokai.kitsune.desc':
    'A fox spirit in the service of the rice deity. The older it is, the more tails it has, up to nine. It never forgets a kindness. It also never walks in a straight line. It finds that funny.',
  'yokai.nekomata.name': 'Nekomata',
  'yokai.nekomata.kind': 'shy',
  'yokai.nekomata.desc':
    'A cat whose tail split in two with age. In the old tales it dances at night with a towel on its head. It’s fond of the people it grew up with. Surprise it, and it was never there.',
  'yokai.bakezori.name': 'Bakezōri',
  'yokai.bakezori.kind': 'noisy',
  'yokai.bakezori.desc':
    'A straw sandal that came alive after a hundred years in a cupboard. It has one eye, thin legs and one song. At night it runs round the house and sings it. It harms nobody. It’s only loud.',
  'yokai.chochin.name': 'Chōchin-obake',
  'yokai.chochin.kind': 'noisy',
  'yokai.chochin.desc':
    'An old paper lantern. One day the paper tore, and the tear became a mouth with a long tongue. It jumps out at people in the dark, roars, and then laughs. It does nothing else, but it does that very loudly.',
  'yokai.kappa.name': 'Kappa',
  'yokai.kappa.kind': 'kind',
  'yokai.kappa.desc':
    'A river dweller with a dish of water on its head. So polite that it returns every bow, and spills the water. It likes cucumbers and wrestling. Whoever is kind to it finds fish at the door next morning.',
  'yokai.karakasa.name': 'Karakasa',
  'yokai.karakasa.kind': 'kind',
  'yokai.karakasa.desc':
    'An old paper umbrella with one eye, one leg and a very long tongue. In the rain it hops after people, because it misses being carried. Let it in under a roof, and it leaves you a few bamboo ribs.',
  'yokai.tengu.name': 'Tengu',
  'yokai.tengu.kind': 'mountain lord',
  'yokai.tengu.desc':
    'A mountain spirit with a red face, a long nose and a fan that starts storms. He knows every path up there and shows the lost the way down. The proud he sets on top of the tallest cedar, to think.',

  'ycls.shifty.d': 'Switches lanes halfway at night.',
  'ycls.shy.d': 'Runs away on a miss and promises to come another time.',
  'ycls.noisy.d': 'If missed, wakes the passengers: comfort drops.',
  'ycls.kind.d': 'Met in time, it stays in the garden and leaves a gift.',
  'ycls.boss.d': 'Comes once in 7 nights. Jumps between lanes, points ×3.',

  'ui.tabDecor': 'Decor',
  'album.total': 'Collection {n}/{max}',
  'album.hintBoss': 'The mountain lord comes once every {n} nights',
  'album.hintYokai': 'Comes from night {n}',
  'album.hintFirst': 'Comes on the very first night',
  'album.hintDecor': 'Sold in: {towns} · {p} 🪙',
  'album.hintPass': 'Appears from day {day}',
  'album.hintPass0': 'Comes on the local train',
  'album.decorComfort': 'Comfort +{n}%',
  'album.goldKodama': 'Golden kodama seen: {n}',
  'album.tapHint': 'Tap a silhouette for a hint',
  'rar.common': 'common',
  'rar.rare': 'rare',
  'rar.gold': 'golden',

  'night.ready': 'Charged! {name}’s move: the button below',
  'night.readyKeys': 'Charged! {name}’s move: button below, Space or double tap',
  'night.noisy': 'Noisy yokai woke the passengers: {n}',
  'night.mult': 'Played yourself: reward ×{x}',
  'night.boss': 'Night of the Tengu',
  'night.bossSub': 'Once in 7 nights. The tengu jumps between lanes — points ×3',
} satisfies TextTable;
