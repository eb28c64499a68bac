// Start-up and frame loop as other modules see them through the namespace.
export type MainApi = {};
