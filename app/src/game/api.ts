// The simulation as other modules see it through the namespace.
export type GameApi = {};
