// Small sums that the night needs in several places.
export const clamp = (v: number, low: number, high: number): number => Math.min(high, Math.max(low, v));
