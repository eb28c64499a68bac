// All tunables. Read-only while the game runs.
export type Config = {};
export const CONFIG: Config = {};
