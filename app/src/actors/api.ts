// People and animals as other modules see them through the namespace.
export type ActorsApi = {};
