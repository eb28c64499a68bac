// Where the older cab's console has its gauges: centre and radius of speedometer, brake pipe and main reservoir, pressure, ammeter.
export const CABG = [
  [90, 133, 14],
  [54, 134, 10],
  [126, 134, 10],
  [156, 132, 7],
] as const;
