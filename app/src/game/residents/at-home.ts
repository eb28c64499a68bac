// Which neighbours are to be found at home. Whoever comes over to talk is a passenger meanwhile, and nobody visits him or asks him for help.
import { R } from '../records';

export const isHome = ({ id }: { id: string }): boolean => !R.passengers.some((p) => p.id === id);
