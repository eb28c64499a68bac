// The sights of the great shrines and temple gardens, by the names of the streets' tables.
export { torii } from './fushimi';
export { hiroshima, promenade } from './hiroshima';
export { otorii } from './miyajima';
export { p20Nobori } from './nobori';
export { yasaka } from './yasaka';
