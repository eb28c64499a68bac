// The districts that only one city has, by their kind.
import { okonomi, takoyaki } from './food-streets';
import { deerpark, goldshop, hydrangea, steamvalley } from './quiet-places';
import { konbini, metro } from './tokyo';

export const cityBlocks = { konbini, metro, takoyaki, okonomi, deerpark, hydrangea, steamvalley, goldshop };
