// The rhythm game as other modules see it through the namespace. Every member may be missing.
export type NightApi = {};
