// What a station with coins to spare does for itself each season: a decoration, a festival, gifts to the residents.
// The grand late buildings are in buildings.ts.

export const STATION_JOYS = {
  /** Coins kept on top of what the next tier, goal and building cost. */
  spendKeep: 60,
  /** From this train tier and this many finished buildings on. */
  deco: { c: 300, tier: 2, st: 10 },
  matsuri: {
    c: 500,
    tier: 3,
    st: 14,
    /** It starts between these hours and lasts so many game minutes. */
    h: [17.5, 19] as [number, number],
    min: 150,
    rep: 12,
  },
  gift: { c: [120, 260] as [number, number], every: 1 },
};
