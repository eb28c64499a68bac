// What the older cab's console has, which is painted with the carriage and shines by itself at night.

/** Centre and radius of speedometer, brake pipe and main reservoir, pressure, ammeter. */
export const CABG = [
  [90, 133, 14],
  [54, 134, 10],
  [126, 134, 10],
  [156, 132, 7],
] as const;

/** Its lamps from the left. */
export const PILOTS = ['#5fd38a', '#ffb43a', '#5fd38a', '#ff5a5a', '#5ab4ff', '#5fd38a', '#ffb43a'];
