// Small seasonal joys that a rich robot buys for his station: decorations, gifts to the residents, an evening of lanterns.
import type { WeatherSeasonId } from './ids';

export interface CosyItem {
  id: string;
  season: WeatherSeasonId;
  price: number;
  icon: string;
}

const items: CosyItem[] = [
  { id: 'koinobori', season: 'spring', price: 900, icon: '🎏' },
  { id: 'hina', season: 'spring', price: 1400, icon: '🎎' },
  { id: 'tanabata', season: 'summer', price: 1000, icon: '🎋' },
  { id: 'furin_rack', season: 'summer', price: 1300, icon: '🎐' },
  { id: 'teru_bozu', season: 'rainy', price: 700, icon: '🌂' },
  { id: 'tsukimi', season: 'autumn', price: 1200, icon: '🎑' },
  { id: 'momiji_lights', season: 'autumn', price: 1800, icon: '🍁' },
  { id: 'kadomatsu', season: 'winter', price: 1500, icon: '🎍' },
];

export const COSY = {
  items,
  gifts: ['tea', 'scarf', 'flowers', 'sweets', 'book', 'umbrella', 'radio', 'cushion'],
  /** Game days between gifts, and what one costs. */
  giftEvery: 2,
  giftCost: [180, 420] as [number, number],
  festEvery: 6,
  festCost: 2400,
  /** Coins always left over. */
  spare: 500,
};
