// The save store as other modules see it through the namespace.
export type SaveApi = {};
