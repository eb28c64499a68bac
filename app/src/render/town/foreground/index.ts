// The near edge of a wide street, drawn over the people.
export { fgRow } from './row';
export { fgItem, streetThings } from './things';
