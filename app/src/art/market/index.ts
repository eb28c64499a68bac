// The towns' streets in small: their people, and the market stalls with what each place sells.
export { ST5 as CITY_STALL } from './city-booths';
export { CITY_GOODS, GOODS5 } from './city-goods';
export { stall } from './stalls';
export { townsfolk, townsfolk5 } from './townsfolk';
export { TF5 } from './townsfolk-table';
export { VSTALL } from './village-booths';
