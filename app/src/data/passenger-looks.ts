// How the passengers from the cities and the famous ones look, in the words of the art kit's people.
import type { CityPassengerId, FamousId } from './ids';

export interface Look {
  body: 'adult' | 'elder' | 'teen' | 'child';
  hair: string;
  outfit: string;
  color: string;
  acc: string;
}

const look = (body: Look['body'], hair: string, outfit: string, color: string, acc: string): Look => ({
  body,
  hair,
  outfit,
  color,
  acc,
});

export const PASSENGER_LOOK: Record<CityPassengerId, Look> = {
  // gold-leaf master, sweets maker, fishmonger
  p_kanazawa_0: look('adult', 'short', 'work', '#d4af37', 'glasses'),
  p_kanazawa_1: look('adult', 'bun', 'apron', '#8e2c2c', 'box'),
  p_kanazawa_2: look('adult', 'cap', 'work', '#2b6e6e', 'boots'),
  // old craftsman, office worker, young train fan
  p_tokyo_0: look('elder', 'bald', 'hanten', '#1f2a44', 'towel'),
  p_tokyo_1: look('adult', 'long', 'suit', '#7a8b99', 'bag'),
  p_tokyo_2: look('teen', 'short', 'casual', '#c8102e', 'camera'),
  // retired surfer, Zen nun, boy with a fishing rod
  p_kamakura_0: look('elder', 'gray', 'casual', '#3d5a80', 'board'),
  p_kamakura_1: look('adult', 'bald', 'robe', '#5b8c85', 'beads'),
  p_kamakura_2: look('child', 'short', 'casual', '#7fa7d9', 'rod'),
  // marquetry master, hostess of an inn, old couple on their anniversary
  p_hakone_0: look('adult', 'short', 'work', '#8c6a43', 'box'),
  p_hakone_1: look('adult', 'bun', 'kimono', '#c94c3c', 'none'),
  p_hakone_2: look('elder', 'gray', 'coat', '#4a6fa5', 'cane'),
  // pickle-shop owner, weaver, girl on a school trip
  p_kyoto_0: look('elder', 'bun', 'apron', '#6b8f3e', 'basket'),
  p_kyoto_1: look('adult', 'short', 'kimono', '#3b2f2a', 'thread'),
  p_kyoto_2: look('teen', 'ponytail', 'school', '#1f2a44', 'bag'),
  // takoyaki seller, auntie with sweets, young comedian
  p_osaka_0: look('adult', 'spiky', 'apron', '#ff3e7f', 'towel'),
  p_osaka_1: look('elder', 'curly', 'casual', '#ffd23f', 'bag'),
  p_osaka_2: look('adult', 'short', 'suit', '#00c2d1', 'fan'),
  // ink master, girl who knows the deer, pilgrim monk
  p_nara_0: look('adult', 'short', 'work', '#2e2a26', 'brush'),
  p_nara_1: look('child', 'pigtails', 'casual', '#b23a2a', 'bag'),
  p_nara_2: look('adult', 'bald', 'robe', '#e6d9b8', 'staff'),
  // oyster farmer, brush maker, quiet lady who presses maple leaves
  p_hiroshima_0: look('adult', 'cap', 'work', '#2f6e8e', 'boots'),
  p_hiroshima_1: look('adult', 'long', 'apron', '#d9822b', 'brush'),
  p_hiroshima_2: look('elder', 'gray', 'cardigan', '#9db8c7', 'leaf'),
};

export const FAMOUS_LOOK: Record<FamousId, Look> = {
  poet: look('elder', 'hat', 'hanten', '#5a4a3a', 'none'),
  actress: look('adult', 'bun', 'kimono', 'crimson', 'fan'),
  rakugo: look('adult', 'short', 'kimono', 'navy', 'fan'),
  painter: look('teen', 'bob', 'jacket', 'teal', 'none'),
};
