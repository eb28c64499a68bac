// Which neighbours are to be found at home. Whoever comes over to talk is a passenger meanwhile: nobody visits him or asks him for help before he
// is back.
import { R } from '../records';

export const comesOver = ({ id }: { id: string }): boolean => R.passengers.some((p) => p.id === id);
export const isHome = (who: { id: string; x: number }): boolean => who.x > 0 && !comesOver(who);
